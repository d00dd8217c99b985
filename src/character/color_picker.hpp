#pragma once
#include "base/unbuilt.hpp"
#include "engine/math.hpp"

namespace ColorPicker {
enum eHsvKind { eBody };

inline Color MagCalcRGB(int /*x*/, int /*y*/, int /*saturation*/, eHsvKind) UNBUILT_RETURN({})
}  // namespace ColorPicker
