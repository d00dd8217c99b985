/*
 * Waits for one press, lets the list deal with it first, and shows the details if the list asked
 * for them. A press that the list has handled comes back empty.
 */
#include "scenes/lobby/choose_item.hpp"

#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "state/global_player.hpp"
#include "ui/details/show_item.hpp"

TaskOf<Press> CoTouchItem(MenuBaseScene& screen, ItemList& list, bool locksPicked) {
  Ref<ItemUIParameter> viewed;
  list.onDetail = [&](const Ref<ItemUIParameter>& entry) { viewed = entry; };
  Press press = co_await screen.presses.CoNext();
  if (!press.IsLeave() && list.MessageControl(press.message)) press = {};
  list.onDetail = nullptr;
  if (viewed && viewed->IsSpecial()) {
    Global::mainAudio->System_InterfaceError();
  } else if (viewed) {
    Global::player->NewItemNO.erase(viewed->itemID);
    // An item picked for sale can't be locked unless locksPicked allows it.
    co_await CoShowItem(viewed->item, {.hasLock = true, .isImpossibleLock = viewed->saleNum > 0 && !locksPicked});
    list.Redraw();
  }
  co_return press;
}
