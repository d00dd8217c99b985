// Abilities that work on the player's figures, on HP and CP, against enemies and for the defence.
#include <cmath>

#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/chips/scripts/words.hpp"
#include "definitions/global.hpp"
#include "state/global_quest_player.hpp"
#include "status/chip_utility.hpp"

namespace ChipWords {
namespace {
// The table stores its start conditions as callables that take a chip, so this passes the member
// test on in that form.
bool MayRecoverHP(const BattleChip& c) { return c.MayRecoverHP(); }
// A missing player counts as healthy. One of the three kinds of state is enough, and
// RecoverAbnormal relies on that to start even when HP needs no healing.
bool IsIll() {
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  if (!player) return false;
  const auto& status = player->statusAilment.m_AttributeStatus;
  return status.IsActiveState() || status.IsActiveObstructionState() || status.IsActiveSpecialState();
}
// One damage cut at a time.
bool IsOnlyDamageCut(const BattleChip& c) {
  // The chip's own slot is skipped, or a running chip would bar itself. Empty places are passed
  // over before their data is read. Only the plain DamageCut function counts as a rival here;
  // combined ones such as DamageCut_ParamUp do not block the start.
  return std::ranges::none_of(BattleChips::Current()->chips, [&](const BattleChip& other) {
    return other && other.slot != c.slot && other.IsRunning() && other.data->Static.Function == ID::DamageCut;
  });
}
// T2 is left out on purpose of the condition: several entries below use T2 for the ailment they
// inflict, while T1 and the two G types name the ailments their bonus works against.
ChipCondition Ailments(const BattleChip& c) { return {On::Ailment, {c.T1, c.G1.type, c.G2.type}}; }
// The amount is a percentage of the present value, cut toward zero: a value of 155 with 30 gives
// 46.5, so 46 is passed to Raise.
void Double(BattleChip& c, BattleChip::Param by) { c.Raise(by.type, std::trunc(c.Value(by.type) * by.value / 100)); }
// Lifts the elements that type stands for up to the strongest one. The strongest is read once
// before the loop, so raises made inside it cannot move the goal. The gap is measured from the
// lower of Element and Value: with a strongest of 300, an Element of 120 and a Value of 150, the
// raise is 180. An element already at the strongest in both readings gets 0.
void RaiseToStrongest(BattleChip& c, Type type) {
  const float strongest = c.StrongestElement();
  for (const auto element : ChipUtility::elements)
    if (const Type one = ToType(element); BattleChips::IsMeant(element, type))
      c.Raise(one, strongest - std::min(c.Element(one), c.Value(one)));
}
// Keeps its bearer alive, but only one that still has enough HP when the deadly hit comes.
bool MayAvoidDeath(const BattleChip& c) {
  // Needs a current BattleChips and a quest player, and must be asked while suffered holds the hit
  // in question and HP has not yet been reduced by it.
  const BattleChips& all = *BattleChips::Current();
  // An entry in deathAvoiders counts only while its slot still holds an AvoidDeath chip, so one
  // left behind by a chip since replaced does not block. Unlike IsOnlyDamageCut, the asking chip
  // is not skipped: once it is entered itself, it may not start again.
  const bool isOnly = std::ranges::none_of(all.deathAvoiders, [&](const auto& one) {
    return std::ranges::any_of(all.chips, [&](const BattleChip& chip) {
      return chip && chip.slot == one.slot && chip.data->Static.Function == ID::AvoidDeath;
    });
  });
  // The hit is deadly when HP and shield together do not exceed it: 300 HP and a 50 shield fall to
  // 350 damage, but not to 349. The share of HP left must also reach P1, and exactly P1 is enough.
  return isOnly && Global::questPlayer->GetCurrentHP() + all.GetShieldHP() <= all.suffered.damage &&
         PercentOfHP() >= c.P1;
}
}  // namespace

// Ties each ability ID to the callbacks and display choices that make it up. Entries written
// without member names fill start, show and each by position, while named ones must keep the order
// in which ChipScripts' element type declares them. The callbacks capture nothing, so whatever
// must last between calls has to live in the chip or in the battle's shared state.
const ChipScripts figureScripts{
    // Figures of the player
    {ID::ParamUp, {RaiseAll, ChipShow::ByType}},
    {ID::TimeParamUp,
     {.show = ChipShow::Nothing,
      .each =
          [](BattleChip& c) {
            // P3 is the interval. Until it is due nothing may happen, since RaiseAll adds again on
            // every call that gets past this line.
            if (!c.IsDue(c.P3)) return;
            RaiseAll(c);
            // State is read before it is increased, so the growth shown runs 0, 1, 2 and then
            // stays at 2. The limit holds for the display only; the raises themselves go on.
            c.ShowGrowth(std::min(c.run.State++, 2), c.T1);
          }}},
    {ID::CompensationStrengthen,
     {.start =
          [](BattleChip& c) {
            c.Raise(c.T1, c.P1);
            c.Raise(c.G1);
            // Costs are stored as positive numbers and negated here: a P2 of 20 takes 20 from T2.
            // G2 is treated likewise, while T1 and G1 are the gains.
            c.Raise(c.T2, -c.P2);
            c.Raise(c.G2.type, -c.G2.value);
          },
      .show = ChipShow::ByType,
      .sound = Sound<PlayerChipForce18>}},
    {ID::AttrStrengthen, {.start = RaiseAll, .sound = SoundRaise<&BattleChip::T1>}},
    {ID::AttrDoubling,
     {.start =
          [](BattleChip& c) {
            Double(c, {c.T1, c.P1});
            Double(c, c.G1);
            Double(c, c.G2);
          },
      .sound = SoundRaise<&BattleChip::T1>}},
    {ID::ParamUp_AttrStrengthen,
     {.start =
          [](BattleChip& c) {
            RaiseAll(c);
            c.Raise(c.T2, c.P2);
          },
      .show = ChipShow::ByType,
      .sound = SoundRaise<&BattleChip::T2>}},
    {ID::ParamUp_MotionUp,
     {[](BattleChip& c) {
        RaiseAll(c);
        c.Up(MotionSpeed, c.P2);
      },
      ChipShow::ByType}},
    {ID::NumberOfAttrParamUp,
     {[](BattleChip& c) {
        // Only T1 is raised. T2 and the two G types say what to count, and their values are not
        // used: a P1 of 20 with a count of 3 gives 60.
        c.Raise(c.T1, c.P1 * c.Count({c.T2, c.G1.type, c.G2.type}));
      },
      ChipShow::ByType}},
    {ID::ParamUp_DisableDown,
     {[](BattleChip& c) {
        RaiseAll(c);
        c.Set(DownInvalidity);
      },
      ChipShow::ByType}},
    {ID::RemainingCPParamUp,
     {.show = ChipShow::ByType,
      .follow =
          [](BattleChip& c) {
            // CP is read once, so the three figures rest on the same amount. Each is its value
            // times CP over 100, rounded up: a value of 25 at 30 CP gives 7.5, so 8. No CP gives
            // 0.
            const auto part = [cp = static_cast<float>(Global::questPlayer->GetCurrentCP())](float value) {
              return std::ceil(value * cp / 100);
            };
            // The parts are totals for the CP of the moment, not increments, which is why they go
            // to RaiseTo; adding them with Raise would pile them up each time they are worked out.
            c.RaiseTo({{c.T1, part(c.P1)}, {c.G1.type, part(c.G1.value)}, {c.G2.type, part(c.G2.value)}});
          }}},
    {ID::ParamUp_WeakPointAttrUp,
     {.start =
          [](BattleChip& c) {
            RaiseAll(c);
            c.Raise(Type::WeakPointElement, c.P2);
          },
      .show = ChipShow::ByType,
      .sound = Silence}},
    {ID::AttrKindParamUp,
     {[](BattleChip& c) {
        // Here G1 and G2 are figures to raise, not things to count as in NumberOfAttrParamUp. With
        // 3 kinds a P1 of 10 becomes 30, and with none nothing is gained.
        const float kinds = c.Count({Type::ElementKind});
        c.Raise(c.T1, c.P1 * kinds);
        c.Raise(c.G1.type, c.G1.value * kinds);
        c.Raise(c.G2.type, c.G2.value * kinds);
      },
      ChipShow::ByType}},
    {ID::ParamUp_RecoverCPSpeedUp,
     {[](BattleChip& c) {
        RaiseAll(c);
        c.Up(CPRecoverySpeed, c.P2);
      },
      ChipShow::ByType}},
    {ID::ParamUp_AutoRecoverHP_ReductHP,
     {.start =
          [](BattleChip& c) {
            // The 120 must match the interval given to Recover in the each callback below.
            c.BeDueIn(c.P3, 120);
            RaiseAll(c);
            // P3 is also the HP to be paid. From 100 upward the payment is left out altogether.
            if (c.P3 < 100) c.Pay(Type::HP, c.P3, true);
          },
      .show = ChipShow::Heal,
      .each = [](BattleChip& c) { Recover(c, 120, c.P2); },
      .sound = SoundRaise<&BattleChip::T1>}},
    {ID::ParamUp_ContinuousParamUp,
     {.start =
          [](BattleChip& c) {
            // Only the first two figures are raised at the start; further raises come through
            // heeds, as news reaches the chip.
            c.Raise(c.T1, c.P1);
            c.Raise(c.G1);
          },
      .show = ChipShow::ByType,
      .heeds = RaiseSecondFurther}},
    {ID::DistanceParamUp,
     {.show = ChipShow::ByType,
      .follow =
          [](BattleChip& c) {
            // G2 is no figure of its own here: its value serves as the second argument of the Fade
            // for G1, as P2 does for T1, and G3 takes the place of P3.
            c.RaiseTo({{c.T1, Fade(c.P1, c.P2, c.P3)}, {c.G1.type, Fade(c.G1.value, c.G2.value, c.G3)}});
          }}},
    {ID::AttrConversion,
     {.start =
          [](BattleChip& c) {
            RaiseToStrongest(c, c.T1);
            RaiseToStrongest(c, c.G1.type);
            RaiseToStrongest(c, c.G2.type);
          },
      .sound = Silence}},
    {ID::ParamUp_EffectiveRace, {[](BattleChip& c) {
       // P3 is a fixed part that does not depend on the count: a P1 of 15, a count of 4 and a P3
       // of 30 give 90, and a count of 0 still gives 30.
       c.Raise(Type::Attack, c.P1 * c.Count({c.T1}) + c.P3);
       c.Up(Race, c.P2, Second(On::Race, c));
     }}},
    {ID::AttrConversion_MaximumParamUp_EffectiveQuest,
     {.start =
          [](BattleChip& c) {
            // Read before the raises below, so that they cannot feed back into it. With a
            // strongest of 200, a P1 of 40 and an L() of 10, half of it, 100, goes to the weak
            // point element.
            const float strongest = c.StrongestElement();
            c.Raise(Type::WeakPointElement, strongest * (c.P1 + c.L()) / 100);
            c.RaiseMaximum(c.T1, c.P2 + c.L());
            // Either type may name the quest. Elsewhere the two raises above still stand, but the
            // quest bonus and its sound are skipped, which is why the entry itself is set to
            // Silence and the sound is played by hand.
            if (!IsQuest(c.T2) && !IsQuest(c.G2.type)) return;
            c.Up(Quest2, c.P3);
            BattleChips::Play(PlayerChipAttackUp);
          },
      .sound = Silence}},

    // HP and CP
    {ID::RecoverHP,
     {.start = [](BattleChip& c) { c.RecoverHP(c.P1); }, .show = ChipShow::Cure, .mayStart = MayRecoverHP}},
    {ID::RecoverCP,
     {.start = [](BattleChip& c) { c.RecoverCP(c.P1); },
      .show = ChipShow::Other,
      .mayStart = [](const BattleChip& c) { return c.MayRecoverCP(); }}},
    {ID::RecoverAbnormal,
     {.start =
          [](BattleChip& c) {
            // Both steps run whichever condition allowed the start, so a player who is only ill
            // also gets the P1 of HP, and one who is only hurt also goes through Cure.
            c.Cure();
            c.Give(Type::HP, c.P1);
          },
      .show = ChipShow::Heal,
      .mayStart = [](const BattleChip& c) { return c.IsSupportKind() || IsIll() || c.MayRecoverHP(); },
      .sound = Silence}},
    {ID::AutoRecoverHP, {.show = ChipShow::Heal, .each = [](BattleChip& c) { Recover(c, c.P3, c.P1); }}},
    {ID::AutoRecoverHP_DisableDown,
     {[](BattleChip& c) { c.Set(DownInvalidity); }, ChipShow::Heal, [](BattleChip& c) { Recover(c, c.P3, c.P1); }}},
    {ID::AutoRecoverHP_PTStrengthen,
     {[](BattleChip& c) { c.Up(SpAttack, c.P2, Second(On::Chip, c)); }, ChipShow::Heal,
      [](BattleChip& c) { Recover(c, c.P3, c.P1); }}},
    {ID::RecoverHP_RecoverCP,
     {.start =
          [](BattleChip& c) {
            // Both questions come before the recovery, because filling up HP or CP could turn the
            // answer to no and lose the display. The entry's own show is Nothing, since the choice
            // is made here.
            if (c.MayRecoverHP()) c.Show(ChipShow::Heal);
            if (c.MayRecoverCP()) c.Show(ChipShow::Other);
            c.RecoverHP(c.P1);
            c.RecoverCP(c.P2);
          },
      .show = ChipShow::Nothing,
      .mayStart = [](const BattleChip& c) { return c.MayRecoverHP() || c.MayRecoverCP(); }}},
    {ID::ReduceCP, {[](BattleChip& c) { c.Set(ReduceCP, c.P1); }, ChipShow::CutCP}},
    {ID::AbnormalRateChange_ReduceCP,
     {[](BattleChip& c) {
        c.Set(ReduceCP, c.P1);
        c.Up(AilmentChance, c.P2, {On::Ailment, {c.T2}});
        // Each type gets a condition of its own, so that every ailment keeps its separate chance
        // instead of sharing one.
        for (const auto& [type, value] : {c.G1, c.G2}) c.Up(AilmentChance, value, {On::Ailment, {type}});
      },
      ChipShow::CutCP}},
    {ID::MaximumCPUp_RecoverCPSpeedUp,
     {.start = [](BattleChip& c) { c.Up(CPRecoverySpeed, c.P2); },
      .show = ChipShow::Other,
      .rivalry = Rivalry::MaximumCP,
      .strength = P1}},
    {ID::AbsorbHP, {[](BattleChip& c) { c.absorption.percent = c.P1; }, ChipShow::Weapon}},
    {ID::ParamUp_AbsorbHP,
     {[](BattleChip& c) {
        c.absorption.percent = c.P1;
        c.Raise(c.T2, c.P2);
        c.RaiseByCompanion();
      },
      ChipShow::Weapon}},
    {ID::TimeExtension,
     {.start =
          [](BattleChip& c) {
            // Fractions are dropped, so 5.9 gives 5. The condition limits the extension to active
            // chips.
            c.Set(Seconds, std::trunc(c.P1), {On::Chip, {Type::Active}});
          },
      .show = ChipShow::Other,
      .heeds =
          [](BattleChip& c, const ChipNews& news) {  // one chip uses it up
            // The condition has to be the same as in start, so that the 0 replaces that very
            // amount. The kind of news is tested first because the chip is only looked at for chip
            // news.
            if (news.of == Of::Chip && news.chip->IsActiveKind()) c.Set(Seconds, 0, {On::Chip, {Type::Active}});
          },
      .mayStart =
          [](const BattleChip&) {
            BattleChips& all = *BattleChips::Current();
            // The chip judged is the one in the started slot, not the one asking. No chip there
            // means no start, and neither does a chip that ends in some way other than the two
            // below.
            const BattleChip* chip = all.At(all.started);
            return chip && (chip->data->Static.EndTiming == Definition::EndTimingID::TimeProgress ||
                            chip->data->Static.EndTiming == Definition::EndTimingID::Slide);
          },
      .sound = Silence}},

    // Against the player's enemies
    {ID::CriticalUp, {[](BattleChip& c) { c.Up(Critical, c.P1); }}},
    {ID::WeaknessHitDamageUp,
     {.start =
          [](BattleChip& c) {
            // The bonus is worked out once from the attack values at the start: 1234 with a P1 of
            // 15 gives 185.1, so 185. Later changes in attack do not alter it here.
            const auto part = [&](Type attack) { return std::trunc(c.Value(attack) * c.P1 / 100); };
            c.Set(WeakStrike, part(Type::AttackStrike));
            c.Set(WeakShot, part(Type::AttackFireArm));
            c.Set(WeakTechnique, part(Type::AttackTech));
          },
      .sound = Sound<PlayerChipForce18>}},
    {ID::GrantAbnormal,
     {[](BattleChip& c) {
        c.infliction = {c.T1, AttackType::Attack};
      },
      ChipShow::Weapon}},
    {ID::GrantAbnormal_AttrStrengthen,
     {[](BattleChip& c) {
        c.infliction = {c.T1, AttackType::Attack};
        c.Raise(c.T2, c.P2);
        c.RaiseByCompanion();
      },
      ChipShow::Weapon}},
    {ID::AddDamage,
     {[](BattleChip& c) {
        // Whom its types name, and only those whose hit may start it.
        const Type struck = TypeOf(c.data->Static.PutTiming);
        ChipCondition when{On::Race};
        // Types that are no race are dropped and the rest packed to the front, so looking at the
        // first place is enough to tell whether any race was named.
        std::ranges::copy_if(std::array{c.T1, c.G1.type, c.G2.type}, when.types.begin(),
                             [](Type type) { return ToRace(type) != Definition::EnemyRace::None; });
        const bool isAny = when.types[0] == Type::Dummy;
        // Without a struck race the bonus goes to the named races, or to everyone if none is
        // named. With one, it is narrowed to that race, provided it is named or none is: for A and
        // B, a struck B gives B alone, and a struck C gives nothing.
        if (struck == Type::Dummy)
          c.Up(AddDamage, c.P1, isAny ? ChipCondition{} : when);
        else if (isAny || std::ranges::count(when.types, struck) > 0)
          c.Up(AddDamage, c.P1, {On::Race, {struck}});
      },
      ChipShow::Nothing}},
    {ID::DiscoverAddDamage,
     {[](BattleChip& c) {
        // Multiplied before it is divided, so incomplete steps count too: 50 for every 3 with 7
        // discovered gives 116, not 100. A P2 of 0 or less is replaced by 1 to keep the division
        // valid.
        const float more = std::floor(c.P1 * c.Discovered(c.T1) / (c.P2 > 0 ? c.P2 : 1));
        // A P3 of 0 means no upper limit, not a limit of 0.
        c.Up(AddDamage, c.P3 != 0 ? std::min(more, c.P3) : more);
      },
      ChipShow::Nothing}},
    {ID::EffectiveRace,
     {[](BattleChip& c) { c.Up(Race, c.P1 + c.P2 * c.L(), First(On::Race, c)); }, ChipShow::Against}},
    {ID::ExceptionEffectiveRace, {[](BattleChip& c) { c.Up(Race, c.P1, Any(On::OtherRace, c)); }, ChipShow::Against}},
    {ID::EffectiveRaceOffense_Defense,
     {[](BattleChip& c) {
        // Only the race bonus grows with L(), by P3 for each step; the damage cut stays at P2.
        // Both hold for the same races.
        c.Up(Race, c.P1 + c.P3 * c.L(), Any(On::Race, c));
        c.Up(DamageCut, c.P2, Any(On::Race, c));
      },
      ChipShow::Against}},
    {ID::EffectiveRace_ParamUp, {[](BattleChip& c) {
       // T2 and G2 are figures to raise in this entry, so the race condition is built with First
       // and not with Any as in the entries around it.
       c.Up(Race, c.P1, First(On::Race, c));
       c.Raise(c.T2, c.P2);
       c.Raise(c.G2);
     }}},
    {ID::EffectiveRace_ReduceCP,
     {[](BattleChip& c) {
        c.Up(Race, c.P1, Any(On::Race, c));
        c.Set(ReduceCP, c.P2);
      },
      ChipShow::CutCP}},
    {ID::ExceptionEffectiveRace_Avoid_MotionUp, {[](BattleChip& c) {
       c.Up(Race, c.P1, Any(On::OtherRace, c));
       // Avoidance and motion speed carry no condition; only the race bonus depends on the enemy.
       c.Up(Avoidance, c.P2);
       c.Up(MotionSpeed, c.P3);
     }}},
    {ID::EffectiveAbnormal, {[](BattleChip& c) { c.Up(Ailment, c.P1, Ailments(c)); }, ChipShow::Against}},
    {ID::GrantAbnormal_EffectiveAbnormal, {[](BattleChip& c) { c.Up(Ailment, c.P1, Ailments(c)); }, ChipShow::Nothing}},
    {ID::EffectiveAbnormal_AutoRecoverHP,
     {.start = [](BattleChip& c) { c.Up(Ailment, c.P1, Ailments(c)); },
      .show = ChipShow::Heal,
      .each = [](BattleChip& c) { Recover(c, c.P3, c.P2); },
      .sound = Sound<PlayerChipAttackUp>}},
    {ID::EffectiveAbnormal_PTStrengthen, {[](BattleChip& c) {
       c.Up(Ailment, c.P1, Ailments(c));
       c.Up(SpAttack, c.P2, Second(On::Chip, c));
     }}},
    {ID::AtkGrantAbnormal_EffectiveAbnormal, {[](BattleChip& c) {
       c.infliction = {c.T2, AttackType::Attack};
       c.Up(Ailment, c.P1, Ailments(c));
       // The cut holds against T1 alone, though the bonus above also covers the G types. T2 is the
       // ailment inflicted, and neither uses it.
       c.Up(DamageCut, c.P2, {On::Ailment, {c.T1}});
     }}},
    {ID::PAGrantAbnormal_EffectiveAbnormal, {[](BattleChip& c) {
       c.infliction = {c.T2, AttackType::PhotonArts};
       c.Up(Ailment, c.P1, Ailments(c));
     }}},
    {ID::GAbnormal_EAbnormal_AttrDamagePowerUp, {[](BattleChip& c) {
       c.infliction = {c.T2, AttackType::Attack_PhotonArts};
       c.Up(Ailment, c.P1, Ailments(c));
       // P2 is multiplied by the number from Children: 5 with 3 gives 15, and 0 adds nothing.
       c.Up(ElementDamage, c.P2 * BattleChips::Current()->Children(c.E()), {On::Weakness, {c.E()}});
     }}},
    {ID::AtkGrantAb_EffectiveAb_AbCounter,
     {.start =
          [](BattleChip& c) {
            // P3 goes to both the infliction and the counter, so changing it moves both. They also
            // share the ailment T2.
            c.infliction = {c.T2, AttackType::Attack, c.P3};
            c.counter = {.ailment = c.T2, .chance = c.P3};
            c.Up(Ailment, c.P1, Ailments(c));
            c.Up(DamageCut, c.P2, {On::Ailment, {c.T1}});
          },
      .shows = ShowWith<ChipShow::Defence, P2>}},
    {ID::ConstantTimeDamage,
     {.show = ChipShow::Nothing,
      .each =
          [](BattleChip& c) {
            // Aiming at a target changes only the kind of hitmark; timing and amounts stay the
            // same. P2 loses its fraction before it is multiplied, so 3.7 gives 30000 and not
            // 37000.
            const bool isAimed = c.data->Static.AbilityEffectId == Definition::AbilityEffectID::Target;
            if (c.IsDue(c.P3))
              c.Strike(c.T1, c.P1, std::trunc(c.P2) * 10000, isAimed ? eHitmarkType::eJudgment : eHitmarkType::eSlash);
          }}},

    // For the player's defence
    {ID::DamageCut,
     {.show = ChipShow::DamageCut, .mayStart = IsOnlyDamageCut, .rivalry = Rivalry::DamageCut, .strength = P1}},
    {ID::AvoidDeath,
     {.start = [](BattleChip& c) { c.AvoidDeath(); },
      .show = ChipShow::Defence,
      .mayStart = MayAvoidDeath,
      .sound = Sound<PlayerChipOnIronWill>}},
    {ID::DamageCut_PTStrengthen_RecoverHP,
     {[](BattleChip& c) {
        // This cut is an ordinary Up without rivalry, and IsOnlyDamageCut does not look for its
        // ID, so that test does not keep it from running beside a plain DamageCut.
        c.Up(DamageCut, c.P1);
        c.Up(SpAttack, c.P2, Second(On::Chip, c));
        c.RecoverHP(c.P3);
      },
      ChipShow::DamageCut}},
    {ID::DamageCut_ParamUp,
     {[](BattleChip& c) {
        c.Up(DamageCut, c.P1);
        c.Raise(c.T2, c.P2);
        c.RaiseByCompanion();
      },
      ChipShow::DamageCut}},
    {ID::WeaponAtkUp_Shield,
     {.start =
          [](BattleChip& c) {
            // Only the attack depends on the weapon. The shield comes from rivalry and strength
            // below, so the chip still starts with another weapon in hand.
            if (WieldsAny(c)) c.Raise(Type::Attack, c.P1);
          },
      .show = ChipShow::DamageCut,
      .rivalry = Rivalry::Shield,
      .strength = P3}},

    // They strike with what flies from the player's hands
    {ID::DamageBom, {.show = ChipShow::Nothing}},
    {ID::AttrDamageBom, {.show = ChipShow::Nothing}},
    {ID::AbnormalDamageBom, {.show = ChipShow::Nothing}},
    {ID::AttrDamageBom_ParamUp,
     {[](BattleChip& c) {
        c.Raise(Type::Attack, c.P3);
        BattleChips::Play(PlayerChipAttackUp);
      },
      ChipShow::Nothing}},
    {ID::AttrDamageBom_ReductHP,
     {.show = ChipShow::Nothing, .mayStart = [](const BattleChip& c) { return PercentOfHP() > c.P3; }}},
    {ID::AttrDamageBom_DamageParamUp,
     {[](BattleChip& c) {
        // The lower the HP, the greater the raise: a P3 of 80 at 25 percent gives 60, and full HP
        // gives 0. It is measured once, at the start.
        c.Raise(Type::Attack, c.P3 * (100 - PercentOfHP()) / 100);
        BattleChips::Play(PlayerChipAttackUp);
      },
      ChipShow::Nothing}},

    // What these do is the character's own action.
    {ID::SpecialAction,
     {.show = ChipShow::Nothing,
      .mayStart = [](const BattleChip& c) { return c.slot != BattleChip::Slot::SlotFriend; }}},
    {ID::PhotonArts, {.show = ChipShow::Nothing}},
    {ID::Technic, {.show = ChipShow::Nothing}},
};

}  // namespace ChipWords
