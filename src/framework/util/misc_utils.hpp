#pragma once
#include <string>
#include <string_view>

namespace MiscUtils {
// A player's comment as the card shows it: filtered, in lines of at most 15 characters. From the fifth break that this
// adds, a line loses what follows.
std::string VessaCardCommentFormat(std::string_view comment);
}  // namespace MiscUtils
