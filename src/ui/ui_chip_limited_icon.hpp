#pragma once
#include <vector>

#include "net/messages/chip.hpp"
#include "ui/atlas_sprite.hpp"

// The badges of a chip's effects for a limited time. Several take turns, every three seconds of game time.
class UIChipLimitedIcon : public Component {
 public:
  void InitChipLimitedIcon(const std::vector<Tarvex::Common::O::Item::ChipLimitEffectParam>& limited, Vec3 offsetPos);

  void OnFrame() override;

 private:
  static constexpr auto Named = [](AtlasSprite& badge) {
    badge.atlasIdentifier = badge.object->name;
    badge.object->SetActive(false);
  };
  Child<AtlasSprite> badges_[5]{{this, "01_drop", Named},
                                {this, "02_time", Named},
                                {this, "03_attack", Named},
                                {this, "04_gage", Named},
                                {this, "05_damage_cut", Named}};
  std::vector<SceneObject*> iconList_;  // of these effects
  std::size_t limitedIndex_ = 0;
  float timer_ = 0;
};
