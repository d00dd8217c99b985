/*
 * Links the battle's code with the chips of the battle under way: it reports events to them, asks
 * for their sums and ratios, and corrects damage on its way in and out. The work goes to
 * BattleChips::Current(), which is null between battles; the helpers at the top then give 0 or no
 * chip. An attack is described step by step in the shared strike state: SetPATEChipIndex,
 * SetAttackEnemyRace and SetSkillMagnification fill it in, and the search for a hit and the damage
 * functions read it afterwards. Likewise SetDamageEnemyRace and SaveDamageInfo fill in what the
 * player suffers.
 */
#include "battle/chips/chip_function.hpp"

#include "base/number.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_anim.hpp"
#include "battle/actor/tower_quest.hpp"
#include "battle/battle_common_se.hpp"
#include "battle/calc_enemy_weak_point.hpp"
#include "battle/chips/battle_chips.hpp"
#include "battle/chips/chip_operation.hpp"
#include "battle/chips/chip_script.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "battle/hud/battle_ui.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/target_collection.hpp"
#include "model/item/chip.hpp"
#include "model/quest/encount.hpp"
#include "state/global_chip.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"
#include "status/chip_utility.hpp"

using BattleUtility::Multiply;
using Definition::EnemyRace;
using Definition::FunctionID;
using Definition::Item::ChipSlot;
using Timing = Definition::PutTimingID;
using Type = Definition::FunctionParamTypeID;

namespace {
// Held outside BattleChips because it can be set while no battle exists. StartChipControl passes
// its value on, so a later change counts from the next battle's start.
bool startsChips = true;

void Tell(const ChipNews& news) {
  if (BattleChips* chips = BattleChips::Current()) chips->Tell(news);
}
void On(std::initializer_list<BattleChips::Moment> moments) {
  if (BattleChips* chips = BattleChips::Current()) chips->On(moments);
}
// Without a battle the sum is 0, so callers that write 1 + Sum(...) get the neutral factor 1.
float Sum(ChipEffect effect, const ChipCase& at = {}) {
  const BattleChips* chips = BattleChips::Current();
  return chips ? chips->Sum(effect, at) : 0;
}
float Most(ChipEffect effect, const ChipCase& at = {}) {
  const BattleChips* chips = BattleChips::Current();
  return chips ? chips->Most(effect, at) : 0;
}
// A chip found here proves that BattleChips::Current() is not null, which is why callers use
// Current() unchecked once they hold one.
BattleChip* At(ChipSlot slot) {
  BattleChips* chips = BattleChips::Current();
  return chips ? chips->At(slot) : nullptr;
}

// The enemies' own names for their races.
EnemyRace ToRace(std::string_view name) {
  // The place of a name becomes the EnemyRace, so the order has to be that of the enum. The
  // enemies' words differ from those of the types: "Machine" stands at place 3, where the races in
  // the chip conditions have Mecha. An unknown name gives None, for which race conditions do not
  // hold.
  constexpr std::array names{"Darker",       "Native",  "Dragon",       "Machine",   "Another",
                             "SpecialVessa", "Chimera", "ReconMachine", "TitanBlack"};
  const auto found = std::find(names.begin(), names.end(), name);
  return found == names.end() ? EnemyRace::None : static_cast<EnemyRace>(found - names.begin());
}

// How a chip strikes with the weapon in the player's hands.
BattleUtility::eAttackType AttackTypeOfWeapon() {
  using Definition::WeaponType;
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  // Without a player the switch gets WeaponType::None and ends in the default, so the case of the
  // gunslash may use the pointer. That weapon's kind depends on the mode it is in at this moment.
  switch (player ? player->entityAdapter.GetEquippedWeaponType() : WeaponType::None) {
    case WeaponType::GunSlash:
      return player->entityAdapter.Anime().IsGunMode() ? BattleUtility::eFireArm : BattleUtility::eStrike;
    case WeaponType::Rod:
    case WeaponType::Wand:
    case WeaponType::JetBoots: return BattleUtility::eTech;
    default: return CalcEnemyWeakPoint::GetWeaponAttackType(Actor::ID::Player);
  }
}
// And its bombs with an element, by the player's class.
BattleUtility::eAttackType AttackTypeOfClass() {
  using enum Definition::VessaClass;
  switch (Global::player->Avatar.VessaClass) {
    case Ranger:
    case Gunner: return BattleUtility::eFireArm;
    case Force:
    case Techter: return BattleUtility::eTech;
    default: return BattleUtility::eStrike;
  }
}

// The chip of the photon art, technique or special action that strikes.
const BattleChip* FindSpAttack(bool isGhost) {
  const BattleChips* chips = BattleChips::Current();
  // A ghost's attack gets no chip here, so that the attack skills of child chips stay out of its
  // damage.
  return chips && !isGhost ? At(chips->strike.spAttack) : nullptr;
}

// The player's attack on an enemy, as chips look at it.
ChipCase Look(const BattleUtility::AttackerParam& attacker, const BattleUtility::RecieverParam* receiver = nullptr,
              EnemyActBase* enemy = nullptr) {
  // The race comes from the strike state, so SetAttackEnemyRace has to be called for this enemy
  // first. The ailment and the Dominater mark are read from the enemy's body, and stay unset if no
  // enemy is given or its body is no EnemyAct. The case merely points at the attacker, receiver
  // and chip data, so it must not outlive them.
  const BattleChips* chips = BattleChips::Current();
  const BattleChip* chip = FindSpAttack(false);
  ChipCase at{.chip = chip ? chip->data.get() : nullptr, .attack = &attacker, .enemy = receiver};
  if (chips) at.race = chips->strike.race;
  if (const auto* body = enemy ? dynamic_cast<const EnemyAct*>(&enemy->GetBody()) : nullptr) {
    at.ailment = body->m_StatusManager.GetState();
    at.isDominater = EnemySerializer::Encount::AnotherTypeCategory(body->ServerEnemyId) ==
                     static_cast<int>(Definition::EnemyAnotherTypeCategory::Dominater);
  }
  return at;
}
// And an enemy's on the player.
ChipCase LookAt(const BattleUtility::AtkEnemyInfo& enemy) {
  // No chip, attack or receiver is known from this side, so conditions on them do not hold for a
  // cut of the player's damage.
  return {.race = ToRace(enemy.m_RaceName), .ailment = enemy.m_AttributeState};
}
}  // namespace

