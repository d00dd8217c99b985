/*
 * Runs the premium shop's screen, either to sell products or to use tickets for premium status,
 * depending on the request. CoSell passes each press to the product window and opens a details
 * screen when that window's callback has left a product behind. CoTakeTickets passes a pressed
 * ticket to CoUse, which checks the limit, asks the player, calls the server and takes the reply
 * into the global account and items. Both loops end when the player leaves, and CoShow then leaves
 * the scene.
 */
#include "scenes/lobby/purchase/lobby_ac_shop_scene.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/text.hpp"
#include "definitions/global.hpp"
#include "definitions/premium_currency.hpp"
#include "framework/scene/interlude.hpp"
#include "model/item/inventory.hpp"
#include "model/item/stack.hpp"
#include "net/calls/shops.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/purchase/ac_shop_dialog.hpp"
#include "scenes/lobby/purchase/ac_shop_item_pack_window.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "state/window_help.hpp"
#include "ui/details/item_detail.hpp"
#include "ui/dialog/ask.hpp"

using namespace PURCHASE_CHARGE_ITEM_TYPE;

namespace {
// The order matters: a row's index is also the place of its count in GetTicketInfo, the place of
// its button in the window and the argument of CoUse.
constexpr struct {
  const char* button;
  int days;
  int64_t masterNo;
} Tickets[]{{"UI01_Premium30DayButton", 30, PREMIUMSET_30DAY},
            {"UI02_Premium60DayButton", 60, PREMIUMSET_60DAY},
            {"UI03_Premium90DayButton", 90, PREMIUMSET_90DAY},
            {"UI04_Premium1DayButton", 1, PREMIUMSET_1DAY}};
constexpr int OneDay = 3;  // its place among them

struct TicketButton : Component {
  Child<UICommonButton> button{this, ""};
  Child<TextMesh> text{this, "Text"};
};

struct PremiumWindow : CMotion::Possession {
  Child<TextMesh> expirationDate{this, "PremiumStatus"};
  std::vector<Handle<TicketButton>> tickets;

  PremiumWindow() {
    for (auto& ticket : Tickets) tickets.push_back(Child<TicketButton>(this, ticket.button));
  }
  void Show() {
    constexpr double soon = 72;  // hours
    const auto& account = *Global::account->Account;
    // With 72 hours or less to go the text turns yellow. Without premium status it stays plain,
    // whatever the stored date is.
    const bool isNudging = account.isPremium && (account.PremiumDateTime() - DateTime::Now()).TotalHours() <= soon;
    expirationDate->text = Format(isNudging ? "<color=yellow>{0}</color>" : "{0}", ACShopDialog::PremiumStatus());
    const auto held = ConsumeItemUtil::GetTicketInfo();
    for (std::size_t i = 0; i < tickets.size(); ++i) {
      tickets[i]->text->text = Format("{0} × {1}", LobbyUtility::GetItemName(Tickets[i].masterNo), held.count[i]);
      tickets[i]->button->Enable(held.count[i] > 0);
    }
  }
};

// One that lies beyond the capacity of the pack. It has to be brought into it first.
bool IsOutsidePack(int64_t masterNo) {
  const auto& inventory = *Global::player->Equipment->Inventory;
  // The inventory's own flag is tested first, so the items are searched only while something
  // overflows.
  return inventory.IsItemOverFlow && std::ranges::any_of(inventory.Item, [=](auto& entry) {
           return entry.second->IsPackOverFlow && ItemSerializer::MasterNO::MasterNOToLong(*entry.second) == masterNo;
         });
}

void TakeUpdates(const std::vector<Tarvex::Common::O::Response::UpdateItemsInfo>& updates) {
  ReplyNews::Expect(!updates.empty());
  for (auto& update : updates) {
    const int64_t itemNO = update.updateItem ? update.updateItem->itemno : 0;
    const auto item = Global::item->Item(itemNO);
    // Stays null both for an item that isn't a stack and for one that isn't found, so the first
    // case below needs only this one test.
    const auto* stack = dynamic_cast<const Parameter::Item::Stack::BaseData*>(item.get());
    // With 0 the ticket was used up from its stack: 5 become 4, with 1 reported as used. The lower
    // bound keeps a count of 0 from turning into -1.
    if (update.packOverFlowToItemPack == 0 && stack)
      ReplyNews::TakeUsed({{itemNO, static_cast<int16_t>(std::max(stack->Dynamic.Count - 1, 0)), 1}});
    // With 1 the item has moved from the overflow into the pack, where it counts as new.
    if (update.packOverFlowToItemPack == 1 && item) {
      item->IsPackOverFlow = false;
      Global::player->NewItemNO.insert(itemNO);
    }
  }
  // Comes after the loop, when the flags of the single items are settled.
  Global::item->UpdateItemPackOverFlow();
}
}  // namespace

