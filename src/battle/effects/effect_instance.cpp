#include "battle/effects/effect_instance.hpp"

#include <algorithm>
#include <string>
#include <vector>

#include "battle/effects/effect_looks.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "engine/clock.hpp"
#include "framework/app/global.hpp"

namespace {
constexpr float Held = 0;  // until it is killed
constexpr int Slots = 3;   // so many of a kind at once: the oldest makes room. Held ones have as many as they need

// All others last half a second.
constexpr struct {
  std::string_view effect;
  float seconds;
} Lives[]{{"SlashHitmark", 0.22f},
          {"StrikeHitmark", 0.22f},
          {"BulletHitmark", 0.15f},
          {"NormalGuardmark", 0.8f},
          {"JustGuardmark", 0.8f},
          {"EnemyHealing", 0.8f},
          {"StatusHealing", 0.8f},
          {"ActionPointHealing", 1},
          {"RizazOzev", 2},
          {"LauncherBurst", 1},
          {"BandTrace", 0.45f},
          {"JustAttackMark", 0.45f},
          {"JustAttackSuccess", 1},
          {"StepSmoke", 0.7f},
          {"GroundSmoke", 0.7f},
          {"CommonSlash", 1},
          {"DarkerSlash", 1},
          {"Dead_Primeval", 1},
          {"Dead_Native", 0.75f},
          {"Dead_Dragon", 1.5f},
          {"Dead_Darker", 1},
          {"EN0101_Slash", 0.4f},
          {"EN1101_Scratch", 0.3f},
          {"EN1111_Swing", 0.75f},
          {"EN0102_Blast", 1},
          {"EN1510_Shield", 1.6f},
          {"EN1303_BombBurst", 1.25f},
          {"EN0309_Stamp", 0.25f},
          {"EN1311_AttackStun", 1},
          {"EN0304_Bite", 0.4f},
          {"DamageBomTarget", Held},
          {"DamageBomField", Held},
          {"PartisanGuardmark", Held},
          {"LauncherSmokeTracer", Held},
          {"LauncherBurner", Held},
          {"SmokeTracer", Held},
          {"SnowTracer", Held},
          {"DigSmoke", Held},
          {"EN1103_Tackle", Held},
          {"EN1107_Spit", Held},
          {"EN1111_Anger", Held},
          {"EN1518_Breath", Held},
          {"EN1518_Fireball", Held},
          {"EN1518_FlamePillar", Held},
          {"EN1518_Charge", Held},
          {"EN1518_SpiritBomb", Held},
          {"EN1518_Roar", Held},
          {"EN0301_Spin", Held},
          {"EN0106_LaserCharge", Held},
          {"EN0106_Laser", Held},
          {"EN0102_Missile", Held},
          {"EN0102_Shockwave", Held},
          {"EN1108_Rotation", Held},
          {"EN1505_GunBullet", Held},
          {"EN0107_Tackle", Held},
          {"EN0107_BugBomb", Held},
          {"EN1303_BeamCharge", Held},
          {"EN1303_Beam", Held},
          {"EN0110_LightningOmen", Held},
          {"EN0110_Lightning", Held},
          {"EN0110_Sonic", Held},
          {"EN0110_Electric", Held},
          {"EN0309_Thrust", Held},
          {"EN1311_Barrage", Held},
          {"EN1311_CannonBullet", Held},
          {"EN1311_Booster", Held},
          {"EN1311_Cooling", Held},
          {"EN1116_Breath", Held},
          {"EN0306_Shockwave", Held},
          {"EN1306_Blade", Held},
          {"EN1306_Slash", Held},
          {"EN1306_Bomb", Held},
          {"EN1309_LargeBeam", Held},
          {"EN1309_LargeBeamRunUp", Held},
          {"EN1309_LargeBeamLandIn", Held},
          {"EN0108_Idel", Held},
          {"EN0108_InhaleAttack", Held},
          {"EN0113_Idel", Held},
          {"EN0113_ThrustAttack", Held},
          {"Sword_PA02_Rotate", Held},
          {"WiredLance_PA05_Rotate", Held},
          {"Knuckle_PA03_Bright", Held},
          {"TwinDaggar_PA01_Shockwave", Held},
          {"DoubleSaber_PA01_Rorlling", Held},
          {"WiredLance_Wire", Held},
          {"DoubleSaber_Kamaitachi", Held},
          {"Katana_Noutou", Held},
          {"Katana_Slash", Held},
          {"BulletBow_Shot", Held}};

// Keeps its effects for the next request.
class EffectPool : public Component {
 public:
  struct Place {
    Vec3 position{};
    Quat rotation{};
    SceneObject *target = nullptr, *end = nullptr;
  };

