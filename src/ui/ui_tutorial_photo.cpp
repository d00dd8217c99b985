/*
 * Replaces name and texture together, so a null texture clears the earlier one.
 */
#include "ui/ui_tutorial_photo.hpp"

#include "definitions/global.hpp"

void UITutorialPhoto::Show(const std::string& name, Texture* texture) {
  renderer->material.name = name;
  renderer->material.mainTexture = texture;
  SetUV(0, 0, Global::BG_W, Global::BG_H);
}
