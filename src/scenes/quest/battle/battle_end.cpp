// How a battle ends, and where the player goes from there.
#include "base/change.hpp"
#include "battle/actor/actor_sequence.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_batch.hpp"
#include "enemies/target_collection.hpp"
#include "engine/camera.hpp"
#include "engine/wait.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "scenes/quest/battle/battle_scene.hpp"
#include "scenes/quest/survival/survival_run.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"
#include "state/global_system.hpp"

// Nobody fights any more.
void BattleScene::Finish() {
  GlobalQuest& quest = *Global::quest;
  SwitchAutoAttack();
  ClearFriendAndGhost();
  Global::questPlayer->IsEnableChargeGhostMaterializeGauge = false;
  ActorControlPanel::AutoRecoverCP = ActorControlPanel::ChargeFriendAssistGauge = false;
  battleUI->BattleEnd();
  // The damage is capped at the maximum HP, so the unhurt share never falls below 0: with 1000 HP,
  // 250 damage gives 0.75, and 1500 damage counts as 1000 and gives 0. Without a positive maximum
  // nothing is divided and both values stay as they are. The result screen makes its health grade
  // from this share.
  if (const int most = Global::questPlayer->GetMaximumHP(); most > 0) {
    quest.BattleDamage = std::min(quest.BattleDamage, most);
    quest.BattleDamegeEvaluation = static_cast<float>(most - quest.BattleDamage) / static_cast<float>(most);
  }

  // BattleEndID must be set by now. The rest of Finish depends on it, and later CoEnd,
  // EvaluateRaid and Leave read it again to choose their way.
  const End end = battleManager->BattleEndID;
  quest.IsKilledRaidBoss = end == End::VictoryRaid;
  if (end == End::EndSurvival && Player().IsAlive()) ActorSequence::RunBattleFinishReversal();  // he leaves upright
  const bool isTimeUp = end == End::TimeupFightOff || end == End::TimeupEscape;
  Player().battleParameter.m_IsTimeUp = isTimeUp;
  battleManager->Condition.IsSurvivalEnd = end == End::EndSurvival;
  if (end == End::EndSurvival) battleUI->ClearDyingWindow();
  // These ends don't depend on the enemies' fall, so those still standing are forced into idle and
  // get the pose for sequences. After a victory that isn't needed.
  if (isTimeUp || end == End::EndSurvival) {
    EnemyBatch::SetForceIdleActionAll();
    EnemyBatch::SetAIPose(EnemyAct::AIPoseCondition::Sequence, true);
    EnemyBatch::ProcessTimeUpAll();
  }
  if (end == End::Victory) battleCam->SetBattleWin();
  // Whoever has fallen with the last enemy gets up, and so does everybody who has another battle before him.
  if (end == End::Victory || end == End::VictoryRaid || (isTimeUp && !quest.IsQuestLast))
    Global::questPlayer->SetHPLimit(std::max(Global::questPlayer->GetCurrentHP(), 1));
  Player().LoseTarget();
  Global::playerManager->ResetPlayerAbnormalStatus();
  battleUI->StopGearmaidCutIn();
  battleUI->StopEnemyGearmaidDirection();
}

// Expects that the end has been decided. Lost battles go straight to the fade and to Leave. A raid
// victory gets its film in CoSubjugate, the other ends go through CoConclude, and then the result
// follows, except in the tower and in survival, which go on without one.
Task BattleScene::CoEnd() {
  const GlobalQuest& quest = *Global::quest;
  const End end = battleManager->BattleEndID;
  const bool isLost = end == End::Retire || end == End::Illegal || end == End::TowerQuestFailed;
  // The pause belongs to this coroutine, so once set it lasts through the fade and Leave. For the
  // other ends it stays empty, because CoConclude waits for motions that need a running world.
  std::optional<BattlePause> pause;
  if (end == End::Retire) pause.emplace();  // nobody fights for a player who leaves
  if (!isLost) {
    end == End::VictoryRaid ? co_await CoSubjugate() : co_await CoConclude();
    if (!quest.IsEternalTower() && !quest.IsSurvivalBattle()) co_await CoShowResult();
  }
  state_ = StateID::Finalize;
  co_await CoFade(false, 0.5f);
  Leave();
}

// Arts, shots and auras end, lest they hang in the air.
void BattleScene::EndPlayerEffects() {
  Player().ResetPlayerState();
  Player().attacks.CancelAll();
  Global::particleEffectManager->KillOfPlayer(ParticleEffectManager::Control::All);
}

