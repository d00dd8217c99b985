/*
 * Plays the companions' stories in the lobby: greetings, quests, the conditions of closed stories,
 * memories and the ways out of each page. The fixture prepares an account whose companions have
 * been greeted already, and its tests press controls and compare texts with the state on the
 * server. Friendship is written straight into the chips before a visit, so that no test has to
 * earn it. The tests at the end use no screen and check the server's own rules for how friendship
 * grows, which stories are open and what is remembered.
 */
#include <gmock/gmock.h>

#include "content/general_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_request.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "model/item/chip.hpp"
#include "model/item/words.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/chip.hpp"
#include "net/messages/gearmaid_quest.hpp"
#include "net/messages/quest_result.hpp"
#include "net/result_id.hpp"
#include "records/codec.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/quests.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

using Definition::Scene::Request;
using testing::UnorderedElementsAre;

// These are the numbers by which the chips, the greetings and the quest areas name a companion.
constexpr int Ember = 1, Frost = 2;

// Gathers the chips in the pack that belong to a companion; items without such extras fail the
// cast and are passed over. The pointers lead into the pack itself, so they are good only until
// something is added or taken, and callers ask again after that.
static std::vector<Tarvex::Common::O::Item::CharaItemCommon*> ChipsOf(StandInAccount& account, int companion) {
  std::vector<Tarvex::Common::O::Item::CharaItemCommon*> chips;
  for (auto& item : account.details.itemsInPack) {
    const auto* extras = dynamic_cast<const Tarvex::Common::O::Item::ChipExParams*>(item.exparams.get());
    if (extras && extras->gearmaidID == companion) chips.push_back(&item);
  }
  return chips;
}
// Writes the same friendship, stage and experience to all chips of the companion. The other values
// are read first and stay as they are, and the experience goes back to 0 unless it is given.
static void Befriend(StandInAccount& account, int companion, int friendship, int stage, int exp = 0) {
  for (auto* chip : ChipsOf(account, companion)) {
    Parameter::Item::Chip::Dynamic state;
    ItemSerializer::ReadWords(*chip, state);
    state.FriendShipLv = friendship;
    state.StageLv = stage;
    state.ReleaseExp = exp;
    ItemSerializer::WriteWords(state, *chip);
  }
}

// A player who has been greeted by his companions, Ember (1) and Frost (2), and has won the first quests.
struct SideStoryTest : LobbyScreen {
  SideStoryTest() {
    MakeStandInContent().story.Deploy();
    driver.patience = 20;
    // Both have been greeted, or their greetings would come up and Enter would wait in vain for
    // the list.
    server.account.greetedCompanions = {Ember, Frost};
    server.account.victories = {{1001001, 1}, {1001002, 1}, {1001003, 1}};
    server.account.tutorialFlags.push_back("LM20");
    server.account.lastBonus = DateTime::Now();
    server.account.friends.clear();
    server.account.guests.clear();
  }
  ~SideStoryTest() override { Contents::General::Database::Of(Contents::ContentsID::Story).Release(); }

  // Hides the function of the same name above, hence the two colons to reach it.
  void Befriend(int companion, int friendship, int stage) { ::Befriend(server.account, companion, friendship, stage); }
  // Goes through the lobby each time, so a test can change the account and call this again to see
  // the change. It returns only when the list of companions is shown.
  void Enter() {
    Open("LobbyScene");
    Global::system->IsCommunication = true;
    Scene::request = Request::None;
    Open("LobbySideStoryScene");
    driver.Expect("All companions");
  }
  void Press(std::initializer_list<const char*> controls) {
    for (auto* control : controls) driver.Press(control);
  }
};

