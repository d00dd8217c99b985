/*
 * Shows the dialogs about full packs and does what the player answers: buys more room on the spot
 * or goes to another screen. CoOfferRoom and CoMakeRoom both end in CoOffer, which compares the
 * answer with the names of the buttons.
 */
#include "scenes/lobby/offer_room.hpp"

#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "definitions/scene_request.hpp"
#include "framework/scene/interlude.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "state/global_chip_depot.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/common_utils.hpp"
#include "ui/quick_menu.hpp"

namespace {
using Door = Definition::Scene::Name;
using Request = Definition::Scene::Request;

// The destination is set before leaving. On a menu screen this never returns, so that nothing of
// the caller runs after the departure; in the lobby it returns at once.
Task CoGoTo(Door scene, Request request) {
  Global::quickMenu->SetGotoScene(scene, request);
  MenuBaseScene* screen = InterludeBase::Screen();
  if (!screen) co_return;  // the lobby itself goes by the order
  co_await screen->CoLeave();
  for (;;) co_await NextFrame();
}

Task CoOffer(Ref<DialogManager::ChipItemOver> room) {
  using namespace ConsumeItemUtil;
  const std::string answer = co_await Ask(room);
  if (answer == "UIDialogLabButton") co_await CoGoTo(Door::LobbyChipLabScene, Request::FromOverDialog);
  // Full chips go before full materials, and items are what remains.
  if (answer == "UIDialogShopButton")
    co_await CoGoTo(Door::LobbyCorranShopScene, room->IsChipOver       ? Request::DirectGotoChipSale
                                                : room->IsMaterialOver ? Request::DirectGotoMaterialSale
                                                                       : Request::DirectGotoItemSale);
  // When the shop doesn't have the extension, the button does nothing.
  const auto pack = FindACShopItem(PURCHASE_CHARGE_ITEM_TYPE::EXTENDCHIPPACK);
  if (answer == "UIDialogExpandButton" && pack) co_await CoPurchaseChipPackExpand(PurchaseScene::LOBBY, *pack);
  const auto depot = FindACShopItem(PURCHASE_CHARGE_ITEM_TYPE::EXTENDCHIPDEPOT);
  if (answer == "UIDialogDepotExpandButton" && depot)
    co_await CoPurchaseChipDepotExpand(PurchaseScene::LOBBY, *depot, Global::chipDepot->maxDepotNum);
}
}  // namespace

Task CoOfferRoom(RoomForGoods::Limit limit, std::string message, std::string over) {
  auto room = New<DialogManager::ChipItemOver>();
  room->IsChipOver = limit == RoomForGoods::Limit::Chips;
  room->IsMaterialOver = limit == RoomForGoods::Limit::MaterialChips;
  room->Message = std::move(message);
  room->OverMessage = std::move(over);
  co_await CoOffer(room);
}

// Chips checks only the first pack, Items only the second, Both the two of them. The box is looked
// at only when these have room. The answer is false even if the player has just bought more room.
TaskOf<bool> CoMakeRoom(Incoming incoming) {
  const auto room = CommonUtils::CheckChipItemOver(incoming != Incoming::Items, incoming != Incoming::Chips);
  if (!room) co_return co_await CoCheckAcceptBox();
  co_await CoOffer(room);
  co_return false;
}

// Any answer but yes stays here, and the result is still false.
TaskOf<bool> CoCheckAcceptBox() {
  const auto room = CommonUtils::CheckAcceptBoxOver();
  if (room && co_await Ask(room) == "UIDialogYesButton") co_await CoGoTo(Door::LobbyAcceptBoxScene, Request::None);
  co_return !room;
}
