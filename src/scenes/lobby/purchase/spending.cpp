/*
 * Carries out the lobby's purchases for premium currency or coins. Each one first turns away a
 * player who couldn't use the product, then refreshes the price through CoUpdate, gets consent
 * through CoAgreeToPay or CoChooseWay, and sends its call through CoSpend. Local state such as the
 * pack's size changes only after a reply. A premium price of 0 is the common sign for something
 * that isn't sold now. CoPurchaseACShopItem is the shop's entrance and picks the purchase by
 * master number.
 */
#include "scenes/lobby/purchase/spending.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "model/item/inventory.hpp"
#include "model/item/stack.hpp"
#include "net/calls/shops.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/purchase/ac_shop_dialog.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_ac_shop.hpp"
#include "state/global_account.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/number_dialogs.hpp"
#include "ui/dialog/payment_dialogs.hpp"

using namespace ConsumeItemUtil;
using Contents::Text::Database::GetString_UI;

namespace {
// The number 2 means coins in one call and premium currency in the other, so these constants can't
// stand in for each other.
constexpr uint8_t Coins = 2, PremiumCurrency = 3;  // the payment of a PurchaseChargedItem
constexpr uint8_t ShopItem = 2;                    // the payment of a PurchaseACShopItem: always premium currency

uint8_t Sent(PurchaseScene scene) { return static_cast<uint8_t>(scene); }

Task CoTell(std::string number) { co_await Ask(ACShopDialog::Notice(number)); }

// For coins as well as for premium currency. The keys of the captions share their beginning.
Ref<DialogManager::UsePlumkinCoinOrAC> TwoWays(const Product& product, const std::string& titleKey,
                                               const std::string& textKey, const std::string& captions,
                                               ACShopDialog::Places places) {
  const auto& account = *Global::account->Account;
  // The price is written into the text here, so the product must have been through CoUpdate before
  // this is called.
  const int64_t price = product.item.PlumkinCoinPrice;
  const std::string held =
      GetString_UI("acshop_plumkin_medal_unit", {{"<%current_plumkin_coin>", account.PlumkinCoinDisp()}});
  auto dialog = New<DialogManager::UsePlumkinCoinOrAC>();
  dialog->isSCCButtonActive = true;
  dialog->Title = GetString_UI(titleKey);
  dialog->Message = ACShopDialog::WithPrice(
      GetString_UI(ACShopDialog::PriceTextKey(textKey),
                   {{"<%consume_plumkin_coin>", Format("{0:N0}", price)},
                    {"<%current_plumkin_coin>", ACShopDialog::Held(held, account.plumkinCoin >= price)}}),
      product, places);
  // A beginning of acshop_driveheal gives acshop_driveheal_plumkin_btn, and likewise for the other
  // two buttons.
  dialog->PlumkinCoinButtonCaption = GetString_UI(captions + "_plumkin_btn");
  dialog->ACButtonCaption = GetString_UI(captions + "_ac_btn");
  dialog->OtherButtonCaption = GetString_UI(captions + "_back_btn");
  dialog->PlumkinCoinUseNum = To<int>(static_cast<double>(price));
  return dialog;
}

// What the shop doesn't sell now has no price.
TaskOf<bool> CoIsSold(Product product) {
  // Only the premium price is looked at, also for products that can be had for coins. Without one,
  // neither way is open.
  if (product.item.ACPrice > 0) co_return true;
  co_await CoTell("19");
  co_return false;
}

// Whether there is enough premium currency for one. If not, the player may buy some.
TaskOf<bool> CoHasAC(Product product) {
  // Measured against the price of a single unit. After a charge the answer is still false, even
  // when it succeeded: the purchase ends, and the player begins it again with his new balance.
  if (Global::account->Account->ac >= product.item.ACPrice) co_return true;
  co_await CoChargeMissingAC(product);
  co_return false;
}

// 0: neither, or not enough.
TaskOf<uint8_t> CoChooseWay(Ref<DialogManager::BasePattern> dialog, Product product) {
  // Comes before the window, so that no price of 0 is ever offered.
  if (!co_await CoIsSold(product)) co_return 0;
  const std::string way = co_await Ask(dialog);
  if (way == "UIDialogPlumkinCoinButton") co_return Coins;
  // The balance is checked only for the premium button. Closing the window or pressing the third
  // button gives 0 without any further question.
  if (way != "UIDialogACButton" || !co_await CoHasAC(product)) co_return 0;
  co_return PremiumCurrency;
}
}  // namespace

