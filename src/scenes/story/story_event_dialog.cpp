#include "scenes/story/story_event_dialog.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/scene.hpp"
#include "scenes/story/look_back.hpp"
#include "ui/dialog/dark_screen.hpp"
#include "ui/dialog/story_event_dialog.hpp"

namespace {
using Step = Contents::Story::Text::Parameter;
constexpr Color Black{0, 0, 0}, White{1, 1, 1};
constexpr std::string_view NarrationWait = "narration_auto_transition_second_for_",
                           TextWait = "auto_transition_second_for_";

float Number(std::string_view text) { return TryParse<float>(text).value_or(0); }

// The screen goes dark, or white, and comes back without what was seen. 0 seconds: it doesn't.
struct ScreenFade {
  std::string_view action;
  Color color;
  float secondsToGo, secondsToCome;
  bool leadsOn = false;  // to the next step
  float wait = 0;
};
constexpr ScreenFade Fades[]{{"fade_black", Black, 0.7f, 0.7f},
                             {"narration_shortfade", Black, 0.7f, 0.7f},
                             {"effect_story_kin_apper", Black, 0.7f, 0.7f},
                             {"fade_black_long", Black, 0.7f, 2},
                             {"narration_longfade", Black, 0.7f, 2},
                             {"fade_black_super_long", Black, 0.7f, 3},
                             {"fade_white", White, 0.7f, 0.7f},
                             {"fade_white_long", White, 0.7f, 2},
                             {"fade_auto_transition", Black, 0.5f, 0.5f},
                             {"fadein_black", Black, 0, 0.7f},
                             {"fadeout_black", Black, 0.7f, 0},
                             {"fade_black_auto", Black, 0.7f, 3, true},
                             {"fade_white_auto", White, 0.7f, 3, true},
                             {"wait_fade_auto_transition", Black, 0.7f, 0.7f, true, 2}};

Color ColorOf(std::string_view name) {
  constexpr std::pair<std::string_view, Color> colors[]{
      {"white", White},       {"red", {1, 0, 0}},     {"green", {0, 1, 0}},
      {"blue", {0, 0, 1}},    {"cyan", {0, 1, 1}},    {"magenta", {1, 0, 1}},
      {"grey", {.5, .5, .5}}, {"gray", {.5, .5, .5}}, {"yellow", {1, 0.92156863f, 0.015686275f}}};
  const auto found = std::ranges::find(colors, name, [](auto& color) { return color.first; });
  return found == std::end(colors) ? Black : found->second;
}

bool IsTitle(const Step& step) { return step.Action.starts_with("title_"); }

std::optional<ScreenFade> FadeOf(const Step& step) {
  if (!step.FadeOut.empty() && !step.FadeIn.empty())
    return ScreenFade{"", ColorOf(step.FadeColor), std::max(Number(step.FadeOut), 0.02f),
                      std::max(Number(step.FadeIn), 0.02f)};
  const auto found = std::ranges::find(Fades, IsTitle(step) ? "fade_black" : step.Action, &ScreenFade::action);
  return found == std::end(Fades) ? std::nullopt : std::optional(*found);
}

// After which the step leads on by itself.
struct AutoWait {
  float seconds;
  bool includesFade;  // with which the step begins
};
std::optional<AutoWait> AutoWaitOf(const Step& step) {
  for (auto wait : {NarrationWait, TextWait})
    if (step.Action.starts_with(wait)) return AutoWait{Number(std::string_view(step.Action).substr(wait.size())), true};
  if (step.Action == "fade_auto_transition") return AutoWait{5, true};
  if (step.AutomaticTransition.empty()) return std::nullopt;
  return AutoWait{Number(step.AutomaticTransition), false};
}
}  // namespace

void StoryEventDialog::OnBuilt() {
  skipQuestion->text = "Skip the rest of this story?";
  log->windowTitle->text = "What has been said";
  for (auto [button, name] : {std::pair{&*startAutoPlay, "Auto play"},
                              {&*stopAutoPlay, "Stop auto play"},
                              {&*openLog, "Log"},
                              {&*closeLog, "Close"},
                              {&*skip, "Skip"},
                              {&*skipYes, "Yes"},
                              {&*skipNo, "No"}})
    button->title->text = name;
  // Before the stage, one before the other.
  float depth = -60;
  for (SceneObject* part : {&*title, &*choiceList, buttons->object, log->object, &*skipDialog})
    part->localPosition.z = depth -= 20;
}

void StoryEventDialog::UpdateDialog(const DialogManager::StoryEvent& dialog) {
  story_ = dialog.storyData;
  stepNo_ = dialog.playEventNo;
  step_ = &story_->Parameter.at(static_cast<std::size_t>(stepNo_));
  if (textSkip)
    text->Complete();
  else
    showing_ = Run(CoShow());
}

void StoryEventDialog::ResetUI() {
  for (auto& choice : choices) choice->object->SetActive(false);
  showing_.Stop();
  autoWait_.Stop();
  isAutoWait_ = false;
}

bool StoryEventDialog::isTapEnable() const { return !isAutoWait_ && !(step_ && StoryText::IsChoice(*step_)); }

