#pragma once
#include "base/unbuilt.hpp"

class GlobalRecommendEquipment {
 public:
  void Initialize() UNBUILT
};
