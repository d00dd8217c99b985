#include "state/download_retry.hpp"

#include "definitions/global.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "resources/resource_downloader.hpp"

Task CoAskForDownloadRetry() {
  Global::comm->CloseWindowLoading();
  if (!co_await Global::comm->CoAskForRetry(ResultID::FAILED_RETRYOVER)) co_await CoGoToTitle();
  Global::comm->OpenWindowLoading();
}

TaskOf<ResourceWareHouse::OrderTicket> CoReceiveOrAsk(Asset asset) {
  ResourceWareHouse& resources = *Global::resourceDB;
  for (;;) {
    auto ticket = resources.Order(asset);
    while (!resources.IsArrive(ticket) && !resources.IsFailed(ticket)) co_await NextFrame();
    if (resources.IsArrive(ticket)) co_return ticket;
    co_await CoAskForDownloadRetry();
  }
}
