/*
 * Drives the option window and the rematch window with presses and drags, then compares what they
 * show with what is stored. Both fixtures build on one that gives the user a character, because
 * the tests read view and rematch settings back through Chara(), while volumes are in the system
 * data. A window gets its callbacks first and is shown afterwards. What those callbacks record
 * tells the tests whether and how it closed.
 */
#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "engine/camera.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/dialog_screen.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_manager_2d.hpp"
#include "ui/ui_option_window.hpp"
#include "ui/ui_re_order_setting_window.hpp"

using View = Definition::BattleCameraView;

namespace {
struct Speaker : AudioSpeaker2D {
  // Lies outside the 0 to 1 range of volumes, so a window that sets no volume can't pass by
  // accident.
  float bgm = -1;
  void SetVolumeBGM(float volume) override { bgm = volume; }
};

struct SettingsTest : DialogScreen {
  SettingsTest() {
    auto& user = Global::system->UserData;
    user.Setup(1, 7);
    user.storage.charaNo = {7};
    user.storage.charaData.resize(1);
  }
};

struct OptionTest : SettingsTest {
  OptionTest() {
    auto& volumes = Global::system->SystemData.storage;
    // Both values are exact in binary and make 12.5 and 37.5 percent, true ties that show how the
    // window rounds. They are stored before the window is set up and shown.
    volumes.BGMVolume = 0.125f;
    volumes.SEVolume = 0.375f;
    window->SetupParameter(
        UIOptionWindow::CurrentScene::Battle, [this] { ++closed; }, speaker);
    window->Show();
  }
  // Drags a knob to that part of its bar.
  template <class T>
  void Drag(const std::string& name, float part) {
    auto* slider = Scenes::Find(name)->Get<T>();
    auto* camera = Scene::uiManager->Get<Camera>();
    slider->OnTrg(true);
    // The middle of the bar is 0 in the parent's coordinates: part 0 is the middle, and parts such
    // as -2 or 1.5 lie far beyond the ends.
    slider->position = camera->WorldToScreen(slider->object->Parent()->LocalToWorld().Point({190 * part, 0, 0}));
    slider->OnHold(false);  // a quick finger is ahead of the knob
    slider->OnRelease(true);
    driver.Frame();
  }

  int closed = 0;
  // These members are initialized after the base fixture has set up the user and before the
  // constructor's body uses them.
  Speaker* speaker = SceneObject::New("Speaker")->Add<Speaker>();
  UIOptionWindow* window = SceneObject::New("Options", Scene::scene->world2D)->Add<UIOptionWindow>();
};
}  // namespace

TEST_F(OptionTest, KeepsItsSettingsOnlyWhenTheyAreSaved) {
  auto& saved = Global::system->UserData.Chara().optionViewModeParameter;
  driver.Press("UIDamageLogModeButton");
  driver.Press("UIGearmaidCutInDisableButton");
  driver.Press("UISoundSettingButton");
  driver.Press("UIScreenSettingButton");
  EXPECT_TRUE(window->GetDamageLogViewMode());
  // Nothing has been saved yet, so showing the window again has to bring back the stored values.
  window->Hide();
  window->Show();
  EXPECT_FALSE(window->GetDamageLogViewMode());

  // The first press on this button was dropped with the other changes, so this single press
  // switches the cut-in off. Had the first one survived, it would be on again when saved below.
  driver.Press("UIGearmaidCutInDisableButton");
  Drag<UISlider>("UISliderBattleCamera", 0);
  EXPECT_EQ(window->GetBattleCameraViewSetting(), View::LittleFar);
  // The middle is no resting place for this knob: it moves on to about 63, a third of 190, where
  // the chosen view has its stop.
  EXPECT_NEAR(Scenes::Find("UISliderBattleCamera")->localPosition.x, 63, 0.5f);
  window->SaveSettings();
  EXPECT_EQ(saved.isBattleCameraViewMode, View::LittleFar);
  EXPECT_FALSE(saved.isGearmaidCutinViewMode);
  window->MessageControl("UIOptionDefaultButton", {});
  EXPECT_EQ(window->GetBattleCameraViewSetting(), View::LittleNear);
  window->MessageControl("UIOptionCloseButton", {});
  // One call in total, although the window was also hidden by Hide() earlier.
  EXPECT_EQ(closed, 1);
}

TEST_F(OptionTest, VolumesAreHeardAtOnce) {
  driver.Press("UISoundSettingButton");
  driver.Expect("12");  // halves go to the even number
  driver.Expect("38");
  // The speaker is checked after each drag and before any saving. The outer two drags overshoot
  // the bar and must end at exactly 0 and 1.
  for (auto& [part, volume] : {std::pair(-2.0f, 0.0f), {0.0f, 0.5f}, {1.5f, 1.0f}}) {
    Drag<UISlider>("UISliderBGM", part);
    EXPECT_EQ(speaker->bgm, volume);
  }
  window->SaveSettings();
  EXPECT_EQ(Global::system->SystemData.storage.BGMVolume, 1);
  // Nobody touched this slider, yet the stored 0.375 becomes 0.38: the window saves the rounded
  // percentage that it shows.
  EXPECT_EQ(Global::system->SystemData.storage.SEVolume, 0.38f);
  window->MessageControl("UIOptionDefaultButton", {});
  EXPECT_EQ(speaker->bgm, 0.5f);
}

