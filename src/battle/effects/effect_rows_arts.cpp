// Effects of photon arts, and of the weapons themselves.
#include "battle/effects/effect_layers.hpp"
#include "battle/effects/effect_rows.hpp"

namespace {
using namespace EffectLayers;
// Shared tints, so a change reaches further than one effect: Photon colours both Cleave and the
// sweep in Rotate, Deep both Jump and Impact. The fourth number is the opacity.
constexpr Color Photon{0.5f, 1, 1, 0.9f}, Pale{0.75f, 1, 1, 0.8f}, Deep{0.5f, 0.5f, 1, 0.8f}, Arrow{0.576f, 1, 1, 1},
    Fire{1, 0.5f, 0.1f, 1};

// On the ground, where somebody takes off or lands.
constexpr L Ripples(Color color, float seconds, int count, L::Span grown) {
  // Rings start at size 0 and spread to a size within grown, counted in the row's size: for Jump
  // at 1.5 metres, {0.5, 2} ends between 0.75 and 3 metres. The small height in offset keeps them
  // from lying in the same plane as the ground.
  return {.kind = L::Arc,
          .cell = L::Rim,
          .count = count,
          .seconds = seconds,
          .born = color,
          .shade = {0.6f, 1.2f},
          .size = {0},
          .grown = grown,
          .power = 1,
          .offset = {0, 0.03f, 0},
          .inner = 0.8f};
}
constexpr L Jump[]{Ripples(Deep, 0.5f, 6, {0.5f, 2}), Crown(Deep)};
constexpr L Landing[]{Ripples(Pale, 0.4f, 3, {1, 1.25f}), Crown(Pale, 0.2f)};

// Upright, from behind over the ground to above whoever cuts. Two of them meet at their outer edge; the inner one is
// that far aside.
constexpr L Cleft(float aside, float seconds, Color color, float way, float inner) {
  // Half of aside goes into the offset and half, with the other sign, into the lean. For 0.28 the
  // outer edge is at 0.14 - 0.14 = 0 and the inner one at 0.14 + 0.14 = 0.28. Keep the two halves
  // equal, or a pair with opposite signs no longer meets. The sweep starts at -210, so a way of
  // 290 ends at 80.
  return {.kind = L::Arc,
          .cell = L::Edge,
          .seconds = seconds,
          .born = color,
          .power = 1,
          .offset = {aside / 2, 0, 0},
          .tilt = {0, 0, 90},
          .start = -210,
          .way = way,
          .isSwept = true,
          .inner = inner,
          .lean = -aside / 2};
}
// The negative gravity pulls upwards, the opposite of the falling pieces in Rain, so the stars
// don't sink back while they last.
constexpr L Glitter{.cell = L::Star,  // flies up ahead
                    .count = 8,
                    .seconds = 1,
                    .born = Photon,
                    .size = {0.02f, 0.055f},
                    .blink = 0.375f,
                    .offset = {0, 0, 0.375f},
                    .tilt = {-90, 0, 0},
                    .from = {-0.25f, 0.25f},
                    .speed = {0, 1},
                    .gravity = -0.5f,
                    .cone = 80};
// The same sweep twice with mirrored aside makes the two faces of one wedge. Time, way and inner
// have to stay alike in both, or the faces come apart during the cut.
constexpr L Cleave[]{Cleft(-0.28f, 0.25f, Photon, 290, 0.25f), Cleft(0.28f, 0.25f, Photon, 290, 0.25f), Glitter};

// Wheels of wind around what spins.
constexpr L Wheel(Color color, Vec3 tilt, float turn) {
  // A new wheel comes each 0.2 seconds and lasts 0.4, so about two overlap and the wind has no
  // pauses. The way of -290 leaves a gap of 70 degrees, by which one can see it turn.
  return {.kind = L::Arc,
          .cell = L::Wind,
          .seconds = 0.4f,
          .each = 0.2f,
          .born = color,
          .size = {0.8f, 1.2f},
          .grown = {1, 1.5f},
          .fadeIn = 0.1f,
          .tilt = tilt,
          .turn = turn,
          .way = -290,
          .inner = 0.65f};
}
// The two wheels differ only in the sign of their turn, so they run against each other while the
// held edge spins faster than both, at -900.
constexpr L Rotate[]{
    Wheel({0.5f, 1, 1, 0.5f}, {0, 0, 90}, -360),
    Wheel({0.5f, 1, 1, 0.5f}, {0, 0, 90}, 360),
    {.kind = L::Arc, .cell = L::Edge, .isHeld = true, .born = Photon, .tilt = {0, 0, 90}, .turn = -900, .way = -300}};
// Both wheels turn the same way but at different speeds, -900 and -700, so their gaps drift apart
// instead of covering each other.
constexpr L Rolling[]{Wheel({0.6f, 1, 0.8f, 0.45f}, {}, -900),
                      Wheel({0.6f, 1, 0.8f, 0.45f}, {}, -700),
                      {.kind = L::Arc,
                       .cell = L::Edge,
                       .count = 2,
                       .isHeld = true,
                       .born = {0.6f, 1, 0.8f, 0.9f},
                       .turn = -1080,
                       .way = -170}};
// With one each 0.08 seconds and 0.5 seconds of life, about six rings are there at once and close
// into a wall of flame. At the row's size of 3, they begin 1.2 to 1.8 metres wide and grow to
// between 3 and 3.6.
constexpr L Engulfing[]{{.kind = L::Arc,
                         .cell = L::Wind,
                         .seconds = 0.5f,
                         .each = 0.08f,
                         .born = {1, 0.4f, 0.1f, 0.7f},
                         .size = {0.4f, 0.6f},
                         .grown = {1, 1.2f},
                         .fadeIn = 0.15f,
                         .turn = -400,
                         .inner = 0.85f,
                         .upright = 0.8f,
                         .height = 0.2f,
                         .raised = 1.1f}};
// Rings and crown are the ones of Jump, a little quicker, but the row's size is 3 instead of 1.5,
// so the same numbers reach twice as far: up to 6 metres. The sparks slow down by their brake.
constexpr L Impact[]{Ripples(Deep, 0.4f, 6, {0.5f, 2}),
                     Crown(Deep),
                     {.kind = L::Arc,
                      .cell = L::Wind,
                      .count = 4,
                      .seconds = 0.65f,
                      .born = {0.5f, 1, 1, 0.5f},
                      .size = {0.8f, 1.2f},
                      .grown = {1.2f, 1.8f},
                      .fadeIn = 0.1f,
                      .turn = -270,
                      .way = -290,
                      .inner = 0.8f,
                      .upright = 0.5f,
                      .tail = 0.3f,
                      .height = 0.75f,
                      .raised = 1.25f},
                     {.kind = L::Streak,
                      .cell = L::Core,
                      .count = 16,
                      .seconds = 0.45f,
                      .size = {0.025f},
                      .tilt = {-90, 0, 0},
                      .speed = {3, 4.5f},
                      .brake = 2,
                      .cone = 90}};

// Each dome shrinks from 1 to 0.3 of the row's size, unlike most growing layers here. As one comes
// each 0.1 seconds and lasts 0.3, about three follow one another for as long as the effect is
// held.
constexpr L Bow[]{{.kind = L::Dome,
                   .cell = L::Wind,
                   .seconds = 0.3f,
                   .each = 0.1f,
                   .born = {0.25f, 0.5f, 1, 0.6f},
                   .size = {1},
                   .grown = {0.3f},
                   .power = 1,
                   .back = 60}};
constexpr Color Steel{0.5f, 0.75f, 1, 1};
// A wider wedge than in Cleave: 0.75 puts the offset at 0.375 to each side. From -210 the way of
// 210 ends at 0, so the cut stops lower.
constexpr L Daggers[]{Cleft(-0.75f, 0.28f, Steel, 210, 0.5f), Cleft(0.75f, 0.28f, Steel, 210, 0.5f)};

// The fades are shares of a piece's life: 1 means that the glow rises over its whole 0.2 seconds.
// The star is larger and lies behind the core, so that it shows as a halo around it.
constexpr L Fist[]{
    {.cell = L::Core, .seconds = 0.2f, .isHeld = true, .born = {1, 0.65f, 0, 1}, .fadeIn = 1, .flicker = 0.2f},
    {.cell = L::Star,
     .seconds = 0.2f,
     .isHeld = true,
     .born = {1, 0.65f, 0, 0.7f},
     .size = {1.8f},
     .fadeIn = 1,
     .flicker = 0.3f,
     .isBehind = true}};
constexpr L Punch[]{{.kind = L::Arc,
                     .cell = L::Edge,
                     .seconds = 0.2f,
                     .born = {1, 0.5f, 0, 0.8f},
                     .power = 1,
                     .offset = {0, 0.25f, 0},
                     .start = 90,
                     .way = -300,
                     .isSwept = true,
                     .upright = 1}};

// The layer is taken by value, so a ready-made one such as Fumes can be put off until after the
// lead without changing it for other effects. The row needs a lead for this: Bomb has 0.4 seconds.
constexpr L Then(L layer) {
  layer.phase = L::After;
  return layer;
}
// It glows in the hand before it bursts.
constexpr L Bomb[]{{.phase = L::Before,
                    .cell = L::Core,
                    .seconds = 0,
                    .born = Fire,
                    .size = {0.1f},
                    .grown = {0.2f},
                    .fadeOut = 0,
                    .flicker = 0.3f},
                   Then(Fumes(2, 1.2f)),
                   Then(Flames(4, 0.8f))};
// Two clouds turn against each other. The larger one ends in grey and so isn't light, as grey that
// is added up would brighten what is behind; the smaller one goes from red to yellow inside it.
constexpr L Mortar[]{{.cell = L::Smoke,
                      .seconds = 0.4f,
                      .born = {1, 0.5f, 0, 0.6f},
                      .dead = {0.25f, 0.25f, 0.25f, 0.6f},
                      .size = {0},
                      .grown = {0.9f},
                      .power = 4,
                      .turn = 60,
                      .isLight = false},
                     {.cell = L::Smoke,
                      .seconds = 0.4f,
                      .born = {1, 0, 0, 0.6f},
                      .dead = {1, 1, 0, 0.6f},
                      .size = {0},
                      .grown = {0.75f},
                      .power = 3,
                      .turn = -60}};
constexpr L Muzzles[]{
    {.kind = L::Line, .cell = L::Flame, .born = {0, 1, 1, 1}, .dead = {0.5f, 1, 1, 1}, .size = {0}, .grown = {0.5f}},
    {.cell = L::Star, .born = {0.5f, 1, 1, 1}, .size = {0}, .grown = {0.75f}},
    {.kind = L::Streak,
     .cell = L::Core,
     .count = 6,
     .born = {0.3f, 1, 1, 1},
     .size = {0.02f},
     .speed = {3.3f, 6.7f},
     .brake = 1,
     .gravity = 3.3f,
     .cone = 30}};

// No colour is given in this and the next two, so the row's Arrow tints them and a request can
// replace it. With a fadeOut of 1 they dim over the whole 0.17 seconds.
constexpr L Flash[]{{.cell = L::Star, .seconds = 0.17f, .size = {1}, .grown = {1.8f}, .power = 1, .fadeOut = 1},
                    {.kind = L::Line, .cell = L::Ray, .seconds = 0.17f, .size = {0.25f}, .fadeOut = 1, .from = {0.5f}}};
// The half turn about the vertical axis points the ray backwards, so it trails behind the glowing
// head. Both are held, as the flight lasts until the arrow is killed.
constexpr L Flight[]{{.kind = L::Line, .cell = L::Ray, .isHeld = true, .tilt = {0, 180, 0}, .from = {1}},
                     {.cell = L::Core, .isHeld = true, .size = {1.5f}}};
constexpr L Loosed[]{
    {.kind = L::Line, .cell = L::Ray, .seconds = 0.4f, .size = {0.5f}, .fadeOut = 0.1f, .from = {1}, .speed = {80}},
    {.cell = L::Star, .seconds = 0.2f, .size = {1}, .grown = {2.5f}}};
constexpr L Rain(float delay, Color color) {
  // Height, gravity and time belong together: half of 80 times 0.42 squared is about 7.06, so a
  // streak from height 7 reaches the ground just as it ends. Change one and it stops in the air or
  // sinks into the floor.
  return {.kind = L::Streak,
          .cell = L::Ray,
          .delay = delay,
          .seconds = 0.42f,
          .each = 0.07f,
          .born = color,
          .shade = {0.6f, 1.1f},
          .size = {0.08f},
          .fadeOut = 0.05f,
          .offset = {0, 7, 0},
          .from = {0, 1},
          .gravity = 80,
          .trail = 0.07f};
}
// The second rain is late by 0.035, half of the 0.07 between streaks, so the two colours
// alternate. Arrow stands in the layers here, and the row has no colour, as it would be multiplied
// in twice.
constexpr L Torrent[]{Rain(0, {0.5f, 0.5f, 1}),
                      Rain(0.035f, Arrow),
                      {.kind = L::Arc,
                       .cell = L::Rim,
                       .seconds = 0.3f,
                       .each = 0.1f,
                       .born = Arrow,
                       .size = {0.2f},
                       .grown = {0.8f, 1.2f},
                       .offset = {0, 0.02f, 0},
                       .inner = 0.85f}};

// It turns with the blade.
constexpr L Draw[]{{.kind = L::Arc,
                    .cell = L::Edge,
                    .count = 2,
                    .seconds = 0.1f,
                    .isHeld = true,
                    .turn = -1440,
                    .way = -160,
                    .inner = 0.4f}};
// At the row's size of 0.025 the wire is 0.0125 metres thick and sags by 0.2. The row gives no
// length, so the request has to bring one.
constexpr L Wire[]{
    {.kind = L::Line, .cell = L::Beam, .isHeld = true, .size = {0.5f}, .from = {1}, .sag = 8, .isLight = false}};

// Names are compared exactly, so keep their spelling as it is: a corrected one is no longer found
// here and counts as coming from a file. A row in this table also makes its effect one of the
// player's. Sizes are in metres and scale all numbers of the layers.
constexpr EffectRow rows[]{
    {"Sword_PA01_Jump", Jump, {.size = 1.5f}},
    {"Sword_PA01_Slash", Cleave, {.size = 5.5f, .isUpright = true}},
    {"Sword_PA02_Rotate", Rotate, {.size = 2, .isHeld = true}},
    {"Sword_PA02_Impact", Impact, {.size = 3}},
    {"Partisan_PA05_Impact", Landing, {.size = 2}},
    {"TwinDaggar_PA01_Shockwave", Bow, {.size = 1.6f, .length = 3, .isHeld = true}},
    {"TwinDaggar_PA01_Slash", Daggers, {.size = 2.6f}},
    {"DoubleSaber_PA01_Rorlling", Rolling, {.size = 1.5f, .isHeld = true}},
    {"Knuckle_PA03_Bright", Fist, {.size = 0.4f, .isHeld = true}},
    {"Knuckle_PA03_Tracer", Punch},
    {"GunSlash_PA06_Bomb", Bomb, {.size = 2, .lead = 0.4f}},
    {"WiredLance_PA05_Rotate", Engulfing, {.size = 3, .isHeld = true, .isUpright = true}},
    {"WiredLance_Wire", Wire, {.size = 0.025f, .isHeld = true, .fade = 0, .color = {0.85f, 0.9f, 1}}},
    {"Launcher_PA05_Burst", Mortar, {.size = 2.5f}},
    {"TwinMachineGun_PA05_MuzzleFlash", Muzzles, {.size = 2.5f, .length = 3.75f}},
    {"Katana_Slash", Draw, {.size = 2, .isHeld = true, .isUpright = true, .color = Arrow}},
    {"BulletBow_Shot", Flash, {.size = 0.65f, .length = 2, .color = Arrow}},
    {"BulletBow_Arrow", Flight, {.size = 0.1f, .length = 1.5f, .isHeld = true, .color = Arrow}},
    {"BulletBow_PA03_ArrowShot", Loosed, {.size = 0.3f, .length = 1.5f, .color = Arrow}},
    {"BulletBow_PA03_TorrentialArrow", Torrent, {.size = 2.5f, .seconds = 1}}};
}  // namespace

// The header's extern gives this constant its outside linkage. The span only points at the table,
// which has static storage and so outlives all users.
const std::span<const EffectRow> EffectRows::Arts = rows;