// Brings local state in line with the refusal first and tells the player afterwards. A notice
// given by the caller wins over the general handling in CoFail.
Task ConsumeItemUtil::CoRefuse(CommResult result, Notices notices) {
  using namespace ResultID;
  const bool isShort = result.ID == FAILED_SCRATCH_AC_IS_SHORTAGE || result.ID == FAILED_ACSHOP_PLUMKINCOIN_IS_SHORTAGE;
  if (isShort) {
    // The server has found less than the client believed, so the balances are fetched before
    // anything more is shown.
    co_await CoRefreshBalances();
    Global::system->IsGetCharaInfo = true;  // with the lobby's next visit: the prices may be others too
  }
  // The server says that the drive is full, so no waiting time may be left here either.
  if (result.ID == FAILED_DRIVEHEAL_ALREDY_MAX) Global::account->Account->UpdateRequiredToMaxDrive(0);
  if (const auto notice = notices.find(result.ID); notice != notices.end()) co_return co_await CoTell(notice->second);
  // Refusals that change nothing about where the player can be: they are listed as those to stay
  // for. In battle the current result joins them, whichever it is.
  FailureRoads roads{.stay = {FAILED_DRIVEHEAL_ALREDY_MAX, FAILED_ITEM_OP_ALRAEDY_MAX,
                              FAILED_OPRECOVERY_BONUS_EFFECT_DIDINT_OCCUR, FAILED_SCRATCH_AC_IS_SHORTAGE,
                              FAILED_ACSHOP_PLUMKINCOIN_IS_SHORTAGE, FAILED_SHIP_MAINTENANCE}};
  if (Global::quest->IsBattle) roads.stay.push_back(result.ID);  // the whole fight would be lost
  co_await CoFail(result, roads);
}

TaskOf<bool> ConsumeItemUtil::CoUpdatePrices() {
  // Offline, or with a list that is still fresh, there is nothing to fetch, and that counts as
  // success. False means only that the request failed.
  if (!Global::system->IsCommunication || !Global::acShop->IsOld()) co_return true;
  auto call = Api::GetACShopItemList(Global::system->CharaNO);
  call.road.isOptional = true;
  const auto reply = co_await Global::comm->CoCall(std::move(call));
  // The response is opened only when the result is 0.
  if (reply.result.ID == 0) Global::acShop->Take(*reply.response);
  co_return reply.result.ID == 0;
}

TaskOf<Product> ConsumeItemUtil::CoUpdate(Product product) {
  // Offline the product keeps the prices it came with.
  if (!Global::system->IsCommunication) co_return product;
  const bool isKnown = co_await CoUpdatePrices();
  // Looked up only after the refresh, which may replace the list. Nothing is awaited between the
  // search and the use of its result.
  const auto& items = Global::acShop->itemList;
  const auto same = std::ranges::find_if(items, [&](auto& item) {  // some are sold in packs of several sizes
    // The size must match as well: a pack of 1 and a pack of 10 can share a master number, and the
    // first hit would give the wrong price.
    return item.MasterNo == product.item.MasterNo && item.Param0 == product.item.Param0;
  });
  if (!isKnown || same == items.end())
    product.item.ACPrice = 0;
  else {
    product.item.ACPrice = same->ACPrice;
    product.item.PlumkinCoinPrice = same->PlumkinCoinPrice;
  }
  co_return product;
}

