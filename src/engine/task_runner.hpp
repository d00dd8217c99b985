#pragma once
#include <cstdint>
#include <memory>
#include <vector>

#include "engine/task.hpp"

class Component;
class TaskRunner;

// A running operation: the task it began with and the innermost one, where it goes on.
class Operation final : public EngineObject {
 public:
  Operation(Task task, Component* owner, TaskRunner& runner);
  void Resume();  // until it waits again
  void Stop();
  void Pause(bool isPaused) { isPaused_ = isPaused; }
  bool IsOver() const { return isOver_; }

 private:
  friend class TaskPromise;
  friend class TaskRunner;

  Task root_;
  TaskPromise* current_;
  Component* owner_;
  TaskRunner& runner_;
  TaskPromise::Until until_ = TaskPromise::Until::NextFrame;
  uint64_t wakeFrame_ = 0;
  double wakeTime_ = 0;
  bool isReady_ = false, isOver_ = false, isPaused_ = false;
};

class TaskRunner {
 public:
  Ticket Run(Task task, Component* owner);
  void StopAll(const Component* owner);
  void StartFrame(double now);
  void ResumeDue();  // those that wait for a frame or a time
  void ResumeEndOfFrame();
  void FreeOver();

 private:
  friend class Operation;
  friend class TaskPromise;
  template <class IsDue>
  void Resume(IsDue isDue);

  std::vector<std::unique_ptr<Operation>> operations_;
  uint64_t frame_ = 0;
  double now_ = 0;
  bool isEndOfFrame_ = false;
  bool hasEndOfFrameWaits_ = false, hasOver_ = false;  // spare a walk over all operations
  int resuming_ = 0;
};
