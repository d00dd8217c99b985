// What the call handler says when a call has failed.
#include <algorithm>
#include <set>

#include "base/format.hpp"
#include "base/text.hpp"
#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/scene.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "resources/url.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"

namespace {
using Button = DialogManager::ButtonID;

// Texts that say themselves what has happened show the code as a mere number.
bool IsHideErrorCode(int errorID) {
  static const std::set<int> hidden{132, 323, 130, 203, 313};
  return hidden.contains(errorID);
}

std::string CodeText(int errorID) { return FormatValue(errorID, "D3"); }
// The key of its text. A server may know more reasons than this client has words for.
std::string KeyOf(int errorID, const char* ending) {
  const std::string key = CodeText(errorID) + ending;
  return BuiltinText::BuiltInServerTextList.contains(key) ? key : std::string("other") + ending;
}

Ref<DialogManager::FlexHeight> Dialog(std::string title, std::string message, Button button, int leastLines = 0) {
  auto dialog = New<DialogManager::FlexHeight>();
  dialog->Title = std::move(title);
  dialog->MaxLineCount = std::max(LineCount(message), leastLines);
  dialog->Message = std::move(message);
  dialog->ButtonID = button;
  return dialog;
}

Ref<DialogManager::FlexHeight> ErrorDialog(int errorID, const std::string& assignTitle, const std::string& assignBody) {
  const std::string code =
      (IsHideErrorCode(errorID) ? "No." : BuiltinText::GetTextString("エラーコード：")) + CodeText(errorID);
  return Dialog(BuiltinText::GetServerTextString(assignTitle),
                BuiltinText::GetServerTextString(assignBody) + "\r\n" + code, Button::Close, 5);
}
Ref<DialogManager::FlexHeight> ErrorDialog(int errorID) {
  return ErrorDialog(errorID, KeyOf(errorID, "_t"), KeyOf(errorID, "_b"));
}

Ref<DialogManager::FlexHeight> RetryDialog(int errorID) {
  if (errorID == ResultID::FAILED_RETRYOVER)
    return Dialog(BuiltinText::GetTextString("error_dialog_t_00"), BuiltinText::GetTextString("error_dialog_b_00"),
                  Button::RetryYesNo);
  if (errorID == ResultID::FAILED_VERSIONCHECK_CAPACITY_SHORTAGE)
    return Dialog(BuiltinText::GetTextString("unstored_dialog_title"), BuiltinText::GetTextString("error_dialog_b_03"),
                  Button::RetryYesNo);
  return Dialog(BuiltinText::GetServerTextString(KeyOf(errorID, "_t")),
                BuiltinText::GetServerTextString(KeyOf(errorID, "_b")) + "\n" +
                    BuiltinText::GetTextString("retry_dialog_question"),
                Button::YesNo);
}

// The name of the pressed button. A dialog that vanishes with its screen is asked again on the next one.
TaskOf<std::string> CoAsk(Ref<DialogManager::FlexHeight> dialog) {
  std::string answer = co_await Ask(dialog);
  while (answer.empty()) {
    co_await NextFrame();
    answer = co_await Ask(dialog);
  }
  co_return answer;
}
}  // namespace

void CommHandler::ShowCommErrorDialog(int errorID, Action callback, bool isMinimum) {
  ShowCommErrorDialog(errorID, KeyOf(errorID, "_t"), KeyOf(errorID, "_b"), std::move(callback), isMinimum);
}

void CommHandler::ShowCommErrorDialog(int errorID, const std::string& assignTitle, const std::string& assignBody,
                                      Action callback, bool isMinimum) {
  auto dialog = ErrorDialog(errorID, assignTitle, assignBody);
  dialog->IsMinimum = isMinimum;
  dialog->OnDialogCloseCallback = std::move(callback);
  Scene::dialogManager->Open(dialog);
}

// Who goes on without an answer may be refused next. Nobody else has his account then.
Task CommHandler::CoShowError(int errorID) {
  const bool isUnanswered = errorID == ResultID::FAILED_TOKEN_MISMATCH && ledToTitle_ != ApiNames();
  co_await CoAsk(isUnanswered ? Dialog(BuiltinText::GetTextString("error_dialog_t_00"),
                                       BuiltinText::GetTextString("unanswered_dialog_message"), Button::Close)
                              : ErrorDialog(errorID));
}