TaskOf<ChargeEnd> ConsumeItemUtil::CoChargeMissingAC(Product product) {
  // Declined is kept apart from what CoBuy reports, so a caller can tell a player who didn't want
  // to charge from a charge that went wrong.
  if (co_await Ask(ACShopDialog::ConfirmACCharge(product)) != "UIDialogYesButton") co_return ChargeEnd::Declined;
  co_return co_await Scene::acChargeManager->CoBuy(product.isMinimum, product.item.ACPrice);
}

TaskOf<bool> ConsumeItemUtil::CoAgreeToPay(Ref<DialogManager::BasePattern> question, Product product,
                                           std::string button) {
  // The order matters: whether it is sold, then consent, then the balance. Nobody is offered a
  // charge for something he hasn't agreed to buy. Any button but the expected one counts as no.
  if (!co_await CoIsSold(product) || co_await Ask(question) != button) co_return false;
  co_return co_await CoHasAC(product);
}

// Only gets consent; the caller does the spending. Unlike CoAgreeToPay it goes on after a charge,
// until the player agrees with enough currency or gives up.
TaskOf<bool> ConsumeItemUtil::CoAgreeToMeals(int64_t masterNo, std::string texts) {
  const bool isKnown = co_await CoUpdatePrices();
  const Product product = isKnown ? ACShopItemOrUnpriced(masterNo) : Product();
  const bool isPet = masterNo == PURCHASE_CHARGE_ITEM_TYPE::PETMIXRECOVERY;
  const std::string body = Global::system->IsAccountKestromID() ? "_body_kestrom_id" : "_body";
  const int price = product.item.ACPrice;
  // Held as a reference, because the loop relies on seeing the balance after a charge. With a
  // price of 100 and a balance of 40, agreeing leads to a charge; if that brings 100, the next
  // round finds 140 and agreeing again returns true.
  const auto& account = *Global::account->Account;
  // Who has bought currency for it is asked again.
  while (co_await CoIsSold(product)) {
    auto question = TextDialog(texts + "_title", texts + body, DialogManager::ButtonID::PetRecovery);
    question->Message = Format(question->Message, price, price, account.ACDisp());
    if (co_await Ask(question) != "UIDialogPetRecoveryButton") break;
    if (account.ac >= product.item.ACPrice) co_return true;
    // For pets a window of its own tells of the shortage first. For others the charge opens at
    // once.
    if (isPet) {
      auto shortage =
          TextDialog("pet_chargeac_window_title", "pet_chargeac_window" + body, DialogManager::ButtonID::ACCharge);
      shortage->Message = Format(shortage->Message, price, account.ACDisp());
      if (co_await Ask(shortage) != "UIDialogACChargeButton") break;
    }
    const ChargeEnd end = co_await Scene::acChargeManager->CoBuy(product.isMinimum, product.item.ACPrice);
    // For pets anything but a successful charge ends it. Others are asked the first question again
    // and can leave there.
    if (isPet && end != ChargeEnd::Success) break;
  }
  co_return false;
}

TaskOf<bool> ConsumeItemUtil::CoPurchaseChipPackExpand(PurchaseScene scene, Product product) {
  constexpr int Step = 10, Largest = 1000;
  const int size = Global::item->ChipMax();
  // A whole step must fit: 990 may grow to 1000, while 995 is refused.
  if (size + Step > Largest) {
    co_await CoTell("02");
    co_return false;
  }
  product = co_await CoUpdate(product);
  const auto way = co_await CoChooseWay(
      TwoWays(product, "acshop_dialog_t_00", "acshop_dialog_b_00", "acshop_chipexpand",
              {{"<%current_pack_size>", size}, {"<%after_pack_size>", size + Step}, {"<%max_pack_size>", Largest}}),
      product);
  if (way == 0) co_return false;

  auto count = New<DialogChipPackExtendWindow>();
  // The way chosen before fixes price and balance for the number window, and the same value goes
  // to the server as payment.
  count->isUseAc = way == PremiumCurrency;
  count->price = count->isUseAc ? product.item.ACPrice : product.item.PlumkinCoinPrice;
  count->currentCoin = count->isUseAc ? Global::account->Account->ac : Global::account->Account->plumkinCoin;
  if (co_await Ask(count) != "UIDialogYesButton") co_return false;
  // What is sent is the number of steps, not of places, as the player left it in the window.
  const auto reply = co_await CoSpend(
      Api::PurchaseChargedItem(Global::player->CharacterNO(), way, PURCHASE_CHARGE_ITEM_TYPE::EXTENDCHIPPACK,
                               Sent(scene), static_cast<uint32_t>(count->extendCnt)),
      {{ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE, "02"}});
  if (!reply) co_return false;
  Global::mainAudio->System_InterfaceShopRegister();
  // The reply's size isn't used; the client adds up itself. Three steps turn 120 places into 150.
  Global::player->Equipment->Inventory->ChipMax += count->extendCnt * Step;
  // Needs the new maximum, so it comes after the line above.
  Global::item->UpdateChipPackOverFlow();
  co_await CoTell("03");
  co_return true;
}

