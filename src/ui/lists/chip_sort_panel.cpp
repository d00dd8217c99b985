/*
 * Runs the panel in which the player sorts and filters a chip list. OnBuilt makes the buttons from
 * two tables; a click changes the choice in memory and Refresh marks the buttons that match it.
 * MessageControl then either saves the choice or loads the kept one back, and Close tells the
 * owner through CloseWindowCallback whether to sort again. Apply uses the choice on a list.
 * Storage, filter and order are reached through virtual methods, so the window for awakening keeps
 * a filter of its own while the flow stays the same.
 */
#include "ui/lists/chip_sort_panel.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "save/chara_data.hpp"
#include "save/user_data.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "ui/lists/button_lines.hpp"
#include "ui/quick_menu.hpp"

using Definition::Item::ChipSortType;
using Definition::Item::FilterType;
using Parameter::Item::ChipFilterComplementInfo;
using Parameter::Item::ChipSortInfo;

namespace {
constexpr struct {
  const char* name;
  ChipSortType type;
} Sorts[]{{"New", ChipSortType::GainOrderDesc},
          {"Old", ChipSortType::GainOrderAsc},
          {"High_rarity", ChipSortType::RarityDesc},
          {"Low_rarity", ChipSortType::RarityAsc},
          {"High_cost", ChipSortType::CostDesc},
          {"Low_cost", ChipSortType::CostAsc},
          {"High_level", ChipSortType::LevelDesc},
          {"Low_level", ChipSortType::LevelAsc},
          {"Category", ChipSortType::Category},
          {"Attribute", ChipSortType::Attribute},
          {"AttributeValue", ChipSortType::AttributeValue},
          {"HP", ChipSortType::HP},
          {"CP", ChipSortType::CP},
          {"High_slotCost", ChipSortType::SlotCostDesc},
          {"Low_slotCost", ChipSortType::SlotCostAsc},
          {"FavoriteSort", ChipSortType::Favorite},
          {"ActionType", ChipSortType::ActionType}};
constexpr struct {
  const char* name;
  FilterType type;
} Filters[]{{"Fire", FilterType::Fire},
            {"Ice", FilterType::Ice},
            {"Thunder", FilterType::Thunder},
            {"Wind", FilterType::Wind},
            {"Light", FilterType::Light},
            {"Darkness", FilterType::Dark},
            {"1", FilterType::rare1},
            {"2", FilterType::rare2},
            {"3", FilterType::rare3},
            {"4", FilterType::rare4},
            {"5", FilterType::rare5},
            {"6", FilterType::rare6},
            {"7", FilterType::rare7},
            {"8", FilterType::rare8},
            {"9", FilterType::rare9},
            {"10", FilterType::rare10},
            {"11", FilterType::rare11},
            {"12", FilterType::rare12},
            {"13", FilterType::rare13},
            {"14", FilterType::rare14},
            {"Active", FilterType::Active},
            {"Support", FilterType::Support},
            {"Character", FilterType::Character},
            {"Gearmaid", FilterType::Gearmaid},
            {"Technic", FilterType::PA_TEC},
            {"Boost", FilterType::Intensification},
            {"Item", FilterType::Item},
            {"Ultra_Dimension", FilterType::Dimension},
            {"Enemy", FilterType::Enemy},
            {"Mag", FilterType::Mag},
            {"Release_Before", FilterType::ReleaseBefore},
            {"Release_After", FilterType::ReleaseAfter},
            {"Gearmaid_Before", FilterType::WepReleaseBefore},
            {"Gearmaid_After", FilterType::WepReleaseAfter},
            {"Favorite", FilterType::Favorite},
            {"NotFavorite", FilterType::NonFavorite},
            {"ChipLevel", FilterType::CanLvUp},
            {"IsMaxLevel", FilterType::LvMax},
            {"AbilityLevel", FilterType::CanAbilityLvUp},
            {"IsAbilityLevelMax", FilterType::AbilityLvMax},
            {"ExistLinkSkill", FilterType::ExistLinkSkill},
            {"NoneLinkSkill", FilterType::NoneLinkSkill}};

// Without a quick menu it counts as closed, so clicks get through.
bool IsMenuOpen() {
  return Global::quickMenu && Global::quickMenu->menuState == Definition::QuickMenu::MenuState::Open;
}
}  // namespace

