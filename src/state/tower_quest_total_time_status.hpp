#pragma once
#include <array>
#include <optional>
#include <string>

#include "base/unbuilt.hpp"

// How the total time of the tower has changed since the player left for it.
class TowerQuestTotalTimeStatus {
 public:
  void UpdateLastTime() UNBUILT
  // What to tell of it, once.
  std::optional<std::array<std::string, 2>> TryCalcStatusTextsAndClearLastTime() UNBUILT_RETURN(std::nullopt)
};
