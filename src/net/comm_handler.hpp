#pragma once
#include <functional>

#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class CommHandler : public Component {
 public:
  void GotoTitleScene() UNBUILT
  void CloseWindowLoading(std::function<void()>) UNBUILT
};
