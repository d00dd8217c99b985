/*
 * Owns a coroutine and runs it from one suspension to the next with each Step. It starts
 * suspended, so nothing happens before the first Step, and stepping an empty or finished one does
 * nothing. It can be moved but not copied, which leaves a single owner to destroy the frame.
 */
#pragma once
#include <coroutine>
#include <utility>

#include "base/recycled.hpp"

// An operation that its owner steps: inside the actor's frame, before the actor moves. The engine's Task runs after it.
class Sequence {
 public:
  struct promise_type {
    static void* operator new(std::size_t size) { return Recycled().allocate(size); }
    static void operator delete(void* memory, std::size_t size) { Recycled().deallocate(memory, size); }
    Sequence get_return_object() { return Sequence(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    // Stays suspended at the end, so that done() can still be asked. Otherwise the frame would
    // free itself and the destructor would destroy it again.
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { throw; }
  };

  Sequence() = default;
  explicit Sequence(std::coroutine_handle<promise_type> handle) : handle_(handle) {}
  Sequence(Sequence&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
  Sequence& operator=(Sequence&& other) noexcept {
    // The former coroutine goes to the other object and is destroyed with it, at once if that is a
    // temporary.
    std::swap(handle_, other.handle_);
    return *this;
  }
  ~Sequence() {
    if (handle_) handle_.destroy();
  }

  bool IsDone() const { return !handle_ || handle_.done(); }
  void Step() {
    if (!IsDone()) handle_.resume();
  }

 private:
  std::coroutine_handle<promise_type> handle_;
};
inline constexpr std::suspend_always NextStep;
