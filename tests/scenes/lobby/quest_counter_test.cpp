/*
 * Plays the quest counter through as a player would: pages are opened and controls pressed by
 * name, and the texts, the global state and the calls that reached the server are then compared.
 * Server data is usually shaped before the counter is entered, while changes to lists already
 * loaded have to wait until a page shows that they have come. QuestCounterTest gives the way in,
 * and RaidTest adds raids that its reply handler reads anew for each request, so a test can alter
 * them between two updates. Two plain tests check the order of chapters and of companions without
 * any scene.
 */
#include "net/messages/quest_counter.hpp"

#include "definitions/global.hpp"
#include "definitions/scene_request.hpp"
#include "engine/platform.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "model/quest/event_battle_chara_info.hpp"
#include "model/quest/survival_area.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/event_battle.hpp"
#include "net/messages/friend_item.hpp"
#include "net/messages/tower.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/quest_counter/companions.hpp"
#include "scenes/lobby/quest_counter/quest_category.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/quests.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "status/palette_status.hpp"
#include "ui/quick_menu.hpp"

using Definition::Scene::Request;
using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;

struct QuestCounterTest : LobbyScreen {
  // The lobby is opened on the first call alone. Later calls go straight to the quest scene from
  // wherever the player is, so a test can come back as often as it likes within one session.
  void Enter(Request request = Request::OrderVessa) {
    if (!isThere_) Open("LobbyScene");
    isThere_ = true;
    // Set again on each entry, so a test that wants it false has to change it after calling this.
    Global::system->IsCommunication = true;
    Global::account->Account->passedNewTutorial = true;
    Global::system->SetTutorialProgress(5, false);
    // Has to be written before the scene is opened, because the request decides which page or
    // category the scene begins with.
    Scene::request = request;
    Open("LobbyQuestScene");
  }
  void Press(std::initializer_list<const char*> controls) {
    for (auto* control : controls) driver.Press(control);
  }
  // Fills in by hand what choosing a survival quest would leave behind: an area with one quest,
  // the index of that quest and the flag that asks for it. Call it before Enter with
  // DirectGoToQuestCounterFriend, which skips the pages where an area and a quest are chosen.
  static void PrepareSurvival() {
    auto& quest = *Global::quest;
    quest.SurvivalQuestArea = New<Parameter::SurvivalQuest::Area>();
    quest.SurvivalQuestArea->questList.emplace_back().questTitle = "Last Stand";
    quest.SelectQuestIdx = 0;
    quest.IsNeedsLobbySurvivalQuest = true;
  }

 private:
  bool isThere_ = false;
};

TEST_F(QuestCounterTest, LeadsFromTheAreaToTheField) {
  for (const char* friend_ : {"UIFellowButton0", "UIFellowButton1"}) {  // and a second time
    Enter();
    driver.Expect("Whispering Woods");
    Press({"UIQuestButton_0", "UIQuestButton_0", friend_});
    driver.Expect("FinalPreparation");
    Press({"UIRecommendEquipmentButton", "UIGotoQuestFieldButton"});
    driver.Expect("FieldScene");
    // These globals are what the field is handed. The friend's number is kept in two places, and
    // both have to name the same person.
    EXPECT_TRUE(Global::system->IsReceiveQuestOrder);
    EXPECT_EQ(Global::quest->GetCurrentQuestNo(), 1001001u);
    EXPECT_EQ(Global::quest->QuestType, GlobalQuest::QuestStartType::Story);
    EXPECT_EQ(Global::friend_->nSelectedPlayerUserNo, Global::quest->friendSummary->userno);
    EXPECT_NE(server.account.details.palettes.at(0).weapon, 0);  // it has heard of the weapon
  }
  EXPECT_EQ(Global::quest->friendSummary->charaname, "Charles");
  // Two passes make four requests, so the list from the first pass is not used again in the
  // second.
  EXPECT_EQ(Calls("GetFriendSummaryList"), 4);  // whoever has come along rests
}

TEST_F(QuestCounterTest, MarksStoriesThatThePlayerHasFinished) {
  for (auto& area : StandInAreas())
    if (area.list == GetQuestType::Vessa)
      for (auto& quest : area.quests) server.account.victories.push_back({quest.number, 0});
  Enter();
  driver.Expect("Whispering Woods");
  EXPECT_TRUE(Global::quest->GetStoryCompleteFlag(Definition::AreaSelectCategory::Vessa));
  Press({"UIQuestButton_0", "UIQuestButton_0"});  // the area, and its first quest, which has few medals
  driver.Expect("☆S");
}

TEST_F(QuestCounterTest, LeadsToTheNextSeasonWhenItHasBegun) {
  for (auto& area : StandInAreas())
    if (area.list == GetQuestType::StoryEp1)
      for (auto& quest : area.quests) server.account.victories.push_back({quest.number, 0});
  Enter();
  using enum Definition::AreaSelectCategory;
  // Both passes send the same request with the same victories. The newest chapter alone makes the
  // difference: with 1 the player stays in NewStory, with 2 he is taken on to Season2.
  for (auto [newest, season] : {std::pair(1, NewStory), {2, Season2}}) {
    Global::quest->StoryReleaseChapterNo = newest;
    // Set anew in each pass, so that the second entry counts as a first one too.
    Global::quest->isFirstAccess = true;
    Enter(Request::OrderNewStory);
    driver.Wait(1);
    EXPECT_EQ(Global::quest->SelectAreaCategory, season);
  }
}