void ChipOperation::Share::Provide_ActorActionDataMeasurement(
    const Ref<DataMeasurement::ActorActionDataMeasurement>& statistics) {
  BattleChips::statistics = statistics;
}

namespace ChipFunction {

void StartChipControl(BattleManager& manager) { BattleChips::Begin(manager, startsChips); }
void SetBattleAudio(BattleAudioSpeaker& audio) { BattleChips::audio = &audio; }
bool IsInit() { return BattleChips::Current() != nullptr; }
void EnableStartEffect() { startsChips = true; }
void DisableStartEffect() { startsChips = false; }
void UpdateAbilityFunction() {
  if (BattleChips* chips = BattleChips::Current()) chips->Update();
}

// Lets chips start on a hit and then writes the ratios into the attacker again, because a chip
// that has just started changes the sums they come from. The slot of the art or technique and the
// mark of its strengthening have to be set before.
void SearchAbilityFunctionHit(Definition::AttackType type, BattleUtility::AttackerParam& attacker) {
  BattleChips* chips = BattleChips::Current();
  if (!chips) return;
  chips->strike.type = type;
  chips->strike.attacker = &attacker;
  // AvoidOrJustAttack also comes from SearchAbilityFunctionAvoid, without isStrike. The mark tells
  // the chips that here an attack has caused it.
  chips->On({{Timing::Hit},
             {Timing::Hit_HP30},
             {Timing::Hit_HPMax},
             {Timing::Hit_Circumference},
             {Timing::Hit_WeakPoint},
             {Timing::BattleStartOrJustAttack, true},
             {Timing::Hit_JustAttack},
             {Timing::Hit_Abnormal},
             {Timing::Hit_Dragon},
             {Timing::Hit_Darker},
             {Timing::Hit_Native},
             {Timing::Hit_Mecha},
             {Timing::Hit_Dimensions},
             {Timing::Hit_SpecialVessa},
             {Timing::NormalHit_JustAttack},
             {Timing::AvoidOrJustAttack, true},
             {Timing::Hit_Chimera},
             {Timing::Hit_ReconMachine},
             {Timing::Hit_TitanBlack}});
  // The attacker belongs to the caller, so the pointer is dropped as soon as the chips have been
  // asked.
  chips->strike.attacker = nullptr;
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  // For a player set up as a chip companion, chips may have started but the attacker keeps the
  // ratios it came with.
  if (!player || player->config.IsChipCompanion) return;
  // Those that have just started work for this hit too.
  attacker.m_MainCriticalAdditiveRatio = GetCriticalAdditiveRatio(false);
  // This one is a factor around 1, while the critical ratio above is an addition around 0.
  attacker.m_JustAttackUpRatio = GetJustAttackUpRatio(false);
  attacker.m_Chip_BasePower = GetBasePowerRatio();
  // Comes after the new base power has been stored, so that the coefficient is worked out from it.
  attacker.RecalculationBasePowerCoeff();
  CalcEnemyWeakPoint::SetAttributeValue(attacker, Actor::ID::Player);
  // The strengthened mark can still be set from an earlier art, so a normal attack is ruled out by
  // its type as well.
  if (type == Definition::AttackType::Attack || !chips->strike.isStrengthened) return;
  attacker.m_PATEPowerCoeff = GetStrengtheningRatio(chips->strike.spAttack);
  attacker.m_PATEPowerACoeff = GetStrengtheningRatioA();
  attacker.m_PATEPowerBCoeff = GetStrengtheningRatioB();
  attacker.RecalculationSpAtkPowerCoeff(0);
}
void SearchAbilityFunctionDamageBefore() { On({{Timing::Damage}, {Timing::Damage_HPMax}, {Timing::Damage_Race}}); }
void SearchAbilityFunctionDamageAfter() { On({{Timing::Damage_HP}}); }
// Arts and techniques each send the shared timing too, so a chip that waits for either hears of
// both.
void SearchAbilityFunctionPhotonArts() { On({{Timing::PhotonArts}, {Timing::PhotonArtsAndTechnic}}); }
void SearchAbilityFunctionTechnic() { On({{Timing::Technic}, {Timing::PhotonArtsAndTechnic}}); }
void SearchAbilityFunctionQTESuccess() { On({{Timing::QTE_Success}}); }
void SearchAbilityFunctionQTEFailure() { On({{Timing::QTE_Failure}}); }
void SearchAbilityFunctionDown() { On({{Timing::Down}}); }
void SearchAbilityFunctionDie() { On({{Timing::Die}}); }
// Chips get their chance first, then the child chips' guts are made ready. NotDie spends a guts
// skill just when it is ready, so this has to come before it.
void SearchAbilityFunctionDieHP() {
  On({{Timing::Die_HP}});
  if (BattleChips* chips = BattleChips::Current()) chips->PrepareGuts();
}
void SearchAbilityFunctionDefeat() { On({{Timing::Defeat}}); }
void SearchAbilityFunctionBattleEnd() { On({{Timing::BattleEnd}}); }
void SearchAbilityFunctionActive(ChipSlot slot) {
  BattleChips* chips = BattleChips::Current();
  if (!chips) return;
  // Set for the length of this call alone, so that chips which answer can tell which one the
  // player has started.
  chips->started = slot;
  chips->On({{Timing::Active}});
  chips->started = ChipSlot::None;
}
void SearchAbilityFunctionAvoid() { On({{Timing::Avoid}, {Timing::AvoidOrJustAttack}}); }

void StartAbilityFunction(ChipSlot slot) {
  if (BattleChip* chip = At(slot)) BattleChips::Current()->Try(*chip);
}
// An empty slot and a script without a test of its own both answer true; false comes just from a
// script that refuses.
bool IsAbilityFunctionState(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  return !chip || !chip->script->mayStart || chip->script->mayStart(*chip);
}
bool IsAbilityCoolTime(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  return chip && chip->IsCooling();
}
bool IsChipActivated(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  return chip && chip->IsRunning();
}
bool IsActiveChipActivated(ChipSlot slot) { return IsChipActivated(slot) && At(slot)->IsActiveKind(); }
bool IsSupportChip(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  return chip && chip->IsSupportKind();
}
bool IsExclusion(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  return chip && BattleChips::Current()->IsExcluded(*chip);
}

// For an empty slot the caller's value stays as it is.
void GetPalletAbilityCostCP(float& cp, ChipSlot slot) {
  if (const BattleChip* chip = At(slot)) cp = static_cast<float>(chip->cost);
}
// Prices are rounded up, so that each factor has to be as the server has it.
float GetConsumeCP(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  const ChipCase at{.chip = chip ? chip->data.get() : nullptr};
  const auto left = [](float percent) { return std::clamp((100 - percent) * 0.01f, 0.0f, 1.0f); };
  // The strongest ReduceCP sets the factor, and the ReduceCPToo of the chips is then subtracted
  // from it, not multiplied. With 20 percent from the first and two chips of 10 percent each,
  // others falls to 0.8 and the factor to 0.8 - 0.2 = 0.6. A ReduceCPLeft of 50 percent then
  // halves it to 0.3.
  float factor = left(Most(ChipEffect::ReduceCP, at)), others = 1;
  if (const BattleChips* chips = BattleChips::Current())
    for (const BattleChip& one : chips->chips) others -= 1 - left(one.Get(ChipEffect::ReduceCPToo, at));
  if (others < 1) factor -= 1 - others;
  // The subtraction can bring the factor below 0, as 0.1 - 0.5 does; the floor keeps one hundredth
  // of the price.
  return std::max(left(Most(ChipEffect::ReduceCPLeft, at)) * factor, 0.01f);
}
float GetNcreaseCP(ChipSlot slot) {
  // The effect is a fraction here, unlike the percentages in GetConsumeCP: 0.5 gives a factor of
  // 1.5.
  const BattleChip* chip = At(slot);
  return 1 + Most(ChipEffect::IncreaseCP, {.chip = chip ? chip->data.get() : nullptr});
}
void GetStoreSkillReduceCP(float& cp) {
  if (const BattleChips* chips = BattleChips::Current()) chips->store.ReduceCP(cp);
}

// Can shorten the time left but not lengthen it: with 8 seconds left, 5 gives 5 and 10 leaves 8.
// Chips that run until the end of the battle are passed over.
void ActiveChipRemainTime(ChipSlot slot, float seconds) {
  BattleChip* chip = At(slot);
  if (chip && chip->IsRunning() && chip->data->Static.EndTiming != Definition::EndTimingID::EndOfBattle)
    chip->run.CurrentTimer = std::min(chip->run.CurrentTimer, seconds);
}
// Seals a chip and answers whether it is sealed afterwards. For Extra this touches just chips
// whose function is numbered from SpecialAction up, so the order of FunctionID counts; another
// chip merely reports its state. A running chip has its time set to 0, while an idle one gets the
// seconds on top of its cooling.
bool ActiveChipSealed(ChipSlot slot, float seconds, Type type) {
  BattleChip* chip = At(slot);
  if (!chip) return false;
  const bool isSpAttack = chip->data->Static.Function >= FunctionID::SpecialAction;
  if (type == Type::Extra && !isSpAttack) return chip->isSealed;
  if (chip->IsRunning())
    chip->run.CurrentTimer = 0;
  else
    chip->run.CoolTimer += seconds;
  return chip->isSealed = true;
}
// Takes off the seal alone. Cooling that the sealing has added stays and has to run out.
void ResetChipSealed(ChipSlot slot) {
  if (BattleChip* chip = At(slot)) chip->isSealed = false;
}
void ResetChipSealedAll() {
  if (BattleChips* chips = BattleChips::Current()) chips->Each([](BattleChip& chip) { chip.isSealed = false; });
}

// Type::Attack depends on the weapon in hand when this is called. Types that are not named here
// count as a strike.
BattleUtility::eAttackType ToAttackType(Type type) {
  if (type == Type::Attack) return AttackTypeOfWeapon();
  return type == Type::AttackFireArm ? BattleUtility::eFireArm
         : type == Type::AttackTech  ? BattleUtility::eTech
                                     : BattleUtility::eStrike;
}

// An attack of another sort resets the slot, so that the child chips of the last art do not work
// for it too.
void SetPATEChipIndex(const Definition::AttackInfo& attack, ChipSlot slot) {
  const bool isSpAttack = attack.IsPhotonArts() || attack.IsTechnic() || attack.IsSpecialAction();
  if (BattleChips* chips = BattleChips::Current()) chips->strike.spAttack = isSpAttack ? slot : ChipSlot::None;
}
void TapAttackParamUp(const Definition::AttackInfo& attack, bool hasHit, bool isJustAttack) {
  Tell({.of = ChipNews::Of::Hit,
        .isFirst = !hasHit,
        .isJustAttack = isJustAttack,
        .isNormalAttack = attack.IsNormalAttack()});
}
void ActionCounterParamUp() { Tell({.of = ChipNews::Of::Action}); }
void SetWeakPointAttack(const BattleUtility::RecieverParam& enemy, BattleUtility::AttackerParam& attacker,
                        bool isFriend) {
  const bool isWeak = !isFriend && CalcEnemyWeakPoint::IsEnemyWeakPoint(attacker.m_AttackAttr, enemy);
  // Cleared for each hit, or the additions for an earlier weak enemy would stay in the attacker. A
  // friend's hit gets none.
  attacker.AdditiveWeakPoint = {};
  if (isWeak)
    attacker.AdditiveWeakPoint = {Sum(ChipEffect::WeakStrike), Sum(ChipEffect::WeakShot),
                                  Sum(ChipEffect::WeakTechnique)};
}

// Photon arts and techniques.
void SetSkillMagnification(bool isStrengthened) {
  if (BattleChips* chips = BattleChips::Current()) chips->strike.isStrengthened = isStrengthened;
}
// Effects of one kind add up, and the two kinds multiply. SpAttack of 0.25 and 0.25 with
// BoostedSpAttack of 0.5 gives 1.5 * 1.5 = 2.25. An empty slot gives the neutral 1.
float GetStrengtheningRatio(ChipSlot slot, bool isGhost) {
  const BattleChip* chip = At(slot);
  if (!chip) return 1;
  ChipCase at{.chip = chip->data.get()};
  // The first child is the art that the ghost uses; conditions that mean one certain art look at
  // it instead of the chip.
  if (isGhost && !chip->children.empty()) at.art = chip->children.front().get();
  return (1 + Sum(ChipEffect::SpAttack, at)) * (1 + Sum(ChipEffect::BoostedSpAttack, at));
}
// This ratio and the next are asked with an empty case, so they count effects whose conditions
// look at nothing in it, such as that of the player's weapon.
float GetStrengtheningRatioA() { return 1 + Sum(ChipEffect::SpAttackOfElement); }
float GetStrengtheningRatioB() { return 1 + Sum(ChipEffect::SpAttackOfWeapon); }
float GetAdditionPATEPowerRatio() {  // only of chips that strengthen the art or technique at all
  const BattleChips* chips = BattleChips::Current();
  float sum = 0;
  if (const BattleChip* attack = FindSpAttack(false))
    for (const BattleChip& chip : chips->chips)
      if (chip.Get(ChipEffect::SpAttack, {.chip = attack->data.get()}) != 0)
        sum += chip.Get(ChipEffect::SpAttackOfRace, {.race = chips->strike.race});
  return sum;
}

void SetAttackEnemyRace(const std::string& race) {
  if (BattleChips* chips = BattleChips::Current()) chips->strike.race = ToRace(race);
}
void SetDamageEnemyRace(const std::string& race) {
  if (BattleChips* chips = BattleChips::Current()) chips->suffered.race = ToRace(race);
}
// The neutral answers for a friend differ, since this ratio is added and the just attack and
// motion ratios below are factors.
float GetCriticalAdditiveRatio(bool isFriend) { return isFriend ? 0 : Sum(ChipEffect::Critical); }
float GetJustAttackUpRatio(bool isFriend) { return isFriend ? 1 : 1 + Sum(ChipEffect::JustAttack); }
bool IsAlwaysJA() { return Most(ChipEffect::AlwaysJustAttack) > 0; }
bool IsSupported() { return Most(ChipEffect::Support) > 0; }
float GetBasePowerRatio() { return 1 + Sum(ChipEffect::BasePower); }
// The cap covers the whole factor, so bonuses of 0.2 and 0.2 give 1.3 and not 1.4.
float GetMotionSpeedRatio(bool isFriend) { return isFriend ? 1 : std::min(1 + Sum(ChipEffect::MotionSpeed), 1.3f); }

void CalcDamageRatio(BattleUtility::AttackerParam& attacker, int64_t& damage, EnemyActBase& enemy,
                     const BattleUtility::RecieverParam& receiver, bool isGhost) {
  // Bonuses of one kind add up before they multiply the damage, and the kinds multiply one
  // another: 0.5 and 0.5 of one kind double it, while 0.5 each in two kinds give 2.25.
  const ChipCase at = Look(attacker, &receiver, &enemy);
  const BattleChips* chips = BattleChips::Current();
  const bool isWeak = CalcEnemyWeakPoint::IsEnemyWeakPoint(attacker.m_AttackAttr, receiver);
  // Walks through the effects in the order of the enum up to DamageEnd, so a kind counts as a
  // damage factor by its place there. The damage is a whole number after each step, so a changed
  // order can change the result.
  for (int i = 0; i < static_cast<int>(ChipEffect::DamageEnd); ++i) {
    const auto kind = static_cast<ChipEffect>(i);
    // These two are summed in float, the others in double. The sums can differ in their last
    // digits, and with them the rounded damage.
    if (kind == ChipEffect::Race || kind == ChipEffect::Ailment) {
      Multiply(damage, chips ? chips->Sum(kind, at, 1.0f) : 1.0f);
      continue;
    }
    double ratio = 1;
    // The buff and the weak point bonus are percentages, and join the chips' sum instead of
    // multiplying it. A buff of 20 with 0.3 from chips gives 1.5.
    if (kind == ChipEffect::Attack) ratio += attacker.m_SuperAttackBuffRatio / 100;
    if (kind == ChipEffect::ElementDamage && chips && isWeak)
      ratio += chips->weakPointDamage[attacker.m_AttackAttr] / 100;
    if (chips) ratio = chips->Sum(kind, at, ratio);
    // The cap includes the starting 1: bonuses of 4.5 give 5 and not 5.5.
    if (kind == ChipEffect::Consecutive) ratio = std::min(ratio, 5.0);
    Multiply(damage, ratio);
  }
  if (const BattleChip* chip = FindSpAttack(isGhost)) {
    const auto& skills = chip->links.spAttack;
    double ratio = 1;
    // Thresholds that are reached add up. At 80 percent of HP, skills for 50 and 75 both count,
    // and 0.25 from each gives 1.5.
    for (const auto& [threshold, more] : skills.aboveHP)
      if (threshold <= BattleChips::PercentOfHP()) ratio += more;
    Multiply(damage, ratio);
    if (at.ailment != BattleUtility::eAttributeState::eInvalid) Multiply(damage, 1.0 + skills.againstAilment);
  }
  if (isGhost) {
    Multiply(damage, attacker.m_GhostAttackDamageCorrectionRatio);
    Multiply(damage, attacker.m_GhostAttackDamageUpRatio);
  }
}

// Gives the damage to add, not the total. AddDamageUp joins once for each source that adds
// something: chips with 0.25 and 0.5 and an increase of 0.125 give 0.375 + 0.625 = 1, which is as
// much again as the damage.
int64_t CalcAddDamageRate(int64_t damage, const BattleUtility::AttackerParam& attacker, bool isGhost) {
  const BattleChips* chips = BattleChips::Current();
  if (!chips) return 0;
  const float more = chips->Sum(ChipEffect::AddDamageUp);
  // Neither receiver nor enemy is passed, so effects that ask for a weak point or an ailment do
  // not count here; the race is known from the strike state.
  const ChipCase at = Look(attacker);
  float ratio = 0;
  for (const BattleChip& chip : chips->chips) {
    const float one = chip.Get(ChipEffect::AddDamage, at);
    if (one == 0) continue;
    ratio += one;  // one after the other: together they would be rounded differently
    ratio += more;
  }
  // A source that adds nothing must stay at 0, or the increase would work without anything to
  // increase.
  const auto withMore = [&](float one) { return one == 0 ? 0 : one + more; };
  const BattleChip* spAttack = FindSpAttack(isGhost);
  ratio += withMore(spAttack ? spAttack->links.spAttack.addDamage : 0);
  ratio += withMore(chips->store.AddDamage());
  return To<int64_t>(std::floor(ratio * static_cast<float>(damage)));
}

void CalcDamageIncreasesRatio(int64_t& damage) {
  // A sum of 0 or less leaves the damage alone. With 0.25, a damage of 99 becomes 123.75 and is
  // rounded down to 123.
  if (const float more = Sum(ChipEffect::DamageIncrease); more > 0)
    damage = To<int64_t>(std::floor((1 + more) * static_cast<float>(damage)));
}
void CalcDamageCutRate(int64_t& damage, const BattleUtility::AtkEnemyInfo& enemy) {
  BattleChips* chips = BattleChips::Current();
  if (!chips) return;
  // The fraction is kept through all the cuts and rounded down once at the end; rounding in
  // between could lose more.
  auto left = static_cast<float>(damage);
  const auto cut = [&](float ratio) {
    // Each cut works on what the last one has left: two of 0.5 take 1000 down to 250.
    if (ratio > 0 && ratio < 1) left *= 1 - ratio;
  };
  // The two kinds compete and the larger one counts, while the step cut below comes on top of it.
  cut(std::max(chips->Most(ChipEffect::DamageCut, LookAt(enemy)), chips->Most(ChipEffect::SideDamageCut)));
  cut(chips->Most(ChipEffect::StepDamageCut));
  // The best child chip counts, not their sum. Skills bound to an art or technique join just while
  // its slot is guarding, between StartPATELinkSkills and EndPATELinkSkills.
  float byLinks = 0;
  for (const BattleChip& chip : chips->chips) byLinks = std::max(byLinks, chip.links.damageCut);
  if (const BattleChip* guard = chips->At(chips->guarding))
    byLinks = std::max(byLinks, guard->links.spAttack.damageCut);
  cut(byLinks);
  // Each call uses up one unit, so this has to run once for each hit. Taking the front one relies
  // on the units being sorted with the largest first.
  if (auto& units = chips->firstDamageCuts; !units.empty()) {
    left *= std::max(1 - units.front(), 0.0f);
    units.erase(units.begin());
  }
  damage = To<int64_t>(std::floor(left));
}

// Some chips soften the blasts of survival battles, some only for a player who has avoided.
void CalcLimitedSBattleDamageCutRatio(int64_t& damage, bool hasAvoided) {
  if (!Global::quest->IsSurvivalBattle()) return;
  float most = 0;
  for (const int percent : Global::chip->GetLimitedEffects(Definition::LimitedEffectID::SBattleObjectDamageCut))
    most = std::max(most, static_cast<float>(percent) / 100);
  // The limited effects come in percent and have been turned into fractions above; the chip effect
  // is a fraction already. Together they are subtracted: 50 percent and 0.25 for having avoided
  // leave a quarter of the blast.
  const float left = 1 - most - (hasAvoided ? Most(ChipEffect::SurvivalDamageCut) : 0);
  if (left > 0 && left < 1) Multiply(damage, static_cast<double>(left));
}

void SaveDamageInfo(int64_t damage, int enemyIndex) {
  BattleChips* chips = BattleChips::Current();
  if (!chips) return;
  chips->suffered.damage = damage;
  // PrepareAnswer takes 0 to mean that the player has avoided the hit, as SaveAvoidInfo uses it,
  // so a hit without damage must not get there.
  if (damage != 0) chips->PrepareAnswer(damage, enemyIndex);
}
void SaveAvoidInfo(int enemyIndex) {
  if (BattleChips* chips = BattleChips::Current()) chips->PrepareAnswer(0, enemyIndex);
}
void RecoveryAfterDamage() { Tell({.of = ChipNews::Of::Damage}); }
void SaveAttackDamage(int64_t damage, bool isJustAttack, Definition::AttackType type) {
  if (BattleChips* chips = BattleChips::Current()) chips->dealt = {damage, isJustAttack, type};
}
void DefeatRecover() { Tell({.of = ChipNews::Of::Defeat}); }

// Strikes one enemy with a chip's bomb, or all of them when enemy is null. Of several strikes by
// the same bomb, one has to be marked as the first: the HP price and the shared effect hang on it.
void StartDamageBom(EnemyActBase* enemy, ChipSlot slot, bool isFirst) {
  BattleChip* chip = At(slot);
  PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!chip || !player) return;
  const FunctionID function = chip->data->Static.Function;
  const bool isCannon = chip->data->Static.AbilityEffectId == Definition::AbilityEffectID::PlumkinCannon;
  if (isCannon && !isFirst) return;  // it strikes the player's target, whomever it touches
  // P2 is a percentage and P3 counts in units of 10000: 150 and 5 give a strength of 1.5 and a
  // limit of 50000.
  if (isCannon)
    return player->StrikeByChip({.kind = ToAttackType(Type::Attack),
                                 .strength = chip->P2 / 100,
                                 .limit = To<int64_t>(chip->P3) * 10000,
                                 .mark = BattleUtility::eHitmarkType::eDamageBomTarget,
                                 .markSize = 6,
                                 .function = function,
                                 .chip = slot});
  const bool isOfElement = function == FunctionID::AttrDamageBom || function == FunctionID::AttrDamageBom_ParamUp ||
                           function == FunctionID::AttrDamageBom_ReductHP ||
                           function == FunctionID::AttrDamageBom_DamageParamUp;
  // When T1 names the player's own attack, bombs with an element follow the class and the others
  // strike. Any other T1 goes through ToAttackType.
  const bool isOfPlayer = chip->T1 == Type::Attack;
  ChipStrike strike{
      .id = Definition::PlayerAttackSpecificID::Chip_DamageBomb,
      .kind = isOfPlayer && isOfElement ? AttackTypeOfClass()
              : isOfPlayer              ? BattleUtility::eStrike
                                        : ToAttackType(chip->T1),
      .mark = enemy ? BattleUtility::eHitmarkType::eDamageBomTarget : BattleUtility::eHitmarkType::eDamageBomAll,
      .function = function,
      .chip = slot,
      .isOnAll = !enemy,
      .target = enemy};
  // Brings an ailment instead of damage. Ail shows its own effect, so returning here keeps the one
  // at the end from showing twice.
  if (function == FunctionID::GrantAbnormal_EffectiveAbnormal) {
    if (enemy) return Ail(*enemy, chip->T2);
  } else {
    // For this function P1 is not taken as the power, and the strike keeps its default.
    if (function != FunctionID::SpPowerUp2_DamageBom) strike.power = chip->P1;
    if (isOfElement) {
      strike.element = ChipUtility::Converter::TypeToAttribute(chip->T2);
      strike.elementValue = chip->P2;
    }
    if (function == FunctionID::AbnormalDamageBom) strike.ailment = ToStatusID(chip->T2);
    // P3 has two uses here: it is the HP that the chip costs, and any value but 0 also makes the
    // strike pure. The price is paid after the strike and for the first one alone.
    strike.isPure = function == FunctionID::AttrDamageBom_ReductHP && chip->P3 != 0;
    player->StrikeByChip(strike);
    if (!isFirst) return;  // it is paid already, and shows on the target
    if (function == FunctionID::AttrDamageBom_ReductHP) chip->Pay(Type::HP, chip->P3);
  }
  enemy ? SetAbilityParticleEffect(Definition::TergetID::Terget, ChipEffectRegister::Event::Damage) : ShowDamageOfAll();
}

