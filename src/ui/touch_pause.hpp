#pragma once
#include "engine/task.hpp"
#include "ui/ui_manager_2d.hpp"

// Nothing on the screen reacts to touch for as long as one of these exists, whoever sets the layers meanwhile. A dialog
// that opens does react. An operation that ends early leaves no dead screen behind, and those that overlap need not
// know of each other:
//   TouchPause pause;
//   co_await CoFeed();
class TouchPause {
 public:
  TouchPause();
  ~TouchPause() {
    if (screen_) --screen_->touchPauses_;
  }
  TouchPause(const TouchPause&) = delete;
  TouchPause& operator=(const TouchPause&) = delete;

 private:
  Handle<UIManager2D> screen_;
};

// What comes by itself while the player may still tap, and can't be undone, reacts only when he has had so long to see
// it. A dialog that does so is isSudden.
inline constexpr float SuddenSeconds = 0.8f;
inline Task CoLetSee() {
  const TouchPause pause;
  co_await Seconds(SuddenSeconds);
}
