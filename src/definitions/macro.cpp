/*
 * Rounds numbers and fits 2D layouts to the current screen size.
 */
#include "definitions/macro.hpp"

#include <algorithm>
#include <cmath>

#include "engine/application.hpp"
#include "engine/layers.hpp"
#include "engine/scene_object.hpp"

namespace Typedefine::Macro {
double Round(double num, int decimals) {
  if (std::abs(num) >= 1e16) return num;  // has no decimals, and the product might not be exact
  double power = std::pow(10.0, decimals);
  return std::round(num * power) / power;
}

// The tighter side decides: 1920 by 1080 on 1280 by 1024 gives 1920 / 1280 = 1.5.
float Ratio2D(int baseW, int baseH) {
  auto width = static_cast<float>(Screen::Width()), height = static_cast<float>(Screen::Height());
  float layout = static_cast<float>(baseH) / static_cast<float>(baseW);
  return layout >= height / width ? static_cast<float>(baseH) / height : static_cast<float>(baseW) / width;
}

// On a screen taller than the layout the height grows in proportion: 1920 by 1080 on 4:3 counts as
// 1440 units, so the scale is 2 / 1440. Only an object on a solid layer is moved to Basis2D.
void WORLD_2D_MAT(SceneObject* object, int baseW, int baseH) {
  float layout = static_cast<float>(baseH) / static_cast<float>(baseW);
  float screen = static_cast<float>(Screen::Height()) / static_cast<float>(Screen::Width());
  float scale = 2 / std::trunc(std::max(layout, screen) / layout * static_cast<float>(baseH));
  object->localScale = {scale, scale, scale};
  if (Layers::Bit(object->layer) & Layers::Solid()) object->Layer(Layers::Number("Basis2D"));
}
}  // namespace Typedefine::Macro