TaskOf<bool> CommHandler::CoAskForRetry(int errorID, bool leaves) {
  auto question = RetryDialog(errorID);
  question->isSudden = true;
  if (leaves && Global::quest->IsLostByLeaving()) {
    question->Message += "\n" + BuiltinText::GetTextString("lost_quest_message");
    question->MaxLineCount = LineCount(question->Message);
  }
  co_return co_await CoAsk(question) == "UIDialogYesButton";
}

// The service host knows that there is a new client, all others only that there are new data.
Task CommHandler::CoShowNewVersion(bool isStoreKnown) {
  const char* text = isStoreKnown ? "versionup_dialog_1_b" : "versionup_dialog_3_b";
  auto dialog = Dialog("", BuiltinText::GetTextString(text), isStoreKnown ? Button::OK : Button::Close);
  if (co_await CoAsk(dialog) != "UIDialogOK2Button") co_return;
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

namespace {
// What has ended, is closed or sold meanwhile, and goods for which there is no room. It happens to everybody and is no
// reason to log in again: the lobby learns how things stand. It can't help newcomers, whom it sends back, nor itself.
bool IsForLobby(int errorID) {
  using namespace ResultID;
  static const std::set<int> ordinary{
      FAILED_SHOP_ITEM_NOT_SALE,       FAILED_MYSHOP_CHIPPACK_OVER,     FAILED_MYSHOP_ITEMPACK_OVER,
      FAILED_MYSHOP_CHIPITEMPACK_OVER, FAILED_SCRATCH_NOT_SCRATCH_LIST, FAILED_QUEST_NOT_FOUND,
      FAILED_ENCOUNT_USER_ILLEGAL,     FAILED_ENCOUNT_USER_ILLEGAL2,    FAILED_RAIDEVENT_NOT_INFO,
      FAILED_RAIDEVENT_NOT_CHIP,       FAILED_RAIDEVENT_OVER_ITEM,      FAILED_TOWER_EVENT_DISENABLE,
      FAILED_SURVIVAL_EVENT_DISENABLE, FAILED_ITEM_CORRAN_MAX,          FAILED_ITEM_FUN_MAX,
      FAILED_ITEM_PLUMKINCOIN_MAX,     FAILED_ITEM_OPRECOVERY_MAX,      FAILED_ITEM_APRECOVERY_MAX,
      FAILED_ITEM_RIZAZOZEV_MAX,       FAILED_ITEM_OPRECOVERY_1PT_MAX,  FAILED_ITEM_MYSHOPTIKECT_MAX,
      FAILED_EXPEDITION_COUNT_OVER,    FAILED_EXPEDITION_QUEST_END,     FAILED_EXPEDITION_NO_QUEST,
      FAILED_COLLECT_SEARCH_END,       FAILED_MYSHOP_NOT_AVAILABLE,     FAILED_TARGET_IS_ALREADY_DIED,
      FAILED_RAIDEVENT_NO_DIFFERENT};
  const std::string& here = Scenes::ActiveName();
  const bool hasLobby = here != "TitleScene" && here != "LobbyScene" && !Global::quest->IsEnableTutorialQuest;
  return hasLobby && ordinary.contains(errorID);
}
}  // namespace

Task CoTellFailure(CommResult result) {
  const bool isTold = result.ID == ResultID::FAILED_INVALID_INPUT;
  if (result.ID != 0 && !isTold) co_await CoAsk(ErrorDialog(result.ID));
}

Task CoFail(CommResult result, FailureRoads roads) {
  const auto leadsTo = [&](auto& codes) { return std::find(codes.begin(), codes.end(), result.ID) != codes.end(); };
  co_await CoTellFailure(result);
  if (leadsTo(roads.stay)) co_return;
  if (!leadsTo(roads.lobby) && !IsForLobby(result.ID)) co_await CoGoToTitle();
  Global::comm->GotoLobbyTopScene();
  for (;;) co_await NextFrame();
}

Task CoGoToTitle() {
  Global::comm->GotoTitleScene();
  for (;;) co_await NextFrame();
}
