/*
 * Puts a small story into the content files, chooses it and lets the global story event play it.
 * PlayStory() does its work in portions: Begin() makes the first call, after which the needed
 * resources are listed, and further calls carry the story to its end. The last test leaves
 * playback aside and checks how event flags and quest results from a reply become read stories and
 * notices.
 */
#include <gmock/gmock.h>

#include "content/content_file.hpp"
#include "definitions/global.hpp"
#include "net/messages/character_messages.hpp"
#include "scenes/story/story_resources_manager.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "ui/dialog_screen.hpp"
#include "ui/line_text.hpp"

namespace {
using Contents::StoryID;
using Parameter::StoryEvent::EventResourceType;
using Parameter::StoryEvent::PlayScene;
using Parameter::StoryEvent::StoryType;
using testing::ElementsAre;
using testing::Pair;

struct StoryPlaybackTest : DialogScreen {
  GlobalStoryEvent& event = *Global::storyEvent;
  Contents::Story::Text::Format stories;

  // The table holds a single story, the one with index 0 that Begin() chooses.
  StoryPlaybackTest() { stories.Information.resize(1); }

  std::vector<Contents::Story::Text::Parameter>& Lines() { return stories.Information[0].Parameter; }
  void Begin(StoryID table, StoryType type) {
    // The table must be in place before the story is chosen, because the choice looks for it
    // there.
    ContentFile<StoryID>().Add(table, stories).Deploy();
    // A failure here leaves just this function. The test that called it goes on with no story
    // playing.
    ASSERT_TRUE(event.IsStoryOfLookBack(type, 0));
    event.PlayStory();
  }
};
}  // namespace

TEST_F(StoryPlaybackTest, PlaysTheChosenStoryOnce) {
  Lines().resize(1);
  Begin(StoryID::Season1_Text, StoryType::Season1);
  EXPECT_TRUE(event.isPlay);
  // The limit ends the test if the story never does.
  for (int frame = 0; frame < 1000 && event.isPlay; ++frame) {
    event.PlayStory();
    driver.Frame();
    // Touches wait until the dialog is open and no opening or closing is under way.
    if (Dialogs().IsOpen() && Dialogs().IsPossibleOpen()) driver.Press("UIMessageSkip");
  }
  EXPECT_FALSE(event.isPlay);
  event.PlayStory();
  EXPECT_FALSE(event.isPlay) << "nothing is chosen";
}

TEST_F(StoryPlaybackTest, LoadsEachFileOnce) {
  using enum EventResourceType;
  Lines().resize(2);
  // Both lines name the same files, and the effect is also the action of a character and of the
  // second line, but a file may be listed once.
  for (auto& line : Lines()) {
    line.BGName = "street";
    line.VoiceName = "other_voice";
    line.BGMName = "stop";
    line.Character.resize(3);
    line.Character[0].Icon = "chara_weapon_001";
    line.Character[1].Icon = "chara_002";
    line.Character[2].Icon = "window_003";
    line.Character[2].Action = "effect_story_01";
  }
  Lines()[1].SEName = "se_door";
  Lines()[1].Action = "effect_story_01";
  Begin(StoryID::Season1_Text, StoryType::Season1);
  std::vector<std::pair<EventResourceType, std::string>> files;
  for (auto& file : Global::storyResourcesManager->eventResourceDataList) files.emplace_back(file.type, file.filename);
  // The start of an icon's name decides its type, with "chara_weapon_" going before "chara_". The
  // voice, the music "stop" and the window icon add no entry.
  EXPECT_THAT(files, ElementsAre(Pair(BG, "street"), Pair(Gearmaid, "chara_weapon_001"), Pair(Character, "chara_002"),
                                 Pair(Effect, "effect_story_01"), Pair(SE, "se_door")));
}

TEST_F(StoryPlaybackTest, TellsWhichStoriesAreReleased) {
  Texts({{"questresult_gearmaid_story_open", "<%name> <%story>"}});
  Tarvex::Common::O::Response::ChangeEventFlagResponse reply;
  // Bit 0 stands for story 1, so the set bit 1 means that story 2 has been read.
  reply.flags = {0b10};
  reply.gearmaidQuestResultList.resize(2);
  // The first result keeps its default and releases nothing, which is why a single notice is
  // expected.
  reply.gearmaidQuestResultList[1].releaseStoryNo = 4;
  event.TakeEventFlags(EventFlag::GroupID::Didev, reply);
  EXPECT_THAT(event.GetAlreadyRead(StoryType::Didev), ElementsAre(2));
  driver.Frame();
  auto notices = Scene::scene->world2D->GetAllBelow<LineText>();
  ASSERT_EQ(notices.size(), 1u);
  EXPECT_THAT(notices[0]->textMesh->text, testing::EndsWith(" 4"));
  // The notice takes itself away without a touch.
  driver.Wait(3);
  EXPECT_TRUE(Scene::scene->world2D->GetAllBelow<LineText>().empty());
}
