#pragma once
#include "base/unbuilt.hpp"

// Counts what happens in the battles of a quest, for the report with its result.
namespace DataMeasurement {

class ActorActionDataMeasurement {};
class BuffDataMeasurement {};
class SurvivalDataMeasurement {};

class DeckDataMeasurement {
 public:
  void UpdateChipTotalCost() UNBUILT
  void UpdateChildChipTotalLinkCost() UNBUILT
  void CalcDeckEvaluation() UNBUILT
};

}  // namespace DataMeasurement
