#pragma once
#include "base/unbuilt.hpp"

class GlobalSideStory {
 public:
  void Initialize() UNBUILT
};
