/*
 * Deals out the enemies of a survival battle. The constructor turns the quest's list into one
 * stack of label places per phase, leaving out what can't come, chooses the first group and
 * shuffles the rest. Next then offers an enemy from the stack of the phase and repeats it until
 * Take is called. Kills counts from the same stacks, so it agrees with what is dealt.
 */
#include "scenes/quest/survival/enemy_waves.hpp"

#include <numeric>

#include "base/change.hpp"
#include "engine/random.hpp"

namespace {
// Goes from the back and swaps each entry with one drawn from the places from `from` on. Whatever
// stands before that keeps its place.
void Shuffle(std::vector<int>& stack, std::size_t from = 0) {
  for (std::size_t i = stack.size(); i > from + 1; --i)
    std::swap(stack[i - 1],
              stack[static_cast<std::size_t>(Random::Range(static_cast<int>(from), static_cast<int>(i)))]);
}
}  // namespace

EnemyWaves::EnemyWaves(Parameter::Quest::Survival quest, const std::function<bool(int)>& canBeMade)
    : quest_(std::move(quest)), stacks_(quest_.phaseList.size()) {
  const auto& labels = quest_.enemyLabels;
  const auto place = [&](int labelID) {
    const auto found = std::ranges::find(labels, labelID, &Label::labelID);
    const bool isPossible = found != labels.end() && found->cost <= MostCost() && canBeMade(found->enemyLoadIndex);
    return isPossible ? static_cast<int>(found - labels.begin()) : -1;
  };
  constexpr int mostAlike = 1000;  // in a phase: whatever the server sends, the battle begins
  for (auto& pop : quest_.enemyPops)
    if (const int label = place(pop.labelID); label >= 0 && pop.phase >= 0 && pop.phase < quest_.NumberOfPhase()) {
      // The phases of enemyPops count from 0 and are used as places directly, while those given to
      // PlaceOf count from 1.
      auto& stack = stacks_[static_cast<std::size_t>(pop.phase)];
      stack.insert(stack.end(), static_cast<std::size_t>(std::clamp(pop.popCount, 0, mostAlike)), label);
    }
  if (stacks_.empty()) return;

  // The battle begins with somebody. The first ones are alike, as many as the field takes.
  quest_.beginPhase = FirstPhase();
  while (quest_.beginPhase < quest_.NumberOfPhase() && stacks_[PlaceOf(quest_.beginPhase)].empty()) ++quest_.beginPhase;
  phase_ = FirstPhase();
  auto& stack = stacks_[PlaceOf(phase_)];
  if (!stack.empty()) {
    first_ = stack.front();
    const int same = static_cast<int>(std::ranges::count(stack, first_));
    // With a cost of 3 and room for 10, three can stand at once. A label that costs nothing gives
    // 1, which also avoids dividing by zero.
    const int most = First()->cost > 0 ? MostCost() / First()->cost : 1;
    firstCount_ = std::min({same, most, MostAtOnce});
    // The first group must lie at the front, since dealt_ begins behind it: those enemies are on
    // the field already and must not be dealt again.
    std::stable_partition(stack.begin(), stack.end(), [this](int label) { return label == first_; });
  }
  dealt_ = static_cast<std::size_t>(firstCount_);
  for (auto& each : stacks_) Shuffle(each, &each == &stack ? dealt_ : 0);
}

const EnemyWaves::Label* EnemyWaves::Next(int phase) {
  if (stacks_.empty()) return nullptr;
  auto& stack = stacks_[PlaceOf(phase)];
  // A new phase starts its stack from the top. Past the last phase the stack has been used before,
  // so it is shuffled again. An enemy offered but not yet taken stays in next_ and comes before
  // the new ones.
  if (ChangeTo(phase_, phase)) {
    dealt_ = 0;
    if (phase > quest_.NumberOfPhase()) Shuffle(stack);
  }
  if (!next_ && dealt_ < stack.size()) next_ = stack[dealt_++];
  return next_ ? &quest_.enemyLabels[static_cast<std::size_t>(*next_)] : nullptr;
}

int EnemyWaves::Kills(int phases) const {
  int kills = 0;
  for (int phase = 1; phase <= phases && !stacks_.empty(); ++phase)
    kills += static_cast<int>(stacks_[PlaceOf(phase)].size());
  return kills;
}

EnemyUtility::CorrectionParameter EnemyWaves::Correct(const Label& label, int phase, int kills) const {
  const auto& rule = quest_.battleRule;
  // With a level-up every 10 kills, 25 kills make 2 steps. From level 5 with 3 per step that is
  // level 11, unless maxLevel is lower.
  const int steps = rule.levelUpKillCount > 0 ? kills / rule.levelUpKillCount : 0;
  const auto& strength = quest_.phaseList[PlaceOf(phase)];
  EnemyUtility::CorrectionParameter correction{
      .Level = std::min(rule.initLevel + steps * rule.levelUpValue, rule.maxLevel),
      .Cost = static_cast<uint32_t>(std::max(label.cost, 0)),
      .Name = label.overrideName,
      .HPRatio = strength.ratioHP,
      .Attack = strength.ratioAttack,
      .Scale = strength.ratioScale,
      .MoveSpeed = strength.ratioSpeed,
      .Resistance = {}};
  if (strength.isOverrideElement)
    correction.Resistance = {strength.elementFire, strength.elementIce,  strength.elementThunder,
                             strength.elementWind, strength.elementDark, strength.elementLight};
  return correction;
}
