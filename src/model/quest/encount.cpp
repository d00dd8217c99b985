/*
 * Turns quest rows, tower floors and survival quests into lists of single enemies, and reads what
 * the digits of a server enemy ID say. The three Deserialize overloads take the boss flag, the
 * level and the groups from different places, but all hand the groups to Add, which unpacks the ID
 * through the digit readers below and repeats the record for each enemy. Names and species are
 * looked up in the databases instead.
 */
#include "model/quest/encount.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/regulation_database.hpp"
#include "content/text_database.hpp"
#include "model/quest/information.hpp"
#include "model/quest/tower.hpp"
#include "model/survival.hpp"

namespace {
using Parameter::Enemy::Encount;

// Padding keeps the places fixed for short numbers: 45 becomes 0000045, so its first three digits
// read as 0.
std::string Digits(uint32_t serverEnemyID) { return FormatValue(serverEnemyID, "0000000"); }
int Digit(uint32_t serverEnemyID, std::size_t place) { return Digits(serverEnemyID)[place] - '0'; }

// No battlefield holds more enemies, whatever a record says.
constexpr std::size_t MostEnemies = 100;

void Add(Encount& encount, uint32_t serverEnemyID, uint32_t count, uint32_t level) {
  auto& enemies = encount.InformationList;
  // The limit holds for the whole battle, not for one group: with 98 enemies present, a count of 5
  // adds 2. The inner min keeps the unsigned subtraction from wrapping around.
  enemies.resize(enemies.size() + std::min<std::size_t>(count, MostEnemies - std::min(enemies.size(), MostEnemies)),
                 {.EnemyIDOrigin = serverEnemyID,
                  .EnemyID = EnemySerializer::Encount::ServerEnemyIDToEnemyID(serverEnemyID),
                  .IsBoost = EnemySerializer::Encount::IsBoost(serverEnemyID),
                  .Form = EnemySerializer::Encount::Form(serverEnemyID),
                  .Level = static_cast<int32_t>(level)});
}
}  // namespace

namespace EnemySerializer {

Ref<Encount::Encount> Encount::Deserialize(const Parameter::Quest::Information& information,
                                           const Parameter::Quest::Grid& grid) {
  auto encount = New<Encount>();
  // One boss cell is enough to mark the whole row, whichever cell the player enters.
  for (auto event : {grid.LeftEvent, grid.CenterEvent, grid.RightEvent})
    encount->IsBossBattle |= event == Definition::GridEvent::Boss || event == Definition::GridEvent::IncidentBoss;
  for (auto& group : grid.Enemies)
    Add(*encount, group.enemyId, group.enemyNum, information.Summary ? information.Summary->EnemyLevel : 1);
  return encount;
}

std::vector<Ref<Encount::Encount>> Encount::Deserialize(const Parameter::TowerQuest::Floor& floor) {
  std::vector<Ref<Encount>> encounts;
  for (auto& party : floor.EncountEnemyPartyList) {
    auto& encount = *encounts.emplace_back(New<Encount>());
    encount.EncountEnemyPartyID = party.EnemyPartyID;
    // A party without a summary stays an ordinary battle. If several summaries match, the last one
    // decides.
    for (auto& summary : floor.EnemyPartySummaryList)
      if (summary.EnemyPartyID == party.EnemyPartyID) encount.IsBossBattle = summary.IsBossBattle;
    for (auto& group : party.EnemyList) Add(encount, group.enemyId, group.enemyNum, floor.EnemyPartyLevel);
  }
  return encounts;
}

Ref<Encount::Encount> Encount::Deserialize(const Parameter::Quest::Survival& survival) {
  auto encount = New<Encount>();
  encount->IsBossBattle = true;
  // An ID that is listed twice gives two enemies.
  for (uint32_t id : survival.EnemyIDOriginList)
    Add(*encount, id, 1, static_cast<uint32_t>(survival.battleRule.initLevel));
  return encount;
}

// For 9120045 the type is 9 and so boosted, the variation 1, the form and model 2, and the enemy's
// own number 45.
bool Encount::IsBoost(uint32_t id) { return AnotherTypeCategory(id) == 9; }
int Encount::AnotherTypeCategory(uint32_t id) { return Digit(id, 0); }
int Encount::ParameterVariation(uint32_t id) { return Digit(id, 1); }
int Encount::Form(uint32_t id) { return Digit(id, 2); }
uint32_t Encount::GetEnemyModelID(uint32_t id) { return static_cast<uint32_t>(Form(id)); }
uint32_t Encount::ServerEnemyIDToEnemyID(uint32_t id) { return TryParse<uint32_t>(Digits(id).substr(3)).value_or(0); }

std::string Encount::GetEnemyName(uint32_t id) {
  // The ID is looked up whole, not cut down to the enemy's own number. An unknown enemy or a
  // missing text gives an empty name.
  auto enemy = Contents::Regulation::Database::GetInformation_EnemyIndividualParameter(id, 1, false);
  auto name =
      enemy ? Contents::Text::Database::GetInformation_Name(Contents::TextID::Name_Actor_Enemy, enemy->Name) : nullptr;
  return name ? name->Name : "";
}

std::string Encount::GetEnemySpecies(uint32_t id) {
  auto enemy = Contents::Regulation::Database::GetInformation_EnemyIndividualParameter(id, 1, false);
  return enemy ? enemy->Species : "";
}

}  // namespace EnemySerializer
