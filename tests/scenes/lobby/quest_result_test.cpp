// What the player sees of what a quest has brought, from the summary to the offer of a rematch.
#include "net/messages/quest_result.hpp"

#include <gmock/gmock.h>

#include "engine/application.hpp"
#include "quest_journey.hpp"
#include "scenes/quest/result/result_item.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/quests.hpp"
#include "state/global_item.hpp"
#include "state/global_quest_friend.hpp"
#include "ui/details/comm_favorite_item.hpp"

using namespace Tarvex::Common::O;
using Quest::ResultType;
using Response::GearmaidQuestResult;
using Response::QuestResultResponse;

namespace {
// It is a function, so each call builds the item list anew and hands out its own copy. The screens
// know this item as Oak Blade.
const auto Weapon = [] { return MakeFirstItems()[13]; };

// The journey with rewards of the test's own choice. Reward replaces what the server answers to a
// victory, and Found and Money build the rows for it. TakeCompanions must come before Depart,
// since it opens the lobby itself.
struct QuestResultTest : QuestJourney {
  void TakeCompanions() {  // on chips
    auto& details = server.account.details;
    // A slot holds the number of an item in the pack, so both chips have to be there. The slots
    // are unsigned, hence the cast.
    details.palettes[0].chipslot0 = static_cast<uint64_t>(details.itemsInPack[0].itemno);
    details.palettes[0].chipslot1 = static_cast<uint64_t>(details.itemsInPack[1].itemno);
    // The palette has changed on the server's side only. The flag has to be up before the lobby
    // opens, and the wait below lasts until the client has the chips.
    Global::system->IsGetCharaInfo = true;
    Open("LobbyScene");
    driver.Expect("UIGotoQuestButton");  // the chips have come
  }

  // From now on this is what each victory brings.
  void Reward(std::function<void(QuestResultResponse&)> reward) {
    // The handler keeps its own copy of the function, because it is called long after Reward has
    // returned and again for each later victory.
    server.On([reward](StandInCall& call, QuestResultResponse& reply) {
      const auto& details = call.account.details;
      // This answer takes the place of the usual one, so the order has to be closed here. The
      // lines below repeat what the account has already; a reward then names just what differs.
      call.account.orderedQuest = 0;
      reply.corran = details.corran;
      reply.chipCost = details.chipCost;
      reply.drive = details.drive;
      reply.maxdrive = details.maxdrive;
      reply.charaParameter = details.charaParameter;
      // It comes last and may overwrite any of the numbers above.
      reward(reply);
    });
  }
  // Wraps an item of the pack as a find. The assignment fills the base part alone: what belongs to
  // the result row, such as newItem, keeps its default until a test sets it.
  static Quest::QuestResultItem Found(const Item::CharaItemCommon& item, ResultType type = ResultType::OnField) {
    Quest::QuestResultItem found;
    static_cast<Item::CharaItemCommon&>(found) = item;
    found.resultType = type;
    return found;
  }
  // Money has no item in the pack. The kind sits in the master number and the amount in param0:
  // Corran with 500 is announced as "You have found 500 Corran".
  static Quest::QuestResultItem Money(Definition::Item::KindID kind, int amount, ResultType type) {
    Item::CharaItemCommon money;
    money.masterno = ItemSerializer::MasterNO::MasterNOToLong({kind, {}, {}, 1});
    money.param0 = amount;
    return Found(money, type);
  }
  // Looks once and doesn't wait. Where something must not be there, the test has to wait first, or
  // it might merely be late.
  bool IsSeen(const char* text) { return driver.Run("show").find(text) != std::string::npos; }
};
}  // namespace

