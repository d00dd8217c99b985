#pragma once
#include <vector>

#include "engine/declared.hpp"
#include "net/messages/chip.hpp"

// The badges of a chip's effects for a limited time. Several take turns, every three seconds of game time.
class UIChipLimitedIcon : public Component {
 public:
  void InitChipLimitedIcon(const std::vector<Tarvex::Common::O::Item::ChipLimitEffectParam>& limited, Vec3 offsetPos);

  void OnFrame() override;

 private:
  Child<SceneObject> badges_[5]{{this, "01_drop", Hidden},
                                {this, "02_time", Hidden},
                                {this, "03_attack", Hidden},
                                {this, "04_gage", Hidden},
                                {this, "05_damage_cut", Hidden}};
  std::vector<SceneObject*> iconList_;  // of these effects
  std::size_t limitedIndex_ = 0;
  float timer_ = 0;
};
