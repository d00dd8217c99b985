#include "state/download_retry.hpp"

#include <memory>

#include "definitions/global.hpp"
#include "net/comm_handler.hpp"
#include "resources/resource_downloader.hpp"

Task CoAskForDownloadRetry() {
  constexpr int DownloadFailed = 3002;
  auto isRetried = std::make_shared<bool>(false);
  Global::comm->CloseWindowLoading([isRetried] {
    Global::comm->ShowCommErrorDialogYesNo(
        DownloadFailed, [isRetried] { *isRetried = true; }, [] { Global::comm->GotoTitleScene(); });
  });
  while (!*isRetried) co_await NextFrame();
  Global::comm->OpenWindowLoading({});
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
