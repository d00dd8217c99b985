/*
 * Passes clipboard requests to the device and takes in its reports: the clipboard's text goes to
 * the stored callback, a battery report into statics.
 */
#include "framework/platform/binding.hpp"

#include <utility>

#include "base/number.hpp"
#include "base/text.hpp"
#include "engine/application.hpp"

void Binding::GetClipboard(std::function<void(const std::string&)> callback) {
  if (auto* observer = BindingObserver::Instance()) observer->clipboardCallback = std::move(callback);
  PlatformPlugin::GetClipboard();
}

Rect Binding::GetSafeArea() {
  return {0, 0, static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
}

void BindingObserver::OnPlatformMessage(PlatformMessage message, const std::string& text) {
  if (message == PlatformMessage::Battery) Battery(text);
  // Emptied before the call, so the callback may itself ask for the clipboard again.
  if (message == PlatformMessage::GetClipboard && clipboardCallback) std::exchange(clipboardCallback, nullptr)(text);
}

void BindingObserver::Battery(const std::string& report) {
  auto parts = Split(report, ",");
  if (parts.size() != 2) return;
  auto charging = TryParse<int>(parts[0]), level = TryParse<int>(parts[1]);
  // Both numbers must parse before either is stored; "1,80" means charging at 80.
  if (!charging || !level) return;
  isCharging_ = *charging == 1;
  batteryLevel_ = *level;
}