// One that lasts for a single attack comes first.
void GetWeaponAbnormalId(int& id, float& percentage, Definition::AttackType attack) {
  const BattleChips* chips = BattleChips::Current();
  if (!chips) return;
  const BattleChip* best = nullptr;
  for (const BattleChip& chip : chips->chips) {
    const auto& [ailment, by, percent] = chip.infliction;
    // Attack_PhotonArts covers any attack that is not a technique; other entries have to match the
    // attack exactly.
    const bool isBoth = by == Definition::AttackType::Attack_PhotonArts && attack != Definition::AttackType::Technique;
    if (ailment == Type::Dummy || (by != attack && !isBoth)) continue;
    const bool isOnce = chip.data->Static.EndTiming == Definition::EndTimingID::Instancy;
    // The first chip that matches is kept, until one that lasts for a single attack replaces it
    // and ends the search. Without a match, the caller's id and percentage stay as they are.
    if (!best || isOnce) best = &chip;
    if (isOnce) break;
  }
  if (best) {
    id = ToStatusID(best->infliction.ailment);
    percentage = best->infliction.percent;
  }
}
void GetAbnormalProbability(BattleUtility::eAttributeState ailment, float base, float& percentage) {
  // Both the base and the strength scale the bonus: a strength of 0.5 with a base of 40 gives a
  // factor of 1.2, so 10 percent becomes 12.
  percentage *= 1 + Most(ChipEffect::AilmentChance, {.ailment = ailment}) * base / 100;
}
void GetAbnormalInvalidProbability(BattleUtility::eAttributeState ailment, float& percentage) {
  if (Most(ChipEffect::AilmentInvalidity, {.ailment = ailment}) > 0) percentage = 0;
}
// Of stuns and the ailments that only the player knows: who resists any resists them, and so does who brings them all.
void GetAbnormalInvalidProbability(float& percentage) {
  // Ailment conditions match eAll with the types Abnormal and Stan, so resistance to burning alone
  // does not count here.
  const ChipCase any{.ailment = BattleUtility::eAttributeState::eAll};
  for (const auto effect : {ChipEffect::AilmentInvalidity, ChipEffect::StunInvalidity, ChipEffect::AilmentChance})
    if (Most(effect, any) > 0) percentage = 0;
}
bool IsStepDefenseAbnormal() { return Most(ChipEffect::StepAilmentInvalidity) > 0; }
bool IsStepDefenseInvincibleTimeExtension() { return Most(ChipEffect::LongAvoid) > 0; }