// The same guest comes along twice. The first result asks for friendship and opens an area; the
// second has just the gains that repeat, so the friendship goes from 40 to 80 and the level from 2
// to 3.
TEST_F(QuestResultTest, ShowsEachGainOnceAndAgainAfterARematch) {
  auto& details = server.account.details;
  const int guest = server.account.guests[0].userno;
  const std::string name = server.account.guests[0].charaname;
  server.account.victories = {{1001001, 0}, {1001002, 0}};
  // With 90 points and 10 to go, the first victory is sure to raise the level.
  details.charaParameter[0].exp = 90;
  details.charaParameter[0].requiredexp = 10;
  TakeCompanions();
  Depart({.companion = guest, .quest = 2});
  // Read between the departure and the victory, so that the difference is what the victory alone
  // has brought.
  const uint32_t coins = Global::account->Account->plumkinCoin;
  Win();
  CloseSummary();
  EXPECT_EQ(Global::account->Account->plumkinCoin, coins + 3);  // to be revived with in a rematch
  driver.Expect("Lv: 1 > 2");
  driver.Press("UISkipButton");
  driver.Expect("CLEAR REWARD");
  driver.Expect("NEW");
  driver.Press("UIEndButton");
  driver.Expect("Friendship: 40/100");
  driver.Press("UITouchNextButton");
  driver.Expect(name + " says thank you!");
  ExpectSeenFirst("Do you want to be friends?", "UIFriendButton");
  driver.Press("UIFriendButton");
  driver.Expect("You have asked " + name);
  driver.Expect("Plumkin Coins: 3");
  driver.Press("UINextButton");
  driver.Expect("a new area is open!");
  driver.Press("UINewAreaNext");
  ExpectSeenFirst("Play again", "UIRematchButton");
  ExpectSameAccount();
  driver.Press("UIRematchButton");
  driver.Expect("Boss Distance");
  server.account.finds = {StandInQuests::MakeFind(server.account, 0)};  // other things lie there by chance
  Win();
  // The request from the first result has gone out by now. The same count at the end shows that
  // the second result has sent none.
  EXPECT_EQ(Calls("FriendRequest"), 1);
  CloseSummary();
  driver.Expect("Lv: 2 > 3");
  driver.Press("UIScreenTouch");  // anywhere
  driver.Expect("Grinder");       // the player can carry no more medicine
  driver.Press("UIEndButton");
  driver.Expect("Friendship: 80/100");
  driver.Press("UITouchNextButton");
  driver.Expect(name + " says thank you!");
  driver.Press("UINextButton");  // neither a question nor an area
  ExpectHome();
  EXPECT_EQ(Calls("FriendRequest"), 1);
  EXPECT_EQ(server.account.plumkinCoin, 13u);
}

// The reply is filled so that every kind of notice has something to tell. A guest comes along
// because a friend would not bring the question about friendship.
TEST_F(QuestResultTest, ARepeatedQuestPassesEverythingWithoutATouch) {
  server.account.victories = {{4001001, 0}};
  TakeCompanions();
  Reward([](QuestResultResponse& reply) {
    reply.levelUp = Response::LevelUp::LevelUp;
    reply.addOperationPoint = 7;
    // The weapon is an ordinary find. The charges come as a bonus for the area and are what the
    // screen calls "Plumkin Coins: 3".
    reply.resultItems = {Found(Weapon()), Money(Definition::Item::KindID::Charges, 3, ResultType::AreaClearBonus)};
    reply.gearmaidQuestResultList = {{.gearmaidID = 1, .presentMasterNo = Weapon().masterno, .releaseStoryNo = 1}};
    reply.questResultInfo->nextAreaOpened = 40020;
    reply.nonAllQuestClear = 1;
    reply.dailyOrderState = New<DailyOrder::DailyOrderState>();
    reply.dailyOrderState->dailyOrderProgressList = {{.message = "Win three quests (1/3)"}};
  });
  Depart({.companion = server.account.guests[0].userno, .isSpecial = true});
  GlobalQuest& quest = *Global::quest;
  // The repetition is switched on by hand once the quest has been chosen. With a count of 5 there
  // are runs left, so the result counts down to the next one instead of ending the series.
  quest.IsReOrderQuest = true;
  quest.ReOrderCount = 5;
  quest.ReOrderType = 3;
  quest.KeepAutoRematchCount = 0;
  Win();
  // Expect waits for one text after the other, so the list is also the order of the screens. There
  // is no press in between: each screen has to give way by itself.
  for (auto* text : {"Win three quests (1/3)", "Do you want to be friends?", "+7 drive", "Plumkin Coins: 3",
                     "a new area is open!", "A new story with Ember: 1", "Again in 3"})
    driver.Expect(text);
  driver.Expect("Boss Distance");
  // The question was shown, but passing it by is not a yes.
  EXPECT_EQ(Calls("FriendRequest"), 0);
}

