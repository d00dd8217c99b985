/*
 * Reads the ghost's settings by parameter name, and the coefficient of a hit by the text of its
 * id. The two coefficient accessors share FindHit and differ in the range of tables they search
 * and in the field they read. A missing row ends as 0 in both kinds of lookup.
 */
#include "status/ghost_settings.hpp"

#include "base/number.hpp"
#include "content/regulation_database.hpp"
#include "definitions/attack_info.hpp"

using Contents::RegulationID;
using Definition::PlayerAttackSpecificID;
using namespace Contents::Regulation::Database;

namespace {

float Setting(const char* parameter) {
  auto row = GetInformation_GhostBaseSetting(std::string(parameter));
  return row ? row->ParameterValue : 0;
}

// The row of the hit in the tables, one for each kind of weapon, element or chip.
template <class Find>
auto FindHit(const Definition::AttackInfo& info, RegulationID first, RegulationID last, Find find) {
  // The tables are keyed by the text of the id, so both lookups depend on what ToText makes of it.
  const std::string hit = ToText(info.SpecificID);
  decltype(find(first, hit)) row;
  // For these two hits the row stays empty, which the accessors turn into a coefficient of 0.
  const bool isWhirlwind = info.SpecificID == PlayerAttackSpecificID::DSaber_Tornado1A ||
                           info.SpecificID == PlayerAttackSpecificID::DSaber_Tornado2A;
  if (isWhirlwind) return row;  // only the last one counts
  // Goes up through the table ids, the last one included, and stops at the first table that knows
  // the hit. This relies on the ids from first to last being consecutive and belonging to the same
  // family of tables.
  for (int table = static_cast<int>(first); !row && table <= static_cast<int>(last); ++table)
    row = find(static_cast<RegulationID>(table), hit);
  return row;
}

}  // namespace

namespace Contents::Ghost {

float BaseSettingAccessor::GetGhostGaugePointStartPoint() { return Setting("GhostGaugePointStartPoint"); }
float BaseSettingAccessor::GetGhostGaugeAddPoint_StartUpSupportChip() {
  return Setting("AddGhostGaugePoint_StartUp_SupportChip");
}
float BaseSettingAccessor::GetGhostGaugeAddPoint_StartUpActiveChip() {
  return Setting("AddGhostGaugePoint_StartUp_ActiveChip");
}
float BaseSettingAccessor::GetGhostGaugeAddPoint_UseResurrectionItem() {
  return Setting("AddGhostGaugePoint_Use_ResurrectionItem");
}
GhostMaterializeTriggerID BaseSettingAccessor::GetGhostMaterializeTriggerID() {
  // Only 1 and 2 are accepted before the cast. A missing setting reads as 0 and so becomes None,
  // as does any other number.
  const int trigger = To<int>(Setting("GhostMaterializeTriggerID"));
  return trigger == 1 || trigger == 2 ? static_cast<GhostMaterializeTriggerID>(trigger)
                                      : GhostMaterializeTriggerID::None;
}
float BaseSettingAccessor::GetGhostMaterializePositionOffset() { return Setting("GhostMaterializePositionOffset"); }
// The setting is in percent: 150 gives a ratio of 1.5, and a missing setting gives 0.
float BaseSettingAccessor::GetGhostAttackDamageCorrectionRatio() {
  return Setting("GhostAttackDamage_CorrectionRatio") / 100;
}

float GaugeAccumulateCoeffAccessor::GetGhostGaugeAccumulateCoefficient(const Definition::AttackInfo& info) {
  // The lambda forwards the table id and the text of the hit, so FindHit can take the type of its
  // row from the lookup's result.
  auto row =
      FindHit(info, RegulationID::Ghost_GaugeAccumulateCoeff_BareHand, RegulationID::Ghost_GaugeAccumulateCoeff_TE_Dark,
              [](const auto&... keys) { return GetInformation_Ghost_GaugeAccumulateCoeff(keys...); });
  return row ? row->AccumulateCoeff : 0;
}

}  // namespace Contents::Ghost

float Contents::EGearmaid::BarrierAtkCoeffAccessor::GetEGearmaidBarrierAtkCoefficient(
    const Definition::AttackInfo& info) {
  auto row =
      FindHit(info, RegulationID::EGearmaid_BarrierAtkCoeff_BareHand, RegulationID::EGearmaid_BarrierAtkCoeff_Chip,
              [](const auto&... keys) { return GetInformation_EGearmaid_BarrierAtkCoeff(keys...); });
  return row ? row->AttackCoefficient : 0;
}
