/*
 * Shows the sky by copying from a panorama that goes once around the viewer. Paint computes it
 * from the look and the seed, with haze, sun, clouds and four rows of hills, and Draw calls it
 * only when the height of the view asks for another width. Draw then finds for each column its
 * direction and for each row its height above the horizon, and copies the pixels. Rows below the
 * horizon are left to whoever painted them before.
 */
#include "drawing/sky.hpp"

#include <algorithm>
#include <cmath>

#include "drawing/noise.hpp"

namespace {
constexpr float Turn = 6.2831853f;
constexpr float SunYaw = 0.5f, SunHeight = 0.34f;

// Waves of which each is half as high as the one before, from -1 to 1. Whole turns make the ends meet.
float Ridge(float around, float seed, int first, float peaks) {
  float sum = 0, height = 0.55f;
  // Twice the turns plus one stays a whole number: 4, 9, 19 and so on up to 319.
  for (int i = 0, turns = first; i < 7; ++i, turns = turns * 2 + 1, height /= 2) {
    const float wave = std::sin(Turn * static_cast<float>(turns) * around + seed * static_cast<float>(i + 1));
    // At peaks 0 the hills are round waves. At 1 the folded wave has sharp points wherever the
    // sine crosses zero.
    sum += height * std::lerp(wave, 1 - 2 * std::abs(wave), peaks);
  }
  return sum;
}
}  // namespace

void Sky::Paint(int width) {
  constexpr int hills = 4;
  width_ = width;
  // A row is as high as a column is wide, about 0.63 for a tenth of the turn, so that high ends
  // near 1 at the top row.
  height_ = width / 10;
  pixels_.resize(static_cast<std::size_t>(width_) * height_);
  const auto& [sky, haze, land] = look_.colors;
  const float start = static_cast<float>(seed_ % 97), pixel = Turn / static_cast<float>(width_);
  const Color clouds = Lerp(haze, {1, 1, 1}, 0.7f * haze.g * haze.g);
  for (int x = 0; x < width_; ++x) {
    const float around = static_cast<float>(x) / static_cast<float>(width_), yaw = around * Turn;
    float tops[hills];
    // Farther rows stand higher and have broader waves, so the nearer ones leave their tops
    // visible.
    for (int i = 0; i < hills; ++i)  // the farthest first
      tops[i] = 0.15f - 0.045f * static_cast<float>(i) +
                (0.06f + 0.05f * look_.peaks - 0.012f * static_cast<float>(i)) *
                    Ridge(around, start + static_cast<float>(i), 4 + 2 * i, look_.peaks);
    // The shorter way around, so that the glow has no seam where the panorama closes.
    const float fromSun = std::remainder(yaw - SunYaw, Turn);
    const Vec2 ahead{std::sin(yaw), std::cos(yaw)};
    for (int y = 0; y < height_; ++y) {
      const float up = static_cast<float>(y) * pixel, high = up / 0.62f;
      Color color = Lerp(haze, sky, std::sqrt(std::min(high, 1.0f)));
      const float sun = std::hypot(1.15f * fromSun, up - SunHeight);
      if (sun < 0.5f) {
        const float glow = 1 - sun * 2;
        // A wide soft glow and a small disc, which is full up to 0.04 and gone at 0.06.
        color = Lerp(color, {1, 0.95f, 0.82f},
                     std::min(0.7f * glow * glow + std::clamp(1.5f - sun * 25, 0.0f, 0.5f), 1.0f));
      }
      // A layer of clouds, which lie closer together the farther they are away.
      const Vec2 over = ahead * (0.55f / (up + 0.12f));
      const float cloud = Noise(over.x + start, over.y) + 0.25f * Noise(over.x * 4, over.y * 4 + start) - 0.68f;
      // Clouds fade out towards the horizon and the top. Draw repeats the top row for all that is
      // higher, where clouds would become stripes.
      if (cloud > 0)
        color = Lerp(color, clouds,
                     std::min(cloud * 3.2f, 0.85f) * std::clamp(std::min(high * 4, 5 - high * 5), 0.0f, 1.0f));
      for (int i = 0; i < hills; ++i) {
        // In pixels, so that the ridge gets a smooth edge of one pixel.
        const float below = (tops[i] - up) / pixel;
        if (below <= 0) continue;
        // Fog thickens with distance and towards the foot of a hill. The nearest row has 0.18 at
        // its ridge and 0.34 at 0.1 below it.
        const float fog = std::clamp(0.78f - 0.2f * static_cast<float>(i) + (tops[i] - up) * 1.6f, 0.0f, 0.92f);
        color = Lerp(color, Lerp(land, haze, fog), std::min(below, 1.0f));
      }
      pixels_[static_cast<std::size_t>(y) * width_ + x] =
          Color32::From(Lerp(color, haze, std::max(1 - high * 14, 0.0f) * 0.8f));
    }
  }
}

void Sky::Draw(Canvas& canvas, const Eye& eye) {
  // The focus is then 0.866 of the height, and a whole turn of 6.283 times that gives 5.44. A view
  // 600 high gets a panorama 3264 wide, one of 1080 is held at 4096.
  constexpr float usual = 5.44f;  // with a field of view of 60 degrees: a pixel for a pixel
  const int width = std::clamp(static_cast<int>(usual * eye.view.height), 64, 4096);
  if (width != width_) Paint(width);
  const float focus = eye.Focus();
  const Vec3 ahead = eye.turn * Forward, up = eye.turn * Up;
  const float level = std::hypot(ahead.x, ahead.z), middle = eye.view.x + eye.view.width / 2;
  const int left = static_cast<int>(std::max(eye.view.x, 0.0f)),
            end = static_cast<int>(std::min(eye.view.XMax(), canvas.Area().width)),
            top = static_cast<int>(std::min(eye.view.YMax(), canvas.Area().height));
  const float facing = std::atan2(ahead.x, ahead.z);
  columns_.clear();
  for (int x = left; x < end; ++x) {
    // One direction serves the whole column. It is exact at the horizon, where level corrects for
    // an eye that looks up or down.
    const float yaw = facing + std::atan((static_cast<float>(x) + 0.5f - middle) * level / focus);
    const float part = yaw / Turn - std::floor(yaw / Turn);
    // Rounding may make the product equal to the width, one past the last column.
    columns_.push_back(std::min(static_cast<int>(part * static_cast<float>(width_)), width_ - 1));
  }
  // Looking down moves the horizon up. The lower limit avoids a division by zero when the eye
  // looks straight up or down.
  const float horizon = eye.view.y + eye.view.height / 2 - focus * ahead.y / std::max(up.y, 0.01f);
  for (int y = std::max(static_cast<int>(std::max(eye.view.y, 0.0f)), static_cast<int>(std::floor(horizon))); y < top;
       ++y) {
    // The reverse of the scale in Paint: from a height in parts of the focus to a row of the
    // panorama.
    const float high = (static_cast<float>(y) + 0.5f - horizon) / focus * static_cast<float>(width_) / Turn;
    const Color32* from =
        &pixels_[static_cast<std::size_t>(std::clamp(high, 0.0f, static_cast<float>(height_ - 1))) * width_];
    Color32* row = canvas.Row(y) + left;
    for (std::size_t x = 0; x < columns_.size(); ++x) row[x] = from[columns_[x]];
  }
}
