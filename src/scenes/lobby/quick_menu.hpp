#pragma once
#include <functional>
#include <string>

#include "base/unbuilt.hpp"
#include "engine/any.hpp"
#include "engine/scene_object.hpp"

class QuickMenu : public Component {
 public:
  struct {
    bool isMessageLock = false;
  } sceneParameter;

  void StartQuickMenu() UNBUILT
  void UpdateQuickMenu() UNBUILT
  bool IsChangeScene() UNBUILT_RETURN(false) bool MessageControlQuickMenu(const std::string&, const Any&)
      UNBUILT_RETURN(false) void LateMessageControlQuickMenu() UNBUILT
  void CloseQuickMenu(std::function<void()>) UNBUILT
  void SetMessageLock(bool) UNBUILT
};
