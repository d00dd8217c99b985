/*
 * Stops game time while the player is asked for permissions, and starts it again when they are
 * granted. A request begins on the first frame or on a return to the application, and its answer
 * comes later as a platform message. The flag requesting_ spans the time between the two, so that
 * coming back does not start a second request. A refusal leads to an alert whose button quits the
 * game.
 */
#include "ui/dialog/android_permission_manager.hpp"

#include "engine/application.hpp"
#include "engine/clock.hpp"
#include "ui/dialog/android_dialog_manager.hpp"
#include "ui/dialog/builtin_text.hpp"

void AndroidPermissionManager::CheckAndRequestRequiredPermissions() {
  // True means that there is nothing to ask for, so neither the flag nor the clock is touched.
  if (PlatformPlugin::CheckAndRequestRequiredPermissions()) return;
  requesting_ = true;
  Clock::Scale(0);
}

void AndroidPermissionManager::OnApplicationPause(bool isPaused) {
  // The system's permission dialog can itself pause the application. Without the flag, the return
  // from it would ask again before the answer has been handled.
  if (!isPaused && !requesting_) CheckAndRequestRequiredPermissions();
}

void AndroidPermissionManager::OnPlatformMessage(PlatformMessage message, const std::string&) {
  switch (message) {
    case PlatformMessage::OnPermissionGranted:
      // From here on, a return to the application checks the permissions again.
      requesting_ = false;
      Clock::Scale(1);
      break;
    case PlatformMessage::OnPermissionDenied:
      // Neither the flag nor the clock is reset here: time goes on standing still behind the
      // alert, and coming back does not ask again. Quit runs when the player presses the button.
      AndroidDialogManager::Instance()->ShowSimpleAlertDialog(
          BuiltinText::GetTextString("android_permission_dialog_title"),
          BuiltinText::GetTextString("android_permission_dialog_message"), Application::Quit);
      break;
    // This message and the next one move the clock alone. They leave requesting_ as it is, so they
    // neither begin nor end a request.
    case PlatformMessage::PauseForPermissionDenied: Clock::Scale(0); break;
    case PlatformMessage::ResumeForPermissionGranted: Clock::Scale(1); break;
    default: break;
  }
}
