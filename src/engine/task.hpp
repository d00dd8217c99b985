#pragma once
#include <coroutine>
#include <exception>
#include <optional>
#include <type_traits>
#include <utility>

#include "engine/handle.hpp"

// A resumable operation: a function that returns Task and waits with co_await. By custom its name begins with Co.
//
//   Task Door::CoOpen(float seconds) {
//     Unlock();                       // the first step runs at once, inside Run
//     co_await Seconds(seconds);      // of game time; 0 waits for the next frame
//     while (!IsWide()) co_await NextFrame();
//     co_await CoGreet();             // another operation, to its end
//   }
//   Run(CoOpen(0.5f));                // in a component: the operation ends with it
//
// An operation that finds something out returns TaskOf and is awaited by another one:
//   TaskOf<bool> Door::CoAsk() { … co_return true; }
//   if (co_await CoAsk()) Run(CoOpen(0.5f));
//
// Take parameters by value: the operation outlives the call. Never use a lambda that captures as an operation.
struct NextFrame {};
struct EndOfFrame {};  // after the late step of this frame
struct Seconds {
  explicit Seconds(float seconds) : seconds(seconds) {}
  float seconds;
};

class Operation;

// What every operation is made of. It is told where it stands and resumed from there: nothing is resumed from within
// another coroutine, so that long chains need no stack.
class TaskPromise {
 public:
  enum class Until { NextFrame, EndOfFrame, Time };

  std::suspend_always initial_suspend() noexcept { return {}; }
  auto final_suspend() noexcept { return Finish{*this}; }
  void unhandled_exception() { exception_ = std::current_exception(); }

  auto await_transform(NextFrame) { return Wait{*this, Until::NextFrame, 0}; }
  auto await_transform(EndOfFrame) { return Wait{*this, Until::EndOfFrame, 0}; }
  auto await_transform(Seconds wait) { return Wait{*this, Until::Time, wait.seconds}; }
  template <class Awaited>
  auto await_transform(Awaited&& task) {
    return Nested<std::remove_cvref_t<Awaited>>{*this, std::move(task)};
  }

 protected:
  explicit TaskPromise(std::coroutine_handle<> coroutine) : coroutine_(coroutine) {}

 private:
  friend class Operation;
  friend class AnyTask;

  struct Wait {
    TaskPromise& promise;
    Until until;
    float seconds;
    bool await_ready() { return false; }
    void await_suspend(std::coroutine_handle<>) { promise.WaitUntil(until, seconds); }
    void await_resume() {}
  };
  template <class Awaited>
  struct Nested {
    TaskPromise& caller;
    Awaited task;
    bool await_ready() { return !task.promise_; }
    void await_suspend(std::coroutine_handle<>) { caller.GoInto(*task.promise_); }
    auto await_resume() {
      if (task.promise_ && task.promise_->exception_) std::rethrow_exception(task.promise_->exception_);
      return task.Answer();
    }
  };
  struct Finish {
    TaskPromise& promise;
    bool await_ready() noexcept { return false; }
    void await_suspend(std::coroutine_handle<>) noexcept { promise.GoBack(); }
    void await_resume() noexcept {}
  };
  void WaitUntil(Until until, float seconds);
  void GoInto(TaskPromise& inner);
  void GoBack() noexcept;

  std::coroutine_handle<> coroutine_;
  Operation* operation_ = nullptr;
  TaskPromise* caller_ = nullptr;
  std::exception_ptr exception_;
};

class [[nodiscard]] AnyTask {
 public:
  AnyTask(AnyTask&& other) noexcept : promise_(std::exchange(other.promise_, nullptr)) {}
  AnyTask& operator=(AnyTask&& other) noexcept {
    std::swap(promise_, other.promise_);
    return *this;
  }
  ~AnyTask() {
    if (promise_) promise_->coroutine_.destroy();
  }

 protected:
  friend class TaskPromise;
  friend class Operation;
  explicit AnyTask(TaskPromise& promise) : promise_(&promise) {}
  TaskPromise* promise_;
};

class [[nodiscard]] Task : public AnyTask {
 public:
  struct promise_type : TaskPromise {
    promise_type() : TaskPromise(std::coroutine_handle<promise_type>::from_promise(*this)) {}
    Task get_return_object() { return Task(*this); }
    void return_void() {}
  };

 private:
  friend class TaskPromise;
  using AnyTask::AnyTask;
  void Answer() {}
};

template <class T>
class [[nodiscard]] TaskOf : public AnyTask {
 public:
  struct promise_type : TaskPromise {
    promise_type() : TaskPromise(std::coroutine_handle<promise_type>::from_promise(*this)) {}
    TaskOf get_return_object() { return TaskOf(*this); }
    void return_value(T found) { answer = std::move(found); }
    std::optional<T> answer;
  };

 private:
  friend class TaskPromise;
  using AnyTask::AnyTask;
  T Answer() { return std::move(*static_cast<promise_type*>(promise_)->answer); }
};

// Names a running operation, to stop it. It may outlive the operation.
class Ticket {
 public:
  Ticket() = default;
  bool IsRunning() const { return static_cast<bool>(operation_); }
  void Stop();
  void Pause(bool isPaused);  // it stands still until it goes on

 private:
  friend class TaskRunner;
  explicit Ticket(Operation* operation);
  Handle<EngineObject> operation_;
};
