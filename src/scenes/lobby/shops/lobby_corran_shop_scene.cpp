/*
 * Runs the page that the request names, and leaves the screen once that page returns.
 */
#include "scenes/lobby/shops/lobby_corran_shop_scene.hpp"

#include "scenes/lobby/shops/shop_pages.hpp"

// Without a request it is the sale of items.
Task LobbyCorranShopScene::CoShow() {
  switch (request) {
    case Request::DirectGotoRecycleShopItemList:
    case Request::DirectGotoRecycleShopChipList: co_await CoVisitExchange(*this); break;
    case Request::DirectGotoChipSale: co_await CoSellChips(*this, false); break;
    case Request::DirectGotoMaterialSale: co_await CoSellChips(*this, true); break;
    default: co_await CoSellItems(*this);
  }
  co_await CoLeave();
}

Task LobbyCorranShopScene::CoGo() {
  co_await CoLeave();
  // Never finishing keeps the caller suspended, so its code after CoGo isn't reached.
  for (;;) co_await NextFrame();
}
