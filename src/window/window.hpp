#pragma once
#include <memory>
#include <string>

// The client's screen in a window: the mouse and fingers touch it, Escape is the back key, and the keyboard writes into
// the text field that is open.
class Window {
 public:
  // As large as Screen says, which follows it from then on. None without a display, and in a client that was built
  // where there is no SDL2.
  static std::unique_ptr<Window> Open(const std::string& title);
  static void Tell(const std::string& title, const std::string& text);  // in a small window, until it is closed
  virtual ~Window() = default;
  virtual void Show(bool isPainted) = 0;  // after every frame
};
