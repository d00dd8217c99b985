/*
 * Runs two dialogs that can be shown at the same time, an ordinary one in dialog_ and one for the
 * system in system_. Each is a channel with its pattern, its window and the motion under way. Open
 * and OpenSystem save the enabled layers, disable them and start the opening; a close plays the
 * window out, and then a Finish method restores the layers and destroys it. OnFrame finishes what
 * a motion has left undone. A dialog with quest tips moves from dialog_ to loading_ once it is
 * open, which leaves dialog_ free for the next.
 */
#include "ui/dialog/dialog_manager.hpp"

#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/scene.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/dialog_window.hpp"
#include "ui/dialog/progress_dialogs.hpp"
#include "ui/dialog/tutorial_dialogs.hpp"
#include "ui/frame_setting.hpp"
#include "ui/quick_menu.hpp"
#include "ui/touch_pause.hpp"
#include "ui/ui_manager_2d.hpp"
#include "ui/ui_progress_bar.hpp"
#include "ui/web_view_manager.hpp"

namespace {
// The masks that darken the screen behind the two dialogs.
constexpr int SystemBackdrop = 2, Backdrop = 3;
constexpr double BackdropSeconds = 0.2;

// A system error may come before the services exist.
void Darken(int order, float alpha) {
  if (alpha <= 0 || !Global::fade) return;
  Global::fade->SetPosition(order, {});
  Global::fade->SetScale(order, true);
  Global::fade->Fadeout(order, {0, 0, 0, alpha}, BackdropSeconds);
}

// The alpha has to be the one given to Darken, so both take it from the channel's pattern; at 0 no
// mask was set and none is lifted.
void Brighten(int order, float alpha) {
  if (alpha > 0 && Global::fade) Global::fade->Fadein(order, {0, 0, 0, alpha}, BackdropSeconds);
}

void LockQuickMenu(bool isLocked) {
  if (Global::quickMenu) Global::quickMenu->SetMessageLock(isLocked);
}

// Newcomers are led by dialogs that leave the menu to them.
bool HoldsQuickMenu() {
  return Global::system->IsTutorialOver() && !Global::system->tutorial.isTutorialGuideOnQuickMenu;
}
}  // namespace

void DialogManager::OnFirstFrame() { Global::system->tutorial.EndGuide(); }

void DialogManager::OnFrame() {
  // Nothing moves any more, and yet the dialog has neither opened nor closed, or its window is gone: it could not be
  // made or filled, or somebody has destroyed it. The screen becomes usable again.
  if ((dialog_.isMoving && !dialog_.motion.IsRunning()) || (isOpen_ && !dialog_.isMoving && !dialog_.window)) {
    // FinishClose does not touch the mask, so it is lifted here first. This counts as an ordinary
    // close: the message goes out, and the menu is let go unless its lock is to continue.
    Brighten(Backdrop, dialog_.pattern->BackdropAlpha());
    FinishClose(false);
  }
  if (system_.isMoving && !system_.motion.IsRunning()) {
    Brighten(SystemBackdrop, system_.pattern->BackdropAlpha());
    FinishCloseSystem();
  }
}

// An error may lead away from a screen whose dialog is open. Neither its shadow nor its page reaches the next screen.
void DialogManager::OnRemoved() {
  if (Global::fade && isOpen_) Global::fade->MaskOff(Backdrop);
  if (Global::fade && isSystemDialog) Global::fade->MaskOff(SystemBackdrop);
  if (Global::webViewManager && Global::webViewManager->Hide()) Global::webViewManager->Close(true);
}

void DialogManager::Show(Channel& channel, Ref<BasePattern> pattern, std::string_view layer) {
  // Set before the window is made: if Make gives none, no motion starts for it and OnFrame can
  // tell that the channel is stuck.
  channel.isMoving = true;
  channel.pattern = std::move(pattern);
  channel.window = DialogWindowBase::Make(channel.pattern, object);
  if (channel.window) channel.window->object->Layer(Layers::Number(layer));
}

