#pragma once
#include <functional>

#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class CommHandler : public Component {
 public:
  void GotoTitleScene() UNBUILT
  void ShowCommErrorDialogYesNo(int /*code*/, std::function<void()> /*yes*/, std::function<void()> /*no*/) UNBUILT
  void OpenWindowLoading(float /*x*/, float /*y*/, std::function<void()>) UNBUILT
  void CloseWindowLoading(std::function<void()>) UNBUILT
};
