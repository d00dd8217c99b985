/*
 * Fills the lists and windows in which the player picks an item to grind or to feed, and sees what
 * the step would bring. The lists turn the inventory into entries; the windows turn figures before
 * and after into rows of text. The rules themselves are asked of ForgeGrinding and GammaGrind, so
 * a window shows its arguments as they are at the moment of Show and has to be shown again after
 * they change. The material list writes its picks into GammaGrind through Take, which the
 * experience and confirmation windows then read. The sorting of the lists lives in the player's
 * saved data, one place for each tab.
 */
#include "scenes/lobby/item_lab/forge_windows.hpp"

#include "base/change.hpp"
#include "base/format.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/give_away.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "ui/details/detail_texts.hpp"
#include "ui/lists/item_lists.hpp"

using Contents::Text::Database::GetString_UI;
using Weapon = Parameter::Item::Weapon::BaseData;
using enum Definition::Item::SortType;

namespace {
std::string Raised(const std::string& text) { return GetString_UI("item_grind_up", {{"<%grind_value>", text}}); }

// A figure before and after, marked when it is another one.
std::string Change(const std::string& before, const std::string& after) {
  // The finished texts are compared, not the numbers behind them: 12 and 12 give "12", 12 and 13
  // give "12 → " with the raised form of 13. A lower figure would get the raised form too.
  return before == after ? before : before + " → " + Raised(after);
}
std::string Change(int before, int after) { return Change(ToText(before), ToText(after)); }

std::string OddsText(int percent) {
  // Each band includes its lower bound: 80 to 99 is band 2, 75 is band 3 and asks for
  // "item_grind_success_rate_03", and whatever is below 40 is band 5.
  const int band = percent >= 100 ? 1 : percent >= 80 ? 2 : percent >= 60 ? 3 : percent >= 40 ? 4 : 5;
  return GetString_UI("item_grind_success_rate_0" + std::to_string(band));
}
std::string RiskText(int levels) {
  // The texts are numbered one higher than the levels at risk, since 01 stands for no risk: 3
  // levels ask for 04. A number outside 1 to 4 falls back to 01.
  return GetString_UI("item_grind_risk_0" + std::to_string(levels >= 1 && levels <= 4 ? levels + 1 : 1));
}

// How much of something is needed and how much there is.
std::string NeedText(int64_t needed, int64_t held, const char* format) {
  // Having exactly what is needed counts as enough and gets the yellow text. Both amounts are made
  // into text with the caller's format first, because the text from the database only takes them
  // in.
  return Format(GetString_UI(held < needed ? "gamma_weapon_grind_need_num_red" : "gamma_weapon_grind_need_num_yellow"),
                Format(format, needed), Format(format, held));
}
// The count fills the tag in the text; a caller that shows its amounts through NeedText leaves it
// out.
std::string GrinderText(const std::string& key, int64_t grinder, int count = 0) {
  const std::string kind = grinder == ForgeItems::LambdaGrinder ? "_lambdagrinder_num" : "_grinder_num";
  return GetString_UI(key + kind, {{"<%grind_num>", count}});
}

// Beside others every figure needs its name.
DetailColumn::Figure Named(const std::string& name, const std::string& text, const std::string& icon = {}) {
  return {name, name + ": " + text, icon};
}
DetailColumn::Figure Titled(const std::string& key, const std::string& text) { return Named(GetString_UI(key), text); }
DetailColumn::Figure TitledMax(const std::string& key, const std::string& text) {
  return Titled(key, GetString_UI("item_grind_max") + " " + text);
}

// At the highest level there is nothing left to gain, so the meter gets a range of 1 with 0 in it.
// Below that the range is kept at 1 or more, so that it is not zero when a level needs nothing.
void ShowExperience(UIMeter& meter, const GammaGrind::Level& level) {
  if (level.level >= GammaGrind::HighestLevel)
    meter.StartMeter(1, 0);
  else
    meter.StartMeter(static_cast<float>(std::max(level.Needed(), 1)), static_cast<float>(level.current));
}

// Returns the saved list itself, so writing to an element changes the player's data. Places 0 and
// 1 belong to the tabs for weapons and units, place 2 to the material. A shorter list is
// lengthened with Standard, which keeps the indexing in OnBuilt and KeepSorts within bounds; a
// further tab needs a higher count here.
std::vector<Definition::Item::SortType>& KeptSorts() {
  auto& sorts = Global::system->UserData.Chara().itemGrindListSortParameter.sortType;
  constexpr std::size_t lists = 3;
  if (sorts.size() < lists) sorts.resize(lists, Standard);
  return sorts;
}
}  // namespace

