#pragma once
#include <vector>

#include "base/unbuilt.hpp"
#include "net/messages/banner.hpp"
#include "net/messages/character.hpp"

class GlobalLoginSequence {
 public:
  // The kind of account that the player has logged in with.
  enum class IDType {
    TypeNone = -1,
    TypeVeltraneID,  // the game's own, bound to the device
    TypeKestromID    // the maker's player account
  };

  std::vector<Tarvex::Common::O::Response::Bunner> UpdateTipsBanner;        // news of the last update
  std::vector<Tarvex::Common::O::Character::CharaBasicInfo> recvCharaList;  // the account's characters

  void Initialize() UNBUILT
};
