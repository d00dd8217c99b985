/*
 * Runs what menu screens share: moving windows in and out, handing the background picture on, and
 * leaving for the next screen. Begin sets the screen up and starts its flow, which waits for
 * presses that CallMessage passes on. On the way out GotoNextScene runs CoSceneChanging, waits for
 * the fade and the quick menu, and only then calls ChangeScene. The kept picture lives in
 * Global::bgSave, so it outlasts the screen that saved it.
 */
#include "framework/scene/menu_base_scene.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "definitions/scene_name.hpp"
#include "engine/wait.hpp"
#include "net/comm_handler.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "scenes/lobby/top/lobby_news.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/bg_save.hpp"
#include "ui/dialog/bg_texture_loader.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/quick_menu.hpp"

namespace {
// The screens of the lobby let their picture appear over the last one.
bool FadesIn(std::string_view scene) { return scene.starts_with("Lobby") && scene != "LobbyStoryEventPlayScene"; }
}  // namespace

void MenuBaseScene::Begin(const std::string& guide, Task flow) {
  SetBGTexture();
  BGFade();
  SetQuickMenuFooter();
  SetBGExpand();
  SetGuideMessage(guide);
  RunFlow(std::move(flow));
}

bool MenuBaseScene::IsHeaderDue() { return Global::system->IsHeaderInfoEnable; }

// Compares the new list with the open one and moves only the difference. With A and B open, a call
// for B and C plays motion 1 on A and motion 0 on C, while B stays as it is.
Task MenuBaseScene::CoMoveWindows(Windows windows) {
  std::erase_if(windows, [](auto& window) { return !window; });
  // The list is replaced before the first wait, so that a call made meanwhile starts from the new
  // state.
  Windows closing = std::exchange(ManageWindowList, windows);
  auto isIn = [](const Windows& list, const auto& window) {
    return std::find(list.begin(), list.end(), window) != list.end();
  };
  auto start = [](CMotion::Possession& window, int motion) {
    window.SelectPlay(motion);
    window.Flush();
  };
  DisableUI();
  // For an empty list all_of is true, so closing everything skips this call.
  if (!std::ranges::all_of(windows, [&](auto& window) { return isIn(closing, window); }))
    Global::mainAudio->System_InterfacePopupWindowClear();
  for (auto& window : windows) {
    window->object->SetActive(true);
    if (!isIn(closing, window)) start(*window, 0);
  }
  std::erase_if(closing, [&](auto& window) { return !window || isIn(windows, window); });
  for (auto& window : closing) start(*window, 1);

  auto hasArrived = [](int motion) { return [motion](auto& window) { return !window || !window->IsMoving(motion); }; };
  // One finished window of either list ends the wait, and so does a handle whose window is gone.
  // With both lists empty there is nothing to wait for.
  while (!(windows.empty() && closing.empty()) && std::ranges::none_of(windows, hasArrived(0)) &&
         std::ranges::none_of(closing, hasArrived(1)))
    co_await NextFrame();
  // A window that another call has opened again during the wait is in the current list and must
  // stay active. The others are hidden even if their own motion still runs.
  for (auto& window : closing)
    if (window && !isIn(ManageWindowList, window)) window->object->SetActive(false);
  EnableUI();
}

void MenuBaseScene::EnableUI() { dialogManager->ScreenLayers(EnableLayer); }
void MenuBaseScene::DisableUI() { dialogManager->ScreenLayers(DisableLayer); }

void MenuBaseScene::SetBGTexture() {
  if (request == Request::FromQuestCounter)  // which has a picture of its own for what it opens
    SetBGTexture(New<Texture>("QuestCounterBG", Global::BG_W, Global::BG_H));
  else
    SetBGTexture(BGTextureLoader::Instance().GetBGTexture());
}

void MenuBaseScene::SetBGTexture(std::shared_ptr<Texture> texture) {
  // Without a new texture the old picture stays.
  if (!texture || !BG) return;
  // The material gets a bare pointer, so this member has to hold the texture for as long as the
  // picture is shown.
  bgTexture_ = std::move(texture);
  BG->renderer->material.mainTexture = bgTexture_.get();
  BG->SetUV(0, 0, Global::BG_W, Global::BG_H);
}

