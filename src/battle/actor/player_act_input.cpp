// What the player and the auto battle ask a character to do.
#include <algorithm>
#include <array>

#include "battle/actor/actor_input.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/tower_quest.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/battle_ui.hpp"
#include "battle/special_ailment.hpp"
#include "battle/weapons/weapon_info.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "framework/scene/scene.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_quest_player.hpp"

using namespace BattleUtility;
using ActorPartial::ActID;
using Definition::WeaponType;
using Direct = UIFlick::FlickDirectID;

namespace {
ActID AvoidTo(Direct direction) {
  switch (direction) {
    case Direct::Left: return ActID::AvoidL;
    case Direct::Right: return ActID::AvoidR;
    case Direct::Front: return ActID::AvoidF;
    case Direct::Back: return ActID::AvoidB;
    default: return ActID::Invalid;
  }
}
}  // namespace

namespace ActorInput {
// Picks the switches of whoever asks and reads the one that the caller names by its member
// pointer. A null result means the request is dropped, which is why the callers below test it
// before they pass anything on.
PlayerActBattle* Input::Of(Inputter inputter, bool Config::*isAllowed) const {
  return (inputter == Inputter::AI ? configAI : configPlayer).*isAllowed ? Actor::ActBattle(PlayableActor) : nullptr;
}

void Input::RequestTrg(Inputter by) const {
  if (auto* actor = Of(by, &Config::EnableAttack)) actor->RequestTrg();
}
void Input::RequestTap(Inputter by) const {
  if (auto* actor = Of(by, &Config::EnableAttack)) actor->RequestTap();
}
void Input::RequestHold(Inputter by, float distance) const {
  if (auto* actor = Of(by, &Config::EnableAttack)) actor->RequestHold(distance);
}
void Input::RequestDelayTrg(Inputter by) const {
  if (auto* actor = Of(by, &Config::EnableAttack)) actor->RequestDelayTrg();
}
void Input::RequestRelease(Inputter by) const {
  if (auto* actor = Of(by, &Config::EnableAttack)) actor->RequestRelease();
}
void Input::RequestTwoTouch(Inputter by) const {
  if (auto* actor = Of(by, &Config::EnableTwoTouch)) actor->RequestTwoTouch();
  // Sent even when two touches are switched off, but it then has to pass EnableAttack like any
  // other release.
  RequestRelease(by);  // whatever the first finger has held
}
void Input::RequestFlick(Inputter by, Direct direction) const {
  if (auto* actor = Of(by, &Config::EnableFlick)) actor->RequestFlick(direction, by == Inputter::Player);
}
void Input::RequestTapChipIcon(Inputter by, Definition::Item::ChipSlot slot) const {
  if (auto* actor = Of(by, &Config::EnableChip)) actor->RequestTapChipIcon(slot);
}
void Input::RequestTapTgtChangeIcon(Inputter by, Direct direction) const {
  if (auto* actor = Of(by, &Config::EnableTargetChange)) actor->RequestTapTgtChangeIcon(direction);
}
bool Input::RequestTapFriendIcon(Inputter by) const {
  auto* actor = Of(by, &Config::EnableFriendAssist);
  // False covers both a switched-off friend icon and a request that the character itself has
  // turned down.
  return actor && actor->RequestTapFriendIcon();
}
}  // namespace ActorInput

bool PlayerActBattle::IsDisabled() const {
  // A stun is not listed here: taps, drags and flicks must still get through during one, as they
  // shorten it. The callback is optional, so it is tested for being set before it is called.
  return actionParameter.IsQTEActive() || (isNotPlayable && isNotPlayable()) || statusAilment.IsFrozen();
}

void PlayerActBattle::RequestTap() {
  if (!Takes()) return;
  // During a stun the tap is used up for shortening it and leaves nothing in the latch, so no
  // attack follows from it.
  if (statusAilment.IsStunned()) return statusAilment.m_AttributeStatus.EnableStunShortening();
  // A bow is left out because RequestTrg has its attack latched when the touch begins.
  if (entityAdapter.GetEquippedWeaponType() != WeaponType::BulletBow) latch_.isTaken = latch_.isAttack = true;
}

// A bow is drawn as long as the finger stays.
void PlayerActBattle::RequestTrg() {
  if (!Takes() || statusAilment.IsStunned()) return;
  if (entityAdapter.GetEquippedWeaponType() == WeaponType::BulletBow) latch_.isTaken = latch_.isAttack = true;
  // Assigning the whole struct also drops the charge of an earlier draw. This happens for every
  // weapon, so RequestRelease has to check for a bow again.
  actionParameter.bow = {.IsDrawing = true};
}

void PlayerActBattle::RequestHold(float distance) {
  auto& status = statusAilment.m_AttributeStatus;
  // The distance counts only during a stun, where a drag that the status accepts works like a tap.
  if (Takes() && statusAilment.IsStunned() && status.IsDetectDrag(distance)) status.EnableStunShortening();
}

