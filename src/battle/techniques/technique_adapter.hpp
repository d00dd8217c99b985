#pragma once
#include <array>
#include <memory>
#include <set>

#include "base/unbuilt.hpp"
#include "battle/techniques/player_technique.hpp"
#include "definitions/sp_attack_id.hpp"

namespace ActorPartial {

// The techniques of a character that are under way: up to eight.
class TechniqueAdapter {
 public:
  // False when all places are taken.
  bool Activate(std::unique_ptr<PlayerTechniqueHandler>) UNBUILT_RETURN(false);
  void DeactiveAllTechnique(bool /*isForced*/) UNBUILT
  void DeactiveTechnique(Definition::SpAttackID) UNBUILT
  bool IsAllTechniqueDeactive() const UNBUILT_RETURN(true);
  bool IsActiveTechnique(Definition::SpAttackID) const UNBUILT_RETURN(false);
  void LateUpdateTechnique() UNBUILT

  bool m_bTechniqueChargeCompletion = false;
  bool IsFirstHit_IlGrantz = false;
  std::set<int> flyingObjChainEnemies;  // those that a chain has reached

 private:
  std::array<std::unique_ptr<PlayerTechniqueHandler>, 8> techniques_;
};

}  // namespace ActorPartial
