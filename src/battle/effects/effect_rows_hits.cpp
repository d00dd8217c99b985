// What every fight shows where blows land, are fended off or come in time.
#include "battle/effects/effect_rows.hpp"

namespace {
using L = ParticleLayer;
constexpr Color Orange{1, 0.4f, 0.1f, 0.65f};

constexpr L Hit[]{
    {.kind = L::Streak,
     .cell = L::Core,
     .count = 6,
     .seconds = 0.38f,
     .size = {0.03f},
     .fadeOut = 0.3f,
     .from = {0, 0.6f},
     .speed = {4.5f, 7.5f},
     .brake = 1,
     .gravity = 0.6f,
     .trail = 0.06f},
    {.kind = L::Streak, .cell = L::Star, .count = 4, .seconds = 0.22f, .size = {0.5f}, .speed = {4.5f, 9}, .trail = 1},
    {.cell = L::Core, .seconds = 0.14f, .size = {0.5f}, .grown = {0.3f}},
    {.kind = L::Halo, .cell = L::Rim, .seconds = 0.22f, .size = {0}, .grown = {1}, .fadeOut = 0.25f, .inner = 0.7f}};
constexpr L Shot[]{
    {.kind = L::Streak,
     .cell = L::Core,
     .count = 8,
     .seconds = 0.38f,
     .size = {0.06f},
     .fadeOut = 0.3f,
     .from = {0, 0.6f},
     .speed = {4.5f, 7.5f},
     .brake = 1,
     .gravity = 0.6f},
    {.kind = L::Streak, .cell = L::Star, .count = 6, .seconds = 0.15f, .size = {1}, .speed = {6.7f, 13.3f}, .trail = 1},
    {.cell = L::Core, .seconds = 0.1f, .size = {0.7f}, .grown = {0.4f}}};
// Of techniques: smoke, and rays through the point.
constexpr L Puffs(Color color) {
  color.a = 0.5f;
  return {.cell = L::Smoke,
          .count = 4,
          .seconds = 1,
          .born = color,
          .size = {0.32f, 0.48f},
          .grown = {0.64f, 0.96f},
          .power = 1,
          .fadeIn = 0.05f,
          .speed = {0.4f, 2.6f},
          .brake = 4.5f};
}
constexpr L Rays(Color color) {
  return {.kind = L::Streak,
          .cell = L::Ray,
          .count = 3,
          .seconds = 1,
          .born = color,
          .size = {0.15f},
          .fadeIn = 0.25f,
          .fadeOut = 0.2f,
          .from = {2, 2.5f},
          .cone = 180,
          .reach = 2.8f};
}
constexpr L Foie[]{Puffs({1, 0.5f, 0}), Rays({1, 0.5f, 0.25f})};
constexpr L Barta[]{Puffs({0.5f, 0.5f, 1}), Rays({0.75f, 0.75f, 1})};
constexpr L Zonde[]{Puffs({0, 0, 1}), Rays({0.25f, 0.25f, 1})};
constexpr L Zan[]{Puffs({0.5f, 1, 0.5f}), Rays({0.5f, 1, 0.75f})};
constexpr L Granz[]{Puffs({0.8f, 1, 1}), Rays({1, 1, 0.25f})};
constexpr L Megido[]{Puffs({0.25f, 0, 0.25f}), Rays({0.4f, 0, 0.4f})};

// It closes in on the moment, and is red from then on.
constexpr Color Early{0.75f, 0.75f, 1, 0.7f}, Now{1, 0.3f, 0.3f, 0.85f};
constexpr L Mark[]{{.kind = L::Halo,
                    .phase = L::Before,
                    .cell = L::Plain,
                    .seconds = 0,
                    .born = Early,
                    .size = {3},
                    .grown = {1},
                    .power = 1,
                    .fadeOut = 0,
                    .start = 45,
                    .corners = 4,
                    .inner = 0.9f,
                    .isLight = false,
                    .isOver = true},
                   {.phase = L::Before,
                    .cell = L::Plain,
                    .seconds = 0,
                    .born = {0.75f, 0.75f, 1, 0.36f},
                    .size = {0},
                    .grown = {1},
                    .power = 1,
                    .fadeIn = 1,
                    .fadeOut = 0,
                    .isLight = false,
                    .isOver = true},
                   {.kind = L::Halo,
                    .phase = L::After,
                    .cell = L::Plain,
                    .isHeld = true,
                    .born = Now,
                    .start = 45,
                    .corners = 4,
                    .inner = 0.85f,
                    .isLight = false,
                    .isOver = true}};
constexpr Color Flare{0.75f, 1, 1, 0.5f};
constexpr L Success[]{
    {.cell = L::Core, .seconds = 0.5f, .born = Flare, .size = {0}, .grown = {0.65f}, .power = 6},
    {.kind = L::Halo, .cell = L::Rim, .seconds = 0.5f, .born = Flare, .size = {0}, .grown = {1.2f}, .power = 6},
    {.kind = L::Halo,
     .cell = L::Rim,
     .seconds = 0.5f,
     .born = {1, 0.75f, 0.5f, 0.65f},
     .size = {0},
     .grown = {0.9f},
     .power = 6},
    {.cell = L::Star, .seconds = 0.5f, .born = Flare, .size = {0}, .grown = {0.9f}, .power = 6},
    {.kind = L::Streak,
     .cell = L::Ray,
     .count = 3,
     .seconds = 0.5f,
     .born = {0.8f, 1, 1, 0.5f},
     .size = {0.15f},
     .fadeIn = 0.4f,
     .fadeOut = 0.2f,
     .from = {2.8f},
     .reach = 5.6f},
    {.cell = L::Core,
     .count = 5,
     .seconds = 1,
     .born = {0.5f, 1, 1, 0.8f},
     .size = {0.08f},
     .blink = 0.05f,
     .speed = {4, 6},
     .brake = 4}};

constexpr L Guard[]{{.kind = L::Dome,
                     .cell = L::Shield,
                     .seconds = 0.8f,
                     .born = {0.7f, 0.88f, 1, 1},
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
// Squares that turn against each other, and lights on their way around.
constexpr Color Cyan{0.25f, 1, 1, 1};
constexpr L HeldGuard[]{{.kind = L::Arc,
                         .cell = L::Rim,
                         .isHeld = true,
                         .born = Cyan,
                         .size = {0.625f},
                         .tilt = {90, 0, 0},
                         .turn = -720,
                         .corners = 4,
                         .inner = 0.75f},
                        {.kind = L::Arc,
                         .cell = L::Rim,
                         .isHeld = true,
                         .born = Cyan,
                         .tilt = {90, 0, 0},
                         .turn = 720,
                         .corners = 4,
                         .inner = 0.8f},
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

constexpr L Muzzle[]{{.kind = L::Line, .cell = L::Flame, .seconds = 0.2f, .size = {0}, .grown = {1}},
                     {.cell = L::Star, .seconds = 0.15f, .shade = {1.5f}, .size = {0}, .grown = {1.5f}},
                     {.seconds = 0.2f, .born = {1, 1, 1, 0.7f}, .size = {0}, .grown = {1.8f}}};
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
constexpr L Cut[]{
    {.kind = L::Arc, .cell = L::Edge, .seconds = 0.75f, .power = 1, .start = 75, .way = -330, .isSwept = true}};

// Smoke circles the healed, closes in on him and spreads as a ring.
constexpr L Healing[]{{.cell = L::Smoke,
                       .count = 2,
                       .seconds = 0.4f,
                       .each = 0.033f,
                       .size = {0.22f},
                       .grown = {0.18f},
                       .from = {1, 0},
                       .orbit = 270},
                      {.kind = L::Halo, .cell = L::Rim, .delay = 0.8f, .seconds = 1, .size = {0.25f}, .grown = {1}},
                      {.delay = 0.8f, .seconds = 0.6f, .size = {0.25f}, .grown = {1}}};
constexpr L Revival[]{{.kind = L::Halo, .cell = L::Rim, .seconds = 2, .born = {1, 1, 1, 0.5f}, .fadeIn = 0.2f},
                      {.kind = L::Line,
                       .cell = L::Flame,
                       .seconds = 2,
                       .born = {1, 1, 0.5f, 0.75f},
                       .size = {0.8f},
                       .fadeIn = 0.2f,
                       .tilt = {-90, 0, 0},
                       .from = {1},
                       .speed = {-1.5f}},
                      {.cell = L::Star,
                       .seconds = 0.8f,
                       .each = 0.06f,
                       .born = {1, 1, 1, 1},
                       .dead = {0.5f, 1, 1, 1},
                       .size = {0.2f, 0.3f},
                       .blink = 0.3f,
                       .offset = {0, 0.5f, 0},
                       .from = {0, 1},
                       .gravity = -5}};

constexpr EffectRow rows[]{{"SlashHitmark", Hit, {.size = 1.6f, .color = Orange}},
                           {"StrikeHitmark", Hit, {.size = 1.6f, .color = Orange}},
                           {"BulletHitmark", Shot, {.size = 0.6f, .color = Orange}},
                           {"Partisan_PA05_Kickup", Hit, {.color = {0.75f, 1, 1, 0.5f}}},
                           {"FoieHitmark", Foie, {.size = 1.5f}},
                           {"BartaHitmark", Barta, {.size = 1.5f}},
                           {"ZondeHitmark", Zonde, {.size = 1.5f}},
                           {"ZanHitmark", Zan, {.size = 1.5f}},
                           {"GranzHitmark", Granz, {.size = 1.5f}},
                           {"MegidoHitmark", Megido, {.size = 1.5f, .isDark = true}},
                           {"JustAttackMark", Mark, {.lead = 0.12f, .isHeld = true, .fade = 0}},
                           {"JustAttackSuccess", Success},
                           {"NormalGuardmark", Guard, {.size = 2.5f}},
                           {"PartisanGuardmark", HeldGuard, {.size = 1.6f, .isHeld = true, .fade = 0.5f}},
                           {"MuzzleFlash", Muzzle, {.size = 0.5f, .length = 1.5f, .color = {1, 0.35f, 0.08f}}},
                           {"Katana_Noutou", Sheathing, {.color = {0, 0.7f, 1}}},
                           {"BandTrace", Band, {.seconds = 0.45f}},
                           {"CommonSlash", Cut, {.color = {1, 1, 0.65f}}},
                           {"DarkerSlash", Cut, {.isDark = true, .color = {0.75f, 0, 0}}},
                           {"EnemyHealing", Healing, {.size = 1.6f, .seconds = 0.8f, .color = {0.2f, 1, 0.6f}}},
                           {"StatusHealing", Healing, {.size = 1.6f, .seconds = 0.8f, .color = {0.6f, 1, 1}}},
                           {"RizazOzev", Revival, {.size = 1.5f, .length = 6.75f, .seconds = 1.6f, .isUpright = true}}};
}  // namespace

const std::span<const EffectRow> EffectRows::Hits = rows;
