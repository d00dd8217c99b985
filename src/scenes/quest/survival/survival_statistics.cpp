/*
 * Copies the counts that a survival battle gathers between the quest's running measurements and
 * the save data. Keep and Restore go through the same lists of pairs and differ only in the copy
 * function they pass, so both directions always match. Purchases in the shop are a map and are
 * copied apart from these lists. If a measurement doesn't exist, its part is skipped.
 */
#include "scenes/quest/survival/survival_statistics.hpp"

#include "definitions/global.hpp"
#include "save/survival_data.hpp"
#include "state/global_quest.hpp"
#include "status/data_measurement.hpp"

namespace {
using SaveData::SurvivalData;
using Buffs = DataMeasurement::BuffDataMeasurement;
using Actions = DataMeasurement::ActorAction;

// Each value with its short name. "copy" goes one way or the other.
template <class Data, class Kept, class Copy>
void EachBuff(Data& data, Kept& kept, Copy copy) {
  // A pair must keep its short name: a battle saved before a swap would be restored into the wrong
  // values.
  copy(data.PseAttackUpRatio, kept.p01);
  copy(data.PseDefenseUpRatio, kept.p02);
  copy(data.PseCPRecoveryUpRatio, kept.p03);
  copy(data.PseFriendAttackUpRatio, kept.p04);
  copy(data.OPRecoveryBonusAttackUpRatio, kept.p05);
  copy(data.OPRecoveryBonusDefenseUpRatio, kept.p06);
  copy(data.OPRecoveryBonusCPRecoveryUpRatio, kept.p07);
  copy(data.BonusPanelEffectAttackUpRatio, kept.p08);
  copy(data.BonusPanelEffectDefenseUpRatio, kept.p09);
  copy(data.BonusPanelEffectCPRecoverySpeedUpRatio, kept.p10);
  copy(data.BonusPanelEffectMaxHpUp, kept.p11);
  copy(data.BonusPanelEffectMaxCpUp, kept.p12);
  copy(data.BonusPanelEffectAttributeUpValue, kept.p13);
}

// Used for the player, the friend and the ghost alike, each with its own place in the save.
template <class Data, class Kept, class Copy>
void EachAction(Data& data, Kept& kept, Copy copy) {
  copy(data.NormalAttackCount, kept.p01);
  copy(data.AvoidActionCount, kept.p02);
  copy(data.TakenDamage, kept.p03);
  copy(data.NumOfTimesTakenDamaged, kept.p04);
  copy(data.AttackDamageSummary, kept.p05);
  copy(data.AddtionalDamageSummary, kept.p06);
  copy(data.CounterDamageSummary, kept.p07);
  copy(data.DamageOverTimeSummary, kept.p08);
  copy(data.ConsumCP, kept.p09);
  copy(data.chipInvokeCount[0], kept.p10);
  copy(data.chipInvokeCount[1], kept.p11);
  copy(data.chipInvokeCount[2], kept.p12);
  copy(data.chipInvokeCount[3], kept.p13);
  copy(data.chipInvokeCount[4], kept.p14);
  copy(data.chipInvokeCount[5], kept.p15);
}

// Saved is const for Restore and changeable for Keep, hence the template. The buff data is used
// without a check of its own, so it must exist whenever the action data does.
template <class Saved, class Copy>
void Each(Saved& saved, Copy copy) {
  auto& data = Global::quest->dataAggregate;
  if (!data.actorActionDataMeasurement) return;  // nothing is counted
  auto& actions = *data.actorActionDataMeasurement;
  EachBuff(*data.buffDataMeasurement, saved.c1, copy);
  EachAction(actions.PlayerActionData, saved.c2_01, copy);
  EachAction(actions.FriendActionData, saved.c2_02, copy);
  EachAction(actions.GhostActionData, saved.c2_03, copy);
}
}  // namespace

void SurvivalStatistics::Keep(SurvivalData& saved) {
  Each(saved, [](const auto& value, auto& kept) { kept = value; });
  // Cleared even if there is no shop data, and before adding, so that repeated saves don't pile up
  // the same purchases.
  saved.c3.p01.clear();
  const auto& shop = Global::quest->dataAggregate.survivalDataMeasurement;
  if (!shop) return;
  for (auto& [skill, count] : shop->Copy()) saved.c3.p01.push_back({static_cast<int32_t>(skill), count});
}

void SurvivalStatistics::Restore(const SurvivalData& saved) {
  Each(saved, [](auto& value, const auto& kept) { value = kept; });
  const auto& shop = Global::quest->dataAggregate.survivalDataMeasurement;
  if (!shop) return;
  auto& bought = shop->storeSkillPurchaseCountData;
  // Set and not added, so restoring twice changes nothing. Skills that aren't in the save keep
  // their count.
  for (auto& [skill, count] : saved.c3.p01) bought[static_cast<Definition::StoreSkillID>(skill)] = count;
}
