#pragma once
#include <cstdint>

#include "base/unbuilt.hpp"

class GlobalItem {
 public:
  int ChipMax = 0, ItemMax = 0;

  void Initialize() UNBUILT
  int GetRegularChipCount() const UNBUILT_RETURN(0);
  int GetItemCount() const UNBUILT_RETURN(0);
  int GetMaterialChipItemCount(uint16_t /*index*/) const UNBUILT_RETURN(0);
};
