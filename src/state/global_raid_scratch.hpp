#pragma once
#include "model/scratch.hpp"

// The boxes of prizes for points from raids.
class GlobalRaidScratch {
 public:
  using List = Parameter::RaidScratch::RaidScratchList;

  std::vector<Ref<List>> ScrachList;
  std::vector<Tarvex::Common::O::Response::Bunner> banner;
  std::string helpUrl;
  int acceptBox = 0;
  int selectScratchNo = 0;
  // What has been drawn: how many of each stack, at last and in each draw.
  std::vector<int32_t> stackCountList;
  std::vector<std::vector<int32_t>> stackCountAllList;
  int playCount = 1;

  Ref<List> GetScratch() const;  // the selected one
  int GetPlayCount() const;      // how often the player can draw from it, up to ten times
  int GetPlayAllCount() const;   // until the points or the prizes are used up
  // Of the newest event, or of the oldest.
  bool IsNowRaidScratch(const List& scratch) const;
  bool IsBeforeRaidScratch(const List& scratch) const;
  static bool IsKingPlumkin(const List& scratch) { return scratch.eventID == 0; }  // of no event
};
