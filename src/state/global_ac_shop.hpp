#pragma once
#include <vector>

#include "base/unbuilt.hpp"
#include "net/messages/purchase.hpp"

class GlobalACShop {
 public:
  std::vector<Tarvex::Common::O::Response::ACShopItem> itemList;

  void Initialize() UNBUILT
};
