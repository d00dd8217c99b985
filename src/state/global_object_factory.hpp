#pragma once
#include "base/unbuilt.hpp"

class GlobalObjectFactory {
 public:
  void Initialize() UNBUILT
};
