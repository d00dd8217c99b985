/*
 * Plays help texts and the welcome as coroutines on the scene, and checks which story events are
 * due. Play() starts a task, the driver waits for its texts and presses its buttons, and isOver
 * turns true once the task has run out. Flags in the global system decide what is still to be
 * shown, so a test sets them before it starts a task or asks.
 */
#include "state/window_help.hpp"

#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "model/account_info.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/story_events.hpp"
#include "ui/dialog_screen.hpp"

namespace {
struct WindowHelpTest : DialogScreen {
  bool isOver = false;

  void Play(Task help) {
    isOver = false;
    Scene::scene->Run(CoPlay(std::move(help), &isOver));
  }
  // The task is taken by value, so it moves into the coroutine's frame and lives there until it is
  // done.
  static Task CoPlay(Task help, bool* isOver) {
    co_await std::move(help);
    *isOver = true;
  }
};
}  // namespace

TEST_F(WindowHelpTest, ExplainsAScreenOnce) {
  // A text is found under window_help_ and the name of its flag. The first one holds two pages, so
  // two flags need three presses.
  Texts({{"window_help_LM30", ",First,\n,Second<%br>line,"}, {"window_help_LM43", ",Third"}});
  Global::account->Account->passedNewTutorial = true;
  for (auto flag : {"LM30", "LM43"}) Global::system->SetFlag(flag, false, false);
  Play(CoWindowHelp({"LM30", "LM43"}));
  for (auto text : {"First", "Second", "Third"}) {
    driver.Expect(text);
    EXPECT_FALSE(isOver);
    driver.Press("UIDialogTutorialButton");
  }
  driver.Wait(1);
  EXPECT_TRUE(isOver);
  // Both flags are set by now, so the task ends within Play(), before another frame runs.
  Play(CoWindowHelp({"LM30", "LM43"}));
  EXPECT_TRUE(isOver);
  Global::system->SetFlag("LM43", false, false);
  Global::system->SetTutorialProgress(4, false);  // not during the tutorial
  Play(CoWindowHelp({"LM43"}));
  EXPECT_TRUE(isOver);
}

TEST_F(WindowHelpTest, TheGuideWelcomesANewcomer) {
  Global::player->Personal.CharacterName = "Ada";
  Texts({{"tu_0000_n00_b", "Welcome, <%name>!"}, {"tu_0000_n16_b", "Go"}});
  Play(CoWelcome());
  driver.Expect("Welcome, Ada!");
  for (int page = 0; page < 5; ++page) {
    // The task must still be waiting before the fifth tap and be over after it.
    EXPECT_FALSE(isOver);
    driver.Wait(2);
    driver.Press("UIMiravelImageCollision");
  }
  driver.Wait(2);
  EXPECT_TRUE(isOver);
}

TEST_F(WindowHelpTest, StoryEventsAreDueUntilTheyHaveBeenSeen) {
  auto& system = *Global::system;
  // Builds a new list for every question, so events registered earlier cannot count.
  const auto isPlayable = [] {
    GlobalTutorial::PlayerList players;
    RegistStoryEvents(players);
    return players.IsPlayable() && players.IsFirstPlayablePlayerEsOrEf();
  };
  for (int i = 1; i <= 6; ++i) system.SetFlag("EF" + std::to_string(i), true, false);
  for (int i = 1; i <= 40; ++i) system.SetFlag("ES" + std::to_string(i), true, false);
  EXPECT_FALSE(isPlayable());
  // ES6 is due while its own flag is unset, DS6 is set and nonAllQuestClear is true. The checks
  // switch the last two off in turn.
  system.SetFlag("ES6", false, false);
  system.SetFlag("DS6", true, false);
  Global::quest->nonAllQuestClear = false;
  EXPECT_FALSE(isPlayable());
  Global::quest->nonAllQuestClear = true;
  EXPECT_TRUE(isPlayable());
  system.SetFlag("DS6", false, false);
  EXPECT_FALSE(isPlayable());
}
