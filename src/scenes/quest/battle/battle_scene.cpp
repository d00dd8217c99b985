/*
 * Leads one battle from the black loading screen to its end. CoBattle is the main thread of
 * control: it loads, shows a boss if there is one, calls Begin, stays in CoFight until the battle
 * manager runs Mode::Finish, and then closes with Finish and CoEnd. Touches take another way:
 * CallLateUpdate thins out the queued messages, and CallMessage turns them into input requests or
 * into flags that the fight loop picks up. What interrupts the fight is awaited inside that loop,
 * so one interruption runs at a time. state_ decides which touches count.
 */
#include "scenes/quest/battle/battle_scene.hpp"

#include <algorithm>
#include <array>

#include "base/change.hpp"
#include "battle/actor/actor_sequence.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_batch.hpp"
#include "enemies/enemy_manager.hpp"
#include "enemies/event_boss.hpp"
#include "engine/clock.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "resources/lobby_bg_loader.hpp"
#include "save/user_data.hpp"
#include "scenes/quest/survival/survival_run.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/touch_pause.hpp"
#include "ui/ui_battle_button.hpp"

using Direct = UIFlick::FlickDirectID;
using ActorInput::Inputter;
using Definition::Item::ChipSlot;

namespace {
// The order matters: the place in this list is cast to ChipSlot, from 0 for ChipPanel01 to 5 for
// ChipFriend.
constexpr std::array Chips{"ChipPanel01", "ChipPanel02", "ChipPanel03", "ChipPanel04", "ChipPanel05", "ChipFriend"};
// In the same order as the directions in CallMessage, and the place also goes to
// ChangeArrowTexture.
constexpr std::array Arrows{"ArrowLeftButton", "ArrowRightButton", "ArrowBackButton"};

template <class Names>
int PlaceIn(const Names& names, std::string_view name) {
  // Comparing with a string_view compares the text and not the pointers of the literals. Unknown
  // names give -1, so callers test for 0 or more.
  const auto found = std::find(names.begin(), names.end(), name);
  return found == names.end() ? -1 : static_cast<int>(found - names.begin());
}

void Touch(const ActorInput::Input& input, Direct what) {
  switch (what) {
    case Direct::Tap: return input.RequestTap(Inputter::Player);
    case Direct::Trg: return input.RequestTrg(Inputter::Player);
    case Direct::Release:
    case Direct::Cancel: return input.RequestRelease(Inputter::Player);  // wherever the finger was lifted
    case Direct::TwoTouch: return input.RequestTwoTouch(Inputter::Player);
    case Direct::Hold:
    // Holding has a message of its own with its duration, and Max stands for a message without a
    // direction. Neither asks for anything here.
    case Direct::Max: return;
    default: return input.RequestFlick(Inputter::Player, what);
  }
}

// A finger on a button is on the field behind it too. Only the button counts, unless the finger flicks in a fight.
void DropTouchesBehindButtons(std::vector<Scene::QueuedMessage>& messages, const std::vector<Handle<UIButton>>& others,
                              bool isFight) {
  // A bow that such a touch drew would never be let go.
  bool isTouched = std::ranges::any_of(others, [](auto& button) {
    // A button that is still held counts even if this frame's queue has no message from it.
    // Handles that have become empty are passed over.
    return button && button->object->IsActive() && button->bEnable && button->bClick;  // a hidden one may keep that
  });
  bool isPressed = false, isFlicked = false;
  // Gives Max for whatever isn't a touch on the field, so that such messages match none of the
  // cases below.
  const auto touch = [](const Scene::QueuedMessage& message) {
    return message.text == "FlickTargetRect" ? message.parameter.ValueOr(Direct::Max) : Direct::Max;
  };
  // The whole queue is looked through before anything is removed, because a button's message may
  // stand behind the touch it has to suppress.
  for (auto& message : messages) {
    const auto* sender = message.parameter.As<SceneObject>();
    if (message.text == UIBattleButton::TrgMessage)
      isTouched = true;
    else
      isPressed |= sender && sender->Get<UIButton>();
    // Relies on the order of the enum: values up to Back count as flicks. Outside a fight there
    // are no flicks, and the button wins.
    isFlicked |= isFight && touch(message) <= Direct::Back;
  }
  // A tap on a button loses its Trg and Tap on the field and keeps the button's message. A flick
  // that begins on a button in a fight is the other way round: the flick stays, while its release
  // and the button's message go.
  std::erase_if(messages, [&](const Scene::QueuedMessage& message) {
    switch (touch(message)) {
      case Direct::Trg: return isTouched;
      case Direct::Tap: return isPressed;
      case Direct::Release: return isPressed || isFlicked;
      default: break;
    }
    const auto* sender = isFlicked ? message.parameter.As<SceneObject>() : nullptr;
    if (!sender || !sender->Get<UIButton>()) return false;
    // CallMessage would reset the button, but an erased message never gets there.
    UIButton::ButtonReset(message.parameter);
    return true;
  });
}
}  // namespace

