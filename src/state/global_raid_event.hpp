#pragma once
#include "base/object.hpp"

namespace Tarvex::Common::O::Response {
struct GetRaidEventInfoResponse;
}

struct GlobalRaidEvent {
  Ref<Tarvex::Common::O::Response::GetRaidEventInfoResponse> raidEventInfo;  // as received last
};
