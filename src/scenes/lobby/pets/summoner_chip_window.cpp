/*
 * Lists regular and material chips together and reports touches to its owner by item number.
 * Initialize has to come first: it sets up the panel that MessageControl uses to change the order,
 * and reads the stock. The choice is kept as a number, so it outlasts a new reading of the
 * inventory, and UseChip reads again after taking the eaten chip away.
 */
#include "scenes/lobby/pets/summoner_chip_window.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "save/user_data.hpp"
#include "state/give_away.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"

void SummonerChipWindow::OnBuilt() {
  list.viewport->ScrollRange = {660, 400};
  ChipGrid::OnBuilt();
  sortButton->Write("Next order");
}

void SummonerChipWindow::Initialize(ItemCallback select, ItemCallback detail, Definition::Item::SortFilterScene scene) {
  panel_ = SetupChipSortFilterInfo<ChipSortFilter>(scene);
  onSelect = [select](const Ref<Chip>& chip) { select(chip->ItemNO); };
  onDetail = [detail](const Ref<Chip>& chip) { detail(chip->ItemNO); };
  // The window beside the list is optional and looked up at each opening, so it may be set after
  // Initialize.
  onPanel = [this](bool isOpen) {
    if (objPetInfoWindow) Run(CoMakeRoom(isOpen));
  };
  ReadInventory();
}

void SummonerChipWindow::ReadInventory() {
  auto chips = Global::item->GetRegularChip();
  std::ranges::copy(Global::item->GetMaterialChip(), std::back_inserter(chips));
  std::erase_if(chips, [](auto& chip) { return !GiveAway::IsFree(*chip); });
  SetupParameters(chips);
}

void SummonerChipWindow::SetSelectChip(int64_t itemNO) {
  selected_ = itemNO;
  Redraw();
}

void SummonerChipWindow::UseChip(int64_t itemNO) {
  // The chip has to be gone before the list is read again, or it would be offered once more.
  Global::player->RemoveItem(itemNO);
  Global::item->UpdateChipPackOverFlow();
  ReadInventory();
}

void SummonerChipWindow::Mark(ChipPaletteParameter& entry) const {
  entry.isSelected = entry.isFade = entry.isBan = entry.chip->ItemNO == selected_;
}

bool SummonerChipWindow::MessageControl(const std::string& message) {
  if (!sortButton->Sent(message)) return ChipGrid::MessageControl(message);
  using enum Definition::Item::ChipSortType;
  static constexpr std::array orders{GainOrderDesc, Category, Attribute,      ActionType, LevelDesc, RarityDesc,
                                     CostDesc,      Favorite, AttributeValue, HP,         CP};
  // An order that isn't in the table leads to the first one, and so does the last: after CP comes
  // GainOrderDesc.
  auto next = std::ranges::find(orders, panel_->Chosen());
  if (next != orders.end()) ++next;
  if (next == orders.end()) next = orders.begin();
  panel_->Choose(*next);
  auto& save = Global::system->UserData;
  save.storage.savePetSortType = LobbyUtility::ChipSortTypeToSortType(*next);
  save.Save();
  Sort();
  return true;
}

Task SummonerChipWindow::CoMakeRoom(bool isPanelOpen) {
  const Handle<CMotion::Possession> window = objPetInfoWindow;
  // When the panel closes, the window is switched on before its motion; when it opens, the window
  // is switched off only after it.
  if (!isPanelOpen) window->object->SetActive(true);
  co_await window->CoPlay(isPanelOpen ? 1 : 0);
  // The window may have gone during the wait, so the handle is tested again.
  if (isPanelOpen && window) window->object->SetActive(false);
}
