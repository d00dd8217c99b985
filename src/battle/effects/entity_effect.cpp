/*
 * Plays one effect, a tree of objects with particles and clips, and gets it ready to be played
 * again. Take notes how the tree looks when it arrives, and Begin puts that back before it applies
 * the options of the new play. From then on OnFrame runs the delay, the life and the loops on a
 * clock of its own, while OnLateFrame moves the effect after its target. What belongs to a single
 * play is kept in now_, so replacing that clears it. End hands the effect back for reuse, or
 * destroys it if someone outside may have changed its tree.
 */
#include "battle/effects/entity_effect.hpp"

#include <algorithm>
#include <regex>

#include "battle/effects/particle_effect_manager.hpp"
#include "definitions/global.hpp"
#include "engine/camera.hpp"
#include "engine/clip_player.hpp"
#include "engine/clock.hpp"

namespace {
// Visits the object first and then its children, depth first. The visitor is copied at every
// level, so it has to keep its results by reference. It must not add or remove siblings, as the
// loop over them is still running.
template <class Visit>
void EachBelow(SceneObject* object, Visit visit) {
  if (!object) return;
  visit(*object);
  for (auto& child : object->Children()) EachBelow(child.get(), visit);
}
// Finds the part anywhere in the name, minding case. "@LengthScale" does not contain "@Scale",
// because the @ has to stand right before it, so the two marks don't get mixed up.
bool Has(const SceneObject& object, std::string_view part) { return object.name.find(part) != std::string::npos; }
}  // namespace

// Meant to be called once, before Begin: it appends to the lists, so a second call would leave the
// parts of the first tree in them.
void EntityEffect::Take(SceneObject* root) {
  root_ = root;
  rootPosition_ = root->localPosition;
  rootRotation_ = root->localRotation;
  root->Parent(object);
  EachBelow(root, [&](SceneObject& part) {
    if (part.name == "EffectBillboard") billboards_.emplace_back(&part);
    if (auto* clips = part.Get<ClipPlayer>()) clips_.emplace_back(clips);
    if (auto* particles = part.Get<ParticleSystem>())
      parts_.push_back({particles, part.localScale, particles->startColor, particles->size, particles->length,
                        particles->isLooping, particles->Layers()});
  });
}

void EntityEffect::Begin(const EffectOption& option) {
  // Replaces the whole state, so a target, a pause or a one-shot mark from the last play doesn't
  // carry over.
  now_ = {.delay = option.DelayTime, .life = option.EffectLife, .loopLife = option.LoopLife, .speed = option.Speed};
  object->localPosition = {};
  object->localRotation = {};
  object->localScale = option.RootScale;
  root_->localPosition = rootPosition_;
  root_->localRotation = rootRotation_;
  root_->localScale = option.EffectScale;
  for (const Part& part : parts_) {
    if (!part.particles) continue;
    ParticleSystem& particles = *part.particles;
    SceneObject& place = *particles.object;
    particles.startColor = option.StartColor.value_or(part.startColor);
    // A negative alpha stands for the part's own: {1, 0, 0, -1} on a part with alpha 0.5 gives {1,
    // 0, 0, 0.5}.
    if (particles.startColor.a < 0) particles.startColor.a = part.startColor.a;
    particles.size = part.size;
    particles.length = part.length;
    particles.isLooping = part.isLooping;
    if (particles.Layers().data() != part.layers.data()) particles.Show(part.layers);
    // The root is left out because it has just been given EffectScale, which this would overwrite.
    if (&place != root_) place.localScale = part.scale;
    if (option.LocalScale && Has(place, "@Scale"))
      place.localScale = *option.LocalScale;
    else if (option.LengthScale && Has(place, "@LengthScale"))
      particles.length = *option.LengthScale;
    // With a delay the particles start hidden, and OnFrame shows them once it has run out.
    particles.IsVisible(option.DelayTime <= 0);
    particles.Restart();
  }
  for (auto& clips : clips_) {
    if (!clips || clips->States().empty()) continue;
    clips->Stop();
    clips->Play(clips->States().front()->name);
  }
  root_->SetActive(true);
  object->SetActive(true);
}

void EntityEffect::End() {
  // Begin restores only what Take noted. A child switched off by Invalidate_Child, for one, would
  // stay off in the next play, so an altered effect is not reused.
  if (isAltered_ || !root_) return object->Destroy();
  now_ = {};
  object->SetActive(false);
  Reissue();
}

// Whoever gets the root can change anything below it, so asking is enough to count as altered.
// Callers have to expect null once the life is over.
SceneObject* EntityEffect::Root() {
  isAltered_ = true;
  return now_.isOver ? nullptr : root_.Get();
}

void EntityEffect::Invalidate_Child(int number) {
  constexpr std::string_view mark = "@Child_";
  EachBelow(Root(), [&](SceneObject& part) {
    // The last mark counts, and atoi stops at the first character that is no digit:
    // "a@Child_1@Child_12" is number 12. A mark with no digits after it reads as 0.
    const std::size_t at = part.name.rfind(mark);
    if (at != part.name.npos && std::atoi(part.name.c_str() + at + mark.size()) == number) part.SetActive(false);
  });
}
void EntityEffect::SetActive_Trail(bool isActive) {
  SceneObject* root = Root();
  if (!root) return;
  for (auto& part : root->Children())
    if (Has(*part, "trail")) return part->SetActive(isActive);
}

