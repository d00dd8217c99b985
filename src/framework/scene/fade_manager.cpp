/*
 * Keeps the fade masks by order number and fits them to the screen. OnWake registers the default
 * masks and starts the monitor, whose callback, FollowScreen, resizes those still marked
 * IsAutoScreenSize.
 */
#include "framework/scene/fade_manager.hpp"

#include "definitions/global.hpp"
#include "definitions/macro.hpp"
#include "engine/application.hpp"
#include "framework/platform/binding.hpp"

void FadeManager::OnWake() {
  for (int order = 0; order < DefaultFades; ++order) CreateFade(order, defaultFadeObjects_[order]->object);
  Run(monitor_.CoResolutionMonitor([this] { FollowScreen(); }));
}

void FadeManager::FollowScreen() {
  Typedefine::Macro::WORLD_2D_MAT(object, Global::W, Global::H);
  for (auto& [order, fade] : fadeOrder_)
    if (fade->IsAutoScreenSize) SetScale(order, true);
}

void FadeManager::CreateFade(int order, SceneObject* fade) {
  fade->Parent(layer_);
  // Registering an order again replaces its entry; the earlier object isn't destroyed here.
  fadeOrder_[order] = fade->GetOrAdd<FadeObject>();
  SetScale(order, true);
}

void FadeManager::DeleteFade(int order) {
  // An unknown order throws here, in at(), before anything is destroyed.
  Fade(order).object->Destroy();
  fadeOrder_.erase(order);
}

void FadeManager::SetScale(int order, Vec3 scale) {
  Fade(order).object->localScale = scale;
  Fade(order).IsAutoScreenSize = false;
}

void FadeManager::SetScale(int order, bool isAutoScreenSize) {
  // GetSafeArea gives the full screen's height, so the last two factors cancel out.
  float ratio = Typedefine::Macro::Ratio2D(Global::W, Global::H) * Screen::Height() / Binding::GetSafeArea().height;
  Vec3& scale = Fade(order).object->localScale;
  scale = {ratio * Screen::Width(), ratio * Screen::Height(), scale.z};
  Fade(order).IsAutoScreenSize = isAutoScreenSize;
}
