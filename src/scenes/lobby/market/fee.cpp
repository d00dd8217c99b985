/*
 * Settles whether a player may trade and how he pays for it. CoMayTrade turns away those without
 * premium status where only members are let in, and CoChoose asks the others for a coin or a
 * ticket. The choice is only returned, not charged; TakeBalances writes given balances into the
 * wallet.
 */
#include "scenes/lobby/market/fee.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "definitions/scene_request.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/payment_dialogs.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
bool IsMember() { return Global::account->Account->IsPremiumInTime(); }

// Gives one count for the message, red as a whole when the player has none left.
std::string Part(const std::string& count, bool isMissing = false) {
  const std::string text = GetString_UI("myshop_dialog_b_08_1", {{"<%NUM>", count}});
  return isMissing ? "<color=red>" + text + "</color>" : text;
}

Ref<DialogManager::UsePlumkinCoinOrMyShopTicket> Question(MarketFee::For use) {
  const auto& account = *Global::account->Account;
  // Title and message differ between selling and buying; the buttons below share the same texts.
  const std::string number = use == MarketFee::For::Selling ? "11" : "08";
  auto question = New<DialogManager::UsePlumkinCoinOrMyShopTicket>();
  question->Title = GetString_UI("myshop_dialog_t_" + number);
  question->Message = GetString_UI("myshop_dialog_b_" + number,
                                   {{"<%NEEDTICKET>", Part("1")},
                                    {"<%HAVETICKET>", Part(account.MyShopTicketDisp(), account.MyShopTicket == 0)},
                                    {"<%NEEDMEDAL>", Part("1")},
                                    {"<%HAVEMEDAL>", Part(account.PlumkinCoinDisp(), account.plumkinCoin == 0)}});
  question->PlumkinCoinButtonCaption = GetString_UI("myshop_dialog_b_08_medal");
  question->MyShopTicketButtonCaption = GetString_UI("myshop_dialog_b_08_ticket");
  question->BackButtonCaption = GetString_UI("myshop_dialog_b_08_back");
  question->CurrentPlumkinCoinNum = static_cast<int>(account.PlumkinCoinShow());
  question->CurrentMyShopTicketNum = static_cast<int>(account.MyShopTicketShow());
  // The message names the same price through Part("1"), so the two must change together.
  question->PlumkinCoinUseNum = question->MyShopTicketUseNum = 1;
  return question;
}
}  // namespace

bool MarketFee::IsForMembers(For use) {
  // The server sets the two uses apart, so selling may be for members while buying is open to
  // everybody.
  return use == For::Selling ? Global::acShop->isMyShopDisplay : Global::acShop->isMyShopPurchase;
}

TaskOf<bool> MarketFee::CoMayTrade(For use) {
  if (IsMember() || !IsForMembers(use)) co_return true;
  // The answer stays no, even if the player chooses to go to the premium shop.
  co_await CoOfferPremium(use);
  co_return false;
}

Task MarketFee::CoOfferPremium(For use) {
  const std::string number = use == For::Selling ? "20" : "10";
  auto offer =
      TextDialog("myshop_dialog_t_" + number, "myshop_dialog_b_" + number, DialogManager::ButtonID::YesNoCustom);
  offer->ButtonText = {GetString_UI("menu_shop_acshop"), GetString_UI("return")};
  if (co_await Ask(offer) == "UIDialogYesButton")
    Global::quickMenu->SetGotoScene(Definition::Scene::Name::LobbyACShopScene,
                                    Definition::Scene::Request::DirectGotoACShop);
}

// Nothing is a real answer, for members who trade free, while an empty optional means that the
// player went back. Callers must check for a value before they look at it.
TaskOf<std::optional<MarketFee::Payment>> MarketFee::CoChoose(For use) {
  if (IsMember()) co_return Nothing;
  for (;;) {
    const std::string way = co_await Ask(Question(use));
    if (way == "UIDialogPlumkinCoinButton") co_return Coin;
    if (way != "UIDialogMyShopTicketButton") co_return std::nullopt;
    // Without a ticket the choice leads to the purchase of some. The question is then built again
    // with the new balances, and the player has to choose once more.
    if (Global::account->Account->MyShopTicket > 0) co_return Ticket;
    if (const auto product = FindACShopItem(PURCHASE_CHARGE_ITEM_TYPE::MYSHOPTICKET))
      co_await ConsumeItemUtil::CoPurchaseACShopRecoveryPoint(*product);
  }
}

// A balance counts only with its flag: 0 with the flag empties the wallet's entry, without it the
// entry stays.
void MarketFee::TakeBalances(bool isCoinNew, int64_t coins, bool isTicketNew, int64_t tickets) {
  if (isCoinNew) Wallet::Set(PURCHASE_CHARGE_ITEM_TYPE::PLUMKINCOIN, coins);
  if (isTicketNew) Wallet::Set(PURCHASE_CHARGE_ITEM_TYPE::MYSHOPTICKET, tickets);
}
