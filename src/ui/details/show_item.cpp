/*
 * Opens a window with the details of an item or a chip and waits until the player closes it or
 * takes what is offered. Everything runs through CoOffer; for plain viewing it gets no TakeItem,
 * which leaves the equip button hidden. CoAskWithItems alternates between a dialog and the details
 * of the icons touched in it.
 */
#include "ui/details/show_item.hpp"

#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "model/item/inventory.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/ask.hpp"

namespace {
template <class Details>
struct DetailWindow : CMotion::Possession {
  Child<Details> details{this, "Details"};
  Child<UICommonButton> equip{this, "UIEquipButton", Hidden};
  Child<TextMesh> equipText{equip, "Text"};
};

template <class Details, class Item, class View>
TaskOf<bool> CoOffer(Ref<Item> item, View view, TakeItem take, std::string button = {}) {
  // Without a screen or an item nothing opens, and the answer is the same false as when the player
  // takes nothing.
  if (!InterludeBase::Screen() || !item) co_return false;
  Interlude<DetailWindow<Details>> offer;
  offer.window->equip->object->SetActive(take != nullptr);
  if (!button.empty()) offer.window->equipText->text = button;
  offer.window->details->Show(std::move(item), view);
  co_await offer.CoOpen();
  bool isTaken = false;
  while (!isTaken) {
    const auto press = co_await offer.CoNext();
    if (!press) break;
    if (offer.window->equip->Sent(*press)) {
      // If take answers false, the loop goes on and the window stays open for another press.
      isTaken = co_await take();
    } else {
      offer.window->details->MessageControl(press->message);
    }
  }
  co_await offer.CoEnd(!isTaken);
  co_return isTaken;
}

template <class Details, class Item, class View>
Task CoShow(Ref<Item> item, View view) {
  co_await CoOffer<Details>(std::move(item), std::move(view), nullptr);
}
}  // namespace

// What the player owns is shown as his pack holds it, and can be locked. Rewards and what others wear can't.
Task CoShowItem(Ref<Parameter::Item::CommonData> item) {
  const auto held = item ? Global::player->Equipment->Inventory->Item.Find(item->ItemNO) : nullptr;
  // ItemDetail::Show recognises the player's own item by the object, not just the number, so the
  // one from the inventory has to replace the one passed in.
  if (held) item = held;
  if (auto chip = std::dynamic_pointer_cast<Parameter::Item::Chip::BaseData>(item))
    return CoShowChip(chip, {.hasLock = held != nullptr});
  return CoShowItem(std::move(item), {.hasLock = held != nullptr});
}
Task CoShowItem(Ref<Parameter::Item::CommonData> item, ItemDetailView view) {
  return CoShow<ItemDetail>(std::move(item), view);
}
Task CoShowChip(Ref<Parameter::Item::Chip::BaseData> chip, ChipDetailView view) {
  return CoShow<ChipDetails>(std::move(chip), view);
}

Task CoAskWithItems(Ref<DialogManager::BasePattern> dialog, ItemOfIcon itemOf) {
  const auto touched = New<int>();
  // The number is shared with the callback, which the dialog keeps and which may therefore outlast
  // this coroutine.
  dialog->OnRewardDetailInfoCallback = [touched](int icon) {
    *touched = icon;
    // Closing the dialog ends the Ask below, after which the touched item is shown.
    Scene::dialogManager->Close();
  };
  // The number is reset on every round. Otherwise closing the dialog after looking at an item
  // would open that item again instead of ending the loop. Icons count from 0, so -1 means none.
  for (;;) {
    *touched = -1;
    co_await Ask(dialog);
    if (*touched < 0) co_return;
    co_await CoShowItem(itemOf(*touched));
  }
}

TaskOf<bool> CoOfferItem(Ref<Parameter::Item::CommonData> item, ItemDetailView view, TakeItem take) {
  return CoOffer<ItemDetail>(std::move(item), std::move(view), std::move(take));
}
TaskOf<bool> CoOfferChip(Ref<Parameter::Item::Chip::BaseData> chip, ChipDetailView view, TakeItem take,
                         std::string button) {
  return CoOffer<ChipDetails>(std::move(chip), std::move(view), std::move(take), std::move(button));
}
