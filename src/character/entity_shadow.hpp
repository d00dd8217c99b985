#pragma once
#include "definitions/quest.hpp"
#include "engine/scene_object.hpp"

// What shows on the ground where somebody stands: a dark disc, or rings on the water of subspace. Red water shows
// neither. It follows its owner, belongs to them and is hidden with them.
class EntityShadow : public Component {
 public:
  enum class ShadowType { Blob, Ripple, NoShadow };
  static ShadowType On(Definition::MapStageType ground);

  // As wide as the model, which is measured once.
  static EntityShadow* Make(SceneObject& owner, const SceneObject& model, float scale = 1);
  void Show(ShadowType type);

  void OnFrame() override;
  void OnLateFrame() override;

 private:
  ShadowType type_ = ShadowType::Blob;
  float width_ = 0, ripple_ = 0;  // how far the ring has spread
};
