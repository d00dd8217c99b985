#pragma once
#include "engine/camera.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "resources/item_icon_manager.hpp"
#include "resources/map_manager.hpp"
#include "scenes/quest/result/quest_report.hpp"
#include "scenes/quest/result/result_popup.hpp"
#include "scenes/quest/result/result_summary.hpp"
#include "state/global_player.hpp"
#include "ui/line_text_manager.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_common_button.hpp"

struct CompanionWindow;
class ItemResultWindow;

// What a quest has come to. It is reported to the server at once; then the player sees everything that it has brought,
// and plays the quest again or goes home.
class QuestResultScene : public MenuBaseScene {
 public:
  Child<MapManager> mapManager{world3D, "Map"};
  Child<Camera> camera{world3D, "Camera"};
  Child<Sprite> towerPicture{world2D, "BG", Hidden};
  Child<LineTextManager> notices{world2D, "Notices"};
  Child<UIButton> screenTouch{world2D, "UIScreenTouch"};
  Child<UICommonButton> skipButton{world2D, "UIStateSkipButton", HideAt<ScreenAnchor::ANCHOR_POINT::TOP_RIGHT>};
  // With the summary, and with the offer of a rematch.
  Child<UICommonButton> repetitionButton{world2D, "UIAutoRematchButton", HideAt<ScreenAnchor::ANCHOR_POINT::TOP_LEFT>};

  void CallStart() override;
  void CallMessage(const std::string& message, const Any& parameter) override;
  void OnSceneDestroying() override;

 private:
  template <ScreenAnchor::ANCHOR_POINT point>
  static void HideAt(UICommonButton& button) {
    button.object->Add<ScreenAnchor>()->anchorPoint = point;
    button.object->SetActive(false);
  }

  Task CoResult();
  Task CoLoad();
  Task CoLoadBackground();
  static Task CoLoadMusic();

  // Tells something until the player touches the screen or the time is over.
  struct Notice {
    std::string text;
    float seconds = 2, least = 0;  // before that no touch counts
    LineText::LineTextType type{};
    ItemIconManager::Picture picture = {};  // beside it, of an item
  };
  Task CoTell(Notice notice);
  // Until the player goes on, or the quest that repeats itself. Before that he may look at items, if there are any
  // whose pictures he can touch. If not, he can go on by a touch anywhere.
  using TouchedItem = std::function<Ref<Parameter::Item::CommonData>(const Press&)>;
  Task CoGoOn(Handle<UIButton> goOn, TouchedItem touchedItem = nullptr);

  // The steps, in this order. What there is nothing of is passed over.
  Task CoShowGains();  // the player may skip it
  Task CoShowNews();   // the player can't skip it
  Task CoShowClear();
  Task CoShowSummary();
  Task CoShowLevelUp();
  Task CoShowItems();
  Task CoShowSurvivalItems();
  Task CoReveal(Handle<ItemResultWindow> window);
  Task CoAnnounceReward(Tarvex::Common::O::Quest::ResultType type);
  Task CoPresentChip(Ref<Parameter::Item::CommonData> chip);
  Task CoShowGearmaids();
  Task CoMeetCompanion();
  Task CoAskForFriendship(Handle<CompanionWindow> window);
  Task CoShowDamageRanking();
  Task CoShowAreaClearBonus();
  Task CoShowNewArea();
  Task CoTellStories();  // that can be read in the lobby from now on
  Task CoShowTowerClears();
  Task CoShowTowerClear(struct TowerReward reward);

  // Once more, in rematch.cpp
  Task CoOfferRematch();
  void ShowRepetition();              // whether the quest repeats itself
  TaskOf<bool> CoChangeRepetition();  // ends it, or lets the player set it. True when the quest repeats itself now
  TaskOf<std::string> CoStartAgain();

  // Where the player goes
  Task CoFinish();
  GlobalPlayer::QuestResultPartern PlaceInLobby() const;

  QuestResultUiParameter report_;
  ScreenTouch touch_;
  Handle<UIButton> touchedToGoOn_;  // a touch anywhere counts as its press
  bool isSkip_ = false;
  bool isTowerCompleted_ = false;  // for the first time
  bool isRepetitionTouched_ = false;
  bool isStartedAgain_ = false;   // the quest, unless an error has led elsewhere
  bool isRematchError_ = false;   // the player wanted one and couldn't have it
  bool isGotoAcceptBox_ = false;  // to make room there
};
