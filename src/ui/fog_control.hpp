#pragma once
#include <cstdint>

// The fog of the field maps, which the content names by the map's number and type.
namespace FogControl {
void SetFog(uint32_t id, uint32_t type);  // without such an entry there is none
void ResetFog();
}  // namespace FogControl
