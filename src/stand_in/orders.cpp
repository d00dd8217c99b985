/*
 * Keeps a fixed table of orders, pays the player for those he has fulfilled and tells him how far
 * he is. Each order has a function that reads its score from the account, so no progress is stored
 * apart from what the account counts anyway. A StandInOrders remembers the scores at one moment,
 * and its Tell compares them with later ones to report what has moved since. Both Tell and the
 * list request call Pay, which marks an order as done so that the other doesn't pay it again.
 */
#include <algorithm>
#include <utility>

#include "base/format.hpp"
#include "net/messages/character_messages.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/quick_menu.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"
#include "state/wallet.hpp"

using namespace Tarvex::Common::O::DailyOrder;
using namespace Tarvex::Common::O::Response;

namespace {
using namespace StandInMoney;

// What there is to do, how far the player is and what he gets for it. Whoever does what the week and the season ask for
// can pay for eleven chips a month in AC. Accounts know orders by their places.
constexpr struct {
  eSPID tab;
  const char* note;
  eOrderKind kind;
  // The score that fulfils the order. Scores may go beyond it, but are cut to it wherever they are
  // shown.
  int needed;
  int64_t reward;
  int amount;
  int (*score)(const StandInAccount& account);
} Orders[]{
    {eSPID::Daily, "Fetch the login bonus", eOrderKind::GainLoginBonus, 1, Fun, 20,
     [](auto& account) { return int{!account.IsBonusDue()}; }},
    {eSPID::Daily, "Send an expedition", eOrderKind::PlayQuickTreasure, 1, Fun, 30,
     [](auto& account) { return account.counterDay.sent; }},
    {eSPID::Daily, "Search for a collection", eOrderKind::PlayQuickCollect, 1, Fun, 30,
     [](auto& account) { return account.counterDay.searches; }},
    {eSPID::Weekly, "Win five quests", eOrderKind::PlayQuestAny, 5, Wallet::AC, 100,
     [](auto& account) { return account.counterWeek.victories; }},
    {eSPID::Weekly, "Draw ten chips", eOrderKind::DrawScratchF, 10, Wallet::AC, 50,
     [](auto& account) { return account.counterWeek.draws; }},
    {eSPID::Seasonal, "Play dice", eOrderKind::PlayLeisureDice, 1, Wallet::AC, 100,
     [](auto& account) { return account.diceGames; }},
    {eSPID::Daily, "Feed a pet", eOrderKind::GiveFoodCharaPet, 1, Fun, 20,
     [](auto& account) { return account.counterDay.meals; }},
    {eSPID::Weekly, "Strengthen three chips", eOrderKind::GrowChipExp, 3, SmallDrivePasses, 3,
     [](auto& account) { return account.counterWeek.chipsGrown; }},
    {eSPID::Weekly, "Strengthen three weapons", eOrderKind::GrowWeapon, 3, DiceTickets, 1,
     [](auto& account) { return account.counterWeek.weaponsGrown; }},
};
// Orders come again when their time is over.
struct Tab {
  eSPID id;
  const char* title;
  DateTime end;
  // Refers to the list inside the account, so what Pay adds here is kept there. A Tab mustn't
  // outlive its account.
  std::vector<int32_t>& done;
};
std::vector<Tab> TabsOf(StandInAccount& account) {
  return {{eSPID::Daily, "Today", account.counterDay.date.AddDays(1), account.counterDay.ordersDone},
          {eSPID::Weekly, "This week", account.counterWeek.monday.AddDays(7), account.counterWeek.ordersDone},
          {eSPID::Seasonal, "Season", account.End(), account.ordersDone}};
}

// The places of these are open to accounts of the maker alone.
bool IsForEverybody(eOrderKind kind) {
  return kind != eOrderKind::PlayQuickTreasure && kind != eOrderKind::PlayQuickCollect &&
         kind != eOrderKind::GiveFoodCharaPet;
}

bool IsOffered(const StandInAccount& account, eOrderKind kind) { return IsForEverybody(kind) || account.isWithMaker; }

// Pays those that are fulfilled, each of them once. Answers which.
std::vector<int> Pay(StandInAccount& account) {
  std::vector<int> paid;
  const auto tabs = TabsOf(account);
  for (int i = 0; i < static_cast<int>(std::size(Orders)); ++i) {
    const auto& [tab, note, kind, needed, reward, amount, score] = Orders[i];
    // The result isn't checked, so TabsOf needs an entry for every tab that Orders uses.
    auto& done = std::ranges::find(tabs, tab, &Tab::id)->done;
    if (!IsOffered(account, kind) || score(account) < needed || std::ranges::count(done, i) > 0) continue;
    // The place in Orders is what is remembered. Moving rows around would make accounts take one
    // order for another, so new ones belong at the end.
    done.push_back(i);
    account.Deliver(MakeMoney(reward, amount), amount, note);
    // Kept until the next List, which announces it. An order paid in Tell is therefore announced
    // there too.
    account.doneOrders.push_back(note);
    paid.push_back(i);
  }
  return paid;
}

void List(StandInAccount& account, GetDailyOrderListResponse& reply) {
  const auto tabs = TabsOf(account);
  for (auto& tab : tabs) {
    const int number = static_cast<int>(tab.id);
    reply.TabList.push_back({number, number + 1, 0, tab.title, tab.end});
  }
  for (int i = 0; i < static_cast<int>(std::size(Orders)); ++i) {
    const auto& [tab, note, kind, needed, reward, amount, score] = Orders[i];
    if (!IsOffered(account, kind)) continue;
    // The last number, i + 1, ties the order to its entry in RewardList, and the tab's number plus
    // one to its entry in TabList. The order in place 3 has number 4 in both lists.
    reply.InfoList.push_back({note, static_cast<int>(tab) + 1, i, static_cast<int>(kind), static_cast<int>(tab), 0,
                              std::min(score(account), needed), needed, i + 1});
    reply.RewardList.push_back({i + 1, {MakeMoney(reward, amount)}});
  }
  // Has to come before the announcements are taken, so that orders paid just now are among them.
  Pay(account);
  auto& announced = reply.Announce->announceList;
  // Empties the account's list, so each payment is announced once.
  announced = std::exchange(account.doneOrders, {});
  // Counted before the list is cut, so the total also includes those that are left out.
  reply.Announce->totalCount = static_cast<int>(announced.size());
  announced.resize(std::min<std::size_t>(announced.size(), DailyOrderAnnounce::MAX_NUM));
}
}  // namespace

