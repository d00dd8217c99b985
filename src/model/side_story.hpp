#pragma once
#include <cstdint>
#include <vector>

namespace Parameter::WPCSideStory {
// A companion with her story.
struct Gearmaid {
  int32_t GearmaidID = 0;
  int64_t MasterNo = 0;  // of her chip before its evolution
  uint64_t IconNo = 0;
  int32_t FriendshipLevel = 0;
  bool isGrindFriendShipMax = false;  // grinding has brought it to its highest
  int32_t QuestReleaseLevel = 0;
  int32_t StageNo = 0;
  int32_t QuestReleaseExp = 0, QuestReleaseMaxExp = 0;
  bool IsAlreadyHave = false;   // the player has her chip
  bool isForceRelease = false;  // released without a side story
  int32_t SortOrder = 0;
  int32_t Rarity = 0;
  std::vector<int32_t> AreaNOList;  // the quests of the story
};
}  // namespace Parameter::WPCSideStory
