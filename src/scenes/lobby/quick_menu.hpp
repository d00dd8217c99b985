#pragma once
#include <functional>
#include <string>

#include "base/unbuilt.hpp"
#include "engine/any.hpp"
#include "engine/scene_object.hpp"
#include "framework/definitions/quick_menu.hpp"

class QuickMenu : public Component {
 public:
  ::Definition::QuickMenu::MenuState menuState = ::Definition::QuickMenu::MenuState::Close;
  bool isForceLock = false;  // stays locked whatever SetMessageLock says
  struct {
    bool isMessageLock = false;
  } sceneParameter;

  void StartQuickMenu() UNBUILT
  void UpdateQuickMenu() UNBUILT
  bool IsChangeScene() UNBUILT_RETURN(false) bool MessageControlQuickMenu(const std::string&, const Any&)
      UNBUILT_RETURN(false) void LateMessageControlQuickMenu() UNBUILT
  void CloseQuickMenu(std::function<void()>) UNBUILT
  void SetVisible(bool) UNBUILT
  void SetMessageLock(bool) UNBUILT
};
