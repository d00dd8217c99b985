#pragma once
#include <array>

#include "definitions/quest.hpp"
#include "engine/scene_object.hpp"

// What shows on the ground where somebody stands: a dark disc, or rings on the water of subspace. Red water shows
// neither, but marks where somebody has walked. It follows its owner, belongs to them and is hidden with them; those
// marks stay and fade by themselves.
class EntityShadow : public Component {
 public:
  enum class ShadowType { Blob, Ripple, NoShadow };
  static ShadowType On(Definition::MapStageType ground);

  // As wide as the model, which is measured once.
  static EntityShadow* Make(SceneObject& owner, const SceneObject& model, float scale = 1);
  float footprintSize = 0;     // that of the model
  float rippleHeight = 0.02f;  // the player's lies below those of others
  void Show(ShadowType type);

  void OnFrame() override;
  void OnLateFrame() override;
  ~EntityShadow() override;

 private:
  void Tread();
  void LeaveFootprint(Vec3 place);

  ShadowType type_ = ShadowType::Blob;
  float width_ = 0, ripple_ = 0;  // how far the ring has spread

  std::array<Handle<SceneObject>, 8> footprints_;  // used again, the oldest first
  std::size_t nextFootprint_ = 0;
  Vec3 before_, lastFootprint_;  // on the ground
  float sinceFootprint_ = 0;
  bool isInAir_ = false;
};