void DialogManager::Open(Ref<BasePattern> pattern) {
  if (!IsPossibleOpen()) {
    if (pattern->OnDialogCloseCallback) pattern->OnDialogCloseCallback();
    return;
  }
  // Ends the old dialog at once, without its hiding motion. This has to come before the layers are
  // saved below, or the new dialog would save, and later restore, those that the old one had set.
  if (isOpen_) FinishClose(false);
  isOpen_ = true;
  isQuickMenuLockContinue_ = isScreenFree_ = false;
  if (HoldsQuickMenu()) {
    if (Global::quickMenu) Global::quickMenu->CloseLists();  // an open one has the touches to itself
    LockQuickMenu(true);
  }
  dialog_.layersBefore = std::exchange(Scene::uiManager->enableLayer, Layers::None);
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  Show(dialog_, std::move(pattern), "DialogWindow");
  if (dialog_.window) dialog_.motion = dialog_.window->Run(CoOpen());
  Darken(Backdrop, dialog_.pattern->BackdropAlpha());
}

Task DialogManager::CoOpen() {
  co_await dialog_.window->CoOpen();
  if (dialog_.pattern->isSudden) co_await Seconds(SuddenSeconds);
  dialog_.isMoving = false;
  // Only this exact type, not one derived from it. Clearing window and isOpen_ together keeps
  // OnFrame from taking the missing window for a failure. The screen's layers get a place of their
  // own because the next Open overwrites layersBefore.
  if (auto& pattern = *dialog_.pattern; typeid(pattern) == typeid(WithQuestTips)) {
    loading_ = std::exchange(dialog_.window, nullptr);
    loadingLayersBefore_ = dialog_.layersBefore;
    isLoadingShown_ = true;
    isOpen_ = false;
  } else {
    Scene::uiManager->enableLayer = Layers::Mask({"DialogWindow", "DialogClipping", "Forward2D"});
  }
  Scene::Message("UIDialogOpen", {}, true);
}

bool DialogManager::IsAsking() const { return isOpen_ && dialog_.pattern->answer; }

void DialogManager::Close() { StartClose(0, false); }
void DialogManager::TutorialClose() { StartClose(0.5f, false); }
void DialogManager::CloseForce() { StartClose(0, true); }

void DialogManager::CloseTutorialGuide() {
  if (isOpen_ && dynamic_cast<TutorialGuide*>(dialog_.pattern.get())) Close();
}

void DialogManager::FreeScreen() {
  if (!isOpen_ || !IsPossibleOpen()) return;
  isScreenFree_ = true;
  Scene::uiManager->enableLayer = dialog_.layersBefore;
}

void DialogManager::StartClose(float pause, bool isForced) {
  if (!isOpen_ || !IsPossibleOpen()) return;
  dialog_.isMoving = true;
  Scene::uiManager->enableLayer = Layers::None;
  Brighten(Backdrop, dialog_.pattern->BackdropAlpha());
  dialog_.motion = Run(CoClose(pause, isForced));
}

Task DialogManager::CoClose(float pause, bool isForced) {
  // Waits on a ticket, so the close goes on as soon as the hiding no longer runs, however it
  // ended. The manager runs this task itself, since FinishClose destroys the window.
  const Ticket leaving = dialog_.window ? dialog_.window->Run(dialog_.window->CoHide()) : Ticket();
  while (leaving.IsRunning()) co_await NextFrame();
  if (pause > 0) co_await Seconds(pause);
  FinishClose(isForced);
}

void DialogManager::FinishClose(bool isForced) {
  isOpen_ = dialog_.isMoving = false;
  Scene::uiManager->enableLayer = dialog_.layersBefore;
  // A forced close sends no message, leaves closed_ as it was and does not let go of the menu. The
  // answer is read while the window still exists. isQuickMenuLockContinue_ keeps the menu locked
  // over one close and is cleared by it.
  if (!isForced) {
    closed_ = dialog_.pattern;
    Scene::Message("UIDialogClose", dialog_.window ? dialog_.window->Answer() : Any(), true);
    if (!std::exchange(isQuickMenuLockContinue_, false)) LockQuickMenu(false);
  }
  if (dialog_.window) dialog_.window->object->Destroy();
}

