// The abilities of chips, one row for each. P1 to P3 and T1, T2 are the figures and types of the chip at hand, G1 and
// G2 what its companion adds; most are percentages.
#include <map>

#include "base/number.hpp"
#include "base/unbuilt.hpp"
#include "battle/chips/battle_chips.hpp"
#include "battle/chips/chip_script.hpp"
#include "framework/app/global.hpp"
#include "state/global_quest_player.hpp"

namespace {
using Definition::FunctionID;
using Type = Definition::FunctionParamTypeID;
using enum ChipEffect;
using enum BattleAudioSpeaker::Cue;
using Rivalry = ChipScript::Rivalry;

bool Never(const BattleChip&) { return false; }
bool MayRecoverHP(const BattleChip& c) { return c.MayRecoverHP(); }
// T1 rises by P1 and the companion's figures come on top, so a row that uses this must not raise
// G1 or G2 again.
void RaiseAll(BattleChip& c) { c.Raise(c.T1, c.P1), c.RaiseByCompanion(); }
// Called in every frame, but heals just when IsDue says so. P1 is a percentage and RecoverHP takes
// a fraction here.
void RecoverAgain(BattleChip& c) {
  if (c.IsDue()) c.RecoverHP(c.P1 / 100);
}
// Raises a figure by a percentage of what it is now, with the fraction cut off: 33 percent of 150
// is 49.5, so it rises by 49.
void Double(BattleChip& c, BattleChip::Param by) { c.Raise(by.type, std::trunc(c.Value(by.type) * by.value / 100)); }

// Keeps its bearer alive, but only one that still has enough HP when the deadly hit comes.
bool MayAvoidDeath(const BattleChip& c) {
  const BattleChips& all = *BattleChips::Current();
  const auto& player = *Global::questPlayer;
  // The maximum is at least 1, so that the percentage never divides by zero.
  const int hp = player.GetCurrentHP(), most = std::max(player.GetMaximumHP(), 1);
  const auto percent = static_cast<float>(hp) / static_cast<float>(most) * 100;
  // No other chip may be waiting to avoid death already, the damage must use up HP and shield
  // together, and the HP share must reach P1. With 300 of 1000 HP, a shield of 50 and 400 damage,
  // the hit is deadly as 350 is not above 400, and the chip starts if P1 is 30 or less.
  return all.deathAvoiders.empty() && hp + all.GetShieldHP() <= all.suffered.damage && percent >= c.P1;
}

// Percentages are divided by 100 where they go to Set, PutShield or RecoverHP, while Raise and
// RecoverCP take their figures whole. DownInvalidity is a switch and gets 1. A new row has to keep
// to the same measures.
const std::map<FunctionID, ChipScript> scripts{
    {FunctionID::ParamUp, {RaiseAll, ChipShow::ByType}},
    {FunctionID::TimeParamUp,
     {.show = ChipShow::Nothing,
      .each =
          [](BattleChip& c) {
            // Without a start, nothing rises until the chip is due, and each due moment raises the
            // figures again.
            if (c.IsDue()) RaiseAll(c);
          }}},
    {FunctionID::CompensationStrengthen,
     {[](BattleChip& c) { c.Raise(c.T1, c.P1), c.Raise(c.G1), c.Raise(c.T2, -c.P2), c.Raise(c.G2.type, -c.G2.value); },
      ChipShow::ByType, PlayerChipForce18}},
    {FunctionID::AttrStrengthen, {RaiseAll}},
    {FunctionID::AttrDoubling, {[](BattleChip& c) {
       Double(c, {c.T1, c.P1}), Double(c, c.G1), Double(c, c.G2);
     }}},
    {FunctionID::RecoverHP,
     {[](BattleChip& c) { c.RecoverHP(c.P1 / 100); }, ChipShow::Heal, PlayerChipRecoverHP, nullptr, MayRecoverHP}},
    {FunctionID::RecoverCP,
     {.start = [](BattleChip& c) { c.RecoverCP(c.P1); },
      .show = ChipShow::Other,
      .mayStart = [](const BattleChip& c) { return c.MayRecoverCP(); }}},
    {FunctionID::RecoverAbnormal, {[](BattleChip& c) { c.Cure(), c.RecoverHP(c.P1 / 100); }, ChipShow::Heal}},
    {FunctionID::AutoRecoverHP, {.show = ChipShow::Heal, .each = RecoverAgain}},
    {FunctionID::ReduceCP, {[](BattleChip& c) { c.Set(ReduceCP, c.P1 / 100); }, ChipShow::Other, PlayerChipCpCut}},
    {FunctionID::CriticalUp,
     {[](BattleChip& c) { c.Set(Critical, c.P1 / 100); }, ChipShow::Attack, PlayerChipAttackUp}},
    {FunctionID::DamageCut,
     {.start = [](BattleChip& c) { c.Set(DamageCut, c.P1 / 100); },
      .show = ChipShow::Defence,
      .cue = PlayerChipDamageCut,
      .rivalry = Rivalry::DamageCut,
      .strength = [](const BattleChip& c) { return c.P1; }}},
    {FunctionID::AvoidDeath,
     {[](BattleChip& c) { c.AvoidDeath(); }, ChipShow::Defence, PlayerChipOnIronWill, nullptr, MayAvoidDeath}},
    {FunctionID::ParamUp_AttrStrengthen, {[](BattleChip& c) { RaiseAll(c), c.Raise(c.T2, c.P2); }, ChipShow::ByType}},
    {FunctionID::ParamUp_MotionUp,
     {[](BattleChip& c) { RaiseAll(c), c.Set(MotionSpeed, c.P2 / 100); }, ChipShow::ByType}},
    {FunctionID::NumberOfAttrParamUp,
     {[](BattleChip& c) {
        // P1 is given once for each chip counted: 5 with three chips of T2 and one of G1 makes 20.
        // If none of the three places names a type the count is 1, and P1 is given once.
        c.Raise(c.T1, c.P1 * c.Count({c.T2, c.G1.type, c.G2.type}));
      },
      ChipShow::ByType}},
    {FunctionID::ParamUp_DisableDown, {[](BattleChip& c) { RaiseAll(c), c.Set(DownInvalidity, 1); }, ChipShow::ByType}},
    {FunctionID::AutoRecoverHP_DisableDown,
     {.start = [](BattleChip& c) { c.Set(DownInvalidity, 1); }, .show = ChipShow::Heal, .each = RecoverAgain}},
    {FunctionID::AtkPowerUp_ReduceCP,
     {[](BattleChip& c) {
        // P2 is the fixed part and P3 comes on top for each chip: 10 and 5 with three chips make
        // 25 percent, which is set as 0.25. ReduceCP doesn't depend on the count.
        c.Set(Attack, (c.P2 + c.P3 * c.Count({c.T2, c.G1.type, c.G2.type})) / 100), c.Set(ReduceCP, c.P1 / 100);
      },
      ChipShow::Other, PlayerChipCpCut}},
    {FunctionID::AtkPowerUp_Avoid,
     {[](BattleChip& c) { c.Set(Attack, c.P1 / 100), c.Set(Avoidance, c.P2 / 100); }, ChipShow::Attack,
      PlayerChipAttackUp}},
    {FunctionID::AtkPowerUp_Shield_MotionUp,
     {.start =
          [](BattleChip& c) {
            // T1 and G1 decide how much the attack grows, T2 and G2 how strong the shield is, so
            // the two counts may differ.
            c.Set(Attack, c.P1 * c.Count({c.T1, c.G1.type}) / 100), c.Set(MotionSpeed, c.P3 / 100);
            // The size comes from the same function by which rivals are compared, so the shield
            // put up is the one that won. A strength of 20 with 1000 maximum HP gives a shield of
            // 200.
            c.PutShield(c.script->strength(c) / 100 * static_cast<float>(Global::questPlayer->GetMaximumHP()));
          },
      .show = ChipShow::Defence,
      .cue = PlayerChipDamageCut,
      .rivalry = Rivalry::Shield,
      .strength =
          [](const BattleChip& c) {
            return c.P2 * c.Count({c.T2, c.G2.type});
          }}},
    {FunctionID::AtkPowerUp_MotionUp,
     {[](BattleChip& c) {
        // The speed is fixed, while the attack grows with the chips of three types.
        c.Set(Attack, c.P1 * c.Count({c.T1, c.G1.type, c.G2.type}) / 100), c.Set(MotionSpeed, c.P2 / 100);
      },
      ChipShow::Attack, PlayerChipAttackUp}},

    // What these do is the character's own action.
    {FunctionID::SpecialAction, {.show = ChipShow::Nothing}},
    {FunctionID::PhotonArts, {.show = ChipShow::Nothing}},
    {FunctionID::Technic, {.show = ChipShow::Nothing}},

    // Chips with these abilities do nothing.
    {FunctionID::AbandonedStrengthen, {.mayStart = Never}},
    {FunctionID::AddAttrInPalette, {.mayStart = Never}},
    {FunctionID::RepeatAbnormalDamageBom, {.mayStart = Never}},
    {FunctionID::WeakeningGrant, {.mayStart = Never}},
    {FunctionID::MakeStagger, {.mayStart = Never}},
    {FunctionID::DamageReflection, {.mayStart = Never}},
    {FunctionID::SuperDefense, {.mayStart = Never}},
    {FunctionID::Haicht, {.mayStart = Never}},
    {FunctionID::AttrStrengthen_MotionUp, {.mayStart = Never}},
    {FunctionID::RemainingHPParamUp, {.mayStart = Never}},
    {FunctionID::DamageParamUp, {.mayStart = Never}},
    {FunctionID::GrantAbnormal_EffectiveRace, {.mayStart = Never}},
};

bool SayUnbuilt(const BattleChip&) UNBUILT_RETURN(false)
}  // namespace

// The result is never null: abilities without a row share one script. Both the rows and that
// script live as long as the program, so the pointer may be kept. The table is built when the
// program starts, so static objects of other sources must not call this while they are being set
// up.
const ChipScript* FindChipScript(FunctionID function) {
  static constexpr ChipScript unbuilt{.mayStart = SayUnbuilt};
  const auto found = scripts.find(function);
  return found == scripts.end() ? &unbuilt : &found->second;
}