// Phones end games that nobody has closed.
TEST_F(OptionTest, KeepsItsSettingsWhenThePlayerGoesAway) {
  driver.Press("UISoundSettingButton");
  Drag<UISlider>("UISliderBGM", 1.5f);
  // Neither SaveSettings() nor Hide() is called here, so the pause itself has to store the volume
  // before Load() reads the data again.
  Engine::Current().ApplicationPause(true);
  Global::system->Load();
  EXPECT_EQ(Global::system->SystemData.storage.BGMVolume, 1);
}

namespace {
struct RematchTest : SettingsTest {
  using Window = UIReOrderSettingWindow;

  // What the screen does with the messages of the window's controls.
  void Press(const std::string& button) {
    // Questions that the window asks are answered with driver.Press() instead, since those buttons
    // belong to a dialog and not to the window.
    driver.Press(button);
    for (auto& message : Received()) window->MessageControl(message, {});
  }
  void Start(Window::CurrentScene scene) {
    Global::system->UserData.Chara().optionReOrderParameter = {true, false, 2, 1};
    window->SetupParameter([this] { events += "closed "; }, scene);
    window->optionWindowAllCloseCallback = [this] { events += "all "; };
    window->optionWindowForceCloseCallback = [this] { events += "forced "; };
    window->Show(true);
  }
  std::string Events() {
    // Gives a closing window the time to finish, so that its object and its flag must agree.
    // Emptying the record lets the next check see just the later events.
    driver.Wait(1);
    EXPECT_EQ(window->object->IsActive(), window->isOpenedWindow);
    return std::exchange(events, "");
  }

  std::string events;
  Window* window = SceneObject::New("Rematch", Scene::scene->world2D)->Add<Window>();
};
}  // namespace

TEST_F(RematchTest, AsksBeforeItForgetsChanges) {
  Start(Window::CurrentScene::Lobby);
  Press("UIReOrderCloseButton");
  // Nothing was changed, so the window closes without a question.
  EXPECT_EQ(Events(), "closed ");

  window->Show(true);
  Press("MinusButton");
  // The count starts at 1, and going below it leads round to 99.
  driver.Expect("99");
  Press("UIReOrderCloseButton");
  driver.Press("UIDialogNoButton");
  // After a "No" the window stays open and keeps the unsaved count.
  EXPECT_EQ(Events(), "");
  EXPECT_TRUE(window->isOpenedWindow);
  driver.Expect("99");
  Press("AddButton");
  Press("RefAllButton");
  Press("UIReOrderCloseButton");
  driver.Press("UIDialogYesButton");
  EXPECT_EQ(Events(), "closed ");
  EXPECT_FALSE(Global::quickMenu->isForceLock);
}

TEST_F(RematchTest, SavesTheTowersOwnSwitch) {
  Global::quest->IsNeedsLobbyTowerQuest = true;
  Start(Window::CurrentScene::Lobby);
  Press("AddButton");
  Press("ReOrderSaveButton");
  const auto& saved = Global::system->UserData.Chara().optionReOrderParameter;
  // The count went from 1 to 2, while the two switches keep their different values. Writing the
  // tower's switch into the ordinary one would turn isReOrder off.
  EXPECT_TRUE(saved.isReOrder && !saved.isTowerReOrder && saved.reOrderCount == 2);
}

TEST_F(RematchTest, ABattleAsksBeforeItSavesAndMayCloseTheWindow) {
  Start(Window::CurrentScene::Battle);
  Press("ReOrderSaveButton");
  EXPECT_TRUE(window->isCheckNow);
  driver.Press("UIDialogYesButton");
  EXPECT_EQ(Events(), "all ");

  window->Show(true);
  Press("ReOrderOffButton");
  Press("ReOrderSaveButton");
  // With the rematch switched off, saving in a battle needs no question and closes just this
  // window.
  EXPECT_EQ(Events(), "closed ");

  window->Show(true);
  Press("UIReOrderCloseButton");  // it closes already
  window->ForceAllWindowClose();
  // The forced close overtakes the one under way, and a single event is reported, not both.
  EXPECT_EQ(Events(), "forced ");
  window->Show(true);
  Press("ReOrderOnButton");
  Press("ReOrderSaveButton");
  // Lets the question appear, so that the forced close has to work while an answer is still
  // awaited.
  driver.Wait(1);
  window->ForceAllWindowClose();
  EXPECT_EQ(Events(), "forced ");
}
