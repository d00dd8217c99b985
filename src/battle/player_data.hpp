#pragma once
#include <array>
#include <cstdint>

#include "base/unbuilt.hpp"
#include "definitions/function_id.hpp"
#include "definitions/item.hpp"
#include "definitions/player_attack_specific_id.hpp"
#include "definitions/sp_attack_id.hpp"
#include "definitions/weapon_type.hpp"

namespace ActorPartial {
class Selector;
}
namespace BattleUtility {
struct AttackerParam;
}

// What the player has in a battle besides the character: the gauge that calls the friend, and the strength of attacks.
class PlayerData {
 public:
  int FriendCurrent = 0, FriendMaximum = 100;
  std::array<float, 1> m_FriendTimer{};  // how full the gauge is, from 0 to 1

  bool IsFriendGaugeMax() const { return FriendCurrent >= FriendMaximum; }
  void AddFrinedTimer(int /*friend*/, float /*part*/) UNBUILT
  void RecoveryFriendAssistGauge(float /*ratio*/) UNBUILT

  // Each also writes the coefficients that belong to the attack into the attacker's values.
  float GetPlayerSpecificAttackMagnification(const ActorPartial::Selector&, bool /*usesSkill*/,
                                             BattleUtility::AttackerParam&, Definition::PlayerAttackSpecificID,
                                             Definition::Item::ChipSlot) UNBUILT_RETURN(1);
  float GetPlayerSpecificTechniqueMagnification(const ActorPartial::Selector&, bool /*usesSkill*/,
                                                BattleUtility::AttackerParam&, bool /*isCharged*/, int /*id*/,
                                                int /*chargedID*/, Definition::Item::ChipSlot) UNBUILT_RETURN(1);
  float GetPlayerBasicAttackPower(BattleUtility::AttackerParam&, Definition::Item::ChipSlot, Definition::SpAttackID,
                                  Definition::FunctionID, Definition::WeaponType, bool /*isGhost*/,
                                  bool /*isCompanion*/) UNBUILT_RETURN(1);
  // The ailment that a technique brings along, -1 for none.
  int GetPlayerBasicAttackAttributeStateID(Definition::SpAttackID) UNBUILT_RETURN(-1);
  float GetSupportTechnicEffectTime(Definition::Item::ChipSlot, bool /*isGhost*/) UNBUILT_RETURN(0);
};
