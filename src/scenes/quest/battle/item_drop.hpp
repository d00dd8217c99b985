#pragma once
#include "engine/scene_object.hpp"

// What one of the enemies drops. The player has it as soon as that enemy has fallen or, with EndsWithBattle, when the
// battle is won.
class ItemDrop : public Component {
 public:
  void Begin(bool endsWithBattle);
  void Update();  // in every frame of the fight
  void Win();     // the battle is over

 private:
  void Take();
  Task CoShow();

  bool isThere_ = false, endsWithBattle_ = false;
  int enemy_ = 0;  // by its place among the enemies
};
