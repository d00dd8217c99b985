/*
 * Moves chips between the player's pack and his depot. shown_ is the side on screen and the source
 * of a move; Other() is where the chips go. CoShow loads the depot if needed, fills both windows
 * and handles presses, with Refresh bringing counts and buttons up to date after them. CoMove
 * changes the local inventories as the server's reply says, then Fill rebuilds both lists. When
 * the target lacks room, CoMakeRoom offers ways out, some of which leave the scene.
 */
#include "scenes/lobby/chip_depot/lobby_chip_depot_scene.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/inventory.hpp"
#include "net/calls/items.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/storage.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "state/global_chip_depot.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"

using Contents::Text::Database::GetString_UI;
using Button = DialogManager::ButtonID;

namespace {
constexpr int MostAtOnce = 100;
// The limits are the sizes up to which a side can be enlarged, not its present size. DepotStep
// only serves the text on the button: a depot of 300 is offered as 350.
constexpr int DepotLimit = 700, PackLimit = 1000, DepotStep = 50;

bool CanExpand(const ChipDepotWindow& side) { return side.chipMaxNum < (side.isDepot ? DepotLimit : PackLimit); }

// What is said when a side has no room for more.
struct FullTexts {
  const char *title, *text, *textAtLimit, *expand;
};
constexpr FullTexts DepotIsFull{"chip_depot_over_title", "chip_depot_over_num_leave", "chip_depot_over_num_leave_max",
                                "chip_depot_expand_button"};
constexpr FullTexts PackIsFull{"item_over_dialog_title", "chip_depot_over_num_take", "chip_depot_over_num_take_max",
                               "chip_pack_expand"};
}  // namespace

Task LobbyChipDepotScene::CoLoad() {
  const auto reply = co_await Global::comm->CoMust(Api::GetChipDepotList(Global::player->Personal.CharacterNO));
  Global::chipDepot->SetChipDepotInfo(*reply);
}

Task LobbyChipDepotScene::CoShow() {
  if (!Global::chipDepot->IsSetting()) co_await CoLoad();
  // Has to be set before CoTurnTo, since the texts, the limits and the direction of a move depend
  // on it.
  depot->isDepot = true;
  Setup(*pack, "chip_depot_side_button_pack");
  Setup(*depot, "chip_depot_side_button_depot");
  Fill();
  co_await CoTurnTo(pack);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) break;
    if (shown_->MessageControl(press.message)) {
      // The onDetail callback can't wait for a dialog, so it leaves the chip in viewed_ and the
      // loop shows it here. The exchange empties viewed_ first, so the chip isn't shown again
      // after the next press.
      if (viewed_) co_await CoShowChip(std::exchange(viewed_, nullptr));
      Refresh();
      continue;
    }
    if (returnButton->Sent(press)) break;
    if (decide->Sent(press)) {
      // False means that CoMakeRoom has closed the window and started the way to another scene, so
      // CoLeave must not run as well.
      if (!co_await CoMove()) co_return;
    } else if (sideMenu.itemPackButton->Sent(press)) {
      co_await CoTurnTo(pack);
    } else if (sideMenu.depotButton->Sent(press)) {
      co_await CoTurnTo(depot);
    } else if (expand->Sent(press)) {
      co_await CoExpand(*depot);
    }
    Refresh();
  }
  co_await CoLeave();
}

void LobbyChipDepotScene::Setup(ChipDepotWindow& side, const std::string& title) {
  side.windowTitle->text = GetString_UI(title);
  side.SetupChipSortFilterInfo(Definition::Item::SortFilterScene::ChipDepot);
  side.onPanel = [this](bool isOpen) { layout.Footer->object->SetActive(!isOpen); };
  side.onDetail = [this](const Ref<ChipGrid::Chip>& chip) {
    Global::player->NewItemNO.erase(chip->ItemNO);
    viewed_ = chip;
  };
}

// Builds both lists from the global inventories, so it has to run after these have changed.
void LobbyChipDepotScene::Fill() {
  pack->SetupParameters(Global::item->GetRegularChip());
  std::vector<Ref<ChipGrid::Chip>> chips;
  for (auto& [itemNO, chip] : Global::chipDepot->DepotInventory()) chips.push_back(chip);
  depot->SetupParameters(chips);
}

// Takes the maxima over first, because ChipRestNum and CanExpand, used below, depend on them.
void LobbyChipDepotScene::Refresh() {
  pack->chipMaxNum = Global::item->ChipMax();
  depot->chipMaxNum = Global::chipDepot->maxDepotNum;
  shown_->SetHaveChipText();
  const int selected = static_cast<int>(shown_->SelectedChipNoList().size()), room = Other().ChipRestNum();
  const int limit = std::min(MostAtOnce, room);
  // Without room the player may go on as long as he can buy more.
  shown_->SetGrayOut(selected >= MostAtOnce || (selected >= room && !CanExpand(Other())));
  // With 40 selected and room for 30 this shows a red 40/30. The button stays enabled, as pressing
  // it then leads to CoMakeRoom.
  selectNum->text = Format(selected > limit ? "<color=#ff0000>{0}</color>/{1}" : "{0}/{1}", selected, limit);
  decide->Enable(selected > 0);
  expand->object->SetActive(CanExpand(*depot));
  expandText->text = Format(GetString_UI("chip_depot_expand_num"), depot->chipMaxNum + DepotStep);
}

