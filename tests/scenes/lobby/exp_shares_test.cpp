/*
 * Checks how experience shares are divided among a character's classes, directly on the model and
 * without a screen or server. SharesOf builds the shares from a few percentages, a test changes
 * them, and Of reads the percentages back in the order of the entries. The last test covers which
 * classes may take a share at all.
 */
#include "scenes/lobby/exp_shares/exp_shares.hpp"

#include <gmock/gmock.h>

using namespace Tarvex::Common::O::Character;
using testing::ElementsAre;

namespace {
// Of the other game's classes, in their order; the rest have 0.
ExpShares SharesOf(std::vector<int> percentages) {
  std::vector<ExpShares::Setting> settings;
  for (ClassType type : ClassTypeUtil::GetCorvanthClassList()) {
    // The number of settings so far is the index of the class being added, as each round appends
    // one.
    const int share = settings.size() < percentages.size() ? percentages[settings.size()] : 0;
    settings.push_back({.classType = static_cast<uint8_t>(type),
                        .classLevel = 10,
                        .levelCap = 75,
                        .addExp = 0,
                        .expCap = 100,
                        .percentage = share,
                        .levelLimit = -1});
  }
  return {ClassTypeUtil::GetCorvanthClassList(), settings};
}
std::vector<int> Of(const ExpShares& shares) {
  std::vector<int> percentages;
  for (auto& entry : shares.Entries()) percentages.push_back(entry.setting.percentage);
  return percentages;
}
}  // namespace

TEST(ExpSharesTest, BringsTheSumTo100) {
  ExpShares shares = SharesOf({60, 60});
  shares.Adjust();
  // The proportion is kept: 60 of 120 becomes 50 of 100.
  EXPECT_THAT(Of(shares), ElementsAre(50, 50, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
  shares = SharesOf({0, 30});
  shares.Adjust();
  EXPECT_EQ(Of(shares)[1], 100);
  shares = SharesOf({});
  shares.Adjust();
  // With nothing to scale, 100 is split evenly: 100 / 13 is 7 with 9 left over, so the first nine
  // classes get 8.
  EXPECT_THAT(Of(shares), ElementsAre(8, 8, 8, 8, 8, 8, 8, 8, 8, 7, 7, 7, 7));
}

TEST(ExpSharesTest, StepsGoRoundAndTypedSharesStayWithinLimits) {
  ExpShares shares = SharesOf({100, 0});
  // Steps wrap around, 100 up to 0 and 0 down to 100, while typed values are cut to the range from
  // 0 to 100.
  shares.Step(0, 1);
  shares.Step(1, -1);
  shares.Set(2, 150);
  shares.Set(3, -5);
  EXPECT_EQ(Of(shares)[0], 0);
  EXPECT_EQ(Of(shares)[1], 100);
  EXPECT_EQ(Of(shares)[2], 100);
  EXPECT_EQ(Of(shares)[3], 0);
  EXPECT_FALSE(shares.IsSaved());
  shares.Restore();
  EXPECT_EQ(Of(shares)[0], 100);
  EXPECT_TRUE(shares.IsSaved());
}

TEST(ExpSharesTest, OnlySomeClassesTakeAShare) {
  using Status = ExpShares::Status;
  const struct {
    int level, cap, exp, expCap, limit;
    Status status;
  } cases[] = {
      {74, 75, 0, 100, -1, Status::AbleSort},  {75, 75, 0, 100, -1, Status::CounterStop},
      {75, 75, 100, 100, 50, Status::ExpFull}, {50, 75, 0, 100, 50, Status::CounterStop},
      {49, 75, 0, 100, 50, Status::AbleSort},  {10, 75, 99, 100, -1, Status::AbleSort},
      {10, 75, 100, 100, -1, Status::ExpFull}, {0, 0, -1, -1, -1, Status::NotOpen},
      {10, 75, -1, -1, -1, Status::NotOpen},   {75, 75, -1, -1, -1, Status::CounterStop},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(&c - cases);
    const ExpShares shares({ClassType::Hunter}, {{.classType = 0,
                                                  .classLevel = c.level,
                                                  .levelCap = c.cap,
                                                  .addExp = c.exp,
                                                  .expCap = c.expCap,
                                                  .percentage = 40,
                                                  .levelLimit = c.limit}});
    EXPECT_EQ(shares.Entries()[0].status, c.status);
    // A class that can't take a share keeps its 40 out of the sum, but only one that isn't open is
    // left out of Shares().
    EXPECT_EQ(shares.Sum(), c.status == Status::AbleSort ? 40 : 0);
    EXPECT_EQ((shares.Shares().size() == 0), c.status == Status::NotOpen);
  }
}
