#pragma once
#include <chrono>
#include <future>

#include "engine/task.hpp"

// Does a piece of work on another thread, which may touch only what the work brings along. Whoever stops waiting for it
// waits for its end.
//   Ref<Table> table = co_await CoOnWorker([bytes] { return Read(bytes); });
template <class Work, class Result = std::invoke_result_t<Work>>
TaskOf<Result> CoOnWorker(Work work) {
  auto result = std::async(std::launch::async, std::move(work));
  while (result.wait_for(std::chrono::seconds(0)) != std::future_status::ready) co_await NextFrame();
  co_return result.get();
}
