#pragma once
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_act_field.hpp"
#include "battle/actor/player_anim.hpp"
#include "engine/scene_object.hpp"

class PlayerFigure;

// A character in the scene: its model, its motion and what controls it.
class EntityPlayer : public Component {
 public:
  enum class ActionMode { Normally, Field, Battle };

  Handle<PlayerFigure> Figure;
  PlayerAnim Anime;
  PlayerActBattle ActBattle;
  PlayerActField ActField;

  void ChangeMode(ActionMode mode);  // whose turn it is
  ActionMode GetMode() const { return mode_; }
  bool IsDone() const;                  // the model is complete
  void SetActive_Actor(bool isActive);  // it is seen and moves; what it has sent out does so anyway
  bool IsActing() const { return isActive_ && object->IsActive(); }
  void Scene_SetActive(bool isActive, bool showShadow);
  void ChangeLayer(int layer) { object->Layer(layer); }

  void OnBuilt() override;
  void OnFrame() override;
  void OnLateFrame() override;

 private:
  void Prepare();

  ActionMode mode_ = ActionMode::Normally;
  bool isActive_ = true;
  bool isPaused_ = false;
  const void* prepared_ = nullptr;  // the look that it has taken over
};
