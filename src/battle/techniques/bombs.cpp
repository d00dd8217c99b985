/*
 * Turns a chip into an attack that delivers its bomb or its abnormal state. MakeBomb picks a
 * projectile that flies to the target or one that goes off as soon as it begins, and gives null
 * for other chips. Both leave the effect to ChipFunction::StartDamageBom: the thrown one calls it
 * for an enemy that it strikes, the other one once and without an enemy.
 */
#include <utility>

#include "battle/chips/chip_function.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/techniques/flight.hpp"
#include "battle/techniques/technique_table.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "state/global_chip.hpp"
#include "status/chip_utility.hpp"

namespace {

// It flies to the target. What it does there is the chip's part.
struct ThrownBomb : Attack, Flight::Rider {
  explicit ThrownBomb(bool isMascot) : Rider({.speed = 0.3f, .radius = 1, .isBomb = true}), isMascot(isMascot) {
    origin = Origin::Hands;
  }
  // The glow is held by its number alone, so it has to be ended by hand; the Running members end
  // by themselves.
  ~ThrownBomb() override { EffectInstance::Kill(glow); }

  void OnLaunch(SceneObject* projectile) override {
    sound = Play("Lunch_Foie");
    ParticleEffectManager* effects = Global::particleEffectManager;
    if (!isMascot)
      glow = EffectInstance::Request("DamageBomTarget", projectile);
    else if (effects)
      mascot = KillAtEnd(effects->CreateLoop_Target({ParticleEffectManager::Category::Chip, "PlumkinCannon"},
                                                    effects->None, projectile));
  }
  // A large enemy suffers once, however many of its parts are touched.
  void Hit(EnemyActBase& enemy, uint32_t number) override {
    // The number is noted on the whole body, so a second part touched by the same throw is turned
    // away.
    EnemyActBase& body = enemy.GetBody();
    if (body.HasTaken(number)) return;
    body.DamageThrough(number);
    // The last argument is true for the first body struck and false from then on, as the exchange
    // leaves hasHit set.
    ChipFunction::StartDamageBom(&enemy, chip, !std::exchange(hasHit, true));
  }

  bool isMascot;
  Running sound, mascot;
  int glow = -1;
};

// Does its work in Begin and lives for one frame, which is why its sound is played to the end
// instead of being held.
struct FieldBomb : Attack {
  FieldBomb() : Attack({.life = 1}) {}

  void Begin() override {
    ChipFunction::StartDamageBom(nullptr, chip);
    PlayOnce("Lunch_Razonde");
  }
};

}  // namespace

Ref<Attack> MakeBomb(Definition::Item::ChipSlot slot) {
  const auto chip = Global::chip->GetChipBaseData(slot);
  const bool isBomb = chip && ChipUtility::Checker::IsBombChip(*chip);
  if (!isBomb && (!chip || chip->Static.Function != Definition::FunctionID::GrantAbnormal_EffectiveAbnormal))
    return nullptr;
  const bool isMascot = chip->Static.AbilityEffectId == Definition::AbilityEffectID::PlumkinCannon;
  // A chip that is no bomb has got here by its abnormal state and flies in any case. A bomb flies
  // if it is the mascot's or is meant for a target.
  const bool isThrown = !isBomb || isMascot || chip->Static.Terget == Definition::TergetID::Terget;
  const Ref<Attack> bomb = isThrown ? Ref<Attack>(New<ThrownBomb>(isMascot)) : Ref<Attack>(New<FieldBomb>());
  bomb->chip = slot;
  return bomb;
}
