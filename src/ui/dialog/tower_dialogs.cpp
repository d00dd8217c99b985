/*
 * Registers three tower windows: the current block in short, the same in detail, and its rewards.
 * The first two share ShowBlock, which reads the block from Global::quest and not from the
 * pattern, so that state must be current before they open.
 */
#include "ui/dialog/tower_dialogs.hpp"

#include "definitions/global.hpp"
#include "scenes/lobby/tower/tower_quest_reword_dialog_window.hpp"
#include "scenes/quest/tower/tower_quest_block_info.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/contents_window.hpp"
#include "ui/dialog/reward_icon.hpp"
#include "ui/ui_common_button.hpp"

// Icons number the rewards and the pickup items in one row. Icon 3 is the fourth reward and icon 4
// the first pickup item; the pickup items start at 4 even if there are fewer rewards.
int64_t DialogManager::TowerQuestBlockRewardDialog::ItemAt(int icon) const {
  constexpr int Rewards = 4;  // places for them, before the pickup items
  return icon < Rewards ? MasterNoAt(rewardInfo, icon) : MasterNoAt(pickupInfo, icon - Rewards);
}

namespace {
void ShowBlock(UITowerQuestBlockInfo& info) {
  info.SetupParameter(Global::quest->GetCurrentTowerQuestBlockSummary(), false);
  info.Show();
}

struct BlockInfoWindow : DialogWindow<TowerQuestBlockInfoPattern> {
  Child<UITowerQuestBlockInfo> info{window, "BlockInfo"};
  Child<UICommonButton> close{window, "UIDialogCloseButton"};

  void Fill() override { ShowBlock(*info); }
};

struct BlockDetailWindow : DialogWindow<DialogManager::TowerQuestBlockDetailInfoDialog> {
  Child<UITowerQuestBlockDetailInfo> info{window, "BlockDetailInfo"};
  Child<DialogButtons> buttons{window, "Buttons", ButtonRow({{"UIDialogNoButton", "button_close"}})};

  void Fill() override {
    // The window is moved below its parent, if one is given, before the block is filled in.
    if (pattern->parent) object->Parent(pattern->parent);
    ShowBlock(*info);
  }
};

struct BlockRewardWindow
    : LateContentsWindow<DialogManager::TowerQuestBlockRewardDialog, TowerQuestRewordDialogWindow> {
  Child<DialogButtons> buttons{window, "Buttons", ButtonRow({{"UIDialogCloseButton", "button_close"}})};

  void Fill() override { buttons->SetUp(pattern->ButtonText); }
};
}  // namespace

void RegisterTowerDialogs() {
  RegisterDialog<BlockInfoWindow>("Prefabs/DialogTowerQuestBlockInfo");
  RegisterDialog<BlockDetailWindow>("Prefabs/UI/UITowerQuestBlockDetailInfoDialog");
  RegisterDialog<BlockRewardWindow>("Prefabs/BlockReward_InfoWindow");
}
