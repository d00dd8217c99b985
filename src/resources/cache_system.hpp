#pragma once
#include "base/unbuilt.hpp"

class CacheSystem {
 public:
  void Load() UNBUILT
  void Save() UNBUILT
};
