#pragma once
#include "base/unbuilt.hpp"

class GlobalQuestPlayer {
 public:
  void Initialize() UNBUILT
};
