/*
 * Drives one fighter through a battle, with the same code serving the player, the friend and the
 * ghost, told apart by selector.actorID. InitActor has to set that id before ReInitBattle, which
 * clears the state of the last fight, works out attack and defence values and builds the weapon
 * sequence. Each frame Update goes from input to target, ailments, buffs, action and finally
 * position; LateUpdate then advances attacks and recovery. Methods steer each other through
 * SetNextAction and GetActID. HP and CP are kept in Global::questPlayer, not in the actor, so
 * IsAlive gives the same answer for whichever actor asks.
 */
#include "battle/actor/player_act_battle.hpp"

#include <array>

#include "battle/actor/actor_sequence.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/actor/tower_quest.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/navigation.hpp"
#include "battle/snd_player.hpp"
#include "battle/special_ailment.hpp"
#include "battle/weapons/i_weapon_sequence.hpp"
#include "battle/weapons/photon_art.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "character/player_figure.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "enemies/enemy_navigation.hpp"
#include "enemies/target_collection.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_ghost.hpp"
#include "state/global_quest_player.hpp"

using namespace ActorPartial;
using namespace BattleUtility;
using A = ActorAnimation::AnimationID;

namespace {
// Shared by all actors, and null until Provide_DataMeasurement is called with something. Counts
// and Revive both test for null, so a battle can run without measurements.
Ref<DataMeasurement::ActorActionDataMeasurement> actionData;
Ref<DataMeasurement::BuffDataMeasurement> buffData;

// Frames for each point.
float GetRecoverIntervalCP() {
  using Class = Definition::VessaClass;
  // The class is read again for each point recovered, so a changed class counts from the next
  // interval on. Lower is faster: 5 for Force and Techter against 7 for Ranger and Gunner.
  switch (Global::player->Avatar.VessaClass) {
    case Class::Ranger:
    case Class::Gunner: return 7;
    case Class::Force:
    case Class::Techter: return 5;
    default: return 6;
  }
}
}  // namespace

void PlayerActBattle::Provide_DataMeasurement(const Ref<DataMeasurement::ActorActionDataMeasurement>& action,
                                              const Ref<DataMeasurement::BuffDataMeasurement>& buff) {
  actionData = action;
  buffData = buff;
}
// The id is used directly as an index, so the order of the array must match the values of
// Actor::ID. Callers must be ready for null.
DataMeasurement::ActorAction* PlayerActBattle::Counts(Actor::ID id) {
  if (!actionData) return nullptr;
  return std::array{&actionData->PlayerActionData, &actionData->FriendActionData,
                    &actionData->GhostActionData}[static_cast<std::size_t>(id)];
}

// The sound lasts as long as the returned Running: when that ends, the sound is stopped with the
// fade of its WeaponSound. Use PlayOnce for sounds that nobody holds on to.
Running PlayerActBattle::Play(std::string_view sound) const {
  auto* sounds = entityAdapter.Transform().GetOrAdd<SoundSet>();
  const Vec3 here = entityAdapter.Node(Node::Spine);
  const WeaponSound way = GetWeaponSound(sound);
  return StopAtEnd(way.goesOn ? sounds->GoOn(sound, here) : sounds->Play(sound, here), way.fade);
}
void PlayerActBattle::PlayOnce(std::string_view sound) const {
  auto* sounds = entityAdapter.Transform().GetOrAdd<SoundSet>();
  const Vec3 here = entityAdapter.Node(Node::Spine);
  // A character has one of each sound, and so has its weapon. Those of techniques are heard over each other.
  const bool isSingle = sound.starts_with("05_item_") || sound.find('_') == sound.npos;
  const WeaponSound way = GetWeaponSound(sound);
  // A sound that goes on is continued, a single one starts over, and others overlap. "Revival" has
  // no underscore, so a second call restarts it instead of doubling it.
  SndPlayer* player = way.goesOn ? sounds->GoOn(sound, here)
                      : isSingle ? sounds->Restart(sound, here)
                                 : sounds->Play(sound, here);
  if (player && way.seconds > 0) player->StopIn(way.seconds);
}

