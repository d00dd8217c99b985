#pragma once
#include <atomic>
#include <functional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

#include "engine/math.hpp"
#include "terminal/screen.hpp"

// A step that could not be done. Its text says why.
struct StepFailed : std::runtime_error {
  using runtime_error::runtime_error;
};

// Plays the client the way a person does: presses controls by name, types, waits, looks at the screen. Tests and the
// terminal use it alike.
//   Driver driver;
//   driver.Press("UIStartButton");
//   driver.Expect("Welcome");
//   driver.Run("type UINameField Ada");   // any command of the terminal
class Driver {
 public:
  bool isFast = true;           // frames pass without sleep
  bool waitsForServers = true;  // except while a web request is open: its time-outs count game time. A test's own
                                // server answers within frames and needs none.
  float patience = 30;          // seconds of game time that a step waits for what it needs

  float pace = 1;   // of the time between commands; 0 stops it, except while a server answers
  bool PassTime();  // a frame between commands; false when time stands still

  // With a layout, which arranges the screen, the finger touches a control where it lies; without one the touch is
  // meant for the control, wherever that is.
  std::function<void()> arrange;
  std::function<bool(const std::string& file)> picture;         // draws the screen into a PNG file
  std::function<bool(const std::string& file)> record;          // writes what is heard from now on into a WAV file
  std::function<void(const std::string& what)> onWaiting;       // when a step has waited for something for a second
  std::function<std::string(std::string_view text)> translate;  // what a text becomes on a screen in another language
  std::vector<std::string> heard;  // which sounds but music have begun last; clear it at will
  // After each, and while time stands still: for a window. Who is late paints the next one instead, or the game would
  // slow down.
  std::function<void(bool isLate)> onFrame;

  void Frame();      // fails when it was interrupted
  void RealFrame();  // as long as a player's, whatever isFast says
  void Wait(float seconds);

  // Ends the command that runs; a signal handler may call it. False when nobody has heard of the last one yet.
  static bool Interrupt() { return !isInterrupted_.exchange(true); }
  static bool TakeInterrupt() { return isInterrupted_.exchange(false); }
  static std::string WhatLiesOver(const SceneObject& control);  // and takes its touches; "" for nothing

  // A control is known by the name that the screen shows or by the end of its path, such as "Row_2/Buy". The touch
  // takes the way of a finger: what blocks a finger blocks it too. A control that still moves is waited for.
  void Press(std::string_view control, float seconds = 0.08f, bool isWithTwo = false);
  void Hold(std::string_view control, bool isWithTwo = false);  // one finger or two, until Release
  void Release();
  void Flick(std::string_view control, Vec2 pixels);
  void Type(std::string_view field, std::string_view text);
  void Type(std::string_view text);  // when the keyboard is open
  void Back();

  // On the screen, as TextScreen shows it.
  void Expect(std::string_view text);
  void ExpectGone(std::string_view text);
  // Until it is there: nobody knows how long a fight lasts.
  void Repeat(std::string_view command, std::string_view text);

  // A command as it is typed at the terminal. Returns what it has to say.
  std::string Run(std::string_view line);

 private:
  static inline std::atomic<bool> isInterrupted_ = false;
  float late_ = 0;  // seconds by which the last frames took longer than they should

  void Step(bool isLate = false);
  bool IsShown(std::string_view text) const;
  TextScreen::ShownControl Find(std::string_view name) const;
  Vec2 AwaitPlace(std::string_view name);
  template <class Condition>
  bool Await(const std::string& what, Condition condition);
};
