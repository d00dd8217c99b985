#include "battle/effects/render_info.hpp"

#include "definitions/calc.hpp"

void RenderInfo::ManualInit() {
  if (std::exchange(isInitialized_, true)) return;
  m_AvalableScale = m_Scale + (m_ScaleRange > 0 ? Calc::GetFRandom(-m_ScaleRange, m_ScaleRange) : 0);
  for (auto* renderer : object->GetAllBelow<MeshRenderer>(true)) renderers_.push_back(renderer);
}

void RenderInfo::EnableRender(bool isVisible) {
  for (auto& renderer : renderers_)
    if (renderer) renderer->Enabled(isVisible);
}
void RenderInfo::SetRenderColor(Color color) {
  for (auto& renderer : renderers_)
    if (renderer) renderer->material.color = color;
}
