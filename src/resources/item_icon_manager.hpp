#pragma once
#include <cstdint>

#include "base/unbuilt.hpp"
#include "definitions/item.hpp"
#include "definitions/item_type_id.hpp"
#include "engine/scene_object.hpp"
#include "engine/texture.hpp"

class ItemIconManager : public Component {
 public:
  enum class TargetID : int {
    ChipLarge,
    ChipSmall,
    Weapon,
    WeaponCamouflage,
    Addon,
    Costume,
    Parts,
    MagSmall,
    ACShop,
    Enemy,
    DropIconLarge,
    DropIconSmall,
    PetEgg,
    PetCandy,
    PetSmall,
    Gadget,
    CommonIcon,
    Charges,
    DarkerBlast,
    Survival,
    RebootOnly
  };

  void OrderAddItemIcon(TargetID, uint64_t, bool, Definition::Item::KindID, Definition::Item::TypeID, float) UNBUILT
  Texture* Receipt(TargetID, uint64_t) UNBUILT_RETURN(nullptr);
};