TEST_F(QuestCounterTest, EveryCategoryKeepsItsPlace) {
  Enter(Request::OrderNewStory);
  driver.Wait(1);
  const auto& quest = *Global::quest;
  // Looks the area up afresh at each call. Should no area be chosen, an index of -1 becomes a huge
  // number in the cast, and at() throws instead of reading outside the list.
  const auto chosen = [&] { return quest.AreaList.at(static_cast<std::size_t>(quest.SelectAreaIdx))->AreaNO; };
  // Places gives indexes into AreaList, and the buttons carry the same numbers. The last place is
  // taken so that the choice is made by the press and not by whatever the page begins with.
  const auto places = QuestCategory::Of(Definition::AreaSelectCategory::NewStory).Places(quest.AreaList, {});
  driver.Press("UIQuestButton_" + std::to_string(places.back()));
  const uint32_t area = chosen();
  Press({"UIReturnButton", "button_3"});
  driver.Wait(1);
  // The other category must have a choice of its own. Without this check the test would also pass
  // if button_3 had done nothing.
  EXPECT_NE(chosen(), area);
  driver.Press("button_2");
  driver.Wait(1);
  EXPECT_EQ(chosen(), area);
}

TEST(QuestCategory, ChaptersStandByTheirNumbers) {
  Parameter::Quest::AreaList areas;
  // The numbers are out of order on purpose. Series 50210 takes in 50211 to 50213, which stand at
  // indexes 3, 0 and 2, and leaves out 50221 at index 1. The highest chapter comes first, hence 2,
  // 0, 3.
  for (const uint32_t number : {50212, 50221, 50213, 50211}) {
    areas.push_back(New<Parameter::Quest::Area>());
    areas.back()->AreaNO = number;
    areas.back()->Category = Definition::AreaCategory::ClassLimitation;
  }
  const auto& series = QuestCategory::Of(Definition::AreaSelectCategory::SeriesStory);
  EXPECT_THAT(series.Places(areas, {.series = 50210}), testing::ElementsAre(2, 0, 3));
}

// Some servers tell the number of the item only.
TEST_F(QuestCounterTest, TellsWhatAQuestIsKnownForAndWhatItsEnemiesFear) {
  Enter();
  driver.Expect("Whispering Woods");
  // Written into the lists that the page has already loaded, which is why the test first waits for
  // an area to be shown. The name Ember is given nowhere here, so it has to be found by the item's
  // number.
  for (auto& area : Global::quest->AreaList)
    for (auto& quest : area->QuestList) {
      quest->PickupItemMasterNo = MakeChip("Ember", 1).masterno;
      quest->IsEffectiveAttrSecrecy = quest->IsEffectiveAttrFire = true;
    }
  driver.Press("Whispering Woods");
  driver.Expect("Ember");
  driver.Expect("Weak point: Fire");
}

TEST_F(QuestCounterTest, TellsWhichClassAQuestIsFor) {
  Enter();
  driver.Expect("Whispering Woods");
  // Has to be set before the area is opened, since the page with its quests is what tells the
  // limit.
  Global::quest->AreaList[0]->QuestList[0]->ClassLimit = Definition::VessaClass::Bouncer;
  driver.Press("UIQuestButton_0");
  driver.Expect("Only for ");
}

TEST_F(QuestCounterTest, TheQuickMenuLeadsAwayFromEveryPage) {
  // Each entry leads one page deeper than the one before. The first is empty because the counter
  // already stands on the page of areas. A pass with pages = 3 therefore presses the first three
  // entries and leaves from the page of friends.
  const std::vector<std::vector<const char*>> ways{
      {}, {"UIQuestButton_0"}, {"UIQuestButton_0"}, {"UIFellowButton0"}, {"UILinkSkillButton"}};
  for (std::size_t pages = 1; pages <= ways.size(); ++pages) {
    Enter();
    driver.Expect("Whispering Woods");
    for (std::size_t i = 0; i < pages; ++i)
      for (auto* control : ways[i]) driver.Press(control);
    driver.Wait(1);
    OrderToLeave("LobbyChipDepotScene");
    driver.Expect("LobbyChipDepotScene");
  }
}

TEST_F(QuestCounterTest, TheWayBackLeadsThroughTheSamePages) {
  Enter();
  // Goes as far as the final preparation, turns to the next palette there and takes one step back.
  // The server must know of the new palette by then, although no quest has been started.
  Press({"UIQuestButton_0", "UIQuestButton_0", "UIFellowButton0", "PagingButtonR", "UIReturnButton"});
  driver.Expect("LobbyQuestScene: Friend");
  EXPECT_EQ(server.account.details.selectPaletteNo, 1);  // stays chosen
  driver.Press("UIReturnButton");
  driver.Expect("QuestSelect2");
  driver.Press("UIReturnButton");
  driver.Expect("AreaSelect");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
}

TEST_F(QuestCounterTest, TheDriveHasToSuffice) {
  constexpr int cost = 5;
  // With enough drive the friends appear. With 4 of at most 5, one point is missing that time can
  // bring back, so a dialog opens. With a maximum of 4, the cost of 5 can never be reached, and
  // the player is told so.
  struct {
    int drive, most;
    const char* expected;
  } cases[]{{cost, 100, "Grace"}, {cost - 1, cost, "UIDialog"}, {cost - 1, cost - 1, "Too much drive"}};
  for (auto& [drive, most, expected] : cases) {
    Enter();
    Global::player->PointCurrent.DP = 0;
    Global::player->PointMaximum.DP = most;
    // Drive is given as the time until it is full, while the stored points stay at zero. For 5 of
    // 100 that is 95 times the seconds one point takes, which leaves 5 points to spend.
    Global::account->Account->UpdateRequiredToMaxDrive((most - drive) * Definition::GameSetting::DriveRecoverySec);
    Press({"UIQuestButton_0", "UIQuestButton_0"});
    driver.Expect(expected);
  }
}

