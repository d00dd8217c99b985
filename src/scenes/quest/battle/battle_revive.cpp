// The player's character has fallen. Coins, a doll or premium currency bring it back.
#include "base/format.hpp"
#include "battle/actor/player_manager.hpp"
#include "content/text_database.hpp"
#include "definitions/charged_item.hpp"
#include "definitions/global.hpp"
#include "model/account_info.hpp"
#include "net/calls/shops.hpp"
#include "net/messages/purchase.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/purchase/ac_shop_dialog.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "scenes/quest/battle/battle_scene.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/ask.hpp"

using ConsumeItemUtil::Product;
using Contents::Text::Database::GetString_UI;

namespace {
// The value goes out with the purchase request, so the numbers must stay as they are: Doll is 1,
// Coins 2, PremiumCurrency 3.
enum Payment : uint8_t { Doll = 1, Coins, PremiumCurrency };
// Paid ends the loop in CoRevive and AskAgain brings back the first question. GiveUp does so too,
// unless the player confirms that he retires.
enum class Outcome { Paid, AskAgain, GiveUp };

// Looked up anew at each call rather than kept, so that a price fetched in between counts. An
// ACPrice of 0 means that there is no price yet.
Product Revival() {
  Product product = ACShopItemOrUnpriced(PURCHASE_CHARGE_ITEM_TYPE::RIZAZOZEV);
  product.isMinimum = true;
  return product;
}

Ref<DialogManager::BasePattern> AskHow(const Product& product) {
  const auto& account = *Global::account->Account;
  const int64_t price = product.item.PlumkinCoinPrice;
  const std::string coins =
      GetString_UI("acshop_plumkin_medal_unit", {{"<%current_plumkin_coin>", account.PlumkinCoinDisp()}});
  const std::string dolls = GetString_UI("acshop_scape_doll_veltrane_unit",
                                         {{"<%current_scape_doll_veltrane>", account.RizazOzev_veltraneDisp()}});
  auto dialog = New<DialogManager::UsePlumkinCoinOrRizazOzev>();
  dialog->Title = GetString_UI("quest_dialog_t_03");
  // The unpriced item shows "?" instead of a number. Held is also told whether the amount
  // suffices: with a price of 300 and 250 coins it gets false.
  dialog->Message =
      GetString_UI("quest_dialog_b_03",
                   {{"<%consume_plumkin_coin>", product.item.ACPrice == 0 ? "?" : Format("{0:N0}", price)},
                    {"<%current_plumkin_coin>", ACShopDialog::Held(coins, account.plumkinCoin >= price)},
                    {"<%consume_scape_doll_veltrane>", 1},
                    {"<%current_scape_doll_veltrane>", ACShopDialog::Held(dolls, account.RizazOzev_veltrane > 0)}});
  dialog->PlumkinCoinButtonCaption = GetString_UI("quest_dialog_b_03_plumkin");
  dialog->RizazOzevButtonCaption = GetString_UI("quest_dialog_b_03_scape");
  dialog->QuestRetireButtonCaption = GetString_UI("quest_dialog_b_03_retire");
  dialog->PlumkinCoinUseNum = static_cast<int>(price);
  dialog->RizazOzevUseNum = 1;
  dialog->isSudden = true;
  return dialog;
}

// Declared ahead because it and CoChargeCurrency call each other.
TaskOf<Outcome> CoPayCurrency();

// Who lacks premium currency may buy some, and is asked again whether he pays.
TaskOf<Outcome> CoChargeCurrency() {
  const ChargeEnd end = co_await ConsumeItemUtil::CoChargeMissingAC(Revival());
  // Goes back through CoPayCurrency and not straight to CoPay, so price, consent and balance are
  // checked anew. Whoever bought too little, say has 40 for a price of 50, ends up here once more.
  if (end == ChargeEnd::Success) co_return co_await CoPayCurrency();
  co_return end == ChargeEnd::Declined ? Outcome::GiveUp : Outcome::AskAgain;
}

TaskOf<Outcome> CoPay(Payment payment) {
  // The doll has an item number of its own. Coins and premium currency share the other one, and
  // only the payment tells them apart.
  const int64_t item =
      payment == Doll ? PURCHASE_CHARGE_ITEM_TYPE::RIZAZOZEVPOINT : PURCHASE_CHARGE_ITEM_TYPE::RIZAZOZEV;
  const auto [result, reply] = co_await Global::comm->CoCall(
      Api::PurchaseChargedItem(Global::player->Personal.CharacterNO, payment, item,
                               static_cast<uint8_t>(PURCHASE_CHARGE_ITEM_SCENE::HALFWAYQUEST), 1));
  // The reply is read only after success, and the balances are taken over before anyone learns
  // that it is paid.
  if (result.ID == 0) {
    TakeBalances(*reply);
    co_return Outcome::Paid;
  }
  // The server may find too little although the balance known here was enough. Then the balances
  // are fetched again before the player is offered more. Coins are left out, as premium currency
  // isn't what he chose.
  if (result.ID == ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE && payment != Coins) {
    co_await CoRefreshBalances();
    co_return co_await CoChargeCurrency();
  }
  co_await ConsumeItemUtil::CoRefuse(result, {});
  co_return Outcome::AskAgain;
}

// As it is sold now. Without a price nobody pays, as the player is told.
TaskOf<Product> CoPriced() {
  const Product product = co_await ConsumeItemUtil::CoUpdate(Revival());
  if (product.item.ACPrice == 0) co_await Ask(ACShopDialog::Notice("19"));
  co_return product;
}

// Nobody pays more than he was asked for.
TaskOf<Outcome> CoPayCoins(int64_t price) {
  // The price is fetched again and compared with the one in the dialog. Shown 300 and now 350:
  // nothing is paid, and the next dialog shows the new price.
  const auto now = (co_await CoPriced()).item;
  const bool isSame = now.ACPrice != 0 && now.PlumkinCoinPrice == price;
  co_return isSame ? co_await CoPay(Coins) : Outcome::AskAgain;
}

// In place of a doll.
TaskOf<Outcome> CoPayCurrency() {
  const Product product = co_await CoPriced();
  if (product.item.ACPrice == 0) co_return Outcome::AskAgain;
  const auto question = ACShopDialog::ConfirmPrice("quest_dialog_t_04", "quest_dialog_b_04", product);
  if (co_await Ask(question) != "UIDialogYesButton") co_return Outcome::AskAgain;
  // Compared only after the player agreed to the price, so nobody is sent to buy currency for
  // something he declines. Exactly the price is enough.
  const bool isEnough = Global::account->Account->ac >= product.item.ACPrice;
  co_return isEnough ? co_await CoPay(PremiumCurrency) : co_await CoChargeCurrency();
}
}  // namespace

