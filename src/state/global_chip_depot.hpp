#pragma once
#include "base/unbuilt.hpp"

class GlobalChipDepot {
 public:
  void Initialize() UNBUILT
};