Task LobbyACShopScene::CoShow() {
  if (Global::system->IsAccountKestromID()) co_await CoWindowHelp({"LM6"});
  if (request == Request::DirectGotoUsePremiumSet)
    co_await CoTakeTickets();
  else
    co_await CoSell();
  co_await CoLeave();
}

Task LobbyACShopScene::CoSell() {
  struct ProductWindow : CMotion::Possession {
    Child<ItemDetail> details{this, "Details"};
  };
  co_await ConsumeItemUtil::CoUpdatePrices();
  // A copy, so that dropping hidden products and replacing the currency's name leave the shared
  // list as it is. It is taken once, after the prices were updated.
  std::vector<Tarvex::Common::O::Response::ACShopItem> products = Global::acShop->itemList;
  std::erase_if(products, [](auto& product) { return product.Display == 0; });
  for (auto& product : products) product.ItemName = Replace(product.ItemName, "<%AC>", ACiACCombineUtil::ACDisp);

  const Child<ACShopItemPackWindow> window{world2D, "ACShopItemPackWindow", Hidden};
  // The callback and this loop share the holder. The callback can't wait for a screen, so it only
  // leaves the product here, and the loop opens the details once CoAnswer is done.
  const auto viewed = New<std::optional<ACShopItemUIParameter>>();
  window->OpenItemDetailCallback = [viewed](auto& product) { *viewed = product; };
  window->SetACShopItemList(products);
  // Without products the window stays hidden, and the loop below goes on until the player leaves.
  if (!products.empty()) co_await CoOpenWindow(window);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) co_return;
    co_await window->CoAnswer(press);
    if (!*viewed) continue;
    Interlude<ProductWindow> product;
    product.window->details->ShowProduct((*viewed)->item.MasterNo, (*viewed)->item.ItemName, (*viewed)->ItemIconID());
    // Emptied once the details are filled. Otherwise the next press, whatever it was, would open
    // the same product again.
    viewed->reset();
    co_await product.CoOpen();
    while (co_await product.CoNext()) {
    }
    co_await product.CoEnd();
  }
}

Task LobbyACShopScene::CoTakeTickets() {
  SetGuideMessage("acshop_guide_00");
  const Child<PremiumWindow> window{world2D, "PremiumWindow", Hidden};
  for (;;) {
    // Filled anew on each round, so the counts, buttons and end date are right after a ticket was
    // used.
    window->Show();
    co_await CoOpenWindow(window);
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) co_return;
    for (int i = 0; i < std::ssize(Tickets); ++i)
      if (press.message == Tickets[i].button) co_await CoUse(i);
  }
}

Task LobbyACShopScene::CoUse(int ticket) {
  using namespace ResultID;
  constexpr int mostDays = 180;
  auto& account = *Global::account->Account;
  const auto& [button, days, masterNo] = Tickets[ticket];
  if (ticket == OneDay && IsOutsidePack(masterNo)) {
    co_await Ask(ACShopDialog::Notice("41"));
    co_return;
  }
  // New days are added to the end of a running status. If that has passed, they count from now, so
  // none are lost to the past.
  const DateTime now = DateTime::Now(), start = std::max(account.PremiumDateTime(), now);
  // Reaching 180 days is already too much. With 100 days left, a 60-day ticket makes 160 and is
  // accepted, while a 90-day one makes 190 and is refused before the server is asked.
  if ((start.AddDays(days) - now).Days() >= mostDays) {
    co_await Ask(ACShopDialog::UsePremiumFail());
    co_return;
  }
  const int held = ConsumeItemUtil::GetTicketInfo().count[ticket];
  // Without a ticket nothing is asked or sent, and any answer but yes ends it here too.
  if (held < 1 || co_await Ask(ACShopDialog::ConfirmUsePremium(days, held)) != "UIDialogPremiumYesButton") co_return;

  const auto reply = co_await Global::comm->CoCall(Api::UsePremiumSet(Global::system->CharaNO, masterNo));
  // The server judges the limit for itself, so its refusal gets the same dialog although the check
  // above was passed.
  if (reply.result.ID == FAILED_PREMIUMLIMIT_ALREADY_MAX) {
    co_await Ask(ACShopDialog::UsePremiumFail());
    co_return;
  }
  if (reply.result.ID != 0) {
    co_await CoFail(reply.result, {.stay = {FAILED_MYROOM_LIMIT_ALREADY_MAX, FAILED_MYSHOP_LIMIT_ALREADY_MAX}});
    co_return;
  }
  Global::acShop->isMyShopTicket = reply.response->isMyShopTicket;
  // The account is updated before the last dialog, which reads the new end date from it.
  account.premiumTime = reply.response->premiumTime;
  account.isPremium = 1;
  TakeUpdates(reply.response->itemInPack);
  Global::comm->ForceResetCalledTime();  // there is room for more friends
  co_await Ask(ACShopDialog::UsePremiumSuccess(days, account.PremiumDateTime()));
}
