#pragma once
#include "engine/particle_system.hpp"

// Layers that effects of several families have.
namespace EffectLayers {
using L = ParticleLayer;

// What a stamp drives out over the ground: wind that rises, and a bright edge.
constexpr L StampWind(Color born, Color dead, float seconds, float reach = 1) {
  return {.kind = L::Arc,
          .cell = L::Wind,
          .seconds = seconds,
          .born = born,
          .dead = dead,
          .size = {0.1f},
          .grown = {reach},
          .power = 1,
          .fadeOut = 0.25f,
          .inner = 0.7f,
          .upright = 0.5f,
          .height = 0.02f,
          .raised = 0.12f};
}
constexpr L StampEdge(Color color, float seconds, float reach = 1) {
  return {.kind = L::Arc,
          .cell = L::Rim,
          .seconds = seconds,
          .born = color,
          .size = {0.1f},
          .grown = {reach},
          .power = 1,
          .fadeOut = 0.25f,
          .offset = {0, 0.01f, 0},
          .inner = 0.85f};
}

// Where a blow lands: a flash, light that opens around the bodies, and sparks that fall.
constexpr L HitStar(float size) {
  return {.cell = L::Star, .seconds = 0.13f, .shade = {1.7f}, .size = {size}, .grown = {0.4f * size}, .fadeOut = 0.6f};
}
constexpr L HitGlow(float size, float seconds = 0.22f) {
  return {.seconds = seconds, .size = {0.6f * size}, .grown = {size}, .fadeOut = 1, .isBehind = true};
}
constexpr L HitFlash(float size) {  // on the body itself
  return {
      .cell = L::Core, .seconds = 0.12f, .born = {1, 1, 1, 0.7f}, .size = {size}, .grown = {1.3f * size}, .fadeOut = 1};
}
constexpr L HitRing(float size, float seconds = 0.22f) {
  return {.kind = L::Halo,
          .cell = L::Rim,
          .seconds = seconds,
          .size = {0.2f * size},
          .grown = {size},
          .fadeOut = 0.8f,
          .inner = 0.85f,
          .isBehind = true};
}
constexpr L HitSparks(int count, float width) {
  return {.kind = L::Streak,
          .cell = L::Core,
          .count = count,
          .seconds = 0.4f,
          .shade = {1.5f, 3},
          .size = {width},
          .fadeOut = 0.5f,
          .from = {0, 0.2f},
          .speed = {3, 7},
          .brake = 5,
          .gravity = 4,
          .trail = 0.05f};
}

// Out of a barrel.
inline constexpr L Muzzle[]{
    {.kind = L::Line, .cell = L::Flame, .seconds = 0.2f, .size = {0.3f}, .grown = {1}, .isBehind = true},
    {.cell = L::Star, .seconds = 0.15f, .shade = {1.5f}, .size = {0.2f}, .grown = {1}, .isBehind = true},
    {.seconds = 0.2f, .born = {1, 1, 1, 0.5f}, .size = {0.2f}, .grown = {1.3f}, .isBehind = true}};

// It leaps up around whatever hits the ground.
constexpr L Crown(Color color, float seconds = 0.25f, float size = 1) {
  return {.kind = L::Arc,
          .cell = L::Wind,
          .seconds = seconds,
          .born = color,
          .size = {0.3f * size},
          .grown = {0.75f * size},
          .fadeOut = 0.25f,
          .inner = 0.1f,
          .upright = 0.7f,
          .height = 0.1f * size,
          .raised = 0.5f * size};
}

// An explosion, which reaches as far as the effect's size: fire flies apart, and smoke that outlives it rises.
constexpr L Flames(int count, float seconds) {
  return {.cell = L::Smoke,
          .count = count,
          .seconds = seconds,
          .born = {1, 0.55f, 0.1f, 0.55f},
          .dead = {1, 0.2f, 0, 0.5f},
          .size = {0.15f, 0.25f},
          .grown = {0.3f, 0.42f},
          .power = 1,
          .fadeIn = 0.05f,
          .fadeOut = 0.9f,
          .speed = {0.5f / seconds, 2.5f / seconds},
          .brake = 4.5f / seconds,
          .isBehind = true};
}
constexpr L Fumes(int count, float seconds) {
  return {.cell = L::Smoke,
          .count = count,
          .seconds = seconds,
          .born = {0.6f, 0.45f, 0.3f, 0.35f},
          .dead = {0.2f, 0.18f, 0.17f, 0.3f},
          .size = {0.2f, 0.3f},
          .grown = {0.4f, 0.55f},
          .power = 1,
          .fadeIn = 0.05f,
          .fadeOut = 0.8f,
          .offset = {0, 0.25f, 0},
          .speed = {0.5f / seconds, 3 / seconds},
          .brake = 4.5f / seconds,
          .gravity = -0.3f,
          .isLight = false};
}
}  // namespace EffectLayers
