/*
 * Fills the ranking list and the player's own place from one response, which TowerQuestRankingInfo
 * keeps so that Touched can turn a message back into a rank. RewardFor picks the rewards that
 * belong to a rank, and RewardOf splits them into jewels and items, of which the chips get icons.
 * Setup has to run before a touch can be answered, since the ranks are read from the stored
 * response.
 */
#include "scenes/lobby/tower/tower_ranking_window.hpp"

#include "base/rich_text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/item/common_data_converter.hpp"
#include "model/item/master_no.hpp"
#include "model/player/player_information.hpp"
#include "scenes/lobby/tower/tower_texts.hpp"
#include "state/global_system.hpp"
#include "state/wallet.hpp"
#include "ui/player_text.hpp"

using namespace Contents::Text::Database;
using namespace Tarvex::Common::O::Response;

namespace {
constexpr int EternalJewel = 26;

// The division turns milliseconds into seconds: 90500 becomes 90.5.
std::string TimeOf(int64_t milliseconds) {
  return RichText::Color(GetTowerQuestTimeString(static_cast<float>(milliseconds) / 1000), RichText::orange);
}

// Items that aren't chips are passed over, and chips beyond the last place are dropped. Places
// left over are hidden, as they may still show chips from an earlier call.
void ShowChips(const Children<TowerRankingChip>& places, const TowerReward& reward) {
  auto place = places.begin();
  for (auto& item : reward.items)
    if (place != places.end() && item.commonData && item.commonData->Kind == Definition::Item::KindID::Chip) {
      (*place)->object->SetActive(true);
      (*place++)->item->Show(*item.commonData, item.stackNum);
    }
  for (; place != places.end(); ++place) (*place)->object->SetActive(false);
}
}  // namespace

// Both ends of a range count: one from 1 to 10 stays for rank 10 and goes for 11. If several
// ranges hold the rank, RewardOf gets them all. The caller's list isn't changed, as the erasing is
// done on a copy.
TowerReward RewardFor(const std::vector<TowerRankingReward>& rewards, int rank) {
  auto earned = rewards;
  std::erase_if(earned, [=](auto& reward) { return rank < reward.startRank || rank > reward.endRank; });
  return RewardOf(earned);
}

TowerReward RewardOf(const std::vector<TowerRankingReward>& rewards) {
  TowerReward earned;
  for (auto& reward : rewards) {
    // The item is read next, so an entry without one is left out.
    if (!reward.itemCommon) continue;
    const auto& item = *reward.itemCommon;
    // Jewels go into a field of their own and not among the items. A later jewel entry replaces
    // the number of an earlier one.
    if (item.masterno == Wallet::Charge(EternalJewel))
      earned.eternalJewel = reward.itemNum;
    else
      earned.items.push_back({.val = reward.itemNum,  // of money
                              .masterNo = item.masterno,
                              .rarity = item.rarity,
                              .stackNum = reward.itemNum,
                              .commonData = ItemSerializer::CommonData::CommonDataConverter(item)});
  }
  return earned;
}

void TowerQuestRankingTopInfoItem::SetNumber(int number) {
  button_->object->name += std::to_string(number);
  // A chip bears the name of its row's button, so that a touch of either leads to the same row.
  for (auto& chip : chips_) chip->object->name = button_->object->name;
}

