/*
 * Moves whole windows in and out by writing the alpha of the sprites and texts below a root, one
 * step a frame. Both animations test their Handle in each round, so a window that is destroyed
 * meanwhile just ends them.
 */
#include "scenes/quest/result/result_popup.hpp"

#include <algorithm>

#include "content/text_database.hpp"
#include "engine/clock.hpp"

namespace {
void SetAlpha(const SceneObject& root, float alpha) {
  for (auto* sprite : root.GetAllBelow<Sprite>(true)) sprite->color.a = alpha;
  for (auto* text : root.GetAllBelow<TextMesh>(true)) text->color.a = alpha;
}
}  // namespace

void GoOnButton::OnWake() {
  UICommonButton::OnWake();
  LeadsOn(*this);
  title->text = Contents::Text::Database::GetString_UI("questresult_rematch_next_button_title");
}

Task QuestResultUtility::CoFadeAnimation(Handle<SceneObject> root, float seconds) {
  for (float time = 0; root && time < seconds; time += Clock::Delta()) {
    SetAlpha(*root, 1 - time / seconds);
    co_await NextFrame();
  }
  // The loop ends before its rate reaches 1, so the last trace is taken away here.
  if (root) SetAlpha(*root, 0);
}

// In steps of frames, however long they are.
Task QuestResultUtility::CoWindowSlideAnimation(Handle<SceneObject> window) {
  constexpr float distance = 960, step = 1.53f, acceleration = 9.8f;
  const Vec3 rest = window ? window->localPosition : Vec3();
  // Each frame adds 1.53 * 9.8 = 14.99 to the velocity. The window stands at -960 with alpha 0 for
  // the first frame, and reaches its rest with alpha 1 in the tenth.
  for (float place = -distance, velocity = 0; window && place < 0;) {
    place = std::min(place + velocity * step, 0.0f);
    velocity += step * acceleration;
    window->localPosition = rest + Vec3{place, 0, 0};
    SetAlpha(*window, 1 + place / distance);
    co_await NextFrame();
  }
}
