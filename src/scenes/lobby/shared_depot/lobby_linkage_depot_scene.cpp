/*
 * Runs the screen that moves items between the pack and the depot. CoShow loads the depot, fills
 * both lists and then handles one press at a time until the player leaves. The side in shown_
 * decides the direction of a move. CoMove has the depot helpers pick what fits and sends that to
 * the server; the pack and stored_ change only by what the reply says. If the reply doesn't
 * account for both sides, the depot is loaded anew before the lists are rebuilt.
 */
#include "scenes/lobby/shared_depot/lobby_linkage_depot_scene.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/util/depot_utils.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/inventory.hpp"
#include "model/item/stack.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/storage.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "state/global_item.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_player.hpp"
#include "state/window_help.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lists/chip_grid.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// What is left of a stack, or has become of it.
void SetCount(const Ref<Parameter::Item::CommonData>& item, int count) {
  // Goods that aren't stacks have no count and stay as they are; a null item fails the cast too
  // and is passed over.
  if (auto* stack = dynamic_cast<Parameter::Item::Stack::BaseData*>(item.get()))
    stack->Dynamic.Count = static_cast<int16_t>(count);
}
}  // namespace

Task LobbyLinkageDepotScene::CoShow() {
  shipNoText->text =
      Format(GetString_UI("depot_footer_ship_no"), FormatValue(Global::loginSequence->selectShipNO, "D2"));
  co_await CoWindowHelp({"LM19"});
  co_await CoLoad();
  Setup(*pack, "depot_window_title_pack");
  Setup(*depot, "depot_window_title_depot");
  Fill();
  co_await CoTurnTo(pack);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) {
      // Without picks the scene ends at once. With picks the player is asked first, and a refusal
      // goes on to Refresh and the next press.
      if (shown_->Picked().empty() || co_await Confirm("depot_dialog_title", "depot_dialog_exit")) break;
    } else if (decide->Sent(press)) {
      co_await CoMove();
    } else if (sideMenu.itemPackButton->Sent(press) || sideMenu.depotButton->Sent(press)) {
      co_await CoTurnTo(IsDepot() ? pack : depot);
    } else {
      shown_->MessageControl(press.message);
      // onDetail puts the touched item into viewed_. The exchange empties it before the details
      // open, so the next press doesn't show them again.
      if (viewed_) co_await CoShowItem(std::exchange(viewed_, nullptr), {.hasLock = !IsDepot()});
    }
    Refresh();
  }
  co_await CoLeave();
}

Task LobbyLinkageDepotScene::CoLoad() {
  const auto reply = co_await Global::comm->CoMust(Api::GetWarehouse(Global::player->Personal.CharacterNO));
  // This also runs after a move whose outcome is unclear, so what was known before has to go
  // first.
  stored_.clear();
  for (auto& item : reply->warehouseItemList)
    stored_[item.itemno] = ItemSerializer::CommonData::CommonDataConverter(item);
  capacity_ = reply->warehouseCapacity;
  operationMax_ = reply->operationMax;
}

void LobbyLinkageDepotScene::Setup(DepotListWindow& side, const std::string& title) {
  side.windowTitleText->text = GetString_UI(title);
  side.onDetail = [this](const ItemList::Entry& entry) { viewed_ = entry->item; };
}

void LobbyLinkageDepotScene::Fill() {
  std::vector<ItemList::Entry> owned, stored;
  // Chips of the pack are left out, so they can't be picked for the depot.
  for (auto& [itemNO, item] : Global::player->Equipment->Inventory->Item)
    if (item->Kind != Definition::Item::KindID::Chip) owned.emplace_back(New<ItemUIParameter>())->Setup(itemNO);
  for (auto& [itemNO, item] : stored_) {
    auto& entry = stored.emplace_back(New<ItemUIParameter>());
    entry->Setup(item);
    entry->isDepotItem = true;
  }
  pack->Fill(std::move(owned));
  depot->Fill(std::move(stored));
  // Each side's limit comes from the size of the other one, where the goods go, and from what one
  // operation may carry: a capacity of 100 and an operationMax_ of 20 allow 20. Free room isn't
  // looked at until CoMove.
  pack->maxSelectNum = std::min(capacity_, operationMax_);
  depot->maxSelectNum = std::min(Global::item->ItemMax(), operationMax_);
}

void LobbyLinkageDepotScene::Refresh() {
  shown_->topNumText->text = IsDepot() ? PossessionText(static_cast<int>(stored_.size()), capacity_, "storage_num")
                                       : PossessionText(Global::item->GetItemCount(), Global::item->ItemMax());
  decide->Enable(!shown_->Picked().empty());
}

