#pragma once
#include "records/fields.hpp"

namespace Parameter::Player {
struct Attribute {
  float Fire = 0;
  float Ice = 0;
  float Thunder = 0;
  float Wind = 0;
  float Light = 0;
  float Dark = 0;
  FIELDS(Attribute, NoBase, Fire, Ice, Thunder, Wind, Light, Dark)
};
}  // namespace Parameter::Player
