/*
 * Drives the shared BGTextureLoader through rounds of ordering, polling once a frame and asking
 * the player after an error. CoLoad holds that loop, and its callers give it the order to place,
 * by assign or by scene. CoLoadLobbyBgOrUsual polls by itself, since it asks nobody. Dialogs go
 * through CoUnmasked, which lifts the mask while they are open.
 */
#include "resources/lobby_bg_loader.hpp"

#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "resources/asset_bundle_loader.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/bg_texture_loader.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/message_dialogs.hpp"

namespace {
constexpr auto NoRetry = BGTextureLoader::RetryType::NoRetry;

// The dialog would lie behind the mask of a scene change.
template <class Answer>
TaskOf<Answer> CoUnmasked(TaskOf<Answer> dialog) {
  // Noted before the dialog opens, so the mask returns, in black, only where there was one.
  const bool isMasked = Global::fade->IsMaskActived(0);
  if (isMasked) Global::fade->MaskOff(0);
  Answer answer = co_await std::move(dialog);
  if (isMasked) Global::fade->MaskOn(0, {0, 0, 0, 1});
  co_return answer;
}

// The order tells whether there is a picture.
TaskOf<bool> CoLoad(std::function<bool()> order, std::function<void()> onAsk, const bool* isAborted) {
  BGTextureLoader& loader = BGTextureLoader::Instance();
  // Each retry places the order anew. An order that returns false ends with true: having no
  // picture is not a failure.
  while (order()) {
    while (!loader.Load()) {
      // Looked at in each frame of the wait, but not while the dialog is open. The flag must
      // outlive the task.
      if (isAborted && *isAborted) {
        loader.AbortRequest();
        co_return false;
      }
      co_await NextFrame();
    }
    if (!loader.IsError()) co_return true;
    if (onAsk) onAsk();
    if (!co_await CoUnmasked(Global::comm->CoAskForRetry(ResultID::FAILED_RETRYOVER))) co_return false;
  }
  co_return true;
}
}  // namespace

TaskOf<bool> CoLoadLobbyBg(std::string assign, std::function<void()> onAsk) {
  // The closure owns the name, as the task goes on after this function has returned.
  const auto order = [assign = std::move(assign)] {
    BGTextureLoader::Instance().LoadOrderByAssign(assign, NoRetry);
    return true;
  };
  return CoLoad(order, std::move(onAsk), nullptr);
}

Task CoLoadLobbyBgOrUsual(std::string assign) {
  BGTextureLoader& loader = BGTextureLoader::Instance();
  loader.LoadOrderByAssign(assign, BGTextureLoader::RetryType::UseDefaultBg);
  while (!loader.Load()) co_await NextFrame();
}

TaskOf<bool> CoLoadLobbyBgOfScene(std::string sceneName, const bool* isAborted) {
  const auto order = [sceneName = std::move(sceneName)] {
    return BGTextureLoader::Instance().LoadOrder(sceneName, NoRetry);
  };
  return CoLoad(order, nullptr, isAborted);
}

Task CoTellLostData() {
  auto notice = New<DialogManager::FlexHeight>();
  notice->Title = BuiltinText::GetTextString("error_dialog_t_01");
  notice->Message = BuiltinText::GetTextString("error_dialog_b_01") +
                    "\nError code: " + std::to_string(Global::assetBundleLoader->ErrorCheck());
  notice->ButtonID = DialogManager::ButtonID::Close;
  co_await CoUnmasked(Ask(notice));
}
