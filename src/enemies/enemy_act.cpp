/*
 * Carries an enemy from its figures through its frames to death, and back to life if it respawns.
 * SetInitParameter has to succeed before Prepare; OnFrame and OnLateFrame then share each frame.
 * Actions mostly don't move the object themselves: Turn, Advance and Fly leave their wishes in
 * way_, turnWay_ and turnPart_, and Place carries them out at the end of OnFrame. Death is kept in
 * two flags: isDying_ from CheckDeath on, and wasDead_ once OnDead has had its turn; OnRevive
 * clears both.
 */
#include "enemies/enemy_act.hpp"

#include <algorithm>
#include <cmath>

#include "base/change.hpp"
#include "base/number.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/battle_cam.hpp"
#include "battle/battle_manager.hpp"
#include "battle/effects/render_info.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/navigation.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "character/entity_shadow.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "enemies/enemy_anim_event.hpp"
#include "enemies/enemy_factory.hpp"
#include "engine/render.hpp"
#include "model/quest/encount.hpp"
#include "state/global_quest.hpp"
#include "ui/frame.hpp"

using enum BattleUtility::eAttackType;

EnemyAct::EnemyAct() {
  m_AnimBase.Init(*object);
  collider.SetCharacterController(object->Get<CharacterController>());
  renderInfo_ = object->Get<RenderInfo>();
  if (renderInfo_) renderInfo_->ManualInit();
  // Clips play on objects below this one, and their events find the way up through this pointer.
  for (auto* notifier : object->GetAllBelow<EnemyAnimEventNotifier>(true)) notifier->parent = this;
}

void EnemyAnimEventNotifier::OnClipEvent(const ClipEvent& event, const ClipState& state) {
  if (parent) parent->OnClipEvent(event, state);
}

// Call it once for an object, as it multiplies the scale of the mesh. On false the tables lacked
// something, and the enemy is only partly set up.
bool EnemyAct::SetInitParameter(const EnemyFactory::CommonSetting& common,
                                const EnemyFactory::IndividualSetting& individual,
                                const EnemyUtility::CorrectionParameter* correction) {
  ServerEnemyId = individual.setting.EnemyIDOrigin;
  EnemyId = individual.setting.EnemyID;
  Form = individual.setting.Form;
  IsBoost = tint.isBoosted = individual.setting.IsBoost;
  Name = correction && !correction->Name.empty() ? correction->Name : individual.name;
  Level = correction ? correction->Level : common.level;
  RaceName = EnemySerializer::Encount::GetEnemySpecies(ServerEnemyId);
  if (correction) SurvivalPartyCost = correction->Cost;
  startPosition_ = individual.StartPosition;
  startDistance_ = individual.StartDistance;
  mapRadius_ = Battle::Navigation::MapRadius();
  resist_ = common.enemyQuestParameter.Resist;
  isImmortal_ = common.IsImmortal;

  const int id = To<int>(ServerEnemyId);
  auto level = EnemyData::MakeLevelParameter(id, Level);
  auto action = Contents::Regulation::Database::GetInformation_EnemyActionParameter(ServerEnemyId);
  auto attacks = EnemyData::MakeAttackParameter(id);
  const bool isComplete = level && action && !attacks.empty();
  SystemError::IsCheck(isComplete, SystemErrorCode::CODE_0510, "No figures for enemy " + ToText(ServerEnemyId), true);
  if (!isComplete) return false;

  // Copies just the base part from the table; what the derived type adds, such as the speed
  // ratios, stays.
  static_cast<EnemyData::ActionParameter&>(actionParameter) = *action;
  // Known before all that follows, because ranges, mesh, shadow and collider take their size from
  // it. A table scale of 1.2 with a correction of 1.5 gives 1.8.
  m_fBaseScale = action->Scale * (correction ? correction->Scale : 1);
  for (auto& attack : attacks) attack.CollisionRange *= m_fBaseScale;
  m_AIBase.InitAttackParameter(std::move(attacks));
  m_StatusManager.Init({.burn = action->BurnOutbreak,
                        .freeze = action->FreezeOutbreak,
                        .shock = action->ShockOutbreak,
                        .mirage = action->MirageOutbreak,
                        .panic = action->PanicOutbreak,
                        .poison = action->PoisonOutbreak,
                        .attributeRegist = action->AttributeRegistChange});
  // Reads the resistances from actionParameter, so the table row has to be copied before.
  SetBattleParam(*level, correction);

  const auto& quest = common.enemyQuestParameter;
  const float rate = quest.EnemyHpCoefficient * (correction ? correction->HPRatio : 1);
  const double hp = std::floor(level->HP);
  // The product of both factors counts only above 1: HP of 1000 with 2 and 0.75 becomes 1500,
  // while 2 and 0.4 give 0.8 and leave it at 1000.
  InitHP(To<int64_t>(rate > 1 ? hp * static_cast<double>(rate) : hp), 0);
  HP().Current = HP().RaidBegin = HP().SlipDamageValue = HP().Max;
  superArmor.Init(To<int64_t>(std::round(static_cast<double>(level->SuperArmor) * quest.EnemySuperArmorMultiple)));
  m_nKillSec = level->BattleChallengeSec;

  if (correction) actionParameter.MoveSpeedRatio_Quest = correction->MoveSpeed;
  if (SceneObject* mesh = GetMeshRoot()) mesh->localScale *= m_fBaseScale;
  if (renderInfo_) renderInfo_->m_AvalableScale = m_fBaseScale;
  shadow_ = EntityShadow::Make(*object, *object, m_fBaseScale);
  shadow_->Show(EntityShadow::On(common.mapStageType));
  collider.Scaling(m_fBaseScale);
  return true;
}

