/*
 * Claims the rewards of completed event orders and books what the server grants. CoClaim gathers
 * the orders, sends them in one call and hands the reply to Take, which updates wallet, items and
 * counters; Mark then sets the granted orders to received and writes the lines for the dialog. The
 * tabs are shared by reference with the caller, so the marks show in later calls of Count and
 * StateOf without another fetch.
 */
#include "scenes/lobby/events/event_orders.hpp"

#include <algorithm>

#include "base/dictionary.hpp"
#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/util/reward_item_util.hpp"
#include "model/item/common_data_converter.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/raid.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_account.hpp"
#include "state/global_raid_event.hpp"
#include "state/global_system.hpp"
#include "state/wallet.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/item_dialogs.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Response::GetAchievementRewardResponse;
using Tarvex::Common::O::Response::RewardRequestParam;
using Order = EventOrders::Order;

namespace {
// Purses and packs that are full.
const std::vector<int> NoRoom{231, 232, 233, 323, 501, 502, 503, 504, 505, 506, 507, 508};

// The number alone doesn't identify an order; union and both dates have to match as well.
bool IsSame(const Order& order, const RewardRequestParam& granted) {
  return order.achievementNo == granted.achievementNo && order.unionNo == granted.unionNo &&
         order.startDate == granted.startDate && order.endDate == granted.endDate;
}

void Take(const GetAchievementRewardResponse& reply) {
  using Wallet::Charge;
  // A row is applied when its flag is 1; its amount then replaces the balance and isn't added to
  // it.
  const struct {
    int isNew;
    int64_t currency, amount;
  } balances[]{{reply.updateEnableCorran, static_cast<int64_t>(Definition::Item::KindID::Corran), reply.updateCorran},
               {reply.updateEnablePhotonGem, Charge(99), reply.updatePhotonGem},
               {reply.updateEnableBonusPoint, Charge(9), reply.updateBonusPoint},
               {reply.updateEnableOPRecoveryPoint, Charge(13), reply.updateOPRecoveryPoint},
               {reply.updateEnableRizazOzev_veltrane, Charge(15), reply.updateRizazOzev_veltrane},
               {reply.updateEnableOP1ptRecoveryPoint, Charge(17), reply.updateOP1ptRecoveryPoint},
               {reply.updateEnableUrgentHyperTrigger, Charge(35), reply.updateUrgentHyperTrigger}};
  bool isTold = reply.requestParams.empty() || !reply.rewardItems.empty() || reply.addAcceptBoxNum > 0;
  // The |= still calls Set when isTold is already true; a short-circuiting || would leave the
  // remaining balances unset.
  for (auto& [isNew, currency, amount] : balances)
    if (isNew == 1) isTold |= Wallet::Set(currency, amount);
  ReplyNews::Expect(isTold);
  // The raid event holds its own copy of the points, which would otherwise stay old until the next
  // fetch. The cast to unsigned would turn -1 into 4294967295, hence the lower bound of 0.
  if (const auto& event = Global::raidEvent->raidEventInfo; event && reply.updateEnableBonusPoint == 1)
    event->bonusPointNum = static_cast<uint32_t>(std::max<int64_t>(reply.updateBonusPoint, 0));
  RewardItemUtil::TakeItems(reply.rewardItems);
  Global::account->Account->newAcceptBoxNum += static_cast<uint32_t>(std::max(reply.addAcceptBoxNum, 0));
  ReplyNews::TakeSideStory(reply.isGearmaidNewStory);
}

// Marks what was granted. The answer says what has come, a line for each kind of item, in the order of the claim.
std::vector<std::string> Mark(EventOrders& orders, const std::vector<RewardRequestParam>& granted) {
  Dictionary<std::string, int64_t> counts;
  for (const bool isLast : {false, true})
    for (auto& tab : orders.tabs)
      for (Order& order : tab.orders) {
        if (tab.isClaimedLast != isLast || order.hasReceived) continue;
        if (std::ranges::none_of(granted, [&](auto& one) { return IsSame(order, one); })) continue;
        order.hasReceived = true;
        // Rewards of the same name share a line: two orders of 3 and 5 give one line with 8.
        counts[EventOrders::RewardOf(order)->Name] += order.itemNum;
      }
  std::vector<std::string> lines;
  for (auto& [name, count] : counts) lines.push_back(Format("・{0} × {1}", name, count));
  return lines;
}
}  // namespace