void EntityEffect::ChangeObjectScale(std::string_view pattern, std::optional<float> x, std::optional<float> y,
                                     std::optional<float> z) {
  const auto scale = [&](SceneObject& part) {
    Vec3& now = part.localScale;
    now = {x.value_or(now.x), y.value_or(now.y), z.value_or(now.z)};
  };
  // Uses root_ and not Root(), so the effect can still be reused; Begin sets the scale of the root
  // anew anyway.
  if (root_ && root_->Get<ParticleSystem>()) return scale(*root_);  // its placeholder has no parts
  const std::regex expression(pattern.begin(), pattern.end());
  EachBelow(Root(), [&](SceneObject& part) {
    if (std::regex_search(part.name, expression)) scale(part);
  });
}

// Lets go of the old target first, so an end or a fixed height from before can't steer the new
// one. Following at once puts the effect in place without waiting for the late frame.
void EntityEffect::Attach(SceneObject* target, bool position, bool rotation) {
  Dettach();
  now_.target = target;
  now_.followsPosition = position;
  now_.followsRotation = rotation;
  Follow();
}
void EntityEffect::Connect(SceneObject* from, SceneObject* to) {
  Dettach();
  now_.target = from;
  now_.end = to;
  Follow();
}
void EntityEffect::Dettach() {
  now_.target = now_.end = nullptr;
  now_.followsPosition = now_.followsRotation = now_.followsScale = false;
  now_.height.reset();
}

// Doesn't end the effect itself: OnFrame does, once the parts have stopped.
void EntityEffect::FadeOut() {
  Dettach();
  ImmediateLoopBreak();
  now_.isOneShot = true;
}

void EntityEffect::Follow() {
  const SceneObject *target = now_.target, *end = now_.end;
  if (!target) return;
  if (end) {
    const Vec3 way = end->Position() - target->Position();
    const float length = Magnitude(way);
    object->Position(target->Position());
    // With both ends at one spot there is no direction to look in, so the last rotation stays.
    if (length > 0) object->Rotation(Quat::Look(way));
    for (auto& part : parts_)
      if (part.particles) part.particles->length = length;
    return;
  }
  if (now_.followsScale) {
    const Mat4 place = target->LocalToWorld();
    // The length of each matrix column is the scale along that axis, parents included: a column of
    // (0, 3, 4) gives 5. The sign of a mirrored scale is lost.
    auto side = [&](int axis) { return Magnitude(Vec3{place.m[0][axis], place.m[1][axis], place.m[2][axis]}); };
    object->localScale = {side(0), side(1), side(2)};
  }
  if (now_.followsPosition) {
    Vec3 position = target->Position();
    position.y = now_.height.value_or(position.y);
    object->Position(position);
  }
  if (now_.followsRotation) object->Rotation(target->Rotation());
}

void EntityEffect::OnFrame() {
  const bool isHeld = now_.isPaused || Global::particleEffectManager->IsPaused();
  const float step = isHeld ? 0 : Clock::Delta() * now_.speed;
  // Read before the step, so the frame in which the delay runs out still counts as delayed. With a
  // delay of 0.1 and steps of 0.06, the second frame shows the particles at speed 0 and the third
  // is the first to add to elapsed.
  const bool isDelayed = now_.delay > 0;
  now_.delay -= step;
  if (!isDelayed) now_.elapsed += step;
  const bool isDue = isDelayed && now_.delay <= 0;
  for (auto& part : parts_) {
    if (!part.particles) continue;
    part.particles->speed = isHeld || isDelayed ? 0 : now_.speed;
    if (isDue) part.particles->IsVisible(true);
    // A negative loopLife sets no limit, while 0 stops the looping at the first frame.
    if (now_.loopLife >= 0 && now_.elapsed >= now_.loopLife) part.particles->isLooping = false;
  }
  for (auto& clips : clips_)
    if (clips)
      for (auto& state : clips->States()) state->speed = isHeld || isDelayed ? 0 : now_.speed;
  if (now_.life > 0 && now_.elapsed >= now_.life && root_) {
    root_->SetActive(false);
    now_.isOver = true;
  }
  // Comes last because End may destroy the object. The delay is checked so that an effect isn't
  // ended before it has begun.
  if (now_.isOneShot && !isDelayed && HasStopped()) End();
}

// Parts that are gone or inactive don't hold up the end, and an effect with no parts counts as
// stopped.
bool EntityEffect::HasStopped() const {
  return std::none_of(parts_.begin(), parts_.end(), [](auto& part) {
    return part.particles && part.particles->object->IsActive() && !part.particles->HasStopped();
  });
}

void EntityEffect::OnLateFrame() {
  // Has to come before the billboards are turned, since turning the effect would turn them with
  // it.
  Follow();
  const Camera* camera = billboards_.empty() ? nullptr : ParticleSystem::Viewer();
  if (!camera) return;
  for (auto& billboard : billboards_)
    if (billboard) billboard->Rotation(camera->object->Rotation());
}
