/*
 * Registers clips under names and name patterns, and computes their motion from how far the clip
 * has come. Build fills an effect with sprites that share one texture and adds its clip; Show then
 * finds the row of Looks by the effect's name and places each piece from the progress and its
 * index. Nothing is remembered between two calls, so the same progress gives the same picture.
 */
#include "scenes/story/placeholders.hpp"

#include <algorithm>
#include <cmath>
#include <memory>
#include <numbers>

#include "base/text.hpp"
#include "engine/clip_player.hpp"
#include "engine/texture.hpp"
#include "resources/placeholders.hpp"
#include "ui/floating.hpp"
#include "ui/sprite.hpp"

namespace {
// Pieces that are born all over an area, go their way and are born again.
struct Look {
  std::string_view words;  // in the name; the first row with one of them counts
  float seconds = 1.5f;
  Color color;
  Vec2 size;          // of a piece
  Vec2 middle, half;  // of the area
  Vec2 way;
  float outwards = 0;  // how far they go from the middle, or towards it
  float lives = 1;     // of each piece, while the clip plays once
  float glow = 0;      // how bright the middle gets
  float shake = 0;     // how far the stage is moved
};
constexpr int Pieces = 120;
// LookOf uses what it finds without a check, so the last row has to match whatever name comes. New
// rows belong before it.
constexpr Look Looks[]{
    {"rain", 3, {0.75f, 0.85f, 1, 0.7f}, {4, 60}, {40, 380}, {700, 30}, {-90, -780}, 0, 6},
    {"snow", 6, {1, 1, 1, 0.95f}, {18, 18}, {-60, 380}, {760, 30}, {120, -780}, 0, 1},
    {"petal sakura flower leaf feather", 6, {1, 0.7f, 0.8f, 0.9f}, {22, 14}, {-200, 380}, {760, 30}, {400, -780}},
    {"fire flame burn blaze", 2, {1, 0.5f, 0.15f, 0.8f}, {70, 90}, {0, -330}, {680, 30}, {0, 330}, 0, 2, 0.3f},
    {"smoke fog mist dust", 4, {0.8f, 0.8f, 0.85f, 0.35f}, {300, 200}, {0, -200}, {680, 120}, {160, 90}},
    {"explo bomb burst blast impact", 1, {1, 0.75f, 0.3f}, {50, 50}, {}, {40, 40}, {}, 600, 1, 1, 18},
    {"quake shake tremble", 1.5f, {0.7f, 0.6f, 0.5f, 0.7f}, {14, 14}, {0, 380}, {680, 30}, {0, -780}, 0, 2, 0, 14},
    {"flash thunder lightning light", 0.8f, {1, 1, 0.9f}, {24, 24}, {}, {300, 200}, {}, 200, 1, 1},
    // Somebody appears: light comes together.
    {"apper appear warp", 2, {0.6f, 0.85f, 1}, {26, 26}, {}, {420, 280}, {0, 60}, -380, 2, 0.9f},
    {"dark evil", 2, {0.25f, 0.05f, 0.35f, 0.8f}, {90, 90}, {0, -100}, {420, 180}, {0, 220}, 0, 2, 0.6f},
    {"", 1.5f, {1, 0.95f, 0.7f}, {22, 22}, {}, {420, 240}, {0, 80}, 0, 2, 0.3f}};

const Look& LookOf(std::string_view name) {
  return *std::ranges::find_if(Looks, [&](const Look& look) {
    const auto words = Split(std::string(look.words), " ");
    return std::ranges::any_of(words, [&](auto& word) { return name.find(word) != name.npos; });
  });
}

bool IsLoop(std::string_view name) { return name.find("loop") != name.npos; }

// From 0 to 1, other for each piece and each use.
float Chance(int piece, int use) {
  // The fraction of a large sine scatters well and repeats exactly, so a piece keeps its course
  // from frame to frame. The factor 7 keeps uses 0 to 6 of neighbouring pieces apart.
  const float x = std::sin(static_cast<float>(piece * 7 + use) * 12.9898f) * 43758.547f;
  return x - std::floor(x);
}

// A white spot without an edge.
Texture& Spot() {
  static const std::unique_ptr<Texture> spot = [] {
    constexpr int size = 256;
    auto made = std::make_unique<Texture>("Spot", size, size);
    for (int i = 0; i < size * size; ++i) {
      // Takes the centre of a pixel to the range from -1 to 1: pixel 0 lands at -0.996 and pixel
      // 255 at 0.996.
      const auto place = [](int at) { return (static_cast<float>(at) + 0.5f) * 2 / size - 1; };
      const float rest = std::max(1 - std::hypot(place(i % size), place(i / size)), 0.0f);
      // Rest is 1 in the middle and 0 at the rim. From about 0.71 inwards the spot is opaque; at
      // 0.5 the alpha is 127.
      made->pixels.push_back({255, 255, 255, static_cast<uint8_t>(255 * std::min(rest * rest * 2, 1.0f))});
    }
    return made;
  }();
  return *spot;
}

void Show(SceneObject& effect, float part) {
  const Look& look = LookOf(effect.name);
  // Full strength until 0.75 of the clip, nothing from 0.95 on. A loop must not fade, or it would
  // blink at each round.
  const float rest = IsLoop(effect.name) ? 1 : std::clamp((0.95f - part) * 5, 0.0f, 1.0f);  // it runs out
  const auto& pieces = effect.Children();
  for (int i = 0; i < static_cast<int>(pieces.size()); ++i) {
    SceneObject& piece = *pieces[static_cast<std::size_t>(i)];
    auto* sprite = piece.Get<Sprite>();
    sprite->color = look.color;
    // The first child is no moving piece but the large glow, brightest at half time. Without a
    // glow in the row its alpha stays 0.
    if (i == 0) {
      sprite->color.a = look.glow * std::sin(part * std::numbers::pi_v<float>);
      piece.localScale = {2000, 1400, 1};
      continue;
    }
    // Chance gives each piece its own start in life: with 2 lives and 0.3, half the clip gives
    // 1.3, an age of 0.3. Whole numbers of lives make the end of a loop meet its beginning.
    const float lives = part * look.lives + Chance(i, 0), age = lives - std::floor(lives);
    const Vec2 aside{Chance(i, 1) * 2 - 1, Chance(i, 2) * 2 - 1};
    // The lower limit prevents a division by zero for a piece right in the middle.
    const float away = std::max(std::hypot(aside.x, aside.y), 0.01f);
    piece.localPosition = {
        look.middle.x + aside.x * look.half.x + look.way.x * age + aside.x / away * look.outwards * age,
        look.middle.y + aside.y * look.half.y + look.way.y * age + aside.y / away * look.outwards * age, 0};
    const float size = 0.6f + 0.8f * Chance(i, 3);
    piece.localScale = {look.size.x * size, look.size.y * size, 1};
    // A piece appears in the first eighth of its life and vanishes in the last quarter, which
    // hides its jump back to the start.
    sprite->color.a *= rest * std::min({age * 8, (1 - age) * 4, 1.0f});
  }
  // The parent is moved, so what else hangs there shakes too. Its position is overwritten, and is
  // back at zero once rest is 0.
  if (look.shake > 0)
    effect.Parent()->localPosition = {look.shake * rest * std::sin(part * 70), look.shake * rest * std::sin(part * 93),
                                      0};
}

void Build(SceneObject& effect, const Asset& asset) {
  effect.Add<Floating>();
  // Show counts the children in this order: the first becomes the glow, and 119 are left to move.
  for (int i = 0; i < Pieces; ++i) SceneObject::New("Piece", &effect)->Add<Sprite>()->ShowTexture(Spot());
  ClipState* clip = effect.Add<ClipPlayer>()->Add(asset.name);
  if (IsLoop(asset.name)) clip->wrapMode = WrapMode::Loop;
}

// Growing and sinking begin and end gently.
float Eased(float part) { return part * part * (3 - 2 * part); }
// Goes from size 1 to 1.3, with 1.15 at half time; run from 1 to 0 it shrinks back.
void Grow(SceneObject& object, float part) {
  const float size = 1 + 0.3f * Eased(part);
  object.localScale = {size, size, 1};
}
void Sink(SceneObject& object, float part) { object.localPosition.y = -60 * Eased(part); }
}  // namespace

void RegisterStoryPlaceholders() {
  Clips::Register("animation_scale_13", {.length = 0.6f, .tracks = {{Grow, 0, 1}}});
  Clips::Register("animation_scale_10", {.length = 0.6f, .tracks = {{Grow, 1, 0}}});
  Clips::Register("animation_down_01", {.length = 0.6f, .tracks = {{Sink, 0, 1}}});
  Placeholders::Register(AssetKind::EffectStoryEvent, Build);
  // The clip takes just its length from the row. Show searches the table again by the name of the
  // effect.
  for (const Look& look : Looks)
    for (auto& word : Split(std::string(look.words), " "))
      Clips::Register("*effect_story*" + word + "*", {.length = look.seconds, .tracks = {{Show}}});
}
