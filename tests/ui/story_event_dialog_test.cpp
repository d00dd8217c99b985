/*
 * Plays made-up stories in the story dialog and follows playEventNo, the index of the step on
 * show. Steps change by touches, by choices, by auto play or by themselves, depending on the
 * step's action. Most tests fill a story, hand it to the dialog before opening it and then let
 * time pass, so the waits are part of what is checked. Opening and closing take a while as well,
 * which is why loops wait four seconds before they open the dialog again.
 */
#include "ui/dialog/story_event_dialog.hpp"

#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "engine/clip_player.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/fade_manager.hpp"
#include "resources/asset.hpp"
#include "resources/placeholders.hpp"
#include "scenes/story/story_resources_manager.hpp"
#include "ui/dialog_screen.hpp"
#include "ui/ui_manager_2d.hpp"

namespace {
using Story = Contents::Story::Text::Information;
using Choice = Contents::Story::Text::SelectButton;

// Step numbers are text, as in the story data: an empty one means that none is given, and "?" in
// the tests is one that can't be read.
Choice To(std::string name, std::string start, std::string end, std::string next) {
  Choice choice;
  choice.Name = std::move(name);
  choice.StartEventNo = std::move(start);
  choice.EndEventNo = std::move(end);
  choice.NextEventNo = std::move(next);
  return choice;
}

struct StoryEventTest : DialogScreen {
  Ref<DialogManager::StoryEvent> dialog = New<DialogManager::StoryEvent>();
  bool isClosed = false;

  StoryEventTest() {
    dialog->OnDialogCloseCallback = [this] { isClosed = true; };
  }
  void OpenStory(int steps, std::vector<Choice> choicesAtStart = {}) {
    auto story = New<Story>();
    // There has to be at least one step, because the choices go into the first.
    story->Parameter.resize(steps);
    story->Parameter[0].SelectButton = std::move(choicesAtStart);
    dialog->storyData = story;
    Open(dialog);
  }
  int StepAfter(const std::string& control) {
    driver.Press(control);
    // Gives the dialog a few frames to act, but too little time for a step to run out in the tests
    // that use it.
    driver.Wait(0.1f);
    return dialog->playEventNo;
  }
};
}  // namespace

TEST_F(StoryEventTest, TouchesLeadToItsEnd) {
  SceneObject* menus = SceneObject::New("LobbyMenus", Scene::scene->world2D);
  const LayerMask before = Scene::uiManager->enableLayer;
  OpenStory(3);
  EXPECT_FALSE(menus->IsActive());
  EXPECT_EQ(StepAfter("UIMessageSkip"), 1);
  EXPECT_EQ(StepAfter("UIMessageSkip"), 2);
  // The third touch leaves the last of the three steps, which starts the closing.
  StepAfter("UIMessageSkip");
  driver.Wait(2.7f);
  // The menus come back before the callback is called, so whoever is told about the end finds them
  // in place.
  EXPECT_TRUE(menus->IsActive());
  EXPECT_FALSE(isClosed);
  driver.Wait(0.5f);
  EXPECT_TRUE(isClosed);
  EXPECT_FALSE(Global::fade->IsMaskActived());
  // The dialog must give back the touch layers exactly as it found them.
  EXPECT_EQ(Scene::uiManager->enableLayer, before);
}

TEST_F(StoryEventTest, ItsButtonsCoverNoSpeaker) {
  // A text at the top of the screen behind the dialog is something that buttons could make room
  // for.
  SceneObject::New("Clock", SceneObject::New("Header", Scene::scene->world2D))->Add<TextMesh>()->text = "12:00";
  OpenStory(1);
  const Rect skip = Scene::scene->world2D->FindBelow("UISkipButton")->Get<UI2D>()->Area();
  // The upper edge of the button has to lie within the top three percent of the screen.
  EXPECT_GT(skip.YMax(), 0.97f * static_cast<float>(::Screen::Height())) << "they make no room for what waits behind";
}

TEST_F(StoryEventTest, AChoiceLeadsToItsBranchAndBack) {
  // branch is the step right after the choice, after is the one that follows the next touch.
  struct {
    std::string button;
    std::vector<Choice> choices;
    int branch, after;
  } cases[] = {{"UIStoryButton1", {To("Yes", "1", "1", "2"), To("No", "2", "2", "2")}, 1, 3},
               {"UIStoryButton2", {To("Yes", "1", "1", "2"), To("No", "2", "2", "2")}, 2, 3},
               {"UIStoryButton1", {To("Yes", "1", "1", ""), To("No", "2", "3", "")}, 1, 4},
               {"UIStoryButton1", {To("Yes", "?", "1", ""), To("No", "2", "3", "")}, 0, 0},
               {"UIStoryButton1", {To("", "3", "", ""), To("", "3", "", "")}, 0, 1}};  // there is no choice
  for (auto& [button, choices, branch, after] : cases) {
    SCOPED_TRACE(&button - &cases[0].button);
    OpenStory(6, choices);
    Scene::Message(button);  // also when there is no choice
    driver.Wait(0.1f);
    EXPECT_EQ(dialog->playEventNo, branch);
    EXPECT_EQ(StepAfter("UIMessageSkip"), after);
    // The same dialog is opened again in the next round, so it has to be fully closed by then.
    Dialogs().Close();
    driver.Wait(4);
  }
}