TaskOf<bool> ConsumeItemUtil::CoPurchaseDriveRecovery(PurchaseScene scene, Product product) {
  const int drive = Global::player->CurrentDP(), most = Global::player->PointMaximum.DP;
  if (drive >= most) {
    co_await CoTell("06");
    co_return false;
  }
  // Someone recovering for a quest gets another text, which can name the drive that the quest
  // costs. Elsewhere that number is 0.
  const bool isForQuest = scene == PurchaseScene::RECVQUEST;
  product = co_await CoUpdate(product);
  const auto way = co_await CoChooseWay(
      TwoWays(product, "acshop_dialog_t_04", isForQuest ? "quest_counter_plumkin_coin" : "acshop_dialog_b_04",
              "acshop_driveheal",
              {{"<%current_drive>", drive},
               {"<%after_drive>", drive + most},
               {"<%consume_drive>", isForQuest ? Global::quest->GetCurrentConsumeDriveValue() : 0}}),
      product);
  if (way == 0) co_return false;
  const auto reply = co_await CoSpend(Api::PurchaseChargedItem(Global::player->CharacterNO(), way,
                                                               PURCHASE_CHARGE_ITEM_TYPE::HEALDRIVE, Sent(scene), 1),
                                      {{ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE, "06"}});
  if (!reply) co_return false;
  Global::mainAudio->System_InterfaceShopRegister();
  Global::account->Account->requiredToMaxDrive = 0;
  // As the total lies above the maximum, clearing the wait alone couldn't express it. A reply at
  // or below the maximum leaves the stored points alone.
  if (reply->successValue > most) Global::player->PointCurrent.DP = reply->successValue;
  co_await CoTell("07");
  co_return true;
}

TaskOf<bool> ConsumeItemUtil::CoPurchaseChipDepotExpand(PurchaseScene scene, Product product, int currentDepotSize) {
  constexpr int Step = 50, Largest = 700;
  // The caller supplies the size. From 650 a last step leads to 700, and there it ends.
  if (currentDepotSize >= Largest) {
    co_await Tell("chip_depot_dialog_t_01", "chip_depot_dialog_b_02");
    co_return false;
  }
  product = co_await CoUpdate(product);
  // Premium currency is the only way to pay here, so a plain question does instead of the window
  // with two ways.
  auto question = ACShopDialog::ConfirmPrice("chip_depot_dialog_t_00", "chip_depot_dialog_b_00", product,
                                             {{"<%current_pack_size>", currentDepotSize},
                                              {"<%after_pack_size>", currentDepotSize + Step},
                                              {"<%max_pack_size>", Largest}});
  if (!co_await CoAgreeToPay(question, product)) co_return false;
  const auto reply = co_await CoSpend(Api::PurchaseChargedItem(
      Global::player->CharacterNO(), PremiumCurrency, PURCHASE_CHARGE_ITEM_TYPE::EXTENDCHIPDEPOT, Sent(scene), 1));
  if (!reply) co_return false;
  Global::mainAudio->System_InterfaceShopRegister();
  // The new size is taken from the reply rather than worked out from the size that the caller
  // gave.
  Global::chipDepot->ExpandChipDepotSize(reply->successValue);
  co_await Tell("chip_depot_dialog_t_01", "chip_depot_dialog_b_01");
  co_return true;
}