void PlayerActBattle::RequestRelease() {
  if (!Takes()) return;
  auto& bow = actionParameter.bow;
  // Read before bow is overwritten two lines below, which clears IsChargeComplete.
  const bool isShot = bow.IsChargeComplete && entityAdapter.GetEquippedWeaponType() == WeaponType::BulletBow;
  latch_.isTaken = isShot;
  // Ends the drawing but keeps a charge shot that is already noted. A new one needs a completed
  // charge, a bow in hand and the setting that allows it.
  bow = {.IsChargeShot = bow.IsChargeShot || (isShot && config.AvailableBulletBowCharge)};
}

void PlayerActBattle::RequestTwoTouch() {
  if (!Takes() || entityAdapter.GetEquippedWeaponType() != WeaponType::GunSlash) return;
  // From Idle it may begin at once. Any other action must be open to a cancel by an attack, and
  // the two-touch action cannot be restarted out of itself.
  if (GetActID() == ActID::Idle || (GetActID() != ActID::TwoTouchAction && actionParameter.cancel.ByAttack))
    latch_.isTaken = latch_.isTwoTouch = true;
}

void PlayerActBattle::RequestFlick(Direct direction, bool isPlayer) {
  if (!Takes()) return;
  if (statusAilment.IsStunned()) return statusAilment.m_AttributeStatus.EnableStunShortening();
  latch_.isTaken = latch_.isFlick = true;
  constexpr std::array around{Direct::Back, Direct::Right, Direct::Left, Direct::Front};
  const auto way = std::ranges::find(around, direction) - around.begin();
  // A turn shifts the flick around the list. Left has index 2: with panicTurn_ at 1 it becomes 3,
  // Front, and with 2 it becomes 4 % 4 = 0, Back. A turn of 0 leaves the direction as it was.
  latch_.avoid = AvoidTo(around[static_cast<std::size_t>(way + panicTurn_) % around.size()]);
  if (auto* ailment = statusAilment.m_AttributeStatus.GetSpecialAilment()) ailment->Flick();
  // On a wire there is no way to the side.
  if (statusAilment.Is(eSpecialState::eWirelock) && (latch_.avoid == ActID::AvoidL || latch_.avoid == ActID::AvoidR))
    latch_.avoid = ActID::Invalid;
  if (isPlayer) stateNotifier(selector.actorID, ActorState::Event::Flick);
}

void PlayerActBattle::RequestTapChipIcon(ChipSlot slot) {
  if (!Takes()) return;
  // Only the wish is noted here. Whether the chip can be used, and what it costs, is decided in
  // JudgeInputTouch.
  m_ChipSlot = slot;
  latch_.isTaken = latch_.isChip = true;
}

void PlayerActBattle::RequestTapTgtChangeIcon(Direct direction) {
  // Asks just whether another request is already latched, and leaves out the checks of IsDisabled
  // and of a stun.
  if (latch_.isTaken) return;
  latch_.isTaken = true;
  latch_.target = direction;
}

bool PlayerActBattle::RequestTapFriendIcon() {
  const EnemyActBase* target = GetSelfTargetEnemy();
  // The target is tested for null before its members are read. A refusal leaves the latch
  // untouched, so another request can still take it.
  const bool isPossible = !latch_.isTaken && GameSystem::playerData.IsFriendGaugeMax() &&
                          !actionParameter.IsQTEActive() && target && !target->IsDeadHP() &&
                          !target->m_bDisableDamage && IsAlive() && !statusAilment.Is(eSpecialState::eImpaledPrey);
  if (isPossible) latch_.isTaken = latch_.isFriend = true;
  return isPossible;
}

// At the start of the character's frame. Taps of an attack wait for what it does.
void PlayerActBattle::JudgeInputTouch() {
  if (!latch_.isChip) return;
  const ActID action = IsPermissionAttackState() ? GetBootChipActID(m_ChipSlot) : ActID::Invalid;
  // The latch is not cleared here, so a chip that cannot start yet is tried again with the next
  // call, until ClearTap gives it up.
  if (action == ActID::Invalid) return;
  if (!isAssisting_) {  // what the friend does is no deed of the player's
    if (action == ActID::ChipPhotonArts) ChipFunction::SearchAbilityFunctionPhotonArts();
    if (action == ActID::ChipTechnique || action == ActID::MotionKeepTechnic)
      ChipFunction::SearchAbilityFunctionTechnic();
    ChipFunction::ActionCounterParamUp();
    ChipFunction::SearchAbilityFunctionActive(m_ChipSlot);
  }
  ChipFunction::StartAbilityFunction(m_ChipSlot);
  if (BattleUI* ui = GameSystem::battleUI) ui->SetChipAction(m_ChipSlot, BattleUI::ChipActionID::Push);
  // Plain chips and special actions are left out of the just attack; photon arts and both kinds of
  // technique can earn it.
  const bool isJustAttack = action != ActID::Chip && action != ActID::ChipSpecialAction && IsJustAttackTiming();
  if (isJustAttack) ShowJustAttack();
  SetNextAction(action, isJustAttack);
}

