/*
 * Checks the dialogs shown during downloads and loading: their buttons, the tips that change by
 * touch or with time, the progress bar, and how the loading screen lives beside an ordinary
 * dialog. That screen is opened like the others but has its own call to close it, so the two can
 * come and go independently.
 */
#include "ui/dialog/progress_dialogs.hpp"

#include <gtest/gtest.h>

#include "ui/dialog/message_dialogs.hpp"
#include "ui/dialog_screen.hpp"
#include "ui/ui_manager_2d.hpp"
#include "ui/ui_progress_bar.hpp"

using ProgressDialogsTest = DialogScreen;

TEST_F(ProgressDialogsTest, WhatIsThereAlreadyCannotBeDownloaded) {
  auto dialog = New<DialogManager::Fulldownload>();
  dialog->Title = "Download";
  dialog->Message = "What to load?";
  Play(dialog, {"Download", "What to load?"},
       {{"UIDialogDLAllButton", &Pattern::OnDLAllCallback},
        {"UIDialogDLItemIconButton", &Pattern::OnDLItemIconCallback}});
  dialog->IsDownloadedFull = true;
  Open(dialog);
  driver.Expect("[UIDialogDLItemIconButton]");
  driver.ExpectGone("[UIDialogDLAllButton]");
}

TEST_F(ProgressDialogsTest, ATouchTurnsThePage) {
  auto dialog = New<DialogManager::WithTipsBalloon>();
  dialog->Message = "Loading";
  dialog->MaxProgress = 1;
  dialog->balloonMessage = {"First tip", "Second tip"};
  dialog->tipsChangeTimerSpan = 15;
  Open(dialog);
  driver.Expect("Loading");
  driver.Expect("First tip");
  // There are two tips, so the second touch leads back to the first.
  driver.Press("UIGuideBGCollision");
  driver.Expect("Second tip");
  driver.Wait(1);
  driver.Press("UIGuideBGCollision");
  driver.Expect("First tip");
  // One second more than the span of 15: the tip changes without a touch.
  driver.Wait(16);
  driver.Expect("Second tip");

  bool isFull = false;
  dialog->OnProgressGaugeFullCallback = [&] { isFull = true; };
  // Position 7 of 7 fills the gauge, and the callback has to come by the next frame.
  Dialogs().GetProgressBar()->SetPos(7, 7);
  driver.Frame();
  EXPECT_TRUE(isFull);
}

TEST_F(ProgressDialogsTest, TheScreenOfLoadingShowsTheNewsOfAnUpdate) {
  Texture news("News", 64, 64);
  // The panel must exist in both rounds; the texture only decides whether it is active.
  for (const bool hasNews : {false, true}) {
    auto loading = New<DialogManager::WithQuestTips>();
    if (hasNews) loading->updateTips2D = &news;
    Dialogs().Open(loading);
    driver.Wait(1);
    const auto panel = Scene::dialogManager->object->FindBelow("WindowDialog_UpdateTips");
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->IsActive(), hasNews);
    Dialogs().CloseWithQuestTipsBalloon(false);
    driver.Wait(1);
  }
}

TEST_F(ProgressDialogsTest, OtherDialogsLieAboveTheScreenOfLoading) {
  // Kept to compare at the end, as loading takes input away from all layers.
  const LayerMask before = Scene::uiManager->enableLayer;
  auto loading = New<DialogManager::WithQuestTips>();
  loading->Message = "Now loading";
  loading->balloonMessage = "A tip";
  bool isLoading = false;
  loading->OnDialogOpenCallback = [&] { isLoading = true; };
  Dialogs().Open(loading);
  driver.Expect("A tip");
  driver.Wait(1);
  // The loading screen is open and has reported so, yet it doesn't block the opening of another
  // dialog.
  EXPECT_TRUE(isLoading && Dialogs().IsPossibleOpen() && Dialogs().IsOpenedWithQuestTipsBalloon());
  EXPECT_EQ(Scene::uiManager->enableLayer, Layers::None);

  auto error = New<DialogManager::Normal>();
  error->Message = "An error";
  Open(error);
  // The text of the loading screen is still there beneath the error.
  driver.Expect("Now loading");
  Dialogs().CloseWithQuestTipsBalloon(false);
  // Closing takes some frames; the flag is true from the call on, before the screen has gone.
  EXPECT_TRUE(Dialogs().IsCoCloseWithQuestTipsBalloonExec());
  driver.ExpectGone("Now loading");
  driver.Press("UIDialogNoButton");  // has no callback, but reacts
  Dialogs().Close();
  driver.ExpectGone("An error");
  // The old layers return only if neither dialog leaves the loading screen's empty mask behind.
  EXPECT_EQ(Scene::uiManager->enableLayer, before);
}