void EnemyAct::SetBattleParam(const EnemyData::LevelParameter& level,
                              const EnemyUtility::CorrectionParameter* correction) {
  // The correction scales the attack figures, with their lower and upper limits alike; skill and
  // defence stay as the level has them.
  const float attack = correction ? correction->Attack : 1;
  const auto& action = actionParameter;
  m_AtkParam.m_Skill = m_RcvParam.m_Skill = level.Skill;
  m_AtkParam.m_Base = {level.Strike * attack, level.FireArm * attack, level.Technic * attack};
  m_AtkParam.m_WepMin = {level.StrikeMin * attack, level.FireArmMin * attack, level.TechnicMin * attack};
  m_AtkParam.m_WepMax = {level.StrikeMax * attack, level.FireArmMax * attack, level.TechnicMax * attack};
  m_RcvParam.m_Base = {level.Defense, level.Reflexes, level.Mental};
  m_RcvParam.m_BaseResist = {action.StrikeResist, action.FireArmResist, action.TechnicResist};
  // The table names the elements that an enemy has: light resists the dark, and dark the light.
  m_RcvParam.m_BaseResistAttr = {action.FireResist, action.IceResist,  action.ThunderResist,
                                 action.WindResist, action.DarkResist, action.LightResist};
  if (correction && correction->Resistance) {
    const auto& own = *correction->Resistance;
    // These go in without crossing: Shine takes the fifth place, where the table's DarkResist
    // stood. All six are replaced, none is combined with the table's.
    m_RcvParam.m_BaseResistAttr = {own.Fire, own.Ice, own.Thunder, own.Wind, own.Shine, own.Dark};
  }
}

void EnemyAct::OnInit() {
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    EffectLabel = effects->OrderLabel(ParticleEffectManager::Category::Enemy);
}

// The start delay is read after OnPrepare, which can therefore still change it. The enemy begins
// stopped, with no time passing for its actions, until SetStop(false).
void EnemyAct::Prepare() {
  OnPrepare();
  aiDelay_ = actionParameter.AIStartDelayTime;
  if (isImmortal_) {
    HP().EnableDamageRecord = true;
    // Seconds until OnFrame first offers OnTimedSpecialAction.
    timedAction_ = 30;
  }
  OnBegin();
  SetStop(true);
  Appear();
}