Task LobbyLinkageDepotScene::CoTurnTo(Handle<DepotListWindow> side) {
  // Clears the amounts picked on the side that is being left, so they can't go along with a later
  // move. On the first turn there is no such side yet.
  if (shown_)
    for (auto& entry : shown_->all) entry->saleNum = 0;
  // Must come before the texts, the side menu and Refresh, since IsDepot() compares shown_.
  shown_ = side;
  side->list.viewport->Reset();
  SetGuideMessage(IsDepot() ? "depot_guide_01" : "depot_guide_00");
  decideText->text = GetString_UI(IsDepot() ? "depot_take_button" : "depot_leave_button");
  sideMenu.Show(IsDepot());
  Refresh();
  co_await CoOpenWindow(side);
}

Task LobbyLinkageDepotScene::CoMove() {
  const bool takes = IsDepot();
  // The helpers get the picks, the contents of the receiving side and its capacity. An isComplete
  // of false with some goods moved means that only a part fitted, which the player is told at the
  // end.
  const auto [moved, isComplete] =
      takes ? DepotUtils::RetrieveItemsToPack(shown_->Picked(), pack->all, Global::item->ItemMax())
            : DepotUtils::RetrieveItemsToDepot(shown_->Picked(), depot->all, capacity_);
  if (moved.empty()) {
    co_await Tell("depot_dialog_title", takes ? "depot_dialog_pack_full" : "depot_dialog_depot_full");
    co_return;
  }
  std::vector<int64_t> items;
  std::vector<int32_t> counts;
  for (auto& entry : moved) {
    items.push_back(entry->item->ItemNO);
    counts.push_back(entry->saleNum);
  }
  const bool isTold = co_await (takes ? CoTakeItems(items, counts) : CoLeaveItems(items, counts));
  if (!isTold) {
    // The reply can't be relied on for the local state here, so CoLoad replaces stored_ before
    // Fill reads it.
    co_await CoCatchUp();
    co_await CoLoad();
  }
  Fill();
  Refresh();
  if (isTold && !isComplete)
    co_await Tell("depot_dialog_title", takes ? "depot_dialog_pack_became_full" : "depot_dialog_depot_became_full");
}

TaskOf<bool> LobbyLinkageDepotScene::CoLeaveItems(std::vector<int64_t> items, std::vector<int32_t> counts) {
  const auto [result, reply] =
      co_await Global::comm->CoCall(Api::LeaveWarehouse(Global::player->Personal.CharacterNO, items, counts));
  if (result.ID != 0) {
    co_await CoTellFailure(result);
    co_return false;
  }
  for (int64_t item : reply->deleteFromPackItemNos) Global::player->RemoveItem(item);
  for (auto& [item, count] : reply->updatePackItems) SetCount(Global::item->Item(item), count);
  for (auto& item : reply->addDepotItems) stored_[item.itemno] = ItemSerializer::CommonData::CommonDataConverter(item);
  for (auto& [item, count] : reply->updateDepotItems)
    if (auto* stack = stored_.Find(item)) SetCount(*stack, count);
  // True only if the reply names a change on both sides. If an item is deleted from the pack but
  // nothing is added or updated in the depot, the result is false and CoMove loads again.
  co_return !(reply->deleteFromPackItemNos.empty() && reply->updatePackItems.empty()) &&
      !(reply->addDepotItems.empty() && reply->updateDepotItems.empty());
}

TaskOf<bool> LobbyLinkageDepotScene::CoTakeItems(std::vector<int64_t> items, std::vector<int32_t> counts) {
  const auto [result, reply] =
      co_await Global::comm->CoCall(Api::TakeWarehouse(Global::player->Personal.CharacterNO, items, counts));
  if (result.ID != 0) {
    co_await CoTellFailure(result);
    co_return false;
  }
  // The mirror of CoLeaveItems: goods leave stored_ first, then new ones join the inventory and
  // stacks already there get their new counts. The overflow state is worked out after these
  // changes, as it depends on them.
  for (int64_t item : reply->deleteFromDepotItemNos) stored_.Remove(item);
  for (auto& [item, count] : reply->updateDepotItems)
    if (auto* stack = stored_.Find(item)) SetCount(*stack, count);
  for (auto& item : reply->addItemPackItems)
    ItemSerializer::Inventory::AddParameter(*Global::player->Equipment->Inventory, item);
  for (auto& [item, count] : reply->updatePackItems) SetCount(Global::item->Item(item), count);
  Global::item->UpdateItemPackOverFlow();
  co_return !(reply->deleteFromDepotItemNos.empty() && reply->updateDepotItems.empty()) &&
      !(reply->addItemPackItems.empty() && reply->updatePackItems.empty());
}
