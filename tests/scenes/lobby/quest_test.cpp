/*
 * Plays quests from the order to the lobby again and compares what the client shows with what the
 * server has booked. Depart chooses a quest and asks for the field; the order goes out in the
 * frames after that, so a test can still change the server in between. Then the player walks and
 * fights, or Win goes straight to the result, which the server books before the way home. Client
 * state is global, and tests write to it between two steps, once the scene before has set it up.
 * Trouble comes from server.fault, asked by the name of each call, from answers replaced with
 * server.On, or from an account that can't pay.
 */
#include <gmock/gmock.h>

#include "battle/actor/player_act_battle.hpp"
#include "battle/actor/player_manager.hpp"
#include "content/asset_bundle_database.hpp"
#include "content/records/asset_bundle.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/enemy_data.hpp"
#include "enemies/target_collection.hpp"
#include "engine/application.hpp"
#include "engine/bundle.hpp"
#include "engine/platform.hpp"
#include "framework/scene/scene.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "model/quest/survival_area.hpp"
#include "net/calls/events.hpp"
#include "net/messages/friend.hpp"
#include "net/messages/login_bonus.hpp"
#include "net/messages/quest_reward.hpp"
#include "net/messages/survival.hpp"
#include "net/result_id.hpp"
#include "quest_journey.hpp"
#include "resources/map_manager.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_player.hpp"

using Fault = StandIn::Fault;

// Adds nothing to the journey but a suite name of its own. The raid and survival fixtures build on
// it and replace Depart.
struct QuestTest : QuestJourney {};

TEST_F(QuestTest, LeadsThroughFightsToItsResultAndHome) {
  // A reference, so it shows what the server has at any later moment. Companion and Corran are
  // copies, because their values from before the quest are needed at the end.
  const auto& details = server.account.details;
  const auto companion = server.account.friends[0];
  const int64_t corran = details.corran;
  Depart({.companion = companion.userno});
  driver.Expect("Boss Distance: 300");
  // Read before the result, which adds what this companion brings.
  const auto fun = Global::account->Account->fun;
  EXPECT_TRUE(Global::playerManager->supportUser);
  driver.Press("Left0");
  driver.Expect("Boss Distance: 200");
  driver.Press("Center0");
  Fight();
  // The distance falls by 100 a row, from 300, and the fight in the second row has to be counted
  // before the boss can be entered.
  ExpectSeenFirst("Boss Distance: 100", "Center0");
  driver.Press("Center0");
  Fight();
  driver.Expect("QUEST CLEAR");
  driver.Press("UIScreenTouch");
  driver.Expect("Corran: " + std::to_string(details.corran - corran));
  driver.Expect("RANK S");
  EXPECT_EQ(Global::quest->NextQuestGet, 1001002u) << "the counter asks for it";
  EXPECT_EQ(Global::account->Account->fun, fun + companion.getfun);
  ExpectSameAccount();
  CloseSummary();
  driver.Press("UIEndButton");
  driver.Press("UINextButton");
  ExpectHome();
  EXPECT_FALSE(Global::playerManager->supportUser);
  // The first quest costs 5 of 50 drive and brings 36 experience and 75 Corran. Other tests here
  // reckon with the same numbers.
  EXPECT_EQ(details.drive, 45);
  EXPECT_EQ(details.charaParameter[0].exp, 36);
  EXPECT_EQ(details.corran, corran + 75);
}

// Only the way heals, and what it gives grows.
TEST_F(QuestTest, WhatThePlayerGainsOnTheWayLasts) {
  GlobalQuestPlayer& player = *Global::questPlayer;
  Depart();
  driver.Expect("Boss Distance: 300");
  // The player is brought down to 1 and the first step heals half of the maximum, rounded down.
  // Worked out beforehand, from the maximum that the departure has left.
  const int healed = 1 + player.GetMaximumHP() / 2;
  player.SetHPLimit(1);
  driver.Press("Right0");
  driver.Expect("Boss Distance: 200");
  driver.Wait(3);
  EXPECT_EQ(player.GetCurrentHP(), healed);
  EXPECT_EQ(player.Pse.Cp, 1.1f);
  driver.Press("Center0");
  Fight();
  driver.Expect("Boss Distance: 100");
  // The fight may have cost something, so this is an upper bound: neither the battle nor the step
  // to it may heal. The bonus has grown by another tenth.
  EXPECT_LE(player.GetCurrentHP(), healed);
  EXPECT_EQ(player.Pse.Cp, 1.2f);
}

