#pragma once
#include <optional>

#include "net/messages/purchase.hpp"

// A product of the premium shop that a screen offers.
struct ACShopItemUIParameter {
  Tarvex::Common::O::Response::ACShopItem item;
  bool IsPremiumOnlyItem = false;
  bool isMinimum = false;  // the smaller dialogs, for battles

  uint64_t ItemIconID() const;
};

// The product of that master number; none when the shop doesn't sell it. Then it has no price, and nobody offers it.
std::optional<ACShopItemUIParameter> FindACShopItem(int64_t masterNo);
ACShopItemUIParameter ACShopItemOrUnpriced(int64_t masterNo);  // which a purchase can still ask the shop about
