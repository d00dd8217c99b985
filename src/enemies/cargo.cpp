#include "enemies/cargo.hpp"

#include "battle/effects/particle_effect_manager.hpp"
#include "framework/app/global.hpp"

namespace {
ParticleEffectManager::ResourceKey Key(const char* effect) { return {ParticleEffectManager::Category::Enemy, effect}; }

void OneShot(const char* effect, Vec3 position, const EffectOption& option = {}) {
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    effects->CreateOneShot_Direct(Key(effect), effects->None, position, {}, option);
}
}  // namespace

std::array<Vec3, 4> Cargo::GetLayout(int pattern) {
  if (pattern == 1) return {{{1, 0, 10}, {-9, 0, -3}, {6, 0, -4}, {5, 0, 7}}};
  if (pattern == 2) return {{{-4, 0, 11}, {-7, 0, 2}, {2, 0, -9}, {4, 0, 5}}};
  return {{{-9, 0, 11}, {2, 0, 12}, {10, 0, -3}, {-5, 0, -6}}};
}

SceneObject* Cargo::GetNode() const {
  SceneObject* node = object->FindBelow("eff_veltrane_sv_darkercargo01");
  return node ? node : object;
}

void Cargo::OnFirstFrame() {
  if (ParticleEffectManager* effects = Global::particleEffectManager)
    mist_ = KillAtEnd(effects->CreateLoop_Target(Key("EN_2698790"), effects->None, GetNode()));
}
void Cargo::ShockWaveCharge(float speed) const { OneShot("EN_2698965", GetNode()->Position(), {.Speed = speed}); }
void Cargo::ShockWaveEmit() const { OneShot("EN_2698971", GetNode()->Position()); }
void Cargo::OnEffectCommonAppear(Vec3 enemy, float scale, float height) {
  OneShot("Enemy_Generic_Respawn", enemy + Up * height, {.EffectScale = {scale, scale, scale}});
}
