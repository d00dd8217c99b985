#include "framework/scene/boot_scene.hpp"

#include <cmath>

#include "framework/app/global.hpp"
#include "framework/platform/binding.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "state/global_system.hpp"
#include "ui/ui_button.hpp"

namespace {
constexpr double TIMER_FADEIN = 1, TIMER_VIEW = 1, TIMER_FADEOUT = 1;
}

ENUM_TEXT(BootScene::StateID, Boot, LogoFadein, LogoView, LogoFadeout, NoticeFadein, NoticeView, NoticeFadeout,
          Tracking, End)

BootScene::BootScene() {
  Notice->object->GetOrAdd<UIButton>();
  TouchProceed->text = "Touch to proceed";
}

std::string BootScene::StateText() const { return state_.Current() == -1 ? "" : ToText(StateID(state_.Current())); }

void BootScene::CallStart() {
  state_.Add(this, &BootScene::UpdateBoot, &BootScene::MessageCommon);
  state_.Add(this, &BootScene::UpdateFadein, &BootScene::MessageCommon);
  state_.Add(this, &BootScene::UpdateView, &BootScene::MessageCommon);
  state_.Add(this, &BootScene::UpdateFadeout, &BootScene::MessageCommon);
  state_.Add(this, &BootScene::UpdateFadein, &BootScene::MessageCommon);
  state_.Add(this, &BootScene::UpdateView, &BootScene::MessageNotice);
  state_.Add(this, &BootScene::UpdateFadeout, &BootScene::MessageCommon);
  state_.Add(this, &BootScene::UpdateAdjustTracking, &BootScene::MessageCommon);
  state_.Add(this, &BootScene::UpdateEnd, &BootScene::MessageCommon);

  KestromLogo->ChangeColor({1, 1, 1, 0});
  Notice->ChangeColor({1, 1, 1, 0});
  Notice->object->SetActive(false);
  TouchProceed->color = {1, 1, 1, 0};
  Binding::CleanIconBadge();
}

void BootScene::Advance() {
  state_.Next(state_.Current() + 1);
  timer_.Zero();
}

// The logo first, from its fade-out on the notice with the line below it.
void BootScene::Show(float alpha) {
  Color color{1, 1, 1, alpha};
  if (StateID(state_.Current()) <= StateID::LogoFadeout) {
    KestromLogo->ChangeColor(color);
    return;
  }
  Notice->ChangeColor(color);
  if (state_.Current() == StateID::NoticeFadeout) TouchProceed->color = color;
}

void BootScene::UpdateBoot(bool isStart) {
  if (isStart) Global::system->IsCommunication = true;
  Advance();
}

void BootScene::UpdateFadein(bool) {
  if (timer_.time < TIMER_FADEIN) {
    Show(static_cast<float>(timer_.time));
    ++timer_;
    return;
  }
  Show(1);
  bool isLogo = state_.Current() == StateID::LogoFadein;
  Advance();
  if (isLogo) StartServices();
}

void BootScene::StartServices() {
  Global::AnyInitializeSingleton();
  Global::system->Load();
  const auto& settings = Global::system->SystemData.storage;
  Global::mainAudio->SetVolumeBGM(settings.BGMVolume);
  Global::mainAudio->SetVolumeSE(settings.SEVolume);
  Global::mainAudio->SetVolumeVoice(settings.VoiceVolume);
  Global::gearmaidVoiceManager->ChangeVolume(settings.VoiceVolume);
  Global::mainAudio->System_Voice_KestromLogo();
}

void BootScene::UpdateView(bool) {
  if (state_.Current() == StateID::NoticeView) {
    ++timer_;
    TouchProceed->color = {1, 1, 1, static_cast<float>(std::abs(std::sin(timer_.time * 2)))};
  } else if (timer_.time >= TIMER_VIEW) {
    Advance();
  } else {
    ++timer_;
  }
}

void BootScene::UpdateFadeout(bool) {
  if (timer_.time < TIMER_FADEOUT) {
    Show(static_cast<float>(1 - timer_.time));
    ++timer_;
    return;
  }
  Show(0);
  if (state_.Current() == StateID::LogoFadeout) Notice->object->SetActive(true);
  Advance();
}

void BootScene::UpdateAdjustTracking(bool) { Advance(); }

void BootScene::UpdateEnd(bool isStart) {
  if (isStart) Message("NextScene");
}

void BootScene::MessageCommon(const std::string& message, const Any&) {
  if (message == "NextScene") ChangeScene("TitleScene", {.checkpoint = true});
}

void BootScene::MessageNotice(const std::string& message, const Any& parameter) {
  if (message == Notice->object->name)
    Advance();
  else
    MessageCommon(message, parameter);
}