TEST_F(QuestCounterTest, AFailedListLeadsToTheTitleAndAnEmptyOneToTheLobby) {
  // The reply is left as it is, so the call succeeds with an empty list. This must be told apart
  // from the failed call further down, which leads to another scene.
  server.On([](StandInCall&, GetQuestListResponse&) {});
  Enter();
  driver.Expect("No areas");
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  // Takes the place of the handler set above for the same kind of reply.
  server.On([](StandInCall& call, GetQuestListResponse&) { call.result = 999; });
  Enter();
  driver.Press("UIDialogCloseButton");
  driver.Expect("TitleScene");
}

TEST_F(QuestCounterTest, WhoeverFindsNobodyGoesAlone) {
  server.account.friends.clear();
  // Guests have to go as well, since they would otherwise be offered in place of friends.
  server.account.guests.clear();
  server.account.details.palettes.at(0).weapon = 0;
  Enter();
  Press({"UIQuestButton_0", "UIQuestButton_0", "UIGoAloneButton", "UIGotoQuestFieldButton"});
  driver.Expect("Unarmed");
  driver.Press("UIDialogYesButton");
  driver.Expect("FieldScene");
  // No player is meant by -1. A number left over from an earlier quest would send somebody along.
  EXPECT_EQ(Global::friend_->nSelectedPlayerUserNo, -1);
}

TEST_F(QuestCounterTest, ARefusedWeaponSendsNobodyOutUnarmedUnasked) {
  server.account.details.palettes.at(0).weapon = 0;
  server.On([](StandInCall& call, ChangeMobilePaletteResponse&) { call.result = ResultID::FAILED_ITEM_NOT_HAVING; });
  Enter();
  // The recommended weapon is at first chosen on the player's side alone. The server refuses it on
  // departure, and the player agrees to go on with what he had, which is no weapon at all. The
  // next attempt must therefore ask about going unarmed.
  Press({"UIQuestButton_0", "UIQuestButton_0", "UIFellowButton0", "UIRecommendEquipmentButton"});
  Press({"UIGotoQuestFieldButton", "UIDialogCloseButton", "UIDialogYesButton"});  // without what was refused
  driver.Press("UIGotoQuestFieldButton");
  driver.Expect("Unarmed");
}

TEST_F(QuestCounterTest, WhoStaysAfterAllDepartsForWhatHeHasChosen) {
  server.On([](StandInCall& call, ChangeMobilePaletteResponse&) { call.result = ResultID::FAILED_ITEM_NOT_HAVING; });
  Enter(Request::OrderNewStory);
  Press({"button_3", "UIQuestButton_1", "UIQuestButton_0", "UIFellowButton0"});
  // Read before the quick menu is used, so that a way to the emergency quest which is broken off
  // cannot replace the chosen quest unnoticed.
  const uint32_t chosen = Global::quest->GetCurrentQuestNo();
  Global::quickMenu->uiParameter.isEmergency = true;
  // Turning to another palette gives the server something to refuse. The refusal comes while the
  // player is already leaving, and his No has to keep him on the page he was on.
  Press({"PagingButtonR", "UIQuickMenuButton", "UIGotoQuestButton", "UIGotoEmergencyButton"});
  Press({"UIDialogCloseButton", "UIDialogNoButton"});  // he keeps what was refused
  driver.Expect("FinalPreparation");
  EXPECT_EQ(Global::quest->GetCurrentQuestNo(), chosen);
}

TEST_F(QuestCounterTest, FriendsLendChipsWithThoseUnderThem) {
  using namespace Tarvex::Common::O::Item;
  const auto own = MakeAllChips().at(4);  // has a technique
  // Refers to an object that own holds, so own has to outlive it. The cast throws if the chip
  // carries parameters of another type.
  const auto& known = dynamic_cast<const ChipExParams&>(*own.exparams);
  const auto extras = New<FriendChipExParams>();
  extras->abilityid = known.abilityid;
  extras->element = known.element;
  extras->boostSkill = known.boostSkill;
  extras->leveluptable = extras->paramuptable = 1;
  FriendItemCommon lent;
  lent.masterno = own.masterno;
  lent.icon = own.icon;
  lent.param0 = own.param0;
  lent.itemno = 1;
  lent.exparams = Ref<FriendItemExParams>(extras);
  auto& friend_ = server.account.friends.at(0);
  // The first sign comes back as a full-width one, so a name that looks like markup is shown as
  // text and does not change the size of the letters.
  friend_.charaname = "<size=99>Grace";
  friend_.boostedChip = New<FriendItemCommon>(lent);
  friend_.childrenChips = {lent, lent};
  // With a single friend left, UIFellowButton0 is sure to be the one who lends these chips.
  server.account.friends.resize(1);
  Enter();
  Press({"UIQuestButton_0", "UIQuestButton_0"});
  driver.Expect("＜size=99>Grace");
  driver.Press("UIChildChipButton01", 1);
  driver.Expect("The ghost uses the technique");
  Press({"UICloseButton", "UIFellowButton0", "UIRecommendEquipmentButton", "Palette4", "UICloseButton", "Palette5"});
  driver.Expect("Grove");  // beside the player's own
}