void BattleScene::CallAwake() {
  BattleBaseScene::CallAwake();
  buttons.play->object->Layer(Layers::Number("DialogWindow"));  // it reacts while a dialog is open
  buttons.autoAttackStart->Write("Auto");
  buttons.autoAttackStop->Write("Auto off");
  buttons.survivalAutoStart->Write("Auto shop");
  buttons.survivalAutoStop->Write("Auto shop off");
  buttons.autoRematch->Write("Rematches");
  buttons.blockInfo->Write("Block");
  buttons.stop->Write("Menu");
  buttons.play->Write("Go on");
  // DropTouchesBehindButtons reads the same list. A button missing from it wouldn't hold back the
  // field while it is kept pressed.
  for (UIButton* button : buttons.Root()->GetAllBelow<UIButton>(true)) field->IgnoreUI.push_back(button);
  ++Global::quest->BattleCount;
}

void BattleScene::CallStart() {
  const auto& options = Global::system->SystemData.storage;
  battleAudioSpeaker->SetVolumeBGM(options.BGMVolume);
  battleAudioSpeaker->SetVolumeSE(options.SEVolume);
  // The battle's UI and the chips get the same speaker, with its volumes set, before CoBattle
  // starts.
  battleUI->audioSpeaker = battleAudioSpeaker;
  ChipFunction::SetBattleAudio(*battleAudioSpeaker);
  RunFlow(CoBattle());
}

std::string BattleScene::StateText() const {
  if (state_ == StateID::Playable && Player().statusAilment.Is(BattleUtility::eSpecialState::eWirelock))
    return "Playable: flick up and down";
  // There may be no input to show even in this state. Then the plain name of the state is
  // returned.
  const auto* keys = state_ == StateID::QTE ? battleManager->GetQTEInput() : nullptr;
  if (!keys) return ToText(state_);
  if (keys->isFree) return "QTE: drag";
  // A free event has been answered above, so only left and right remain to be told apart.
  return ExpectedKey() == BattleManager::QTEParameter::Direct::Left ? "QTE: flick left" : "QTE: flick right";
}

// Goes through the global player manager at each call, so it may be used only once the player's
// character exists.
PlayerActBattle& BattleScene::Player() const { return Global::playerManager->playerCharacter->ActBattle; }