namespace {
// The position in this list is the index into count and carryable of TicketInfo: 60 days is 1, and
// the single day is 3. A change of order changes what those numbers mean to whoever reads them.
constexpr int64_t Tickets[]{PURCHASE_CHARGE_ITEM_TYPE::PREMIUMSET_30DAY, PURCHASE_CHARGE_ITEM_TYPE::PREMIUMSET_60DAY,
                            PURCHASE_CHARGE_ITEM_TYPE::PREMIUMSET_90DAY, PURCHASE_CHARGE_ITEM_TYPE::PREMIUMSET_1DAY};
}

TicketInfo ConsumeItemUtil::GetTicketInfo() {
  TicketInfo info;
  for (auto& [itemNO, item] : Global::player->Equipment->Inventory->Item) {
    // The cast gives null for items that don't stack, and those are passed over like stacks that
    // aren't tickets.
    const auto* stack = dynamic_cast<const Parameter::Item::Stack::BaseData*>(item.get());
    if (!stack || stack->ItemID != Definition::Item::ItemID::StackTicket) continue;
    const auto ticket = std::ranges::find(Tickets, ItemSerializer::MasterNO::MasterNOToLong(*stack));
    if (ticket == std::end(Tickets)) continue;
    info.count[ticket - Tickets] = stack->Dynamic.Count;
    info.carryable[ticket - Tickets] = stack->Spec.Carryable;
  }
  return info;
}

TaskOf<bool> ConsumeItemUtil::CoPurchasePremiumSet(Product product) {
  const TicketInfo info = GetTicketInfo();
  // An unlisted product gives 4, one past the last index, so the next two lines fall back to 0
  // instead of reading beyond the arrays.
  const auto place = std::ranges::find(Tickets, product.item.MasterNo) - Tickets;
  const int held = place < std::ssize(Tickets) ? info.count[place] : 0;
  const int most = place < std::ssize(Tickets) ? info.carryable[place] : 0;
  // Only the first ticket of a kind needs a free place. Further ones join the stack that is
  // already there.
  const bool isPackFull = held == 0 && Global::item->GetItemCount() >= Global::item->ItemMax();
  // The limit is known only from a stack in the pack, so 0 means unknown and doesn't refuse. With
  // 5 held and 5 carryable the purchase stops here.
  if (isPackFull || (most > 0 && held >= most)) {
    co_await CoTell("13");
    co_return false;
  }
  product = co_await CoUpdate(product);
  auto question = ACShopDialog::ConfirmPrice("acshop_dialog_t_12", "acshop_dialog_b_12", product,
                                             {{"<%current_num>", Format("{0:N0}", held)}});
  if (!co_await CoAgreeToPay(question, product)) co_return false;
  const auto reply =
      co_await CoSpend(Api::PurchaseACShopItem(Global::player->CharacterNO(), ShopItem, product.item.MasterNo, 1),
                       {{ResultID::FAILED_MYSHOP_ITEMPACK_OVER, "13"}});
  if (!reply) co_return false;
  Global::mainAudio->System_InterfaceShopRegister();
  ReplyNews::Expect(reply->updateItem != nullptr);
  // A reply without an item still counts as a success; there is just nothing to add to the pack.
  if (reply->updateItem) {
    ItemSerializer::Inventory::AddParameter(*Global::player->Equipment->Inventory, *reply->updateItem);
    Global::player->NewItemNO.insert(reply->updateItem->itemno);
    Global::item->UpdateItemPackOverFlow();
  }
  co_await Ask(ACShopDialog::Notice("14", {{"<%item_name>", product.item.ItemName}}));
  co_return true;
}

