/*
 * Scales its object by the screen's width and height in pixels, with one common ratio for both
 * axes.
 */
#include "ui/ui_screen_fitting.hpp"

#include "definitions/global.hpp"
#include "definitions/macro.hpp"
#include "engine/application.hpp"

void UIScreenFitting::OnFirstFrame() {
  float ratio = Typedefine::Macro::Ratio2D(Global::W, Global::H);
  object->localScale.x = ratio * static_cast<float>(Screen::Width());
  object->localScale.y = ratio * static_cast<float>(Screen::Height());
}
