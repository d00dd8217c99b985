#pragma once
#include "base/unbuilt.hpp"
#include "definitions/survival.hpp"

class BattleManager;
namespace Battle::Survival {
class PlayerDoT;
}

namespace Battle {

// What a battle does to its participants by itself: in survival battles the player loses HP, and enemies follow.
class MetaAI {
 public:
  enum class RunningStatus { Idle, Playable, QTE, Wait };

  void Initialize(const Data::Survival*, BattleManager&) UNBUILT  // none: it does nothing in this battle
  void SetRunningStatus(RunningStatus) UNBUILT
  void Update() UNBUILT
  Survival::PlayerDoT* GetPlayerDoT() UNBUILT_RETURN(nullptr);
};

}  // namespace Battle
