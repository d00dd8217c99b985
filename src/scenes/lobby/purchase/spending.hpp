#pragma once
#include <map>
#include <string>
#include <utility>

#include "definitions/charged_item.hpp"
#include "definitions/global.hpp"
#include "net/comm_handler.hpp"
#include "scenes/lobby/purchase/ac_charge_manager.hpp"
#include "scenes/lobby/purchase/ac_shop_item_ui_parameter.hpp"
#include "scenes/lobby/purchase/balances.hpp"
#include "ui/dialog/dialog_pattern.hpp"

// Everything that is bought with premium currency, coins or passes. Each purchase leads from its question to its
// notice, ends once and tells whether anything was bought:
//   if (co_await ConsumeItemUtil::CoPurchaseChipDepotExpand(scene, *product, size)) ShowSize();
namespace ConsumeItemUtil {
using PurchaseScene = PURCHASE_CHARGE_ITEM_SCENE;
using Product = ACShopItemUIParameter;

TaskOf<bool> CoPurchaseChipPackExpand(PurchaseScene scene, Product product);
TaskOf<bool> CoPurchaseDriveRecovery(PurchaseScene scene, Product product);
TaskOf<bool> CoPurchaseChipDepotExpand(PurchaseScene scene, Product product, int currentDepotSize);
TaskOf<bool> CoPurchasePremiumSet(Product product);
TaskOf<bool> CoPurchaseACShopRecoveryPoint(Product product);  // passes, dolls and tickets of the player shop

// Whichever of these the premium shop sells under that number; nothing for what is sold elsewhere.
TaskOf<bool> CoPurchaseACShopItem(Product product);

// Extra drive points, for passes or premium currency.
enum class OPRecoveryPassUseCase { QuestCounter, OPGauge, Other };
TaskOf<bool> CoPurchaseChargedOPRecoveryPoint(OPRecoveryPassUseCase useCase, PurchaseScene scene, Product product,
                                              int defaultUseNum = 1);
TaskOf<bool> CoPurchaseChargedOPRecoveryDirect(PurchaseScene scene, Product product);  // for premium currency only

// Tickets for premium status in the pack: for 30, 60, 90 days and for one.
struct TicketInfo {
  int count[4]{}, carryable[4]{};
};
TicketInfo GetTicketInfo();

// Who has had the game open for hours is shown, and asked about, what things cost now.
TaskOf<bool> CoUpdatePrices();  // false: nobody knows them, as the server doesn't tell
// As it is sold now, whatever the screen shows. Without a price when it isn't, or nobody knows.
TaskOf<Product> CoUpdate(Product product);

// For screens that spend premium currency with a call of their own. The first asks, and leads to the purchase of
// currency when there is too little. The second sends the call. It answers none when nothing was bought, which the
// player knows by then; the notices name the shop's texts for what the server refuses.
TaskOf<bool> CoAgreeToPay(Ref<DialogManager::BasePattern> question, Product product,
                          std::string button = "UIDialogYesButton");
// Whether a companion is to eat again for it. The texts are named "…_title" and "…_body".
TaskOf<bool> CoAgreeToMeals(int64_t masterNo, std::string texts);
using Notices = std::map<int, std::string>;
template <class Reply>
TaskOf<Ref<Reply>> CoSpend(ApiCall<Reply> call, Notices notices = {});

// Offers to buy the currency that is missing for the product. What the player wanted, he chooses anew afterwards.
TaskOf<ChargeEnd> CoChargeMissingAC(Product product);

Task CoRefuse(CommResult result, Notices notices);

template <class Reply>
TaskOf<Ref<Reply>> CoSpend(ApiCall<Reply> call, Notices notices) {
  const auto reply = co_await Global::comm->CoCall(std::move(call));
  if (reply.result.ID != 0) {
    co_await CoRefuse(reply.result, std::move(notices));
    co_return nullptr;
  }
  TakeBalances(*reply.response);
  co_return reply.response;
}
}  // namespace ConsumeItemUtil