void PlayerActBattle::ClearTap() {
  if (!latch_.isTaken) return;
  // Clears all requests together, which lets the next one in. The slot goes along with them, since
  // it has a meaning only while isChip is set.
  latch_ = {};
  m_ChipSlot = ChipSlot::None;
  actionParameter.m_bSafetyConsumedCP = false;
}

bool PlayerActBattle::IsPermissionAttackState() const {
  const ActID action = GetActID();
  if (action == ActID::Idle) return true;
  // Avoiding has a rule of its own: the animation decides, and the cancel flags are not looked at.
  if (ActorPartial::IsAvoid(action)) return entityAdapter.EnableAvoidAnimAtkCancel();
  return action == ActID::Chip ? actionParameter.cancel.ByChip : actionParameter.cancel.ByAttack;
}

float PlayerActBattle::GetConsumeSpAtkCP(ChipSlot slot) const {
  if (config.CostCPZero) return 0;
  // The steps build on each other, so their order changes the result. Rounding up comes last and
  // only once: a cost of 20 with factors of 0.75 and 1.1 and no other change is 16.5, which makes
  // 17.
  float cost = static_cast<float>(Global::chip->GetPalletAbility(slot).CostCP);
  ChipFunction::GetPalletAbilityCostCP(cost, slot);
  cost *= ChipFunction::GetConsumeCP(slot);
  cost *= ChipFunction::GetNcreaseCP(slot);
  TowerQuest::GetTowerQuestCPReduction(cost);
  ChipFunction::GetStoreSkillReduceCP(cost);
  return std::ceil(cost);
}

// The friend's chip need not fit the player's weapon.
bool PlayerActBattle::IsBootChipAbility(ChipSlot slot) const {
  const auto chip = Global::chip->GetChipBaseData(slot);
  const WeaponInfo* weapon = entityAdapter.weapon;
  // The null test must stay in front, as the next operand reads the chip. Without a weapon the
  // check runs with WeaponType::None. CP that exactly match the cost are enough.
  return chip && GlobalItem::CheckEquipableChip(weapon ? weapon->Type : WeaponType::None, *chip) &&
         !ChipFunction::IsSupportChip(slot) && !ChipFunction::IsChipActivated(slot) &&
         !ChipFunction::IsExclusion(slot) && !ChipFunction::IsAbilityCoolTime(slot) &&
         ChipFunction::IsAbilityFunctionState(slot) &&
         GetConsumeSpAtkCP(slot) <= static_cast<float>(Global::questPlayer->GetCurrentCP());
}

bool PlayerActBattle::IsEnablePossibleEffect(ChipSlot slot) const {
  // Wider than the test in JudgeInputTouch: during any avoid action this is true, even while the
  // animation does not yet allow an attack. A chip can therefore show as possible and still have
  // to wait.
  return IsBootChipAbility(slot) && (ActorPartial::IsAvoid(GetActID()) || IsPermissionAttackState());
}

PlayerActBattle::ActID PlayerActBattle::GetBootChipActID(ChipSlot slot) const {
  // Invalid stands for a chip that cannot be used now, which JudgeInputTouch takes as a reason to
  // wait.
  return IsBootChipAbility(slot) ? ActionOf(slot) : ActID::Invalid;
}

namespace {
GlobalChip::Ability AbilityOf(Definition::Item::ChipSlot slot, bool isOfChild) {
  return isOfChild ? Global::chip->GetPalletChildChipAbility(slot, Definition::LinkSlotID::LinkSlot1)
                   : Global::chip->GetPalletAbility(slot);
}
}  // namespace

int PlayerActBattle::SettingOf(ChipSlot slot) const {
  // Only the lowest byte counts: 259 gives row 3, while 256 gives 0 and so ends as -1.
  const int row = To<int>(AbilityOf(slot, config.ReferenceChildChip).FunctionParam3) & 0xFF;  // the tables count in bytes
  return row == 0 ? -1 : row;  // 0: none
}
Definition::SpAttackID PlayerActBattle::SpAttackOf(ChipSlot slot) const {
  // Follows the same switch as AbilityOf, so that the attack and the function in ActionOf are both
  // taken from the child chip or both from the pallet.
  return config.ReferenceChildChip
             ? PlayerData::GetGhostAttack(slot)
             : static_cast<Definition::SpAttackID>(To<int>(Global::chip->GetPalletAbility(slot).FunctionParam1));
}

PlayerActBattle::ActID PlayerActBattle::ActionOf(ChipSlot slot) const {
  using Definition::FunctionID, Definition::SpAttackID;
  // Matters only for techniques, where it separates the two that keep their motion from the rest.
  // Functions without a case of their own end as a plain Chip.
  const auto id = Definition::WithoutCopy(SpAttackOf(slot));
  switch (AbilityOf(slot, config.ReferenceChildChip).Function) {
    case FunctionID::PhotonArts: return ActID::ChipPhotonArts;
    case FunctionID::SpecialAction: return ActID::ChipSpecialAction;
    case FunctionID::Technic:
      return id == SpAttackID::TEC_Nabarta || id == SpAttackID::TEC_Nazonde ? ActID::MotionKeepTechnic
                                                                            : ActID::ChipTechnique;
    default: return ActID::Chip;
  }
}