// Runs as an interruption of CoFight, which waits for it. It leaves either with a revived player
// or with the battle finished as retired, and in the second case nothing is revived.
Task BattleScene::CoRevive() {
  const Handle<BattleManager> battle = battleManager;
  bool isBoosted = true;
  {
    // Lasts as long as this block, also when the player retires out of it. The revival and the
    // banner below need the battle to move again.
    const BattlePause pause;
    state_ = StateID::ConfirmRevive;
    if (Global::acShop->itemList.empty()) co_await ConsumeItemUtil::CoUpdatePrices();  // the lobby didn't get them
    for (Outcome outcome = Outcome::AskAgain; outcome != Outcome::Paid;) {
      const Product product = Revival();
      const std::string way = co_await Ask(AskHow(product));
      const bool hasDoll = Global::account->Account->RizazOzev_veltrane > 0;
      // True for every answer but coins. That includes giving up, which does no harm, as the value
      // is used only once something is paid.
      isBoosted = way != "UIDialogPlumkinCoinButton";
      // The doll button without a doll leads to premium currency. An answer that is neither of the
      // two payment buttons counts as giving up.
      outcome = !isBoosted                         ? co_await CoPayCoins(product.item.PlumkinCoinPrice)
                : way != "UIDialogRizazOzevButton" ? Outcome::GiveUp
                : hasDoll                          ? co_await CoPay(Doll)
                                                   : co_await CoPayCurrency();
      // A no leaves the outcome at GiveUp, which isn't Paid, so the loop asks from the start.
      if (outcome == Outcome::GiveUp && co_await Confirm("quest_dialog_t_02", "quest_dialog_b_02"))
        co_return battle->RunFinish(End::Retire);
    }
  }
  Player().Revive(isBoosted);
  if (isBoosted) {
    Global::mainAudio->System_InterfaceFinishBattle();
    co_await CoShowBanner("BOOST", 2);
  }
  // Closes the mode that IsCompletelyDown began. CoFight doesn't go on before this, so the fall
  // isn't counted twice.
  battle->End(Mode::Dead);
}
