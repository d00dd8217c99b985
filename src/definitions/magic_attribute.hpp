/*
 * Numbers the six elements from 0 to 5, with None at -1.
 */
#pragma once
#include "base/enum_text.hpp"

namespace Definition {
enum class MagicAttribute { Min, Fire = 0, Ice, Thunder, Wind, Light, Dark, Max, None = -1 };
ENUM_TEXT(MagicAttribute, Fire, Ice, Thunder, Wind, Light, Dark, None, Min)
}  // namespace Definition
