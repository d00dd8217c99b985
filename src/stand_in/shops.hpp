#pragma once
#include "net/messages/exchange_shop.hpp"
#include "stand_in/account.hpp"

// What the box for deliveries offers for its contents.
Tarvex::Common::O::Response::RecycleShopItem MakeAcceptBoxProduct(const StandInAccount& account);
