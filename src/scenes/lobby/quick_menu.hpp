#pragma once
#include <functional>
#include <string>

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
  void SetMessageLock(bool) UNBUILT
};
