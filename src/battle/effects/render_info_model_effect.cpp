/*
 * Plays clips whose animated "ef_anim" objects, the carriers, steer the materials instead of being
 * seen themselves. OnWake remembers each part's first offset and colour and finds its carrier;
 * Show works out the material from these on each step. OnFixedStep drives the runs through
 * isPlaying_, a run under way, and left_, the runs still to come.
 */
#include "battle/effects/render_info_model_effect.hpp"

#include <algorithm>
#include <cmath>

#include "engine/clip_player.hpp"

namespace {
// A carrier moved by 0.005 means 0.5. Turns count both ways from zero: 359.995 degrees become
// -0.005 and so -0.5.
constexpr float Unit = 0.01f;

// What a carrier tells: x and y are those of the texture, z is how opaque it is.
Vec3 PlaceOf(const SceneObject* carrier) { return carrier ? carrier->localPosition / Unit : Vec3{0, 0, 1}; }
Vec3 TurnOf(const SceneObject* carrier) {
  if (!carrier) return {};
  const Vec3 turn = carrier->localRotation.ToEuler();
  const auto part = [](float degrees) { return (degrees > 180 ? degrees - 360 : degrees) / Unit; };
  return {part(turn.x), part(turn.y), part(turn.z)};
}
// Takes off one whole at most: 1.25 becomes 0.25.
float Wrapped(float offset) { return offset > 1 ? offset - 1 : offset < -1 ? offset + 1 : offset; }
}  // namespace

void RenderInfoModelEffect::OnWake() {
  RenderInfo::OnWake();
  pause = GameSystem::Pause::EFFECT;
  for (MeshRenderer* renderer : object->GetAllBelow<MeshRenderer>(true))
    parts_.push_back({renderer, renderer->material.textureOffset, renderer->material.color});
  const auto find = [&](auto& self, SceneObject& place) -> void {
    if (place.name.find("ef_anim") != std::string::npos) {
      const auto isIts = [&](const Part& part) {
        return !part.carrier && place.name.find(part.renderer->object->name) != std::string::npos;
      };
      // A single part is steered through carrier_, which Show applies to all parts. Otherwise a
      // carrier goes to the first part still without one whose object's name its own contains.
      if (parts_.size() < 2)
        carrier_ = &place;
      else if (const auto part = std::ranges::find_if(parts_, isIts); part != parts_.end())
        part->carrier = &place;
    }
    for (auto& child : place.Children()) self(self, *child);
  };
  find(find, *object);
  clips_ = object->GetBelow<ClipPlayer>(true);
  if (!clips_) return;
  if (m_isStartPlay)
    Play();
  else
    Hide();
}

bool RenderInfoModelEffect::IsMoving() const {
  return clips_ && std::ranges::any_of(clips_->States(), [](auto& state) { return state->isEnabled; });
}

void RenderInfoModelEffect::Play() {
  if (!clips_ || clips_->States().empty()) return;
  Start();
  // Counts the runs after this one: 2 gives three in all, and a negative number repeats until
  // PlayKill.
  left_ = m_loopCount;
}
void RenderInfoModelEffect::PlayKill() {
  if (!clips_) return;
  Hide();
  isPlaying_ = false;
  // Otherwise the next step would start another run.
  left_ = 0;
}

void RenderInfoModelEffect::Start() {
  if (!IsMoving()) clips_->Play(clips_->States().front()->name);
  // Rewinds clips that were still running, which Play above is not called for.
  for (auto& state : clips_->States()) state->time = 0;
  Resume();
  isPlaying_ = true;
  EnableRender(true);
  Show(0);  // the clip hasn't placed its carriers yet
}
void RenderInfoModelEffect::Hide() {
  clips_->Stop();
  EnableRender(false);
}

void RenderInfoModelEffect::Pause() {
  if (!clips_) return;
  for (auto& state : clips_->States()) state->speed = 0;
}
void RenderInfoModelEffect::Resume() {
  if (!clips_) return;
  for (auto& state : clips_->States()) state->speed = GameSystem::GetGameSpeed() * m_fEffectAnimationSpeed;
}
bool RenderInfoModelEffect::IsPause() const {
  return clips_ && !clips_->States().empty() && clips_->States().front()->speed == 0;
}

void RenderInfoModelEffect::OnFixedStep() {
  if (GameSystem::IsPaused(GameSystem::Pause::EFFECT)) return;
  RenderInfo::OnFixedStep();
  if (left_ != 0 && !isPlaying_) {
    Start();
    if (left_ > 0) --left_;
    return;
  }
  if (!isPlaying_) return;
  isPlaying_ = IsMoving();
  if (isPlaying_)
    Show(m_materialColorScale.a);
  else
    Hide();
}

// Subtracts the carriers' values from the remembered ones: red 0.8 with a turn of 0.3 gives 0.5. A
// missing carrier changes nothing, as it counts as no shift, no turn and full opacity.
void RenderInfoModelEffect::Show(float alpha) {
  const Vec3 place = PlaceOf(carrier_), turn = TurnOf(carrier_);
  for (auto& [renderer, offset, color, carrier] : parts_) {
    if (!renderer) continue;
    const Vec3 ownPlace = PlaceOf(carrier), ownTurn = TurnOf(carrier);
    const auto left = [](float all, float taken) { return std::clamp(all - taken, 0.0f, 1.0f); };
    renderer->material.textureOffset = {Wrapped(offset.x - place.x - ownPlace.x),
                                        Wrapped(offset.y - place.y - ownPlace.y)};
    const Color scale{m_materialColorScale.r, m_materialColorScale.g, m_materialColorScale.b, alpha};
    renderer->material.color = Color{left(color.r, turn.x + ownTurn.x), left(color.g, turn.y + ownTurn.y),
                                     left(color.b, turn.z + ownTurn.z), std::clamp(place.z * ownPlace.z, 0.0f, 1.0f)} *
                               scale;
  }
}
