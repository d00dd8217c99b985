/*
 * Checks the smaller state objects one by one: tips, scratches, raid boxes, login notes, object
 * containers and tutorial flags. Most tests call an object several times, because what matters is
 * what it remembers between calls or between logins. Those that write save data use a temporary
 * folder that each test gets for itself.
 */
#include "content/records/regulation_quest.hpp"
#include "engine/engine.hpp"
#include "model/account_info.hpp"
#include "resources/resource_downloader.hpp"
#include "save/filer.hpp"
#include "state/global_account.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_object_factory.hpp"
#include "state/global_raid_scratch.hpp"
#include "state/global_scrach.hpp"
#include "state/global_system.hpp"
#include "state/global_tips.hpp"
#include "support/state_test.hpp"
#include "support/temporary_folder.hpp"

using testing::AnyOf;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {
struct SmallStatesTest : StateTest {
  // Declared before the engine, which needs its path, and thus also destroyed after it.
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
};
}  // namespace

TEST_F(SmallStatesTest, TipsComeInTurn) {
  using namespace Contents::Regulation;
  using Contents::RegulationID;
  QuestTips::Format own;
  auto addOwn = [&](int id, std::vector<int32_t> priorities) {
    auto& row = own.Information.emplace_back();
    row.ID = id;
    row.Priority = std::move(priorities);
  };
  // The place in the list is the number of the tip. The highest priority comes first, equal ones
  // in any order, and those with 0 not at all: 4, then 1 and 2, then 4 again.
  addOwn(1, {0, 1, 1, 0, 2});
  addOwn(2, {1});
  // Tip 0 counts as none, even with priority 3, so this quest has nothing to show.
  addOwn(3, {3, 0});
  QuestTipsGroupNo::Format groups;
  auto& group = groups.Information.emplace_back();
  group.ID = 5;
  // The -1 is an empty place and must never be given out.
  group.Tips = {3, -1, 5};
  QuestTipsGroupTips::Format members;
  auto& member = members.Information.emplace_back();
  member.ID = 2;
  member.GroupID = 5;
  member.PriorityTips = 7;
  rules.Add(RegulationID::QuestTips, own);
  rules.Add(RegulationID::QuestTipsGroupNo, groups);
  rules.Add(RegulationID::QuestTipsGroupTips, members);
  Deploy();

  GlobalTips tips;
  EXPECT_EQ(tips.GetTips(1), -1);
  tips.Setup();
  for (int round = 0; round < 2; ++round) {
    EXPECT_EQ(tips.GetTips(1), 4);
    const int second = tips.GetTips(1), third = tips.GetTips(1);
    EXPECT_THAT((std::array{second, third}), UnorderedElementsAre(1, 2));
  }
  EXPECT_EQ(tips.GetTips(2), 7) << "the group's";
  EXPECT_THAT(tips.GetTips(2), AnyOf(3, 5));
  EXPECT_EQ(tips.GetTips(3), -1);
}

TEST_F(SmallStatesTest, KnowsItsScratches) {
  GlobalScrach::List scratch;
  scratch.gachaFlag = 5;
  scratch.ticketType = 255;
  EXPECT_TRUE(GlobalScrach::IsACScratch(scratch) && GlobalScrach::IsACGoldScratch(scratch));
  scratch.gachaFlag = 1;
  scratch.ticketType = 1;
  EXPECT_TRUE(!GlobalScrach::IsACScratch(scratch) && GlobalScrach::IsACGoldScratch(scratch));
  scratch.gachaFlag = 0;
  scratch.gachaType = 14;
  EXPECT_TRUE(GlobalScrach::IsVeltraneCollaborationScratch(scratch) && !GlobalScrach::IsVeltraneFunScratch(scratch));

  auto ticket = New<Parameter::Item::CommonData>();
  ticket->Kind = KindID::Charges;
  ticket->Type = TypeID(22);
  ticket->Index = 1;
  // The later bonus stands first, so the nearest one can't be found by taking the first entry.
  for (int count : {10, 5}) {
    auto& bonus = scratch.spBonus.bonusList.emplace_back();
    bonus.gachaCount = count;
    bonus.itemParam = {New<Parameter::Item::CommonData>(), ticket};
  }
  // How many draws are left until the next bonus: after 3 it is 2 to the fifth, after 7 it is 3 to
  // the tenth.
  const auto left = [&](int done) {
    scratch.ac11GachaCount = done;
    return GlobalScrach::GetPickupCount(scratch);
  };
  for (auto [done, expected] : {std::pair(3, 2), {7, 3}, {10, 0}}) EXPECT_EQ(left(done), expected) << done;
  // The last bonus now returns after every 4 further draws: at 14, 18 and so on. After 13 one is
  // left, and at 14 the count starts again with 4.
  scratch.spBonus.bonusList[0].loopCount = 4;
  for (auto [done, expected] : {std::pair(10, 4), {13, 1}, {14, 4}}) EXPECT_EQ(left(done), expected) << done;
}

