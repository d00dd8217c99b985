/*
 * Runs the buyer's search as coroutines that hand each other the next road. CoShow opens the page
 * for the current road, and what that page returns is the road to take next, until it is Leave.
 * The pages share wish_, the conditions asked for, and the catalogue, which has to be loaded
 * before they open. CoShow doesn't get to see History: that page opens over the present one, and
 * its result takes its place. A search is entered in MarketHistory and then goes to
 * Market::CoShowOffers.
 */
#include "scenes/lobby/market/searching.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "base/format.hpp"
#include "base/sort_keys.hpp"
#include "base/text.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "model/item/common_data.hpp"
#include "scenes/lobby/market/goods_window.hpp"
#include "scenes/lobby/market/offers.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/player_text.hpp"

using namespace Definition::MyShop;
using Contents::Text::Database::GetString_UI;
using Category = MarketCategory::Type;

namespace {
void Guide(const char* key) {
  const std::string version = Trim(Global::system->SystemData.storage.MyShopVersion);
  InterludeBase::Screen()->SetGuideMessageDirect(Format(GetString_UI(key), version));
}

std::vector<std::string> TextsOf(MarketCategory::Texts keys) {
  std::vector<std::string> texts;
  for (auto& key : keys) texts.push_back(GetString_UI(std::string(key)));
  return texts;
}

// Whether the player has chosen one of the texts, and which.
TaskOf<std::optional<int>> CoChoose(std::string titleKey, MarketCategory::Texts keys) {
  Interlude<TextListWindow> page;
  page.window->windowTitle->text = GetString_UI(titleKey);
  page.window->Show(TextsOf(keys));
  co_await page.CoOpen();
  std::optional<int> chosen;
  while (!chosen) {
    const auto press = co_await page.CoNext();
    if (!press) break;
    chosen = page.window->Touched(*press);
  }
  co_await page.CoEnd();
  co_return chosen;
}

// The whole name of something of which the player knows a part. It is what it was when he finds none.
TaskOf<std::string> CoFindName(const MarketNames* names, std::string part, std::string nothingKey) {
  // When too many names match, the list is empty as well, so the two cases differ in the message
  // that the window shows.
  const auto found = names->Find(part);
  Interlude<TextListWindow> page;
  page.window->windowTitle->text = PlayerText::Line(part);
  page.window->Show(found.names, GetString_UI(found.isOver ? "myshop_keyword_over" : nothingKey));
  co_await page.CoOpen();
  while (const auto press = co_await page.CoNext())
    if (const auto chosen = page.window->Touched(*press)) {
      // Touched counts across the pages, so its result is a place in found.names as it stands.
      part = found.names[static_cast<std::size_t>(*chosen)];
      break;
    }
  co_await page.CoEnd();
  co_return part;
}

// The goods window draws items, but the catalogue has numbers and texts. So an item is made up
// from the few fields that are known: its number, name, rarity and icon.
Ref<ItemUIParameter> EntryOf(const MarketCatalogue::Product& product) {
  auto item = New<Parameter::Item::CommonData>();
  static_cast<Parameter::Item::MasterNO&>(*item) = ItemSerializer::MasterNO::LongToMasterNO(product.masterNo);
  item->Name = product.text->Name;
  item->Rarity = product.text->Rarity;
  item->IconID = product.text->Icon;
  auto entry = New<ItemUIParameter>();
  entry->Setup(std::move(item));
  return entry;
}
}  // namespace

Task MarketSearch::CoShow() {
  catalogue_ = co_await CoLoadMarketCatalogue();
  int32_t& kept = Global::system->UserData.storage.myShopSearchType;  // the way that the player took last
  SearchRoad road = kept == 0 ? SearchRoad::Detail : SearchRoad::Easy;
  while (road != SearchRoad::Leave) {
    // 1 stands for the catalogue and 0 for the conditions, which is how kept is read back above.
    // It is saved when it has changed, not on each turn.
    const int32_t type = road == SearchRoad::Easy;
    if (ChangeTo(kept, type)) Global::system->UserData.Save();
    // The catalogue starts with an empty wish. A search picked from the history there is put into
    // wish_ after this, so it still arrives on the page of conditions.
    if (road == SearchRoad::Easy) wish_ = {};
    road = co_await (road == SearchRoad::Detail ? CoByConditions() : CoByCatalogue());
  }
}

// ---- By conditions

