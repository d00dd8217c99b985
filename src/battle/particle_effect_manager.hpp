/*
 * Declares a scene component with one method, Init, marked UNBUILT.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class ParticleEffectManager : public Component {
 public:
  void Init() UNBUILT
};