void DialogManager::CloseWithQuestTipsBalloon(bool isHideFrame) {
  if (isLoadingShown_ && !loadingClose_.IsRunning()) loadingClose_ = Run(CoCloseLoading(isHideFrame));
}

Task DialogManager::CoCloseLoading(bool isHideFrame) {
  if (loading_) co_await loading_->window->CoPlay(1);
  // If a dialog has opened over the loading screen, its close will overwrite enableLayer with its
  // layersBefore, so ScreenLayers puts the layers there instead; they then come back with that
  // close.
  ScreenLayers(loadingLayersBefore_);
  isLoadingShown_ = false;
  if (loading_) loading_->object->Destroy();
  if (isHideFrame && Global::frameSetting) Global::frameSetting->EnableSafeAreaFrameIfNeeded(false);
}

void DialogManager::ScreenLayers(LayerMask layers) {
  (isOpen_ ? dialog_.layersBefore : Scene::uiManager->enableLayer) = layers;
}

UIProgressBar* DialogManager::GetProgressBar() const {
  return loading_ ? loading_->object->GetBelow<UIProgressBar>(true) : GetPart<UIProgressBar>();
}

SceneObject* DialogManager::CurrentObject() const { return dialog_.window ? dialog_.window->object : nullptr; }

bool DialogManager::OpenSystem(Ref<BasePattern> pattern) {
  if (isSystemDialog) return false;
  isSystemDialog = true;
  if (Global::webViewManager) Global::webViewManager->Hide();
  LockQuickMenu(true);
  // systemLayer is separate from enableLayer, so an ordinary dialog can go on opening or closing
  // meanwhile without undoing this.
  system_.layersBefore = std::exchange(Scene::uiManager->systemLayer, Layers::None);
  Scene::uiManager->systemLock = true;
  Show(system_, std::move(pattern), "SystemDialog");
  if (system_.window) system_.motion = system_.window->Run(CoOpenSystem());
  Darken(SystemBackdrop, system_.pattern->BackdropAlpha());
  return true;
}

Task DialogManager::CoOpenSystem() {
  co_await system_.window->CoOpen();
  system_.isMoving = false;
  Scene::uiManager->systemLayer = Layers::Mask({"SystemDialog"});
}

bool DialogManager::CloseSystem() {
  // Refuses while the dialog is still opening or already closing; the caller learns of it from the
  // result.
  if (!isSystemDialog || system_.isMoving) return false;
  system_.isMoving = true;
  Brighten(SystemBackdrop, system_.pattern->BackdropAlpha());
  if (Global::webViewManager) Global::webViewManager->Show();
  Scene::uiManager->systemLayer = Layers::None;
  system_.motion = Run(CoCloseSystem());
  return true;
}

Task DialogManager::CoCloseSystem() {
  if (system_.window) co_await system_.window->window->CoPlay(1);
  FinishCloseSystem();
}

void DialogManager::FinishCloseSystem() {
  isSystemDialog = system_.isMoving = false;
  Scene::uiManager->systemLayer = system_.layersBefore;
  Scene::uiManager->systemLock = false;
  // What held the menu when the system's question came may have let go of it meanwhile.
  const bool isCalling = Global::comm && Global::comm->IsOpenWindowCommNow();
  // Worked out afresh rather than restored: a connection, a loading screen or an ordinary dialog
  // that holds the menu keeps it locked.
  LockQuickMenu(isCalling || isLoadingShown_ || (isOpen_ && HoldsQuickMenu()));
  if (system_.window) system_.window->object->Destroy();
  Scene::SystemMessage("UIDialogClose");
}
