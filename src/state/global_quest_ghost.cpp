/*
 * Takes over the figures of the player in battle and turns them into attacker parameters.
 * CloneQuestPlayer has to come first, since MakeAttackerParam builds on the copied figures. The
 * slot factors in turn rest on the link skills that MakeAttackerParam works out.
 */
#include "state/global_quest_ghost.hpp"

#include "definitions/global.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "state/global_quest_player.hpp"
#include "status/ghost_settings.hpp"

void GlobalQuestGhost::CloneQuestPlayer(const GlobalQuestPlayer& player) {
  // Assigns only the QuestFighter part. The limits belong to the other base class and are copied
  // one by one below.
  static_cast<QuestFighter&>(*this) = player;
  ResetPoint();
  AttributeMaxValueAdd = player.AttributeMaxValueAdd;
  // With what the player's chips have added so far; that is added once more to the ghost.
  AttributeMaxValue = GameCalc::AttributeMaxValue(player.AttributeMaxValue.Values() + player.AttributeMaxValueAdd);
}

BattleUtility::AttackerParam GlobalQuestGhost::MakeAttackerParam() {
  auto attacker = QuestFighter::MakeAttackerParam(Global::item->Weapon(Global::player->Equipment->PaletteIndex));
  attacker.m_AttributeMaxValue = AttributeMaxValue;
  attacker.m_OPRecoveryBonusAttackRatio = Global::player->GetOPRecoveryBonus(Definition::BuffID::PowerUP);
  attacker.m_BonusPanelEffectAttackUpRatio = Global::questPlayer->BonusPanelEffect.AttackBonusRatio();
  attacker.m_GhostAttackDamageCorrectionRatio =
      Contents::Ghost::BaseSettingAccessor::GetGhostAttackDamageCorrectionRatio();
  // Emptied first, so that nothing from the previous attack is left in the slots.
  linkSkills_ = {};
  linkSkills_.CalcAllSlotGhost();
  return attacker;
}

float GlobalQuestGhost::GetGhostAttackDamageUpRatio(Definition::Item::ChipSlot slot) const {
  // Answered before the lookup, because at() throws for an index outside the table.
  if (slot == Definition::Item::ChipSlot::None) return 1;
  const auto& boost = linkSkills_.GhostAttackBoostParams.at(static_cast<std::size_t>(slot));
  // The table holds percent: 25 gives a factor of 1.25.
  return 1 + static_cast<float>(boost.SpAttackDamageUpRatio) / 100;
}
