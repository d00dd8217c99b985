#include "state/quest_fighter.hpp"

#include <algorithm>

#include "definitions/macro.hpp"
#include "status/attribute_resonance.hpp"

BattleUtility::AttackerParam QuestFighter::MakeAttackerParam(
    const Ref<Parameter::Item::Weapon::BaseData>& weapon) const {
  GameCalc::AttributeResonance one;
  GameCalc::AllAttributeResonance all;
  if (weapon) {
    one.CalcAttributeResonance(*weapon, Attribute);
    all.CalcAllAttributeResonance(*weapon, Attribute);
  }

  auto three = [](const std::array<int32_t, 3>& values) {
    std::array<float, 3> result;
    std::copy(values.begin(), values.end(), result.begin());
    return result;
  };
  auto byType = [&](const Parameter::Player::Status& status) {
    return three({status.Strike, status.FireArm, status.Technic});
  };
  BattleUtility::AttackerParam attacker;
  attacker.m_Total = byType(Status);
  const auto equipped = byType(statusEquipment_);
  std::transform(attacker.m_Total.begin(), attacker.m_Total.end(), equipped.begin(), attacker.m_Base.begin(),
                 std::minus());
  attacker.m_WepMin = three(weapon_.Min);
  attacker.m_WepMax = three(weapon_.Max);
  attacker.AttributeResonanceneMin = three(one.Min);
  attacker.AttributeResonanceneMax = three(one.Max);
  attacker.AllAttributeResonanceneMin = three(all.Min);
  attacker.AllAttributeResonanceneMax = three(all.Max);
  attacker.m_Skill = static_cast<float>(Status.Skill);
  // The strongest element counts.
  attacker.m_Attribute = std::max(
      {0.0f, Attribute.Fire, Attribute.Ice, Attribute.Thunder, Attribute.Wind, Attribute.Light, Attribute.Dark});
  return attacker;
}

void QuestPartner::SetCPLimit(int cp) { PointCurrent.CP = Typedefine::Macro::MINMAX(cp, 0, PointMaximum.CP); }
