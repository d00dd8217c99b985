// Effects of natives.
#include "battle/effects/effect_layers.hpp"
#include "battle/effects/effect_rows.hpp"

namespace {
using namespace EffectLayers;
// Both are used only by rows, for Swing and Spit, whose layers set no born of their own.
constexpr Color Pale{1, 1, 0.65f, 1}, Green{0, 0.9f, 0.63f, 0.95f};

// Three claws side by side, aslant.
constexpr L Claw(int number) {
  // Each claw is a little larger than the one before: numbers 0, 1 and 2 give sizes 1, 1.07 and
  // 1.14.
  const float higher = 0.07f * static_cast<float>(number);
  // Taking 1 from the number puts the middle claw at 0 and the others at -0.06 and 0.06. All share
  // the tilt of 135 degrees and the same sweep, from 45 to -150, which keeps them parallel.
  return {.kind = L::Arc,
          .cell = L::Edge,
          .size = {1 + higher},
          .power = 1,
          .offset = {0, 0.06f * static_cast<float>(number - 1), 0},
          .tilt = {0, 0, 135},
          .start = 45,
          .way = -195,
          .isSwept = true,
          .inner = 0.8f};
}
// The offsets are centred for exactly three claws. A fourth would lie at 0.12 and pull the group
// to one side unless the offset in Claw changes too.
constexpr L Claws[]{Claw(0), Claw(1), Claw(2)};
// One arc from 75 degrees through -330, so it stops 30 short of a full circle.
constexpr L Swing[]{
    {.kind = L::Arc, .cell = L::Edge, .seconds = 0.75f, .power = 1, .start = 75, .way = -330, .isSwept = true}};

// Each dome lasts 0.3 seconds and a new one comes every 0.075, so four are out at a time. Their
// alpha falls from 0.6 to 0, so none vanishes abruptly at its end.
constexpr L Wave[]{{.kind = L::Dome,
                    .cell = L::Wind,
                    .seconds = 0.3f,
                    .each = 0.075f,
                    .born = {1, 1, 1, 0.6f},
                    .dead = {1, 1, 1, 0},
                    .power = 0.5f,
                    .back = 60}};

// It wobbles, as it is wider than high and turns, drips and leaves a trail.
constexpr L Spit[]{{.cell = L::Core, .isHeld = true, .size = {1.1f}, .tall = 0.75f, .turn = 180, .isLight = false},
                   {.cell = L::Smoke,
                    .each = 0.04f,
                    .isLeft = true,
                    .size = {0.75f},
                    .grown = {0.5f},
                    .from = {0, 0.5f},
                    .speed = {0, 0.5f},
                    .isLight = false},
                   {.kind = L::Streak,
                    .cell = L::Core,
                    .delay = 1,
                    .seconds = 0.5f,
                    .each = 1,
                    .isLeft = true,
                    .size = {0.2f},
                    .gravity = 30,
                    .trail = 0.1f,
                    .isLight = false}};

// Winds rise around the angry one.
constexpr L Anger[]{{.kind = L::Arc,
                     .cell = L::Wind,
                     .count = 2,
                     .seconds = 1.2f,
                     .each = 0.5f,
                     .born = {1, 1, 1, 0.6f},
                     .dead = {1, 0.6f, 0.6f, 0.6f},
                     .size = {0.4f, 0.75f},
                     .grown = {0.8f, 1},
                     .fadeIn = 0.15f,
                     .offset = {0, 0.25f, 0},
                     .turn = -150,
                     .way = -180,
                     .inner = 0.65f,
                     .upright = 1,
                     .tail = 0.6f,
                     .height = 0.5f,
                     .raised = 3},
                    {.kind = L::Arc,
                     .cell = L::Rim,
                     .seconds = 0.5f,
                     .each = 0.35f,
                     .born = {1, 0.5f, 0.4f, 0.8f},
                     .size = {0.3f},
                     .grown = {1},
                     .offset = {0, 0.02f, 0},
                     .inner = 0.8f}};
// The one argument sets both height and raised, so a taller gust is also raised by as much. Its
// three arcs cover 290 degrees each and grow to slightly different sizes, from 1 to 1.15, which
// keeps them from lying on one another.
constexpr L Gust(float height) {
  return {.kind = L::Arc,
          .cell = L::Wind,
          .count = 3,
          .seconds = 0.5f,
          .born = {0.7f, 0.9f, 1, 0.8f},
          .size = {0.1f},
          .grown = {1, 1.15f},
          .power = 1,
          .fadeIn = 0.15f,
          .offset = {0, 0.14f, 0},
          .turn = -360,
          .way = -290,
          .inner = 0.8f,
          .upright = 0.7f,
          .height = height,
          .raised = height};
}
// Gust spells out the same red, green and blue with an alpha of 0.8, so a new tint has to be
// entered there as well.
constexpr Color Cold{0.7f, 0.9f, 1, 1};
// The wind and the edge get the same colour and the same two numbers, which keeps them matched;
// change them in both calls. All three builders have to stay constexpr for this table to compile.
constexpr L Press[]{StampWind(Cold, Cold, 0.3f, 0.7f), StampEdge(Cold, 0.3f, 0.7f), Gust(0.05f)};

// From the jaw to where it ends, which lags behind.
constexpr L Breath[]{{.kind = L::Line,
                      .cell = L::Flame,
                      .seconds = 0.3f,
                      .each = 0.1f,
                      .born = {0.4f, 0.8f, 1, 0.3f},
                      .size = {1},
                      .grown = {1.2f},
                      .fadeIn = 0.1f,
                      .from = {0.4f},
                      .lag = 0.12f},
                     {.kind = L::Line,
                      .cell = L::Flame,
                      .seconds = 0.2f,
                      .isHeld = true,
                      .born = {0.5f, 0.85f, 1, 0.2f},
                      .size = {0.8f},
                      .flicker = 0.2f,
                      .lag = 0.12f}};

// Scratch, Spit and Swing carry a colour because their layers set no born. In the other rows the
// layers bring their own colours, so none is given here.
constexpr EffectRow rows[]{{"EN1101_Scratch", Claws, {.size = 3, .isUpright = true, .color = {1, 1, 0.5f}}},
                           {"EN1103_Tackle", Wave, {.size = 2, .length = 4, .isHeld = true}},
                           {"EN1107_Spit", Spit, {.size = 0.3f, .isHeld = true, .fade = 0, .color = Green}},
                           {"EN1111_Swing", Swing, {.size = 6, .color = Pale}},
                           {"EN1111_Anger", Anger, {.size = 3, .isHeld = true, .fade = 0, .isUpright = true}},
                           {"EN1114_Press", Press, {.size = 7.5f}},
                           {"EN1116_Breath", Breath, {.size = 0.75f, .length = 12.5f, .isHeld = true}}};
}  // namespace

// Points at the rows above without copying them. Their names, and that of Claws, also occur in the
// table of machines, and only the unnamed namespaces keep the two apart.
const std::span<const EffectRow> EffectRows::Natives = rows;