// One of those who may keep the player alive does so: a chip, or else a skill of a child chip.
void NotDie() {
  BattleChips* chips = BattleChips::Current();
  auto& player = *Global::questPlayer;
  // Does nothing while the player still has HP, so that no helper is used up too early.
  if (!chips || player.GetCurrentHP() > 0) return;
  if (auto& avoiders = chips->deathAvoiders; !avoiders.empty()) {
    const auto isMadeForIt = [](const auto& one) {
      const BattleChip* chip = At(one.slot);
      return chip && (chip->data->Static.Function == FunctionID::AvoidDeath ||
                      chip->data->Static.Function == FunctionID::CLPowerUp_ShieldAttack_RecoverHPCP);
    };
    // Chips whose function is listed above go first; otherwise the oldest entry is taken.
    const auto found = std::ranges::find_if(avoiders, isMadeForIt);
    const auto first = found == avoiders.end() ? avoiders.begin() : found;
    // Copied before the erase, which invalidates the iterator. Erasing the entry is what limits
    // each one to a single rescue.
    const auto [slot, recovers] = *first;
    avoiders.erase(first);
    player.SetHPLimit(1);
    BattleChip* chip = At(slot);
    if (chip && chip->data->Static.Function == FunctionID::LimitAtkPowerUp_AvoidDeath) {
      SetAbilityParticleEffect(Definition::TergetID::Player, ChipEffectRegister::Event::UpDefence);
      BattleChips::Play(BattleAudioSpeaker::Cue::PlayerChipOnIronWill);
    }
    // An entry with 0 just keeps the player alive. A helper whose chip is not found cannot recover
    // anything either, though its entry is spent.
    if (recovers == 0 || !chip) return;
    chip->RecoverHP(recovers);
    chip->RecoverCP(recovers);
    return BattleChips::ShowRecovery(ChipEffectRegister::Event::UpHeal);
  }
  // Reached when no chip could help, since each path above returns. One ready skill is removed and
  // the rest stay for later.
  for (BattleChip& chip : chips->chips) {
    auto& guts = chip.links.guts;
    const auto ready = std::ranges::find(guts, true, &LinkSkills::Guts::isReady);
    if (ready == guts.end()) continue;
    guts.erase(ready);
    return player.SetHPLimit(1);
  }
}

