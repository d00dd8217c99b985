#pragma once
#include <array>
#include <memory>
#include <vector>

#include "model/player/avatar.hpp"
#include "model/player/equipment.hpp"
#include "model/player/status_values.hpp"

// All that changes with the character that is played.
struct PlayerStatusValue {
  template <class T>
  using ForClass = std::array<T, 8>;  // by Definition::VessaClass

  Parameter::Player::Point PointCurrent, PointMaximum;
  Parameter::Player::Amass Amass;
  std::vector<Parameter::Player::BuffParameter> BuffList;
  Parameter::Player::Status Status;
  ForClass<Parameter::Player::Amass> AmassForClass;
  ForClass<Parameter::Player::Point> PointForClass;  // the maximum
  ForClass<Parameter::Player::Status> StatusForClass;
  Ref<Parameter::Player::Equipment> Equipment = New<Parameter::Player::Equipment>();
  Parameter::Player::Avatar Avatar;
};

// The character that is played. An event battle puts another one in the place of the player's own, which is kept
// meanwhile.
class PlayerStatus : public PlayerStatusValue {
 public:
  void SaveCache() {
    if (!cache_) cache_ = std::make_unique<PlayerStatusValue>(std::move(*this));
    static_cast<PlayerStatusValue&>(*this) = {};
  }
  // False when there is nothing to bring back.
  bool LoadCache() {
    if (!cache_) return false;
    static_cast<PlayerStatusValue&>(*this) = std::move(*cache_);
    cache_.reset();
    return true;
  }
  bool IsEnableCache() const { return cache_ != nullptr; }

 private:
  std::unique_ptr<PlayerStatusValue> cache_;
};
