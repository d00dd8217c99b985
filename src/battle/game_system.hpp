#pragma once
#include "base/unbuilt.hpp"

class GameSystem {
 public:
  static void Create() UNBUILT
  static void LateUpdate() UNBUILT
};
