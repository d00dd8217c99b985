/*
 * Sorts item kinds into the targets by which the icon manager picks its set of pictures; a kind
 * without a case of its own ends as CommonIcon.
 */
#include "resources/icon_target.hpp"

ItemIconManager::TargetID GetTargetID(Definition::Item::KindID kind, bool isLarge) {
  using Definition::Item::KindID;
  using enum ItemIconManager::TargetID;
  switch (kind) {
    case KindID::Weapon: return Weapon;
    case KindID::Costume: return Costume;
    case KindID::Stack:
    case KindID::LimitQuestKey: return ACShop;
    case KindID::Addon: return Addon;
    case KindID::Parts: return Parts;
    case KindID::WeaponCamouflage: return WeaponCamouflage;
    case KindID::Chip: return isLarge ? ChipLarge : ChipSmall;
    default: return CommonIcon;
  }
}
