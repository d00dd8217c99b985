#pragma once
#include "battle/battle_utility.hpp"
#include "engine/declared.hpp"
#include "ui/atlas_sprite.hpp"

class TextMesh;

// Says which ailment somebody has.
class AilmentPlate : public Component {
 public:
  static constexpr int Stun = 6, None = -1;

  void Show(int ailment);  // eBurn to ePanic, or one of those

  static const char* WordOf(int ailment);  // as text keys have it

 private:
  Child<AtlasSprite> icon_{this, "Icon"};
  Child<TextMesh> name_{this, "Name"};
  int shown_ = None;
};
