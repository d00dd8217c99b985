#include "scenes/lobby/offer_room.hpp"

#include "framework/app/global.hpp"
#include "framework/scene/interlude.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "scenes/lobby/quick_menu.hpp"
#include "state/global_chip_depot.hpp"
#include "ui/dialog/ask.hpp"

namespace {
using Door = Definition::Scene::Name;
using Request = Definition::Scene::Request;

Task CoGoTo(Door scene, Request request) {
  Global::quickMenu->SetGotoScene(scene, request);
  Global::quickMenu->sceneParameter.isCheckPoint = true;
  co_await InterludeBase::Screen()->CoLeave();
  for (;;) co_await NextFrame();
}
}  // namespace

Task CoOfferRoom(RoomForGoods::Limit limit, std::string message, std::string over) {
  using namespace ConsumeItemUtil;
  const bool isChips = limit == RoomForGoods::Limit::Chips, isMaterial = limit == RoomForGoods::Limit::MaterialChips;
  auto question = New<DialogManager::ChipItemOver>();
  question->IsChipOver = isChips;
  question->IsMaterialOver = isMaterial;
  question->Message = std::move(message);
  question->OverMessage = std::move(over);
  const std::string answer = co_await Ask(question);
  if (answer == "UIDialogLabButton") co_await CoGoTo(Door::LobbyChipLabScene, Request::FromOverDialog);
  if (answer == "UIDialogShopButton")
    co_await CoGoTo(Door::LobbyCorranShopScene, isChips      ? Request::DirectGotoChipSale
                                                : isMaterial ? Request::DirectGotoMaterialSale
                                                             : Request::DirectGotoItemSale);
  const auto pack = FindACShopItem(PURCHASE_CHARGE_ITEM_TYPE::EXTENDCHIPPACK);
  if (answer == "UIDialogExpandButton" && pack) co_await CoPurchaseChipPackExpand(PurchaseScene::LOBBY, *pack);
  const auto depot = FindACShopItem(PURCHASE_CHARGE_ITEM_TYPE::EXTENDCHIPDEPOT);
  if (answer == "UIDialogDepotExpandButton" && depot)
    co_await CoPurchaseChipDepotExpand(PurchaseScene::LOBBY, *depot, Global::chipDepot->maxDepotNum);
}