TEST_F(QuestTest, TheBossHasItsLevelAndWhoeverPaysGetsUpStronger) {
  Depart();
  driver.Press("Left0");
  driver.Press("Center0");
  Fight();
  // The first fight may have left the automatic attack on. One blow is enough here, so the boss
  // would be gone before anybody could look at it.
  Global::quest->IsEnableBattleAutoAttack = false;
  // Set before the boss is entered, because its strength is worked out when the battle is built.
  Global::quest->Information->Summary->BossLevel = 7;
  driver.Press("Center0");
  driver.Expect("Playable");
  // The enemy exists once the battle is playable, not before.
  const auto& boss = dynamic_cast<EnemyAct&>(*TargetCollection::Current().GetEnemy(0));
  // What the same enemy has at a given level. The boss is at 7 and has to lie strictly between 6
  // and 8; a level rounded to the nearest row would fail one of the two checks.
  const auto usualHP = [&](int level) {
    return EnemyData::MakeLevelParameter(static_cast<int>(boss.ServerEnemyId), level)->HP;
  };
  EXPECT_GT(boss.HP().Max, usualHP(6)) << "also between the levels that have rows";
  EXPECT_LT(boss.HP().Max, usualHP(8));
  auto& fighter = Global::playerManager->playerCharacter->ActBattle;
  // Ten times what the player has, so he falls at once and is offered to get up for payment.
  // Afterwards his attack ratio is above 1.
  fighter.HPConstantDamage(5000);
  driver.Press("UIDialogRizazOzevButton");
  driver.Expect("Playable");
  EXPECT_GT(fighter.battleParameter.m_AtkParam.m_PSEAttackRatio, 1);
}

// The second run starts at the result, without the lobby and without Depart. It is ordered and
// rewarded like the first: twice 5 drive and twice 36 experience.
TEST_F(QuestTest, IsPlayedAgainFromItsResult) {
  const auto& details = server.account.details;
  Depart();
  WalkToTheEnd();
  SeeResult("UIRematchButton");
  WalkToTheEnd();
  SeeResult("UINextButton");
  ExpectHome();
  EXPECT_EQ(details.drive, 40);
  EXPECT_EQ(details.charaParameter[0].exp, 72);
}

TEST_F(QuestTest, CanBeGivenUp) {
  const auto& details = server.account.details;
  const int64_t corran = details.corran;
  Depart();
  driver.Press("Left0");
  // Both settings are opened from the pause and left straight for the game, so the pause has to
  // work again each time.
  for (auto* setting : {"UIOptionSettingButton", "UIPlaySettingButton"})
    for (auto* button : {"UIPauseButton", setting, "UIPlayButton"}) driver.Press(button);  // and back at once
  driver.Press("UIPauseButton");
  driver.Press("UIQuestRetireButton");
  // A no leads back to the pause, where the same button asks again.
  driver.Press("UIDialogNoButton");
  driver.Press("UIQuestRetireButton");
  driver.Press("UIDialogYesButton");
  driver.Expect("QUEST FAILED");
  CloseSummary();
  ExpectHome();
  // The drive stays spent, there is no Corran, and the server has closed the order, so the next
  // quest can begin.
  EXPECT_EQ(details.drive, 45);
  EXPECT_EQ(details.corran, corran);
  EXPECT_EQ(server.account.orderedQuest, 0u);
}

// A lost connection leads to the title then, and would cost the quest.
TEST_F(QuestTest, ALatePaymentWaitsForTheLobby) {
  Depart();
  driver.Expect("Boss Distance");
  // The message comes as the platform would send it, in the middle of a quest. The receipt must
  // not go to the server now, but has to be kept for later.
  PlatformFeed::Send(PlatformMessage::OnPurchaseFinishedSuccess, "x,%22ac_100%22,signed,late");
  driver.Wait(2);
  EXPECT_EQ(Calls("AddACAsync"), 0);
  EXPECT_THAT(Preferences::Text("recipt"), testing::HasSubstr("late"));
}

// Whatever answer is late or lost, and whether the server has done its part or not.
TEST_F(QuestTest, IsPaidAndRewardedOnceUnderEveryFault) {
  const auto& details = server.account.details;
  // Counts over both calls and all four faults, because the account goes on from run to run.
  int runs = 0;
  for (const std::string call : {"ReceiveQuestOrderAsync", "QuestResultAsync"}) {
    for (const Fault fault : {Fault::Lost, Fault::Silent, Fault::CutOff, Fault::Half}) {
      SCOPED_TRACE(testing::Message() << call << ", fault " << static_cast<int>(fault));
      Depart();
      // Just the first call of that name is hit, so the repetition gets through. Other names don't
      // touch the flag, as the comparison comes first. Each round assigns a new function and with
      // it a new flag.
      server.fault = [&, isOver = false](const std::string& name) mutable {
        return name == call && !std::exchange(isOver, true) ? fault : Fault::None;
      };
      const bool isAtStart = call == "ReceiveQuestOrderAsync";
      // A fault in the order asks on the field, one in the result after the victory. Win waits for
      // the field, so the first question has to be answered before it.
      if (isAtStart) driver.Press("UIDialogYesButton");
      Win();
      if (!isAtStart) driver.Press("UIDialogYesButton");
      SeeResult("UINextButton");
      ExpectHome();
      ++runs;
      // Runs 1 and 2 leave 45 and 40. The third leaves 50 again, and from then on 5 go each time,
      // down to 25 after the eighth. A second payment or a second reward would show at once.
      EXPECT_EQ(details.drive, 50 - 5 * (runs < 3 ? runs : runs - 3)) << "the third raises the level and fills it";
      EXPECT_EQ(details.charaParameter[0].exp, 36 * runs);
    }
  }
}

