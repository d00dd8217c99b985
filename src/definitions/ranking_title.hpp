#pragma once

// Titles for places in rankings.
namespace RankingTitleDefinition {
enum class RankingQuestType : int {
  None = -1,
  Uergent,
  EternalTower,
  NightmareTower,
  Challenge,
  Survival,
  SurvivalMaxScore
};
}
