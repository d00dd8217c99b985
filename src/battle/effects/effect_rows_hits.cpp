// What every fight shows where blows land, are fended off or come in time.
#include "battle/effects/effect_layers.hpp"
#include "battle/effects/effect_rows.hpp"

namespace {
using namespace EffectLayers;
// Shared by the slash, strike and bullet rows, so the three kinds of blow keep one tint.
constexpr Color Orange{1, 0.45f, 0.12f, 0.8f};

// They shoot out of the place, wider and shorter-lived than sparks.
constexpr L Rays(int count, float seconds) {
  // Speed is derived from the lifetime so that a ray covers 1 to 2 lengths however short it lives:
  // with 0.22 s it leaves at about 4.5 to 9.1, with 0.15 s at 6.7 to 13.3. A longer lifetime
  // therefore makes rays slower, not longer. seconds must not be 0, which the compiler would
  // refuse in the constexpr arrays below.
  return {.kind = L::Streak,
          .cell = L::Flame,
          .count = count,
          .seconds = seconds,
          .size = {0.1f},
          .fadeOut = 0.6f,
          .speed = {1 / seconds, 2 / seconds},
          .trail = seconds};
}
// The layers bring no tint here; the rows do, which is why Partisan_PA05_Kickup can reuse the
// whole set in a pale blue.
constexpr L Strike[]{HitGlow(0.8f), HitFlash(0.45f), HitRing(1), HitStar(0.9f), Rays(4, 0.22f), HitSparks(6, 0.03f)};
// The blade's way through whoever it hits.
constexpr L Through(Color color, int count = 1) {
  // The reach of 1.8 is twice the start distance of 0.9, the same proportion as in the long rays
  // of Success, so change the two together. A single shade of 2.5 makes the streak brighter than
  // its colour alone. It narrows from 0.06 to 0.01 within 0.16 s.
  return {.kind = L::Streak,
          .cell = L::Core,
          .count = count,
          .seconds = 0.16f,
          .born = color,
          .shade = {2.5f},
          .size = {0.06f},
          .grown = {0.01f},
          .fadeOut = 0.5f,
          .from = {0.9f},
          .reach = 1.8f};
}
// Much like Strike, but with a smaller flash, ring and star so that the cut stands out.
// Through({}) passes a default Color, which leaves the tint to the row.
constexpr L Slashed[]{HitGlow(0.8f), HitFlash(0.35f), HitRing(0.9f),      Through({}),
                      HitStar(0.8f), Rays(4, 0.22f),  HitSparks(6, 0.03f)};
// Without flash and ring, a shot stays small enough for quick fire. The rays live 0.15 s instead
// of 0.22 s and so fly faster over the same distance.
constexpr L Shot[]{HitGlow(1.2f, 0.15f), HitStar(0.9f), Rays(6, 0.15f), HitSparks(8, 0.045f)};

// Of techniques: light smoke around the body, and before it what their element does.
constexpr L Puffs(Color color) {
  // Overwrites the opacity of the copy, so whatever the caller gives as a fourth value has no
  // effect and the smoke is equally thin for each element. The puffs leave at up to 2.6 but are
  // braked hard, so they hang around the body instead of flying off. isBehind keeps them from
  // veiling the element's own layers.
  color.a = 0.3f;
  return {.cell = L::Smoke,
          .count = 4,
          .seconds = 1,
          .born = color,
          .size = {0.32f, 0.48f},
          .grown = {0.64f, 0.96f},
          .power = 1,
          .fadeIn = 0.05f,
          .fadeOut = 0.9f,
          .speed = {0.4f, 2.6f},
          .brake = 4.5f,
          .isBehind = true};
}
// Sets both the first and the last colour, so nothing of the star's own tint comes through on the
// way.
constexpr L Flash(Color color) {
  L star = HitStar(0.7f);
  star.born = star.dead = color;
  return star;
}
// Through the body and far beyond it.
constexpr L Shafts(Color color) {
  // The opacity is fixed at 0.5 here as well, so callers hand over only red, green and blue.
  color.a = 0.5f;
  return {.kind = L::Streak,
          .cell = L::Ray,
          .count = 3,
          .seconds = 1,
          .born = color,
          .size = {0.5f},
          .fadeIn = 0.25f,
          .fadeOut = 0.2f,
          .from = {2, 2.5f},
          .reach = 2.8f,
          .isBehind = true};
}
// The sign of gravity gives each element its character: fire and light pass -2 and rise, ice
// passes 1.5 and thunder 3 and sink. With blink left at 0 the motes shine steadily, as those of
// fire do.
constexpr L Motes(Color color, float gravity, float blink = 0) {
  return {.cell = L::Core,
          .count = 10,
          .seconds = 1,
          .born = color,
          .size = {0.02f, 0.04f},
          .fadeOut = 0.5f,
          .blink = blink,
          .from = {0.1f, 0.5f},
          .speed = {0.4f, 1.2f},
          .brake = 2,
          .gravity = gravity};
}
// No opacity is given, so the default applies wherever a colour is used directly, as in Flash and
// Motes; Puffs and Shafts set their own.
constexpr Color FireColor{1, 0.5f, 0.1f}, IceColor{0.3f, 0.65f, 1}, ThunderColor{1, 0.9f, 0.25f},
    WindColor{0.45f, 1, 0.5f}, LightColor{1, 0.97f, 0.75f}, DarkColor{0.7f, 0.25f, 1};
// The flames turn from orange to red while they shrink, and rise at -1. The motes rise at -2 and
// so pull ahead of them like embers.
constexpr L Foie[]{Puffs(FireColor),
                   Shafts({1, 0.5f, 0.25f}),
                   Flash(FireColor),
                   {.cell = L::Flame,
                    .count = 6,
                    .seconds = 0.7f,
                    .born = {1, 0.6f, 0.15f, 0.7f},
                    .dead = {1, 0.15f, 0, 0.5f},
                    .size = {0.1f, 0.16f},
                    .grown = {0.05f},
                    .tall = 2.4f,
                    .fadeIn = 0.1f,
                    .fadeOut = 0.6f,
                    .from = {0, 0.5f},
                    .gravity = -1},
                   Motes(FireColor, -2)};
// The needles start 0.45 to 0.85 from the middle, which leaves the star in the centre free. Their
// picture is painted, and born tints it blue.
constexpr L Barta[]{Puffs(IceColor),
                    Shafts({0.75f, 0.75f, 1}),
                    Flash(IceColor),
                    {.kind = L::Streak,  // needles of ice
                     .cell = L::Ray,
                     .painted = EffectData::ICICLE_0,
                     .count = 11,
                     .seconds = 0.8f,
                     .born = {0.45f, 0.8f, 1, 0.8f},
                     .size = {0.05f, 0.08f},
                     .fadeOut = 0.6f,
                     .from = {0.45f, 0.85f},
                     .reach = 0.7f},
                    Motes({0.7f, 0.9f, 1}, 1.5f, 0.12f)};
// Smoke and shafts are blue so that the yellow bolts stand out against them. A cone of 180 lets
// the bolts go in every direction, and an interval of half their life means that a new set of four
// begins before the last has gone.
constexpr L Zonde[]{Puffs({0, 0, 1}),
                    Shafts({0.25f, 0.25f, 1}),
                    Flash(ThunderColor),
                    {.kind = L::Line,
                     .cell = L::Beam,
                     .painted = EffectData::LIGHTNING_1,
                     .count = 4,
                     .seconds = 0.3f,
                     .each = 0.15f,
                     .born = {1, 0.95f, 0.5f, 0.9f},
                     .size = {0.04f},
                     .from = {1},
                     .cone = 180,
                     .jags = 0.12f},
                    Motes(ThunderColor, 3, 0.06f)};
// Has no star: three cuts from Through take its place, as wind slices. Sweep and turn are both
// negative, so the arcs run along their own curve. At -600 over 0.7 s they go around a little more
// than once, 420 degrees.
constexpr L Zan[]{Puffs(WindColor),
                  Shafts({0.5f, 1, 0.75f}),
                  Through({0.25f, 0.6f, 0.3f, 0.9f}, 3),
                  {.kind = L::Arc,
                   .cell = L::Wind,
                   .count = 3,
                   .seconds = 0.7f,
                   .born = {0.6f, 1, 0.65f, 0.8f},
                   .size = {0.35f, 0.6f},
                   .grown = {0.7f, 0.9f},
                   .fadeIn = 0.1f,
                   .fadeOut = 0.7f,
                   .turn = -600,
                   .way = -220,
                   .inner = 0.75f,
                   .upright = 0.8f,
                   .tail = 0.7f,
                   .height = 0,
                   .raised = 0.5f}};
// The six short beams are behind the body, like the shafts, so the pale flash in front is not
// drowned. They start at different distances, 1.2 to 1.6, which keeps their ends from forming a
// circle.
constexpr L Granz[]{Puffs(LightColor),
                    Shafts({1, 1, 0.25f}),
                    Flash({1, 1, 0.9f}),
                    {.kind = L::Streak,
                     .cell = L::Ray,
                     .count = 6,
                     .seconds = 0.6f,
                     .born = {1, 1, 0.6f, 0.8f},
                     .size = {0.06f},
                     .fadeOut = 0.8f,
                     .from = {1.2f, 1.6f},
                     .reach = 1.4f,
                     .isBehind = true},
                    Motes(LightColor, -2, 0.15f)};
// The first smoke sets isLight = false because its near-black violet would add almost nothing as
// light. The streaks have a negative speed and fly inwards: from 1 to 1.3 away, at 2 for 0.5 s,
// they cover 1 and end 0 to 0.3 from the middle. The ring shrinks to 0.1 in the same 0.5 s, so
// both arrive together; change one time and the other must follow.
constexpr L Megido[]{{.cell = L::Smoke,
                      .count = 5,
                      .seconds = 1,
                      .born = {0.16f, 0, 0.22f, 0.6f},
                      .size = {0.2f, 0.3f},
                      .grown = {0.35f, 0.5f},
                      .fadeIn = 0.1f,
                      .fadeOut = 0.8f,
                      .from = {0.2f, 0.6f},
                      .speed = {0.1f, 0.3f},
                      .isLight = false},
                     Puffs({0.25f, 0, 0.25f}),
                     Shafts({0.4f, 0, 0.4f}),
                     {.kind = L::Halo,  // it draws everything in
                      .cell = L::Rim,
                      .seconds = 0.5f,
                      .born = DarkColor,
                      .size = {1.1f},
                      .grown = {0.1f},
                      .power = 1,
                      .fadeIn = 0.3f,
                      .inner = 0.88f},
                     {.kind = L::Streak,
                      .cell = L::Core,
                      .count = 9,
                      .seconds = 0.5f,
                      .born = DarkColor,
                      .size = {0.03f},
                      .fadeIn = 0.3f,
                      .fadeOut = 0.2f,
                      .from = {1, 1.3f},
                      .speed = {-2}}};

// It closes in on the moment, and is red from then on.
constexpr Color Early{0.85f, 0.9f, 1, 0.75f}, Now{1, 0.25f, 0.2f, 0.9f};
// Builds both halves of the mark. Before the moment the ring shrinks from 3 to 1; after it, the
// ring stands at 1, so there is no jump where one takes over from the other. The first half has
// seconds = 0 because its length is not fixed here: the JustAttackMark row gives a lead of 0.12.
// Only the second half is held. isLight = false and isOver keep the ring readable against bright
// effects.
constexpr L Closing(L::Phase phase, Color color) {
  return {.kind = L::Halo,
          .phase = phase,
          .cell = L::Rim,
          .seconds = phase == L::Before ? 0 : 0.3f,
          .isHeld = phase == L::After,
          .born = color,
          .size = {phase == L::Before ? 3.0f : 1.0f},
          .grown = {1},
          .power = 1,
          .fadeOut = 0,
          .inner = phase == L::Before ? 0.95f : 0.88f,
          .isLight = false,
          .isOver = true};
}
// Grows from 0 to 1 while Closing shrinks from 3 to 1, with the same power, so they meet at size
// 1. fadeIn = 1 lets it brighten over the whole approach, and fadeOut = 0 keeps it at full
// strength up to the end. inner = 0 makes it a filled disc.
constexpr L Filling{.kind = L::Halo,  // the frame, which it meets at that moment
                    .phase = L::Before,
                    .cell = L::Plain,
                    .seconds = 0,
                    .born = {0.75f, 0.75f, 1, 0.36f},
                    .size = {0},
                    .grown = {1},
                    .power = 1,
                    .fadeIn = 1,
                    .fadeOut = 0,
                    .inner = 0,
                    .isLight = false,
                    .isOver = true};
// Two layers of the Before phase and one of After. The early ring and the late one must come from
// the same function, since their sizes have to agree at the moment of change.
constexpr L Mark[]{Closing(L::Before, Early), Filling, Closing(L::After, Now)};
// Half opacity, because the glow, the ring and the star that use it lie over one another.
constexpr Color Flare{0.75f, 1, 1, 0.5f};
// The two rings share lifetime and power, so the pale one at 1.2 stays ahead of the orange one at
// 0.9 all the way out. Most of it is put behind the body; the star and the blinking motes are not.
// The motes live 1 s, twice as long as the rings, and are the last to be seen.
constexpr L Success[]{
    {.cell = L::Core, .seconds = 0.5f, .born = Flare, .size = {0}, .grown = {0.65f}, .power = 6, .isBehind = true},
    {.kind = L::Halo,
     .cell = L::Rim,
     .seconds = 0.5f,
     .born = Flare,
     .size = {0},
     .grown = {1.2f},
     .power = 6,
     .fadeOut = 0.8f,
     .inner = 0.88f,
     .isBehind = true},
    {.kind = L::Halo,
     .cell = L::Rim,
     .seconds = 0.5f,
     .born = {1, 0.75f, 0.4f, 0.65f},
     .size = {0},
     .grown = {0.9f},
     .power = 6,
     .fadeOut = 0.8f,
     .inner = 0.88f,
     .isBehind = true},
    {.cell = L::Star, .seconds = 0.15f, .born = Flare, .size = {0.45f}, .grown = {0.2f}, .fadeOut = 0.8f},
    {.kind = L::Streak,
     .cell = L::Ray,
     .count = 3,
     .seconds = 0.5f,
     .born = {0.8f, 1, 1, 0.5f},
     .size = {0.08f},
     .fadeIn = 0.2f,
     .fadeOut = 0.7f,
     .from = {2.8f},
     .reach = 5.6f,
     .isBehind = true},
    {.cell = L::Core,
     .count = 5,
     .seconds = 1,
     .born = {0.5f, 1, 1, 0.8f},
     .size = {0.05f},
     .blink = 0.05f,
     .speed = {4, 6},
     .brake = 4}};

// The dome covers 90 degrees from -135, centred on -90, so it shields one side and not the whole
// body. The ring stands upright 0.8 away from the middle. JustGuard picks these layers by index,
// so the dome must stay first and the ring second.
constexpr L Guard[]{{.kind = L::Dome,
                     .cell = L::Shield,
                     .seconds = 0.8f,
                     .born = {0.7f, 0.88f, 1, 0.6f},
                     .fadeIn = 0.125f,
                     .fadeOut = 0.25f,
                     .offset = {0, 1, 0},
                     .tilt = {-90, 0, 0},
                     .start = -135,
                     .way = 90,
                     .tip = 45,
                     .back = 45,
                     .band = 90},
                    {.kind = L::Arc,
                     .cell = L::Rim,
                     .seconds = 0.35f,
                     .born = {1, 1, 0.5f, 0.6f},
                     .size = {0},
                     .grown = {1.3f},
                     .power = 1,
                     .offset = {0, 0, 0.8f},
                     .tilt = {90, 0, 0}}};
// One in time also flashes through its middle, from red to white. No fight asks for it yet.
constexpr L Flashing(L layer) {
  // Only the cell and the colours change. Angles, size and timing stay those of the layer given,
  // so the flash fits exactly over the dome it is copied from.
  layer.cell = L::Beam;
  // Full opacity instead of the dome's 0.6, so the flash shows through it.
  layer.born = {1, 0, 0, 1};
  layer.dead = {1, 1, 1, 1};
  return layer;
}
// Takes the dome twice, the second time as a flash, and then the ring. A layer added to Guard does
// not get in here by itself.
constexpr L JustGuard[]{Guard[0], Flashing(Guard[0]), Guard[1]};
// Squares that turn against each other, and lights on their way around.
constexpr Color Cyan{0.25f, 1, 1, 0.6f};
// The squares turn at -720 and 720 and have different sizes, so their corners pass without
// touching the same spot. fadeIn = 1 spreads their appearance over the full 0.5 s, after which
// they are held. Two lights every 0.1 s with a life of 0.5 s make ten on the way at once. All
// three layers are tilted by 90 about x, which keeps the lights in the plane of the squares.
constexpr L HeldGuard[]{{.kind = L::Arc,
                         .cell = L::Rim,
                         .seconds = 0.5f,
                         .isHeld = true,
                         .born = Cyan,
                         .size = {0.625f},
                         .fadeIn = 1,
                         .tilt = {90, 0, 0},
                         .turn = -720,
                         .corners = 4,
                         .inner = 0.91f,
                         .isBehind = true},
                        {.kind = L::Arc,
                         .cell = L::Rim,
                         .seconds = 0.5f,
                         .isHeld = true,
                         .born = Cyan,
                         .fadeIn = 1,
                         .tilt = {90, 0, 0},
                         .turn = 720,
                         .corners = 4,
                         .inner = 0.94f,
                         .isBehind = true},
                        {.cell = L::Core,
                         .count = 2,
                         .seconds = 0.5f,
                         .each = 0.1f,
                         .born = Cyan,
                         .size = {0.1f},
                         .blink = 0.2f,
                         .tilt = {90, 0, 0},
                         .from = {0.8f},
                         .orbit = 450}};

// At 2.5 for 0.25 s a spark gets 0.625 far, about the size of the star, and both end together.
constexpr L Sheathing[]{{.kind = L::Streak,
                         .cell = L::Core,
                         .count = 10,
                         .seconds = 0.25f,
                         .size = {0.06f},
                         .speed = {2.5f},
                         .cone = 45,
                         .trail = 0.12f},
                        {.cell = L::Star, .seconds = 0.25f, .size = {0.6f}}};

// What the blade has passed.
constexpr L Band[]{{.kind = L::Trail, .cell = L::Band, .born = {0.6f, 0.85f, 1, 0.6f}, .trail = 0.25f}};
// The sweep runs from 75 to -255 degrees, 30 short of a full circle, so the cut has a visible
// beginning and end. No colour is set because two rows share it: CommonSlash as light and
// DarkerSlash with isDark.
constexpr L Cut[]{
    {.kind = L::Arc, .cell = L::Edge, .seconds = 0.75f, .power = 1, .start = 75, .way = -330, .isSwept = true}};

// Light circles the healed, closes in on him and spreads as a ring, and small stars rise.
constexpr L Rising(float seconds, float each) {
  // Negative gravity does the lifting: over 0.9 s it adds 0.5 × 1.6 × 0.9², about 0.65, to a start
  // 0.3 below the middle. shade goes up to 1.6, so some stars outshine others.
  return {.cell = L::Star,
          .seconds = seconds,
          .each = each,
          .shade = {1, 1.6f},
          .size = {0.07f, 0.13f},
          .fadeIn = 0.25f,
          .fadeOut = 0.5f,
          .offset = {0, -0.3f, 0},
          .from = {0.1f, 0.6f},
          .gravity = -1.6f};
}
// The delay of 0.8 s matches the seconds of both healing rows, so the ring and the glow spread as
// the circling lights run out. Change the delay and the rows together. The span {0.8, 0} runs from
// large to small on purpose: the lights start 0.8 away and close in on the middle while they
// orbit.
constexpr L Healing[]{{.cell = L::Core,
                       .count = 2,
                       .seconds = 0.4f,
                       .each = 0.033f,
                       .born = {1, 1, 1, 0.7f},
                       .size = {0.07f},
                       .grown = {0.02f},
                       .from = {0.8f, 0},
                       .orbit = 270},
                      Rising(0.9f, 0.07f),
                      {.kind = L::Halo,
                       .cell = L::Rim,
                       .delay = 0.8f,
                       .seconds = 1,
                       .size = {0.25f},
                       .grown = {1},
                       .fadeOut = 0.8f,
                       .inner = 0.85f,
                       .isBehind = true},
                      {.delay = 0.8f,
                       .seconds = 0.6f,
                       .born = {1, 1, 1, 0.6f},
                       .size = {0.25f},
                       .grown = {1},
                       .fadeOut = 1,
                       .isBehind = true}};
// Halo and pillar both last 2 s, the same as the RizazOzev row, so they end with the effect. The
// pillar is a line tilted by -90 about x, and the row's length of 6.75 gives its height. Stars
// live 0.8 s and come every 0.06 s, about thirteen at a time; gravity of -5 makes them shoot up
// much faster than those of Healing.
constexpr L Revival[]{{.kind = L::Halo,
                       .cell = L::Rim,
                       .painted = EffectData::HALO_0,
                       .seconds = 2,
                       .born = {1, 1, 1, 0.5f},
                       .fadeIn = 0.2f,
                       .inner = 0.88f,
                       .isBehind = true},
                      {.kind = L::Line,
                       .cell = L::Flame,
                       .seconds = 2,
                       .born = {1, 0.95f, 0.5f, 0.4f},
                       .size = {0.8f},
                       .fadeIn = 0.2f,
                       .tilt = {-90, 0, 0},
                       .from = {1},
                       .speed = {-1.5f},
                       .isBehind = true},
                      {.cell = L::Star,
                       .seconds = 0.8f,
                       .each = 0.06f,
                       .born = {1, 1, 1, 1},
                       .dead = {0.5f, 1, 1, 1},
                       .size = {0.1f, 0.2f},
                       .blink = 0.3f,
                       .offset = {0, 0.5f, 0},
                       .from = {0, 1},
                       .gravity = -5}};

// The hits of elements carry their colours in their layers, so their rows give none, while slash,
// strike and bullet are tinted by the row. Hitmarks and the muzzle flash set most to 3 and the
// momentary guards to 1. EnemyHealing and StatusHealing differ in colour alone, so an edit to
// Healing shows in both. Muzzle is not built in this file but comes from EffectLayers.
constexpr EffectRow rows[]{
    {"SlashHitmark", Slashed, {.size = 1.6f, .color = Orange, .most = 3}},
    {"StrikeHitmark", Strike, {.size = 1.6f, .color = Orange, .most = 3}},
    {"BulletHitmark", Shot, {.size = 0.6f, .color = Orange, .most = 3}},
    {"Partisan_PA05_Kickup", Strike, {.color = {0.75f, 1, 1, 0.5f}}},
    {"FoieHitmark", Foie, {.size = 1.5f, .most = 3}},
    {"BartaHitmark", Barta, {.size = 1.5f, .most = 3}},
    {"ZondeHitmark", Zonde, {.size = 1.5f, .most = 3}},
    {"ZanHitmark", Zan, {.size = 1.5f, .most = 3}},
    {"GranzHitmark", Granz, {.size = 1.5f, .most = 3}},
    {"MegidoHitmark", Megido, {.size = 1.5f, .most = 3}},
    {"JustAttackMark", Mark, {.lead = 0.12f, .isHeld = true, .fade = 0}},
    {"JustAttackSuccess", Success},
    {"NormalGuardmark", Guard, {.size = 2.5f, .most = 1}},
    {"JustGuardmark", JustGuard, {.size = 2.5f, .most = 1}},
    {"PartisanGuardmark", HeldGuard, {.size = 1.6f, .isHeld = true, .fade = 0.5f}},
    {"MuzzleFlash", Muzzle, {.size = 0.5f, .length = 1.5f, .color = {1, 0.35f, 0.08f}, .most = 3}},
    {"Katana_Noutou", Sheathing, {.color = {0, 0.7f, 1}}},
    {"BandTrace", Band, {.seconds = 0.3f}},
    {"CommonSlash", Cut, {.color = {1, 1, 0.65f}}},
    {"DarkerSlash", Cut, {.isDark = true, .color = {0.75f, 0, 0}}},
    {"EnemyHealing", Healing, {.size = 1.6f, .seconds = 0.8f, .color = {0.2f, 1, 0.6f}}},
    {"StatusHealing", Healing, {.size = 1.6f, .seconds = 0.8f, .color = {0.6f, 1, 1}}},
    {"RizazOzev", Revival, {.size = 1.5f, .length = 6.75f, .seconds = 2, .isUpright = true}}};
}  // namespace

// rows has to be defined above this line, and the unnamed namespace makes the span the one way to
// reach it from outside. The elements are const, so whoever reads the table cannot alter it.
const std::span<const EffectRow> EffectRows::Hits = rows;
