#pragma once
#include "definitions/battle.hpp"
#include "ui/dialog/dialog_pattern.hpp"
#include "ui/ui_option_window.hpp"

// The menu of a paused battle.
struct DialogManager::BattleMainMenuDialog : BasePattern {
  bool ActiveButton_AutoRematchSetting = false;  // the quest can be repeated by itself
  bool EnableButton_AutoRematchSetting = false;  // now
};

// The settings, from within a battle. GetPart<UIOptionWindow>() is there as long as the dialog.
struct DialogManager::BattleOptionDialog : BasePattern {
  Handle<AudioSpeaker2D> refAudioSpeaker2D;  // follows the volumes while they are set
  UIOptionWindow::SettingType initialSettingType = UIOptionWindow::SettingType::None;  // None: the last page
  std::function<void(Definition::BattleCameraView)> OnChangedBattleCamSettingCallback;
  std::function<void(float)> OnChangedVoiceVolume;  // 0 to 1
  Action OnOptionWindowCloseCallback;               // the player has closed the settings: closing the dialog is due
};

void RegisterBattleDialogs();
