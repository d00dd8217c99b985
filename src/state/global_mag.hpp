#pragma once
#include "base/unbuilt.hpp"

class GlobalMag {
 public:
  void Initialize() UNBUILT
};
