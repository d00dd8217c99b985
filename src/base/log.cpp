/*
 * Sends each error line to the receiver if one is set, otherwise to stderr.
 */
#include "base/log.hpp"

#include <cstdio>
#include <mutex>

namespace {
std::mutex mutex;  // worker threads report too
std::function<void(std::string_view)> receiver;
}  // namespace

void LogError(std::string_view text) {
  // The receiver runs under this lock, so it must not call LogError or LogErrorsTo itself.
  std::lock_guard lock(mutex);
  if (receiver)
    receiver(text);
  else
    std::fprintf(stderr, "error: %.*s\n", static_cast<int>(text.size()), text.data());
}

void LogErrorsTo(std::function<void(std::string_view)> newReceiver) {
  std::lock_guard lock(mutex);
  receiver = std::move(newReceiver);
}
