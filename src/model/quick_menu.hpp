#pragma once
#include <string>

#include "framework/definitions/scene.hpp"

namespace Parameter::QuickMenu {
// Which screen the player has ordered from the quick menu, and where the game goes and is.
struct SceneParameter {
  using Request = Definition::Scene::Request;

  Definition::Scene::Name orderSceneName = Definition::Scene::Name::None;
  Request orderRequest = Request::None;
  std::string nextSceneName;
  Request nextRequest = Request::None;
  std::string nowSceneName;
  Request nowRequest = Request::None;
  bool isAsync = false, isCheckPoint = false;  // of the order
  bool isMessageLock = false;                  // a dialog or a message holds the menu

  bool IsOrderSceneName() const { return orderSceneName != Definition::Scene::Name::None; }
  bool IsChange() const { return IsOrderSceneName() && !isMessageLock; }  // the screen has to leave now
};
}  // namespace Parameter::QuickMenu
