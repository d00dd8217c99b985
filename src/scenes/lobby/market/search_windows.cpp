/*
 * Fills the pages of the market search and turns presses into values. A page is drawn from a
 * MarketWish, a past search or a list of texts, and the message of a press is then held against
 * its buttons. The condition window goes both ways: Show writes the wish into the controls,
 * MessageControl reads them back, and the caller draws again after that. The arrays for the four
 * steps share one order: attribute, grind, abilities, rarity.
 */
#include "scenes/lobby/market/search_windows.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "ui/player_text.hpp"

using Contents::Text::Database::GetString_UI;
using namespace Definition::MyShop;

namespace {
// The texts are keys into the text database. A place outside of them, such as -1 or one past the
// end, gives the words for not specified.
std::string TextAt(MarketCategory::Texts texts, int place) {
  return place >= 0 && place < std::ssize(texts) ? GetString_UI(std::string(texts[static_cast<std::size_t>(place)]))
                                                 : GetString_UI("myshop_category_not_specified");
}
}  // namespace

void SearchRoads::OnBuilt() {
  detail->Write("By conditions");
  easy->Write("From the catalogue");
  history->Write("Latest searches");
  clear->Write("Start anew");
}

void SearchRoads::Show(SearchRoad road) {
  detail->ShowChosen(road == SearchRoad::Detail);
  easy->ShowChosen(road == SearchRoad::Easy);
  history->ShowChosen(road == SearchRoad::History);
  // The latest searches have no conditions to clear.
  clear->object->SetActive(road != SearchRoad::History);
}

// The clear button is no road, so callers ask for it themselves. The road that is open already can
// come back too, and they have to deal with that.
std::optional<SearchRoad> SearchRoads::Chosen(std::string_view message) const {
  if (detail->Sent(message)) return SearchRoad::Detail;
  if (easy->Sent(message)) return SearchRoad::Easy;
  if (history->Sent(message)) return SearchRoad::History;
  return {};
}

void ConditionWindow::OnBuilt() {
  Possession::OnBuilt();
  constexpr const char* captions[]{"myshop_attribute", "myshop_grind", "myshop_ability"};
  for (std::size_t i = 0; i < steps.size(); ++i) {
    // The steps are built alike, so the index at the end of the name tells their buttons apart:
    // those of the third end in 2.
    for (auto& button : {steps[i]->less, steps[i]->more}) button->object->name += std::to_string(i);
    // Rarity, the last step, has no caption in the array and gets its own below.
    if (i < std::size(captions)) steps[i]->caption = GetString_UI(captions[i]) + " ≥ ";
  }
  steps.back()->isRarity = true;
  steps.back()->caption = "× ";
  steps.back()->min = Setting::MIN_RARITY;
  many->Write(GetString_UI("myshop_rarity_over"));
  only->Write(GetString_UI("myshop_rarity_only"));
  findItem->Write("Find the name");
  byListing->Write("Search: newest first");
  byPrice->Write("Search: cheapest first");
  for (auto& field : {minPrice, maxPrice}) field->keyboard.kind = KeyboardKind::Number;
}

void ConditionWindow::Show(const MarketWish& wish) {
  constexpr int mostElement = 60, mostAbilities = 8;
  const auto& row = MarketCategory::Of(wish.category);
  const auto traits = MarketTraits::Of(wish.category, wish.sort).texts;
  roads->Show(SearchRoad::Detail);
  itemName->SetText(wish.itemName);
  // Slots left empty don't count: with two of them filled in, the text is given 2.
  const auto chosen = std::ranges::count_if(wish.abilities, [](auto& name) { return !name.empty(); });
  abilities->Write(chosen == 0 ? GetString_UI("myshop_ability_condition_set_none")
                               : Format(GetString_UI("myshop_ability_condition_set_exist"), chosen));
  category->Write(TextAt(MyShopList::nameCategory, static_cast<int>(wish.category)));
  sort->Write(row.sorts.empty() ? GetString_UI("myshop_subcategory_not_specified") : TextAt(row.sorts, wish.sort));
  sort->Enable(!row.sorts.empty());
  trait->Write(traits.empty() ? GetString_UI("myshop_attribute_not_specified") : TextAt(traits, wish.trait));
  trait->Enable(!traits.empty());

  // Where the category has no such condition the limit is 0: what is no weapon gets 0 for the
  // element instead of 60.
  const int limits[]{row.isWeapon ? mostElement : 0, row.highestGrind, row.hasAbilities ? mostAbilities : 0,
                     Setting::MAX_RARITY};
  const int values[]{wish.elementValue, wish.grind, wish.abilityCount, wish.rarity};
  for (std::size_t i = 0; i < steps.size(); ++i) {
    steps[i]->value = values[i];
    steps[i]->max = limits[i];
    steps[i]->Show();
  }
  many->ShowChosen(!wish.isRarityExact);
  only->ShowChosen(wish.isRarityExact);
  potential->Write(GetString_UI(wish.hasPotential ? "myshop_condition_potential2" : "myshop_condition_potential1"));
  potential->Enable(row.isWeapon);
  minPrice->SetNum(wish.minPrice);
  maxPrice->SetNum(wish.maxPrice);
}