TaskOf<SearchRoad> MarketSearch::CoByConditions() {
  Interlude<ConditionWindow> page;
  ConditionWindow& window = *page.window;
  window.Show(wish_);
  Guide("myshop_guide_01");
  co_await page.CoOpen();
  std::optional<SearchRoad> road;
  while (!road) {
    const auto press = co_await page.CoNext();
    if (!press) break;
    // Comes before the rest: it takes over what was typed, and the searches below and Show at the
    // end work from wish_.
    window.MessageControl(*press, wish_);
    road = window.roads->Chosen(*press);
    // This page is open already. Detail from the history, one line further down, does count: it
    // ends the loop, and CoShow opens the page anew with the search that was picked.
    if (road == SearchRoad::Detail) road.reset();
    if (road == SearchRoad::History) road = co_await CoByHistory();
    if (window.roads->clear->Sent(*press)) wish_ = {};
    if (window.findItem->Sent(*press))
      wish_.itemName = co_await CoFindName(&catalogue_->items, wish_.itemName, "myshop_notfound");
    if (window.abilities->Sent(*press)) co_await CoWriteAbilities();
    if (window.category->Sent(*press)) co_await CoChooseCategory();
    if (window.sort->Sent(*press)) co_await CoChooseSort();
    if (window.trait->Sent(*press)) co_await CoChooseTrait();
    if (window.byListing->Sent(*press)) co_await CoSearch(Market::ByListing);
    if (window.byPrice->Sent(*press)) co_await CoSearch(Market::ByPrice);
    // Whatever the press changed in wish_ is drawn at once. The guide is set again because a page
    // opened above, such as the history, puts its own there.
    window.Show(wish_);
    Guide("myshop_guide_01");
  }
  co_await page.CoEnd(!road);
  // Without a road the player went back, and from here that means leaving the search.
  co_return road.value_or(SearchRoad::Leave);
}

Task MarketSearch::CoSearch(uint32_t order) {
  // A refusal is the end of a text key: it picks both the title and the words of the dialog. The
  // search is then neither made nor kept in the history.
  const auto [param, refusal] = wish_.Ask(*catalogue_);
  if (refusal)
    co_return co_await Tell(std::string("myshop_dialog_t_") + refusal, std::string("myshop_dialog_b_") + refusal);
  MarketHistory::Add(param);
  co_await Market::CoShowOffers(param, static_cast<Market::SortType>(order), Market::View::Conditions, &sort_);
}

Task MarketSearch::CoChooseCategory() {
  // The place in the list becomes the category itself, so the texts have to stand in the order of
  // the enum. Going back changes nothing.
  if (const auto chosen = co_await CoChoose("myshop_category_result", MyShopList::nameCategory))
    wish_.Choose(static_cast<Category>(*chosen));
}
Task MarketSearch::CoChooseSort() {
  if (const auto chosen = co_await CoChoose("myshop_category_result1", MarketCategory::Of(wish_.category).sorts))
    wish_.ChooseSort(*chosen);
}
Task MarketSearch::CoChooseTrait() {
  const auto traits = MarketTraits::Of(wish_.category, wish_.sort).texts;
  wish_.trait = (co_await CoChoose("myshop_category_result2", traits)).value_or(wish_.trait);
}

Task MarketSearch::CoWriteAbilities() {
  Interlude<AbilityWindow> page;
  const auto& slots = page.window->slots;
  const auto show = [&] {
    for (std::size_t i = 0; i < slots.size(); ++i) slots[i]->field->SetText(wish_.abilities[i]);
  };
  show();
  co_await page.CoOpen();
  while (const auto press = co_await page.CoNext()) {
    // The slots are all read before a name is looked for. show() writes every one of them back,
    // and text typed in another slot would otherwise be lost.
    for (std::size_t i = 0; i < slots.size(); ++i) wish_.abilities[i] = slots[i]->field->textField;
    for (std::size_t i = 0; i < slots.size(); ++i)
      if (slots[i]->find->Sent(*press))
        wish_.abilities[i] = co_await CoFindName(&catalogue_->abilities, wish_.abilities[i], "myshop_notfound_element");
    show();
  }
  co_await page.CoEnd();
}

// ---- From the catalogue

