/*
 * Opens the battle menu and the battle settings through the dialog fixture, presses their buttons
 * and checks which callbacks answer. The menu is one pattern whose flags are changed between
 * plays. The settings dialog leaves its closing to the callback that the test supplies.
 */
#include "ui/dialog/battle_dialogs.hpp"

#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "state/global_system.hpp"
#include "ui/dialog_screen.hpp"

using BattleDialogTest = DialogScreen;

TEST_F(BattleDialogTest, TheMenuOffersARematchWhereThereIsOne) {
  auto menu = New<DialogManager::BattleMainMenuDialog>();
  // A name in brackets is a button that can be pressed. Without a rematch quest the entry is
  // missing even if a rematch would be possible; with one that isn't possible, only its label is
  // left.
  struct {
    bool isRematchQuest, isPossible;
    std::string shown;
  } cases[] = {{false, true, "Settings\n  [UIDialogCloseButton] Continue"},
               {true, false, "Settings\n  Automatic rematch\n  [UIDialogCloseButton] Continue"},
               {true, true, "Settings\n  [UIAutoRematchButton] Automatic rematch"}};
  for (auto& [isRematchQuest, isPossible, shown] : cases) {
    menu->ActiveButton_AutoRematchSetting = isRematchQuest;
    menu->EnableButton_AutoRematchSetting = isPossible;
    Play(menu, {shown}, {{"UIQuestRetireButton", &Pattern::OnQuestRetireButtonCallback}});
  }
  // The flags still have the values of the last row, both true, so the rematch button is there to
  // be pressed.
  Play(menu, {},
       {{"UIOptionSettingButton", &Pattern::OnOptionButtonCallback},
        {"UIAutoRematchButton", &Pattern::OnAutoRematchButtonCallback},
        {"UIDialogCloseButton", &Pattern::OnCloseCallback}});
}

TEST_F(BattleDialogTest, TheSettingsCloseByTheirOwnButton) {
  auto& user = Global::system->UserData;
  user.Setup(1, 7);
  user.storage.charaNo = {7};
  user.storage.charaData.resize(1);
  // No volume is negative, so a value of 0.5 later on must have come through the callback.
  float volume = -1;
  auto dialog = New<DialogManager::BattleOptionDialog>();
  dialog->initialSettingType = UIOptionWindow::SettingType::SoundSetting;
  dialog->OnChangedVoiceVolume = [&](float value) { volume = value; };
  // The type of setting is read before Destroy, while the window still exists. After that the
  // dialog itself has to be closed here as well.
  dialog->OnOptionWindowCloseCallback = [&] {
    auto* options = Dialogs().GetPart<UIOptionWindow>();
    EXPECT_EQ(options->currentSettingType, UIOptionWindow::SettingType::SoundSetting);
    options->object->Destroy();
    Dialogs().Close();
  };
  Open(dialog);
  driver.Press("UIOptionDefaultButton");
  EXPECT_EQ(volume, 0.5f);
  driver.Press("UIOptionCloseButton");
  driver.Wait(1);
  EXPECT_FALSE(Dialogs().IsOpen());
}
