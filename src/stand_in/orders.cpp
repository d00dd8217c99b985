#include <algorithm>
#include <numeric>

#include "net/messages/character_messages.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/quick_menu.hpp"
#include "stand_in/stand_in.hpp"
#include "state/wallet.hpp"

using namespace Tarvex::Common::O::DailyOrder;
using namespace Tarvex::Common::O::Response;

namespace {
bool HasBonusOfToday(const StandInAccount& account) { return account.lastBonus.Date() == DateTime::Now().Date(); }
int DrawsOf(const StandInAccount& account) {
  return std::accumulate(account.scratches.begin(), account.scratches.end(), 0,
                         [](int sum, auto& scratch) { return sum + scratch.count; });
}

// What there is to do, how far the player is and how many fun points he gets for it.
constexpr struct {
  eSPID tab;
  const char* note;
  eOrderKind kind;
  int needed, fun;
  int (*score)(const StandInAccount& account);
} Orders[]{
    {eSPID::Daily, "Fetch the login bonus", eOrderKind::GainLoginBonus, 1, 20,
     [](auto& account) { return int{HasBonusOfToday(account)}; }},
    {eSPID::Daily, "Send an expedition", eOrderKind::PlayQuickTreasure, 1, 30,
     [](auto& account) { return account.counterDay.sent; }},
    {eSPID::Daily, "Search for a collection", eOrderKind::PlayQuickCollect, 1, 30,
     [](auto& account) { return account.counterDay.searches; }},
    {eSPID::Weekly, "Win five quests", eOrderKind::PlayQuestAny, 5, 100,
     [](auto& account) { return static_cast<int>(account.victories.size()); }},
    {eSPID::Weekly, "Draw ten chips", eOrderKind::DrawScratchF, 10, 100, DrawsOf},
    {eSPID::Seasonal, "Play dice", eOrderKind::PlayLeisureDice, 1, 50, [](auto& account) { return account.diceGames; }},
};
constexpr std::pair<eSPID, const char*> Tabs[]{
    {eSPID::Daily, "Today"}, {eSPID::Weekly, "This week"}, {eSPID::Seasonal, "Season"}};

// The places of these are open to accounts of the maker alone.
bool IsForEverybody(eOrderKind kind) {
  return kind != eOrderKind::PlayQuickTreasure && kind != eOrderKind::PlayQuickCollect;
}

void List(StandInAccount& account, bool isLinked, GetDailyOrderListResponse& reply) {
  for (auto& [id, title] : Tabs) {
    const int number = static_cast<int>(id);
    reply.TabList.push_back({number, number + 1, 0, title, DateTime::Now().Date().AddDays(id == eSPID::Daily ? 1 : 7)});
  }
  for (int i = 0; i < static_cast<int>(std::size(Orders)); ++i) {
    const auto& [tab, note, kind, needed, fun, score] = Orders[i];
    if (!isLinked && !IsForEverybody(kind)) continue;
    const int reached = score(account);
    reply.InfoList.push_back({note, static_cast<int>(tab) + 1, i, static_cast<int>(kind), static_cast<int>(tab), 0,
                              std::min(reached, needed), needed, i + 1});
    Tarvex::Common::O::Item::CharaItemCommon reward;
    reward.masterno = Wallet::Charge(98);
    reward.name = "Fun";
    reward.param0 = fun;
    reply.RewardList.push_back({i + 1, {reward}});
    auto& done = tab == eSPID::Daily ? account.Today().ordersDone : account.ordersDone;
    if (reached < needed || std::ranges::count(done, i) > 0) continue;
    done.push_back(i);
    account.Deliver(reward, fun, note);
    ++reply.Announce->totalCount;
    reply.Announce->announceList.push_back(note);
  }
}
}  // namespace

void AnswerOrders(StandIn& server) {
  server.On([](StandInCall& call, GetDailyOrderListResponse& reply) {
    List(call.account, call.Number("USERNO") == call.account.LinkedUserNo(), reply);
  });
  server.On([](StandInCall& call, ChangeCharaAttentionInfoResponse&) {
    using Mark = Tarvex::Common::O::QuickMenu::QuickMenuInfo::eAttentionKind;
    if (call.Number("KIND") == static_cast<int64_t>(Mark::WeeklyOrderExists)) call.account.hasSeenWeeklyOrders = true;
  });
}