// The friend request that comes before it leads home.
TEST_F(QuestResultTest, TheScreenSleepsAgainAfterARematchThatFails) {
  server.account.victories = {{4001001, 0}};
  server.On("FriendRequest", [](StandInCall& call, Response::Response&) { call.result = 300; });
  // A reference to the setting itself, so the check at the end reads what the application has
  // then. The 60 has to be in place before OnSleep_AutoRematch is called.
  int& timeout = Application::CurrentSettings().sleepTimeout;
  timeout = 60;
  Depart({.isSpecial = true});
  GlobalQuest& quest = *Global::quest;
  quest.IsReOrderQuest = true;
  quest.ReOrderCount = 5;
  quest.ReOrderType = 3;
  quest.KeepAutoRematchCount = 0;
  quest.OnSleep_AutoRematch();
  driver.Expect("Boss Distance");
  // Filled only on the field. The lobby sends this list too, and Depart goes through the lobby:
  // the refusal would come before the quest instead of before the rematch.
  Global::questFriend->RequestFriendList = {server.account.guests[0].userno};
  Win();
  driver.Expect("Again in 3");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(timeout, 60);
}

// The series is stopped in the middle of the summary. From then on the result waits for touches
// again, and the settings can be opened over the summary as well as over the last page.
TEST_F(QuestResultTest, WhoeverEndsTheRepetitionSeesWhatHeHasFound) {
  server.account.victories = {{4001001, 0}};
  Depart({.isSpecial = true});
  GlobalQuest& quest = *Global::quest;
  quest.IsReOrderQuest = true;
  quest.ReOrderCount = 5;
  quest.ReOrderType = 3;
  quest.KeepAutoRematchCount = 0;
  driver.Expect("Boss Distance");
  server.account.finds = {StandInQuests::MakeFind(server.account, 0)};  // by chance it might only be money
  Win();
  driver.Press("UIAutoRematchButton");
  driver.Wait(3);  // the result stands still
  driver.Press("UIDialogYesButton");
  driver.Wait(3);
  driver.Expect("Repeats: off");
  // Opens the settings over the result and saves them unchanged. What lies below must be gone
  // meanwhile, or a touch would reach it, and has to be back afterwards. The argument is the
  // button that the page below offers.
  const auto openSettings = [this](const char* dead) {
    driver.Press("UIAutoRematchButton");
    driver.Expect("ReOrderSaveButton");
    for (auto* below : {"Repeats: off", dead}) driver.ExpectGone(below);
    driver.Press("ReOrderSaveButton");
    driver.Expect(dead);
  };
  openSettings("UIStateSkipButton");
  CloseSummary();
  driver.Press("UIEndButton");
  openSettings("UINextButton");
  driver.Press("UINextButton");
  ExpectHome();
}

TEST_F(QuestResultTest, ANoticeEndsByTouchAndByTime) {
  for (const bool isTouched : {false, true}) {
    // The flag is also the index: the first round takes friend 0, the second friend 1. The change
    // is made on the server's own entry, before Depart copies the list for the client.
    auto& companion = server.account.friends[isTouched];  // the first one has to rest
    companion.boostedChip = nullptr;                      // it would be what is touched
    Depart({.companion = companion.userno});
    Win();
    driver.Press("UIStateSkipButton");
    driver.Expect("says thank you!");
    driver.Wait(0.5);
    if (isTouched) driver.Press("UIScreenTouch");
    driver.Wait(0.5);
    // Both rounds look one second after the notice has come. Untouched it is still there; touched
    // at half a second it has gone. Without a touch the next button comes later, and Press waits
    // for it.
    EXPECT_EQ(IsSeen("says thank you!"), !isTouched);
    driver.Press("UINextButton");
    ExpectHome();
  }
}

