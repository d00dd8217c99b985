/*
 * Runs three kinds of state side by side on a fighter: an ailment, a stun and a special state.
 * Each works in two steps: a Calculation method draws whether a hit brings the state and only
 * notes its id, and the next matching Update starts it and reports start, change or end. The
 * random draws for a new state thus happen at the hit, while timers and effects change in the
 * updates. Pausing stops the updates of all three, but the tints go on.
 */
#include "battle/attribute_status_manager.hpp"

#include <cmath>

#include "base/change.hpp"
#include "battle/actor/tower_quest.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/battle_ui.hpp"
#include "battle/special_ailment.hpp"
#include "content/regulation_database.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"
#include "ui/frame.hpp"

namespace BattleUtility {
namespace {
using Result = eAttrStatusManagerResult;

Ref<const Contents::Regulation::Element_AbnormalVeltraneCustom::Information> Find(int id) {
  return id < 0 ? nullptr : Contents::Regulation::Database::GetInformation_ElementAbnormalVeltraneCustom(id);
}
// The comparison is strict, so a chance of 0 never succeeds.
bool Draw(float percentage) { return Calc::GetFRandom() < percentage / 100; }

void Announce(int ailment, bool isPlayer) {
  if (BattleUI* ui = GameSystem::battleUI) ui->InformAilment(ailment, isPlayer);
}
}  // namespace

AttributeStatusManager::AttributeStatusManager(eOwnerType owner) : m_OwnerType(owner) {}
AttributeStatusManager::~AttributeStatusManager() = default;

void AttributeStatusManager::Init(const Resist& resist) {
  resist_ = resist;
  ResetAllState();
  previous_ = eAttributeState::eInvalid;
  // This must come after ResetAllState, which raises isStunOver_ when a stun was active; otherwise
  // the next update would report the end of a stun from before.
  isPaused_ = isHit_ = isStunOver_ = false;
}

// Answers whether the ailment takes hold; it starts with the next Step. A percentage of 0 means
// that the chance in the row counts. If several succeed before that Step, the last one wins.
bool AttributeStatusManager::CalculationStatus(int id, float percentage) {
  // Set before any check, because a hit breaks a freeze even if it brings no ailment.
  isHit_ = true;
  auto row = Find(id);
  // ElType counts from 1 and the states from 0, so ElType 1 is the first state. A missing row
  // gives -1 and is refused, as are the numbers of stun and special states.
  const int number = row ? row->ElType - 1 : -1;
  if (number < 0 || number >= static_cast<int>(eAttributeState::eMax)) return false;
  const auto state = static_cast<eAttributeState>(number);
  if (!Draw(CalculateChance(state, percentage == 0 ? row->ActivePercentage : percentage)) || IsResisted(state))
    return false;

  const bool isPlayer = m_OwnerType == eOwnerType::ePlayer;
  Announce(number, isPlayer);
  next_ = id;
  if (!isPlayer) {
    // CalculateChance uses this count to make the next time less likely.
    ++m_AttributeOccurrenceCount[number];
    if (auto* counts = EnemyActBase::Statistics()) ++counts->PlayerActionData.abnormalCount[number];
  }
  return true;
}

float AttributeStatusManager::CalculateChance(eAttributeState state, float percentage) const {
  const auto number = static_cast<std::size_t>(state);
  // Picked by the number of the state, in which poison comes before panic. The order here must
  // follow the enum.
  const float factor =
      std::array{resist_.burn, resist_.freeze, resist_.shock, resist_.mirage, resist_.poison, resist_.panic}[number];
  if (m_OwnerType == eOwnerType::ePlayer) {
    // Chips change the chance through the reference, so the call has to come before the product.
    ChipFunction::GetAbnormalInvalidProbability(state, percentage);
    return ChipFunction::IsStepDefenseAbnormal() ? 0 : percentage * factor;
  }
  ChipFunction::GetAbnormalProbability(state, static_cast<float>(AbnormalBasicValue[number]), percentage);
  percentage *= factor;
  // An enemy gets used to an ailment.
  if (percentage != 0 && resist_.attributeRegist != -1) {
    // With attributeRegist at 1 and three earlier times, 0.7 remains, so 25 percent becomes 17.5
    // and is rounded up to 18. After ten times the clamp still leaves 1 percent. A chance that was
    // already 0 skips this, or the clamp would lift it to 1. The value -1 turns the habit off.
    const float rest = resist_.attributeRegist - 0.1f * static_cast<float>(m_AttributeOccurrenceCount[number]);
    percentage = std::clamp(std::ceil(percentage * rest), 1.0f, 100.0f);
  }
  if (Global::quest->IsEternalTower()) TowerQuest::CalcTowerQuestResistAbnormalPercentage(state, percentage);
  return percentage;
}

// The player's resistance against the element that brings the ailment.
bool AttributeStatusManager::IsResisted(eAttributeState state) const {
  if (m_OwnerType != eOwnerType::ePlayer) return false;
  const auto& resist = Global::questPlayer->Resist;
  const float value = std::array{
      resist.Fire, resist.Ice, resist.Thunder, resist.Wind, resist.Dark, resist.Light}[static_cast<std::size_t>(state)];
  // A second draw, made only after the ailment has won its own: a value of 20 turns away about a
  // fifth of them. Zero is checked first because the comparison includes equality, and a draw of
  // exactly 0 would resist.
  return value != 0 && Calc::GetFRandom() <= value / 100;
}

bool AttributeStatusManager::NoDamageCalculationStatus(int id, float percentage) {
  auto row = Find(id);
  // Another freeze on a frozen owner is dropped before CalculationStatus can note a hit, which
  // would end the freeze or start it afresh.
  const bool isFrozenAgain = row && row->ElType - 1 == static_cast<int>(eAttributeState::eFreeze) &&
                             m_AttributeState == eAttributeState::eFreeze;
  return row && !isFrozenAgain && CalculationStatus(id, percentage);
}

Result AttributeStatusManager::Update(float frames) {
  const float seconds = Frame::FrameToSecond(frames);
  // The step comes before the tints, so that they already follow the new state in the same frame.
  // The previous tint can only fade out.
  const Result result = IsPause() ? Result::eInvalid : Step(seconds);
  tint_.Step(seconds, IsActiveState());
  lastTint_.Step(seconds, false);
  return result;
}

Result AttributeStatusManager::Step(float seconds) {
  // Taken and cleared in every step, also when an ailment starts. So the hit that brings a freeze
  // doesn't break it in the following step.
  const bool isHit = std::exchange(isHit_, false);
  if (next_ != None) return Start(std::exchange(next_, None));
  if (!IsActiveState()) return Result::eInvalid;
  const bool isOver = CountDown(timer_, seconds);  // one without a duration stays
  if (isOver || (isHit && m_AttributeState == eAttributeState::eFreeze)) return End();
  if (!CountDown(subTimer_, seconds)) return Result::eInvalid;
  // The interval starts again for each ailment, even for those that then report nothing. Panic
  // works again only on the player.
  ResetSubTimer();
  const bool worksAgain = m_AttributeState == eAttributeState::eBurn || m_AttributeState == eAttributeState::eShock ||
                          m_AttributeState == eAttributeState::ePoison ||
                          (m_AttributeState == eAttributeState::ePanic && m_OwnerType == eOwnerType::ePlayer);
  return worksAgain ? Result::eSubAction : Result::eInvalid;
}

Result AttributeStatusManager::Start(int id) {
  auto row = Find(id);
  if (!row) return Result::eInvalid;
  previous_ = m_AttributeState;
  m_AttributeState = static_cast<eAttributeState>(row->ElType - 1);
  timer_ = static_cast<float>(row->Duration);
  subTimer_ = interval_ = static_cast<float>(row->SubDuration);
  // The meaning of this share depends on the ailment: 5 in the table is 0.05 as damage for burn
  // and poison, but a chance for shock and mirage. Poison sets its second value and then falls
  // through to the damage.
  const float value = row->PercentageArg0 / 100;
  effect_ = {};
  switch (m_AttributeState) {
    case eAttributeState::ePoison: effect_.cureResist = row->PercentageArg1 / 100; [[fallthrough]];
    case eAttributeState::eBurn: effect_.damage = value; break;
    case eAttributeState::eShock: effect_.shockDown = value; break;
    case eAttributeState::eMirage: effect_.miss = value; break;
    default: break;
  }
  // The running tint is handed over to fade out, but only if no older one is still fading; in that
  // case the older one stays and the running one is dropped. This must happen before tint_.Start
  // overwrites it.
  if (tint_.GetStrength() > 0 && lastTint_.GetStrength() <= 0) {
    lastTint_ = tint_;
    lastTint_.Restart();
  }
  tint_.Start(m_AttributeState);
  return previous_ == eAttributeState::eInvalid ? Result::eStateStart : Result::eStateChange;
}

Result AttributeStatusManager::End() {
  // Saved first, because ResetState clears the current state.
  previous_ = m_AttributeState;
  ResetState();
  return Result::eStateEnd;
}

// Also drops an ailment that was drawn but hasn't started. The tint isn't touched; it fades by
// itself once no state is active. Nothing is reported here, only through End.
void AttributeStatusManager::ResetState() {
  m_AttributeState = eAttributeState::eInvalid;
  effect_ = {};
  timer_ = subTimer_ = interval_ = 0;
  next_ = None;
}

bool AttributeStatusManager::CalculationObstructionState(int id, float percentage) {
  auto row = IsPause() ? nullptr : Find(id);
  // Only the stun gets through, so a row for an ailment or a special state is refused.
  if (!row || row->ElType - 1 != static_cast<int>(eObstructionState::eStan)) return false;
  if (percentage == 0) percentage = row->ActivePercentage;
  const bool isPlayer = m_OwnerType == eOwnerType::ePlayer;
  if (isPlayer) {
    ChipFunction::GetAbnormalInvalidProbability(percentage);
    if (ChipFunction::IsStepDefenseAbnormal()) percentage = 0;
  }
  if (!Draw(percentage)) return false;
  Announce(static_cast<int>(eObstructionState::eStan), isPlayer);
  nextStun_ = id;
  return true;
}

Result AttributeStatusManager::UpdateObstructionState(float frames) {
  if (IsPause()) return Result::eInvalid;
  // The noted id is taken out at once, so a stun starts only once. None has to lead Find to null
  // for the usual case.
  if (auto row = Find(std::exchange(nextStun_, None))) {
    const bool wasStunned = IsActiveObstructionState();
    m_ObstructionState = eObstructionState::eStan;
    stunTimer_ = static_cast<float>(row->Duration);
    // A new stun starts with its full duration: cuts and dragging from before don't count, and an
    // end not yet reported is swallowed.
    stunCut_ = dragged_ = 0;
    isStunOver_ = false;
    return wasStunned ? Result::eStateChange : Result::eStateStart;
  }
  if (IsActiveObstructionState()) {
    // The cut is used up once, on top of the frame: a cut of 0.5 in a frame of 0.02 seconds takes
    // off 0.52.
    stunTimer_ -= Frame::FrameToSecond(frames) + std::exchange(stunCut_, 0);
    if (stunTimer_ <= 0) ResetObstructionState();
  }
  // The end is reported from the flag and not from the timer, so a stun ended from outside is also
  // reported, and just once.
  if (!std::exchange(isStunOver_, false)) return Result::eInvalid;
  return Result::eStateEnd;
}

void AttributeStatusManager::ResetObstructionState() {
  // The flag is added to, not set, so a second reset before the next update doesn't lose the end.
  isStunOver_ |= IsActiveObstructionState();
  m_ObstructionState = eObstructionState::eInvalid;
  nextStun_ = None;
}

void AttributeStatusManager::ResetAllState() {
  ResetState();
  ResetObstructionState();
  ResetSpecialState();
}

// While one lasts, only the same can come again. Every other hit is one that the player has to bear with it.
bool AttributeStatusManager::CalculationSpecialState(int id, int enemyIndex, float percentage) {
  if (IsPause()) return false;
  auto row = Find(id);
  const int number = row ? row->ElType - 1 : -1;
  // This is a range check, so the special states must stay next to each other in the enum.
  const bool isSpecial =
      number >= static_cast<int>(eSpecialState::eChipSealed) && number <= static_cast<int>(eSpecialState::eImpaledPrey);
  if (isSpecial && (!IsActiveSpecialState() || number == static_cast<int>(m_SpecialState))) {
    if (percentage == 0) percentage = row->ActivePercentage;
    ChipFunction::GetAbnormalInvalidProbability(percentage);
    if (!ChipFunction::IsStepDefenseAbnormal() && Draw(percentage)) {
      nextSpecial_ = id;
      specialEnemy_ = enemyIndex;
      return true;
    }
    // A capture bomb that fails its draw ends here and doesn't count as a hit on the running
    // state. Other failed or unsuitable hits go on to Suffer.
    if (number == static_cast<int>(eSpecialState::eCaptureBomb)) return false;
  }
  if (special_) special_->Suffer();
  return false;
}

Result AttributeStatusManager::UpdateSpecialState(float frames) {
  if (IsPause()) return Result::eInvalid;
  if (auto row = Find(std::exchange(nextSpecial_, None))) {
    const bool wasActive = IsActiveSpecialState();
    const auto state = static_cast<eSpecialState>(row->ElType - 1);
    // The running state may take the new row itself. If Renew refuses, it is built anew, and Make
    // is told by its last argument that the same state came before.
    if (state == m_SpecialState && special_->Renew(*row)) return Result::eStateChange;
    special_ = nullptr;  // it ends before the next one begins
    special_ = SpecialAilment::Make(state, *row, specialEnemy_, state == m_SpecialState);
    m_SpecialState = state;
    return wasActive ? Result::eStateChange : Result::eStateStart;
  }
  if (!special_ || !special_->Step(Frame::FrameToSecond(frames))) return Result::eInvalid;
  ResetSpecialState();
  return Result::eStateEnd;
}

void AttributeStatusManager::ResetSpecialState() {
  special_ = nullptr;
  m_SpecialState = eSpecialState::eInvalid;
  // A state drawn but not yet started is dropped as well, so it can't begin after the reset.
  nextSpecial_ = None;
}
// Being blown back frees from the wirelock only; other special states go on.
void AttributeStatusManager::BlowBackResetState() {
  if (m_SpecialState == eSpecialState::eWirelock) ResetSpecialState();
}

// Adds up the way dragged and answers true once 1000 is reached. The surplus is lost: two drags of
// 600 answer true and leave 0, not 200.
bool AttributeStatusManager::IsDetectDrag(float distance) {
  dragged_ += distance;
  if (dragged_ < 1000) return false;
  dragged_ = 0;
  return true;
}

bool AttributeStatusManager::CheckAttackMiss() const { return Calc::GetFRandom() < effect_.miss; }
bool AttributeStatusManager::IsShockDown() const { return Calc::GetFRandom() < effect_.shockDown; }

// Both tints, by their strengths.
Color AttributeStatusManager::CalcStatusColor() const {
  // The sum is at least 1, so weak tints aren't blown up: strengths of 0.4 and 0.2 keep their
  // shares and the remaining 0.4 counts as 1 in each channel. Strengths of 1 and 0.5 are scaled to
  // two thirds and one third.
  const float sum = std::max(tint_.GetStrength() + lastTint_.GetStrength(), 1.0f);
  const float now = tint_.GetStrength() / sum, last = lastTint_.GetStrength() / sum;
  const Color a = tint_.Calculate(), b = lastTint_.Calculate();
  const auto mix = [&](float x, float y) { return 1 - now - last + now * x + last * y; };
  return {mix(a.r, b.r), mix(a.g, b.g), mix(a.b, b.b)};
}

}  // namespace BattleUtility
