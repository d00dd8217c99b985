/*
 * Gives the places of the cargos and shows their effects: a looped mist for as long as it is held,
 * and single ones for shock waves and arrivals. LoadEffects registers the resources and needs the
 * effect manager to exist; the other calls do nothing without it.
 */
#include "enemies/cargo.hpp"

#include "battle/effects/particle_effect_manager.hpp"
#include "definitions/global.hpp"

namespace {
constexpr const char *Charge = "EN_2698965", *Emission = "EN_2698971", *Mist = "EN_2698790",
                     *Arrival = "Enemy_Generic_Respawn";

ParticleEffectManager::ResourceKey Key(const char* effect) { return {ParticleEffectManager::Category::Enemy, effect}; }

void OneShot(const char* effect, Vec3 position, const EffectOption& option = {}) {
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    effects->CreateOneShot_Direct(Key(effect), effects->None, position, {}, option);
}
}  // namespace

// Any pattern other than 1 and 2 gets the last layout. All places lie on the ground, y = 0.
std::array<Vec3, 4> Cargo::GetLayout(int pattern) {
  if (pattern == 1) return {{{1, 0, 10}, {-9, 0, -3}, {6, 0, -4}, {5, 0, 7}}};
  if (pattern == 2) return {{{-4, 0, 11}, {-7, 0, 2}, {2, 0, -9}, {4, 0, 5}}};
  return {{{-9, 0, 11}, {2, 0, 12}, {10, 0, -3}, {-5, 0, -6}}};
}

void Cargo::LoadEffects() {
  for (const char* effect : {Charge, Emission, Mist, Arrival})
    Global::particleEffectManager->AddLoadResource(Key(effect));
}

SceneObject* Cargo::GetNode() const {
  SceneObject* node = object->FindBelow("eff_veltrane_sv_darkercargo01");
  // A model without this node shows its effects at the object itself.
  return node ? node : object;
}

void Cargo::OnFirstFrame() {
  // A loop has no end of its own, so mist_ keeps hold of it.
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    mist_ = KillAtEnd(effects->CreateLoop_Target(Key(Mist), effects->None, GetNode()));
}
void Cargo::ShockWaveCharge(float speed) const { OneShot(Charge, GetNode()->Position(), {.Speed = speed}); }
void Cargo::ShockWaveEmit() const { OneShot(Emission, GetNode()->Position()); }
// Static, since it works on the enemy's position and needs no cargo; height lifts the effect above
// that point.
void Cargo::OnEffectCommonAppear(Vec3 enemy, float scale, float height) {
  OneShot(Arrival, enemy + Up * height, {.RootScale = {scale, scale, scale}});
}
