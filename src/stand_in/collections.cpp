/*
 * Answers two requests about collections, sheets of wanted goods whose meters rise when the player
 * searches: one lists the sheets, the other carries out a search. Both get the sheets through
 * SheetsOf, which keeps those of the account or replaces them when none is open. A search checks
 * the limit and the price, raises the meters, fills in the reply and ends with RewardCollections,
 * which delivers what a full sheet brings. Both also share the day's count of searches, which
 * decides whether a search is free and how many remain.
 */
#include <algorithm>

#include "base/format.hpp"
#include "base/number.hpp"
#include "definitions/collect_search.hpp"
#include "net/messages/collect_file.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"
#include "state/item_names.hpp"

using namespace Tarvex::Common::O;
using namespace Tarvex::Common::O::Response;
using CollectFile::CollectSheet;
using Definition::CollectSearch::CollectSearchSettings::meterMax;

namespace {
constexpr int SearchesADay = 5, Price = 10, Step = 3000;
constexpr double PaidRate = 1.5;  // how much more a paid search finds
constexpr int Exp = 30, Corran = 200;

Item::CharaItemCommon GoodsAt(std::size_t place) {
  Item::CharaItemCommon goods = MakeFirstItems()[place];
  goods.name = LobbyUtility::GetItemName(goods.masterno);
  return goods;
}

// Of what a new character has: one collection that has just begun, one that is nearly full, one that is complete and
// one that is over.
std::vector<CollectSheet>& SheetsOf(StandInAccount& account) {
  const DateTime today = DateTime::Now().Date();
  const struct {
    std::size_t reward;
    std::vector<std::size_t> wanted;
    int rate;
    int days = 30;
  } sheets[]{{14, {10, 11, 13}, 0}, {15, {10, 12}, meterMax - 1000}, {16, {11}, meterMax}, {17, {12, 13}, 5000, -1}};
  const bool isSearched = account.counterDay.searches > 0;  // complete ones can be looked at until the next day
  const auto isOpen = [&](const CollectSheet& sheet) {
    return (!sheet.isComplete || isSearched) && sheet.expireDate > today &&
           sheet.expireDate <= today.AddDays(sheets[0].days);  // unless the clock was ahead
  };
  // One open sheet is enough to keep the whole set, the expired one included. When the last open
  // one is gone, all four are built anew with dates that count from today.
  if (std::ranges::any_of(account.collectSheets, isOpen)) return account.collectSheets;
  // Must come before the sheets are cleared, or the reward of one that is full but not yet marked
  // complete would be lost.
  account.RewardCollections();
  account.collectSheets.clear();  // whoever plays on finds new ones
  for (auto& [reward, wanted, rate, days] : sheets) {
    auto& sheet = account.collectSheets.emplace_back();
    sheet.categoryId = 1;
    sheet.sheetId = static_cast<int32_t>(account.collectSheets.size());
    sheet.isComplete = rate == meterMax;
    sheet.expireDate = today.AddDays(days);
    sheet.rewardItem = Poly<Item::CharaItemCommon>(New<Item::CharaItemCommon>(GoodsAt(reward)));
    for (const std::size_t place : wanted) {
      const auto goods = GoodsAt(place);
      sheet.requiredItems.push_back({.indexNo = static_cast<int32_t>(sheet.requiredItems.size() + 1),
                                     .masterNo = goods.masterno,
                                     .name = goods.name,
                                     .isDropped = sheet.isComplete,
                                     .subjugationRate = rate});
    }
  }
  return account.collectSheets;
}

std::string Magnification() { return Format("× {0}", PaidRate); }

bool IsFull(const CollectSheet& sheet) {
  return std::ranges::all_of(sheet.requiredItems, [](auto& item) { return item.subjugationRate >= meterMax; });
}

void Search(StandInCall& call, CollectFileResultResponse& reply) {
  StandInAccount& account = call.account;
  auto& today = account.counterDay;
  auto& sheets = SheetsOf(account);
  const auto sheet = std::ranges::find(sheets, call.Number("SHEETID"), &CollectSheet::sheetId);
  // The first search of the day is free and the later ones are paid. TYPE has to say the same as
  // the count does; if not, the request is refused rather than charged.
  const bool isPaid = today.searches > 0;
  const bool isOpen = sheet != sheets.end() && !sheet->isComplete && DateTime::Now() < sheet->expireDate;
  if (!isOpen || today.searches >= SearchesADay || (call.Number("TYPE") != 0) != isPaid)
    call.result = ResultID::FAILED_COLLECT_SEARCH_END;
  else if (isPaid && account.ac < Price)
    call.result = ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE;
  // Neither the price nor the count has been touched so far, so a refused search costs nothing.
  if (call.result != 0) return;
  if (isPaid) account.ac -= Price;
  // Counts this search first, so the third one of the day is the great success. With a limit of 5
  // there is no second.
  reply.isGreatSuccess = ++today.searches % 3 == 0;
  // A free search finds 3000 and a paid one 4500. The flag adds 1 to the factor, so the third
  // search, which is paid, finds 9000.
  const int found = To<int>(Step * (isPaid ? PaidRate : 1)) * (1 + reply.isGreatSuccess);
  for (auto& item : sheet->requiredItems) item.subjugationRate = std::min(item.subjugationRate + found, meterMax);

  reply.requiredItems = sheet->requiredItems;
  reply.maxTimes = SearchesADay;
  reply.remainTimes = SearchesADay - today.searches;
  reply.dispExp = Exp;
  reply.dispCorran = Corran;
  // Comes before charaParameter is handed over, so the reply carries the values after a possible
  // new level.
  reply.isLevelUp = account.Learn(Exp);
  if (reply.isLevelUp) reply.healedDriveValue = static_cast<uint16_t>(account.details.maxdrive);
  reply.charaParameter = account.details.charaParameter;
  reply.updateEnableACPoint = reply.updateEnableCorranPoint = 1;
  reply.updateACPoint = static_cast<int32_t>(account.ac);
  reply.updateCorranPoint = account.details.corran += Corran;
  reply.retryAC = Price;
  reply.magnification = Magnification();
  reply.isRetryable = reply.remainTimes > 0 && !IsFull(*sheet);
  account.RewardCollections();
}
}  // namespace

void StandInAccount::RewardCollections() {
  for (auto& sheet : collectSheets) {
    // The flag makes sure that a reward is delivered once, however often this runs. The sheet that
    // starts out complete is skipped here too.
    if (sheet.isComplete || !IsFull(sheet)) continue;
    sheet.isComplete = true;
    for (auto& item : sheet.requiredItems) item.isDropped = true;
    Deliver(*sheet.rewardItem, 1, "For a complete collection");
  }
}

void AnswerCollections(StandIn& server) {
  server.On([](StandInCall& call, CollectFileListResponse& reply) {
    const DateTime now = DateTime::Now();
    const int searches = call.account.counterDay.searches;
    reply.collectSheets = SheetsOf(call.account);
    // Seconds until midnight: at 23:00 it is 3600.
    reply.enableTime = static_cast<int32_t>((now.Date().AddDays(1) - now).TotalSeconds());
    reply.maxTimes = SearchesADay;
    reply.remainTimes = SearchesADay - searches;
    reply.exp = Exp;
    reply.corran = Corran;
    reply.ac = searches == 0 ? 0 : Price;
    reply.magnification = Magnification();
  });
  server.On([](StandInCall& call, CollectFileResultResponse& reply) { Search(call, reply); });
}
