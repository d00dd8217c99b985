/*
 * Ties the controls of the window to one working copy of the settings. The cut-in and damage
 * choices write into viewMode_ as they are pressed, while the camera and volume sliders keep their
 * own values until SaveSettings reads them. An owner calls SetupParameter, then Show, passes
 * messages on to MessageControl, and calls SaveSettings before Hide if the changes are to last.
 */
#pragma once
#include <functional>
#include <string>

#include "engine/any.hpp"
#include "engine/declared.hpp"
#include "save/chara_data.hpp"
#include "ui/ui_battle_cam_setting_slider.hpp"
#include "ui/ui_choice.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_volume_slider.hpp"

// The game's settings on two pages. Volumes change while they are set, the rest with SaveSettings.
class UIOptionWindow : public Component {
 public:
  // Default is the same value as ScreenSetting, and Max is one past the last page.
  enum class SettingType : int { None, ScreenSetting, SoundSetting, Max, Default = 1 };
  enum class CurrentScene : int { None, Lobby, Field, Battle };

  SettingType currentSettingType = SettingType::Default;  // the page that is shown or was the last one

  void SetupParameter(CurrentScene scene, std::function<void()> closeCallback, AudioSpeaker2D* speaker = nullptr);
  void Show(SettingType initialType = SettingType::None);  // None: the last page
  void Hide();                                             // forgets what hasn't been saved
  void MessageControl(const std::string& message, const Any& parameter);
  void SaveSettings();
  void OnApplicationPause(bool isPaused) override;  // the player may not come back to close it

  // Asks the slider, because a new camera choice reaches viewMode_ only with SaveSettings.
  Definition::BattleCameraView GetBattleCameraViewSetting() const { return camera_->currentBattleCamSetting; }
  bool GetDamageLogViewMode() const { return viewMode_.isDamageLogViewMode; }
  void RegisterChangedBattleCamSettingCallback(std::function<void(Definition::BattleCameraView)> callback) {
    camera_->onChangedBattleCamSettingCallback = std::move(callback);
  }
  void RegisterOnChangedVoiceVolumeCallback(std::function<void(float)> callback) {
    voice_->onChangedVolumeCallback = std::move(callback);
  }

 private:
  void Load();
  void SetDefaultSettings();

  UIChoice tabs_{this, {"UIScreenSettingButton", "UISoundSettingButton"}, [this](int tab) {
                   // Tab 0 becomes ScreenSetting (1) and tab 1 SoundSetting (2), so the names
                   // above must keep the order of the enum.
                   Show(static_cast<SettingType>(tab + 1));
                 }};
  Child<UICommonButton> default_{this, "UIOptionDefaultButton"}, close_{this, "UIOptionCloseButton"};

  // Declared before the controls that take it as their parent, since members are built in order of
  // declaration.
  Child<SceneObject> screenPage_{this, "ScreenSetting"};
  Child<UIBattleCamSettingSlider> camera_{screenPage_, "UISliderBattleCamera"};
  // The second button, index 1, is the one that enables; swapping the names would turn the setting
  // round.
  UIChoice cutIn_{screenPage_, {"UIGearmaidCutInDisableButton", "UIGearmaidCutInEnableButton"}, [this](int chosen) {
                    viewMode_.isGearmaidCutinViewMode = chosen == 1;
                  }};
  UIChoice damage_{screenPage_, {"UIDamageNormalModeButton", "UIDamageLogModeButton"}, [this](int chosen) {
                     viewMode_.isDamageLogViewMode = chosen == 1;
                   }};

  Child<SceneObject> soundPage_{this, "SoundSetting"};
  Child<UIVolumeSlider> bgm_{soundPage_, "UISliderBGM"}, se_{soundPage_, "UISliderSE"};
  Child<UIVolumeSlider> voice_{soundPage_, "UISliderVoice"};

  bool isOpened_ = false;
  SaveData::OptionViewModeParamaeter viewMode_;
  std::function<void()> closeCallback_;
};
