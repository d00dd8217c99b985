#pragma once
#include <limits>
#include <optional>
#include <string>

#include "base/object.hpp"
#include "battle/battle_utility.hpp"
#include "battle/directivity.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/effects/running.hpp"
#include "definitions/attack_info.hpp"
#include "definitions/item.hpp"
#include "definitions/magic_attribute.hpp"
#include "engine/scene_object.hpp"

class EnemyActBase;
class PlayerActBattle;
struct Falloff;

// Frames of 1/50 second of game time. Each wave damages everybody inside once, latecomers included.
struct Waves {
  int count = 1;  // an attack without waves strikes when it wants to
  float gap = 0, life = 0;
  float start = 0;  // before the first one
};

// An attack that goes on by itself once a character has started it: one cast of a technique, one volley of a photon
// art. One of the eight slots of its character runs it and lets go of it when its life is over. What it holds ends with
// it. techniques/dark.cpp shows a projectile with a burst, wind.cpp one that only reaches out.
class Attack : public Object {
 public:
  using ID = Definition::PlayerAttackSpecificID;

  virtual void Begin() {}
  virtual void Step(float /*frames*/) {}                        // besides its waves
  virtual bool Reaches(const EnemyActBase&) const;              // usually the pillar below
  virtual ID Kind(int /*wave*/) const { return ID::eInvalid; }  // of its hits
  virtual ID Strength(int wave) const { return Kind(wave); }    // whose power its hits have
  virtual void OnWave(EnemyActBase&, int /*wave*/) {}
  virtual float Gap(int wave) const { return wave == 0 ? waves.start : waves.gap; }             // before it
  virtual bool IsAimed() const { return origin == Origin::Hands || origin == Origin::Target; }  // the caster points

  // The cast, filled in by whoever starts it.
  Definition::AttackInfo info;
  Definition::Item::ChipSlot chip = Definition::Item::ChipSlot::None;
  PlayerActBattle* caster = nullptr;  // it cancels its attacks before it goes
  Vec3 place;
  Quat turn;
  bool isCharged = false, isJustAttack = false;
  Handle<EnemyActBase> spared;  // struck already by what this one follows
  bool isSameBlow = false;      // as what it follows: whoever has suffered from that is safe, with all its parts
  bool hasHit = false;          // somebody; chips count the first hit only
  bool hasMissed = false;       // with its last hit, which did no damage: one that flies goes on
  uint32_t order = 0;           // of those that its character has started

  // Where a technique begins. One that flies comes out of the hands; one at the target needs a target.
  enum class Origin { Body, Feet, Hands, Target };
  Origin origin = Origin::Body;
  Waves waves;
  float radius = 0, height = 0;  // of the pillar that it fills around its place; height 0: up to the sky
  bool isBall = false;           // it fills a ball instead, which has to come down to an enemy's feet
  bool sparesLate = false;       // whom no wave finds inside at its moment
  bool seeksMark = false;        // an enemy stands where it is aimed at, not where its middle is
  BattleUtility::HitForce force{.kind = BattleUtility::eTech};  // techniques leave the mark of their element
  const Falloff* falloff = nullptr;                             // of shots
  std::optional<Definition::MagicAttribute> element{};          // its own; none: the best one against whom it strikes
  bool isPlain = false;                                         // chips do not strengthen it
  bool bringsCP = true;                                         // chips may give CP for its hits
  BattleUtility::Directivity from;  // none: the caster strikes; what flies tells where it is
  bool outlastsGrips = false;       // of enemies, and a fall, which end all others

  // For the slots.
  void Start(PlayerActBattle& by);
  void Update(float frames);
  bool IsAlive() const { return left_ > 0; }
  void End() { left_ = 0; }  // with this frame
  void Hit(EnemyActBase& enemy) { Hit(enemy, number_); }
  virtual void Hit(EnemyActBase& enemy, uint32_t number);  // an enemy suffers from each number once

 protected:
  static constexpr float Endless = std::numeric_limits<float>::infinity();  // until End

  explicit Attack(Waves waves = {}) : waves(waves) {}
  void Stay(float frames) { left_ = frames; }  // from now on
  void StrikeAll();                            // whom it reaches, each time anew

  void OneShot(std::string_view effect, Vec3 place, Quat turn = {}, const EffectOption& option = {}) const;
  void OneShot(std::string_view effect, SceneObject* followed, const EffectOption& option = {}) const;
  Running Loop(std::string_view effect, SceneObject* followed, const EffectOption& option = {}) const;
  Running Loop(std::string_view effect, Vec3 place, Quat turn = {}) const;
  Running FadingLoop(std::string_view effect, SceneObject* followed) const;  // it does not vanish at once
  std::string LaunchSound(std::string_view technique) const;                 // another one when it is charged
  Running Play(std::string_view sound) const;
  void PlayOnce(std::string_view sound) const;  // to its end, whatever becomes of the attack
  SceneObject* Caster() const;                  // its body's middle
  SceneObject* Source() const;                  // the caster's middle, or the card that it has thrown
  EnemyActBase* Target() const;

  int Setting() const;        // the row that tunes it: the chip names it
  float PrepareTime() const;  // seconds that it takes with a weapon that is not made for techniques

  // Another attack of the same cast, in a free slot of the caster.
  template <class Next>
  void Follow(Vec3 at, EnemyActBase* spared = nullptr) const {
    Follow(New<Next>(), at, spared);
  }
  void Follow(const Ref<Attack>& next, Vec3 at, EnemyActBase* spared = nullptr) const;

 private:
  ParticleEffectManager::ResourceKey Key(std::string_view effect) const;  // of its technique or photon art
  void Strike(bool isWave);

  uint32_t number_ = 0;
  int wave_ = 0;  // those that have begun
  float left_ = 0, sinceWave_ = 0;
};

// `TECHNIQUE(TEC_Gizan, GiZan)` stands below the class of a technique; technique_table.cpp lists it.
#define TECHNIQUE(id, type) \
  Ref<Attack> Make_##id() { return New<type>(); }
