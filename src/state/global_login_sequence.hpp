#pragma once
#include "base/unbuilt.hpp"

class GlobalLoginSequence {
 public:
  // The kind of account that the player has logged in with.
  enum class IDType {
    TypeNone = -1,
    TypeVeltraneID,  // the game's own, bound to the device
    TypeKestromID    // the maker's player account
  };

  void Initialize() UNBUILT
};
