#include "ui/dialog/tower_dialogs.hpp"

#include "framework/app/global.hpp"
#include "scenes/lobby/tower_quest_reword_dialog_window.hpp"
#include "scenes/quest/ui_tower_quest_block_info.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/contents_window.hpp"
#include "ui/ui_common_button.hpp"

namespace {
struct BlockInfoWindow : DialogWindow<DialogManager::TowerQuestBlockDetailInfoDialog> {
  Child<UITowerQuestBlockDetailInfo> info{window, "BlockDetailInfo"};
  Child<DialogButtons> buttons{window, "Buttons", ButtonRow({{"UIDialogNoButton", "button_close"}})};

  void Fill() override {
    if (pattern->parent) object->Parent(pattern->parent);
    info->SetupParameter(Global::quest->GetCurrentTowerQuestBlockSummary(), false);
    info->Show();
  }
};

struct BlockRewardWindow
    : LateContentsWindow<DialogManager::TowerQuestBlockRewardDialog, TowerQuestRewordDialogWindow> {
  Child<TextMesh> title{window, "DialogTitle"};
  Child<DialogButtons> buttons{window, "Buttons", ButtonRow({{"UIDialogCloseButton", "button_close"}})};

  void Fill() override { buttons->SetUp(pattern->ButtonText); }
};
}  // namespace

void RegisterTowerDialogs() {
  RegisterDialog<BlockInfoWindow>("Prefabs/UI/UITowerQuestBlockDetailInfoDialog");
  RegisterDialog<BlockRewardWindow>("Prefabs/BlockReward_InfoWindow");
}