// What happens in a frame, in this order: the world, its thoughts, its movement.
void EnemyAct::OnFrame() {
  if (!GameSystem::IsPaused(GameSystem::Pause::ENEMY)) {
    const float frames = GameSystem::GetGameDeltaFrame();
    // A stopped enemy gets no time for its actions and movement, but its status goes on with the
    // true frames below.
    DeltaFrame = isStopped_ ? 0 : frames;
    DeltaSecond = isStopped_ ? 0 : GameSystem::GetGameDeltaSecond();
    UpdateStatus(frames);
    // The tint runs on the clock and not on DeltaSecond, so it also goes on while the enemy is
    // stopped. The renderer hears of it just when the colour changes.
    if (const Color color = tint.Step(Clock::Delta()); renderInfo_ && color != color_)
      renderInfo_->SetRenderColor(color_ = color);

    // Comes before Act, so that a way set by Advance or Fly is the one that Place finds.
    m_AnimBase.CalcDiffernce(way_, turn_, object->Rotation(), m_fBaseScale);
    // A turn lasts for one frame: whoever wants to go on turning calls Turn again.
    turnPart_ = 0;
    CheckDeath();
    // Runs until it is below zero, which is what ThinkMain waits for.
    if (!IsPosed() && aiDelay_ >= 0) aiDelay_ -= DeltaSecond;
    if (isDying_) {
      Disappear();
    } else if (!IsHeldStill() && !(IsDeadHP() && m_bHold)) {  // nobody dies in a grip
      Act();
      if (timedAction_ > 0 && !isStunned_) timedAction_ -= DeltaSecond;
      // Asked again in each frame until it returns true. Infinity then outlasts any countdown, so
      // it doesn't happen a second time.
      if (timedAction_ <= 0 && OnTimedSpecialAction()) timedAction_ = std::numeric_limits<float>::infinity();
    }
    ActAnyway();
    // The steps above may have switched the object off, for example at the end of Disappear.
    if (object->IsActive()) Place();
  }
  // Also called during a pause, but at speed 0, which holds the pose.
  m_AnimBase.Update(GameSystem::IsPaused(GameSystem::Pause::ENEMY) ? 0 : GameSystem::GetGameSpeed());
  m_SEBase.Update(GetDamageRadius());
}

void EnemyAct::OnLateFrame() {
  if (GameSystem::IsPaused(GameSystem::Pause::ENEMY)) return;
  // The fall grows by gravity after the frame's movement, so Fly uses the new value in the next
  // frame.
  if (isFlying_) fall_ += DeltaFrame * BattleUtility::BATTLE_GRAVITY;
  if (!IsPosed() && aiDelay_ < 0 && thinkWait_ > 0) thinkWait_ -= DeltaFrame;
  m_AIBase.LateUpdate(GameSystem::GetGameDeltaFrame());
  ActLate();
  // What follows runs once for each death, at the end of the first frame of dying.
  if (!isDying_ || wasDead_) return;
  wasDead_ = true;
  // Without this, a stopped enemy would have a DeltaSecond of 0 and Disappear would make no
  // progress.
  SetStop(false);
  Land();
  m_StatusManager.ResetAllState();
  OnDead();
}

void EnemyAct::SetStop(bool isStopped) {
  // Being frozen outranks it: a stop can be set at any time, but not lifted before the freeze
  // ends.
  if (isFrozen_ && !isStopped) return;
  isStopped_ = isStopped;
  if (isStopped) m_SEBase.StopAll();
}

void EnemyAct::SetActive(bool isActive) {
  object->SetActive(isActive);
  if (isActive) m_SEBase.StopAll();
}

// A stun holds it still unless its own way of being stunned goes on.
bool EnemyAct::IsHeldStill() const { return isFrozen_ || (isStunned_ && !Has(Reaction::Stun)); }

void EnemyAct::ThinkMain() {
  // TakeReserved stands last because it may use up a reserved action, which must not happen while
  // another condition forbids acting. If it takes one, no new decision is made.
  if (IsPosed() || isThinkLocked_ || aiDelay_ >= 0 || thinkWait_ > 0 || !MayChange() || TakeReserved()) return;
  Decide(m_AIBase.Thinking());
  // Up to a fifth is added at random: 30 frames become 30 to 36, so that enemies don't keep
  // thinking in step.
  thinkWait_ = thinkFrames * Calc::GetFRandom(1, 1.2f);
}

// Replaces the usual wait for thinking by that of the attack, which is read after SetAttackWait
// has set it.
void EnemyAct::WaitAfterAttack() {
  m_AIBase.SetAttackWait();
  thinkWait_ = m_AIBase.GetCurrentAttackWaitIdleFrame();
}

void EnemyAct::OnClipEvent(const ClipEvent& event, const ClipState& state) {
  // During a change between clips, the one that isn't current may still send events; they are
  // dropped.
  if (!m_AnimBase.CompareCurrentState(state)) return;
  if (event.operation == "AttackStart") return NewAttack();
  if (event.operation == "AttackEnd") return EndAttack();
  if (event.operation == "ReqPlaySE") return m_SEBase.PlayOneShot(m_SEBase.Name(event.number));
  if (event.operation == "ReqPlaySE_LoopStart") return void(m_SEBase.Play(m_SEBase.Name(event.number)));
  if (event.operation == "ReqPlaySE_LoopEnd") return m_SEBase.Stop(m_SEBase.Name(event.number));
  std::string_view name = event.operation;
  // Names with and without this prefix reach Notify alike: EffectFire and Fire both arrive as
  // Fire.
  if (constexpr std::string_view shown = "Effect"; name.starts_with(shown)) name.remove_prefix(shown.size());
  if (individualAbility.CameraShake && name == "CameraShake") Shake(1, 7);
  if (individualAbility.CameraShake && name == "CameraShakeSmall") Shake(0.75f, 4);
  Notify(name, event.number);
}