// The client's catalogue is older than the files: no attempt helps, and the quest is paid.
TEST_F(QuestTest, IsPlayedWithoutFilesThatHaveChangedMeanwhile) {
  using namespace Contents::AssetBundle;
  constexpr uint32_t oldChecksum = 1;
  TextAsset notes;
  // These are real bundles that can be downloaded. Just their checksum differs from the
  // catalogue's.
  for (auto* name : {"map.andab", "enemy.andab"}) server.files[name] = MakeBundle({{"notes", &notes}});
  Map::Format maps;
  maps.RootPath = "Map/";
  // The map has a row for each of three types, so whichever is asked for leads to the same file.
  for (int type = 0; type < 3; ++type) {
    auto& row = maps.Information.emplace_back();
    row.Number = 310;
    row.Type = type;
    row.Filename = "map";
    row.CRC = oldChecksum;
  }
  Enemy::Format enemies;
  enemies.RootPath = "Enemy/";
  // Every enemy number in the range gets a row, since it isn't known here which of them the quest
  // will place.
  for (uint32_t number = 1; number < 2000; ++number) {
    auto& row = enemies.Information.emplace_back();
    row.Number = Database::CreateMatchingEnemyID(number, 0);
    row.Filename = "enemy";
    row.CRC = oldChecksum;
  }
  ContentFile<Contents::AssetBundleID>()
      .Add(Contents::AssetBundleID::Map, maps)
      .Add(Contents::AssetBundleID::Enemy, enemies)
      .Deploy();
  Depart();
  // Yes tries once more, in vain; no goes on without the file. The quest then has to be playable
  // to its end all the same.
  driver.Press("UIDialogYesButton");
  driver.Press("UIDialogNoButton");  // for the map, and for the enemies too
  WalkToTheEnd();
  SeeResult("UINextButton");
  ExpectHome();
  EXPECT_EQ(server.account.details.charaParameter[0].exp, 36);
  // The catalogue outlives the test. Released, it is not there for the tests that follow.
  Contents::General::Database::Of(Contents::ContentsID::AssetBundle).Release();
}

TEST_F(QuestTest, NothingLiesOverAResultWhoseMapIsMissing) {
  Depart();
  driver.Expect("Boss Distance");
  server.files["lost.andab"] = "no bundle";
  Contents::AssetBundle::Map::Format maps;
  maps.RootPath = "Map/";
  auto& row = maps.Information.emplace_back();
  // The map's number is known only after the departure, so the catalogue is deployed on the field,
  // just before the result asks for the map.
  row.Number = MapManager::GetResourceMapID_Field(Global::quest->MapID);
  row.Filename = "lost";
  ContentFile<Contents::AssetBundleID>().Add(Contents::AssetBundleID::Map, maps).Deploy();
  Win();
  driver.Press("UIDialogNoButton");
  driver.Expect("Experience");
  // Long enough for the notice about slow loading to come up, if something were still waiting for
  // the map.
  driver.Wait(10);
  driver.ExpectGone("This takes longer");
  Contents::General::Database::Of(Contents::ContentsID::AssetBundle).Release();
}

// Whoever doesn't want to ask again begins anew, with what the quest has brought.
TEST_F(QuestTest, AnUnreadableAnswerCostsNoReward) {
  Depart();
  // This fault hits every attempt, so asking again would not help. The server has done its part
  // nevertheless, as the checks below show.
  server.fault = [&](const std::string& name) { return name == "QuestResultAsync" ? Fault::Half : Fault::None; };
  Win();
  driver.Press("UIDialogNoButton");
  driver.Expect("TitleScene");
  EXPECT_EQ(server.account.details.charaParameter[0].exp, 36);
  EXPECT_EQ(server.account.orderedQuest, 0u);
  EXPECT_FALSE(Global::quest->IsQuest);
}

// The warning belongs to the time in which the quest can still be lost: on the field, and as long
// as its result has not been booked. Afterwards the back button asks the ordinary question.
TEST_F(QuestTest, WhoeverWouldLeaveHearsThatHeMayLoseIt) {
  const std::string warning = "you may lose this quest";
  Depart();
  driver.Expect("Boss Distance");
  driver.Back();
  driver.Expect(warning);
  driver.Press("UIBackButtonDialogNoButton");
  driver.ExpectGone(warning);
  server.fault = [](auto& name) { return name == "QuestResultAsync" ? Fault::Lost : Fault::None; };
  Win();
  driver.Expect(warning);
  // Cleared while the question is open, so the repetition that follows is answered.
  server.fault = nullptr;
  driver.Press("UIDialogYesButton");
  driver.Expect("QUEST CLEAR");
  driver.Back();
  driver.Expect("Do you want to quit the game?");
  driver.ExpectGone(warning);
}

// Not every server knows a repeated call again. One that has booked the end tells only that nothing is ordered.
TEST_F(QuestTest, AnEndThatWasBookedBeforeIsNoError) {
  refusals = {"QuestResultAsync 302", "CancelQuestOrder 302"};
  for (const bool isWon : {true, false}) {
    Depart();
    driver.Expect("Boss Distance");
    // On the first call the order is closed and the answer thrown away, as if the server had
    // booked it. The repetition then finds nothing ordered and is refused with 302.
    server.fault = [this, isWon, isLost = false](auto& name) mutable {
      const bool isFirst = name == (isWon ? "QuestResultAsync" : "CancelQuestOrder") && !std::exchange(isLost, true);
      if (!isFirst) return StandIn::Fault::None;
      server.account.orderedQuest = 0;
      return StandIn::Fault::Lost;
    };
    // This decides which call the result scene makes: a victory sends the result, a defeat cancels
    // the order.
    Global::quest->IsQuestClear = isWon;
    Scenes::Load("QuestResultScene");
    driver.Press("UIDialogYesButton");  // send it again
    // After a victory the answer with the numbers is gone, so there is a notice instead of a
    // summary. A defeat has nothing to tell and shows its summary as usual.
    driver.Expect(isWon ? "What it has brought is yours" : "QUEST FAILED");
    isWon ? void(driver.Press("UIDialogCloseButton")) : CloseSummary();
    ExpectHome();
  }
}

