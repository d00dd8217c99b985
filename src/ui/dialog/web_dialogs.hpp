#pragma once
#include <string>

#include "engine/task.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// The frame of a web page. The caller opens the page in OnDialogOpenCallback and closes it in OnCloseCallback.
struct DialogManager::WebView : BasePattern {
  float BackdropAlpha() const override { return 0; }
};

// Opens the page in its frame and waits until the player closes it.
Task CoShowPage(std::string address);

void RegisterWebDialogs();
