#pragma once
#include "scenes/quest/field/field_scene.hpp"

// The field of a newcomer's first quest. The guide goes along and explains what waits on the way.
class TutorialFieldScene : public FieldScene {
 public:
  void CallStart() override;

 protected:
  Task CoOrder() override;
  Task CoLoadMusic() override;
  Task CoWalk() override;
  void ContinueQuest() override;
  void ShowGains(float seconds) override;
  Task CoExplain() override;
  Task CoFight() override;
  const char* BattleName() const override { return "TutorialBattleScene"; }

 private:
  int said_ = 0;  // pages
};
