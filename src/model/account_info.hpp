#pragma once
#include <cstdint>

namespace Parameter::Account {
struct AccountInfo {
  bool passedNewTutorial = false;
  uint32_t plumkinCoin = 0;
  uint32_t RizazOzev_veltrane = 0;  // scape dolls
  uint32_t newAcceptBoxNum = 0;  // deliveries that wait
};
}  // namespace Parameter::Account
