/*
 * Presses buttons of many kinds and checks what they report to the scene and which colour they
 * show. Most tests call the touch methods of a control directly through Press, which plays a whole
 * touch, lets a frame pass and hands over the reports; one goes through the input with a real
 * finger. The fixture makes each button grey, with red as its target colour and blue as its active
 * one, so a colour tells the state. Frames last a sixtieth of a second throughout.
 */
#include "ui/ui_button.hpp"

#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "engine/input.hpp"
#include "framework/scene/scene.hpp"
#include "resources/main_audio.hpp"
#include "support/game_engine.hpp"
#include "ui/ui_battle_button.hpp"
#include "ui/ui_blink_button.hpp"
#include "ui/ui_chip_list_buttons.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_further_buttons.hpp"
#include "ui/ui_highlight_button.hpp"
#include "ui/ui_lobby_menu_button.hpp"
#include "ui/ui_long_press_button.hpp"
#include "ui/ui_system_button.hpp"
#include "ui/ui_toggle_button.hpp"

using testing::ElementsAre;
using testing::ElementsAreArray;
using testing::IsEmpty;

namespace {
constexpr Color Grey{0.5f, 0.5f, 0.5f, 1}, Red{1, 0, 0, 1}, Blue{0, 0, 1, 1}, White;

// Keeps what the controls report.
struct ReportScene : Scene {
  std::vector<std::string> reports;
  void CallMessage(const std::string& message, const Any& parameter) override {
    // Null unless the parameter is a bool, so a plain click is kept as the bare message and a
    // toggle gets its state behind it.
    const bool* state = parameter.As<bool>();
    reports.push_back(message + (state ? *state ? " on" : " off" : ""));
  }
};

struct ButtonTest : testing::Test {
  ButtonTest() {
    // Has to match the step in Frames. It is shared by the whole program, which is why the
    // destructor sets it back to 0.
    Typedefine::timerFix::deltaTime = 1 / 60.0f;
    Global::mainAudio = scene->world2D->Add<MainAudio>();
  }
  ~ButtonTest() override { Typedefine::timerFix::deltaTime = 0; }

  template <class T = UIButton>
  T* New() {
    SceneObject* object = SceneObject::New("Button", scene->world2D);
    // The sprite comes before the button and has its colour by then; the tests expect a released
    // or enabled button to return to this grey.
    object->Add<Sprite>()->color = Grey;
    T* button = object->Add<T>();
    // Controls that are no UIButton need not have these members, as the branch is not compiled for
    // them.
    if constexpr (std::is_base_of_v<UIButton, T>) {
      button->targetColor = Red;
      button->activeColor = Blue;
    }
    return button;
  }
  void Frames(int count) {
    while (count-- > 0) engine.Frame(1 / 60.0f);
  }

  // A press of that many frames on the control, or one that slides off it and maybe back. Gives what was reported.
  enum Way { Stay, Off, OffAndBack };
  std::vector<std::string> Press(UI2D* control, int frames = 1, Way way = Stay) {
    control->OnTrg(true);
    for (int i = 0; i < frames; ++i) {
      control->OnHold(true);
      Frames(1);
    }
    if (way != Stay) control->OnHold(false);
    if (way == OffAndBack) control->OnHold(true);
    control->OnRelease(way != Off);
    // Reports wait in the scene until a frame hands them to CallMessage. Without this frame they
    // would turn up in the next press instead.
    Frames(1);
    return std::exchange(scene->reports, {});
  }

  GameEngine engine;
  // Declared after the engine because it needs one to be made in.
  ReportScene* scene = SceneObject::New("Scene")->Add<ReportScene>();
};
}  // namespace

TEST_F(ButtonTest, AFingerClicksIt) {
  UIButton* button = New();
  InputFeed::FingerDown(0, {}, button->object);
  Frames(1);
  EXPECT_EQ(button->GetColor(), Red);
  // Enabling it again in the middle of a press must neither drop the press nor lose the click.
  button->Enable(true);  // as lists do that show themselves again
  InputFeed::FingerUp(0);
  Frames(2);
  EXPECT_THAT(scene->reports, ElementsAre("Button"));
  EXPECT_EQ(button->GetColor(), Blue);
  button->Enable(false);
  EXPECT_FALSE(button->AcceptsTouch());
}

