#pragma once
#include <vector>

#include "battle/battle_audio_speaker.hpp"
#include "battle/battle_cam.hpp"
#include "battle/battle_common_se.hpp"
#include "battle/battle_manager.hpp"
#include "battle/hud/battle_ui.hpp"
#include "battle/light_settings.hpp"
#include "framework/scene/scene.hpp"
#include "resources/map_manager.hpp"
#include "resources/resource_ware_house.hpp"
#include "scenes/quest/battle/battle_music.hpp"

// The world stands still for as long as one of these exists.
class BattlePause : public EngineObject {
 public:
  BattlePause();
  ~BattlePause() override;
};

// What all scenes with a battle have. However they end, they leave nothing of it behind.
class BattleBaseScene : public Scene {
 public:
  Child<BattleManager> battleManager{world3D, "BattleManager"};
  Child<MapManager> mapManager{world3D, "MapManager"};
  Child<BattleCam> battleCam{world3D, "BattleCamera"};
  Child<BattleLightSettings> cameraLight{world3D, "CameraLight"};
  Child<BattleAudioSpeaker> battleAudioSpeaker{world3D, "BattleAudioSpeaker"};
  Child<BattleCommonSE> battleCommonSE{world3D, "BattleCommonSE"};
  Child<SurvivalMusic> survivalMusic{world3D, "SurvivalMusic"};
  Child<BattleUI> battleUI{world2D, "BattleUI"};

  void CallAwake() override;
  void OnRemoved() override;
  void CallDialogLock() override;
  void CallDialogUnlock() override;
  bool TakesLatePayments() const override { return false; }

 protected:
  // Everything that the quest's encounter needs. What cannot be had after all has a placeholder or is missing.
  Task CoLoad();
  // The enemies stand in their places, posed, and the player before them. False without any enemy.
  bool SetUp();
  virtual void CreateEnemies();
  virtual void PlaceEnemies();
  virtual void LoadVoices();  // of the companions on the chips
  virtual void LoadChipEffects();

  // A picture over the battle.
  Task CoShowBanner(std::string text, float seconds, bool isWarning = false);
  static Task CoFade(bool isIn, float seconds);

 private:
  Task CoLoadEnemies();
  Task CoLoadEffects();

  std::vector<ResourceWareHouse::OrderTicket> enemies_;  // one for each of the encounter
};
