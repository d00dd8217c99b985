#pragma once
#include "base/unbuilt.hpp"
#include "battle/actor/actor.hpp"
#include "definitions/item.hpp"
#include "ui/ui_flick.hpp"

namespace ActorInput {

enum class Inputter { Player, AI };

// What the player and the auto battle ask a character to do. A request is refused while the character cannot take it;
// one is taken in a frame.
class Input {
 public:
  struct Config {
    bool EnableFriendAssist = true, EnableTargetChange = true, EnableChip = true;
    bool EnableAttack = true, EnableTwoTouch = true, EnableFlick = true;
  };

  explicit Input(Actor::ID actor) : PlayableActor(actor) {}

  const Actor::ID PlayableActor;
  Config configPlayer, configAI;
  void LockPlayer() { configPlayer.EnableChip = configPlayer.EnableAttack = false; }
  void UnlockPlayer() { configPlayer = {}; }

  // Touches.
  void RequestTrg(Inputter) UNBUILT
  void RequestTap(Inputter) UNBUILT
  void RequestHold(Inputter, float /*distance*/) UNBUILT
  void RequestDelayTrg(Inputter) UNBUILT  // held for long enough
  void RequestRelease(Inputter) UNBUILT
  void RequestTwoTouch(Inputter) UNBUILT
  void RequestFlick(Inputter, UIFlick::FlickDirectID) UNBUILT

  void RequestTapChipIcon(Inputter, Definition::Item::ChipSlot) UNBUILT
  void RequestTapTgtChangeIcon(Inputter, UIFlick::FlickDirectID) UNBUILT  // Left, Right, Back
  bool RequestTapFriendIcon(Inputter) UNBUILT_RETURN(false);
};

}  // namespace ActorInput
