/*
 * Plays a story step by step in a window. ShowStep starts CoShowStep, which waits until the step
 * has come to rest. Touches, ended sounds or texts, and the auto-play timer lead through
 * OnMessage, LeadOn and Advance back to ShowStep. They share pattern->playEventNo, the position in
 * the story: once it reaches the step count, ShowStep closes the dialog instead. Two tickets hold
 * the running step and the timer, so that a new one can stop the old one first.
 */
#include "ui/dialog/story_event_dialog.hpp"

#include <algorithm>
#include <unordered_map>

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "framework/scene/scene.hpp"
#include "resources/main_audio.hpp"
#include "scenes/story/story_event_dialog.hpp"
#include "ui/dialog/dark_screen.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/frame_setting.hpp"

namespace {
// Text that is no number, and negative numbers, become 0. For branchEnd that means no branch.
int StepNumber(const std::string& text) { return std::max(TryParse<int>(text).value_or(0), 0); }

struct StoryEventWindow : DialogWindow<DialogManager::StoryEvent> {
  Child<StoryEventDialog> story{window, ""};
  int branchEnd = 0;   // the last step of the chosen branch; 0 for none
  int confluence = 0;  // the step after which the story goes on then
  bool isAsking = false;
  bool isAdvanceDue = false;  // the story has led on before the step had come to rest
  Ticket showing, autoPlay;

  StoryEventWindow() { window->registGhost.clear(); }  // the whole screen; what it asks and tells has frames

  int StepCount() const { return static_cast<int>(pattern->storyData->Parameter.size()); }
  bool IsOver() const { return pattern->playEventNo >= StepCount(); }

  void Fill() override {
    object->localPosition.z = -500;
    pattern->playEventNo = 0;
    story->ChengeAutoPlayFlag(pattern->isAutoPlay);
  }

  Task CoShow() override {
    // The window stays hidden until the screen is dark, so that neither the change of the frame
    // nor the first step is seen half done.
    window->object->SetActive(false);
    {
      DarkScreen dark(0.2, 0.5);
      co_await dark.CoSettle();
      window->object->SetActive(true);
      TakeScreen(true);
      ShowStep();
    }
    // The inner scope has released the dark screen by now, and this waits until it has settled
    // again.
    co_await DarkScreen::CoSettle();
  }

  Task CoHide() override {
    story->SetActiveActionButton(false);
    {
      DarkScreen dark(0.7, 0.7);
      co_await dark.CoSettle();
      TakeScreen(false);
      co_await Seconds(1.5f);
      window->object->SetActive(false);
    }
    co_await DarkScreen::CoSettle();
  }
  // Undoes the screen change even if the window goes without CoHide. After CoHide it merely sets
  // the same state again.
  void OnRemoved() override { TakeScreen(false); }

  // The lobby's menus make room, and the frame fits stories.
  static void TakeScreen(bool isTaken) {
    if (SceneObject* menus = Scene::scene->world2D->Find("LobbyMenus")) menus->SetActive(!isTaken);
    if (!Global::frameSetting) return;
    if (isTaken)
      Global::frameSetting->StoryResizeFrame();
    else
      Global::frameSetting->ResetSizeFrame();
  }

  void ShowStep() {
    // A step that still waits must end first, or two coroutines would both lead the story on.
    showing.Stop();
    story->ResetUI();
    if (IsOver())
      Scene::dialogManager->Close();
    else
      showing = Run(CoShowStep());
  }

  Task CoShowStep() {
    isAdvanceDue = false;
    story->UpdateDialog(*pattern);
    // Waits at least one frame before it asks the story, and goes on waiting while the skip
    // question is open.
    do {
      co_await NextFrame();
    } while (story->IsWait() || isAsking);
    // LeadOn takes a running ticket to mean that the step is not at rest. Without clearing it
    // here, the call below would just set isAdvanceDue again and the story would stand still.
    showing = {};
    if (isAdvanceDue) LeadOn(true);
  }

  void OnMessage(const std::string& message, const Any& parameter) override {
    using Self = StoryEventWindow;
    static const std::unordered_map<std::string_view, void (Self::*)()> answers{
        {"UISkipButton", &Self::AskWhetherToSkip},
        {"UIMessageLogButton", &Self::OpenLog},
        {"UIMessageCloseButton", &Self::CloseLog},
        {"UIStoryButton1", &Self::Choose<0>},
        {"UIStoryButton2", &Self::Choose<1>},
        {"UIStoryAutoPlayStart", &Self::SwitchAutoPlay<true>},
        {"UIStoryAutoPlayStop", &Self::SwitchAutoPlay<false>}};
    // What has ended, and for how long the player may think about it.
    static const std::unordered_map<std::string_view, float> waits{{"UIStoryAutoPlayCheckVoice", 2},
                                                                   {"UIStoryAutoPlayCheckSE", 1},
                                                                   {"UIStoryAutoPlayCheckText", 3},
                                                                   {"UIStoryAutoPlayCheckNarration", 5}};
    // This test comes first because the handlers below index the steps with playEventNo, which is
    // past the end once the story is over.
    if (IsOver()) {  // perhaps before the dialog could be closed
      if (message == "UIDialogOpen") Scene::dialogManager->Close();
    } else if (isAsking) {
      if (message == "UIStorySkipYes") AnswerSkip(true);
      if (message == "UIStorySkipNo") AnswerSkip(false);
    } else if (auto answer = answers.find(message); answer != answers.end()) {
      (this->*answer->second)();
    } else if (auto wait = waits.find(message); wait != waits.end()) {
      AdvanceAfter(wait->second);
    } else if (message == "UIMessageSkip") {
      // A message without a parameter counts as coming from the story, so it is remembered if it
      // arrives too early; one with a parameter is dropped then.
      LeadOn(parameter.IsEmpty());
    }
  }

