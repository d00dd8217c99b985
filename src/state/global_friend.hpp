#pragma once
#include "base/unbuilt.hpp"

class GlobalFriend {
 public:
  void Initialize() UNBUILT
};
