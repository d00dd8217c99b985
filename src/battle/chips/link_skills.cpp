/*
 * Gathers what the child chips of one slot do into a single LinkSkills. Each child's effect is
 * read once and sorted by its function: plain gains are added up, protections keep the strongest
 * value, and effects with a timing or condition of their own are kept as list entries. Some
 * figures depend on the child's ability level.
 */
#include "battle/chips/link_skills.hpp"

#include <algorithm>

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "model/item/chip.hpp"
#include "state/global_chip.hpp"

LinkSkills LinkSkills::Of(Definition::Item::ChipSlot slot) {
  LinkSkills skills;
  for (const auto& child : Global::chip->GetLinkSkillEffectParamList(slot)) {
    // The names are bound by position, so they must match the members of the effect in number and
    // order.
    const auto& [cost, id, timing, T1, T2, P1, P2, P3, ability] = *child->ChildSkillEffect;
    const auto level = static_cast<float>(child->Dynamic.AbilityLevel);
    // For abilities that grow with the level: 5 with 0.5 for each of 10 levels makes 10. Still a
    // percentage here; some cases below divide it.
    const float raised = P1 + P2 * level;
    SpAttack& attack = skills.spAttack;
    switch (static_cast<Definition::LinkSkillFunctionID>(id)) {
      using enum Definition::LinkSkillFunctionID;
      case ReduceActivationCP:
      case SpAtkGrant_ReduceCP: skills.reduceCP += P1; break;
      case ActivationProbabilityUp: skills.probability += P1; break;
      case TimeExtension: skills.seconds += P1; break;
      case RecoverCP: skills.recoveries.push_back({timing, Type::CP, P1, P2, To<int>(P3)}); break;
      case RecoverHP: skills.recoveries.push_back({timing, Type::HP, P1, P2, To<int>(P3)}); break;
      case AbilityLvRecoverAbnormal:
        skills.recoveries.push_back({.timing = timing, .what = T1, .chance = raised});
        break;
      case AbilityLvPlayerParamUp1:
        if (T1 == Type::WeakPointElement) skills.weakPointElement += raised;
        break;
      case AbilityLvAutoRecoverHP: {
        // A higher level shortens the wait: 500 less 10 for each of 20 levels leaves 300, which
        // makes 6 seconds. The time left begins with a whole interval.
        const float interval = (P3 - P2 * level) / 50;
        skills.regenerations.push_back({Type::HP, P1, interval, interval});
        break;
      }
      // Protections don't add up: children with 10 and 15 percent give 0.15. The same goes for
      // shield and avoidance.
      case AbilityLvDamageCut: skills.damageCut = std::max(skills.damageCut, raised / 100); break;
      case AbilityLvShield: skills.shield = std::max(skills.shield, raised / 100); break;
      case AbilityLvAvoid: skills.avoidance = std::max(skills.avoidance, raised / 100); break;
      // Here the level lowers the figure, so less HP is enough: 50 less 2 for each of 10 levels is
      // 30.
      case AbilityLvGuts: skills.guts.push_back({P1 - P2 * level}); break;
      // P2 is the HP limit and stays a percentage; P1 is the gain and becomes a fraction.
      case SpAtkDamageUp_RemainHP: attack.aboveHP.push_back({P2, P1 / 100}); break;
      case SpAtkGrant_AddDamage: attack.addDamage += P1 / 100; break;
      case SpAtkGrant_DamageCut: attack.damageCut += P1 / 100; break;
      case SpAtkGrant_InvincibleFrame: attack.invincibleFrame += P1; break;
      case SpAtkGrant_HyperArmor: attack.hyperArmorFrame += P1; break;
      case SpAtkDamageUp_EffectiveAbnormal: attack.againstAilment += P1 / 100; break;
      case SpAtkGrantAfter_ParameterUp: attack.after.push_back({T1, To<int>(P1), P2}); break;
      default: break;  // these raise the player's figures, see LinkSkillEffect
    }
  }
  return skills;
}
