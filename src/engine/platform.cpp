/*
 * The plug-in's calls read and change the record of the device that the engine's state holds.
 * Answers that come later are queued by Send, and DeliverMessages hands them to the running
 * listeners in the order in which they were sent. It also updates the record where a message
 * settles something, such as an open alert or a purchase.
 */
#include "engine/platform.hpp"

#include <random>

#include "base/format.hpp"
#include "engine/state.hpp"

using PlatformFeed::Device;
using PlatformFeed::Send;

namespace {
std::filesystem::path External(const char* folder) {
  return Device().hasExternalStorage ? Engine::Current().state().DataFolder() / folder : "";
}
}  // namespace

void Engine::State::DeliverMessages() {
  // The queue is emptied first, so what listeners send while they are called waits for the next
  // delivery instead of changing the list under this loop.
  for (auto& [message, text] : std::exchange(messages, {})) {
    // Before the listeners hear of it, so that one of them can show the next alert without losing
    // it here.
    if (message == PlatformMessage::OnClickDialogPositiveButton) device.alert.reset();
    // This relies on the order of the enumeration, from Success to Pending.
    // OnPurchaseFinishedSuccessBefore lies outside, so the product is still known then.
    if (message >= PlatformMessage::OnPurchaseFinishedSuccess && message <= PlatformMessage::OnPurchaseFinishedPending)
      device.purchase.clear();
    // Gathered completely before anyone is called, since a listener may change the tree of
    // objects.
    std::vector<Component*> components;
    for (auto* owners : {&survivors, &roots})
      for (auto& root : *owners)
        for (Component* component : root->GetAllBelow<Component>()) components.push_back(component);
    for (Component* component : components) {
      auto* listener = dynamic_cast<PlatformListener*>(component);
      if (!listener || !component->IsRunning()) continue;
      try {
        listener->OnPlatformMessage(message, text);
      } catch (...) {
        // One listener that fails doesn't keep the message from the others.
        ReportException(component);
      }
    }
  }
}

PlatformDevice& PlatformFeed::Device() { return Engine::Current().state().device; }
void PlatformFeed::Send(PlatformMessage message, std::string text) {
  Engine::Current().state().messages.emplace_back(message, std::move(text));
}

void PlatformPlugin::QueryInventory() { Send(PlatformMessage::QueryInventoryCallback, Device().unfinishedPurchase); }
bool PlatformPlugin::CanMakePayments() { return Device().canMakePayments; }
void PlatformPlugin::StartPurchase(const std::string& productId) { Device().purchase = productId; }
void PlatformPlugin::FinishTransaction(const std::string& purchaseToken) {
  // From now on QueryInventory answers with an empty text.
  Device().unfinishedPurchase.clear();
  Device().finishedPurchases.push_back(purchaseToken);
}

void PlatformPlugin::CopyClipboard(const std::string& text) { Device().clipboard = text; }
void PlatformPlugin::GetClipboard() { Send(PlatformMessage::GetClipboard, Device().clipboard); }

std::string PlatformPlugin::GetAndroidId() {
  constexpr char key[] = "android_id";
  // A reference into the device's record: whatever is found or made below stays there for later
  // calls. An id set on the device goes before the stored one, and a new one is made only when
  // both are empty, then stored so that it outlasts the run.
  std::string& id = Device().androidId;
  if (id.empty()) id = Preferences::Text(key);
  if (id.empty()) {
    std::random_device random;
    id = FormatValue(random(), "x8") + FormatValue(random(), "x8");
    Preferences::Text(key, id);
  }
  return id;
}
std::filesystem::path PlatformPlugin::GetExternalStoragePath() { return External("shared"); }
std::filesystem::path PlatformPlugin::GetFilesDir() {
  return Engine::Current().state().DataFolder() / "internal/files";
}
std::filesystem::path PlatformPlugin::GetExternalFilesDir() { return External("files"); }
std::filesystem::path PlatformPlugin::GetExternalCacheDir() { return External("cache"); }

void PlatformPlugin::ShowSimpleAlertDialog(const std::string& title, const std::string& message) {
  // Replaces an alert that is still open.
  Device().alert = {title, message};
}
bool PlatformPlugin::CheckAndRequestRequiredPermissions() { return Device().hasPermissions; }
bool PlatformPlugin::HasNetwork() { return Device().hasNetwork; }

void PlatformPlugin::SetDeviceID(const std::string& deviceId) { Device().deviceId = deviceId; }
void PlatformPlugin::GetFcmRegistrationToken(const std::string&) {
  Send(PlatformMessage::UpdateDeviceTokenCallback, Device().pushToken);
}
std::string PlatformPlugin::GetPnoteMID() { return Device().notificationId; }
void PlatformPlugin::ClearPnoteParams() { Device().notificationId.clear(); }
