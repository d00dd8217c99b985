/*
 * Shared building blocks for chip abilities: conditions on elements, raises that stop at a
 * ceiling, timed recovery, and questions about the current map and quest. The growing raises keep
 * their progress in the chip's own run fields, where State counts actions and Param1 and Param2
 * hold what has been given so far, so a ceiling holds across many calls. The questions read
 * Global::quest at the moment of asking and store nothing.
 */
#include "battle/chips/scripts/words.hpp"

#include <cmath>

#include "battle/actor/actor.hpp"
#include "battle/actor/player_act_battle.hpp"
#include "definitions/global.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"
#include "status/chip_utility.hpp"

namespace ChipWords {
ChipCondition Weak(const BattleChip& c, Type element) {
  const bool isElement = ChipUtility::Checker::IsAttribute(element);
  return {On::Weakness, {isElement ? element : Type::WeakPointElement, c.G1.type, c.G2.type}};
}

ChipCondition Weakness(Type element, On on) {
  // WeakPointElement may be asked for outright; anything else that is no attribute yields an empty
  // condition.
  const bool isElement = ChipUtility::Checker::IsAttribute(element) || element == Type::WeakPointElement;
  return isElement ? ChipCondition{on, {element}} : ChipCondition{};
}

void RaiseAll(BattleChip& c) {
  c.Raise(c.T1, c.P1);
  c.RaiseByCompanion();
}

bool RaiseUpTo(BattleChip& c, BattleChip::Param by, float most, float& sum) {
  // The last step is cut to fit: with a step of 5, a ceiling of 12 and a sum of 10, only 2 is
  // added, and the next call returns false.
  const float more = std::min(by.value, most - sum);
  if (by.type == Type::Dummy || more <= 0) return false;
  sum += more;
  c.Raise(by.type, more);
  return true;
}
namespace {
void RaiseFurther(BattleChip& c, BattleChip::Param by, float most, BattleChip::Param companion, float mostOfIt) {
  const bool isRaised = RaiseUpTo(c, by, most, c.run.Param1);
  // The companion's raise stands left of || so that it runs even if the first one succeeded; the
  // other way round it would be skipped.
  if (RaiseUpTo(c, companion, mostOfIt, c.run.Param2) || isRaised) c.ShowGrowth();
}
}  // namespace
void RaiseFirstFurther(BattleChip& c, const ChipNews& news) {
  if (IsThirdAction(c, news)) RaiseFurther(c, {c.T1, c.P1}, c.P2, c.G1, c.G2.value);
}
// Shares State, Param1 and Param2 with RaiseFirstFurther, so a chip that used both would count
// each action twice and mix the sums.
void RaiseSecondFurther(BattleChip& c, const ChipNews& news) {
  if (IsThirdAction(c, news)) RaiseFurther(c, {c.T2, c.P2}, c.P3, c.G2, c.G3);
}

float Fade(float value, float step, float left) {
  const PlayerActBattle* player = Actor::ActBattle(Actor::ID::Player);
  const float distance = player ? player->GetTargetEnemyDistance() : 0;
  // Only whole steps count, and step is in hundredths: value 20, step 200, left 90 at distance 5
  // gives two steps, 20 * 0.9 * 0.9 = 16.2. The floor of 0.1 avoids dividing by zero.
  return value * std::pow(left / 100, std::floor(distance / std::max(step / 100, 0.1f)));
}

void Grow(BattleChip& c, ChipEffect effect, float by, float most) {
  // Get yields a ratio but most is a percentage, so 30 is compared as 0.3.
  if (!c.IsDue(Growing) || c.Get(effect) >= most / 100) return;
  c.Add(effect, by, most);
  c.ShowGrowth();
}

void Recover(BattleChip& c, float frames, float percent, float cp) {
  if (c.IsDue(frames)) {
    c.RecoverHP(percent);
    c.RecoverCP(cp);
  }
}

void Reward(BattleChip& c, Type type, float value) {
  const bool isNeeded = type == Type::HP ? c.MayRecoverHP() : type == Type::CP && c.MayRecoverCP();
  if (!isNeeded || value <= 0) return;
  c.Recover(type, value);
  BattleChips::ShowRecovery(type == Type::HP ? ChipEffectRegister::Event::UpHeal : ChipEffectRegister::Event::UpOther);
}

// Need(10, 20) is 10 at full HP and 10 + 75 * 20 / 100 = 25 at a quarter.
float Need(float base, float more) { return base + (100 - PercentOfHP()) * more / 100; }  // grows as the player suffers

bool IsBoss() { return Global::quest->IsBossBattle && !Global::quest->IsSurvivalBattle(); }

bool IsBossOrTower() { return IsBoss() || Global::quest->IsEternalTower(); }

bool IsMap(Type type) {
  static constexpr struct {
    uint32_t id;
    Type map, planet;
  } maps[]{{210, Type::CityMap, {}},
           {310, Type::ForestMap, Type::PlanetZeruvuda},
           {320, Type::IcebergMap, Type::PlanetZeruvuda},
           {330, Type::RuinsMap, Type::PlanetZeruvuda},
           {410, Type::DesertMap, Type::PlanetDuzuzud},
           {420, Type::MineMap, Type::PlanetDuzuzud},
           {430, Type::QuarryMap, Type::PlanetDuzuzud},
           {510, Type::LavaCaveMap, Type::PlanetZevararu},
           {520, Type::DragonMap, Type::PlanetZevararu},
           {530, Type::AltarMap, Type::PlanetZevararu},
           {610, Type::CoastMap, Type::PlanetRadod},
           {620, Type::SeabedMap, Type::PlanetRadod},
           {710, Type::DemonsIsland, {}}};
  // Dummy matches no row, even those with a blank planet. Map 320 answers to both IcebergMap and
  // PlanetZeruvuda.
  return type == Type::AllMap || std::ranges::any_of(maps, [&](const auto& map) {
           return type != Type::Dummy && map.id == Global::quest->MapID && (map.map == type || map.planet == type);
         });
}

bool IsQuest(Type type) {
  const GlobalQuest& quest = *Global::quest;
  using Start = GlobalQuest::QuestStartType;
  switch (type) {
    case Type::AllQuest: return true;
    case Type::UrgencyQuest: return quest.IsRaidBossBattle;
    case Type::EternalTowerQuest: return quest.IsEternalTower();
    case Type::StoryQuest: return quest.QuestType == Start::Story;
    case Type::GearmaidQuest: return quest.QuestType == Start::Gearmaid;
    case Type::SeriesQuest: return quest.QuestType == Start::Series;
    case Type::SpecialQuest: return quest.QuestType == Start::Special;
    case Type::DPSQuest: return GlobalQuest::IsDPSQuest(quest.GetCurrentQuestNo());
    case Type::SBattle: return quest.IsSurvivalBattle();
    // Types that name no quest end here, which lets IsSuchQuest ask about all four of a chip's
    // types without checking which are set.
    default: return false;
  }
}
}  // namespace ChipWords
