#pragma once
#include <chrono>
#include <future>

#include "engine/task.hpp"

// How many pieces of work are under way. Whoever lets frames pass faster than real time gives them some of it.
class WorkUnderWay {
 public:
  WorkUnderWay() { ++count_; }
  ~WorkUnderWay() { --count_; }
  WorkUnderWay(const WorkUnderWay&) = delete;
  static int Count() { return count_; }

 private:
  static inline int count_ = 0;
};

// Does a piece of work on another thread, which may touch only what the work brings along. Whoever stops waiting for it
// waits for its end.
//   Ref<Table> table = co_await CoOnWorker([bytes] { return Read(bytes); });
template <class Work, class Result = std::invoke_result_t<Work>>
TaskOf<Result> CoOnWorker(Work work) {
  WorkUnderWay underWay;
  auto result = std::async(std::launch::async, std::move(work));
  while (result.wait_for(std::chrono::seconds(0)) != std::future_status::ready) co_await NextFrame();
  co_return result.get();
}
