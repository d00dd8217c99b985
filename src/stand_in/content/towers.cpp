#include "stand_in/content/towers.hpp"

#include "content/records/text.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/content/text_rows.hpp"

using Tarvex::Common::O::Item::CharaItemCommon;

const std::vector<StandInTower>& StandInTowers() {
  static const std::vector<StandInTower> towers{
      {1,
       "Spire of the First Light",
       {{101, "Mossy Steps", 2, 120, 240, "a-k-t--d-- h-+t-e--o- -c-b--t-*-", {101, 1318, 1534}},
        {102, "Hall of Echoes", 6, 150, 300, "ek-a--tr-- g-b-k-t-h+", {1534, 1102, 1701}},
        {103, "The Crown", 12, 90, 180, "adhb-t-k*-", {1534, 1701}}}},
      {2,
       "Pit of the Last Light",
       {{201, "First Drop", 10, 120, 240, "ak-t--d--- b-h--+-t--", {101, 1534}},
        {202, "The Bottom", 15, 90, 180, "bk-at---g*", {1102, 1701}}}}};
  return towers;
}

std::vector<CharaItemCommon> MakeBlockRewards(const StandInBlock& block) {
  std::vector<CharaItemCommon> rewards;
  for (int rank = 0; rank < 4; ++rank) {
    rewards.push_back(MakeSample(static_cast<std::size_t>((block.number + 3 * rank) % 13)));
    rewards.back().icon = "1";
  }
  return rewards;
}

void AddTowers(StandInContent& content) {
  using namespace Contents::Text;
  using Key = Assign::TypeInt;
  TowerQuest::Format towers, blocks, rules;
  for (auto& tower : StandInTowers()) {
    AddRow<Key>(towers, tower.number, tower.name);
    for (auto& block : tower.blocks) AddRow<Key>(blocks, block.number, block.name);
  }
  constexpr std::pair<int, const char*> told[]{{1, "You lose <%parameter1%> % of your HP again and again"},
                                               {2, "Normal attacks do <%parameter1%> % of their damage"},
                                               {3, "No hit does more than <%parameter1%> damage"},
                                               {4, "Hits of up to <%parameter1%> do <%parameter2%> % of their damage"},
                                               {5, "Only bombs do damage"},
                                               {6, "Nothing heals you"},
                                               {7, "Your elements are weaker by <%parameter1%>"},
                                               {8, "No active chips"},
                                               {9, "No support chips"},
                                               {10, "You begin each fight: <%parameter1%>"},
                                               {11, "Enemies with an ailment take <%parameter1%> % damage"},
                                               {12, "Every chip costs <%parameter1%> CP"},
                                               {13, "Bombs do more damage"}};
  for (auto& [rule, text] : told) AddRow<Key>(rules, rule, text);
  content.text.Add(Contents::TextID::TowerQuest_TowerNameText, towers)
      .Add(Contents::TextID::TowerQuest_BlockNameText, blocks)
      .Add(Contents::TextID::TowerQuest_BlockSettingText, rules);
}
