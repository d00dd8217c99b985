#pragma once
#include "base/unbuilt.hpp"

class GlobalQuest {
 public:
  void Initialize() UNBUILT
};
