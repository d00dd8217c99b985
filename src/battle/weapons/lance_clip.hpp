#pragma once
#include <array>
#include <string_view>

// A wired lance has clips of its own, which go with its bearer's. They say when its heads are out on their wires.
struct LanceClip {
  struct Span {
    float from, to;  // 30 frames a second
  };
  std::string_view name;
  std::array<Span, 5> right{}, left{};

  static const LanceClip& Of(std::string_view clip);  // of the bearer
  float Reach(bool isLeft, float seconds) const;      // from 0, in the hand, to 1 and back
};
