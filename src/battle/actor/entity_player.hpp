#pragma once
#include "base/unbuilt.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_anim.hpp"
#include "engine/scene_object.hpp"

class PlayerActField;
class PlayerFigure;

// A character in the scene: its model, its motion and what controls it.
class EntityPlayer : public Component {
 public:
  enum class ActionMode { Normally, Field, Battle };

  Handle<PlayerFigure> Figure;
  PlayerAnim Anime;
  PlayerActBattle ActBattle;
  ActionMode Mode = ActionMode::Normally;  // whose turn it is
  bool IsActionActive = false;             // it moves at all

  void OnBuilt() override;
  bool IsDone() const;  // the model is complete
  void SetActive_Actor(bool) UNBUILT
  void Scene_SetActive(bool /*isActive*/, bool /*showShadow*/) UNBUILT
  void ChangeLayer(const char*) UNBUILT
};
