#pragma once
#include <functional>

#include "base/unbuilt.hpp"
#include "model/item/common_data.hpp"
#include "ui/motion/possession.hpp"

// The player's weapons, units, costumes or parts as cards, to choose one for a slot. The button in the first place
// empties the slot.
class WeaponWindow : public CMotion::Possession {
 public:
  enum class WindowType { Weapon, Costume, PartsBody, PartsArm, PartsLeg, UnitRear, UnitArm, UnitLeg, MAX };
  std::function<void(const Ref<Parameter::Item::CommonData>&)> onSelect, onDetail;
  std::function<void()> onRelease;

  // What it lists. Shown again for the same type, it stays where the player has left it.
  void Show(WindowType) UNBUILT
  bool MessageControl(const std::string& /*message*/) UNBUILT_RETURN(false)  // false: it is for somebody else
};