TEST_F(ButtonTest, EachKindReportsInItsWay) {
  using Reports = std::vector<std::string>;
  // The limit lies just below: 18 frames, or 0.3 seconds, still make an ordinary click, while 20
  // count as long.
  constexpr int Long = 20;  // frames: a third of a second
  // A finger that slides off spoils the click even if it comes back. What was told at the touch
  // stays told, as with the battle button, and a hold that has begun reports its release even
  // outside. For the simple button a long press takes the place of the click. All controls share
  // one name, so the type is given when a row fails.
  struct {
    UI2D* button;
    int frames;
    Way way;
    Reports reports;
  } cases[] = {
      {New(), 1, Stay, {"Button"}},
      {New(), 1, Off, {}},
      {New(), 1, OffAndBack, {}},
      {New<UILongPressButton>(), 18, Stay, {"Button"}},
      {New<UILongPressButton>(), Long, Stay, {"Button_@Long"}},
      {New<UILongPressButton>(), 9, OffAndBack, {}},
      {New<UILongPressHoldButton>(), Long, Off, {"Button_@Hold", "Button_@Release"}},
      {New<UILongPressHoldButton>(), 1, Stay, {"Button"}},
      {New<UIBattleButton>(), 1, Stay, {"UIBattleButton_Trg", "Button"}},
      {New<UIBattleButton>(), 1, Off, {"UIBattleButton_Trg"}},
      {New<UILobbyMenuButton>(), 1, Stay, {"Button"}},
      {New<UIHighlightButton>(), 1, Stay, {"Button"}},
      {New<UIHighlightButton>(), 1, Off, {}},
      {New<UISimpleButton>(), 1, Stay, {"Button_@Trg", "Button", "Button_@Release"}},
      {New<UISimpleButton>(), Long, Stay, {"Button_@Trg", "Button_@Long", "Button_@Release"}},
      {New<UISimpleButton>(), 1, Off, {"Button_@Trg"}},
  };
  for (auto& [button, frames, way, reports] : cases)
    EXPECT_THAT(Press(button, frames, way), ElementsAreArray(reports)) << TypeName(typeid(*button));
}

TEST_F(ButtonTest, PulsesWhileAFingerRestsOnIt) {
  UIButton* button = New();
  button->OnTrg(true);
  std::vector<float> reds;
  for (int frame = 0; frame <= 120; ++frame) {
    button->OnHold(true);
    // Red runs from 0.5 in the grey to 1 in the target colour, so 0.88 of the way gives 0.5 + 0.5
    // * 0.884 = 0.942. Samples are taken each half second over two seconds, which is one full
    // pulse.
    if (frame % 30 == 0) reds.push_back(button->GetColor().r);
    Frames(1);
  }
  // Half a second after its peak it still has 0.88 of the way, a second after it none.
  EXPECT_THAT(reds, testing::Pointwise(testing::FloatNear(0.001f), {1.0f, 0.942f, 0.5f, 0.942f, 1.0f}));
  button->OnHold(false);
  EXPECT_EQ(button->GetColor(), Grey);
}

TEST_F(ButtonTest, ADisabledButtonTakesNoTouch) {
  auto* common = New();
  common->Enable(false);
  // Press does not ask AcceptsTouch first, so the button itself has to turn the touch down.
  EXPECT_THAT(Press(common), IsEmpty());
  EXPECT_EQ(common->GetColor(), common->disableColor);
  common->Enable(true);
  EXPECT_EQ(common->GetColor(), Grey);
  EXPECT_THAT(Press(common), ElementsAre("Button"));
}

TEST_F(ButtonTest, HasItsColourAgainThoughItWasDisabledBeforeItWasShown) {
  SceneObject* object = SceneObject::New("Button", scene->world2D);
  // Hidden before it gets its components, which New cannot do. Red is the sprite's own colour here
  // and grey the disabled one, so the button must not take the grey for its own.
  object->SetActive(false);
  object->Add<Sprite>()->color = Red;
  auto* button = object->Add<UIButton>();
  button->Enable(false);
  object->SetActive(true);
  EXPECT_EQ(button->GetColor(), Grey);
  button->Enable(true);
  EXPECT_EQ(button->GetColor(), Red);
}

TEST_F(ButtonTest, ComesBackUnpressedAfterItWasHidden) {
  UIButton* button = New();
  button->OnTrg(true);
  button->object->SetActive(false);
  EXPECT_EQ(button->GetColor(), Grey);
  button->object->SetActive(true);
  button->OnRelease(true);
  // No frame has run since the release, so a click would still be waiting among the messages and
  // not yet be in the reports.
  EXPECT_THAT(scene->messages, IsEmpty());
}

