#pragma once
#include "scenes/quest/battle/battle_scene.hpp"
#include "ui/ui_tutorial_guide.hpp"

// The battles of the first quest. Each teaches something: what hasn't been explained yet does nothing, and nobody can
// lose. GlobalTutorial::CurrentTutorialBattleFlagValue says which one it is.
class TutorialBattleScene : public BattleScene {
 public:
  Child<Floating> guide{world2D, "Guide"};
  Child<UITutorialGuideCursor> cursor{guide, "Cursor"};
  Child<TextMesh> way{guide, "Way"};  // into which a finger has to flick

  void CallAwake() override;
  void OnRemoved() override;

 protected:
  void LoadVoices() override;
  void LoadChipEffects() override;
  void PlaceEnemies() override;
  bool Takes(const std::string& message, const Any& parameter) const override;
  Task CoFight() override;
  Task CoConclude() override;
  Task CoAnnounceVictory() override;
  Task CoShowResult() override;
  bool WaitsForTouch() const override { return true; }
  const char* NextScene() override;

 private:
  enum class Touches { None, Attack, Chip, StepAside, StepBack, All };

  Task CoTeach();
  Task CoCheer(std::string text);
  Task CoLendChips(float pause, float seconds);
  Task CoTeachStep(int attack, float seconds, Touches step);
  Task CoAskForTouch();
  void ShowWay(Touches step);
  void Allow(Touches touches);

  Touches allowed_ = Touches::None;
};
