#pragma once
#include <map>

#include "battle/chips/battle_chips.hpp"
#include "battle/chips/chip_script.hpp"

// The abilities of chips, one row for each. P1 to P3 and T1, T2 are the figures and types of the chip at hand, G1 and
// G2 what its companion adds; most are percentages. N1 and N2 count the chips that T1 and T2 name.
namespace ChipWords {
using ID = Definition::FunctionID;
using ChipScripts = std::map<ID, ChipScript>;
extern const ChipScripts figureScripts, attackScripts, namedScripts;

// What their rows have in common.
using Type = Definition::FunctionParamTypeID;
using On = ChipCondition::On;
using Of = ChipNews::Of;
using Rivalry = ChipScript::Rivalry;
using BattleUtility::eHitmarkType;
using Definition::AttackType;
using enum ChipEffect;
using enum BattleAudioSpeaker::Cue;

inline float P1(const BattleChip& c) { return c.P1; }
inline float P2(const BattleChip& c) { return c.P2; }
inline float P3(const BattleChip& c) { return c.P3; }

// What T1 or T2 names together with the companion's type, or all of them.
inline ChipCondition First(On on, const BattleChip& c) { return {on, {c.T1, c.G1.type}}; }
inline ChipCondition Second(On on, const BattleChip& c) { return {on, {c.T2, c.G2.type}}; }
inline ChipCondition Any(On on, const BattleChip& c) { return {on, {c.T1, c.T2, c.G1.type, c.G2.type}}; }
inline ChipCondition Own(On on, const BattleChip& c) { return {on, {c.E(), c.T1, c.G1.type, c.G2.type}}; }
inline ChipCondition OwnWeapon(const BattleChip& c) { return {On::Weapon, {c.E(), c.T1, c.G1.type}}; }
// Without an element of its own any weak point counts, or none is needed.
ChipCondition Weak(const BattleChip& c, Type element);
ChipCondition Weakness(Type element, On on = On::Weakness);

// What is seen when they start: only more strength where the ability lacks that figure.
template <ChipShow show, float (*figure)(const BattleChip&)>
ChipShow ShowWith(const BattleChip& c) {
  return figure(c) != 0 ? show : ChipShow::Attack;
}
// What is heard then.
inline void Silence(const BattleChip&) {}
template <Type BattleChip::*figure>
void SoundRaise(const BattleChip& c) {
  if (const auto cue = BattleChips::CueOfRaise(c.*figure)) BattleChips::Play(*cue);
}
template <Type BattleChip::*element>
void SoundElement(const BattleChip& c) {
  BattleChips::PlayElement(c.*element);
}

void RaiseAll(BattleChip& c);
bool RaiseUpTo(BattleChip& c, BattleChip::Param by, float most, float& sum);  // further and further, up to a sum
// The same for what the companion adds, and lets it be seen.
void RaiseFurther(BattleChip& c, BattleChip::Param by, float most, BattleChip::Param companion, float mostOfIt);
float Fade(float value, float step, float left);  // with each step away from the target

inline bool IsThirdAction(BattleChip& c, const ChipNews& news) {
  return news.of == Of::Action && ++c.run.State % 3 == 0;
}
inline bool IsJustAttack(const ChipNews& news) { return news.of == Of::Hit && news.isFirst && news.isJustAttack; }
template <float (*percent)(const BattleChip&)>
void UpAfterRecovery(BattleChip& c, const ChipNews& news) {
  if (news.of != Of::Recovery || c.Get(AfterRecovery) > 0) return;
  c.Up(AfterRecovery, percent(c));
  BattleChips::ShowStrength();
}

constexpr float Often = 245, Growing = 150;  // frames of 1/50 second
void Grow(BattleChip& c, ChipEffect effect, float by, float most);
void Recover(BattleChip& c, float frames, float percent, float cp = 0);
void Reward(BattleChip& c, Type type, float value);  // recovers, and lets it be seen

inline float PercentOfHP() { return BattleChips::PercentOfHP(); }
float Need(float base, float more);  // grows as the player suffers
bool IsBoss();
bool IsBossOrTower();
bool IsMap(Type type);
bool IsQuest(Type type);
inline bool IsSuchQuest(const BattleChip& c) {
  return IsQuest(c.T1) || IsQuest(c.T2) || IsQuest(c.G1.type) || IsQuest(c.G2.type);
}
}  // namespace ChipWords