// The fall of a raid boss is a film.
Task BattleScene::CoSubjugate() {
  // The same number says how much of the film is left when the banner comes and how long the
  // banner stays, so both end together.
  constexpr float Clear = 4;  // seconds before its end
  state_ = StateID::RaidSubjugationSuccess;
  ChipFunction::SearchAbilityFunctionBattleEnd();
  itemDrop->Win();
  EntityPlayer& player = *Global::playerManager->playerCharacter;
  EndPlayerEffects();
  player.Scene_SetActive(false, true);
  battleUI->EnableUITop(false);
  // Without such an enemy in the first place there is no film, and the player is just switched on
  // again below.
  if (auto* boss = dynamic_cast<EnemyAct*>(TargetCollection::Current().GetEnemy(0))) {
    // The boss is moved to the origin and turned before RaidDeathFilm is made from it, so the film
    // finds it there wherever it fell.
    boss->InitializePosition({}, {0, 180, 0});
    boss->disappearState.type = EnemyUtility::DisappearState::Type::Direction;  // it stays to be seen
    filmCamera->Begin(RaidDeathFilm(*boss));
    // Run lets the fade go on beside the film. Awaiting it here would hold up CoPlay for a second.
    Run(CoFade(true, 1));
    co_await CoPlay(Clear);
    Global::mainAudio->System_InterfaceQuestClear();
    if (!isSkipped_) {
      Run(CoShowBanner("QUEST CLEAR", Clear));
      co_await CoPlay();
    }
    // A skip can come before the banner or during it, so the flag is read a second time. The clear
    // sound has begun in both cases and would otherwise ring on after the picture.
    if (isSkipped_) Global::mainAudio->StopSystemSE();
    co_await CoFade(false, 0.5f);
    filmCamera->End();
  }
  Player().ResetPlayerState();
  player.Scene_SetActive(true, true);
}

// Until the last enemy has gone and the player stands, but not for ever.
Task BattleScene::CoConclude() {
  constexpr float Longest = 10;
  state_ = StateID::Conclusion;
  if (!survival_) ChipFunction::SearchAbilityFunctionBattleEnd();
  // When time has run out there is no victory to announce and no fall to wait for: the warning
  // banner takes their place. The drops are settled with Win here too, as this path returns early.
  if (battleManager->Condition.IsTimeUp) {
    Global::mainAudio->System_InterfaceRaidTimeup();
    co_await CoShowBanner("TIME UP", 1.7f, true);
    co_return itemDrop->Win();
  }
  itemDrop->Win();
  co_await CoAnnounceVictory();
  // Elsewhere the fight gets up to ten seconds to come to rest. Within gives up after that, so a
  // motion that never finishes can't keep the player from the result.
  if (!survival_)
    co_await Within(Longest,
                    [this] { return battleManager->Condition.IsBattleEnd() && Player().IsPreparedForResult(); });
}

Task BattleScene::CoAnnounceVictory() {
  co_await Seconds(0.5f);
  Global::mainAudio->System_InterfaceFinishBattle();
  co_await CoShowBanner("BATTLE FINISHED", 2.1f);
}

// The order of the questions matters. A quest of the DPS type counts as cleared however the battle
// ended, so it comes before the end itself. After that VictoryRaid is a clear, TimeupFightOff
// gives SuccessDrive, and whatever is left gives SuccessPull.
BattleRaidResultUI::ClearEvaluate BattleScene::EvaluateRaid() const {
  using enum BattleRaidResultUI::ClearEvaluate;
  if (Global::quest->UrgentType == Definition::UrgentType::DPS) return QuestClearDPS;
  if (battleManager->BattleEndID == End::VictoryRaid) return QuestClear;
  return battleManager->BattleEndID == End::TimeupFightOff ? SuccessDrive : SuccessPull;
}