void EnemyAct::Shake(float power, float frames) const {
  if (BattleCam* camera = GameSystem::battleCam) camera->Shake(object->Position(), power, frames, true);
}

// Movement

Vec3 EnemyAct::ToTarget() const {
  EntityPlayer* target = GetTarget();
  // Without a target there is no direction, and callers get a zero vector.
  return target ? Ground::Way(object->Position(), target->object->Position()) : Vec3();
}
Vec3 EnemyAct::Aside(bool isLeft) const { return Ground::Turned(ToTarget(), isLeft ? -90.0f : 90.0f); }
Vec3 EnemyAct::Ahead() const { return Normalize(Ground::Flat(object->Rotation() * Forward)); }

float EnemyAct::TargetDistance() const {
  EntityPlayer* target = GetTarget();
  // Zero also stands for having no target, so it doesn't prove that the player is close.
  return target ? Ground::Distance(object->Position(), target->object->Position()) : 0;
}
float EnemyAct::TargetAngle() const { return Ground::Turn(Ahead(), ToTarget()); }

// Each frame takes it a part of the way that is left.
void EnemyAct::Turn(Vec3 way, float speed) {
  turnWay_ = way;
  // At most the whole way, so it can't turn too far. With a part of 0.1, 90 degrees left become a
  // turn of 9, then of 8.1.
  turnPart_ = std::min(actionParameter.GetTurnSpeed() * speed * DeltaFrame, 1.0f);
}
void EnemyAct::Advance(Vec3 way, float speed) {
  // Replaces the whole way of this frame, its height included. The length of the given way doesn't
  // matter, just its direction.
  way_ = Normalize(way) * actionParameter.GetMoveSpeed() * speed * DeltaFrame;
}

void EnemyAct::StartDash(Vec3 to, float seconds) {
  dashFrom_ = object->Position();
  dashTo_ = to;
  dashAge_ = 0;
  dashLength_ = seconds;
}
bool EnemyAct::Dash() {
  dashAge_ += DeltaSecond;
  // The step is the difference between the due point on the line and where it stands now, so a
  // shift by a push or a collision is made up in the next frame.
  MoveBy(Lerp(dashFrom_, dashTo_, Calc::RatioLimit(dashAge_, dashLength_)) - object->Position());
  return dashAge_ >= dashLength_;
}

void EnemyAct::Land() {
  // Place adds this to the height, so it would lift or sink the enemy again.
  way_.y = 0;
  const Vec3 here = object->Position();
  object->Position(Ground::Flat(here));
}

void EnemyAct::SetVisible(bool isVisible) {
  isHidden_ = !isVisible;
  if (shadow_) shadow_->object->SetActive(HasAura());
  if (renderInfo_) renderInfo_->EnableRender(isVisible);
}
void EnemyAct::SetAura(bool isShown) {
  hasAura_ = isShown;
  if (shadow_) shadow_->object->SetActive(HasAura());
}
void EnemyAct::CastShadowFrom(SceneObject& node) {
  if (shadow_) shadow_->object->Parent(&node);
}
void EnemyAct::HideShadow() const {
  if (shadow_) shadow_->object->SetActive(false);
}
void EnemyAct::Tint(std::string_view word, Color color, Color light) {
  if (renderInfo_) renderInfo_->Tint(word, color, light);
}
// With a map radius of 20 and a margin of 3, it is true beyond 17 from the middle.
bool EnemyAct::IsNearEdge(float margin) const { return Ground::Distance({}, object->Position()) > mapRadius_ - margin; }

// True once it is on its way down.
bool EnemyAct::Fly() {
  way_ = impulse_ + Up * fall_;
  return way_.y < 0;
}

bool EnemyAct::FlyToGround() {
  // Both are needed: at take-off it still stands at height 0, and without the first test it would
  // land at once.
  if (!Fly() || object->Position().y > 0) return false;
  Land();
  isFlying_ = false;
  return true;
}

