#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "base/event.hpp"
#include "base/unbuilt.hpp"
#include "definitions/quick_menu.hpp"
#include "engine/any.hpp"
#include "engine/scene_object.hpp"
#include "model/quick_menu.hpp"

class QuickMenu : public Component {
 public:
  ::Definition::QuickMenu::MenuState menuState = ::Definition::QuickMenu::MenuState::Close;
  bool isForceLock = false;  // stays locked whatever SetMessageLock says
  Parameter::QuickMenu::SceneParameter sceneParameter;

  // Of the screen that is there.
  std::function<void()> HideFooterCallback, ShowFooterCallback, DisableLayerCallback, EnableLayerCallback;
  Event<bool> OnMessageLockUpdated;

  void StartQuickMenu() UNBUILT
  bool IsBusy() const UNBUILT_RETURN(false);
  void UpdateQuickMenu() UNBUILT
  bool IsChangeScene() UNBUILT_RETURN(false);
  bool MessageControlQuickMenu(const std::string&, const Any&) UNBUILT_RETURN(false);
  void LateMessageControlQuickMenu() UNBUILT
  void OpenQuickMenu(std::function<void()>) UNBUILT
  void CloseQuickMenu(std::function<void()>) UNBUILT
  void SetVisible(bool) UNBUILT
  void UpdateLaboratory(bool /*hasNewChips*/) UNBUILT
  void UpdateLinkageExp(bool /*isFull*/) UNBUILT
  void SetMessageLock(bool) UNBUILT

  // An order to leave for another screen. The screen that is there gets one message, with its input off, and either
  // leaves as sceneParameter says or cancels the order, which gives the input back.
  static bool IsSceneChangeMessage(std::string_view message) { return message == "UIReturnToLobbyButton"; }
  void SetGotoScene(::Definition::Scene::Name scene, ::Definition::Scene::Request request) {
    sceneParameter.orderSceneName = scene;
    sceneParameter.orderRequest = request;
  }
  void GetOrderScene(::Definition::Scene::Name& scene, ::Definition::Scene::Request& request) const {
    scene = sceneParameter.orderSceneName;
    request = sceneParameter.orderRequest;
  }
  void CancellOrder() {
    SetGotoScene(::Definition::Scene::Name::None, ::Definition::Scene::Request::None);
    sceneParameter.isMessageLock = false;
    if (EnableLayerCallback) EnableLayerCallback();
  }
  void SetWaitUpdateFLg(bool) UNBUILT  // true: a refresh of the marks that is due waits
};
