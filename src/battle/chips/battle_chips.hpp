#pragma once
#include <array>
#include <cstdint>
#include <initializer_list>
#include <vector>

#include "battle/battle_audio_speaker.hpp"
#include "battle/battle_utility.hpp"
#include "battle/chips/battle_chip.hpp"
#include "battle/chips/store_skills.hpp"
#include "definitions/attack_info.hpp"
#include "definitions/battle.hpp"
#include "engine/scene_object.hpp"
#include "status/data_measurement.hpp"

class BattleManager;

// eAll for any ailment, eInvalid for what is none.
BattleUtility::eAttributeState ToAilment(Definition::FunctionParamTypeID type);

// The chips of the battle under way, by slot: the palette's five and the friend's. They go with the battle's manager.
class BattleChips : public Component {
 public:
  static BattleChips* Current();  // none between battles
  static void Begin(BattleManager& manager, bool startsChips);
  static inline Handle<BattleAudioSpeaker> audio;
  static inline Ref<DataMeasurement::ActorActionDataMeasurement> statistics;  // none outside a quest
  static void Play(BattleAudioSpeaker::Cue cue);
  // Elements, attack or defence of the player. HP and CP just change, and are never used up by it.
  static void RaisePlayer(Definition::FunctionParamTypeID type, float by, bool isShown);

  std::array<BattleChip, 6> chips;
  BattleChip* At(Definition::Item::ChipSlot slot);  // none for an empty slot
  template <class Visit>
  void Each(Visit visit) {
    for (BattleChip& chip : chips)
      if (chip) visit(chip);
  }
  float Sum(ChipEffect effect) const;
  float Most(ChipEffect effect) const;  // 0 when there is none

  // Something happens: the chips that wait for it start, one slot after another. Of rivals the strongest does.
  // isStrike: an attack of the player's makes it happen.
  using Timing = Definition::PutTimingID;
  struct Moment {
    Timing timing;
    bool isStrike = false;
  };
  void On(std::initializer_list<Moment> moments);
  void RecoverByLinks(Moment moment);  // the part of the child chips
  bool IsExcluded(const BattleChip& chip) const;
  void Try(BattleChip& chip);  // by chance
  void Update();

  // What chips ask about the attack under way.
  struct {
    Definition::AttackType type{};
    BattleUtility::AttackerParam* attacker = nullptr;
    Definition::EnemyRace race = Definition::EnemyRace::None;  // of the enemy that it hits
  } strike;
  struct {
    int64_t damage = 0;
    float percentOfHP = 100;                                   // before it
    Definition::EnemyRace race = Definition::EnemyRace::None;  // of the enemy that deals it
  } suffered;
  Definition::Item::ChipSlot started = Definition::Item::ChipSlot::None;  // by the player, while others answer to it

  // Shields take damage before the player's HP does. The first one shows.
  struct Shield {
    Definition::Item::ChipSlot slot;
    int value;
    float seconds;  // that it may last
    int gauge;      // its motion in the gauge
  };
  void PutShield(const Shield& shield);
  void RemoveShield(Definition::Item::ChipSlot slot);
  int64_t TakeByShields(int64_t damage);  // what is left of it
  int GetShieldHP() const;

  std::vector<Definition::Item::ChipSlot> deathAvoiders;  // whose chips keep the player alive once
  std::vector<float> firstDamageCuts;                     // units take a part off the first hits, the largest first
  StoreSkills store;
  // Whose child chips protect the player during a photon art or technique.
  Definition::Item::ChipSlot guarding = Definition::Item::ChipSlot::None;

 private:
  bool MayStart(const BattleChip& chip, Moment moment) const;
  bool IsFulfilled(const BattleChip& chip, Moment moment) const;
  void Forbid();
  void ShowShield() const;
  void FollowWeakPoints();

  std::vector<Shield> shields_;
  std::array<bool, 6> weakPoints_{};  // elements that child chips have raised
};
