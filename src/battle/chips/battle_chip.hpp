#pragma once
#include <array>
#include <initializer_list>
#include <vector>

#include "base/object.hpp"
#include "battle/chips/link_skills.hpp"
#include "definitions/chip_ability.hpp"
#include "definitions/function_param_type_id.hpp"
#include "definitions/item.hpp"
#include "definitions/magic_attribute.hpp"
#include "model/chip_user_data.hpp"

namespace Parameter::Item::Chip {
struct BaseData;
}
struct ChipScript;

// What a running chip has in force, as a number for each kind. 0.25 stands for a quarter more.
enum class ChipEffect {
  // The damage that the player deals. Chips of one kind add up, the kinds multiply in this order.
  Attack,
  TimeAttack,
  Map,
  Adversity,
  LinkSlot,
  ChipRace,
  Compensation,
  Attack3,
  Quest,
  Compensation2,
  EquipmentAttr,
  AttributeQuantity,
  SpecificDay,
  ClassLevel,
  NumberOfAttr,
  Random,
  Quest2,
  OverTime,
  Energy,
  AllElement,
  ClassBonus,
  OverTime2,
  ChipActive,
  MaximumHPDown,
  HPMight,
  AllAttr,
  DamageEnd,
  // They add up.
  AddDamage = DamageEnd,
  AddDamageUp,  // for each chip with AddDamage
  Critical,
  JustAttack,
  BasePower,
  MotionSpeed,
  DamageIncrease,  // of what the player takes
  ReduceCPToo,     // besides the strongest ReduceCP
  // The strongest counts.
  DamageCut,
  Avoidance,
  CPRecoverySpeed,  // a factor
  CPRecoveryUp,     // a factor of the CP that a hit brings
  ReduceCP,         // of what other chips consume
  // One is enough: 1.
  AlwaysJustAttack,
  DownInvalidity,
  SlopeInvalidity,
  Max
};

// One chip of the battle under way, and what it does there. The scripts of the abilities (chip_scripts.cpp) are written
// with it: what one brings about ends with the chip.
class BattleChip {
 public:
  using Type = Definition::FunctionParamTypeID;
  using Slot = Definition::Item::ChipSlot;
  struct Param {
    Type type{};
    float value = 0;
  };

  void Equip(Slot at);                                        // at the start of a battle
  explicit operator bool() const { return data != nullptr; }  // false for an empty slot

  // The figures of the ability with what the chip's awakening adds. The last two come from its companion.
  float P1 = 0, P2 = 0, P3 = 0;
  Type T1{}, T2{};
  Param G1, G2;

  // For scripts: in force until the chip ends,
  void Set(ChipEffect effect, float value) { inForce_[static_cast<std::size_t>(effect)] = value; }
  void Raise(Type type, float by);  // an element, attack or defence of the player; below 0 lowers it
  void Raise(Param param) { Raise(param.type, param.value); }
  void RaiseByCompanion() { Raise(G1), Raise(G2); }
  void PutShield(float hp);
  void AvoidDeath();  // the next deadly hit leaves 1 HP
  // once,
  void RecoverHP(float ratio);
  void RecoverCP(float cp);
  void Cure();
  // and to ask.
  bool IsDue();                                          // every P3 frames, while it runs
  float Count(std::initializer_list<Type> types) const;  // chips of these elements; 1 when no element is given
  float Value(Type type) const;                          // the player's present figure
  bool MayRecoverHP() const;
  bool MayRecoverCP() const;

  float Get(ChipEffect effect) const { return inForce_[static_cast<std::size_t>(effect)]; }
  Definition::MagicAttribute Element() const;
  bool IsActiveKind() const;  // the player starts it; the others start by themselves
  bool IsSupportKind() const;
  bool IsRunning() const { return run.Active; }
  bool IsCooling() const { return run.CoolTimer > 0 || isSealed || isForbidden; }

  static constexpr float Endless = 9999;  // seconds
  Slot slot = Slot::None;
  Ref<Parameter::Item::Chip::BaseData> data;
  const ChipScript* script = nullptr;
  // With all that its awakening, its companion and its child chips change.
  int cost = 0, seconds = 0;  // CP; of its effect
  float probability = 0;      // percent
  std::array<Definition::PutTimingID, 2> timings{};
  Param ailment;  // its companion's, with the chance
  LinkSkills links;

  Parameter::Chip::UserData run;
  bool isSealed = false, isForbidden = false;  // for a while, for the whole battle

  bool Draws() const;  // support chips start by chance
  void Start(bool isCaused = false);
  void Update();
  void End();

 private:
  bool IsOver();
  void Announce(bool isCaused) const;
  void CountStart() const;
  void Show() const;
  void Ail() const;

  std::array<float, static_cast<std::size_t>(ChipEffect::Max)> inForce_{};
  std::vector<Param> raised_;
  bool hasShield_ = false;
  uint32_t avoidID_ = 0;
};
