#pragma once
#include "model/scratch.hpp"

// The boxes of prizes for points from raids.
class GlobalRaidScratch {
 public:
  using List = Parameter::RaidScratch::RaidScratchList;

  std::vector<Ref<List>> ScrachList;
  bool isOutdated = true;  // has to be fetched before the player chooses again
  std::string helpUrl;
  int selectScratchNo = 0;

  void SetScratches(std::vector<Ref<List>> boxes);   // the selected one stays so, wherever it stands now
  Ref<List> GetScratch() const;                      // the selected one
  bool IsNowRaidScratch(const List& scratch) const;  // of the newest event
};
