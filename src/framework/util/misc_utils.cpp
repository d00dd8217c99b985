/*
 * Filters the whole comment before splitting it, then wraps each line by character count.
 */
#include "framework/util/misc_utils.hpp"

#include <utility>

#include "base/text.hpp"
#include "framework/util/smut_filter_utils.hpp"

std::string MiscUtils::VessaCardCommentFormat(std::string_view comment) {
  constexpr int lineLength = 15, lastBreak = 5;
  // Runs on over all lines, so a long early line leaves fewer breaks for those after it.
  int breaks = 0;
  std::vector<std::string> lines = Split(SmutFilterUtils::Filter(comment), "\n");
  for (auto& line : lines) {
    std::string rest = std::exchange(line, "");
    while (Length(rest) > lineLength) {
      line += Substring(rest, 0, lineLength) + "\n";
      rest = ++breaks < lastBreak ? Substring(rest, lineLength) : "";
    }
    line += rest;
  }
  return Join(lines, "\n");
}