void EnemyAct::Place() {
  EntityPlayer* target = GetTarget();
  if (!target) return;
  // In a grip the weapon decides where it is and how it is turned; its own movement in this frame
  // is dropped.
  if (m_bHold) {
    if (const WeaponInfo* weapon = target->ActBattle.entityAdapter.weapon; weapon && weapon->held) {
      object->Position(weapon->held->place);
      object->Rotation(weapon->held->turn);
    }
    return;
  }
  Vec3 way = way_;
  if (individualAbility.Repulsion) way += Battle::Navigation::CalcRepulsiveForce(*this, DeltaSecond);
  const Vec3 here = object->Position();
  if (const float distance = Magnitude(here); IsApproachMapArea && mapRadius_ > 0 && distance > mapRadius_)
    way -= Ground::Flat(here) * ((1 - mapRadius_ / distance) * 0.2f);
  if (pushSeconds_ > 0) {
    pushSeconds_ -= Clock::Delta();
    way += push_;
  }
  collider.Move(way);
  // Comes before the position is read, so that this shift is kept as well.
  KeepOff(*target);
  const Vec3 there = object->Position();
  // The height comes from way_ alone and not from the collider's result. Normally it stops at the
  // ground; a disappearing enemy may sink below it.
  const float height = here.y + way_.y;
  object->Position({there.x, mayDive_ ? height : std::max(height, 0.0f), there.z});

  const float turn = turnPart_ > 0 && turnWay_ != Vec3() ? turnPart_ * Ground::Turn(Ahead(), turnWay_) : 0;
  // Left alone when there is nothing to turn, which spares the rotation a needless trip through
  // Euler angles.
  if (turn != 0 || turn_ != Vec3()) object->Rotation(Quat::Euler(object->Rotation().ToEuler() + turn_ + Up * turn));
}

// Whoever has come upon the player gives way, unless he may run through enemies.
void EnemyAct::KeepOff(const EntityPlayer& player) {
  if (player.ActBattle.config.IgnoreZOC) return;
  constexpr float Part = 0.2f;
  const Vec3 here = player.object->Position();
  // Positive when the two overlap, as the distance is then below zero.
  const float overlap =
      -Battle::Navigation::GetEnemyDistance(*player.object, *this, player.ActBattle.entityAdapter.GetRadius());
  // Further apart in height than the enemy is tall, they don't touch, so a jump over it pushes
  // nothing.
  const bool isAbove = std::abs(object->Position().y - here.y) > collider.GetHeight();
  // A fifth of the overlap in each frame: 0.5 moves it by 0.1, so it slides away.
  if (overlap > 0 && !isAbove) collider.Move(Ground::Way(here, GetCollisionCenter()) * (overlap * Part));
}

void EnemyAct::InitializePosition(Vec3 position, Vec3 degrees) {
  object->Position(position);
  object->Rotation(Quat::Euler(degrees));
}
void EnemyAct::SetupStartPosition() { InitializePosition(startPosition_, {0, 180, 0}); }
void EnemyAct::ChangeDebutPosition(bool isOver) {
  // The pull back into the map is off until the debut is over, since the debut may take place
  // outside. This also holds without a debut position of its own.
  IsApproachMapArea = isOver;
  if (!individualSetting.DebutPosition) return;
  isOver ? SetupStartPosition() : object->Position(*individualSetting.DebutPosition);
}
std::optional<float> EnemyAct::GetTargetStartZ() const {
  // A start at z = 30 with a distance of 12 gives 18; no distance gives no value.
  return startDistance_ ? std::optional(startPosition_.z - *startDistance_) : std::nullopt;
}
void EnemyAct::SkipEventAction() {
  m_AnimBase.Finish();
  m_SEBase.StopAll();
}

// The largest half depth, along z, among the meshes. The bounds are local, so the scale is applied
// at the end; without meshes it is 0.
float EnemyAct::GetVolumeRadius() const {
  float most = 0;
  const SceneObject* mesh = GetMeshRoot();
  for (auto* renderer : (mesh ? mesh : object)->GetAllBelow<MeshRenderer>(true))
    most = std::max(most, renderer->mesh.LocalBounds().extents.z);
  return most * m_fBaseScale;
}

// Death

bool EnemyAct::CheckDeath() {
  if (isDying_) return true;
  // A grip puts death off; OnFrame asks again in the next frame.
  if (m_bHold || !IsDeadHP()) return false;
  if (!individualSetting.EnableDeadCollision) collider.ChangeState(false);
  if (Global::quest->IsSurvivalBattle()) m_AnimBase.ChangeSpeed(EnemyAnime::SpeedPart::SurvivalDeath, 3);
  // The enemy may hold its death back to finish something first. Collision and speed are changed
  // by then, and the check is repeated in later frames.
  if (FinishesFirst()) return false;
  // Set before Die, so that another CheckDeath from within it returns at once.
  isDying_ = true;
  Die();
  return true;
}

