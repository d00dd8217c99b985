#pragma once
#include <optional>

#include "battle/battle_manager.hpp"
#include "battle/hud/hud_parts.hpp"
#include "engine/declared.hpp"
#include "engine/render.hpp"
#include "ui/floating.hpp"

// Asks the player for flicks while an enemy holds the character: an arrow flies in the direction, and the screen
// reddens until time is up. The battle judges what the finger does.
class KeyPrompt : public Floating {
 public:
  using Direct = BattleManager::QTEParameter::Direct;

  void Ask(std::optional<Direct> direct, float seconds);  // none: any way, again and again
  void Accept();                                          // a flick was right
  void End(bool isWon);

  void ShowVertical(bool isShown);  // a wire holds the player: up and down, after a second

  void OnBuilt() override;
  void OnLateFrame() override;

 private:
  enum class Arrow { None, Left, Right, Both, Vertical };
  void MoveArrow(float seconds);
  void Flash(Color color, float seconds = 0.3f);

  Child<MeshRenderer> mist_{this, "Mist"}, ring_{this, "Ring"}, arrow_{this, "Arrow"};
  Child<TextMesh> result_{this, "Result", Hidden};
  Arrow shown_ = Arrow::None;
  bool isVertical_ = false;
  float age_ = 0, verticalAge_ = 0, ringAge_ = 1, resultAge_ = 1;
  float alertAge_ = 0, alertSeconds_ = 0;  // until time is up
  float flashAge_ = 1, flashSeconds_ = 1;  // in which an answer colours the screen
  Color flashColor_;
};
