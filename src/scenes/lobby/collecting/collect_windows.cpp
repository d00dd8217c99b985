/*
 * Decides how a collection sheet stands and fills the two windows that show it: the list of sheets
 * and the details of one. The list keeps a converted reward for each sheet under the sheet's own
 * index, which the row callback and RewardOf rely on. Show must therefore run before a reward is
 * asked for, and again when the search data changes.
 */
#include "scenes/lobby/collecting/collect_windows.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/collect_search.hpp"
#include "model/item/common_data_converter.hpp"
#include "ui/details/detail_texts.hpp"
#include "ui/lists/item_ui.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::CollectSearch::CollectSearchSettings::meterMax;

bool IsExpired(const CollectSheet& sheet) { return sheet.expireDate.HasPassed(); }

// A sheet without required items counts as full, because all_of is true for an empty list.
bool IsFull(const CollectSheet& sheet) {
  return std::ranges::all_of(sheet.requiredItems,
                             [](auto& item) { return item.isDropped || item.subjugationRate >= meterMax; });
}

// Asking for maxTimes of at least 1 keeps 0 of 0 searches from passing as an unused day.
bool IsFirstFree(const CollectFileListResponse& search) {
  return search.maxTimes >= 1 && search.remainTimes == search.maxTimes && search.ac == 0;
}

namespace {
// The first match wins, so the order is a ranking: a complete sheet past its date still reads as
// complete, and a full one past its date reads "Over".
std::string StateOf(const CollectFileListResponse& search, const CollectSheet& sheet) {
  if (sheet.isComplete) return "✓ Complete";
  if (IsExpired(sheet)) return "Over";
  if (IsFull(sheet)) return "Everything is found";
  if (search.remainTimes < 1) return "No searches left today";
  return IsFirstFree(search) ? "Free" : Format("{0:N0} AC", search.ac);
}
}  // namespace

// With number 3, both button names get a 3 at their end, which sets the rows apart. A second call
// would append another number.
void CollectSheetItemUI::SetNumber(int number) {
  for (SceneObject* control : {iconButton->object, buttonItem->object}) control->name += std::to_string(number);
}

void CollectSheetWindow::Show(const CollectFileListResponse& search) {
  windowTitle->text = Format(GetString_UI("collect_search_count"), search.remainTimes);
  rewards_.clear();
  // A sheet without a reward gets a default one instead of being skipped, so that the indices of
  // rewards and sheets stay equal.
  for (auto& sheet : search.collectSheets)
    rewards_.push_back(ItemSerializer::CommonData::CommonDataConverter(
        sheet.rewardItem ? *sheet.rewardItem : Tarvex::Common::O::Item::CharaItemCommon()));
  // The callback holds its own copy of the search, so a later refresh of the rows does not depend
  // on the caller's object. It reads selected_ through this and so sees the current choice.
  rows.Show(search.collectSheets.size(), [this, search](CollectSheetItemUI& row, int i) {
    constexpr Color open, over{0.5f, 0.5f, 0.5f};
    const CollectSheet& sheet = search.collectSheets[static_cast<std::size_t>(i)];
    const auto& reward = *RewardOf(i);
    row.icon->Show(reward);
    row.grade->Show(reward);
    row.rarityEffect->Show(reward.Rarity, reward.Kind);
    ItemUIParameter entry;
    entry.Setup(RewardOf(i));
    const int count = entry.GetStackCount();
    row.itemName->text =
        entry.name + (count > 1 ? Format(" × {0:N0}", count) : "") + "\n" + DetailTexts::Stars(reward.Rarity);
    ShowMark(*row.typeIcon, ConstItem::MiniIconOf(reward));
    row.figures->Show(entry);
    row.figures->object->SetActive(!sheet.isComplete && !IsFull(sheet));
    row.itemName->color = IsExpired(sheet) ? over : open;
    row.buttonItem->ShowChosen(i == selected_);
    row.state->text = StateOf(search, sheet);
  });
}

void CollectSheetWindow::Select(int sheet) {
  selected_ = sheet;
  // Redraws the rows to move the highlight from the old sheet to the new one.
  rows.Refresh();
}

void CollectSheetInfoWindow::Show(const CollectFileListResponse& search, const CollectSheet& sheet, CounterDay day) {
  const std::string range = GetString_UI("collect_search_range");
  const bool isFree = IsFirstFree(search);
  day_ = day;
  time_->object->SetActive(!isFree);
  rate_->text = isFree ? "The first search of the day is free."
                       : Format(GetString_UI("collect_search_drop_rate_value"), search.magnification);
  exp_->text = Format("EXP {0:#,0}{1}", search.exp, range);
  corran_->text = Format("Corran {0:#,0}{1}", search.corran, range);
  // The items are copied into the callback, so the rows keep showing these values even if the
  // sheet is changed afterwards.
  rows.Show(sheet.requiredItems.size(), [items = sheet.requiredItems](RequiredItemRow& row, int i) {
    row.Setup(items[static_cast<std::size_t>(i)]);
  });
}

void CollectSheetInfoWindow::OnFrame() {
  Possession::OnFrame();
  time_->text = day_.TimeLeft();
}