int GetShieldHP() {
  const BattleChips* chips = BattleChips::Current();
  return chips ? chips->GetShieldHP() : 0;
}
// Answers whether the shields have taken all of it.
bool SubShield(int64_t& damage, int64_t& battleDamage) {
  // Losses are negative here, so the sign is turned for the shields and back again. With -300
  // against a shield of 200, 100 are left: both values become -100 and the answer is false.
  // Against 500 nothing is left: battleDamage becomes 0, damage keeps its -300 and the answer is
  // true. A shield used up exactly also answers false, with both values at 0. Healing passes by
  // untouched.
  BattleChips* chips = BattleChips::Current();
  if (!chips || damage >= 0 || chips->GetShieldHP() == 0) return false;
  const int64_t left = chips->TakeByShields(-damage);
  battleDamage = -left;
  if (left == 0 && chips->GetShieldHP() > 0) return true;
  damage = -left;
  return false;
}

bool IsDownInvalidity() { return Most(ChipEffect::DownInvalidity) > 0; }
bool IsSlopeInvalidity() { return Most(ChipEffect::SlopeInvalidity) > 0; }
float GetAvoidanceRatio() {
  const BattleChips* chips = BattleChips::Current();
  if (!chips) return 0;
  // Chips and child chips compete for the best chance to avoid; their chances are not added.
  float most = chips->Most(ChipEffect::Avoidance);
  for (const BattleChip& chip : chips->chips) most = std::max(most, chip.links.avoidance);
  return most;
}
void CreateAvoidanceEffect() {
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  static const ParticleEffectManager::ResourceKey key{ParticleEffectManager::Category::Chip, "Avoid"};
  if (ParticleEffectManager* effects = Global::particleEffectManager; effects && player)
    effects->CreateOneShot_Target(key, effects->None, &player->entityAdapter.Transform());
}

