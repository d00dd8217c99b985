/*
 * Drives suspended operations frame by frame. A coroutine that waits only records in its Operation
 * what it waits for or which coroutine goes on next; Operation::Resume reads that and either loops
 * or returns to the TaskRunner. StartFrame sets the frame number and time that the two resuming
 * steps compare with, so it has to come before them.
 */
#include "engine/task_runner.hpp"

#include "base/log.hpp"
#include "engine/state.hpp"

void TaskPromise::WaitUntil(Until until, float seconds) {
  TaskRunner& runner = operation_->runner_;
  // Asked for in frame 7 before its late step, the end of frame 7 will do; asked for during that
  // step, it is frame 8's. The other waits last a frame at least, even Seconds(0).
  bool isThisFrame = until == Until::EndOfFrame && !runner.isEndOfFrame_;
  runner.hasEndOfFrameWaits_ |= until == Until::EndOfFrame;
  operation_->current_ = this;
  operation_->until_ = until;
  operation_->wakeFrame_ = runner.frame_ + (isThisFrame ? 0 : 1);
  operation_->wakeTime_ = runner.now_ + seconds;
}

void TaskPromise::GoInto(TaskPromise& inner) {
  inner.operation_ = operation_;
  inner.caller_ = this;
  operation_->current_ = &inner;
  operation_->isReady_ = true;
}

// The root task has no caller, so current_ becomes null, by which Resume knows the end.
void TaskPromise::GoBack() noexcept {
  operation_->current_ = caller_;
  operation_->isReady_ = caller_ != nullptr;
}

Operation::Operation(Task task, Component* owner, TaskRunner& runner)
    : root_(std::move(task)), current_(root_.promise_), owner_(owner), runner_(runner) {
  root_.promise_->operation_ = this;
}

void Operation::Resume() {
  do {
    // Cleared first, because GoInto and GoBack set it while the coroutine runs.
    isReady_ = false;
    current_->coroutine_.resume();
  } while (isReady_ && !isOver_);
  if (isOver_ || current_) return;
  // Only what the root task let through arrives here; the exception of an inner one is thrown
  // again in the coroutine that awaits it.
  if (auto exception = root_.promise_->exception_) {
    try {
      std::rethrow_exception(exception);
    } catch (...) {
      ReportException(owner_);
    }
  }
  Stop();
}

// May be called from within the operation's own coroutine, so it only marks it; FreeOver destroys
// it later.
void Operation::Stop() {
  if (isOver_) return;
  isOver_ = true;
  --owner_->operations_;
  runner_.hasOver_ = true;
  Expire();
}

Ticket TaskRunner::Run(Task task, Component* owner) {
  if (!owner->object->IsActive() || !owner->IsEnabled() || owner->IsGone()) {
    LogError("an operation was started on an inactive component: " + owner->object->Path());
    return {};
  }
  Operation* operation = operations_.emplace_back(std::make_unique<Operation>(std::move(task), owner, *this)).get();
  ++owner->operations_;
  ++resuming_;
  operation->Resume();
  --resuming_;
  return Ticket(operation->IsOver() ? nullptr : operation);
}

void TaskRunner::StopAll(const Component* owner) {
  for (std::size_t i = 0; i < operations_.size() && owner->operations_ > 0; ++i)
    if (operations_[i]->owner_ == owner) operations_[i]->Stop();
}

template <class IsDue>
void TaskRunner::Resume(IsDue isDue) {
  ++resuming_;
  // Operations that are started meanwhile have had their first step.
  for (std::size_t i = 0, count = operations_.size(); i < count; ++i) {
    // Walked by index, since an operation that calls Run can make the vector grow.
    Operation& operation = *operations_[i];
    if (!operation.isOver_ && !operation.isPaused_ && isDue(operation)) operation.Resume();
  }
  --resuming_;
  FreeOver();
}

void TaskRunner::StartFrame(double now) {
  ++frame_;
  now_ = now;
}

void TaskRunner::ResumeDue() {
  Resume([this](const Operation& operation) {
    return operation.wakeFrame_ <= frame_ && operation.until_ != TaskPromise::Until::EndOfFrame &&
           (operation.until_ == TaskPromise::Until::NextFrame || operation.wakeTime_ <= now_);
  });
}

void TaskRunner::ResumeEndOfFrame() {
  // Cleared before the walk, so that waits begun during it count for the next frame.
  if (!std::exchange(hasEndOfFrameWaits_, false)) return;
  isEndOfFrame_ = true;
  Resume([this](const Operation& operation) {
    return operation.until_ == TaskPromise::Until::EndOfFrame && operation.wakeFrame_ <= frame_;
  });
  isEndOfFrame_ = false;
}

void TaskRunner::FreeOver() {
  if (!hasOver_ || resuming_ > 0) return;
  hasOver_ = false;
  // Destroyed on return, when operations_ is whole again: destructors of a coroutine's locals may
  // run any code.
  std::vector<std::unique_ptr<Operation>> over;
  auto keep = operations_.begin();
  for (auto& operation : operations_) {
    if (operation->IsOver())
      over.push_back(std::move(operation));
    else
      *keep++ = std::move(operation);
  }
  operations_.erase(keep, operations_.end());
}

Ticket::Ticket(Operation* operation) : operation_(operation) {}

void Ticket::Stop() {
  if (EngineObject* operation = operation_) static_cast<Operation*>(operation)->Stop();
}

void Ticket::Pause(bool isPaused) {
  if (EngineObject* operation = operation_) static_cast<Operation*>(operation)->Pause(isPaused);
}
