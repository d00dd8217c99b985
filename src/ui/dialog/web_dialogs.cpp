/*
 * Puts web pages into a dialog whose frame belongs to the game, while webViewManager opens and
 * closes the page itself. The two coroutines check the address, open the page once the dialog is
 * open, wait in Ask and then close the page. The legal notice instead takes the place of the
 * dialog that is showing and works through callbacks alone.
 */
#include "ui/dialog/web_dialogs.hpp"

#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "resources/url.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/ui_common_button.hpp"
#include "ui/web_view_manager.hpp"

namespace {
struct WebViewWindow : DialogWindow<DialogManager::WebView> {
  Child<TextMesh> title{window, "Body/Offset/DialogTitle"};
  Child<UICommonButton> close{window, "UIDialogCloseButton"};

  // The device draws the page above everything, so it goes before its frame does.
  Task CoHide() override {
    Global::webViewManager->Close(true);
    co_await DialogWindow::CoHide();
  }
};
}  // namespace

void RegisterWebDialogs() { RegisterDialog<WebViewWindow>("Prefabs/DialogWebView", "Prefabs/DialogWebViewMinimum"); }

Task CoShowPage(std::string address, bool isMinimum) {
  if (!URL::IsSafe(address)) co_return;
  auto dialog = New<DialogManager::WebView>();
  dialog->ButtonID = DialogManager::ButtonID::Close;
  dialog->IsMinimum = isMinimum;
  dialog->OnDialogOpenCallback = [address] { Global::webViewManager->Open(address); };
  co_await Ask(dialog);
  Global::webViewManager->Close(!Global::quest->IsBattle);  // with the quick menu, which battles don't have
}

TaskOf<std::string> CoShowPageUntilNotice(std::string address) {
  // Shared by this coroutine and the page's callback; it stays empty when the player closes the
  // dialog himself.
  const auto reached = New<std::string>();
  if (!URL::IsSafe(address)) co_return "";
  auto dialog = New<DialogManager::WebView>();
  dialog->ButtonID = DialogManager::ButtonID::Close;
  dialog->OnDialogOpenCallback = [address, reached] {
    Global::webViewManager->Open(address, [reached](const std::string& end) {
      *reached = end;
      // Closing the dialog ends the wait in Ask below, after the answer has been stored.
      Scene::dialogManager->Close();
    });
  };
  co_await Ask(dialog);
  Global::webViewManager->Close(true);
  co_return *reached;
}

Task DialogManager::CoShowLegalNotice() {
  auto notice = New<WebView>();
  // What the notice needs of the current dialog is read here, before CloseForce ends it.
  notice->IsMinimum = dialog_.pattern->IsMinimum;
  const std::string page = CLIENT_LEGAL_NOTICE_URL;
  notice->OnDialogOpenCallback = [address = page.empty() ? URL::Address(URL::SCC) : page] {
    Global::webViewManager->Open(address);
  };
  notice->OnDialogCloseCallback = dialog_.pattern->ONSCCButtonUseACCallback;
  // isFollowed is worked out now, not at closing, so OnDialogCloseCallback has to be set first.
  notice->OnCloseCallback = [this, isFollowed = notice->OnDialogCloseCallback != nullptr] {
    Global::webViewManager->Close(true);
    SetIsQuickMenuLockContinue(isFollowed);
  };
  CloseForce();
  while (!IsPossibleOpen()) co_await NextFrame();
  Open(notice);
}
