/*
 * Small steps shared by code that plays clips or changes the materials of several renderers at
 * once. The functions keep no state; they work on the player or the renderers that are passed in.
 */
#include "ui/helper.hpp"

#include "base/text.hpp"
#include "ui/frame.hpp"

ClipState* Helper::InterpolateAnimation(ClipPlayer& player, std::string_view nextAnimName, float frame, WrapMode wrap) {
  // 25 frames make a fade of half a second.
  ClipState* state = player.Play(nextAnimName, Frame::FrameToSecond(frame));
  if (!state) return nullptr;
  state->wrapMode = wrap == WrapMode::Once ? WrapMode::ClampForever : wrap;
  // Starts over even if this clip was already running.
  state->time = 0;
  return state;
}

bool Helper::IsAnimationPlaying(const ClipState* animState) {
  // A clamped clip may stay enabled after its end, so its time decides as well.
  return animState &&
         (animState->wrapMode == WrapMode::Loop || (animState->isEnabled && animState->time < animState->Length()));
}

MeshRenderer* Helper::SearchMaterial(const Renderers& renderers, std::string_view name) {
  // "Face (Instance)" is found as "Face"; the first match wins.
  for (MeshRenderer* renderer : renderers)
    if (Replace(renderer->material.name, " (Instance)", "") == name) return renderer;
  return nullptr;
}

void Helper::SetRenderOrder(const Renderers& renderers, int renderOrder) {
  for (MeshRenderer* renderer : renderers) renderer->material.renderQueue = renderOrder;
}

void Helper::SetRenderColor(const Renderers& renderers, Color color) {
  for (MeshRenderer* renderer : renderers) renderer->material.color = color;
}

void Helper::EnableRender(const Renderers& renderers, bool isEnabled) {
  for (MeshRenderer* renderer : renderers) renderer->Enabled(isEnabled);
}
