/*
 * Waits for the player's next press, or makes one after a while, and runs the window for automatic
 * rematches. Both work on a Presses object with a task beside them: one puts a press in, the other
 * hands presses on to the window. Each coroutine stops its task before it returns.
 */
#include "scenes/quest/auto_rematch.hpp"

#include "definitions/global.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/ask.hpp"

namespace {
Task CoPressLater(Presses& presses, std::string button, float seconds) {
  co_await Seconds(seconds);
  presses.Take(button, {});
}
}  // namespace

TaskOf<Press> CoNextOrAuto(Presses& presses, bool isAuto, std::string button, float seconds) {
  Ticket own;
  if (isAuto) own = Scene::scene->Run(CoPressLater(presses, std::move(button), seconds));
  Press next = co_await presses.CoNext();
  // Stops the timer when the player was faster, or its press would reach whatever waits next.
  own.Stop();
  co_return next;
}

TaskOf<bool> CoAskToEndAutoRematch() {
  if (!co_await Confirm("auto_rematch_dialog_t_01", "auto_rematch_dialog_b_01")) co_return false;
  Global::quest->SaveAutoRematch_Quest(false);
  Global::quest->OffSleep_AutoRematch(true);
  co_return true;
}

namespace {
Task CoPassOn(Presses& presses, Handle<UIReOrderSettingWindow> window) {
  for (;;) {
    const Press press = co_await presses.CoNext();
    window->MessageControl(press.message, press.parameter);
  }
}
}  // namespace

TaskOf<bool> CoOpenAutoRematch(Scene& scene, Presses& presses, UIReOrderSettingWindow::CurrentScene place) {
  const Child<UIReOrderSettingWindow> window{scene.world2D, "AutoRematchSetting"};
  struct End {
    bool isClosed = false, goesOn = false;
  };
  // Shared, so that callbacks still held by the window keep it alive even when this coroutine is
  // gone.
  auto end = std::make_shared<End>();
  const auto close = [end] { end->isClosed = true; };
  window->SetupParameter(close, place);
  window->optionWindowAllCloseCallback = close;
  // Only the forced close counts as going on with the quest.
  window->optionWindowForceCloseCallback = [end] { *end = {true, true}; };
  window->Show(true);
  Ticket listening = scene.Run(CoPassOn(presses, window));
  while (!end->isClosed) co_await NextFrame();
  // Stopped before the window is destroyed, because CoPassOn hands presses to it without end.
  listening.Stop();
  window->object->Destroy();
  co_return end->goesOn;
}

TaskOf<bool> CoSetAutoRematch(Scene& scene, Presses& presses, UIReOrderSettingWindow::CurrentScene place) {
  const bool goesOn = co_await CoOpenAutoRematch(scene, presses, place);
  GlobalQuest& quest = *Global::quest;
  // Read after the window has closed, so that what was set there counts.
  quest.IsReOrderQuest ? quest.OnSleep_AutoRematch() : quest.OffSleep_AutoRematch(true);
  co_return goesOn;
}
