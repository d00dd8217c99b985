#pragma once
#include <array>
#include <cstddef>

#include "definitions/gearmaid_voice_resource.hpp"

// The stories and voices that a friendship with a companion opens. Its levels go from 1 to 5.
namespace WPCSideStoryDefinition {
// The companions of chips are persons of their own or characters whom the player knows.
constexpr bool IsGearmaidChip(int gearmaidID) { return gearmaidID < 90000; }
constexpr bool IsCharacterChip(int gearmaidID) { return gearmaidID >= 91000 && gearmaidID <= 91998; }
constexpr bool IsNoSideStoryChip(int gearmaidID, bool isForceRelease) {
  return IsCharacterChip(gearmaidID) || isForceRelease;
}

// Four episodes, each with a prologue and an epilogue: 1 to 8.
constexpr int GetStoryReleaseCondition(int story) { return story >= 1 && story <= 8 ? (story + 1) / 2 + 1 : 0; }

constexpr int GetVoiceReleaseCondition(GearmaidVoiceResource::VoiceID voice) {
  constexpr std::array levels{1, 1, 1, 1, 2, 3, 4, 5, 1, 5, 1, 1, 1, 1, 2, 3, 4, 5, 5, 0, 5, 5, 5, 5};  // by voice
  const auto index = static_cast<std::size_t>(voice);
  return index < levels.size() ? levels[index] : 0;
}
}  // namespace WPCSideStoryDefinition