// A failed set-up takes the same way out as a fought battle, so Finish and CoEnd run in both
// cases.
Task BattleScene::CoBattle() {
  state_ = StateID::ResourcesWait;
  bool isReady;
  {
    // Touches are held back only while loading. The block ends before the film, which the player
    // must be able to skip.
    const TouchPause pause;
    Global::fade->SetScale(0, true);
    // The screen is black at once. CoWarn, CoArrive or CoAppear makes the battle visible later.
    Global::fade->MaskOn(0, {0, 0, 0, 1});
    if (Global::quest->IsSurvivalBattle()) {
      // Made for survival battles only. Elsewhere the handle stays empty, and the rest of the code
      // uses that as its test.
      survival_ = SceneObject::New("Survival", world3D)->Add<SurvivalRun>();
      co_await survival_->CoLoad();
    }
    co_await CoLoad();
    isReady = SetUp();
  }
  if (isReady) {
    // Looks one phase ahead. If SecondHalf were 10, Phase() 8 would still give track 0 and Phase()
    // 9 track 1.
    if (survival_) survivalMusic->Play(survival_->Phase() + 1 < SurvivalRun::SecondHalf ? 0 : 1);
    // Both come before Begin, so neither the spawner nor the countdown of a raid runs during them.
    if (Global::quest->IsBossBattle && !IsIncidentBoss()) {
      co_await CoWarn();
      co_await CoArrive();
    }
    Begin();
  } else {
    co_await CoTellLostData();  // nobody could ever win or lose
    // With Mode::Finish running, the loop in CoFight ends before its first turn, although Begin
    // was never called.
    battleManager->RunFinish(End::Illegal);
  }
  co_await CoFight();
  Finish();
  co_await CoEnd();
}

// The row of the route is looked at only outside the tower and events, and it may be missing.
bool BattleScene::IsIncidentBoss() {
  const GlobalQuest& quest = *Global::quest;
  const auto* row = quest.GetCurrentGrid();
  const bool hasRoute = !quest.IsEternalTower() && quest.EventType == GlobalQuest::QuestEventType::None;
  return hasRoute && row && row->CenterEvent == Definition::GridEvent::IncidentBoss;
}

// The boss steps out while the world holds its breath.
Task BattleScene::CoWarn() {
  const BattlePause pause;
  state_ = StateID::BossEncount;
  battleAudioSpeaker->Play(BattleAudioSpeaker::Cue::EnemyBossWarning);
  battleAudioSpeaker->Play(BattleAudioSpeaker::Cue::EnemyDragonRoar);
  // The first enemy is taken for the boss, here as in CoArrive and IsRepelled.
  if (const auto* boss = TargetCollection::Current().GetEnemy(0)) battleCam->FaceEnemy(*boss);
  Global::fade->MaskOff(0);
  co_await CoShowBanner("WARNING", 2, true);
  // Takes back the view that FaceEnemy set.
  battleCam->InitCamera();
}

Task BattleScene::CoArrive() {
  const GlobalQuest& quest = *Global::quest;
  auto* boss = dynamic_cast<EnemyAct*>(TargetCollection::Current().GetEnemy(0));
  const bool isRaid = quest.IsEncountMovie_RaidBoss();
  const bool isStory = quest.IsEncountMovie_StoryBoss() || quest.IsEnableTutorialQuest;
  // Leaving here keeps hasFilm_ false, so Begin may still hold the camera in its fixed view for a
  // while. The cast gives null both for no enemy and for one of another type.
  if (!boss || (!isRaid && !isStory)) co_return;
  hasFilm_ = true;
  state_ = isRaid ? StateID::RaidFirstEncount : StateID::StoryBossEncount;
  EntityPlayer& player = *Global::playerManager->playerCharacter;
  // From here on the player, the upper UI, the map's collision and the debut position are switched
  // for the film. Each is switched back after it, so no way out may be added in between.
  player.Scene_SetActive(false, true);
  battleUI->EnableUITop(false);
  mapManager->SetCollisionEnable(false);
  EnemyBatch::ChangeDebutPosition(false);
  filmCamera->Begin(isRaid ? RaidEncounterFilm(*boss) : StoryEncounterFilm(*boss));
  // The fade and the title aren't awaited: they run beside the film.
  Run(CoFade(true, 1));
  if (isRaid) title->Run(title->CoShow(*boss, 3));
  co_await CoPlay();
  // A film cut short may leave the title, the boss's action and its effects under way, so they are
  // ended by hand.
  if (isSkipped_) {
    title->object->SetActive(false);
    boss->SkipEventAction();
    Global::particleEffectManager->Kill(ParticleEffectManager::Category::Enemy, ParticleEffectManager::None,
                                        ParticleEffectManager::Control::OneShot);
  }
  filmCamera->End();
  EnemyBatch::ChangeDebutPosition(true);
  mapManager->SetCollisionEnable(true);
  battleUI->EnableUITop(true);
  player.Scene_SetActive(true, true);
}

