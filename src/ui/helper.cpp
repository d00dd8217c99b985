#include "ui/helper.hpp"

#include "base/text.hpp"
#include "ui/frame.hpp"

ClipState* Helper::InterpolateAnimation(ClipPlayer& player, std::string_view nextAnimName, float frame, WrapMode wrap) {
  ClipState* state = player.Play(nextAnimName, Frame::FrameToSecond(frame));
  if (!state) return nullptr;
  state->wrapMode = wrap == WrapMode::Once ? WrapMode::ClampForever : wrap;
  state->time = 0;
  return state;
}

bool Helper::IsAnimationPlaying(const ClipState* state) {
  if (!state) return false;
  if (state->wrapMode == WrapMode::Loop) return true;
  return state->isEnabled && state->time < state->Length();
}

Material* Helper::SearchMaterial(const std::vector<MeshRenderer*>& renderers, std::string_view name) {
  for (MeshRenderer* renderer : renderers)
    if (renderer->material.name == name || Replace(renderer->material.name, " (Instance)", "") == name)
      return &renderer->material;
  return nullptr;
}

void Helper::SetRenderOrder(SceneObject& object, int renderOrder) {
  for (auto* renderer : object.GetAllBelow<MeshRenderer>(true)) renderer->material.renderQueue = renderOrder;
}

void Helper::SetRenderColor(SceneObject& object, Color color) {
  for (auto* renderer : object.GetAllBelow<MeshRenderer>(true)) renderer->material.colors["_Color"] = color;
}

void Helper::EnableRender(SceneObject& object, bool isEnabled) {
  for (auto* renderer : object.GetAllBelow<MeshRenderer>(true)) renderer->Enabled(isEnabled);
}
