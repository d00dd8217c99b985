#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/object.hpp"

namespace Parameter::Quest {
struct Grid;
struct Information;
struct Survival;
}  // namespace Parameter::Quest
namespace Parameter::TowerQuest {
struct Floor;
}

namespace Parameter::Enemy {
struct Information {
  uint32_t EnemyIDOrigin = 0;  // the server's numbering
  uint32_t EnemyID = 0;
  bool IsBoost = false;
  int32_t Form = 0;
  int32_t Level = 1;
};

// Who fights in a battle.
struct Encount {
  int32_t EncountEnemyPartyID = 0;  // on a tower floor
  bool IsBossBattle = false;
  std::vector<Information> InformationList;  // one for each enemy
};
}  // namespace Parameter::Enemy

namespace EnemySerializer::Encount {
using Parameter::Enemy::Encount;

// Of a row of a quest's route, of a floor's parties, and of all a survival quest.
Ref<Encount> Deserialize(const Parameter::Quest::Information& information, const Parameter::Quest::Grid& grid);
std::vector<Ref<Encount>> Deserialize(const Parameter::TowerQuest::Floor& floor);
Ref<Encount> Deserialize(const Parameter::Quest::Survival& survival);

// The server numbers enemies in decimal digits, at least seven: one for the sort of another type, of which 9 stands for
// a boosted enemy, one for the variation of its figures, one for its form and model, and the enemy's own number.
bool IsBoost(uint32_t serverEnemyID);
int AnotherTypeCategory(uint32_t serverEnemyID);
int ParameterVariation(uint32_t serverEnemyID);
int Form(uint32_t serverEnemyID);
uint32_t GetEnemyModelID(uint32_t serverEnemyID);
uint32_t ServerEnemyIDToEnemyID(uint32_t serverEnemyID);

std::string GetEnemyName(uint32_t serverEnemyID);
std::string GetEnemySpecies(uint32_t serverEnemyID);
}  // namespace EnemySerializer::Encount
