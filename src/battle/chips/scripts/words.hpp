#pragma once
#include <cmath>
#include <map>

#include "battle/chips/battle_chips.hpp"
#include "battle/chips/chip_script.hpp"

// The abilities of chips, one row for each. P1 to P3 and T1, T2 are the figures and types of the chip at hand, G1 and
// G2 what its companion adds; most are percentages. N1 and N2 count the chips that T1 and T2 name, N those of T1 and of
// all that the companion names.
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
// What is heard then. Silence also where the raise of a maximum sounds by itself.
inline void Silence(const BattleChip&) {}
template <BattleAudioSpeaker::Cue cue>
void Sound(const BattleChip&) {
  BattleChips::Play(cue);
}
template <Type BattleChip::*figure>
void SoundRaise(const BattleChip& c) {
  BattleChips::Play(BattleChips::CueOfRaise(c.*figure));
}
template <Type BattleChip::*element>
void SoundElement(const BattleChip& c) {
  BattleChips::PlayElement(c.*element);
}

void RaiseAll(BattleChip& c);
bool RaiseUpTo(BattleChip& c, BattleChip::Param by, float most, float& sum);  // further and further, up to a sum
// With every third action, T1 by P1 until P2 is reached, or T2 by P2 until P3. What the companion adds grows likewise.
void RaiseFirstFurther(BattleChip& c, const ChipNews& news);
void RaiseSecondFurther(BattleChip& c, const ChipNews& news);
float Fade(float value, float step, float left);  // with each step away from the target

// The weapon in the player's hands is one that they name.
inline bool WieldsFirst(const BattleChip& c) { return c.Wields({c.T1, c.G1.type, c.G2.type}); }
inline bool WieldsAny(const BattleChip& c) { return c.Wields({c.T1, c.T2, c.G1.type, c.G2.type}); }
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
template <float (*percent)(const BattleChip&)>
void HealOften(BattleChip& c) {
  Recover(c, Often, percent(c));
}
template <float (*cp)(const BattleChip&)>
void RefreshOften(BattleChip& c) {
  Recover(c, Often, 0, std::ceil(cp(c) / 100));
}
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
