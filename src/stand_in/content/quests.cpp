#include "stand_in/content/quests.hpp"

#include "content/records/regulation_quest.hpp"
#include "content/records/text.hpp"
#include "definitions/item_type_id.hpp"
#include "model/item/master_no.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/enemies.hpp"
#include "stand_in/content/text_rows.hpp"

using namespace Contents::Text::Assign;
using StandInEnemies::Warden;
using Tarvex::Common::O::Item::CharaItemCommon;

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
       {{4002001, "The Last Watch", 14, 3, "eie -h- xBx", {1334, 101, 105}, true},
        {4002002, "Beyond the Edge", 16, 3, "i-h xBx", {StandInEnemies::Colossus}, true}}},
      {GetQuestType::TutorialQuest,
       10031,
       "Practice Yard",
       {{1003101, "Straw Hounds", 1, 1, "i-h eie xBx", {101}}, {1003102, "Mind the Rocks", 2, 1, "i-h xBx", {1102}}}},
      {GetQuestType::StoryEp1,
       60010,
       "The Long Winter",
       {{6001001, "Footprints", 1, 5, "i-s xBx", {1318}},
        {6001002, "The Long Slope", 6, 6, "ei- -hs xBx", {101, 1124, 1318}},
        {6001003, "Smoke", 10, 8, "eie hxs xBx", {1334, 1701}},
        {6001004, "Under the Ice", 14, 8, "eie shx ixe xhx xBx", {1713, 1923, StandInEnemies::Filmed}}},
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
void AddQuests(StandInContent& content) {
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