void EnemyAct::Disappear() {
  using Type = EnemyUtility::DisappearState::Type;
  auto& state = disappearState;
  // Begins when the last animation has ended, and does nothing more once completed.
  if (state.isCompleted || m_AnimBase.IsPlaying()) return;
  const bool isVisible = state.type == Type::Normal || state.type == Type::Boss;
  const float length = state.type == Type::Boss ? 1.35f : Frame::FrameToSecond(state.settingFrame);
  const float shownFrom = state.type == Type::Boss ? 0.3f : 0;
  // Taken before the time moves on, so that OnDisappear comes in the one frame that crosses
  // shownFrom: at once for Normal, at 0.3 seconds for Boss.
  const bool wasShown = state.hasBegun && state.seconds >= shownFrom;
  // The first call just starts it, at 0 seconds; time is added from the second on.
  if (Once(state.hasBegun)) {
    if (state.type == Type::Boss) collider.ChangeState(false);
  } else {
    state.seconds += DeltaSecond;
  }
  if (isVisible && !wasShown && state.seconds >= shownFrom) OnDisappear();

  if (state.type == Type::Normal) {
    constexpr float flat = 0.05f;
    tint.left = 1 - Calc::RatioLimit(state.seconds, length);
    // Multiplied anew in each frame, so it flattens faster than the tint fades.
    object->localScale.y = std::max(object->localScale.y * tint.left, flat);
    // Comparing for equality works because max returns this very value.
    if (object->localScale.y == flat) {  // out of sight
      SetAura(false);
      // Without it Place would hold the enemy at the ground instead of letting it sink.
      mayDive_ = true;
      way_ = Up * -10;
    }
  } else if (state.type == Type::Boss) {
    tint.left = 1 - Calc::RatioLimit(state.seconds, 0.3f);
    // A boss keeps its height until 1.3 seconds and loses it within 0.05, just as its length of
    // 1.35 is over. The width serves as the full height.
    object->localScale.y = object->localScale.x * (1 - Calc::RatioLimit(state.seconds - 1.3f, 0.05f));
  }
  if (state.seconds < length) return;
  EndDisappearance();
  // With Direction the object stays active and keeps its aura.
  if (state.type != Type::Direction) SetActive(false);
}
void EnemyAct::EndDisappearance() {
  disappearState.isCompleted = true;
  m_SEBase.StopAll();
  OnDisappeared();
  if (disappearState.type != EnemyUtility::DisappearState::Type::Direction) SetAura(false);
}

// The whole death in one call, without animation. It goes on even if CheckDeath holds back, for
// instance in a grip.
void EnemyAct::Vanish() {
  IsSubjugationTargetEnemy = false;
  HP().Current = 0;
  Dead();
  CheckDeath();
  // Set by hand so that OnLateFrame doesn't call OnDead a second time.
  wasDead_ = true;
  OnDead();
  EndDisappearance();
  SetActive(false);
}

// Runs the hooks alone: neither the HP nor the flags of death change, and the object stays active.
void EnemyAct::ProcessTimeUp() {
  OnDead();
  OnDisappeared();
}

void EnemyAct::Respawn(Vec3 position, Vec3 degrees) {
  // Zero and negative counts stay as they are.
  if (respawns_ > 0) --respawns_;
  Revive();
  // After Revive, so that the new place is the last word before it appears.
  InitializePosition(position, degrees);
  m_AnimBase.PlayAtOnce();
  Appear();
}

void EnemyAct::OnRevive() {
  // Disappear squashes just the height, so the width still tells the full size.
  object->localScale.y = object->localScale.x;
  InitHP(HP().Max, HP().Max);
  collider.ChangeState(true);
  disappearState.Reset();
  tint.left = 1;
  tint.isAngry = tint.isFading = false;
  m_AnimBase.ChangeSpeed(EnemyAnime::SpeedPart::SurvivalDeath, 1);
  mayDive_ = isAttacking_ = isDying_ = wasDead_ = false;
  // It comes back unable to decide anything until this lock is lifted elsewhere.
  isThinkLocked_ = true;
  // Has to come before any later SetStop(false), which a freeze would ignore.
  Freeze(false);
  SetActive(true);
  SetAura(true);
  OnBegin();
}
