// What heavy bodies raise from the ground, what bursts and burns, and how enemies vanish.
#include "battle/effects/effect_layers.hpp"
#include "battle/effects/effect_rows.hpp"

namespace {
using namespace EffectLayers;
// Both tints belong to the two Press rows, where one set of puffs serves as dust or as snow. The
// bare 1 among the floats compiles inside braces because it is a constant that float holds
// exactly; an int variable there would be refused as narrowing.
constexpr Color Earth{0.85f, 0.76f, 0.64f, 0.6f}, Snow{0.85f, 1, 1, 0.7f};

// The layer names no colour of its own, so the StepSmoke and StepSnow rows can share it and differ
// in tint alone. isLight = false makes the puff cover what is behind it, as dust does, instead of
// adding brightness. The fields must stay in the order the struct declares them, because C++
// rejects designated initializers that are out of order.
constexpr L Step[]{{.kind = L::Puff,
                    .cell = L::Smoke,
                    .seconds = 1,
                    .size = {0.2f, 0.3f},
                    .grown = {0.45f, 0.6f},
                    .tall = 0.6f,
                    .fadeIn = 0.1f,
                    .fadeOut = 0.8f,
                    .from = {0, 0.2f},
                    .isLight = false}};
// Eight puffs start in a narrow ring, 0.9 to 1.1 from the middle, so the ground under the body
// stays clear and the dust shows around its edge. Each grows to about twice its width, which
// closes the gaps between neighbours.
constexpr L Press[]{{.kind = L::Puff,
                     .cell = L::Smoke,
                     .count = 8,
                     .seconds = 1,
                     .size = {0.12f, 0.2f},
                     .grown = {0.25f, 0.35f},
                     .tall = 0.55f,
                     .fadeIn = 0.1f,
                     .fadeOut = 0.8f,
                     .from = {0.9f, 1.1f},
                     .isLight = false}};
// The start distance repeats the size span, 0.6 to 0.73, so change the two together or the puffs
// leave a hole in the middle or crowd into it. The offset of -0.1 starts them slightly low, and
// tall = 1.5 stretches them upwards.
constexpr L Fling[]{{.kind = L::Puff,
                     .cell = L::Smoke,
                     .count = 4,
                     .seconds = 0.7f,
                     .size = {0.6f, 0.73f},
                     .grown = {0.9f, 1.1f},
                     .tall = 1.5f,
                     .power = 1,
                     .fadeIn = 0.15f,
                     .fadeOut = 0.5f,
                     .offset = {0, -0.1f, 0},
                     .from = {0.6f, 0.73f},
                     .isLight = false}};
// It stays behind and drifts apart.
constexpr L Behind(float seconds, L::Span size, L::Span grown) {
  // The interval is an eighth of the lifetime, so about eight puffs are alive at once however long
  // they last, and a longer trail does not get denser. isLeft keeps each puff where it was born
  // while the row's isHeld lets the source move on; without it the trail would travel along with
  // the source.
  return {.cell = L::Smoke,
          .seconds = seconds,
          .each = seconds / 8,
          .isLeft = true,
          .shade = {0.8f, 1},
          .size = size,
          .grown = grown,
          .fadeIn = 0.1f,
          .from = {0, 0.2f},
          .speed = {0, 0.25f},
          .isLight = false};
}
// One puff every 0.8 / 8 = 0.1 s, each widening from at most 0.9 to as much as 1.5.
constexpr L Tracer[]{Behind(0.8f, {0.6f, 0.9f}, {1, 1.5f})};
// With a lifetime of 1 s the interval becomes 0.125 s. The size spans are tighter than in Tracer,
// which gives a more even string of smoke.
constexpr L Grenade[]{Behind(1, {0.45f, 0.5f}, {0.9f, 1})};
// Dust and stones are thrown up all around.
constexpr L Dig[]{{.cell = L::Smoke,
                   .seconds = 0.6f,
                   .each = 0.1f,
                   .born = {1, 1, 1, 0.6f},
                   .shade = {0.75f, 1},
                   .size = {0.15f, 0.25f},
                   .grown = {0.3f, 0.45f},
                   .tall = 0.7f,
                   .fadeIn = 0.1f,
                   .fadeOut = 0.7f,
                   .tilt = {-90, 0, 0},
                   .from = {0.5f, 0.8f},
                   .speed = {0.5f, 1},
                   .brake = 2,
                   .gravity = 0.5f,
                   .cone = 90,
                   .isLight = false},
                  {.cell = L::Core,
                   .painted = EffectData::STONE_0,
                   .seconds = 0.75f,
                   .each = 0.07f,
                   .shade = {0.4f, 1},
                   .size = {0.03f, 0.05f},
                   .fadeOut = 0.1f,
                   .tilt = {-90, 0, 0},
                   .from = {0.5f, 1},
                   .speed = {4, 5},
                   .gravity = 10,
                   .cone = 30,
                   .isLight = false}};

// A crown that spreads over the ground.
constexpr L Spread[]{{.kind = L::Arc,
                      .cell = L::Wind,
                      .seconds = 0.4f,
                      .size = {1},
                      .grown = {2},
                      .power = 1,
                      .fadeIn = 0.1f,
                      .fadeOut = 0.4f,
                      .inner = 0.4f,
                      .upright = 0.6f,
                      .height = 0.36f,
                      .raised = 0.72f},
                     {.kind = L::Arc,
                      .cell = L::Wind,
                      .seconds = 0.4f,
                      .size = {0.6f},
                      .grown = {1.4f},
                      .power = 1,
                      .fadeIn = 0.1f,
                      .fadeOut = 0.4f,
                      .inner = 0.2f,
                      .upright = 0.8f,
                      .height = 0.4f,
                      .raised = 0.9f},
                     {.kind = L::Arc,
                      .cell = L::Rim,
                      .seconds = 0.4f,
                      .size = {0.8f},
                      .grown = {2},
                      .power = 1,
                      .offset = {0, 0.02f, 0},
                      .inner = 0.75f}};

// Fumes gets 1.5 against 0.7 for Flames, so smoke is left when the fire is gone. Burst keeps the
// same order at 0.45 against 0.3.
constexpr L Blast[]{Fumes(4, 1.5f), Flames(5, 0.7f), StampEdge({1, 0.7f, 0.35f, 0.7f}, 0.3f), HitStar(0.5f),
                    HitSparks(14, 0.008f)};
// The name is local to this file: the unnamed namespace lets another file use Flash for something
// else without a clash.
constexpr Color Flash{1, 1, 0.5f, 0.75f};
// The small relative of Blast, with fewer and shorter layers and neither star nor sparks.
// StampWind takes Flash for both of its colours, so the wave keeps one tint.
constexpr L Burst[]{Fumes(2, 0.45f), Flames(3, 0.3f), StampWind(Flash, Flash, 0.2f)};

// A glow that a bomb wears, with a trail.
constexpr L Fuse[]{{.cell = L::Core, .isHeld = true, .size = {1.5f}, .flicker = 0.33f},
                   {.cell = L::Smoke,
                    .each = 0.075f,
                    .isLeft = true,
                    .born = {1, 1, 1, 0.8f},
                    .size = {1, 1.2f},
                    .grown = {0.5f, 0.6f},
                    .from = {0, 0.1f},
                    .speed = {0, 0.3f}}};

// Of natives: yellow smoke around the body, low above the ground.
constexpr L Yellow(float alpha, bool isLight) {
  // Two puffs every 0.05 s that live 0.35 s make about 0.35 / 0.05 × 2 = 14 alive at once in each
  // layer. Only the opacity and the way of blending are parameters, so the passes built from this
  // cannot drift apart in shape or timing.
  return {.kind = L::Puff,
          .cell = L::Smoke,
          .painted = EffectData::FIRE_ANIME_2,
          .count = 2,
          .seconds = 0.35f,
          .each = 0.05f,
          .born = {0.8f, 0.6f, 0.15f, alpha},
          .shade = {0.5f, 1},
          .size = {0.4f, 0.65f},
          .grown = {0.6f, 0.95f},
          .tall = 0.8f,
          .fadeIn = 0.15f,
          .from = {0.1f, 1.25f},
          .isLight = isLight};
}
// The first pass covers at 0.25 and gives the smoke its body; the second adds light at a faint
// 0.07, so the yellow also shows against something dark. Raising the second much would turn the
// smoke into a glow.
constexpr L Native[]{Yellow(0.25f, false), Yellow(0.07f, true)};
constexpr L Dragon[]{{.kind = L::Puff,
                      .cell = L::Smoke,
                      .count = 3,
                      .seconds = 1.4f,
                      .born = {0.8f, 0.7f, 0.6f, 0.5f},
                      .size = {0.45f, 0.75f},
                      .grown = {0.9f, 1.4f},
                      .tall = 0.7f,
                      .fadeIn = 0.1f,
                      .fadeOut = 0.5f,
                      .from = {0.3f, 0.5f},
                      .isLight = false},
                     {.kind = L::Puff,
                      .cell = L::Flame,
                      .count = 6,
                      .seconds = 1.35f,
                      .born = {1, 1, 0, 0.45f},
                      .dead = {1, 1, 0.5f, 0.3f},
                      .size = {0.3f, 0.45f},
                      .grown = {0.25f, 0.35f},
                      .tall = 1.8f,
                      .fadeIn = 0.1f,
                      .from = {0.4f, 0.9f},
                      .gravity = -0.8f}};
// The Dead_Darker row does not set isDark, so each layer has to say isLight = false itself, or the
// dark red would hardly show. The smoke is put behind the body and the arcs are not, which lets
// the arcs wind around in front of it. Turn and sweep are both negative, so the arcs move the way
// they are drawn, and raised = 2.3 against height = 0.5 makes them climb.
constexpr L Darker[]{{.kind = L::Puff,
                      .cell = L::Smoke,
                      .count = 7,
                      .seconds = 0.95f,
                      .born = {0.45f, 0, 0, 0.35f},
                      .shade = {0.2f, 1},
                      .size = {0.3f, 0.6f},
                      .grown = {0.65f, 1},
                      .tall = 0.7f,
                      .fadeIn = 0.1f,
                      .from = {0.6f, 0.9f},
                      .isLight = false,
                      .isBehind = true},
                     {.kind = L::Arc,
                      .cell = L::Wind,
                      .count = 3,
                      .seconds = 0.95f,
                      .born = {0.5f, 0, 0, 0.9f},
                      .shade = {0.5f, 1},
                      .size = {0.4f, 0.5f},
                      .grown = {0.65f, 0.8f},
                      .fadeIn = 0.15f,
                      .offset = {0, 0.25f, 0},
                      .turn = -200,
                      .way = -180,
                      .inner = 0.55f,
                      .upright = 1,
                      .tail = 0.8f,
                      .height = 0.5f,
                      .raised = 2.3f,
                      .isLight = false}};
// Of machines: sparks, and then an explosion.
constexpr L Sparking{.kind = L::Line,
                     .cell = L::Beam,
                     .painted = EffectData::LIGHTNING_1,
                     .count = 2,
                     .seconds = 0.07f,
                     .each = 0.06f,
                     .born = {1, 0.8f, 0, 1},
                     .size = {0.04f},
                     .offset = {0, 0.5f, 0},
                     .from = {1},
                     .cone = 180,
                     .jags = 0.15f};
// Works on a copy, so the layer handed in is untouched. A delay it already had is replaced, not
// added to.
constexpr L Later(L layer) {
  layer.delay = 0.5f;
  return layer;
}
// The explosion has to begin as the sparks stop. That moment, 0.5 s, stands in three places: in
// Later, in the delay of the last layer here and in the seconds of the Dead_Mecha row. Change them
// together, or there will be a pause or an overlap. Sparking repeats every 0.06 s, which leaves
// room for about eight flashes before then.
constexpr L Mecha[]{
    Sparking,
    Later(Fumes(2, 0.75f)),
    Later(Flames(5, 0.6f)),
    {.delay = 0.5f, .seconds = 0.6f, .born = {1, 1, 0.5f, 1}, .size = {1}, .grown = {1.9f}, .power = 1}};

// Each row joins a name, a set of layers and the settings for the whole effect. Rows may share
// layers, as the Step and Press pairs do, so an edit to such an array changes both. Settings left
// out keep the defaults of the struct; the Dragon and Darker rows give none at all.
constexpr EffectRow rows[]{
    {"StepSmoke", Step, {.color = {0.9f, 0.82f, 0.75f, 0.6f}}},
    {"StepSnow", Step, {.color = {1, 1, 1, 0.6f}}},
    {"PressSmoke", Press, {.size = 3.75f, .color = Earth}},
    {"PressSnow", Press, {.size = 3.75f, .color = Snow}},
    {"FlingUpSnow", Fling, {.size = 1.5f, .color = {0.75f, 1, 1, 0.6f}}},
    {"SnowTracer", Tracer, {.size = 0.7f, .isHeld = true, .color = {0.85f, 1, 1, 0.75f}}},
    {"LauncherSmokeTracer", Grenade, {.size = 0.3f, .isHeld = true}},
    {"DigSmoke", Dig, {.size = 3, .isHeld = true, .isUpright = true, .color = {0.8f, 0.76f, 0.72f}}},
    {"Impact", Spread, {.size = 3.5f, .color = {1, 0.9f, 0.6f, 0.3f}}},
    {"LauncherBurst", Blast, {.size = 5}},
    {"EN1311_Burst", Burst, {.size = 2}},
    {"DamageBomTarget", Fuse, {.size = 0.75f, .isHeld = true, .color = {0.5f, 0.88f, 1}}},
    {"Dead_Native", Native, {.seconds = 0.75f}},
    {"Dead_Dragon", Dragon},
    {"Dead_Darker", Darker},
    {"Dead_Mecha", Mecha, {.seconds = 0.5f}}};
}  // namespace

// The span only points at rows and copies nothing. That is sound because a constexpr array at
// namespace scope lives as long as the program, and the unnamed namespace hides its name but not
// its storage.
const std::span<const EffectRow> EffectRows::Bodies = rows;
