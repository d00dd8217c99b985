/*
 * Turns what the player does in a survival battle into support points. Each action has a count and
 * a rule at the same place: every full border is worth the rule's value. Convert pays out the
 * stock in current and moves it to record, from which Total works out what was earned.
 */
#include "scenes/quest/survival/support_points.hpp"

#include <cmath>

void SupportPoints::Begin(const Parameter::Quest::Survival::BattleRule& rule) {
  Points(rule.storeInitPoint);
  for (std::size_t i = 0; i < std::min(rule.scores.size(), Actions); ++i)  // each at its action's place
    rules_[i] = {rule.scores[i].border, rule.scores[i].value};
}

void SupportPoints::Load(int points, const std::vector<Count>& counts) {
  Points(points);
  std::copy_n(counts.begin(), std::min(counts.size(), Actions), counts_.begin());
}

int SupportPoints::PointsWithStock() const {
  int points = points_;
  // A current of 25 with a border of 10 and a value of 3 adds 6. Nothing is used up here, and a
  // border of 0 or less earns nothing.
  for (std::size_t i = 0; i < Actions; ++i)
    if (rules_[i].border > 0) points += counts_[i].current / rules_[i].border * rules_[i].value;
  return std::min(points, Most);
}

std::vector<SupportPoints::Gain> SupportPoints::Convert() {
  std::vector<Gain> gains;
  for (std::size_t i = 0; i < Actions; ++i) {
    const auto [border, value] = rules_[i];
    Gain gain{static_cast<Action>(i), 0, value};
    if (border > 0) {
      Count& count = counts_[i];
      gain.times = count.current / border;
      // Of 25 with a border of 10, two times are paid, 5 stay for later and 20 go to the record.
      count.current %= border;
      count.record += gain.times * border;
    }
    Points(points_ + gain.Points());
    // Actions that earned nothing are listed too, with 0 times, so the places match the actions.
    gains.push_back(gain);
  }
  return gains;
}

int SupportPoints::Total() const {
  int points = 0;
  for (std::size_t i = 0; i < Actions; ++i)
    if (rules_[i].border > 0) points += counts_[i].record / rules_[i].border * rules_[i].value;
  return points;
}

void SupportPoints::Notify_MovingDistance(float distance, bool isBoosted) {
  Count& count = counts_[static_cast<std::size_t>(Action::Action_MovingDistance)];
  count.quantity += isBoosted ? 2 * distance : distance;
  const float whole = std::floor(count.quantity);
  if (whole < 1) return;
  count.current += static_cast<int>(whole);
  // The fraction is kept for the next call: 0.7 and then 0.6 count as 1, and 0.3 remains.
  count.quantity -= whole;
}