PlayerActBattle::PlayerActBattle() = default;
PlayerActBattle::~PlayerActBattle() = default;

void PlayerActBattle::InitActor(Actor::ID id) {
  selector.actorID = id;
  config.Initialize(id);
}

// Parameters are replaced by fresh ones first and filled in afterwards, so anything set in
// battleParameter or actionParameter before this call is lost. The weapon sequence and the first
// action come last, when the values are complete.
void PlayerActBattle::ReInitBattle() {
  EndSpAttack();
  attacks.CancelAll();
  config.PlayerNotDown = config.IgnoreZOC = false;
  selector.focus = {};
  selector.ghostLink = nullptr;
  actionParameter = {};
  battleParameter = {};
  entityAdapter.movement = {};
  entityAdapter.Land();
  latch_ = {};
  m_bDamage = m_bDamageShieldInvalid = m_bFirstHitNormalAttack = false;
  isJustAttack_ = isJustAttackWanted_ = false;
  justAttackMark_ = nullptr;
  statusAilment.ReInit();

  constexpr std::array first{eAtkChrID::ePC_Atk, eAtkChrID::eNpc_St, eAtkChrID::eGhost_St};
  // Each actor has a block of attack ids starting at its entry in first, and type is the offset
  // into it. Type 2 gives ePC_Atk + 2 for the player and eNpc_St + 2 for the friend, so the blocks
  // must keep the order of ePcAtkChrIdType.
  for (int type = 0; type < static_cast<int>(ePcAtkChrIdType::eNUM); ++type) {
    const auto attacker = static_cast<int>(first[static_cast<std::size_t>(selector.actorID)]) + type;
    battleParameter.attackParameter.SetAtkID(static_cast<ePcAtkChrIdType>(type),
                                             InitialAtkID(static_cast<eAtkChrID>(attacker)));
  }
  // Half of the player's maximum HP for each kind of actor: with 900 HP the super armor is set to
  // 450.
  battleParameter.superArmor.Set(Global::questPlayer->GetMaximumHP() / 2);
  battleParameter.recoveryCP.m_RecoveryIntervalCP = GetRecoverIntervalCP();

  auto& attacker = battleParameter.m_AtkParam;
  auto& receiver = battleParameter.m_RcvParam;
  // Only the player gets receiver values from the quest; for friend and ghost the receiver keeps
  // the defaults of the cleared battleParameter.
  switch (selector.actorID) {
    case Actor::ID::Player:
      TowerQuest::StartBattle();
      attacker = Global::questPlayer->MakeAttackerParam();
      receiver = Global::questPlayer->MakeRecieverParam();
      receiver.m_AddonResistRatio = 1.5f;
      IsEnableNormalAttackMoveAssist = Global::quest->IsEnableBattleAutoMove;
      break;
    case Actor::ID::Friend: attacker = Global::questFriend->MakeAttackerParam(); break;
    case Actor::ID::Ghost:
      // The ghost copies the player first, because its attack values are then made from that copy.
      Global::questGhost->CloneQuestPlayer(*Global::questPlayer);
      attacker = Global::questGhost->MakeAttackerParam();
      break;
  }
  // These follow the switch because it assigns the attacker as a whole and would overwrite them.
  // The owner pointer leads into this object's own battleParameter, so that must stay in place
  // while attacks use it.
  attacker.m_WepSupportRatio = 1.15f;
  attacker.m_AttributeRatio = 1;
  attacker.m_OwnerRecieverParam = &receiver;

  TakeWeapon();
  SetNextAction(ActID::Idle);
}