// It prefers the bonus that it doesn't have often enough yet. A boss comes out of turn, and an item appears.
TEST_F(QuestTest, WalksByItselfPastEverySurprise) {
  server.account.victories = {{1001001, 0}, {1001002, 0}};
  Depart({.quest = 2});
  driver.Press("UIAutoRunStartButton");
  // Nothing is pressed from the start button to the result, except for what Fight does. The bonus
  // has to be seen first, then the boss's warning, and this one fight ends the quest.
  driver.Expect("Attack: 1");
  driver.Expect("WARNING");
  Fight();
  driver.Expect("QuestResultScene");
  SeeResult("UINextButton");
  // It is the third quest of the area, and winning it opens the next one.
  driver.Press("UINewAreaNext");
  driver.Press("UINextButton");
  ExpectHome();
  EXPECT_EQ(server.account.details.charaParameter[0].exp, 18 * 7);
}

// A count of 1 means one rematch after the first run, so two runs are paid at 3 drive each, and 44
// are left.
TEST_F(QuestTest, RepeatsItselfAsOftenAsThePlayerWants) {
  server.account.victories = {{4001001, 0}};
  Depart({.isSpecial = true});
  GlobalQuest& quest = *Global::quest;
  quest.IsReOrderQuest = true;
  quest.ReOrderCount = 1;
  quest.ReOrderType = 3;
  quest.KeepAutoRematchCount = 0;
  driver.Expect("Again in 3");
  driver.Expect("The automatic rematches are over.");
  EXPECT_EQ(server.account.details.drive, 50 - 2 * 3);
  // Once more, from the result on.
  Global::system->UserData.Chara().optionReOrderParameter = {.reOrderType = 3, .reOrderCount = 1};
  // The first button closes the notice that the series is over. The others lead through the
  // settings, where the repetition is switched on again and saved with one more run.
  for (auto button : {"UIDialogNoButton", "UIAutoRematchButton", "UIDialogYesButton", "UIAutoRematchButton",
                      "ReOrderOnButton", "ReOrderSaveButton"})
    driver.Press(button);
  driver.Expect("Again in 3");
  driver.Expect("The automatic rematches are over.");
  driver.Press("UIDialogNoButton");
  driver.Press("UINextButton");
  ExpectHome();
  // Two runs of the first series and one of the second. A series that went on too long would have
  // ordered more.
  EXPECT_EQ(std::ranges::count(server.served, "ReceiveQuestOrderAsync"), 3);
  EXPECT_EQ(server.account.details.drive, 50) << "the level has risen";
}

TEST_F(QuestTest, ARematchIsRefusedForWhatWaitsInTheLobby) {
  using Info = GlobalQuest::RematchInfo;
  // Each case changes one thing in what the client knows about a rematch. For the box, 301 is just
  // too many: with 300 there is still room, as another test shows.
  const std::pair<const char*, void (*)(Info&)> cases[]{
      {"gifts are waiting", [](Info& info) { info.isLoginBonus = true; }},
      {"news in the lobby", [](Info& info) { info.pops = {{.popID = 5, .rule = 1}}; }},
      {"This quest is over", [](Info& info) { info.QuestEndDateTime = DateTime::Now() - TimeSpan{1}; }},
      {"box is too full", [](Info& info) { info.acceptBoxNum = 301; }}};
  for (auto& [text, change] : cases) {
    SCOPED_TRACE(text);
    Depart();
    Win();
    driver.Press("UIStateSkipButton");
    driver.Expect("UIRematchButton");
    // Changed only when the rematch button is there, as the answer to the result has been taken in
    // by then and can't overwrite it.
    change(Global::quest->rematchInfo);
    driver.Press("UIRematchButton");
    driver.Expect(text);
    driver.Press("UIDialogCloseButton");
    ExpectHome();
  }
}

TEST_F(QuestTest, GiftsThatTheServerCantGiveKeepNobodyFromARematch) {
  // No bonus has been fetched yet, so the lobby asks for it and the server fails. The dialog tells
  // of that once.
  server.account.lastBonus = {};
  server.On([](StandInCall& call, Tarvex::Common::O::Response::GetLoginBonusResponse&) {
    call.result = ResultID::FAILED_DB_ERROR;
  });
  Open("LobbyScene");
  driver.Press("UIDialogCloseButton");
  Depart();
  Win();
  driver.Press("UIStateSkipButton");
  driver.Expect("UIRematchButton");
  // The same flag refuses a rematch elsewhere. Here the lobby could not give the gifts either, so
  // the player must not be sent there for them.
  Global::quest->rematchInfo.isLoginBonus = true;
  driver.Press("UIRematchButton");
  driver.Expect("Boss Distance: 300");
}

