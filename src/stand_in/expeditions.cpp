/*
 * Sends the player on expeditions to three places and answers two daily passes. Describe works out
 * from the day's counters what a place offers now: a free, paid or bonus run, or none. The list
 * shows that, and Send asks Describe again to check and price the run before it charges, counts
 * and hands out finds. Finds that don't fit in the pack are delivered instead.
 */
#include <algorithm>

#include "engine/random.hpp"
#include "model/item/master_no.hpp"
#include "net/messages/expedition.hpp"
#include "net/messages/login_bonus.hpp"
#include "net/messages/purchase.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"
#include "state/item_names.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;

namespace {
// The position in this table is also the index into counterDay.expeditions, and questNo is that
// position plus one, so the order ties the table to the counters.
constexpr struct {
  const char* name;
  uint32_t exp;
  int corran, price;
  std::size_t find;  // among what a new character has
} Places[]{{"Old Quarry", 40, 300, 10, 14}, {"Salt Marsh", 60, 500, 20, 10}, {"Glass Coast", 90, 800, 30, 11}};
// The first number holds for each place by itself; the second counts runs to any of them.
constexpr int RunsADay = 4, RunsToBonus = 3;  // the first one costs nothing
constexpr int RareFinds = 10;                 // percent of the day's first runs to a place; later ones find more
// The values go out as acIcon, so their order is part of the reply.
enum Kind : uint8_t { Free, Paid, Ended, Bonus };

Item::CharaItemCommon FindOf(std::size_t place) {
  Item::CharaItemCommon find = MakeFirstItems()[Places[place].find];
  find.name = LobbyUtility::GetItemName(find.masterno);
  return *MakeGoods(find.masterno, 1);
}

int RareBonus(int runs) { return 10 * runs; }  // percent

// A due bonus goes before the rest: every place then shows Bonus, and Send refuses other runs
// until it is used. After one run to Old Quarry, three are left at 10 each or 30 together, with a
// bonus of 10 percent.
Quest::ExpeditionCounterInfo Describe(StandInAccount& account, std::size_t place) {
  const auto& [name, exp, corran, price, find] = Places[place];
  const int runs = account.counterDay.expeditions[place], left = RunsADay - runs;
  auto pickup = New<Item::CharaItemCommon>(FindOf(place));
  pickup->name = LobbyUtility::GetItemName(pickup->masterno);
  return {.questName = name,
          .questNo = static_cast<int32_t>(place + 1),
          .pickupItem = Poly<Item::CharaItemCommon>(pickup),
          .exp = exp,
          .corran = corran,
          .itemCount = 1,
          .bonus = RareBonus(runs),
          .ac = price,
          .acAll = price * left,
          .questCount = left,
          .acIcon = account.expeditionsToBonus == 0 ? Bonus
                    : runs == 0                     ? Free
                    : left > 0                      ? Paid
                                                    : Ended};
}

void Send(StandInCall& call, ExpeditionResultResponse& reply) {
  enum { FreeRun, Once, AllTimes, BonusRun };
  StandInAccount& account = call.account;
  auto& today = account.counterDay;
  // A number of 0 wraps to a huge value and is refused with the other unknown places. That must
  // happen before Describe, which indexes the table.
  const auto place = static_cast<std::size_t>(call.Number("QUESTNO") - 1);
  const auto type = call.Number("TYPE");
  if (place >= std::size(Places)) call.result = ResultID::FAILED_EXPEDITION_NO_QUEST;
  if (call.result != 0) return;
  const auto quest = Describe(account, place);
  const uint32_t price = type == Once ? quest.ac : type == AllTimes ? quest.acAll : 0;
  const Kind needed = type == FreeRun ? Free : type == BonusRun ? Bonus : Paid;
  // A later check overwrites the result of an earlier one, so a lack of AC is reported ahead of a
  // full pack, and that ahead of the wrong kind of run. Nothing is charged until these have
  // passed.
  if (quest.acIcon != needed) call.result = ResultID::FAILED_EXPEDITION_COUNT_OVER;
  if (account.IsPackOver(true) || account.IsPackOver(false)) call.result = ResultID::FAILED_MYSHOP_CHIPITEMPACK_OVER;
  if (account.ac < price) call.result = ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE;
  if (call.result != 0) return;
  account.ac -= price;
  const int runs = type == AllTimes ? quest.questCount : 1;
  // Three runs at once with two left to the bonus stop at 0, and the third isn't carried over. A
  // bonus run starts the count again at three.
  account.expeditionsToBonus = type == BonusRun ? RunsToBonus : std::max(account.expeditionsToBonus - runs, 0);

  for (int run = 0; run < runs; ++run) {
    auto& result = reply.expeditionResultInfoList.emplace_back();
    result.dailyCount = result.round = ++today.sent;
    // Read before the counter goes up, so the day's first run to a place has no bonus and the
    // fourth has 10 + 30 = 40 percent. A bonus run uses this chance but doesn't use up one of the
    // day's runs.
    result.bonus = RareBonus(today.expeditions[place]);
    if (type != BonusRun) ++today.expeditions[place];
    result.exp = quest.exp;
    result.corran = quest.corran;
    result.isLevelUp = account.Learn(Places[place].exp);
    if (result.isLevelUp) reply.healedDriveValue = static_cast<uint16_t>(account.details.maxdrive);
    account.details.corran += quest.corran;
    std::vector finds{FindOf(place)};
    if (Random::Range(0, 100) < RareFinds + result.bonus) finds.push_back(*MakeGoods(MakeChip("Spark", 1).masterno, 1));
    for (auto& find : finds) {
      // The pack can fill up during the loop even though it was checked before. A find without
      // room is then delivered and shown with the number 0, as it isn't in the pack.
      const auto given = account.Give(find);
      if (!given) account.Deliver(find, 1, "Found by an expedition");
      reply.isAcceptBox |= !given;
      auto& shown = result.items.emplace_back(given.value_or(find));
      if (!given) shown.itemno = 0;
      shown.name = LobbyUtility::GetItemName(shown.masterno);
    }
  }
  reply.charaParameter = account.details.charaParameter;
  reply.questCountMax = RunsADay;
  reply.UpdateEnableACPoint = 1;
  reply.UpdateACPoint = static_cast<int32_t>(account.ac);
}

int32_t Unix(DateTime time) { return static_cast<int32_t>(time.ToUnixTime()); }
}  // namespace

