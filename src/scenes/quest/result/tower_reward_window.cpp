/*
 * Fills the window of a tower reward and finds the chip that a press belongs to. SetContent copies
 * the chips into chips_, and both the cells and Touched use the same places in it, so the two must
 * change together.
 */
#include "scenes/quest/result/tower_reward_window.hpp"

#include <set>

#include "model/item/master_no.hpp"

using Definition::Item::KindID;

void TowerQuestClearUI::SetContent(const TowerReward& reward) {
  constexpr float width = 150, height = 156;
  constexpr int columns = 3;
  title_->text = reward.title;
  text_->text = reward.text;
  eternalJewel_->object->SetActive(reward.eternalJewel > 0);
  eternalJewel_->text = ToText(reward.eternalJewel);
  caption_->object->SetActive(!reward.items.empty() && !reward.caption.empty());
  caption_->text = reward.caption;
  names_->text.clear();
  chips_.clear();
  std::set<int64_t> named;
  for (auto& item : reward.items) {
    if (ItemSerializer::MasterNO::LongToMasterNO(item.masterNo).Kind == KindID::Chip) chips_.push_back(item);
    // An item may stand in the list more than once. It is named only at its first place, and
    // GetItemName gets the whole list to work from.
    if (named.insert(item.masterNo).second)
      names_->text += (names_->text.empty() ? "" : "\n") + QuestResultItems::GetItemName(reward.items, item.masterNo);
  }
  // Without chips the whole list is hidden, but the names still tell of the other items.
  list_.Root()->SetActive(!chips_.empty());
  list_.viewport->ScrollRange = {columns * width, height};
  cells_.Build({.columns = columns, .rows = 3, .space = {width, height}});
  cells_.Show(chips_.size(), [this](ItemResultThumbnail& cell, int entry) { cell.Show(chips_[entry]); });
}

Ref<Parameter::Item::CommonData> TowerQuestClearUI::Touched(std::string_view press) const {
  const int touched = cells_.Touched(press, ItemResultThumbnail::ButtonName);
  // A negative place means that no cell was pressed; it must not reach the cast.
  return touched < 0 ? nullptr : chips_[static_cast<std::size_t>(touched)].commonData;
}
