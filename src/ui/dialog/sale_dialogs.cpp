#include "ui/dialog/sale_dialogs.hpp"

#include "scenes/lobby/accept_box_all_sale_confirm_window.hpp"
#include "scenes/lobby/all_sale_rare_enemy_chip_confirm_window.hpp"
#include "scenes/lobby/auto_sale_setting_save_window.hpp"
#include "ui/dialog/contents_window.hpp"
#include "ui/ui_common_button.hpp"

namespace {
struct ChoiceEnemyChipWindow : DialogWindow<DialogManager::ChoiceEnemyChipDialog> {
  Child<TextMesh> message{window, "DialogMessage"};
  Child<DialogButtons> buttons{window, "Buttons",
                               ButtonRow({{"UIDialogFirstButton", "button_chip_pack"},
                                          {"UIDialogSecondButton", "button_accept_box"},
                                          {"UIDialogThirdButton", "button_both"},
                                          {"UIDialogCloseButton", "button_close"}})};
};

// Whether to go on with what the contents show.
template <class Pattern, class Contents>
struct ConfirmWindow : ContentsWindow<Pattern, Contents> {
  Child<DialogButtons> buttons{this->window, "Buttons",
                               ButtonRow({{"UIDialogYesButton", "button_yes"}, {"UIDialogNoButton", "button_no"}})};
  Child<UICommonButton> close{this->window, "UIDialogCloseButton"};
};
}  // namespace

void RegisterSaleDialogs() {
  RegisterDialog<ChoiceEnemyChipWindow>("Prefabs/DialogChageRareEnemyChipPoint");
  RegisterDialog<ConfirmWindow<DialogManager::AllSaleRareEnemyChipConfirmDialog, AllSaleRareEnemyChipConfirmWindow>>(
      "Prefabs/DialogAllSaleRareEnemyChip");
  RegisterDialog<ConfirmWindow<DialogManager::AutoSaleSettingSaveDialog, AutoSaleSettingSaveWindow>>(
      "Prefabs/AutoSaleSettingSaveWindow");
  RegisterDialog<ConfirmWindow<DialogManager::AcceptBoxAllSaleConfirmDialog, AcceptBoxAllSaleConfirmWindow>>(
      "Prefabs/DialogAllSaleAcceptBox");
}