TEST_F(StoryEventTest, ThePlayerIsAskedBeforeTheRestIsSkipped) {
  OpenStory(5);
  driver.Press("UISkipButton");
  // Sent as a message while the question is open. It must not count, so the story is still at step
  // 0 after the "No".
  Scene::Message("UIMessageSkip");
  EXPECT_EQ(StepAfter("UIStorySkipNo"), 0);
  EXPECT_EQ(StepAfter("UIMessageSkip"), 1);
  driver.Press("UISkipButton");
  driver.Press("UIStorySkipYes");
  // Four steps are left, but the story ends without a touch for any of them.
  driver.Wait(3.5f);
  EXPECT_TRUE(isClosed);
}

TEST_F(StoryEventTest, ItLeadsOnByItself) {
  OpenStory(9);
  auto report = [&](const std::string& what, float seconds) {
    Scene::Message(what);
    driver.Wait(seconds);
    return dialog->playEventNo;
  };
  EXPECT_EQ(report("UIStoryAutoPlayCheckVoice", 2.2f), 0);  // not yet
  // The time since the voice check has run out before auto play starts, so the step changes at
  // once.
  EXPECT_EQ(StepAfter("UIStoryAutoPlayStart"), 1);          // all has been said
  EXPECT_EQ(report("UIStoryAutoPlayCheckSE", 0.8f), 1);
  // Together with the 0.8 seconds before, more than the 2.2 of the first check have passed. The
  // step still stands, because a new check starts the time again.
  EXPECT_EQ(report("UIStoryAutoPlayCheckVoice", 1.8f), 1);  // counts anew
  driver.Press("UISkipButton");
  driver.Wait(1);
  // The time runs out behind the question, but the step waits for the answer. "No" then leads on
  // at once.
  EXPECT_EQ(dialog->playEventNo, 1);
  EXPECT_EQ(StepAfter("UIStorySkipNo"), 2);
  EXPECT_EQ(report("UIStoryAutoPlayCheckText", 0), 2);
  EXPECT_EQ(StepAfter("UIStoryAutoPlayStop"), 2);
  // Once auto play has stopped, even a long wait leaves the step alone.
  driver.Wait(4);
  EXPECT_EQ(dialog->playEventNo, 2);
}

TEST_F(StoryEventTest, AnEmptyStoryCloses) {
  // No story was given, so there is no step to show. The dialog has to close by itself and still
  // call its callback.
  Dialogs().Open(dialog);
  driver.Wait(4.5f);
  EXPECT_TRUE(isClosed);
}

TEST_F(StoryEventTest, SomeStepsLeadOnByThemselves) {
  // The list holds numbers with and without a fraction, one that can't be read and names that are
  // merely the start of an action. None of them may leave the player stuck.
  for (const char* action : {"auto_transition_second_for_1", "narration_auto_transition_second_for_1.5",
                             "auto_transition_second_for_?", "fade_auto_transition", "fade_black_auto",
                             "wait_fade_auto_transition", "title_clear_season2_4", "title_", "narration1"}) {
    SCOPED_TRACE(action);
    auto story = New<Story>();
    story->Parameter.resize(2);
    story->Parameter[0].Action = action;
    // The black fade and the waiting fade are tried without a text, the others with one that
    // contains color tags.
    const bool isShort = std::string_view(action).starts_with("fade_black") || action[0] == 'w';
    story->Parameter[0].Text = isShort ? "" : "<color=#ff0000>Some</color> words";
    dialog->storyData = story;
    Open(dialog);
    driver.Wait(6);
    // The second step has no action, so the dialog rests there however long the wait is.
    EXPECT_EQ(dialog->playEventNo, 1);
    Dialogs().Close();
    driver.Wait(4);
  }
}

TEST_F(StoryEventTest, ALineThatIsCutOffGetsItsWholeTimeToBeRead) {
  auto story = New<Story>();
  story->Parameter.resize(2);
  auto& step = story->Parameter[0];
  step.Action = "wait_character_1second";
  step.Character.resize(1);
  step.Character[0].Position = "center";  // who comes after 1.5 seconds
  step.AutomaticTransition = "2";
  step.Text = std::string(200, 'a');
  dialog->storyData = story;
  Open(dialog);
  driver.Wait(2.8f);
  // The step's two seconds can't have begun with the step itself: after 2.8 seconds it still
  // stands, and after 4.8 it has moved on.
  EXPECT_EQ(dialog->playEventNo, 0);
  driver.Wait(2);
  EXPECT_EQ(dialog->playEventNo, 1);
}

