/*
 * Checks the colour of a frame rate: blue from 58 up, red from 12 down, and blends between them.
 */
#include "framework/scene/fps.hpp"

#include <gtest/gtest.h>

TEST(FPS, TurnsFromBlueToRed) {
  const std::pair<float, Color> cases[]{{200, {0, 0, 1}},    {58, {0, 0, 1}}, {57, {0, 0.25f, 1}}, {40, {0, 1, 0.5f}},
                                        {13, {1, 0.25f, 0}}, {12, {1, 0, 0}}, {0, {1, 0, 0}}};
  for (auto& [rate, color] : cases) EXPECT_EQ(FPS::ColorOf(rate), color) << rate;
}
