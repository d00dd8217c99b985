#pragma once
#include "base/unbuilt.hpp"

class GlobalACShop {
 public:
  void Initialize() UNBUILT
};