TEST_F(QuestTest, DriveForARematchCanBeBought) {
  // Enough for one run, which leaves 4 where 5 are needed. The purchase adds 50 to make 54, and
  // the rematch brings it down to 49.
  server.account.details.drive = 9;
  Depart();
  *Global::acShop = {};  // the lobby has missed its prices
  Win();
  SeeResult("UIRematchButton");
  driver.Press("UIDialogACButton");
  driver.Press("UIDialogCloseButton");
  driver.Expect("drive 5 of 54");
  Global::quest->rematchInfo.acceptBoxNum = 300;  // there is still room
  driver.Press("UIRematchButton");
  driver.Expect("FieldScene");
  driver.Expect("Boss Distance: 300");
  EXPECT_EQ(server.account.details.drive, 49);
}

// The second row on the left holds a meeting instead of a fight, so two steps bring the player to
// the boss. The request itself goes out in the lobby.
TEST_F(QuestTest, WhomeverThePlayerMeetsCanBeAskedToBeHisFriend) {
  Depart();
  driver.Press("Left0");
  driver.Press("Left0");
  ExpectSeenFirst("You meet another player", "UIFriendButton");
  driver.Press("UIFriendButton");
  driver.Expect("You have asked");
  driver.Expect("Boss Distance: 100");
  Open("LobbyScene");
  driver.Wait(3);
  EXPECT_EQ(Calls("FriendRequest"), 1);
}

TEST_F(QuestTest, ARepeatedQuestPassesWhomeverItMeets) {
  Depart();
  driver.Press("Left0");
  driver.Press("Left0");
  // Set after the two steps, which the test takes itself. From here on the meeting has to end and
  // the boss's battle to begin without a touch, and nobody is put on the list of requests.
  Global::quest->IsReOrderQuest = true;
  driver.Expect("Katherine");
  driver.Expect("BattleScene");
  EXPECT_TRUE(Global::questFriend->RequestFriendList.empty());
}

TEST_F(QuestTest, WhoRefusesFriendshipKeepsNobodyElseFromBeingAsked) {
  int asked = 0;
  server.On([&asked](StandInCall& call, Tarvex::Common::O::Response::FriendRequestResponse&) {
    // Just the first request is refused. The second has to go out all the same.
    if (++asked == 1) call.result = 400;  // nobody knows him any more
  });
  Global::questFriend->RequestFriendList = {server.account.guests[0].userno, server.account.guests[1].userno};
  // The second guest is noted here as well as in the list. Two calls, not three, show that he is
  // asked once.
  GlobalFriend& companion = *Global::friend_;  // who was asked on the way already
  companion.isFriendRequest = companion.IsGests = true;
  companion.Personal.UserNO = server.account.guests[1].userno;
  Open("LobbyScene");
  driver.Press("UIDialogCloseButton");
  driver.Wait(3);
  EXPECT_EQ(Calls("FriendRequest"), 2);
}

TEST_F(QuestTest, WhoHasAskedThePlayerBeforeBecomesHisFriend) {
  const auto friends = server.account.friends.size();
  // Without a request from somebody there would be no first entry to read below.
  ASSERT_FALSE(server.account.receivedRequests.empty());
  Global::questFriend->RequestFriendList = {static_cast<int>(server.account.receivedRequests[0].userno)};
  Open("LobbyScene");
  driver.Wait(3);
  EXPECT_EQ(server.account.friends.size(), friends + 1);
}

TEST_F(QuestTest, ARefusedOrderLeadsBack) {
  refusals = {"ReceiveQuestOrderAsync 301"};
  Depart();
  // The lobby has told the client of 50, so it believes that it can pay. The order goes out after
  // this line and finds 4 where 5 are needed. A refusal takes nothing.
  server.account.details.drive = 4;
  driver.Press("UIDialogCloseButton");
  ExpectHome();
  EXPECT_EQ(server.account.details.drive, 4);
}

TEST_F(QuestTest, ACompanionWhoHasGoneCostsNothing) {
  refusals = {"GetSupportUserInfo 316"};
  // Nobody has this number. The companion can't be fetched, and the full drive shows that the
  // quest wasn't paid.
  Depart({.companion = 999});
  driver.Press("UIDialogCloseButton");
  ExpectHome();
  EXPECT_EQ(server.account.details.drive, 50);
}

namespace {
// Takes the way through the lobby's own buttons instead of choosing the quest by hand. The raid
// has to be in the account before the lobby opens, or there is no button for it.
struct RaidJourney : QuestTest {
  void Depart() {
    server.account.lastBonus = DateTime::Now();  // it is not told
    server.account.raids = {{.quest = 3001001, .found = DateTime::Now()}};
    Open("LobbyScene");
    for (auto* button : {"UIGotoRaidQuestButtonOn", "Drake at the Gate", "UIFellowButton0", "UIGotoQuestFieldButton"})
      driver.Press(button);
  }
};
}  // namespace

// The raid is paid when the player asks for help.
TEST_F(RaidJourney, GoesOnWithoutAFriendWhoHasGone) {
  // The request for help reaches a player whom the server no longer knows. The raid goes on alone
  // after the notice.
  server.On([](StandInCall& call, Tarvex::Common::O::Response::ReliefRequestResponse&) {
    call.result = ResultID::FAILED_COMMUNITY_NOT_FOUND_USERNO;
  });
  Depart();
  driver.Expect("The player was not found.");
  driver.Press("UIDialogCloseButton");
  driver.Expect("Nobody has hurt it yet");
}

