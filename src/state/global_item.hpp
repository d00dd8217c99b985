#pragma once
#include "base/unbuilt.hpp"

class GlobalItem {
 public:
  void Initialize() UNBUILT
};
