#pragma once
#include "base/enum_text.hpp"
#include "battle/actor/actor_input.hpp"
#include "battle/actor/battle_actor_ai.hpp"
#include "battle/hud/battle_raid_result_ui.hpp"
#include "battle/meta_ai.hpp"
#include "framework/scene/presses.hpp"
#include "scenes/quest/battle/battle_base_scene.hpp"
#include "scenes/quest/battle/battle_result_ui.hpp"
#include "scenes/quest/battle/film_camera.hpp"
#include "scenes/quest/battle/item_drop.hpp"
#include "scenes/quest/battle/raid_title.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_battle_flick.hpp"
#include "ui/ui_blink_button.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_option_window.hpp"

class EventBoss;
class SurvivalRun;

// A battle of the quest under way. Global::quest says what is fought: Encount the enemies, MapID and UseBossBattleMap
// the map, CurrentGridPosition the rows of the route up to this one, IsQuestLast that no other battle follows. The
// player's HP are those of Global::questPlayer.
//
//   Global::quest->Encount = Global::quest->EncountList[row];
//   ChangeScene("BattleScene");
//
// It leads back to "FieldScene" or "PanelFieldScene" when the quest goes on, and to "QuestResultScene" when it is over:
// then IsQuestClear tells whether it was won.
class BattleScene : public BattleBaseScene {
 public:
  enum class StateID {
    None = -1,
    Initialize,
    ResourcesWait,
    BattleStart,
    Playable,
    QTE,
    ConfirmRevive,
    Conclusion,
    Result,
    Finalize,
    BossEncount,
    MenuWindow,
    ResumeBattle,
    AutoRematchOFF,
    RaidFirstEncount,
    RaidSubjugationSuccess,
    RaidResult,
    StoryBossEncount,
    Event,
    ExtraMenu
  };

  // The set-up step of what lies at an edge of the screen until code shows it.
  template <ScreenAnchor::ANCHOR_POINT point>
  static void HiddenAt(Component& part) {
    part.object->GetOrAdd<ScreenAnchor>()->anchorPoint = point;
    part.object->SetActive(false);
  }

  Child<UIBattleFlick> field{world2D, "FlickTargetRect"};
  struct Buttons : Group {
    using Group::Group;
    Child<ScreenAnchor> corner{this, "",
                               [](ScreenAnchor& part) { part.anchorPoint = ScreenAnchor::ANCHOR_POINT::TOP_RIGHT; }};
    Child<UICommonButton> autoAttackStart{this, "UIAutoAttackStartButton", Hidden};
    Child<UICommonButton> autoAttackStop{this, "UIAutoAttackStopButton", Hidden};
    Child<UICommonButton> survivalAutoStart{this, "UIAutoSelectStartButton", Hidden};
    Child<UICommonButton> survivalAutoStop{this, "UIAutoSelectStopButton", Hidden};
    Child<UIBlinkButton> autoRematch{this, "UIAutoRematchButtonOnBlink", Hidden};
    Child<UICommonButton> blockInfo{this, "UIBlockInfoButton", Hidden};  // what the tower's block demands
    Child<UICommonButton> stop{this, "UIStopButton", Hidden};
    Child<UICommonButton> play{this, "UIPlayButton", Hidden};  // ends every interruption
  } buttons{world2D, "Buttons"};
  Child<UICommonButton> skip{world2D, "UISkipButton", HiddenAt<ScreenAnchor::ANCHOR_POINT::TOP_RIGHT>};  // ends films
  Child<FilmCamera> filmCamera{world3D, "Film", Hidden};
  Child<BattleResultUI> result{world2D, "Result", HiddenAt<ScreenAnchor::ANCHOR_POINT::CENTER_LEFT>};
  Child<RaidTitle> title{world2D, "RaidTitle"};
  Child<BattleRaidResultUI> raidResult{world2D, "RaidResult", HiddenAt<ScreenAnchor::ANCHOR_POINT::CENTER_LEFT>};
  Child<ItemDrop> itemDrop{world2D, "ItemDrop"};

