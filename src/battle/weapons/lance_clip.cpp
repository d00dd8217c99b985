/*
 * Picks the lance's clip that goes with the bearer's and works out from its frame ranges how far
 * each head is out.
 */
#include "battle/weapons/lance_clip.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>

const LanceClip& LanceClip::Of(std::string_view clip) {
  static constexpr LanceClip clips[]{
      {"idle"},
      {"atk_n1", {{{5, 25}}}},
      {"atk_n2", {{{19, 34}}}, {{{4, 18}}}},
      {"atk_n3", {{{14, 31}}}, {{{14, 33}}}},
      {"pa_n1_miss"},
      {"pa_n1_success"},
      {"pa_n2_success"},
      {"pa_n3_miss"},
      {"pa_n3_success"},
      {"pa_n4_success"},
      {"pa_n5_ed", {{{8, 25}}}},
      {"pa_n5_miss", {{{8, 22}}}},
      {"pa_n5_success", {{{0, 8}}}},
      {"pa_n6_success"},
      {"pa_n7"},
      {"pa_n8"},
      {"pa_n9",
       {{{11, 22}, {29, 39}, {58, 67}, {84, 95}, {108, 124}}},
       {{{17, 29}, {46, 56}, {67, 81}, {91, 103}, {115, 130}}}},
      {"pa_n10_st"},
      {"pa_n10_ed", {{{2, 25.5f}}}, {{{2, 25.5f}}}},
  };
  // The first entry whose name occurs anywhere in the bearer's clip wins, and without a match it
  // is idle, which has no spans.
  const auto found =
      std::ranges::find_if(clips, [=](const LanceClip& one) { return clip.find(one.name) != clip.npos; });
  return found == std::end(clips) ? clips[0] : *found;
}

// Half a sine wave: in a span from 5 to 25, frame 10 gives about 0.71 and frame 15 gives 1. Unused
// spans are 0 to 0 and are skipped, or frame 0 would divide by zero.
float LanceClip::Reach(bool isLeft, float seconds) const {
  const float frame = seconds * 30;
  for (const auto [from, to] : isLeft ? left : right)
    if (frame >= from && frame <= to && to > 0)
      return std::sin((frame - from) / (to - from) * std::numbers::pi_v<float>);
  return 0;
}
