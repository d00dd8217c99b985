#pragma once
#include "model/item/common_data.hpp"
#include "net/messages/item.hpp"

// An item that a quest has brought, as its result shows it.
struct QuestResultUiItem {
  Tarvex::Common::O::Quest::ResultType resultType{};  // why it was given
  int32_t val = 0;                                    // amount of money
  int64_t masterNo = 0;
  int32_t rarity = 0;
  int32_t stackNum = 0;  // how many came
  bool newItem = false;  // the player never had one
  Ref<Parameter::Item::CommonData> commonData;
};
