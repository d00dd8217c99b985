// Later abilities. In many of them T1 names the figure that goes up, and they help in other ways too.
#include <cmath>
#include <string>

#include "base/change.hpp"
#include "base/date_time.hpp"
#include "base/number.hpp"
#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "battle/chips/chip_function.hpp"
#include "battle/chips/scripts/words.hpp"
#include "battle/game_system.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "engine/clock.hpp"
#include "state/global_chip.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"
#include "status/chip_utility.hpp"

namespace ChipWords {
namespace {
// T1 names the kind of figure that goes up; the element counts for some.
void UpNamed(BattleChip& c, float percent, Type element = {}) {
  // Only the AttrDamageCoeff and WeakPointAttrPowerUpCoeff cases look at element, the others
  // ignore it. A T1 that is not listed raises nothing, yet the rest of the ability goes on,
  // because the callers are not told.
  switch (c.T1) {
    case Type::AttrDamageCoeff: return c.Up(ElementDamage, percent, Weakness(element));
    case Type::AtkPowerUpCoeff: return c.Up(Attack, percent);
    case Type::AtkPowerUp3Coeff: return c.Up(Attack3, percent);
    case Type::BaseStrengthenCoeff: return c.Up(BasePower, percent);
    case Type::AddDamage: return c.Up(AddDamage, percent);
    case Type::JAStrengthenCoeff: return c.Up(JustAttack, percent);
    case Type::WeakPointAttrPowerUpCoeff: return c.Up(WeakPoint, percent, Weak(c, element));
    // This raise is tied to a condition, so it counts for chips of the type PATE and not for
    // ordinary attacks.
    case Type::PTStrengthenCoeff: return c.Up(SpAttack, percent, {On::Chip, {Type::PATE}});
    default: return;
  }
}
void Up2(BattleChip& c, float percent) { UpNamed(c, percent, c.T2); }
// In some of them T2 names something else, and any weak point counts.
void Up2Weak(BattleChip& c, float percent) {
  // Type{} is passed in the weak point case so that T2 is not taken for the weak point that must
  // be hit. With AttrDamageCoeff, T2 still names the element.
  UpNamed(c, percent, c.T1 == Type::WeakPointAttrPowerUpCoeff ? Type{} : c.T2);
}
void Up3(BattleChip& c, float percent) {
  // The AttrDamageCoeff case must not go through UpNamed, which would wrap the type in Weakness().
  // Here the condition is put on the one struck instead. For the other kinds WeakPointElement is
  // handed on, and it matters there only when T1 is WeakPointAttrPowerUpCoeff.
  c.T1 == Type::AttrDamageCoeff ? c.Up(ElementDamage, percent, {On::Struck, {Type::WeakPointElement}})
                                : UpNamed(c, percent, Type::WeakPointElement);
}
float Level() { return static_cast<float>(Global::player->Amass.Level); }
void UpByEquipment(BattleChip& c) {
  // The same three types are asked for and then counted. Without one of them EquipmentAttr is not
  // touched at all, so even P1 is lost. With P1 = 20, P2 = 5 and a count of 3 the raise is 35.
  if (c.Has({c.E(), c.T1, c.T2})) c.Up(EquipmentAttr, c.P1 + c.P2 * c.Count({c.E(), c.T1, c.T2}));
}
void UpAllElements(BattleChip& c) {
  // The factors 1 + element / 100 are multiplied, so a balanced player gains far more than one
  // with a single high element. Six elements at 100 give 2^6 / 64 = 1, the whole of P2. If one of
  // those six is 0, the part is 32 / 64, half of P2. Higher elements bring nothing more, since the
  // part ends at 1.
  float part = 1.0f / 64;
  for (const auto element : ChipUtility::elements) part *= 1 + c.Element(ToType(element)) / 100;
  c.Up(AllAttr, c.P1 + c.P2 * std::min(part, 1.0f));
}
// Each element of the player brings something of its own.
void HelpByElements(BattleChip& c) {
  // One for each full ten of the element, up to the given limit: an element of 437 gives 43, or 40
  // where 40 is the limit.
  const auto part = [&](Type element, float most) { return std::min(std::trunc(c.Element(element) / 10), most); };
  // This is called again and again while the chip works, but a maximum may only be moved by what
  // has changed. So now remembers what has been granted and the difference is passed on: Wind
  // going from 200 to 250 turns 20 into 25 and raises by 5. A falling element gives a negative
  // difference and takes the raise back.
  const auto follow = [&](Type element, Type maximum, float& now) {
    const float value = part(element, 40);
    if (value == now) return;
    // The maximum must be read before the raise, or the difference recovered below would be zero.
    const int before = Global::questPlayer->GetMaximumCP();
    c.RaiseMaximum(maximum, value - std::exchange(now, value));
    c.RecoverCP(static_cast<float>(Global::questPlayer->GetMaximumCP() - before));  // it may have reached its limit
  };
  c.Up(Avoidance, part(Type::Fire, 50));
  c.Set(BestProbability, part(Type::Ice, 50));
  c.Set(ReduceCP, part(Type::Thunder, 50));
  // Wind and Light each need a field of their own in run, because each remembers its own granted
  // value. Sharing one would make them undo each other on the next call.
  follow(Type::Wind, Type::CP, c.run.Param1);
  follow(Type::Light, Type::HP, c.run.Param2);
  c.Up(SideDamageCut, part(Type::Dark, 50));
}
// A wheel is turned: what it shows counts while the chip works, and decides what comes then.
void StopWheel(BattleChip& c) {
  auto& player = *Global::questPlayer;
  // Param1 is the multiple of 5 that RandomPowerUp drew at the start, at most 100. So 90, 95 and
  // 100 lose, 5 to 20 can win, and what lies between just stops.
  const bool hasLost = c.run.Param1 >= 90;
  // A player with no HP left pays nothing, and the wheel ends without a sound.
  if (hasLost && c.T1 == Type::HP && player.GetCurrentHP() <= 0) return;
  // With exactly 1 HP there is nothing to take, so a lost wheel falls through to the plain stop
  // sound below. The same happens when T1 is neither HP nor CP.
  if (hasLost && (c.T1 == Type::CP || (c.T1 == Type::HP && player.GetCurrentHP() > 1))) {
    c.T1 == Type::HP ? c.Pay(c.T1, 50, true) : player.SetCPLimit(player.GetCurrentCP() / 2);  // nobody has used them
    return BattleChips::Play(PlayerChipRouletteFailed);
  }
  // Winning also needs a T2 that can be given. With another T2 a low draw ends like any plain
  // stop.
  const bool hasWon = c.run.Param1 <= 20 && (c.T2 == Type::HP || c.T2 == Type::CP);
  if (hasWon) {
    using enum ChipEffectRegister::Event;
    c.Give(c.T2, c.P3);
    ChipFunction::SetAbilityParticleEffect(Definition::TergetID::Player, c.T2 == Type::HP ? UpHeal : UpOther);
  }
  BattleChips::Play(hasWon ? PlayerChipRouletteHit : PlayerChipRouletteStop);
}
// What chance brings, the more the higher the ability's level.
void DoAnything(BattleChip& c, int what) {
  // Both the player's actor and its target may be absent, so target can be null. Only case 2 uses
  // it, and it then does nothing.
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  EnemyActBase* target = player ? player->GetSelfTargetEnemy() : nullptr;
  switch (what) {
    case 0:
      // Give reckons HP as a percentage of the maximum, so a fixed amount must be turned into one.
      // At a maximum of 1000 this is 0.95 percent, or 9.5 HP before the fraction is dropped. The
      // lower bound of 1 keeps the division from meeting zero.
      c.Give(Type::HP, 950 / static_cast<float>(std::max(Global::questPlayer->GetMaximumHP(), 1)));  // 9 HP
      return BattleChips::PlayRecovery();
    case 1: return c.Raise(Type::WeakPointElement, 39);
    case 2:
      if (target) ChipFunction::Ail(*target, c.T2);
      return;
    case 3: c.Give(Type::HP, 9); return BattleChips::PlayRecovery();
    case 4: return c.Give(Type::CP, 9);
    case 5: return c.Strike(Type::Attack, 1500, 1e8f, eHitmarkType::eBullet, true);
    case 6: return c.Strike(Type::Attack, 4500, 5e8f, eHitmarkType::eBullet);
    // The avoidance has no end of its own here. Timer is set to 3, and the ability's each handler
    // counts it down and takes the avoidance away.
    case 7: c.Set(Avoidance); return void(c.run.Timer = 3);
    default:
      // Six of the hundred values from 0 to 99 pass, so this choice usually brings nothing.
      if (Calc::GetIRandom(0, 99) <= 5) {
        c.Give(Type::HP, 50);
        c.Give(Type::CP, 50);
        BattleChips::PlayRecovery();
      }
  }
}
void DoAnything(BattleChip& c) {
  const float level = c.L();
  // The number of cases open to the draw is 3, then 5, 7 and 9 from the levels 30, 50 and 70. At
  // level 55 two comparisons hold, which gives 3 + 2 * 2 = 7, the cases 0 to 6. A new case must be
  // put where its number fits this rule, since the draw picks it by number.
  const int choice = 3 + 2 * ((level >= 30) + (level >= 50) + (level >= 70));
  const int first = Calc::GetIRandom(0, choice - 1);
  DoAnything(c, first);
  // At level 99 a second, different effect follows. The offset runs from 1 to choice - 1, so the
  // remainder cannot come back to first: with 9 choices, first = 7 and an offset of 4 give 11 % 9
  // = 2.
  if (level == 99) DoAnything(c, (first + Calc::GetIRandom(1, choice - 1)) % choice);
}
// They grow with what the player has, a level, all HP or the sum of the elements.
void HelpByLevel(BattleChip& c) {
  const float level = Level();
  // The steps add up, so a level of 75 gets the first three. One more step, at level 30, is kept
  // in the ability's each handler because it works over time.
  if (level >= 10) c.Resist(Type::ResistHitStopAndDown);
  if (level >= 50) c.Resist(Type::ResistAbnormal);
  if (level >= 70) c.absorption = {2, 3};
  if (level >= 90) c.AvoidDeath();
}
void HelpByHP(BattleChip& c) {
  // The maximum is read once, so the raise in the last line cannot open further steps in the same
  // call. The step at 500 HP stands in the ability's each handler.
  const int hp = Global::questPlayer->GetMaximumHP();
  if (hp >= 300) c.Resist(Type::ResistHitStopAndDown);
  if (hp >= 1000) c.AvoidDeath();
  if (hp >= 2000) c.Resist(Type::ResistAbnormal);
  if (hp >= 3500) c.Up(CPRecoveryChance, 5);
  if (hp >= 5000) c.RaiseMaximum(Type::HP, 15);
}
void HelpByElementSum(BattleChip& c, float sum) {
  // The caller has limited sum to 1000, so the last step needs the full limit. The steps add up
  // here too.
  if (sum >= 250) c.Up(CPRecoverySpeed, 100);
  if (sum >= 500) c.RaiseMaximum(Type::CPPlus, c.P3);
  if (sum >= 750) c.Set(AllElementKinds);
  if (sum >= 1000) c.RaiseMaximum(Type::AllElement, c.P3);
}
void HelpByAbility(BattleChip& c) {
  const float level = c.L();
  if (level >= 10) c.Up(MotionSpeed, 30);
  if (level >= 30) c.Set(AlwaysJustAttack);
  if (level >= 50) c.Raise(Type::WeakPointElement, c.P3);
  // This counts how many of the levels 5, 20 and 40 have been reached and then multiplies the
  // level's share. At level 45 the raise is P1 + 3 * P2 * 45, below level 5 it is P1 alone.
  const float step = static_cast<float>((level >= 5) + (level >= 20) + (level >= 40));
  // Only this raise depends on the quest. The helps above hold in any quest.
  if (IsSuchQuest(c)) c.Up(Quest, c.P1 + step * c.P2 * level);
}
// Ten times; what comes then begins as soon as it would have grown again.
bool IsGrowing(BattleChip& c) {
  // The limit is in percent, while Get returns a fraction, hence the division by 100 when they are
  // compared. With P1 = 20 and P2 = 3 the limit is 50 and the growth ends at 0.5.
  const float most = c.P1 + 10 * c.P2;
  if (c.Get(OverTime2) >= most / 100) return false;
  Grow(c, OverTime2, c.P2, most);
  if (c.Get(OverTime2) >= most / 100) c.BeDueIn(Growing, Often);
  // True is returned even on the pass that reaches the limit, so a caller's own work begins on a
  // later pass, after the due time set above.
  return true;
}
// The fewer chips there are of its element, the more.
void HelpByRarity(BattleChip& c, bool isForHP) {
  const float count = c.CountOwn();
  // The steps overlap, so one chip gets everything, three chips get the last three lines, and six
  // or more keep only P1. P3 serves several lines at once, so changing it for an ability moves all
  // of them.
  Up2Weak(c, c.P1 + (count <= 1 ? c.P2 : 0));
  if (count <= 2) c.RaiseMaximum(isForHP ? Type::HP : Type::CPPlus, c.P3);
  if (count <= 3) isForHP ? c.Up(DamageCut, c.P3) : c.Set(ReduceCP, c.P3);
  if (count <= 4) isForHP ? c.Resist(Type::ResistHitStopAndDown) : c.Set(Probability, c.P3);
  if (count <= 5) isForHP ? c.Resist(Type::ResistAbnormal) : c.Up(CPRecoverySpeed, 100);
}
// By a part of all HP, with what such raises have brought already.
void RaiseHP(BattleChip& c, float percent) { c.RaiseMaximum(Type::HP, percent * (1 + c.Get(MaximumHP))); }
// Chips of certain sorts help as children.
bool HasChild(const BattleChip& c, Type type) { return c.Children(type) > 0; }
void HelpByChildElements(BattleChip& c) {
  if (HasChild(c, Type::Fire)) c.StartOthers();
  // The raises are made one by one because RaiseHP counts the earlier ones in. With P3 = 10, no
  // other raise and three such children they are 10, 11 and 12.1, together 33.1 rather than 30.
  for (float left = c.Children(Type::Ice); left > 0; --left) RaiseHP(c, c.P3);
  if (HasChild(c, Type::Thunder)) {
    c.Up(Critical, c.P3);
    c.Up(CPRecoverySpeed, 100);
  }
  if (HasChild(c, Type::Wind)) c.Up(Avoidance, c.P3);
  // Unlike the HP above, this grows evenly with the number of children, and without any of them
  // the raise is zero.
  c.RaiseMaximum(Type::CPPlus, c.P3 * c.Children(Type::Light));
  // The share is taken from the strongest element: at 200, with P3 = 10 and two children, it is
  // 200 * 10 / 100 * 2 = 40.
  c.Raise(Type::WeakPointElement, c.StrongestElement() * c.P3 / 100 * c.Children(Type::Dark));
}
// The more chips start beside it, the more it does.
void JoinOthers(BattleChip& c, const ChipNews& news) {
  // This check comes first because the lines below use news.chip, which belongs to this kind of
  // news.
  if (news.of != Of::Chip) return;
  // Support chips and the others fill separate shares, 5 each up to 30 and 10 each up to 50. So
  // neither sort can use up the room of the other, and both together add at most 80. part is a
  // reference, so the next line writes the share back into run.
  float& part = news.chip->IsSupportKind() ? c.run.Param6 : c.run.Param1;
  part = news.chip->IsSupportKind() ? std::min(part + 5, 30.0f) : std::min(part + 10, 50.0f);
  // The whole figure is passed anew, not just the step. After two active chips and one support
  // chip it is P1 + 20 + 5.
  c.Up(ChipActive, c.P1 + c.run.Param1 + c.run.Param6);
  BattleChips::Play(PlayerChipAttackUp);
  // A chip without an element raises none. The limit holds for each element by itself: at 45 one
  // more raise brings it to 50, and then it stops.
  if (news.chip->E() != Type::Dummy && c.RaisedMaximum(news.chip->E()) < 50) c.RaiseMaximum(news.chip->E(), 5, false);
  // State goes on counting after the shares are full, since the steps depend on the number of
  // chips and not on the strength. Each case is met once, as the count passes it. The each handler
  // also reads State and begins its strikes at five.
  switch (++c.run.State) {
    case 1: return c.Resist(Type::ResistHitStopAndDown);
    case 2: return c.Resist(Type::ResistAbnormal);
    case 3: return c.Up(MotionSpeed, 30);
    case 7: return c.Raise(Type::AllElement, 100);
    case 10: c.run.Param5 = 1; return;  // full recovery, as soon as that chip has been paid for
    default: return;
  }
}
// The CP that chips consume come back as strength.
void GrowByConsumption(BattleChip& c) {
  // The old sum must be read before State takes the new one, as the lambdas below compare the two.
  // The ability's start sets consumCP to zero, which keeps this count in step with the run.
  const int before = c.run.State, now = c.run.State = Global::chip->consumCP;
  // True when a multiple of step lies between the two sums. Several multiples crossed in one pass
  // count as one: going from 15 to 45 with a step of 20 compares 0 with 2 and gives a single
  // raise.
  const auto passes = [&](int step) { return before / step != now / step; };
  // True only on the pass where the sum is reached, so these helps are granted once while the sum
  // keeps growing.
  const auto reaches = [&](int sum) { return before < sum && now >= sum; };
  if (reaches(30)) c.Resist(Type::ResistHitStopAndDown);
  if (reaches(60)) c.Resist(Type::ResistAbnormal);
  if (reaches(90)) c.Set(AlwaysJustAttack);
  if (reaches(120)) c.Up(SideDamageCut, 50);
  if (reaches(150)) c.Raise(Type::AllElement, 100);
  // P2 limits what is added to P1, not the whole: with P2 = 50 there are five steps of 10. The sum
  // is checked with the next step included, so it cannot go beyond P2.
  if (passes(20) && c.run.Param1 + 10 <= c.P2)
    c.Up(BoostedSpAttack, c.P1 + (c.run.Param1 += 10), {On::Chip, {Type::PATE}});
  // Twelve steps of 5 make the limit of 60, which takes at least 360 CP.
  if (passes(30) && c.run.Param2 < 60) {
    c.run.Param2 += 5;
    c.RaiseMaximum(Type::WeakPointElement, 5);
    BattleChips::ShowStrength();
  }
  // Each 200 CP open ten seconds of recovery. Reaching the next 200 within that time starts the
  // ten seconds again instead of adding to them.
  if (passes(200)) c.run.Timer = 10;
  // When the time has run out, Param3 is cleared so that the next spell of recovery can be heard
  // again.
  if (CountDown(c.run.Timer, Clock::Delta())) c.run.Param3 = 0;
  if (c.run.Timer <= 0 || !c.IsDue(5)) return;
  c.RecoverCP(c.P3);
  // Param3 marks that the sound has been played, so only the first recovery of each spell is
  // heard.
  if (std::exchange(c.run.Param3, 1.0f) == 0) BattleChips::PlayRecovery();
}
void CountDeeds(BattleChip& c, const ChipNews& news) {
  // Once is asked only when the count is exactly 10000, so its mark is not used up by an earlier
  // hit. The mark lies on the chip itself and not in run, where the count is kept.
  if (news.of == Of::Count && ++c.run.State == 10000 && Once(c.isRewarded)) {
    // The whole raise is given again, P1 included, and the probability below likewise takes the
    // place of the 40 set at the start.
    c.Up(Attack, c.P1 + c.P3);
    c.Set(BestProbability, 70);
    BattleChips::ShowStrength();
  }
  // Defeats count only in a survival battle. The hits above count in any quest.
  if (news.of != Of::Defeat || !Global::quest->IsSurvivalBattle()) return;
  const int count = To<int>(++c.run.Param1);
  if (count % 50 == 0) c.run.CurrentTimer += c.P2;
  // This happens at most 13 times, the last at 3250 defeats. RaiseHP builds on the earlier raises,
  // so without others the thirteen steps of 5 make about 89 percent, not 65.
  if (count % 250 == 0 && count <= 13 * 250) RaiseHP(c, 5);
}
}  // namespace

// Each ability is a set of handlers, and what they must remember between calls is kept in the
// chip's run fields. The short form gives start, show and each in that order. In the long form the
// names must keep the order in which the struct declares them, or it does not compile.
const ChipScripts namedScripts{
    // T1 names what goes up
    {ID::GroupID_SpPowerUp2, {[](BattleChip& c) { Up2(c, c.P1 * c.CountOfGroup(To<int>(c.P3)) + c.P2 * c.L()); }}},
    {ID::AttrDamagePowerUp_ParamUp,
     {.start = [](BattleChip& c) { c.Raise(c.T2, c.P3); },
      .follow = [](BattleChip& c) { c.Up(ElementDamage, c.P1 + c.P2 * c.N1(), Weakness(c.T2)); }}},
    {ID::SpPowerUp2_AbsorbHP,
     {[](BattleChip& c) {
        Up2(c, c.P1);
        c.absorption = {c.P2, c.P3};
      },
      ChipShow::Weapon}},
    {ID::SpecificDayPowerUp, {[](BattleChip& c) {
       const int day = DateTime::Now().Day();
       // The 15th still belongs to the first half, the 16th opens the second.
       const bool isHalf = c.T1 == (day <= 15 ? Type::FirstHalfOfTheMonth : Type::TheSecondHalfOfTheMonth);
       // The day matches when P3 appears anywhere in its digits: 5 matches the 5th, 15th and 25th,
       // while 1 also matches 10 to 19, 21 and 31. If both the half and the day fit, P2 still
       // counts once.
       const bool isDay = std::to_string(day).find(std::to_string(To<int>(c.P3))) != std::string::npos;
       c.Up(SpecificDay, c.P1 + (isHalf || isDay ? c.P2 : 0));
     }}},
    {ID::SpPowerUp2_DamageBom,
     {[](BattleChip& c) {
        Up2(c, c.P1);
        BattleChips::ShowStrength();  // whomever the bomb is meant for
      },
      ChipShow::Nothing}},
    {ID::EAttrPowerUp_ActiveChipUse, {[](BattleChip& c) {
       UpByEquipment(c);
       c.StartOthers();
     }}},
    {ID::SpPowerUp2_StrengthenAdversity,
     {.follow =
          [](BattleChip& c) {
            Up2(c, c.P1);
            c.Up(Adversity, Need(c.P2, c.P3));
          }}},
    {ID::EquipmentSlotPowerUp, {[](BattleChip& c) {
       // The slot picks the figure, so it must lie between 0 and 5: the access below does not
       // check it. The first and the last slot both raise Attack.
       constexpr std::array kinds{Attack, BasePower, AddDamage, SpAttack, JustAttack, Attack};
       const ChipEffect kind = kinds[static_cast<std::size_t>(c.slot)];
       // Only SpAttack needs a condition here, the same one that UpNamed gives it.
       c.Up(kind, c.P1, kind == SpAttack ? ChipCondition{On::Chip, {Type::PATE}} : ChipCondition{});
     }}},
    {ID::AbilityLevelWeakPointAttrPowerUp_MaximumParamUp, {[](BattleChip& c) {
       c.Up(WeakPoint, c.P1 + c.P2 * c.L(), Weak(c, c.T1));
       c.RaiseMaximum(c.T2, c.P3);
     }}},
    {ID::SpPowerUp2_RecoverHPAtkPowerUp_AutoRecoverHP,
     {.start = [](BattleChip& c) { Up2(c, c.P1); },
      .show = ChipShow::Heal,
      .each = HealOften<P3>,
      .heeds = UpAfterRecovery<P2>}},
    {ID::AddDamage_MotionUp_AutoRecoverCP,
     {[](BattleChip& c) {
        c.Up(AddDamage, c.P1 * c.N1());
        c.Up(MotionSpeed, c.P2);
      },
      ChipShow::Attack, RefreshOften<P3>}},
    {ID::AttrPowerUp_TriProbabilityUp, {[](BattleChip& c) {
       c.Up(ElementValue, c.P1 + c.P2 * c.N1());
       c.Set(Probability, c.P3 * c.N1());
     }}},
    {ID::CLPowerUp_CLDamageCut_CLStageSssistance,
     {[](BattleChip& c) {
        c.BeDueIn(c.P3, Often);
        c.Up(ClassLevel, c.P1 + c.P2 * Level());
        // The cut grows with the level up to P3 at level 100: with P3 = 25, level 80 gives 20.
        c.Up(DamageCut, c.P3 * Level() / 100);
        HelpByLevel(c);
      },
      ChipShow::Defence,
      [](BattleChip& c) {
        if (Level() >= 30) Recover(c, Often, 0, 5);
      }}},
    {ID::NumberOfAttrPowerUp_TriggerEfficiency,
     {[](BattleChip& c) {
        const float count = c.CountOwn();
        c.Up(NumberOfAttr, c.P1 + c.P2 * count);
        c.Set(BestProbability, c.P3 * count);
        c.Set(ReduceCP, c.P3 * count);
        // Seconds are kept whole: with P3 = 5 and three chips, 7.5 becomes 7.
        c.Set(Seconds, std::trunc(c.P3 * count / 2));
      },
      ChipShow::CutCP}},
    {ID::AttrPowerUp_EquipmentSlotBonusAttr_AvoidDeath, {[](BattleChip& c) {
       // The search starts at 0, so a negative value cannot lower the raise below P1. With a
       // highest value of 250 and P2 = 20 the raise is P1 + 50.
       float most = 0;
       for (const auto element : ChipUtility::elements)
         most = std::max(most, Global::questPlayer->SavedAttribute[element]);
       c.Up(ElementValue, c.P1 + most / 100 * c.P2);
       c.AvoidDeath();
     }}},
    {ID::AbilityLevelConsecutivePowerUp_MotionUp,
     {.start =
          [](BattleChip& c) {
            c.Up(Consecutive, c.P1 + c.P2 * c.L());
            c.Up(MotionSpeed, 30);
          },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            // Up sets the first figure at the start, and Add then puts P3 on top of it at each
            // action.
            if (news.of == Of::Action) c.Add(Consecutive, c.P3);
          }}},
    {ID::ConsecutivePowerUp_RecoverHPCP,
     {.start =
          [](BattleChip& c) {
            c.Up(Consecutive, c.P1);
            // State becomes 1 when an attack has started the chip and 0 otherwise. IsThirdAction
            // goes by this count, so in the first case two more actions are enough.
            c.run.State = BattleChips::Current()->strike.attacker != nullptr;  // the attack that starts it counts
          },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            if (news.of == Of::Action) c.Add(Consecutive, c.P2 * c.N1());
            if (IsThirdAction(c, news)) c.Give(Calc::GetIRandom(0, 1) == 0 ? Type::HP : Type::CP, c.P3);
          }}},
    {ID::SpPowerUp2_AutoRecoverHP_AutoRecoverCP,
     {[](BattleChip& c) { Up2(c, c.P1); }, ChipShow::Heal, [](BattleChip& c) { Recover(c, Often, c.P2, c.P3); }}},
    {ID::SpPowerUp2_ActiveChipUse, {[](BattleChip& c) {
       Up2(c, c.P1);
       c.StartOthers();
     }}},
    {ID::SpPowerUp3_BossCoeffUp_Disable,
     {.start =
          [](BattleChip& c) {
            // The chips of its element are counted only against a boss, elsewhere P1 stands alone.
            Up3(c, c.P1 + (IsBoss() ? c.P2 * c.Count({c.E()}) : 0));
            c.Resist(c.T2, c.G2.type);
          },
      .shows = [](const BattleChip& c) { return c.T2 != Type::Dummy ? ChipShow::Defence : ChipShow::Attack; }}},
    {ID::SpPowerUp2_Shield,
     {.start = [](BattleChip& c) { Up2(c, c.P1 + c.P2 * c.L()); },
      .rivalry = Rivalry::Shield,
      .strength = P3,
      .shows = ShowWith<ChipShow::Defence, P3>}},
    {ID::RandomPowerUp,
     {.start =
          [](BattleChip& c) {
            // The draw is kept in Param1 because StopWheel needs it at the end. A high draw brings
            // more strength now but may cost HP or CP later, a low one the reverse. With P1 = 50,
            // P2 = 100 and a draw of 60 the raise is 110.
            c.run.Param1 = static_cast<float>(Calc::GetIRandom(1, 20) * 5);
            c.Up(Random, c.P1 + c.P2 * c.run.Param1 / 100);
          },
      .end = StopWheel,
      .sound = Sound<PlayerChipRouletteRun>}},
    {ID::SpPowerUp3_EffectiveTerrain_AutoRecoverCP,
     {[](BattleChip& c) {
        Up3(c, c.P1);
        // Either of the two places is enough, and P2 is not doubled when both fit.
        c.Up(Map, IsMap(c.T2) || IsMap(c.G2.type) ? c.P2 : 0);
      },
      ChipShow::Attack, RefreshOften<P3>}},
    {ID::SpPowerUp3_EffectiveRace_MaxAttrUp,
     {.start =
          [](BattleChip& c) {
            Up3(c, c.P1);
            c.Up(Race, c.P2, Second(On::Race, c));
            c.RaiseMaximum(c.E(), c.P3);
          },
      .sound =
          [](const BattleChip& c) {
            if (c.T1 == Type::AttrDamageCoeff || c.T1 == Type::AtkPowerUpCoeff || c.T1 == Type::AtkPowerUp3Coeff ||
                c.T2 == Type::AllRaces)
              BattleChips::Play(PlayerChipAttackUp);
          }}},
    {ID::SpPowerUp2_ReduceCP_AutoRecoverCP,
     {[](BattleChip& c) {
        Up2(c, c.P1);
        c.Set(ReduceCP, c.P2);
      },
      ChipShow::Attack, RefreshOften<P3>}},
    {ID::SpPowerUp3_CriticalUp, {[](BattleChip& c) {
       Up3(c, c.P1);
       c.Up(Critical, c.P2 + c.P3 * c.N2());
     }}},
    {ID::SpPowerUp2_LinkSlotSpecialEffects, {[](BattleChip& c) {
       Up2(c, c.P1);
       // Without the child the value passed is false, so the call switches nothing on. The two
       // raises below are given 0 in the same way.
       c.Set(AlwaysJustAttack, HasChild(c, Type::Character));
       c.Up(MotionSpeed, HasChild(c, Type::Gearmaid) ? c.P2 : 0);
       c.Up(Avoidance, HasChild(c, Type::Mag) ? c.P3 : 0);
     }}},
    {ID::SpPowerUp3_AvoidCounter, {[](BattleChip& c) {
       Up3(c, c.P1);
       c.Up(Avoidance, c.P2);
       // A P3 of 80 gives 0.8 times the strength, while 250 gives 2, because the half is dropped
       // from 100 on.
       const float power = c.P3 < 100 ? c.P3 / 100 : std::trunc(c.P3 / 100);  // in whole times the strength, or less
       c.counter = {.power = power, .limit = 1e7f, .answersAvoid = true, .kind = c.T2};
     }}},
    {ID::CompensationStrengthen_RecoverParam,
     {.start =
          [](BattleChip& c) {
            c.Up(Compensation, c.P2);
            c.Pay(c.T1, c.P1);
          },
      .end =
          [](BattleChip& c) {
            // CP are handled here rather than by Reward. When they may not be recovered, the
            // ability ends with neither the effect nor the sound.
            if (c.T2 != Type::CP) return Reward(c, c.T2, c.P3);
            if (!c.MayRecoverCP()) return;
            c.RecoverCP(c.P3);
            ChipFunction::SetAbilityParticleEffect(Definition::TergetID::Player, ChipEffectRegister::Event::UpOther);
            BattleChips::Play(PlayerChipCpCut);
          }}},
    {ID::PTStrengthen_TimeExtension_Disable, {[](BattleChip& c) {
       c.Up(SpAttackElement, c.P1 + c.P2 * c.L(), Own(On::OfElement, c));
       c.Set(Seconds, std::trunc(c.P3));
       c.Resist(c.T2, c.G2.type);
     }}},
    {ID::SpPowerUp2_Shield_RecoverCP,
     {.start =
          [](BattleChip& c) {
            Up2(c, c.P1);
            c.RecoverCPSoon(c.P3);
          },
      .rivalry = Rivalry::Shield,
      .strength = P2,
      .shows = ShowWith<ChipShow::Defence, P2>}},
    {ID::SpPowerUp3_ShieldCounter,
     {.start = [](BattleChip& c) { c.counter = {.power = 1, .limit = 1e7f}; },
      .follow = [](BattleChip& c) { Up3(c, c.P1 + c.P2 * c.N2()); },
      .rivalry = Rivalry::Shield,
      .strength = P3,
      .shows = ShowWith<ChipShow::Defence, P3>}},
    {ID::OverTimePowerUp_Disable,
     {[](BattleChip& c) {
        // The growth starts from this figure. Its limit, P1 + P3, is a total: with 20, steps of 5
        // and P3 = 30 it ends at 50 after six steps.
        c.Up(OverTime, c.P1);
        c.Resist(c.T1, c.G1.type);
      },
      ChipShow::Attack, [](BattleChip& c) { Grow(c, OverTime, c.P2, c.P1 + c.P3); }}},
    {ID::SpPowerUp2_DamageCut_AvoidDeath,
     {.start =
          [](BattleChip& c) {
            Up2(c, c.P1);
            c.Up(DamageCut, c.P2);
            c.AvoidDeath();
          },
      .shows = ShowWith<ChipShow::Defence, P2>}},
    {ID::RacePowerUp_TriProbabilityUp_ReduceCP, {[](BattleChip& c) {
       // The chips of its own kind count in any case, those of the other four types are added when
       // there are some.
       const float others = c.Has({c.T1, c.G1.type, c.T2, c.G2.type}) ? c.Count({c.T1, c.G1.type, c.T2, c.G2.type}) : 0;
       c.Up(ChipRace, c.P1 + c.P2 * (c.CountOfKind() + others));
       c.Set(BestProbability, c.P3);
       c.Set(ReduceCP, c.P3);
     }}},
    {ID::PTStrengthen_SpParamUp_MotionUp, {[](BattleChip& c) {
       // T1 joins the condition only when it is WeakPointElement. Otherwise an empty type takes
       // its place, although T1 still counts in the number of chips two lines below.
       const Type weakPoint = c.T1 == Type::WeakPointElement ? c.T1 : Type{};
       const ChipCondition when{On::OfElement, {c.E(), c.T2, c.G1.type, c.G2.type, weakPoint}};
       c.Up(SpAttackElement, c.P1 + c.P2 * c.Count({c.T1, c.G1.type, c.E()}), when);
       c.Set(ReduceCP, c.P3, {On::Chip, {c.E(), c.T2}});
       c.Up(MotionSpeed, 30);
     }}},
    {ID::RacePowerUp_Avoid, {[](BattleChip& c) {
       c.Up(ChipRace, c.P1 + c.P2 * c.N1());
       c.Up(Avoidance, c.P3);
     }}},
    {ID::NumberOfAttrPowerUp_DisableAbnormal_MaximumParamUp, {[](BattleChip& c) {
       const float count = c.CountOwn();
       c.Up(NumberOfAttr, c.P1 + c.P2 * count);
       c.RaiseMaximum(c.T2, c.P3 * count);
       c.ResistAilments({c.T1, c.G1.type});
     }}},
    {ID::WAttrPowerUp_EventPowerUp_DamageCut_DefeatRecover,
     {.start =
          [](BattleChip& c) {
            // P2 counts only against a boss or in a survival battle. The damage cut below holds in
            // any quest, 10 for each chip counted: three give 30.
            const bool isMore = Global::quest->IsBossBattle || Global::quest->IsSurvivalBattle();
            const float count = c.CountOwn();
            c.Up(WeaponElement, c.P1 + (isMore ? c.P2 * count : 0), OwnWeapon(c));
            c.Up(DamageCut, 10 * count);
          },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            if (news.of == Of::Defeat) Reward(c, c.T2, c.P3 * c.ChildrenOfClass());
          }}},
    {ID::EnergyPowerUp_Avoid_HPStageSssistance,
     {[](BattleChip& c) {
        // Whole steps of 50 HP are counted, and at most 100 of them: a maximum of 2340 gives 46.
        // The division must stay one of integers for this.
        const int steps = std::min(Global::questPlayer->GetMaximumHP(), 5000) / 50;
        c.Up(Energy, c.P1 + c.P2 * static_cast<float>(steps));
        c.Up(Avoidance, c.P3);
        HelpByHP(c);
      },
      ChipShow::Attack,
      [](BattleChip& c) {
        // The maximum is read on each pass, so a raise that comes after the start can still open
        // the recovery.
        if (Global::questPlayer->GetMaximumHP() >= 500) Recover(c, Often, 5);
      }}},
    {ID::CurrentReductHP_StrengthenAdversity_Shield,
     {.start = [](BattleChip& c) { c.Pay(Type::HP, c.P1, true); },
      .follow = [](BattleChip& c) { c.Up(Adversity, PercentOfHP() < 101 - c.P1 ? c.P2 : 0); },
      .rivalry = Rivalry::Shield,
      .strength = P3,
      .shows = ShowWith<ChipShow::Defence, P2>}},
    {ID::QuestPowerUp_AvoidDeath, {[](BattleChip& c) {
       c.Up(Quest, IsSuchQuest(c) ? c.P1 + c.P2 * c.L() : 0);
       c.AvoidDeath();
     }}},
    {ID::EAttrPowerUp_AddDamage_MotionUp, {[](BattleChip& c) {
       UpByEquipment(c);
       c.Up(AddDamage, c.P3);
       c.Up(MotionSpeed, 30);
     }}},
    {ID::CLPowerUp_ShieldAttack_RecoverHPCP,
     {.start =
          [](BattleChip& c) {
            c.Up(ClassLevel, c.P1 + c.P2 * Level());
            // Half the level is not rounded here: level 85 passes 42.5.
            c.PutShield(Level() / 2);
            c.AvoidDeath(50);
          },
      .show = ChipShow::Defence,
      .end =
          [](BattleChip& c) {  // what has not been needed
            const BattleChips& all = *BattleChips::Current();
            // What is left of the shield decides whether there is a strike at all, not how strong
            // it is. The strength is P3.
            if (all.GetShieldHP() > 0) c.Strike(c.T1, c.P3, 1e8f, eHitmarkType::eDamageBomAll, true);
            // An entry with this chip's slot that is still in the list means the rescue promised
            // at the start was not used, and it is then turned into HP and CP. Without such an
            // entry the handler ends here.
            if (std::ranges::count(all.deathAvoiders, c.slot, &BattleChips::DeathAvoider::slot) == 0) return;
            c.Give(Type::HP, 50);
            c.Give(Type::CP, 50);
            BattleChips::ShowRecovery(ChipEffectRegister::Event::UpHeal);
          }}},
    {ID::AAttrPowerUp_ESlotBonusAttr_AStageSssistance, {[](BattleChip& c) {
       // The limit comes first, so the raise and the steps in HelpByElementSum use the same sum.
       // At 640 with P2 = 0.5 the raise is P1 + 32.
       const float sum = std::min(c.Element(Type::AllElement), 1000.0f);
       c.Up(AllElement, c.P1 + sum / 10 * c.P2);
       HelpByElementSum(c, sum);
     }}},
    {ID::SpPowerUp3_DamageCut_DamageRecover,
     {.start =
          [](BattleChip& c) {
            Up3(c, c.P1);
            c.Up(DamageCut, c.P2);
          },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            if (news.of == Of::Damage) Reward(c, c.T2, c.P3);
          },
      .shows = ShowWith<ChipShow::Defence, P2>}},
    {ID::SpPowerUp3_ConstantTimeDamage,
     {[](BattleChip& c) { UpNamed(c, c.P1); }, ChipShow::Attack,
      [](BattleChip& c) {
        if (c.IsDue(Growing)) c.Strike(c.T2, c.P2, c.P3 * 10000, eHitmarkType::eGranz);
      }}},
    {ID::SpPowerUp2_DamageCut_ReduceCP,
     {.start =
          [](BattleChip& c) {
            Up2(c, c.P1);
            c.Up(DamageCut, c.P2);
            c.Set(ReduceCP, c.P3);
          },
      .shows = ShowWith<ChipShow::Defence, P2>}},
    {ID::WeakPointAttrPowerUp_MaxAttrUp_ParamUp,
     {.start =
          [](BattleChip& c) {
            c.Up(WeakPoint, c.P1, Weak(c, c.T1));
            c.RaiseMaximum(c.E(), c.P2);
            c.Raise(c.T2, c.P3);
          },
      .shows =
          [](const BattleChip& c) {
            // The look depends on what the chip raises besides the weak point figure. With P2 at 0
            // and another T2 nothing is shown.
            const bool isSeen = c.P2 != 0 || c.T2 == Type::WeakPointElement || c.T2 == Type::AllElement;
            return isSeen ? ChipShow::Attack : ChipShow::Nothing;
          }}},
    {ID::SpPowerUp2_HPCPMaximumParamUp, {[](BattleChip& c) {
       Up2Weak(c, c.P1);
       c.RaiseMaximum(Type::HP, c.P2);
       c.RaiseMaximum(Type::CPPlus, c.P3);
     }}},
    {ID::RecoverHPAtkPowerUp_AbsorbHP,
     {.start =
          [](BattleChip& c) {
            c.absorption = {c.P2, c.P3};
          },
      .heeds = UpAfterRecovery<P1>}},
    {ID::ClassBonusPowerUp_Shield_Disable,
     {.start =
          [](BattleChip& c) {
            c.Up(ClassBonus, c.P1 + c.P2 * c.CountOfClass(c.T1));
            c.Resist(c.T2, c.G2.type);
          },
      .show = ChipShow::Defence,
      .rivalry = Rivalry::Shield,
      .strength = P3}},
    {ID::SpPowerUp3_AlwaysJA_ParamUp, {[](BattleChip& c) {
       UpNamed(c, c.P1);
       c.Set(AlwaysJustAttack);
       c.Raise(c.T2, c.P2);
     }}},
    {ID::QuestPowerUp_ALStageSssistance, {HelpByAbility}},
    {ID::SpPowerUp2_RecoverCPSpeedUp_LinkSlotReduceCP, {[](BattleChip& c) {
       Up2Weak(c, c.P1);
       c.Up(CPRecoverySpeed, 100);
       // One such child is enough for the whole of P2, and more of them add nothing.
       c.Set(ReduceCPLeft, c.ChildrenOfClass() > 0 ? c.P2 : 0);
     }}},
    {ID::SpPowerUp3_ReduceCP_TStageSssistance,
     {[](BattleChip& c) {
        UpNamed(c, c.P1);
        c.Set(ReduceCP, c.P2);
        c.Set(Support);
      },
      ChipShow::Attack,
      [](BattleChip& c) {
        // Support was switched on at the start and ends when this first falls due. Later calls set
        // the same 0 again.
        if (c.IsDue(750)) c.Set(Support, 0);
      }}},
    {ID::SpPowerUp2_Shield_DamageCut,
     {.start =
          [](BattleChip& c) {
            Up2Weak(c, c.P1);
            c.Up(DamageCut, c.P3, {On::FullHP});
          },
      .show = ChipShow::Defence,
      .rivalry = Rivalry::Shield,
      .strength = P2}},
    {ID::OverTimePowerUp2_Disable_MaxAttrUp,
     {[](BattleChip& c) {
        c.Up(OverTime2, c.P1);
        c.Resist(c.T1, c.G1.type);
        c.Resist(c.T2, c.G2.type);
      },
      ChipShow::Attack,
      [](BattleChip& c) {
        // IsGrowing must be asked first, since asking is what makes the figure grow, and as long
        // as it returns true the recovery waits. Recovery then needs only one of HP and CP to be
        // recoverable.
        if (IsGrowing(c) || !c.IsDue(Often) || (!c.MayRecoverHP() && !c.MayRecoverCP())) return;
        c.RecoverHP(10);
        c.RecoverCP(10);
        BattleChips::ShowRecovery(ChipEffectRegister::Event::UpHeal);
      }}},
    {ID::PTStrengthen_EventPowerUp_Shield_Avoid,
     {.start =
          [](BattleChip& c) {
            c.Up(SpAttackElement, c.P1 + c.P2 * c.CountOwn(), Own(On::OfElement, c));
            c.Up(Avoidance, c.ChildrenOfClass() > 0 ? c.P3 : 0);
          },
      .rivalry = Rivalry::Shield,
      .strength = [](const BattleChip& c) { return 10 * c.CountOwn(); }}},
    {ID::SpPowerUp2_NumberOfSheetsSpecialEffects, {[](BattleChip& c) { HelpByRarity(c, false); }}},
    {ID::SpPowerUp2_NumberOfSheetsSpecialEffects2, {[](BattleChip& c) { HelpByRarity(c, true); }}},
    {ID::SpPowerUp2_TriProbabilityUp_TimeExtension, {[](BattleChip& c) {
       Up2Weak(c, c.P1);
       c.Set(BestProbability, c.P2);
       // The longer time is for support chips only, the other two figures have no such condition.
       c.Set(Seconds, std::trunc(c.P3), {On::Chip, {Type::Support}});
     }}},
    {ID::OverTimePowerUp2_LinkSlotElementSpAttach,
     {[](BattleChip& c) {
        c.Up(OverTime2, c.P1);
        HelpByChildElements(c);
      },
      ChipShow::Attack,
      [](BattleChip& c) {
        // As long as IsGrowing returns true there is no strike, and IsDue is not even asked. The
        // strikes therefore begin only after the growth has ended.
        if (!IsGrowing(c) && c.IsDue(Often)) c.Strike(Type::Attack, 1500, 1e8f, eHitmarkType::eSlash, true);
      }}},
    {ID::SpPowerUp3_CoeffUp_AvoidDeath_DamageRecover,
     {.start =
          [](BattleChip& c) {
            UpNamed(c, c.P1 + c.P2 * c.Count({c.E()}));
            c.AvoidDeath();
          },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            if (news.of == Of::Damage) Reward(c, c.T2, c.P3 * c.ChildrenOfClass());
          }}},
    {ID::ClassBonusPowerUp_ReduceCP_TriProbabilityUp_ChipDivision1, {[](BattleChip& c) {
       // Each sort of chip feeds a different help: two active and four support chips with P3 = 10
       // give 20 for ReduceCP and 40 for BestProbability. Three of a sort open one more help each.
       const float active = c.Count({Type::Active}), support = c.Count({Type::Support});
       c.Up(ClassBonus, c.P1 + c.P2 * c.CountOfClass(c.T1));
       c.Set(ReduceCP, c.P3 * active);
       c.Set(BestProbability, c.P3 * support);
       c.Set(AlwaysJustAttack, support >= 3);
       if (active >= 3) c.StartOthers();
     }}},
    {ID::RacePowerUp_AbilityLvRandomEffect,
     {[](BattleChip& c) {
        c.Up(ChipRace, c.P1 + c.P2 * (c.CountOfKind() + (c.Has({c.T1, c.G1.type}) ? c.N1() : 0)));
        if (c.L() >= 5) c.AvoidDeath(39);
        if (c.L() >= 10) c.PutShield(c.L());
      },
      ChipShow::Attack,
      [](BattleChip& c) {
        // The first pass acts at once, because State is still 0 and IsDue is then not asked. After
        // that the interval alone decides.
        if (c.run.State++ == 0 || c.IsDue(450)) DoAnything(c);
        // This ends the avoidance that DoAnything may have set. If it is drawn again in the
        // meantime, Timer starts from 3 again.
        if (CountDown(c.run.Timer, Clock::Delta())) c.Set(Avoidance, 0);
      }}},
    {ID::ActiveChipPowerUp_MaxAttrUp_LinkSlotRaceEffects,
     {.start =
          [](BattleChip& c) {
            // The first time comes after P3 and the later ones every 500, so the interval must
            // match the one asked for in the each handler.
            c.BeDueIn(c.P3, 500);
            c.Up(ChipActive, c.P1);
            c.Up(CPRecoveryChance, HasChild(c, Type::Gearmaid) ? c.P2 : 0);
            if (HasChild(c, Type::Character)) c.absorption = {2, 3};
          },
      .each =
          [](BattleChip& c) {
            // JoinOthers sets this mark at the tenth chip, and the recovery waits for this pass so
            // that the chip's cost does not eat into it. Exchanging the mark for 0 makes it happen
            // once.
            if (std::exchange(c.run.Param5, 0.0f) > 0) {
              c.Give(Type::HP, 100);
              c.Give(Type::CP, static_cast<float>(Global::questPlayer->GetMaximumCP()));
              BattleChips::ShowRecovery(ChipEffectRegister::Event::UpHeal);
            }
            // IsDue comes last, so it is asked only when there is something to do. The recovery
            // and the strike share this one time, and asking for it twice would let the first take
            // it from the second.
            if ((!HasChild(c, Type::Mag) && c.run.State < 5) || !c.IsDue(500)) return;
            if (HasChild(c, Type::Mag)) c.RecoverHP(c.P3);
            if (c.run.State >= 5) c.Strike(Type::Attack, 4500, 5e8f, eHitmarkType::eSlash);
          },
      .heeds = JoinOthers}},
    {ID::AttrPowerUp_OverTimeAttrMaxUp_MyTimeExtension_Disable,
     {.start = [](BattleChip& c) { c.Resist(c.T2, c.G2.type); },
      .each =
          [](BattleChip& c) {
            // Five raises at most, so the element's maximum rises by up to 5 * P3. The follow
            // handler reads the element anew, so these raises also strengthen ElementValue.
            if (c.P3 > 0 && c.run.State < 5 && c.IsDue(Growing)) {
              ++c.run.State;
              c.RaiseMaximum(c.E(), c.P3);
              ChipFunction::SetAbilityParticleEffect(Definition::TergetID::Player, ChipEffectRegister::Event::UpAttack);
            }
          },
      .follow = [](BattleChip& c) { c.Up(ElementValue, c.P1 + c.Element(c.E()) / 100 * c.P2); },
      .heeds =
          [](BattleChip& c, const ChipNews& news) {
            if (news.of == Of::Chip && IsNamed(*news.chip->data, c.T1)) c.run.CurrentTimer += 3;
          }}},
    {ID::MaximumHPDownPowerUp_MaximumCPUp_DamageCut_MotionUp, {[](BattleChip& c) {
       c.Up(Compensation, c.P1);
       // P2 is used three times: it is paid in HP, taken from the maximum HP and added to the
       // maximum CP. Changing it moves the price and the gain together.
       c.Pay(Type::HP, c.P2, true, true);
       c.RaiseMaximum(Type::HP, -c.P2);
       c.RaiseMaximum(Type::CPPlus, c.P2);
       c.Up(DamageCut, c.P3);
       c.Up(MotionSpeed, 30);
     }}},
    {ID::SpPowerUp2_RecoverCPSpeedUp_LinkSlotRaceEffects2, {[](BattleChip& c) {
       Up2(c, c.P1);
       c.Up(CPRecoverySpeed, 100);
       c.Up(AddDamageUp, HasChild(c, Type::Character) ? c.P2 : 0);
       c.Set(AlwaysJustAttack, HasChild(c, Type::Gearmaid));
       c.Set(BestProbability, HasChild(c, Type::Mag) ? c.P3 : 0);
     }}},
    {ID::HPMightPowerUp_RecoverHP_Shield_DamageCut,
     {.start =
          [](BattleChip& c) {
            // HP are recovered at the start because HPMight follows what the player has left. With
            // P1 = 50 it is 150 at full HP and 120 at 40 percent.
            c.RecoverHP(100);
            c.Up(DamageCut, c.P3, {On::FullHP});
          },
      .show = ChipShow::Defence,
      .follow = [](BattleChip& c) { c.Up(HPMight, 100 + PercentOfHP() * c.P1 / 100); },
      .rivalry = Rivalry::Shield,
      .strength = P2}},
    {ID::AllAttrPowerUp_AttrSssistance_MaxAttrUp,
     {.start = [](BattleChip& c) { c.Raise(Type::AllElement, c.StrongestElement() / 10); },
      .follow =
          [](BattleChip& c) {
            // Both are called anew while the chip works, so a change in the elements reaches the
            // strength and the other helps alike.
            UpAllElements(c);
            HelpByElements(c);
          }}},
    {ID::SpPowerUp3_HPCPMaximumParamUp_LinkSlotClassBonus, {[](BattleChip& c) {
       // The 10 is given even without such a child: with P3 = 5 and a count of 3 each maximum
       // rises by 25.
       const float count = BattleChips::Current()->WithChildOfClass(), more = c.P3 * count + 10;
       UpNamed(c, c.P1 + c.P2 * count);
       for (const Type type : {Type::HP, Type::CPPlus, c.E()}) c.RaiseMaximum(type, more);
     }}},
    {ID::ParamDec_CPowerUp_AbsorbHP_Disable,
     {.start =
          [](BattleChip& c) {
            c.Up(Compensation2, c.P1);
            c.absorption = {11, 11};
            c.Resist(c.T2, c.G1.type);
          },
      .show = ChipShow::Defence,
      .each =
          [](BattleChip& c) {
            // The price is paid again and again, each time P2 has passed. A chip that is not of
            // the support kind may only start while the player has at least P3 percent of HP.
            if (c.IsDue(c.P2)) c.Pay(c.T1, c.P3);
          },
      .mayStart = [](const BattleChip& c) { return c.IsSupportKind() || PercentOfHP() >= c.P3; },
      .sound = Sound<PlayerChipWeapon>}},
    {ID::OverTimePowerUp_DamageBom_LinkSlotReduceCP2,
     {[](BattleChip& c) {
        const float level = c.L();
        c.Up(OverTime, c.P1);
        if (level >= 11) c.Resist(Type::ResistHitStopAndDown);
        if (level >= 33) c.Up(MotionSpeed, 30);
        if (level >= 66) c.Up(CPRecoverySpeed, 100);
      },
      ChipShow::Attack,
      [](BattleChip& c) {
        Grow(c, OverTime, c.P2, c.P1 + c.P3);
        // Timer is a clock of its own that only runs forward. Both values are needed because a
        // strike falls due when a mark lies between them.
        const float before = c.run.Timer, now = c.run.Timer += Clock::Delta();
        const auto strike = [&](float level, float delay) {  // every 11 seconds, one after another
          // This is the number of strikes due up to the given time. With a delay of 0.2 it becomes
          // 1 at 11.2 seconds and 2 at 22.2. The lower bound keeps it at 0 until the delay has
          // passed.
          const auto count = [=](float time) { return std::floor(std::max(time - delay, 0.0f) / 11); };
          // The level decides how many of the five calls below strike: at level 40 the first three
          // do, at 99 all five, spread over one second.
          if (c.L() >= level && count(now) > count(before))
            c.Strike(Type::Attack, 1500, 1e8f, eHitmarkType::eBullet, level == 99);
        };
        strike(0, 0);
        strike(11, 0.2f);
        strike(33, 0.4f);
        strike(66, 0.6f);
        strike(99, 1);
      }}},
    {ID::SpPowerUp3_SpPowerUp3_LinkSlotAbilityType, {[](BattleChip& c) {
       const float count = BattleChips::Current()->WithChildAlike();
       Up3(c, c.P1 + c.P2 * count);
       // The 10 is there even when no such child is counted: with P3 = 10 and a count of 2 both
       // figures are 30.
       c.Set(BestProbability, c.P3 * count + 10);
       c.Set(ReduceCP, c.P3 * count + 10);
     }}},
    {ID::SpPowerUp2_SBDamageCut_HPMaximumParamUp_LinkSlotRaceEffects2,
     {[](BattleChip& c) {
        Up2(c, c.P1);
        c.Up(SurvivalDamageCut, c.P2 + (HasChild(c, Type::Gearmaid) ? 5 : 0));
        c.RaiseMaximum(Type::HP, c.P3 + (HasChild(c, Type::Mag) ? 20 : 0));
        if (HasChild(c, Type::Character)) c.absorption = {3, 3};
      },
      ChipShow::Defence}},
    {ID::CompensationStrengthen_ClassConditionEffect_LinkSlotConditionRaceEffect,
     {.start =
          [](BattleChip& c) {
            c.Up(Compensation, c.P1);
            c.Pay(Type::HP, c.P2, true);
            // The two conditions are independent, so the player may get both groups of helps, one
            // or none. The price above is paid in any case.
            if (c.IsForPlayer(c.T1)) {
              c.Up(DamageIncrease, 60);
              c.Up(Avoidance, 40);
              c.Up(Critical, 60);
            }
            if (HasChild(c, c.T2)) {
              c.Up(MotionSpeed, 30);
              c.Up(SideDamageCut, 30);
            }
          },
      .mayStart = [](const BattleChip& c) { return c.IsSupportKind() || Global::questPlayer->GetCurrentHP() > 1; }}},
    {ID::CPMaximumParamUp_CPBoostPATE_RecoverCPUp_ConsumCPEffect,
     {.start =
          [](BattleChip& c) {
            // The count belongs to the whole battle state and not to this chip, so it must start
            // from zero here. An older sum would pass many of the steps in GrowByConsumption at
            // once.
            Global::chip->consumCP = 0;
            c.RaiseMaximum(Type::CPPlus, 100);
            c.Up(BoostedSpAttack, c.P1, {On::Chip, {Type::PATE}});
          },
      .each = GrowByConsumption,
      .sound = Silence}},
    {ID::AtkPowerUp_TriProbabilityUp_DefeatEffect_HitNumPowerUp,
     {.start =
          [](BattleChip& c) {
            c.Up(Attack, c.P1);
            // CountDeeds lifts this to 70 when its count of hits is reached.
            c.Set(BestProbability, 40);
          },
      .heeds = CountDeeds}},
};

}  // namespace ChipWords
