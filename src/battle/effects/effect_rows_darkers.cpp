// Effects of darkers. Nearly all of them cover: their red and black would not be seen as light.
#include "battle/effects/effect_layers.hpp"
#include "battle/effects/effect_rows.hpp"

namespace {
using namespace EffectLayers;
// Red has half strength and Bright 0.85, so a Bright edge next to Black reads as a hot rim, while
// Red sinks into it.
constexpr Color Black{0, 0, 0, 1}, Red{0.5f, 0, 0, 1}, Bright{0.85f, 0, 0, 1};

// Two claws that cross on their way down.
constexpr L Claw(float side) {
  // side is -1 or 1 and mirrors both the sideways offset and the raise: Claw(-1) starts at -0.27
  // and moves by -0.5, Claw(1) does the opposite, and so the two cross over. The sweep is the same
  // for both, from 45 through -315 degrees to -270. The tilt of 90 about z sets the arc on edge.
  return {.kind = L::Arc,
          .cell = L::Edge,
          .seconds = 0.4f,
          .born = Red,
          .power = 1,
          .offset = {0.27f * side, 0, 0},
          .tilt = {0, 0, 90},
          .start = 45,
          .way = -315,
          .isSwept = true,
          .height = 0,
          .raised = 0.5f * side};
}
constexpr L Claws[]{Claw(-1), Claw(1)};

// Bands that run from the tip of a bow wave backwards, one after the other.
constexpr L Wave(Color born, Color dead, float seconds, int count, float back, float band) {
  // count is the number of bands under way at a time, not a total: a band starts every seconds /
  // count and lives for seconds. With 0.36 and 3, as in Dive, that is one every 0.12 s. A count of
  // 0 would divide by zero, which the compiler refuses where a constexpr array is built from it.
  // The function sets neither size nor grown, so a wave keeps the defaults unless Widening changes
  // them.
  return {.kind = L::Dome,
          .cell = L::Wind,
          .seconds = seconds,
          .each = seconds / static_cast<float>(count),
          .born = born,
          .dead = dead,
          .power = 1,
          .fadeIn = 0.1f,
          .back = back,
          .band = band};
}
// Replaces both sizes, so each band starts as a point and opens to full width instead of having
// the same width along its way. Colours and timing of the given layer are kept.
constexpr L Widening(L layer) {
  layer.size = {0};
  layer.grown = {1};
  return layer;
}
// Runs from yellow to red, both bright enough to be seen as light, and its row is the one in this
// file without isDark. Black or dark red put in here would need that setting.
constexpr L Dive[]{Widening(Wave({1, 0.92f, 0, 1}, {1, 0, 0, 1}, 0.36f, 3, 45, 45))};
// Four bands in 0.5 s start 0.125 s apart. They begin black and end red, the reverse of the
// glowing look of Dive.
constexpr L Tackle[]{Wave(Black, Red, 0.5f, 4, 60, 25)};
// What it comes from stays behind.
constexpr L Left(L layer) {
  // For single layers of an effect that is held to its source: this one remains where it appeared
  // while the others move along. The argument is a copy, so the same layer can still be used
  // without the mark.
  layer.isLeft = true;
  return layer;
}
// The row is held, so the wave travels with the attacker. The crown is marked as left because it
// belongs to the spot where the rush began.
constexpr L Shield[]{Wave(Red, {0.25f, 0, 0, 1}, 0.3f, 3, 60, 30), Left(Crown(Red, 0.2f, 3.5f))};
constexpr L Thrust[]{Wave({0, 0, 0, 0.6f}, {0.25f, 0, 0, 0.6f}, 0.35f, 3, 60, 30),
                     {.kind = L::Arc,
                      .cell = L::Rim,
                      .seconds = 0.3f,
                      .each = 0.15f,
                      .born = Red,
                      .dead = {0, 0, 0, 0.5f},
                      .size = {0},
                      .grown = {1.75f},
                      .power = 1,
                      .fadeIn = 0.2f,
                      .offset = {0, 0, -0.25f},
                      .tilt = {90, 0, 0}}};

constexpr L Smash[]{{.kind = L::Line,
                     .cell = L::Flame,
                     .seconds = 0.5f,
                     .born = Red,
                     .size = {0},
                     .grown = {0.2f},
                     .power = 3,
                     .offset = {0, 0.94f, -0.34f},
                     .tilt = {70, 0, 0}},
                    {.kind = L::Line,
                     .cell = L::Flame,
                     .seconds = 0.5f,
                     .born = Black,
                     .size = {0},
                     .grown = {0.12f},
                     .power = 3,
                     .offset = {0, 0.94f, -0.34f},
                     .tilt = {70, 0, 0}},
                    {.kind = L::Arc, .cell = L::Wind, .seconds = 0.4f, .born = Red, .size = {0}, .grown = {0.4f}}};
// A quarter of a ring that runs out ahead.
constexpr L Ahead(Color color, float height) {
  // The sweep goes from -45 to -135 degrees, so the quarter is centred on -90. Keep start at -90
  // minus half of way when changing its width: a sweep of -60, for example, needs a start of -60.
  // The ring grows from nothing to full size.
  return {.kind = L::Arc,
          .cell = L::Rim,
          .seconds = 0.5f,
          .born = color,
          .size = {0},
          .grown = {1},
          .fadeOut = 0.25f,
          .offset = {0, height, 0},
          .start = -45,
          .way = -90,
          .inner = 0.75f};
}
// Black runs between two bright rings that lie 0.04 below and above it. The small shift keeps the
// three from lying in one plane and gives the black edge a glowing outline from both sides.
constexpr L Blast[]{Ahead(Bright, -0.04f),
                    Ahead(Black, 0),
                    Ahead(Bright, 0.04f),
                    {.cell = L::Star, .seconds = 0.2f, .born = Bright, .size = {0.15f}}};
// As in Smash, a narrower black line, 0.22, lies in a bright one of 0.3 with the same lifetime,
// which leaves a bright rim. The glow at the root ends after 0.4 s, before the lines do at 0.6 s.
constexpr L Sting[]{{.kind = L::Line, .cell = L::Flame, .seconds = 0.6f, .born = Bright, .size = {0}, .grown = {0.3f}},
                    {.kind = L::Line, .cell = L::Flame, .seconds = 0.6f, .born = Black, .size = {0}, .grown = {0.22f}},
                    {.cell = L::Core, .seconds = 0.4f, .born = Bright, .size = {0}, .grown = {0.3f}}};

// It gathers for a second and a half and pulses then.
constexpr L Charge[]{{.kind = L::Halo,
                      .cell = L::Rim,
                      .seconds = 1.5f,
                      .born = Red,
                      .dead = Bright,
                      .size = {3},
                      .grown = {0},
                      .power = 1,
                      .fadeIn = 0.2f,
                      .inner = 0.8f},
                     {.kind = L::Halo,
                      .cell = L::Rim,
                      .delay = 0.3f,
                      .seconds = 1.2f,
                      .born = Black,
                      .dead = Red,
                      .size = {2},
                      .grown = {0},
                      .power = 1,
                      .fadeIn = 0.2f,
                      .inner = 0.8f},
                     {.cell = L::Core,
                      .seconds = 1.5f,
                      .isHeld = true,
                      .born = Red,
                      .dead = Bright,
                      .size = {0.1f},
                      .grown = {0.8f},
                      .power = 1,
                      .flicker = 0.25f},
                     {.kind = L::Halo,
                      .cell = L::Rim,
                      .delay = 1.5f,
                      .seconds = 0.2f,
                      .each = 0.1f,
                      .born = Bright,
                      .size = {0.3f},
                      .grown = {1.3f},
                      .inner = 0.75f}};
// The two beams are held and flicker alike; the dark one is half as wide, so the bright one shows
// as its border. Rings start every 0.45 s and live 0.9 s, which keeps two spreading from the
// mouth. The flames carry isAtEnd and so burn where the beam arrives, not where it starts.
constexpr L Laser[]{{.kind = L::Line,
                     .cell = L::Beam,
                     .seconds = 0.1f,
                     .isHeld = true,
                     .born = {1, 0.25f, 0, 0.8f},
                     .size = {0.5f},
                     .flicker = 0.3f,
                     .from = {1}},
                    {.kind = L::Line,
                     .cell = L::Beam,
                     .seconds = 0.1f,
                     .isHeld = true,
                     .born = {0.25f, 0.05f, 0, 1},
                     .size = {0.25f},
                     .flicker = 0.3f,
                     .from = {1}},
                    {.kind = L::Halo,
                     .cell = L::Rim,
                     .seconds = 0.9f,
                     .each = 0.45f,
                     .born = {1, 0, 0, 0.5f},
                     .size = {0.3f},
                     .grown = {2.5f},
                     .power = 1,
                     .fadeIn = 0.2f},
                    {.kind = L::Puff,
                     .cell = L::Flame,
                     .count = 2,
                     .seconds = 0.2f,
                     .each = 0.08f,
                     .isAtEnd = true,
                     .born = {0.6f, 0, 0.1f, 0.8f},
                     .shade = {0.7f, 1},
                     .size = {0.4f, 0.6f},
                     .tall = 2,
                     .from = {0, 0.5f}}};

// It flies in red smoke, and buzzes.
constexpr L Egg[]{{.cell = L::Smoke,
                   .seconds = 0.4f,
                   .each = 0.13f,
                   .isLeft = true,
                   .born = {1, 0, 0, 0.9f},
                   .size = {1.5f},
                   .grown = {1},
                   .fadeIn = 0.1f,
                   .from = {0, 0.1f},
                   .speed = {0, 0.5f}},
                  {.cell = L::Core,
                   .count = 6,
                   .seconds = 0.08f,
                   .each = 0.08f,
                   .born = Black,
                   .size = {0.15f, 0.25f},
                   .fadeOut = 0,
                   .from = {0, 0.8f}},
                  {.cell = L::Core, .isHeld = true, .born = {0.15f, 0, 0, 1}, .size = {0.7f}}};

// Sand and red streaks around a body that waits in the ground.
constexpr L Whirling(Color color, float radius, float height) {
  // All lengths but the heights follow from radius: with 2.5, arcs are born 2.125 to 2.5 wide,
  // grow to between 2.5 and 2.875 and lie 0.5 above the ground. A new arc comes every half second
  // and lives for one, so one is at full strength while the next fades in and the whirl has no
  // gap. raised is tied to height, so the arcs get 1.4 times as tall whatever height is given.
  return {.kind = L::Arc,
          .cell = L::Wind,
          .seconds = 1,
          .each = 0.5f,
          .born = color,
          .shade = {0.6f, 1},
          .size = {0.85f * radius, radius},
          .grown = {radius, 1.15f * radius},
          .fadeIn = 0.3f,
          .fadeOut = 0.4f,
          .offset = {0, 0.2f * radius, 0},
          .turn = 216,
          .way = 220,
          .inner = 0.7f,
          .upright = 0.7f,
          .height = height,
          .raised = 1.4f * height};
}
// Fading in takes 0.45 of the life and fading out 0.55, so there is no steady part: an arc begins
// to fade the moment it is complete. The next one starts at that same moment, since the interval
// is also 0.45 of the life. Keep these three figures in step, or the sand will pulse. born and
// grown are sizes here, not colours; if grown is the smaller, the sand draws inwards.
constexpr L Sand(float born, float grown, float seconds) {
  return {.kind = L::Arc,
          .cell = L::Wind,
          .seconds = seconds,
          .each = 0.45f * seconds,
          .born = {0.6f, 0.5f, 0.4f, 0.8f},
          .size = {born},
          .grown = {grown},
          .power = 1,
          .fadeIn = 0.45f,
          .fadeOut = 0.55f,
          .offset = {0, 0.1f, 0},
          .turn = 40,
          .inner = 0.3f};
}
// A puff every 0.16 s with a life of 1.6 s keeps ten in the air. They start in the outer fifth of
// the given distance: for 3.5, between 2.8 and 3.5.
constexpr L Drifting(float away) {
  return {.kind = L::Puff,
          .cell = L::Smoke,
          .seconds = 1.6f,
          .each = 0.16f,
          .born = {0.05f, 0, 0, 0.4f},
          .size = {0.6f, 0.9f},
          .grown = {0.9f, 1.2f},
          .fadeIn = 0.3f,
          .fadeOut = 0.5f,
          .from = {0.8f * away, away}};
}
// The sand closes in from 3 to 2.6, and the smoke starts at 2.8 or beyond, so the dark whirl of
// 2.5 keeps its place inside both. The row is held with a fade of 0.
constexpr L Waiting[]{Sand(3, 2.6f, 1), Whirling({0.4f, 0, 0, 0.8f}, 2.5f, 0.4f), Drifting(3.5f)};
// Here the sand moves outwards, from 1.2 to 2.3, with a new arc every 0.45 × 1.67, about 0.75 s.
// The bright specks shrink to nothing while negative gravity lifts them; 1.6 / 0.2 gives eight at
// a time.
constexpr L Lurking[]{Sand(1.2f, 2.3f, 1.67f),
                      Whirling({0.3f, 0, 0, 0.8f}, 1, 0.7f),
                      {.kind = L::Puff,
                       .cell = L::Core,
                       .seconds = 1.6f,
                       .each = 0.2f,
                       .born = Bright,
                       .size = {0.15f, 0.25f},
                       .grown = {0},
                       .from = {1},
                       .gravity = -3}};
constexpr L Rising[]{Whirling({0.3f, 0, 0, 0.9f}, 0.8f, 2.5f),
                     {.kind = L::Puff,
                      .cell = L::Smoke,
                      .count = 10,
                      .seconds = 1.7f,
                      .born = {0, 0, 0, 0.4f},
                      .size = {0.8f, 1},
                      .fadeIn = 0.3f,
                      .from = {0.3f, 1},
                      .gravity = -1,
                      .isBehind = true},
                     {.kind = L::Streak,
                      .cell = L::Core,
                      .count = 10,
                      .seconds = 0.8f,
                      .born = Bright,
                      .size = {0.2f},
                      .grown = {0},
                      .power = 1,
                      .tilt = {-90, 0, 0},
                      .from = {1},
                      .speed = {3, 15},
                      .cone = 80},
                     {.seconds = 0.33f,
                      .born = {1, 0.05f, 0.05f, 1},
                      .size = {4.5f},
                      .fadeIn = 0.15f,
                      .fadeOut = 0.85f,
                      .offset = {0, 0.5f, 0}}};

// Where lightning will strike, it pulses on the ground.
constexpr L Omen[]{
    {.kind = L::Arc,
     .cell = L::Rim,
     .seconds = 0.6f,
     .each = 0.3f,
     .born = Bright,
     .dead = Black,
     .size = {0},
     .grown = {0.8f, 1.2f},
     .power = 1,
     .offset = {0, 0.05f, 0},
     .inner = 0.6f},
    {.kind = L::Arc, .cell = L::Rim, .isHeld = true, .born = Bright, .offset = {0, 0.05f, 0}, .inner = 0.8f},
    {.cell = L::Core,
     .seconds = 0.5f,
     .each = 0.25f,
     .born = Black,
     .dead = Bright,
     .size = {0, 0.2f},
     .grown = {0.4f, 0.6f},
     .offset = {0, 0.5f, 0}},
    {.cell = L::Star,
     .seconds = 0.05f,
     .each = 0.1f,
     .born = Bright,
     .size = {0.5f, 1},
     .fadeOut = 0,
     .offset = {0, 0.5f, 0},
     .from = {0, 0.2f}}};
// The bolts are tilted by -90 about x to stand upright, and the row gives them a length of 8. Two
// wide red ones carry large jags, 0.35; the thin pale one bends less, 0.25, and reads as the hot
// core. Stars live 0.08 s and come every 0.06 s, so the flicker at the foot does not go dark
// between them.
constexpr L Lightning[]{
    {.kind = L::Line,
     .cell = L::Beam,
     .count = 2,
     .isHeld = true,
     .born = Bright,
     .size = {0.07f},
     .tilt = {-90, 0, 0},
     .from = {1},
     .jags = 0.35f},
    {.kind = L::Line,
     .cell = L::Beam,
     .isHeld = true,
     .born = {1, 0.6f, 0.6f, 1},
     .size = {0.025f},
     .tilt = {-90, 0, 0},
     .from = {1},
     .jags = 0.25f},
    {.kind = L::Puff,
     .cell = L::Star,
     .count = 2,
     .seconds = 0.08f,
     .each = 0.06f,
     .born = Bright,
     .size = {0.8f, 1.6f},
     .tall = 0.75f,
     .from = {0, 0.2f}},
    {.kind = L::Arc, .cell = L::Rim, .seconds = 0.3f, .each = 0.2f, .born = Red, .size = {0.3f}, .grown = {1}}};
// Squares that turn quickly, nearly flat.
constexpr L Turning(Color color, float size, float turn) {
  // corners = 4 turns the ring into a square. The sign of turn gives the direction, so squares
  // with opposite signs would run against each other.
  return {.kind = L::Arc,
          .cell = L::Wind,
          .isHeld = true,
          .born = color,
          .size = {size},
          .tilt = {15, 0, 0},
          .turn = turn,
          .corners = 4,
          .inner = 0.35f};
}
// All three turn at the same -900, so they keep their places relative to each other and look like
// one spinning blade. Black at 0.8 lies between the bright squares of 1 and 0.5 and separates
// them.
constexpr L Sonic[]{Turning(Bright, 1, -900), Turning(Black, 0.8f, -900), Turning(Bright, 0.5f, -900)};
// Covers 170 degrees from start. Each shell lives only 0.07 s with a new one halfway through, and
// its shade is drawn from 0 to 1.6, so the surface jumps between black and overbright like a
// discharge. A longer life would turn this crackle into a slow glow.
constexpr L Shell(float start) {
  return {.kind = L::Dome,
          .cell = L::Shield,
          .seconds = 0.07f,
          .each = 0.035f,
          .born = {0.6f, 0, 0, 0.5f},
          .shade = {0, 1.6f},
          .fadeOut = 0.5f,
          .offset = {0, 1, 0},
          .tilt = {-90, 0, 0},
          .start = start,
          .way = 170,
          .tip = 0,
          .back = 0,
          .band = 90};
}
// The two shells cover 0 to 170 and 180 to 350 degrees, which leaves seams of 10 degrees. Being
// separate layers, they can differ in brightness at the same moment. The five bolts stay within 90
// degrees of upright and so do not run into the ground.
constexpr L Electric[]{Shell(0),
                       Shell(180),
                       {.kind = L::Line,
                        .cell = L::Beam,
                        .count = 5,
                        .isHeld = true,
                        .born = Bright,
                        .size = {0.015f},
                        .tilt = {-90, 0, 0},
                        .from = {1},
                        .cone = 90,
                        .jags = 0.12f}};

// The ring is nearly flat, as upright is only 0.15, so height is what keeps several of them apart.
constexpr L Level(Color color, float height, float turn) {
  return {.kind = L::Arc,
          .cell = L::Wind,
          .isHeld = true,
          .born = color,
          .offset = {0, height, 0},
          .turn = turn,
          .inner = 0.25f,
          .upright = 0.15f};
}
// Three rings sit at even steps of 0.22, black between red. The black one turns at 900 against
// 960, so it slowly falls behind and the stack does not look like one solid body. The sparks are
// thrown up and fall back: one that leaves straight up at 5 under a gravity of 18 turns after
// about 0.28 s and would land after 0.56 s, just past its life of 0.5 s.
constexpr L Spin[]{Level(Red, 0.22f, 960),
                   Level(Black, 0.44f, 900),
                   Level(Red, 0.66f, 960),
                   {.cell = L::Core,
                    .seconds = 0.5f,
                    .each = 0.05f,
                    .born = Red,
                    .size = {0.02f},
                    .tilt = {-90, 0, 0},
                    .from = {0, 0.2f},
                    .speed = {5, 7},
                    .gravity = 18,
                    .cone = 45}};
// The wave goes from black to a dark red, and the bright edge with the same 0.25 runs along with
// it, so that the rim stays on the wave.
constexpr L Stamp[]{StampWind(Black, {0.25f, 0, 0, 1}, 0.25f), StampEdge(Bright, 0.25f)};

// isDark is set on the row, so the layers above need not say isLight = false one by one.
// EN0102_Shockwave alone leaves it out. The two Idel rows have a fade of 0, while other held rows,
// such as the laser and the spin, give themselves 0.1 or 0.25 to go out. The settings must be
// written in the order the struct declares them.
constexpr EffectRow rows[]{
    {"EN0101_Slash", Claws, {.size = 1.5f, .isUpright = true, .isDark = true}},
    {"EN0102_Impact", Smash, {.size = 5, .isDark = true}},
    {"EN0102_Blast", Blast, {.size = 7.5f, .isDark = true}},
    {"EN0102_Shockwave", Dive, {.size = 3, .length = 7.5f, .isHeld = true}},
    {"EN0105_Sting", Sting, {.size = 3, .isDark = true}},
    {"EN0106_LaserCharge", Charge, {.isHeld = true, .isDark = true}},
    {"EN0106_Laser", Laser, {.length = 10, .isHeld = true, .fade = 0.25f, .isDark = true}},
    {"EN0107_Tackle", Tackle, {.size = 0.6f, .length = 1.5f, .isHeld = true, .isDark = true}},
    {"EN0107_BugBomb", Egg, {.size = 0.8f, .isHeld = true, .isDark = true}},
    {"EN0108_Idel", Waiting, {.isHeld = true, .fade = 0, .isUpright = true, .isDark = true}},
    {"EN0110_LightningOmen", Omen, {.size = 2, .isHeld = true, .isUpright = true, .isDark = true}},
    {"EN0110_Lightning",
     Lightning,
     {.size = 2, .length = 8, .isHeld = true, .fade = 0.1f, .isUpright = true, .isDark = true}},
    {"EN0110_Sonic", Sonic, {.size = 2.5f, .isHeld = true, .fade = 0.1f, .isUpright = true, .isDark = true}},
    {"EN0110_Electric", Electric, {.size = 10, .isHeld = true, .fade = 0.1f, .isUpright = true, .isDark = true}},
    {"EN0113_Idel", Lurking, {.isHeld = true, .fade = 0, .isUpright = true, .isDark = true}},
    {"EN0113_ThrustAttack", Rising, {.seconds = 1, .isUpright = true, .isDark = true}},
    {"EN0301_Spin", Spin, {.size = 4, .isHeld = true, .fade = 0.25f, .isUpright = true, .isDark = true}},
    {"EN0306_Shockwave", Shield, {.length = 4, .isHeld = true, .isDark = true}},
    {"EN0309_Stamp", Stamp, {.size = 5, .isDark = true}},
    {"EN0309_Thrust", Thrust, {.size = 2, .length = 10, .isHeld = true, .isDark = true}}};
}  // namespace

// The array's length is taken from its initializer and carried by the span, so a new row above
// needs no count changed here.
const std::span<const EffectRow> EffectRows::Darkers = rows;
