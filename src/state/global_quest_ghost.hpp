#pragma once
#include "definitions/item.hpp"
#include "state/quest_fighter.hpp"
#include "status/link_skill_effect.hpp"

class GlobalQuestPlayer;

// A copy of the player's character that joins the battle for a while.
class GlobalQuestGhost : public QuestPartner, public AttributeLimits {
 public:
  void CloneQuestPlayer(const GlobalQuestPlayer& player);

  BattleUtility::AttackerParam MakeAttackerParam();  // for the calculation of damage
  // The factor of an attack with the chip in that slot.
  float GetGhostAttackDamageUpRatio(Definition::Item::ChipSlot slot) const;

 private:
  GameCalc::LinkSkillEffect linkSkills_;  // from the first attack on
};
