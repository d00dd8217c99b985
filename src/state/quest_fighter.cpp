/*
 * Turns a fighter's status, weapon and elements into the numbers that an attack goes by.
 * MakeAttackerParam fills a new AttackerParam and has UpdateResonance work out the part that comes
 * from the elements, which can also be renewed alone when they change. Resonance uses the elements
 * cut to their limits, while m_Attribute takes the highest uncut one, or 0 if none is above it.
 */
#include "state/quest_fighter.hpp"

#include <algorithm>

#include "definitions/global.hpp"
#include "definitions/macro.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_player.hpp"
#include "status/attribute_resonance.hpp"
#include "status/chip_utility.hpp"

namespace {
std::array<float, 3> Three(const std::array<int32_t, 3>& values) {
  std::array<float, 3> result;
  std::copy(values.begin(), values.end(), result.begin());
  return result;
}
std::array<float, 3> ByType(const Parameter::Player::Status& status) {
  return Three({status.Strike, status.FireArm, status.Technic});
}
}  // namespace

void QuestFighter::UpdateResonance(BattleUtility::AttackerParam& attacker,
                                   const Ref<Parameter::Item::Weapon::BaseData>& weapon) const {
  GameCalc::AttributeResonance one;
  GameCalc::AllAttributeResonance all;
  // Each element counts up to its limit. What chips have added beyond it stays to be taken back.
  auto values = Attribute;
  for (const auto element : ChipUtility::elements) {
    constexpr int ofFriend = 250;
    // The friend has a fixed limit, everybody else that of the player. A friend's 270 counts as
    // 250 here, while Attribute keeps the 270.
    const bool isFriend = this == Global::questFriend.get();
    const int most = isFriend ? ofFriend : Global::questPlayer->GetAttributeMaxValue(element);
    values[element] = std::min(values[element], static_cast<float>(most));
  }
  if (weapon) {
    const GameCalc::WeaponAddition addition{attacker.AdditiveWepMin, attacker.AdditiveWepMax};
    one.CalcAttributeResonance(*weapon, values, addition);
    all.CalcAllAttributeResonance(*weapon, values, addition);
  }
  // Written without a weapon too, so that nothing remains of the one before.
  attacker.AttributeResonanceneMin = Three(one.Min);
  attacker.AttributeResonanceneMax = Three(one.Max);
  attacker.AllAttributeResonanceneMin = Three(all.Min);
  attacker.AllAttributeResonanceneMax = Three(all.Max);
}

BattleUtility::AttackerParam QuestFighter::MakeAttackerParam(
    const Ref<Parameter::Item::Weapon::BaseData>& weapon) const {
  BattleUtility::AttackerParam attacker;
  attacker.m_Total = ByType(Status);
  const auto equipped = ByType(statusEquipment_);
  // Status already holds the equipment's part: 500 in all with 120 from the equipment gives a base
  // of 380.
  std::transform(attacker.m_Total.begin(), attacker.m_Total.end(), equipped.begin(), attacker.m_Base.begin(),
                 std::minus());
  attacker.m_WepMin = Three(weapon_.Min);
  attacker.m_WepMax = Three(weapon_.Max);
  UpdateResonance(attacker, weapon);
  attacker.m_Skill = static_cast<float>(Status.Skill);
  // The strongest element counts.
  attacker.m_Attribute = std::max(
      {0.0f, Attribute.Fire, Attribute.Ice, Attribute.Thunder, Attribute.Wind, Attribute.Light, Attribute.Dark});
  return attacker;
}
