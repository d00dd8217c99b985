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

Task QuestResultUtility::CoFadeAnimation(Handle<SceneObject> root, float seconds, bool isFadeIn) {
  for (float time = 0; root && time < seconds; time += Clock::Delta()) {
    SetAlpha(*root, isFadeIn ? time / seconds : 1 - time / seconds);
    co_await NextFrame();
  }
  if (root) SetAlpha(*root, isFadeIn ? 1 : 0);
}

// In steps of frames, however long they are.
Task QuestResultUtility::CoWindowSlideAnimation(Handle<SceneObject> window, bool isSlideIn, Slide slide) {
  constexpr float speed = 1.53f, acceleration = 9.8f;
  if (slide.wait > 0) co_await Seconds(slide.wait);
  const float start = isSlideIn ? -slide.distance : 0, end = start + slide.distance, step = speed * slide.speedScale;
  const Vec3 rest = window ? window->localPosition : Vec3();
  for (float place = start, velocity = 0; window && place < end;) {
    place = std::min(place + velocity * step, end);
    velocity += step * acceleration;
    window->localPosition = rest + Vec3{place, 0, 0};
    const float way = (place - start) / slide.distance;
    SetAlpha(*window, isSlideIn ? way : 1 - way);
    co_await NextFrame();
  }
}