void AnswerExpeditions(StandIn& server) {
  server.On([](StandInCall& call, ExpeditionListResponse& reply) {
    for (std::size_t place = 0; place < std::size(Places); ++place)
      reply.expeditionCounterInfo.push_back(Describe(call.account, place));
    const DateTime now = DateTime::Now();
    reply.enableTime = static_cast<int32_t>((now.Date().AddDays(1) - now).TotalSeconds());
    // Send raises the counter before it numbers a run, so this is the number that the next one
    // will get.
    reply.round = call.account.counterDay.sent + 1;
    reply.restBonusCount = static_cast<uint8_t>(call.account.expeditionsToBonus);
  });
  server.On([](StandInCall& call, ExpeditionResultResponse& reply) { Send(call, reply); });

  // What belongs to the sibling game. It isn't here, so nothing comes of it.
  server.On([](StandInCall& call, GetExtremePassResponse& reply) {
    constexpr int hours = 12;
    DateTime& last = call.account.lastExtremePass;
    DateTime next = last.AddSeconds(3600 * hours);
    const bool isDue = StandInAccount::IsDue(next, DateTime::Now().AddSeconds(3600 * hours));
    if (isDue) last = DateTime::Now();
    reply.giveResult = !isDue;
    reply.giveInterval = 3600 * hours;
    reply.gaveTime = static_cast<uint32_t>(Unix(last));
  });
  server.On([](StandInCall& call, GetMainLoginBonusResponse& reply) {
    DateTime& last = call.account.lastCoinPass;
    const DateTime today = DateTime::Now().Date();
    // Compared before the date is overwritten, or each request would seem to be the second of the
    // day. Just the date is kept, so a new day begins at midnight and not after 24 hours.
    reply.giveResult = last == today;
    reply.nextTime = static_cast<uint32_t>(Unix(today.AddDays(1)));
    last = today;
  });
}