TEST_F(SmallStatesTest, KnowsTheNewestBox) {
  GlobalRaidScratch raid;
  for (int event : {0, 3, 5}) raid.ScrachList.emplace_back(New<GlobalRaidScratch::List>())->eventID = event;
  raid.ScrachList[0]->ticketType = 1;  // the one of no event
  std::vector<bool> isNow;
  // Only the box with the highest event number is the present one.
  for (auto& list : raid.ScrachList) isNow.push_back(raid.IsNowRaidScratch(*list));
  EXPECT_THAT(isNow, ElementsAre(false, false, true));
}

TEST_F(SmallStatesTest, TheChosenBoxStaysChosenWhereverItStands) {
  GlobalRaidScratch raid;
  // Hands over a new list of boxes and tells which one is chosen then.
  const auto show = [&](std::vector<int> numbers) {
    std::vector<Ref<GlobalRaidScratch::List>> boxes;
    for (int number : numbers) boxes.emplace_back(New<GlobalRaidScratch::List>())->boxGachaNo = number;
    raid.SetScratches(boxes);
    return raid.GetScratch()->boxGachaNo;
  };
  EXPECT_EQ(show({1, 2}), 1);
  // This is a place in the list, here that of box 2. The choice has to follow the box to its new
  // place and not stay at place 1.
  raid.selectScratchNo = 1;
  EXPECT_EQ(show({3, 1, 2}), 2);
  EXPECT_EQ(show({3, 1}), 3) << "it has gone";
}

TEST_F(SmallStatesTest, NotesWhoHasPlayedOnceADay) {
  SaveData::Filer::applicationPersistentDataPath = folder.path;
  auto& account = Global::system->AccountData;
  GlobalLoginSequence login;
  login.recvCharaBasicInfo.charaname = "Mira";
  // Deletes the file first, so that it exists afterwards only if this call has written it.
  auto isSaved = [&] {
    account.Delete();
    login.UpdateLoginCharaSaveData();
    return account.Exists();
  };
  EXPECT_TRUE(isSaved());
  EXPECT_EQ(account.storage.day, "2024年05月01日");
  // Nothing has changed since the last call. A new level or a new day, as below, is a reason to
  // write again.
  EXPECT_FALSE(isSaved());
  Global::player->Amass.Level = 12;
  EXPECT_TRUE(isSaved());
  now = now.AddDays(1);
  EXPECT_TRUE(isSaved());

  login.selectOldShipNO = 4;
  login.selectShipNO = 5;
  login.ResetParameter();
  // The old ship outlives the reset, unlike the new one and the character.
  EXPECT_TRUE(login.selectOldShipNO == 4 && login.selectShipNO == 0 && login.recvCharaBasicInfo.charaname.empty());
}

TEST_F(SmallStatesTest, BattlesGoOnWithoutAModel) {
  Global::resourceDB = SceneObject::New("Resources")->Add<ResourceDownloader>();
  GlobalObjectFactory factory;
  factory.enemyAttachmentContainer.Register(7, Global::resourceDB->Order_EnemyAttachment(7));
  // A second order for the same number is ignored, as the name below shows.
  factory.enemyAttachmentContainer.Register(7, Global::resourceDB->Order_EnemyAttachment(8));
  factory.obstacleContainer.Register(7, Global::resourceDB->Order_Obstacle(7));
  EXPECT_EQ(factory.enemyAttachmentContainer.Create(7)->name, "EnemyAttachment_7");
  // Never registered, but something is created all the same, and asking for it doesn't register
  // it.
  EXPECT_TRUE(factory.enemyAttachmentContainer.Create(8));
  EXPECT_FALSE(factory.enemyAttachmentContainer.IsExist(8));
  factory.enemyAttachmentContainer.ReleaseAllTicket();
  // Each container releases its own orders; the obstacle with the same number stays.
  EXPECT_TRUE(!factory.enemyAttachmentContainer.IsExist(7) && factory.obstacleContainer.IsExist(7));
}

TEST_F(SmallStatesTest, EachAccountIsShownItsExplanationsOnce) {
  SaveData::Filer::applicationPersistentDataPath = folder.path;
  GlobalSystem& system = *Global::system;
  // Logs a user in, reads the flag and sets it for the next time.
  const auto wasShown = [&](int user) {  // before this login
    system.UserData.Setup(user, 2);
    system.LoadUserData();
    system.LoadTutorialEx();
    const bool was = system.GetFlag("LM1");
    system.SetFlag("LM1", true, true);
    return was;
  };
  EXPECT_FALSE(wasShown(1));
  EXPECT_FALSE(wasShown(3));
  // The flag must have been kept for user 1 while user 3 was logged in.
  EXPECT_TRUE(wasShown(1));
}

// Whatever the server has forgotten to say of it.
TEST_F(SmallStatesTest, TheFirstQuestIsPlayedOnce) {
  Global::system->SetTutorialProgress(0, false);
  EXPECT_EQ(Global::system->GetTutorialProgress(), 0);
  // The account knows that the tutorial was passed, and this outweighs the stored progress of 0.
  Global::account->Account->passedNewTutorial = true;
  EXPECT_EQ(Global::system->GetTutorialProgress(), 2);
}
