/*
 * Writes the time and the state of the battery once a second, in a loop without end that starts on
 * activation.
 */
#include "ui/clock_and_battery.hpp"

#include "base/date_time.hpp"
#include "framework/platform/binding.hpp"

namespace {
constexpr std::string_view Low = "battery_low";

// Nothing before the device has told.
std::string_view BatteryPicture() {
  const int level = BindingObserver::BatteryLevel();
  if (BindingObserver::IsCharging()) return "battery_charging";
  // Each bound belongs to the lower picture: 70 is still battery_high, 20 already battery_low. At
  // 0 or less there is none.
  if (level > 70) return "battery_full";
  if (level > 40) return "battery_high";
  if (level > 20) return "battery_middle";
  return level > 0 ? Low : "";
}
}  // namespace

// An empty battery blinks.
Task ClockAndBattery::CoTell() {
  for (bool isLit = true;; isLit = !isLit) {
    clock->text = DateTime::Now().ToText("HH:mm");
    const std::string_view picture = BatteryPicture();
    if (!picture.empty()) battery->SetIdentifier(picture);
    // The low picture shows in one round and hides in the next.
    battery->object->SetActive(!picture.empty() && (picture != Low || isLit));
    co_await Seconds(1);
  }
}