TEST_F(QuestResultTest, WhoCannotBecomeAFriendIsNotAsked) {
  // Filled up with copies of the first friend before Depart copies the list. At 50 the guest's
  // result tells that there is no room instead of asking.
  server.account.friends.resize(50, server.account.friends[0]);
  Global::quest->isShowFriendRequest = true;  // of a rematch that he has lost
  Depart({.companion = server.account.guests[0].userno});
  Win();
  driver.Press("UIStateSkipButton");
  driver.Expect("You have as many friends as possible");
  driver.Press("UINextButton");
  ExpectHome();
}

// The medals are cut to what the quest allows before they are compared: 7 become 6, which is no
// record over 6 but is one over 2. An equal number is none either.
TEST_F(QuestResultTest, ARecordIsAsHighAsTheQuestAllows) {
  constexpr int most = 6;
  struct {
    int record, kept;
    const char* shown;
    bool isRecord;
  } cases[]{{most, most + 1, "6/6", false}, {2, most + 1, "6/6", true}, {2, 2, "2/6", false}, {0, 1, "1/6", true}};
  for (auto& [record, kept, shown, isRecord] : cases) {
    SCOPED_TRACE(testing::Message() << record << " " << kept);
    Depart();
    driver.Expect("Boss Distance");
    // The summary is shared with the quest, so the result sees these numbers. Each round departs
    // anew and gets a new list, without the numbers of the round before.
    const auto quest = Global::quest->GetCurrentQuestSummary();
    quest->MedalTotal = static_cast<uint32_t>(record);
    quest->CompleteMedalMax = most;
    Global::quest->KeepMedal = kept;
    Win();
    driver.Expect("Experience");
    // The medals come some time after the experience. Without the wait, an absent "NEW RECORD"
    // would prove nothing.
    driver.Wait(3);
    driver.Expect("Medal Record: " + std::string(shown));
    EXPECT_EQ(IsSeen("NEW RECORD"), isRecord);
  }
}

// Elsewhere the summary of a special quest can be skipped on the way to a rematch. With this kind
// of area there is no such button.
TEST_F(QuestResultTest, WhatCannotBePlayedAgainIsSeenWhole) {
  Depart({.isSpecial = true});
  driver.Expect("Boss Distance");
  Global::quest->GetCurrentArea()->specialQuestAreaDistType = 2;
  Win();
  driver.Expect("Experience");
  EXPECT_FALSE(IsSeen("UIStateSkipButton"));
}

TEST_F(QuestResultTest, TheFirstQuestExplainsItsResult) {
  Depart({.companion = server.account.guests[0].userno});
  driver.Expect("Boss Distance");
  // Taken back once the field is there. This is what brings the explanations, which the other
  // tests here don't meet.
  Global::system->SetTutorialProgress(2, false);
  Win();
  // One explanation is spread over several pages, and each takes a touch on the balloon. The
  // second in between keeps two touches from falling on the same page.
  const auto listen = [this](const char* text, int pages) {
    driver.Expect(text);
    for (int i = 0; i < pages; ++i) {
      driver.Press("UIMiravelBalloonCollision");
      driver.Wait(1);
    }
  };
  listen("You have cleared your first quest!", 3);
  driver.Press("UIScreenTouch");
  driver.Press("UINextButton");  // after a new chip
  listen("Look what you have found!", 1);
  driver.Expect("Equip chips to use them");
  for (int page = 0; page < 3; ++page) driver.Press("UIDialogTutorialButton");
  listen("Chips are the best finds", 1);
  driver.Press("UIEndButton");
  listen("Your companion fought well", 2);
  driver.Press("UIEndButton");
}

