/*
 * Declares a component that takes a level, its maximum and a comparison flag.
 */
#pragma once
#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class AwakeSkillGauge : public Component {
 public:
  void SetSkillData(int /*level*/, int /*maxLevel*/, bool /*isComparison*/) UNBUILT
};