void NewChipSortWindow::OnBuilt() {
  Possession::OnBuilt();
  for (ScrollArea* area : {&sorts, &filters}) area->viewport->ScrollRange = {1050, 400};
  // Conversion happens once, here: from then on the buttons carry the newer form, which Refresh
  // compares with the choice.
  for (auto& [name, type] : Sorts) AddSort(name, ChipSortInfo().ConvertNewSortType(type));
  for (auto& [name, type] : Filters) AddFilter(name, ChipFilterComplementInfo::Of(type));
  Refresh();  // a list that is built with the panel has chosen before the buttons were there
}

void NewChipSortWindow::AddSort(const std::string& name, const ChipSortInfo& info) {
  // The count is read before the button is added, so the first one gets index 0 and each later one
  // the next.
  sortButtons_.push_back(AddButton<UIChipSortButton>(sorts, sortButtons_.size(), name));
  sortButtons_.back()->listenerObj = object;
  sortButtons_.back()->info = info;
}

void NewChipSortWindow::AddFilter(const std::string& name, const ChipFilterComplementInfo& info) {
  filterButtons_.push_back(AddButton<UIChipFilterButton>(filters, filterButtons_.size(), name));
  filterButtons_.back()->listenerObj = object;
  filterButtons_.back()->info = info;
  // Only the text gets the star: the button added as "7" reads "★7".
  if (info.mainType == Definition::Item::NewChipFilterMainType::Rarity) filterButtons_.back()->Write("★" + name);
}

void NewChipSortWindow::Initialize(Definition::Item::SortFilterScene scene) {
  // Set before Restore, because Load looks up the choice by scene.
  scene_ = scene;
  Restore();
}

void NewChipSortWindow::Restore() {
  Load();
  // The reset isn't saved here, so the kept filter can come back when the tutorial is over.
  if (!Global::system->IsTutorialOver()) ResetFilter();  // it might leave out the chip that a lesson points at
  Refresh();
}

void NewChipSortWindow::Load() {
  const auto& saved = Global::system->UserData.SortFilter(scene_);
  // Scenes keep the older types. Load and Save are a pair: what one converts, the other has to
  // convert back.
  sortInfo = ChipSortInfo().ConvertNewSortType(saved.sortType);
  filterInfo = Parameter::Item::ChipDefaultFilterInfo(saved.filterType);
}

void NewChipSortWindow::Save() {
  // A reference, as the assignment below has to reach the user data itself before that is saved.
  auto& saved = Global::system->UserData.SortFilter(scene_);
  saved = {sortInfo.GetOldSortType(), filterInfo.GetConvertOldFilterTypeList()};
  Global::system->UserData.Save();
}

void NewChipSortWindow::Refresh() {
  // One of the two is shown and the other hidden, by whether a filter is set.
  filterOn->object->SetActive(IsFilterOn());
  filterOff->object->SetActive(!IsFilterOn());
  // Type alone isn't enough: "High_cost" and "Low_cost" differ only in direction, and both would
  // be marked.
  for (auto& button : sortButtons_)
    button->ShowChosen(button->info.sortType == sortInfo.sortType &&
                       button->info.isAcendingOrder == sortInfo.isAcendingOrder);
  for (auto& button : filterButtons_) button->ShowChosen(IsChosen(button->info));
}

// Goes by the choice as it stands, even if the player hasn't confirmed it yet. The given list
// keeps its order; the result holds the same entries, not copies of the chips.
NewChipSortWindow::Entries NewChipSortWindow::Apply(const Entries& all) const {
  Entries shown;
  for (auto& entry : all)
    if (Passes(*entry->chip)) shown.push_back(entry);
  SortBy(shown, Order());
  return shown;
}

std::string NewChipSortWindow::GetSortTitle() const {
  // The text is looked up by yet another sort type, hence the two conversions.
  return LobbyUtility::getSorttypeText(LobbyUtility::ChipSortTypeToSortType(sortInfo.GetOldSortType()));
}

void NewChipSortWindow::ClearFilter() {
  ResetFilter();
  // Stores the sort along with the filter, so a sort that was clicked but not confirmed is kept
  // too.
  Save();
  Refresh();
}

// Changes only the choice in memory: it is lost at the next Load unless Save comes first.
void NewChipSortWindow::SortButtonOnClick(const ChipSortInfo& info) {
  if (IsMenuOpen()) return;
  sortInfo = info;
  Refresh();
}

