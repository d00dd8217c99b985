#include <algorithm>
#include <set>

#include "base/format.hpp"
#include "base/text.hpp"
#include "engine/application.hpp"
#include "framework/app/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/scene.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "resources/url.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/message_dialogs.hpp"

namespace {
using Button = DialogManager::ButtonID;

// Texts that say themselves what has happened show the code as a mere number.
bool IsHideErrorCode(int errorID) {
  static const std::set<int> hidden{132, 323, 130, 203, 313};
  return hidden.contains(errorID);
}

std::string CodeText(int errorID) { return FormatValue(errorID, "D3"); }

Ref<DialogManager::FlexHeight> Dialog(std::string title, std::string message, Button button, int leastLines = 0) {
  auto dialog = New<DialogManager::FlexHeight>();
  dialog->Title = std::move(title);
  dialog->MaxLineCount = std::max(LineCount(message), leastLines);
  dialog->Message = std::move(message);
  dialog->ButtonID = button;
  return dialog;
}

// The dialogs belong to the screen. One that loses its place before the player has answered it opens again.
template <class Open>
Task CoOpenUntil(Ref<std::optional<bool>> answer, Open open) {
  constexpr int Settling = 10;  // frames that a closed dialog takes to report
  while (!*answer) {
    while (!Scene::dialogManager || Scene::isSceneLock || !Scene::dialogManager->IsPossibleOpen()) co_await NextFrame();
    open();
    const Handle<DialogManager> manager = Scene::dialogManager;
    const Ref<DialogManager::BasePattern> opened = manager->GetCurrentBasePattern();
    for (int closed = 0; !*answer && closed < Settling && manager && manager->GetCurrentBasePattern() == opened;) {
      co_await NextFrame();
      closed = manager && manager->IsOpen() ? 0 : closed + 1;
    }
  }
}

auto Say(const Ref<std::optional<bool>>& answer, bool isYes) {
  return [answer, isYes] { *answer = isYes; };
}
}  // namespace

void CommHandler::ShowCommErrorDialog(int errorID, Action callback, bool isMinimum) {
  ShowCommErrorDialog(errorID, CodeText(errorID) + "_t", CodeText(errorID) + "_b", std::move(callback), isMinimum);
}

void CommHandler::ShowCommErrorDialog(int errorID, const std::string& assignTitle, const std::string& assignBody,
                                      Action callback, bool isMinimum) {
  const std::string code = (IsHideErrorCode(errorID) ? "No." : "エラーコード：") + CodeText(errorID);
  auto dialog = Dialog(BuiltinText::GetServerTextString(assignTitle),
                       BuiltinText::GetServerTextString(assignBody) + "\r\n" + code, Button::Close, 5);
  dialog->IsMinimum = isMinimum;
  dialog->OnCloseCallback = [] {};
  dialog->OnDialogCloseCallback = std::move(callback);
  Scene::dialogManager->Open(dialog);
}

void CommHandler::ShowCommErrorDialogYesNo(int errorID, Action yes, Action no, bool isMinimum) {
  const bool isLost = errorID == ResultID::FAILED_RETRYOVER;
  auto dialog = isLost ? Dialog(BuiltinText::GetTextString("error_dialog_t_00"),
                                BuiltinText::GetTextString("error_dialog_b_00"), Button::RetryYesNo)
                       : Dialog(BuiltinText::GetServerTextString(CodeText(errorID) + "_t"),
                                BuiltinText::GetServerTextString(CodeText(errorID) + "_b"), Button::YesNo);
  dialog->IsMinimum = isMinimum;
  dialog->OnYesCallback = std::move(yes);
  dialog->OnNoCallback = dialog->OnCloseCallback = std::move(no);
  Scene::dialogManager->Open(dialog);
  Scene::dialogManager->SetIsQuickMenuLockContinue(true);
}

Task CommHandler::CoShowError(int errorID) {
  auto answer = New<std::optional<bool>>();
  co_await CoOpenUntil(answer, [=, this] { ShowCommErrorDialog(errorID, Say(answer, true)); });
}

TaskOf<bool> CommHandler::CoAskForRetry(int errorID) {
  auto answer = New<std::optional<bool>>();
  co_await CoOpenUntil(answer, [=, this] { ShowCommErrorDialogYesNo(errorID, Say(answer, true), Say(answer, false)); });
  co_return **answer;
}

// The service host knows that there is a new client, all others only that there are new data.
Task CommHandler::CoShowNewVersion(bool isStoreKnown) {
  auto isOk = New<std::optional<bool>>();
  co_await CoOpenUntil(isOk, [=] {
    auto dialog = Dialog("", BuiltinText::GetTextString(isStoreKnown ? "versionup_dialog_1_b" : "versionup_dialog_3_b"),
                         isStoreKnown ? Button::OK : Button::Close);
    dialog->OnOkCallback = Say(isOk, true);
    dialog->OnCloseCallback = Say(isOk, false);
    Scene::dialogManager->Open(dialog);
  });
  if (!**isOk) co_return;
  Application::OpenBrowser(
      URL::Address(Application::Platform() == PlatformKind::Iphone ? URL::APPSTORE_IPHONE : URL::APPSTORE_ANDROID));
  if (!fadeControl) Application::Quit();
}

Task CommHandler::CoFade(Fade fade, bool isClear) {
  auto isEnded = New<bool>(false);
  const auto end = [isEnded] { *isEnded = true; };
  if (isClear)
    Global::fade->Fadein(fade.order, fade.color, fade.sec, fade.wait, end);
  else
    Global::fade->Fadeout(fade.order, fade.color, fade.sec, fade.wait, end);
  while (!*isEnded) co_await NextFrame();
}