TEST_F(RaidJourney, LeadsToItsRewardWhenNoOtherIsLeft) {
  Depart();
  driver.Press("UIMiravelBalloonCollision");
  driver.Expect("Boss Distance");
  // As if others had beaten the boss meanwhile. The result is entered without a fight and still
  // has to give the player his share.
  Global::quest->IsKilledRaidBoss = true;
  Scenes::Load("QuestResultScene");
  driver.Press("UIStateSkipButton");
  driver.Expect("Here is your share!");
}

TEST_F(QuestTest, ABorrowedCharacterIsGivenBackHoweverTheQuestEnds) {
  // Naming a refusal here doesn't cause it: the first departure gets through. The second is
  // refused because the drive is taken away.
  refusals = {"ReceiveQuestOrderAsync 301"};
  // The character is lent after Depart has chosen the quest, but before the field has started and
  // taken it over. Its 777 can't be mistaken for the player's own 500.
  const auto depart = [&] {
    Depart();
    auto lent = New<Parameter::Quest::EventBattleCharaInfo>();
    lent->chara = New<Tarvex::Common::O::Character::CharaBasicInfo>();
    lent->charaParameter = New<Tarvex::Common::O::Character::CharaParameter>();
    lent->charaParameter->hp = 777;
    Global::quest->GetCurrentQuestSummary()->eventBattleCharaInfo = {lent};
    Global::quest->IsEventBattleQuest = true;
  };
  const int& hp = Global::player->PointMaximum.HP;
  depart();
  driver.Expect("Boss Distance");
  EXPECT_EQ(hp, 777);
  // Goes past the result, so the character has to be given back without it.
  Scene::scene->ChangeScene("TitleScene");  // as after an error
  driver.Expect("TitleScene");
  EXPECT_EQ(hp, 500);

  // The quest that was broken off is still ordered. It is closed by hand, or it would stand in the
  // way of the next order.
  server.account.orderedQuest = 0;
  depart();
  server.account.details.drive = 0;
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  EXPECT_EQ(hp, 500);
}

namespace {
// Survival quests have their own list, field scene and saved state. This Depart does for them what
// the journey's does for the others, and nobody comes along.
struct SurvivalQuestTest : QuestTest {
  void Depart() {
    Open("LobbyScene");
    const auto reply = Await(Api::SBattleQuestList(1));
    GlobalQuest& quest = *Global::quest;
    quest.SurvivalQuestArea = SurvivalQuestSerializer::Area::SetupParameter(*reply);
    quest.IsNeedsLobbySurvivalQuest = true;
    quest.SelectQuestIdx = 0;
    quest.QuestStart(Definition::UrgentType::None, false, quest.CalcQuestStartType());
    // A companion from an earlier choice would otherwise be taken along.
    Global::friend_->nSelectedPlayerUserNo = -1;
    Global::system->IsReceiveQuestOrder = true;
    Scenes::Load("SurvivalFieldScene");
  }
  // Asked anew each time, because LoadUserData reads the data again and an older reference might
  // no longer belong to it.
  SaveData::SurvivalData& Saved() { return Global::system->UserData.Chara().survivalData; }
};
}  // namespace

// Through two phases with a purchase, away, back into the third one, and home with what it has brought.
TEST_F(SurvivalQuestTest, GoesOnWhereItWasInterruptedAndIsRewardedOnce) {
  const int64_t corran = server.account.details.corran;
  Depart();
  driver.Expect("BattleScene");
  driver.Expect("Before phase 1");
  driver.Press("Effect_01");
  driver.Press("UIPurchaseButton");
  driver.Expect("Strength 5％");
  driver.Expect("Your points: 0 points");
  // A function, because the battle after the return has a new character. The skill has to give it
  // the same strength again.
  const auto strength = [] {
    return Global::playerManager->playerCharacter->ActBattle.battleParameter.m_AtkParam.m_StoreSkillAttackRatio;
  };
  const float bought = strength();
  EXPECT_GT(bought, 1);
  driver.Press("SwitchingButton");  // takes the place of the battle's buttons, which come back
  driver.Press("UIStopPurchaseButton");
  driver.Press("UIAutoAttackStartButton");
  ExpectSeenFirst("What has brought most", "UICloseButton");
  driver.Press("UICheckAllButton");
  for (auto* button : {"UICloseButton", "UICloseButton", "UIStopPurchaseButton", "UICloseButton"}) driver.Press(button);
  driver.Expect("Before phase 3");
  EXPECT_EQ(Saved().battle.phase, 3);
  EXPECT_EQ(Saved().battle.shopBuyCount, 1);
  // Throws away what is merely in memory, so what follows rests on what was saved.
  Global::system->LoadUserData();  // the game was closed
  Saved().battle.point = 0;        // whoever has enough for another skill is asked about it first
  // Halved in the saved state and kept for the comparison below. Whoever came back with full HP
  // would be above it.
  const int hp = Saved().battle.currentHP /= 2;

  server.account.lastBonus = DateTime::Now();  // it is not told
  Open("LobbyScene");
  driver.Press("UIDialogYesButton");  // the player wants to go on
  driver.Expect("BattleScene");
  driver.Expect("Phase 3");
  EXPECT_TRUE(Global::quest->IsSurvivalResume);
  EXPECT_LE(Global::questPlayer->GetCurrentHP(), hp);
  EXPECT_EQ(strength(), bought);
  EXPECT_EQ(server.account.details.extraDrive, server.account.details.maxExtraDrive - 1);  // paid once
  driver.Press("UIStopButton");
  driver.Press("UIQuestRetireButton");
  driver.Press("UIDialogYesButton");
  CloseSummary();
  // Once the server has answered, nothing is left to go on with.
  EXPECT_EQ(Saved().battle.phase, 0);
  driver.Expect("Oak Blade");
  driver.Press("UIDialogCloseButton");
  driver.Press("UINextButton");
  ExpectHome();
  EXPECT_GT(server.account.details.corran, corran);
  EXPECT_GT(server.account.survivalScore, 0);
}