void ForgeList::OnBuilt() {
  ItemList::OnBuilt();
  // Tab n uses place FirstSort() + n, the same one KeepSorts writes to, so a list that moves its
  // first place moves both.
  for (std::size_t tab = 0; tab < Tabs().size(); ++tab) SortOf(tab, KeptSorts()[FirstSort() + tab]);
}

void ForgeList::KeepSorts() {
  bool isNew = false;
  // The |= runs ChangeTo for every tab, even once one has changed; with || the later tabs would
  // not be kept. Saving waits until after the loop, so it happens once at most.
  for (std::size_t tab = 0; tab < Tabs().size(); ++tab) isNew |= ChangeTo(KeptSorts()[FirstSort() + tab], SortOf(tab));
  if (isNew) Global::system->UserData.Save();
}

void ItemGrindListWindow::OnBuilt() {
  ForgeList::OnBuilt();
  onChoose = [this](const Entry& entry) { chosen = entry; };
}

const std::vector<ItemList::Tab>& ItemGrindListWindow::Tabs() const {
  static const std::vector<Tab> tabs{
      {"Main_UIWeaponTab", "Weapons", ItemTabs::IsWeapon, {Standard, Rarity, Grind}, OrderToGrind},
      {"Main_UIUnitTab", "Units", ItemTabs::IsUnit, {Standard, Rarity, Grind}, OrderToGrind}};
  return tabs;
}

void ItemGrindListWindow::Setup(Ref<ForgeGrinding::OddsList> odds) {
  // Kept before anything else, because the loop below and IsProhibited both dereference it. An
  // item without odds is still listed, only without a price from them.
  odds_ = std::move(odds);
  std::vector<Entry> entries;
  for (auto& [number, item] : Global::player->Equipment->Inventory->Item) {
    auto entry = New<ItemUIParameter>();
    entry->Setup(number);
    if (const auto* next = ForgeGrinding::OddsOf(*odds_, number)) entry->price = next->corran;
    entries.push_back(std::move(entry));
  }
  Fill(std::move(entries));
}

bool ItemGrindListWindow::IsProhibited(const ItemUIParameter& entry) const {
  // The order of these tests matters. This one lets the item be chosen although a later test might
  // bar it.
  if (entry.IsVeltraneUnSupportedRare()) return false;  // a dialog tells why
  if (entry.IsSpecial()) return true;
  const auto* weapon = entry.As<Weapon>();
  // Gamma weapons pass before the odds are looked up, so they need no entry there and the highest
  // level of ordinary grinding doesn't stop them.
  if (weapon && weapon->Spec.IsGammaWeapon) return false;
  return !ForgeGrinding::OddsOf(*odds_, entry.itemID) || ForgeGrinding::LevelOf(*entry.item) >= odds_->maxNum;
}

const std::vector<ItemList::Tab>& ItemGrindNTMaterialSelectWindow::Tabs() const {
  static const auto isLocked = [](const Entry& entry) { return entry->IsLock(); };
  static const auto gain = [](const Entry& entry) { return entry->price; };
  static const std::vector<Tab> tabs{
      {"Main_UIWeaponTab", "Weapons", ItemTabs::IsWeapon, {Standard, Recommend}, [](Definition::Item::SortType type) {
         const ItemKeys first{{isLocked, false}};
         return first + (type == Recommend ? ItemKeys{{gain, true}} : ItemKeys()) + OrderToGrind(type);
       }}};
  return tabs;
}

void ItemGrindNTMaterialSelectWindow::OnBuilt() {
  list.viewport->ScrollRange = {660, 400};
  ForgeList::OnBuilt();
}

void ItemGrindNTMaterialSelectWindow::Setup(const GammaGrind& grind) {
  std::vector<Entry> entries;
  for (auto& [number, item] : Global::player->Equipment->Inventory->Item) {
    const auto* weapon = dynamic_cast<const Weapon*>(item.get());
    // These don't appear in the list at all, unlike those IsProhibited bars, which are shown but
    // can't be picked. The cast gives null for units, which drops them as well.
    if (!weapon || number == grind.weapon->ItemNO || weapon->Dynamic.IsCorvanthEquip || GiveAway::IsInUse(number))
      continue;
    auto entry = New<ItemUIParameter>();
    entry->Setup(number);
    constexpr int most = 1'000'000;  // copies come before all others
    // The price carries experience here, as the key for Recommend: a copy that gives 120 gets
    // 1,000,120 and so comes before another weapon that gives 300.
    entry->price = grind.ExpOf(*weapon).Sum() + (grind.IsSame(*weapon) ? most : 0);
    if (!entry->IsSpecial()) entries.push_back(std::move(entry));
  }
  Fill(std::move(entries));
}

bool ItemGrindNTMaterialSelectWindow::IsProhibited(const ItemUIParameter& entry) const {
  // Dereferenced without a test, which holds because Setup lets nothing but weapons in.
  const Weapon& weapon = *entry.As<Weapon>();
  return !GiveAway::IsFree(weapon) || weapon.IsProhibitDiscard || !GammaGrind::IsMaterial(weapon);
}

