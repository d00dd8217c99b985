/*
 * Lets two groups of texts swap visibility in a loop: each frame adds time, which TicCrossFade
 * turns into an alpha for the first group and its complement for the second.
 */
#include "ui/cross_fade_text.hpp"

#include <algorithm>
#include <cmath>

#include "engine/clock.hpp"

namespace {
// The parts of a turn of both groups, from where the first one appears.
constexpr float inWidth = 0.6f, waitWidth = 3, outWidth = 0.6f, length = 7.2f;

void Fade(const std::vector<Handle<TextMesh>>& group, float alpha) {
  for (auto& text : group)
    if (text) text->color.a = alpha;
}
}  // namespace

void CrossFadeText::Setup() {
  // With FadeSec 12 this starts about one second in, at place 1.2, behind the fade-in, so the
  // first group is fully visible at once.
  totalDeltaTimeSec_ = std::ceil(FadeSec / length * inWidth * 10) / 10;
  isSetuped_ = true;
  TicCrossFade();
}

void CrossFadeText::Shutdown() {
  isSetuped_ = false;
  Fade(AGroups, 1);
  Fade(BGroups, 1);
}

void CrossFadeText::OnFrame() {
  if (!isSetuped_) return;
  totalDeltaTimeSec_ += Clock::Delta();
  TicCrossFade();
}

void CrossFadeText::TicCrossFade() const {
  // A cycle takes half of FadeSec; at place 3.9 the first group is down to 0.5.
  const float place = std::fmod(totalDeltaTimeSec_ * length / FadeSec * 2, length);
  const float alpha = std::clamp(std::min(place / inWidth, 1 - (place - inWidth - waitWidth) / outWidth), 0.0f, 1.0f);
  Fade(AGroups, alpha);
  Fade(BGroups, 1 - alpha);
}
