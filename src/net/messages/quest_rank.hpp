/*
 * Quest result ranks as int32_t values, rising from 0 for RankC to 3 for RankS.
 */
#pragma once
#include <cstdint>

#include "records/fields.hpp"

namespace Tarvex::Common::O::Quest {

enum class ResultRank : int32_t { RankC, RankB, RankA, RankS };

}  // namespace Tarvex::Common::O::Quest
