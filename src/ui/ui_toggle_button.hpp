#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/ui_2d.hpp"

// A check box. A click switches it and sends the scene the name of its object with the new state as a bool.
class UIToggleButton : public UIClick2D {
 public:
  Child<SceneObject> ToggleOnObject{this, "On", [](SceneObject& mark) {
                                      mark.GetOrAdd<TextMesh>()->text = "✓";
                                      mark.SetActive(false);
                                    }};
  Child<SceneObject> ToggleOffObject{this, "Off"};
  bool manualMode = false;  // clicks do nothing: its owner switches it
  bool bEnable = true;      // otherwise it can only be off

  bool IsToggleON() const { return ToggleOnObject->IsActiveSelf(); }
  void ToggleOn(bool on) { Reset(on && bEnable); }

  using UIClick2D::Reset;
  void Reset(bool toggle);  // as it is told, even while it is disabled
  void OnClick() override;
};
