/*
 * Lists the ranking titles of the character and lets the player choose one to wear. CoShow loads
 * everything first, then answers presses until the player leaves. The list gained_, its order
 * sortID_ and the choice selectID_ are the shared state: whatever changes one of them calls
 * ShowPage, and a new choice ShowWorn as well, since neither window follows by itself.
 */
#include "scenes/lobby/titles/lobby_ranking_scene.hpp"

#include <algorithm>

#include "base/sort_keys.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "model/ranking_title_data.hpp"
#include "net/calls/events.hpp"
#include "net/comm_handler.hpp"
#include "resources/url.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/web_dialogs.hpp"

using Contents::Text::Database::GetString_UI;
using RankingTitleDefinition::RankingQuestType;

namespace {
constexpr int TitlesPerPage = 10;
}  // namespace

Task LobbyRankingScene::CoShow() {
  co_await CoWindowHelp({"LM46"});
  co_await CoLoad();
  Sort();
  ShowPage();
  ShowWorn();
  worn->reset->Write(GetString_UI("ranking_title_no_setting"));
  co_await CoOpenWindow(worn, titles);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) break;
    co_await CoFollow(press);
  }
  // Compares with what the server had at the start, so trying another title and going back to the
  // first sends nothing.
  if (selectID_ != beforeID_) co_await CoSave();
  co_await CoLeave();
}

Task LobbyRankingScene::CoLoad() {
  auto& player = *Global::player;
  const uint32_t character = Global::system->CharaNO;
  // The list of new titles is cleared even if the call fails, so the player can go on to the list
  // either way.
  if (!player.newRankingTitleDataList.empty()) {
    co_await CoCallIfPossible(Api::ResetRankingTitleNewFlg(character));
    player.newRankingTitleDataList.clear();
  }
  constexpr int perReply = 100;
  // Entries are counted from 1, so the requests start at 1, 101, 201 and so on. An empty page ends
  // the loop too, or a reply that never marks its tail would keep it asking.
  for (int first = 1;; first += perReply) {
    const auto reply = co_await Global::comm->CoMust(Api::GetRankingTitle(character, first));
    const auto& page = *reply;
    if (first == 1) {
      player.rankingTitleJoinRankingNumber = static_cast<uint32_t>(page.rankingTitleJoinRank);
      // Both IDs start equal, so that leaving without a choice saves nothing. Without a worn title
      // they stay 0.
      if (page.SettingRankingTitle) beforeID_ = selectID_ = page.SettingRankingTitle->dataNo;
    }
    for (auto& title : page.rankingTitleList) {
      using namespace RankingTitleDefinition::Serializer;
      Gained& row = gained_.emplace_back();
      row.questType = ConvertRankingQuestType(title.rankingTitleType);
      row.questName = UIRankingTitleBanner::NameOf(row.questType);
      row.eventName = GetQuestNameFromQuestID(row.questType, title.questId, title.questName, title.maxTowerFloor);
      row.rank = static_cast<uint32_t>(title.rank);
      row.thresholdRank = player.rankingTitleJoinRankingNumber;
      row.dataID = title.dataNo;
      row.ended = title.endDate;
    }
    if (page.isListTail || page.rankingTitleList.empty()) co_return;
  }
}

// The flag of a key is true for descending order. For a quest type, its titles come first, then
// the others by type, and the latest first within each. If the player has none of that type, the
// list keeps the order it had.
void LobbyRankingScene::Sort() {
  const SortKey<Gained> latest{[](auto& title) { return title.ended.ticks; }, true};
  const SortKey<Gained> byType{[](auto& title) { return static_cast<int64_t>(title.questType); }, false};
  // Relies on the entries of SortID from Urgent on standing in the order of RankingQuestType:
  // Nightmare is 4 and Urgent 2, which gives type 2. For New and Best the result is negative and
  // not used.
  const auto wanted = static_cast<RankingQuestType>(static_cast<int>(sortID_) - static_cast<int>(SortID::Urgent));
  switch (sortID_) {
    case SortID::New: return SortBy(gained_, {latest, byType});
    case SortID::Best:
      // Rank 0 is no place, so it goes last instead of first: 0, 12, 3 become 3, 12, 0.
      return SortBy(gained_, {{[](auto& title) { return title.rank == 0; }, false},
                              {[](auto& title) { return title.rank; }, false},
                              byType});
    default:
      if (std::ranges::find(gained_, wanted, &Gained::questType) == gained_.end()) return;
      SortBy(gained_, {{[=](auto& title) { return title.questType == wanted; }, true}, byType, latest});
  }
}

