#pragma once
#include "base/unbuilt.hpp"

class GlobalChip {
 public:
  void Initialize() UNBUILT
};