void GetRecoveryIntervalCP(float& interval) {
  // Speed divides the time: 0.25 turns an interval of 1 second into 0.8. The store's value is a
  // divisor as well, so its neutral value is 1.
  interval /= 1 + Most(ChipEffect::CPRecoverySpeed);
  if (const BattleChips* chips = BattleChips::Current()) interval /= chips->store.RecoverCP();
}
void GetCPRecoveryUpRatio(int& cp) { cp = To<int>((1 + Most(ChipEffect::CPRecovery)) * static_cast<float>(cp)); }
void GetCPRecoveryUpValue(int& cp) {
  constexpr int more = 5;
  const BattleChips* chips = BattleChips::Current();
  float chance = 0;
  for (std::size_t i = 0; chips && i < chips->chips.size() && chance == 0; ++i)  // the first one counts
    chance = chips->chips[i].Get(ChipEffect::CPRecoveryChance);
  // The chance is tested before the draw, so no random number is used up when no chip has the
  // effect.
  if (chance <= 0 || chance < Calc::GetFRandom()) return;
  cp += more;
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (BattleUI* ui = GameSystem::battleUI; ui && player)
    ui->RequestCureCP(player->entityAdapter.Node(ActorPartial::SkeletonNode::Hip), more,
                      BattleDamage::DamageTargetActor::Player, 0.2f);
}
void BoostCP(int& cp, ChipSlot slot) {
  const BattleChip* attack = At(slot);
  if (!attack) return;
  BattleChips::Current()->Each([&](const BattleChip& chip) {
    // Each chip that boosts this attack adds a fixed 10, however strong its boost is: two of them
    // add 20.
    if (chip.Get(ChipEffect::BoostedSpAttack, {.chip = attack->data.get()}) > 0) cp += 10;
  });
}
void NotifyRecoverHP() { Tell({.of = ChipNews::Of::Recovery}); }
bool IsFunctionRecoverHP() {
  const auto& player = *Global::questPlayer;
  return player.GetCurrentHP() > 0 && player.GetCurrentHP() < player.GetMaximumHP() &&
         !TowerQuest::Has(Definition::BlockSpecialEfefectID::DisableRecoverPlayerHP);
}
void LinkSkillRecover_Avoid() {
  // The moments are the same as in SearchAbilityFunctionAvoid; a new timing for avoiding has to be
  // added in both places.
  if (BattleChips* chips = BattleChips::Current())
    chips->RecoverByLinks({{Timing::Avoid}, {Timing::AvoidOrJustAttack}});
}

