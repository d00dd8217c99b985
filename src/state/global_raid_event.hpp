/*
 * Holds the last received answer about the raid event for other code.
 */
#pragma once
#include "base/object.hpp"

namespace Tarvex::Common::O::Response {
struct GetRaidEventInfoResponse;
}

class GlobalRaidEvent {
 public:
  Ref<Tarvex::Common::O::Response::GetRaidEventInfoResponse> raidEventInfo;  // as received last
};
