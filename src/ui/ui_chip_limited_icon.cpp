/*
 * Maps effects to badges and collects the distinct ones in iconList_, in the order of the effects.
 * OnFrame then lights them one after another; a single badge just stays on.
 */
#include "ui/ui_chip_limited_icon.hpp"

#include <algorithm>

#include "battle/game_system.hpp"

void UIChipLimitedIcon::InitChipLimitedIcon(const std::vector<Tarvex::Common::O::Item::ChipLimitEffectParam>& limited,
                                            Vec3 offsetPos) {
  static constexpr int BadgeOf[]{-1, 0, 0, 1, 2, -1, 3, 0, 0, 4, 0, 4, 0};  // by Definition::LimitedEffectID
  // Must come before the clear, since the list tells which badge may still be lit.
  for (SceneObject* icon : iconList_) icon->SetActive(false);
  iconList_.clear();
  limitedIndex_ = 0;
  timer_ = 0;
  for (auto& effect : limited) {
    auto index = static_cast<std::size_t>(effect.effectID);
    // An ID outside the table, even a negative one, which becomes a huge index, has no badge. IDs
    // 1 and 2 share badge 0, which is listed once.
    int badge = index < std::size(BadgeOf) ? BadgeOf[index] : -1;
    if (badge < 0 || std::ranges::find(iconList_, badges_[badge]->object) != iconList_.end()) continue;
    badges_[badge]->object->localPosition = offsetPos;
    iconList_.push_back(badges_[badge]->object);
  }
  if (!iconList_.empty()) iconList_[0]->SetActive(true);
}

void UIChipLimitedIcon::OnFrame() {
  constexpr float IntervalTime = 3;
  if (iconList_.size() < 2) return;
  timer_ += GameSystem::GetGameDeltaSecond();
  if (timer_ < IntervalTime) return;
  timer_ = 0;
  iconList_[limitedIndex_]->SetActive(false);
  limitedIndex_ = (limitedIndex_ + 1) % iconList_.size();
  iconList_[limitedIndex_]->SetActive(true);
}