void EventOrders::Add(const std::string& titleKey, std::vector<Order> orders, std::string button) {
  if (!orders.empty()) tabs.push_back({GetString_UI(titleKey), std::move(orders), std::move(button)});
}

int EventOrders::Count(State state) const {
  std::ptrdiff_t count = 0;
  for (auto& tab : tabs) count += std::ranges::count(tab.orders, state, StateOf);
  return static_cast<int>(count);
}

// The first match decides. A received order is HasReceived though it is complete too, and a
// completed one can still be claimed when its time is over.
EventOrders::State EventOrders::StateOf(const Order& order) {
  return order.hasReceived  ? State::HasReceived
         : order.isComplete ? State::Completed
         : order.isTimeOver ? State::Ended
                            : State::PreComplete;
}

// Types 1 and 2 with category 3 look up RaidEvent_Achievement_Text_1-2-3, whose placeholder takes
// the target value.
std::string EventOrders::TextOf(const Order& order) {
  const std::string key =
      Format("RaidEvent_Achievement_Text_{0}-{1}-{2}", order.cycleType, order.summaryType, order.category);
  return Format(GetString_UI(key), order.targetValue);
}

Ref<Parameter::Item::CommonData> EventOrders::RewardOf(const Order& order) {
  auto reward = ItemSerializer::CommonData::CommonDataConverter(order.itemCommon);
  // Mark adds up by name, so different rewards without one would end in a single nameless line.
  if (reward->Name.empty()) reward->Name = order.itemCommon->name;  // this content doesn't know it
  return reward;
}

TaskOf<bool> CoClaim(Ref<EventOrders> orders, const Order* one) {
  // The four lists run in parallel: the same index in each describes one order.
  std::vector<int32_t> numbers, unions;
  std::vector<DateTime> starts, ends;
  // With the tabs daily, event and score from Of, the claim holds event, score and then daily, as
  // only the daily tab is claimed last.
  for (const bool isLast : {false, true})
    for (auto& tab : orders->tabs)
      for (const Order& order : tab.orders) {
        // Orders are compared by address, so one has to point into these tabs; a copy would match
        // nothing.
        if (tab.isClaimedLast != isLast || (one && one != &order)) continue;
        if (EventOrders::StateOf(order) != EventOrders::State::Completed) continue;
        numbers.push_back(order.achievementNo);
        unions.push_back(order.unionNo);
        starts.push_back(order.startDate);
        ends.push_back(order.endDate);
      }
  // Nothing was sent, so the orders needn't be fetched anew.
  if (numbers.empty()) co_return true;

  const auto [result, reply] =
      co_await Global::comm->CoCall(Api::GetAchievementReward(Global::system->CharaNO, numbers, unions, starts, ends));
  if (result.ID != 0) {
    co_await CoFail(result, {.stay = NoRoom});
    co_return false;
  }
  Take(*reply);
  const auto& granted = reply->requestParams;
  // A claim of all with one completed order has the title for a single item if countsClaims is
  // set, otherwise the title for all.
  const std::string count = one || (orders->countsClaims && numbers.size() < 2) ? "Getitem" : "Getallitem";
  auto notice = New<DialogManager::GetItem>();
  notice->Title = GetString_UI("RaidEvent_Achievement_" + count + "_Dialog_Title");
  notice->Message = GetString_UI(granted.empty()       ? "RaidEvent_Achievement_dialog00"
                                 : reply->isAnyFailure ? "RaidEvent_Achievement_dialog01"
                                                       : "RaidEvent_Achievement_dialog02") +
                    "\n";
  notice->ItemNameArray = Mark(*orders, granted);
  notice->ButtonID = DialogManager::ButtonID::Close;
  if (!granted.empty()) Global::mainAudio->System_InterfaceRaidCompensationS();
  co_await Ask(notice);
  // A call that succeeds but grants nothing also answers false, after the dialog.
  co_return !granted.empty();
}
