#pragma once
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "resources/main_audio.hpp"

// A page of the market. One hears the window close whose place it takes, and itself on the way back.
template <class Window>
struct MarketPage : Interlude<Window> {
  Task CoOpen() {
    Global::mainAudio->System_InterfacePopupWindowClear();
    co_await Interlude<Window>::CoOpen();
  }
  Task CoEnd(bool isBack = true) {
    if (isBack) Global::mainAudio->System_InterfacePopupWindowClear();
    co_await Interlude<Window>::CoEnd(isBack);
  }
};
