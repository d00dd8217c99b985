#pragma once
#include "definitions/global.hpp"
#include "engine/clip_player.hpp"
#include "resources/main_audio.hpp"

// A sound of the interface for clips that somebody draws: their event "PlayGetSound" lets it be heard.
class SystemSoundManager : public Component, public ClipEventReceiver {
 public:
  MainAudio::SystemID id = MainAudio::SystemID::InterfaceItemGet;

  void PlayGetSound() const { Global::mainAudio->PlaySystemSE(id); }
  void OnClipEvent(const ClipEvent& event, const ClipState&) override {
    if (event.operation == "PlayGetSound") PlayGetSound();
  }
};
