#include "state/download_retry.hpp"

#include <set>

#include "definitions/global.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "resources/resource_downloader.hpp"
#include "state/session.hpp"

using OrderTicket = ResourceWareHouse::OrderTicket;

namespace {
struct GivenUp {
  std::set<std::string> downloads;
};
bool IsGivenUp(const std::string& what) { return Global::session->Get<GivenUp>().downloads.contains(what); }

TaskOf<OrderTicket> CoTry(Asset asset) {
  ResourceWareHouse& resources = *Global::resourceDB;
  const auto ticket = resources.Order(asset);
  while (!resources.IsArrive(ticket) && !resources.IsFailed(ticket)) co_await NextFrame();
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
  if (IsGivenUp(what)) co_return false;
  const bool isWanted = co_await CoAsk();
  if (!isWanted) Global::session->Get<GivenUp>().downloads.insert(what);
  co_return isWanted;
}
