#pragma once
#include <gtest/gtest.h>
#include <memory>
#include <sanitizer/allocator_interface.h>
#include <utility>

// Counts what is allocated from here on: code that runs in every frame needs none.
//   Allocations allocations;
//   Frames(60);
//   EXPECT_EQ(allocations.Stop(), 0);
class Allocations {
 public:
  Allocations() {
    [[maybe_unused]] static const int installed = __sanitizer_install_malloc_and_free_hooks(
        [](const volatile void*, std::size_t) { count_ += isCounting_; }, [](const volatile void*) {});
    isCounting_ = true;
    const auto proof = std::make_unique<int>();
    EXPECT_EQ(std::exchange(count_, 0), 1) << "nothing is counted";
  }
  int Stop() {
    isCounting_ = false;
    return std::exchange(count_, 0);
  }

 private:
  static inline int count_ = 0;
  static inline bool isCounting_ = false;
};
