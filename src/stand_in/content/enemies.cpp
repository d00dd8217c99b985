#include "stand_in/content/enemies.hpp"

#include <algorithm>

#include "content/records/regulation_enemy.hpp"
#include "content/records/text.hpp"
#include "definitions/player_attack_specific_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"
#include "status/damage_param.hpp"

using namespace Contents::Text::Assign;

namespace {
using Element = Definition::MagicAttribute;
using StandInEnemies::Warden;

constexpr struct {
  uint32_t id;
  const char *name, *species;
  float hp, strength, speed, reach, size = 1;
  StandInAilment ailment = StandInAilment::None;  // that all but the first attack may bring
  Element weakness = Element::Fire;
  int attacks = 4;
  int modest = 0;  // the attack that leaves later ones a chance, as the first one does
  int gun = -1;    // the attack that shoots: so many hits show small marks, or they would hide the player
} Enemies[]{
    // Darkers
    {101, "Gloom Hound", "Darker", 1, 1, 0.12f, 3},
    {105, "Thorn Mantis", "Darker", 3, 1, 0.12f, 5, 1.3f, StandInAilment::None, Element::Light, 4, 1},
    // Natives
    {1102, "Boulder Thrower", "Native", 1.5f, 1, 0.08f, 4, 1, StandInAilment::Stun},
    {1107, "Cliff Swooper", "Native", 3.5f, 1.8f, 0.1f, 7, 1.5f, StandInAilment::None, Element::Wind},
    {1113, "Drift Tusker", "Native", 4, 1.4f, 0.1f, 7, 1, StandInAilment::Freeze, Element::Fire, 7, 5},
    {1124, "Snap Bloom", "Native", 0.6f, 1.2f, 0.1f, 3, 1, StandInAilment::None, Element::Ice},  // come in pairs
    {1318, "Silt Walker", "Native", 2, 1.2f, 0.08f, 4, 1, StandInAilment::Poison},
    // Machines
    {1334, "Wire Hound", "Machine", 0.7f, 1, 0.1f, 5, 1, StandInAilment::Shock, Element::Thunder, 4, 0, 1},
    {1534, "Coil Guard", "Machine", 1.5f, 1.1f, 0.1f, 13, 1, StandInAilment::Shock},
    {Warden, "Coil Warden", "Machine", 3, 1.2f, 0.1f, 13, 1.4f},
    // Dragons
    {1510, "Ash Leaper", "Dragon", 4, 2.4f, 0.1f, 8, 1.4f, StandInAilment::Burn, Element::Ice},
    {1514, "Slow Breather", "Dragon", 3.2f, 2, 0.1f, 8, 1.4f, StandInAilment::Burn, Element::Ice},
    {1701, "Cinder Drake", "Dragon", 4, 1.5f, 0.1f, 5, 1.6f, StandInAilment::Burn},
    // Of the water
    {1705, "Tide Lurker", "Native", 3.8f, 2.4f, 0.1f, 7, 1.5f, StandInAilment::None, Element::Thunder, 6},
};

// Figures grow evenly from row to row. From level 16 on players gain little beside their own figures.
void AddFigures(StandInContent& content) {
  using namespace Contents::Regulation;
  using ID = Contents::RegulationID;
  Enemy_BaseParameter::Format base;
  for (auto [level, hp, strength] :
       {std::tuple{1, 200.0f, 30.0f}, {16, 6230.303f, 161.8182f}, {100, 16000.0f, 490.0f}}) {
    auto& row = base.Information.emplace_back();
    row.Level = level;
    row.HP = hp;
    row.SuperArmor = 100;
    row.BattleChallengeSec = 30;
    row.Strike = row.StrikeMin = row.StrikeMax = strength;
    row.FireArm = row.FireArmMin = row.FireArmMax = row.Technic = row.TechnicMin = row.TechnicMax = strength;
    row.Defense = row.Reflexes = row.Mental = row.Skill = strength / 3;
  }
  Enemy_IndividualParameter::Format own;
  Enemy_ActionParameter::Format actions;
  Enemy_AttackParameter::Format attacks;
  Enemy_RaidNameTextureAssign::Format nameplates;
  Contents::Text::Name::Format names;
  for (auto& enemy : Enemies) {
    AddRow<TypeString>(names, enemy.name, enemy.name);
    auto& plate = nameplates.Information.emplace_back();
    plate.EnemyID = enemy.id;
    plate.AtlasID = enemy.name;
    for (int level : {1, 100}) {
      auto& row = own.Information.emplace_back();
      row.ID = enemy.id;
      row.Level = level;
      row.Name = enemy.name;
      row.Species = enemy.species;
      row.HP = enemy.hp;
      row.SuperArmor = row.BattleChallengeSec = 1;
      row.Strike = row.StrikeMin = row.StrikeMax = row.FireArm = row.FireArmMin = row.FireArmMax = row.Technic =
          row.TechnicMin = row.TechnicMax = enemy.strength;
      row.Defense = row.Reflexes = row.Mental = row.Skill = 1;
    }
    auto& action = actions.Information.emplace_back();
    action.ID = enemy.id;
    action.MoveSpeed = action.RollSpeed = enemy.speed;
    action.Distance = 12;
    action.Watch = 2.5f;
    action.DownFrame = 50;
    action.Scale = enemy.size;
    action.AttributeRegistChange = -1;
    // The table names the elements that an enemy has: light resists the dark, and dark the light.
    float* const resists[]{&action.FireResist, &action.IceResist,  &action.ThunderResist,
                           &action.WindResist, &action.DarkResist, &action.LightResist};
    for (float* resist : resists) *resist = 0.1f;
    *resists[static_cast<std::size_t>(enemy.weakness)] = 0;
    action.BurnOutbreak = action.FreezeOutbreak = action.ShockOutbreak = action.MirageOutbreak = action.PoisonOutbreak =
        action.PanicOutbreak = 1;
    for (int i = 0; i < enemy.attacks; ++i) {
      auto& attack = attacks.Information.emplace_back();
      attack.ID = enemy.id;
      attack.Range = enemy.reach;
      attack.CollisionAngle = 60;
      attack.Ratio = i == 0 || i == enemy.modest ? 0.5f : 1;
      attack.Power = 1;
      if (i == enemy.gun) {
        attack.Power = 0.15f;  // of each shot
        attack.HitMark = static_cast<float>(BattleUtility::eHitmarkType::eBullet);
      }
      attack.AttackWait = 100;
      attack.AttackWaitRatio = 0.5f;
      attack.Abnormal = static_cast<float>(i == 0 ? StandInAilment::None : enemy.ailment);
    }
  }
  content.regulation.Add(ID::Enemy_BaseParameter, base)
      .Add(ID::Enemy_IndividualParameter, own)
      .Add(ID::Enemy_ActionParameter, actions)
      .Add(ID::Enemy_AttackParameter, attacks)
      .Add(ID::Enemy_RaidNameTextureAssign, nameplates);
  content.text.Add(Contents::TextID::Name_Actor_Enemy, names);
}

// A barrier, which about ten hits break, makes the warden faster, lets it send four darts and darkens what it hits.
void AddChipsOfEnemies(StandInContent& content) {
  using namespace Contents::Regulation;
  using ID = Contents::RegulationID;
  EGearmaid_ChipBaseData::Format chips;
  auto& chip = chips.Information.emplace_back();
  chip.EnemyServerID = Warden;
  chip.EnemyGearmaidID = 2;
  chip.EffectTime = 20;
  chip.CoolTime = 15;
  chip.SpecialEnduranceValue = 30;
  chip.AbilityID1 = 1;
  chip.AbilityID2 = 2;
  chip.AbilityID3 = 3;
  EGearmaid_ChipAbilityData::Format abilities;
  Contents::Text::UI::Format names;
  constexpr int speedUp = 2, ofEverything = 5, ailment = 4, bits = 7;
  constexpr auto blindness = static_cast<float>(StandInAilment::Blindness);
  for (auto [id, function, type, value, name] : {std::tuple{1, speedUp, ofEverything, 30.0f, "Haste"},
                                                 {2, bits, 0, 0.0f, "Four Darts"},
                                                 {3, ailment, 0, blindness, "Lights Out"}}) {
    auto& ability = abilities.Information.emplace_back();
    ability.AbilityID = id;
    ability.Function = function;
    ability.FunctionParamType1 = type;
    ability.FunctionParam1 = value;
    AddRow<TypeInt>(names, id, name);
  }
  EGearmaid_BarrierAtkCoeff::Format hits;  // all in one table
  for (auto& hit : EnumNames(Definition::PlayerAttackSpecificID())) {
    auto& row = hits.Information.emplace_back();
    row.AttackSpecificID = hit.name;
    row.AttackCoefficient = 3;
  }
  content.regulation.Add(ID::EGearmaid_ChipBaseData, chips)
      .Add(ID::EGearmaid_ChipAbilityData, abilities)
      .Add(ID::EGearmaid_BarrierAtkCoeff_BareHand, hits);
  content.text.Add(Contents::TextID::UI_EGearmaid_AbilityName, names);
}
}  // namespace

Definition::MagicAttribute StandInEnemies::WeaknessOf(uint32_t enemy) {
  return std::ranges::find(Enemies, enemy, [](auto& one) { return one.id; })->weakness;
}

void AddEnemies(StandInContent& content) {
  AddFigures(content);
  AddChipsOfEnemies(content);
}