// The same reward is seen twice: first hurried by a touch, which skips the announcements, then in
// its own time, with the new chip and the medal bonus announced one after the other.
TEST_F(QuestResultTest, ShowsAnyNumberOfItems) {
  Reward([](QuestResultResponse& reply) {
    reply.acceptBox = 1;
    // The buttons count from 0: the 21 equal weapons take the places 0 to 20, so button 21 belongs
    // to the other weapon and shows that the details are those of the right row.
    reply.resultItems.assign(21, Found(Weapon()));
    reply.resultItems.push_back(Found(MakeFirstItems()[14]));
    reply.resultItems.push_back(Found(MakeFirstItems()[9]));
    reply.resultItems.back().newItem = 1;
    reply.resultItems.push_back(Money(Definition::Item::KindID::Corran, 500, ResultType::AreaMedalBonus));
  });
  Depart();
  Win();
  CloseSummary();
  driver.Expect("UIItemDetailButton2");
  driver.Press("UIScreenTouch");  // the others come at once, and nothing is announced
  driver.Wait(0.3);
  EXPECT_FALSE(IsSeen("MEDAL BONUS"));
  driver.Press("UIItemDetailButton21");
  driver.ExpectGone("Oak Blade");
  driver.Expect("Grey Blade");
  driver.Press("UIFavoriteButton");
  driver.Expect("✓");
  // The row carries the number of an item in the pack, so the mark has to be on that item and not
  // just on the screen.
  EXPECT_TRUE(CommFavoriteItem::IsFavorite(Global::item->Item(MakeFirstItems()[14].itemno)));
  driver.Press("UICloseButton");
  driver.Press("UIEndButton");
  driver.Expect("waits in the delivery box");
  driver.Press("UINextButton");

  Depart();
  Win();
  CloseSummary();
  driver.Expect("NEW CHIP");
  driver.Press("UIItemDetailButton");
  driver.ExpectGone("NEW CHIP");
  driver.Expect("Star");
  driver.Press("UICloseButton");
  driver.Press("UINextButton");
  driver.Expect("MEDAL BONUS");
  driver.Expect("You have found 500 Corran");
  driver.Press("UIStateSkipButton");
  driver.Press("UINextButton");
  driver.Expect("LobbyScene");
}

TEST_F(QuestResultTest, ShowsHowFriendshipsGrow) {
  using Result = GearmaidQuestResult;
  // The gauge shows hundredths of the stage reached. 80 and 50 make 130: 100 fill the old stage,
  // and 30 of the next one's 200 are 15. If no further stage follows, it stays at 100.
  const auto grown = [](int exp, int gain, int next) {
    return Result{.questReleaseExp = exp, .questReleaseMaxExp = 100, .addExp = gain, .nextQuestReleaseMaxExp = next};
  };
  struct Case {
    Result result;
    int friendship[2], stage[2], story;
    const char *gauge, *mark;
  } cases[]{{grown(80, 20, 0), {1, 1}, {2, 2}, 0, "100/100", "STAGE 2"},
            {grown(80, 50, 200), {1, 1}, {2, 3}, 0, "15/100", "STAGE 3"},
            {grown(100, 50, 200), {1, 1}, {1, 2}, 1, "25/100", "NEW STORY 1"},
            {grown(90, 10, 0), {4, 4}, {4, 4}, 0, "100/100", "MAX"},
            {grown(90, 10, 0), {4, 5}, {4, 4}, 0, "0/100", "PRESENT"},
            {grown(90, 10, 0), {5, 5}, {4, 4}, 0, "100/100", "PRESENT RECEIVED"},
            {{}, {1, 1}, {1, 1}, 0, "0/100", "STAGE 1"}};
  TakeCompanions();
  // The cases are completed in place, from the pairs of before and after. At friendship 4 a full
  // gauge says MAX, the step to 5 brings the present, and from 5 on it has been received. The
  // empty result has a maximum of 0 and must still show "0/100".
  for (auto& [result, friendship, stage, story, gauge, mark] : cases) {
    SCOPED_TRACE(testing::Message() << gauge << " " << mark);
    result.gearmaidID = 2;
    result.friendshipLevelBefore = friendship[0];
    result.friendshipLevelAfter = friendship[1];
    result.questReleaseLevelBefore = stage[0];
    result.questReleaseLevelAfter = stage[1];
    result.releaseStoryNo = story;
    // The handler outlives the round, so it gets a copy of the result.
    Reward([grown = result](QuestResultResponse& reply) { reply.gearmaidQuestResultList = {grown}; });
    Depart();
    Win();
    CloseSummary();
    driver.Expect("Frost");
    // The gauge moves. Without the wait, a number that it merely passes could match.
    driver.Wait(2);
    driver.Expect("Friendship: " + std::string(gauge));
    driver.Expect(mark);
  }
  // Read back from what was saved, so the celebration also survives a restart.
  Global::system->LoadUserData();
  EXPECT_EQ(Global::system->UserData.GetPlayEventParameter(SaveData::PlayEventRequestType::isTrue).eventGearmaidID, 2)
      << "she celebrates it later";
}

