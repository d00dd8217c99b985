/*
 * Opens each dialog for selling items and checks that its buttons call the right callbacks. The
 * first offers three choices, while the others share one set of answers.
 */
#include "ui/dialog/sale_dialogs.hpp"

#include "ui/dialog_screen.hpp"

using SaleDialogTest = DialogScreen;

TEST_F(SaleDialogTest, EveryKindAnswersItsButtons) {
  const Answer close{"UIDialogCloseButton", &Pattern::OnCloseCallback};
  Play(Dialog<DialogManager::ChoiceEnemyChipDialog>(), {"A message"},
       {{"UIDialogFirstButton", &Pattern::OnFirstCallback},
        {"UIDialogSecondButton", &Pattern::OnSecondCallback},
        {"UIDialogThirdButton", &Pattern::OnThirdCallback},
        close});
  // Closing is an answer of its own here, apart from "no".
  const std::vector<Answer> yesNo{
      {"UIDialogYesButton", &Pattern::OnYesCallback}, {"UIDialogNoButton", &Pattern::OnNoCallback}, close};
  Play(New<DialogManager::AllSaleRareEnemyChipConfirmDialog>(), {}, yesNo);
  Play(New<DialogManager::AcceptBoxAllSaleConfirmDialog>(), {}, yesNo);
  Play(New<DialogManager::AutoSaleSettingSaveDialog>(), {}, yesNo);
}
