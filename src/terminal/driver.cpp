/*
 * Plays the part of a person at the device: it feeds touches, keys and text into the engine and
 * lets frames pass until the screen shows what is expected. Waiting goes through Await, which
 * calls Frame until a condition holds or patience runs out; Frame takes either RealFrame, which
 * keeps real time, or Step alone. Hold leaves the finger down until Release, and Press and Flick
 * are built from this pair. What can't be done is thrown as StepFailed.
 */
#include "terminal/driver.hpp"

#include <algorithm>
#include <chrono>
#include <span>
#include <thread>
#include <utility>

#include "base/text.hpp"
#include "engine/application.hpp"
#include "engine/audio.hpp"
#include "engine/camera.hpp"
#include "engine/clock.hpp"
#include "engine/control.hpp"
#include "engine/engine.hpp"
#include "engine/http.hpp"
#include "engine/input.hpp"
#include "engine/scene_object.hpp"
#include "engine/worker.hpp"

namespace {
constexpr int Fingers[]{0, 1};
constexpr std::ptrdiff_t MostHeard = 100;

float FrameSeconds() { return 1.0f / static_cast<float>(Application::CurrentSettings().targetFrameRate); }

bool IsNamed(const TextScreen::ShownControl& control, std::string_view name) {
  // The added slashes compare whole parts of a path: "Buy" fits "Shop/Buy" but not "Shop/ReBuy".
  // Only the title ignores upper and lower case.
  return control.name == name || ("/" + control.object->Path()).ends_with("/" + std::string(name)) ||
         Lower(TextScreen::TitleOf(*control.object)) == Lower(name);
}

// The first of that name that accepts touch, otherwise the first.
TextScreen::ShownControl FindNamed(std::string_view name) {
  TextScreen::ShownControl found{};
  for (auto& control : TextScreen::Controls())
    if ((!found.object || (control.acceptsTouch && !found.acceptsTouch)) && IsNamed(control, name)) found = control;
  return found;
}
// Where a finger would touch it. Lists and sliders go by the way from there.
Vec2 PlaceOf(const SceneObject& object) {
  // Takes the first flat camera that draws the object's layer, and the middle of the screen if
  // there is none.
  for (const Camera* camera : Camera::All())
    if (camera->isOrthographic && camera->cullingMask & Layers::Bit(object.layer)) {
      Vec3 place = camera->WorldToScreen(object.Position());
      return {place.x, place.y};
    }
  return {static_cast<float>(Screen::Width()) / 2, static_cast<float>(Screen::Height()) / 2};
}

Vec2 Middle(Rect area) { return {area.x + area.width / 2, area.y + area.height / 2}; }

Rect AreaOf(const SceneObject& object) {
  // Parts without a width are skipped. An empty result tells AwaitPlace that there is nothing to
  // touch.
  for (auto* part : object.GetAll<Control>())
    if (Rect area = part->Area(); area.width > 0) return area;
  return {};
}

bool IsWithin(const SceneObject& object, const SceneObject& outer) {
  for (const SceneObject* above = &object; above; above = above->Parent())
    if (above == &outer) return true;
  return false;
}

// Whether they lie one over the other. What a control holds, and what lies in its midst, takes the finger too.
bool IsInTheWay(const SceneObject& other, const SceneObject& object) {
  if (IsWithin(object, other) || IsWithin(other, object) || other.Get<RowList>()) return false;
  Rect area = AreaOf(object), its = AreaOf(other);
  // A panel that surrounds the control is its background and doesn't count, although it holds the
  // control's middle. One with exactly the same area does count.
  bool isAround =
      its != area && its.x <= area.x && its.y <= area.y && its.XMax() >= area.XMax() && its.YMax() >= area.YMax();
  return !isAround && its.Contains(Middle(area));
}
}  // namespace

TextScreen::ShownControl Driver::Find(std::string_view name) const {
  const auto found = FindNamed(name);
  // The translation is tried only when the name as given finds nothing.
  return found.object || !translate ? found : FindNamed(translate(name));
}