  void CallAwake() override;
  void CallStart() override;
  void CallLateUpdate() override;
  void CallMessage(const std::string& message, const Any& parameter) override;
  void OnPause(bool isPaused) override;
  void OnFocus(bool isFocused) override;
  std::string StateText() const override;

  Battle::MetaAI metaAI;

 protected:
  using End = Definition::BattleEndID;
  using Mode = BattleManager::Mode;

  // What the battles of newcomers do in another way.
  virtual bool Takes(const std::string& /*message*/, const Any& /*parameter*/) const { return true; }  // a touch
  void PlaceEnemies() override;
  virtual Task CoFight();
  virtual Task CoConclude();
  virtual Task CoAnnounceVictory();
  virtual Task CoShowResult();
  virtual bool WaitsForTouch() const { return false; }      // the result doesn't go on by itself
  virtual const char* NextScene() { return "FieldScene"; }  // as long as the quest isn't over
  PlayerActBattle& Player() const;

 private:
  Task CoBattle();
  static bool IsIncidentBoss();  // it stands on an extra row of the route
  Task CoWarn();
  Task CoArrive();              // the boss, in a film
  Task CoPlay(float left = 0);  // the film, until so many seconds are left or the player skips it

  // The fight
  void Begin();
  Task CoAppear();
  using Interruption = Task (BattleScene::*)();
  Interruption FindInterruption(bool isDown);
  void CheckFinish();
  static bool IsRaid();
  bool IsRaidTimeUp() const;
  bool IsRepelled() const;  // the boss of a raid
  bool IsWon() const;
  bool IsCompletelyDown();
  void ReleaseFriend();
  void ClearFriendAndGhost();
  bool FightsByItself() const;
  void SwitchAutoAttack();

  // What interrupts it
  void ShowPlayButton(bool isShown);
  Task CoMenu();
  Task CoTellBlock();
  Task CoOptions();
  TaskOf<bool> CoConfirmRetire();
  Task CoResume();
  Task CoEndAutoRematch();
  Task CoQuickTimeEvent();
  std::optional<BattleManager::QTEParameter::Direct> ExpectedKey() const;  // none: any way of the finger
  void Answer(const std::string& message, const Any& parameter);
  Task CoRevive();

  // A battle in phases
  void BeginPhases();
  bool IsPhaseOver() const;
  Task CoChangePhase();
  Task CoShowPhase(EventBoss& boss, Film film);

  // A survival battle
  void CreateEnemies() override;
  void SetSurvivalAuto(bool isAuto);
  Task CoChangeWave();
  Task CoTellPoints();
  Task CoShop();

  // The end
  void Finish();
  Task CoEnd();
  void EndPlayerEffects();
  Task CoSubjugate();
  BattleRaidResultUI::ClearEvaluate EvaluateRaid() const;
  void Leave();

  StateID state_ = StateID::Initialize;
  ActorInput::Input input_{Actor::ID::Player};
  Child<Battle::BattleActorAI> autoBattle_{world3D, "AutoBattle"};
  Interruption wantedMenu_ = nullptr;
  bool isAutoRematchEndWanted_ = false;
  bool isAway_ = false;  // the player uses another window
  bool isBreakWanted_ = false;
  bool isResumed_ = false;  // the player wants to fight on
  bool isSkipped_ = false, isTouched_ = false, isFriendThere_ = false;
  UIOptionWindow::SettingType lastSettings_ = UIOptionWindow::SettingType::None;
  Presses presses_;             // for the window about rematches
  bool hasFilm_ = false;        // in which the boss has arrived
  float fixedViewSeconds_ = 0;  // until the camera stands where the player wants it
  float downSeconds_ = 0;
  Handle<EnemyActBase> eventBoss_;  // of a battle in phases
  int phase_ = 0;
  Handle<SurvivalRun> survival_;
  int answers_ = 0;  // of a quick-time event
  float drag_ = 0;
};
ENUM_TEXT(BattleScene::StateID, None, Initialize, ResourcesWait, BattleStart, Playable, QTE, ConfirmRevive, Conclusion,
          Result, Finalize, BossEncount, MenuWindow, ResumeBattle, AutoRematchOFF, RaidFirstEncount,
          RaidSubjugationSuccess, RaidResult, StoryBossEncount, Event, ExtraMenu)
