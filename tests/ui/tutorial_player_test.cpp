/*
 * Plays scripted tutorials through a player list and checks their order, what they wait for, and
 * which messages reach the screen meanwhile. A script fills itself with items when the list sets
 * it up, and writes its beginning and end into a log shared with the fixture. The fixture asks the
 * list and runs a frame by turns until the list is done or patience runs out. Several tests stop
 * in the middle that way, act as the player would, and go on.
 */
#include "state/tutorial_player.hpp"

#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"
#include "support/illustrations.hpp"
#include "ui/dialog/message_dialogs.hpp"
#include "ui/dialog_screen.hpp"
#include "ui/tutorial_play_items.hpp"
#include "ui/ui_common_button.hpp"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {
// A tutorial whose steps the test gives.
struct Script : GlobalTutorial::Player {
  using GlobalTutorial::Player::AddItem;
  std::string name;
  // Belongs to the fixture, which declares it after the list. It is therefore gone before the
  // scripts are, so a destructor here must not write to it.
  std::string& log;
  std::function<void(Script&)> steps;
  bool isDue = true, isStory = false;

  Script(std::string name, std::string& log, std::function<void(Script&)> steps)
      : name(std::move(name)), log(log), steps(std::move(steps)) {}
  void Setup() override {
    log += name + " ";
    // The steps run when the tutorial begins and not in Add, so the dialogs they make do not exist
    // earlier.
    steps(*this);
  }
  bool isTutorial() const override { return isDue; }
  void finishTutorial() override { log += name + "-end "; }
  bool IsStoryEvent() const override { return isStory; }
};

struct TutorialPlayerTest : DialogScreen {
  GlobalTutorial::PlayerList list;
  std::string log;

  Script& Add(std::string name, std::function<void(Script&)> steps) {
    auto script = std::make_unique<Script>(std::move(name), log, std::move(steps));
    Script& added = *script;
    // The list owns the script from here on. The reference was taken before the move and holds as
    // long as the list keeps the script.
    list.RegistPlayer(std::move(script));
    return added;
  }
  // Plays the list as a screen does.
  int FramesUntilDone(int patience = 300) {
    // Counts the calls of the list, not the frames: a list that is done at once gives 1. With a
    // patience of 10 an unfinished list is asked ten times, with nine frames between, and gives
    // 10. A result below the patience therefore means that it has ended.
    int frames = 1;
    for (; !list.PlayIfConditionTrue() && frames < patience; ++frames) driver.Frame();
    return frames;
  }
};
}  // namespace

TEST_F(TutorialPlayerTest, PlaysWhatIsDueInItsOrder) {
  Add("a", [](Script& script) {
    for (int i = 0; i < 3; ++i) script.AddItem(PlayItemNop());
  });
  Add("b", [](Script&) {}).isDue = false;
  Add("c", [](Script& script) { script.AddItem(PlayItemNop()); }).isStory = true;
  EXPECT_FALSE(list.IsFirstPlayablePlayerEsOrEf());
  // Four empty items of two tutorials pass in three calls, so not each item costs a call of its
  // own.
  EXPECT_EQ(FramesUntilDone(), 3);
  EXPECT_EQ(log, "a a-end c c-end ");
  // Both a and c still say they are due, so it is the list that remembers what it has played.
  EXPECT_FALSE(list.IsPlayable());
  EXPECT_EQ(FramesUntilDone(), 1);  // once is enough

  list.Clear();
  Add("d", [](Script& script) { script.AddItem(PlayItemNop()); }).isStory = true;
  EXPECT_TRUE(list.IsFirstPlayablePlayerEsOrEf());
}

TEST_F(TutorialPlayerTest, NothingBeginsBeforeItsPicturesAreThere) {
  Illustrations known{"ef_05_cityarea"};
  Add("a", [](Script& script) {
    script.AddItem(PlayItemNop());
    script.AddItem(PlayItemMiravelBalloon({"A balloon"}, {}, FieldPictureIndex::ef_04));
  });
  EXPECT_EQ(FramesUntilDone(10), 10);
  Scene::Message("UIEquipButton");
  Scene::scene->ProcessMessage();
  EXPECT_THAT(Received(), IsEmpty());
  // Ends the waiting and with it the hold on messages. Just one message arrives afterwards, so the
  // earlier one was dropped and not kept for later.
  list.Clear();
  driver.Frame();
  Scene::Message("UIEquipButton");
  driver.Frame();
  EXPECT_THAT(Received(), ElementsAre("UIEquipButton"));
}

