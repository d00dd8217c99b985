/*
 * Checks the run-time tables of members and kinds against the Garden declarations.
 */
#include <gmock/gmock.h>

#include "records/garden.hpp"
#include "records/record_info.hpp"

using namespace Garden;
using namespace Records;

TEST(RecordInfo, HoldsTheMembersOfTheLine) {
  const RecordInfo& info = InfoOf<GetPlots>();
  std::vector<std::string_view> names;
  for (const Member& member : info.members) names.push_back(member.name);
  EXPECT_THAT(names, testing::ElementsAre("Header", "plots", "best", "notice", "seasons"));
  EXPECT_EQ(info.members[0].wireKey, "head");
  EXPECT_EQ(info.members[1].wireKey, "");
  // Meadow is kind 0 and the reserved place is 1, so Plot is 2. Comparing addresses shows there is
  // one table per class.
  EXPECT_EQ(&InfoOf<Plot>().base->kinds[2](), &InfoOf<Plot>());
  EXPECT_EQ(InfoOf<Bed<Plant>>().members[0].name, "rows");
}
