// The player's character has fallen. Coins, a doll or premium currency bring it back.
#include "base/format.hpp"
#include "battle/actor/player_manager.hpp"
#include "content/text_database.hpp"
#include "definitions/charged_item.hpp"
#include "definitions/global.hpp"
#include "model/account_info.hpp"
#include "net/calls/shops.hpp"
#include "net/messages/purchase.hpp"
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
enum Payment : uint8_t { Doll = 1, Coins, PremiumCurrency };

Ref<DialogManager::BasePattern> AskHow(const Product& product) {
  const auto& account = *Global::account->Account;
  const int64_t price = product.item.PlumkinCoinPrice;
  const std::string coins =
      GetString_UI("acshop_plumkin_medal_unit", {{"<%current_plumkin_coin>", account.PlumkinCoinDisp()}});
  const std::string dolls = GetString_UI("acshop_scape_doll_veltrane_unit",
                                         {{"<%current_scape_doll_veltrane>", account.RizazOzev_veltraneDisp()}});
  auto dialog = New<DialogManager::UsePlumkinCoinOrRizazOzev>();
  dialog->Title = GetString_UI("quest_dialog_t_03");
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

TaskOf<bool> CoPay(Payment payment) {
  const int64_t item =
      payment == Doll ? PURCHASE_CHARGE_ITEM_TYPE::RIZAZOZEVPOINT : PURCHASE_CHARGE_ITEM_TYPE::RIZAZOZEV;
  const auto reply = co_await ConsumeItemUtil::CoSpend(
      Api::PurchaseChargedItem(Global::player->Personal.CharacterNO, payment, item,
                               static_cast<uint8_t>(PURCHASE_CHARGE_ITEM_SCENE::HALFWAYQUEST), 1));
  co_return reply != nullptr;
}
}  // namespace

Task BattleScene::CoRevive() {
  const Handle<BattleManager> battle = battleManager;
  bool isBoosted = true;
  {
    const BattlePause pause;
    state_ = StateID::ConfirmRevive;
    if (Global::acShop->itemList.empty()) co_await ConsumeItemUtil::CoUpdatePrices();  // the lobby didn't get them
    for (bool isRevived = false; !isRevived;) {
      Product product = ACShopItemOrUnpriced(PURCHASE_CHARGE_ITEM_TYPE::RIZAZOZEV);
      product.isMinimum = true;
      const std::string way = co_await Ask(AskHow(product));
      isBoosted = way != "UIDialogPlumkinCoinButton";
      if (!isBoosted) {
        const bool isKnown = co_await ConsumeItemUtil::CoUpdatePrices();
        const auto now = ACShopItemOrUnpriced(PURCHASE_CHARGE_ITEM_TYPE::RIZAZOZEV).item;
        if (!isKnown || now.ACPrice == 0)
          co_await Ask(ACShopDialog::Notice("19"));
        else if (now.PlumkinCoinPrice == product.item.PlumkinCoinPrice)  // or he is asked again
          isRevived = co_await CoPay(Coins);
      } else if (way == "UIDialogRizazOzevButton" && Global::account->Account->RizazOzev_veltrane > 0) {
        isRevived = co_await CoPay(Doll);
      } else if (way == "UIDialogRizazOzevButton") {
        bool isAgreed = false;
        for (int64_t held = -1; !isAgreed && held < Global::account->Account->ac;) {  // again after he has bought some
          held = Global::account->Account->ac;
          product = co_await ConsumeItemUtil::CoUpdate(product);
          const auto question = ACShopDialog::ConfirmPrice("quest_dialog_t_04", "quest_dialog_b_04", product);
          isAgreed = co_await ConsumeItemUtil::CoAgreeToPay(question, product);
        }
        if (isAgreed) isRevived = co_await CoPay(PremiumCurrency);
      } else if (co_await Confirm("quest_dialog_t_02", "quest_dialog_b_02")) {
        co_return battle->RunFinish(End::Retire);
      }
    }
  }
  Player().Revive(isBoosted);
  if (isBoosted) {
    Global::mainAudio->System_InterfaceFinishBattle();
    co_await CoShowBanner("BOOST", 2);
  }
  battle->End(Mode::Dead);
}