void ConditionWindow::MessageControl(std::string_view message, MarketWish& wish) {
  // The fields are read on every message, whatever was pressed, because the caller then writes the
  // wish back into them with Show. Text not taken over here would be lost.
  wish.itemName = itemName->textField;
  wish.minPrice = minPrice->textField;
  wish.maxPrice = maxPrice->textField;
  // Pointers in the order of the steps, so that a changed step writes to its own condition. The
  // order has to match that of the values and limits in Show.
  int* const values[]{&wish.elementValue, &wish.grind, &wish.abilityCount, &wish.rarity};
  for (std::size_t i = 0; i < steps.size(); ++i)
    if (steps[i]->MessageControl(message)) *values[i] = steps[i]->value;
  if (many->Sent(message)) wish.isRarityExact = false;
  if (only->Sent(message)) wish.isRarityExact = true;
  if (potential->Sent(message)) wish.hasPotential = !wish.hasPotential;
}

void AbilityWindow::OnBuilt() {
  Possession::OnBuilt();
  for (std::size_t i = 0; i < slots.size(); ++i) {
    for (SceneObject* control : {slots[i]->field->object, slots[i]->find->object}) control->name += std::to_string(i);
    slots[i]->find->Write("Find the name");
  }
}

void TextListWindow::OnBuilt() {
  list.viewport->ScrollRange = {900, 5 * TextRow::Height};
  ListWindow::OnBuilt();
}

// The second text decides what kind of list this is. With one given, the texts are found names,
// ten to a page; without it they are a fixed list that stands on a single page.
void TextListWindow::Show(std::vector<std::string> texts, const std::string& nothing) {
  constexpr int names = 10;
  const bool isNames = !nothing.empty();
  texts_ = std::move(texts);
  // An empty fixed list still gets a page size of 1, so the pager isn't given 0.
  perPage_ = isNames ? names : std::max(static_cast<int>(texts_.size()), 1);
  pager->object->SetActive(isNames);
  notFound->object->SetActive(texts_.empty());
  notFound->text = nothing;
  // A new list begins on its first page. ShowPage reads the place from the pager, so this comes
  // first.
  pager->TurnTo(0);
  ShowPage();
}

void TextListWindow::ShowPage() {
  pager->Setup(texts_.size(), perPage_);
  // A negative count would turn into a huge number in the conversion, so it is held at 0.
  rows.Show(static_cast<std::size_t>(std::max(pager->Count(), 0)),
            [this](TextRow& row, int i) { row.button->Write(texts_[static_cast<std::size_t>(pager->First() + i)]); });
}

std::optional<int> TextListWindow::Touched(std::string_view message) {
  if (pager->MessageControl(message)) ShowPage();
  const int row = rows.Touched(message, "SelectListItem");
  // A row counts from the top of its page, the result from the start of the list: with First() at
  // 10, row 3 gives 13.
  return row < 0 ? std::nullopt : std::optional(pager->First() + row);
}

void HistoryWindow::OnBuilt() {
  list.viewport->ScrollRange = {900, 2.5f * HistoryRow::Height};
  ListWindow::OnBuilt();
}

void HistoryWindow::Show() {
  roads->Show(SearchRoad::History);
  const auto& searches = MarketHistory::Searches();
  rows.Show(searches.size(), [&](HistoryRow& row, int i) { row.Show(searches[static_cast<std::size_t>(i)]); });
}

// The search is read in two forms: its flags tell whether a condition was set at all, while the
// wish made from it gives category, sort, trait and rarity.
void HistoryRow::Show(const MarketWish::Param& search) {
  const MarketWish wish = MarketWish::Of(search);
  const std::string any = GetString_UI("myshop_category_not_specified"), split = "<color=#68a0a7> > </color>";
  const std::string kind = search.itemKindEnable
                               ? TextAt(MyShopList::nameCategory, static_cast<int>(wish.category)) + split +
                                     TextAt(MarketCategory::Of(wish.category).sorts, wish.sort)
                               : any;
  // A limit that isn't set stays blank: a lowest price of 5000 without a highest gives "5,000 ~ ".
  const auto priceOf = [](bool isSet, uint64_t price) { return isSet ? Format("{0:N0}", price) : std::string(); };
  const std::string price =
      search.minValueEnable || search.maxValueEnable
          ? priceOf(search.minValueEnable, search.minValue) + " ~ " + priceOf(search.maxValueEnable, search.maxValue)
          : any;
  std::vector<std::string> others;
  // The number of abilities and the four names share one word in the list, which appears once
  // however many of them are set.
  const bool hasAbilities = search.elementNumEnable || search.elementMasterNOEnable1 || search.elementMasterNOEnable2 ||
                            search.elementMasterNOEnable3 || search.elementMasterNOEnable4;
  const std::pair<bool, const char*> conditions[]{{wish.trait != 0 || search.attributeValueEnable, "myshop_attribute"},
                                                  {search.grindValueEnable, "myshop_grind"},
                                                  {hasAbilities, "myshop_ability"},
                                                  {search.potentialEnable, "myshop_potential"}};
  for (auto& [isSet, key] : conditions)
    if (isSet) others.push_back(GetString_UI(key));
  const std::string more = others.empty() ? GetString_UI("myshop_other_setting_none")
                                          : GetString_UI("myshop_other_setting_exist") + split +
                                                Join(others, GetString_UI("myshop_history_slash"));
  category->text = search.searchDate.ToText(GetString_UI("myshop_history_date")) + "   " + kind;
  item->text = (search.itemMasterNOEnable ? PlayerText::Plain(search.itemName) : any) + "   Corran: " + price;
  rarityStar->SetIdentifier(LobbyUtility::GetRarityStarAssign(wish.rarity));
  const std::string rarity = GetString_UI(wish.isRarityExact ? "myshop_rarity_only" : "myshop_rarity_over");
  conditionText->text = Format("{0} {1}   {2}", wish.rarity, rarity, more);
  button->Write("Search again");
}
