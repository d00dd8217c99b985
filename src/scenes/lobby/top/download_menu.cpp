/*
 * Lets the player fetch game data ahead of need, either the item icons or everything.
 * CoDownloadMenu leads through the questions, FindMissing works out what is still to come, and
 * CoDownloadShown fetches it behind a progress dialog. The Progress object ties these together:
 * the downloader gets it, CoShowProgress reads it on every frame, and closing the dialog marks it
 * as cancelled, by which the menu tells a cancelled download from a failed one.
 */
#include "scenes/lobby/top/download_menu.hpp"

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "content/version.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "resources/download_lists.hpp"
#include "state/global_system.hpp"
#include "ui/awake_screen.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/progress_dialogs.hpp"
#include "ui/ui_progress_bar.hpp"

using Contents::Text::Database::GetString_UI;
using Progress = ResourceDownloader::Progress;

namespace {
struct Missing {
  std::vector<Asset> icons, all;
};
Missing FindMissing() {
  Missing missing;
  missing.icons = ResourceDownloader::Missing(DownloadLists::ItemIcons());
  missing.all = ResourceDownloader::Missing(DownloadLists::World());
  const auto character = ResourceDownloader::Missing(DownloadLists::CharacterData());
  // The icons belong to everything as well, so `all` can only be empty when no icon is missing.
  missing.all.insert(missing.all.end(), missing.icons.begin(), missing.icons.end());
  missing.all.insert(missing.all.end(), character.begin(), character.end());

  auto& stored = Global::system->SystemData.storage;
  // Has to be worked out before the flags change, or it would never be true. The flags are only
  // ever raised, and the system data is saved just when one of them is new.
  const bool isNew = (missing.icons.empty() && !stored.AlreadyIconDL) || (missing.all.empty() && !stored.AlreadyFullDL);
  stored.AlreadyIconDL |= missing.icons.empty();
  stored.AlreadyFullDL |= missing.all.empty();
  if (isNew) Global::system->SystemData.Save();
  return missing;
}

// What to fetch; the answer is a button.
TaskOf<std::string> CoChooseData(bool hasAll, bool hasIcons) {
  auto dialog = New<DialogManager::Fulldownload>();
  dialog->Title = GetString_UI("menu_fulldownload_t_02");
  const auto size = Global::assetBundleSize ? *Global::assetBundleSize : Contents::AssetBundleSize();
  dialog->Message = GetString_UI("menu_fulldownload_b_02_2", {{"<%iconsize>", size.GetIconSizeMBString()},
                                                              {"<%totalsize>", size.GetTotalSizeGBString()}});
  dialog->IsDownloadedFull = hasAll;
  dialog->IsDownloadedItemIcon = hasIcons;
  return Ask(dialog);
}

std::vector<std::string> Tips(std::string_view word) {
  if (Global::system->isAppleReview) word = "appdll_";
  std::vector<std::string> tips;
  for (auto& [key, lines] : BuiltinText::BuiltInTipsTextList)
    if (Contains(key, word)) tips.push_back(BuiltinText::GetTipsTextString(key) + "\r\n");
  return tips;
}

std::string ProgressText(int percent) {
  return BuiltinText::GetTextString("ファイルのダウンロード中") + " " + std::to_string(percent) + "%";
}

// Before the total is known it is 0; the share is then 0 and the range at least 1, so nothing is
// divided by zero. 30 of 120 files read as 25%. Without a bar there is nothing to update.
void Show(const Progress& progress) {
  const float part = progress.total > 0 ? static_cast<float>(progress.done) / static_cast<float>(progress.total) : 0;
  auto* bar = Scene::dialogManager->GetProgressBar();
  if (!bar) return;
  bar->SetPos(progress.done, std::max(progress.total, 1));
  bar->SetPos2(progress.done, progress.total);
  bar->SetText(ProgressText(To<int>(part * 100)));
}

// Has no end of its own: whoever runs it must stop it through its ticket.
Task CoShowProgress(Ref<Progress> progress) {
  for (;;) {
    Show(*progress);
    co_await NextFrame();
  }
}

}  // namespace

TaskOf<bool> CoDownloadShown(std::vector<Asset> files, Ref<Progress> progress, std::string_view tips) {
  auto dialog = New<DialogManager::WithTipsBalloon>();
  dialog->Message = ProgressText(0);
  dialog->MaxProgress = 1;
  dialog->balloonMessage = Tips(tips);
  dialog->tipsChangeTimerSpan = 15;
  dialog->fromMenuDL = true;
  // The flags are shared with the callbacks, which set them while this task waits in its loops.
  auto isOpen = New<bool>(false), isClosed = New<bool>(false);
  dialog->OnDialogOpenCallback = [isOpen] { *isOpen = true; };
  dialog->OnDialogCloseCallback = [isClosed] { *isClosed = true; };
  // Marks the download as cancelled, unlike OnDialogCloseCallback, which only tells that the
  // dialog has gone.
  dialog->OnCloseCallback = [progress] { progress->isCancelled = true; };
  while (!Scene::dialogManager->IsPossibleOpen()) co_await NextFrame();  // or this one would never open
  Scene::dialogManager->Open(dialog);
  while (!*isOpen) co_await NextFrame();

  AwakeScreen awake;
  Ticket display = Scene::scene->Run(CoShowProgress(progress));
  const bool isComplete = co_await Global::resourceDB->CoDownload(std::move(files), progress);
  // The display stops before the dialog closes, and the answer waits until it has gone, so that
  // the caller's next dialog doesn't meet this one.
  display.Stop();
  Scene::dialogManager->Close();
  while (!*isClosed) co_await NextFrame();
  co_return isComplete;
}

Task CoDownloadMenu() {
  const auto question = New<DialogManager::Scroll>();
  question->Title = GetString_UI("menu_fulldownload_t_01");
  question->Message = GetString_UI("menu_fulldownload_b_01");
  std::string answer = co_await Ask(question);
  // The answer doesn't change in here, so after each download, or a refusal to start one, the
  // choice comes again with the missing files counted anew. Any button but the two downloads ends
  // the menu.
  while (answer == "UIDialogYesButton") {
    Missing missing = FindMissing();
    const std::string choice = co_await CoChooseData(missing.all.empty(), missing.icons.empty());
    const bool isAll = choice == "UIDialogDLAllButton";
    if (!isAll && choice != "UIDialogDLItemIconButton") co_return;
    bool isStarted = co_await Confirm("menu_fulldownload_t_03", "menu_fulldownload_b_03");
    while (isStarted) {
      // Each attempt gets its own progress, so that it starts without the counts of the last one.
      auto progress = New<Progress>();
      progress->isToStay = true;
      // The list is copied into the call, so it is still whole for another attempt.
      const bool isComplete = co_await CoDownloadShown(isAll ? missing.all : missing.icons, progress, "fulldl_");
      // Neither complete nor cancelled means that it failed, and only then is the player asked to
      // try again. If he declines, the loop ends without a further message.
      isStarted = !isComplete && !progress->isCancelled;
      if (isStarted)  // what has come needn't come again
        isStarted = co_await Confirm("menu_fulldownload_t_06", "menu_fulldownload_b_06");
      else if (isComplete)
        co_await Tell("menu_fulldownload_t_04", "menu_fulldownload_b_04");
      else
        co_await Tell("menu_fulldownload_t_07", "menu_fulldownload_b_07");
    }
  }
}
