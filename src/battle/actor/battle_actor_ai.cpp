/*
 * Plays the player's character by requesting the same kind of input that fingers would give.
 * ScriptRecordLoad picks a script by weapon and chips, Activate starts it, and OnFrame then
 * advances one Sequence at a time. When that is done, Think walks the records from next_, lets
 * Judge test their conditions, and Do turns the first fitting one into a new Sequence. Attack,
 * Avoid and Boot share one pattern: wait until the matching May... method agrees, send the
 * request, then wait until it agrees again. Initialize has to come before Activate, which does
 * nothing without the input.
 */
#include "battle/actor/battle_actor_ai.hpp"

#include <array>

#include "base/number.hpp"
#include "battle/actor/entity_player.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/game_system.hpp"
#include "battle/ground.hpp"
#include "battle/hud/battle_ui.hpp"
#include "content/regulation_database.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "definitions/sp_attack_id.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"
#include "model/item/weapon.hpp"
#include "state/global_chip.hpp"
#include "state/global_item.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"

namespace Battle {
namespace {
using namespace Data::ActorAIScript;
using ActorInput::Inputter;
using ActorPartial::ActID;
using Definition::EndTimingID;
using Definition::FunctionID;
using Definition::SpAttackID;
using Definition::Item::ChipSlot;
using Direct = UIFlick::FlickDirectID;
using Condition = Contents::Regulation::ActorAI_ScriptRecord::Condition;
namespace Database = Contents::Regulation::Database;

// The order is the priority: FindChip and FindAttackFor take the first slot that fits, so the
// friend's chip comes last.
constexpr std::array Slots{ChipSlot::Slot1, ChipSlot::Slot2, ChipSlot::Slot3,
                           ChipSlot::Slot4, ChipSlot::Slot5, ChipSlot::SlotFriend};

// What is ready starts; between, three attacks.
std::vector<BattleActorAI::Record> MakeSimpleScript() {
  // Records 2 to 4 keep an empty condition list, which all_of in Think counts as fulfilled, so a
  // round through this script always finds something to do. Param 1 makes Do ask Attack to wait
  // for the right moment; for the two chip records it has no effect.
  std::vector<BattleActorAI::Record> script(5);
  const auto when = [](ConditionID id) {
    Condition condition;
    condition.ConditionID = static_cast<int>(id);
    condition.Param = 1;
    condition.InequalitySign = static_cast<int>(InequalitySign::Equal);
    return std::vector{condition};
  };
  for (auto& record : script) {
    record.ActionID = static_cast<int>(ActionID::ActorAction_NormalAttack);
    record.Param = 1;
  }
  script[0].ActionID = static_cast<int>(ActionID::ActorAction_BootActiveChip);
  script[0].Conditions = when(ConditionID::Bootable_Condition_Active);
  script[1].ActionID = static_cast<int>(ActionID::ActorAction_BootSpAttackChip);
  script[1].Conditions = when(ConditionID::Bootable_Condition_SpAttack);
  return script;
}

// For functions of chips. Calls that pass an ActID reach another overload.
bool IsSpAttack(FunctionID function) {
  return function == FunctionID::SpecialAction || function == FunctionID::PhotonArts || function == FunctionID::Technic;
}

// Rounds up and gives at least 1: 1 of 300 gives (100 + 299) / 300 = 1, 299 of 300 gives 30199 /
// 300 = 100. So 100 doesn't prove that nothing is missing, and 0 of 300 also gives 1. A maximum of
// 0 or less gives 1 instead of a division by zero.
int Percent(int now, int most) { return most > 0 ? std::max((now * 100 + most - 1) / most, 1) : 1; }

// Chips that are good against enemies with ailments: by all attacks, by normal ones, by photon arts and techniques.
constexpr std::array<std::initializer_list<FunctionID>, 3> GoodAgainstAilments{
    {{FunctionID::EffectiveAbnormal, FunctionID::GrantAbnormal_EffectiveAbnormal,
      FunctionID::EffectiveAbnormal_AutoRecoverHP, FunctionID::EffectiveAbnormal_PTStrengthen,
      FunctionID::GAbnormal_EAbnormal_AttrDamagePowerUp},
     {FunctionID::AtkGrantAbnormal_EffectiveAbnormal},
     {FunctionID::PAGrantAbnormal_EffectiveAbnormal}}};

// The simple script would cast techniques that help again and again, though nobody needs them.
bool IsInVain(const PlayerActBattle& actor, ChipSlot slot) {
  const auto chip = Global::chip->GetChipBaseData(slot);
  if (!chip || chip->Static.Function != FunctionID::Technic) return false;
  const auto& ailing = actor.statusAilment.m_AttributeStatus;
  switch (Definition::WithoutCopy(static_cast<SpAttackID>(To<int>(chip->Static.FunctionParam1)))) {
    case SpAttackID::TEC_Resta: return !ChipFunction::IsFunctionRecoverHP();
    case SpAttackID::TEC_Anti:
      // In vain only if all three are inactive; a single one makes the technique worth casting.
      return !ailing.IsActiveState() && !ailing.IsActiveObstructionState() && !ailing.IsActiveSpecialState();
    case SpAttackID::TEC_Shifta:
    // Skipped for as long as the chip's own activation lasts, then cast again.
    case SpAttackID::TEC_Deband: return ChipFunction::IsChipActivated(slot);
    default: return false;
  }
}

// An exclusion doesn't hide a chip that is already activated. Null stands for an empty slot as
// well as for an excluded chip, so callers have to test the result.
auto FindUsable(ChipSlot slot) {
  const bool isExcluded = ChipFunction::IsExclusion(slot) && !ChipFunction::IsChipActivated(slot);
  return isExcluded ? nullptr : Global::chip->GetChipBaseData(slot);
}

// One boss is fought from afar by all who can.
bool IsKeptAtDistance(Definition::WeaponType weapon) {
  using Definition::WeaponType;
  constexpr uint32_t boss = 9126;
  // Other weapons leave here, before the enemies are searched.
  if (weapon != WeaponType::Launcher && weapon != WeaponType::Talis && weapon != WeaponType::BulletBow) return false;
  const auto& enemies = TargetCollection::Current().GetEnemies();
  return std::any_of(enemies.begin(), enemies.end(),
                     [](auto& enemy) { return enemy && enemy->GetEnemyNumber() == boss; });
}

// The first photon art, technique or special action that the weapon is good for.
struct AttackOfChip {
  // Both values together are the key with which ScriptRecordLoad looks up the type of script.
  int function;
  float kind;
};
std::optional<AttackOfChip> FindAttackFor(Definition::WeaponType weapon) {
  for (ChipSlot slot : Slots) {
    const auto chip = Global::chip->GetChipBaseData(slot);
    if (!chip || !IsSpAttack(chip->Static.Function) || !GlobalItem::CheckEquipableChip(weapon, *chip)) continue;
    const auto& rules = chip->Static;
    // The kind is read from another parameter in the first slot, so moving a chip into or out of
    // it can change which script is loaded.
    return AttackOfChip{static_cast<int>(rules.Function),
                        slot == ChipSlot::Slot1 ? rules.FunctionBoostParam1 : rules.FunctionParam1};
  }
  return {};
}

// The character as its target sees it: ahead, beside and behind, each with its left and right half.
int DirectionFrom(const SceneObject& enemy, Vec3 actor) {
  // Gives 0 to 7, even on the left and odd on the right in front and behind; at the sides 2 and 3
  // are left, 4 and 5 right, the higher one being further back. With front (0, 0, 1) and way (0.6,
  // 0, 0.8), ahead is 0.8 and 0.6 >= 0 means right, hence 4. With way (-0.8, 0, -0.6), ahead is
  // -0.6, hence 6. Exactly on the line counts as right.
  const Vec3 way = Ground::Way(enemy.Position(), actor), front = Ground::Way({}, enemy.Rotation() * Forward);
  const float ahead = Dot(way, front);
  const bool isRight = way.x * front.z >= way.z * front.x;
  if (ahead >= 0.9f) return isRight ? 1 : 0;
  if (ahead < -0.5f) return isRight ? 7 : 6;
  return (isRight ? 4 : 2) + (ahead < 0 ? 1 : 0);
}
}  // namespace

void BattleActorAI::Initialize(const ActorInput::Input& input, ActorState::Notifier& notifier) {
  // Only the address is kept, so the input has to outlive this object.
  input_ = &input;
  notifier.Add(this, &BattleActorAI::OnNotify);
}

void BattleActorAI::ScriptRecordLoad() {
  // The distance rule gives just the default type. A gun slash overrides it without a look at the
  // chips; for other weapons the first fitting attack chip decides, if the database knows a type
  // for it.
  const auto worn = Actor::Weapon(Actor::ID::Player);
  const auto weapon = worn ? worn->Static.WeaponType : Definition::WeaponType::None;
  auto type = IsKeptAtDistance(weapon) ? ScriptType::MiddleFire : ScriptType::Other;
  if (weapon == Definition::WeaponType::GunSlash) {
    type = ScriptType::GunSlash;
  } else if (const auto chip = FindAttackFor(weapon)) {
    type = Database::FindBotType_ActorAI_AutoBattleBot(chip->function, chip->kind).value_or(type);
  }
  const auto format = Database::GetFormat_ActorAI_AutoBattleBot(type);
  scriptRecords = format ? format->Information : std::vector<Record>();
  // Must be noted here, since Activate later fills the empty list and the difference could no
  // longer be seen. FindChip needs it to skip techniques that are in vain.
  isSimple_ = scriptRecords.empty();
}

void BattleActorAI::Activate(float delayFrames) {
  actor_ = Actor::ActBattle(Actor::ID::Player);
  if (!actor_ || !input_) return;
  // Think indexes the list without testing whether it is empty, so there has to be a record before
  // the first frame.
  if (scriptRecords.empty()) scriptRecords = MakeSimpleScript();
  isActive_ = actor_->IsActiveAutoAttack = true;
  input_->RequestRelease(Inputter::AI);  // of what the player holds
  delay_ = delayFrames;
  // Begins with the first record and drops whatever an earlier run left unfinished.
  next_ = 0;
  action_ = {};
}

// Whatever it holds, it lets go.
void BattleActorAI::Deactivate() {
  // A second call does nothing. This also protects actor_, which may not be set before the first
  // activation.
  if (!std::exchange(isActive_, false)) return;
  actor_->IsActiveAutoAttack = false;
  input_->RequestRelease(Inputter::AI);
  action_ = {};
}

// After these the script begins again.
void BattleActorAI::OnNotify(Actor::ID actor, ActorState::Event) {
  // Only the position is reset. An action that is under way runs to its end, and the next Think
  // starts at the first record.
  if (actor == Actor::ID::Player) next_ = 0;
}

void BattleActorAI::OnFrame() {
  if (!isActive_ || GameSystem::IsWorldPaused()) return;
  if (delay_ > 0) {
    // A pause doesn't use up the delay. The frame in which it runs out still does nothing: a delay
    // of 2 with steps of 1 lets the third frame act.
    delay_ -= GameSystem::GetGameDeltaFrame();
    return;
  }
  // A newly chosen action gets its first step in the same frame.
  if (action_.IsDone()) action_ = Think();
  action_.Step();
}

// The records follow each other in a circle. When none of them applies, the character steps back, and so it does on a
// wire, which seals its chips until it has struggled free.
Sequence BattleActorAI::Think() {
  if (actor_->statusAilment.Is(BattleUtility::eSpecialState::eWirelock)) return Avoid(Direct::Back, 1);
  // The limit ends the search when no condition holds or when jumps lead in a circle; without it
  // the game would hang here.
  for (int i = 0; i < 100; ++i) {
    // A jump may point past the end, or a shorter script may have been loaded; both lead back to
    // the first record.
    const Record& record = scriptRecords[next_ < scriptRecords.size() ? next_ : 0];
    const bool isLast = &record == &scriptRecords.back();
    // Moved on before the conditions are tested, so that a record that doesn't apply is passed
    // over too.
    next_ = isLast ? 0 : static_cast<std::size_t>(&record - scriptRecords.data()) + 1;
    // All conditions of a record must hold; those with ID 0 are blanks and count as fulfilled.
    const auto applies = [&](const Condition& condition) { return condition.ConditionID == 0 || Judge(condition); };
    if (!std::all_of(record.Conditions.begin(), record.Conditions.end(), applies)) continue;
    const auto action = static_cast<ActionID>(record.ActionID);
    // Targets count from 1: Param 3 leads to index 2, and 0 or less to index 0. In the last record
    // the jump is ignored, and the script goes on at the top.
    if (action == ActionID::GoToNextAction && !isLast) next_ = static_cast<std::size_t>(std::max(record.Param, 1)) - 1;
    // Relies on the order of the enum. GoToNextAction itself lies outside the range, so the loop
    // goes on at the target of the jump.
    if (action > ActionID::GoToNextAction && action <= ActionID::ActorAction_BootActiveChip_NonCt) return Do(record);
  }
  return Avoid(Direct::Back, 1);
}

// Param means frames for waiting, repetitions for avoiding, and for attacks 1 means to wait for
// the moment. It is handed over by value, so the sequence doesn't depend on the record staying in
// place.
Sequence BattleActorAI::Do(const Record& record) {
  switch (static_cast<ActionID>(record.ActionID)) {
    case ActionID::ActorAction_Wait: return Wait(static_cast<float>(record.Param));
    // The chip is chosen now, and Boot keeps to it however long it has to wait. If there is none,
    // Boot ends at once and the script moves on.
    case ActionID::ActorAction_BootSpAttackChip: return Boot(FindChip(Kind::SpAttack));
    case ActionID::ActorAction_BootActiveChip: return Boot(FindChip(Kind::Active));
    case ActionID::ActorAction_BootActiveChip_Ct: return Boot(FindChip(Kind::ActiveCt));
    case ActionID::ActorAction_BootActiveChip_NonCt: return Boot(FindChip(Kind::ActiveNonCt));
    case ActionID::ActorAction_AvoidForward: return Avoid(Direct::Front, record.Param);
    case ActionID::ActorAction_AvoidBack: return Avoid(Direct::Back, record.Param);
    case ActionID::ActorAction_AvoidLeft: return Avoid(Direct::Left, record.Param);
    case ActionID::ActorAction_AvoidRight: return Avoid(Direct::Right, record.Param);
    default: return Attack(record.Param == 1);
  }
}

Sequence BattleActorAI::Wait(float frames) {
  // A stun prolongs the wait beyond its frames.
  for (; frames > 0 || actor_->statusAilment.IsStunned(); co_await NextStep) frames -= GameSystem::GetGameDeltaFrame();
}

// It is over when the next attack may follow.
Sequence BattleActorAI::Attack(bool waitsForMoment) {
  while (!MayAttack(waitsForMoment)) co_await NextStep;
  input_->RequestTrg(Inputter::AI);
  input_->RequestTap(Inputter::AI);
  co_await NextStep;
  // The release is sent and a step passes before the question is asked again. Asked right after
  // the tap, MayAttack could still see the state from before it and end the action too early.
  do {
    input_->RequestRelease(Inputter::AI);  // until the character can hear of it: it would draw its bow for ever
    co_await NextStep;
  } while (!MayAttack(waitsForMoment));
}

bool BattleActorAI::MayAttack(bool waitsForMoment) const {
  const ActID action = actor_->GetActID();
  if (actor_->statusAilment.IsStunned() || action == ActID::Move) return false;
  if (ActorPartial::IsAvoid(action)) return actor_->entityAdapter.EnableAvoidAnimAtkCancel();
  const bool isNormal = ActorPartial::IsNormalAttack(action);
  if (!isNormal && !IsSpAttack(action)) return true;
  // After a normal attack the right moment is required whatever the record says; waitsForMoment
  // makes a difference only after special attacks. A bow time of 1 or more permits the attack
  // without either.
  const bool isMoment = actor_->IsJustAttackTiming() || (!isNormal && !waitsForMoment);
  return (actor_->actionParameter.cancel.ByAttack && isMoment) || actor_->actionParameter.bow.Time >= 1;
}

Sequence BattleActorAI::Avoid(Direct direction, int times) {
  while (!MayAvoid()) co_await NextStep;
  // With 0 or fewer times it just waits until avoiding is possible.
  for (; times > 0; --times) {
    input_->RequestFlick(Inputter::AI, direction);
    // Together with the loop below, two steps pass before MayAvoid is asked, so that it judges the
    // new movement and not the act before the flick.
    co_await NextStep;
    do co_await NextStep;
    while (!MayAvoid());
  }
}

bool BattleActorAI::MayAvoid() const {
  const ActID action = actor_->GetActID();
  const auto& cancel = actor_->actionParameter.cancel;
  if (actor_->statusAilment.IsStunned()) return false;
  if (ActorPartial::IsAvoid(action)) return actor_->entityAdapter.EnableAvoidAnimAtkCancel();
  // Looser than MayAttack: a normal attack is no obstacle, and a special one gives way to either
  // kind of cancel.
  return !IsSpAttack(action) || cancel.ByAttack || cancel.ByAvoid;
}

Sequence BattleActorAI::Boot(ChipSlot slot) {
  if (slot == ChipSlot::None) co_return;
  for (; !MayBoot(slot); co_await NextStep)
    input_->RequestRelease(Inputter::AI);  // the bow that the player has drawn, who may have asked for more at once
  input_->RequestTapChipIcon(Inputter::AI, slot);
  co_await NextStep;
  do co_await NextStep;
  while (!MayBoot(slot));
}

bool BattleActorAI::MayBoot(ChipSlot slot) const {
  const ActID action = actor_->GetActID();
  const auto& cancel = actor_->actionParameter.cancel;
  if (actor_->statusAilment.IsStunned()) return false;
  // Active chips need only the cancel, whereas attack chips also wait for the right moment, so
  // that they continue the combo.
  if (ActorPartial::IsNormalAttack(action) || IsSpAttack(action))
    return cancel.ByAttack && (IsOf(Kind::Active, slot) || actor_->IsJustAttackTiming());
  if (action == ActID::Chip) return cancel.ByChip;
  return !ActorPartial::IsAvoid(action) || actor_->entityAdapter.EnableAvoidAnimAtkCancel();
}

// What another chip excludes doesn't count. Special actions are left to the player.
bool BattleActorAI::IsOf(Kind kind, ChipSlot slot) {
  // ActiveCt and ActiveNonCt split Active by how the effect ends. A special action that is no
  // support chip belongs to no kind: SpAttack names it as an exception, and the active kinds
  // reject it through isSpAttack.
  const auto chip = FindUsable(slot);
  if (!chip) return false;
  const bool isSupport = ChipFunction::IsSupportChip(slot), isSpAttack = IsSpAttack(chip->Static.Function);
  const bool isTimed =
      chip->Static.EndTiming == EndTimingID::TimeProgress || chip->Static.EndTiming == EndTimingID::EndOfBattle;
  switch (kind) {
    case Kind::Support: return isSupport && chip->Static.EndTiming != EndTimingID::Instancy;
    case Kind::SpAttack: return !isSupport && isSpAttack && chip->Static.Function != FunctionID::SpecialAction;
    case Kind::Active: return !isSupport && !isSpAttack;
    case Kind::ActiveCt: return !isSupport && !isSpAttack && isTimed;
    case Kind::ActiveNonCt: return !isSupport && !isSpAttack && !isTimed;
  }
  return false;
}
ChipSlot BattleActorAI::FindChip(Kind kind) const {
  // Active chips that are already running are passed over. Only ActiveNonCt also demands that the
  // chip can start right now; for the other kinds a chip may be found that can't yet, which is why
  // canBoot in Judge asks once more.
  for (ChipSlot slot : Slots)
    if (IsOf(kind, slot) &&
        !(kind == Kind::SpAttack ? isSimple_ && IsInVain(*actor_, slot) : ChipFunction::IsActiveChipActivated(slot)) &&
        (kind != Kind::ActiveNonCt || actor_->IsBootChipAbility(slot)))
      return slot;
  return ChipSlot::None;
}
int BattleActorAI::CountChips(Kind kind, bool onlyIdle) const {
  return static_cast<int>(std::count_if(Slots.begin(), Slots.end(), [&](ChipSlot slot) {
    return IsOf(kind, slot) && !(onlyIdle && ChipFunction::IsChipActivated(slot));
  }));
}

bool BattleActorAI::Judge(const Condition& condition) const {
  const auto sign = static_cast<InequalitySign>(condition.InequalitySign);
  const int param = condition.Param;
  const auto compare = [&](int value, int with) {
    switch (sign) {
      case InequalitySign::OrMore: return value >= with;
      case InequalitySign::OrLess: return value <= with;
      case InequalitySign::Equal: return value == with;
      case InequalitySign::NotEqual: return value != with;
      case InequalitySign::LessThan: return value < with;
      case InequalitySign::GreaterThan: return value > with;
      // An unknown sign fulfils nothing.
      default: return false;
    }
  };
  // Something is so or not; nothing is more or less so.
  const auto is = [&](bool value, bool wanted) {
    return (sign == InequalitySign::Equal || sign == InequalitySign::NotEqual) &&
           (value == wanted) == (sign == InequalitySign::Equal);
  };
  // Param 1 asks for yes, any other value for no. With 0 and Equal the condition holds when the
  // value is false.
  const auto flag = [&](bool value) { return is(value, param == 1); };
  const auto canBoot = [&](Kind kind) {
    const ChipSlot slot = FindChip(kind);
    return slot != ChipSlot::None && actor_->IsBootChipAbility(slot);
  };
  // Also true without any chip of the kind, as then none is idle.
  const auto isAllOn = [&](Kind kind) { return CountChips(kind, true) == 0; };

  const GlobalQuestPlayer& points = *Global::questPlayer;
  const EnemyActBase* target = actor_->GetSelfTargetEnemy();
  const auto* act = dynamic_cast<const EnemyAct*>(target);
  // -1 stands for no ailment, but equally for no target or one that is not an EnemyAct, as the
  // cast then gives null.
  const int enemyState = act ? static_cast<int>(act->m_StatusManager.GetState()) : -1;
  const int ownState = static_cast<int>(actor_->statusAilment.m_AttributeStatus.GetState());
  const Vec3 here = actor_->entityAdapter.Transform().Position();
  switch (static_cast<ConditionID>(condition.ConditionID)) {
    case ConditionID::ActivatedALL_Active: return flag(isAllOn(Kind::Active));
    case ConditionID::ActivatedALL_Active_Ct: return flag(isAllOn(Kind::ActiveCt));
    case ConditionID::ActivatedALL_Active_NonCt: return flag(isAllOn(Kind::ActiveNonCt));
    case ConditionID::ActivatedALL_Support: return flag(isAllOn(Kind::Support));
    case ConditionID::ThrowDice: return compare(Calc::GetIRandom(1, 99), param);
    // Percent gives at least 1, so a test for 0 or less can't succeed, here or for HP.
    case ConditionID::RemainRatio_CurrentCP:
      return compare(Percent(points.GetCurrentCP(), points.GetMaximumCP()), param);
    case ConditionID::RemainRatio_CurrentHP:
      return compare(Percent(points.GetCurrentHP(), points.GetMaximumHP()), param);
    case ConditionID::Bootable_Condition_Active: return flag(canBoot(Kind::Active));
    case ConditionID::Bootable_Condition_Active_Ct: return flag(canBoot(Kind::ActiveCt));
    case ConditionID::Bootable_Condition_Active_NonCt: return flag(canBoot(Kind::ActiveNonCt));
    case ConditionID::Bootable_Condition_SpAttack: return flag(canBoot(Kind::SpAttack));
    // Nobody foresees when the enemy leaves an opening.
    case ConditionID::Bootable_Timing_SpAttack:
      // With a chip the answer is no, so Param 0 with Equal holds. Without one the sign is
      // ignored, and Param alone decides.
      return FindChip(Kind::SpAttack) == ChipSlot::None ? param != 1 : flag(false);
    case ConditionID::NumOfBootable_Times_SpAttack: {
      const ChipSlot slot = FindChip(Kind::SpAttack);
      const bool hasChip = slot != ChipSlot::None;
      // Multiplies the cost instead of dividing the points, which a cost of 0 would forbid. At a
      // cost of 20, Param 3 compares the points with 60, so OrMore means enough for three uses.
      // Without a chip it compares 0 uses with Param.
      return compare(hasChip ? points.GetCurrentCP() : 0,
                     (hasChip ? To<int>(actor_->GetConsumeSpAtkCP(slot)) : 1) * param);
    }
    case ConditionID::ActorDirection_FromTarget:
      // 8 lies outside the directions, so without a target Equal fails for 0 to 7 and NotEqual
      // holds.
      return compare(target ? DirectionFrom(*target->object, here) : 8, param);
    case ConditionID::ActorDistance_ToTarget: return compare(To<int>(actor_->GetTargetEnemyDistance()), param);
    case ConditionID::IsInRange_NormalAttack: return flag(actor_->IsInAttackStartRange());
    case ConditionID::IsSnapInto_Enemy:
      return flag(target && Ground::Distance(here, target->object->Position()) < target->GetDamageRadius());
    case ConditionID::ActiveChipCount: return compare(CountChips(Kind::Active, false), param);
    case ConditionID::SupportChipCount: return compare(CountChips(Kind::Support, false), param);
    case ConditionID::CheckPutTiming:
      return is(std::any_of(Slots.begin(), Slots.end(),
                            [&](ChipSlot slot) {
                              // IsOf has to come first: it proves that the slot has a chip, which
                              // the next line dereferences.
                              return IsOf(Kind::Support, slot) &&
                                     static_cast<int>(Global::chip->GetChipBaseData(slot)->Static.PutTiming) == param;
                            }),
                true);
    case ConditionID::IsAbnormalStatus_Enemy: return flag(enemyState != -1);
    // Shifted by one, unlike the player's test below: state 2 is matched by Param 3 here but by 2
    // there, and no ailment by 0 here but by -1 there.
    case ConditionID::TestAbnormalStatus_Enemy: return is(enemyState + 1 == param, true);
    case ConditionID::IsAbnormalStatus_Player: return flag(ownState != -1);
    case ConditionID::TestAbnormalStatus_Player: return is(ownState == param, true);
    case ConditionID::AttackComboCount: return compare(static_cast<int>(actor_->actionParameter.ComboCount), param);
    case ConditionID::CheckFunction_Effective_Abnormal: {
      const auto has = [](FunctionID function) {
        return std::any_of(Slots.begin(), Slots.end(), [=](ChipSlot slot) {
          const auto chip = FindUsable(slot);
          return chip && chip->Static.Function == function;
        });
      };
      // Param counts the three groups from 1. Any other number finds nothing, which fails with
      // Equal and holds with NotEqual.
      const bool isKnown = param >= 1 && param <= std::ssize(GoodAgainstAilments);
      return is(isKnown && std::ranges::any_of(GoodAgainstAilments[static_cast<std::size_t>(param) - 1], has), true);
    }
    case ConditionID::RemainTime_Battle: {  // only raids have a limit
      const BattleUI* ui = GameSystem::battleUI;
      // Without a limit the time is 0, so a condition such as OrLess 30 holds in ordinary battles.
      return compare(ui && Global::quest->IsRaidBossBattle ? ui->GetCountdownTimer() : 0, param);
    }
    case ConditionID::WeaponMode:  // of gun slashes
      // Other values of Param fail whatever the sign; flag alone would take them for 0.
      return (param == 0 || param == 1) && flag(actor_->entityAdapter.Anime().IsGunMode());
    // What isn't known here fails, so Think skips the record.
    default: return false;
  }
}

}  // namespace Battle
