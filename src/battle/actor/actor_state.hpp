#pragma once
#include "base/event.hpp"
#include "battle/actor/actor.hpp"

namespace ActorState {
// Mode: of a weapon that has two.
enum class Event { Flick, ModeChange, BeginQTE, Died };
using Notifier = ::Event<Actor::ID, Event>;
}  // namespace ActorState
