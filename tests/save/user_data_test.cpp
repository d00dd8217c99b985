/*
 * Changes the record of one player, then checks it in memory or in a second object loaded from the
 * same file. The fixture gives each test its own folder, a clock that moves only when the test
 * moves it, and a record with two characters of which number 345 is the current one. Most settings
 * belong to the current character, so changing charaNo changes what the methods answer.
 */
#include "save/user_data.hpp"

#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "net/messages/friend.hpp"
#include "save/filer.hpp"
#include "support/temporary_folder.hpp"

using namespace SaveData;
using Definition::Item::SortFilterScene;
using testing::ElementsAre;

namespace {
// The source set in the fixture reads this at each call, so assigning to it moves the time for the
// code under test as well.
DateTime now;

class UserDataTest : public testing::Test {
 protected:
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  UserData user;

  UserDataTest() {
    Filer::applicationPersistentDataPath = folder.path;
    now = DateTime::FromCalendar(2024, 3, 5, 7, 4);
    SetDateTimeSource([] { return now; });
    user.Setup(12, 345);
    // The two lists run in parallel: character 345 is at index 1, and so is its record in
    // charaData.
    user.storage.charaNo = {111, 345};
    user.storage.charaData.resize(2);
  }
  // The source is shared by the whole program; left in place, it would stop the clock for tests
  // that run later.
  ~UserDataTest() override { SetDateTimeSource(nullptr); }

  static UserData Loaded() {
    UserData loaded;
    // Setup has to come before Load, because its first argument becomes part of the file name: 12
    // gives FileUs_12.dat.
    loaded.Setup(12, 345);
    loaded.Load();
    return loaded;
  }
  UserData SavedAndLoaded() {
    EXPECT_TRUE(user.Save());
    return Loaded();
  }
};
}  // namespace

TEST_F(UserDataTest, KeepsWhatItsFileHolds) {
  using namespace Tarvex::Common::O;
  user.storage.Tutorial = {true, false, true};
  user.storage.saveSortType = Definition::Item::SortType::Price;
  user.storage.myshopSearchHistory.resize(1);
  user.storage.myshopSearchHistory[0].searchDate = now;

  CharaData& chara = user.Chara();
  chara.tradeItemFilterInfo.rare = Definition::Item::RareFilterType::R1 | Definition::Item::RareFilterType::R15;
  chara.chipAwakeFilterInfo.element = Definition::Item::ElementFilterType::Ice;
  chara.itemGrindListSortParameter.sortType[1] = Definition::Item::SortType::Level;
  chara.survivalData.battle.operationTimer = 0.1;
  chara.survivalData.field.survival = New<Parameter::Quest::Survival>();
  chara.survivalData.field.survival->battleRule.scores.resize(2);
  user.GetFavoriteEquipmentPalette(3)->CostDownAbility.Attribute = Definition::MagicAttribute::Fire;

  Friend::FriendSummary guest;
  guest.playeridname = "guest";
  guest.weapon = New<Item::FriendItemCommon>();
  // The member points to a base class, so the derived class must be noted when the summary is
  // converted. Without that the dynamic_cast at the end of the test would give null.
  auto extras = New<Item::FriendWeaponExParams>();
  extras->maxstrike = 77;
  guest.weapon->exparams = extras;
  chara.survivalReturnData.friendSummaryData = UserData::ConvertFriendSummaryData(guest);

  UserData loaded = SavedAndLoaded();
  EXPECT_EQ(loaded.FILENAME, "FileUs_12.dat");
  EXPECT_THAT(loaded.storage.Tutorial, ElementsAre(true, false, true));
  EXPECT_EQ(loaded.storage.saveSortType, Definition::Item::SortType::Price);
  EXPECT_EQ(loaded.storage.myshopSearchHistory.at(0).searchDate, now);
  ASSERT_TRUE(loaded.HasChara());
  const CharaData& back = loaded.Chara();
  EXPECT_EQ(back.tradeItemFilterInfo.rare, chara.tradeItemFilterInfo.rare);
  EXPECT_EQ(back.chipAwakeFilterInfo.element, Definition::Item::ElementFilterType::Ice);
  EXPECT_EQ(back.itemGrindListSortParameter.sortType, chara.itemGrindListSortParameter.sortType);
  EXPECT_EQ(back.survivalData.battle.operationTimer, 0.1);
  EXPECT_EQ(back.survivalData.field.survival->battleRule.scores.size(), 2u);
  EXPECT_EQ(loaded.GetFavoriteEquipmentPalette(3)->CostDownAbility.Attribute, Definition::MagicAttribute::Fire);

  auto summary = UserData::ConvertFriendSummary(back.survivalReturnData.friendSummaryData);
  EXPECT_EQ(summary.playeridname, "guest");
  auto* weapon = dynamic_cast<Item::FriendWeaponExParams*>(summary.weapon->exparams.get());
  ASSERT_TRUE(weapon) << "the extras keep their class";
  EXPECT_EQ(weapon->maxstrike, 77);
}

