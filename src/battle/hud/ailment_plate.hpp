#pragma once
#include "battle/battle_utility.hpp"
#include "engine/declared.hpp"
#include "ui/atlas_sprite.hpp"

class TextMesh;

// Says which ailment somebody has.
class AilmentPlate : public Component {
 public:
  static constexpr int Stun = 6;

  // eBurn to ePanic, or a stun. Others hide it.
  void Show(int ailment);
  void Hide() { Show(-1); }

  static const char* WordOf(int ailment);  // as text keys have it

 private:
  Child<TextMesh> name_{this, ""};
  int shown_ = -1;
};