void LobbyRankingScene::ShowPage() {
  titles->pager->Setup(gained_.size(), TitlesPerPage);
  const int first = titles->pager->First();
  // Row i shows the title at First() + i. CoFollow finds the pressed title by the same sum, so the
  // pager and gained_ must not change without a new ShowPage.
  titles->rows.Show(
      static_cast<std::size_t>(std::max(titles->pager->Count(), 0)),
      [this, first](RankingItem& row, int i) { row.Show(gained_[static_cast<std::size_t>(first + i)], selectID_); });
  const auto type = static_cast<int>(sortID_) - static_cast<int>(SortID::Urgent);
  titles->sort->Write(sortID_ == SortID::New    ? GetString_UI("ranking_sort_new")
                      : sortID_ == SortID::Best ? GetString_UI("ranking_sort_best")
                                                : UIRankingTitleBanner::NameOf(static_cast<RankingQuestType>(type)));
}

void LobbyRankingScene::ShowWorn() {
  const bool hasAny = std::ranges::any_of(gained_, [](auto& title) { return title.rank != 0; });
  const auto chosen = std::ranges::find(gained_, selectID_, &Gained::dataID);
  // A default title stands for none, which happens when nothing is chosen, when the ID isn't in
  // the list, or when no title has a rank.
  const Title title = hasAny && chosen != gained_.end() ? *chosen : Title();
  worn->reset->object->SetActive(hasAny);
  worn->banner->Setup(title.questType, title.rank, title.thresholdRank);
  worn->quest->text = title.rank != 0 ? "" : title.questName;  // the banner names it
  worn->event->text = title.eventName;
  const char* none = hasAny ? "ranking_title_no_setting" : "ranking_not_setting";
  worn->none->text = title.dataID == 0 ? GetString_UI(none) : "";
}

Task LobbyRankingScene::CoFollow(Press press) {
  if (titles->pager->MessageControl(press)) {
    ShowPage();
  } else if (titles->sort->Sent(press)) {
    // After SurvivalMaxScore, 7, comes 8 % 8 = 0, which is New again.
    sortID_ = static_cast<SortID>((static_cast<int>(sortID_) + 1) % static_cast<int>(SortID::Max));
    Sort();
    ShowPage();
  } else if (worn->help->Sent(press)) {
    co_await CoShowPage(URL::Address(URL::RANKING_HELP));
  } else if (worn->reset->Sent(press)) {
    co_await CoWear(0, "setting_ranking_reset_message");
  } else if (const int row = titles->rows.Touched(press, "SelectButton"); row >= 0) {
    const auto place = static_cast<std::size_t>(titles->pager->First() + row);
    co_await CoWear(gained_[place].dataID, "setting_ranking_set_message");
  }
}

// Changes only the choice on the screen; CoSave sends it later. An ID of 0 takes the title off.
Task LobbyRankingScene::CoWear(int64_t dataID, const char* question) {
  if (!co_await Confirm("setting_ranking_t", question)) co_return;
  selectID_ = dataID;
  ShowPage();
  ShowWorn();
}

Task LobbyRankingScene::CoSave() {
  const auto reply = co_await Global::comm->CoMust(
      Api::UpdateCharaRankingTitleBySettingRankingTitle(Global::system->CharaNO, selectID_));
  Global::player->UpdateRankingTitleData(*reply);
}
