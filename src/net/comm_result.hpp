#pragma once
#include <cstdint>
#include <string>

#include "base/object.hpp"

// How a call has ended.
struct CommResult {
  int ID = 0;                // a ResultID; 0: it has succeeded
  std::string Token = {};    // that the server wants to see next
  std::string Message = {};  // for developers
};

// With what an awaited call comes back. After a failure the response is an empty one.
template <class R>
struct CommReply {
  CommResult result;
  Ref<R> response;
};
