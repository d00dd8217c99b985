#pragma once
#include <gtest/gtest.h>
#include <string>
#include <vector>

#include "engine/engine.hpp"
#include "framework/scene/scene.hpp"
#include "support/screen_driver.hpp"
#include "support/temporary_folder.hpp"
#include "ui/dialog/dialog_pattern.hpp"

template <class Kind>
Ref<Kind> Dialog(DialogManager::ButtonID buttons = DialogManager::ButtonID::YesNo) {
  auto dialog = New<Kind>();
  dialog->Title = "A title";
  dialog->Message = "A message";
  dialog->ButtonID = buttons;
  return dialog;
}
inline const std::vector<std::string> TitleAndMessage{"A title", "A message"};

// A screen on which dialogs are opened, with all services of the client.
struct DialogScreen : testing::Test {
  using Pattern = DialogManager::BasePattern;

  struct Screen : Scene {
    std::vector<std::string> received;  // messages that no dialog has answered
    std::string lastText;               // that came with one of them
    void CallMessage(const std::string& message, const Any& parameter) override {
      received.push_back(message);
      if (auto* text = parameter.As<std::string>()) lastText = *text;
    }
  };

  // A button and the callback that it has to run.
  struct Answer {
    std::string button;
    Pattern::Action Pattern::*callback;
  };

  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  ScreenDriver driver;

  DialogScreen();
  ~DialogScreen() override;

  DialogManager& Dialogs() { return *Scene::dialogManager; }
  // Texts of the interface by their keys. Otherwise the screen shows the keys.
  void Texts(std::initializer_list<std::pair<const char*, const char*>> texts);
  std::vector<std::string> Received();  // and forgets them

  // Opens the dialog and waits until it reacts to touch.
  void Open(const Ref<Pattern>& dialog);
  // For each of the buttons: opens the dialog, looks for its texts and presses the button, which runs the callback and
  // closes the dialog.
  void Play(const Ref<Pattern>& dialog, const std::vector<std::string>& texts, const std::vector<Answer>& answers);
};
