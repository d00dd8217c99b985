/*
 * Plays motions on a scene object. OnWake keeps the object's place, size and colour and fetches
 * the registered motions, OnFrame advances those that play, and Flush blends them and applies the
 * result to what was kept. Play, Pause and Stop only change the state of ghosts, so the object
 * shows it with the next Flush.
 */
#include "ui/motion/possession.hpp"

#include <algorithm>
#include <span>

#include "definitions/timer.hpp"
#include "ui/sprite.hpp"

namespace CMotion {
namespace {
// The colour of an object is that of its sprite, otherwise that of its material.
Color* ColorOf(SceneObject& object) {
  if (auto* sprite = object.Get<Sprite>()) return &sprite->color;
  auto* renderer = object.Get<MeshRenderer>();
  return renderer ? &renderer->material.color : nullptr;
}

// All, or the one of that index if it is there.
template <class Ghosts>
auto Chosen(Ghosts& ghosts, std::optional<int> index) {
  std::span all(ghosts);
  if (!index) return all;
  bool isThere = *index >= 0 && *index < static_cast<int>(all.size());
  return isThere ? all.subspan(*index, 1) : all.first(0);
}
}  // namespace

void Possession::OnWake() {
  const Color* color = ColorOf(*object);
  // Flush starts from these values each time, so offsets and factors don't pile up from frame to
  // frame.
  base_ = {object->localPosition, object->localRotation.ToEuler(), object->localScale, color ? *color : Color()};
  for (auto& [id, index, autoStart] : registGhost) {
    Ghost& ghost = ghosts_.emplace_back();
    ghost.motion = GhostTable::GetGhost(id, index);
    ghost.isPlaying = autoStart;
    for (auto& pattern : ghost.motion) {
      // Endless patterns don't count towards the length, and one of them is enough to keep the
      // whole ghost from resting.
      if (pattern.isEndless)
        ghost.isEndless = true;
      else
        ghost.length = std::max(ghost.length, pattern.delay + pattern.length);
    }
  }
}

void Possession::OnFrame() {
  bool isMoving = false;
  for (Ghost& ghost : ghosts_) {
    if (!ghost.isPlaying || ghost.isResting) continue;
    isMoving = true;
    ghost.frame += Typedefine::timerFix::deltaTime * 60;
    // A finished ghost goes on playing but rests: it no longer advances, while Flush still applies
    // its last values.
    ghost.isResting = ghost.IsFinished() && !ghost.isEndless;
  }
  if (isMoving) Flush();
}

void Possession::Flush() {
  MotionValue value;
  for (const Ghost& ghost : ghosts_)
    if (ghost.isPlaying)
      for (const Pattern& pattern : ghost.motion) pattern.Blend(value, ghost.frame);
  if (value.position) object->localPosition = base_.position + *value.position;
  if (value.rotation) object->localRotation = Quat::Euler(base_.rotation + *value.rotation);
  if (auto factor = value.scale)
    object->localScale = {base_.scale.x * factor->x, base_.scale.y * factor->y, base_.scale.z * factor->z};
  if (Color* color = value.alpha ? ColorOf(*object) : nullptr) *color = base_.color * Color{1, 1, 1, *value.alpha};
}

Task Possession::CoPlay(int index) {
  // The object may be gone when the task resumes, so the handle is checked before anything of it
  // is used.
  Handle<Possession> self = this;
  SelectPlay(index);
  Flush();
  while (self && self->IsMoving(index)) co_await NextFrame();
}

bool Possession::IsMoving(int index) const {
  auto chosen = Chosen(ghosts_, index);
  return IsRunning() && !chosen.empty() && chosen[0].isPlaying && !chosen[0].IsFinished();
}

// Goes on from the frame reached; only Stop and Reset go back to the first.
void Possession::Play(std::optional<int> index) {
  for (Ghost& ghost : Chosen(ghosts_, index)) {
    ghost.isPlaying = true;
    ghost.isResting = false;
  }
}

void Possession::Pause(std::optional<int> index) {
  // Resting but playing, a ghost keeps its effect on the object, even one that wasn't playing
  // before.
  for (Ghost& ghost : Chosen(ghosts_, index)) ghost.isPlaying = ghost.isResting = true;
}

void Possession::Stop(std::optional<int> index) {
  for (Ghost& ghost : Chosen(ghosts_, index)) {
    ghost.isPlaying = ghost.isResting = false;
    ghost.frame = 0;
  }
}

void Possession::Reset(std::optional<int> index) {
  // A resting ghost stays at rest, now at its first frame, until Play wakes it.
  for (Ghost& ghost : Chosen(ghosts_, index)) ghost.frame = 0;
  Flush();
}

bool Possession::CheckFinished(std::optional<int> index) const {
  auto chosen = Chosen(ghosts_, index);
  // An index that isn't there is never finished, but without an index an object that has no ghosts
  // is.
  return !(index && chosen.empty()) &&
         std::all_of(chosen.begin(), chosen.end(), [](auto& g) { return g.IsFinished(); });
}

bool Possession::CheckFinishedPlayingGhost() const {
  return std::all_of(ghosts_.begin(), ghosts_.end(), [](auto& g) { return !g.isPlaying || g.IsFinished(); });
}

void Possession::SelectPlay(int index) {
  Stop();
  Play(index);
}
}  // namespace CMotion