// CallMessage sets isSkipped_, and it is cleared first so that an older press doesn't skip this
// film. With left at 1 this returns when one second remains, and the film goes on without it.
Task BattleScene::CoPlay(float left) {
  isSkipped_ = false;
  skip->object->SetActive(true);
  while (!isSkipped_ && filmCamera->Left() > left) co_await NextFrame();
  skip->object->SetActive(false);
}

// Sets up what the fight reads each frame, so it has to run before CoFight. The order inside
// matters where a setting is chosen before the call that uses it.
void BattleScene::Begin() {
  state_ = StateID::BattleStart;
  GlobalQuest& quest = *Global::quest;
  // These belong to one battle. TotalBattleLapsedTime isn't reset, as it runs on over several.
  quest.BattleLapsedTime = quest.BattleDamegeEvaluation = 0;
  quest.BattleDamage = 0;
  quest.IsKilledRaidBoss = false;
  quest.RaidGivenDamage = 0;
  // The same condition as IsRaid: without information on the boss there is neither a countdown nor
  // a time-up.
  if (quest.IsRaidBossBattle && quest.RaidBossInformation)
    battleUI->ResetCountdownTimer(static_cast<int>(quest.RaidBossInformation->BattleTimeLimit));

  ActorControlPanel::AutoRecoverCP = ActorControlPanel::AttackRecoverCP = true;
  ActorControlPanel::ChargeFriendAssistGauge = true;
  Global::questPlayer->IsEnableChargeGhostMaterializeGauge = Global::playerManager->IsPossibleMaterializeGhost();
  // Chosen before StartChipControl sets the chips going. A resumed survival battle has had its
  // start already.
  quest.IsSurvivalResume ? ChipFunction::DisableStartEffect() : ChipFunction::EnableStartEffect();
  ChipFunction::StartChipControl(*battleManager);
  Global::enemyManager->StartSpawner();
  itemDrop->Begin(quest.IsRaidBossBattle || quest.IsEventBattle());

  // Stands before the lines that read the damage log and camera settings from the quest.
  quest.GetStoredOptionSettingValue();
  battleUI->SetDamageDisplayLogMode(quest.IsEnableDisplayDamageLogMode);
  battleCam->SetEnemyIndividualCameraType(EnemyBatch::GetBattleCameraType());
  // With 3 seconds the camera starts at LittleNear, and CoFight changes to the player's setting
  // when they have passed. After a film it has that setting at once.
  fixedViewSeconds_ = hasFilm_ ? 0 : EnemyBatch::GetBattleCameraFixationTime();
  battleCam->SetBattleCameraViewSetting(fixedViewSeconds_ > 0 ? Definition::BattleCameraView::LittleNear
                                                              : quest.CurrentBattleCameraViewSetting);

  autoBattle_->Initialize(input_, Player().stateNotifier);
  autoBattle_->ScriptRecordLoad();
  // May activate the automatic fighter, so Initialize and the loading of its script come first.
  SwitchAutoAttack();
  Player().config.PlayerNotDown = quest.UrgentType == Definition::UrgentType::DPS;
  if (survival_) {
    // Who fights from afar has no need to run through a crowd.
    Player().config.IgnoreZOC = CalcEnemyWeakPoint::GetWeaponAttackType(Actor::ID::Player) != BattleUtility::eFireArm;
    battleCam->EnableShakeLock();
    battleManager->Condition.IsSurvivalMode = true;
    if (quest.isAutoSurvivalEffectState) quest.OnSleep_AutoRematch();
    survival_->Begin(metaAI);
  } else if (quest.IsEventBattle()) {
    BeginPhases();
  }
  // What a survival battle has kept of them is older.
  if (auto& buffs = quest.dataAggregate.buffDataMeasurement) {
    buffs->UpdatePseRatio();
    buffs->UpdateOPRecoveryBonusRatio();
    if (quest.IsEternalTower()) buffs->UpdateBonusPanelEffectRatio();
  }
  // Not awaited, so the fight loop already runs while the picture fades in.
  Run(CoAppear());
}

