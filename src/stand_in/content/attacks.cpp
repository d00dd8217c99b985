// How strong photon arts and techniques are, and which ailments hits bring.
#include <utility>
#include <vector>

#include "content/records/regulation_battle.hpp"
#include "content/records/regulation_equipment.hpp"
#include "content/records/regulation_photon_art.hpp"
#include "content/records/regulation_technique.hpp"
#include "definitions/actor_ai_script.hpp"
#include "definitions/function_id.hpp"
#include "definitions/player_attack_specific_id.hpp"
#include "definitions/sp_attack_id.hpp"
#include "stand_in/content/content.hpp"

using namespace Contents::Regulation;
using Contents::RegulationID;
using Definition::SpAttackID;

namespace {
// The ghost comes when the player uses a photon art or a technique after about thirty hits.
void AddGhost(StandInContent& content) {
  Ghost_BaseSetting::Format rules;
  const auto add = [&](const char* name, float value) {
    auto& row = rules.Information.emplace_back();
    row.ParameterID = name;
    row.ParameterValue = value;
  };
  add("AddGhostGaugePoint_StartUp_SupportChip", 5);
  add("AddGhostGaugePoint_StartUp_ActiveChip", 5);
  add("AddGhostGaugePoint_Use_ResurrectionItem", 50);
  add("GhostMaterializeTriggerID", 2);
  add("GhostMaterializePositionOffset", 1.5f);
  add("GhostAttackDamage_CorrectionRatio", 100);
  Ghost_GaugeAccumulateCoeff::Format hits;  // all in one table
  for (auto& hit : EnumNames(Definition::PlayerAttackSpecificID())) {
    auto& row = hits.Information.emplace_back();
    row.AttackSpecificID = hit.name;
    row.AccumulateCoeff = 3;
  }
  content.regulation.Add(RegulationID::Ghost_BaseSetting, rules)
      .Add(RegulationID::Ghost_GaugeAccumulateCoeff_BareHand, hits);
}

// Players get over them without medicine.
void AddAilments(StandInContent& content) {
  using enum StandInAilment;
  constexpr struct {
    StandInAilment id;
    int seconds, interval;
    float percent, more = 0;
  } ailments[]{
      {Burn, 8, 2, 2},   {Freeze, 3, 0, 0}, {Shock, 8, 3, 20},    {Mirage, 8, 0, 30}, {Poison, 10, 2, 1, 50},
      {Panic, 6, 2, 0},  {Stun, 3, 0, 0},   {Blindness, 6, 0, 0}, {Tied, -1, 9, 0},   {Devoured, -1, 3, 0.25f, 30},
      {Bombs, 8, 2, 60}, {Sealed, 10, 0, 0}};
  Element_AbnormalVeltraneCustom::Format rows;
  for (auto& [id, seconds, interval, percent, more] : ailments) {
    auto& row = rows.Information.emplace_back();
    row.ID = static_cast<int>(id);
    row.ElType = row.ID / 5 + 1;
    row.ActivePercentage = id == Tied || id == Bombs || id == Devoured ? 100 : 30;
    row.Duration = seconds;
    row.SubDuration = interval;
    row.PercentageArg0 = percent;
    row.PercentageArg1 = more;
  }
  content.regulation.Add(RegulationID::Element_AbnormalVeltraneCustom, rows);
}

// By automatic battle, whoever has a technique that strikes around him walks up to the enemy before he casts it. For
// all others the client's own script does.
void AddScript(StandInContent& content) {
  using namespace Data::ActorAIScript;
  ActorAI_AutoAttackBot_DivideTable::Format casters;
  for (const auto technique : {SpAttackID::TEC_Gifoie, SpAttackID::TEC_Gibarta, SpAttackID::TEC_Razonde}) {
    auto& row = casters.Information.emplace_back();
    row.FunctionID = static_cast<int>(Definition::FunctionID::Technic);
    row.PATEType = static_cast<int>(technique);
    row.ScriptType = static_cast<int>(ScriptType::NFire);
  }
  constexpr struct {
    ActionID action;
    ConditionID condition{};
    int value = 1;
    InequalitySign sign = InequalitySign::Equal;
  } lines[]{{ActionID::ActorAction_BootActiveChip, ConditionID::Bootable_Condition_Active},
            {ActionID::ActorAction_NormalAttack, ConditionID::ActorDistance_ToTarget, 3, InequalitySign::OrMore},
            {ActionID::ActorAction_BootSpAttackChip, ConditionID::Bootable_Condition_SpAttack},
            {ActionID::ActorAction_NormalAttack},
            {ActionID::ActorAction_NormalAttack},
            {ActionID::ActorAction_NormalAttack}};
  ActorAI_ScriptRecord::Format script;
  for (auto& line : lines) {
    auto& record = script.Information.emplace_back();
    record.RecordNumber = static_cast<int>(script.Information.size());
    record.ActionID = static_cast<int>(line.action);
    record.Param = 1;
    auto& condition = record.Conditions.emplace_back();
    condition.ConditionID = static_cast<int>(line.condition);
    condition.Param = line.value;
    condition.InequalitySign = static_cast<int>(line.sign);
  }
  content.regulation.Add(RegulationID::ActorAI_AutoAttackBot_DivideTable, casters)
      .Add(RegulationID::ActorAI_ScriptRecord_AutoAttackBot_NFire, script);
}
}  // namespace

