#include "battle/effects/entity_effect.hpp"

#include <regex>

#include "battle/battle_cam.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "engine/clock.hpp"
#include "framework/app/global.hpp"

namespace {
template <class Visit>
void EachBelow(SceneObject* object, Visit visit) {
  if (!object) return;
  visit(*object);
  for (auto& child : object->Children()) EachBelow(child.get(), visit);
}
bool Has(const SceneObject& object, std::string_view part) { return object.name.find(part) != std::string::npos; }
}  // namespace

void EntityEffect::Begin(SceneObject* root, const EffectOption& option) {
  root_ = root;
  root->Parent(object);
  root->localScale = option.EffectScale;
  object->localScale = option.RootScale;
  for (ParticleSystem* particles : root->GetAllBelow<ParticleSystem>(true)) particles_.emplace_back(particles);
  EachBelow(root, [&](SceneObject& part) {
    if (part.name == "EffectBillboard") billboards_.emplace_back(&part);
    auto* particles = part.Get<ParticleSystem>();
    if (option.LocalScale && particles && Has(part, "@Scale"))
      part.localScale = *option.LocalScale;
    else if (option.LengthScale && particles && Has(part, "@LengthScale"))
      particles->length = *option.LengthScale;
  });
  delay_ = option.DelayTime, life_ = option.EffectLife, loopLife_ = option.LoopLife, speed_ = option.Speed;
  if (option.StartColor) ChangeColor(*option.StartColor);
}

void EntityEffect::ChangeColor(Color color) {
  for (auto& particles : particles_)
    if (particles) particles->startColor = color;
}
void EntityEffect::SetVisible(bool isVisible) {
  for (auto& particles : particles_)
    if (particles) particles->IsVisible(isVisible);
}

void EntityEffect::Invalidate_Child(int number) {
  const std::string end = "@Child_" + std::to_string(number);
  EachBelow(root_, [&](SceneObject& part) {
    if (part.name.ends_with(end)) part.SetActive(false);
  });
}
void EntityEffect::Invalidate_Particle(std::string_view name) {
  for (auto& particles : particles_)
    if (particles && particles->object->name == name) particles->object->SetActive(false);
}
void EntityEffect::SetActive_Trail(bool isActive) {
  if (!root_) return;
  for (auto& part : root_->Children())
    if (Has(*part, "trail")) return part->SetActive(isActive);
}
void EntityEffect::ChangeObjectScale(std::string_view pattern, std::optional<float> x, std::optional<float> y,
                                     std::optional<float> z) {
  const std::regex expression(pattern.begin(), pattern.end());
  EachBelow(root_, [&](SceneObject& part) {
    Vec3& scale = part.localScale;
    if (std::regex_search(part.name, expression))
      scale = {x.value_or(scale.x), y.value_or(scale.y), z.value_or(scale.z)};
  });
}

void EntityEffect::Attach(SceneObject* target, bool position, bool rotation) {
  Dettach();
  target_ = target, followsPosition_ = position, followsRotation_ = rotation;
  Follow();
}
void EntityEffect::Connect(SceneObject* from, SceneObject* to) {
  Dettach();
  target_ = from, end_ = to;
  Follow();
}
void EntityEffect::Dettach() {
  target_ = end_ = nullptr;
  followsPosition_ = followsRotation_ = followsScale_ = false;
  height_.reset();
}

void EntityEffect::FadeOut() {
  Dettach();
  ImmediateLoopBreak();
  isOneShot_ = true;
}

void EntityEffect::Follow() {
  if (!target_) return;
  if (end_) {
    const Vec3 way = end_->Position() - target_->Position();
    const float length = Magnitude(way);
    object->Position(target_->Position());
    if (length > 0) object->Rotation(Quat::Look(way));
    for (auto& particles : particles_)
      if (particles) particles->length = length;
    return;
  }
  if (followsScale_) {
    const Mat4 place = target_->LocalToWorld();
    auto side = [&](int axis) { return Magnitude(Vec3{place.m[0][axis], place.m[1][axis], place.m[2][axis]}); };
    object->localScale = {side(0), side(1), side(2)};
  }
  if (followsPosition_) {
    Vec3 position = target_->Position();
    position.y = height_.value_or(position.y);
    object->Position(position);
  }
  if (followsRotation_) object->Rotation(target_->Rotation());
}

void EntityEffect::OnFrame() {
  const bool isHeld = isPaused_ || Global::particleEffectManager->IsPaused();
  const float step = isHeld ? 0 : Clock::Delta() * speed_;
  const bool isDelayed = delay_ > 0;
  delay_ -= step;
  if (!isDelayed) elapsed_ += step;
  for (auto& particles : particles_) {
    if (!particles) continue;
    particles->speed = isHeld || isDelayed ? 0 : speed_;
    if (loopLife_ >= 0 && elapsed_ >= loopLife_) particles->isLooping = false;
  }
  if (life_ > 0 && elapsed_ >= life_ && root_) root_->Destroy(), root_ = nullptr;
  if (isOneShot_ && !isDelayed && HasStopped()) object->Destroy();
}

bool EntityEffect::HasStopped() const {
  for (auto& particles : particles_)
    if (root_ && particles && particles->object->IsActive() && !particles->HasStopped()) return false;
  return true;
}

void EntityEffect::OnLateFrame() {
  Follow();
  if (billboards_.empty() || !GameSystem::battleCam) return;
  for (auto& billboard : billboards_)
    if (billboard) billboard->Rotation(GameSystem::battleCam->object->Rotation());
}