// Greetings can be heard one by one or skipped together, and either way both companions must be
// stored. Each way sends one call, and the third visit none, so the count ends at 2. Enter can't
// be used in the loop, because it expects no greeting.
TEST_F(SideStoryTest, NewCompanionsSpeakOnce) {
  for (const bool isPatient : {true, false}) {
    server.account.greetedCompanions.clear();
    Open("LobbyScene");
    Open("LobbySideStoryScene");
    driver.Expect("The ice has begun to sing");
    if (isPatient) {
      driver.Press("UIStorySkipButton");
      driver.Expect("Others have something to say: 1");
      Press({"UIDialogNoButton", "UICloseButton"});
      driver.Expect("There is something that I've never told anybody");
      driver.Press("UICloseButton");
    } else {
      Press({"UIStorySkipButton", "UIDialogYesButton"});
    }
    driver.Expect("All companions");
    EXPECT_THAT(server.account.greetedCompanions, UnorderedElementsAre(Ember, Frost));
  }
  Enter();
  EXPECT_EQ(Calls("SetGearmaidEventFlag"), 2);
}

// Only Ember still has to greet, and the server fails to store it. The player is told, but must
// get to the list all the same.
TEST_F(SideStoryTest, OnesWhoseGreetingIsNotStoredGreetAgain) {
  server.account.greetedCompanions = {Frost};
  server.On([](StandInCall& call, Tarvex::Common::O::Response::SetGearmaidEventFlagResponse&) {
    call.result = ResultID::FAILED_DB_ERROR;
  });
  Open("LobbyScene");
  Open("LobbySideStoryScene");
  driver.Press("UICloseButton");
  driver.Press("UIDialogCloseButton");  // about the server's problem
  driver.Expect("All companions");
}

// Follows a story from its beginning through the quest to its end. The order for the quest must
// reach the server, must be withdrawn when the player leaves, and must work a second time.
TEST_F(SideStoryTest, AStoryIsToldOnTheWayToItsQuest) {
  Befriend(Ember, 1, 2);
  Enter();
  Press({"WPCQuestButton0", "UIQuestButton2_"});
  driver.Expect("LobbyQuestScene");
  driver.Press("UIReturnButton");
  driver.Expect("Kindling");
  // Going back from the choice of quests uses the list that is there already and doesn't ask the
  // server again.
  EXPECT_EQ(Calls("GetGearmaidQuestList"), 1) << "nothing can have changed";
  Press({"UIQuestButton2_", "UIGoAloneButton", "UIGotoQuestFieldButton"});
  driver.Expect("My hearth has been cold");
  Press({"UISkipButton", "UIStorySkipYes"});
  driver.Expect("Boss Distance");
  EXPECT_EQ(server.account.orderedQuest, 7001101u);
  Enter();  // the quest was left
  EXPECT_EQ(server.account.orderedQuest, 0u);

  Press({"WPCQuestButton0", "UIQuestButton2_", "UIGoAloneButton", "UIGotoQuestFieldButton", "UISkipButton",
         "UIStorySkipYes"});
  driver.Expect("Boss Distance");
  // The quest isn't fought. The flag and the change of scene stand in for the victory, so the
  // result page takes it from here.
  Global::quest->IsQuestClear = true;
  Scenes::Load("QuestResultScene");
  driver.Expect("Experience");
  while (driver.Run("show").find("Experience") != std::string::npos) driver.Press("UIScreenTouch");
  Press({"UINextButton", "UIEndButton", "UINextButton"});
  driver.Expect("it burns!");  // the end of the story
  Press({"UISkipButton", "UIStorySkipYes"});
  driver.Expect("Thank you for taking me along!");
  driver.Press("UICloseButton");
  driver.Expect("All companions");
  driver.Expect("Friendship 2");
  // The quest that has just been won is the last victory. Medals and bonus are set on the server
  // and show only after the next visit.
  server.account.victories.back().medals = 3;
  server.account.storyBonuses = {70011};
  Enter();
  driver.Expect("✓ ★");
  driver.Press("MarkButton0");
  driver.Expect("3 / 3");
  driver.Expect("received");
}