TEST_F(QuestCounterTest, WhatAFriendLendsCountsBeforeTheQuest) {
  Enter();
  Press({"UIQuestButton_0", "UIQuestButton_0", "UIFellowButton0"});
  // Works the figures out anew at each call, so the same expression can be read before and after
  // the friend is changed.
  const auto figures = [] { return GameCalc::PaletteStatus(true).Attribute; };
  // Kept from the first friend's chip and used for both readings. If it were asked for again after
  // the change, two different elements might be compared.
  const auto element = Global::quest->GetFriendChip()->Spec.Element;
  const float joined = figures()[element];
  Press({"UIReturnButton", "UIFellowButton1"});
  // The second reading has to wait until the new friend has arrived on the page.
  driver.Expect("Friend: Charles");
  EXPECT_LT(figures()[element], joined);
}

TEST_F(QuestCounterTest, LinksAreShownOfChipsThatAreThere) {
  Enter();
  Press({"UIQuestButton_0", "UIQuestButton_0"});
  driver.Expect("Mary");
  Press({"UIFellowButton0", "UILinkSkillButton"});
  driver.Expect("Scale");
  driver.Press("Chip50");
  driver.Expect("Foie");
}

TEST_F(QuestCounterTest, WhoeverRestsStaysAtHome) {
  server.account.friends.resize(2);
  // Whoever cannot come is moved behind those who can, so the first button belongs to Charles
  // although Grace comes first in the account. A waittime of 60 is shown as 1 h 1 min, one minute
  // more.
  server.account.friends[0].useable = 0;
  server.account.friends[0].waittime = 60;
  Enter();
  Press({"UIQuestButton_0", "UIQuestButton_0"});
  driver.Expect("Back in 1 h 1 min");
  driver.Press("UIFellowButton0");
  driver.Expect("Friend: Charles");

  server.account.friends.resize(1);
  // Forgets when the earlier calls were made, so that the next entry asks for the shortened list
  // and does not keep the one from before.
  Global::comm->ForceResetCalledTime();
  Enter();
  Press({"UIQuestButton_0", "UIQuestButton_0"});
  // With no friend free, the page opens with the guests, and TabButton0 leads to the resting
  // friend.
  driver.Expect("Katherine");  // a guest
  driver.Press("TabButton0");
  driver.Expect("Back in 1 h 1 min");
  // The server's own record of the rest, kept by user number until a time ten minutes ahead. It
  // gives the recovery pass something to end.
  server.account.rests = {{server.account.friends[0].userno, DateTime::Now().AddSeconds(600)}};
  Scene::Message("EXAction_Info");
  driver.Press("UIDialogUseFullRecoveryPass");
  driver.Expect("All friends can help again.");
  Press({"UIDialogCloseButton", "UIFellowButton0"});
  driver.Expect("Friend: Grace");
}

TEST_F(QuestCounterTest, AStoryInSeriesOpensChapterByChapter) {
  Enter();
  driver.Expect("Whispering Woods");
  Global::quest->storyCompleteFlag = 0b1111;  // whoever comes for the first time goes where he wants to all the same
  Global::quest->isFirstAccess = true;
  Enter(Request::OrderSeriesStory);
  driver.Expect("The Lighthouse, Low Water New");
  OrderToLeave("LobbyChipDepotScene");
  driver.Expect("LobbyChipDepotScene");
  Enter(Request::OrderSeriesStory);
  driver.Press("UIScrollSeriesItem50210");
  driver.Expect("Chapter 2");
  driver.Wait(1);
  const std::string chapters = driver.Run("show");
  EXPECT_GT(chapters.find("New"), chapters.find("Chapter 1")) << "the second one is still closed";
  Press({"Low Water", "UIQuestButton_0"});
  // Low Water stays closed until The Lighthouse is won. The refusal must leave the player on the
  // pages of the series, from where he goes on to the open chapter.
  driver.Expect("First win every quest of The Lighthouse");
  Press({"UIDialogCloseButton", "UIReturnButton", "The Lighthouse"});
  driver.Expect("???");
  driver.Press("CheckButton");
  EXPECT_TRUE(Global::system->UserData.storage.StoryAutoPlayFlag);
  driver.Wait(1);
  // The same text is pressed twice because the page behind the first press shows it again.
  Press({"Lamps at Noon", "Lamps at Noon"});
  Press({"UIFellowButton0", "UIEquipmentButton1"});
  driver.Expect("LobbyEquipmentScene");
  driver.Press("UIReturnButton");
  driver.Expect("FinalPreparation");
  // The visit to the equipment is a change of scene, yet the way back afterwards must still lead
  // through the quest, the chapter and the series before it reaches the lobby.
  Press({"UIReturnButton", "UIReturnButton"});
  driver.Expect("Lamps at Noon");
  driver.Press("UIReturnButton");
  driver.Expect("Chapter 2");
  Press({"UIReturnButton", "UIReturnButton"});
  driver.Expect("LobbyScene");
}

TEST_F(QuestCounterTest, TheEquipmentIsChangedInBetween) {
  Enter();
  // The second friend is taken, since losing the choice and falling back to the first would
  // otherwise go unnoticed. Coming back must also lead to the page that was left: the final
  // preparation the first time, the linked skills the second.
  Press({"UIQuestButton_0", "UIQuestButton_0", "UIFellowButton1", "UIEquipmentButton1"});
  driver.Expect("LobbyEquipmentScene");
  driver.Press("UIReturnButton");
  driver.Expect("FinalPreparation");
  driver.Expect("Friend: Charles");
  driver.Press("UILinkSkillButton");
  driver.Expect("Friend: Charles");
  Press({"UIEquipmentButton1", "UIReturnButton"});
  driver.Expect("LinkSkill");
  Press({"UIReturnButton", "UIReturnButton"});
  driver.Expect("LobbyQuestScene: Friend");
}

