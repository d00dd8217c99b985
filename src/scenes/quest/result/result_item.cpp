/*
 * Shows what a quest has brought as thumbnails and puts names and totals into words. Both ways
 * rest on CountOf, which gives 0 for an item that is one of its own: the thumbnail is handed that
 * 0, while the totals count it as 1. The thumbnail for a result item first runs the plain one for
 * its data, which clears the marks, and then sets those that apply.
 */
#include "scenes/quest/result/result_item.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "model/item/chip.hpp"
#include "state/item_names.hpp"

using Definition::Item::KindID;
using Tarvex::Common::O::Quest::ResultType;

namespace {
constexpr int LettersPerLine = 12;

bool IsMoney(const QuestResultUiItem& item) {
  // The kind is read from the master number, so this works without commonData.
  const KindID kind = ItemSerializer::MasterNO::LongToMasterNO(item.masterNo).Kind;
  return kind == KindID::Corran || kind == KindID::Charges;
}

// How many it stands for; 0 for what is one of its own.
int64_t CountOf(const QuestResultUiItem& item) {
  if (IsMoney(item)) return item.val;
  const KindID kind = ItemSerializer::MasterNO::LongToMasterNO(item.masterNo).Kind;
  // A single chip gives 0 and three stacked ones give 3, but an item of kind Stack gives its
  // number even when that is 1.
  if (kind == KindID::Stack || (kind == KindID::Chip && item.stackNum > 1)) return item.stackNum;
  return 0;
}

// Null means that no bonus mark is shown.
const char* BonusOf(ResultType type) {
  switch (type) {
    case ResultType::ClearTimeBonusSilver:
    case ResultType::TowerResultDropSilver: return "SILVER";
    case ResultType::ClearTimeBonusGold:
    case ResultType::TowerResultDropGold: return "GOLD";
    case ResultType::TowerResultDropElement: return "ELEMENT";
    default: return nullptr;
  }
}
}  // namespace

bool CanOpenDetailWindow(const Parameter::Item::CommonData& item) {
  return item.Kind == KindID::Weapon || item.Kind == KindID::Addon || item.Kind == KindID::Chip;
}

// Without an item the button is hidden and the name emptied. The marks are switched off each time,
// so a thumbnail used again doesn't keep those of its last item.
void ItemResultThumbnail::Show(const Ref<Parameter::Item::CommonData>& item, int64_t count) {
  button->object->SetActive(item != nullptr);
  itemName->text = item ? LobbyUtility::GetMultiLineName(item->Name, LettersPerLine) : "";
  if (item) icon->Show(*item, count);
  bonus->object->SetActive(false);
  newIcon->object->SetActive(false);
}

void ItemResultThumbnail::Show(const QuestResultUiItem& item) {
  Show(item.commonData, CountOf(item));
  if (const char* name = BonusOf(item.resultType)) bonus->Show({}, name);
  const bool isChip = ItemSerializer::MasterNO::LongToMasterNO(item.masterNo).Kind == KindID::Chip;
  // Other new items get no mark.
  if (item.newItem && isChip) newIcon->Show({}, "NEW");
}

// Sets the whole name and doesn't append to it, so a thumbnail can be numbered again.
void ItemResultThumbnail::SetNumber(int number) { button->object->name = ButtonName + std::to_string(number); }

// Adds up all entries of one item; ResultType::None takes them whatever their type. Two equal
// weapons make 2, stacks of 5 and 3 make 8, and money adds its amounts.
int64_t QuestResultItems::GetItemNum(const Items& items, int64_t masterNo, ResultType type) {
  int64_t number = 0;
  for (auto& item : items)
    if (item.masterNo == masterNo && (type == ResultType::None || item.resultType == type))
      number += IsMoney(item) ? item.val : std::max<int64_t>(CountOf(item), 1);
  return number;
}

std::string QuestResultItems::GetItemName(const Items& items, int64_t masterNo, ResultType type) {
  const auto found = std::ranges::find(items, masterNo, &QuestResultUiItem::masterNo);
  if (found == items.end()) return "";
  const int64_t number = GetItemNum(items, masterNo, type);
  // For this kind the amount goes into making the name itself; the others get name and number
  // through a common text.
  if (ItemSerializer::MasterNO::LongToMasterNO(masterNo).Kind == KindID::Corran)
    return LobbyUtility::GetItemName(masterNo, number);
  return Contents::Text::Database::GetString_UI(
      "blockresult_reward_items",
      {{"<%item_name>", found->commonData ? found->commonData->Name : ""}, {"<%item_num>", number}});
}