bool IsStoreSkillPreventDamage() {
  BattleChips* chips = BattleChips::Current();
  return chips && chips->store.PreventsDamage();
}
bool IsStoreSkillScoreBoost() {
  const BattleChips* chips = BattleChips::Current();
  return chips && chips->store.IsScoreBoosted();
}
void BuyStoreSkill(int commodityID) {
  BattleChips* chips = BattleChips::Current();
  // There is a store just while the quest has survival information. An ID that is not on its list
  // buys nothing.
  if (!chips || !Global::quest->SurvivalInformation) return;
  const auto& skills = Global::quest->SurvivalInformation->storeSkillList;
  const auto bought =
      std::find_if(skills.begin(), skills.end(), [&](const auto& skill) { return skill.commodityID == commodityID; });
  if (bought != skills.end()) chips->store.Buy(*bought);
}

void StartPATELinkSkills(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!chip || !player) return;
  // From here on CalcDamageCutRate counts this chip's child skills, until EndPATELinkSkills clears
  // the slot. Each start therefore needs its end.
  BattleChips::Current()->guarding = slot;
  auto& buffs = player->battleParameter.buffs;
  const auto& skills = chip->links.spAttack;
  // 0 frames mean that no child chip has the skill; the buff is then not started.
  if (skills.invincibleFrame != 0) buffs.linkSkillInvincible.Start(skills.invincibleFrame);
  if (skills.hyperArmorFrame != 0) buffs.linkSkillHyperArmor.Start(skills.hyperArmorFrame);
}
void EndPATELinkSkills(ChipSlot slot) {
  const BattleChip* chip = At(slot);
  PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!chip || !player) return;
  BattleChips::Current()->guarding = ChipSlot::None;
  auto& buffs = player->battleParameter.buffs;
  // Counts each entry, even one whose type starts no buff, so that slot and number together always
  // mean the same entry.
  int child = 0;
  for (const auto& [type, percent, seconds] : chip->links.spAttack.after) {
    if (type == Type::Attack) buffs.linkSkillBaseAttackUp.Start(slot, child, percent, seconds);
    if (type == Type::Defence) buffs.linkSkillBaseDefenseUp.Start(slot, child, percent, seconds);
    ++child;
  }
}

