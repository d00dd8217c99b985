#pragma once
#include <compare>
#include <cstdint>
#include <deque>
#include <map>
#include <memory>

#include "definitions/item.hpp"
#include "definitions/item_type_id.hpp"
#include "engine/scene_object.hpp"
#include "engine/texture.hpp"

// Loads the pictures of items, chips, enemies and the like, one after the other, while a scene runs. It keeps them
// until the scene ends, of the large ones the latest, of the others those that a sprite shows when there are too many.
//
//   Scene::itemIconManager->OrderAddItemIcon(picture);
//   while (Scene::itemIconManager->IsLoading(picture)) co_await NextFrame();
//   if (Texture* texture = Scene::itemIconManager->Receipt(picture)) …
//
// Cards show pictures with ItemPicture (ui/lists/).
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

  // Which picture. Items without one of their own have a common one, by their kind and type.
  struct Picture {
    TargetID target{};
    uint64_t icon = 0;
    Definition::Item::KindID kind = Definition::Item::KindID::Weapon;
    Definition::Item::TypeID type = Definition::Item::TypeID::WeaponSword;
    auto operator<=>(const Picture&) const = default;
  };

  static constexpr std::size_t MostLarge = 16;

  // Nothing happens when it is ordered already or there. One that has failed is tried again.
  void OrderAddItemIcon(const Picture& picture);
  bool IsLoading(const Picture& picture) const;
  // None while it loads and when it cannot be had.
  Texture* Receipt(const Picture& picture) const;

 private:
  Task CoLoad();
  void FreeUnseen();

  std::map<Picture, std::unique_ptr<Texture>> pictures_;  // none while it loads
  std::deque<Picture> large_;                             // of those that are there, the latest last
  std::deque<Picture> waiting_;
  Ticket loading_;
};
