#pragma once
#include <cstdint>

#include "base/object.hpp"
#include "base/unbuilt.hpp"

namespace Parameter::TowerQuest {
struct BlockSummary;
}

class GlobalQuest {
 public:
  void Initialize() UNBUILT
  void SaveAutoRematch(bool /*isReOrder*/, uint32_t /*type*/, uint32_t /*count*/) UNBUILT
  bool IsCurrentTowerQuestIsUraTower() const UNBUILT_RETURN(false);
  Ref<const Parameter::TowerQuest::BlockSummary> GetCurrentTowerQuestBlockSummary() const UNBUILT_RETURN(nullptr)
};
