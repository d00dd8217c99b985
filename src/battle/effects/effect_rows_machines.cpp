// Effects of machines.
#include "battle/effects/effect_rows.hpp"

namespace {
using L = ParticleLayer;
// Every entry below uses designated initialisers, which C++ requires in the order the struct
// declares its members, so a new setting has to go in at its declared place or the entry won't
// compile. The fourth number of a colour is its alpha, the part that Faint scales further down.
constexpr Color Yellow{1, 1, 0.5f, 1}, Orange{1, 0.5f, 0, 1}, Blue{0.01f, 0.68f, 1, 1};

// The halo goes from size 2 to 0 while the core and the star go from 0 to 1 and 2. All three share
// 1.5 seconds, so the closing and the growing end together; change them as one. None of them sets
// born: the colour comes from the row, which gives Yellow.
constexpr L Charge[]{
    {.kind = L::Halo,
     .cell = L::Rim,
     .seconds = 1.5f,
     .size = {2},
     .grown = {0},
     .power = 1,
     .fadeIn = 0.2f,
     .inner = 0.8f},
    {.cell = L::Core, .seconds = 1.5f, .isHeld = true, .size = {0}, .grown = {1}, .power = 1, .flicker = 0.4f},
    {.cell = L::Star, .seconds = 1.5f, .isHeld = true, .size = {0}, .grown = {2}, .flicker = 0.4f}};
constexpr L Shot[]{{.kind = L::Dome,
                    .cell = L::Wind,
                    .seconds = 0.16f,
                    .each = 0.053f,
                    .born = Orange,
                    .dead = Yellow,
                    .grown = {0.1f},
                    .power = 1,
                    .back = 60,
                    .band = 35},
                   {.kind = L::Line,
                    .cell = L::Flame,
                    .isHeld = true,
                    .born = Orange,
                    .size = {1},
                    .flicker = 0.3f,
                    .tilt = {0, 180, 0}},
                   {.cell = L::Core, .isHeld = true, .born = Yellow, .size = {0.8f}, .flicker = 0.3f}};
// Three of the layers sit 0.5 up, while the ring lies at 0.02, just clear of the ground so that it
// doesn't coincide with it. The bolts last 0.07 seconds and come every 0.06, so each overlaps the
// next by 0.01 and there is no dark gap between them.
constexpr L Burst[]{{.seconds = 1.25f, .born = {1, 1, 0.5f, 0.8f}, .fadeOut = 0.2f, .offset = {0, 0.5f, 0}},
                    {.cell = L::Core,
                     .seconds = 0.45f,
                     .born = {1, 0.25f, 0, 1},
                     .size = {0},
                     .grown = {1.25f},
                     .power = 1,
                     .offset = {0, 0.5f, 0}},
                    {.kind = L::Line,
                     .cell = L::Beam,
                     .painted = EffectData::LIGHTNING_1,
                     .count = 2,
                     .seconds = 0.07f,
                     .each = 0.06f,
                     .born = {1, 0.35f, 0.1f, 1},
                     .size = {0.04f},
                     .fadeOut = 0.5f,
                     .offset = {0, 0.5f, 0},
                     .from = {1},
                     .cone = 180,
                     .jags = 0.12f},
                    {.kind = L::Arc,
                     .cell = L::Rim,
                     .seconds = 0.4f,
                     .born = Orange,
                     .size = {0},
                     .grown = {1},
                     .offset = {0, 0.02f, 0},
                     .inner = 0.8f}};

// Shared by Blade and Claws, so the blade and the slash it leaves keep the same orange when this
// changes.
constexpr Color Claw{0.98f, 0.39f, 0.08f, 1};
// Both lines have the same from and run along each other. The second is cut to size 0.4, which
// makes it a thin yellow heart inside the orange one.
constexpr L Blade[]{{.kind = L::Line, .cell = L::Beam, .isHeld = true, .born = Claw, .from = {1}},
                    {.kind = L::Line, .cell = L::Beam, .isHeld = true, .born = Yellow, .size = {0.4f}, .from = {1}}};
// Builds one sweep of the slash. The height is added to a base of 0.375, and the lean goes into
// both the x and the z tilt, so one number tips the arc on two axes. From 60 degrees, a way of
// -300 leads to -240, which leaves a gap of 60 in the circle.
constexpr L Claws(float height, float lean) {
  return {.kind = L::Arc,
          .cell = L::Edge,
          .seconds = 0.8f,
          .born = Claw,
          .power = 1,
          .offset = {0, 0.375f + height, 0},
          .tilt = {lean, 0, lean},
          .start = 60,
          .way = -300,
          .isSwept = true,
          .inner = 0.7f};
}
// The two calls mirror each other: the arcs lie at 0.425 and 0.325 and lean 12 degrees in opposite
// directions, so they cross instead of running side by side.
constexpr L Slash[]{Claws(0.05f, 12), Claws(-0.05f, -12)};

// It runs out from the spine to the ground, with rings where it leaves.
constexpr L Beam[]{{.kind = L::Line, .cell = L::Beam, .seconds = 0.15f, .isHeld = true, .born = Blue, .flicker = 0.2f},
                   {.kind = L::Line,
                    .cell = L::Beam,
                    .seconds = 0.15f,
                    .isHeld = true,
                    .born = {0.8f, 1, 1, 1},
                    .size = {0.4f},
                    .flicker = 0.3f},
                   {.kind = L::Arc,
                    .cell = L::Rim,
                    .seconds = 0.35f,
                    .each = 0.12f,
                    .born = Blue,
                    .size = {0.6f},
                    .grown = {2},
                    .tilt = {90, 0, 0},
                    .inner = 0.75f},
                   {.cell = L::Core, .isHeld = true, .born = Blue, .size = {2}, .flicker = 0.3f}};
// The halo shrinks from 1 to 0 as the core grows from 0 to 0.6, both in 1.3 seconds. The streaks
// start 0.4 to 0.6 out and have a negative speed, so they run inwards: -1.5 for 0.33 seconds is
// about -0.5, which brings them close to the middle as they end. A longer life or a higher speed
// would carry them out on the other side.
constexpr L RunUp[]{
    {.kind = L::Halo,
     .cell = L::Rim,
     .seconds = 1.3f,
     .each = 0.4f,
     .born = Blue,
     .size = {1},
     .grown = {0},
     .power = 1,
     .fadeIn = 0.25f,
     .fadeOut = 0.1f,
     .inner = 0.8f},
    {.kind = L::Streak,
     .cell = L::Core,
     .seconds = 0.33f,
     .each = 0.03f,
     .born = {0.6f, 0.9f, 1, 1},
     .size = {0.04f},
     .fadeIn = 0.2f,
     .fadeOut = 0.1f,
     .from = {0.4f, 0.6f},
     .speed = {-1.5f}},
    {.cell = L::Core, .seconds = 1.3f, .isHeld = true, .born = Blue, .size = {0}, .grown = {0.6f}, .flicker = 0.3f}};
// The flames are tilted a quarter turn about x, unlike the half turn about y that sends those of
// Shot and Booster backwards. The ring is raised by 0.02, as in Burst, to stay clear of the
// ground.
constexpr L LandIn[]{{.kind = L::Line,
                      .cell = L::Flame,
                      .count = 2,
                      .seconds = 0.25f,
                      .each = 0.08f,
                      .born = Blue,
                      .size = {0.15f},
                      .grown = {0.35f},
                      .tilt = {-90, 0, 0},
                      .cone = 40},
                     {.kind = L::Arc,
                      .cell = L::Rim,
                      .each = 0.1f,
                      .born = Blue,
                      .size = {0.2f},
                      .grown = {1},
                      .offset = {0, 0.02f, 0},
                      .inner = 0.8f},
                     {.cell = L::Core, .isHeld = true, .born = {0.7f, 1, 1, 1}, .size = {0.5f}, .flicker = 0.4f}};

// The first layer blinks at 0.08 and the bolts at 0.1, so they drift in and out of step instead of
// flashing as one. The halo takes 0.5 seconds, half as long as the others, and is gone while they
// still blink.
constexpr L Stun[]{{.seconds = 1, .born = {1, 1, 0.5f, 0.7f}, .size = {0.5f}, .grown = {1}, .blink = 0.08f},
                   {.kind = L::Line,
                    .cell = L::Beam,
                    .painted = EffectData::LIGHTNING_1,
                    .count = 5,
                    .seconds = 1,
                    .born = {1, 0.92f, 0.1f, 1},
                    .size = {0.03f},
                    .blink = 0.1f,
                    .from = {0.3f},
                    .cone = 180,
                    .jags = 0.12f},
                   {.kind = L::Halo, .cell = L::Rim, .seconds = 0.5f, .born = Yellow, .size = {0}, .grown = {1}}};
// Half of their light stays when they blink.
constexpr L Barrage[]{{.cell = L::Core, .isHeld = true, .born = {1, 0.75f, 0.25f, 0.5f}},
                      {.cell = L::Core, .isHeld = true, .born = {1, 0.75f, 0.25f, 0.5f}, .blink = 0.05f},
                      {.cell = L::Star, .isHeld = true, .born = {1, 0.75f, 0.25f, 1}, .size = {2}, .flicker = 0.5f}};
// Flames that run out behind, over and over.
constexpr L Booster[]{{.kind = L::Line,
                       .cell = L::Flame,
                       .seconds = 0.2f,
                       .each = 0.1f,
                       .born = {1, 0.25f, 0, 1},
                       .dead = {1, 0.92f, 0.1f, 1},
                       .power = 1,
                       .fadeIn = 0.1f,
                       .tilt = {0, 180, 0},
                       .from = {0.2f}},
                      {.kind = L::Line,
                       .cell = L::Flame,
                       .isHeld = true,
                       .born = {1, 0.5f, 0.1f, 0.8f},
                       .size = {0.7f},
                       .flicker = 0.3f,
                       .tilt = {0, 180, 0}},
                      {.cell = L::Core, .isHeld = true, .born = {1, 0.7f, 0.3f, 1}, .size = {0.8f}, .flicker = 0.3f}};
// Takes the layer by value, so the Booster entry it is given stays as it was. Only the two colours
// are replaced, alpha included; timing, size and tilt still come from Booster, and a change there
// reaches Rocket too.
constexpr L Glowing(L layer, Color born, Color dead) {
  layer.born = born;
  layer.dead = dead;
  return layer;
}
// These give three numbers, which leaves the alpha to the default of Color.
constexpr Color RocketRed{1, 0, 0}, RocketOrange{1, 0.5f, 0};
// Only the first layer changes colour over its life, from red to orange; the other two get the
// same colour for both ends and so keep it. The indices rely on the order of the entries in
// Booster.
constexpr L Rocket[]{Glowing(Booster[0], RocketRed, RocketOrange), Glowing(Booster[1], RocketOrange, RocketOrange),
                     Glowing(Booster[2], RocketOrange, RocketOrange)};
// Of a body that burns at several places: it stays seen.
constexpr L Faint(L layer) {
  // Both ends are scaled by the same factor, so the way the layer fades over its life keeps its
  // shape. An alpha of 1 becomes 0.25, and the 0.8 of the second Booster layer becomes 0.2.
  layer.born.a *= 0.25f;
  layer.dead.a *= 0.25f;
  layer.isBehind = true;
  return layer;
}
// The same flames as Booster, dimmed. Anything but alpha and isBehind has to be changed in
// Booster, and then changes for the bullet and the rocket as well.
constexpr L Thrusters[]{Faint(Booster[0]), Faint(Booster[1]), Faint(Booster[2])};
// As in Barrage, two equal cores at alpha 0.5 lie on each other and only one blinks, so the light
// drops to half and never goes out. The dome runs from size 5 to 0, so its wind draws in towards
// the body.
constexpr L Cooling[]{
    {.cell = L::Core, .seconds = 0.4f, .isHeld = true, .born = {0, 1, 1, 0.5f}, .fadeIn = 1},
    {.cell = L::Core, .seconds = 0.4f, .isHeld = true, .born = {0, 1, 1, 0.5f}, .fadeIn = 1, .blink = 0.2f},
    {.kind = L::Dome,
     .cell = L::Wind,
     .each = 0.1f,
     .born = {1, 1, 1, 0.6f},
     .dead = {1, 1, 1, 0.25f},
     .size = {5},
     .grown = {0},
     .power = 1,
     .back = 45,
     .band = 20}};

// Each row joins a name to its layers and to the settings of the effect as a whole. Only
// BeamCharge has a colour here, because Charge is the one table whose layers have no born. A fade
// is given only to rows that are held; the burst, the slash and the stun are not held and have
// none.
constexpr EffectRow rows[]{
    {"EN1303_BeamCharge", Charge, {.size = 0.5f, .isHeld = true, .color = Yellow}},
    {"EN1303_Beam", Shot, {.size = 0.3f, .length = 1.5f, .isHeld = true}},
    {"EN1303_BombBurst", Burst, {.size = 3, .seconds = 1.15f}},
    {"EN1306_Blade", Blade, {.size = 0.08f, .length = 1.2f, .isHeld = true, .fade = 0}},
    {"EN1306_Slash", Slash, {.size = 4, .isUpright = true}},
    {"EN1309_LargeBeam", Beam, {.size = 0.6f, .length = 10, .isHeld = true, .fade = 0}},
    {"EN1309_LargeBeamRunUp", RunUp, {.size = 2, .isHeld = true, .fade = 0}},
    {"EN1309_LargeBeamLandIn", LandIn, {.size = 3, .isHeld = true, .fade = 0}},
    {"EN1311_AttackStun", Stun, {.size = 5}},
    {"EN1311_Barrage", Barrage, {.size = 0.5f, .isHeld = true, .fade = 0.1f}},
    {"EN1311_CannonBullet", Booster, {.size = 0.3f, .length = 1.2f, .isHeld = true, .fade = 0.1f}},
    {"EN1311_Booster", Thrusters, {.size = 1, .length = 4, .isHeld = true, .fade = 0.1f}},
    {"EN1311_Cooling", Cooling, {.size = 0.8f, .length = 4.8f, .isHeld = true, .fade = 0.4f}},
    {"LauncherBurner", Rocket, {.size = 0.5f, .length = 2, .isHeld = true, .fade = 0.1f}}};
}  // namespace

// The span only points at the rows, which is sound because they have static storage and last as
// long as the program. It takes its length from the array, so a new row needs no count changed. It
// is initialised at compile time, so other static initialisers can already read it.
const std::span<const EffectRow> EffectRows::Machines = rows;