TEST_F(ButtonTest, BlinkButtonsBlinkInStep) {
  auto *first = New<UIBlinkButton>(), *second = New<UIBlinkButton>();
  Frames(63);  // half a turn
  EXPECT_NEAR(first->GetColor().a, 0, 0.01f);
  EXPECT_EQ(first->GetColor(), second->GetColor());
  // Touching one of them turns both white, so they share their rhythm and do not each keep a time
  // of their own.
  first->OnTrg(true);
  Frames(1);
  EXPECT_EQ(first->GetColor(), White);
  EXPECT_EQ(second->GetColor(), White);
}

TEST_F(ButtonTest, AFilterButtonTellsTheWindowOfItsList) {
  struct Window : Component, IUIChipFilterButtonHandler {
    int pressed = 0;
    void FilterButtonOnClick(const Parameter::Item::ChipFilterComplementInfo& info) override { pressed = info.subType; }
  };
  auto* window = SceneObject::New("window")->Add<Window>();
  auto* button = New<UIChipFilterButton>();
  button->info.subType = 4;
  // The window is reached through this object and its handler interface, besides the usual report
  // to the scene.
  button->listenerObj = window->object;
  EXPECT_THAT(Press(button), ElementsAre("Button"));
  EXPECT_EQ(window->pressed, 4);
}

TEST_F(ButtonTest, ItsNameTellsWhatItIsForUnlessItsScreenDoes) {
  using Purpose = UIButton::Purpose;
  auto* button = New();
  for (auto [name, purpose] : {std::pair{"UIDecideButton", Purpose::LeadsOn},
                               {"UIDecisionButton_ac", Purpose::Ordinary},
                               {"UIReturnButton", Purpose::LeadsBack}}) {
    // The purpose follows the name at the time of asking, so a renamed button changes it. The
    // second name is close to the first and still ordinary.
    button->object->name = name;
    EXPECT_EQ(button->GetPurpose(), purpose) << name;
  }
  // The button still has the name of one that leads back; what the screen says goes before it.
  Irrevocable(*button);
  EXPECT_EQ(button->GetPurpose(), Purpose::Irrevocable);
}

TEST_F(ButtonTest, AHighlightButtonStaysLitUntilItsOwnerSetsItBack) {
  auto *first = New<UIHighlightButton>(), *second = New<UIHighlightButton>();
  // Sliding off leaves the first button red. The touch of the second one sets it back, while Reset
  // does not take the red from the second.
  second->OnTriggerCallback = [&](const std::string&) { first->SetColor(first->resetColor); };
  first->resetColor = Blue;
  Press(first, 1, Off);
  Press(second, 1, Off);
  second->Reset();  // its screen has answered
  EXPECT_EQ(first->GetColor(), Blue);
  EXPECT_EQ(second->GetColor(), Red);
}

TEST_F(ButtonTest, ASelectButtonDecidesWithTheSecondClick) {
  auto* button = New<UISelectButton>();
  EXPECT_THAT(Press(button), ElementsAre("Button_@SelectLock"));
  EXPECT_EQ(button->GetColor(), button->activeColor);
  // Sliding off gives up the lock, so the click after it locks again and does not decide.
  EXPECT_THAT(Press(button, 1, Off), IsEmpty());  // and it begins anew
  EXPECT_THAT(Press(button), ElementsAre("Button_@SelectLock"));
  EXPECT_THAT(Press(button), ElementsAre("Button_@SelectDecision"));
  EXPECT_EQ(button->GetColor(), button->initColor);
}

TEST_F(ButtonTest, AToggleReportsItsState) {
  auto* toggle = New<UIToggleButton>();
  EXPECT_THAT(Press(toggle), ElementsAre("Button on"));
  EXPECT_THAT(Press(toggle), ElementsAre("Button off"));
  // Setting the state from code reports nothing, or Press would hand that over too. Clearing
  // bEnable keeps the state as well, and the press after it still turns it off.
  toggle->ToggleOn(true);
  toggle->bEnable = false;
  EXPECT_TRUE(toggle->IsToggleON());
  EXPECT_THAT(Press(toggle), ElementsAre("Button off"));
  toggle->manualMode = true;
  EXPECT_THAT(Press(toggle), IsEmpty());
}

TEST_F(ButtonTest, ALobbyMenuButtonMovesWithTheFinger) {
  auto* button = New<UILobbyMenuButton>();
  button->OnTrg(true);
  // A fifth of a second is enough for the whole way, and later for the way back.
  Frames(12);
  EXPECT_EQ(button->object->localPosition, (Vec3{2, -2, 0}));
  button->OnHold(false);
  button->OnRelease(false);
  Frames(12);
  EXPECT_EQ(button->object->localPosition, Vec3());
}
