#pragma once
#include "base/unbuilt.hpp"

class GlobalRaidEvent {
 public:
  void Initialize() UNBUILT
};
