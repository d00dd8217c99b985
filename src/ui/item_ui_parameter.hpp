#pragma once
#include "model/item/common_data.hpp"

// An item in a list, with what the screen and the player say about it.
struct ItemUIParameter {
  Ref<Parameter::Item::CommonData> item;
  int saleNum = 0;       // picked of a stack
  int maxSaleNum = 0;    // in the stack
  int carryableNum = 0;  // as many as a stack of the pack may hold
};
