#pragma once
#include "model/my_shop.hpp"
#include "net/messages/item.hpp"
#include "ui/item_ui_parameter.hpp"

// Goods that somebody offers on the market. The price is that of one, with its tax.
struct MarketOffer : ItemUIParameter {
  int64_t counter = 0;  // its number
  int32_t owner = 0;
};

namespace Market {
// What a search is for: anything that goes with its conditions; offers of one product; or only what others ask for it.
enum class View { Conditions, Product, Prices };
enum SortType : uint32_t { ByListing = 1, ByPrice };

// Asks for offers and shows them. The player may buy there. What goes with conditions he can sort, which the next
// search remembers.
Task CoShowOffers(Parameter::MyShop::SearchMyShopItemParam wanted, SortType order, View view,
                  Definition::Item::SortType* sort = nullptr);

// An item of the pack, as the server has it now.
void TakeItem(const Tarvex::Common::O::Item::CharaItemCommon& item);
void TakeCorran(int64_t corran);
inline int64_t WithTax(int64_t price) { return price * 105 / 100; }
}  // namespace Market