void SetAbilityParticleEffect(Definition::TergetID target, ChipEffectRegister::Event event) {
  using Definition::TergetID;
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!player || !Global::chipCommonEffect) return;
  const bool isPlayer = target == TergetID::Player, isOne = target == TergetID::Terget;
  const auto effect = ChipEffectRegister::GetEffect(event, isPlayer ? ChipEffectRegister::Target::Player
                                                           : isOne  ? ChipEffectRegister::Target::SingleEnemy
                                                                    : ChipEffectRegister::Target::MultiEnemy);
  const auto show = [&](SceneObject* on) { Global::chipCommonEffect->RegistEffectTarget(effect, on); };
  if (isPlayer) return show(&player->entityAdapter.Transform());
  if (isOne) {
    // The player may have no target, and then nothing is shown.
    if (EnemyActBase* enemy = player->GetSelfTargetEnemy()) show(enemy->object);
    return;
  }
  const bool isNear = target == TergetID::PlayerCircumference;
  if (target != TergetID::AllEnemy && !isNear) return;
  TargetCollection::Current().EachLiving([&](EnemyActBase& enemy) {
    // Around the player, parts of enemies count too if they are within 6 of the player's radius;
    // for all enemies the parts are left out, so that one body does not show the effect several
    // times. Hidden enemies show none in either case.
    const bool isMeant = isNear ? enemy.GetPlayerDistance(player->entityAdapter.GetRadius()) <= 6 : !enemy.IsParts();
    if (isMeant && !enemy.IsStealth()) show(enemy.object);
  });
}
void Ail(EnemyActBase& enemy, Type ailment) {
  // A random ailment is drawn in this call, so two enemies can get different ones from the same
  // chip.
  enemy.SetAbnormalStatus(ToStatusID(ailment), 100);
  SetAbilityParticleEffect(Definition::TergetID::Terget, ChipEffectRegister::Event::Damage);
  if (BattleCommonSE* sounds = GameSystem::battleCommonSE)
    sounds->NoteOnEnemyDamage(enemy.GetTargetCursorTransform()->Position(),
                              BattleUtility::eHitmarkType::eDamageBomTarget);
}
void ShowDamageOfAll() {
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!player || !Global::chipCommonEffect) return;
  const SceneObject& body = player->entityAdapter.Transform();
  // One effect stands for the whole group, two units ahead of the player: the body's rotation
  // turns Forward into the direction that the player faces.
  Global::chipCommonEffect->RegistEffectDirect(
      ChipEffectRegister::GetEffect(ChipEffectRegister::Event::Damage, ChipEffectRegister::Target::MultiEnemy),
      body.Position() + body.Rotation() * Forward * 2);
}

}  // namespace ChipFunction
