#pragma once
#include <vector>

#include "net/messages/purchase.hpp"

// The shop for the premium currency.
class GlobalACShop {
 public:
  std::vector<Tarvex::Common::O::Response::ACShopItem> itemList;
  bool isMyShopTicket = false;
  bool isMyShopPurchase = false, isMyShopDisplay = false;  // the player shop offers premium status for these
};