void PlayerActBattle::BeginAnew() {
  // Whatever he did waited for clips of the figure before. Who has fallen lies on, to get up when he is revived.
  if (IsAlive() && GetActID() != ActID::Hold) SetNextAction(ActID::Idle);
  // The dead keep lying. Someone still flying back is put straight into Down, since the clip that
  // would have ended the flight belonged to the old figure. The id is written directly, without
  // going through SetNextAction.
  if (!IsAlive() && (GetActID() == ActID::Down || GetActID() == ActID::BlowBack)) {
    actionParameter.CurrentActID = ActID::Down;
    Anime().PlayForceAnimation(A::Down_Lp);
  }
  TakeWeapon();
}

// Replaces the sequence of the weapon held before. Empty hands are passed on as WeaponType::None,
// so this can be called with no weapon equipped.
void PlayerActBattle::TakeWeapon() {
  weapon_ = MakeWeaponSequence(*this, entityAdapter.weapon ? entityAdapter.weapon->Type : Definition::WeaponType::None);
}

void PlayerActBattle::ExitBattle() {
  StopAssist();
  EndSpAttack();
  attacks.CancelAll();
  if (weapon_) weapon_->OnAttackEnd();  // the fight may have ended in the midst of one
  weapon_ = nullptr;
  shiftaRing_ = nullptr;
  config.PlayerNotDown = config.IgnoreZOC = false;
}

// Combo and last attack are forgotten in both directions, so nobody comes back in the middle of a
// combo. Ailments are paused while the actor is off and run on from there.
void PlayerActBattle::Enable(bool isOn) {
  actionParameter.ComboCount = 0;
  actionParameter.m_LastAttackInfo.Reset();
  if (!isOn) {
    EndSpAttack();
    attacks.CancelAll();
  }
  // A charge that is being held is dropped on leaving; otherwise SearchEnemy would go on refusing
  // to change the target after the return.
  if (WeaponInfo* weapon = entityAdapter.weapon; weapon && !isOn) weapon->held.reset();
  entityAdapter.Transform().SetActive(isOn);
  if (auto& figure = entityAdapter.entityPlayer->Figure)
    figure->VisiblePlayer(PlayerFigure::ChangeReason::BattleScene, isOn);
  if (isOn && GetActID() == ActID::Down)  // who has fallen meanwhile lies there, or he could never get up
    Anime().PlayForceAnimation(A::Down_Lp);
  else if (isOn)
    Anime().StartIdle();
  statusAilment.m_AttributeStatus.SetPause(!isOn);
}

// A smaller reset than ReInitBattle: target, ailments, buffs and attack values stay, while motion
// and the current action start over.
void PlayerActBattle::ResetPlayerState() {
  EndSpAttack();
  actionParameter.m_LastAttackInfo.Reset();
  entityAdapter.movement = {};
  entityAdapter.Land();
  SetNextAction(ActID::Idle);
  Anime().StartIdle();
}

// Some ways to be revived make it stronger.
void PlayerActBattle::Revive(bool isBoosted) {
  // HP is filled before anything else, since IsAlive looks at nothing but HP.
  Global::questPlayer->SetHPLimit(Global::questPlayer->GetMaximumHP());
  Global::questPlayer->SetCPLimit(Global::questPlayer->GetMaximumCP());
  Anime().RequestAnimation(A::Down_Ed);
  EffectInstance::Request("RizazOzev", entityAdapter.Node(Node::Hip));
  PlayOnce("Revival");
  // Counted down in frames by LateUpdate, and only while config.IsRestoration is set. A longer
  // protection that is already running is not cut short.
  battleParameter.invincible.AtLeast(250);
  if (!isBoosted) return;
  Global::questPlayer->ActivatePSEBoost(battleParameter.m_AtkParam, battleParameter.m_RcvParam);
  if (PlayerActBattle* partner = Actor::ActBattle(Actor::ID::Friend))
    Global::questFriend->ActivatePSEBoost(partner->battleParameter.m_AtkParam);
  if (buffData) buffData->UpdatePseRatio();
  Global::questPlayer->AddGetGhostGaugePoint_UseResurrectionItem();
}

