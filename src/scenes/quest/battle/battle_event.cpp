// Event bosses are fought in phases, with a film between some of them.
#include "battle/actor/player_manager.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "definitions/global.hpp"
#include "enemies/event_boss.hpp"
#include "enemies/target_collection.hpp"
#include "scenes/quest/battle/battle_scene.hpp"
#include "state/global_quest.hpp"

using Category = ParticleEffectManager::Category;

namespace {
// Each phase ends with so much of the boss's HP left, or without its arms.
constexpr int64_t HpAfter[]{100, 75, 50, 20, 0};  // percent
// The phase is an index into the table and must lie between 0 and 4. With a maximum of 1000 HP,
// phases 1, 2 and 3 give 750, 500 and 200. Multiplying before dividing keeps the integer division
// from losing the percentage.
int64_t BorderOf(const EnemyActBase& boss, int phase) { return boss.HP().Max * HpAfter[phase] / 100; }

// The border is the HP at which damage stops. Of 1000 HP, phase 1 and phase 2 both hold it at 750,
// since phase 2 is decided by the arms, and phase 3 lowers it to 200.
void ChangePhase(EnemyActBase& boss, int phase) {
  // While its arms fight for it, it keeps what it had. One strong blow skips no phase.
  boss.HP().Border = phase == EventBoss::LastPhase ? 0 : BorderOf(boss, phase == 2 ? 1 : phase);
  boss.Get<EventBoss>()->ChangePhase(phase);
}

void Prepare(EventBoss& boss, int phase) {
  boss.PreparePhase(phase);
  // The list can have empty places, and enemies without an EventSupporter are passed over.
  for (auto& enemy : TargetCollection::Current().GetEnemies())
    if (auto* supporter = enemy ? enemy->Get<EventSupporter>() : nullptr) supporter->PreparePhase(phase);
}

void ShowEffect(const char* name, Vec3 place) {
  Global::particleEffectManager->CreateOneShot_Direct({Category::Event, name}, ParticleEffectManager::None, place, {},
                                                      {.EffectLife = 5});
}
// The two towers beside the boss.
void ShowTowers(const std::string& state) {
  ParticleEffectManager& effects = *Global::particleEffectManager;
  // Ending all event effects first lets the new loops replace the old ones. An event effect that
  // should stay must therefore be created after this call, as the buff of the last phase is.
  effects.Kill(Category::Event);
  for (auto [tower, x] : {std::pair{"9123", -30.0f}, {"9125", 30.0f}})
    effects.CreateLoop_Direct({Category::Event, "Ev000301_" + state + "_" + tower}, ParticleEffectManager::None,
                              {x, 12.5f, 45}, Quat::AngleAxis(180, Up));
}
}  // namespace

// A battle without an event boss leaves eventBoss_ empty, and IsPhaseOver then answers false, so
// no phase change comes up.
void BattleScene::BeginPhases() {
  for (auto& enemy : TargetCollection::Current().GetEnemies())
    if (enemy && enemy->Get<EventBoss>()) eventBoss_ = enemy;
  phase_ = 1;
  if (eventBoss_) ChangePhase(*eventBoss_, phase_);
}

bool BattleScene::IsPhaseOver() const {
  if (!eventBoss_ || !battleManager->IsPossible(Mode::Event)) return false;
  if (phase_ == 2) return eventBoss_->Get<EventBoss>()->GetArmCount() < 1;
  // Equality has to count: the border stops the HP at just this value, so a boss with 1000 HP
  // stands at 750 when phase 1 is over.
  return eventBoss_->HP().Current <= BorderOf(*eventBoss_, phase_);
}

// Needs an eventBoss_, which a true IsPhaseOver guarantees. The phase is raised first, so that the
// film, the preparations and the new border all belong to the phase that begins. After the fall
// RunFinish takes over and no further phase is set up.
Task BattleScene::CoChangePhase() {
  EventBoss& boss = *eventBoss_->Get<EventBoss>();
  battleManager->Run(Mode::Event);
  state_ = StateID::Event;
  ++phase_;
  if (phase_ == 2) {
    Film arrival{"EventIntervalCam_001", 35, {-50, 15, -50}};
    co_await CoShowPhase(boss, std::move(arrival));
  } else if (phase_ == 3) {
    Film beam{"EventBeamCam", 45, {-5, 11, -10}, {10, -45, -10}, "", true};
    co_await CoShowPhase(boss, std::move(beam));
  } else if (phase_ == EventBoss::End) {
    Film fall{"EventDeadCam_003", 27.5f, {0, 2.455f, 40}};
    co_await CoShowPhase(boss, std::move(fall));
    co_return battleManager->RunFinish(End::Victory);
  }
  ChangePhase(*eventBoss_, phase_);
  if (phase_ == EventBoss::LastPhase) {
    ShowTowers("Phase4_Idle");
    Global::particleEffectManager->CreateOneShot_Target({Category::Event, "Ev000301_Phase4_Buff"},
                                                        ParticleEffectManager::None,
                                                        &Player().entityAdapter.Transform(), {0, 1.1f, -0.6f});
  }
  battleManager->End(Mode::Event);
}

// Between two fades, while nothing hurts the player.
Task BattleScene::CoShowPhase(EventBoss& boss, Film film) {
  PlayerActBattle& player = Player();
  player.battleParameter.m_bDisableDamageProcess = true;
  co_await CoFade(false, 0.5f);
  // The boss and its supporters are rearranged once the picture is dark, so the player doesn't see
  // them jump.
  Prepare(boss, phase_);
  ClearFriendAndGhost();
  battleUI->StopGearmaidCutIn();
  battleUI->StopEnemyGearmaidDirection();
  battleUI->EnableUITop(false);
  buttons.Root()->SetActive(false);
  // During a still film the player stays enabled where he is. For the others he is reset first and
  // then taken out, and leftover enemy shots and event effects go too.
  if (film.isStill) {
    ShowTowers("Phase2_Beam");
  } else {
    player.ResetPlayerState();
    player.Enable(false);
    ParticleEffectManager& effects = *Global::particleEffectManager;
    effects.Kill(Category::Enemy, ParticleEffectManager::None, ParticleEffectManager::Control::OneShot);
    effects.Kill(Category::Event);
    if (phase_ == 2) ShowEffect("Ev000301_Phase2_Enter", {-50, 15, -23.24f});
  }
  filmCamera->Begin(film);
  co_await CoFade(true, 0.5f);
  while (filmCamera->Left() > 0) co_await NextFrame();
  co_await CoFade(false, 0.5f);
  filmCamera->End();
  if (phase_ == 2) {
    ShowTowers("Phase2_Battle");
  } else if (film.isStill) {  // its beam has struck
    // Kill takes the HP down to the border, so the border must be lowered first: of 1000 HP the
    // beam takes the boss from 750 to 500. Afterwards ChangePhase opens the way down to 200.
    eventBoss_->HP().Border = BorderOf(*eventBoss_, 2);
    eventBoss_->Kill();  // as far as that goes
    Global::particleEffectManager->Kill(Category::Event);
  }
  battleUI->EnableUITop(phase_ != EventBoss::End);
  buttons.Root()->SetActive(true);
  if (!film.isStill) player.Enable(true);
  boss.ReadyPhase(phase_);
  co_await CoFade(true, 0.5f);
  // Damage is allowed again only after the last fade, so nothing strikes the player while he can't
  // see the field.
  player.battleParameter.m_bDisableDamageProcess = false;
}
