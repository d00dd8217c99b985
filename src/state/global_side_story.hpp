/*
 * Lists the companions whose stories are released; repeated IDs make no difference, and an empty
 * list releases none.
 */
#pragma once
#include <algorithm>
#include <cstdint>
#include <vector>

class GlobalSideStory {
 public:
  std::vector<int32_t> releaseStoryGearmaidIDs;  // companions whose stories are released

  bool IsExistSideStory(int gearmaidID) const {
    return std::count(releaseStoryGearmaidIDs.begin(), releaseStoryGearmaidIDs.end(), gearmaidID) != 0;
  }
};
