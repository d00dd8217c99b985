/*
 * Counts the panels of each lasting kind and derives every bonus from these counts at the moment
 * it is asked for. Other kinds are ignored when added and count as 0 when asked for, so both ways
 * into counts_ pass through IsLasting.
 */
#pragma once
#include <array>
#include <cmath>

#include "base/number.hpp"
#include "definitions/tower.hpp"
#include "model/attribute.hpp"

namespace GameCalc {
// The bonus panels of a tower that the player has reached. Each strengthens the player for the rest of the quest. A
// ratio of 0 means that there was no such panel.
class TowerQuestBonusPanelEffect {
 public:
  using Panel = Definition::BonusPanelTypeID;

  void AddOccurredBonusEffect(Panel panel) {
    if (IsLasting(panel)) ++counts_[static_cast<std::size_t>(panel)];
  }
  int GetOccurredBonusEffectCount(Panel panel) const {
    return IsLasting(panel) ? counts_[static_cast<std::size_t>(panel)] : 0;
  }

  float AttackBonusRatio() const { return Ratio(Panel::AttackUp, 0.25f); }
  float DefenseBonusRatio() const { return Ratio(Panel::DefenseUp, 0.25f); }
  float CPRecoverySpeedUpBonusRatio() const { return Ratio(Panel::CPRecoveryUP, 0.15f); }
  int AddMaxHP(int maximum) const { return To<int>(Share(Panel::HPMaxUp, static_cast<float>(maximum))); }
  int AddMaxCP(int maximum) const { return To<int>(Share(Panel::CPMaxUp, static_cast<float>(maximum))); }
  Parameter::Player::Attribute AttributeBonus(const Parameter::Player::Attribute& base) const {
    auto share = [this](float value) { return Share(Panel::AllAttributeUp, value); };
    return {share(base.Fire), share(base.Ice),   share(base.Thunder),
            share(base.Wind), share(base.Light), share(base.Dark)};
  }

 private:
  // The range depends on the order of the enumerators: one put between AttackUp and CPMaxUp
  // becomes lasting too.
  static bool IsLasting(Panel panel) {
    return (panel >= Panel::AttackUp && panel <= Panel::CPMaxUp) || panel == Panel::CPRecoveryUP ||
           panel == Panel::AllAttributeUp;
  }
  float Count(Panel panel) const { return static_cast<float>(GetOccurredBonusEffectCount(panel)); }
  // Two panels with a step of 0.25 give 1 + 2 * 0.25 = 1.5. Callers must check for 0 before they
  // multiply.
  float Ratio(Panel panel, float step) const { return Count(panel) > 0 ? 1 + Count(panel) * step : 0; }
  // Panels add up and don't compound, and the fraction is dropped: two of them on 1005 give 301,
  // from 301.5.
  float Share(Panel panel, float value) const { return std::floor(Count(panel) * 0.15f * value); }

  std::array<int, static_cast<std::size_t>(Panel::Max)> counts_{};
};
}  // namespace GameCalc
