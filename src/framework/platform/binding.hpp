#pragma once
#include <functional>
#include <string>

#include "definitions/singleton_component.hpp"
#include "engine/math.hpp"
#include "engine/platform.hpp"

// The device, as the game's screens see it.
namespace Binding {
inline void CleanIconBadge() {}  // Android's icons carry none

// Purchases. The answers come to the premium-currency manager.
inline void CheckQueryInventory() { PlatformPlugin::QueryInventory(); }
inline bool CanMakePayments() { return PlatformPlugin::CanMakePayments(); }
inline void BuyProduct(const std::string& productId) { PlatformPlugin::StartPurchase(productId); }
inline void FinishTransaction(const std::string& purchaseToken) { PlatformPlugin::FinishTransaction(purchaseToken); }

inline void CopyClipboard(const std::string& text) { PlatformPlugin::CopyClipboard(text); }
// One request at a time: a second one before the answer takes the first one's place.
void GetClipboard(std::function<void(const std::string&)> callback);

inline std::string GetAndroidId() { return PlatformPlugin::GetAndroidId(); }
Rect GetSafeArea();  // in pixels; on Android the full screen
}  // namespace Binding

// Hears the device's answers for the current scene.
class BindingObserver : public SingletonComponent<BindingObserver>, public PlatformListener {
 public:
  std::function<void(const std::string&)> clipboardCallback;

  static bool IsCharging() { return isCharging_; }
  static int BatteryLevel() { return batteryLevel_; }

  void OnPlatformMessage(PlatformMessage message, const std::string& text) override;

 private:
  void Battery(const std::string& report);

  static inline bool isCharging_ = false;
  static inline int batteryLevel_ = 0;
};
