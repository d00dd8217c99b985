#pragma once
#include <string_view>

#include "engine/clip_player.hpp"
#include "engine/render.hpp"

// Common steps with clips and materials.
namespace Helper {
// Fades to a clip from its start, over a number of frames of a 50th of a second. A clip that plays once holds its last
// pose. None for an unknown name.
ClipState* InterpolateAnimation(ClipPlayer& player, std::string_view nextAnimName, float frame, WrapMode wrap);
bool IsAnimationPlaying(const ClipState* state);

// By its name; a renderer's own copy of a material is named with the suffix " (Instance)".
Material* SearchMaterial(const std::vector<MeshRenderer*>& renderers, std::string_view name);

// Of everything on the object and below.
void SetRenderOrder(SceneObject& object, int renderOrder);
void SetRenderColor(SceneObject& object, Color color);
void EnableRender(SceneObject& object, bool isEnabled);
}  // namespace Helper
