#pragma once
#include "base/log.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"

// Stands for a screen that nobody has built yet, and says so.
class UnbuiltScene : public Scene {
 public:
  void CallStart() override { LogError("not built yet: " + Scenes::ActiveName()); }
  std::string StateText() const override { return "not built yet"; }
};
