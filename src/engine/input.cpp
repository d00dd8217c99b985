/*
 * Collects input between frames and hands it over once per frame. InputFeed notes finger, key and
 * text events in the engine's state, and TakeInput turns them into what Input reads, so the
 * component steps of a frame see the same touches, keys and text. Gyroscope and screen keyboard
 * bypass this and change at once.
 */
#include "engine/input.hpp"

#include <algorithm>

#include "engine/state.hpp"

namespace {
Engine::State& State() { return Engine::Current().state(); }

Engine::State::Finger* FindFinger(int fingerId) {
  auto& fingers = State().fingers;
  auto found = std::find_if(fingers.begin(), fingers.end(), [&](auto& f) { return f.touch.fingerId == fingerId; });
  return found == fingers.end() ? nullptr : &*found;
}
}  // namespace

void Engine::State::TakeInput() {
  touches.clear();
  for (auto& finger : fingers) {
    const bool hasMoved = finger.hasMoved && !finger.isNew;  // it begins where it came
    if (hasMoved) finger.touch.position = finger.next;
    // The order matters: a finger that came and went between two frames is Began in the first and
    // Ended in the second, so a quick tap isn't lost.
    finger.touch.phase = finger.isNew        ? TouchPhase::Began
                         : finger.isCanceled ? TouchPhase::Canceled
                         : finger.isLifted   ? TouchPhase::Ended
                         : hasMoved          ? TouchPhase::Moved
                                             : TouchPhase::Stationary;
    // A move made before the first frame is kept for the second: down at 0, 0 and on to 5, 0 gives
    // Began at 0, 0 and then Moved at 5, 0. This must come before isNew is cleared.
    finger.hasMoved &= finger.isNew;
    finger.isNew = false;
    touches.push_back(finger.touch);
  }
  // A finger goes only after its last phase was copied to touches. The comparison relies on Ended
  // and Canceled being the highest phases.
  std::erase_if(fingers, [](auto& finger) { return finger.touch.phase >= TouchPhase::Ended; });
  // Presses and text last for one frame; swapping keeps the memory of both buffers in use.
  keys.swap(nextKeys);
  nextKeys.clear();
  typed.swap(nextTyped);
  nextTyped.clear();
}

const std::vector<Touch>& Input::Touches() { return State().touches; }
bool Input::IsPressed(Key key) { return std::count(State().keys.begin(), State().keys.end(), key) > 0; }
const std::string& Input::TypedText() { return State().typed; }
const Gyroscope& Input::CurrentGyroscope() { return State().gyroscope; }

void InputFeed::FingerDown(int fingerId, Vec2 position, SceneObject* aim) {
  // A finger that is still known keeps its first position and aim.
  if (!FindFinger(fingerId)) State().fingers.push_back({{fingerId, TouchPhase::Began, position, aim}});
}

void InputFeed::FingerMove(int fingerId, Vec2 position) {
  auto* finger = FindFinger(fingerId);
  if (!finger || finger->isLifted) return;  // a mouse goes on after the click
  finger->next = position;
  finger->hasMoved = true;
}

void InputFeed::FingerUp(int fingerId) {
  if (auto* finger = FindFinger(fingerId)) finger->isLifted = true;
}

void InputFeed::FingerCancel(int fingerId) {
  if (auto* finger = FindFinger(fingerId)) finger->isCanceled = true;
}

void InputFeed::Press(Key key) { State().nextKeys.push_back(key); }
void InputFeed::Type(std::string_view text) { State().nextTyped += text; }
void InputFeed::Tilt(Gyroscope gyroscope) { State().gyroscope = gyroscope; }

void ScreenKeyboard::Open(ScreenKeyboardOptions options) {
  State().keyboard = std::move(options);
  State().isKeyboardOpen = true;
}
bool ScreenKeyboard::IsOpen() { return State().isKeyboardOpen; }
const ScreenKeyboardOptions& ScreenKeyboard::Options() { return State().keyboard; }
std::string ScreenKeyboard::Text() { return State().keyboard.text; }
void ScreenKeyboard::Text(std::string text) { State().keyboard.text = std::move(text); }
// The options stay, so the text can still be read after closing, until the next Open replaces it.
void ScreenKeyboard::Close() { State().isKeyboardOpen = false; }