void AddAttacks(StandInContent& content) {
  AddGhost(content);
  AddAilments(content);
  AddScript(content);
  constexpr int hitsOfArts = 178;
  PA_IndividualParameter::Format arts;
  arts.Information.resize(hitsOfArts);
  for (auto& hit : arts.Information) hit.Power = 1;
  // What hits more often than a sword does less each time, and a slow wire more. An arrow from a fully drawn bow is
  // worth the wait. Three blows of each but the rifle, which has one.
  constexpr std::size_t rifle = 0, machineGuns = 55, wire = 61, drawnBow = 83;
  constexpr std::size_t catching = 65;     // of the wire's first art: its only blow at whoever can't be caught
  constexpr std::size_t blastField = 158;  // of the launcher's fourth art: two of them hurt 28 times
  arts.Information[rifle].Power = 0.7f;
  for (std::size_t blow = 0; blow < 3; ++blow) {
    arts.Information[machineGuns + blow].Power = 0.3f;
    arts.Information[drawnBow + blow].Power = 1.6f;
    arts.Information[wire + blow].Power = 1.5f;
  }
  arts.Information[catching].Power = 4;
  arts.Information[blastField].Power = 0.2f;

  // Who pays for an art does more than with plain blows, also with one that strikes but once or twice.
  constexpr int artsOfAll = 60;
  PA_BaseParameter::Format strengths;
  strengths.Information.resize(artsOfAll);
  for (auto& art : strengths.Information) art.Power = 1;
  const std::pair<float, std::vector<std::size_t>> stronger[]{{5.0f, {0, 3, 5, 14, 17, 21, 25, 30}},
                                                              {2.5f, {7, 19, 27, 28, 31, 38}},
                                                              {2.0f, {6, 40}},
                                                              {1.7f, {9, 10, 11, 18, 34, 50, 56}}};
  for (auto& [power, places] : stronger)
    for (const std::size_t place : places) strengths.Information[place].Power = power;

  // The hits of techniques, without a charge and with one: fire, ice, thunder, wind, light, dark; then the later ones.
  TE_IndividualParameter::Format hits;
  for (const float power : {2.0f, 3.5f, 1.2f, 2.0f, 1.8f, 3.0f, 0.9f, 1.5f, 2.0f, 3.5f, 1.8f, 3.0f, 2.2f, 3.8f, 1.8f,
                            3.0f, 2.0f, 3.5f, 1.0f, 2.5f, 0.8f, 2.0f, 0.8f, 1.5f, 0.8f, 1.5f, 0.8f, 1.0f, 1.5f, 2.5f,
                            1.5f, 2.5f, 3.0f, 2.5f, 1.4f, 1.2f, 1.0f, 0.8f, 0.8f, 1.2f, 1.5f, 0.5f, 0.6f})
    hits.Information.emplace_back().Power = power;

  constexpr int shifta = 2, deband = 5, resta = 13;
  // Who casts them strikes no blows meanwhile.
  const std::pair<float, std::vector<std::size_t>> strongerTechniques[]{
      {2.2f, {15, 19, 20}}, {1.7f, {3, 7, 9}}, {1.4f, {0, 6, 8, 10, 11}}};
  using enum StandInAilment;
  TE_BaseParameter::Format techniques;
  for (const auto ailment : {Burn,  Burn, None, Freeze, Freeze, None, Shock,  Shock, Shock,  Mirage, Mirage, Panic,
                             Panic, None, None, Poison, Poison, Burn, Mirage, Shock, Freeze, Poison, Panic}) {
    auto& technique = techniques.Information.emplace_back();
    technique.Power = 1;
    technique.AttributeID = static_cast<int>(ailment);
  }
  for (auto& [power, places] : strongerTechniques)
    for (const std::size_t place : places) techniques.Information[place].Power = power;
  techniques.Information[shifta].Power = techniques.Information[deband].Power = 1.2f;
  techniques.Information[resta].Power = 0.15f;  // of all HP, each time

  TE_ChargeParameter::Format charges;
  for (const auto id :
       {SpAttackID::TEC_Nafoie, SpAttackID::TEC_Gigrantz, SpAttackID::TEC_Gimegido, SpAttackID::TEC_Ilmegido})
    for (const int copy : {0, Definition::SpAttackCopy}) {
      auto& row = charges.Information.emplace_back();
      row.SpAttackID = static_cast<uint32_t>(static_cast<int>(id) + copy);
      row.ChargeTime = 0.6f;
      row.Attribute = static_cast<int32_t>(id) / 1000 - 1;  // the element
    }
  content.regulation.Add(RegulationID::PA_BaseParameter, strengths)
      .Add(RegulationID::PA_IndividualParameter, arts)
      .Add(RegulationID::TE_IndividualParameter, hits)
      .Add(RegulationID::TE_BaseParameter, techniques)
      .Add(RegulationID::TE_ChargeParameter, charges);
}
