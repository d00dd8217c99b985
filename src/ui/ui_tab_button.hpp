/*
 * Switches pages on a click before UIButton handles it.
 */
#pragma once
#include <vector>

#include "ui/ui_button.hpp"

// Shows its page and hides the others.
class UITabButton : public UIButton {
 public:
  Handle<SceneObject> onTarget;
  std::vector<Handle<SceneObject>> offTargets;

  void OnClick() override {
    if (!bEnable) return;
    for (SceneObject* page : offTargets)
      if (page) page->SetActive(false);
    // Comes after the hiding, so the page stays visible even when offTargets names it too.
    if (onTarget) onTarget->SetActive(true);
    UIButton::OnClick();
  }
};
