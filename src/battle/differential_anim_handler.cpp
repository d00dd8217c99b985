/*
 * Turns an animation clip into the movement and turn between two samples, for a caller to apply
 * itself. UpdateAnim chooses the clip, Sample moves it to a time and stores the difference, and
 * Calculate then hands that out, its movement rotated as the caller wishes. Without a clip the
 * result is zero.
 */
#include "battle/differential_anim_handler.hpp"

#include <algorithm>

namespace {
const Vec3 InitialEuler{270, 0, 0};
}

// A clip that moves nothing must not keep what the last one has left.
DifferentialAnimHandler::Pose DifferentialAnimHandler::Begin() {
  object->localPosition = {};
  object->localRotation = Quat::Euler(InitialEuler);
  return {{}, object->localRotation};
}

void DifferentialAnimHandler::UpdateAnim(std::string_view clip, WrapMode wrapMode) {
  auto* player = Get<ClipPlayer>();
  state_ = nullptr;
  if (!player) return;
  player->Enabled(false);  // it is sampled by hand
  state_ = player->Play(clip);
  if (state_) state_->wrapMode = wrapMode;
  ResetFrame();
}

void DifferentialAnimHandler::ResetFrame() {
  now_ = Begin();
  way_ = turn_ = {};
  if (state_) state_->time = 0;
}

void DifferentialAnimHandler::Sample(float normalizedTime) {
  if (!state_) return;
  const float last = state_->NormalizedTime();
  const bool isRepeated = state_->wrapMode == WrapMode::Loop && std::floor(last) < std::floor(normalizedTime);
  const bool isRewound = state_->wrapMode != WrapMode::Loop && normalizedTime < last;
  const Pose begin = Begin();
  // When a loop wraps, say from 0.9 to 1.1, or another clip goes back, the difference is taken
  // from the starting pose; the last pose would give a jump backwards.
  const Pose old = isRepeated || isRewound ? begin : now_;
  state_->NormalizedTime(normalizedTime);
  Get<ClipPlayer>()->Sample();
  now_ = {object->localPosition, object->localRotation};
  way_ = now_.position - old.position;
  // Compares only where the up axis points, so a spin around that axis gives no turn.
  turn_ = Quat::FromTo(old.rotation * Up, now_.rotation * Up).ToEuler();
}

void DifferentialAnimHandler::Calculate(Vec3& position, Vec3& degrees, Quat rotation) const {
  position = state_ ? rotation * way_ : Vec3();
  degrees = state_ ? turn_ : Vec3();
}

DifferentialAnimHandler* Helper::GetShapeAndDifferentialAnimation(ClipPlayer*& shapeAnim, ClipPlayer*& differentialAnim,
                                                                  const SceneObject& go) {
  auto* handler = go.GetBelow<DifferentialAnimHandler>(true);
  differentialAnim = handler ? handler->Get<ClipPlayer>() : nullptr;
  const auto players = go.GetAllBelow<ClipPlayer>(true);
  // Without a handler differentialAnim is null, and the first player found is taken as the
  // shape's.
  const auto shape = std::ranges::find_if(players, [&](auto* player) { return player != differentialAnim; });
  shapeAnim = shape == players.end() ? nullptr : *shape;
  return handler;
}
