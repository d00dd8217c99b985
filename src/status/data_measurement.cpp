/*
 * Takes snapshots of the global player, quest, friend and chip state for the report and derives
 * totals from them. Each Update method overwrites its own fields, and the totals of the buffs read
 * only these fields, so the updates have to run first. The survival part turns purchase counts
 * into a factor of the kind that GetAttackUpBuffTotalValue takes, and the deck part stores costs
 * and a score.
 */
#include "status/data_measurement.hpp"

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "state/global_chip.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_player.hpp"
#include "status/deck_evaluation/evaluator.hpp"

using Definition::BuffID;
using Definition::StoreSkillID;
using Elements = Parameter::Player::Attribute;

namespace DataMeasurement {

void BuffDataMeasurement::UpdatePseRatio() {
  const auto& pse = Global::questPlayer->GetPSE();
  PseAttackUpRatio = pse.Strike;
  PseDefenseUpRatio = pse.Defense;
  PseCPRecoveryUpRatio = pse.Cp;
  PseFriendAttackUpRatio = Global::questFriend->GetPSEStrikeRatio();
}
void BuffDataMeasurement::UpdateOPRecoveryBonusRatio() {
  const auto& player = *Global::player;
  OPRecoveryBonusAttackUpRatio = player.GetOPRecoveryBonus(BuffID::PowerUP);
  OPRecoveryBonusDefenseUpRatio = player.GetOPRecoveryBonus(BuffID::DefenseUP);
  OPRecoveryBonusCPRecoveryUpRatio = player.GetOPRecoveryBonus(BuffID::CPRecoveryUP);
}
void BuffDataMeasurement::UpdateBonusPanelEffectRatio() {
  const auto& player = *Global::questPlayer;
  const auto& panels = player.BonusPanelEffect;
  BonusPanelEffectAttackUpRatio = panels.AttackBonusRatio();
  BonusPanelEffectDefenseUpRatio = panels.DefenseBonusRatio();
  BonusPanelEffectCPRecoverySpeedUpRatio = panels.CPRecoverySpeedUpBonusRatio();
  // Both additions are reckoned from the maxima at this moment; if those change, they need another
  // update.
  BonusPanelEffectMaxHpUp = panels.AddMaxHP(player.PointMaximum.HP);
  BonusPanelEffectMaxCpUp = panels.AddMaxCP(player.PointMaximum.CP);
  // Companions raise the limit for the battle only.
  const Elements limit = player.AttributeMaxValue.Values() + player.AttributeMaxGearmaidReleaseEffect * -1;
  // With a limit of 120, of which companions give 20, the bonus is reckoned from elements of 100
  // at most.
  BonusPanelEffectAttributeUpValue = panels.AttributeBonus(Elements::Min(player.AttributeSum, limit));
}

int BuffDataMeasurement::GetAttackUpBuffTotalValue(float storeSkillAttackUpRatio) const {
  // Factors below 1 count as 1. Without this, a field that was never updated and still holds 0
  // would wipe out the whole product. For example 1.5, 0, 1.5 and 1 give 2.25, thus 125 percent.
  float ratio = std::max(PseAttackUpRatio, 1.0f);
  for (float factor : {OPRecoveryBonusAttackUpRatio, BonusPanelEffectAttackUpRatio, storeSkillAttackUpRatio})
    ratio *= std::max(factor, 1.0f);
  return To<int>(ratio * 100) - 100;
}
int BuffDataMeasurement::GetAttributeUpBuffTotalValue() const {
  const auto& up = BonusPanelEffectAttributeUpValue;
  // Each element is converted by itself, so the total matches the sum of six whole numbers and
  // fractions don't add up across elements.
  return To<int>(up.Fire) + To<int>(up.Ice) + To<int>(up.Thunder) + To<int>(up.Wind) + To<int>(up.Light) +
         To<int>(up.Dark);
}

uint32_t SurvivalDataMeasurement::GetStoreSkillPurchaseCount(StoreSkillID skill) const {
  auto* count = storeSkillPurchaseCountData.Find(skill);
  return count ? *count : 0;
}
float SurvivalDataMeasurement::CalcStoreAttackUpSkillRatio() const {
  const uint32_t count = GetStoreSkillPurchaseCount(StoreSkillID::AttackUp);
  // 1 is the neutral factor, for no purchase as well as for a quest without survival information.
  if (count == 0 || !Global::quest->SurvivalInformation) return 1;
  // The parameter is a percentage for each purchase, added up and not compounded: 10 bought three
  // times gives 1.3. The first matching entry decides.
  for (auto& skill : Global::quest->SurvivalInformation->storeSkillList)
    if (skill.skillID == static_cast<int>(StoreSkillID::AttackUp))
      return skill.functionParam1 / 100 * static_cast<float>(count) + 1;
  return 1;
}

Dictionary<StoreSkillID, uint32_t> SurvivalDataMeasurement::Copy() const {
  using enum StoreSkillID;
  auto lasting = storeSkillPurchaseCountData;
  // Whatever isn't named here keeps its count, such as AttackUp, on which
  // CalcStoreAttackUpSkillRatio depends. A new skill that works only once has to join this list.
  for (auto skill : {RecoverHP, CurseHP, Invincible, ReduceCP, ScoreBoost}) lasting.Remove(skill);
  return lasting;
}

void DeckDataMeasurement::UpdateChipTotalCost() {
  // Counts the palette selected at the time of the call, so choosing another one calls for a new
  // update.
  PaletteTotalCost = Global::chip->GetPalletTotalCost(Global::player->Equipment->PaletteIndex);
}
void DeckDataMeasurement::UpdateChildChipTotalLinkCost() {
  LinkChipTotalCost = GlobalChip::GetChildChipTotalLinkCost().GetTotalCost();
}

void DeckDataMeasurement::CalcDeckEvaluation() { EvaluationScore = DeckEvaluation::EvaluatePalette().EvaluationScore; }

}  // namespace DataMeasurement
