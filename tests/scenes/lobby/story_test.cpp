#include "content/records/story.hpp"

#include <algorithm>

#include "content/asset_bundle_database.hpp"
#include "content/general_database.hpp"
#include "content/records/asset_bundle.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_request.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"
#include "lobby_screen.hpp"
#include "net/messages/quest_counter.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/quests.hpp"
#include "stand_in/quests.hpp"
#include "state/global_account.hpp"
#include "state/global_quest.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"

using Definition::Scene::Request;
using Parameter::StoryEvent::StoryType;

struct StoryTest : LobbyScreen {
  StoryTest() {
    MakeStandInContent().story.Deploy();
    driver.patience = 20;
  }
  ~StoryTest() override { Contents::General::Database::Of(Contents::ContentsID::Story).Release(); }

  // May be called repeatedly in one test. Only the first call goes through LobbyScene; later ones
  // open the scene directly, but copy the server's story flags again, so that the client knows
  // what has been told since. The request is set after the lobby has been opened, right before the
  // scene it is meant for.
  void Enter(const char* scene, Request request = Request::None) {
    if (!isThere_) Open("LobbyScene");
    isThere_ = true;
    Global::system->IsCommunication = true;
    Global::account->Account->passedNewTutorial = true;
    Global::system->SetTutorialProgress(5, false);
    Global::storyEvent->storyEventFlags = server.account.storyEventFlags;
    Scene::request = request;
    Open(scene);
  }
  void Press(std::initializer_list<const char*> controls) {
    for (auto* control : controls) driver.Press(control);
  }
  // Replaces the flags of one group with a bit mask, the lowest bit being the first story: 0b01
  // marks one story as read, 0b11 the first two. The list is resized to 15 before it is indexed,
  // so group must lie between 0 and 14. Call it before Enter, which copies the flags to the
  // client.
  void HaveRead(int group, int64_t stories) {
    auto& flags = server.account.storyEventFlags;
    flags.resize(15);
    flags[static_cast<std::size_t>(group)].seasonStoryEventFlag = {stories};
  }
  void SkipStory() {
    Press({"UISkipButton", "UIStorySkipYes"});
    driver.Wait(1);
  }

 private:
  bool isThere_ = false;
};

TEST_F(StoryTest, IsToldOnceOnTheWayToItsQuest) {
  Enter("LobbyQuestScene", Request::OrderNewStory);
  const std::initializer_list<const char*> way{"UIQuestButton_0", "UIQuestButton_0", "UIGoAloneButton",
                                               "UIGotoQuestFieldButton"};
  server.account.friends.clear();
  server.account.guests.clear();
  Press(way);
  driver.Expect("The Long Winter");
  driver.Expect("ninety days");
  driver.Press("UIMessageSkip");
  driver.Wait(0.5f);
  driver.Press("UIMessageSkip");
  driver.Expect("Somebody has been here");
  driver.Wait(0.7f);
  Press({"UIMessageSkip", "UIMessageSkip"});
  driver.Expect("six legs");
  driver.Press("UIMessageSkip");
  driver.Expect("▼");  // the text is complete
  driver.Press("UIMessageSkip");
  driver.Expect("Rather not");
  driver.Press("UIStoryButton1");
  driver.Expect("I knew that");
  driver.Press("UIMessageLogButton");
  driver.Expect("Of course");
  // The log reaches back to the start of the story, not just to the lines since the choice.
  driver.Expect("ninety days");
  driver.Press("UIMessageCloseButton");
  Press({"UIMessageSkip", "UIMessageSkip"});
  driver.Expect("Keep close");
  Press({"UIMessageSkip", "UIMessageSkip"});
  driver.Expect("FieldScene");
  EXPECT_EQ(Calls("ChangeEventFlag"), 1);

  // The same way again leads straight to the field, and the count stays at 1 because nothing new
  // was told.
  Enter("LobbyQuestScene", Request::OrderNewStory);
  Press(way);
  driver.Expect("FieldScene");
  EXPECT_EQ(Calls("ChangeEventFlag"), 1);
}

