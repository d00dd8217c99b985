/*
 * Each frame compares the quest's current block and lapsed time with what was last shown, and
 * rewrites the floors or the digits only on a change.
 */
#include "battle/hud/tower_quest_lapsed_timer.hpp"

#include <cmath>

#include "base/change.hpp"
#include "base/format.hpp"
#include "base/number.hpp"
#include "definitions/global.hpp"
#include "state/global_quest.hpp"

void TowerQuestLapsedTimer::OnFrame() {
  constexpr Color yellow{1, 0.9f, 0.3f}, grey{0.6f, 0.6f, 0.6f};
  const GlobalQuest& quest = *Global::quest;
  if (const auto block = quest.GetCurrentBlockSummary(); block && ChangeTo(lastFloor_, block->LastFloorNo())) {
    const int first = block->StartFloorNo;
    floors->text = first == lastFloor_ ? ToText(first) : Format("{0} - {1}", first, lastFloor_);
  }
  const float now = quest.TowerQuestLapsedTime;
  // Yellow while the time moves, grey as soon as a frame finds it unchanged; the digits then stay
  // as they are.
  time->color = now == oldTime_ ? grey : yellow;
  if (now == oldTime_) return;
  oldTime_ = now;
  // Rounded once before it is split, so the parts agree: 83.456 seconds become 8346, which reads
  // 01:23.46.
  const int hundredths = To<int>(std::nearbyint(now * 100));
  std::string& digits = time->text;
  digits.clear();
  for (const int part : {hundredths / 6000, hundredths / 100 % 60, hundredths % 100}) {
    // The length tells the place: after two characters come the seconds, after five the
    // hundredths.
    if (!digits.empty()) digits += digits.size() == 2 ? ':' : '.';
    digits += static_cast<char>('0' + part / 10);
    digits += static_cast<char>('0' + part % 10);
  }
}