TaskOf<std::optional<SearchRoad>> MarketSearch::CoLeaveCatalogue(const SearchRoads& roads, Press press) {
  // Easy ends the catalogue and makes CoShow open it again at its first list.
  if (roads.clear->Sent(press)) co_return SearchRoad::Easy;
  const auto road = roads.Chosen(press);
  // Callers needn't handle History: the page opens here, and what it returns takes its place. None
  // means that the player came back to the catalogue.
  if (road != SearchRoad::History) co_return road;
  const auto next = co_await CoByHistory();
  Guide("myshop_guide_05");
  co_return next;
}

TaskOf<MarketSearch::Step> MarketSearch::CoChooseEasily(std::string titleKey, MarketCategory::Texts keys) {
  Interlude<TextListWindow> page;
  page.window->windowTitle->text = GetString_UI(titleKey);
  page.window->roads->object->SetActive(true);
  page.window->roads->Show(SearchRoad::Easy);
  // The first key is left out, so keys must hold at least one. Row 0 is then the second key, and
  // the 1 added below makes the result a place in keys again.
  page.window->Show(TextsOf(keys.subspan(1)));  // nothing in particular can't be chosen here
  co_await page.CoOpen();
  Step step;
  while (!step.road && !step.chosen) {
    const auto press = co_await page.CoNext();
    if (!press) break;
    step.road = co_await CoLeaveCatalogue(*page.window->roads, *press);
    if (const auto row = page.window->Touched(*press)) step.chosen = *row + 1;
  }
  const bool isBack = !step.road && !step.chosen;
  co_await page.CoEnd(isBack);
  co_return step;
}

// Two nested loops stand for two lists. Going back from the products shows the sorts again, and
// going back from the sorts breaks out to the categories. A road chosen on the way ends both.
TaskOf<SearchRoad> MarketSearch::CoByCatalogue() {
  for (;;) {
    Guide("myshop_guide_05");
    const Step first = co_await CoChooseEasily("myshop_category_result3", MyShopList::nameCategory);
    if (!first.chosen) co_return first.road.value_or(SearchRoad::Leave);
    const auto category = static_cast<Category>(*first.chosen);
    const auto sorts = MarketCategory::Of(category).EasySorts();
    do {
      // A category without sorts skips the second list and takes 0 as its sort. The inner loop
      // then runs once, so going back from the products leads to the categories.
      Step second{.chosen = 0};
      if (!sorts.empty()) second = co_await CoChooseEasily("myshop_category_result4", sorts);
      if (second.road) co_return *second.road;
      if (!second.chosen) break;
      if (const auto road = co_await CoShowProducts(category, *second.chosen)) co_return *road;
    } while (!sorts.empty());
  }
}

namespace {
using Entry = Ref<ItemUIParameter>;

int Rarity(const Entry& entry) { return entry->item->Rarity; }
int Index(const Entry& entry) { return entry->item->Index; }
int64_t Number(const Entry& entry) {  // with the kind in front
  const auto& item = *entry->item;
  // Comparing these numbers compares kind first, then type, sub and index: 1, 2, 3 and 4 give
  // 0x0001000200030004. The lower three have to fit into 16 bits each for that.
  return static_cast<int64_t>(item.Kind) << 48 | static_cast<int64_t>(item.Type) << 32 |
         static_cast<int64_t>(item.Sub) << 16 | item.Index;
}

struct CatalogueWindow : GoodsWindow {
  Child<SearchRoads> roads{head, "Roads"};
  Child<StepField> rarity{head, "Rarity"};  // the lowest that is shown
  bool isByRarity = false;
  // Fetched once for the window, since Draw looks into it for each row.
  const std::vector<uint64_t> gammaWeapons = Contents::Regulation::Database::GetMasterNO_GWeaponList();

