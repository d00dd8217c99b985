/*
 * Finds a premium shop product by its master number and reads its icon number. While communication
 * is off the lookup makes up a product with a fixed price, otherwise it searches the list in
 * Global::acShop, and ACShopItemOrUnpriced puts a bare product in place of a missing one.
 */
#include "scenes/lobby/purchase/ac_shop_item_ui_parameter.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "definitions/charged_item.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_system.hpp"

using Tarvex::Common::O::Response::ACShopItem;

uint64_t ACShopItemUIParameter::ItemIconID() const {
  constexpr uint64_t commonIcon = 1010001;
  const auto icon = TryParse<uint64_t>(item.Icon);
  SystemError::IsCheck(icon.has_value(), SystemErrorCode::CODE_0006, "Irregular IconID.", true);
  // Text that isn't a number is reported above, and the common icon then stands in.
  return icon.value_or(commonIcon);
}

std::optional<ACShopItemUIParameter> FindACShopItem(int64_t masterNo) {
  if (!Global::system->IsCommunication) {  // the tutorial has prices of its own
    const int price = masterNo == PURCHASE_CHARGE_ITEM_TYPE::MYSHOPTICKET ? 50 : 100;
    return ACShopItemUIParameter{{.MasterNo = masterNo, .ACPrice = price, .PlumkinCoinPrice = 1}};
  }
  const auto& items = Global::acShop->itemList;
  const auto found = std::ranges::find(items, masterNo, &ACShopItem::MasterNo);
  if (found != items.end()) return ACShopItemUIParameter{*found};
  // Only the absence of this one product is reported. For others an empty result is an ordinary
  // answer.
  SystemError::IsCheck(masterNo != PURCHASE_CHARGE_ITEM_TYPE::DARKERBLASTMIXRECOVERY, SystemErrorCode::CODE_0690,
                       "ダークブラスト合成回数回復アイテムの商品価格情報が見つかりません。", true);
  return {};
}

ACShopItemUIParameter ACShopItemOrUnpriced(int64_t masterNo) {
  return FindACShopItem(masterNo).value_or(ACShopItemUIParameter{{.MasterNo = masterNo}});
}
