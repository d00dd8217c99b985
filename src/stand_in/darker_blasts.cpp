/*
 * Lists the player's blasts and lets one of them eat chips for points. Both answers go through
 * Tell, which also creates the blasts when the account has none. Feed works out the worth of a
 * chip from the same lists that the player is told, and compares it with what the player expects.
 * It checks everything and takes the chips before it changes a blast.
 */
#include "base/format.hpp"
#include "engine/random.hpp"
#include "model/darker_blast.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O::DarkerBlast;
using namespace Tarvex::Common::O::Response;
using Parameter::Item::Chip::BaseData;

namespace {
constexpr int Meals = 3;

std::vector<DarkerBlastList>& BlastsOf(StandInAccount& account) {
  auto& blasts = account.darkerBlasts;
  if (!blasts.empty()) return blasts;
  // The type is counted from the size before the entry is added, so Gloom is 1 and Maw is 2.
  for (const char* name : {"Gloom", "Maw"})
    blasts.push_back({.type = static_cast<uint32_t>(blasts.size() + 1),
                      .name = name,
                      .pointMax = 10'000,
                      .synthNum = Meals,
                      .synthMaxNum = Meals});
  account.Renew();  // they eat from now on
  return blasts;
}

GetDarkerBlastListResponse Tell(StandInAccount& account) {
  GetDarkerBlastListResponse reply;
  reply.darkerBlastList = BlastsOf(account);
  // Ten for each step of rarity: a chip of rarity 7 is listed with 70.
  for (int rarity = 1; rarity <= 15; ++rarity) reply.rarityExpList.push_back({rarity, 10 * rarity});
  reply.categoryExpList = {{static_cast<int64_t>(Definition::Item::TypeID::Darker), 50}};
  constexpr int bread = 8, frost = 2;
  reply.indexExpList = {{MakeChip(bread).masterno, 5}};
  reply.bonusExpList = {{MakeChip(frost).masterno, 100}};
  return reply;
}

void Feed(StandInCall& call, GiveFoodDarkerBlastResponse& reply) {
  Parameter::DarkerBlast::DarkerBlasParameter blasts;
  blasts.Setup(Tell(call.account));
  blasts.selectType = static_cast<int32_t>(call.Number("TYPE"));
  std::map<int64_t, int> food;
  int count = 0, exp = 0;
  // The items are numbered from 0 without a gap, and the first one that is missing ends the list.
  // After that count is the number of meals.
  for (;; ++count) {
    const int64_t number = call.Optional(Format("ITEMNO_[{0}]", count));
    if (number == 0) break;
    const auto* item = call.Find(number);
    // What the player doesn't have and what isn't a chip both end up as null here, and are refused
    // before their worth is asked for.
    const auto chip = item ? ItemSerializer::Chip::BaseData::SetupParameter(*item) : nullptr;
    if (!chip || call.Number(Format("WISHEXP_[{0}]", count)) != blasts.ExpOf(*chip))
      call.result = ResultID::FAILED_ITEM_NOT_HAVING;
    if (call.result != 0) return;
    exp += blasts.ExpOf(*chip);
    // An item that is named twice counts as two, so that the check and the payment see the full
    // amount.
    ++food[number];
  }
  const auto* chosen = blasts.Chosen();
  if (!chosen || count == 0 || count > chosen->synthNum) call.result = ResultID::FAILED_ITEM_NOT_HAVING;
  if (call.result != 0 || !call.MayGive(food) || !call.Pay(0, food)) return;
  reply.successType = static_cast<uint32_t>(Random::Range(0, 3));
  // Type 0 gives the plain sum, 1 half as much again and 2 the double. It multiplies before it
  // divides: 75 with type 1 becomes 225 / 2 = 112.
  reply.getPoint = static_cast<uint32_t>(exp) * (reply.successType + 2) / 2;
  // The chosen blast belongs to a copy made by Tell, so the account's own one has to be found by
  // its type.
  for (auto& blast : call.account.darkerBlasts) {
    if (blast.type != chosen->type) continue;
    blast.synthNum -= count;
    // The points stop at the maximum: 9950 and 112 make 10000, while getPoint still says 112.
    reply.totalPoint = blast.point = std::min(blast.point + reply.getPoint, blast.pointMax);
  }
  reply.darkerBlastList = call.account.darkerBlasts;
}
}  // namespace

void AnswerDarkerBlasts(StandIn& server) {
  server.On([](StandInCall& call, GetDarkerBlastListResponse& reply) { reply = Tell(call.account); });
  server.On([](StandInCall& call, GiveFoodDarkerBlastResponse& reply) { Feed(call, reply); });
}