// The game was closed while the battle was loaded, and opened again some days later. It begins like any other then, and
// isn't paid again.
TEST_F(SurvivalQuestTest, IsPaidOnceEvenIfItsBattleHasNotBegun) {
  Depart();
  while (!Saved().field.survival) driver.Frame();
  // The order is saved already, but no phase is. This is the state between the payment and the
  // first battle.
  Global::system->LoadUserData();
  EXPECT_EQ(Saved().battle.phase, 0);
  // Static, so that the function below can read it without a capture. The clock then stands still
  // at this moment.
  static const DateTime now = DateTime::UtcNow().AddDays(3);
  SetDateTimeSource([] { return now; });
  // A shared pointer calls its deleter even for null, so the real clock comes back however the
  // test ends. A unique pointer would not do that.
  const auto restore = std::shared_ptr<void>(nullptr, [](void*) { SetDateTimeSource(nullptr); });
  // It has to follow the change of the clock, or the bonus would be three days old and due again.
  server.account.lastBonus = DateTime::Now();  // it is not told
  Open("LobbyScene");
  driver.Press("UIDialogYesButton");
  driver.Expect("Before phase 1");
  // No battle had begun, so this is a start and not a return. The drive has filled up in the three
  // days; a second payment would leave one less.
  EXPECT_FALSE(Global::quest->IsSurvivalResume);
  EXPECT_EQ(server.account.details.extraDrive, server.account.details.maxExtraDrive) << "it has come back";
  EXPECT_EQ(Saved().battle.phase, 1);
}

TEST_F(SurvivalQuestTest, KeepsNobodyFromTheNextWhoDoesNotWantToGoOn) {
  server.account.lastBonus = DateTime::Now();  // it is not told
  Depart();
  driver.Expect("Before phase 1");
  Open("LobbyScene");
  ExpectSeenFirst("You have left a survival quest", "UIDialogNoButton");
  // A no gives up the old quest, and the lobby becomes usable. Both quests are paid in the end,
  // hence two less.
  driver.Press("UIDialogNoButton");
  driver.Expect("UIGotoQuestButton");
  Depart();
  driver.Expect("Before phase 1");
  EXPECT_EQ(server.account.details.extraDrive, server.account.details.maxExtraDrive - 2);
}

// Otherwise whoever gives up on a bad line has fought for nothing.
TEST_F(SurvivalQuestTest, IsOfferedAgainUntilTheServerKnowsItsEnd) {
  refusals = {"SBattleQuestResultAsync 302"};
  // The shop before the phase has to be closed first; only then can the battle be stopped and
  // given up.
  const auto giveUp = [&] {
    for (auto* button : {"UIStopPurchaseButton", "UIStopButton", "UIQuestRetireButton", "UIDialogYesButton"})
      driver.Press(button);
  };
  Depart();
  giveUp();
  driver.Expect("QuestResultScene");
  // The result scene is there, but the server hasn't answered yet. If the state were cleared this
  // early, a lost answer would leave nothing to offer again.
  EXPECT_EQ(Saved().battle.phase, 1) << "it isn't known yet";
  driver.Expect("Experience");
  EXPECT_EQ(Saved().battle.phase, 0);

  Depart();
  driver.Expect("Before phase 1");
  // The server now refuses the end, because nothing is ordered. That also means it knows it, so
  // the saved state has to go.
  server.account.orderedQuest = 0;  // it was booked when the answer got lost
  giveUp();
  driver.Press("UIDialogCloseButton");
  ExpectHome();
  EXPECT_EQ(Saved().battle.phase, 0);
}

TEST_F(SurvivalQuestTest, ItsResultIsSentAgainWhenTheAnswerWasLost) {
  server.account.lastBonus = DateTime::Now();  // it is not told
  const int64_t corran = server.account.details.corran;
  Depart();
  driver.Press("UIStopPurchaseButton");
  // Lost on every attempt, until the fault is cleared on the title.
  server.fault = [](auto& name) { return name == "SBattleQuestResultAsync" ? Fault::Lost : Fault::None; };
  for (auto* button : {"UIStopButton", "UIQuestRetireButton", "UIDialogYesButton"}) driver.Press(button);
  driver.Press("UIDialogNoButton");
  driver.Expect("TitleScene");
  server.fault = nullptr;
  Global::system->LoadUserData();
  // What was fought in time still counts: the end of the quest's term must not keep its result
  // from being sent.
  Global::system->UserData.Chara().survivalData.field.survival->questEndDate = DateTime::Now();  // it is over by now
  LogIn();
  // The login brings the account anew, so what the journey has set at its start is set again.
  Global::account->Account->passedNewTutorial = true;
  Open("LobbyScene");
  driver.Press("UIDialogYesButton");
  driver.Expect("QuestResultScene");
  CloseSummary();
  // The quest leads straight to its result, without a battle. One run on the server shows that it
  // was booked once.
  EXPECT_FALSE(Saved().field.survival);
  EXPECT_GT(server.account.details.corran, corran);
  EXPECT_EQ(server.account.survivalRuns, 1);
}

