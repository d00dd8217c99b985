/*
 * Fills the window with a block's rewards and pickups, each through Entry::Show, which turns on an
 * entry that was hidden until then. Lists longer than four are cut, and entries beyond a shorter
 * list stay as they are.
 */
#include "scenes/lobby/tower/tower_quest_reword_dialog_window.hpp"

#include <algorithm>

#include "model/item/common_data_converter.hpp"
#include "model/item/master_no.hpp"
#include "scenes/quest/result/result_item.hpp"
#include "state/item_names.hpp"

using Definition::Item::KindID;

void TowerQuestRewordDialogWindow::Entry::Show(const Tarvex::Common::O::Item::CharaItemCommon& item, int place,
                                               const std::string& text) {
  constexpr int letters = 12;
  const KindID kind = ItemSerializer::MasterNO::LongToMasterNO(item.masterno).Kind;
  const bool isCounted = kind == KindID::Stack || kind == KindID::Charges;
  object->SetActive(true);
  const auto model = ItemSerializer::CommonData::CommonDataConverter(item);
  icon->button->Enable(CanOpenDetailWindow(*model));
  const bool isGround = kind == KindID::Weapon || kind == KindID::Addon;  // or may be
  // Weapons and addons take the name built from the model, with its grind number. Other kinds do
  // so only when the item brings no name.
  const std::string name = isGround || item.name.empty() ? LobbyUtility::GetItemNamePlusGrindNum(*model) : item.name;
  icon->Show(
      place, item.masterno, model.get(),
      LobbyUtility::GetMultiLineName(name, letters) + (isCounted && item.param0 > 0 ? " ×" + ToText(item.param0) : ""));
  mark->text = text;
}

void TowerQuestRewordDialogWindow::Setup(const DialogManager::TowerQuestBlockRewardDialog& dialog) {
  using Rank = DialogManager::TowerQuestBlockRewardDialog::BlockResultRank;
  // A clear earns at least two rewards, and each step of the rank adds one. A rank of value 1
  // earns 3, so places 0 to 2 get the tick and place 3 still reads Gold.
  const int earned = dialog.clearRankInfo == Rank::NotClear ? 0 : 2 + static_cast<int>(dialog.clearRankInfo);
  title_->text = dialog.Title;
  constexpr const char* ranks[]{"", "", "Silver", "Gold"};
  for (int i = 0; i < std::min<int>(MostRewards, static_cast<int>(dialog.rewardInfo.size())); ++i)
    rewards_[i]->Show(dialog.rewardInfo[static_cast<std::size_t>(i)], i, i < earned ? "✓" : ranks[i]);
  // Places go on from 4, so that a pickup doesn't share one with a reward.
  for (int i = 0; i < std::min<int>(MostPickups, static_cast<int>(dialog.pickupInfo.size())); ++i)
    pickups_[i]->Show(dialog.pickupInfo[static_cast<std::size_t>(i)], MostRewards + i, "To be found");
}