// Brings the material in line with what is picked without reordering what stays. IsProhibited is
// asked again here, since a weapon may have been locked after it was picked.
void ItemGrindNTMaterialSelectWindow::Take(GammaGrind& grind) {
  std::vector<Ref<Weapon>> picked;
  for (auto& entry : Picked()) {
    if (IsProhibited(*entry))
      entry->saleNum = 0;  // the player has locked it since
    else
      picked.push_back(std::dynamic_pointer_cast<Weapon>(entry->item));
  }
  // What is no longer picked goes first, then new picks are appended: with A and B as material and
  // B and C picked, B stays and C follows it. Pointers are compared, so two copies of one weapon
  // remain separate.
  std::erase_if(grind.material, [&](auto& weapon) { return std::ranges::count(picked, weapon) == 0; });
  for (auto& weapon : picked)
    if (std::ranges::count(grind.material, weapon) == 0) grind.material.push_back(weapon);
  Redraw();
}

void ItemGrindDetailInfoWindow::Show(const ForgeGrinding::Item& item, const ForgeGrinding::Odds& odds,
                                     const std::array<ForgeItems::Option, 2>& help) {
  // The first figures are without help, the second with both options applied.
  const auto now = ForgeGrinding::Now(item, odds), next = ForgeGrinding::Next(item, odds, help[0], help[1]);
  const auto grinder = static_cast<int64_t>(odds.grinderMasterNo);
  const bool isWeapon = dynamic_cast<const Weapon*>(&item) != nullptr;
  ShowMark(*itemTypeIcon, ConstItem::MiniIconOf(item));
  ItemName->text = LobbyUtility::GetItemNamePlusGrindNum(item);
  std::string chance = OddsText(now.successProbability), danger = RiskText(now.maxRisk);  // that only help changes
  if (help[0].item) chance += " → " + OddsText(next.successProbability);
  // An option for the chance with a negative effect touches the risk as well, so the second figure
  // is shown for it too. A risk that vanishes is marked as a gain.
  if (help[1].item || help[0].effect < 0)
    danger += " → " + (next.maxRisk == 0 ? Raised(RiskText(0)) : RiskText(next.maxRisk));
  rows.Clear();
  rows.Line({{"GrinderNeedNum", GrinderText("item_grind_need", grinder, odds.grinderNum)},
             {"GrinderOwnNum", GrinderText("item_grind_own", grinder, ForgeItems::CountHeld(grinder))}});
  rows.Line({Named("Chance", chance), Named("Risk", danger)});
  rows.Line({Titled("item_grind_value", Change(now.level, next.level)),
             Named("Effect", Change(ToText(now.compensation) + "%", ToText(next.compensation) + "%"))});
  // The order has to match that of the figures in the result, as both are read with the same
  // index.
  constexpr const char* names[]{"item_grind_strike", "item_grind_firearm", "item_grind_technic"};
  DetailColumn::Figures figures;
  for (std::size_t i = 0; i < std::size(names); ++i)
    figures.push_back(
        TitledMax(names[i] + std::string(isWeapon ? "" : "_defense"), Change(now.figures[i], next.figures[i])));
  rows.Line(figures);
  success->Show("Better chance", help[0]);
  risk->Show("Less risk", help[1]);
}

void ItemGrindNTMaterialExpWindow::Show(const GammaGrind& grind, const Ref<Weapon>& added) {
  const auto before = grind.Before(), after = grind.After();
  ItemName->text = grind.weapon->Name;
  ShowExperience(*BeforeGauge, before);
  ShowExperience(*AfterGauge, after);
  rows.Clear();
  rows.Line(
      {Titled("item_grind_value", Change(before.level, after.level)), Named("Experience", "+" + ToText(grind.Exp()))});
  for (auto& weapon : grind.material)
    rows.Line({Named(weapon->Name, "+" + ToText(grind.ExpOf(*weapon).Sum()), ConstItem::MiniIconOf(*weapon))});
  // Without a latest weapon the window ends with the list of material. Otherwise the three parts
  // below add up to what that weapon gives in total.
  if (!added) return;
  const auto latest = grind.ExpOf(*added);
  rows.Lines({Named("Of its own", Format("+{0:N0}", latest.own)),
              Named("For its likeness", Format("+{0:N0}", latest.likeness)),
              Named("For its experience", Format("+{0:N0}", latest.inherited))},
             1);
}

namespace {
// The value of the weapon's element before and after, each with the picture of its element, and the potential.
struct PotentialColumn : Component {
  struct Element : Group {
    using Group::Group;
    Child<AtlasSprite> attrIconBefore{this, "Before"};
    Child<TextMesh> attributeNumBefore{this, "Element"};
    Child<AtlasSprite> attrIconAfter{this, "After"};
    Child<TextMesh> attributeNumAfter{this, "ElementAfter"};
  } element{this, "Elements"};
  Child<TextMesh> potentialText{this, "Potential"};

