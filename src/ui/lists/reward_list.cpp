/*
 * Lists rewards with their progress and tells which one a touch is meant for. Show turns the
 * rewards into entries_, and rows calls Fill with an index into it. Viewed and Received go the
 * other way, from the name of a touched button to the entry, so rows and entries_ must keep the
 * same order.
 */
#include "ui/lists/reward_list.hpp"

#include <set>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "model/item/common_data_converter.hpp"

void RewardListItem::SetNumber(int number) {
  for (UIButton* button : {static_cast<UIButton*>(&*details), static_cast<UIButton*>(&*receive)})
    button->object->name += std::to_string(number);
}

void RewardListWindow::Show(const std::string& title, const std::vector<Reward>& rewards, const std::string& progress) {
  windowTitle->text = title;
  progress_ = progress;
  entries_.clear();
  std::set<int64_t> seen;
  // A reward whose id came before, or that has no item, gets no row. An index therefore counts
  // entries_, not the rewards passed in.
  for (auto& reward : rewards)
    if (seen.insert(reward.rewardId).second && reward.itemCommon)
      entries_.push_back({reward, ItemSerializer::CommonData::CommonDataConverter(*reward.itemCommon)});
  // Comes after progress_ and entries_ are set, since Fill reads both.
  rows.Show(entries_.size(), [this](RewardListItem& row, int i) { Fill(row, entries_[static_cast<std::size_t>(i)]); });
}

void RewardListWindow::Fill(RewardListItem& row, const Entry& entry) const {
  constexpr Color usual, faded{0.7f, 0.7f, 0.7f};
  const auto& [reward, item] = entry;
  row.icon->Show(*item, IsCounted(item->Kind) ? reward.itemNum : 0);
  row.itemName->text = item->Name;
  const bool isOpen = !progress_.empty();
  // A finished reward shows its target as reached, whatever was counted: 12 of 10 reads as 10 of
  // 10.
  const auto reached = reward.isComplete ? reward.targetValue : reward.currentValue;
  row.progress->text = isOpen ? Format(progress_, reached, reward.targetValue) : "";
  row.progress->color = reward.isComplete ? faded : usual;
  const bool isReceived = reward.isComplete && reward.hasReceived;
  row.cleared->text = isOpen && isReceived ? "✓" : "";
  // An empty progress text turns the list into a mere display without buttons. Otherwise the
  // button is there until the reward is received, but works only once it is complete.
  row.receive->object->SetActive(isOpen && !isReceived);
  row.receive->Enable(reward.isComplete);
}

Ref<Parameter::Item::CommonData> RewardListWindow::Viewed(std::string_view message) const {
  const int entry = rows.Touched(message, "RewardItemButton");
  return entry < 0 ? nullptr : entries_[static_cast<std::size_t>(entry)].item;
}

// Null if the message is from another button. The pointer leads into entries_, so it must not be
// used after the next Show, which clears them.
const RewardListWindow::Reward* RewardListWindow::Received(std::string_view message) const {
  const int entry = rows.Touched(message, "UIRewardReceiveButton");
  return entry < 0 ? nullptr : &entries_[static_cast<std::size_t>(entry)].reward;
}
