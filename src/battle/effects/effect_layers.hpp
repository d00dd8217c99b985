#pragma once
#include "engine/particle_system.hpp"

// Layers that effects of several families have.
namespace EffectLayers {
using L = ParticleLayer;

// What a stamp drives out over the ground: wind that rises, and a bright edge.
constexpr L StampWind(Color born, Color dead, float seconds, float radius = 1) {
  return {.kind = L::Arc,
          .cell = L::Wind,
          .seconds = seconds,
          .born = born,
          .dead = dead,
          .size = {0.1f * radius},
          .grown = {radius},
          .power = 1,
          .fadeOut = 0.25f,
          .inner = 0.5f,
          .upright = 0.5f,
          .height = 0.025f * radius,
          .raised = 0.25f * radius};
}
constexpr L StampEdge(Color color, float seconds, float radius = 1) {
  return {.kind = L::Arc,
          .cell = L::Rim,
          .seconds = seconds,
          .born = color,
          .size = {0.1f * radius},
          .grown = {radius},
          .power = 1,
          .fadeOut = 0.25f,
          .offset = {0, 0.01f, 0},
          .inner = 0.85f};
}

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
          .born = {1, 0.5f, 0, 0.8f},
          .size = {0.15f, 0.25f},
          .grown = {0.3f, 0.42f},
          .power = 1,
          .fadeIn = 0.05f,
          .fadeOut = 0.6f,
          .speed = {0.5f / seconds, 2.5f / seconds},
          .brake = 4.5f / seconds};
}
constexpr L Fumes(int count, float seconds) {
  return {.cell = L::Smoke,
          .count = count,
          .seconds = seconds,
          .born = {0.75f, 0.5f, 0.25f, 0.75f},
          .dead = {0, 0, 0, 0.75f},
          .size = {0.2f, 0.3f},
          .grown = {0.4f, 0.55f},
          .power = 1,
          .fadeIn = 0.05f,
          .offset = {0, 0.25f, 0},
          .speed = {0.5f / seconds, 3 / seconds},
          .brake = 4.5f / seconds,
          .gravity = -0.3f,
          .isLight = false};
}
}  // namespace EffectLayers