TEST_F(QuestCounterTest, ASurvivalQuestIsStillPreparedAfterAVisitToTheEquipment) {
  Enter();
  driver.Expect("Whispering Woods");
  PrepareSurvival();
  Global::quest->SelectAreaIdx = -1;  // the raids, for example, are over
  // No area is chosen at this point, so the quest has to be found through SurvivalQuestArea, both
  // now and after the visit to the equipment.
  Enter(Request::DirectGoToQuestCounterFriend);
  Press({"UIFellowButton0", "UIEquipmentButton1"});
  driver.Expect("LobbyEquipmentScene");
  driver.Press("UIReturnButton");
  driver.Expect("Last Stand");
  Press({"UIRecommendEquipmentButton", "UIGotoQuestFieldButton"});
  driver.Expect("SurvivalFieldScene");
}

TEST_F(QuestCounterTest, AsksForListsWhenTheyMayHaveChanged) {
  // Counts all calls since the test began, so each expectation below is a running total.
  const auto calls = [this] { return std::vector{Calls("ReleaseUrgentQuestArea"), Calls("GetQuestList")}; };
  Enter();
  driver.Expect("Whispering Woods");
  EXPECT_THAT(calls(), testing::ElementsAre(1, 1));
  Press({"UIQuestButton_0", "UIReturnButton"});
  driver.Expect("AreaSelect");
  EXPECT_THAT(calls(), testing::ElementsAre(1, 1));
  for (auto request : {Request::OrderVessa, Request::OrderSeriesStory, Request::OrderSeriesStory}) {
    Enter(request);
    driver.Wait(1);
  }
  // Three further entries cost one more GetQuestList and no second ReleaseUrgentQuestArea. Lists
  // already there are used again, even when the same category is asked for twice.
  EXPECT_THAT(calls(), testing::ElementsAre(1, 2));
  Press({"UIScrollSeriesItem50210", "UIReturnButton", "UIScrollSeriesItem50210"});
  EXPECT_EQ(Calls("GetSeriesQuestList"), 2);
}

TEST_F(QuestCounterTest, SomeQuestsAreNotForEverybodyOrNotAgain) {
  Enter();
  driver.Expect("Whispering Woods");
  // A reference into the loaded list. It stays good on the way back, because returning to the page
  // of areas fetches no new list.
  auto& area = *Global::quest->AreaList[0];
  area.QuestList[0]->ClassLimit = Definition::VessaClass::Bouncer;
  Press({"UIQuestButton_0", "UIQuestButton_0"});
  driver.Expect("Only the class Bouncer");
  Press({"UIDialogCloseButton"});
  area.specialQuestAreaDistType = 2;
  area.oneTimeQuestUpdateType = 1;
  area.Status = Definition::AreaStatus::Cleared;
  // Has to come after Enter, which sets it to true.
  Global::system->IsCommunication = false;  // the server knows better
  Press({"UIReturnButton", "UIQuestButton_0"});
  driver.Expect("once a day");
}

TEST_F(QuestCounterTest, AnEventBattleLendsACharacter) {
  // Victories are replaced and not added to, so this battle is the only one won.
  server.account.victories = {{4001001, 1}};  // which opens the next area
  Enter(Request::OrderSpecial);
  Press({"Old Heroes", "The Last Watch"});
  driver.Expect("Captain Hale  1 / 2");  // without a friend
  // Going left from the first of two leads round to the last.
  driver.Press("PagingButtonL");
  driver.Expect("Sister Wren  2 / 2");
  Press({"UIGotoQuestFieldButton", "UISkipButton"});
  driver.Expect("Boss Distance");
  // The lent character's level counts in the field alone. After giving up, the player must have
  // his own level 1 again.
  EXPECT_EQ(Global::player->Amass.Level, 30);
  Press({"UIPauseButton", "UIQuestRetireButton", "UIDialogYesButton"});
  driver.Expect("QUEST FAILED");
  EXPECT_EQ(Global::player->Amass.Level, 1);
}

TEST_F(QuestCounterTest, TowersAndSurvivalQuestsComeForAFriend) {
  Enter();
  driver.Expect("Whispering Woods");
  auto& quest = *Global::quest;
  GetTowerQuestInfoResponse tower;
  tower.maxFloor = 5;
  tower.minFloorByRank = {1, 30, 60, 90};
  tower.minBlockByRank = {11, 21, 31};
  tower.blockList.resize(1);
  // The tower's data has to be stored before the current block is worked out from it, and both
  // must be there before the friends' page opens.
  quest.UpdateTowerQuestInfo(false, tower);
  quest.UpdateCurrentTowerQuestInfo(false);
  quest.IsNeedsLobbyTowerQuest = true;
  Enter(Request::DirectGoToQuestCounterFriend);
  driver.Press("UIFellowButton0");
  // Answering No keeps the player here. The second choice of the same friend then passes without
  // the question, which shows that it is remembered.
  driver.Press("UIDialogNoButton");  // what the block demands, told once
  driver.Press("UIReturnButton");
  driver.Press("UIFellowButton0");
  driver.Expect("UITowerQuestButton");
  Press({"UIReturnButton", "UIReturnButton"});
  driver.Expect("LobbyTowerQuestScene");

  // Taken back before the survival quest is prepared, since the same request serves both and would
  // otherwise find two flags set.
  quest.IsNeedsLobbyTowerQuest = false;
  PrepareSurvival();
  Enter(Request::DirectGoToQuestCounterFriend);
  driver.Expect("Last Stand");
  Press({"UIFellowButton0", "UIRecommendEquipmentButton", "UIGotoQuestFieldButton"});
  driver.Expect("SurvivalFieldScene");
}