  float Fill(const GammaGrind& grind, const std::string& after) {
    const auto& own = grind.weapon->Dynamic;
    // The effect of AttributeChange is the new attribute plus one, so 0 means that none is chosen.
    const bool hasValue = own.AttributeValue != 0, isChanged = grind.support[GammaGrind::AttributeChange].effect > 0;
    ShowMark(*element.attrIconBefore, hasValue ? DetailTexts::IconOf(own.Attribute) : "");
    // A weapon whose value is 0 still gets its second picture when its attribute is about to
    // change.
    ShowMark(*element.attrIconAfter, hasValue || isChanged ? DetailTexts::IconOf(grind.Attribute()) : "");
    element.attributeNumBefore->text = "Element: " + ToText(own.AttributeValue);
    element.attributeNumAfter->text = "→ " + after;
    potentialText->text =
        "Potential: " + (own.Potential ? own.Potential->Name : GetString_UI("gamma_weapon_potential_unreleased"));
    return FigureLine::RowHeight + FigureLine::Margin;
  }
};
}  // namespace

void ItemGrindNTMaterialSelectCofirmWindow::Show(const GammaGrind& grind, int64_t grinder) {
  const Weapon& weapon = *grind.weapon;
  const auto before = grind.Before(), after = grind.After();
  ItemName->text = LobbyUtility::GetItemNamePlusGrindNum(weapon);
  ShowExperience(*gaugeBefore, before);
  ShowExperience(*gaugeAfter, after);

  const auto grown = [](int was, int is) {
    return is > was ? Format(GetString_UI("gamma_weapon_grind_num_orange"), is) : ToText(is);
  };
  // Both figures are shown even when they are equal, as in "20 → 20", and only a rise is coloured.
  const auto change = [grown](int was, int is) { return ToText(was) + " → " + grown(was, is); };
  const auto percent = [](int rate, bool isCertain) {
    return Format(GetString_UI(isCertain ? "gamma_weapon_grind_great_success_rate_orange"
                                         : "gamma_weapon_grind_great_success_rate_lime"),
                  rate);
  };
  // Empty when the support doesn't act on the rate; then only the weapon's own rate is shown. A
  // rate of 100 gets the colour for certainty, and it is also the only case in which After counts
  // the extra experience.
  const auto raised = grind.RateWithSupport();
  rows.Clear();
  rows.Line(
      {Named(GrinderText("gamma_weapon_grind_need", grinder),
             NeedText(grind.Grinders(), ForgeItems::CountHeld(grinder), "{0}")),
       Titled("gamma_weapon_grind_need_corran_num", NeedText(grind.Corran(), Global::player->Amass.Corran, "{0:N0}"))});
  rows.Line({Named("Great success",
                   percent(grind.GreatSuccessRate(), false) + (raised ? " → " + percent(*raised, *raised == 100) : "")),
             Titled("item_grind_value", change(before.level, after.level)),
             Named("Highest", change(grind.LimitBefore(), grind.LimitAfter()))});

  const auto& spec = weapon.Spec;
  // A copy, because the recalculation writes the rates for the level after feeding into it; the
  // weapon's own figures have to stay as they are for the comparison.
  auto fed = spec;
  ItemSerializer::Weapon::Spec::GammaWeaponRecalcGrindRate(
      fed, Contents::Regulation::Database::GetGrindRate_GammaWeapon(weapon.Rarity, after.level));
  const auto figure = [&](const char* key, auto rateOf, int most) {
    // Rate times maximum, rounded down: 0.5 of 301 gives 150. The maximum is the same on both
    // sides, so any difference comes from the rate.
    const auto value = [&](const auto& rates) { return To<int>(std::floor(rates.*rateOf * static_cast<float>(most))); };
    return TitledMax(key, change(value(spec), value(fed)));
  };
  using Spec = Parameter::Item::Weapon::Spec;
  rows.Line({figure("item_grind_strike", &Spec::GrindStrikeMax, spec.StrikeMax),
             figure("item_grind_firearm", &Spec::GrindFireArmMax, spec.FireArmMax),
             figure("item_grind_technic", &Spec::GrindTechnicMax, spec.TechnicMax)});

  rows.Add<PotentialColumn>(grind, grown(weapon.Dynamic.AttributeValue, grind.AttributeValue()));
  support->Show("Support", grind.support[GammaGrind::Support]);
  attributeChange->Show("Element", grind.support[GammaGrind::AttributeChange]);
  attributeUp->Show("Its value", grind.support[GammaGrind::AttributeUp]);
}