// Each story waits for the one before it.
TEST_F(StoryTest, GoesOnAfterEachVictory) {
  server.account.friends.clear();
  server.account.guests.clear();
  server.account.lastBonus = DateTime::Now();
  // The buttons that lead to a quest, a text from the story told before it, and one from the story
  // told after its victory.
  struct Case {
    std::vector<const char*> choice;
    const char *before, *after;
  };
  for (const auto& [choice, before, after] :
       {Case{{"UIQuestButton_0", "UIQuestButton_0"}, "ninety days", "afraid of us"},
        Case{{"UIQuestButton_0", "UIQuestButton_1", "UIQuestButton_1"}, "up the slope", "the hill for itself"}}) {
    Enter("LobbyQuestScene", Request::OrderNewStory);
    for (auto* button : choice) driver.Press(button);
    Press({"UIGoAloneButton", "UIGotoQuestFieldButton"});
    driver.Expect(before);
    SkipStory();
    driver.Expect("Boss Distance");
    // No battle is fought. Once the field is there, the victory is set by hand and the result
    // scene loaded directly, which is enough to start the story that follows.
    Global::quest->IsQuestClear = true;
    Scenes::Load("QuestResultScene");
    driver.Press("UIStateSkipButton");
    driver.Expect(after);
    SkipStory();
    driver.Expect("LobbyQuestScene");
  }
}

// Otherwise nobody could reach the quest behind them any more.
TEST_F(StoryTest, GoesOnWithoutFilesThatCannotBeHad) {
  using namespace Contents::AssetBundle;
  // Takes the table by value and as auto, so that one lambda fills three different Format types
  // and returns the filled copy.
  const auto list = [](auto pictures, std::initializer_list<const char*> names) {
    pictures.RootPath = "Illust/";
    for (auto* name : names) {
      auto& row = pictures.Information.emplace_back();
      row.Filename = name;
      row.CRC = 1;  // the server has other ones
    }
    return pictures;
  };
  ContentFile<Contents::AssetBundleID>()
      .Add(Contents::AssetBundleID::Illust_Tutorial,
           list(Illust_Tutorial::Format(), {"bg_forest", "bg_iceberg", "bg_mine", "bg_lava", "bg_coast"}))
      .Add(Contents::AssetBundleID::Illust_StoryEventBG, list(Illust_StoryEventBG::Format(), {"bg_snow"}))
      .Add(Contents::AssetBundleID::Illust_StoryEventCharacter,
           list(Illust_StoryEventCharacter::Format(), {"chara_80000_0", "chara_80005_0"}))
      .Deploy();
  server.account.friends.clear();
  server.account.guests.clear();
  Enter("LobbyQuestScene", Request::OrderNewStory);
  // The first button turns down a dialog that stands before the quest list, so the pictures are
  // still not there when the story begins.
  Press({"UIDialogNoButton", "UIQuestButton_0", "UIQuestButton_0", "UIGoAloneButton", "UIGotoQuestFieldButton"});
  // Set only after the quest has been chosen, so that just the loading for the story runs into it.
  // Files ending in .andab get no answer, while other requests still work.
  server.fault = [](auto& name) { return name.ends_with(".andab") ? StandIn::Fault::Silent : StandIn::Fault::None; };
  driver.patience = 70;  // a story has many files, and isn't to ask and wait for each of them
  driver.Expect("ninety days");
  server.fault = nullptr;
  SkipStory();
  driver.Expect("FieldScene");
  // The fixture's destructor releases only the stories, so this test has to release the table of
  // files that it deployed itself.
  Contents::General::Database::Of(Contents::ContentsID::AssetBundle).Release();
}

TEST_F(StoryTest, IsSeenAgainFromItsPlaceInTheList) {
  // Only the lowest bit is set, so the first story is listed and the second one isn't.
  HaveRead(0, 0b01);
  Enter("LobbyLookBackScene");
  driver.Expect("Special stories");
  driver.ExpectGone("The Lighthouse");
  Press({"LookBackCategory(Clone)0", "LookBackChapter(Clone)0"});
  driver.Expect("Footprints");
  driver.ExpectGone("Warm hands");  // hasn't been read
  // The second round shows that the list still works after a story has returned to it. Neither
  // telling may report a flag, which is checked after the loop.
  for (int time = 0; time < 2; ++time) {
    driver.Press("LookBackStory(Clone)0");
    driver.Expect("ninety days");
    SkipStory();
    driver.Expect("LobbyLookBackScene");
    driver.Expect("Footprints");
    driver.Expect("UIQuickMenuButton");
  }
  EXPECT_EQ(Calls("ChangeEventFlag"), 0);
  // Two steps back, from the stories over the chapters to the categories, undo the two presses
  // made above.
  Press({"UIReturnButton", "UIReturnButton", "Special stories"});
  driver.Expect("The Lantern Feast");
  driver.ExpectGone("The Harvest");
  // Counted just before leaving, since the number of earlier requests doesn't matter here, only
  // that leaving adds one.
  const int asked = Calls("GetLobbyLookBack");
  Press({"UIReturnButton", "UIGotoLobbyButton"});
  EXPECT_EQ(Calls("GetLobbyLookBack"), asked + 1);  // other stories may have opened meanwhile
  driver.Expect("LobbyScene");
}