TEST_F(QuestCounterTest, AQuestThatHasBeenWonCanRepeatItself) {
  Enter(Request::OrderSpecial);
  Press({"Daily Patrol", "Round the Fence", "UIFellowButton0", "UIAutoRematchButtonOn"});
  // Closes the refusal: repeating is not allowed until the quest has been won, which the next line
  // brings about.
  driver.Press("UIDialogCloseButton");
  Global::quest->GetCurrentQuestSummary()->Status = Definition::SummaryStatus::Cleared;
  Press({"UIAutoRematchButtonOn", "ReOrderOnButton", "ReOrderSaveButton", "UIRecommendEquipmentButton"});
  Global::quest->KeepAutoRematchCount = 3;  // those of another quest
  // Set after the dialog has been saved, so that 7 is the number the departure reads. Leaving must
  // take it over as the count of this quest and set the old 3 back to 0.
  Global::system->UserData.Chara().optionReOrderParameter.reOrderCount = 7;
  driver.Press("UIGotoQuestFieldButton");
  driver.Expect("FieldScene");
  EXPECT_TRUE(Global::quest->IsReOrder());
  EXPECT_EQ(Global::quest->KeepAutoRematchCount, 0u);
  EXPECT_EQ(Global::quest->ReOrderCount, 7u);
}

TEST(CompanionsTest, StandInTheOrderThatThePlayerWants) {
  Companions people;
  // Rarity puts b (7) before a (5) and d (3), level puts d (30) before a (10) and b (5). In both,
  // the one without a chip follows, and c, who would otherwise rank high, goes to the end because
  // of its 30 minutes.
  for (auto& [name, rarity, level, element, wait] :
       {std::tuple{"a", 5, 10, 0, 0}, {"b", 7, 5, 1, 0}, {"c", 7, 20, 1, 30}, {"d", 3, 30, 0, 0}}) {
    auto& one = people.emplace_back();
    one.charaName = name;
    one.friendGuest = New<Tarvex::Common::O::Friend::FriendSummary>();
    one.waitMinutes = wait;
    one.chip = New<Parameter::Item::Chip::BaseData>();
    one.chip->Rarity = static_cast<decltype(one.chip->Rarity)>(rarity);
    one.chip->Dynamic.Level = level;
    one.chip->Spec.Element = static_cast<decltype(one.chip->Spec.Element)>(element);
  }
  people.emplace_back().friendGuest = New<Tarvex::Common::O::Friend::FriendSummary>();  // lends nothing
  const auto shown = [&](FriendFilter filter) {
    std::string names;
    // The companion without a chip has no name either, so a dash makes its place visible.
    for (auto& one : filter.Apply(people)) names += one.charaName.empty() ? "-" : one.charaName;
    return names;
  };
  using Sort = FriendFilter::SortType;
  EXPECT_EQ(shown({.OrderType = Sort::Rarity}), "bad-c");  // whoever has to wait comes last
  EXPECT_EQ(shown({.OrderType = Sort::Level}), "dab-c");
  // A filter of 2 keeps element 1, that is b and c. The companion without a chip drops out.
  EXPECT_EQ(shown({.FilterType = 2}), "bc");
  EXPECT_EQ(shown({.IsLimitedEffectFilterEnabled = true}), "");
}

// A raid of each sort: a usual one, one of the absolute class, one that another player asks for help with.
struct RaidTest : QuestCounterTest {
  RaidTest() {
    const auto add = [this](AreaSummary& area, uint32_t questNo, uint32_t finder) {
      QuestSummary& raid = area.questList.emplace_back();
      raid.questNo = questNo;
      raid.areaNo = static_cast<uint32_t>(area.areaNo);
      raid.consumeDriveValue = 1;
      raid.classlimit = 255;
      raid.effectiveAttrFire = EffectiveAttr::Enable;
      // Stores the new summary in the raid and keeps a short name for it, so what follows is
      // written into the raid itself.
      auto& boss = *(raid.raidBossSummary = New<RaidBossSummary>());
      boss.EncountCharaNo = finder;
      boss.RaidBossMaxHp = 1000;
      boss.RaidBossCurrentHp = -1;
      boss.ClearTimeThresholdS = 3600;
      // Exactly three triggers add 2 to the cost of 1, which makes 3. Other numbers add nothing,
      // so ten triggers still cost 1.
      boss.addOPConsumptions = {{3, 2}};
      for (auto& item : server.account.details.itemsInPack)
        boss.otherRewardItems.push_back({.MasterNo = item.masterno});
    };
    raids.urgentAreaSummary = New<AreaSummary>();
    raids.urgentAreaSummary->areaNo = 300100;
    raids.urgentAreaSummary->category = AreaCategory::Raid;
    add(*raids.urgentAreaSummary, 3001001, 0);
    add(*raids.urgentAreaSummary, 3001005, 0);
    // Begins as a copy to take over the number and the category. Clearing its quests leaves those
    // of the first area untouched.
    raids.reliefUrgentAreaSummary = New<AreaSummary>(*raids.urgentAreaSummary);
    raids.reliefUrgentAreaSummary->questList.clear();
    add(*raids.reliefUrgentAreaSummary, 3001002, 77);
    // Reads raids at the time of each request, so a test need only change that member and press
    // UpdateButton.
    server.On([this](StandInCall&, GetQuestListResponse& reply) {
      reply.urgentQuestCounterInfo = New<UrgentQuestCounterInfo>(raids);
    });
    server.On([](StandInCall&, GetRecycleShopItemUrgentTriggerResponse& reply) {
      reply.triggerShopItem = New<RecycleShopItem>();
      reply.triggerShopItem->number = 1;
      // Two trades are left at 3 triggers each, which limits a trade to 6 triggers however many
      // the player owns.
      reply.triggerShopItem->exchangeableNum = 2;
      reply.triggerShopItem->conditions = {{.kind = 60, .type = 19, .index = 1, .requestNum = 3}};
    });
  }
  // Works as for the normal drive: the stored points are zero, and what is missing from 10 is
  // given as time. For 2 points that is 8 times the seconds of one. Call it after Enter, as the
  // tests here do.
  void SetExtraDrive(int drive) {
    Global::player->PointCurrent.EXDP = 0;
    Global::player->PointMaximum.EXDP = 10;
    Global::account->Account->UpdateRequredToMaxExtraDrive((10 - drive) * Definition::GameSetting::ExDriveRecoverySec);
  }
  UrgentQuestCounterInfo raids;
};

