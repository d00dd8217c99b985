/*
 * A set of ages drives what is drawn: an effect runs while its age is below its limit. Ask,
 * Accept, End and ShowVertical only choose the arrow and reset ages, and OnLateFrame turns the
 * ages into positions, sizes and alpha. The initial ages already stand at or past their limits, so
 * nothing shows before the first call. While the world is paused the step is 0 and everything
 * holds its place.
 */
#include "battle/hud/key_prompt.hpp"

#include <algorithm>
#include <cmath>

#include "battle/game_system.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"

namespace {
constexpr float SlideSeconds = 0.68f, RestSeconds = 0.78f, RingSeconds = 0.37f, ResultSeconds = 0.68f;
constexpr Color Opened{1, 1, 0.95f}, Alert{1, 0, 0}, Accepted{0.6f, 0.8f, 1}, Won{0, 1, 1}, Lost{1, 0, 0};
constexpr Color Signal{1, 0.92f, 0.4f};  // white would be drawn as dark as a frame

Mesh ArrowMesh() {  // to the right, in the plane of the screen
  Mesh mesh;
  mesh.vertices = {{-70, 18, 0}, {-70, -18, 0}, {10, 18, 0}, {10, -18, 0}, {10, 50, 0}, {10, -50, 0}, {80, 0, 0}};
  mesh.colors.assign(mesh.vertices.size(), Signal);
  // The first two triangles make the shaft out of points 0 to 3, the last one the head out of 4 to
  // 6.
  mesh.triangles = {0, 1, 2, 2, 1, 3, 4, 5, 6};
  return mesh;
}
}  // namespace

void KeyPrompt::OnBuilt() {
  mist_->mesh = Mesh::Grid(3, 2);  // as wide as the widest screen
  mist_->object->localScale = {Global::SCREEN_W, Global::SCREEN_H, 1};
  mist_->Enabled(false);
  ring_->mesh = Mesh::Ring(0.4f, 0.5f, {1, 1, 1, 0}, {});
  // The ring's z becomes y, which lays it in the plane of the screen.
  for (Vec3& vertex : ring_->mesh.vertices) vertex = {vertex.x, vertex.z, 0};
  ring_->Enabled(false);
  arrow_->mesh = ArrowMesh();
  arrow_->Enabled(false);
}

void KeyPrompt::Ask(std::optional<Direct> direct, float seconds) {
  shown_ = !direct ? Arrow::Both : *direct == Direct::Left ? Arrow::Left : Arrow::Right;
  age_ = ringAge_ = alertAge_ = 0;
  // alertSeconds_ is 0 before the first question and again after End, so the opening flash comes
  // once for a series of questions.
  if (alertSeconds_ == 0) Flash(Opened, 0.2f);  // the first one
  alertSeconds_ = seconds;
}
void KeyPrompt::Accept() {
  shown_ = Arrow::None;
  ringAge_ = 0;
  Flash(Accepted);
}
void KeyPrompt::End(bool isWon) {
  if (isWon) Accept();  // the last answer
  shown_ = Arrow::None;
  // This has to follow Accept, which starts the ring and the flash of the last answer. Zero
  // seconds stop the reddening and make the next Ask a first one again.
  alertSeconds_ = resultAge_ = 0;
  if (!isWon) Flash(Lost);
  result_->text = isWon ? "Success!" : "Failed";
  result_->color = isWon ? Won : Lost;
  result_->characterSize = 2;
  result_->object->SetActive(true);
}

void KeyPrompt::Flash(Color color, float seconds) {
  flashColor_ = color;
  flashSeconds_ = seconds;
  flashAge_ = 0;
}

void KeyPrompt::ShowVertical(bool isShown) {
  isVertical_ = isShown;
  verticalAge_ = 0;
}

void KeyPrompt::OnLateFrame() {
  const float seconds = GameSystem::IsWorldPaused() ? 0 : Clock::Delta();
  MoveArrow(seconds);

  // A flash covers the alert, but the alert's age runs on beneath it, so the red returns as strong
  // as it would have been. An alert needs an age below alertSeconds_, which also rules out a
  // division by zero. After 2 of 4 seconds its alpha is 0.35 * 0.5 = 0.175.
  const bool isFlash = flashAge_ < flashSeconds_, isAlert = !isFlash && alertAge_ < alertSeconds_;
  mist_->Enabled(isFlash || isAlert);
  mist_->material.color = isAlert ? Alert : flashColor_;
  mist_->material.color.a = 0.35f * (isAlert ? alertAge_ / alertSeconds_ : flashAge_ / flashSeconds_);
  alertAge_ += seconds;
  flashAge_ += seconds;

  ring_->Enabled(ringAge_ < RingSeconds);
  ringAge_ += seconds;
  // The square makes the ring start slowly: at half its time it has covered a quarter of the way,
  // 112 + 1232 / 4 = 420.
  const float size = Lerp(112, 1344, ringAge_ * ringAge_ / (RingSeconds * RingSeconds));
  if (ring_->IsEnabled()) ring_->object->localScale = {size, size, 1};
  ring_->material.color.a = 0.5f * (1 - ringAge_ / RingSeconds);

  if (!result_->object->IsActiveSelf()) return;
  resultAge_ += seconds;
  result_->object->localPosition = {Lerp(-60, 60, resultAge_ / ResultSeconds), 120, 0};
  // Opaque for the first half of the slide, then fading to nothing in the second.
  result_->color.a = std::min(2 * (1 - resultAge_ / ResultSeconds), 1.0f);
  if (resultAge_ >= ResultSeconds) result_->object->SetActive(false);
}

void KeyPrompt::MoveArrow(float seconds) {
  age_ += seconds;
  // This age follows the game's speed, so the second of waiting lasts longer in slow motion. age_
  // doesn't.
  verticalAge_ += seconds * GameSystem::GetGameSpeed();
  const bool isVertical = isVertical_ && verticalAge_ >= 1 && shown_ == Arrow::None;
  arrow_->Enabled(shown_ != Arrow::None || isVertical);
  if (!arrow_->IsEnabled()) return;
  SceneObject& arrow = *arrow_->object;
  // Undoes the alpha that the fade below left in an earlier frame.
  arrow_->material.color = {};
  if (shown_ == Arrow::Both || isVertical) {  // it swings
    const float phase = (isVertical ? verticalAge_ : age_) * 18, way = std::sin(phase) * 40;
    arrow.localPosition = isVertical ? Vec3{0, way, 0} : Vec3{way, 0, 0};
    // The cosine is the direction in which the sine moves, so the arrow turns round at each end of
    // its swing and points where it is going.
    arrow.localRotation = Quat::Euler({0, 0, (isVertical ? 90.0f : 0.0f) + (std::cos(phase) < 0 ? 180.0f : 0.0f)});
    return;
  }
  // One round takes 0.68 + 0.78 = 1.46 seconds. The arrow slides from -200 to 100, mirrored for
  // the left, then stays and fades out within the first three quarters of the rest.
  const float now = std::fmod(age_, SlideSeconds + RestSeconds), side = shown_ == Arrow::Left ? -1 : 1;
  arrow.localRotation = Quat::Euler({0, 0, shown_ == Arrow::Left ? 180.0f : 0.0f});
  arrow.localPosition = {side * Lerp(-200, 100, std::min(now / SlideSeconds, 1.0f)), 0, 0};
  if (now > SlideSeconds) arrow_->material.color.a = std::max(1 - (now - SlideSeconds) / (RestSeconds * 0.75f), 0.0f);
}
