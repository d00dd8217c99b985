/*
 * Opens the dialogs around scratches and checks which callback each button calls.
 */
#include "ui/dialog/scratch_dialogs.hpp"

#include "ui/dialog_screen.hpp"

using ScratchDialogTest = DialogScreen;

TEST_F(ScratchDialogTest, EveryKindAnswersItsButtons) {
  // The button for going to the reset needs this ButtonID.
  Play(Dialog<DialogManager::PickupScratchWindow>(DialogManager::ButtonID::PickupScratchWithGoToReset), {},
       {{"UIDialogPickupYesButton", &Pattern::OnPickupScratchYesCallback},
        {"UIDialogPickupNoButton", &Pattern::OnPickupScratchNoCallback},
        {"UIDialogPickupGoToResetButton", &Pattern::OnPickupScratchGoToResetCallback}});
  // Its buttons have names of their own but call the same callbacks as yes and no above.
  Play(New<DialogManager::PointGachaWindow>(), {},
       {{"UIDialogPickupFixButton", &Pattern::OnPickupScratchYesCallback},
        {"UIDialogPickupBackButton", &Pattern::OnPickupScratchNoCallback}});
  Play(New<DialogManager::GachaResultItemListWindow>(), {}, {{"UIDialogCloseButton", &Pattern::OnCloseCallback}});
}
