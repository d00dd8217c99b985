#pragma once
#include <array>

#include "status/attribute_max_value.hpp"

// What the damage of a hit is calculated from. Arrays of three are by Definition::StatusType: strikes, fire arms and
// techniques.
namespace BattleUtility {

inline bool m_bIsEnableTowerQuest = false;  // the ratios of bonus panels replace those of the field

struct AttackerParam {
  std::array<float, 3> m_Base{}, m_Total{};
  std::array<float, 3> m_WepMin{}, m_WepMax{};
  // What the weapon gains from its element, and from all of them.
  std::array<float, 3> AttributeResonanceneMin{}, AttributeResonanceneMax{};
  std::array<float, 3> AllAttributeResonanceneMin{}, AllAttributeResonanceneMax{};
  float m_Skill = 0;
  float m_Attribute = 0;
  GameCalc::AttributeMaxValue m_AttributeMaxValue;
  float m_PSEAttackRatio = 1, m_PSEFriendRatio = 1;
  float m_OPRecoveryBonusAttackRatio = 1, m_OPRecoveryBonusFriendRatio = 1;
  float m_BonusPanelEffectAttackUpRatio = 0;
  float m_GhostAttackDamageCorrectionRatio = 0;
};

struct RecieverParam {
  std::array<float, 3> m_Base{};
  std::array<float, 3> m_AddonResist{};      // fractions
  std::array<float, 6> m_AddonResistAttr{};  // by element
  float m_Skill = 0;
  float m_PSEDamageRatio = 1;
  float m_OPRecoveryBonusDamageRatio = 1;
  float m_BonusPanelEffectDefenseUpRatio = 0;
};

}  // namespace BattleUtility
