#include "state/download_retry.hpp"

#include <memory>

#include "framework/app/global.hpp"
#include "net/comm_handler.hpp"

Task CoAskForDownloadRetry() {
  constexpr int DownloadFailed = 3002;
  auto isRetried = std::make_shared<bool>(false);
  Global::comm->CloseWindowLoading([isRetried] {
    Global::comm->ShowCommErrorDialogYesNo(
        DownloadFailed, [isRetried] { *isRetried = true; }, [] { Global::comm->GotoTitleScene(); });
  });
  while (!*isRetried) co_await NextFrame();
  Global::comm->OpenWindowLoading(0, 0, [] {});
}