void PlayerActBattle::Update() {
  Movement& movement = entityAdapter.movement;
  // Cleared at the start of each frame, so whatever needs a forced move has to ask again before
  // Place reads it.
  movement.m_bForcePhysicsMove = false;
  if (!assist_.IsDone()) {
    // The sequence is moved out while it steps, so code it reaches may reset assist_ without
    // destroying what is running. It is put back only if the assist is still on afterwards.
    Sequence assist = std::move(assist_);
    assist.Step();
    if (isAssisting_) assist_ = std::move(assist);
  }
  JudgeInputTouch();
  SearchEnemy();
  UpdateStatus();
  // Buffs run down before UpdateSupport looks at them, so one that expires now loses its ratio in
  // this same frame.
  battleParameter.buffs.Update(GameSystem::GetGameDeltaSecond(), GameSystem::GetGameDeltaFrame());
  if (selector.actorID == Actor::ID::Player) {
    if (!isNotPlayable || !isNotPlayable()) TowerQuest::ReduceHP(*this, GameSystem::GetGameDeltaSecond());
    if (!actionParameter.IsQTEActive()) UpdateSupport();
  }

  Anime().CalcDiffernce(movement.currentMoveVector, movement.motionRotation, entityAdapter.Transform().Rotation());
  const ActID action = GetActID();
  // The distance gathered by an attack counts only during normal attacks and ChipPhotonArts.
  // Cleared elsewhere, it can't push the actor forward in a later action.
  if (!IsNormalAttack(action) && action != ActID::ChipPhotonArts) movement.m_fInAttackMotionTotalMoveDistance = 0;
  if (!IsPanicking())
    movement.currentMoveVector += entityAdapter.Forward() * movement.m_fInAttackMotionTotalMoveDistance;
  movement.IsPseudoTargetCollision = config.IgnoreZOC;
  movement.IsSpeedUp = config.IgnoreZOC && action == ActID::Move;
  movement.IsUnCollision = selector.actorID != Actor::ID::Player;
  movement.IsDisableSnapIntoEnemy = isAssisting_;
  // The wish is used up here even if no combo is running, so a late one can't light up the effect
  // some frames afterwards.
  if (std::exchange(isJustAttackWanted_, false) && IsCombo(action) && action != ActID::ChipSpecialAction) {
    EffectInstance::Request("JustAttackSuccess", entityAdapter.Node(Node::Spine));
    PlayOnce("JustAttack");
  }

  // Act goes first because Place depends on the action and movement it leaves behind. Taps are
  // cleared last, after both have run.
  Act();
  Place();
  ClearTap();
}

void PlayerActBattle::LateUpdate() {
  if (fade_.Update(GameSystem::GetGameDeltaFrame())) entityAdapter.entityPlayer->Figure->SetRenderAlpha(fade_.Alpha());
  UpdateJustAttack();
  attacks.Update(GameSystem::GetGameDeltaFrame());
  // With restoration off, CP, the friend gauge, super armor and invincibility stand still, while
  // fades and attacks above carry on.
  if (!config.IsRestoration) return;
  UpdateCP();
  UpdateFriendGauge();
  battleParameter.superArmor.Update(GameSystem::GetGameDeltaSecond());
  battleParameter.invincible.Update(GameSystem::GetGameDeltaFrame());
}

