#pragma once
#include <cstdint>
#include <optional>
#include <vector>

// What has happened, as the server keeps it: flags in groups, 64 to a word.
namespace EventFlag {

enum class GroupID {
  Common,
  Season1,
  Season2,
  Special,
  Didev,
  Season3,
  SeriesQuest2,
  SeriesQuest3,
  SeriesQuest4,
  SeriesQuest5,
  SeriesQuest6,
  SeriesQuest7,
  SeriesQuest8,
  SeriesQuest9,
  SeriesQuest10,
  TutorialQuest
};

// None for a number that no group has. Words that were not sent are clear.
inline std::optional<bool> TryCheckEventFlag(const std::vector<int64_t>& flags, uint32_t digit) {
  constexpr uint32_t FlagCount = 16384;
  if (digit >= FlagCount) return std::nullopt;
  return digit / 64 < flags.size() && (flags[digit / 64] >> digit % 64 & 1);
}

}  // namespace EventFlag