void NewChipSortWindow::FilterButtonOnClick(const ChipFilterComplementInfo& info) {
  if (IsMenuOpen()) return;
  Toggle(info);
  Refresh();
}

void NewChipSortWindow::MessageControl(const std::string& message) {
  if (message == "Filter_On") {  // takes effect with the rest
    // No Save or Close here: the player can still return and have the old filter back.
    ResetFilter();
    Refresh();
  } else if (message == "Filter" || message == "Filter_Off" || message == "UISortDecisionButton" ||
             message == "UIDecisionButton") {
    Save();
    Close(true);
  } else if (message == "UISortReturnButton" || message == "UIReturnButton") {
    // Loaded before Close, which refreshes the buttons and so marks the restored choice.
    Load();
    Close(false);
  }
}

void NewChipSortWindow::Close(bool doSort) {
  for (ScrollArea* area : {&sorts, &filters}) area->viewport->Stop();
  Refresh();
  // Comes last, when the choice and the buttons already agree, since the owner may call Apply from
  // it. An owner that sets no callback is fine.
  if (CloseWindowCallback) CloseWindowCallback(doSort);
}

// Works on the choice in memory alone, without Save or Refresh. A later Save, such as the one in
// Choose, stores this filter as well.
void ChipSortFilter::SetElementFilter(const Parameter::Item::Chip::BaseData& parent) {
  using Definition::Item::NewChipFilterMainType;
  // One bit for each of six elements, 0 to 5: 1 + 2 + 4 + 8 + 16 + 32 = 63.
  constexpr int AllElements = 63;
  const ChipFilterComplementInfo all{NewChipFilterMainType::Element, AllElements};
  // Toggling is the only way to change the filter from here, so the elements are first brought to
  // a known state.
  if (!IsChosen(all)) Toggle(all);  // all of them, and then none
  Toggle(all);
  // An element of value 2 gives 1 << 2 = 4. For a parent without element no bit is set, which
  // leaves the elements unfiltered.
  if (parent.Spec.Element != Definition::MagicAttribute::None)
    Toggle({NewChipFilterMainType::Element, 1 << static_cast<int>(parent.Spec.Element)});
}

// Doesn't go through Close, so CloseWindowCallback isn't called and the caller has to sort its
// list again itself.
void ChipSortFilter::Choose(ChipSortType type) {
  SortButtonOnClick(ChipSortInfo().ConvertNewSortType(type));
  Save();
}

void ChipAwakeSortFilterWindow::OnBuilt() {
  using Definition::Item::ChipStatusType;
  constexpr const char* title = "chip_simple_details_awake_level";
  // The title travels inside the sort info, through the button and the saved data, to
  // GetSortTitle.
  AddSort("High_awakeLevel", {Definition::Item::NewChipSortType::AwakeLevel, false, title});
  AddSort("Low_awakeLevel", {Definition::Item::NewChipSortType::AwakeLevel, true, title});
  for (auto status : {ChipStatusType::CanAwake, ChipStatusType::CanAwakeSkillUp, ChipStatusType::NotEnoughAwake,
                      ChipStatusType::NotEnoughSkillUp})
    AddFilter(std::string(ToText(status)), {Definition::Item::NewChipFilterMainType::Status, static_cast<int>(status)});
  // Called last, so that the buttons above take the first places, sorts 0 and 1, and its Refresh
  // covers them too.
  NewChipSortWindow::OnBuilt();  // and all that other lists have
}

void ChipAwakeSortFilterWindow::Load() {
  const auto& saved = Global::system->UserData.Chara();
  sortInfo = saved.chipAwakeSortInfo;
  // Assigns only the part that the default filter has, so what ChipAwakeFilterInfo adds to it
  // stays as it was.
  static_cast<Parameter::Item::ChipDefaultFilterInfo&>(filter_) = saved.chipAwakeFilterInfo;
}

void ChipAwakeSortFilterWindow::Save() {
  auto& saved = Global::system->UserData.Chara();
  saved.chipAwakeSortInfo = sortInfo;
  saved.chipAwakeFilterInfo = filter_;
  Global::system->UserData.Save();
}

std::string ChipAwakeSortFilterWindow::GetSortTitle() const {
  return sortInfo.sortType == Definition::Item::NewChipSortType::AwakeLevel
             ? Contents::Text::Database::GetString_UI(sortInfo.sortTitleCode)
             : NewChipSortWindow::GetSortTitle();
}