  void OnBuilt() override {
    GoodsWindow::OnBuilt();
    windowTitle->text = GetString_UI("myshop_easy_select_item");
    roads->Show(SearchRoad::Easy);
    rarity->less->object->name = "SubRare";
    rarity->more->object->name = "AddRare";
    rarity->isRarity = true;
    rarity->caption = "≥ ";
    rarity->value = rarity->min = Setting::MIN_RARITY;
    rarity->max = Setting::MAX_RARITY;
    rarity->Show();
    pager->digits = 3;
  }
  // What is shown of them, in its order.
  std::vector<Entry> Choose(std::vector<Entry> all) {
    using Definition::Item::SortType;
    // Goods below the lowest step count as that step: with a minimum of 1, an item of rarity 0
    // stays at 1 and goes at 2. The list is a copy, so the caller's full one can be filtered
    // again.
    std::erase_if(all, [this](auto& entry) { return std::max(Rarity(entry), rarity->min) < rarity->value; });
    // Goods of equal rarity follow their index.
    SortBy(all, isByRarity ? SortKeys<Entry>{Rising(Rarity), Rising(Index)} : SortKeys<Entry>{Rising(Number)});
    sortButton->Write(LobbyUtility::getSorttypeText(isByRarity ? SortType::Rarity : SortType::Standard));
    return all;
  }
  void Show(const std::vector<Entry>& chosen) {
    constexpr int PerPage = 10;
    GoodsWindow::Show(chosen, PerPage, ItemUI::UIViewType::recycleProduct);
  }
  // The base draws first, so that the frame and the stars set after it stand.
  void Draw(GoodsRow& row, const ItemUIParameter& entry) override {
    const int64_t masterNo = ItemSerializer::MasterNO::MasterNOToLong(*entry.item);
    GoodsWindow::Draw(row, entry);
    const bool isGamma = std::ranges::count(gammaWeapons, static_cast<uint64_t>(masterNo)) > 0;
    row.icon->frame->color = isGamma ? GradeFrame::Gamma : Outline::None;
    // By which the player may choose, also of goods that come in stacks. Not every text tells it.
    const int stars = entry.item->Rarity;
    stars > 0 ? row.icon->rarity->Show(stars) : row.icon->rarity->Hide();
  }
};
}  // namespace

// None: the player goes back to the lists.
TaskOf<std::optional<SearchRoad>> MarketSearch::CoShowProducts(Category category, int sort) {
  // The whole selection stays here, while shown is the part on display, in its order. A touched
  // row is looked up in shown, so that has to change together with what the window shows.
  std::vector<Entry> all;
  for (auto& product : ProductsOf(*catalogue_, category, sort)) all.push_back(EntryOf(product));
  Interlude<CatalogueWindow> page;
  CatalogueWindow& window = *page.window;
  window.isByRarity = isByRarity_;
  std::vector<Entry> shown = window.Choose(all);
  window.Show(shown);
  co_await page.CoOpen();
  std::optional<SearchRoad> road;
  while (!road) {
    const auto press = co_await page.CoNext();
    if (!press) break;
    road = co_await CoLeaveCatalogue(*window.roads, *press);
    if (window.sortButton->Sent(*press)) {
      // Kept in the search as well, so that the next list of products opens in the same order.
      window.isByRarity = isByRarity_ = !isByRarity_;
      window.ShowSorted(shown = window.Choose(all));
    } else if (window.rarity->MessageControl(*press)) {
      window.Show(shown = window.Choose(all));
    } else if (const auto touched = window.Touched(*press)) {
      MarketWish::Param wanted;
      wanted.SetItemMasterNO(ItemSerializer::MasterNO::MasterNOToLong(*shown[*touched]->item));
      // The history writes this name for a search that has an item number.
      wanted.itemName = shown[*touched]->item->Name;
      MarketHistory::Add(wanted);
      // sort_ isn't passed, so the order of the detailed search is left alone.
      co_await Market::CoShowOffers(wanted, Market::ByPrice, Market::View::Product);
      Guide("myshop_guide_05");
    }
  }
  co_await page.CoEnd(!road);
  co_return road;
}

// ---- From the latest searches

TaskOf<std::optional<SearchRoad>> MarketSearch::CoByHistory() {
  InterludeBase::Screen()->SetGuideMessage("myshop_guide_07");
  Interlude<HistoryWindow> page;
  HistoryWindow& window = *page.window;
  window.Show();
  co_await page.CoOpen();
  std::optional<SearchRoad> road;
  while (!road) {
    const auto press = co_await page.CoNext();
    if (!press) break;
    road = window.roads->Chosen(*press);
    if (road == SearchRoad::History) road.reset();
    const int row = window.rows.Touched(*press, "HistoryListItem");
    // A road chosen by the buttons still ends the loop, as continue goes back to its condition.
    if (row < 0) continue;
    // The rows were shown in the order of Searches(), so the row is the place in it. The search
    // isn't made here: Detail opens the conditions filled in, and the player starts it there.
    wish_ = MarketWish::Of(MarketHistory::Searches()[static_cast<std::size_t>(row)]);
    road = SearchRoad::Detail;
  }
  co_await page.CoEnd(!road);
  co_return road;
}
