#pragma once
#include "definitions/chip_ability.hpp"
#include "definitions/function_id.hpp"
#include "definitions/player_attack_specific_id.hpp"
#include "definitions/sp_attack_id.hpp"
#include "definitions/weapon_type.hpp"

namespace Definition {
// What kind of attack a hit was: a normal attack, a photon art, a technique, a weapon's special action or the work of a
// chip.
class AttackInfo {
 public:
  ::Definition::SpAttackID SpAttackID = ::Definition::SpAttackID::Dummy;
  ::Definition::FunctionID FunctionID = ::Definition::FunctionID::Dummy;
  ::Definition::WeaponType WeaponType = ::Definition::WeaponType::None;
  PlayerAttackSpecificID SpecificID = PlayerAttackSpecificID::eInvalid;  // the single hit

  void Reset() { *this = {}; }
  void SetPhotonArtsID(::Definition::SpAttackID id);  // sets the weapon too
  void SetTechnicID(::Definition::SpAttackID id);
  void SetSpecialActionID(::Definition::SpAttackID id);
  void SetChipFunctionID(::Definition::FunctionID function);

  bool IsNormalAttack() const;
  bool IsPhotonArts() const;
  bool IsTechnic() const;
  bool IsSpecialAction() const;

  // None for what is no photon art.
  static ::Definition::WeaponType GetWeaponTypeByPhotonArtsID(::Definition::SpAttackID id);
};
}  // namespace Definition
