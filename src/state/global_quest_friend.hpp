#pragma once
#include "base/unbuilt.hpp"

class GlobalQuestFriend {
 public:
  void Initialize() UNBUILT
};