// The enemies wait until they are seen.
Task BattleScene::CoAppear() {
  co_await CoFade(true, 0.5f);
  EnemyBatch::SetAIPose(EnemyAct::AIPoseCondition::Sequence, false);
}

// Until the battle has found its end. An interruption may bring it too.
Task BattleScene::CoFight() {
  // One turn a frame: first what time brings, then the end of the battle, then at most one
  // interruption. While that is awaited, nothing else in this loop runs, and the lapsed times
  // stand still too.
  for (; !battleManager->IsRunning(Mode::Finish); co_await NextFrame()) {
    // Set on every turn, because an interruption leaves its own state behind and CallMessage
    // passes touches to the fight only in this one.
    state_ = StateID::Playable;
    GlobalQuest& quest = *Global::quest;
    // Counts in game time, while the lapsed times below use the clock's.
    if (CountDown(fixedViewSeconds_, GameSystem::GetGameDeltaSecond()))
      battleCam->SetBattleCameraViewSetting(quest.CurrentBattleCameraViewSetting);
    quest.BattleLapsedTime += Clock::Delta();
    quest.TotalBattleLapsedTime += Clock::Delta();
    if (quest.IsEternalTower()) quest.UpdateTowerQuestLapsedTime();
    ChipFunction::UpdateAbilityFunction();
    metaAI.Update();
    itemDrop->Update();
    if (isFriendThere_ && ActorSequence::IsEndFriendAssist()) ReleaseFriend();

    // Asked before CheckFinish, but acted on after it: if the battle ends in the same frame, no
    // revival is offered.
    const bool isDown = IsCompletelyDown();
    CheckFinish();
    if (battleManager->IsRunning(Mode::Finish)) co_return;
    if (const Interruption interruption = FindInterruption(isDown)) {
      co_await (this->*interruption)();
      input_.RequestRelease(Inputter::Player);  // the finger that drew a bow may have left meanwhile
      const bool hasGoneOn =
          interruption == &BattleScene::CoQuickTimeEvent || interruption == &BattleScene::CoChangePhase;
      // Example: who left and came back while the menu was open doesn't get a second break after
      // it. Who is still away keeps the wish, and so does who left during a quick-time event or a
      // change of phase.
      isBreakWanted_ &= hasGoneOn || isAway_;  // otherwise the player has seen that the fight stands still
    }
  }
}

// None: the fight goes on.
BattleScene::Interruption BattleScene::FindInterruption(bool isDown) {
  // The order is the precedence. The wish for a menu is used up even if the manager refuses the
  // mode, so a press doesn't open one much later.
  if (const Interruption menu = std::exchange(wantedMenu_, nullptr)) {
    battleManager->Run(Mode::Menu);
    if (battleManager->IsRunning(Mode::Menu)) return menu;
  }
  if (isDown) return &BattleScene::CoRevive;
  if (battleManager->IsRunning(Mode::QTE)) return &BattleScene::CoQuickTimeEvent;
  if (IsPhaseOver()) return &BattleScene::CoChangePhase;
  if (survival_ && survival_->IsPhaseOver() && battleManager->IsPossible(Mode::ExtraMenu))
    return &BattleScene::CoChangeWave;
  // Reached only if nothing above came first. Until then the flag stays set, and the break follows
  // in a later frame.
  if (std::exchange(isBreakWanted_, false)) return &BattleScene::CoResume;
  if (std::exchange(isAutoRematchEndWanted_, false)) return &BattleScene::CoEndAutoRematch;
  return nullptr;
}