bool Driver::IsShown(std::string_view text) const {
  const std::string screen = TextScreen::Text();
  return Contains(screen, text) || (translate && Contains(screen, translate(text)));
}

void Driver::Frame() {
  // Waiting is counted in frames, and fast ones would use up the patience before the background
  // work is done.
  if (isFast && WorkUnderWay::Count() > 0) std::this_thread::sleep_for(std::chrono::milliseconds(1));
  if (!isFast || (waitsForServers && WebRequest::IsAnyOpen()))
    RealFrame();
  else
    Step();
  // Checked after each frame, so that even a long wait can be broken off.
  if (TakeInterrupt()) throw StepFailed("interrupted");
}

void Driver::Step(bool isLate) {
  // Only turns that start after this moment count, so a sound still playing from earlier frames
  // isn't listed again.
  const double before = Clock::Now();
  Engine::Current().Frame(FrameSeconds());
  for (const AudioSource* source : AudioSource::All())
    source->EachTurn([&](const AudioSource::Turn& turn, bool isLooping) {
      if (turn.clip && !isLooping && turn.start > before) heard.push_back(turn.clip->name);
    });
  if (std::ssize(heard) > MostHeard) heard.erase(heard.begin(), heard.end() - MostHeard);
  if (onFrame) onFrame(isLate);
}

bool Driver::PassTime() {
  // At a pace of 0 the game stands still between commands, except while a request is open, whose
  // answer needs frames to arrive.
  const bool moves = pace > 0 || WebRequest::IsAnyOpen();
  if (moves)
    RealFrame();
  else if (onFrame)
    onFrame(false);
  // At a pace of 0.5 one more frame's time is slept after the real one, as 1 / 0.5 - 1 = 1. Above
  // 1 the result is negative and there is no sleep. The lower bound of 0.1 prevents a division by
  // 0.
  std::this_thread::sleep_for(
      std::chrono::duration<double>(FrameSeconds() * (moves ? 1 / std::max(pace, 0.1f) - 1 : 1)));
  return moves;
}

// What a frame takes too long the next ones make up for without a picture, but no long wait, as for a scene. Where they
// aren't fast enough even so, the player had better see them.
void Driver::RealFrame() {
  constexpr float most = 0.1f;
  const auto start = std::chrono::steady_clock::now();
  const bool isLate = late_ >= FrameSeconds();
  Step(isLate);
  const float over = std::chrono::duration<float>(std::chrono::steady_clock::now() - start).count() - FrameSeconds();
  // At 30 frames a second, a frame of 80 ms leaves a debt of about 47 ms, so the next one is late.
  // If that takes 10 ms, about 23 ms remain, less than a frame, and the one after is no longer
  // late. A late frame that is itself too slow clears the debt. A negative rest is time to spare
  // and is slept away.
  late_ = isLate && over > 0 ? 0 : std::min(late_ + over, most);
  if (late_ < 0) std::this_thread::sleep_for(std::chrono::duration<float>(-std::exchange(late_, 0)));
}

template <class Condition>
bool Driver::Await(const std::string& what, Condition condition) {
  const double start = Clock::RealNow();
  bool isTold = !onWaiting;
  // Counts game time, so the patience means the same number of frames in fast mode. The condition
  // is tested before the first frame, and none passes if it already holds. Only the notice goes by
  // real time, once after a second.
  for (float waited = 0; !condition(); waited += FrameSeconds()) {
    if (waited >= patience || Application::IsQuitting()) return false;
    Frame();
    if (!isTold && Clock::RealNow() > start + 1) {
      isTold = true;
      onWaiting(what);
    }
  }
  return true;
}

void Driver::Wait(float seconds) {
  for (float waited = 0; waited < seconds && !Application::IsQuitting(); waited += FrameSeconds()) Frame();
}

void Driver::Press(std::string_view control, float seconds, bool isWithTwo) {
  Hold(control, isWithTwo);
  Wait(seconds);
  Release();
}

