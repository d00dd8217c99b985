/*
 * Runs the start-up as one coroutine, CoShow: fade the logo in, start the services, fade it out,
 * show the notice, wait for a touch, then change to the title scene. CallMessage and CoFade read
 * state_ to decide what to do, so it must be set before the step it names begins.
 */
#include "framework/scene/boot_scene.hpp"

#include <cmath>

#include "definitions/global.hpp"
#include "definitions/timer.hpp"
#include "engine/wait.hpp"
#include "framework/platform/binding.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/main_audio.hpp"
#include "state/global_system.hpp"
#include "ui/ui_button.hpp"

namespace {
void StartServices() {
  Global::AnyInitializeSingleton();
  // The saved settings must be loaded before the volumes below are read, and the volumes set
  // before the logo's voice plays.
  Global::system->Load();
  const auto& settings = Global::system->SystemData.storage;
  Global::mainAudio->SetVolumeBGM(settings.BGMVolume);
  Global::mainAudio->SetVolumeSE(settings.SEVolume);
  Global::mainAudio->SetVolumeVoice(settings.VoiceVolume);
  Global::gearmaidVoiceManager->ChangeVolume(settings.VoiceVolume);
  Global::mainAudio->System_Voice_KestromLogo();
}
}  // namespace

ENUM_TEXT(BootScene::StateID, Boot, LogoFadein, LogoView, LogoFadeout, NoticeFadein, NoticeView, NoticeFadeout,
          Tracking, End)

BootScene::BootScene() {
  Notice->object->GetOrAdd<UIButton>();
  NoticeText->text = "Play in a bright room, and take a break now and then.\nThe game saves by itself.";
  TouchProceed->text = "Touch to proceed";
}

std::string BootScene::StateText() const { return ToText(state_); }

void BootScene::CallStart() {
  KestromLogo->ChangeColor({1, 1, 1, 0});
  Notice->ChangeColor({1, 1, 1, 0});
  NoticeText->color.a = 0;
  Notice->object->SetActive(false);
  TouchProceed->color = {1, 1, 1, 0};
  Binding::CleanIconBadge();
  RunFlow(CoShow());
}

void BootScene::CallMessage(const std::string& message, const Any&) {
  // A touch counts only once the notice is fully shown; earlier ones are dropped, and a counted
  // one stays counted.
  if (state_ == StateID::NoticeView) isTouched_ |= message == Notice->object->name;
}

Task BootScene::CoShow() {
  Global::system->IsCommunication = true;
  state_ = StateID::LogoFadein;
  co_await CoFade(KestromLogo, 0, 1);
  StartServices();
  state_ = StateID::LogoView;
  co_await Seconds(1);
  state_ = StateID::LogoFadeout;
  co_await CoFade(KestromLogo, 1, 0);

  Notice->object->SetActive(true);
  state_ = StateID::NoticeFadein;
  co_await CoFade(Notice, 0, 1);
  state_ = StateID::NoticeView;
  co_await CoAwaitTouch();
  state_ = StateID::NoticeFadeout;
  co_await CoFade(Notice, 1, 0);
  state_ = StateID::End;
  ChangeScene("TitleScene");
}

// It takes a second.
Task BootScene::CoFade(Sprite* sprite, float from, float to) {
  // The lambda copies its values because it runs after CoFade has returned.
  return Gradually(1, [=, this](float part) {
    const float alpha = Lerp(from, to, part);
    sprite->color.a = alpha;
    if (sprite == &*Notice) NoticeText->color.a = alpha;
    // Until the last fade the prompt is left to CoAwaitTouch, which makes it blink.
    if (state_ == StateID::NoticeFadeout) TouchProceed->color.a = alpha;
  });
}

Task BootScene::CoAwaitTouch() {
  for (Typedefine::timerSmooth timer; !isTouched_; ++timer) {
    // The absolute sine starts at 0 and peaks about every 1.57 units of timer.time.
    TouchProceed->color.a = static_cast<float>(std::abs(std::sin(timer.time * 2)));
    co_await NextFrame();
  }
}
