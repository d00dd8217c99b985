/*
 * Gathers the mesh renderers below an object and treats them as one: visibility, colour and moving
 * textures. ManualInit fills renderers_ and moving_ and works only once; Add brings in further
 * parts. The setters keep their values in color_ and tint_, from which Colour works out each
 * material afresh, so neither setter undoes the other.
 */
#include "battle/effects/render_info.hpp"

#include <cmath>

#include "base/change.hpp"
#include "definitions/calc.hpp"
#include "ui/helper.hpp"

void RenderInfo::ManualInit() {
  if (!Once(isInitialized_)) return;
  m_AvalableScale = m_Scale + (m_ScaleRange > 0 ? Calc::GetFRandom(-m_ScaleRange, m_ScaleRange) : 0);
  for (auto& child : object->Children())
    if (child->name.find("MeshRoot_") != std::string::npos) {
      // Only the first matching child is scaled.
      child->localScale *= m_AvalableScale;
      break;
    }
  const auto renderers = object->GetAllBelow<MeshRenderer>(true);
  for (MeshRenderer* renderer : renderers) {
    renderers_.emplace_back(renderer);
    if (renderer->material.name.find("_A") != std::string::npos) renderer->material.renderQueue = Material::Transparent;
  }
  // moving_ keeps pointers into textures, so that list must stay unchanged from here on.
  for (const MovingTexture& texture : textures)
    if (MeshRenderer* renderer = Helper::SearchMaterial(renderers, texture.material))
      moving_.push_back({renderer, &texture});
  KeepOneDecoration();
}

void RenderInfo::Add(SceneObject& part) {
  for (MeshRenderer* renderer : part.GetAllBelow<MeshRenderer>(true)) renderers_.emplace_back(renderer);
}

// Of those that stand for each other on a map.
void RenderInfo::KeepOneDecoration() {
  std::vector<MeshRenderer*> decorations;
  for (auto& renderer : renderers_)
    if (renderer->object->name.find("rand_") != std::string::npos) decorations.push_back(renderer);
  if (decorations.empty()) return;
  // Both ends can be drawn: three decorations give 0 to 2.
  const int kept = Calc::GetIRandom(0, static_cast<int>(decorations.size()) - 1);
  for (auto* decoration : decorations) decoration->Enabled(decoration == decorations[static_cast<std::size_t>(kept)]);
}

void RenderInfo::OnFixedStep() {
  if (moving_.empty() || (pause && GameSystem::IsPaused(*pause))) return;
  for (auto& [renderer, texture, step] : moving_) {
    if (!renderer) continue;
    Vec2& offset = renderer->material.textureOffset;
    if (texture->steps.empty()) {
      // fmod keeps the sign: 0.9 + 0.2 becomes 0.1, and -0.9 - 0.2 becomes -0.1.
      offset = {std::fmod(offset.x + texture->speed.x, 1.0f), std::fmod(offset.y + texture->speed.y, 1.0f)};
    } else {
      // Shows the current step before moving on, so step 0 is seen first.
      offset = texture->steps[step];
      step = (step + 1) % texture->steps.size();
    }
  }
}

void RenderInfo::EnableRender(bool isVisible) {
  for (auto& renderer : renderers_)
    if (renderer) renderer->Enabled(isVisible);
}
void RenderInfo::SetRenderColor(Color color) {
  color_ = color;
  Colour();
}
void RenderInfo::Tint(std::string_view word, Color color, Color light) {
  tint_ = {word, color, light};
  Colour();
}
void RenderInfo::Colour() {
  for (auto& renderer : renderers_) {
    if (!renderer) continue;
    Material& material = renderer->material;
    // An empty word would be found in every name, hence the check.
    const bool isTinted = !tint_.word.empty() && material.name.find(tint_.word) != std::string::npos;
    material.color = isTinted ? color_ * tint_.color : color_;
    if (isTinted) material.colors["_BlendColor"] = color_ * tint_.light;
  }
}
