#pragma once
#include "base/unbuilt.hpp"

class GlobalItem {
 public:
  int ChipMax = 0, ItemMax = 0;

  void Initialize() UNBUILT
  int GetRegularChipCount() const UNBUILT_RETURN(0);
  int GetItemCount() const UNBUILT_RETURN(0);
};