TEST_F(RaidTest, HigherClassesWantTriggers) {
  Enter(Request::OrderEmergency);
  // The first press chooses the raid, the second tries to take it on.
  Press({"UIQuestButton2_1", "UIQuestButton2_1"});
  driver.Expect("You have no absolute trigger");
  raids.AbsoluteraidTriggerCount = 12;
  Press({"UIDialogCloseButton", "UpdateButton", "UIQuestButton2_1"});
  driver.Expect("How many absolute triggers");
  // The number starts at 1 and may reach 10. Down leads round to 10, again to 9, and up to 10 once
  // more. Of 12 triggers, 2 are left.
  Press({"UIDialogTriggerNumDown", "UIDialogTriggerNumDown", "UIDialogTriggerNumUp", "UIDialogYesButton"});
  driver.Expect("× 2");  // ten at most, round from one
  driver.Expect("1 extra drive");
}

TEST_F(RaidTest, TriggersMakeTheBossStrongerAndDearer) {
  raids.AbsoluteraidTriggerCount = 3;
  int64_t triggers = 0;
  // Notes how many triggers were sent and then refuses the order, so that no battle begins and the
  // test can look at the result.
  server.On([&](StandInCall& call, ReceiveUrgentQuestOrderResponse&) {
    triggers = call.Number("TRIGGERUSEDNUM");
    call.result = ResultID::FAILED_TARGET_IS_ALREADY_DIED;
  });
  Enter(Request::OrderEmergency);
  // Three triggers are owned, so one step down from 1 leads round to 3. None are left, and the
  // cost rises from 1 to 3.
  Press({"UIQuestButton2_1", "UIQuestButton2_1", "UIDialogTriggerNumDown", "UIDialogYesButton"});
  driver.Expect("× 0");
  driver.Expect("3 extra drive");
  SetExtraDrive(2);
  driver.Press("UIQuestButton2_1");
  driver.Expect("The quest costs 3");
  Press({"UIDialogBackButton", "UIQuestButton2_0"});
  SetExtraDrive(0);
  driver.Press("UIQuestButton2_0");
  driver.Expect("The quest costs 1,");  // the triggers are for the other one
  Press({"UIDialogBackButton", "UIQuestButton2_1"});
  SetExtraDrive(3);
  Press({"UIQuestButton2_1", "UIFellowButton0", "UIRecommendEquipmentButton", "UIGotoQuestFieldButton"});
  driver.Expect("You ask others for help");
  driver.Expect("No.313");
  EXPECT_EQ(triggers, 3);

  RaidBossSummary& boss = *raids.urgentAreaSummary->questList[1].raidBossSummary;
  // Now the server reports the raid as taken on once with three triggers in it. The next order
  // must send 0, or the player would pay for them again.
  boss.EnemyTriggerNum = 3;
  boss.ReceivedCount = 1;
  driver.Press("UIDialogCloseButton");
  driver.Expect("LobbyScene");
  Enter(Request::OrderEmergency);
  SetExtraDrive(3);
  Press({"UIQuestButton2_1", "UIQuestButton2_1", "UIFellowButton0", "UIGotoQuestFieldButton"});
  driver.Expect("No.313");
  EXPECT_EQ(triggers, 0) << "they are paid once";
}

TEST_F(RaidTest, HelpIsCalledForAsSoonAsThereIsANetwork) {
  // This belongs to the device and not to the account. It is switched back on before Yes is
  // pressed, so that the repeated request can get through.
  PlatformFeed::Device().hasNetwork = false;
  Enter(Request::OrderEmergency);
  SetExtraDrive(3);
  Press({"UIQuestButton2_0", "UIFellowButton0", "UIRecommendEquipmentButton", "UIGotoQuestFieldButton"});
  driver.Wait(5);
  driver.Expect("The connection was lost");
  PlatformFeed::Device().hasNetwork = true;
  driver.Press("UIDialogYesButton");
  driver.Expect("You ask others for help");
}

TEST_F(RaidTest, RaidsOfOthersHaveTheirOwnPage) {
  raids.urgentAreaSummary->questList.pop_back();
  Enter(Request::OrderEmergency);
  Press({"UIReliefRequest_Button"});
  // The 3600 seconds of ClearTimeThresholdS, written as a clock.
  driver.Expect("Rank S for 01:00:00");
  Press({"UIQuestButton2_1", "UIReturnButton"});  // from the friends
  driver.Expect("UIQuestButton2_1");
  // Buttons count through the player's own raids first and then through those of others. With one
  // raid of his own, the other player's stands at 1. Once his own list is empty, the same raid
  // moves up to 0, and the choice has to move with it.
  const auto found = std::exchange(raids.urgentAreaSummary->questList, {});
  driver.Press("UpdateButton");
  driver.Expect("UIQuestButton2_0");  // the same one
  raids.urgentAreaSummary->questList = found;
  driver.Wait(10);
  Press({"UpdateButton", "UIQuestSelect_Button"});
  driver.Expect("UIQuestButton2_0");
  raids.reliefUrgentAreaSummary = nullptr;
  driver.Wait(10);
  raids.urgentAreaSummary = nullptr;
  driver.Press("UpdateButton");
  driver.Expect("There is no raid now");
}