TEST_F(StoryEventTest, NothingLeadsOnBehindTheLog) {
  auto story = New<Story>();
  story->Parameter.resize(2);
  story->Parameter[0].Action = "narration1";
  story->Parameter[0].Text = "Some words";
  dialog->storyData = story;
  Open(dialog);
  driver.Press("UIMessageLogButton");
  // Long enough for the narration to run out. The step is held while the log is open and changes
  // right after it closes.
  driver.Wait(4);
  EXPECT_EQ(dialog->playEventNo, 0);
  EXPECT_EQ(StepAfter("UIMessageCloseButton"), 1);
}

TEST_F(StoryEventTest, AnEffectLeadsOnAtItsEndIfItHasOne) {
  // An effect without a text leads on when it ends. A text needs a touch to go on, and a loop has
  // no end to wait for.
  for (const auto& [effect, text, next] : {std::tuple{"effect_story_light", "", 1},
                                           {"effect_story_light", "A light!", 0},
                                           {"effect_story_snow_loop", "", 0}}) {
    auto& resource = Global::storyResourcesManager->eventResourceDataList.emplace_back();
    resource.filename = effect;
    resource.gameObject = Placeholders::MakeObject(Assets::EffectStoryEvent(effect));
    // An object without any movement would make the expectations about the effect's end
    // meaningless.
    EXPECT_FALSE(resource.gameObject->Get<ClipPlayer>()->States()[0]->clip.tracks.empty()) << "it doesn't move";
    auto story = New<Story>();
    story->Parameter.resize(2);
    story->Parameter[0].Action = effect;
    story->Parameter[0].Text = text;
    dialog->storyData = story;
    Open(dialog);
    EXPECT_EQ(dialog->playEventNo, 0);
    driver.Wait(3);
    EXPECT_EQ(dialog->playEventNo, next);
    Dialogs().Close();
    driver.Wait(4);
  }
}

TEST_F(StoryEventTest, TheLogRepeatsWhatAnAnswerFollows) {
  auto story = New<Story>();
  story->Parameter.resize(3);
  story->Parameter[0].Name = "Ada";
  story->Parameter[0].Text = "Well<%br>" + std::string(100, 'a');
  story->Parameter[1].Text = "Once more?";
  story->Parameter[1].SelectButton = {To("Back", "0", "", ""), To("On", "2", "", "")};
  dialog->storyData = story;
  Open(dialog);
  // The first answer leads back to step 0 and the second on to step 2, so the opening line is said
  // twice.
  for (const char* choice : {"UIStoryButton1", "UIStoryButton2"}) {
    EXPECT_EQ(StepAfter("UIMessageSkip"), 0) << "shows the whole text";
    EXPECT_EQ(StepAfter("UIMessageSkip"), 1);
    EXPECT_EQ(StepAfter("UIMessageSkip"), 1) << "a choice has to be made";
    driver.Press(choice);
  }
  driver.Press("UIMessageLogButton");
  const std::string shown = driver.Run("show");
  // The last search starts behind the first answer, so it finds "Well" only if the log holds that
  // line a second time.
  const std::size_t first = shown.find("Well"), answer = shown.find("Back"), second = shown.find("Well", answer);
  EXPECT_LT(first, answer);
  EXPECT_LT(second, shown.find("On", second));
}

TEST_F(StoryEventTest, WhatIsSaidAgainStandsThereAtOnce) {
  auto story = New<Story>();
  story->Parameter.resize(3);
  for (int i : {0, 1}) story->Parameter[i].Text = std::string(100, 'a') + " well";
  dialog->storyData = story;
  Open(dialog);
  EXPECT_EQ(StepAfter("UIMessageSkip"), 0) << "shows the whole text";
  // A line of 100 letters normally takes one touch to appear in full and another to go on. The
  // repeated line needs just the second kind, as the touch after the log shows.
  EXPECT_EQ(StepAfter("UIMessageSkip"), 1);
  driver.Press("UIMessageLogButton");
  const std::string shown = driver.Run("show");
  // The search starts at the log's heading, because the line itself may also stand on the screen.
  // The first match behind it must be the last one too.
  EXPECT_EQ(shown.find("well", shown.find("What has been said")), shown.rfind("well")) << "once in the log";
  driver.Press("UIMessageCloseButton");
  EXPECT_EQ(StepAfter("UIMessageSkip"), 2);
}
