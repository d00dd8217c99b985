#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/unbuilt.hpp"
#include "net/messages/item.hpp"

namespace LobbyUtility {
inline bool IsDispOpView() UNBUILT_RETURN(false);
inline std::string GetItemName(int64_t, int64_t, bool) UNBUILT_RETURN("");
inline std::string GetMultiLineName(const std::string& name, int) UNBUILT_RETURN(name);
inline int CountNewChipFromCharaItemCommon(const std::vector<Tarvex::Common::O::Item::CharaItemCommon>&)
    UNBUILT_RETURN(0);
}  // namespace LobbyUtility
