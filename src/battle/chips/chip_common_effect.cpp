/*
 * Keeps the table of shared chip effects and spawns them as one-shot particles, either at a
 * position or on a target object. GetEffect turns an event and its target into an identifier, and
 * the two Regist methods pass that identifier to Show, which looks up the resource and its life.
 * Load queues the resources and needs the particle manager to exist already, while Show quietly
 * does nothing without it.
 */
#include "battle/chips/chip_common_effect.hpp"

#include <array>

#include "battle/effects/particle_effect_manager.hpp"
#include "definitions/global.hpp"

namespace {
using EffectID = ChipCommonEffect::EffectID;

struct Effect {
  ParticleEffectManager::ResourceKey key;
  float life;  // seconds
};
const std::array<Effect, static_cast<std::size_t>(EffectID::Max)>& Effects() {
  constexpr auto common = ParticleEffectManager::Category::ChipCommon;
  // The rows have to stand in the order of EffectID, because Show uses the identifier as the
  // index. A new identifier before Max needs its row at the same place.
  static const std::array<Effect, static_cast<std::size_t>(EffectID::Max)> effects{{
      {{common, "Chip_Standard_ef01"}, 5},
      {{common, "Chip_Standard_ef02"}, 5},
      {{common, "Chip_Standard_ef03"}, 5},
      {{common, "Chip_Standard_ef04"}, 4},
      {{common, "Chip_Standard_ef05"}, 4},
      {{common, "Chip_Standard_ef06"}, 5},
      {{common, "Chip_Standard_ef07"}, 5},
      {{common, "Chip_Standard_ef10"}, 2.5f},
  }};
  return effects;
}

template <class Create>
void Show(EffectID id, Create create) {
  // A negative identifier becomes a huge number here, so the one upper bound below turns it away
  // as well.
  const auto place = static_cast<std::size_t>(id);
  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects || place >= Effects().size()) return;
  create(*effects, Effects()[place].key, EffectOption{.EffectLife = Effects()[place].life});
}
}  // namespace

void ChipCommonEffect::Load() {
  for (const Effect& effect : Effects()) Global::particleEffectManager->AddLoadResource(effect.key);
}
void ChipCommonEffect::RegistEffectDirect(EffectID id, Vec3 position) {
  Show(id, [&](auto& effects, auto& key, const EffectOption& option) {
    effects.CreateOneShot_Direct(key, effects.None, position, {}, option);
  });
}
void ChipCommonEffect::RegistEffectTarget(EffectID id, SceneObject* target) {
  Show(id, [&](auto& effects, auto& key, const EffectOption& option) {
    effects.CreateOneShot_Target(key, effects.None, target, {}, {}, option);
  });
}

ChipCommonEffect::EffectID ChipEffectRegister::GetEffect(Event event, Target target) {
  // Lowered parameters and damage alone look different for many enemies: Damage gives H for
  // MultiEnemy and G for any other target.
  const bool isMany = target == Target::MultiEnemy;
  switch (event) {
    case Event::UpAttack: return EffectID::A;
    case Event::UpDefence: return EffectID::B;
    case Event::UpHeal: return EffectID::C;
    case Event::UpOther: return EffectID::D;
    case Event::DownParameter: return isMany ? EffectID::F : EffectID::E;
    case Event::Damage: return isMany ? EffectID::H : EffectID::G;
    default: return EffectID::None;
  }
}
