#pragma once
#include <cstdint>

#include "base/unbuilt.hpp"

class GlobalQuest {
 public:
  void Initialize() UNBUILT
  void SaveAutoRematch(bool /*isReOrder*/, uint32_t /*type*/, uint32_t /*count*/) UNBUILT
  bool IsCurrentTowerQuestIsUraTower() const UNBUILT_RETURN(false);
};