StandInOrders::StandInOrders(const StandInAccount& account) {
  // Cut to what is needed, so that a sixth victory in an order for five doesn't count as progress.
  for (auto& order : Orders) scores_.push_back(std::min(order.score(account), order.needed));
}

void StandInOrders::Tell(Ref<DailyOrderState>& state, StandInAccount& account) const {
  if (!state) state = New<DailyOrderState>();
  // Returns before Pay, so orders fulfilled by then are neither paid nor reported here and can
  // still be paid later.
  if (!account.IsTutorialOver()) return;  // newcomers don't know of orders yet
  // Taken before Pay, so the rewards themselves can't change the scores that are compared.
  const StandInOrders now(account);
  const auto paid = Pay(account);
  for (int i = 0; i < static_cast<int>(std::size(Orders)); ++i) {
    const auto place = static_cast<std::size_t>(i);
    const auto& [tab, note, kind, needed, reward, amount, score] = Orders[i];
    const int reached = now.scores_[place];
    // An order that was just paid is told even if its score hasn't moved. Others need a higher
    // score than before and have to be on offer: going from 2 to 3 victories gives "Win five
    // quests (3/5)".
    if (std::ranges::count(paid, i) == 0 && (reached <= scores_[place] || !IsOffered(account, kind))) continue;
    state->dailyOrderProgressList.push_back(
        {reached == needed, static_cast<int>(tab) + 1, i, Format("{0} ({1}/{2})", note, reached, needed)});
  }
  // Added up, because a state that was passed in may already have a count.
  state->getCount += static_cast<int>(paid.size());
}

void AnswerOrders(StandIn& server) {
  server.On([](StandInCall& call, GetDailyOrderListResponse& reply) { List(call.account, reply); });
  server.On([](StandInCall& call, ChangeCharaAttentionInfoResponse&) {
    using Mark = Tarvex::Common::O::QuickMenu::QuickMenuInfo::eAttentionKind;
    // Other kinds are accepted too, but change nothing.
    if (call.Number("KIND") == static_cast<int64_t>(Mark::WeeklyOrderExists))
      call.account.counterWeek.hasSeenOrders = true;
  });
}
