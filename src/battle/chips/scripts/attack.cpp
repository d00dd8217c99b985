// Abilities that make the player's attacks stronger, most of them with something besides.
#include <cmath>
#include <functional>

#include "base/change.hpp"
#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/chips/scripts/words.hpp"
#include "definitions/global.hpp"
#include "state/global_quest_player.hpp"
#include "status/chip_utility.hpp"

namespace ChipWords {
namespace {
// T1 holds one type, so at most one of the three raises applies, and with another T1 nothing
// happens. N2() multiplies just the first; the other two take P2 as it is. With needsWeakness
// false the first has an empty condition in place of the weakness test.
void UpByElement(BattleChip& c, bool needsWeakness = true) {
  if (c.T1 == Type::AttrDamageCoeff)
    c.Up(ElementDamage, c.P2 * c.N2(), needsWeakness ? Weakness(c.T2) : ChipCondition{});
  // The chip's own element stands beside the types of the row, so the condition names an element
  // even where those are Dummy.
  if (c.T1 == Type::ChipAttrCoeff) c.Up(SpAttackElement, c.P2, {On::OfElement, {c.E(), c.T2, c.G1.type, c.G2.type}});
  if (c.T1 == Type::WeaponAttrCoeff) c.Up(WeaponElement, c.P2, {On::Weapon, {c.E(), c.T2, c.G2.type}});
}
// Photon arts and techniques grow stronger with each chip of that kind, but not with one that does the same,
void UpByUse(BattleChip& c, const BattleChip& used) {
  // The kind of the chip that was used decides, not that of this chip. One that T2 doesn't name
  // leaves the figure alone.
  if (IsNamed(*used.data, c.T2)) c.Add(ChipUse, c.P2, c.P3, {On::SpAttack});
}
void UpByUse(BattleChip& c, const ChipNews& news) {
  // The chip is read only once the news is known to be about one, as it is null by default. Two
  // scripts count as doing the same if their heeds are one function. Both rows below that use
  // UpByUse share it, so their chips don't strengthen each other.
  if (news.of == Of::Chip && news.chip->script->heeds != c.script->heeds) UpByUse(c, *news.chip);
}
// and the one whose hit has started this chip counts.
void UpByFirstUse(BattleChip& c) {
  BattleChips& all = *BattleChips::Current();
  // The attacker is checked before its art is looked up, and a strike with no chip behind it adds
  // nothing.
  if (const BattleChip* attack = all.strike.attacker ? all.At(all.strike.spAttack) : nullptr) UpByUse(c, *attack);
}
// Each weak point of the target up to a limit of its own. What an element lacks in room, those after it don't get.
void RaiseWeakPoints(BattleChip& c, float by, float most) {
  for (const auto element : ChipUtility::elements) {
    const Type type = ToType(element);
    // The amount shrinks for good once an element has less room. With 5 to give, a limit of 20 and
    // the first weak element already raised by 18, that one gets 2, and the next gets 2 as well
    // although it had room for 5. Without a limit each weak element gets the full amount.
    const float left = most > 0 ? most - c.RaisedBy(type) : by;
    if (!BattleChips::IsWeakPoint(element) || left <= 0) continue;
    by = std::min(by, left);
    c.Raise(type, by);
  }
}
// From the sum of elements, up to P3 of it.
void UpByElementValue(BattleChip& c) {
  // The sum is cut to P3, so the share below can't pass 100 percent.
  const float sum = std::min(c.Element(c.E()) + c.Element(c.T1) + c.Element(c.T2), c.P3);
  // P3 is also the divisor, hence the test. With P1 100, P2 2 and level 10 the full gain is 120; a
  // sum of 50 out of 200 is 25 percent, which gives 30. Each step drops its fraction, so changing
  // their order changes the result.
  if (c.P3 > 0) c.Up(ElementValue, std::trunc(std::trunc(c.P1 + c.P2 * c.L()) * std::trunc(sum / c.P3 * 100) / 100));
}
bool AreFewerThan(const BattleChip& c, BattleChip::Param limit) {
  // Dummy must be refused first, since Count gives 1 for it and would pass a limit of 1. A count
  // equal to the limit still passes.
  return limit.type != Type::Dummy && c.Count({limit.type}) <= limit.value;
}
// Whether one of the player's figures has come that far: HP, CP, an element, or a kind of attack or defence.
template <class Compare>
bool IsOneAt(const BattleChip& c, Compare compares) {
  const GlobalQuestPlayer& player = *Global::questPlayer;
  // One of the three pairs is enough. HP is compared with a share of the maximum, so with 400 of
  // 1000 HP and a value of 50 it is 400 against 500. CP is compared with a plain amount instead.
  return std::ranges::any_of(std::array{BattleChip::Param{c.T2, c.P2}, c.G1, c.G2}, [&](const BattleChip::Param& one) {
    const auto& [type, value] = one;
    if (type == Type::HP)
      return compares(static_cast<float>(player.GetCurrentHP()),
                      value / 100 * static_cast<float>(player.GetMaximumHP()));
    if (type == Type::CP) return compares(static_cast<float>(player.GetCurrentCP()), std::trunc(value));
    const bool isFigure = ChipUtility::Checker::IsAttribute(type) ||
                          (type > Type::Attack && type <= Type::AttackTech) ||
                          (type > Type::Defence && type <= Type::DefenceTech);
    // Attack is compared by its base, not by the total. Types that are no figure, such as Dummy,
    // don't pass. The ranges above rely on the order of the types.
    return isFigure && compares(c.BaseValue(type), value);
  });
}
ChipCondition OwnOrAny(const BattleChip& c) { return {On::OfElement, {c.E(), c.T1, c.T2, c.G1.type, c.G2.type}}; }
// An active chip passes whatever the CP is at the moment; a support chip has to be able to recover
// it now.
bool MayRecoverCPSoon(const BattleChip& c) { return c.IsActiveKind() || c.MayRecoverCP(); }
ChipShow ShowMaximum(const BattleChip& c) {
  return c.T2 == Type::CP || c.T2 == Type::CPPlus ? ChipShow::Other : ChipShow::Attack;
}
// Chips of the kind that T1 names cost more, but of arts only techniques that are called so.
void RaisePrice(BattleChip& c) {
  // The arts of the single weapons are recognised by their place between SwordPA and DualBladePA,
  // so a type added there counts as one of them. For all these the price stays as it is.
  const bool isOfArts =
      c.T1 == Type::PhotonArts || c.T1 == Type::PATE || (c.T1 >= Type::SwordPA && c.T1 <= Type::DualBladePA);
  if (!isOfArts) c.Up(IncreaseCP, c.P2, {On::Chip, {c.T1}});
}
void UpWhile(BattleChip& c, bool isSo) {
  // Runs in every frame and hands over the whole figure, not the change since the last one. With
  // P1 20 and P3 10 the attack has 30 while the condition holds and 10 otherwise, and the aura
  // goes on and off with it.
  c.Up(Attack, c.P3 + (isSo ? c.P1 : 0));
  c.Set(Aura, isSo);
}
}  // namespace

// Rows without names in front of their values give start, show and each in that order; named ones
// must follow the order of the members of ChipScript. What a row leaves out keeps its default, so
// the show is that of an attack. Up and Set take percentages whole here, with no division by 100.
const ChipScripts attackScripts{
    // The player's attacks
    {ID::AtkPowerUp_ReductHp,
     {.start =
          [](BattleChip& c) {
            // As the show is Nothing, start has to play the sound itself, and it shows the attack
            // for all abilities but two. A support chip may start at any HP. Others need at least
            // the P3 percent that the end takes away.
            const int ability = c.data->Dynamic.AbilityID;
            c.Up(Attack, c.P1);
            BattleChips::Play(PlayerChipAttackUp);
            if (ability != 31101 && ability != 31102) c.Show(ChipShow::Attack);
          },
      .show = ChipShow::Nothing,
      .mayStart = [](const BattleChip& c) { return c.IsSupportKind() || PercentOfHP() >= c.P3; },
      .end = [](BattleChip& c) { c.Pay(Type::HP, c.P3); }}},
    {ID::NumberOfAttrPowerUp,
     {.start =
          [](BattleChip& c) {
            // Each other chip of these types multiplies the gain by P2 percent; the chip itself is
            // left out of the count. With P1 100, P2 90 and two others the attack gets 81, and
            // with no others the full 100.
            c.Up(Attack, std::pow(c.P2 / 100, c.Count({c.T2, c.G1.type, c.G2.type}, false)) * c.P1);
          },
      .sound = SoundElement<&BattleChip::T2>}},
    {ID::WeaponPowerUp_AutoRecoverHP,
     {[](BattleChip& c) {
        // The answer is kept in the run, so what is recovered later goes by the weapon held at the
        // start, like the attack does.
        c.run.State = WieldsFirst(c);
        c.Up(Attack, c.run.State != 0 ? c.P1 : 0);
      },
      ChipShow::Heal,
      [](BattleChip& c) {
        if (c.run.State != 0) Recover(c, c.P3, c.P2);
      }}},
    {ID::AtkPowerUp_DisableAbnormal,
     {.start =
          [](BattleChip& c) {
            c.Up(Attack, c.P1);
            c.ResistAilments({c.T2, c.G2.type});
          },
      .show = ChipShow::Cure}},
    {ID::WeakPointAttrPowerUp_ReduceCP,
     {[](BattleChip& c) {
        c.Up(WeakPoint, c.P2, Weak(c, c.T2));
        c.Set(ReduceCP, c.P1);
      },
      ChipShow::CutCP}},
    {ID::AttrAtkPowerUp,
     {.start = [](BattleChip& c) { c.Up(Attack, c.P1 + c.Element(c.T1) * c.P2 / (c.P3 != 0 ? c.P3 : 1)); },
      .show = ChipShow::ByType,
      .sound = SoundElement<&BattleChip::T1>}},
    {ID::AtkPowerUp_BelowParamAtkPowerUp,
     {.follow = [](BattleChip& c) { UpWhile(c, IsOneAt(c, std::less_equal<float>())); }}},
    {ID::AtkPowerUp_AboveParamAtkPowerUp,
     {.follow = [](BattleChip& c) { UpWhile(c, IsOneAt(c, std::greater_equal<float>())); }}},
    {ID::AtkPowerUp_WeaponPowerUp, {[](BattleChip& c) { c.Up(Attack, c.P1 + (WieldsAny(c) ? c.P2 : 0)); }}},
    {ID::AtkPowerUp_AbsorbHP,
     {[](BattleChip& c) {
        c.Up(Attack, c.P1);
        // Both ratios are stored as fractions, unlike the percentage given to Up just before.
        c.absorption = {c.P2 / 100, c.P3 / 100, c.T2};
      },
      ChipShow::Weapon}},
    {ID::AtkPowerUp_MaximumCPUp,
     {.start = [](BattleChip& c) { c.Up(Attack, c.P1); },
      .show = ChipShow::Other,
      .rivalry = Rivalry::MaximumCP,
      .strength = P2}},
    {ID::AtkPowerUp_ReduceCP,
     {[](BattleChip& c) {
        // P2 is certain and P3 is added for each chip counted: 10 and 5 with three chips make 25.
        // If the row names no types the count is 1.
        c.Up(Attack, c.P2 + c.P3 * c.Count({c.T2, c.G1.type, c.G2.type}));
        c.Set(ReduceCP, c.P1);
      },
      ChipShow::CutCP}},
    {ID::AtkPowerUp_Avoid, {[](BattleChip& c) {
       c.Up(Attack, c.P1);
       c.Up(Avoidance, c.P2);
     }}},
    {ID::AtkPowerUp_AddDamage, {[](BattleChip& c) {
       c.Up(Attack, c.P3 + c.P1 * c.N1());
       c.Up(AddDamage, c.P2 * c.N2());
     }}},
    {ID::AtkPowerUp_Shield_MotionUp,
     {.start =
          [](BattleChip& c) {
            // The shield isn't put up here. It comes from the rivalry and strength of the row, by
            // which only the strongest of several chips gives one.
            c.Up(Attack, c.P1 * c.N1());
            c.Up(MotionSpeed, c.P3);
          },
      .show = ChipShow::DamageCut,
      .rivalry = Rivalry::Shield,
      .strength = [](const BattleChip& c) { return c.P2 * c.N2(); }}},
    {ID::AtkPowerUp_AutoRecoverHP,
     {[](BattleChip& c) { c.Up(Attack, c.P1 * c.N1()); }, ChipShow::Heal,
      [](BattleChip& c) { Recover(c, c.P3, std::ceil(c.P2 / 100 * c.N2())); }}},
    {ID::AtkPowerUp_AutoRecoverCP,
     {[](BattleChip& c) { c.Up(Attack, c.P1 * c.N1()); }, ChipShow::Other,
      [](BattleChip& c) { Recover(c, c.P3, 0, std::ceil(c.P2 / 100 * c.N2())); }}},
    {ID::AbilityLevelPowerUp, {[](BattleChip& c) { c.Up(Attack, c.P1 + c.P2 * c.L()); }}},
    {ID::AtkPowerUp_ParamUp, {[](BattleChip& c) {
       c.Up(Attack, c.P3);
       RaiseAll(c);
       c.Raise(c.T2, c.P2);
     }}},
    {ID::AutoRecoverHP_BaseStrengthen,
     {.start =
          [](BattleChip& c) {
            c.run.State = WieldsFirst(c);
            // With another weapon the base power gets 0 and nothing is recovered while the chip
            // runs.
            c.Up(BasePower, c.run.State != 0 ? c.P2 : 0);
          },
      .each =
          [](BattleChip& c) {
            if (c.run.State != 0) Recover(c, c.P3, c.P1);
          },
      .shows = [](const BattleChip& c) { return c.P1 != 0 && WieldsFirst(c) ? ChipShow::Heal : ChipShow::Attack; }}},
    {ID::AtkPowerUp_DamageCut,
     {[](BattleChip& c) {
        c.Up(Attack, c.P1 * c.N1());
        c.Up(DamageCut, c.P2 * c.N2());
      },
      ChipShow::DamageCut}},
    {ID::DiscoverPowerUp_AutoRecoverHP,
     {[](BattleChip& c) {
        // Counts up to 1000 discovered chips, at which P1 is given in full. With P1 50 and 750
        // chips it is 37.5, rounded down to 37.
        c.Up(Attack, std::floor(c.P1 * std::min(c.Discovered(Type::DiscoverAllChip), 1000.0f) / 1000));
      },
      ChipShow::Heal, [](BattleChip& c) { Recover(c, c.P3, c.P2); }}},
    {ID::AtkPowerUp_MotionUp, {[](BattleChip& c) {
       c.Up(Attack, c.P1 * c.N());
       c.Up(MotionSpeed, c.P2);
     }}},
    {ID::ActiveChipUse_AtkPowerUp, {[](BattleChip& c) {
       c.Up(Attack, c.P1);
       c.StartOthers();
     }}},
    {ID::ParamUp_AddDamage, {[](BattleChip& c) {
       c.Raise(c.T1, c.P1);
       c.Raise(c.G1);
       c.Up(AddDamage, c.P2 * c.N2());
     }}},
    {ID::StrengthenAtkPowerUp,
     {.start = [](BattleChip& c) { c.Up(Attack, c.P1); },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            if (news.of != Of::Chip || !IsNamed(*news.chip->data, c.T1)) return;
            // A start of the named kind lengthens this chip's own run, but not beyond 100: 95 and
            // 10 more end at 100.
            c.run.CurrentTimer = std::min(c.run.CurrentTimer + c.P3, 100.0f);
            c.Add(Attack, c.P2 * c.N2(), 300);
          }}},
    {ID::LimitAtkPowerUp_AvoidDeath, {[](BattleChip& c) {
       c.Up(Attack, c.P1);
       // One kind that is rare enough suffices, and places with Dummy are passed over. If none is,
       // the chip still raises the attack but doesn't avoid death.
       if (AreFewerThan(c, {c.T2, c.P2}) || AreFewerThan(c, c.G1) || AreFewerThan(c, c.G2)) c.AvoidDeath();
     }}},
    {ID::TimeAtkPowerUp_ReduceCP,
     {[](BattleChip& c) { c.Set(ReduceCP, c.P3); }, ChipShow::Nothing,
      [](BattleChip& c) { Grow(c, TimeAttack, c.P1, c.P2); }}},
    {ID::TwoStageAtkPowerUp,
     {.start = [](BattleChip& c) { c.Up(Attack, c.P1); },
      .each =
          [](BattleChip& c) {  // more for those who stay unharmed
            const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
            // State 1 closes the second stage, either because of this flag or because the gain has
            // been given.
            if (player && player->m_bDamageShieldInvalid) c.run.State = 1;
            // The exchange runs only when the chip is due. The first time it finds 0, writes 1 and
            // lets the gain through; later it finds 1 and returns, so P2 is added once.
            if (!c.IsDue(c.P3) || std::exchange(c.run.State, 1) != 0) return;
            c.Add(Attack, c.P2);
            c.ShowGrowth();
          }}},
    {ID::AtkPowerUp_JAAtkPowerUp,
     {.start = [](BattleChip& c) { c.Up(Attack, c.P1 * c.N()); },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            if (IsJustAttack(news)) c.Add(Attack, c.P2 * c.N2(), c.P3);
          }}},
    {ID::AtkPowerUp_AtkGrantAbnormal,
     {[](BattleChip& c) {
        c.Up(Attack, c.P1 * c.N());
        c.infliction = {c.T2, AttackType::Attack};
      },
      ChipShow::Weapon}},
    {ID::AtkPowerUp_NormalAtkPowerUp,
     {.start = [](BattleChip& c) { c.Up(Attack, c.P1 * c.N()); },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            // Only the first hit of an attack counts, so a swing that strikes several times adds
            // one gain.
            if (news.of == Of::Hit && news.isFirst && news.isNormalAttack) c.Add(Attack, c.P2 * c.N2(), c.P3);
          }}},
    {ID::AtkPowerUp_PTStrengthen, {[](BattleChip& c) {
       c.Up(Attack, c.P1 * c.N());
       c.Up(SpAttack, c.P2, Second(On::Chip, c));
     }}},
    {ID::AtkPowerUp_DisableDown_DamageCut,
     {[](BattleChip& c) {
        c.Up(Attack, c.P1 * c.N());
        c.Up(DamageCut, c.P2 * c.N2());
        c.Set(DownInvalidity);
      },
      ChipShow::DamageCut}},
    {ID::DistanceAtkPowerUp, {.follow = [](BattleChip& c) { c.Up(Attack, Fade(c.P1 * c.N1(), c.P2, c.P3)); }}},
    {ID::ContinuousParamUp_AddDamage,
     {.start = [](BattleChip& c) { c.Up(AddDamage, c.P3); }, .show = ChipShow::Nothing, .heeds = RaiseFirstFurther}},
    {ID::AtkPowerUp_TimeExtension, {[](BattleChip& c) {
       c.Up(Attack, c.P1 * c.N1());
       // Fractions of a second are dropped, so 2.5 lengthens by 2.
       c.Set(Seconds, std::trunc(c.P2), {On::Chip, {c.T2}});
     }}},
    {ID::PTStrengthen_RecoverHP,
     {[](BattleChip& c) {
        c.RecoverHP(c.P3);
        c.Up(SpAttack, c.P1 + c.P2 * c.L(), First(On::Chip, c));
      },
      ChipShow::Heal}},
    {ID::PTStrengthen_ReduceCP,
     {[](BattleChip& c) {
        c.Up(SpAttack, c.P1 + c.P2 * c.L(), First(On::Chip, c));
        c.Set(ReduceCP, c.P3);
      },
      ChipShow::CutCP}},
    {ID::AtkPowerUp_AttrAddDamage, {[](BattleChip& c) {
       c.Up(Attack, c.P3 + c.P1 * c.N1());
       // So much of the element makes one point: 120 with P2 10 gives 12. A P2 of 0 or less is
       // replaced by 1 to keep the division valid.
       c.Up(AddDamage, c.Element(c.T2) / (c.P2 > 0 ? c.P2 : 1));
     }}},
    {ID::AtkPowerUp_AddDamageUp, {[](BattleChip& c) {
       c.Up(Attack, c.P1 * c.N1());
       c.Up(AddDamageUp, c.P2);
     }}},
    {ID::AtkPowerUp_ReduceCPPowerUp, {[](BattleChip& c) {
       c.Up(Attack, c.P3);
       c.Up(SpAttack, c.P1, First(On::Chip, c));
       // The arts get stronger at a price, but for types that RaisePrice takes as arts there is
       // none.
       RaisePrice(c);
     }}},
    {ID::PTStrengthen_MotionUp, {[](BattleChip& c) {
       c.Up(SpAttack, c.P1, First(On::Chip, c));
       c.Up(MotionSpeed, c.P2);
     }}},
    {ID::AtkPowerUp_CounterAttack, {[](BattleChip& c) {
       c.Up(Attack, c.P1);
       c.counter = {.power = c.P2, .limit = c.P3};
     }}},
    {ID::AtkPowerUp_ContinuousParamUp,
     {.start = [](BattleChip& c) { c.Up(Attack, c.P1 * c.N1()); }, .heeds = RaiseSecondFurther}},
    {ID::ContinuousParamUp_MotionUp,
     {.start = [](BattleChip& c) { c.Up(MotionSpeed, c.P3); }, .heeds = RaiseFirstFurther}},
    {ID::AddDamage_RecoverHP_RecoverCP,
     {.start =
          [](BattleChip& c) {
            c.Up(AddDamage, c.P3);
            c.RecoverHP(c.P1);
            c.RecoverCPSoon(c.P2);
          },
      .shows =
          [](const BattleChip& c) {
            // Goes through the recoveries in the order of importance: HP first if there is
            // something to heal, then CP. A figure of 0 means the row lacks that recovery, and
            // with neither nothing is shown.
            if (c.P1 != 0 && c.MayRecoverHP()) return ChipShow::Heal;
            return c.P2 != 0 && MayRecoverCPSoon(c) ? ChipShow::Other : ChipShow::Nothing;
          }}},
    {ID::PTStrengthen_Avoid, {[](BattleChip& c) {
       c.Up(SpAttack, c.P1 + c.P2 * c.L(), Second(On::Chip, c));
       c.Up(Avoidance, c.P3);
     }}},
    {ID::AtkPowerUp_DamageRecoverHP,
     {.start = [](BattleChip& c) { c.Up(Attack, c.P3); },
      .show = ChipShow::Weapon,
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            if (news.of != Of::Damage) return;
            // Each reward is given just where its place holds the expected type, so a row can have
            // one without the other.
            if (c.T1 == Type::HP) Reward(c, c.T1, c.P1);
            if (c.T2 == Type::CP) Reward(c, c.T2, c.P2);
          }}},
    {ID::AtkPowerUp_EffectiveTerrain, {[](BattleChip& c) {
       // One fitting map among the four places is enough, and several don't add up. Elsewhere P3
       // remains for the attack and the gain for the map is 0.
       const bool isHere = IsMap(c.T1) || IsMap(c.T2) || IsMap(c.G1.type) || IsMap(c.G2.type);
       c.Up(Attack, c.P3 + (isHere ? c.P2 : 0));
       c.Up(Map, isHere ? c.P1 : 0);
     }}},
    {ID::AtkPowerUp_WeaponAttrPowerUp, {[](BattleChip& c) {
       ChipCondition when = Any(On::Weapon, c);
       // The first four places keep what Any has put there and the awakened types go behind them.
       // The condition therefore needs room for four more than there are awakened types, and it
       // must be complete before the raises below copy or use it.
       std::ranges::copy(c.awakened, when.types.begin() + 4);
       c.Up(Attack, c.P3);
       c.Up(Attack, c.P2, when);
       c.Up(WeaponElement, c.P1, when);
     }}},
    {ID::AtkPowerUp_BossPowerUp_DamageCut,
     {[](BattleChip& c) {
        // P3 counts against every target, the part multiplied by N1() just against a boss. Whether
        // it is one is asked once, at the start.
        c.Up(Attack, c.P3 + (IsBoss() ? c.P1 * c.N1() : 0));
        c.Up(DamageCut, c.P2 * c.N2());
      },
      ChipShow::DamageCut}},
    {ID::AbilityLevelPowerUp_AutoRecoverCP,
     {[](BattleChip& c) { c.Up(Attack, c.P3 + c.P1 * c.L()); }, ChipShow::Other,
      [](BattleChip& c) { Recover(c, Often, 0, std::ceil(c.P2 / 100 * c.N2())); }}},
    {ID::AbilityLevelPowerUp_RecoverCPSpeedUp, {[](BattleChip& c) {
       c.Up(Attack, c.P3 + c.P1 * c.L());
       c.Up(CPRecoverySpeed, c.P2);
     }}},
    {ID::AtkPowerUp_TriProbabilityUp_ReduceCP,
     {[](BattleChip& c) {
        c.Up(Attack, c.P1 * c.N1());
        c.Set(BestProbability, c.P2);
        c.Set(ReduceCP, c.P3);
      },
      ChipShow::CutCP}},
    {ID::AbilityLevelParamUp_MaximumCPUp,
     {.start = [](BattleChip& c) { c.Raise(c.T1, c.P1); },
      .show = ChipShow::Other,
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            // The gain goes with the ability level: P2 2 at level 10 raises T2 by 20 for each just
            // attack, and no limit is set here.
            if (IsJustAttack(news)) c.Raise(c.T2, c.P2 * c.L());
          },
      .rivalry = Rivalry::MaximumCP,
      .strength = P3}},
    {ID::AtkPowerUp_AddDamage_MotionUp, {[](BattleChip& c) {
       c.Up(Attack, c.P1 * c.N1());
       c.Up(AddDamage, c.P2 * c.N2());
       c.Up(MotionSpeed, c.P3);
     }}},
    {ID::AtkPowerUp_MotionUp_BossPowerUp, {[](BattleChip& c) {
       c.Up(Attack, c.P1 * c.N1() + (IsBoss() ? c.P2 * c.N2() : 0));
       c.Up(MotionSpeed, c.P3);
     }}},
    {ID::AddDamage_CounterAttack, {[](BattleChip& c) {
       c.Up(AddDamage, c.P1 * c.N1());
       c.counter = {.power = c.P2, .limit = c.P3};
     }}},
    {ID::WeakPointAttrPowerUp_AddDamage, {[](BattleChip& c) {
       c.Up(WeakPoint, c.P1, Weak(c, c.T1));
       c.Up(AddDamage, c.P2 * c.N2());
     }}},
    {ID::WeakPointAttrPowerUp_DamageCut,
     {[](BattleChip& c) {
        c.Up(WeakPoint, c.P1, Weak(c, c.T1));
        c.Up(DamageCut, c.P2 * c.N2());
      },
      ChipShow::DamageCut}},
    {ID::AtkPowerUp_EffectiveTwoName, {[](BattleChip& c) {
       c.Up(Attack, c.P1 * c.N1());
       // The condition tests the target, and the choice of the value tests the row: if T2 names
       // something else, the gain is 0.
       c.Up(TwoName, c.T2 == Type::Dominater ? c.P2 : 0, {On::Dominater});
     }}},
    {ID::WeakPointAttrPowerUp_MaximumParamUp,
     {.start =
          [](BattleChip& c) {
            c.Up(WeakPoint, c.P1, Weak(c, c.T1));
            c.RaiseMaximum(c.T2, c.P2);
          },
      .shows = [](const BattleChip& c) { return c.T2 == Type::HP ? ChipShow::Heal : ShowMaximum(c); },
      .sound = Silence}},
    {ID::AtkPowerUp_AttrPTPowerUp, {[](BattleChip& c) {
       c.Up(Attack, c.P1);
       // The count takes in the current chips of this chip's own element. With P2 10, P3 2 and
       // four of them the gain is 18.
       c.Up(SpAttackElement, c.P2 + c.P3 * c.CountOwn(), OwnOrAny(c));
     }}},
    {ID::AtkPowerUp_AlwaysJA, {[](BattleChip& c) {
       c.Up(Attack, c.P3 + c.P1 * c.N1());
       c.Set(AlwaysJustAttack);
     }}},
    {ID::AtkPowerUp_RecoverHP,
     {.start =
          [](BattleChip& c) {
            c.Up(Attack, c.P2 + c.P1 * c.N1());
            c.RecoverHP(c.P3);
          },
      .shows = [](const BattleChip& c) { return c.MayRecoverHP() ? ChipShow::Heal : ChipShow::Attack; }}},
    {ID::AtkPowerUp_ChipUsePowerUp,
     {.start =
          [](BattleChip& c) {
            c.Up(Attack, c.P1);
            UpByFirstUse(c);
          },
      .heeds = UpByUse}},
    {ID::ChipUsePowerUp_MaximumParamUp,
     {.start =
          [](BattleChip& c) {
            c.RaiseMaximum(c.T1, c.P1);
            UpByFirstUse(c);
          },
      .heeds = UpByUse}},
    {ID::ParamUp_AddDamageUp, {[](BattleChip& c) {
       c.Raise(c.T1, c.P1);
       c.Raise(c.G1);
       c.Up(AddDamageUp, c.P3 + c.P2 * c.N2());
     }}},
    {ID::AtkPowerUp_ReduceCP_DisableAbnormal,
     {.start =
          [](BattleChip& c) {
            c.Up(Attack, c.P1);
            c.Set(ReduceCP, c.P2);
            // The row's shows asks the same question, so a cure is shown exactly when ailments are
            // resisted, and the cut of CP otherwise.
            if (WieldsAny(c)) c.ResistAilments({Type::Abnormal});
          },
      .shows = [](const BattleChip& c) { return WieldsAny(c) ? ChipShow::Cure : ChipShow::CutCP; }}},
    {ID::AtkPowerUp_DamageCut_PTStrengthen,
     {[](BattleChip& c) {
        c.Up(Attack, c.P1);
        c.Up(DamageCut, c.P2);
        c.Up(SpAttack, c.P3, Any(On::Chip, c));
      },
      ChipShow::DamageCut}},
    {ID::TimeAtkPowerUp_DamageCut,
     {[](BattleChip& c) { c.Up(DamageCut, c.P3 * c.N1()); }, ChipShow::Defence,
      [](BattleChip& c) {  // by whole percents
        // Get returns a fraction, while Grow takes percent points, hence the factor of 100. The
        // step is chosen so that the sum lands on a whole percent: from 3 with P1 2.4 the goal is
        // 5.4, rounded to 5, so it grows by 2.
        const float now = c.Get(TimeAttack) * 100;
        Grow(c, TimeAttack, std::nearbyint(now + c.P1) - now, c.P2);
      }}},
    {ID::AtkPowerUp_AutoRecoverHP_DisableDown,
     {[](BattleChip& c) {
        c.Up(Attack, c.P1 * c.N1());
        c.Set(DownInvalidity);
      },
      ChipShow::Heal, [](BattleChip& c) { Recover(c, c.P3, c.P2); }}},
    {ID::AtkPowerUp_DamageCut_MaximumParamUp, {[](BattleChip& c) {
       c.Up(Attack, c.P1);
       c.Up(DamageCut, c.P2);
       // Each type needs a child of its own kind, so one maximum may rise without the other.
       for (const Type type : {c.T1, c.T2})
         if (c.Children(type) > 0) c.RaiseMaximum(type, c.P3);
     }}},
    {ID::GekikaA_GekikaB_AutoRecoverHP,
     {[](BattleChip& c) {
        c.Up(SpAttackOfElement, c.P1, {On::Weapon, {c.T1}});
        // The weapon is compared once at the start and the result stays for the run, whereas the
        // raise above carries its weapon as a condition.
        c.Up(SpAttackOfWeapon, c.Wields({c.T2}) ? c.P2 : 0);
      },
      ChipShow::Heal, [](BattleChip& c) { Recover(c, 300, c.P3); }}},
    {ID::WeakPointAttrPowerUp_PTStrengthen, {[](BattleChip& c) {
       c.Up(WeakPoint, c.P1, Weak(c, c.T1));
       c.Up(SpAttack, c.P2, Second(On::Chip, c));
     }}},
    {ID::AtkPowerUp_DamageCut_ReduceCP,
     {[](BattleChip& c) {
        c.Up(Attack, c.P1 * c.N1());
        c.Up(DamageCut, c.P2 * c.N2());
        c.Set(ReduceCP, c.P3);
      },
      ChipShow::CutCP}},
    {ID::AtkPowerUp_ReduceCP_AddDamage,
     {[](BattleChip& c) {
        c.Up(Attack, c.P3);
        c.Set(ReduceCP, c.P2);
        // One child of either type earns the whole of P1; more of them add nothing.
        c.Up(AddDamage, c.Children(c.T1) + c.Children(c.T2) > 0 ? c.P1 : 0);
      },
      ChipShow::CutCP}},
    {ID::AlwaysJA_AddDamage_MotionUp, {[](BattleChip& c) {
       c.Set(AlwaysJustAttack);
       c.Up(AddDamage, c.P3 + c.P1 * c.N1());
       c.Up(MotionSpeed, c.P2);
     }}},
    {ID::AtkPowerUp_StrengthenAdversity,
     {.start = [](BattleChip& c) { c.Up(Attack, c.P3 + c.P1 * c.N1()); },
      .follow =
          [](BattleChip& c) {
            const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
            const ChipCondition when{On::Ailment, {c.T2}};
            // Asked anew in every frame, so the gain comes and goes with the ailment. Without a
            // player in battle the status is not read and the gain is 0.
            const bool isIll = player && when.Fits({.ailment = player->statusAilment.m_AttributeStatus.GetState()});
            c.Up(Adversity, isIll ? c.P2 : 0);
          }}},
    {ID::AtkPowerUp_SpecialReduceCPPowerUp, {[](BattleChip& c) {
       c.Up(Attack, c.P3);
       c.Up(SpAttack, c.P1, First(On::Chip, c));
       // A child of T2 spares the player the higher price; the gains above remain either way.
       if (c.Children(c.T2) == 0) RaisePrice(c);
     }}},
    {ID::AttrPTPowerUp_AddDamage_ReduceCP,
     {[](BattleChip& c) {
        c.Up(SpAttackElement, c.P1, OwnOrAny(c));
        c.Up(AddDamage, c.P2);
        c.Set(ReduceCP, c.P3);
      },
      ChipShow::CutCP}},
    {ID::AtkPowerUp_AutoRecoverHP_TimeExtension,
     {[](BattleChip& c) {
        c.Up(Attack, c.P1);
        // The longer time hangs on a child of T1. Without one it is set to 0, and the attack and
        // the healing are unaffected.
        c.Set(Seconds, c.Children(c.T1) > 0 ? std::trunc(c.P3) : 0);
      },
      ChipShow::Heal, HealOften<P2>}},
    {ID::WeaponAttrPowerUp_EffectiveRace, {[](BattleChip& c) {
       c.Up(WeaponElement, c.P1, OwnWeapon(c));
       c.Up(Race, c.P2, Second(On::Race, c));
     }}},
    {ID::AtkPowerUp_DamageCut_LinkSlotPowerUp,
     {[](BattleChip& c) {
        c.Up(Attack, c.P3);
        c.Up(DamageCut, c.P2 * c.N2());
        // Counts the children of all current chips, not just those of this one. With T1 Dummy the
        // count is 1 and P1 is given once; with ElementKind it is the number of different elements
        // among the children.
        c.Up(LinkSlot, c.P1 * BattleChips::Current()->Children(c.T1));
      },
      ChipShow::DamageCut}},
    {ID::AtkPowerUp_RecoverHP_RecoverCP,
     {.start =
          [](BattleChip& c) {
            c.Up(Attack, c.P1 * c.N1());
            c.RecoverHP(c.P2);
            c.RecoverCPSoon(c.P3);
          },
      .shows =
          [](const BattleChip& c) {
            // For an active chip this is Heal even at full HP and CP, since MayRecoverCPSoon
            // passes it at once. The attack show is left for support chips that can recover
            // neither.
            return c.MayRecoverHP() || MayRecoverCPSoon(c) ? ChipShow::Heal : ChipShow::Attack;
          }}},
    {ID::AddDamage_AddDamageUp, {[](BattleChip& c) {
       c.Up(AddDamage, c.P1);
       c.Up(AddDamageUp, c.P3 + c.P2 * c.N2());
     }}},
    {ID::AddDamage_Shield_EffectiveRace,
     {.start =
          [](BattleChip& c) {
            c.Up(AddDamage, c.P2);
            c.Up(Race, c.P1, First(On::Race, c));
          },
      .rivalry = Rivalry::Shield,
      .strength = P3,
      .shows = ShowWith<ChipShow::Defence, P3>}},
    {ID::AddDamage_ReduceCP,
     {[](BattleChip& c) {
        c.Up(AddDamage, c.P1 + c.P2 * c.L());
        c.Set(ReduceCP, c.P3);
      },
      ChipShow::CutCP}},
    {ID::AtkPowerUp_AutoRecoverCP_RacePowerUp,
     {[](BattleChip& c) {
        c.BeDueIn(c.P3, Often);
        c.Up(Attack, c.P3);
        c.Up(ChipRace, c.P1 * BattleChips::Current()->Children(c.T1));
      },
      ChipShow::Other, RefreshOften<P2>}},
    {ID::RaceAndPTStrengthen_Shield,
     {.start =
          [](BattleChip& c) {
            c.Up(SpAttack, c.P1, First(On::Chip, c));
            c.Up(SpAttackOfRace, c.P2, {On::Race, {c.T2}});
          },
      .show = ChipShow::Defence,
      .rivalry = Rivalry::Shield,
      .strength = P3}},
    {ID::AttrPowerUp, {[](BattleChip& c) {
       // The element is cut to P3 before the root is taken, and Element is never negative, so the
       // root exists for a P3 of 0 or more.
       const float root = std::floor(std::sqrt(std::min(c.Element(c.T2), c.P3)));
       // P2 is a divisor, so 0 gives no gain. With an element of 150 and P3 100 the root is 10. P1
       // 1100 and a count of 2 make a factor of 1.21, and 10 divided by 0.5 for P2 500 is 20.
       // Together that is 24.2, rounded down to 24.
       if (c.P2 != 0) c.Up(ElementValue, std::floor(std::pow(c.P1 / 1000, c.N1()) * (root / (c.P2 / 1000))));
     }}},
    {ID::AtkPowerUp_RecoverCPUp_WAttrPowerUp,
     {[](BattleChip& c) {
        c.Up(Attack, c.P1 * c.N1());
        c.Up(CPRecovery, c.P2);
        // Only the first child decides the element, so the order of the children matters. The test
        // keeps front from being called on an empty list.
        if (!c.children.empty()) c.Up(WeaponElement, c.P3, {On::Weapon, {ToType(c.children.front()->Spec.Element)}});
      },
      ChipShow::Other}},
    {ID::JAStrengthen_JAParamUp,
     {.start = [](BattleChip& c) { c.Up(JustAttack, c.P1 * c.N1()); },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            if (!IsJustAttack(news)) return;
            // WeakPointElement is no single figure, so it takes a way of its own that spreads over
            // the elements the target is weak to. The cast to void gives both branches the same
            // type, whatever RaiseUpTo returns.
            c.T2 == Type::WeakPointElement ? RaiseWeakPoints(c, c.P2, c.P3)
                                           : void(RaiseUpTo(c, {c.T2, c.P2}, c.P3, c.run.Param1));
          }}},
    {ID::WeaponAttrPowerUp_MaximumParamUp,
     {.start =
          [](BattleChip& c) {
            // The same row form serves two kinds of growth: with AbilityLevel in T1 the level of
            // the chip takes the place of the count.
            const float count = c.T1 == Type::AbilityLevel ? c.L() : c.N1();
            c.Up(WeaponElement, c.P3 + c.P1 * count, OwnWeapon(c));
            c.RaiseMaximum(c.T2, c.P2);
          },
      .shows = ShowMaximum,
      .sound = SoundRaise<&BattleChip::T2>}},
    {ID::AttrDamagePowerUp_Shield_Avoid,
     {.show = ChipShow::Defence,
      .follow =
          [](BattleChip& c) {
            // Set in every frame and not at the start, because the weakness depends on the target,
            // which may change while the chip runs.
            c.Up(ElementDamage, c.P1 * c.N1(), Weakness(c.T2));
            c.Up(Avoidance, c.P2);
          },
      .rivalry = Rivalry::Shield,
      .strength = P3}},
    {ID::TimeAtkPowerUp_AddDamage,
     {[](BattleChip& c) {
        c.BeDueIn(c.P3, Growing);
        c.Up(AddDamage, c.P1 * c.Count({c.T1}));
      },
      ChipShow::Nothing, [](BattleChip& c) { Grow(c, TimeAttack, c.P2, c.P3); }}},
    {ID::BaseStrengthen_SpPowerUp_AutoRecoverCP,
     {.show = ChipShow::Other,
      .each = RefreshOften<P3>,
      .follow =
          [](BattleChip& c) {
            c.Up(BasePower, c.P1);
            // Unlike the other rows that raise by element, this one asks for no weakness, so the
            // damage of elements grows against other targets too.
            UpByElement(c, false);
          }}},
    {ID::SacrificeStrengthen, {[](BattleChip& c) {
       c.Up(Compensation, c.P1 * c.N1());
       c.Up(DamageIncrease, c.P2);
       c.Resist(c.T2, c.G2.type);
     }}},
    {ID::AtkPowerUp_Shield_WeakPointAttrPowerUp,
     {.start =
          [](BattleChip& c) {
            // T1 is read in three ways. MatchElementKind asks whether this chip has a child of its
            // own element and gives 1 or 0, however many there are. Dummy gives 0 and has to be
            // caught here, as the count over all chips would return 1 for it. Other types count
            // the children of all current chips.
            const bool isOfOwn = c.T1 == Type::MatchElementKind;
            const float children = isOfOwn               ? c.Children(c.E()) > 0
                                   : c.T1 == Type::Dummy ? 0
                                                         : BattleChips::Current()->Children(c.T1);
            c.Up(Attack, c.P3);
            c.Up(WeakPoint, c.P1 * children, Weak(c, c.T2));
          },
      .show = ChipShow::Defence,
      .rivalry = Rivalry::Shield,
      .strength = P2}},
    {ID::StateSacrificeStrengthen,
     {[](BattleChip& c) { c.Up(Compensation, c.P3 + c.P1 * (c.T1 == Type::AbilityLevel ? c.L() : c.N1())); },
      ChipShow::Attack,
      [](BattleChip& c) {
        // The price of the gain: the ailment strikes again each time P2 has run out, not just at
        // the start.
        if (c.IsDue(c.P2)) c.Suffer(c.T2);
      }}},
    {ID::AttrPTPowerUp_Shield_AbnormalCounter,
     {.start =
          [](BattleChip& c) {
            c.Up(SpAttackElement, c.P1 * c.L(), Own(On::OfElement, c));
            c.counter = {.ailment = c.T2, .chance = c.P3};
          },
      .show = ChipShow::Defence,
      .rivalry = Rivalry::Shield,
      .strength = [](const BattleChip& c) { return c.P2 * c.L(); }}},
    {ID::JAStrengthen_RecoverParam,
     {.start = [](BattleChip& c) { c.Up(JustAttack, c.P1 * c.N1()); },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            // Other news must not move the counter, so the kind is tested before it is increased.
            // As it counts up first, the third, sixth and ninth just attacks recover something.
            if (IsJustAttack(news) && ++c.run.State % 3 == 0) c.Recover(c.T2, c.P2);
          }}},
    {ID::BaseStrengthen_SpPowerUp_AutoRecoverHP,
     {.each = HealOften<P3>,
      .follow =
          [](BattleChip& c) {
            c.Up(BasePower, c.P1);
            UpByElement(c);
          },
      .shows = ShowWith<ChipShow::Heal, P3>}},
    {ID::AtkPowerUp3_SpPowerUp_AutoRecoverHP,
     {.show = ChipShow::Heal,
      .each = HealOften<P3>,
      .follow =
          [](BattleChip& c) {
            c.Up(Attack3, c.P1);
            UpByElement(c);
          }}},
    {ID::AtkPowerUp3_SpPowerUp_AutoRecoverCP,
     {.show = ChipShow::Other,
      .each = RefreshOften<P3>,
      .follow =
          [](BattleChip& c) {
            c.Up(Attack3, c.P1);
            UpByElement(c);
          }}},
    {ID::WAttrPowerUp_PTStrengthen_MotionUp, {[](BattleChip& c) {
       c.Up(WeaponElement, c.P1, First(On::Weapon, c));
       c.Up(SpAttack, c.P2, Second(On::Chip, c));
       c.Up(MotionSpeed, c.P3);
     }}},
    {ID::AtkPowerUp_QuestPowerUp_ReduceCP, {[](BattleChip& c) {
       c.Up(Attack, c.P1);
       c.Up(Quest, IsSuchQuest(c) ? c.P2 * c.L() : 0);
       // One child of the chip's own element is the key, and the cheaper CP then applies to chips
       // of that element, not to all.
       if (c.Children(c.E()) > 0) c.Set(ReduceCP, c.P3, {On::Chip, {c.E()}});
     }}},
    {ID::ParameterSacrificeStrengthen,
     {[](BattleChip& c) {
        c.Up(Compensation, c.P3 * c.N2());
        // CP is given as an amount, hence the whole maximum, while other figures get 100. After
        // this refill the chip takes P2 of T1 whenever P1 has run out.
        c.T1 == Type::CP ? c.RecoverCPSoon(static_cast<float>(Global::questPlayer->GetMaximumCP()))
                         : c.Recover(c.T1, 100);
      },
      ChipShow::Attack,
      [](BattleChip& c) {
        if (c.IsDue(c.P1)) c.Pay(c.T1, c.P2);
      }}},
    {ID::AttrDamagePowerUp_MaximumAttrUp,
     {.start = [](BattleChip& c) { c.RaiseMaximum(c.T1, c.P1 * c.N1()); },
      .follow = [](BattleChip& c) { c.Up(ElementDamage, c.P2 + c.P3 * c.N2(), Weakness(c.T2, On::Struck)); }}},
    {ID::AttrPTPowerUp_TimeExtension, {[](BattleChip& c) {
       c.Up(SpAttackElement, c.P1 + c.P2 * c.L(), {On::OfElement, {c.T1, c.G1.type, c.G2.type}});
       c.Set(Seconds, std::trunc(c.P3 * c.N2()), {On::Support, {c.T2}});
     }}},
    {ID::AttrDPowerUp_Shield_AbnormalCounter,
     {.start = [](BattleChip& c) { c.counter = {.ailment = c.T2, .chance = 100}; },
      .show = ChipShow::Defence,
      .follow = [](BattleChip& c) { c.Up(ElementDamage, c.P1 + c.P2 * c.N1(), Weakness(c.T1, On::Struck)); },
      .rivalry = Rivalry::Shield,
      .strength = P3}},
    {ID::BaseStrengthen_SpPowerUp_MaximumParamUp,
     {.start = [](BattleChip& c) { c.RaiseMaximum(c.E(), c.P3); },
      .follow =
          [](BattleChip& c) {
            c.Up(BasePower, c.P1);
            UpByElement(c);
          }}},
    {ID::ConsecutivePowerUp_MotionUp,
     {.start =
          [](BattleChip& c) {
            const auto* attack = BattleChips::Current()->strike.attacker;
            c.Up(MotionSpeed, c.P3);
            // The speed is raised before this test, so it comes with any start. The first gain is
            // given now only if a just attack has started the chip; otherwise State stays 0 and
            // the next just attack earns it.
            if (!attack || !attack->m_bJustAttack) return;
            c.Up(Consecutive, c.P1 * c.N1());
            c.run.State = 1;
          },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            if (!IsJustAttack(news)) return;
            const bool isFirst = c.run.State == 0;
            c.run.State = 1;
            // The first just attack brings P1 and the later ones P2, each with a count of its own.
            // State has to be read before it is set to 1, or the first gain would be lost.
            c.Add(Consecutive, isFirst ? c.P1 * c.N1() : c.P2 * c.Count({c.T2, c.G1.type}));
          }}},
    {ID::ParamDec_CPowerUp_RecoverCPSpeedUp,
     {.start =
          [](BattleChip& c) {
            // The gain is paid for with P2 of T1 each time P1 has run out. If that is HP, a chip
            // that is not a support chip needs more than P2 percent to start; exactly P2 is not
            // enough.
            c.Up(Compensation2, c.P3);
            c.Up(CPRecoverySpeed, 100);
          },
      .each =
          [](BattleChip& c) {
            if (c.IsDue(c.P1)) c.Pay(c.T1, c.P2);
          },
      .mayStart = [](const BattleChip& c) { return c.IsSupportKind() || c.T1 != Type::HP || PercentOfHP() > c.P2; }}},
    {ID::EffectiveTerrain_ParamUp, {[](BattleChip& c) {
       c.Raise(c.T1, c.P1);
       // T1 is raised anywhere, but the gain for the map needs T2 or G2 to fit. With P2 10, P3 2
       // and three current chips of the own element it is 16.
       c.Up(Map, IsMap(c.T2) || IsMap(c.G2.type) ? c.P2 + c.P3 * c.CountOwn() : 0);
     }}},
    {ID::RacePowerUp_Shield,
     {.start = [](BattleChip& c) { c.Up(ChipRace, c.P1 + c.P2 * c.N1()); },
      .show = ChipShow::Defence,
      .rivalry = Rivalry::Shield,
      .strength = P3}},
    {ID::AtkPowerUp3_EAttrPowerUp_RCPSpeedUp, {[](BattleChip& c) {
       c.Up(Attack3, c.P1);
       c.Up(CPRecoverySpeed, c.P3);
       // One current chip of one of the four types earns the whole of P2. Has skips Dummy, so
       // unused places don't count as present.
       c.Up(EquipmentAttr, c.Has({c.T1, c.T2, c.G1.type, c.G2.type}) ? c.P2 : 0);
     }}},
    {ID::AttrPowerUp_AutoRecoverHP, {UpByElementValue, ChipShow::Heal, [](BattleChip& c) { Recover(c, Often, 5); }}},
    {ID::AttrPowerUp_AutoRecoverCP,
     {UpByElementValue, ChipShow::Against, [](BattleChip& c) { Recover(c, Often, 0, 5); }}},
    {ID::PTStrengthen_TriProbabilityUp, {[](BattleChip& c) {
       c.Up(SpAttack, c.P1 + c.P2 * c.L(), {On::Chip, {Type::PATE}});
       c.Set(Probability, c.P3 * c.N1());
     }}},
    {ID::ParamUp_StrengthenAdversity_AvoidDeath,
     {.start =
          [](BattleChip& c) {
            c.Raise(c.T1, c.P1);
            c.AvoidDeath();
            // Sets the aura by the HP at the start; the gain itself is reckoned again in every
            // frame by follow.
            c.Set(Aura, PercentOfHP() <= c.P2);
          },
      .each =
          [](BattleChip& c) {
            // State is 1 while HP is at or below P2 percent. The second test keeps the growth from
            // being shown when HP climbs back over the limit.
            if (ChangeTo(c.run.State, PercentOfHP() <= c.P2 ? 1 : 0) && c.run.State != 0) c.ShowGrowth();
          },
      .follow = [](BattleChip& c) { c.Up(Adversity, PercentOfHP() <= c.P2 ? c.P3 : 0); }}},
    {ID::WPAttrPowerUp_BossPowerUp_SpParamUp, {[](BattleChip& c) {
       // N2() is a gate as well as a factor: at 0 even the fixed P1 is not given. The part with P2
       // needs a boss or a tower in addition.
       if (c.N2() > 0) c.Up(WeakPoint, c.P1 + (IsBossOrTower() ? c.P2 * c.N2() : 0), Weak(c, c.T1));
       if (c.Children(c.E()) == 0) return;
       const ChipCondition alike{On::Chip, {c.E()}};
       // Needs a child of the own element, as the return above shows. Support chips then make
       // chips of that element more likely to start, and other chips make them cheaper.
       c.IsSupportKind() ? c.Set(BestProbability, c.P3, alike) : c.Set(ReduceCP, c.P3, alike);
     }}},
    {ID::AttrQuantityPowerUp_Shield_StepDefense,
     {.start =
          [](BattleChip& c) {
            const float count = c.N1();
            // The steps below build on each other, so a higher count keeps what the lower ones
            // give. With a count of 3 the quantity gets P1 and three times P2, the step cuts
            // damage, and slopes and knockdowns have no effect.
            c.Up(AttributeQuantity, c.P1 + c.P2 * count);
            if (count >= 1) c.Up(StepDamageCut, 30);
            if (count >= 2) c.Set(SlopeInvalidity);
            if (count >= 3) c.Set(DownInvalidity);
            if (count >= 4) {
              // Present ailments are cured once at the start; the setting after it concerns the
              // time of a step.
              c.Cure();
              c.Set(StepAilmentInvalidity);
            }
            if (count >= 5) c.Up(Avoidance, 50);
            if (count >= 6) c.Set(LongAvoid);
          },
      .show = ChipShow::Defence,
      .rivalry = Rivalry::Shield,
      .strength = [](const BattleChip& c) { return c.P3 * c.N2(); }}},
    {ID::EAttrPowerUp_MaxAttrUp_AutoRecoverHP,
     {.start =
          [](BattleChip& c) {
            const float more = c.P1 * c.N1();
            c.Up(EquipmentAttr, c.Has({c.T2, c.G2.type}) ? c.P2 : 0);
            // T1 and the type of G1 get the same amount, reckoned once from P1, so the companion's
            // own value plays no part.
            c.RaiseMaximum(c.T1, more);
            c.RaiseMaximum(c.G1.type, more);
          },
      .each = HealOften<P3>,
      .shows = ShowWith<ChipShow::Heal, P3>}},
    {ID::ConsecutivePowerUp_Avoid,
     {.start =
          [](BattleChip& c) {
            c.Up(Consecutive, c.P1 * c.N1());
            c.Up(Avoidance, c.P3);
          },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            // Actions count here whether or not they hit, as no hit is asked for. Each adds P2 for
            // every chip counted, and no limit is set.
            if (news.of == Of::Action) c.Add(Consecutive, c.P2 * c.Count({c.T2, c.G1.type}));
          }}},
    {ID::AttrPowerUp_ReduceCP,
     {[](BattleChip& c) {
        c.Up(ElementValue, c.P1 + c.P2 * c.N1());
        c.Set(ReduceCPToo, c.P3 * c.N2(), {On::Chip, {c.E()}});
      },
      ChipShow::CutCP}},
    {ID::BStrengthen_BossPowerUp_TimeExtension, {[](BattleChip& c) {
       c.Up(BasePower, c.P1 + (IsBossOrTower() ? c.P2 * c.N1() : 0));
       // The base power is already raised at this point, so a chip without a child of its own
       // element loses just the longer time.
       if (c.Children(c.E()) == 0) return;
       const float more = std::trunc(c.P3 * c.N2());
       c.Set(Seconds, more, {On::Chip, {c.E()}});
       // This chip is running already, so its own timer is lengthened by hand. One that is not
       // above 0 stays as it is, or a chip without a time limit would get one.
       c.run.CurrentTimer += c.run.CurrentTimer > 0 ? more : 0;
     }}},
    {ID::RacePowerUp_AlwaysJA, {[](BattleChip& c) {
       c.Up(ChipRace, c.P1 + c.P2 * c.N1());
       c.Set(AlwaysJustAttack);
     }}},
    {ID::RecoverHPAtkPowerUp_AvoidDeath,
     {.start = [](BattleChip& c) { c.AvoidDeath(); }, .show = ChipShow::Defence, .heeds = UpAfterRecovery<P1>}},
    {ID::StrengthenAdversity,
     {.start = [](BattleChip& c) { c.Resist(c.T1, c.G1.type); },
      .follow = [](BattleChip& c) { c.Up(Adversity, Need(c.P1, c.P2)); }}},
    {ID::PTStrengthen_MaxAttrUp, {[](BattleChip& c) {
       // The types of T2 and G2 share this one amount, and the companion's own value isn't used.
       // With P2 10, P3 5 and a factor of 2 both maxima rise by 20.
       const float more = c.P2 + c.P3 * c.N2();
       c.Up(SpAttack, c.P1, First(On::Chip, c));
       c.RaiseMaximum(c.T2, more);
       c.RaiseMaximum(c.G2.type, more);
     }}},
};

}  // namespace ChipWords