void Driver::Hold(std::string_view name, bool isWithTwo) {
  if (!Input::Touches().empty()) throw StepFailed("the finger is still down: release it first");
  TextScreen::ShownControl control;
  // The condition stores what it found, so afterwards a control that is missing can be told from
  // one that doesn't react.
  bool isReady = Await("the control " + std::string(name), [&] { return (control = Find(name)).acceptsTouch; });
  if (!control.object) throw StepFailed("there is no control " + std::string(name) + " on the screen");
  if (!isReady) throw StepFailed(std::string(name) + " does not react to touch now");
  const Vec2 place = arrange ? AwaitPlace(name) : PlaceOf(*control.object);
  for (int finger : std::span(Fingers).first(isWithTwo ? 2 : 1))
    InputFeed::FingerDown(finger, place, arrange ? nullptr : control.object);
  Frame();
}

// Nobody presses what still moves.
Vec2 Driver::AwaitPlace(std::string_view name) {
  Rect area;
  TextScreen::ShownControl control;
  bool isStill = Await(std::string(name) + " to stand still", [&] {
    arrange();
    control = Find(name);
    Rect before = std::exchange(area, control.acceptsTouch ? AreaOf(*control.object) : Rect());
    return area.width > 0 && Middle(area) == Middle(before);
  });
  // Must come first: only a control that accepts touch has given a width, so past this test there
  // is an object to look at.
  if (area.width == 0) throw StepFailed(std::string(name) + " is scrolled away or lies off the screen");
  if (!isStill) throw StepFailed(std::string(name) + " does not stand still");
  if (const std::string other = WhatLiesOver(*control.object); !other.empty())
    throw StepFailed(std::string(name) + " lies under " + other);
  return Middle(area);
}

std::string Driver::WhatLiesOver(const SceneObject& control) {
  for (auto& other : TextScreen::Controls())
    if (other.acceptsTouch && IsInTheWay(*other.object, control)) return other.name;
  return "";
}

void Driver::Release() {
  // Lifts both fingers, however many Hold has put down.
  for (int finger : Fingers) InputFeed::FingerUp(finger);
  Frame();
  Frame();  // controls learn that no finger is left
}

void Driver::Flick(std::string_view control, Vec2 pixels) {
  constexpr int steps = 6;
  Hold(control);
  Vec2 start = Input::Touches().front().position;
  for (int i = 1; i <= steps; ++i) {
    InputFeed::FingerMove(Fingers[0], start + pixels * (static_cast<float>(i) / steps));
    // The last move gets no frame of its own and is handled in the first frame of Release. A flick
    // of 170 pixels thus goes in steps of about 28.
    if (i < steps) Frame();
  }
  Release();
}

void Driver::Type(std::string_view field, std::string_view text) {
  Press(field);
  // The keyboard may need some frames after the press to open.
  if (!Await("the keyboard", ScreenKeyboard::IsOpen)) throw StepFailed(std::string(field) + " opens no keyboard");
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
  const std::string quoted = "\"" + std::string(text) + "\"";
  if (!Await(quoted, [&] { return IsShown(text); }))
    throw StepFailed(quoted + " is not on the screen:\n" + TextScreen::Text());
}

void Driver::ExpectGone(std::string_view text) {
  const std::string quoted = "\"" + std::string(text) + "\"";
  if (!Await(quoted + " to go", [&] { return !IsShown(text); }))
    throw StepFailed(quoted + " is still on the screen:\n" + TextScreen::Text());
}

void Driver::Repeat(std::string_view command, std::string_view text) {
  // The limit is a frame number because the commands themselves use up frames: 10 seconds of
  // patience at 30 frames a second allow about 300 in all. The frame after each run moves the
  // count on even for a command that passes none.
  const uint64_t last = Clock::FrameCount() + static_cast<uint64_t>(patience / FrameSeconds());
  for (; !IsShown(text) && Clock::FrameCount() < last; Frame()) Run(command);
  // Returns at once if the text is there, otherwise waits once more and then fails with the
  // screen's content.
  Expect(text);
}
