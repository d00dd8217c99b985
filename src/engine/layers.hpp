#pragma once
#include <cstdint>
#include <initializer_list>
#include <string_view>

// Layers group objects for cameras and for touch. An object has one layer number, a mask has a bit for each.
using LayerMask = uint32_t;

namespace Layers {
inline constexpr LayerMask None = 0, All = ~0u;

// What shows the 3D world. All other layers belong to the 2D UI.
LayerMask Solid();

int Number(std::string_view name);  // 0, the default layer, for an unknown name, which is reported once
LayerMask Mask(std::initializer_list<std::string_view> names);
inline LayerMask Bit(int layer) { return 1u << layer; }
}  // namespace Layers
