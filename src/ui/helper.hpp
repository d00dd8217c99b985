#pragma once
#include <string_view>
#include <vector>

#include "engine/clip_player.hpp"
#include "engine/render.hpp"

// Common steps with clips and materials.
namespace Helper {
// Fades to a clip from its start, over a number of frames of a 50th of a second. A clip that plays once holds its last
// pose. None for an unknown name.
ClipState* InterpolateAnimation(ClipPlayer& player, std::string_view nextAnimName, float frame, WrapMode wrap);
bool IsAnimationPlaying(const ClipState* animState);  // one that repeats always does

// Those of a whole model are object->GetAllBelow<MeshRenderer>(true).
using Renderers = std::vector<MeshRenderer*>;
// Whose material has that name. A renderer's own copy is named with the suffix " (Instance)".
MeshRenderer* SearchMaterial(const Renderers& renderers, std::string_view name);
void SetRenderOrder(const Renderers& renderers, int renderOrder);
void SetRenderColor(const Renderers& renderers, Color color);
void EnableRender(const Renderers& renderers, bool isEnabled);  // for models to come that hide while they stay in place
}  // namespace Helper
