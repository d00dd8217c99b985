#include "state/download_retry.hpp"

#include <algorithm>
#include <optional>
#include <set>

#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "resources/resource_downloader.hpp"
#include "state/session.hpp"

using OrderTicket = ResourceWareHouse::OrderTicket;

namespace {
struct GivenUp {
  std::set<std::string> downloads;
  std::optional<double> last;  // when, in game time
};
GivenUp& Memory() { return Global::session->Get<GivenUp>(); }
bool IsGivenUp(const std::string& what) { return Memory().downloads.contains(what); }

// A line that has just let the player down mostly brings nothing else either. All that he needs next share a minute.
std::optional<double> EndOfPatience() {
  constexpr double Shared = 60, Least = 1;
  const double now = Clock::Now();
  const auto last = Memory().last;
  if (!last || now > *last + 2 * Shared) return {};
  return std::max(*last + Shared, now + Least);
}

TaskOf<OrderTicket> CoTry(Asset asset) {
  ResourceWareHouse& resources = *Global::resourceDB;
  const auto ticket = resources.Order(asset);
  const auto end = EndOfPatience();
  while (!resources.IsArrive(ticket) && !resources.IsFailed(ticket) && !(end && Clock::Now() > *end))
    co_await NextFrame();
  co_return ticket;
}

TaskOf<bool> CoAsk() {
  Global::comm->CloseWindowLoading();
  const bool isWanted = co_await Global::comm->CoAskForRetry(ResultID::FAILED_RETRYOVER);
  Global::comm->OpenWindowLoading();
  co_return isWanted;
}
}  // namespace

TaskOf<OrderTicket> CoReceiveOrAsk(Asset asset) {
  if (IsGivenUp(asset.Path()) && !ResourceWareHouse::IsCached(asset)) co_return Global::resourceDB->Order(asset);
  auto ticket = co_await CoTry(asset);
  while (!Global::resourceDB->IsArrive(ticket) && co_await CoAskToTryAgain(asset.Path()))
    ticket = co_await CoTry(asset);
  co_return ticket;
}

TaskOf<bool> CoAskToTryAgain(std::string what) {
  if (IsGivenUp(what) || EndOfPatience()) co_return false;
  const bool isWanted = co_await CoAsk();
  if (!isWanted) {
    Memory().downloads.insert(what);
    Memory().last = Clock::Now();
  }
  co_return isWanted;
}
