#pragma once
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "base/enum_text.hpp"

// The Android side of the application: the store, the clipboard and what else the game reaches only through the
// plug-in. Calls return at once. What takes the device longer comes back as a message with one text, at the start of a
// later frame, whichever scene runs then.
enum class PlatformMessage {
  GetClipboard,            // its text
  Battery,                 // "charging,level": "1,85"
  QueryInventoryCallback,  // the receipt of an unfinished purchase, or nothing
  OnPurchaseFinishedSuccessBefore,
  OnPurchaseFinishedSuccess,
  OnPurchaseFinishedCancel,
  OnPurchaseFinishedFailed,
  OnPurchaseFinishedBillingUnavailable,
  OnPurchaseFinishedPending,
  OnClickDialogPositiveButton,
  OnPermissionGranted,
  OnPermissionDenied,
  PauseForPermissionDenied,
  ResumeForPermissionGranted,
  UpdateDeviceTokenCallback,  // the push token
  CallFromJS,                 // this and the following come from the page of a WebView
  CallOnError,
  CallOnLoaded,
  NoticeURL,
  SetKeyboardVisible,
};
ENUM_TEXT(PlatformMessage, GetClipboard, Battery, QueryInventoryCallback, OnPurchaseFinishedSuccessBefore,
          OnPurchaseFinishedSuccess, OnPurchaseFinishedCancel, OnPurchaseFinishedFailed,
          OnPurchaseFinishedBillingUnavailable, OnPurchaseFinishedPending, OnClickDialogPositiveButton,
          OnPermissionGranted, OnPermissionDenied, PauseForPermissionDenied, ResumeForPermissionGranted,
          UpdateDeviceTokenCallback, CallFromJS, CallOnError, CallOnLoaded, NoticeURL, SetKeyboardVisible)

// Running components that implement it hear every message.
class PlatformListener {
 public:
  virtual ~PlatformListener() = default;
  virtual void OnPlatformMessage(PlatformMessage message, const std::string& text) = 0;
};

namespace PlatformPlugin {
void QueryInventory();  // answers QueryInventoryCallback
bool CanMakePayments();
void StartPurchase(const std::string& productId);  // answers one of OnPurchaseFinished…
void FinishTransaction(const std::string& purchaseToken);

void CopyClipboard(const std::string& text);
void GetClipboard();  // answers GetClipboard

std::string GetAndroidId();
std::filesystem::path GetExternalStoragePath();  // shared by all applications; this and the next are empty without one
std::filesystem::path GetFilesDir();             // the application's own folders
std::filesystem::path GetExternalFilesDir();
std::filesystem::path GetExternalCacheDir();

// Answers OnClickDialogPositiveButton.
void ShowSimpleAlertDialog(const std::string& title, const std::string& message);
bool CheckAndRequestRequiredPermissions();  // false: the player is asked; answers OnPermissionGranted or …Denied

bool HasNetwork();

void SetDeviceID(const std::string& deviceId);
void GetFcmRegistrationToken(const std::string& senderId);  // answers UpdateDeviceTokenCallback
std::string GetPnoteMID();                                  // the notification that opened the game, or nothing
void ClearPnoteParams();
}  // namespace PlatformPlugin

// The device that stands in for a real one. Tests and whoever drives the client set what it answers.
struct PlatformDevice {
  std::string androidId;  // empty: one of its own for every data folder
  std::string clipboard, pushToken, notificationId;
  std::string unfinishedPurchase;  // its receipt
  bool canMakePayments = false;    // there is no store here
  bool hasExternalStorage = true, hasPermissions = true, hasNetwork = true;

  // What the game has asked for.
  struct Alert {
    std::string title, message;
  };
  std::optional<Alert> alert;                  // until its button is pressed
  std::string purchase;                        // the product that is being bought, until the store's answer
  std::vector<std::string> finishedPurchases;  // their tokens
  std::string browserAddress;                  // the page that was opened last
  std::string deviceId;                        // as told to the push service
  int vibrations = 0;
};

namespace PlatformFeed {
PlatformDevice& Device();
void Send(PlatformMessage message, std::string text = "");  // with the next frame
}  // namespace PlatformFeed
