/*
 * Fades a coloured mask: Start stores the settings and shows the first picture, then OnFrame
 * counts down the wait and moves the alpha. Fading in clears the mask away, fading out covers the
 * screen and leaves it covered. MaskOn and MaskOff switch at once and stop a running fade without
 * calling its callback.
 */
#include "framework/scene/fade_object.hpp"

#include <algorithm>

#include "engine/clock.hpp"
#include "ui/sprite.hpp"

namespace {
constexpr double TIME_DEFAULT_FADE = 0.3;
}

void FadeObject::OnBuilt() {
  sprite_ = object->GetOrAdd<Sprite>();
  object->SetActive(false);
}

void FadeObject::Show(Color color, Texture* texture) {
  sprite_->ChangeColor(color);
  object->GetOrAdd<MeshRenderer>()->material.mainTexture = texture;
}

void FadeObject::MaskOn(Color color, Texture* texture) {
  Show(color, texture);
  isFading_ = false;
  object->SetActive(true);
}

void FadeObject::MaskOff() {
  Show({0, 0, 0, 0}, nullptr);
  isFading_ = false;
  object->SetActive(false);
}

void FadeObject::Fadein(Color color, double sec, double wait, Texture* texture, FadeEndedMethod ended) {
  Start(true, color, sec, wait, texture, std::move(ended));
}

void FadeObject::Fadeout(Color color, double sec, double wait, Texture* texture, FadeEndedMethod ended) {
  Start(false, color, sec, wait, texture, std::move(ended));
}

void FadeObject::Start(bool isFadeIn, Color color, double sec, double wait, Texture* texture, FadeEndedMethod ended) {
  color_ = color;
  isFadeIn_ = isFadeIn;
  isFading_ = true;
  // Zero or less falls back to the default, which also keeps the division in OnFrame valid.
  sec_ = sec > 0 ? sec : TIME_DEFAULT_FADE;
  elapsed_ = 0;
  wait_ = wait;
  ended_ = std::move(ended);
  Show({color.r, color.g, color.b, isFadeIn ? color.a : 0}, texture);
  object->SetActive(true);
}

void FadeObject::OnFrame() {
  if (!isFading_) return;
  wait_ -= Clock::Delta();
  if (wait_ > 0) return;
  elapsed_ += Clock::Delta();
  float progress = static_cast<float>(std::min(elapsed_ / sec_, 1.0));
  // With alpha 0.8 and a quarter of the time gone, a fade-in shows 0.6 and a fade-out 0.2.
  sprite_->ChangeColor({color_.r, color_.g, color_.b, color_.a * (isFadeIn_ ? 1 - progress : progress)});
  if (elapsed_ < sec_) return;
  isFading_ = false;
  if (isFadeIn_) object->SetActive(false);
  // Emptied before the call, so the callback can start the next fade with a callback of its own.
  if (ended_) std::exchange(ended_, nullptr)();
}
