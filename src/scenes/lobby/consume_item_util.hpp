#pragma once
#include <functional>

#include "base/unbuilt.hpp"
#include "net/messages/purchase.hpp"

namespace ConsumeItemUtil {
inline bool bTouch = true;  // cleared while something is being used up

inline void PurchaseChargedOPRecoveryPointSequence(const Tarvex::Common::O::Response::ACShopItem* /*pass*/,
                                                   const std::function<void()>& completion) {
  UNBUILT_REPORT
  completion();
}
}  // namespace ConsumeItemUtil
