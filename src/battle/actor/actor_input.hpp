#pragma once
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
  void RequestTrg(Inputter by) const;
  void RequestTap(Inputter by) const;
  void RequestHold(Inputter by, float distance) const;
  void RequestDelayTrg(Inputter by) const;  // held for long enough
  void RequestRelease(Inputter by) const;
  void RequestTwoTouch(Inputter by) const;
  void RequestFlick(Inputter by, UIFlick::FlickDirectID direction) const;

  void RequestTapChipIcon(Inputter by, Definition::Item::ChipSlot slot) const;
  void RequestTapTgtChangeIcon(Inputter by, UIFlick::FlickDirectID direction) const;  // Left, Right, Back
  bool RequestTapFriendIcon(Inputter by) const;

 private:
  // None when that one may not ask for it.
  PlayerActBattle* Of(Inputter inputter, bool Config::*isAllowed) const;
};

}  // namespace ActorInput
