/*
 * Init first hides what an earlier chip left, then fits the icon to the picture and switches on
 * the flames and the frame. Size and state are spelled into the sprite identifiers.
 */
#include "ui/ui_chip_awakening_rank_icon.hpp"

void UIChipAwakeningRankIcon::Init(const Parameter::Item::Chip::ChipAwakening& awakening, uint64_t iconID,
                                   const SceneObject& chipSprite) {
  auto& skills = awakening.Skills;
  Exit();
  if (skills.empty()) return;
  Adjustment(chipSprite);
  bool isLarge = iconSize == IconSize::Large;
  std::string size = isLarge ? "l" : "s";
  for (std::size_t i = 0; i < std::min(skills.size(), icons_.size()); ++i) {
    auto& skill = skills[i];
    // Level 0 and a level above MaxLevel both hide the flame. Skills beyond the number of icons
    // are ignored.
    icons_[i]->object->SetActive(skill.Level > 0 && skill.Level <= skill.MaxLevel);
    icons_[i]->SetIdentifier("chipawk_flameicon_" + size + (skill.IsMaxLevel() ? "_max_n" : "_blue_n"));
  }
  bool isSpecial = isLarge && GetFlameTypeByIconID(iconID) == FlameType::IconID7979;
  frame_->object->SetActive(true);
  frame_->SetIdentifier("chipawk_flame_" + size + (isSpecial ? "_blank_n2" : "_blank_n"));
}

void UIChipAwakeningRankIcon::Exit() {
  for (auto& icon : icons_) icon->object->SetActive(false);
  frame_->object->SetActive(false);
}

void UIChipAwakeningRankIcon::Adjustment(const SceneObject& chipSprite) {
  const bool isSized = chipSprite.localScale.x > 1;  // otherwise its place gives it a size
  // A picture scaled to 256 gives a small icon the ratio 2 and a large one 0.5.
  const float ratio = isSized ? chipSprite.localScale.x / (iconSize == IconSize::Large ? 512 : 128) : 1;
  object->localPosition = chipSprite.localPosition;
  object->localScale = {ratio, ratio, 1};
}