// A record of -1 means that there is none yet: the difference is a dash and any damage is a
// record. Otherwise it takes at least one point more; an equal damage shows "＋0" and is none.
TEST_F(QuestResultTest, ComparesTheDamageWithTheRecord) {
  struct Case {
    int64_t record, damage;
    const char* difference;
    bool isRecord;
  } cases[]{{-1, 12345, "（－）", true},
            {20000, 19500, "（－500）", false},
            {20000, 20000, "（＋0）", false},
            {20000, 20001, "（＋1）", true}};
  for (auto& [record, damage, difference, isRecord] : cases) {
    SCOPED_TRACE(difference);
    server.On([run = damage, best = record](StandInCall& call, Response::UrgentQuestResultResponse& reply) {
      auto palette = New<Quest::DPSEquipPalette>();
      palette->equipWeapon = New<Item::CharaItemCommon>(Weapon());
      palette->equipChips = {MakeFirstItems()[4]};
      reply.charaParameter = call.account.details.charaParameter;
      // The first entry is this run, with what was worn in it; the second is the best so far.
      reply.raidDPSInfoList = {{.maxDamage = run, .dpsEquipPalette = palette}, {.maxDamage = best}};
    });
    Depart();
    driver.Expect("Boss Distance");
    // An ordinary quest was ordered and is turned into a raid on the field. The handler above
    // doesn't close the order, so it is done here, before the next round departs.
    server.account.orderedQuest = 0;
    Global::quest->UrgentType = Definition::UrgentType::DPS;
    Global::quest->IsRaidBossBattle = true;
    Global::quest->GetCurrentQuestSummary()->RaidQeustSummary = New<Parameter::Quest::RaidBossSummary>();
    Win();
    driver.Press("UIStateSkipButton");
    driver.Expect(difference);
    driver.Wait(0.5);
    EXPECT_EQ(IsSeen("NEW RECORD"), isRecord);
    driver.Press("UIItemDetailButton1");
    driver.Expect("Grove");
    driver.Press("UICloseButton");
    driver.ExpectGone("NEW RECORD");
    driver.Press("UITouchButton");
    driver.Press("UINextButton");
    driver.Expect("LobbyScene");
  }
}

// What counts depends on the kind. Rows of 10 and 20 in stacks of 2 and 3 make 30 Corran, 5 pieces
// of something stacked, or 2 weapons. The disc in between has another master number and must not
// count. Asked for one result type, the number has to be smaller.
TEST_F(QuestResultTest, CountsItemsByWhatTheyAre) {
  using namespace Definition::Item;
  const auto item = [](KindID kind, int value, int stack, ResultType type = ResultType::OnField) {
    return QuestResultUiItem{.resultType = type,
                             .val = value,
                             .masterNo = ItemSerializer::MasterNO::MasterNOToLong({kind, {}, {}, 1}),
                             .stackNum = stack};
  };
  for (auto& [kind, number] : {std::pair{KindID::Corran, 30}, {KindID::Stack, 5}, {KindID::Weapon, 2}}) {
    const std::vector items{item(kind, 10, 2), item(KindID::Disc, 1, 1), item(kind, 20, 3, ResultType::AreaClearBonus)};
    EXPECT_EQ(QuestResultItems::GetItemNum(items, items[0].masterNo), number);
    EXPECT_LT(QuestResultItems::GetItemNum(items, items[0].masterNo, ResultType::OnField), number);
  }
  EXPECT_EQ(QuestResultItems::GetItemName({}, 1), "");
}
