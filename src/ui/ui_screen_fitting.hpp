#pragma once
#include "definitions/macro.hpp"
#include "engine/application.hpp"
#include "engine/scene_object.hpp"
#include "framework/app/global.hpp"

// Makes its object as large as the screen.
class UIScreenFitting : public Component {
 public:
  void OnFirstFrame() override {
    float ratio = Typedefine::Macro::Ratio2D(Global::W, Global::H);
    object->localScale.x = ratio * static_cast<float>(Screen::Width());
    object->localScale.y = ratio * static_cast<float>(Screen::Height());
  }
};
