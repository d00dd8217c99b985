/*
 * Shows one alert of the device at a time and runs its callback when the button is pressed. The
 * stored callback is also the sign that an alert is open: it is set before the platform is asked
 * and emptied when the answer arrives.
 */
#include "ui/dialog/android_dialog_manager.hpp"

#include <utility>

void AndroidDialogManager::ShowSimpleAlertDialog(const std::string& title, const std::string& message,
                                                 std::function<void()> callback) {
  // A second request is dropped, not queued, and its callback never runs. An empty callback is
  // refused because it could not mark the alert as open.
  if (callback_ || !callback) return;
  callback_ = std::move(callback);
  PlatformPlugin::ShowSimpleAlertDialog(title, message);
}

void AndroidDialogManager::OnPlatformMessage(PlatformMessage message, const std::string&) {
  // The member is emptied before the callback runs, so the callback itself can already show the
  // next alert. Run the other way round, that alert would be ignored.
  if (message == PlatformMessage::OnClickDialogPositiveButton && callback_) std::exchange(callback_, nullptr)();
}
