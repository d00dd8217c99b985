/*
 * Shows effects by name and keeps finished ones hidden for the next request of the same name. A
 * request finds or makes a slot, fills it from the form where that has values and otherwise from
 * the usual ones, places it and starts it anew. After that OnLateFrame moves it along with its
 * target, sets the speed of the game and hides it once it has run out. The number a request
 * returns stands for that one showing, and is -1 where there is no manager or a needed object is
 * null.
 */
#include "battle/effects/effect_instance.hpp"

#include <deque>
#include <string>

#include "base/recycled.hpp"
#include "battle/effects/effect_looks.hpp"
#include "battle/effects/effect_rows.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "definitions/global.hpp"

namespace {
// Keeps its effects for the next request.
class EffectPool : public Component {
 public:
  struct Place {
    Vec3 position{};
    Quat rotation{};
    SceneObject *target = nullptr, *end = nullptr;
  };

  int Request(std::string_view effect, const Place& place, const EffectForm& form, const Slash* slash = nullptr) {
    Slot& slot = SlotFor(effect);
    // A slot gets a new number with each request, so whoever still holds the old one can't end the
    // new effect.
    slot.number = ++lastNumber_;
    slot.target = place.target;
    slot.end = place.end;
    slot.offset = form.offset;
    slot.turn = Quat::Euler(form.degrees);
    // Remembered apart from the handle, which may be empty later: Follow then knows a lost target
    // from one that never was.
    slot.isFollowing = place.target != nullptr;
    ParticleSystem& particles = *slot.particles;
    const EffectRow::Usual& usual = slot.usual;
    particles.size = form.size > 0 ? form.size : usual.size;
    // A changed size keeps the usual proportion: usual size 0.4 and length 1.4 give 0.8 * 3.5 =
    // 2.8 for a size of 0.8.
    particles.length =
        form.length > 0 ? form.length : particles.size * (usual.length > 0 ? usual.length / usual.size : 1);
    // Between two objects the distance sets the length, so the form's length is free to give the
    // taper: 0.1 at a size of 0.2 makes 0.5.
    particles.taper = place.end && form.length > 0 ? form.length / particles.size : 1;
    particles.lead = form.lead > 0 ? form.lead : usual.lead;
    particles.seconds = form.seconds > 0 ? form.seconds : usual.seconds;
    particles.isLooping = usual.isHeld && form.seconds == 0;
    particles.startColor = form.color.value_or(usual.color);
    particles.isMirrored = form.isMirrored;
    // A slash leaves its own layer in the slot, so the next plain request has to put the usual
    // ones back.
    if (slash)
      Show(slot, *slash);
    else if (particles.Layers().data() != slot.layers.data())
      particles.Show(slot.layers);
    SceneObject& shown = *particles.object;
    shown.localPosition = place.position + place.rotation * form.offset;
    shown.localRotation = place.rotation * slot.turn;
    // After the length is set, since with two ends Follow replaces it by the distance.
    Follow(slot);
    if (slot.leavesTrail && place.target) particles.blade = place.target->FindBelow("model01");
    shown.SetActive(true);
    particles.Restart();
    return slot.number;
  }

  void Kill(int number) {
    for (Slot& slot : slots_)
      if (slot.number == number) {
        // A second kill with the same number finds nothing while the effect fades.
        slot.number = 0;
        slot.particles->End();
        // Without a fade there is nothing to wait for.
        if (slot.usual.fade == 0) slot.particles->object->SetActive(false);
      }
  }
  void KillAll(bool isOnlyOfPlayer) {
    for (Slot& slot : slots_)
      if (!isOnlyOfPlayer || EffectRows::IsOfPlayer(slot.effect)) slot.particles->object->SetActive(false);
  }

  void OnLateFrame() override {
    const float speed = GameSystem::IsPaused(GameSystem::Pause::EFFECT) ? 0 : GameSystem::GetGameSpeed();
    for (Slot& slot : slots_) {
      if (!slot.IsShown()) continue;
      slot.particles->speed = speed;
      Follow(slot);
      // Hidden means free: SlotFor gives such a slot out again.
      if (slot.particles->HasStopped()) slot.particles->object->SetActive(false);
    }
  }

 private:
  struct Slot {
    std::string effect;
    Handle<ParticleSystem> particles;
    EffectRow::Usual usual;
    bool leavesTrail = false;
    Handle<SceneObject> target, end;
    Vec3 offset;
    Quat turn;
    bool isFollowing = false;
    int number = 0;
    std::span<const ParticleLayer> layers;
    ParticleLayer slash;  // as the last request had it
    bool IsShown() const { return particles->object->IsActiveSelf(); }
  };

  Slot& SlotFor(std::string_view effect) {
    Slot* oldest = nullptr;
    int count = 0;
    for (Slot& slot : slots_) {
      if (slot.effect != effect) continue;
      if (!slot.IsShown()) return slot;
      // A killed effect that still fades has number 0 and is therefore taken first.
      if (!oldest || slot.number < oldest->number) oldest = &slot;
      ++count;
    }
    // The oldest is taken over once there are as many as usual allows. A looping one stays, as
    // somebody may still hold it, so the slots then grow beyond that number.
    if (oldest && count >= oldest->usual.most && !oldest->particles->isLooping) return *oldest;
    Slot& slot = slots_.emplace_back();
    slot.effect = effect;
    slot.particles = SceneObject::New(slot.effect, object)->Add<ParticleSystem>();
    if (const EffectRow* row = EffectRows::Find(effect)) {
      slot.particles->Show(row->layers);
      slot.usual = row->usual;
    } else {
      slot.usual = ShowLook(*slot.particles, effect);
    }
    slot.layers = slot.particles->Layers();
    slot.particles->fade = slot.usual.fade;
    slot.particles->isDark = slot.usual.isDark;
    for (const ParticleLayer& layer : slot.particles->Layers()) slot.leavesTrail |= layer.kind == ParticleLayer::Trail;
    return slot;
  }

