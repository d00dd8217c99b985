#pragma once
#include <string>

// What a component tells somebody who drives the client without seeing it.

// A part of the screen that reacts to touch.
class Control {
 public:
  virtual ~Control() = default;
  virtual bool AcceptsTouch() const = 0;  // now, with all locks and masks
};

// The screen as a whole.
class ScreenState {
 public:
  virtual ~ScreenState() = default;
  virtual std::string StateText() const = 0;
};

// A text made of pictures.
class PicturedText {
 public:
  virtual ~PicturedText() = default;
  virtual std::string ShownText() const = 0;
};
