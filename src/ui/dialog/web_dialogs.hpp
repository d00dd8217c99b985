#pragma once
#include <string>

#include "engine/task.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// The frame of a web page. The caller opens the page in OnDialogOpenCallback and closes it in OnCloseCallback.
struct DialogManager::WebView : BasePattern {
  float BackdropAlpha() const override { return 0; }
};

// Shows a page until the player closes it. An address that isn't safe, or empty, opens nothing.
Task CoShowPage(std::string address, bool isMinimum = false);
// The same until the page leads to the address that the game listens for, which is the answer then.
TaskOf<std::string> CoShowPageUntilNotice(std::string address);

void RegisterWebDialogs();