// Ailments decide what the character does.
void PlayerActBattle::UpdateStatus() {
  using Result = eAttrStatusManagerResult;
  auto& status = statusAilment.m_AttributeStatus;
  const float frames = GameSystem::GetGameDeltaFrame();
  const bool isGuarded = IsStoreSkillInvincible();
  const Result result = status.Update(frames);
  // Taken before the ailment strikes. Later checks ask GetActID() anew, because the damage or
  // knock back below may have changed the action.
  const ActID action = GetActID();

  // Panic mixes up the ways all the time.
  panicTurn_ = IsPanicking() ? (panicTurn_ + Calc::GetIRandom(1, 3)) % 4 : 0;

  if (result == Result::eSubAction && !isGuarded) {
    if (status.GetDamageRatio() > 0) AbnormalDamage(status.GetDamageRatio());
    const bool isHit = action == ActID::Damage || action == ActID::BlowBack || action == ActID::Down ||
                       action == ActID::Hold || action == ActID::QTEEscape;
    // The damage above is dealt even if the actor doesn't flinch. Actions that are already a
    // reaction to a hit, a QTE and both kinds of strong armor are not interrupted.
    if (status.EnableKnockBack() && !isHit && !actionParameter.IsQTEActive() && !IsEnableHyperArmor() &&
        !battleParameter.m_IsEnableExtraSuperArmor)
      SetNextAction(status.IsShockDown() && !ChipFunction::IsDownInvalidity() ? ActID::BlowBack : ActID::Damage);
  }
  if ((result == Result::eStateStart || result == Result::eStateChange) && statusAilment.IsFrozen()) {
    SetNextAction(ActID::Idle);
    Anime().StartIdle();
  }

  const Result stun = status.UpdateObstructionState(frames);
  // A stun takes hold only from Idle, so it doesn't break off another action. Its end likewise
  // leaves Shock only if the actor is still in it.
  if ((stun == Result::eStateStart || stun == Result::eStateChange) && !statusAilment.IsFrozen() &&
      GetActID() == ActID::Idle)
    SetNextAction(ActID::Shock);
  if (stun == Result::eStateEnd && GetActID() == ActID::Shock) SetNextAction(ActID::Idle);

  if (status.UpdateSpecialState(frames) != Result::eStateStart) return;
  if (statusAilment.Is(eSpecialState::eImpaledPrey)) {
    Anime().StartIdle();  // whoever is being thrown would never stand again
    entityAdapter.Land();
    entityAdapter.movement.currentVelocity = {};
    SetNextAction(ActID::Hold);
  }
  if (statusAilment.Is(eSpecialState::eWirelock)) {
    SetNextAction(ActID::Idle);
    Anime().StartIdle();
  }
}

// What the player's side has lent ends with its time.
void PlayerActBattle::UpdateSupport() {
  auto& buffs = battleParameter.buffs;
  auto& attacker = battleParameter.m_AtkParam;
  auto& receiver = battleParameter.m_RcvParam;
  // Clearing the slot along with the ratio makes this happen once for each chip. The neutral value
  // here is 1, whereas the assist and extend ratios below go back to 0.
  const auto end = [](ChipSlot& chip, float& ratio) {
    if (chip != ChipSlot::None && !ChipFunction::IsChipActivated(chip)) {
      chip = ChipSlot::None;
      ratio = 1;
    }
  };
  end(buffs.shifta, attacker.m_SupportRatio);
  end(buffs.deband, receiver.m_SupportRatio);
  if (!buffs.ghostAssistShifta.IsActive()) attacker.m_GhostAssistSupportRatio = 0;
  if (!buffs.ghostAssistDeband.IsActive()) receiver.m_GhostAssistSupportRatio = 0;
  if (!buffs.playerExtendShifta.IsActive()) attacker.m_ExtendSupportRatio = 0;
  if (!buffs.ghostAssistExtendShifta.IsActive()) attacker.m_GhostAssistExtendSupportRatio = 0;
  // Two buffs share one ring: it fades when both have run out, and is created only if none is
  // there yet, so renewing a buff doesn't stack rings.
  if (!buffs.playerExtendShifta.IsActive() && !buffs.ghostAssistExtendShifta.IsActive())
    shiftaRing_ = nullptr;
  else if (ParticleEffectManager* effects = Global::particleEffectManager; effects && !shiftaRing_)
    shiftaRing_ = FadeAtEnd(
        effects->CreateLoop_Target({ParticleEffectManager::Category::PhotonArts, "JetBoots_PA01_ShiftaGround"},
                                   effects->None, &entityAdapter.Transform(), {}, {}, {.DisableAttachRotation = true}));
  if (!buffs.classSkillPowerUp.IsActive()) attacker.m_ClassSkillWepSupportRatio = 1;
  const bool isSupported = ChipFunction::IsSupported();
  attacker.m_ChipSupportRatio = isSupported ? 1.65f : 0;
  receiver.m_ChipSupportRatio = isSupported ? 2.25f : 0;
  attacker.m_PATELinkSkillBaseParamUpRatio = buffs.linkSkillBaseAttackUp.CalcParameterUpTotalRatio();
  receiver.m_PATELinkSkillBaseParamUpRatio = buffs.linkSkillBaseDefenseUp.CalcParameterUpTotalRatio();
}