void MenuBaseScene::SetBGExpand() {
  if (!BG) return;
  BG->SetUV(0, 0, Global::BG_W, Global::BG_H);
  BG->pixelRatio = Global::BG_PIXEL_RATIO;
  BG->UpdateMesh(true);
  BG->object->localPosition = {0, 44, BG->object->localPosition.z};
}

// Copies the picture with its place and its texture corner into the global store and makes it
// visible there.
void MenuBaseScene::KeepBG() const {
  if (!BG || !BG->renderer->material.mainTexture) return;
  Global::bgSave->Save(*BG->object, 1);
  Global::bgSave->SetUV(BG->texRight, BG->texBottom);
  Global::bgSave->Visible();
}

// A running fade would still end with a Reset of the store, so the picture is saved only after it.
// The flag tells GotoNextScene to leave the store alone.
Task MenuBaseScene::CoBGSave() {
  while (bgFade_.IsRunning()) co_await NextFrame();
  isBGSaveOnScene_ = true;
  KeepBG();
  // The screen's own picture goes only once the copy has taken its place.
  if (BG && Global::bgSave->IsSave()) BG->object->Destroy();
}

// The old picture is kept before the new one is set, since the fade reveals the new one over that
// copy.
Task MenuBaseScene::CoChangeBGTexture() {
  while (bgFade_.IsRunning()) co_await NextFrame();
  KeepBG();
  SetBGTexture();
  BGFade();
}

void MenuBaseScene::BGFade() { bgFade_ = Run(CoBGFade()); }

Task MenuBaseScene::CoBGFade() {
  auto* fade = BG ? BG->Get<CMotion::Possession>() : nullptr;
  // Without a kept picture there is nothing to fade over, and the new one is simply there. The
  // store is emptied in either case.
  if (fade && Global::bgSave->IsSave()) co_await fade->CoPlay(0);
  Global::bgSave->Reset();
}

void MenuBaseScene::GotoNextScene(std::string_view sceneName, Change change) {
  // Only a picture saved by CoBGSave may go along to the next screen. The flag is cleared here, so
  // it counts for one change.
  if (!std::exchange(isBGSaveOnScene_, false)) Global::bgSave->Reset();
  // The name is copied because the task may outlive the text behind the view.
  Run(CoGotoNextScene(std::string(sceneName), change));
}

void MenuBaseScene::GotoNextScene(const Parameter::QuickMenu::SceneParameter& order) {
  if (!order.IsOrderSceneName())
    GotoNextScene("LobbyScene", {.request = Request::ReturnToTop});
  else
    GotoNextScene(ToText(order.orderSceneName), {.request = order.orderRequest, .isAsync = order.isAsync});
}

Task MenuBaseScene::CoLeave() {
  co_await CoCloseWindow();
  const auto& order = Global::quickMenu->sceneParameter;
  // An empty order leads to the top of the lobby, which fades in as well and therefore needs the
  // picture.
  if (!order.IsOrderSceneName() || FadesIn(ToText(order.orderSceneName))) co_await CoBGSave();
  GotoNextScene(order);
}

Task MenuBaseScene::CoGotoNextScene(std::string sceneName, Change change) {
  // The preparations come first, as they may themselves take many frames; the fade and the quick
  // menu are checked after them.
  co_await CoSceneChanging(sceneName, change.request);
  co_await Within(10, [this] { return !bgFade_.IsRunning() && !Global::quickMenu->IsBusy(); });
  ChangeScene(sceneName, change);
}

Task MenuBaseScene::CoSceneChanging(std::string sceneName, Request request) {
  // The destination is stored before anything is awaited, so it can be read while the music or the
  // news is loading.
  Global::quickMenu->sceneParameter.nextSceneName = sceneName;
  Global::quickMenu->sceneParameter.nextRequest = request;
  if (isReloadLobbyBgm_) {
    co_await CoPlayLobbyMusic();
    isReloadLobbyBgm_ = false;
  }
  if (sceneName == "LobbyScene" && request == Request::ReturnToTop) co_await CoUpdateLobbyNews(true);
}

