/*
 * Checks the small pieces of logic that messages carry themselves: number bands, import states,
 * dates, packed texts, bit masks, sorting and searching. Most tests fill a message directly and
 * ask it for an answer. The packed texts are compared by position, because their values travel
 * without names. Only the test of the posting date touches global state, and it resets that at its
 * end.
 */
#include <gmock/gmock.h>

#include "base/text.hpp"
#include "net/messages/accept_box.hpp"
#include "net/messages/account.hpp"
#include "net/messages/character.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/leisure.hpp"
#include "net/messages/play_report.hpp"
#include "net/messages/quest_counter.hpp"
#include "net/messages/quick_menu.hpp"
#include "net/messages/service.hpp"

using namespace Tarvex::Common::O;
using testing::ElementsAre;

TEST(CharaBasicInfo, BandsOfAssignmentNumbers) {
  // The numbers fall into bands of 10000. Layers are the two bands from 20000 to 39999. Odd bands
  // are female: 10000, 30000 and 50000, and also -10000, where a remainder by 2 is -1 in C++ and
  // not 1.
  struct {
    int32_t assign;
    bool isLayer, isFemale;
  } cases[] = {
      {-10000, false, true}, {9999, false, false}, {10000, false, true},  {19999, false, true},
      {20000, true, false},  {39999, true, true},  {40000, false, false}, {50000, false, true},
  };
  for (auto& c : cases) {
    SCOPED_TRACE(c.assign);
    Character::CharaBasicInfo chara;
    chara.selecttype_mainparts = c.assign;
    EXPECT_EQ(chara.IsLayerAssignCostume(), c.isLayer);
    EXPECT_EQ(chara.IsFemaleAssignCostume(), c.isFemale);
  }
}

TEST(DeviceUser, AnImportIsOpenUntilItIsFinished) {
  using User::PlayerType;
  // The two kinds of player read the states differently: an importing status of 50 goes with an
  // open import for VeltraneID, but 99 does for KestromID.
  struct {
    PlayerType type;
    int32_t importingStatus, importedStatus;
    bool isImporting, isImported;
  } cases[] = {
      {PlayerType::VeltraneID, 50, 99, true, false},
      {PlayerType::VeltraneID, 99, 50, false, true},
      {PlayerType::KestromID, 99, 0, true, true},
      {PlayerType::KestromID, 50, -1, false, false},
  };
  for (auto& c : cases) {
    User::DeviceUser user;
    user.PlayerType = c.type;
    // All user numbers are set, so only the type and the two states can make the difference
    // between the cases.
    user.ImportingVeltraneUserNo = user.ImportedVeltraneUserNo = 5;
    user.ImportingKestromIdUserNo = user.ImportedKestromIdUserNo = 7;
    user.ImportingStatus = c.importingStatus;
    user.ImportedStatus = c.importedStatus;
    EXPECT_EQ(user.Importing(), c.isImporting);
    EXPECT_EQ(user.ImportedFromVeltraneId(), c.isImported);
  }
}

TEST(SnsResponse, PostedTodayByTheLocalDate) {
  // A fixed clock keeps the test from failing when midnight passes while it runs.
  SetDateTimeSource([] { return DateTime::FromCalendar(2024, 3, 1, 12); });
  Response::SnsResponse sns;
  EXPECT_FALSE(sns.TwAlreadyPosted());
  DateTime today = DateTime::Now().Date();
  // Midnight itself already belongs to today.
  sns.twLastPostTicks = today.ticks;
  EXPECT_TRUE(sns.TwAlreadyPosted());
  // One minute earlier is 23:59 on 29 February, so the day has changed although far less than 24
  // hours have passed since noon.
  sns.twLastPostTicks = today.AddSeconds(-60).ticks;
  EXPECT_FALSE(sns.TwAlreadyPosted());
  // The source is global. Left in place, it would give later tests the fixed date.
  SetDateTimeSource(nullptr);
}

TEST(PlayReport, ServerReadsTheValuesInItsOwnOrder) {
  Quest::PlayReport report;
  report.totalRarity = 30;
  report.totalCost = 12;
  // Above 32 bits, so the value must be written whole as 4294967301.
  report.attackDamage = (uint64_t{1} << 32) + 5;
  report.isEquipBombChip = -2;
  report.setFlag(33, true);        // bit 1
  const int32_t charaNo = 0x1300;  // shifts by 3

  std::string text = report.toString(charaNo);
  // The first value is the flags, known to be 2, so its character reveals the shift. 0x1300 must
  // shift by 3 more than 0x1000.
  const int shift = text[0] - '2';
  EXPECT_EQ(shift, report.toString(0x1000)[0] - '2' + 3);
  // The commas are shifted as well, so the text has to be restored before it can be split.
  for (char& c : text) c = static_cast<char>(c - shift);
  auto values = Split(text, ",");
  ASSERT_EQ(values.size(), 65u);
  EXPECT_EQ(values[0], "2");
  EXPECT_EQ(values[4], "4294967301");
  EXPECT_EQ(values[44], "12");
  EXPECT_EQ(values[45], "30");
  EXPECT_EQ(values[62], "-2");
  // The last value is a checksum that includes the character number: 0x1300 ^ 2 ^ 5 = 4871. The
  // flags are 2, and the low 32 bits of attackDamage are 5.
  EXPECT_EQ(values[64], std::to_string(0x1300 ^ 2 ^ 5));
}