TEST_F(SurvivalQuestTest, GoesOnWithoutACompanionWhoHasGone) {
  refusals = {"GetSupportUserInfo 316"};
  Depart();
  driver.Expect("Before phase 1");
  auto& record = Global::system->UserData.Chara().survivalReturnData;
  // Both lines read the friend, so they have to come before the list is emptied. The saved quest
  // then names somebody whom the server no longer finds.
  record.selectedPlayerUserNo = server.account.friends[0].userno;
  record.friendSummaryData = SaveData::UserData::ConvertFriendSummaryData(server.account.friends[0]);
  server.account.friends.clear();
  server.account.lastBonus = DateTime::Now();  // it is not told
  Open("LobbyScene");
  driver.Press("UIDialogYesButton");
  driver.Expect("Before phase 1");
  EXPECT_EQ(Global::friend_->Companion, 0);
}

TEST_F(SurvivalQuestTest, ShowsWhatItHasBroughtAndWhatWasAdded) {
  using namespace Tarvex::Common::O;
  server.On([](StandInCall& call, Response::SBattleQuestResultResponse& reply) {
    reply.charaParameter = call.account.details.charaParameter;
    for (const auto type : {Quest::ResultType::SBattleResultDrop, Quest::ResultType::SBattleAppendItem}) {
      // Taken before the row is added, as the size grows with it: the find gets item 13, Oak
      // Blade, and the addition item 14, Grey Blade.
      const std::size_t place = 13 + reply.resultItems.size();
      static_cast<Item::CharaItemCommon&>(reply.resultItems.emplace_back()) = MakeFirstItems()[place];
      reply.resultItems.back().resultType = type;
    }
  });
  Depart();
  driver.Expect("BattleScene");
  Global::quest->SurvivalResult = New<Parameter::Quest::SurvivalResult>();
  Global::quest->SurvivalResult->Score = 12;
  // In hundredths: 12 points times 250 make 30.
  Global::quest->SurvivalQuestArea->questList[0].rule->scoreMagni = 250;
  Global::quest->IsQuestClear = true;
  Scenes::Load("QuestResultScene");
  CloseSummary();
  driver.Expect("Score: 30");  // two and a half times as many
  driver.Expect("Oak Blade");
  driver.Press("ItemIcon_01");
  driver.Press("UICloseButton");  // of its details
  driver.Expect("Score: 30");
  driver.ExpectGone("Grey Blade");
  // Finds and additions are two lists, one after the other. The button skips the one that is
  // shown, so the second still has to be seen.
  driver.Press("UIStateSkipButton");  // only this list
  driver.Expect("Grey Blade");
  driver.Press("ItemIcon_01");
  driver.Expect("Back");
  driver.Press("UIStateSkipButton");
  driver.Press("UINextButton");
  driver.Expect("LobbyScene");
}

TEST_F(SurvivalQuestTest, IsPlayedAgainWhereverTheNewListHasIt) {
  Depart();
  driver.Expect("BattleScene");
  auto quests = Global::quest->SurvivalQuestArea->questList;
  quests.resize(1);
  const int played = quests[0].questId;
  // Another quest is put in front, so the played one moves from place 0 to 1. Whoever kept the
  // place instead of the number would start the wrong one.
  quests.insert(quests.begin(), quests[0])->questId = played + 1;
  // Holds the list by reference: what is removed from it later is gone from the server's next
  // answer too.
  server.On([&quests](StandInCall&, Tarvex::Common::O::Response::SBattleQuestListResponse& reply) {
    reply.questList = quests;
  });
  const auto playAgain = [this] {
    Global::quest->SurvivalResult = New<Parameter::Quest::SurvivalResult>();
    Global::quest->IsQuestClear = true;
    Scenes::Load("QuestResultScene");
    CloseSummary();
    driver.Press("UIRematchButton");
  };
  playAgain();
  driver.Expect("BattleScene");
  EXPECT_EQ(Global::quest->GetCurrentSurvivalQuest()->questId, played);
  // The played quest is the last, so just the other one is left. There is nothing to play again
  // then, and the notice leads to the lobby.
  quests.pop_back();
  playAgain();
  driver.Press("UIDialogCloseButton");  // it is over
  driver.Expect("LobbyScene");
}

TEST_F(SurvivalQuestTest, CanGiveWayToTheTitleAtAnyTime) {
  Depart();
  driver.Press("UIStopPurchaseButton");
  driver.Press("UIAutoAttackStartButton");
  // Called while the battle is still running by itself, without a pause or a result before it.
  Global::comm->GotoTitleScene();
  driver.Expect("TitleScene");
}
