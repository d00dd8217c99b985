/*
 * Connects the two dialogs of a battle, its menu and its settings, with the windows that show
 * them. Each window reads its pattern in Fill and gets the presses of its buttons in OnMessage.
 * The menu decides which of its buttons can be seen and used, while the settings window hands
 * nearly everything on to a UIOptionWindow. RegisterBattleDialogs ties each window to the path of
 * its prefab.
 */
#include "ui/dialog/battle_dialogs.hpp"

#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "resources/audio_speaker_2d.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/dialog_window.hpp"

namespace {
// The row holds all five buttons from the start; Fill then hides those that do not suit the quest.
// OnMessage deals with the block button alone.
struct BattleMainMenuWindow : DialogWindow<DialogManager::BattleMainMenuDialog> {
  Child<DialogButtons> buttons{window, "Buttons",
                               ButtonRow({{"UIQuestRetireButton", "button_retire"},
                                          {"UIOptionSettingButton", "button_option"},
                                          {"UIAutoRematchButton", "button_rematch"},
                                          {"UIBlockInfoButton", "button_block"},
                                          {"UIDialogCloseButton", "button_resume"}})};

  // Being visible and being usable are separate. The rematch button can be shown but disabled,
  // when the quest could be repeated by itself but not at the moment.
  void Fill() override {
    buttons->Find("UIAutoRematchButton")->object->SetActive(pattern->ActiveButton_AutoRematchSetting);
    buttons->Enable("UIAutoRematchButton", pattern->EnableButton_AutoRematchSetting);
    // Information about a block is offered in the eternal tower only, so this depends on the
    // current quest and not on the pattern.
    buttons->Find("UIBlockInfoButton")->object->SetActive(Global::quest->IsEternalTower());
  }
  void OnMessage(const std::string& message, const Any&) override {
    // An answer that holds no value means that nobody waits for one. Ask puts an empty string
    // there before it opens the dialog, and an empty string still counts as a value.
    if (message != "UIBlockInfoButton" || !pattern->answer) return;
    // The answer has to be in place before Close, because whoever waits reads it as soon as the
    // dialog is no longer open.
    pattern->answer = message;
    Scene::dialogManager->Close();
  }
};

// A thin frame around the option window: the pattern supplies the callbacks, the speaker and the
// first page, and the option window does the rest.
struct BattleOptionWindow : DialogWindow<DialogManager::BattleOptionDialog> {
  Child<UIOptionWindow> options{window, "OptionWindow"};

  void Fill() override {
    // The scene tells the option window that it is used within a battle. The callback for closing
    // goes along here, the other two are registered below.
    options->SetupParameter(UIOptionWindow::CurrentScene::Battle, pattern->OnOptionWindowCloseCallback,
                            pattern->refAudioSpeaker2D);
    options->RegisterChangedBattleCamSettingCallback(pattern->OnChangedBattleCamSettingCallback);
    options->RegisterOnChangedVoiceVolumeCallback(pattern->OnChangedVoiceVolume);
    // Comes last, so that the callbacks are in place before a page can be seen or changed.
    options->Show(pattern->initialSettingType);
  }
  void OnMessage(const std::string& message, const Any& parameter) override {
    // Passes on the parameter as well as the name, since the controls of the option window are
    // handled there. The test covers a message that arrives when that window is not there.
    if (options) options->MessageControl(message, parameter);
  }
};
}  // namespace

// The paths have to match the prefabs' names exactly. A new battle dialog needs its pattern in the
// header, a window above and a line here.
void RegisterBattleDialogs() {
  RegisterDialog<BattleMainMenuWindow>("Prefabs/DialogBattleMainMenu");
  RegisterDialog<BattleOptionWindow>("Prefabs/BattleMenuOptionDialog");
}