void PlayerActBattle::Place() {
  // A held actor takes its place from the enemy, so normal movement is skipped entirely. In the
  // first frame after the hold, the exchange below sets it upright once, as the hand may have left
  // it tilted.
  if (GetActID() == ActID::Hold) return FollowHolder();
  if (std::exchange(actionParameter.IsCarried, false)) entityAdapter.StandUpright();
  SceneObject& transform = entityAdapter.Transform();
  const WeaponInfo* weapon = entityAdapter.weapon;
  const bool mayTurn = !statusAilment.IsFrozen() && (!weapon || !weapon->held || weapon->held->mayTurn);
  const Vec3 old = transform.Position();
  Movement& movement = entityAdapter.movement;
  // Friend and ghost never use the forced move. This must precede passesEnemies, which reads the
  // result: a hidden player passes through enemies unless physics is forced.
  movement.m_bForcePhysicsMove &= !movement.IsUnCollision;
  movement.passesEnemies = movement.IsUnCollision ||
                           (config.IgnoreZOC && (GetActID() == ActID::Move || IsAvoid(GetActID()))) ||
                           (fade_.IsHidden() && !movement.m_bForcePhysicsMove);
  entityAdapter.UpdateNormalTransform(GetSelfTargetEnemy(), mayTurn);
  // Being blown back is not counted as distance moved.
  if (SSPCollector && GetActID() != ActID::BlowBack)
    SSPCollector->Notify_MovingDistance(Ground::Distance(old, transform.Position()),
                                        ChipFunction::IsStoreSkillScoreBoost());
}

// The hand of the enemy that holds it carries its body, whose middle is there.
void PlayerActBattle::FollowHolder() {
  // Set even if the enemy is already gone, so Place still straightens the body after the hold.
  actionParameter.IsCarried = true;
  const EnemyActBase* enemy = TargetCollection::Current().GetEnemy(actionParameter.HoldEnemyIndex);
  if (!enemy) return;
  if (statusAilment.Is(eSpecialState::eImpaledPrey)) return entityAdapter.StandUpright();
  const SceneObject* hand = enemy->GetHoldTransform();
  if (!hand) return;
  SceneObject& body = entityAdapter.Transform();
  body.Rotation(hand->Rotation());
  // The origin is at the feet, so the body is shifted by half its height along the hand's own up
  // axis. With a height of 1.8 and an upright hand at 3, the feet go to 2.1.
  body.Position(hand->Position() - hand->Rotation() * Up * (0.5f * entityAdapter.GetDamageHeight()));
}

