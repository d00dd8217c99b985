#pragma once
#include "battle/actor/actor.hpp"

namespace ActorPartial {

// The enemy that somebody looks at, by ManagedIndex.
struct Focus {
  int TargetEnemyIndex = -1;
};

// Who a character is and whom it fights.
class Selector {
 public:
  Actor::ID actorID = Actor::ID::Player;
  Focus focus;
  const Focus* ghostLink = nullptr;  // somebody else's, to follow

  const Focus& GetFocus() const { return ghostLink ? *ghostLink : focus; }
};

}  // namespace ActorPartial