  void AskWhetherToSkip() {
    isAsking = true;
    story->SetVisibleSkipDialog(true);
    story->Pause();
  }
  void AnswerSkip(bool isSkipped) {
    isAsking = false;
    story->SetVisibleSkipDialog(false);
    story->UnPause();
    if (isSkipped) {
      // Puts the position past the last step, so that ShowStep finds the story over and closes the
      // dialog.
      pattern->playEventNo = StepCount();
      ShowStep();
    } else {
      story->ResetSkipButton();
      // Messages that came while the question was open were ignored, so auto-play might wait for
      // one that never comes again. With 0 seconds it leads on at once; without auto-play this
      // does nothing but stop the timer.
      AdvanceAfter(0);
    }
  }

  void OpenLog() {
    Global::mainAudio->System_InterfaceClick();
    story->OpenMessageLog();
  }
  void CloseLog() {
    Global::mainAudio->System_InterfaceClick();
    story->CloseMessageLog();
  }

  template <bool isOn>
  void SwitchAutoPlay() {
    Global::mainAudio->System_InterfaceClick();
    pattern->isAutoPlay = isOn;
    story->ChengeAutoPlayFlag(isOn);
    autoPlay.Stop();
    // If text and voice had ended before auto-play was switched on, no further message would start
    // the timer, so the story leads on directly.
    if (isOn && story->IsTextAnimationFinish() && story->sound->isSoundEnd) LeadOn(true);
  }
  void AdvanceAfter(float seconds) {
    autoPlay.Stop();
    if (pattern->isAutoPlay) autoPlay = Run(CoStoryAutoPlayTimer(seconds));
  }
  Task CoStoryAutoPlayTimer(float seconds) {
    while (seconds > 0) {
      co_await NextFrame();
      // The time stands still while the skip question is open or the story is paused.
      if (!isAsking && !story->isPause) seconds -= Clock::Delta();
    }
    LeadOn(true);
  }

  template <std::size_t choice>
  void Choose() {
    auto& choices = pattern->storyData->Parameter[pattern->playEventNo].SelectButton;
    if (choice >= choices.size() || choices[choice].Name.empty()) return;  // a touch has come before
    autoPlay.Stop();
    story->AddSelectTextToMessageLog(pattern->playEventNo, choice);
    const auto& chosen = choices[choice];
    branchEnd = StepNumber(chosen.EndEventNo);
    // Without a next step of its own, the choice joins the story after the end of the last choice.
    // Advance adds 1 to this value: with a branch from 5 to 7 and a confluence of 9, the steps run
    // 5, 6, 7, 10.
    confluence = StepNumber(chosen.NextEventNo.empty() ? choices.back().EndEventNo : chosen.NextEventNo);
    pattern->playEventNo = StepNumber(chosen.StartEventNo);
    story->textSkip = false;
    story->ResetText();
    ShowStep();
  }

  // A touch counts when the step has come to rest; the story itself leads on as soon as it has.
  void LeadOn(bool isStory) {
    if (showing.IsRunning())
      isAdvanceDue |= isStory;
    else if (story->isTapEnable())
      Advance();
  }

  // To the end of the text, and then to the next step.
  void Advance() {
    autoPlay.Stop();
    // With text still running, the position stays and ShowStep shows the same step again with
    // textSkip set. With the text finished, the flag is cleared and the position moves on.
    story->textSkip = !story->IsTextAnimationFinish();
    if (story->textSkip) {
      // Skipping the text of a step whose sound is over has to start the auto-play wait for texts,
      // 3 seconds, by hand.
      if (story->sound->isSoundEnd) Scene::Message("UIStoryAutoPlayCheckText");
    } else {
      // Must come before the increment, since the confluence is the step before the one to show.
      if (branchEnd != 0 && pattern->playEventNo == branchEnd) pattern->playEventNo = confluence;
      ++pattern->playEventNo;
    }
    ShowStep();
  }
};
}  // namespace

void RegisterStoryEventDialog() { RegisterDialog<StoryEventWindow>("Prefabs/StoryEventDialog"); }