Task StoryEventDialog::CoShow() {
  const Step& step = *step_;
  title->SetActive(false);
  const double begun = Clock::Now();
  co_await CoAct();
  const double faded = Clock::Now();
  sound->PlayMusic(step);
  if (IsTitle(step)) {
    sound->Speak(step);
    co_await CoTitle();
    co_return;
  }
  stage->Show(step);
  while (stage->IsAwaited()) co_await NextFrame();
  sound->Speak(step);
  ShowButtons();
  text->Show(step);
  for (std::size_t i = 0; i < std::min(choices.size(), step.SelectButton.size()); ++i) {
    if (step.SelectButton[i].Name.empty()) break;
    choices[i]->title->text = StoryText::Fill(step.SelectButton[i].Name);
    choices[i]->object->SetActive(true);
    choices[i]->Reset();
  }
  if (!step.Text.empty() && !StoryText::IsChoice(step) && !text->IsRepeated()) {
    const bool isSpoken = !StoryText::IsNarration(step) && step.TextType != "2";
    log->Add(stepNo_, isSpoken ? StoryText::Fill(step.Name) : "", StoryText::LinesOf(StoryText::Fill(step.Text)));
  }
  if (const auto wait = AutoWaitOf(step)) {
    isAutoWait_ = true;
    autoWait_ = Run(CoLeadOnAfter(wait->seconds, Clock::Now() - (wait->includesFade ? begun : faded)));
  } else if (stage->IsEffectPlaying(!step.Text.empty())) {  // a placeholder doesn't know how long one has to read
    constexpr float longest = 30;
    co_await Within(longest, [this] { return !isPause && !stage->IsEffectPlaying(); });
    while (isPause) co_await NextFrame();
    Scene::Message("UIMessageSkip");
  }
}

// What the step does before it is seen.
Task StoryEventDialog::CoAct() {
  const auto fade = FadeOf(*step_);
  const bool isLate = step_->Action == "wait_character_1second";
  if (!fade && !isLate) co_return;
  SetActiveActionButton(false);
  if (isLate || fade->wait > 0) {
    text->Hide();
    sound->Silence();
  }
  if (!fade) co_return;
  if (fade->wait > 0) co_await Seconds(fade->wait);
  if (fade->secondsToGo > 0) {
    Global::fade->Fadeout(0, fade->color, fade->secondsToGo);
    co_await DarkScreen::CoSettle();
    text->Hide();
    sound->Silence();
    stage->Clear(fade->color);
  }
  if (fade->secondsToCome > 0) {
    Global::fade->Fadein(0, fade->color, fade->secondsToCome);
    co_await DarkScreen::CoSettle();
  }
  if (fade->leadsOn) Scene::Message("UIMessageSkip");
}

// The card of a chapter, such as "title_clear_season2_4".
Task StoryEventDialog::CoTitle() {
  constexpr float seconds = 3;
  constexpr std::string_view season = "_season";
  using enum Parameter::StoryEvent::StoryType;
  text->Hide();
  const std::string& action = step_->Action;
  chapter->text.clear();
  if (const auto place = action.find(season); place != action.npos && action.size() > place + season.size() + 2) {
    constexpr Parameter::StoryEvent::StoryType seasons[]{Season1, Season2, Season3};
    const int number = action[place + season.size()] - '1';
    const auto part = TryParse<int>(std::string_view(action).substr(place + season.size() + 2));
    if (number >= 0 && number < 3 && part) chapter->text = LookBack::ChapterTitle(seasons[number], *part);
  }
  subtitle->text = step_->Text;
  clear->object->SetActive(false);
  if (action.starts_with("title_clear")) clear->Show({}, "CHAPTER CLEAR");
  title->SetActive(true);
  co_await Seconds(seconds);
  title->SetActive(false);
  Scene::Message("UIMessageSkip");
}

// Some of the time has passed already. A line that is still being written at its end gets all of it again.
Task StoryEventDialog::CoLeadOnAfter(float seconds, double passed) {
  co_await Seconds(seconds - static_cast<float>(passed));
  while (isPause) co_await NextFrame();
  if (!text->IsComplete()) {
    text->Complete();
    co_await Seconds(seconds);
    while (isPause) co_await NextFrame();
  }
  isAutoWait_ = false;
  Scene::Message("UIMessageSkip");
}

void StoryEventDialog::Pause() {
  isPause = text->isPaused = true;
  sound->Pause();
}
void StoryEventDialog::UnPause() {
  isPause = text->isPaused = false;
  sound->UnPause();
}

void StoryEventDialog::SetVisibleSkipDialog(bool isVisible) {
  skipDialog->SetActive(isVisible);
  touch->object->SetActive(!isVisible);
  for (Button* button : {&*startAutoPlay, &*stopAutoPlay, &*openLog, &*skip}) button->Enable(!isVisible);
}

void StoryEventDialog::ChengeAutoPlayFlag(bool isPlay) {
  startAutoPlay->object->SetActive(!isPlay);
  stopAutoPlay->object->SetActive(isPlay);
}

void StoryEventDialog::SetActiveActionButton(bool isActive) {
  const bool isShown = isActive && !(step_ && step_->SystemUI == 1);
  for (SceneObject* part : {skip->object, openLog->object, &*autoPlay}) part->SetActive(isShown);
}

void StoryEventDialog::ShowButtons() {
  const std::string& action = step_->Action;
  SetActiveActionButton(!IsTitle(*step_) && action != "fade_auto_transition" && action != "effect_story_kin_apper" &&
                        !action.starts_with(TextWait));
  if (!action.starts_with(NarrationWait)) return;
  openLog->object->SetActive(false);
  autoPlay->SetActive(false);
}

void StoryEventDialog::AddSelectTextToMessageLog(int playEventNo, int choicedIndex) {
  log->Add(playEventNo, "", {choices.at(static_cast<std::size_t>(choicedIndex))->title->text}, choicedIndex);
}

void StoryEventDialog::ShowLog(bool isShown) {
  choiceList->SetActive(!isShown);
  touch->object->SetActive(!isShown);
  stage->Hold(isShown);
  skipDialog->SetActive(false);
  if (isShown) {
    SetActiveActionButton(false);
    Pause();
    log->Open();
  } else {
    ShowButtons();
    UnPause();
    log->object->SetActive(false);
  }
}
