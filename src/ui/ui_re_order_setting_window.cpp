/*
 * Lets the player edit order_, a copy of the saved settings for repeating a quest, and writes it
 * back with Save. Show locks the quick menu, and Leave unlocks it. Closing with changes, or saving
 * a switched-on repeat outside the lobby, goes through Ask, which takes the window away, and
 * TakeAnswer, which brings it back or leaves. isCheckNow marks that question as open, and
 * isForceCloseWindow_ overrides its answer.
 */
#include "ui/ui_re_order_setting_window.hpp"

#include <algorithm>
#include <utility>

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/scene.hpp"
#include "resources/main_audio.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/message_dialogs.hpp"
#include "ui/quick_menu.hpp"

namespace {
constexpr int RE_ORDER_COUNT_MAX = 99;

// With the switch of the present quest: towers have their own.
SaveData::OptionReOrderParamaeter Saved() {
  auto saved = Global::system->UserData.Chara().optionReOrderParameter;
  if (Global::quest->IsNeedsLobbyTowerQuest) saved.isReOrder = saved.isTowerReOrder;
  return saved;
}
}  // namespace

void UIReOrderSettingWindow::SetupParameter(std::function<void()> closeCallback, CurrentScene sceneType) {
  closeCallback_ = std::move(closeCallback);
  sceneType_ = sceneType;
}

void UIReOrderSettingWindow::Show(bool isLoad) {
  // A closing still under way would otherwise switch the reopened object off.
  closing_.Stop();
  isOpenedWindow = true;
  Global::quickMenu->isForceLock = true;  // nobody leaves without an answer
  Global::quickMenu->SetMessageLock(true);
  object->SetActive(true);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  window_->SelectPlay(0);
  window_->Flush();
  // After a no the player's changes are still in order_ and must not be overwritten.
  if (!isLoad) return;
  order_ = Saved();
  isOn_.Show(order_.isReOrder);
  // Types 1 to 3 belong to buttons 0 to 2; a saved 0 shows as the first.
  type_.Show(std::clamp<int>(order_.reOrderType, 1, 3) - 1);
  ChangeCount(0);
}

void UIReOrderSettingWindow::ChangeCount(int change) {
  // Wraps within 1 to 99: from 99 up (98 + 1 + 99) % 99 + 1 = 1, from 1 down (0 - 1 + 99) % 99 + 1
  // = 99. The added 99 keeps the left side of % from going negative.
  order_.reOrderCount = (order_.reOrderCount - 1 + change + RE_ORDER_COUNT_MAX) % RE_ORDER_COUNT_MAX + 1;
  refCountText->text = std::to_string(order_.reOrderCount);
}

void UIReOrderSettingWindow::Save() const {
  Global::quest->SaveAutoRematch(order_.isReOrder, order_.reOrderType, order_.reOrderCount);
}

void UIReOrderSettingWindow::MessageControl(const std::string& message, const Any& parameter) {
  if (message == "AddButton") {
    ChangeCount(1);
  } else if (message == "MinusButton") {
    ChangeCount(-1);
  } else if (message == "UIReOrderCloseButton" || message == "UIReturnButton") {  // the way back of a menu
    const auto saved = Saved();
    bool isChanged = order_.isReOrder != saved.isReOrder || order_.reOrderType != saved.reOrderType ||
                     order_.reOrderCount != saved.reOrderCount;
    if (isChanged)
      Ask(false);
    else
      Close([this] { Leave(closeCallback_); });
  } else if (message == "ReOrderSaveButton") {
    if (order_.isReOrder && sceneType_ != CurrentScene::Lobby) {
      Ask(true);
    } else {
      Save();
      // Unlike the way out above, the callback doesn't wait for the closing motion.
      Close();
      Leave(closeCallback_);
    }
  } else if (message == "UIPlayButton") {  // of a battle
    return ForceAllWindowClose();
  } else {
    return;
  }
  UIButton::ButtonReset(parameter);
}

// Asks whether to save, or whether to leave without it. The window comes back after a no.
void UIReOrderSettingWindow::Ask(bool isSave) {
  using Contents::Text::Database::GetString_UI;
  Close();
  isCheckNow = true;
  auto question = New<DialogManager::FlexHeight>();
  question->Title = GetString_UI("auto_rematch_setting_window_check_title");
  question->Message = GetString_UI(isSave ? "auto_rematch_setting_window_check_detail_save"
                                          : "auto_rematch_setting_window_check_detail");
  question->IsMinimum = sceneType_ == CurrentScene::Battle;
  // Shared by both callbacks; a dialog closed without a yes leaves it false, which counts as a no.
  auto isYes = std::make_shared<bool>(false);
  question->OnYesCallback = [isYes] { *isYes = true; };
  // The handle covers a window that is gone before its dialog.
  question->OnDialogCloseCallback = [self = HandleTo(this), isYes, isSave] {
    if (self) self->TakeAnswer(*isYes, isSave);
  };
  Scene::dialogManager->Open(question);
}

void UIReOrderSettingWindow::TakeAnswer(bool isYes, bool isSave) {
  bool isForced = std::exchange(isForceCloseWindow_, false);
  if (!isForced && !isYes) {
    isCheckNow = false;
    Show(false);
    return;
  }
  if (!isForced && isSave) Save();
  // A forced end comes before any answer and saves nothing; a yes to saving and a yes to leaving
  // have callbacks of their own.
  Leave(isForced ? optionWindowForceCloseCallback : isSave ? optionWindowAllCloseCallback : closeCallback_);
}

// The quick menu works again.
void UIReOrderSettingWindow::Leave(std::function<void()> callback) {
  // Unlocked before the callback, so that it finds the menu free.
  isCheckNow = Global::quickMenu->isForceLock = false;
  Global::quickMenu->SetMessageLock(false);
  if (callback) callback();
}

void UIReOrderSettingWindow::Close(std::function<void()> then) {
  isOpenedWindow = false;
  closing_.Stop();  // a forced end replaces that of the player
  closing_ = Run(CoClose(std::move(then)));
}

Task UIReOrderSettingWindow::CoClose(std::function<void()> then) {
  Global::mainAudio->System_InterfacePopupWindowClear();
  co_await window_->CoPlay(1);
  object->SetActive(false);
  if (then) then();
}

void UIReOrderSettingWindow::ForceAllWindowClose() {
  if (isCheckNow) {  // its end ends this window too
    // Set before the dialog closes, because TakeAnswer reads it from the close callback.
    isForceCloseWindow_ = true;
    Scene::dialogManager->Close();
  } else {
    Close([this] { Leave(optionWindowForceCloseCallback); });
  }
}
