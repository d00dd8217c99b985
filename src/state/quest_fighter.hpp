#pragma once
#include "model/player/status_values.hpp"
#include "status/damage_param.hpp"
#include "status/mastery_level.hpp"

// What everybody has who fights on the player's side.
class QuestFighter {
 public:
  Parameter::Player::Point PointCurrent, PointMaximum;
  Parameter::Player::Status Status;
  Parameter::Player::Attribute Attribute;

  // What the weapon gains from the elements: after each change of them. Each counts up to its limit.
  void UpdateResonance(BattleUtility::AttackerParam& attacker,
                       const Ref<Parameter::Item::Weapon::BaseData>& weapon) const;

 protected:
  BattleUtility::AttackerParam MakeAttackerParam(const Ref<Parameter::Item::Weapon::BaseData>& weapon) const;

  Parameter::Player::Status statusEquipment_;  // the equipment's part of the status
  GameCalc::WeaponRange weapon_;
};

// Partners have 100 HP and 100 CP, whatever they wear.
class QuestPartner : public QuestFighter {
 protected:
  void ResetPoint() { PointCurrent = PointMaximum = {.HP = 100, .CP = 100}; }
};

// How high the elements may rise. Chips raise the limits during a battle.
class AttributeLimits {
 public:
  GameCalc::AttributeMaxValue AttributeMaxValue;
  Parameter::Player::Attribute AttributeMaxValueAdd;

  void SetAttributeMaxValueAdd(Definition::MagicAttribute element, float value) {
    AttributeMaxValueAdd[element] = std::max(value, 0.0f);
  }
  int GetAttributeMaxValueAdd(Definition::MagicAttribute element) const {
    return To<int>(AttributeMaxValueAdd[element]);
  }
  int GetAttributeMaxValue(Definition::MagicAttribute element) const {
    return AttributeMaxValue.GetValue(element) + GetAttributeMaxValueAdd(element);
  }
};
