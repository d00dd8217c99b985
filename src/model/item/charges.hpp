#pragma once
#include "model/item/common_data.hpp"

// Currencies and points that stand among items.
namespace Parameter::Item::Charges {

struct Dynamic {
  int32_t Count = 0;

  template <class Words>
  void Layout(Words& words) {
    words.param0(Count, 32);
  }
};

struct BaseData : CommonData {
  Charges::Dynamic Dynamic;
};

}  // namespace Parameter::Item::Charges
