#include <algorithm>

#include "net/messages/character_messages.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/quick_menu.hpp"
#include "stand_in/stand_in.hpp"
#include "state/wallet.hpp"

using namespace Tarvex::Common::O::DailyOrder;
using namespace Tarvex::Common::O::Response;

namespace {
bool HasBonusOfToday(const StandInAccount& account) { return account.lastBonus.Date() == DateTime::Now().Date(); }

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
     [](auto& account) { return account.counterWeek.victories; }},
    {eSPID::Weekly, "Draw ten chips", eOrderKind::DrawScratchF, 10, 100,
     [](auto& account) { return account.counterWeek.draws; }},
    {eSPID::Seasonal, "Play dice", eOrderKind::PlayLeisureDice, 1, 50, [](auto& account) { return account.diceGames; }},
};
// Orders come again when their time is over.
struct Tab {
  eSPID id;
  const char* title;
  DateTime end;
  std::vector<int32_t>& done;
};
std::vector<Tab> TabsOf(StandInAccount& account) {
  return {{eSPID::Daily, "Today", account.counterDay.date.AddDays(1), account.counterDay.ordersDone},
          {eSPID::Weekly, "This week", account.counterWeek.monday.AddDays(7), account.counterWeek.ordersDone},
          {eSPID::Seasonal, "Season", account.End(), account.ordersDone}};
}

// The places of these are open to accounts of the maker alone.
bool IsForEverybody(eOrderKind kind) {
  return kind != eOrderKind::PlayQuickTreasure && kind != eOrderKind::PlayQuickCollect;
}

void List(StandInAccount& account, bool isLinked, GetDailyOrderListResponse& reply) {
  const auto tabs = TabsOf(account);
  for (auto& tab : tabs) {
    const int number = static_cast<int>(tab.id);
    reply.TabList.push_back({number, number + 1, 0, tab.title, tab.end});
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
    auto& done = std::ranges::find(tabs, tab, &Tab::id)->done;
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
    if (call.Number("KIND") == static_cast<int64_t>(Mark::WeeklyOrderExists))
      call.account.counterWeek.hasSeenOrders = true;
  });
}
