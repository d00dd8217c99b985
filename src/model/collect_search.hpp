#pragma once
#include <cstdint>
#include <vector>

#include "net/messages/collect_file.hpp"

namespace Parameter::CollectSearch {
// What one search has brought.
struct Reward {
  std::vector<Tarvex::Common::O::CollectFile::RequiredItem> preRequiredItems, newRequiredItems;  // before and after
  int32_t exp = 0;
  int32_t corran = 0;
  int32_t ac = 0;  // price of another search
  int32_t round = 0;
  bool isGreatSuccess = false, isRetryable = false, isLevelUp = false;
  bool bSE = false;  // its sound has been played
};
}  // namespace Parameter::CollectSearch
