#include "stand_in/content/quests.hpp"

#include <algorithm>

#include "content/records/regulation_enemy.hpp"
#include "content/records/regulation_quest.hpp"
#include "content/records/text.hpp"
#include "definitions/item_type_id.hpp"
#include "definitions/player_attack_specific_id.hpp"
#include "model/item/master_no.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"
#include "status/damage_param.hpp"

using namespace Contents::Text::Assign;
using Tarvex::Common::O::Item::CharaItemCommon;

namespace {
using Element = Definition::MagicAttribute;

constexpr uint32_t Warden = 901534;  // a guard with a companion's chip
constexpr struct {
  uint32_t id;
  const char *name, *species;
  float hp, strength, speed, reach, size = 1;
  StandInAilment ailment = StandInAilment::None;  // that all but the first attack may bring
  Element weakness = Element::Fire;
  int attacks = 4;
  int modest = 0;  // the attack that leaves later ones a chance, as the first one does
  int gun = -1;    // the attack that shoots: so many hits show small marks, or they would hide the player
} Enemies[]{{101, "Gloom Hound", "Darker", 1, 1, 0.12f, 3},
            {1102, "Boulder Thrower", "Native", 1.5f, 1, 0.08f, 4, 1, StandInAilment::Stun},
            {1318, "Silt Walker", "Native", 2, 1.2f, 0.08f, 4, 1, StandInAilment::Poison},
            {1534, "Coil Guard", "Mecha", 1.5f, 1.1f, 0.1f, 13, 1, StandInAilment::Shock},
            {1701, "Cinder Drake", "Dragon", 4, 1.5f, 0.1f, 5, 1.6f, StandInAilment::Burn},
            {Warden, "Coil Warden", "Mecha", 3, 1.2f, 0.1f, 13, 1.4f},
            // Those of the later areas. The small ones come in pairs.
            {1334, "Wire Hound", "Mecha", 0.7f, 1, 0.1f, 5, 1, StandInAilment::Shock, Element::Thunder, 4, 0, 1},
            {1124, "Snap Bloom", "Native", 0.6f, 1.2f, 0.1f, 3, 1, StandInAilment::None, Element::Ice},
            {1107, "Cliff Swooper", "Native", 3.5f, 1.8f, 0.1f, 7, 1.5f, StandInAilment::None, Element::Wind},
            {1113, "Drift Tusker", "Native", 4, 1.4f, 0.1f, 7, 1, StandInAilment::Freeze, Element::Fire, 7, 5},
            {1705, "Tide Lurker", "Native", 3.8f, 2.4f, 0.1f, 7, 1.5f, StandInAilment::None, Element::Thunder, 6},
            {105, "Thorn Mantis", "Darker", 3, 1, 0.12f, 5, 1.3f, StandInAilment::None, Element::Light, 4, 1},
            {1510, "Ash Leaper", "Dragon", 4, 2.4f, 0.1f, 8, 1.4f, StandInAilment::Burn, Element::Ice},
            {1514, "Slow Breather", "Dragon", 3.2f, 2, 0.1f, 8, 1.4f, StandInAilment::Burn, Element::Ice}};

// Figures grow evenly between the first and the last row's level.
void AddEnemies(StandInContent& content) {
  using namespace Contents::Regulation;
  using ID = Contents::RegulationID;
  Enemy_BaseParameter::Format base;
  for (auto [level, hp, strength] : {std::tuple{1, 200.0f, 30.0f}, {100, 40000.0f, 900.0f}}) {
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
void AddEnemyChips(StandInContent& content) {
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

const std::vector<StandInArea>& StandInAreas() {
  static const std::vector<StandInArea> areas{
      {GetQuestType::Vessa,
       10010,
       "Whispering Woods",
       {{1001001, "First Steps", 1, 5, "i-h sex xBx", {101}},
        {1001002, "The Hollow Tree", 3, 5, "eie -h- see xBx", {101, 1318}},
        {1001003, "Under the Roots", 4, 8, "iei hes xWx eie xdx xhx xBx", {101, 1318, 1701}}}},
      {GetQuestType::Vessa,
       10020,
       "Sunken Mine",
       {{1002001, "The Old Lift", 7, 8, "ehi see xBx", {1534, 1318}},
        {1002002, "A Light Below", 8, 10, "eee iih ese xBx", {1534, 101, 1701}}},
       {},
       "Mine"},
      {GetQuestType::Vessa,
       10040,
       "Frozen Pass",
       {{1004001, "Wings in the Wind", 9, 10, "i-h eie sxe xBx", {101, 1334, 1107}},
        {1004002, "The Old Avalanche", 10, 10, "hei -e- ixs xhx xBx", {1334, 101, 1113}}},
       {},
       "Iceberg"},
      {GetQuestType::Vessa,
       10050,
       "Broken Shore",
       {{1005001, "Ebb", 11, 10, "eie hes ixi xBx", {1124, 1334, 1705}},
        {1005002, "What the Tide Left", 12, 12, "sei xex hxi idi xBx", {1334, 1124, Warden}},
        {1005003, "No Gulls", 13, 12, "iei xdx ehe sxs xBx", {101, 1124, 105}}},
       {},
       "Coast"},
      {GetQuestType::Vessa,
       10060,
       "The Emberway",
       {{1006001, "Hot Stones", 14, 12, "eie hxh ese xBx", {101, 1334, 1514}},
        {1006002, "Two Shadows", 15, 12, "ihi eee xWx xhx sei xBx", {1124, 101, 1318}},
        {1006003, "Under the Mountain", 16, 15, "eie shs xex idi xhx xBx", {1334, 1124, 1510}}},
       {},
       "LavaCave"},
      {GetQuestType::Special, 40010, "Daily Patrol", {{4001001, "Round the Fence", 5, 3, "eie xBx", {101, 1534}}}},
      {GetQuestType::Special,
       40020,
       "Old Heroes",
       {{4002001, "The Last Watch", 14, 3, "eie -h- xBx", {1334, 101, 105}, true}}},
      {GetQuestType::TutorialQuest,
       10031,
       "Practice Yard",
       {{1003101, "Straw Hounds", 1, 1, "i-h eie xBx", {101}}, {1003102, "Mind the Rocks", 2, 1, "i-h xBx", {1102}}}},
      {GetQuestType::StoryEp1,
       60010,
       "The Long Winter",
       {{6001001, "Footprints", 1, 5, "i-s xBx", {1318}},
        {6001002, "The Long Slope", 6, 6, "ei- -hs xBx", {101, 1124, 1318}},
        {6001003, "Smoke", 10, 8, "eie hxs xBx", {1334, 1701}}},
       {},
       "Iceberg"},
      {GetQuestType::Urgnet,
       300100,
       "The Red Tide",
       {{3001001, "Drake at the Gate", 2, 1, "i-h xBx", {1701}},
        {3001005, "The Drake's Mother", 6, 2, "i-h xBx", {1701}},
        {3001002, "A Guard Awakes", 4, 1, "i-h xBx", {Warden}}},
       {},
       "LavaCave"},
      {GetQuestType::Urgnet, 310100, "The Iron Trial", {{3101001, "Hit It Hard", 10, 1, "xBx", {1701}}}},
      {{},
       50211,
       "Chapter 1###The Lighthouse",
       {{5021101, "Lamps at Noon", 8, 5, "ie- xBx", {101, 1318}},
        {5021102, "The Keeper", 10, 6, "eie xBx", {1534, Warden}}},
       {},
       "Coast"},
      {{}, 50212, "Chapter 2###Low Water", {{5021201, "Across the Sand", 12, 6, "ses xBx", {1318, 1701}}}, {}, "Coast"},
      // The stories of companions, with the quest that has to be won before.
      {{}, 70011, "A Cold Hearth", {{7001101, "Kindling", 3, 4, "i-h xBx", {101}}}, {1, 1, 1001001}},
      {{}, 70012, "Sparks", {{7001201, "Against the Wind", 5, 4, "eie xBx", {101, 1318}}}, {1, 2, 1001002}},
      {{}, 70013, "The Burnt House", {{7001301, "What the Fire Left", 8, 5, "ehi xBx", {1318, 1701}}}, {1, 3, 5021101}},
      {{}, 70014, "Embers", {{7001401, "Home", 12, 6, "eie -h- xBx", {101, 1701}}}, {1, 4, 1001003}},
      {{}, 70021, "Thin Ice", {{7002101, "Across the Lake", 3, 4, "i-h xBx", {1318}}}, {2, 1, 1001001}},
      {{}, 70022, "The Thaw", {{7002201, "High Water", 6, 4, "eie xBx", {1318, 1534}}}, {2, 2, 1002001}},
      {{}, 70023, "Black Frost", {{7002301, "The Long Night", 9, 5, "ehi xBx", {101, 1534}}}, {2, 3, 1004001}},
      {{}, 70024, "First Snow", {{7002401, "Where It Began", 12, 6, "eie -h- xBx", {1334, 1113}}}, {2, 4, 1004002}},
      // What newcomers are led through.
      {GetQuestType::TutorialQuest,
       StandInArea::OfNewcomers,
       "Training Ground",
       {{1000903, "The First Day", 1, 0, "xex xex iii xex hhh xBx", {101, 101, 1102, 1318}}}}};
  return areas;
}

CharaItemCommon MakeFoundItem(std::size_t row) {
  return MakeSample(10 + row % 3);  // medicine
}
// A chip; in the later areas what makes chips stronger.
CharaItemCommon MakeRewardItem(uint32_t questNumber) {
  constexpr uint32_t firstOfLater = 1004001, firstOfOtherKinds = 2000000;
  constexpr int whetstones = 4;
  if (questNumber >= firstOfLater && questNumber < firstOfOtherKinds)
    return *MakeGoods(MakeChip("Whetstone", 1).masterno, whetstones);
  return MakeSample(questNumber % 10);
}
Definition::MagicAttribute WeaknessOf(uint32_t enemy) {
  return std::ranges::find(Enemies, enemy, [](auto& one) { return one.id; })->weakness;
}

void AddQuests(StandInContent& content) {
  AddEnemies(content);
  AddEnemyChips(content);
  Contents::Text::Name::Format areas, quests;
  AddRow<TypeInt>(areas, 50210, "The Coast");  // a series
  for (auto& area : StandInAreas()) {
    AddRow<TypeInt>(areas, area.number, area.name);
    for (auto& quest : area.quests) AddRow<TypeInt>(quests, static_cast<int>(quest.number), quest.name);
  }
  content.text.Add(Contents::TextID::Name_Quest_AreaName, areas).Add(Contents::TextID::Name_Quest_QuestName, quests);

  constexpr struct {
    int map;
    const char *stage, *name, *background;
  } stages[]{{310, "Forest", "In the forest", "bg_forest"},
             {320, "Iceberg", "In the ice", "bg_iceberg"},
             {420, "Mine", "In the mine", "bg_mine"},
             {510, "LavaCave", "Below the fire", "bg_lava"},
             {610, "Coast", "At the coast", "bg_coast"}};
  Contents::Text::Name::Format places, backgrounds;
  Contents::Regulation::Map_ID::Format maps;
  for (auto& [map, stage, name, background] : stages) {
    AddRow<TypeString>(places, stage, name);
    AddRow<TypeString>(backgrounds, stage, background);
    auto& row = maps.Information.emplace_back();
    row.Assign = stage;
    row.Number = map;
  }
  content.text.Add(Contents::TextID::Name_Quest_PlaceName, places)
      .Add(Contents::TextID::Name_QuestCounterBG, backgrounds);
  content.regulation.Add(Contents::RegulationID::Map_ID, maps);

  Contents::Regulation::PSE_RatioParameter::Format boosts;
  for (auto name : {"PSE_ATTACK_UP", "PSE_DEFENSE_UP", "PSE_CP_REGENERATION_UP", "PSE_FRIEND_ATTACK_UP"}) {
    auto& row = boosts.Information.emplace_back();
    row.Assign = name;
    row.Param1 = 1;
    row.Param2 = 1.1f;
    row.Param3 = 1.2f;
    row.Param4 = 1.5f;
  }
  content.regulation.Add(Contents::RegulationID::PSE_RatioParameter, boosts);
}
