/*
 * Gives a look to an effect that has no row of its own, from the words in its name. ShowLook lets
 * KindOf pick a set of layers by the word that ends last, corrects the width for names that fill a
 * place, and then picks a colour by element, by weapon or by the enemy's number. It writes the
 * result into the particle system and returns it, so that the effect pool can go back to it with
 * each request. The layer sets are constants whose addresses serve as their identity: Beam, Sign
 * and Warning are recognized by pointer and not by content.
 */
#include "battle/effects/effect_looks.hpp"

#include <algorithm>
#include <charconv>

#include "battle/effects/effect_data.hpp"
#include "battle/effects/effect_layers.hpp"

namespace {
// Three kinds of lookup share it: colors and weapons are searched for anywhere in a name, weapons
// also as its beginning, and widths only as the whole name. How a word has to match is up to the
// code that reads the table.
template <class Value>
struct Word {
  std::string_view word;
  Value value;
};

// The first word that is in the name counts.
template <class Value, std::size_t Count>
const Value* Find(const Word<Value> (&words)[Count], std::string_view name) {
  // In table order, so a longer word must stand before a shorter one that it contains: "Lightning"
  // is tried before "Light", or lightning would get the colour of light. Upper and lower case
  // differ, which is why "Foie" and "foie" both have entries. The result points into the table and
  // is null when no word fits.
  for (auto& entry : words)
    if (name.find(entry.word) != name.npos) return &entry.value;
  return nullptr;
}

using namespace EffectLayers;

// One arc that starts at 60 and runs -300 from there, so it ends at -240. For a slash, EffectPool
// copies the first layer of an effect and replaces its size, start, way and inner radius, so the
// arc has to stay in front if layers are added.
constexpr L Cut[]{{.kind = L::Arc,
                   .cell = L::Edge,
                   .seconds = 0.35f,
                   .power = 1,
                   .start = 60,
                   .way = -300,
                   .isSwept = true,
                   .inner = 0.5f}};
// Of one whose place lies behind whoever cuts.
constexpr L CutAhead[]{{.kind = L::Arc,
                        .cell = L::Edge,
                        .seconds = 0.35f,
                        .power = 1,
                        .offset = {0, 0.5f, 1.5f},
                        .start = 60,
                        .way = -300,
                        .isSwept = true,
                        .inner = 0.5f}};
// Each number is a share of the effect's size. HitGlow(0.8f) opens from 0.48 to 0.8, while
// HitStar(0.5f) shrinks from 0.5 to 0.2; at the usual size of 1.4 the glow therefore ends at 1.12.
constexpr L Hit[]{HitGlow(0.8f), HitFlash(0.4f), HitRing(0.9f), HitStar(0.5f), HitSparks(11, 0.02f)};
// The star and the sparks of Hit without the light around a body, and with seven sparks where Hit
// has eleven. Its row in kinds names no size, so the default of EffectRow::Usual holds.
constexpr L Sparks[]{HitStar(0.4f), HitSparks(7, 0.02f)};
// A light with a tail, and sparks that it leaves behind.
constexpr L Flying[]{{.cell = L::Core, .isHeld = true, .shade = {1.3f}, .flicker = 0.2f},
                     {.isHeld = true, .born = {1, 1, 1, 0.8f}, .size = {2.4f}},
                     {.kind = L::Line,
                      .cell = L::Ray,
                      .isHeld = true,
                      .shade = {1.5f},
                      .size = {0.9f},
                      .reach = 0.01f,
                      .taper = 0.1f,
                      .lag = 0.3f},
                     {.cell = L::Core,
                      .seconds = 0.4f,
                      .each = 0.03f,
                      .isLeft = true,
                      .size = {0.2f, 0.4f},
                      .grown = {0.05f},
                      .from = {0, 0.6f},
                      .speed = {0, 0.8f}}};
// Something solid, with dust behind it.
constexpr L Lump[]{{.cell = L::Core, .count = 3, .isHeld = true, .shade = {0.6f}, .isLight = false},
                   {.cell = L::Core, .isHeld = true, .size = {0.6f}, .offset = {0, 0.15f, 0}, .isLight = false},
                   {.cell = L::Smoke,
                    .seconds = 0.5f,
                    .each = 0.06f,
                    .isLeft = true,
                    .born = {1, 1, 1, 0.12f},
                    .size = {0.6f},
                    .grown = {0.9f},
                    .isLight = false}};
// A ring that runs out over the ground, and what it stirs up.
constexpr L Wave[]{
    {.kind = L::Arc, .cell = L::Rim, .seconds = 0.4f, .size = {0.2f}, .offset = {0, 0.02f, 0}, .inner = 0.7f},
    {.kind = L::Arc,
     .cell = L::Wind,
     .seconds = 0.4f,
     .size = {0.3f},
     .grown = {1},
     .inner = 0.6f,
     .upright = 0.7f,
     .height = 0.08f,
     .raised = 0.28f},
    {.kind = L::Puff,
     .cell = L::Smoke,
     .count = 6,
     .seconds = 0.7f,
     .born = {1, 1, 1, 0.25f},
     .size = {0.1f},
     .grown = {0.2f},
     .tall = 0.6f,
     .fadeIn = 0.15f,
     .fadeOut = 0.7f,
     .from = {0.6f, 0.8f},
     .speed = {0.2f, 0.4f}}};
// Rings close in and sparks gather, until something happens.
constexpr L Charge[]{{.kind = L::Halo,
                      .cell = L::Rim,
                      .seconds = 0.5f,
                      .each = 0.2f,
                      .size = {1.2f},
                      .grown = {0.1f},
                      .power = 1,
                      .fadeIn = 0.4f,
                      .inner = 0.85f},
                     {.kind = L::Streak,
                      .cell = L::Core,
                      .seconds = 0.45f,
                      .each = 0.04f,
                      .size = {0.04f},
                      .fadeIn = 0.3f,
                      .fadeOut = 0.1f,
                      .from = {1.3f},
                      .speed = {-2.8f},
                      .trail = 0.08f},
                     {.cell = L::Core, .seconds = 0.8f, .isHeld = true, .size = {0}, .grown = {0.3f}, .flicker = 0.2f}};
// The moment itself. It is on some bone, however that lies.
constexpr L Ready[]{
    {.seconds = 0.4f, .born = {1, 1, 1, 0.5f}, .size = {0.5f}, .grown = {0.9f}, .fadeOut = 1, .isBehind = true},
    HitRing(1, 0.35f),
    {.cell = L::Star, .seconds = 0.3f, .size = {0.9f}, .grown = {0.3f}, .fadeOut = 0.6f, .isBehind = true},
    {.kind = L::Streak,
     .cell = L::Core,
     .count = 10,
     .seconds = 0.35f,
     .size = {0.03f},
     .from = {0.3f},
     .speed = {2, 3.5f},
     .brake = 5,
     .trail = 0.06f}};
// Takes the opacity as its one parameter because the two looks that use it differ there: 1 for a
// warning and 0.18 for mist. A puff lives 1.2 seconds and the next follows after 0.15, so about
// eight hang in the air at once. A shorter interval or a longer life puts more of them over one
// another and makes the cloud denser.
constexpr L Cloud(float alpha) {
  return {.cell = L::Smoke,
          .seconds = 1.2f,
          .each = 0.15f,
          .isLeft = true,
          .born = {1, 1, 1, alpha},
          .shade = {0.6f, 1},
          .size = {0.35f, 0.5f},
          .grown = {0.6f, 0.8f},
          .fadeIn = 0.3f,
          .fadeOut = 0.5f,
          .from = {0, 0.6f},
          .gravity = -0.6f};
}
// An array of its own, although it has a single layer: ShowLook knows it by its address and paints
// it in Danger when an enemy's effect shows it.
constexpr L Warning[]{Cloud(1)};  // its colour tells of what
// The thin cloud, and in it small points that blink and rise, as their gravity is negative.
constexpr L Mist[]{Cloud(0.18f),
                   {.cell = L::Core,
                    .seconds = 1,
                    .each = 0.12f,
                    .size = {0.03f, 0.05f},
                    .blink = 0.2f,
                    .from = {0.2f, 0.9f},
                    .gravity = -1}};
// Darkness closes in on whoever can't see, and leaves the middle of the picture.
constexpr L Blinding[]{{.cell = L::Smoke,
                        .seconds = 2,
                        .each = 0.05f,
                        .born = {0.1f, 0.1f, 0.1f, 0.5f},
                        .size = {0.8f, 1},
                        .grown = {1.1f, 1.4f},
                        .fadeIn = 0.3f,
                        .fadeOut = 0.5f,
                        .from = {1.6f, 3.5f},
                        .isLight = false}};
// What does good: small stars rise around the body, and light runs up it.
constexpr L Care[]{{.cell = L::Star,
                    .seconds = 1,
                    .each = 0.06f,
                    .shade = {1, 1.6f},
                    .size = {0.08f, 0.15f},
                    .fadeIn = 0.25f,
                    .fadeOut = 0.5f,
                    .offset = {0, -0.5f, 0},
                    .from = {0.1f, 0.7f},
                    .gravity = -2},
                   {.kind = L::Halo,
                    .cell = L::Rim,
                    .seconds = 0.8f,
                    .each = 0.4f,
                    .born = {1, 1, 1, 0.6f},
                    .size = {0.3f},
                    .grown = {1},
                    .fadeIn = 0.1f,
                    .fadeOut = 0.8f,
                    .inner = 0.88f,
                    .isBehind = true},
                   {.isHeld = true, .born = {1, 1, 1, 0.4f}, .fadeIn = 0.5f, .isBehind = true}};
// The streaks begin 0.7 below the middle and circle at a distance of 0.5, while negative gravity
// pulls them up. Weakening is the same turned round, with an offset of 0.8 and a gravity of 7.
// Players tell the two apart by this direction, so the signs have to stay opposite.
constexpr L Strengthening[]{{.kind = L::Streak,
                             .cell = L::Core,
                             .seconds = 0.6f,
                             .each = 0.035f,
                             .shade = {1.5f},
                             .size = {0.035f},
                             .fadeIn = 0.2f,
                             .offset = {0, -0.7f, 0},
                             .from = {0.5f},
                             .orbit = 1700,
                             .gravity = -7,
                             .trail = 0.12f},
                            {.isHeld = true, .born = {1, 1, 1, 0.4f}, .fadeIn = 0.5f, .isBehind = true}};
// The array has the same name as the cell L::Smoke. A row in kinds means the array, and whatever
// is written with L:: means what the particle system draws; so it is with Beam and Flame, too.
constexpr L Smoke[]{{.kind = L::Puff,
                     .cell = L::Smoke,
                     .count = 6,
                     .seconds = 1,
                     .size = {0.2f, 0.3f},
                     .grown = {0.35f, 0.5f},
                     .tall = 0.7f,
                     .fadeIn = 0.15f,
                     .fadeOut = 0.7f,
                     .from = {0.3f, 0.8f},
                     .speed = {0.1f, 0.3f},
                     .isLight = false}};
// It shows where something will strike, and closes in on the moment.
constexpr L Sign[]{
    {.kind = L::Arc,
     .cell = L::Plain,
     .isHeld = true,
     .born = {1, 1, 1, 0.22f},
     .fadeIn = 0.3f,
     .offset = {0, 0.03f, 0},
     .inner = 0,
     .isLight = false},
    {.kind = L::Arc, .cell = L::Rim, .isHeld = true, .offset = {0, 0.04f, 0}, .inner = 0.9f, .isLight = false},
    {.kind = L::Arc,
     .cell = L::Rim,
     .seconds = 0.6f,
     .each = 0.6f,
     .size = {1},
     .grown = {0.1f},
     .power = 1,
     .fadeIn = 0.1f,
     .offset = {0, 0.05f, 0},
     .inner = 0.88f,
     .isLight = false}};
// Two lines lie in each other, the second at 0.4 of the width and with a shade of 2, which gives a
// bright core in a wider light. The third layer sits where the beam begins. The order counts,
// because FromLeft and FromRight take that one as Beam[2]. ShowLook and ShowBeam compare with the
// address of this array, so a copy with the same layers would not count as a beam.
constexpr L Beam[]{
    {.kind = L::Line, .cell = L::Beam, .isHeld = true, .flicker = 0.25f, .from = {1}},
    {.kind = L::Line, .cell = L::Beam, .isHeld = true, .shade = {2}, .size = {0.4f}, .flicker = 0.3f, .from = {1}},
    {.cell = L::Core, .isHeld = true, .size = {2}, .flicker = 0.3f}};
// Of those who stand beside the colossus and shine at it.
constexpr L Aside(float degrees) {
  // The outer line of Beam, turned by so many degrees around the vertical axis. It repeats the
  // values of Beam[0], so a change there has to be made here as well.
  return {.kind = L::Line, .cell = L::Beam, .isHeld = true, .flicker = 0.25f, .tilt = {0, degrees, 0}, .from = {1}};
}
// Each points 80 degrees to its side and shares the light at the origin with Beam. Since they are
// arrays of their own, ShowBeam doesn't take them for beams and would replace them.
constexpr L FromLeft[]{Aside(-80), Beam[2]}, FromRight[]{Aside(80), Beam[2]};
// A tongue lives 0.25 seconds and the next follows after 0.08, so about three overlap and the
// flame has no gaps. ShowBeam leaves this look as it is, like Beam.
constexpr L Flame[]{{.kind = L::Line, .cell = L::Flame, .seconds = 0.25f, .each = 0.08f, .size = {0.7f}, .grown = {1}},
                    {.cell = L::Core, .isHeld = true, .size = {0.9f}, .flicker = 0.3f}};
// The second layer is a flame tilted by -90 around the x axis, which turns ahead into up, so it
// stands as a pillar over the ring. The row in kinds gives it a length of 2 for that and keeps the
// effect upright, or the pillar would lean with its target.
constexpr L Opening[]{
    {.kind = L::Arc,
     .cell = L::Rim,
     .seconds = 0.6f,
     .size = {0.1f},
     .grown = {1},
     .offset = {0, 0.03f, 0},
     .inner = 0.8f},
    {.kind = L::Line,
     .cell = L::Flame,
     .seconds = 0.6f,
     .born = {1, 1, 1, 0.6f},
     .size = {0.5f},
     .grown = {0.15f},
     .tilt = {-90, 0, 0},
     .isBehind = true},
    {.cell = L::Core, .count = 8, .seconds = 0.8f, .size = {0.04f}, .from = {0.3f, 0.9f}, .gravity = -4}};
// Three bands come every quarter of a second and live for half a second, so about six turn at
// once. A way of -240 leaves a third of each circle open.
constexpr L Whirl[]{{.kind = L::Arc,
                     .cell = L::Wind,
                     .count = 3,
                     .seconds = 0.5f,
                     .each = 0.25f,
                     .born = {1, 1, 1, 0.55f},
                     .size = {0.7f, 1},
                     .grown = {1, 1.2f},
                     .fadeIn = 0.2f,
                     .turn = -500,
                     .way = -240,
                     .inner = 0.6f,
                     .upright = 0.8f,
                     .tail = 0.7f,
                     .height = 0.5f,
                     .raised = 1.2f}};
// A ring takes 0.6 seconds to spread from 0.1 to 1.5 and the next follows after 0.16, so three or
// four run outwards inside one another.
constexpr L Roar[]{{.kind = L::Halo,
                    .cell = L::Rim,
                    .seconds = 0.6f,
                    .each = 0.16f,
                    .size = {0.1f},
                    .grown = {1.5f},
                    .power = 1,
                    .fadeIn = 0.3f,
                    .inner = 0.88f}};
// The first layer names a cell of its own. Once ShowSheet has put up a sheet, it is there to be
// cut from LIGHTNING_1, and not from the general cell that Looks gives to L::Beam.
constexpr L Bolt[]{{.kind = L::Line,
                    .cell = L::Beam,
                    .painted = EffectData::LIGHTNING_1,
                    .count = 3,
                    .isHeld = true,
                    .size = {0.1f},
                    .from = {1},
                    .cone = 60,
                    .jags = 0.25f},
                   {.cell = L::Core, .isHeld = true, .size = {0.6f}, .flicker = 0.5f}};
// Wind before whoever charges.
constexpr L Rush[]{{.kind = L::Dome, .cell = L::Wind, .each = 0.075f, .born = {1, 1, 1, 0.3f}, .back = 60}};
// Like Rush, but with twice its opacity and moved 2.5 ahead of the body. The row for "PA11_Thrust"
// has to stand above the one for Rush, whose list has "Thrust" as well: both words end at the same
// place in a name, and then the first row wins.
constexpr L Thrust[]{
    {.kind = L::Dome, .cell = L::Wind, .each = 0.075f, .born = {1, 1, 1, 0.6f}, .offset = {0, 0, 2.5f}, .back = 60}};
// The dome stands 1 ahead and stays, while the ring runs out once, from 0.5 to 1.3, as the barrier
// begins. Sphere has nearly the same dome without the offset, so that it closes around the body.
constexpr L Barrier[]{{.kind = L::Dome,
                       .cell = L::Shield,
                       .isHeld = true,
                       .born = {1, 1, 1, 0.3f},
                       .fadeIn = 0.3f,
                       .offset = {0, 0, 1},
                       .tip = 0,
                       .back = 0,
                       .band = 180},
                      {.kind = L::Halo,
                       .cell = L::Rim,
                       .seconds = 0.8f,
                       .born = {1, 1, 1, 0.35f},
                       .size = {0.5f},
                       .grown = {1.3f},
                       .inner = 0.9f}};
// All around somebody, and what runs around him then.
constexpr L Sphere[]{{.kind = L::Dome,
                      .cell = L::Shield,
                      .isHeld = true,
                      .born = {1, 1, 1, 0.35f},
                      .fadeIn = 0.3f,
                      .tip = 0,
                      .back = 0,
                      .band = 180}};
// The wall of wind turns and the flat rim stands still. Both are held, so neither has a life of
// its own that would end it.
constexpr L Belt[]{
    {.kind = L::Arc, .cell = L::Wind, .isHeld = true, .fadeIn = 0.3f, .turn = 120, .inner = 0.9f, .upright = 1},
    {.kind = L::Arc, .cell = L::Rim, .isHeld = true, .fadeIn = 0.3f, .inner = 0.93f}};
// Also what an unknown name gets: the last row of kinds shows it at a size of 0.7, so an effect
// without any known word is still a plain light and not nothing.
constexpr L Glow[]{{.isHeld = true, .flicker = 0.1f, .isBehind = true},
                   {.cell = L::Core, .isHeld = true, .born = {1, 1, 1, 0.5f}, .size = {0.25f}}};
// For names that end in "Light": the wide light of Glow without the core in its middle.
constexpr L Shine[]{{.isHeld = true, .born = {1, 1, 1, 0.4f}, .flicker = 0.1f, .isBehind = true}};

// Around whom a wire ties.
constexpr L Bond[]{{.kind = L::Arc, .cell = L::Rim, .isHeld = true, .inner = 0.8f},
                   {.kind = L::Arc,
                    .cell = L::Wind,
                    .isHeld = true,
                    .turn = 200,
                    .way = 300,
                    .inner = 0.9f,
                    .upright = 1,
                    .height = 0.1f}};
// Two of them lead from where the character stood to here.
constexpr L TrapWire[]{{.kind = L::Line,
                        .cell = L::Beam,
                        .isHeld = true,
                        .fadeIn = 0.5f,
                        .flicker = 0.3f,
                        .tilt = {0, 180, 0},
                        .from = {1}}};
// Comes down within a quarter of a second, and spreads over the ground as far as it strikes.
constexpr float FallSeconds = 0.25f;
constexpr L Falling(L::Kind kind, L::Span size) {
  return {.kind = kind,
          .cell = L::Core,
          .seconds = FallSeconds,
          .shade = {1.5f},
          .size = size,
          .fadeOut = 0,
          .tilt = {-90, 0, 0},
          .from = {2.5f},
          .speed = {-2.5f / FallSeconds},
          .cone = 1,
          .trail = 0.1f};
}
// Takes the layer by value and returns the changed copy, so the constants in Wave stay as they
// are. The delay is the time of the fall, and with that the ring starts when the light arrives and
// not while it is still above.
constexpr L AfterFall(L layer) {
  layer.delay = FallSeconds;
  return layer;
}
// A streak and a round light fall together, and 0.25 seconds later the three layers of Wave
// follow. They are named one by one, so a layer added to Wave doesn't appear here until this list
// has it, too.
constexpr L FallingLight[]{Falling(L::Streak, {0.1f}), Falling(L::Sprite, {0.18f}), AfterFall(Wave[0]),
                           AfterFall(Wave[1]), AfterFall(Wave[2])};
// What does harm for a time: light sinks down the body.
constexpr L Weakening[]{{.kind = L::Streak,
                         .cell = L::Core,
                         .seconds = 0.6f,
                         .each = 0.04f,
                         .shade = {1.5f},
                         .size = {0.035f},
                         .fadeIn = 0.2f,
                         .offset = {0, 0.8f, 0},
                         .from = {0.5f},
                         .orbit = 1700,
                         .gravity = 7,
                         .trail = 0.12f},
                        {.kind = L::Halo,
                         .cell = L::Rim,
                         .seconds = 0.6f,
                         .each = 0.4f,
                         .born = {1, 1, 1, 0.6f},
                         .size = {1},
                         .grown = {0.3f},
                         .power = 1,
                         .fadeIn = 0.3f,
                         .inner = 0.88f,
                         .isBehind = true}};
// On the player's back, while a chip begins.
constexpr L Emblem[]{{.kind = L::Halo, .cell = L::Rim, .seconds = 0.9f, .fadeIn = 0.2f, .inner = 0.85f},
                     {.kind = L::Halo,
                      .cell = L::Rim,
                      .seconds = 0.9f,
                      .size = {0.4f},
                      .fadeIn = 0.2f,
                      .turn = 60,
                      .corners = 3,
                      .inner = 0.8f},
                     {.cell = L::Star, .seconds = 0.9f, .size = {0.5f}, .fadeIn = 0.2f}};

// On an enemy, in whose body it would be hidden: what aims at him, and what he was struck with.
constexpr L Locked[]{{.kind = L::Halo,
                      .cell = L::Rim,
                      .isHeld = true,
                      .born = {1, 0.45f, 0.3f},
                      .inner = 0.88f,
                      .isLight = false,
                      .isOver = true},
                     {.kind = L::Halo,
                      .cell = L::Rim,
                      .seconds = 0.6f,
                      .each = 0.6f,
                      .born = {1, 1, 1, 0.7f},
                      .size = {1.6f},
                      .grown = {1},
                      .power = 1,
                      .fadeIn = 0.3f,
                      .inner = 0.92f,
                      .isOver = true},
                     {.cell = L::Star, .isHeld = true, .size = {0.35f}, .isOver = true}};
constexpr L Struck[]{{.cell = L::Core, .isHeld = true, .size = {0.5f}, .flicker = 0.2f, .isOver = true},
                     {.cell = L::Star, .isHeld = true, .flicker = 0.4f, .isOver = true}};

// The last word of a name counts: "GunSlash_PA07_Muzzle" is a muzzle's flash. So does only a whole one: there is no
// spin in a spine. The first row wins where two end together.
struct Kind {
  // Split at single spaces. Two spaces in a row would make an empty word between them, which is
  // found at the end of any name and would beat the real words. Where a list goes over several
  // literals, each but the last needs its space at the end, or two words grow together.
  std::string_view words;
  // ShowLook compares its address, and the particle system is given the same span, so it has to
  // refer to one of the constant arrays above and not to a temporary one.
  std::span<const ParticleLayer> layers;
  // What a row leaves out keeps the default of EffectRow::Usual. No row gives a colour, as
  // ShowLook picks that from the name.
  EffectRow::Usual usual = {};
};
// Rows with nearly whole names stand above those with general words that end at the same place:
// "EN1705_Beam_Muzzle" ends together with "Muzzle", and the earlier row makes it a beam. A word
// that ends later wins wherever its row stands, as "Barrier_Sphere" does against "Barrier". The
// last row has no words, so the search passes over it. It has to stay last, since KindOf starts
// from there.
constexpr Kind kinds[]{
    {"AssaultRifle_PA05_Target", Locked, {.size = 0.4f}},
    {"GunSlash_PA11_Down01", Struck, {.size = 0.4f}},
    {"SpecialVessaSign", Emblem, {.size = 0.45f}},
    {"WiredLance_PA06_Trap", TrapWire, {.size = 0.05f, .length = 11}},
    {"WiredLance_PA10_Bullet", Wave, {.size = 3, .isUpright = true}},
    {"Knuckle_PA10_Bullet_Plural", FallingLight, {.size = 3, .isUpright = true}},
    {"Knuckle_PA10_Bullet_Small", FallingLight, {.size = 4, .isUpright = true}},
    {"Knuckle_PA10_Bullet_Big", FallingLight, {.size = 5, .isUpright = true}},
    {"Chip_Standard_ef01 Chip_Standard_ef02", Strengthening, {.size = 1, .seconds = 1.2f}},
    {"Chip_Standard_ef03", Care, {.size = 1.1f, .seconds = 1.2f}},
    {"Chip_Standard_ef05 Chip_Standard_ef06", Weakening, {.size = 1, .seconds = 1.2f}},
    {"Chip_Standard_ef07", Hit, {.size = 1.4f}},
    {"Chip_Standard_ef10", Wave, {.size = 2.5f, .isUpright = true}},
    {"Phase2_Battle Phase4_Idle", Glow, {.size = 4}},
    {"Phase2_Beam_9123", FromLeft, {.size = 1.5f, .length = 30}},
    {"Phase2_Beam_9125", FromRight, {.size = 1.5f, .length = 30}},
    {"Sign Target Mark Marking Guide Trap", Sign, {.size = 2}},
    {"EN1705_Beam_Muzzle", Beam, {.size = 0.3f, .length = 8}},
    {"Muzzle Muzl Mazzle", Muzzle, {.size = 0.4f, .length = 1.4f}},
    {"Launcher_PA11_LaserBeam BulletBow_PA10_Bullet", Beam, {.size = 0.2f, .length = 20}},
    {"Laser Lazer Beam Line Wire", Beam, {.size = 0.2f, .length = 8}},
    {"Charge Chage Absorb Suction", Charge},
    {"Spark Sparks Ricochet Reload Beam_Hit Laser_Hit LightSpear_Hit Capture_Fall", Sparks},
    {"Light", Shine, {.size = 0.7f}},
    {"Hit hit Damage Avoid Counter Success Blood", Hit, {.size = 1.4f}},
    {"Aura_Blade", Mist, {.size = 0.8f}},
    {"Sword_PA05_Locus Partizan_PA03_Locus GunSlash_PA07_Slash", CutAhead, {.size = 2}},
    {"Slash Locus locus Swing Scratch Blur Cleave Hikkaki Claw Combo Kick Upper Blade Sword Somer Tail Sweep Chopping "
     "Spike Sting Flick Stab Nouto",
     Cut,
     {.size = 2}},
    {"Bullet bullet Shell Ball Missile Arrow Needle Bomb Knife Darts Shot Thalys Disc Trail Cannon Fist Umeboshi",
     Flying,
     {.size = 0.25f}},
    {"effect_rock", Lump, {.size = 0.8f}},
    {"bu_bom bu_missile", Lump, {.size = 0.35f}},
    {"End Flash Finish Hamon", Ready, {.size = 1.2f}},
    {"Impact Punch punch Shock Shockwave Sonicboom Stamp Press Ring Wave Explosion Burst Attack Crash Sonic Kawarawari "
     "Dropkick Bom Judgment",
     Wave,
     {.size = 1.8f, .isUpright = true}},
    {"ColorMist Sign_Body Sign_Arm Sign_Leg Sign_Spine SignBody SignLeg SignSpine", Warning, {.size = 1.8f}},
    {"Resta Anti Heal", Care, {.size = 1.1f}},
    {"Shifta Deband Buff ParamUp PowerUp", Strengthening, {.size = 1}},
    {"Blindness", Blinding, {.size = 1}},
    {"Mist Aura Fog Idle Anger Rage Feather Sing", Mist, {.size = 1.2f}},
    {"Smoke Rock Dead Death Fall", Smoke, {.size = 1.8f}},
    {"Fire Flame Vernier Boost Jet_ Burner Breath Dash", Flame, {.size = 0.35f, .length = 1.6f}},
    {"Shout Roar Howl", Roar, {.size = 2.5f}},
    {"Warp Appear Appiar Start start Gate Teleport ModeChange Up Pillar Chip_Standard_ef04 Phase Grow",
     Opening,
     {.size = 1.3f, .length = 2, .isUpright = true}},
    {"Spin Tornado Spiral Drill Dance Cyclone Wind Screw Gizan Sazan Nazan nazan Zan", Whirl, {.size = 1.5f}},
    {"Thunder Zonde zonde Lightning", Bolt, {.size = 1, .length = 1.6f}},
    {"PA11_Thrust", Thrust, {.size = 1.2f, .length = 2.4f}},
    {"Tossin Tobikakari Thrust Rush Move MirageStep Lariat Butt", Rush, {.size = 1.2f, .length = 2.4f}},
    {"Barrier Baria Guard", Barrier, {.size = 1.2f}},
    {"Barrier_Sphere", Sphere, {.size = 2.8f}},
    {"Barrier_Belt", Belt, {.size = 3, .isUpright = true}},
    {"Wirelock", Bond, {.size = 0.55f}},
    {"", Glow, {.size = 0.7f}}};

// The arts of a weapon have one colour.
constexpr Word<Color> weapons[]{
    {"Sword_", {0.5f, 1, 1}},           {"WiredLance_", {1, 0.55f, 0.25f}},  {"Partizan_", {0.65f, 0.95f, 1}},
    {"TwinDagger_", {0.45f, 0.65f, 1}}, {"DoubleSaber_", {0.6f, 1, 0.7f}},   {"Knuckle_", {1, 0.6f, 0.15f}},
    {"GunSlash_", {1, 0.75f, 0.35f}},   {"AssaultRifle_", {1, 0.8f, 0.45f}}, {"Launcher_", {1, 0.5f, 0.2f}},
    {"TwinMachineGun_", {0.4f, 1, 1}},  {"Katana_", {0.95f, 0.5f, 0.75f}},   {"BulletBow_", {0.6f, 0.9f, 1}},
    {"JetBoots_", {0.7f, 1, 0.45f}},    {"DualBlade_", {0.75f, 0.65f, 1}}};

// For "GunSlash_PA07_Muzzle" the weapon's name ends at 9, so latest begins with 9. "Slash" ends at
// 8 and doesn't count, although it is a whole word. "Muzzle" ends at 20, which is later, and its
// row wins.
const Kind& KindOf(std::string_view effect) {
  // The answer if no word is found.
  const Kind* last = std::end(kinds) - 1;
  std::size_t latest = 0;       // where it ends
  for (auto& weapon : weapons)  // those have words in their names, too
    if (effect.starts_with(weapon.word)) latest = weapon.word.size();
  // Gives the place behind the last whole occurrence of a word, and 0 if there is none. As latest
  // is never below 0, a 0 can't win.
  const auto endOf = [effect](std::string_view word) {
    // Searches backwards, because an occurrence further on may be only part of a longer word while
    // an earlier one is whole. At 0 it has to stop by itself: 0 - 1 would wrap round to the
    // largest number, and the search would begin again from the end for ever.
    for (std::size_t found = effect.rfind(word); found != effect.npos;
         found = found > 0 ? effect.rfind(word, found - 1) : effect.npos) {
      const std::size_t end = found + word.size();
      // Digits, capitals and underscores end a word, so "Slash" fits "Slash01", but "Bom" doesn't
      // fit "Bomb". What stands before the word isn't looked at, so "Shot" also fits "GunShot".
      if (end == effect.size() || effect[end] < 'a' || effect[end] > 'z') return end;
    }
    return std::size_t{0};
  };
  for (const Kind& kind : kinds)
    for (std::string_view words = kind.words; !words.empty();) {
      // There is no space behind the last word, and find then returns npos; the smaller of the two
      // is the length of what is left.
      const std::size_t end = std::min(words.find(' '), words.size()), place = endOf(words.substr(0, end));
      // Strictly later, so that of two words with the same end the one in the earlier row stays.
      // With >= the general rows would take over the names listed above them.
      if (place > latest) {
        latest = place;
        last = &kind;
      }
      // Takes the space away with the word, except behind the last one, where end + 1 would be
      // past the end.
      words.remove_prefix(std::min(end + 1, words.size()));
    }
  return *last;
}

// What fills a place: how wide, in metres. These are whole names.
constexpr Word<float> widths[]{{"GiFoie", 6},
                               {"NaFoie_hit", 10},
                               {"GiBarta_Bullet", 10},
                               {"RaZonde_Start", 6},
                               {"Zonde_HitFloorLight", 6},
                               {"NaZonde_Around", 12},
                               {"Gizan_Bullet", 13},
                               {"Sazan_Bullet", 3},
                               {"GiGrantz", 19},
                               {"Grantz_Bullet", 6},
                               {"Megid_hit_floor_light", 10},
                               {"GiMegid_Bullet", 4},
                               {"Shifta_Ground", 2},
                               {"Deband_Ground", 2},
                               {"Resta_Ground", 2},
                               {"Anti_Ground", 2},
                               {"EN1341_Beam_Loop", 2},
                               {"EN1720_DarkSonic_Bullet", 9.5f},
                               {"EN2302_Beam_Laser", 2.5f},
                               {"EN9122_Laser", 2.5f},
                               {"EN9122_01_Laser", 2.5f},
                               {"EN9123_AroundBeam_Laser", 3},
                               {"EN9123_ChaseBeam_Laser", 2.5f},
                               {"EN9125_Beam", 2.5f},
                               {"EN9125_Laser02", 1.5f},
                               {"EN9126_CoreBeam", 6}};
// So that they are seen from above as far as they reach.
constexpr L Area[]{
    {.kind = L::Arc, .cell = L::Rim, .seconds = 0.9f, .fadeIn = 0.1f, .offset = {0, 0.02f, 0}, .inner = 0.9f},
    {.kind = L::Arc,
     .cell = L::Wind,
     .count = 3,
     .seconds = 0.8f,
     .born = {1, 1, 1, 0.5f},
     .size = {0.6f, 0.9f},
     .grown = {0.8f, 1},
     .fadeIn = 0.2f,
     .turn = -200,
     .way = -200,
     .inner = 0.9f,
     .upright = 0.8f,
     .height = 0.03f,
     .raised = 0.12f},
    {.kind = L::Puff,
     .cell = L::Flame,
     .count = 14,
     .seconds = 0.8f,
     .born = {1, 1, 1, 0.45f},
     .size = {0.04f, 0.07f},
     .grown = {0.02f},
     .tall = 2.5f,
     .fadeIn = 0.2f,
     .fadeOut = 0.6f,
     .from = {0.2f, 0.95f}}};

// Named once, so that the words of one element below change together. Ice and Water have the same
// numbers, but can be changed apart.
constexpr Color Fire{1, 0.5f, 0.15f}, Ice{0.3f, 0.65f, 1}, Thunder{1, 0.95f, 0.3f}, Wind{0.35f, 0.95f, 0.4f},
    Light{1, 1, 0.85f}, Dark{0.75f, 0.3f, 1}, Water{0.3f, 0.65f, 1}, Dust{0.75f, 0.68f, 0.55f, 0.8f};
// "Zonde_HitFloorLight" has two of the words and becomes yellow, because "Zonde" stands above
// "Light". "Granz" and "Grantz" are both needed, as neither is part of the other. The names of the
// chips are at the top, so that no general word takes them first.
constexpr Word<Color> colors[]{{"Chip_Standard_ef01", {1, 0.45f, 0.2f}},
                               {"Chip_Standard_ef02", {0.35f, 0.6f, 1}},
                               {"Chip_Standard_ef03", {0.4f, 1, 0.5f}},
                               {"Chip_Standard_ef05", Dark},
                               {"Chip_Standard_ef06", Dark},
                               {"Chip_Standard_ef07", Fire},
                               {"Chip_Standard_ef10", Fire},
                               {"Foie", Fire},
                               {"foie", Fire},
                               {"Fire", Fire},
                               {"Flame", Fire},
                               {"Burn", Fire},
                               {"Barta", Ice},
                               {"Ice", Ice},
                               {"Freeze", Ice},
                               {"Snow", Light},
                               {"Zonde", Thunder},
                               {"zonde", Thunder},
                               {"Thunder", Thunder},
                               {"Lightning", Thunder},
                               {"Elec", Thunder},
                               {"Zan_", Wind},
                               {"Gizan", Wind},
                               {"Sazan", Wind},
                               {"nazan", Wind},
                               {"Granz", Light},
                               {"Grantz", Light},
                               {"Light", Light},
                               {"Resta_", Wind},
                               {"Anti_", Light},
                               {"Shifta", Fire},
                               {"Deband", Ice},
                               {"Guard", Ice},
                               {"EWChip", Ice},
                               {"Megid", Dark},
                               {"Adverse", Dark},
                               {"Water", Water},
                               {"Bubble", Water},
                               {"Feather", {1, 1, 0.85f, 0.6f}},
                               {"Smoke", Dust},
                               {"Rock", Dust},
                               {"effect_rock", Dust},
                               {"bu_bom", {0.4f, 0.4f, 0.45f}},
                               {"VernierEffectBlue", Water},
                               {"VernierEffectOrange", Fire},
                               {"VernierEffectPink", {1, 0.5f, 0.8f}},
                               {"VernierEffectPurple", Dark},
                               {"VernierEffectRed", {1, 0.25f, 0.2f}},
                               {"VernierEffectYellow", Thunder},
                               {"VernierEffectCyan", {0.3f, 1, 1}}};
// By the first digits of an enemy's number, which are its kind's.
struct Race {
  // The first two of four digits: 17 stands for 1700 to 1799.
  int number;
  Color color;
  // Goes to the particle system together with the colour. Of the races here, darker alone sets it.
  bool isDark = false;
};
// A number that is missing here is no error: RaceOf answers with darker for it.
constexpr Race races[]{{11, {1, 0.85f, 0.3f}}, {13, {0.4f, 0.75f, 1}}, {15, {1, 0.5f, 0.2f}},  {17, {0.35f, 0.8f, 1}},
                       {19, {0.8f, 0.4f, 1}},  {21, {1, 0.6f, 0.85f}}, {23, {0.85f, 0.75f, 1}}};
constexpr Color Danger{1, 0.2f, 0.12f};  // whoever sees it had better leave
// It isn't among the races, so its number is never compared; RaceOf returns it directly.
constexpr Race darker{0, {0.55f, 0.02f, 0.05f}, true};
// Null means that the effect is not an enemy's, and ShowLook relies on that to leave the signs of
// others in their own colours.
const Race* RaceOf(std::string_view effect) {
  // Asked before the number, since a seized enemy keeps the number of its own race in the name and
  // would otherwise get that race's colour.
  if (effect.find("Darkness") != effect.npos) return &darker;  // others whom it has seized
  int number = 0;
  // Reads at most four characters behind "EN": "EN1705_Beam_Muzzle" gives 1705, and 1705 / 100 is
  // 17. The prefix is tested first, so the pointer two characters on can't lie outside a shorter
  // name. If no digit follows, from_chars reports an error and the name counts as one without a
  // number.
  if (!effect.starts_with("EN") ||
      std::from_chars(effect.data() + 2, effect.data() + std::min<std::size_t>(effect.size(), 6), number).ec !=
          std::errc())
    return effect.starts_with("Enemy_Darker") ? &darker : nullptr;
  for (const Race& race : races)
    if (race.number == number / 100) return &race;
  // "EN9123" gives 91, which no race has, so it comes here.
  return &darker;
}
}  // namespace

