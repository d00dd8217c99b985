/*
 * Works out an enemy's figures at a level and prepares its attack rows. Level figures come from a
 * base row shared by all enemies, multiplied by a row of the enemy's own; both are first blended
 * between the nearest levels on record. BLEND and MULTIPLY run over the same EACH_FIGURE list,
 * which keeps the two steps in line.
 */
#include "enemies/enemy_data.hpp"

#include <cmath>

#include "base/for_each.hpp"
#include "content/regulation_database.hpp"
#include "definitions/calc.hpp"
#include "definitions/system_error.hpp"

// A figure missing from this list is neither blended nor multiplied.
#define EACH_FIGURE(use)                                                                                            \
  FOR_EACH(use, HP, Strike, StrikeMin, StrikeMax, FireArm, FireArmMin, FireArmMax, Technic, TechnicMin, TechnicMax, \
           Defense, Reflexes, Mental, Skill, SuperArmor, BattleChallengeSec)

namespace {
// Between the rows of two levels.
template <class Row>
Row Between(int level, const Row& low, const Row& high) {
  const int levels = high.Level - low.Level;
  // Level 12 between rows for 10 and 20 gives 0.2. Where both rows are the same, levels is 0 and
  // part stays 0, which avoids dividing by zero.
  const float part = levels >= 1 ? static_cast<float>(level - low.Level) / static_cast<float>(levels) : 0;
  Row row;
#define BLEND(figure)              \
  row.figure = static_cast<float>( \
      Calc::Transit(static_cast<double>(part), static_cast<double>(low.figure), static_cast<double>(high.figure)));
  EACH_FIGURE(BLEND)
  return row;
}
}  // namespace

std::optional<EnemyData::LevelParameter> EnemyData::MakeLevelParameter(int id, int level) {
  using namespace Contents::Regulation::Database;
  if (id < 1 || level < 1) return {};
  // Beyond the last level that has figures, those of that level count.
  const auto nearest = [](auto find) {
    auto low = find(true), high = find(false);
    // If one side is missing, the other stands in for both, so its figures are taken unblended.
    return std::pair(low ? low : high, high ? high : low);
  };
  const auto [low, high] = nearest([=](bool below) { return GetInformation_EnemyBaseParameter(level, below); });
  const auto [ownLow, ownHigh] =
      nearest([=](bool below) { return GetInformation_EnemyIndividualParameter(id, level, below); });
  SystemError::IsCheck(low != nullptr, SystemErrorCode::CODE_0509, "EnemyBaseParameter not found.", true);
  SystemError::IsCheck(ownLow != nullptr, SystemErrorCode::CODE_0510, "EnemyIndividualParameter not found.", true);
  // A null low means that high is null too, so this test covers all four pointers used below.
  if (!low || !ownLow) return {};

  LevelParameter row = Between(level, *low, *high);
  const auto own = Between(level, *ownLow, *ownHigh);
  // Between leaves Level unset.
  row.Level = level;
#define MULTIPLY(figure) row.figure *= own.figure;
  // The own row holds factors: a base HP of 150 with 1.2 becomes 180.
  EACH_FIGURE(MULTIPLY)
  return row;
}

std::vector<EnemyData::AttackParameter> EnemyData::MakeAttackParameter(int id) {
  std::vector<AttackParameter> attacks;
  for (auto& row : Contents::Regulation::Database::GetInformation_EnemyAttackParameter(id)) {
    auto& attack = attacks.emplace_back(*row);
    // The fraction goes before the test for 0, so 2.7 becomes 2, while 0.8 becomes 0 and is
    // replaced by Range.
    attack.CollisionRange = std::trunc(attack.CollisionRange);
    if (attack.CollisionRange == 0) attack.CollisionRange = attack.Range;
  }
  return attacks;
}