TaskOf<bool> ConsumeItemUtil::CoPurchaseACShopRecoveryPoint(Product product) {
  using namespace ResultID;
  // Also the list of what can be bought this way: a type that isn't in it is refused below, before
  // any call.
  static const std::map<int64_t, std::pair<const char*, const char*>> units{
      // text and its place
      {PURCHASE_CHARGE_ITEM_TYPE::OPRECOVERYPOINT, {"acshop_oprecovery_pass_unit", "<%current_oprecovery_pass>"}},
      {PURCHASE_CHARGE_ITEM_TYPE::APRECOVERYPOINT, {"acshop_aprecovery_pass_unit", "<%current_aprecovery_pass>"}},
      {PURCHASE_CHARGE_ITEM_TYPE::RIZAZOZEVPOINT,
       {"acshop_scape_doll_veltrane_unit", "<%current_scape_doll_veltrane>"}},
      {PURCHASE_CHARGE_ITEM_TYPE::MYSHOPTICKET, {"acshop_myshop_ticket_unit", "<%current_myshop_ticket>"}}};
  const int64_t type = product.item.MasterNo, size = product.item.Param0;
  const auto held = Wallet::Get(type);
  const auto unit = units.find(type);
  // The whole pack has to fit: with room for 9, a pack of 10 is refused. A size of 0 still asks
  // for room for one.
  if (!held || unit == units.end() || held->Room() < std::max<int64_t>(size, 1)) {
    co_await CoTell("29");
    co_return false;
  }
  const bool isTicket = type == PURCHASE_CHARGE_ITEM_TYPE::MYSHOPTICKET;
  if (isTicket && Global::account->Account->IsPremiumInTime()) {  // premium players need none
    co_await CoTell("40");
    co_return false;
  }
  // These refer into the static map, so they stay valid across the awaits that follow.
  const auto& [unitKey, unitPlace] = unit->second;
  product = co_await CoUpdate(product);
  auto question = ACShopDialog::ConfirmPrice(
      "acshop_dialog_t_28", isTicket ? "acshop_dialog_b_42" : "acshop_dialog_b_28", product,
      {{"<%current_item_num>", GetString_UI(unitKey, {{unitPlace, Format("{0:N0}", held->amount)}})}});
  if (!co_await CoAgreeToPay(question, product)) co_return false;
  const auto reply = co_await CoSpend(
      Api::PurchaseACShopItem(Global::player->CharacterNO(), ShopItem, type, static_cast<uint32_t>(size)),
      {{FAILED_ACSHOP_PREMIUM_USER_ONLY, "39"},
       {FAILED_ITEM_OPRECOVERY_MAX, "29"},
       {FAILED_ITEM_APRECOVERY_MAX, "29"},
       {FAILED_ITEM_RIZAZOZEV_MAX, "29"},
       {FAILED_ITEM_MYSHOPTIKECT_MAX, "29"}});
  if (!reply) co_return false;
  Global::mainAudio->System_InterfaceShopRegister();
  co_await Ask(ACShopDialog::Notice("30", {{"<%item_name>", product.item.ItemName}}));
  co_return true;
}

TaskOf<bool> ConsumeItemUtil::CoPurchaseACShopItem(Product product) {
  // The scene is fixed to the shop for every purchase that takes one, which also selects the
  // shop's texts. The ticket for a single day has no case, so it ends in the default.
  switch (product.item.MasterNo) {
    using namespace PURCHASE_CHARGE_ITEM_TYPE;
    case PREMIUMSET_30DAY:
    case PREMIUMSET_60DAY:
    case PREMIUMSET_90DAY: co_return co_await CoPurchasePremiumSet(product);
    case HEALDRIVE: co_return co_await CoPurchaseDriveRecovery(PurchaseScene::ACSHOP, product);
    case EXTENDCHIPPACK: co_return co_await CoPurchaseChipPackExpand(PurchaseScene::ACSHOP, product);
    case OPRECOVERY: co_return co_await CoPurchaseChargedOPRecoveryDirect(PurchaseScene::ACSHOP, product);
    case OPRECOVERYPOINT:
    case APRECOVERYPOINT:
    case RIZAZOZEVPOINT:
    case MYSHOPTICKET: co_return co_await CoPurchaseACShopRecoveryPoint(product);
    default: co_await CoTell("19"); co_return false;  // newer than this client
  }
}
