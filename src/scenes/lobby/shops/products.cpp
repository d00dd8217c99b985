/*
 * Turns what the server sends into products that can be shown and traded, and writes them into
 * lists. ItemSerializeForRecycleShop comes first: it drops entries without goods or conditions,
 * and the other methods count on that when they read the price, the item and the goods. Orders
 * then limits how often a product can be traded.
 */
#include "scenes/lobby/shops/products.hpp"

#include <algorithm>
#include <limits>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "model/item/common_data_converter.hpp"
#include "state/item_names.hpp"
#include "state/wallet.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/lists/item_ui.hpp"

using Contents::Text::Database::GetString_UI;
using Definition::Item::KindID;

int RecycleShop::RecycleShopProduct::Orders(int64_t paid, int64_t room) const {
  // Zero or less is taken as no limit, so a sold out product has to be turned away before. The
  // largest int as the bound lets the result fit the return type.
  const int64_t allowed = exchangeableNum > 0 ? exchangeableNum : std::numeric_limits<int>::max();
  // With room for 25 pieces at 10 each, 5 payments and 3 allowed, 25 / 10 gives 2, which is below
  // the bound of 3. A number of 0 is divided as 1. The payments must not be negative, or clamp
  // would get crossed bounds.
  return static_cast<int>(std::clamp<int64_t>(room / std::max<int64_t>(number, 1), 0, std::min(paid, allowed)));
}

bool RecycleShop::RecycleShopProduct::IsPaidItem() const {
  const Condition& price = Price();
  return GetConditionGroupType(price) == ConditionGroupType::Billing && price.sub == 0 &&
         (price.index == 1 || price.index == 3 || price.index == 5);
}

int32_t RecycleShop::RecycleShopProduct::LinkGachaNo() const {
  constexpr int tickets = 29;
  // For other goods param1 isn't read as a scratch number.
  return item->masterno == Wallet::Charge(tickets) ? static_cast<int32_t>(item->param1) : 0;
}

void RecycleShop::RecycleShopProduct::ShowOn(ItemIcon& icon) const {
  ItemUIParameter entry;
  entry.Setup(goods);
  entry.isPaidItem = IsPaidItem();
  entry.isPickup = isPickupItem;
  icon.Show(entry);
  if (goods->Kind == KindID::Chip || goods->Kind == KindID::Charges) icon.rarity->Hide();
}

std::vector<Ref<RecycleShop::Product>> RecycleShop::ItemSerializeForRecycleShop(
    const std::vector<Tarvex::Common::O::Response::RecycleShopItem>& received) {
  std::vector<Ref<Product>> products;
  for (auto& each : received) {
    const auto goods = each.item ? ItemSerializer::CommonData::CommonDataConverter(*each.item) : nullptr;
    // An entry without conditions must not get through, because Price() takes the first one
    // unchecked.
    if (goods && !goods->IsPCOnly && !each.conditions.empty()) products.push_back(New<Product>(Product{each, goods}));
  }
  return products;
}

// The parameters come by value, so the coroutine holds its own while the dialog is open.
Task RecycleShop::CoTellMembers(Condition condition, Groups groups) {
  auto notice = New<DialogManager::GetItem>();
  notice->Title = GetString_UI("rshop_dialog_t_04");
  notice->Message = GetString_UI("rshop_dialog_b_04");
  notice->ButtonID = DialogManager::ButtonID::Close;
  for (int64_t member : MembersOf(condition, groups))
    if (const std::string name = LobbyUtility::GetItemName(member); !name.empty())
      notice->ItemNameArray.push_back(name);
  co_await Ask(notice);
}

namespace {
std::string TypeIconOf(const Parameter::Item::CommonData& goods) {
  if (goods.Kind != KindID::Charges) return ConstItem::MiniIconOf(goods);
  switch (static_cast<int>(goods.Type)) {
    case 19:
    case 21: return "item_09";
    case 28: return ConstItem::ChipMiniIconAtlasID;
    case 34: return "rare_enemy_point_icon";
    default: return "item_04";
  }
}
}  // namespace

void TradeItemUI::Setup(const RecycleShop::Product& product) {
  product.ShowOn(*icon);
  ShowMark(*itemTypeIcon, TypeIconOf(*product.goods));
  itemName->text = LobbyUtility::GetItemNamePlusGrindNum(*product.goods);
  if (product.number > 1) itemName->text += " " + Format(GetString_UI("recycle_item_num_format"), product.number);
  conditionText->text = RecycleShop::GetConditionName(product.Price());
  // A negative number means no limit and leaves the text empty, while 0 is still written.
  tradeNumText->text =
      product.exchangeableNum < 0 ? "" : Format(GetString_UI("recycle_item_trade_rest"), product.exchangeableNum);
  constexpr int lastYear = 2099;
  // A date from 2100 on stands for no end and isn't shown; one in 2099 still is.
  timeLimitText->text = product.timeLimit.Year() > lastYear ? ""
                                                            : Format(GetString_UI("recycle_item_trade_limit_info"),
                                                                     product.timeLimit.ToText("yyyy/MM/dd"));
}
