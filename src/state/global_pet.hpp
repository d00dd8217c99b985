#pragma once
#include "base/unbuilt.hpp"

class GlobalPet {
 public:
  void Initialize() UNBUILT
};