// Both limits are tried on either side: a drive of 3 is too little for a cost of 4 and exactly 4
// will do, while 301 deliveries are one too many and 300 are allowed.
TEST_F(SideStoryTest, AQuestTakesItsDriveAndRoomForItsRewards) {
  constexpr int cost = 4;
  constexpr uint32_t room = 300;
  Befriend(Ember, 1, 2);
  Enter();
  auto& boxed = Global::account->Account->newAcceptBoxNum;
  // The maximum is lowered too, because the message is about what the player can hold at all and
  // not about what he has at the moment.
  Global::player->PointMaximum.DP = Global::player->PointCurrent.DP = cost - 1;
  Press({"WPCQuestButton0", "UIQuestButton2_"});
  driver.Expect("more drive than you can hold");
  driver.Press("UIDialogCloseButton");
  Global::player->PointMaximum.DP = Global::player->PointCurrent.DP = cost;
  boxed = room + 1;
  driver.Press("UIQuestButton2_");
  driver.Expect("over its limit by 1");
  Press({"UIDialogNoButton", "UIQuestButton2_", "UIDialogYesButton"});
  driver.Expect("LobbyAcceptBoxScene");
  Enter();
  boxed = room;
  Press({"WPCQuestButton0", "UIQuestButton2_"});
  driver.Expect("LobbyQuestScene");
}

TEST_F(SideStoryTest, TellsWhatAClosedStoryTakes) {
  Befriend(Frost, 1, 4);
  // Takes the reply apart, changes one story and packs it again. Replies of other kinds are handed
  // back as they came.
  server.spoil = [](const std::string& api, std::string body) {
    using namespace Tarvex::Common::O::Response;
    const auto reply = Response::ResponseFromObject(api, body).response;
    auto* list = dynamic_cast<GetGearmaidQuestListResponse*>(reply.get());
    if (!list) return body;
    list->gearmaidQuestSummaryList[1].areaList[2].releaseQuestNo = 0;  // not written yet
    return MessagePack.Write(*reply);
  };
  Enter();
  const auto ask = [this](const char* story, std::initializer_list<const char*> texts) {
    driver.Press(story);
    for (auto* text : texts) driver.Expect(text);
    driver.Press("UIDialogCloseButton");
  };
  ask("WPCQuestButton0", {"Go on quests together: story 1", "First Steps"});
  ask("WPCQuestButton1", {"The Hollow Tree", "Live through story 1 first"});
  ask("WPCQuestButton2", {"Lamps at Noon", "The Coast, Chapter 1"});
  driver.Press("UIPrologueButton0");
  driver.Expect("My hearth has been cold");
  Press({"UISkipButton", "UIStorySkipYes"});
  driver.Press("UINextButton");
  driver.Expect("Thin Ice");
  ask("WPCQuestButton2", {"has yet to be written"});
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  auto& pack = server.account.details.itemsInPack;
  // The difference of the two pointers is the position of the chip in the pack, which makes an
  // iterator for erase. It holds because ChipsOf points into the same pack.
  pack.erase(pack.begin() + (ChipsOf(server.account, Frost)[0] - pack.data()));
  Enter();  // she is still on show
  ask("WPCQuestButton0", {"when you have the chip of this companion"});
}

// With a friendship of 2 some memories are open, and the others say what they take. The wanted
// level differs with each, so the texts are compared with their numbers.
TEST_F(SideStoryTest, FriendsShareMemories) {
  Befriend(Ember, 2, 3);
  Enter();
  Press({"WPCShowDetailButton", "UILookGearmaidBoostButton"});
  driver.Expect("Grey Blade is stronger with the chip of Ember");
  driver.Expect("Striking +20");
  Press({"UIDialogOK2Button", "UIPlaybackStoryMenuButton"});
  // A memory can be told again, so the second time must be the same as the first.
  for (int time = 0; time < 2; ++time) {
    driver.Press("WPCStoryPlayButton_Epsode1Epilogue");
    driver.Expect("it burns!");
    Press({"UISkipButton", "UIStorySkipYes"});
  }
  driver.Press("WPCStoryPlayButton_Epsode2Prologue");
  driver.Expect("Raise your friendship to 3.");
  Press({"UIDialogOK2Button", "WPCStoryPlayButton_Epsode4Prologue"});
  driver.Expect("Raise your friendship to 5.");
  Press({"UIDialogOK2Button", "UIReturnButton", "UIVoicePlayMenuButton", "WPCVoicePlayButton_TouchReaction5"});
  driver.Expect("Raise your friendship to 3.");
  Press(
      {"UIDialogOK2Button", "UIReturnButton", "UIPlayDirectionMenuButton", "UIDirectionPlayButton_EvolutionAndLvMax"});
  driver.Expect("to level MAX and raise your friendship to MAX.");
  Press({"UIDialogOK2Button", "UIDirectionPlayButton_FirstGreeting"});
  driver.Expect("There is something that I've never told anybody");
  Press({"UICloseButton", "UIReturnButton", "UIPlaybackStoryMenuButton", "UIPrevButton"});
  driver.Expect("There are no stories about Joss");
  Press({"UIReturnButton", "UIReturnButton", "UIReturnButton"});
  driver.Expect("LobbyScene");
}