  int Request(std::string_view effect, Place place, float size) {
    Slot& slot = SlotFor(effect, place.end);
    slot.number = ++lastNumber_;
    slot.target = place.target, slot.end = place.end;
    slot.isFollowing = place.target != nullptr;
    SceneObject& shown = *slot.particles->object;
    shown.localPosition = place.position, shown.localRotation = place.rotation;
    shown.localScale = {size, size, size};
    if (place.end) shown.localScale = {10 * size, 10 * size, 1};  // a beam is a tenth as wide as long
    slot.particles->Restart();
    slot.particles->blade = place.target ? place.target->FindBelow("model01") : nullptr;
    Follow(slot);
    shown.SetActive(true);
    return slot.number;
  }

  void Kill(int number) {
    for (Slot& slot : slots_)
      if (slot.number == number) slot.particles->object->SetActive(false);
  }
  void Kill() {
    for (Slot& slot : slots_) slot.particles->object->SetActive(false);
  }

  void OnLateFrame() override {
    const float speed = GameSystem::IsPaused(GameSystem::Pause::EFFECT) ? 0 : GameSystem::GetGameSpeed();
    for (Slot& slot : slots_) {
      if (!slot.IsShown()) continue;
      slot.particles->speed = speed;
      Follow(slot);
      if (slot.particles->HasStopped()) slot.particles->object->SetActive(false);
    }
  }

 private:
  struct Slot {
    std::string effect;
    Handle<ParticleSystem> particles;
    Handle<SceneObject> target, end;
    bool isFollowing = false;
    int number = 0;
    bool IsShown() const { return particles->object->IsActiveSelf(); }
  };

  Slot& SlotFor(std::string_view effect, bool isBeam) {
    Slot* oldest = nullptr;
    int count = 0;
    for (Slot& slot : slots_) {
      if (slot.effect != effect) continue;
      if (!slot.IsShown()) return slot;
      if (!oldest || slot.number < oldest->number) oldest = &slot;
      ++count;
    }
    if (count >= Slots && !oldest->particles->isLooping) return *oldest;
    auto* particles = SceneObject::New(std::string(effect), object)->Add<ParticleSystem>();
    ShowLook(*particles, effect);
    if (isBeam) particles->Show(ParticleSystem::Shape::Beam);
    auto* life = std::find_if(std::begin(Lives), std::end(Lives), [=](auto& row) { return row.effect == effect; });
    particles->isLooping = life != std::end(Lives) && life->seconds == Held;
    particles->seconds = particles->isLooping || life == std::end(Lives) ? 0.5f : life->seconds;
    return slots_.emplace_back(Slot{std::string(effect), particles, {}, {}});
  }

  void Follow(Slot& slot) {
    if (!slot.isFollowing) return;
    SceneObject& shown = *slot.particles->object;
    if (!slot.target) {
      if (slot.particles->isLooping) shown.SetActive(false);  // others run out where they are
      return;
    }
    shown.localPosition = slot.target->Position();
    shown.localRotation = slot.target->Rotation();
    if (!slot.end) return;
    const Vec3 way = slot.end->Position() - shown.localPosition;
    shown.localRotation = Quat::Look(way);
    slot.particles->length = Magnitude(way);
  }

  std::vector<Slot> slots_;
  int lastNumber_ = 0;
};

EffectPool* Pool() {
  ParticleEffectManager* effects = Global::particleEffectManager;
  return effects ? effects->object->GetOrAdd<EffectPool>() : nullptr;
}
}  // namespace

int EffectInstance::Request(std::string_view effect, Vec3 position, float size, Quat rotation) {
  EffectPool* pool = Pool();
  return pool ? pool->Request(effect, {position, rotation}, size) : -1;
}
int EffectInstance::Request(std::string_view effect, SceneObject* target, float size) {
  EffectPool* pool = Pool();
  return pool && target ? pool->Request(effect, {.target = target}, size) : -1;
}
int EffectInstance::Request(std::string_view effect, SceneObject* from, SceneObject* to, float width) {
  EffectPool* pool = Pool();
  return pool && from && to ? pool->Request(effect, {.target = from, .end = to}, width) : -1;
}
Running EffectInstance::Hold(std::string_view effect, SceneObject* target, float size) {
  return Running(target, [number = Request(effect, target, size)](void*) { Kill(number); });
}
Running EffectInstance::Hold(std::string_view effect, SceneObject* from, SceneObject* to, float width) {
  return Running(from, [number = Request(effect, from, to, width)](void*) { Kill(number); });
}
void EffectInstance::Kill(int number) {
  if (EffectPool* pool = Pool()) pool->Kill(number);
}
void EffectInstance::Kill() {
  if (EffectPool* pool = Pool()) pool->Kill();
}
