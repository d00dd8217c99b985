#include "terminal/driver.hpp"

#include <chrono>
#include <thread>

#include "base/text.hpp"
#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "engine/engine.hpp"
#include "engine/http.hpp"
#include "engine/input.hpp"
#include "engine/scene_object.hpp"
#include "engine/text_mesh.hpp"
#include "terminal/screen.hpp"

namespace {
constexpr int Finger = 0;

float FrameSeconds() { return 1.0f / static_cast<float>(Application::CurrentSettings().targetFrameRate); }

bool IsNamed(const TextScreen::ShownControl& control, std::string_view name) {
  auto* label = control.object->GetBelow<TextMesh>();
  return control.name == name || (label && Lower(label->PlainText()) == Lower(name)) ||
         ("/" + control.object->Path()).ends_with("/" + std::string(name));
}

// The first of that name that accepts touch, otherwise the first.
TextScreen::ShownControl Find(std::string_view name) {
  TextScreen::ShownControl found{};
  for (auto& control : TextScreen::Controls())
    if (IsNamed(control, name) && (!found.object || (control.acceptsTouch && !found.acceptsTouch))) found = control;
  return found;
}
// Where a finger would touch it. Lists and sliders go by the way from there.
Vec2 PlaceOf(const SceneObject& object) {
  for (const Camera* camera : Camera::All())
    if (camera->isOrthographic && camera->cullingMask & Layers::Bit(object.layer)) {
      Vec3 place = camera->WorldToScreen(object.Position());
      return {place.x, place.y};
    }
  return {static_cast<float>(Screen::Width()) / 2, static_cast<float>(Screen::Height()) / 2};
}
}  // namespace

void Driver::Frame() {
  if (!isFast || (waitsForServers && WebRequest::IsAnyOpen()))
    RealFrame();
  else
    Step();
}

void Driver::Step() {
  Engine::Current().Frame(FrameSeconds());
  if (onFrame) onFrame();
}

bool Driver::PassTime() {
  const bool moves = pace > 0 || WebRequest::IsAnyOpen();
  if (moves) RealFrame();
  std::this_thread::sleep_for(
      std::chrono::duration<double>(FrameSeconds() * (moves ? 1 / std::max(pace, 0.1f) - 1 : 1)));
  return moves;
}

void Driver::RealFrame() {
  auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(FrameSeconds());
  Step();
  std::this_thread::sleep_until(end);
}

template <class Condition>
bool Driver::Await(Condition condition) {
  for (float waited = 0; !condition(); waited += FrameSeconds()) {
    if (waited >= patience || Application::IsQuitting()) return false;
    Frame();
  }
  return true;
}

void Driver::Wait(float seconds) {
  for (float waited = 0; waited < seconds && !Application::IsQuitting(); waited += FrameSeconds()) Frame();
}

void Driver::Press(std::string_view control, float seconds) {
  Hold(control);
  Wait(seconds);
  Release();
}

void Driver::Hold(std::string_view name) {
  if (!Input::Touches().empty()) throw StepFailed("the finger is still down: release it first");
  TextScreen::ShownControl control;
  bool isReady = Await([&] { return (control = Find(name)).acceptsTouch; });
  if (!control.object) throw StepFailed("there is no control " + std::string(name) + " on the screen");
  if (!isReady) throw StepFailed(std::string(name) + " does not react to touch now");
  InputFeed::FingerDown(Finger, PlaceOf(*control.object), control.object);
  Frame();
}

void Driver::Release() {
  InputFeed::FingerUp(Finger);
  Frame();
  Frame();  // controls learn that no finger is left
}

void Driver::Flick(std::string_view control, Vec2 pixels) {
  constexpr int steps = 6;
  Hold(control);
  Vec2 start = Input::Touches().front().position;
  for (int i = 1; i <= steps; ++i) {
    InputFeed::FingerMove(Finger, start + pixels * (static_cast<float>(i) / steps));
    if (i < steps) Frame();
  }
  Release();
}

void Driver::Type(std::string_view field, std::string_view text) {
  Press(field);
  if (!Await(ScreenKeyboard::IsOpen)) throw StepFailed(std::string(field) + " opens no keyboard");
  Type(text);
}

void Driver::Type(std::string_view text) {
  if (!ScreenKeyboard::IsOpen()) throw StepFailed("no keyboard is open");
  ScreenKeyboard::Text(std::string(text));
  ScreenKeyboard::Close();
  Frame();
}

void Driver::Back() {
  InputFeed::Press(Key::Back);
  Frame();
}

void Driver::Expect(std::string_view text) {
  if (!Await([&] { return Contains(TextScreen::Text(), text); }))
    throw StepFailed("\"" + std::string(text) + "\" is not on the screen:\n" + TextScreen::Text());
}

void Driver::ExpectGone(std::string_view text) {
  if (!Await([&] { return !Contains(TextScreen::Text(), text); }))
    throw StepFailed("\"" + std::string(text) + "\" is still on the screen:\n" + TextScreen::Text());
}
