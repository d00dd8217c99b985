#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "base/date_time.hpp"
#include "base/event.hpp"
#include "definitions/quick_menu.hpp"
#include "definitions/scene_request.hpp"
#include "engine/any.hpp"
#include "engine/layers.hpp"
#include "engine/scene_object.hpp"
#include "model/quick_menu.hpp"

struct QuickMenuEntry;

// The menu at the bottom of all lobby screens. It opens lists of what the player can do, orders the screen that is
// there to leave for the chosen one, and marks what is new. It outlives the screens.
class QuickMenu : public Component {
 public:
  using Scene = ::Definition::Scene::Name;
  using Request = ::Definition::Scene::Request;

  ::Definition::QuickMenu::MenuState menuState = ::Definition::QuickMenu::MenuState::Close;
  bool isForceLock = false;           // stays locked whatever SetMessageLock says
  bool isActiveMissionButton = true;  // with the buttons for orders and deliveries
  Parameter::QuickMenu::SceneParameter sceneParameter;

  // What is marked. Whoever learns news of one of these writes it here; the marks follow.
  Parameter::QuickMenu::UIParameter uiParameter;
  void UpdateQuickMenuParameter(Parameter::QuickMenu::UIParameter marks);  // all that the server tells
  void UpdateLaboratory(bool hasNewChips) { uiParameter.isChipLaboratory = hasNewChips; }
  void UpdateLinkageExp(bool isFull) { uiParameter.isLinkageExp = isFull; }

  // Of the screen that is there.
  std::function<void()> HideFooterCallback, ShowFooterCallback, DisableLayerCallback, EnableLayerCallback;

  void OpenQuickMenu(const std::function<void()>& callback = nullptr);
  void CloseQuickMenu();
  void CloseLists() { ShowLists(false); }  // the bar stays
  void SetVisible(bool isVisible);         // never where the game is played
  bool IsVisible() const { return isVisible_; }
  float Top() const;  // up to which its controls lie over the screen, in pixels from the lower edge
  void SetCharacterChangeButton(bool isShown);
  bool IsBusy() const { return refresh_.IsRunning() || news_.IsRunning(); }

  // While it is locked it neither opens nor orders anything.
  void SetMessageLock(bool isLocked);

  // An order to leave for another screen. The screen that is there gets one message, with its input off, and either
  // leaves as sceneParameter says or cancels the order, which gives the input back.
  static bool IsSceneChangeMessage(std::string_view message) { return message == "UIReturnToLobbyButton"; }
  void SetGotoScene(Scene scene, Request request) {
    sceneParameter.orderSceneName = scene;
    sceneParameter.orderRequest = request;
  }
  void CancellOrder();

  // What every scene does with it.
  void StartQuickMenu();
  void UpdateQuickMenu();
  bool IsChangeScene();  // the screen has to be told now that it should leave
  bool MessageControlQuickMenu(const std::string& message, const Any& parameter);

  void OnBuilt() override;

 private:
  struct Parts;

  bool IsOfScreen(const Any& parameter) const;  // the button that has sent the message
  Task CoRefresh();
  Task CoShowNews();
  static Task CoRefuseCostumes();
  void Choose(const QuickMenuEntry& entry);
  void ShowBar(bool isShown);
  void ShowLists(bool isShown);
  void ShowSelected();
  void ShowMarks();

  Ref<Parts> parts_;
  bool isVisible_ = false;
  bool isLeaveTold_ = false;         // the screen has got its message
  bool wasUrgentAnnounced_ = false;  // by the last news
  DateTime lastNews_;
  LayerMask layersBefore_ = 0;  // what reacted to touch before a list covered the screen
  Ticket refresh_, news_;
};
