#pragma once
#include <array>
#include <cstdint>
#include <initializer_list>
#include <limits>
#include <optional>
#include <vector>

#include "battle/battle_audio_speaker.hpp"
#include "battle/battle_utility.hpp"
#include "battle/chips/chip_common_effect.hpp"
#include "battle/chips/chip_script.hpp"
#include "battle/chips/store_skills.hpp"
#include "battle/effects/running.hpp"
#include "definitions/attack_info.hpp"
#include "definitions/battle.hpp"
#include "engine/scene_object.hpp"
#include "status/data_measurement.hpp"

class BattleManager;
class EnemyActBase;

// The chips of the battle under way, by slot: the palette's five and the friend's. They go with the battle's manager.
class BattleChips : public Component {
 public:
  static BattleChips* Current();  // none between battles
  static void Begin(BattleManager& manager, bool startsChips);
  static inline Handle<BattleAudioSpeaker> audio;
  static inline Ref<DataMeasurement::ActorActionDataMeasurement> statistics;  // none outside a quest
  static void Play(std::optional<BattleAudioSpeaker::Cue> cue);
  static void PlayElement(Definition::FunctionParamTypeID element);
  static void PlayRecovery();
  static std::optional<BattleAudioSpeaker::Cue> CueOfRaise(Definition::FunctionParamTypeID figure);
  static void ShowStrength();                                 // the player has grown stronger
  static void ShowRecovery(ChipEffectRegister::Event event);  // of the player, when no chip has just started
  static float PercentOfHP();
  static bool IsWeakPoint(Definition::MagicAttribute element);  // of the player's target
  static bool IsMeant(Definition::MagicAttribute element, Definition::FunctionParamTypeID type);
  // Elements, attack or defence of the player. HP and CP just change, and are never used up by it.
  static void RaisePlayer(Definition::FunctionParamTypeID type, float by, bool isShown);

  std::array<BattleChip, 6> chips;
  BattleChip* At(Definition::Item::ChipSlot slot);  // none for an empty slot
  template <class Visit>
  void Each(Visit visit) {
    for (BattleChip& chip : chips)
      if (chip) visit(chip);
  }
  template <class Real = float>
  Real Sum(ChipEffect effect, const ChipCase& at = {}, Real to = 0) const {
    for (const BattleChip& chip : chips) to = chip.Sum(effect, at, to);
    return to;
  }
  float Most(ChipEffect effect, const ChipCase& at = {}) const;  // 0 when there is none
  void FollowMaxima();                                           // of HP and CP, which chips raise

  // Their child chips, all together: those that a type names, and how many chips have one that suits them.
  float Children(Definition::FunctionParamTypeID type) const;
  float WithChildOfClass() const;
  float WithChildAlike() const;

  // Something happens: the chips that wait for it start, one slot after another. Of rivals the strongest does.
  // isStrike: an attack of the player's makes it happen.
  using Timing = Definition::PutTimingID;
  struct Moment {
    Timing timing;
    bool isStrike = false;
  };
  void On(std::initializer_list<Moment> moments);
  void RecoverByLinks(std::initializer_list<Moment> moments);  // the part of the child chips
  bool IsExcluded(const BattleChip& chip) const;
  void Try(BattleChip& chip);    // by chance
  bool Cause(BattleChip& chip);  // another chip does, if the player could; bombs follow one after another
  // They wait for the gesture with which the player starts a chip, but not for one that is broken off.
  void AwaitGesture() { bombs_.in = 1.5f; }
  void EndGesture() { bombs_.in = 0; }
  void Tell(const ChipNews& news);
  void Update();

  // What chips ask about the attack under way.
  struct {
    Definition::AttackType type{};
    BattleUtility::AttackerParam* attacker = nullptr;                        // while chips start with it
    bool isStrengthened = false;                                             // its photon art or technique is, by chips
    Definition::Item::ChipSlot spAttack = Definition::Item::ChipSlot::None;  // of its photon art or technique
    Definition::EnemyRace race = Definition::EnemyRace::None;                // of the enemy that it hits
  } strike;
  struct {
    int64_t damage = 0;
    Definition::EnemyRace race = Definition::EnemyRace::None;  // of the enemy that deals it
  } suffered;
  Definition::Item::ChipSlot started = Definition::Item::ChipSlot::None;  // by the player, while others answer to it
  struct {
    bool isUnderWay = false;
    std::array<bool, 4> areShown{};  // looks: each once
  } causing;                         // a chip starts others, which start none themselves
  struct {
    int64_t damage = 0;
    bool isJustAttack = false;
    Definition::AttackType type{};
  } dealt;                              // by the player's last hit of this frame
  const BattleChip* unnamed = nullptr;  // the friend's: its name shows when the friend's picture has gone

  // Shields take damage before the player's HP does. The first one shows.
  struct Shield {
    Definition::Item::ChipSlot slot;  // None: child chips put it up for the whole battle
    int value;
    int gauge;                                            // its motion in the gauge
    float time = std::numeric_limits<float>::infinity();  // seconds that its chip had left when it put it up
  };
  void PutShield(const Shield& shield);
  void RemoveShield(Definition::Item::ChipSlot slot);
  int64_t TakeByShields(int64_t damage);  // what is left of it
  int GetShieldHP() const;
  void PrepareAnswer(int64_t damage, int enemyIndex);  // to a hit of the player's target; or to its miss
  void PrepareGuts();                                  // of a child chip, which a hit finds with enough HP

  struct DeathAvoider {
    Definition::Item::ChipSlot slot;
    float recovers;  // percent of HP, and CP
  };
  std::vector<DeathAvoider> deathAvoiders;  // each keeps the player alive once
  std::vector<float> firstDamageCuts;       // units take a part off the first hits, the largest first
  StoreSkills store;
  Parameter::Player::Attribute weakPointDamage;  // what child chips add to hits on a weak point, in percent
  struct {
    int64_t damage = 0;  // none: the player has avoided it
    int enemyIndex = -1;
    float in = 0;  // seconds
  } answer;        // to an enemy
  // Whose child chips protect the player during a photon art or technique.
  Definition::Item::ChipSlot guarding = Definition::Item::ChipSlot::None;

 private:
  bool MayStart(const BattleChip& chip, Moment moment) const;
  bool IsFulfilled(const BattleChip& chip, Moment moment) const;
  void Forbid();
  void ThrowBombs();
  void ShowShield() const;
  void Absorb();
  void StrikeBack();
  void StrikeBack(EnemyActBase& target, int64_t damage);
  void ShowAura();
  void FollowWeakPoints();

  std::vector<Shield> shields_;
  Running aura_;
  struct {
    std::vector<Definition::Item::ChipSlot> slots;
    float in = 0;                     // seconds until the next one
  } bombs_;                           // of chips that others have started, once the hit is over
  std::array<bool, 6> weakPoints_{};  // elements that child chips have raised
};