void TowerQuestRankingTopInfoItem::Show(const TowerRankingCharaInfo& info, const TowerReward& reward, bool isOwn) {
  constexpr int medals = 3;
  const auto type = PlayerBaseInformation::VessaDefinitionServerToClient(
      static_cast<Tarvex::Common::O::Character::ClassType>(info.job));
  // Ranks 1 to 3 have a medal, 0 and 4 have none.
  const bool hasMedal = info.rank >= 1 && info.rank <= medals;
  medal_->object->SetActive(hasMedal);
  medal_->Show({"medal_" + ToText(info.rank)}, "★");
  rank_->text =
      "<color=#00FFFFFF>" + ToText(info.rank) + GetString_UI("towerquest_ranking_reward_rank_unit") + "</color>";
  name_->text = PlayerText::Line(info.charaName);
  classIcon_->SetIdentifier(GetIdentifer_UI_VessaIcon(type));
  job_->text = GetName_UI_VessaClass(type) + " " + GetString_UI("lobby_charainfo_lv", {{"<%level>", info.jobLevel}});
  time_->text = TimeOf(info.totalClearTime);
  jewels_->text = ToText(reward.eternalJewel);
  ShowChips(chips_, reward);
  button_->ShowChosen(isOwn);
}

void TowerQuestRankingInfo::Setup(Ref<Ranking> ranking, bool isOver) {
  // Stored first, since the rest of Setup, the row callback and later Touched read it from here.
  ranking_ = std::move(ranking);
  windowTitle->text = Global::quest->GetCurrentTowerName() + "  " + Global::quest->GetCurrentTowerQuestName();
  page->Write("About the rewards");
  page->object->SetActive(Global::quest->TowerQuestArea &&
                          !Global::quest->TowerQuestArea->RewardInformationUrl.empty());
  const TowerReward reward = RewardFor(ranking_->rankingRewardList, ranking_->currentRank);
  ownRewards->Write("Your rewards: " + ToText(reward.eternalJewel));
  // As in the rows, a touch of a chip counts as one of the button.
  for (auto& chip : ownChips_) chip->object->name = ownRewards->object->name;
  ShowChips(ownChips_, reward);
  const int rank = ranking_->currentRank;
  // Without a grade or with a rank below 1 the player has no place: the button is disabled, and
  // the texts for no rank and no time are used.
  const bool hasGrade = ranking_->rankingGrade != AreaGrade::None, isRanked = hasGrade && rank >= 1;
  ownRewards->Enable(isRanked);
  // The grade is written one higher than its value, so 2 reads as 3. Without a grade 1 is written.
  own_->text =
      GetString_UI(TowerTextKey(isOver ? "towerquest_top_ranking_title_fixed" : "towerquest_top_ranking_title")) +
      ": " +
      GetString_UI("towerquest_top_ranking_info",
                   {{"<%value1>", hasGrade ? static_cast<int>(ranking_->rankingGrade) + 1 : 1}}) +
      ", " +
      (isRanked
           ? GetString_UI(isOver ? "towerquest_top_ranking_fixed" : "towerquest_top_ranking", {{"<%value2>", rank}})
           : GetString_UI("towerquest_top_ranking_none")) +
      "\n" +
      (hasGrade ? GetString_UI("towerquest_top_ranking_total_time", {{"<%value1>", ranking_->maxFloorByRank}})
                : GetString_UI("towerquest_top_totaltime_title")) +
      ": " + (isRanked ? TimeOf(ranking_->totalClearTime) : GetString_UI("blockresult_clear_time_retire"));
  // The rewards of each row are worked out from the whole list by that row's rank. The character
  // number, not the rank, tells which row is the player's own.
  rows.Show(ranking_->rankingCharaInfoList.size(), [this](TowerQuestRankingTopInfoItem& row, int i) {
    const auto& info = ranking_->rankingCharaInfoList[static_cast<std::size_t>(i)];
    row.Show(info, RewardFor(ranking_->rankingRewardList, info.rank),
             static_cast<uint32_t>(info.charaNo) == Global::system->CharaNO);
  });
}

int TowerQuestRankingInfo::Touched(std::string_view message) const {
  if (ownRewards->Sent(message)) return ranking_->currentRank;
  // Rows are numbered from 0, so a negative result means that none was touched, and the caller
  // gets 0.
  const int touched = rows.Touched(message, TowerQuestRankingTopInfoItem::Button);
  return touched < 0 ? 0 : ranking_->rankingCharaInfoList[static_cast<std::size_t>(touched)].rank;
}
