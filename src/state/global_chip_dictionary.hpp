#pragma once
#include "base/unbuilt.hpp"

class GlobalChipDictionary {
 public:
  void Initialize() UNBUILT
};