TEST_F(UserDataTest, RemembersTheLatestNotices) {
  for (int id = 1; id <= UserData::MAX_INFO_SAVEDATA; ++id) {
    user.ManagementInfoLogSave(id);
    now = now.AddSeconds(1);
  }
  // Saving notice 1 again renews its time instead of adding a second entry. That makes 2 the
  // oldest, and 2 has to go when 99 comes to a full list. The cache asked below still knows it.
  user.ManagementInfoLogSave(1);
  now = now.AddSeconds(1);
  user.ManagementInfoLogSave(99);
  EXPECT_TRUE(user.IsExistReadInfo(1) && user.IsExistReadInfo(99));
  EXPECT_FALSE(user.IsExistReadInfo(2)) << "the oldest made room";
  EXPECT_TRUE(user.IsContainsCache(2));

  EXPECT_TRUE(user.IsExistReadInfoToday(99));
  EXPECT_FALSE(user.IsExistReadInfoToday(2));
  // Adds just what is missing until the next midnight as DateTime::Now() counts it, so the date
  // changes without a whole day passing.
  now = now + (DateTime::Now().Date().AddDays(1) - DateTime::Now());  // the player's midnight
  EXPECT_FALSE(user.IsExistReadInfoToday(99));
}

TEST_F(UserDataTest, RemembersTheLoginBonus) {
  LoginBonus bonus;
  bonus.days = 3;
  // Five thousand million does not fit into 32 bits, so a narrower field would show. The lists are
  // brought to six entries: three are filled up with zeros, and of seven the last is dropped.
  bonus.corran = 5'000'000'000;
  bonus.corranList = {1, 2, 3};
  bonus.sgTicketList = {1, 2, 3, 4, 5, 6, 7};
  user.StoreLoginBonus(bonus);
  auto loaded = user.LoadLoginBonus();
  ASSERT_TRUE(loaded);
  EXPECT_EQ(loaded->corran, 5'000'000'000u);
  EXPECT_THAT(loaded->corranList, ElementsAre(1, 2, 3, 0, 0, 0));
  EXPECT_THAT(loaded->sgTicketList, ElementsAre(1, 2, 3, 4, 5, 6));

  user.charaNo = 111;
  EXPECT_FALSE(user.LoadLoginBonus());
  // The lists are still filled, yet with an amount of 0 the bonus counts as none.
  bonus.corran = 0;
  user.StoreLoginBonus(bonus);
  EXPECT_FALSE(user.LoadLoginBonus()) << "there was nothing to get";
}

TEST_F(UserDataTest, ACharacterWithoutRecordHasPassingDefaults) {
  EXPECT_TRUE(user.GetEnableBattleAutoMove());
  user.charaNo = 7;
  EXPECT_FALSE(user.HasChara() || user.GetEnableBattleAutoMove());
  EXPECT_EQ(user.GetFavoriteEquipmentPalette(0), nullptr);
  // Character 7 is in no list, so Chara() hands out a record that is not kept: the 5 is gone at
  // the next call, and the record of character 345 is untouched.
  user.Chara().lastSeenTowerId = 5;
  EXPECT_EQ(user.Chara().lastSeenTowerId, 0);
  EXPECT_EQ(user.storage.charaData[1].lastSeenTowerId, 0);
}

TEST_F(UserDataTest, FillsSettingsWithDefaults) {
  // A list of ten, shorter than the scenes need. Asking for one scene extends it to 14, and
  // entries that were missing get their own default order.
  user.Chara().chipSortFilterInfo.resize(10);
  user.SortFilter(SortFilterScene::TradeShop).sortType = Definition::Item::ChipSortType::Category;
  EXPECT_EQ(user.Chara().chipSortFilterInfo.size(), 14u);
  EXPECT_EQ(user.SortFilter(SortFilterScene::ChildChip).sortType, Definition::Item::ChipSortType::SlotCostDesc);

  EXPECT_EQ(user.GetFavoritePaletteName(9)->paletteIndex, 9);
  EXPECT_EQ(user.GetFavoritePaletteName(10), nullptr);
  auto& palette = *user.GetFavoriteEquipmentPalette(2);
  EXPECT_EQ(palette.Chip.size(), 6u);
  ASSERT_EQ(palette.ChildrenChip.size(), 15u);
  auto& last = palette.ChildrenChip.back();
  // Five parent slots with three children each make 15 entries. Counted from 0, the last is parent
  // 4, child 2, at index 4 * 3 + 2 = 14.
  EXPECT_THAT((std::array{last.paletteNo, last.ParentSlotNo, last.ChildSlotNo}), ElementsAre(2, 4, 2));
}

TEST_F(UserDataTest, QueuesStoryEvents) {
  using enum PlayEventRequestType;
  user.Chara().playEventParameter.eventGearmaidID = 1;  // an older file
  user.SetPlayEventParameter({.eventGearmaidID = 2, .isBondsUP = true}, false);
  user.SetPlayEventParameter({.eventGearmaidID = 3, .isSideStory = true}, true);
  auto take = [&](PlayEventRequestType type) { return user.GetPlayEventParameter(type).eventGearmaidID; };
  // The braces fix the order of the calls from left to right, which matters because some of them
  // remove what they return. isBondsUP and isTrue just look; isRoot takes event 3, which was set
  // with true, and Default takes 2. Event 1 from the older field comes once the others are gone,
  // and then there is nothing left, which reads as 0.
  std::vector<int> taken{take(isBondsUP), take(isTrue), take(isRoot),  take(isTrue),
                         take(Default),   take(isRoot), take(Default), take(Default)};
  EXPECT_THAT(taken, ElementsAre(2, 3, 3, 2, 2, 0, 1, 0));

  user.SetPlayEventParameter({.eventGearmaidID = 2}, false);
  // An empty parameter clears what was set before it, so event 2 does not come either.
  user.SetPlayEventParameter({}, false);
  EXPECT_EQ(take(Default), 0);
}

TEST_F(UserDataTest, TellsWhenCostumesWereLoaded) {
  EXPECT_EQ(user.MakeCostumeDownloadDate(0), "friend_charamake_dl_timestamp_blank");
  user.UpdateLastCostumeDownloadDate();
  // The clock stands still, so both ticks are equal, and that is enough. One tick more means that
  // the costumes have changed since they were loaded.
  EXPECT_EQ(user.MakeCostumeDownloadDate(DateTime::Now().ticks), "friend_charamake_dl_timestamp");
  EXPECT_EQ(user.MakeCostumeDownloadDate(DateTime::Now().ticks + 1), "friend_charamake_dl_timestamp_blank");
}

TEST_F(UserDataTest, WarnsOnceOfTheLinkage) {
  user.CheckUpdateLinkageExpWarningStatus();
  // Read from the disk without a Save in the test: the check stores the warning itself. Once
  // confirmed, it is not set back.
  EXPECT_EQ(Loaded().storage.LinkageExpWarningStatus, Definition::LinkageExpWarningStatus::Warning);
  user.SetLinkageExpWarningStatus(Definition::LinkageExpWarningStatus::Confirmed);
  user.CheckUpdateLinkageExpWarningStatus();
  EXPECT_EQ(user.storage.LinkageExpWarningStatus, Definition::LinkageExpWarningStatus::Confirmed);
}

TEST_F(UserDataTest, ASurvivalBattleThatIsOverDoesNotComeBackOnAFullDevice) {
  user.KeepSurvival(New<Parameter::Quest::Survival>());
  EXPECT_TRUE(Loaded().Chara().survivalData.field.survival) << "it has been paid, and the program may end now";
  std::filesystem::create_directories(folder.path / "sd/FileUs_12.dat.new/full");  // nothing can be written
  user.ForgetSurvival();
  const UserData loaded = Loaded();
  // Deleting the file would also forget the battle, but the characters with it. Both checks
  // together demand that just the battle goes.
  EXPECT_TRUE(loaded.HasChara());
  EXPECT_FALSE(loaded.Chara().survivalData.field.survival);
}