  // As its row has it, but with another way.
  void Show(Slot& slot, const Slash& slash) {
    // Kept in the slot because the particle system gets a span of it below.
    ParticleLayer& layer = slot.slash;
    layer = slot.layers.front();
    // The radius goes into the layer itself, and the particle size below becomes 1 so that it
    // isn't scaled twice.
    layer.size = layer.grown = {slash.radius};
    layer.inner = slash.inner > 0 ? slash.inner / slash.radius : 0.5f;
    layer.count = slash.count;
    layer.space = slash.space;
    layer.lean = slash.lean;
    layer.start = slash.from;
    // From 60 to -240 gives a way of -300; the sign is the direction.
    layer.way = slash.to - slash.from;
    layer.seconds = slash.seconds;
    slot.particles->Show({&layer, 1});
    slot.particles->size = 1;
    if (slash.color) slot.particles->startColor = *slash.color;
  }

  void Follow(Slot& slot) {
    if (!slot.isFollowing) return;
    SceneObject& shown = *slot.particles->object;
    if (!slot.target) {
      slot.particles->isLooping = false;  // it runs out where it is
      return;
    }
    Quat rotation = slot.target->Rotation();
    // Only the heading is kept, so an effect on the ground doesn't tip with its target.
    if (slot.usual.isUpright) {
      const Vec3 ahead = rotation * Forward;
      rotation = Quat::Look({ahead.x, 0, ahead.z});
    }
    shown.localPosition = slot.target->Position() + rotation * slot.offset;
    shown.localRotation = rotation * slot.turn;
    if (!slot.end) return;
    const Vec3 way = slot.end->Position() - shown.localPosition;
    // The way to the other end replaces the turn of the form.
    shown.localRotation = Quat::Look(way);
    slot.particles->length = Magnitude(way);
  }

  std::deque<Slot> slots_;  // they stay where they are
  int lastNumber_ = 0;
};

// The number is captured and not the slot, so letting go late can't end an effect that has taken
// the slot over.
Running Held(SceneObject* target, int number) {
  return {target, [number](void*) { EffectInstance::Kill(number); }, std::pmr::polymorphic_allocator<>(&Recycled())};
}

// Made on the manager's object with the first call; null without a manager.
EffectPool* Pool() {
  ParticleEffectManager* effects = Global::particleEffectManager;
  return effects ? effects->object->GetOrAdd<EffectPool>() : nullptr;
}
}  // namespace

int EffectInstance::Request(std::string_view effect, Vec3 position, const EffectForm& form, Quat rotation) {
  EffectPool* pool = Pool();
  return pool ? pool->Request(effect, {position, rotation}, form) : -1;
}
int EffectInstance::Request(std::string_view effect, Vec3 position, float size, Quat rotation) {
  return Request(effect, position, EffectForm{.size = size}, rotation);
}
int EffectInstance::Request(std::string_view effect, Vec3 position, const Slash& slash, Quat rotation) {
  EffectPool* pool = Pool();
  return pool ? pool->Request(effect, {position, rotation}, {}, &slash) : -1;
}
int EffectInstance::Request(std::string_view effect, SceneObject* target, const EffectForm& form) {
  EffectPool* pool = Pool();
  return pool && target ? pool->Request(effect, {.target = target}, form) : -1;
}
int EffectInstance::Request(std::string_view effect, SceneObject* target, float size) {
  return Request(effect, target, EffectForm{.size = size});
}
int EffectInstance::Request(std::string_view effect, SceneObject* from, SceneObject* to, const EffectForm& form) {
  EffectPool* pool = Pool();
  return pool && from && to ? pool->Request(effect, {.target = from, .end = to}, form) : -1;
}

Running EffectInstance::Hold(std::string_view effect, SceneObject* target, const EffectForm& form) {
  return Held(target, Request(effect, target, form));
}
Running EffectInstance::Hold(std::string_view effect, SceneObject* target, float size) {
  return Hold(effect, target, EffectForm{.size = size});
}
Running EffectInstance::Hold(std::string_view effect, SceneObject* from, SceneObject* to, const EffectForm& form) {
  return Held(from, Request(effect, from, to, form));
}
Running EffectInstance::Hold(std::string_view effect, SceneObject* from, SceneObject* to, float width) {
  return Hold(effect, from, to, EffectForm{.size = width});
}

void EffectInstance::Kill(int number) {
  if (EffectPool* pool = Pool()) pool->Kill(number);
}
void EffectInstance::Kill() {
  if (EffectPool* pool = Pool()) pool->KillAll(false);
}
void EffectInstance::KillOfPlayer() {
  if (EffectPool* pool = Pool()) pool->KillAll(true);
}