// May be called every frame: it does nothing once the manager no longer allows Mode::Finish.
// Battles with an event boss are left out entirely.
void BattleScene::CheckFinish() {
  if (eventBoss_ || !battleManager->IsPossible(Mode::Finish)) return;
  const GlobalQuest& quest = *Global::quest;
  if (quest.IsSurvivalBattle()) {
    if (!Player().IsAlive()) battleManager->RunFinish(End::EndSurvival);
    return;
  }
  // Tested before the time, so a boss that falls in the last moment is a victory and not a
  // time-up.
  if (IsWon()) {
    ActorSequence::RunBattleFinishReversal();
    return battleManager->RunFinish(IsRaid() ? End::VictoryRaid : End::Victory);
  }
  // In this kind of raid the player's fall ends the battle just as the countdown does, and no
  // revival is offered.
  const bool hasLasted = IsRaid() && quest.UrgentType == Definition::UrgentType::DPS && !Player().IsAlive();
  if (!IsRaidTimeUp() && !hasLasted) return;
  ActorSequence::RunBattleFinishReversal();
  // Must be called even where its answer is clear, because it also stores RaidGivenDamage.
  const bool isRepelled = IsRepelled();
  battleManager->Condition.IsTimeUp = true;
  battleManager->RunFinish(isRepelled ? End::TimeupFightOff : End::TimeupEscape);
}

// Whoever has got true here may dereference RaidBossInformation, as IsRepelled does.
bool BattleScene::IsRaid() { return Global::quest->IsRaidBossBattle && Global::quest->RaidBossInformation; }
// At 1 the fight still goes on, below that it is over.
bool BattleScene::IsRaidTimeUp() const { return IsRaid() && battleUI->GetCountdownTimer() < 1; }

// What the boss has lost counts, whomever the player fights just then. Against some of them nobody can fail.
bool BattleScene::IsRepelled() const {
  GlobalQuest& quest = *Global::quest;
  const EnemyActBase* boss = TargetCollection::Current().GetEnemy(0);
  if (quest.UrgentType == Definition::UrgentType::DPS) {
    if (boss) quest.RaidGivenDamage = boss->HP().DamageRecord;
    return true;
  }
  // A boss that began the raid with 10000 HP and has 7500 left has lost 2500, which repels it at a
  // threshold of 2000. Without a boss the last stored damage counts.
  if (boss) quest.RaidGivenDamage = boss->HP().RaidBegin - boss->HP().Current;
  return quest.RaidGivenDamage >= quest.RaidBossInformation->RepulseThreshold;
}

// Nobody is left who has to fall. Survival battles, where others always come, don't ask.
bool BattleScene::IsWon() const {
  // In the earlier phases an event boss without HP isn't a victory yet.
  if (eventBoss_) return phase_ == EventBoss::LastPhase && eventBoss_->IsDeadHP();
  // Comes before the condition is read. So this is more than a query, and it may run twice a
  // frame, from IsCompletelyDown and CheckFinish.
  if (Global::quest->IsBossBattle) battleManager->WatchBattle();
  return battleManager->Condition.IsPlayableEnd();
}

// For a moment everybody sees it fall. With a limit for those who don't. Whoever gets HP back meanwhile fights on, and
// nobody pays to be revived for a fight that is over: what he has cast may fell the last enemy after him.
bool BattleScene::IsCompletelyDown() {
  constexpr float Falling = 0.7f, Longest = 10;
  PlayerActBattle& player = Player();
  const bool isOver = Global::quest->IsSurvivalBattle() || Global::quest->UrgentType == Definition::UrgentType::DPS;
  // Also the way back: when one of these becomes true after the fall began, the mode ends and
  // nobody is asked to pay.
  if (player.IsAlive() || isOver || IsRaidTimeUp() || IsWon()) {
    battleManager->End(Mode::Dead);
    return false;
  }
  // The seconds start at 0 while the mode can still be entered, and add up once it runs.
  if (battleManager->IsPossible(Mode::Dead)) downSeconds_ = 0;
  battleManager->Run(Mode::Dead);
  // The manager may refuse the mode. Then the fall isn't counted, and the next frame tries again.
  if (!battleManager->IsRunning(Mode::Dead)) return false;
  ClearFriendAndGhost();
  downSeconds_ += GameSystem::GetGameDeltaSecond();
  // A death motion seen after 0.5 seconds still waits until 0.7. If none ever comes, 10 seconds
  // are enough.
  const bool isDown = downSeconds_ >= Falling && (player.IsDeadMotion() || downSeconds_ >= Longest);
  // The tower knows no revival: CoFight sees Mode::Finish and returns before it looks at the
  // result.
  if (isDown && Global::quest->IsEternalTower()) battleManager->RunFinish(End::TowerQuestFailed);
  return isDown;
}

