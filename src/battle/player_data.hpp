#pragma once
#include <array>
#include <cstdint>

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
  void AddFrinedTimer(int companion, float part);
  void RecoveryFriendAssistGauge(float ratio);

  // The strength of a single hit, and of the attack that it belongs to; 1 for one without a row. Both also write what
  // they consist of into the attacker's values.
  static float GetPlayerSpecificMagnification(const ActorPartial::Selector&, bool usesSkill,
                                              BattleUtility::AttackerParam&, Definition::PlayerAttackSpecificID,
                                              Definition::Item::ChipSlot);
  static float GetPlayerBasicAttackPower(BattleUtility::AttackerParam&, Definition::Item::ChipSlot,
                                         Definition::SpAttackID, Definition::FunctionID, Definition::WeaponType,
                                         bool isGhost, bool isCompanion);
  static int GetPlayerBasicAttackAttributeStateID(Definition::SpAttackID);   // the ailment of a technique, -1 for none
  static Definition::SpAttackID GetGhostAttack(Definition::Item::ChipSlot);  // with the first child of that chip
  static float GetSupportTechnicEffectTime(Definition::Item::ChipSlot);      // of the ghost, in seconds

  static int CalculateNormalExtinctTime(float judgmentTime, float lapsedTime);  // points, up to 100
};
