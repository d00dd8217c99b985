/*
 * Fills the cards of the premium shop's product list and turns a press on a card into a purchase
 * or a request for its details. SetACShopItemList keeps a copy of the products in products_, and
 * the cards read it by index when they are set up, so the vector has to be filled before they are
 * shown. CoAnswer goes the other way, from the pressed cell to its entry and from there to the
 * product.
 */
#include "scenes/lobby/purchase/ac_shop_item_pack_window.hpp"

#include "base/format.hpp"
#include "content/regulation_database.hpp"
#include "definitions/charged_item.hpp"
#include "definitions/premium_currency.hpp"
#include "model/item/master_no.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "ui/lists/marks.hpp"

using namespace PURCHASE_CHARGE_ITEM_TYPE;

namespace {
const char* ThumbnailOf(int64_t masterNo) {
  const bool isService = masterNo == HEALDRIVE || masterNo == EXTENDCHIPPACK || masterNo == OPRECOVERY;
  return isService ? "ui_item_category_36" : "ui_item_category_22";
}

// How many the player has of what can be kept.
std::optional<int64_t> HeldOf(int64_t masterNo) {
  const auto tickets = ConsumeItemUtil::GetTicketInfo();
  switch (masterNo) {
    // These places in count follow the length of the tickets: 0 for 30 days, 1 for 60 and 2 for
    // 90.
    case PREMIUMSET_30DAY: return tickets.count[0];
    case PREMIUMSET_60DAY: return tickets.count[1];
    case PREMIUMSET_90DAY: return tickets.count[2];
    case OPRECOVERYPOINT:
    case APRECOVERYPOINT:
    case RIZAZOZEVPOINT:
    case MYSHOPTICKET: return Wallet::Get(masterNo)->amount;
    default: return {};
  }
}
}  // namespace

void ACShopItemUI::SetNumber(int number) {
  itemButton->object->name = "ButtonItem" + ToText(number);
  iconButton->object->name = "Icon" + ToText(number);
}

void ACShopItemUI::Setup(const ACShopItemUIParameter& parameter) {
  const auto& item = parameter.item;
  // Also takes back the highlight that CoAnswer gives to a pressed card.
  ChangeBackGround(false);
  itemIcon->placeholder = ThumbnailOf(item.MasterNo);
  itemIcon->Clear();
  itemName->text = item.ItemName;
  ShowMark(*PremiumOnlyIcon, parameter.IsPremiumOnlyItem ? "ac_premium" : "");
  // The two marks exclude each other: a recommended product for premium players gets only the
  // premium mark.
  ShowMark(*recommendIcon, item.Recomend == 1 && !parameter.IsPremiumOnlyItem ? "ac_osusumebar" : "");
  acIcon->atlasIdentifier = ACiACCombineUtil::ACIconAssign;
  ACNumText->text = Format("{0:N0}", item.ACPrice);
  plumkinCoinArea->SetActive(item.PlumkinCoinPurchase == 1);
  plumkinCoinNumText->text = Format("{0:N0}", item.PlumkinCoinPrice);
  const auto held = HeldOf(item.MasterNo);
  // No value hides the area, while a count of 0 still shows it with "0".
  CurrentNumArea->SetActive(held.has_value());
  CurrentNumText->text = Format("{0:N0}", held.value_or(0));
}

void ACShopItemPackWindow::SetACShopItemList(const std::vector<Tarvex::Common::O::Response::ACShopItem>& items) {
  products_.clear();
  for (auto& item : items) products_.push_back({item});
  cards.Build({.rows = 5, .space = {0, 100}});
  cards.Show(products_.size(), [this](ACShopItemUI& card, int product) { card.Setup(products_[product]); });
}

TaskOf<bool> ACShopItemPackWindow::CoAnswer(Press press) {
  const auto button = TouchOf(press, "ButtonItem"), icon = TouchOf(press, "Icon");
  // The number in the button's name is that of a cell, not of a product. A short touch on the icon
  // passes -1 and so counts as no entry.
  const int index = cards.EntryOf(button ? button->number : icon && icon->isLong ? icon->number : -1);
  if (index < 0) co_return false;
  // A copy stays valid while the purchase below is awaited, even if products_ is filled anew.
  const ACShopItemUIParameter product = products_[index];
  if (button) {
    cards.Cells()[static_cast<std::size_t>(button->number)]->ChangeBackGround(true);
    const bool isBought = co_await ConsumeItemUtil::CoPurchaseACShopItem(product);
    cards.Refresh();
    co_return isBought;
  }
  const auto [kind, type, sub, number] = ItemSerializer::MasterNO::LongToMasterNO(product.item.MasterNo);
  const auto setting =
      Contents::Regulation::Database::GetInformation_IndividualItemDetailSetting(kind, type, sub, number);
  if (!setting || setting->DetailFlag != 1 || !OpenItemDetailCallback) co_return false;
  OpenItemDetailCallback(product);
  co_return false;
}