Task LobbyChipDepotScene::CoTurnTo(Handle<ChipDepotWindow> side) {
  // Comes first because Refresh and Other() work from the shown side.
  shown_ = side;
  side->list.viewport->Reset();
  SetGuideMessage(side->isDepot ? "chip_depot_guide_01" : "chip_depot_guide_00");
  decideText->text = GetString_UI(side->isDepot ? "chip_depot_take" : "chip_depot_leave");
  sideMenu.Show(side->isDepot);
  Refresh();
  co_await CoOpenWindow(side);
}

// True: the scene goes on, whether or not chips have moved. False: it is being left.
TaskOf<bool> LobbyChipDepotScene::CoMove() {
  const std::vector<int64_t>& chips = shown_->SelectedChipNoList();
  if (static_cast<int>(chips.size()) > Other().ChipRestNum()) co_return co_await CoMakeRoom();
  bool isTold = false;  // what has moved; a refusal tells nothing
  if (shown_->isDepot) {
    const auto [result, reply] =
        co_await Global::comm->CoCall(Api::TakeChipDepot(Global::player->Personal.CharacterNO, chips));
    co_await CoTellFailure(result);
    // Follows the numbers in the reply, not the selection, so the local lists change only by what
    // the server confirms.
    for (int64_t chip : reply->deleteFromDepotChipNos) Global::chipDepot->RemoveChipDepot(chip);
    for (auto& chip : reply->addPackChips)
      ItemSerializer::Inventory::AddParameter(*Global::player->Equipment->Inventory, chip);
    Global::item->UpdateChipPackOverFlow();
    isTold = !reply->deleteFromDepotChipNos.empty() && !reply->addPackChips.empty();
  } else {
    const auto [result, reply] =
        co_await Global::comm->CoCall(Api::LeaveChipDepot(Global::player->Personal.CharacterNO, chips));
    co_await CoTellFailure(result);
    for (int64_t chip : reply->deleteFromPackChipNos) Global::player->RemoveItem(chip);
    for (auto& chip : reply->addDepotChips) Global::chipDepot->AddChipDepot(chip);
    isTold = !reply->deleteFromPackChipNos.empty() && !reply->addDepotChips.empty();
  }
  // If either list in the reply is empty, what is held here can't be brought up to date from it.
  // The depot is then reset and loaded again before Fill reads it.
  if (!isTold) {
    co_await CoCatchUp();
    Global::chipDepot->Initialize();
    co_await CoLoad();
  }
  Fill();
  co_return true;
}

TaskOf<bool> LobbyChipDepotScene::CoMakeRoom() {
  const ChipDepotWindow& full = Other();
  const FullTexts& texts = full.isDepot ? DepotIsFull : PackIsFull;
  const bool canExpand = CanExpand(full);
  // How many chips are too many: 290 in a depot of 300 with 25 selected gives 290 + 25 - 300 = 15.
  const int excess = full.ChipNum() + static_cast<int>(shown_->SelectedChipNoList().size()) - full.chipMaxNum;

  auto question = New<DialogManager::Large>();
  question->Title = GetString_UI(texts.title);
  question->Message = GetString_UI(canExpand ? texts.text : texts.textAtLimit, {{"<%chip_over>", excess}});
  // The meaning of the buttons shifts. With three, they are expand, grind and sell; with two, Yes
  // grinds and No sells. The order of ButtonText and the tests of the answer below have to agree
  // with this.
  question->ButtonID = canExpand ? Button::TripleCustom : Button::YesNoCustom;
  question->hasWayOut = true;
  if (canExpand) question->ButtonText.push_back(GetString_UI(texts.expand));
  for (auto* key : {"chip_grind", "sell"}) question->ButtonText.push_back(GetString_UI(key));
  question->OnFirstCallback = question->OnSecondCallback = question->OnThirdCallback = question->OnYesCallback;
  const std::string answer = co_await Ask(question);

  if (answer == "UIDialogFirstButton") co_await CoExpand(full);
  const bool grinds = answer == (canExpand ? "UIDialogSecondButton" : "UIDialogYesButton");
  const bool sells = answer == (canExpand ? "UIDialogThirdButton" : "UIDialogNoButton");
  // This is also the way after an expansion: the chips haven't moved, and the player has to press
  // the button again.
  if (!grinds && !sells) co_return true;
  co_await CoCloseWindow();
  grinds ? GotoNextScene("LobbyChipLabScene") : GotoSaleScene(true);
  co_return false;
}

// Changes no count itself; the loop's Refresh picks up the new maximum afterwards. If the shop has
// no such product, nothing happens and nothing is said.
Task LobbyChipDepotScene::CoExpand(const ChipDepotWindow& side) {
  using namespace ConsumeItemUtil;
  using namespace PURCHASE_CHARGE_ITEM_TYPE;
  const auto product = FindACShopItem(side.isDepot ? EXTENDCHIPDEPOT : EXTENDCHIPPACK);
  if (!product) co_return;
  if (side.isDepot)
    co_await CoPurchaseChipDepotExpand(PurchaseScene::CHIPDEPOT, *product, side.chipMaxNum);
  else
    co_await CoPurchaseChipPackExpand(PurchaseScene::LOBBY, *product);
}
