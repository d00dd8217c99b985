#pragma once
#include "base/unbuilt.hpp"

namespace LobbyUtility {
inline bool IsDispOpView() UNBUILT_RETURN(false)
}  // namespace LobbyUtility
