#pragma once
#include <array>

#include "battle/battle_utility.hpp"
#include "definitions/battle.hpp"
#include "definitions/function_param_type_id.hpp"
#include "definitions/magic_attribute.hpp"
#include "model/item/chip.hpp"

// eAll for any ailment, eInvalid for what is none.
BattleUtility::eAttributeState ToAilment(Definition::FunctionParamTypeID type);
int ToStatusID(Definition::FunctionParamTypeID type);  // of its first degree; -1 for what is none
constexpr Definition::FunctionParamTypeID ToType(Definition::MagicAttribute element) {
  return static_cast<Definition::FunctionParamTypeID>(static_cast<int>(element) + 1);
}
// The enemies that a type names, and those whose hits a chip may wait for.
Definition::EnemyRace ToRace(Definition::FunctionParamTypeID type);
Definition::FunctionParamTypeID TypeOf(Definition::PutTimingID timing);
// The chips that it names: by their element, their sort, what they do or whom they are made for.
bool IsNamed(const Parameter::Item::Chip::BaseData& chip, Definition::FunctionParamTypeID type);

// What an effect is asked about. What is not at hand stays empty.
struct ChipCase {
  const Parameter::Item::Chip::BaseData* chip = nullptr;  // that starts, or that the player attacks with
  const Parameter::Item::Chip::BaseData* art = nullptr;   // the chip's child, when the ghost attacks with that
  const BattleUtility::AttackerParam* attack = nullptr;   // of the player
  const BattleUtility::RecieverParam* enemy = nullptr;    // whom the player hits
  // Of the enemy that is hit, or that hits the player.
  Definition::EnemyRace race = Definition::EnemyRace::None;
  BattleUtility::eAttributeState ailment = BattleUtility::eAttributeState::eInvalid;
  bool isDominater = false;
};

// When an effect of a chip counts. One of the types has to fit.
struct ChipCondition {
  using Type = Definition::FunctionParamTypeID;
  enum class On {
    Always,
    FullHP,
    Dominater,
    SpAttack,   // a photon art or technique
    OfElement,  // a photon art or technique whose chip has such an element
    Race,
    OtherRace,  // none of these
    Ailment,
    Weakness,  // the enemy has one of these weak points
    Struck,    // the attack hits one of these weak points
    Weapon,    // of such an element
    Chip,      // of such a kind; or a just attack
    Support,   // a chip of such a kind that starts by itself
  };
  On on = On::Always;
  std::array<Type, 8> types{};

  bool Fits(const ChipCase& at) const;
  bool operator==(const ChipCondition&) const = default;
};
