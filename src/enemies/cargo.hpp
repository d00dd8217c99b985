#pragma once
#include <array>

#include "battle/effects/running.hpp"
#include "engine/scene_object.hpp"

// One of the four cargos in a survival battle. Enemies arrive at them, and their shock waves hurt the player.
class Cargo : public Component {
 public:
  static constexpr float Radius = 0.7f;
  static std::array<Vec3, 4> GetLayout(int pattern);  // where they stand
  static void LoadEffects();

  void OnFirstFrame() override;  // a mist lies around it from then on
  void ShockWaveCharge(float speed) const;
  void ShockWaveEmit() const;
  static void OnEffectCommonAppear(Vec3 enemy, float scale, float height);

 private:
  SceneObject* GetNode() const;

  Running mist_;
};