void BattleScene::ReleaseFriend() {
  isFriendThere_ = false;
  ActorSequence::KillFriendAssist();
}
void BattleScene::ClearFriendAndGhost() {
  if (isFriendThere_) ReleaseFriend();
  Global::playerManager->DeMaterializeGhost();
}

// Automatic rematches fight by themselves, whatever the player has set.
bool BattleScene::FightsByItself() const {
  // Asked by SwitchAutoAttack for the buttons and the input, and by OnFocus to decide whether
  // leaving needs a break.
  const GlobalQuest& quest = *Global::quest;
  return quest.IsReOrderQuest || quest.IsEnableBattleAutoAttack ||
         (survival_ && (quest.isAutoSurvivalEffectState || quest.IsEnableSurvivalBattleAutoAttack));
}

// Works everything out from the present state, so it can be called after any change to the mode,
// the rematches or the settings.
void BattleScene::SwitchAutoAttack() {
  const bool isOver = battleManager->IsRunning(Mode::Finish), isRematch = Global::quest->IsReOrderQuest;
  const bool isSurvivalAuto = survival_ && Global::quest->isAutoSurvivalEffectState, isAuto = FightsByItself();
  const bool isFighting = !isOver && !battleManager->IsRunning(Mode::ExtraMenu);
  buttons.autoRematch->object->SetActive(!isOver && isRematch);
  buttons.stop->object->SetActive(isFighting && !isRematch);
  buttons.blockInfo->object->SetActive(!isOver && Global::quest->IsEternalTower());
  buttons.autoAttackStart->object->SetActive(isFighting && !isAuto);
  // Offered only where pressing it would help: rematches and the survival automatic would keep the
  // fight automatic regardless.
  buttons.autoAttackStop->object->SetActive(isFighting && isAuto && !isRematch && !isSurvivalAuto);
  buttons.survivalAutoStart->object->SetActive(!isOver && survival_ && !isSurvivalAuto);
  buttons.survivalAutoStop->object->SetActive(!isOver && isSurvivalAuto);
  // Nothing to change, so the player's input isn't locked or unlocked twice. Once the battle is
  // over, the wanted state is off, whatever the settings say.
  if ((isAuto && !isOver) == autoBattle_->IsActive()) return;
  if (autoBattle_->IsActive()) {
    autoBattle_->Deactivate();
    input_.UnlockPlayer();
  } else {
    // Locked before the automatic fighter starts, and unlocked only after it has stopped, so the
    // two don't steer together.
    input_.LockPlayer();
    autoBattle_->Activate(1);
  }
}

void BattleScene::CallLateUpdate() {
  // The queue has to be thinned out before the base class gets its turn. Only in the playable
  // state does a flick win over a button.
  DropTouchesBehindButtons(messages, field->IgnoreUI, state_ == StateID::Playable);
  BattleBaseScene::CallLateUpdate();
}