// Frost has the highest friendship and so comes first after the second press on the sorting. The
// choice of Joss must outlast a visit to the lobby, although there is no story to show.
TEST_F(SideStoryTest, RemembersWhomThePlayerHasChosen) {
  Befriend(Frost, 2, 3);
  Enter();
  Press({"WPCChangeButton", "UIGearmaidSortButton", "UIGearmaidSortButton"});
  driver.Press("CharaSideStoryWindowButton0");  // the friendship has got furthest
  driver.Expect("Thin Ice");
  Press({"WPCChangeButton", "UICharacterTab", "CharaSideStoryWindowButton0"});
  driver.Expect("There are no stories about Joss");
  driver.Press("UIReturnButton");
  driver.Expect("LobbyScene");
  Enter();
  driver.Expect("There are no stories about Joss");
}

// Each way is the list of controls that lead to a page. The order to leave must be obeyed on all
// of them, even in the middle of a greeting.
TEST_F(SideStoryTest, TheQuickMenuLeadsAwayFromEveryPage) {
  Befriend(Ember, 2, 3);
  for (const std::vector<const char*>& way :
       {std::vector<const char*>{"MarkButton0"},
        {"WPCQuestButton0"},
        {"WPCQuestButton0", "CheckButton"},
        {"WPCQuestButton2"},
        {"WPCChangeButton"},
        {"WPCChangeButton", "CharaSideStoryWindowButton1"},
        {"WPCShowDetailButton"},
        {"WPCShowDetailButton", "UIPlayDirectionMenuButton"},
        {"WPCShowDetailButton", "UIPlayDirectionMenuButton", "UIDirectionPlayButton_FirstGreeting"}}) {
    Enter();
    for (auto* control : way) driver.Press(control);
    OrderToLeave("LobbyChipDepotScene");
    // This story is still closed, so its notice is open and has to be closed before the scene can
    // change. The string makes it a comparison of texts and not of pointers.
    if (way.back() == std::string("WPCQuestButton2")) driver.Press("UIDialogCloseButton");
    driver.Expect("LobbyChipDepotScene");
  }
}

TEST(StandInStories, FriendshipGrowsWithVictoriesAndStories) {
  StandInAccount account = StandInAccount::New(true);
  const auto& areas = StandInAreas();
  const auto story = std::ranges::find(areas, Ember, [](auto& area) { return area.story.companion; });
  // Lets the account win once and gathers what Ember gets from it. Each win has a reply of its
  // own, so the number of items in it is that of this win alone.
  const auto win = [&](const StandInArea& area, bool isFirst) {
    Tarvex::Common::O::Response::QuestResultResponse reply;
    StandInStories::Befriend(account, area, isFirst, reply);
    const auto& result = *std::ranges::find(reply.gearmaidQuestResultList, Ember,
                                            &Tarvex::Common::O::Response::GearmaidQuestResult::gearmaidID);
    EXPECT_EQ(reply.resultItems.size(), static_cast<std::size_t>(result.presentNum)) << "the pack takes it from there";
    return std::tuple(result.releaseStoryNo, result.friendshipLevelAfter, result.presentNum);
  };
  auto& details = account.details;
  // Ember has to be in the palette that is in use, since the wins below look for her among the
  // results.
  details.palettes.at(details.selectPaletteNo).chipslot0 = static_cast<uint64_t>(ChipsOf(account, Ember)[0]->itemno);

  struct Case {
    int friendship, stage, exp;
    bool isStory;
    std::tuple<int, int, int> brings;  // which story, how close a friendship, how many presents
  };
  // An experience of 59 falls just short of opening a story and 60 is enough; at 100 it has been
  // opened before and isn't announced again. Winning a story's quest raises the friendship from 1
  // to 2, and at 5 there is a present instead.
  for (const auto& [friendship, stage, exp, isStory, brings] :
       {Case{1, 1, 59, false, {0, 1, 0}}, Case{1, 1, 60, false, {1, 1, 0}}, Case{1, 4, 60, false, {4, 1, 0}},
        Case{1, 4, 100, false, {0, 1, 0}}, Case{1, 2, 0, true, {0, 2, 0}}, Case{5, 5, 60, false, {0, 5, 1}}}) {
    // Each win changes the chip, so the state is written anew for every case.
    Befriend(account, Ember, friendship, stage, exp);
    EXPECT_EQ(win(isStory ? *story : areas[0], isStory), brings) << friendship << ", " << stage << ", " << exp;
  }
}

