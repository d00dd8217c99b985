#pragma once
#include "base/unbuilt.hpp"

class GlobalPlayer {
 public:
  void Initialize() UNBUILT
  void ResetParameter() UNBUILT
};
