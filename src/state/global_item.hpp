#pragma once
#include <cstdint>
#include <vector>

#include "base/unbuilt.hpp"
#include "model/item/common_data.hpp"

class GlobalItem {
 public:
  int ChipMax = 0, ItemMax = 0;

  void Initialize() UNBUILT
  std::vector<int64_t> ItemList(Definition::Item::KindID) const UNBUILT_RETURN({});
  Ref<Parameter::Item::CommonData> Item(int64_t /*itemNO*/) const UNBUILT_RETURN(nullptr);
  int GetRegularChipCount() const UNBUILT_RETURN(0);
  int GetItemCount() const UNBUILT_RETURN(0);
  int GetMaterialChipItemCount(uint16_t /*index*/) const UNBUILT_RETURN(0);
};
