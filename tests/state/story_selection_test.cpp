/*
 * Checks which story is due for a quest, a scene and a set of read flags. A test fills story
 * tables, deploys them as content and asks GlobalStoryEvent. Edits to a table reach the code under
 * test only with the next DeployStories, whereas Read changes the flags at once. Global::quest
 * takes part too, since the tutorial's stories depend on its fields.
 */
#include "state/global_quest.hpp"
#include "state/global_story_event.hpp"
#include "support/state_test.hpp"

namespace {
using namespace Parameter::StoryEvent;
using Contents::StoryID;
using Story = Contents::Story::Text::Information;
using Stories = Contents::Story::Text::Format;

struct StorySelectionTest : StateTest {
  StorySelectionTest() { event.storyEventFlags.resize(15); }
  ~StorySelectionTest() override { Contents::General::Database::Of(Contents::ContentsID::Story).Release(); }

  // A table of so many stories, each for the quest 60001 and its lobby.
  Stories& Table(StoryID id, uint32_t count) {
    auto& table = tables[id];
    for (uint32_t i = 0; i < count; ++i) {
      auto& story = table.Information.emplace_back();
      story.UniqueNo = i;
      story.PlaySceneNo = "Lobby_0";
      story.PlayConditions = "quest_no";
      story.PlayConditionsValue = "60001";
    }
    return table;
  }
  void DeployStories() {
    ContentFile<StoryID> file;
    for (auto& [id, table] : tables) file.Add(id, table);
    file.Deploy();
  }
  // Replaces the flags of one type with a single word in which bit n stands for story n. Group IDs
  // count from 1, hence the index one lower.
  void Read(StoryType type, int64_t flags) {
    event.storyEventFlags[static_cast<std::size_t>(GlobalStoryEvent::GetGroupID(type)) - 1].seasonStoryEventFlag = {
        flags};
  }

  GlobalStoryEvent event;
  std::map<StoryID, Stories> tables;
};
}  // namespace

TEST_F(StorySelectionTest, QuestsBelongToStories) {
  const std::pair<uint32_t, StoryType> cases[]{{60001, StoryType::Season1},       {1000903, StoryType::Season1},
                                               {61001, StoryType::Season2},       {7001, StoryType::Side},
                                               {4501, StoryType::Special},        {502101, StoryType::Didev},
                                               {502501, StoryType::SeriesQuest5}, {503001, StoryType::SeriesQuest10},
                                               {503101, StoryType::Season1},      {499001, StoryType::TutorialQuest}};
  for (auto [questNo, type] : cases) EXPECT_EQ(GlobalStoryEvent::GetStoryType(questNo), type) << questNo;
}

TEST_F(StorySelectionTest, TheFirstUnreadStoryIsDueOnItsTerms) {
  auto& stories = Table(StoryID::Season1_Text, 5).Information;
  // Stories 0 to 2 are read, so story 3 is the first unread one and its terms decide. The term
  // "story_no" 2 holds because story 2 is read, while 4 fails because story 4 isn't.
  Read(StoryType::Season1, 0b0111);
  const struct {
    const char *condition, *value;
    bool isDue;
  } cases[]{{"quest_no", "60001", true}, {"quest_no", "60002", false},    {"story_no", "2", true},
            {"story_no", "4", false},    {"story_no", "no number", true}, {"", "", false}};
  for (auto& [condition, value, isDue] : cases) {
    stories[3].PlayConditions = condition;
    stories[3].PlayConditionsValue = value;
    DeployStories();
    // Set anew in each round, as IsStory clears it whether or not a story is due.
    Global::quest->IsTutorialStoryPlay = true;
    EXPECT_EQ(event.IsStory(60001, PlayScene::Lobby_0), isDue) << condition << value;
    EXPECT_FALSE(Global::quest->IsTutorialStoryPlay);
  }
  stories[3].PlayConditions = "story_no";
  stories[3].PlayConditionsValue = "2";
  DeployStories();
  EXPECT_FALSE(event.IsStory(60001, PlayScene::Quest_0)) << "it is told in the lobby";
  Read(StoryType::Season1, 0b11111);
  EXPECT_FALSE(event.IsStory(60001, PlayScene::Lobby_0)) << "all were read";
  EXPECT_FALSE(event.IsStory(7001, PlayScene::Lobby_0));
}

