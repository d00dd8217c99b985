#pragma once
#include <string>
#include <vector>

#include "engine/math.hpp"

class SceneObject;

// What a component tells somebody who drives the client without seeing it.

// A part of the screen that reacts to touch.
class Control {
 public:
  virtual ~Control() = default;
  virtual bool AcceptsTouch() const = 0;            // now, with all locks and masks
  virtual bool IsCovered() const { return false; }  // by a dialog or the like, which takes the touches
  virtual Rect Area() const { return {}; }          // pixels of the screen; empty when it isn't seen there
};

// A list of rows, of which a part is seen.
class RowList {
 public:
  virtual ~RowList() = default;
  struct Row {
    int number;
    SceneObject* object;
    bool isSeen;
  };
  virtual std::vector<Row> Rows() const = 0;  // by number; a long list holds only some of them
  virtual int RowCount() const = 0;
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