TEST_F(TutorialPlayerTest, DialogsAreShownOneAfterTheOther) {
  Add("a", [](Script& script) {
    script.AddItem(PlayItemNormal({{"", "A photo"}}, false));
    script.AddItem(PlayItemMiravelBalloon({"A balloon"}));
    script.AddItem(PlayItemMiravelImage({{"An image"}}));
    script.AddItem(PlayItemDortanImage({{"A scene"}}));
  });
  auto other = Dialog<DialogManager::Normal>();
  Open(other);
  EXPECT_EQ(FramesUntilDone(10), 10);
  driver.Expect("A message");  // of the screen: the tutorial waits for its end
  Dialogs().Close();

  const std::pair<std::string, std::string> touches[] = {{"A photo", "UIDialogTutorialButton"},
                                                         {"A balloon", "UIMiravelBalloonCollision"},
                                                         {"An image", "UIMiravelImageCollision"},
                                                         {"A scene", "UIDortanImageCollision"}};
  for (auto& [text, control] : touches) {
    // Using up all 150 calls shows that a dialog does not go on by itself, and gives it time to
    // come up before its text is looked for.
    EXPECT_EQ(FramesUntilDone(150), 150);
    driver.Expect(text);
    driver.Press(control);
  }
  EXPECT_LT(FramesUntilDone(150), 150);
  EXPECT_EQ(log, "a a-end ");
}

TEST_F(TutorialPlayerTest, AGuideWaitsForItsButton) {
  for (const char* name : {"UIEquipButton", "UIOtherButton"})
    SceneObject::New(name, Scene::scene->world2D)->Add<UICommonButton>();
  Add("a", [](Script& script) {
    auto guide = New<DialogManager::TutorialGuide>();
    guide->Positions = {{10, 20, 0}};
    script.AddItem(PlayItemGuide(guide, {"UIEquipButton"}));
  });
  EXPECT_EQ(FramesUntilDone(10), 10);
  Received();
  driver.Press("UIOtherButton");
  EXPECT_EQ(FramesUntilDone(10), 10);
  EXPECT_THAT(Received(), IsEmpty());
  // The awaited button does two things: it ends the guide, and its own message still reaches the
  // screen.
  driver.Press("UIEquipButton");
  EXPECT_LT(FramesUntilDone(10), 10);
  EXPECT_THAT(Received(), ElementsAre("UIEquipButton"));
  driver.Press("UIOtherButton");
  EXPECT_THAT(Received(), ElementsAre("UIOtherButton"));
}

TEST_F(TutorialPlayerTest, AGuideThatATouchClosesLeavesNoFilter) {
  Add("a", [](Script& script) {
    auto guide = New<DialogManager::TutorialGuide>();
    guide->Explains = {"Press it"};
    script.AddItem(PlayItemGuide(guide, {"UIEquipButton", ""}));
  });
  EXPECT_EQ(FramesUntilDone(30), 30);
  // The touch lands on the guide and not on the named button, yet the filter on messages has to go
  // with it.
  driver.Press("UITutorialGuideCollision");
  EXPECT_LT(FramesUntilDone(30), 30);
  Received();
  Scene::Message("UIOtherButton");
  driver.Frame();
  EXPECT_THAT(Received(), ElementsAre("UIOtherButton"));
}

TEST_F(TutorialPlayerTest, TheGuideInTheQuickMenuMayOutliveItsTutorial) {
  const bool& isOnQuickMenu = Global::system->tutorial.isTutorialGuideOnQuickMenu;
  Add("a", [](Script& script) {
    script.AddItem(PlayItemGuideWithQuickMenu(New<DialogManager::TutorialGuide>(), {"UIGotoButton"}, false, true));
  });
  // The item is done at its first call while the flag stays set. Clearing the list does not reset
  // it either; the message of the button does.
  EXPECT_EQ(FramesUntilDone(), 1);
  list.Clear();
  EXPECT_TRUE(isOnQuickMenu);
  driver.Frame();
  Received();
  Scene::Message("UIGotoButton");
  driver.Wait(0.1f);
  EXPECT_FALSE(isOnQuickMenu);
  EXPECT_THAT(Received(), ElementsAre("UIGotoButton"));
}

TEST_F(TutorialPlayerTest, ItemsOfTheTutorialBattles) {
  using enum GlobalTutorial::TutorialBattleFlagValue;
  struct {
    GlobalTutorial::TutorialBattleFlagValue battle;
    int slot, online, offline;
  } cases[] = {{ntu_04_BossBattle, 4, 6, 105},
               {ntu_04_BossBattle, 5, -1, -1},
               {ntu_00_2ndBattle, 0, 1, 100},
               {ntu_00_1stBattle, 0, -1, -1}};
  // The number depends on IsCommunication, so both modes are set for each row: slot 4 of the boss
  // battle gives 6 with it and 105 without. A slot that has nothing gives -1 in both.
  for (auto& [battle, slot, online, offline] : cases) {
    Global::system->IsCommunication = true;
    EXPECT_EQ(GlobalTutorial::GetTutorialBattleItemInventoryNo(battle, slot), online);
    Global::system->IsCommunication = false;
    EXPECT_EQ(GlobalTutorial::GetTutorialBattleItemInventoryNo(battle, slot), offline);
  }
}
