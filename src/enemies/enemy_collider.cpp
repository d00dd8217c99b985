/*
 * Holds an enemy's character controller and sphere colliders together and measures them as flat
 * circles in x and z. Both must be registered before the other methods can act on them. GetCircles
 * refills the shared circles_ on each call and returns a reference to it, so a caller that needs
 * the old values must copy them.
 */
#include "enemies/enemy_collider.hpp"

#include <algorithm>

namespace EnemyUtility {
namespace {
// Its height does not count.
Vec3 MiddleOf(const Body& body, Quat rotation, float scale) {
  return body.object->Position() + rotation * Vec3{body.center.x * scale, 0, body.center.z * scale};
}
}  // namespace

void EnemyCollider::SetCharacterController(CharacterController* controller) {
  characterController_ = controller;
  // Circle 0 belongs to the controller and circle i + 1 to sphere i. Registering either one sets
  // the same size, so their order doesn't matter.
  circles_.resize(1 + sphereColliders_.size());
}
void EnemyCollider::RegistSphereCollider(SphereCollider* sphere) {
  sphereColliders_.push_back(sphere);
  circles_.resize(1 + sphereColliders_.size());
}

// The controller's own figures are changed, which is why it is measured with scale 1 later. The
// spheres stay as they are and get scale_ whenever they are measured.
void EnemyCollider::Scaling(float scale) {
  scale_ = scale;
  if (!characterController_) return;
  characterController_->radius *= scale;
  characterController_->height *= scale;
  characterController_->center *= scale;
}

void EnemyCollider::ChangeState(bool isOn) {
  isOn_ = isOn;
  if (characterController_) characterController_->Enabled(isOn);
  for (auto& sphere : sphereColliders_)
    if (sphere) sphere->Enabled(isOn);
}

void EnemyCollider::Move(Vec3 way) {
  if (characterController_ && isOn_ && characterController_->object->IsActive()) characterController_->Move(way);
}

// The farthest reach from the position: a middle 3 away with radius 1 gives 4. Without a
// controller it is 0, whatever the spheres are.
float EnemyCollider::MaxArcDistance(Vec3 position, Quat rotation) const {
  if (!characterController_) return 0;
  float most = Distance(position, MiddleOf(*characterController_, rotation, 1)) + characterController_->radius;
  for (auto& sphere : sphereColliders_)
    if (sphere)
      most = std::max(most, Distance(position, MiddleOf(*sphere, rotation, scale_)) + scale_ * sphere->radius);
  return most;
}

const std::vector<EnemyCollider::Circle>& EnemyCollider::GetCircles(Quat rotation) {
  auto measure = [&](Circle& circle, const Body* body, float scale) {
    // A missing body leaves its circle as it last was, so the indices of the others hold.
    if (!body) return;
    const Vec3 middle = MiddleOf(*body, rotation, scale);
    circle = {{middle.x, middle.z}, scale * body->radius};
  };
  if (circles_.empty()) return circles_;
  measure(circles_[0], characterController_, 1);
  for (std::size_t i = 0; i < sphereColliders_.size(); ++i) measure(circles_[i + 1], sphereColliders_[i], scale_);
  return circles_;
}

}  // namespace EnemyUtility
