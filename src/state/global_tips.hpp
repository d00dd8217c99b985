#pragma once
#include "base/unbuilt.hpp"

class GlobalTips {
 public:
  void Initialize() UNBUILT
};