// Finds something for any name, so callers need no check. The pool writes size, length, seconds
// and colour again from the returned values with each request. What it doesn't write, isRepeating
// and isUpright, stays as it is set here.
EffectRow::Usual ShowLook(ParticleSystem& particles, std::string_view effect) {
  // A copy, because the widths may change it and the table is constant.
  Kind kind = KindOf(effect);
  // A beam keeps its layers and its length, and a quarter of the width becomes its size: 2.5 for
  // "EN9125_Beam" makes 0.625. Anything else is replaced by Area, whose size is a radius: 6 for
  // "GiFoie" makes 3. A name that isn't in the table leaves the kind as KindOf found it.
  for (auto& [name, width] : widths)
    if (name == effect && kind.layers.data() == Beam)
      kind.usual.size = width / 4;
    else if (name == effect)
      kind = {name, Area, {.size = width / 2, .isUpright = true}};

  // Taken only now, as the loop above may have replaced the usual values.
  EffectRow::Usual usual = kind.usual;
  const Race* race = RaceOf(effect);
  // The element goes before the weapon and the weapon before the race, so a launcher's fire has
  // the colour of fire and not that of launchers. Whatever fits none of them gets a warm white.
  if (auto* color = Find(colors, effect))
    usual.color = *color;
  else if (auto* ofWeapon = Find(weapons, effect))
    usual.color = *ofWeapon;
  else if (race) {
    // Darkness comes with the race's colour alone. An enemy's effect that has found the colour of
    // an element above stays light, even if its race is dark.
    usual.color = race->color;
    usual.isDark = race->isDark;
  } else
    usual.color = {1, 0.9f, 0.7f};
  // Comes after the choice of colour because it overrides it: a sign of an enemy's ice is red,
  // too. It also takes back the darkness that the race may have set. Without a race the sign isn't
  // an enemy's and keeps its colour.
  if (race && (kind.layers.data() == Sign || kind.layers.data() == Warning)) {
    usual.color = Danger;
    usual.isDark = false;
  }

  particles.Show(kind.layers);
  particles.isRepeating = true;
  particles.size = usual.size;
  // Kinds without a length are as long as they are wide. The pool comes to the same with its ratio
  // of 1.
  particles.length = usual.length > 0 ? usual.length : usual.size;
  particles.seconds = usual.seconds;
  particles.startColor = usual.color;
  particles.isDark = usual.isDark;
  particles.isUpright = usual.isUpright;
  return usual;
}

// Turns a system that shows something else into a beam. The names of some beams lead KindOf to
// another look, and this is for a caller who knows better. What is Beam or Flame already keeps its
// layers and its size.
void ShowBeam(ParticleSystem& particles) {
  if (particles.Layers().data() == Beam || particles.Layers().data() == Flame) return;
  particles.Show(Beam);
  // The size that most beams have in kinds. The length stays as it was, so the caller's or the
  // former look's goes on.
  particles.size = 0.2f;
}
