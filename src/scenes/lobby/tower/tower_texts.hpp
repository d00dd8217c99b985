#pragma once
#include <string>

#include "definitions/global.hpp"
#include "state/global_quest.hpp"

// The key of a text about the tower. The one on the reverse side has texts of its own.
inline std::string TowerTextKey(const std::string& key) {
  return (Global::quest->IsCurrentTowerQuestIsUraTower ? "ura_" : "") + key;
}