TEST(FormData, ACommaInANameShiftsNothing) {
  Quest::FormData data;
  // The comma is removed, because the text has no escapes and an extra one would move every later
  // field.
  data.weaponName = "Rod, old";
  data.unitNames = {"A"};
  // Empty places are written too. After one weapon and three units, chip 5 is field 9 counting
  // from 0, and twelve chips put the class in field 16.
  data.chipNames[5] = "C";
  data.className = "Hunter Lv:3";
  EXPECT_EQ(data.toString(), "Rod old,A,,,,,,,,C,,,,,,,Hunter Lv:3");
  EXPECT_EQ(Quest::FormData::fromString(data.toString()).className, "Hunter Lv:3");
  // A text that ends early still gives three units, the missing ones empty.
  EXPECT_EQ(Quest::FormData::fromString("Rod,A").unitNames, (std::vector<std::string>{"A", "", ""}));
}

TEST(AutoSellSetting, AClearBitKeepsTheItem) {
  Quest::AutoSellSetting setting;
  setting.weapon.setSell(4, true);
  // Position 33 lands in bit 1, which makes the mask 2.
  setting.chip.setSell(33, true);
  EXPECT_TRUE(setting.isSellWeaponElement(1, 382));
  EXPECT_FALSE(setting.isSellWeaponElement(1, 378));
  EXPECT_FALSE(setting.isSellUnitElement(1, 382));
  EXPECT_TRUE(setting.isSellUnitElement(2, 382));
  EXPECT_EQ(setting.chip.mask, 2u);
  EXPECT_TRUE(setting.isSellChipType(18));
  EXPECT_FALSE(setting.isSellChipType(7));

  Quest::AutoSellSetting edited = setting;
  // The address of a page isn't a setting, so it must not make two settings unequal. A single mask
  // bit must.
  edited.chipWebViewURL = "page";
  EXPECT_TRUE(edited.Equals(setting));
  edited.unit.setSell(0, true);
  EXPECT_FALSE(edited.Equals(setting));
}

TEST(AcceptBoxParams, ElementsEndWithTheShorterList) {
  AcceptBox::AcceptBoxParams entry;
  // The announced number isn't used to read the lists. Two ids allow only two pairs, and the third
  // category is dropped.
  entry.elementNum = 5;
  entry.elementCategoryList = {1, 1, 1};
  entry.elementIdList = {112, 126};
  EXPECT_THAT(entry.Elements(), ElementsAre(Quest::SellElement{1, 112}, Quest::SellElement{1, 126}));
}

TEST(DailyOrderProgress, FinishedOrdersComeFirst) {
  using DailyOrder::DailyOrderProgress;
  // The finished order has the larger second value, 9 against 1, and still comes first. The two
  // open ones differ only in the third value, where 4 sorts after 2.
  const DailyOrderProgress finished{true, 9, 0, ""}, open{false, 1, 4, ""}, earlier{false, 1, 2, ""};
  EXPECT_EQ(DailyOrderProgress::Compare(finished, open), -1);
  EXPECT_EQ(DailyOrderProgress::Compare(open, earlier), 1);
  EXPECT_EQ(DailyOrderProgress::Compare(open, open), 0);
}

TEST(QuickMenuInfo, AttentionsAreBits) {
  QuickMenu::QuickMenuInfo menu;
  // Bits 15 and 18 are set, one for each of the two attentions expected below.
  menu.attentionFlag = 0x48000;
  EXPECT_TRUE(menu.isAttentionSBattleNow());
  EXPECT_TRUE(menu.isNotClearGearmaidQuest());
  EXPECT_FALSE(menu.isAssistChip());

  using Kind = QuickMenu::QuickMenuInfo::eAttentionKind;
  // Setup() replaces the flags: the earlier bits are gone, and a kind paired with false adds none.
  // Only bit 22 remains.
  menu.Setup({{Kind::AssistChip, true}, {Kind::Leisure, false}}, 1, 2, 3, {});
  EXPECT_EQ(menu.attentionFlag, 0x400000u);
}

TEST(QuestCounterInfo, TheLastQuestIsTheHighestOfTheHighestArea) {
  using enum Quest::AreaCategory;
  const auto area = [](int32_t number, Quest::AreaCategory category, std::vector<Quest::QuestSummary> quests) {
    Quest::AreaSummary area;
    area.areaNo = number;
    area.category = category;
    area.questList = std::move(quests);
    return area;
  };
  Quest::QuestCounterInfo counter;
  // Each entry rules out a shortcut. Area 9 appears twice, so both must be searched. Area 5 has a
  // higher quest than 8 but a lower area, area 10 is higher but empty, and area 11 has another
  // category. 4294967295 wins only in an unsigned comparison, since as a signed number it would be
  // -1.
  counter.areaList = {area(9, Daily, {{.questNo = 8}}), area(9, Daily, {{.questNo = 4294967295}, {.questNo = 7}}),
                      area(5, Daily, {{.questNo = 9}}), area(10, Daily, {}), area(11, Story, {{.questNo = 9}})};
  // The result points into counter itself, so it is valid only while areaList and its quests stay
  // unchanged.
  EXPECT_EQ(counter.getLastQuestOrNull(Daily), &counter.areaList[1].questList[0]);
  EXPECT_EQ(counter.getLastQuestOrNull(Raid), nullptr);
}
