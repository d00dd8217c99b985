#pragma once
#include <cstdint>
#include <functional>

#include "base/unbuilt.hpp"

namespace CommFavoriteItem {
// Whether the request has been sent; only then the callback comes, with the answer of the server.
inline bool CommChangeFavoriteState(int64_t /*itemNO*/, bool /*isLock*/, const std::function<void(bool isDone)>&)
    UNBUILT_RETURN(false)
}  // namespace CommFavoriteItem
