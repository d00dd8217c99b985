#pragma once
#include "base/unbuilt.hpp"
#include "engine/camera.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "resources/map_manager.hpp"
#include "scenes/quest/result/quest_report.hpp"
#include "scenes/quest/result/result_popup.hpp"
#include "scenes/quest/result/result_summary.hpp"
#include "state/global_player.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_common_button.hpp"

// What a quest has come to. It is reported to the server at once; then the player sees everything that it has brought,
// and plays the quest again or goes home.
class QuestResultScene : public MenuBaseScene {
 public:
  Child<MapManager> mapManager{world3D, "Map"};
  Child<Camera> camera{world3D, "Camera"};
  Child<Sprite> towerPicture{world2D, "BG", Hidden};
  Child<UIButton> screenTouch{world2D, "UIScreenTouch"};
  Child<UICommonButton> skipButton{world2D, "UIStateSkipButton", [](UICommonButton& part) {
                                     part.object->Add<ScreenAnchor>()->anchorPoint =
                                         ScreenAnchor::ANCHOR_POINT::TOP_RIGHT;
                                     part.object->SetActive(false);
                                   }};

  void CallStart() override;
  void CallMessage(const std::string& message, const Any& parameter) override;
  void OnSceneDestroying() override;

 private:
  Task CoResult();
  Task CoLoad();
  Task CoLoadBackground();
  static Task CoLoadMusic();

  // The steps, in this order. What there is nothing of is passed over.
  Task CoShowGains();  // which the player may skip
  Task CoShowNews();   // which he may not
  Task CoShowClear();
  Task CoShowSummary();
  Task CoShowLevelUp() { UNBUILT_REPORT co_return; }
  Task CoShowDriveRecovery();
  Task CoShowItems() { UNBUILT_REPORT co_return; }
  Task CoShowGearmaids() { UNBUILT_REPORT co_return; }
  Task CoMeetCompanion() { UNBUILT_REPORT co_return; }
  Task CoShowDamageRanking() { UNBUILT_REPORT co_return; }
  Task CoShowAreaClearBonus() { UNBUILT_REPORT co_return; }
  Task CoShowNewArea() { UNBUILT_REPORT co_return; }
  Task CoOpenSideStory() { UNBUILT_REPORT co_return; }
  Task CoShowTowerClears() { UNBUILT_REPORT co_return; }

  // Once more, in rematch.cpp
  Task CoOfferRematch();
  TaskOf<std::string> CoStartAgain();

  // Where the player goes
  Task CoFinish();
  GlobalPlayer::QuestResultPartern PlaceInLobby() const;

  QuestResultUiParameter report_;
  ScreenTouch touch_;
  bool isSkip_ = false;
  bool isRematchError_ = false;   // the player wanted one and couldn't have it
  bool isGotoAcceptBox_ = false;  // to make room there
};
