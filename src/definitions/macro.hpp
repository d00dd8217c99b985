#pragma once

class SceneObject;

namespace Typedefine::Macro {
// Keeps a value within limits. The lower one is tested first, and a NaN counts as below it.
template <class T>
T MINMAX(T num, T min, T max) {
  if (!(num >= min)) return min;
  return num > max ? max : num;
}

// Halves away from zero.
double Round(double num, int decimals = 0);

// Units of a layout per pixel of the screen, when the layout just fits into it.
float Ratio2D(int baseW, int baseH);
// Scales the root of a 2D layout so that the screen is two world units high.
void WORLD_2D_MAT(SceneObject* object, int baseW, int baseH);
}  // namespace Typedefine::Macro
