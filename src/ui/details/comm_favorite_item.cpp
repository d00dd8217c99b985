/*
 * Reads and changes the lock flag that an item keeps as its favourite mark. The questions and the
 * change go through LockOf, which points into the item's own data, so a null pointer means a kind
 * without the mark. The change waits for the server and writes the flag here only after it has
 * agreed.
 */
#include "ui/details/comm_favorite_item.hpp"

#include "definitions/global.hpp"
#include "model/item/addon.hpp"
#include "model/item/chip.hpp"
#include "model/item/costume.hpp"
#include "model/item/disc.hpp"
#include "model/item/gadget.hpp"
#include "model/item/pet_egg.hpp"
#include "model/item/weapon.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/item_messages.hpp"
#include "state/global_system.hpp"

using namespace Parameter::Item;

namespace {
// Where the item keeps its mark, if it is one of these kinds.
template <class... Kinds>
bool* LockOf(CommonData& item) {
  bool* lock = nullptr;
  auto look = [&](auto* known) {
    if (known) lock = &known->Dynamic.IsLock;
  };
  (look(dynamic_cast<Kinds*>(&item)), ...);
  return lock;
}
bool* LockOf(const Ref<CommonData>& item) {
  return LockOf<Weapon::BaseData, Costume::BaseData, Addon::BaseData, Parts::BaseData, Disc::BaseData, Gadget::BaseData,
                PetEgg::BaseData, Chip::BaseData>(*item);
}

// Keeps a second change from starting while one waits. It lives in the coroutine's frame, so a
// refusal clears the flag as well.
struct Request {
  static inline bool isOnItsWay = false;
  Request() { isOnItsWay = true; }
  ~Request() { isOnItsWay = false; }
};
}  // namespace

bool CommFavoriteItem::IsFavorite(const Ref<CommonData>& item) {
  const bool* lock = item ? LockOf(item) : nullptr;
  return lock && *lock;
}

// IsOwn is asked after the null check because it takes a reference. A chip that is material is
// refused even though it has the flag.
bool CommFavoriteItem::CanBeFavorite(const Ref<CommonData>& item) {
  if (!item || !IsOwn(*item) || !LockOf(item)) return false;
  auto* chip = dynamic_cast<const Chip::BaseData*>(item.get());
  return !chip || !chip->IsMaterialChip();
}

Task CommFavoriteItem::CoChangeFavoriteState(Ref<CommonData> item) {
  if (!CanBeFavorite(item) || Request::isOnItsWay) co_return;
  Request request;
  // Fixed before the wait, so that the value written afterwards is the one that was sent.
  const bool isLock = !IsFavorite(item);
  const auto reply =
      co_await Global::comm->CoCall(Api::ChangeItemState(Global::system->CharaNO, item->ItemNO, isLock, 0));
  if (reply.result.ID == 0)
    *LockOf(item) = isLock;
  else
    Global::comm->ShowCommErrorDialog(reply.result.ID, nullptr);
}
