/*
 * Fills the dialogs for choosing a download, for following it, and for bridging the time until a
 * quest or screen is ready. A window's Fill copies its pattern into the parts of the prefab.
 * CoCoverWithTips goes the whole way for the last kind: it picks a tip, completes a pattern, opens
 * it through the dialog manager, waits, and then lifts the fade mask.
 */
#include "ui/dialog/progress_dialogs.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/scene.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_tips.hpp"
#include "ui/banner.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/dialog/scrolling_text.hpp"
#include "ui/frame_setting.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/ui_progress_and_tips.hpp"
#include "ui/ui_progress_bar.hpp"
#include "ui/ui_quest_tips.hpp"

namespace {
struct FulldownloadWindow : DialogWindow<DialogManager::Fulldownload> {
  Child<TextMesh> title{window, "DialogTitle"};
  ScrollingText text{window, "Scroll"};
  Child<DialogButtons> buttons{window, "Buttons",
                               ButtonRow({{"UIDialogDLAllButton", "button_download_all"},
                                          {"UIDialogDLItemIconButton", "button_download_icons"},
                                          {"UIDialogCloseButton", "button_close"}})};

  void Fill() override {
    text.MakeRoom(pattern->Message);
    buttons->Enable("UIDialogDLAllButton", !pattern->IsDownloadedFull);
    buttons->Enable("UIDialogDLItemIconButton", !pattern->IsDownloadedItemIcon);
  }
  // The message is held back until the base class has finished showing the window; Fill has
  // already made room for it.
  Task CoShow() override {
    co_await DialogWindow::CoShow();
    co_await text.CoShow(pattern->Message);
  }
};

struct WithTipsBalloonWindow : DialogWindow<DialogManager::WithTipsBalloon> {
  Child<UIProgressBar> progress{window, "Body/Offset/Progress"};
  Child<UIProgressAndTips> tips{window, ""};
  Child<SceneObject> menuOnlyParts{window, "Body/Offset/MenuOnlyParts"};
  Child<UICommonButton> cancel{menuOnlyParts, "UIDLCancelButton"};

  void Fill() override {
    menuOnlyParts->SetActive(pattern->fromMenuDL);
    tips->richGuideMessage = pattern->balloonMessage;
    // A span of 0 leaves the value that the tips already have.
    if (pattern->tipsChangeTimerSpan != 0) tips->tipsChangeTimerSpan = pattern->tipsChangeTimerSpan;
    progress->SetPos(0, pattern->MaxProgress);
    progress->SetText(pattern->Message);
  }
  void OnMessage(const std::string& message, const Any&) override {
    if (message == "UIGuideBGCollision") tips->TurnPage();
  }
};

struct WithQuestTipsWindow : DialogWindow<DialogManager::WithQuestTips> {
  Child<UIProgressBar> progress{window, "Body/Offset/Progress"};
  Child<UIQuestTips> tips{this, ""};
  // Picture and banner are found below tips->UpdateTips, so they have to be declared after tips:
  // members are initialized in the order of their declaration.
  Child<Sprite> picture{tips->UpdateTips, "BG"};
  Child<Banner> banner{tips->UpdateTips, "Body/Offset/BannerArea"};

  void Fill() override {
    object->localPosition.z = 650;  // below other dialogs
    progress->SetText(pattern->Message);
    // Without a maximum the gauge is hidden and SetPos is skipped, so the bar never gets a range
    // of zero. The text above it stays.
    progress->gauge->object->SetActive(pattern->MaxProgress != 0);
    if (pattern->MaxProgress != 0) progress->SetPos(0, pattern->MaxProgress);
    progress->progressText2->object->SetActive(pattern->ShowProgressCount);
    tips->explain->text = pattern->balloonMessage;
    if (pattern->updateTips2D) ShowNews(*pattern->updateTips2D);
    if (pattern->isShowFrame && Global::frameSetting) Global::frameSetting->EnableSafeAreaFrameIfNeeded(true);
  }
  void ShowNews(Texture& news) {
    tips->UpdateTips->SetActive(true);
    picture->ShowTexture(news);
    auto& banners = Global::loginSequence->UpdateTipsBanner;
    banner->object->SetActive(!banners.empty());
    // Returns before the draw, whose upper bound would be -1 for an empty list. With three banners
    // the bounds are 0 and 2.
    if (banners.empty()) return;
    int chosen = Calc::GetIRandom(0, static_cast<int>(banners.size()) - 1);
    banner->SetUpBanner("img/banner/", {banners[chosen].imageUrl});
  }
};
}  // namespace

Task CoCoverWithTips(int questNo, std::string textKey, int maxProgress, Handle<Texture> news) {
  using namespace Contents::Text::Database;
  const int tip = Global::tips->GetTips(questNo);
  auto dialog = New<DialogManager::WithQuestTips>();
  dialog->Message = GetString_UI(textKey);
  // The key has at least four digits: tip 7 is looked up as "0007". A tip without a text shows the
  // error text instead.
  const auto text = GetInformation_UI(Contents::TextID::UI_QuestTips, FormatValue(tip, "0000"));
  dialog->balloonMessage = text ? text->Text : GetString_UI("quest_text_err");
  dialog->MaxProgress = maxProgress;
  dialog->ShowProgressCount = dialog->isShowFrame = maxProgress > 0;
  dialog->updateTips2D = news;
  // The pattern is complete before it is opened, because Fill reads these fields.
  Scene::dialogManager->Open(dialog);
  co_await Within(5, [] { return Scene::dialogManager->IsPossibleOpen(); });
  // Comes after the wait, so that the mask still hides the screen while the dialog opens. If no
  // mask is up, nothing fades.
  if (Global::fade->IsMaskActived()) Global::fade->Fadein(0, {0, 0, 0, 1}, 0.5);
}

void RegisterProgressDialogs() {
  RegisterDialog<FulldownloadWindow>("Prefabs/DialogFulldownload");
  RegisterDialog<WithTipsBalloonWindow>("Prefabs/DialogAssetBundleDownloadTips");
  RegisterDialog<WithQuestTipsWindow>("Prefabs/DialogQuestLoadTips");
}
