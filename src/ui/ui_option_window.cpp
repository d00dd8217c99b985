/*
 * Carries the settings from the saved data to the controls and back. Load fills viewMode_ and the
 * sliders, the player changes them, and SaveSettings writes everything to the two stores.
 * SetupParameter gives the sliders their types before it loads. Show loads when the window opens
 * and not on a change of tab, so choices not yet saved survive a look at the other page.
 */
#include "ui/ui_option_window.hpp"

#include <utility>

#include "base/change.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "state/global_system.hpp"

void UIOptionWindow::SetupParameter(CurrentScene scene, std::function<void()> closeCallback, AudioSpeaker2D* speaker) {
  closeCallback_ = std::move(closeCallback);
  using Type = UIVolumeSlider::TargetResourceType;
  for (auto [slider, type] : {std::pair(&*bgm_, Type::BGM), {&*se_, Type::SE}, {&*voice_, Type::Voice}}) {
    slider->targetResourceType = type;
    // The lobby works without a speaker, even if one is passed.
    slider->refAudioSpeaker = scene == CurrentScene::Lobby ? nullptr : speaker;
  }
  Load();
}

void UIOptionWindow::Load() {
  viewMode_ = Global::system->UserData.Chara().optionViewModeParameter;
  camera_->Show(viewMode_.isBattleCameraViewMode);
  cutIn_.Show(viewMode_.isGearmaidCutinViewMode);
  damage_.Show(viewMode_.isDamageLogViewMode);
  auto& volumes = Global::system->SystemData.storage;
  bgm_->Show(volumes.BGMVolume);
  se_->Show(volumes.SEVolume);
  voice_->Show(volumes.VoiceVolume);
}

void UIOptionWindow::SaveSettings() {
  auto& userData = Global::system->UserData;
  auto& systemData = Global::system->SystemData;
  // The slider holds the camera choice itself, while the other two choices were written to
  // viewMode_ by their callbacks.
  viewMode_.isBattleCameraViewMode = GetBattleCameraViewSetting();
  userData.Chara().optionViewModeParameter = viewMode_;
  systemData.storage.BGMVolume = bgm_->GetVolumeValue();
  systemData.storage.SEVolume = se_->GetVolumeValue();
  systemData.storage.VoiceVolume = voice_->GetVolumeValue();
  systemData.Save();
  userData.Save();
}

void UIOptionWindow::OnApplicationPause(bool isPaused) {
  // A closed window may still hold choices that Hide has given up.
  if (isPaused && isOpened_) SaveSettings();
}

void UIOptionWindow::SetDefaultSettings() {
  // Resets the page in view and leaves the other alone.
  if (currentSettingType == SettingType::SoundSetting) {
    for (UIVolumeSlider* slider : {&*bgm_, &*se_, &*voice_}) slider->SetDefault();
    return;
  }
  viewMode_ = {};
  camera_->Choose(viewMode_.isBattleCameraViewMode);
  cutIn_.Show(viewMode_.isGearmaidCutinViewMode);
  damage_.Show(viewMode_.isDamageLogViewMode);
}

void UIOptionWindow::Show(SettingType initialType) {
  if (Once(isOpened_)) Load();
  if (initialType != SettingType::None) currentSettingType = initialType;
  bool isSound = currentSettingType == SettingType::SoundSetting;
  screenPage_->SetActive(!isSound);
  soundPage_->SetActive(isSound);
  tabs_.Show(isSound);
}

void UIOptionWindow::Hide() {
  // Makes the next Show load again, which drops changes that weren't saved.
  isOpened_ = false;
  screenPage_->SetActive(false);
  soundPage_->SetActive(false);
}

void UIOptionWindow::MessageControl(const std::string& message, const Any& parameter) {
  if (message == "UIWindowCloseButton" || message == "UIOptionCloseButton") {
    UIButton::ButtonReset(parameter);
    // Saving and hiding are left to the callback.
    if (closeCallback_) closeCallback_();
  } else if (message == "UIOptionDefaultButton") {
    UIButton::ButtonReset(parameter);
    SetDefaultSettings();
  } else if (message == "UISliderBattleCamera" || message == "UISliderSE") {
    Global::mainAudio->AnswerPress();  // also a sample of the new volume
  } else if (message == "UISliderVoice") {
    Global::mainAudio->System_Voice_Sample();
  }
}
