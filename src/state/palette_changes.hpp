#pragma once
#include "engine/task.hpp"
#include "model/player/equipment.hpp"

// What the player changes in his palettes before the server hears of it. Screens in which he does so make one when they
// open, edit Global::player->Equipment and save before they are left:
//   PaletteChanges changes;
//   …
//   if (!co_await changes.CoSave()) continue;
class PaletteChanges {
 public:
  PaletteChanges() { Remember(); }

  bool IsAny() const;
  // True when the screen can be left: the server has the changes, and the character shows them. When it refuses them
  // the player hears why and either goes on changing or gives them up.
  TaskOf<bool> CoSave();
  bool WereTaken() const { return wereTaken_; }  // by the server, the last time
  void Undo();

 private:
  void Remember();
  void Mark() const;

  Parameter::Player::Equipment::Palettes palettes_;
  int32_t paletteIndex_ = 0, assistNo_ = 0;
  bool wereTaken_ = false;
};
