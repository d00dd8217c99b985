#pragma once
#include <array>
#include <optional>
#include <string>

std::string GetTowerQuestTimeString(float seconds);  // minutes, seconds and hundredths

// How the total time of the tower has changed since the player left for it.
class TowerQuestTotalTimeStatus {
 public:
  void UpdateLastTime();
  // What to tell of it, once: the change, and how much is missing to the next rank. None as long as the tower had not
  // been cleared before.
  std::optional<std::array<std::string, 2>> TryCalcStatusTextsAndClearLastTime();

 private:
  std::optional<float> last_;  // seconds
};
