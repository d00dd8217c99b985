/*
 * Compares the tower's total time before and after an attempt and puts the result into two texts.
 * UpdateLastTime has to be called first, to remember the sum of the cleared blocks.
 * TryCalcStatusTextsAndClearLastTime later sums again, forgets the old value and measures the new
 * one against the gold and silver limits of all blocks added up.
 */
#include "state/tower_quest_total_time_status.hpp"

#include <cmath>
#include <utility>

#include "base/format.hpp"
#include "base/number.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "state/global_quest.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// Of all blocks; none before the top was reached.
std::optional<float> TotalTime() {
  const auto& area = Global::quest->TowerQuestArea;
  if (!area) return {};
  float time = 0;
  bool isTopCleared = false;
  for (auto& block : area->BlockList) {
    if (!GlobalQuest::IsTowerQuestBlockClearedByBlockStatus(block->BlockStatus)) continue;
    // In seconds despite the name, as the sum is formatted as such.
    time += block->ClearMilliSeconds;
    isTopCleared |= block->LastFloorNo() >= area->MaximumFloorCount;
  }
  if (!isTopCleared) return {};
  return time;
}

std::string TellTarget(float missing) {
  // The minutes are cut off and one is added: 125 seconds give 3, and so do 120.
  if (missing >= 60) return GetString_UI("towerquest_top_target_time", {{"<%mm>", static_cast<int>(missing) / 60 + 1}});
  const std::string time = GetTowerQuestTimeString(missing), colon = "：";
  const std::size_t minutes = time.find(colon);
  if (minutes == time.npos) return time;
  return GetString_UI("towerquest_top_target_time_prefix") + time.substr(minutes + colon.size());
}
}  // namespace

std::string GetTowerQuestTimeString(float seconds) {
  constexpr float Most = 59999.99f;
  // Rounded to hundredths: 75.5 seconds make 7550, so 1, 15 and 50.
  const int hundredths = To<int>(std::nearbyint(std::min(seconds, Most) * 100));
  return Format(GetString_UI("towerquest_time_format"), hundredths / 6000, hundredths / 100 % 60, hundredths % 100);
}

void TowerQuestTotalTimeStatus::UpdateLastTime() { last_ = TotalTime(); }

std::optional<std::array<std::string, 2>> TowerQuestTotalTimeStatus::TryCalcStatusTextsAndClearLastTime() {
  const auto last = std::exchange(last_, std::nullopt), now = TotalTime();
  if (!last || !now) return {};
  float gold = 0, silver = 0;
  for (auto& block : Global::quest->TowerQuestArea->BlockList) {
    gold += static_cast<float>(block->GoldRankClearThresholdTime);
    silver += static_cast<float>(block->SilverRankClearThresholdTime);
  }
  if (*now <= gold) {
    const std::string done = GetString_UI("towerquest_top_record_goal_comment");
    return {{done, done}};
  }
  // With sums of 300 for gold and 500 for silver, 530 lacks 30 to silver and 340 lacks 40 to gold.
  const std::string target = TellTarget(*now - (*now > silver ? silver : gold));
  const float saved = *last - *now;
  return {{saved > 0 ? "-" + GetTowerQuestTimeString(saved) : target, target}};
}
