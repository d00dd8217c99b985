#pragma once

namespace Typedefine {
// A switch that remembers when it was thrown. The owner reads the edges in its update and then calls Check, so that
// each is seen once. It is there for owners that react to both edges; for one of them there is base/change.hpp.
class flag {
 public:
  explicit flag(bool bOn) : isOn_(bOn) {}

  bool IsOn() const { return isOn_; }
  bool IsTrg() const { return isThrown_ && isOn_; }   // switched on since the last Check
  bool IsRel() const { return isThrown_ && !isOn_; }  // switched off since the last Check

  void On() { Set(true); }
  void Off() { Set(false); }
  void Check() { isThrown_ = false; }

 private:
  void Set(bool isOn) {
    if (isOn == isOn_) return;
    isOn_ = isOn;
    isThrown_ = true;
  }

  bool isOn_, isThrown_ = false;
};
}  // namespace Typedefine
