#pragma once
#include <functional>
#include <string>

#include "definitions/singleton_component.hpp"
#include "engine/platform.hpp"

// The device's own alert: a title, a message and one button.
class AndroidDialogManager : public SingletonComponent<AndroidDialogManager>, public PlatformListener {
 public:
  // Ignored while an alert is shown, and without a callback.
  void ShowSimpleAlertDialog(const std::string& title, const std::string& message, std::function<void()> callback);

  void OnPlatformMessage(PlatformMessage message, const std::string& text) override;

 private:
  std::function<void()> callback_;  // of the alert that is shown
};