void BattleScene::CallMessage(const std::string& message, const Any& parameter) {
  if (message != UIBattleButton::TrgMessage) UIButton::ButtonReset(parameter);
  // Noted before any return below, as this button can end an interruption in whatever state it is
  // shown.
  isResumed_ |= buttons.play->Sent(message);
  // Works in every state, since these two buttons stay visible while the extra menu is open.
  if (buttons.survivalAutoStart->Sent(message) || buttons.survivalAutoStop->Sent(message))
    SetSurvivalAuto(buttons.survivalAutoStart->Sent(message));
  // While the window about rematches listens, it gets every message but those of the field,
  // including the hold and delayed ones that share the prefix.
  if (presses_.IsListening() && !message.starts_with("FlickTargetRect")) return presses_.Take(message, parameter);
  if (buttons.play->Sent(message)) return dialogManager->Close();
  if (state_ == StateID::QTE) return Answer(message, parameter);
  isSkipped_ |= skip->Sent(message);
  // Only a tap on the field while the result is shown counts, not a flick or a release.
  isTouched_ |=
      state_ == StateID::Result && message == "FlickTargetRect" && parameter.ValueOr(Direct::Max) == Direct::Tap;
  // Everything below belongs to the running fight, and Takes may refuse a single touch.
  if (state_ != StateID::Playable || !Takes(message, parameter)) return;

  if (message == "FlickTargetRect") {
    Touch(input_, parameter.ValueOr(Direct::Max));
  } else if (message == "FlickTargetRect_Hold") {
    input_.RequestHold(Inputter::Player, parameter.ValueOr(0.0f));
  } else if (message == "FlickTargetRect_DelayTrg") {
    input_.RequestDelayTrg(Inputter::Player);
  } else if (const int chip = PlaceIn(Chips, message); chip >= 0) {
    input_.RequestTapChipIcon(Inputter::Player, static_cast<ChipSlot>(chip));
  } else if (const int arrow = PlaceIn(Arrows, message); arrow >= 0) {
    // The directions stand in the order of Arrows: place 2 is ArrowBackButton and gives Back.
    input_.RequestTapTgtChangeIcon(Inputter::Player, std::array{Direct::Left, Direct::Right, Direct::Back}[arrow]);
    battleUI->ChangeArrowTexture(arrow);
    battleAudioSpeaker->Play(BattleAudioSpeaker::Cue::ChangeTargetMarker);
  } else if (message == "WeaponPanel") {  // the friend's button
    // The request stands last, so it isn't even made when the time is up or a friend is already
    // helping. If it is refused, no cut-in is shown.
    if (IsRaidTimeUp() || ActorSequence::IsRunningFriendAssist() || !input_.RequestTapFriendIcon(Inputter::Player))
      return;
    battleUI->PlayFriendCutIn();
    battleUI->DisableInformationText();
    // Tells CoFight to watch for the end of the help, and ClearFriendAndGhost that there is
    // somebody to send away.
    isFriendThere_ = true;
    ActorSequence::RunFriendAssist();
  } else if (buttons.stop->Sent(message) || buttons.blockInfo->Sent(message)) {
    // Only remembered here. FindInterruption starts the menu from the fight loop, where it can be
    // awaited.
    if (battleManager->IsPossible(Mode::Menu))
      wantedMenu_ = buttons.stop->Sent(message) ? &BattleScene::CoMenu : &BattleScene::CoTellBlock;
  } else if (buttons.autoRematch->Sent(message)) {
    isAutoRematchEndWanted_ = true;
  } else if (buttons.autoAttackStart->Sent(message) || buttons.autoAttackStop->Sent(message)) {
    Global::quest->IsEnableBattleAutoAttack = buttons.autoAttackStart->Sent(message);
    // FightsByItself is true if either setting is, so the stop button would have no effect in a
    // survival battle with this one left on.
    Global::quest->IsEnableSurvivalBattleAutoAttack = false;
    SwitchAutoAttack();
  }
}

// The game goes on while its window is put away or another one is used: then who fights himself is asked at once, and
// nothing hits him meanwhile.
void BattleScene::OnPause(bool isPaused) { OnFocus(!isPaused); }

void BattleScene::OnFocus(bool isFocused) {
  // Reads isAway_ before the next line changes it, so the order must stay. Coming back asks for a
  // break even if the battle fights by itself; a second report of the same return finds isAway_
  // false and changes nothing.
  isBreakWanted_ = isFocused ? isBreakWanted_ || isAway_ : !FightsByItself();
  isAway_ = !isFocused;
}
