#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/sprite.hpp"

// How the player has won: how fast and how unhurt, and up to three medals for it.
class BattleResultUI : public Component {
 public:
  // Counts the medals, for which everything has to stand as the battle left it.
  void InitBattleResult(bool isTutorial = false);
  void OnTap() { isTapped_ = true; }  // the next step comes at once
  bool IsUISequenceEnd() const { return isEnd_; }

 private:
  struct Score : Group {
    using Group::Group;
    Child<TextMesh> value{this, "Value"}, grade{this, "Grade", Hidden};
  };
  struct Medal : Component {
    Child<Sprite> BackLight{this, "BackLight", Hidden}, KiraKira{this, "KiraKira", Hidden};
    Child<TextMesh> star{this, "Star", [](TextMesh& text) {
                           text.text = "★";
                           text.characterSize = 3;
                           text.color = {1, 0.82f, 0.25f};
                         }};
  };

  Task CoPresent();
  Task CoShine();
  TaskOf<bool> CoStep(float seconds);  // whether the player was faster

  Child<ScreenAnchor> side_{this, "",
                            [](ScreenAnchor& part) { part.anchorPoint = ScreenAnchor::ANCHOR_POINT::CENTER_LEFT; }};
  Child<SceneObject> scores_{this, "Scores", Hidden};
  Score speed_{scores_, "Speed"}, damaged_{scores_, "Damaged"};
  Children<Medal> medals_{this, "Medals/Medal", 3, Hidden};
  int acquired_ = 0;
  bool isTapped_ = false, isEnd_ = false;
};
