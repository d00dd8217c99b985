// How the friend and the ghost help the player's character.
#include "battle/actor/actor_sequence.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "battle/special_ailment.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest_player.hpp"

using ActorPartial::ActID;

void PlayerActBattle::UpdateFriendGauge() const {
  // A hundred game frames add 0.25 to the first timer, from which the gauge is then set.
  constexpr float eachFrame = 0.0025f;
  if (!ActorControlPanel::ChargeFriendAssistGauge || ActorSequence::IsSoloQuest() ||
      ActorSequence::IsRunningFriendAssist())
    return;
  PlayerData& data = GameSystem::playerData;
  // Remembered before the timer grows, so the sound comes only in the frame in which the gauge
  // becomes full.
  const bool wasFull = data.IsFriendGaugeMax();
  data.AddFrinedTimer(0, eachFrame * GameSystem::GetGameDeltaFrame());
  data.RecoveryFriendAssistGauge(data.m_FriendTimer[0]);
  if (!wasFull && data.IsFriendGaugeMax()) PlayOnce("FriendChargeUp");
}

void PlayerActBattle::CallFriend() {
  GameSystem::playerData.m_FriendTimer = {};
  GameSystem::playerData.RecoveryFriendAssistGauge(0);
  if (auto* ailment = statusAilment.m_AttributeStatus.GetSpecialAilment()) ailment->CallFriend();
  // Whatever else was asked for in this frame is dropped, so that the call does not also start an
  // attack or an avoid.
  latch_ = {};
}

void PlayerActBattle::Appear(ParticleEffectManager::Category category, std::string_view effect, Quat turn) const {
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    effects->CreateOneShot_Direct({category, effect}, effects->None, entityAdapter.Node(Node::Spine), turn);
}
void PlayerActBattle::Wear(ParticleEffectManager::Category category, std::string_view effect, Vec3 offset) const {
  // Takes the body's transform and an offset, where Appear gives a place and a turn of its own.
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    effects->CreateOneShot_Target({category, effect}, effects->None, &entityAdapter.Transform(), offset);
}

bool PlayerActBattle::IsThrownDown() const {
  const auto animation = Anime().GetCurrentAnimID();
  // Once Down_Ed plays, the character is getting up by itself, and GetUp leaves it alone.
  return GetActID() == ActID::BlowBack &&
         (animation == ActorAnimation::AnimationID::Blow_Lp || animation == ActorAnimation::AnimationID::Blow_Ed);
}
void PlayerActBattle::GetUp() {
  if (IsThrownDown()) SetNextAction(ActID::Reversal);
}

void PlayerActBattle::StartAssist(int enemyIndex) {
  // The target is set first. Idle then clears away what the friend was doing, and isAssisting_ is
  // raised before the sequence is made, so that CountTap ignores its taps.
  selector.focus.TargetEnemyIndex = enemyIndex;
  SetNextAction(ActID::Idle);
  Appear(ParticleEffectManager::Category::Action, "FriendAppear", {});
  isAssisting_ = true;
  assist_ = Assist();
}
void PlayerActBattle::StopAssist() {
  isAssisting_ = false;
  // The sequence is dropped at whatever step it was waiting, so nothing in it after that step may
  // be needed for tidying up.
  assist_ = {};
}

// It does what a finger would ask for. Without an enemy it is done at once. Of chips it uses photon arts and
// techniques.
Sequence PlayerActBattle::Assist() {
  constexpr float afterglow = 0.8f;  // seconds that a technique is given to work
  SetNextAction(ActID::ClassSkill);
  UseClassSkill();
  while (GetActID() != ActID::Idle) co_await NextStep;
  // The tap is latched again each frame until the strike has begun. From Idle this leads through
  // StartsAttack, perhaps by way of Move, to Attack1, and then through FindCombo to the next two.
  // If the enemy is gone, all three loops end at once.
  for (const ActID attack : {ActID::Attack1, ActID::Attack2, ActID::Attack3})
    for (; GetActID() != attack && GetSelfTargetEnemy(); co_await NextStep) latch_.isTaken = latch_.isAttack = true;
  const ActID ofChip = GetBootChipActID(ChipSlot::SlotFriend);
  if (ofChip == ActID::ChipPhotonArts || ofChip == ActID::ChipTechnique || ofChip == ActID::MotionKeepTechnic) {
    // The chip is asked for as long as a strike is under way. Without an enemy the action is Idle
    // by now and the loop is skipped.
    for (; ActorPartial::IsNormalAttack(GetActID()); co_await NextStep) {
      m_ChipSlot = ChipSlot::SlotFriend;
      latch_.isTaken = latch_.isChip = true;
    }
  }
  while (GetActID() != ActID::Idle || !entityAdapter.IsGrounded || !attacks.IsIdle()) co_await NextStep;
  if (!actionParameter.m_LastAttackInfo.IsTechnic()) co_return;
  // At 30 frames a second this waits about 24 frames.
  for (float left = afterglow; left > 0; left -= GameSystem::GetGameDeltaSecond()) co_await NextStep;
}

// What the friend's class does for the player.
void PlayerActBattle::UseClassSkill() const {
  const auto skill = Contents::Regulation::Database::GetInformation_FriendAssistClassSkill(
      static_cast<int>(Global::friend_->Avatar.VessaClass));
  // The gifts go to the player's character, not to the one this runs on.
  PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!skill || !player) return;
  using enum ChipEffectRegister::Event;
  auto shown = None;
  if (skill->Attack > 0) {
    // A skill of 20 makes 1.2. The ratio goes into the timed buff and also straight into the
    // attack values.
    const float ratio = 1 + static_cast<float>(skill->Attack) / 100;
    player->battleParameter.buffs.classSkillPowerUp.Start(15, ratio);
    player->battleParameter.m_AtkParam.m_ClassSkillWepSupportRatio = ratio;
    shown = UpAttack;
  }
  if (skill->HP > 0 && ChipFunction::IsFunctionRecoverHP()) {
    player->ActivateRecoverHP(static_cast<float>(skill->HP) / 100, 0.2f);
    ChipFunction::NotifyRecoverHP();
    // One effect is shown for all gifts: that of the attack first, then healing, then CP.
    if (shown == None) shown = UpHeal;
  }
  const auto& points = *Global::questPlayer;
  // With full CP nothing is given, and no effect is shown for it.
  if (skill->CP > 0 && points.GetCurrentCP() < points.GetMaximumCP()) {
    player->ActivateRecoverCP(skill->CP, 0.2f);
    if (shown == None) shown = UpOther;
  }
  if (shown != None) ChipFunction::SetAbilityParticleEffect(Definition::TergetID::Player, shown);
}

// The player's character brings it about, once the gauge is full.
void PlayerActBattle::CallGhost(Contents::Ghost::GhostMaterializeTriggerID moment) const {
  const auto& points = *Global::questPlayer;
  // The slot is that of the last special attack, so callers have to store it before they call. The
  // cheap questions come first, and the ghost is asked about only with a full gauge.
  if (config.AvailableBootGhostAssist && points.GhostMaterializeTriggerID == moment &&
      points.IsGhostMaterializeGaugeFull() &&
      Global::player->IsPossibleMaterializeGhost(m_ActiveSpAttackSlot, Global::friend_->IsGests))
    Global::playerManager->MaterializeGhost(m_ActiveSpAttackSlot);
}

void PlayerActBattle::StartGhostAttack(ChipSlot slot) {
  // Set before the action begins, because the Begin methods take their chip from m_ChipSlot.
  m_ChipSlot = slot;
  SetNextAction(ActionOf(slot));
}