TEST_F(RaidTest, AnUpdateKeepsWhoIsToBeHelped) {
  auto& asked = raids.reliefUrgentAreaSummary->questList;
  for (const uint32_t finder : {78, 79}) {
    auto& raid = asked.emplace_back(asked.front());
    // The copied raid would otherwise share its boss with the first one, and a new finder would be
    // written into both.
    raid.raidBossSummary = New<RaidBossSummary>(*raid.raidBossSummary);
    raid.raidBossSummary->EncountCharaNo = finder;
  }
  Enter(Request::OrderEmergency);
  Press({"UIReliefRequest_Button", "UIQuestButton2_3"});
  const auto chosen = [] { return Global::quest->GetCurrentQuestSummary()->RaidQeustSummary->EncountCharaNo; };
  const uint32_t before = chosen();
  // The three raids have the same quest number and differ by finder alone. An update that looked
  // for the number would fall back to the first, 77, so the test must not start from that one.
  EXPECT_NE(before, 77);
  driver.Press("UpdateButton");
  EXPECT_EQ(chosen(), before);
}

TEST_F(RaidTest, SomeTriggersCanBeTradedForOthers) {
  // Used up by the first trade: std::exchange hands out the refusal once and 0 from then on. The
  // loop below therefore fails, closes the dialog and succeeds on its second pass.
  int refusal = ResultID::FAILED_ITEM_NOT_HAVING;
  server.On([&](StandInCall& call, RecycleItemResponse& reply) {
    EXPECT_EQ(call.Number("NUM"), 6) << "two trades are left";
    call.result = std::exchange(refusal, 0);
    reply.tradePoint = New<RecycleTradePoint>(RecycleTradePoint{281474977955900, 1});
    reply.updateChargesItem = 281474978086972;
    reply.chargesItemNum = 2;
    reply.exchangeInfoList = {{.exchangeableNum = 0}};
  });
  Enter(Request::OrderEmergency);
  driver.Press("TriggerExchangeButton");
  driver.Expect("You need 3");
  raids.raidTriggerCount = 13;
  Press({"UIDialogCloseButton", "UpdateButton"});
  for (int i = 0; i < 2; ++i) {
    if (i > 0) driver.Press("UIDialogCloseButton");
    // One step down from a single trade leads round to the most that are possible, two, which cost
    // 6 of the 13 triggers.
    Press({"TriggerExchangeButton", "UIDialogStackChipNumDown", "UIDialogYesButton"});
  }
  driver.Expect("You have new triggers");
  EXPECT_EQ(Global::quest->SPTriggerNum, 1);
  driver.Press("UIDialogCloseButton");
  // The number comes from the server's reply. Taking 6 from 13 on the player's side would show 7.
  // The button goes because the reply leaves no further trades.
  driver.Expect("× 2");
  driver.ExpectGone("TriggerExchangeButton");
  OrderToLeave("LobbyChipDepotScene");
  driver.Expect("LobbyChipDepotScene");
}

TEST_F(RaidTest, ADamageRankingHasOneQuestAndComesForAFriend) {
  auto& area = *raids.urgentAreaSummary;
  area.areaNo = 310100;
  // With a single quest there is nothing to choose, so the counter opens with the friends, and the
  // way back leads to the ranking's own scene.
  area.questList.resize(1);
  area.questList[0].questNo = 3101001;
  area.questList[0].areaNo = 310100;
  raids.reliefUrgentAreaSummary = nullptr;
  Enter(Request::OrderDPSEmergency);
  SetExtraDrive(0);
  SetExtraDrive(0);
  // The last press closes the dialog about the missing drive, which must leave the player at the
  // final preparation.
  Press({"UIFellowButton0", "UIRecommendEquipmentButton", "UIGotoQuestFieldButton", "UIDialogBackButton"});
  driver.Expect("FinalPreparation");
  Press({"UIReturnButton", "UIReturnButton"});
  driver.Expect("LobbyRaidDPSScene");

  PrepareSurvival();  // which costs nothing
  // The extra drive is still at 0 here, so this departure would fail if the cost of the raid were
  // carried over.
  Enter(Request::DirectGoToQuestCounterFriend);
  Press({"UIFellowButton0", "UIGotoQuestFieldButton"});
  driver.Expect("SurvivalFieldScene");
}

TEST_F(RaidTest, TheLobbyLeadsBackToWhereTheLastQuestWasChosen) {
  Enter(Request::OrderDPSEmergency);
  driver.Expect("Friend");
  // The later of the two visits is the one that counts, so the lobby has to lead to this page and
  // not to the ranking.
  Enter(Request::OrderEmergency);
  driver.Expect("UIQuestButton2_0");
  Global::player->isQuestResultToQuestTop = GlobalPlayer::QuestResultPartern::Quest;
  // Set together with the flag above to show that the quest counter comes first when both ask for
  // a way back.
  Global::player->isTowerQuestResultToTowerQuestTop = true;
  // The daily bonus counts as received, so that it does not open in the lobby before the way back
  // is taken.
  server.account.lastBonus = DateTime::Now();
  // Without a request, the flags from the last quest decide. The scene is opened directly because
  // Enter would put in a request of its own.
  Scene::request = Request::None;
  Open("LobbyScene");
  driver.Expect("UIQuestButton2_0");
}