void PlayerActBattle::UpdateCP() {
  GlobalQuestPlayer& points = *Global::questPlayer;
  auto& [wait, interval] = battleParameter.recoveryCP;
  if (!ActorControlPanel::AutoRecoverCP || points.GetCurrentCP() >= points.GetMaximumCP() ||
      statusAilment.Is(eSpecialState::eImpaledPrey))
    return;
  // The wait runs out before the interval starts to count. The update that brings a timer to zero
  // still returns, so the point comes with the next one, and at most one point is gained in each
  // update.
  if (float& timer = wait > 0 ? wait : interval; timer > 0) {
    timer -= GameSystem::GetGameDeltaFrame();
    return;
  }
  points.AddCPLimit(1);
  interval = GetRecoverIntervalCP();
  // Bonuses divide the interval one after another, so they multiply: 6 frames with ratios of 1.5
  // and 2 become 2. A ratio of 0 means no bonus and is skipped, which also avoids dividing by
  // zero.
  if (const float ratio = points.GetPSE().Cp; ratio != 0) interval /= ratio;
  if (m_bIsEnableTowerQuest)
    if (const float more = points.BonusPanelEffect.CPRecoverySpeedUpBonusRatio(); more != 0) interval /= more;
  if (const float bonus = Global::player->GetOPRecoveryBonus(Definition::BuffID::CPRecoveryUP); bonus > 1)
    interval /= bonus;
  ChipFunction::GetRecoveryIntervalCP(interval);
}

bool PlayerActBattle::IsAlive() const { return Global::questPlayer->GetCurrentHP() > 0; }
bool PlayerActBattle::IsPanicking() const {
  return statusAilment.m_AttributeStatus.EnablePanic() && !IsStoreSkillInvincible();
}
bool PlayerActBattle::IsPreparedForResult() const {
  return entityAdapter.IsGrounded && Anime().GetCurrentAnimID() == A::Idle;
}
bool PlayerActBattle::IsDeadMotion() const {
  return Anime().GetCurrentAnimID() == A::Blow_Ed || Anime().GetCurrentAnimID() == A::Down_Lp;
}

EnemyActBase* PlayerActBattle::GetSelfTargetEnemy() const {
  return TargetCollection::Current().GetEnemy(selector.GetFocus().TargetEnemyIndex);
}

void PlayerActBattle::SearchEnemy(bool isBattleStart) {
  if ((isNotPlayable && isNotPlayable()) || !config.AvailableSearchEnemy) return;
  if (const WeaponInfo* weapon = entityAdapter.weapon; weapon && weapon->held) return;
  // A reference, so the assignments below change the focus itself. An index of -1 means no target.
  int& target = selector.focus.TargetEnemyIndex;
  const EnemyActBase* now = GetSelfTargetEnemy();
  // A new enemy is looked for only if the target is lost or in stealth. With target 2 lost and 5
  // nearest, 5 is taken; with nobody left the target becomes -1. Otherwise a flick may choose a
  // neighbour, and without one the target stays.
  const bool isLost = EnemyNavigation::IsTargetLost(target);
  const int nearest = isLost || (now && now->IsStealth())
                          ? EnemyNavigation::SearchNearAliveEnemy(entityAdapter.Transform().Position())
                          : -1;
  // One that has withdrawn stays the target as long as there is nobody else.
  if (isLost || nearest != -1) {
    actionParameter.m_bDeadTargetChange = !isBattleStart;
    target = nearest;
  } else {
    using Direct = UIFlick::FlickDirectID;
    int next = -1;
    if (latch_.target == Direct::Left || latch_.target == Direct::Right)
      next = EnemyNavigation::SearchNeighbor(target, latch_.target == Direct::Left);
    else if (latch_.target == Direct::Back)
      next = EnemyNavigation::SearchQuickTurnNeighbor();
    if (next == -1) return;
    target = next;
  }
  if (target != -1) TargetCollection::Current().CalcLastEnemy(target);
}

void PlayerActBattle::LoseTarget() {
  ClearTargetHold();
  selector.focus = {};
}

// Measured with the actor's radius taken into account. Overlap counts as 0, so -0.3 becomes 0, and
// having no target gives 0 as well; callers that must tell these apart have to ask
// GetSelfTargetEnemy.
float PlayerActBattle::GetTargetEnemyDistance() const {
  const EnemyActBase* target = GetSelfTargetEnemy();
  if (!target) return 0;
  return std::max(Battle::Navigation::GetEnemyDistance(entityAdapter.Transform(), *target, entityAdapter.GetRadius()),
                  0.0f);
}
