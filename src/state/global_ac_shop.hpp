#pragma once
#include <optional>
#include <vector>

#include "net/messages/purchase.hpp"

// The shop for the premium currency.
class GlobalACShop {
 public:
  std::vector<Tarvex::Common::O::Response::ACShopItem> itemList;
  bool isMyShopTicket = false;
  bool isMyShopPurchase = false, isMyShopDisplay = false;  // the player shop offers premium status for these

  void Take(const Tarvex::Common::O::Response::GetACShopItemListResponse& reply) {
    itemList = reply.acShopItem;
    isMyShopTicket = reply.isMyShopTicket;
    isMyShopPurchase = !reply.isMyShopPurchase;
    isMyShopDisplay = !reply.isMyShopDisplay;
    hour_ = Hour();
  }
  // Prices change by the hour. A list that never came isn't known either.
  bool IsOld() const { return hour_ ? *hour_ != Hour() : itemList.empty(); }

 private:
  static int64_t Hour() { return DateTime::UtcNow().ticks / (3600 * TimeSpan::TicksPerSecond); }
  std::optional<int64_t> hour_;  // of the list
};