Task BattleScene::CoShowResult() {
  constexpr float Least = 3;
  state_ = StateID::Result;
  EndPlayerEffects();
  Global::particleEffectManager->Kill(ParticleEffectManager::Category::Enemy);
  battleCam->ChangeMode(BattleCam::Mode::Result);
  battleCam->RenewResultCamera();
  mapManager->SetResultCameraLight(*battleCam->Get<Camera>());
  battleUI->object->SetActive(false);
  EnemyBatch::SetInactiveAll();
  battleAudioSpeaker->Play(BattleAudioSpeaker::Cue::PlayerBattleResult);
  const bool isRaid = Global::quest->IsRaidBossBattle;
  // CoSubjugate leaves the picture faded out after its film, so a raid has to open it again for
  // the result.
  if (isRaid) Run(CoFade(true, 0.5f));
  (isRaid ? raidResult->object : result->object)->SetActive(true);
  isRaid ? raidResult->InitBattleResult(EvaluateRaid())
         : result->InitBattleResult(Global::quest->IsEnableTutorialQuest);
  const auto isShown = [&] { return isRaid ? raidResult->IsUISequenceEnd() : result->IsUISequenceEnd(); };
  // A touch brings the next step at once, and after the last one ends it before its time.
  isTouched_ = false;
  // Three things keep the result on show: an unfinished sequence, less than three seconds since
  // the start, or WaitsForTouch. A touch after the sequence is over leaves by the break, whatever
  // the other two say.
  for (float seconds = 0; !isShown() || seconds < Least || WaitsForTouch(); co_await NextFrame()) {
    seconds += Clock::SmoothDelta();
    // Reading the flag also clears it, so one touch serves one step and isn't counted again in the
    // next frame.
    const bool isTouched = std::exchange(isTouched_, false);
    if (isTouched) Global::mainAudio->AnswerPress();
    if (isTouched && isShown()) break;
    if (isRaid && isTouched) raidResult->OnTap();
    // When no touch is awaited, OnTap is called in each frame, so the ordinary result hurries
    // through its steps by itself. The raid result moves on by real touches alone.
    if (!isRaid && (isTouched || !WaitsForTouch())) result->OnTap();
  }
  Global::mainAudio->System_InterfacePopupWindowClear();
}

void BattleScene::Leave() {
  GlobalQuest& quest = *Global::quest;
  const End end = battleManager->BattleEndID;
  // A reference, because ChangeTo writes the new value through it. The user data is saved only if
  // the switch differs from what was stored.
  auto& saved = Global::system->UserData.Chara().IsEnableBattleAutoAttack;
  if (ChangeTo(saved, quest.IsEnableBattleAutoAttack)) Global::system->UserData.Save();

  if (survival_ && end != End::Illegal) survival_->End();
  MainAudio& audio = *Global::mainAudio;
  // An illegal end is handled before the kind of quest is looked at: music, voices and characters
  // are all given up and the title follows. Each branch here returns with its own ChangeScene, so
  // one call of Leave asks for one scene.
  if (end == End::Illegal) {
    audio.BGM_ReleaseALL();
    Global::gearmaidVoiceManager->ReleaseAll();
    if (quest.IsReOrderQuest) quest.OffSleep_AutoRematch(true);
    Global::playerManager->DestroyCharacters();
    return ChangeScene("TitleScene");
  }
  // Whoever gives up a survival battle arrives with EndSurvival from CoMenu and so doesn't count
  // as lost here.
  const bool isLost = end == End::Retire || end == End::TowerQuestFailed;
  // Between two battles of an event quest the cache isn't loaded. That happens when the quest is
  // over, by a loss or after its last battle.
  if (quest.IsEventBattleQuest && (isLost || quest.IsQuestLast)) Global::player->LoadEventBattleCache();
  if (isLost) {
    audio.BGM_ReleaseALL();
    quest.IsQuestClear = false;
    return ChangeScene("QuestResultScene");
  }
  // The tower goes back to its field before IsQuestLast is asked. Its music is released after a
  // boss only, which fits CoPlayBattleMusic: that starts nothing for small fights there.
  if (quest.IsEternalTower()) {
    if (quest.IsBossBattle) audio.BGM_ReleaseBattleAll();
    // The exchange takes the possible key away while granting it, so a second pass can't grant it
    // again.
    if (std::exchange(quest.IsPossibleGetFloorKey, false)) quest.IsObtainedTeleportKey = true;
    return ChangeScene("PanelFieldScene");
  }
  const std::string next = quest.IsQuestLast ? "QuestResultScene" : NextScene();
  // CoPlayBattleMusic finds the kept music still playing in the next battle and loads nothing.
  if (!next.ends_with("BattleScene")) audio.BGM_ReleaseBattleAll();  // within a lesson the music goes on
  if (quest.IsQuestLast) quest.IsQuestClear = quest.IsTutorialStoryPlay = true;
  ChangeScene(next);
}
