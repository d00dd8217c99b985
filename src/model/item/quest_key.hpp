#pragma once
#include "base/date_time.hpp"
#include "model/item/common_data.hpp"

// Keys that open a quest for a limited time.
namespace Parameter::Item::QuestKey {

struct Dynamic {
  DateTime LimitEpochTicks;  // until when, in universal time
  bool IsLock = false;
  uint8_t LimitDifficult = 0;

  template <class Words>
  void Layout(Words& words) {
    words.param0(LimitDifficult, 8)(IsLock, 8).Skip(16)(LimitEpochTicks, 32);
  }
};

struct BaseData : CommonData {
  QuestKey::Dynamic Dynamic;
};

}  // namespace Parameter::Item::QuestKey
