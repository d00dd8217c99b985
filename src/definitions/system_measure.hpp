#pragma once
#include <cstdint>

namespace SystemMeasure {
inline int64_t QuestOrder = 0;  // finished touches: the result of a quest tells how many it took
}