void MenuBaseScene::GotoSaleScene(bool isChip) {
  GotoNextScene("LobbyCorranShopScene",
                {.request = isChip ? Request::DirectGotoChipSale : Request::DirectGotoItemSale});
}

void MenuBaseScene::ShowHeader(bool isShow) {
  if (uiHeader) uiHeader->Show(isShow);
}

void MenuBaseScene::UpdateHeader() {
  if (uiHeader) uiHeader->UpdateHeaderGauge();
}

void MenuBaseScene::ShowInfoButton(bool isShow, bool isRequireBlinkAnimation) {
  if (uiHeader) uiHeader->ShowInfoButton(isShow, isRequireBlinkAnimation);
}

void MenuBaseScene::SetGuideMessage(const std::string& assign) {
  if (LobbyGuide* guide = GetGuide()) guide->SetGuideMessage(assign);
}

void MenuBaseScene::SetGuideMessageDirect(const std::string& message) {
  if (LobbyGuide* guide = GetGuide()) guide->SetGuideMessageDirect(message);
}

void MenuBaseScene::ClearGuideMessage() {
  if (LobbyGuide* guide = GetGuide()) guide->ClearGuideMessage();
}

void MenuBaseScene::SetQuickMenuFooter() {
  // The quick menu is global and can hold these callbacks longer than the screen lives. The handle
  // turns them into calls without effect once the screen is gone.
  auto call = [self = HandleTo(this)](auto operation) {
    return [self, operation] {
      if (self) operation(*self);
    };
  };
  QuickMenu& menu = *Global::quickMenu;
  menu.HideFooterCallback = call([](MenuBaseScene& scene) {
    if (!scene.Footer || !scene.Footer->object->IsActiveSelf()) return;
    scene.Footer->object->SetActive(false);
    // Remembered so that the quick menu brings back only a footer that it has hidden itself, not
    // one that an interlude has switched off.
    scene.isFooterHidden_ = true;
  });
  menu.ShowFooterCallback = call([](MenuBaseScene& scene) {
    if (std::exchange(scene.isFooterHidden_, false)) scene.Footer->object->SetActive(true);
  });
  menu.DisableLayerCallback = call([](MenuBaseScene& scene) { scene.DisableUI(); });
  menu.EnableLayerCallback = call([](MenuBaseScene& scene) { scene.EnableUI(); });
}

void MenuBaseScene::CallMessage(const std::string& message, const Any& parameter) {
  // An order to change the scene goes past the purchase check and straight to the mailbox, so it
  // is kept even while a purchase swallows the other messages. The button for more points works
  // only while the screen listens.
  if (QuickMenu::IsSceneChangeMessage(message) || !MessageControlMenuBase(message, parameter, !presses.IsListening()))
    presses.Take(message, parameter);
}

bool MenuBaseScene::MessageControlMenuBase(const std::string& message, const Any& parameter, bool isDisable) {
  if (isOpRecovery_) return true;
  return !isDisable && message == "EXAction_Info" && OnOpRecoveryMessage(parameter);
}

bool MenuBaseScene::OnOpRecoveryMessage(const Any& parameter) {
  // With false the message goes on to the mailbox like an ordinary press.
  if (!dialogManager->IsPossibleOpen()) return false;
  isOpRecovery_ = true;
  // The message doesn't reach Presses::Take, which would otherwise reset the button.
  UIButton::ButtonReset(parameter);
  Run(CoRecoverOp());
  return true;
}

Task MenuBaseScene::CoRecoverOp() {
  using namespace ConsumeItemUtil;
  const bool hadMenu = Global::quickMenu->IsVisible();
  co_await CoPurchaseChargedOPRecoveryPoint(OPRecoveryPassUseCase::OPGauge, PURCHASE_CHARGE_ITEM_SCENE::RECVQUEST,
                                            ACShopItemOrUnpriced(PURCHASE_CHARGE_ITEM_TYPE::OPRECOVERY));
  if (hadMenu) Global::quickMenu->SetVisible(true);
  co_await NextFrame();  // the messages of this frame still belong to the purchase
  isOpRecovery_ = false;
}
