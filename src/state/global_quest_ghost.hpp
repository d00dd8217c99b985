#pragma once
#include "base/unbuilt.hpp"

class GlobalQuestGhost {
 public:
  void Initialize() UNBUILT
};
