/*
 * Fetches asset bundles from the cache or the server for callers that hold a Transfer and watch
 * its progress and isFinish. Access queues the transfer and starts a worker if fewer than four are
 * counted, and each worker takes transfers from the shared queue until it is empty. CoFetch tries
 * the cached copy first and then makes up to five downloads, and a good download is put into the
 * cache. Setting isAborted stops a transfer at the next check.
 */
#include "resources/asset_bundle_loader.hpp"

#include <utility>

#include "base/change.hpp"
#include "base/log.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "engine/http.hpp"
#include "resources/cache_system.hpp"
#include "resources/url.hpp"
#include "state/global_system.hpp"

namespace {
// Steps, whose sum tells where a bundle was lost.
enum Step : int {
  // One start value plus the steps reached: 20001 + 10 + 200 = 20211 is a download that stalled
  // after its first bytes, 20001 + 30 = 20031 one that never got any.
  DownloadStart = 20001,
  LoadStart = 20002,
  Session_Success = 10,  // the first bytes are there
  Session_Timeout = 30,
  Session_Abort = 90,
  Download_Success = 100,
  Download_Timeout = 200,
  Download_ProgressError = 400,
  Download_AssetBundleNull = 500,  // an empty answer
  Download_DataBroken = 600,
  Download_IllegalError = 700,  // it could not be stored
  Download_Abort = 900,
  Load_Success = 10,
  Load_AssetBundleNull = 50,
  Load_Abort = 90
};

// An empty bundle is of no use to anybody.
Ref<AssetBundle> Open(const std::string& bytes, uint32_t crc) {
  // A crc of 0 skips the comparison, and a foreign format is let through despite a different sum.
  if (crc != 0 && crc != BundleCrc(bytes) && !AssetBundle::IsForeign(bytes)) return nullptr;
  auto bundle = AssetBundle::FromBytes(bytes);
  return bundle && !bundle->Names().empty() ? bundle : nullptr;
}
}  // namespace

Ref<AssetBundleLoader::Transfer> AssetBundleLoader::Access(std::string path, std::string hashcode, uint32_t crc) {
  constexpr int AtATime = 4;
  auto transfer = New<Transfer>();
  transfer->path = std::move(path);
  transfer->hashcode = std::move(hashcode);
  transfer->crc = crc;
  waiting_.push_back(transfer);
  if (workers_ < AtATime) Run(CoWork());
  return transfer;
}

Task AssetBundleLoader::CoWork() {
  // Counts the worker for as long as the coroutine lives, so the number is right however it ends.
  struct Worker {
    explicit Worker(int& count) : count(count) { ++count; }
    ~Worker() { --count; }
    int& count;
  } worker(workers_);
  while (!waiting_.empty()) {
    auto transfer = std::move(waiting_.front());
    waiting_.pop_front();
    if (!transfer->isAborted) co_await CoFetch(transfer);
    // Set after failure and abortion too, so callers must look at the bundle.
    transfer->isFinish = true;
    if (!transfer->bundle && !transfer->isAborted) errorCheck_ = transfer->steps;
  }
}

Task AssetBundleLoader::CoFetch(Ref<Transfer> transfer) {
  if (Global::cacheSystem->IsCache(transfer->path, transfer->hashcode, transfer->crc)) {
    // An aborted load says nothing about the copy, so it is kept.
    if (co_await CoLoadFromFile(transfer) || transfer->isAborted) co_return;
    Global::cacheSystem->Remove(transfer->path);  // a damaged copy
  }
  constexpr float Timeouts[] = {30, 45, 60, 60, 60};  // of the attempts
  constexpr float Pause = 3, ReviewTimeout = 120;
  bool hasToWait = false;
  for (float timeout : Timeouts) {
    if (hasToWait) co_await Seconds(Pause);
    // The result isn't success but whether to pause before the next attempt. Success shows in the
    // bundle.
    hasToWait = co_await CoDownload(transfer, Global::system->isAppleReview ? ReviewTimeout : timeout);
    if (transfer->bundle || transfer->isAborted) break;
  }
}

TaskOf<bool> AssetBundleLoader::CoLoadFromFile(Ref<Transfer> transfer) {
  transfer->steps = LoadStart;
  BundleLoad load(Global::cacheSystem->GetCachePath(transfer->path), transfer->crc);
  while (!load.IsDone() && !transfer->isAborted) {
    co_await NextFrame();
    transfer->progress = load.Progress();
  }
  transfer->bundle = load.Result();
  const bool isBroken = !transfer->bundle || transfer->bundle->Names().empty();
  if (isBroken) transfer->bundle = nullptr;
  // A bundle that was complete before the abortion still counts as loaded.
  transfer->steps += !isBroken ? Load_Success : transfer->isAborted ? Load_Abort : Load_AssetBundleNull;
  co_return !isBroken;
}

TaskOf<bool> AssetBundleLoader::CoDownload(Ref<Transfer> transfer, float timeout) {
  transfer->steps = DownloadStart;
  const int64_t fileTime = DateTime::UtcNow().ticks - DateTime::FileEpochTicks;
  // The time keeps caches on the way from answering.
  const std::string url = URL::GetAssetBundleURL() + transfer->path + "?datetime=" + std::to_string(fileTime);
  if (!URL::IsFile(url)) co_return false;

  constexpr std::size_t MaximumSize = 256 << 20;
  WebRequest request({.url = url, .maximumSize = MaximumSize});
  float stalled = 0;
  transfer->progress = 0;
  while (!request.IsDone() && !transfer->isAborted && stalled <= timeout) {
    co_await NextFrame();
    const float progress = request.Progress();
    // Measures time without progress, not the whole download, so a slow one that keeps moving
    // isn't cut off.
    stalled = progress > transfer->progress ? 0 : stalled + Clock::Delta();
    transfer->progress = progress;
  }
  const bool hasBegun = transfer->progress > 0 || request.IsDone();
  const auto end = [&](int step, int stepBeforeTheFirstByte = 0) {
    // The second step counts only if nothing has arrived. Endings after IsDone() don't need it, as
    // hasBegun is true then.
    transfer->steps = DownloadStart + (hasBegun ? Session_Success + step : stepBeforeTheFirstByte);
  };
  if (transfer->isAborted) {
    end(Download_Abort, Session_Abort);
    co_return false;
  }
  if (!request.IsDone()) {
    end(Download_Timeout, Session_Timeout);
    co_return true;
  }
  if (!request.Error().empty()) {
    end(Download_ProgressError);
    co_return false;
  }
  if (request.Body().empty()) {
    end(Download_AssetBundleNull);
    co_return false;
  }
  transfer->bundle = Open(request.Body(), transfer->crc);
  if (!transfer->bundle) {
    end(Download_DataBroken);
    // Broken data and stalls ask for the pause, while request errors and empty answers are retried
    // at once.
    co_return true;
  }
  if (AssetBundle::IsForeign(request.Body()) && Once(isForeignTold_))
    LogError("the server has bundles of an unknown format, as " + transfer->path + ": something stands in for them");
  // One that can't be stored serves all the same.
  const bool isStored = Global::cacheSystem->Add(transfer->path, transfer->hashcode, transfer->crc, request.Body());
  // A failed store changes only the steps: the bundle stays set, so CoWork reports no error.
  end(isStored ? Download_Success : Download_IllegalError);
  co_return false;
}
