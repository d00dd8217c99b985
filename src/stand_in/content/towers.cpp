/*
 * Holds the table of towers with their blocks, and makes rewards and texts for them. The table is
 * built once and is the source of the tower and block names that AddTowers enters. The texts of
 * the rules stand in a list of their own there, so a change to the rules of a block doesn't touch
 * them. MakeBlockRewards needs nothing but the number of a block, so a new number also means other
 * rewards.
 */
#include "stand_in/content/towers.hpp"

#include "content/records/text.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

using Tarvex::Common::O::Item::CharaItemCommon;

// The table is made at the first call and lives until the program ends, so callers may keep
// references to its towers and blocks.
const std::vector<StandInTower>& StandInTowers() {
  using enum Tarvex::Common::O::Quest::AddCondition;
  using Element = Definition::MagicAttribute;
  using Weapon = Definition::WeaponType;
  // What a block leaves out comes from the defaults in the header. Mossy Steps has three words and
  // so three floors, with enemies of level 2, 3 and 4; gold takes 120 seconds and silver 240. It
  // names no stage, rules or elements, so it is in the Forest, without rules, with Ice and Sword.
  static const std::vector<StandInTower> towers{
      {1,
       "Spire of the First Light",
       {{101, "Mossy Steps", 2, 120, "a-k-t--d-- h-+t-e--o- -c-b--t-*-", {101, 1318, 1534}},
        {102,
         "Hall of Echoes",
         8,
         150,
         "ek-a--tr-- g-b-k-t-h+",
         {1303, 1534, 1304, 1311},
         "Mine",
         {{PlayerReduceCP, 10}}},
        {103,
         "The Long Gallery",
         16,
         180,
         "-ka-e--th- d--k+-t-e- c-gb--*-t-",
         {1103, 1109, 1110, 1114},
         "Iceberg",
         {{NormalAttackInvalid, 50}, {EnemyEffectiveAbnormal, 50}},
         Element::Light,
         Weapon::AssaultRifle},
        {104,
         "The Crown",
         28,
         240,
         "adhk-t-k*- -e+r-k-tg- hb-c--t-a+",
         {1503, 1504, 1511, 31518},
         "LavaCave",
         {{DecreaseHP, 2}, {HPHealInvalid}},
         Element::Wind,
         Weapon::TwinDagger}}},
      {2,
       "Pit of the Last Light",
       {{201,
         "First Drop",
         10,
         120,
         "ak-t--d--- b-h--+-t--",
         {1713, 1707},
         "Coast",
         {{DecreaseAttribute, 20}, {DamageBombEnhancement, 20, 10}}},
        {202,
         "Black Water",
         22,
         180,
         "e-kat---c- -dk-+t--e- r-b-h--t*-",
         {1713, 1124, 1318, 21720},
         "Coast",
         {{DamageValueOne, 100, 10}, {SupportProhibit}},
         Element::Dark,
         Weapon::Rod},
        {203,
         "The Quiet Vault",
         30,
         300,
         "k-ah--t--e -k-d+-ct-- g-ebr--t*-",
         {1334, 1534, 101, 1114},
         "Mine",
         {{ActiveProhibit}, {EnemyEffectiveAbnormal, 100}},
         Element::Light,
         Weapon::Katana},
        {204,
         "The Bottom",
         56,
         300,
         "akd-e-t-h- -+k-g-tec- rbh--*t-a-",
         {510, 506, 112, 520},
         "LavaCave",
         {{DamageLimit, 500}, {DecreaseHP, 3}, {PlayerReduceCP, 20}},
         Element::Wind,
         Weapon::JetBoots}}}};
  return towers;
}

// The rewards are picked by arithmetic on the block's number, not at random, so a block has the
// same picks each time it is asked.
std::vector<CharaItemCommon> MakeBlockRewards(const StandInBlock& block) {
  constexpr std::size_t chips = 10, places = 13;
  std::vector<CharaItemCommon> rewards;
  for (int rank = 0; rank < 4; ++rank) {
    // Places 0 to 9 are chips and 10 to 12 the goods. Block 101 gives 10, 0, 3 and 6: goods first,
    // then three chips. Steps of 3 in a circle of 13 never meet within four ranks, so no place
    // comes twice, and at most one of the four is goods.
    const auto place = static_cast<std::size_t>(block.number + 3 * rank) % places;
    rewards.push_back(place < chips ? MakeSample(place) : *MakeGoods(MasterNoOf(ForgeTool::LambdaGrinder), 5));
    rewards.back().icon = "1";
  }
  return rewards;
}

void AddTowers(StandInContent& content) {
  using namespace Contents::Text;
  using Key = Assign::TypeInt;
  // The blocks of both towers share one table and AddRow doesn't look for duplicates, so a block's
  // number has to be unique among all towers, not just in its own.
  TowerQuest::Format towers, blocks, rules;
  for (auto& tower : StandInTowers()) {
    AddRow<Key>(towers, tower.number, tower.name);
    for (auto& block : tower.blocks) AddRow<Key>(blocks, block.number, block.name);
  }
  // The first value is the key under which the text is found. The keys aren't a plain count: 5 and
  // 10 have no text. The parameters stay in the text as marks, since nothing is filled in here.
  constexpr std::pair<int, const char*> told[]{{1, "Every 5 seconds you lose <%parameter1%> % of your HP"},
                                               {2, "Normal attacks do <%parameter1%> % of their damage"},
                                               {3, "No hit does more than <%parameter1%> damage"},
                                               {4, "Hits of up to <%parameter1%> do <%parameter2%> % of their damage"},
                                               {6, "Nothing heals you in a fight"},
                                               {7, "Your elements are weaker by <%parameter1%>"},
                                               {8, "No active chips"},
                                               {9, "No support chips"},
                                               {11, "Enemies with an ailment take <%parameter1%> % damage"},
                                               {12, "Every chip costs <%parameter1%> CP"},
                                               {13, "Bombs do more damage"}};
  for (auto& [rule, text] : told) AddRow<Key>(rules, rule, text);
  content.text.Add(Contents::TextID::TowerQuest_TowerNameText, towers)
      .Add(Contents::TextID::TowerQuest_BlockNameText, blocks)
      .Add(Contents::TextID::TowerQuest_BlockSettingText, rules);
}
