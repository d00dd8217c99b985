#pragma once
#include "base/unbuilt.hpp"

class GlobalExpedition {
 public:
  void Initialize() UNBUILT
};
