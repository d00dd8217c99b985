#pragma once
#include <coroutine>
#include <exception>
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
// Take parameters by value: the operation outlives the call. Never use a lambda that captures as an operation.
struct NextFrame {};
struct EndOfFrame {};  // after the late step of this frame
struct Seconds {
  explicit Seconds(float seconds) : seconds(seconds) {}
  float seconds;
};

class Operation;

class [[nodiscard]] Task {
  struct Nested;

 public:
  struct promise_type {
    Operation* operation = nullptr;
    std::coroutine_handle<promise_type> caller;
    std::exception_ptr exception;

    Task get_return_object() { return Task(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    auto final_suspend() noexcept { return Finish(); }
    void return_void() {}
    void unhandled_exception() { exception = std::current_exception(); }

    auto await_transform(NextFrame) { return Wait{Until::NextFrame, 0}; }
    auto await_transform(EndOfFrame) { return Wait{Until::EndOfFrame, 0}; }
    auto await_transform(Seconds wait) { return Wait{Until::Time, wait.seconds}; }
    Nested await_transform(Task&& task);
  };

  Task(Task&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
  Task& operator=(Task&& other) noexcept {
    std::swap(handle_, other.handle_);
    return *this;
  }
  ~Task() {
    if (handle_) handle_.destroy();
  }

 private:
  friend class Operation;
  friend class TaskRunner;
  using Coroutine = std::coroutine_handle<promise_type>;
  enum class Until { NextFrame, EndOfFrame, Time };

  // The operation is told where it stands and resumes it from there: nothing is resumed from within another coroutine,
  // so that long chains need no stack.
  struct Wait {
    Until until;
    float seconds;
    bool await_ready() { return false; }
    void await_suspend(Coroutine coroutine);
    void await_resume() {}
  };
  struct Finish {
    bool await_ready() noexcept { return false; }
    void await_suspend(Coroutine coroutine) noexcept;
    void await_resume() noexcept {}
  };

  explicit Task(Coroutine handle) : handle_(handle) {}
  Coroutine handle_;
};

struct Task::Nested {
  Task task;
  bool await_ready() { return !task.handle_; }
  void await_suspend(Coroutine caller);
  void await_resume() {
    if (task.handle_ && task.handle_.promise().exception) std::rethrow_exception(task.handle_.promise().exception);
  }
};
inline Task::Nested Task::promise_type::await_transform(Task&& task) { return {std::move(task)}; }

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
