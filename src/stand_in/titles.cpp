/*
 * Pages through the ranking titles in the account, changes which one is worn and clears the flag
 * for new ones. The worn title is the entry whose isSetting is true; it is looked up again for the
 * replies that tell it, so list and change can't disagree.
 */
#include <algorithm>

#include "net/result_id.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O::Response;

// Titles for places in rankings.
void AnswerTitles(StandIn& server) {
  const auto tellWorn = [](StandInAccount& account, GetRankingTitleResponse& reply) {
    const auto worn = std::ranges::find(account.titles, true, &RankingTitle::isSetting);
    if (worn == account.titles.end()) return;
    reply.SettingRankingTitle = New<RankingTitle>(*worn);
    reply.SettingRankingTitleType = worn->rankingTitleType;
  };
  server.On([=](StandInCall& call, GetRankingTitleResponse& reply) {
    constexpr std::size_t perReply = 100;
    const auto& titles = call.account.titles;
    // RANKINGKBASE counts from 1: 101 gives the entries 100 to 199. Below 1 it starts at the
    // front; past the end the list is empty and marked as the tail.
    const auto first =
        std::min(static_cast<std::size_t>(std::max<int64_t>(call.Number("RANKINGKBASE") - 1, 0)), titles.size());
    const auto last = std::min(first + perReply, titles.size());
    reply.rankingTitleJoinRank = 1000;
    reply.rankingTitleList.assign(titles.begin() + static_cast<std::ptrdiff_t>(first),
                                  titles.begin() + static_cast<std::ptrdiff_t>(last));
    reply.isListTail = last == titles.size();
    tellWorn(call.account, reply);
  });
  server.On("UpdateCharaRankingTitleBySettingRankingTitle", [=](StandInCall& call, GetRankingTitleResponse& reply) {
    const int64_t chosen = call.Number("DATANO");
    if (chosen != 0 && std::ranges::count(call.account.titles, chosen, &RankingTitle::dataNo) == 0)
      call.result = ResultID::FAILED_ILLEGAL_PARAMETER;
    if (call.result != 0) return;
    // Goes over the whole list, so that the title worn before loses its flag. One without a rank
    // above 0 can't be worn: choosing it leaves none.
    for (auto& title : call.account.titles) title.isSetting = title.dataNo == chosen && title.rank > 0;
    tellWorn(call.account, reply);
  });
  server.On("ResetRankingTitleNewFlg", [](StandInCall& call, Response&) { call.account.hasNewTitles = false; });
}