TEST_F(StorySelectionTest, TheExtraChapterFollowsItsQuests) {
  auto& stories = Table(StoryID::Dududod_Text, 56).Information;
  for (auto& story : stories) story.PlayConditionsValue = "5022603";
  stories[52].PlaySceneNo = "Quest_0";
  DeployStories();
  EXPECT_TRUE(event.IsStory(5022603, PlayScene::Quest_0)) << "story 52";
  EXPECT_TRUE(event.IsStory(5022603, PlayScene::Lobby_0)) << "story 53";
  // Many other lobby stories with the same terms are still unread, yet nothing is due: story 53
  // alone decides for this quest in the lobby.
  Read(StoryType::SeriesQuest2, 1LL << 53);
  EXPECT_FALSE(event.IsStory(5022603, PlayScene::Lobby_0));
}

TEST_F(StorySelectionTest, OtherQuestsHaveTheirOwnStories) {
  auto& special = Table(StoryID::Special_Text, 2).Information;
  // Special quests are matched by a shortened number, 4501 / 100 = 45, and tutorial quests by
  // 499001 / 1000 = 499. Story 0 is unread as well but asks for 60001, so it isn't due.
  special[1].PlayConditionsValue = "45";
  auto& tutorial = Table(StoryID::TutorialQuest_Text, 2).Information;
  tutorial[0].PlayConditionsValue = tutorial[1].PlayConditionsValue = "499";
  tutorial[1].PlaySceneNo = "Quest_0";
  DeployStories();
  EXPECT_TRUE(event.IsStory(4501, PlayScene::Lobby_0));
  Read(StoryType::Special, 0b10);
  EXPECT_FALSE(event.IsStory(4501, PlayScene::Lobby_0));

  Read(StoryType::TutorialQuest, 0b11);
  EXPECT_TRUE(event.IsStory(499001, PlayScene::Quest_0)) << "before the quest every time";
  EXPECT_FALSE(event.IsStory(499001, PlayScene::Lobby_0));
  Global::quest->QuestType = GlobalQuest::QuestStartType::Tutorial;
  Global::quest->IsTutorialStoryPlay = true;
  EXPECT_TRUE(event.IsStory(499001, PlayScene::Lobby_0)) << "the quest was won";
}

TEST_F(StorySelectionTest, FindsStoriesByTheirNumbers) {
  auto& stories = Table(StoryID::Season1_Text, 5).Information;
  // Position 1 now holds number 5 and position 4 holds number 1. A lookup by position alone would
  // return the wrong story for 1, while 5 exists but isn't below the count of five.
  stories[1].UniqueNo = 5;
  stories[4].UniqueNo = 1;
  auto& side = Table(StoryID::Side_Text, 3).Information;
  side[2].FileID = 12;
  DeployStories();
  EXPECT_EQ(GlobalStoryEvent::GetInformation(1, StoryID::Season1_Text)->UniqueNo, 1) << "not at its place";
  EXPECT_FALSE(GlobalStoryEvent::GetInformation(5, StoryID::Season1_Text)) << "beyond their count";
  EXPECT_FALSE(GlobalStoryEvent::GetInformation(0, StoryID::Season2_Text));
  EXPECT_TRUE(event.IsStoryOfLookBack(StoryType::Season1, 3));
  EXPECT_TRUE(event.IsStory(12, 2u));
  EXPECT_FALSE(event.IsStory(12, 1u));
  EXPECT_TRUE(GlobalStoryEvent::GetSideStoryName(12).empty());
}

TEST_F(StorySelectionTest, CountsReadFlags) {
  using EventFlag::TryCheckEventFlag;
  const std::vector<int64_t> flags{-1, 0b101};
  // The result is the first unread number at or after the start, not a sum of bits: 0 to 64 are
  // read and 65 isn't, so a start of 0 gives 65, and from 66 the run ends at 67.
  EXPECT_EQ(GlobalStoryEvent::GetStoryAlreadyReadCount(flags, 0), 65);
  EXPECT_EQ(GlobalStoryEvent::GetStoryAlreadyReadCount(flags, 66), 67);
  EXPECT_EQ(GlobalStoryEvent::GetStoryAlreadyReadCount(flags, 16384), 0);
  // The last valid number, at the end of 256 words of 64 bits. It counts as unread although only
  // two words are stored; the next number has no answer.
  EXPECT_EQ(TryCheckEventFlag(flags, 16383), false);
  EXPECT_EQ(TryCheckEventFlag(flags, 16384), std::nullopt);
}