TEST_F(StoryTest, TheQuickMenuLeadsAwayFromEveryList) {
  HaveRead(0, 0b11);
  const std::vector<const char*> way{"LookBackCategory(Clone)0", "LookBackChapter(Clone)0"};
  // Runs from 0 to way.size() inclusive, as there is one list more than there are presses:
  // categories at depth 0, chapters at 1 and stories at 2.
  for (std::size_t depth = 0; depth <= way.size(); ++depth) {
    Enter("LobbyLookBackScene");
    for (std::size_t i = 0; i < depth; ++i) driver.Press(way[i]);
    // At depth 0 no press has waited for the list, so its text is awaited before the quick menu is
    // used.
    if (depth == 0) driver.Expect("Special stories");
    OrderToLeave("LobbyChipDepotScene");
    driver.Expect("LobbyChipDepotScene");
  }
}

// Some quests are nothing but a story. The server lists them until they have been told.
TEST_F(StoryTest, AToldQuestMakesRoomForTheNext) {
  Contents::Story::Text::Format season;
  // The season consists of a single story, tied to quest 6001001 by its play condition.
  auto& story = season.Information.emplace_back();
  story.FileID = 1;
  story.PlaySceneNo = "Quest_1";
  story.PlayConditions = "quest_no";
  story.PlayConditionsValue = "6001001";
  story.Parameter.emplace_back().Text = "Six legs!";
  ContentFile<Contents::StoryID>().Add(Contents::StoryID::Season1_Text, season).Deploy();
  const auto winter = std::ranges::find(StandInAreas(), GetQuestType::StoryEp1, &StandInArea::list);
  // Answers from the number of flag calls so far. With none, isTold is false and picks quests[0],
  // marked as nothing but a story; after the first call it is true and picks quests[1] as an
  // ordinary quest. The lambda captures by reference, so winter has to stay in scope while the
  // server may call it.
  server.On([&](StandInCall& call, Tarvex::Common::O::Response::GetQuestListResponse& reply) {
    const bool isTold = Calls("ChangeEventFlag") > 0;
    auto area = StandInQuests::Summarize(call.account, *winter);
    area.questList = {StandInQuests::Summarize(call.account, *winter, winter->quests[isTold])};
    area.questList[0].isStoryEventOnly = !isTold;
    reply.questCounterInfo->areaList = {area};
    // Leaves the single area above as the only source of quests, so that UIQuestButton_0 is sure
    // to mean it.
    reply.urgentQuestCounterInfo = nullptr;
  });
  Enter("LobbyQuestScene", Request::OrderNewStory);
  Press({"UIQuestButton_0", "UIQuestButton_0"});
  driver.Expect("Six legs!");
  SkipStory();
  driver.Expect("The Long Slope");
  driver.ExpectGone("Footprints");
}

TEST_F(StoryTest, CompanionsCelebrateOnce) {
  Enter("LobbyScene");
  auto& save = Global::system->UserData;
  // Both celebrations are stored before the scene opens, as it takes them from the save. Three
  // speeches have to be closed for the two of them.
  save.SetPlayEventParameter({.eventGearmaidID = 2, .friendshipLevel = 3, .isBondsUP = true}, false);
  save.SetPlayEventParameter({.eventGearmaidID = 3, .friendshipLevel = 2, .isBondsUP = true, .isEnforceMax = true},
                             false);
  Open("PlayEventScene");
  for (int speech = 0; speech < 3; ++speech) {
    driver.Press("UICloseButton");
    driver.Wait(1);
  }
  driver.Expect("LobbyScene");
  // An ID of 0 means that no celebration is left, so the next visit wouldn't repeat one.
  EXPECT_EQ(save.GetPlayEventParameter(SaveData::PlayEventRequestType::isTrue).eventGearmaidID, 0);
}