// The second story is won and the third isn't, so the third is open and the fourth closed. A story
// that has been won stays open even if the one before it was never lived through.
TEST(StandInStories, StoriesAreLivedInTheirOrder) {
  StandInAccount account = StandInAccount::New(true);
  Befriend(account, Ember, 3, 4, 100);
  constexpr uint32_t openers[]{1001001, 1001002, 5021101, 1001003}, second = 7001201, third = 7001301, fourth = 7001401;
  for (const uint32_t quest : openers) account.victories.push_back({quest, 1});
  const auto isOpen = [&](uint32_t quest) { return StandInStories::IsOpen(account, *StandInQuests::Find(quest).area); };
  account.victories.push_back({second, 1});
  EXPECT_TRUE(isOpen(third));
  EXPECT_FALSE(isOpen(fourth));
  account.victories.push_back({fourth, 1});  // before there was an order
  EXPECT_TRUE(isOpen(fourth));
}

// Her stories are lived through only once: a friendship that ended with her chip could never grow again.
TEST(StandInStories, CompanionsRememberThePlayerWhenTheyComeBack) {
  StandInAccount account = StandInAccount::New(true);
  auto& details = account.details;
  // A copy from before the friendship. Given back later, it brings none of it along, so the levels
  // of 4 can only come from what the account remembers.
  const Tarvex::Common::O::Item::CharaItemCommon first = *ChipsOf(account, Ember)[0];
  Befriend(account, Ember, 4, 4);
  details.palettes.at(details.selectPaletteNo).chipslot0 = static_cast<uint64_t>(first.itemno);
  Tarvex::Common::O::Response::QuestResultResponse reply;
  // A win with Ember in the palette takes the friendship through the server's own rules before her
  // chip is lost.
  StandInStories::Befriend(account, StandInAreas()[0], false, reply);

  while (!ChipsOf(account, Ember).empty()) account.Take(ChipsOf(account, Ember)[0]->itemno, 1);
  account.Give(first);
  Parameter::Item::Chip::Dynamic state;
  ItemSerializer::ReadWords(*ChipsOf(account, Ember)[0], state);
  EXPECT_EQ(state.FriendShipLv, 4);
  EXPECT_EQ(state.StageLv, 4);
}

// The bond tells its value of 100 at both levels but is released only at 5, so the flag decides
// and not the value.
TEST(StandInStories, BestFriendsAddWhatTheyPromise) {
  StandInAccount account = StandInAccount::New(true);
  auto& details = account.details;
  details.palettes.at(details.selectPaletteNo).chipslot0 = static_cast<uint64_t>(ChipsOf(account, Frost)[0]->itemno);
  for (const int friendship : {4, 5}) {
    Befriend(account, Frost, friendship, 1);
    Tarvex::Common::O::Response::QuestResultResponse reply;
    StandInStories::Befriend(account, StandInAreas()[0], false, reply);
    const auto& bond =
        *dynamic_cast<const Tarvex::Common::O::Item::ChipExParams&>(*ChipsOf(account, Frost)[0]->exparams)
             .gearmaidAbility;
    EXPECT_EQ(bond.isRelease, friendship == 5);
    EXPECT_EQ(bond.effectValueA, 100);
  }
}
