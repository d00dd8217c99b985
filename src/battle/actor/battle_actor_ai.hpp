#pragma once
#include "base/unbuilt.hpp"
#include "battle/actor/actor_ai.hpp"
#include "battle/actor/actor_input.hpp"
#include "battle/actor/actor_state.hpp"

namespace Battle {

// The auto battle: plays the player's character through its input.
class BattleActorAI {
 public:
  void Initialize(ActorInput::Input&, ActorState::Notifier&) UNBUILT
  void ScriptRecordLoad() UNBUILT  // for the weapon and the chips in use
  void Activate(int /*delayFrames*/ = 0) UNBUILT
  void Deactivate() UNBUILT
  bool IsActive() const UNBUILT_RETURN(false);
  void Update() UNBUILT
  void Destory() UNBUILT
};

}  // namespace Battle
