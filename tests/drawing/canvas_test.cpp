/*
 * Paints into tiny pictures and checks single pixels or counts of them, which covers depth,
 * clipping, perspective, what lies behind the viewer, and light. Corners are given in clip space
 * with a fourth coordinate to divide by, clips and rectangles in pixels, and row 0 is the bottom
 * of the picture. Half and At are the shared tools for painting a triangle and reading a pixel.
 */
#include "drawing/canvas.hpp"

#include <algorithm>
#include <array>
#include <cmath>
#include <gtest/gtest.h>

namespace {
constexpr int FirstThree[] = {0, 1, 2};
constexpr Color Red{1, 0, 0}, Blue{0, 0, 1};

// Covers the lower left half of what is seen, at that depth.
void Half(Canvas& canvas, Color color, float depth, Canvas::Brush brush) {
  auto corner = [&](float x, float y) { return Canvas::Vertex{{x, y, depth, 1}, {}, color}; };
  canvas.Triangles(std::array{corner(-1, -1), corner(-1, 1), corner(1, -1)}, FirstThree, brush);
}
// Counts on rows of 8 pixels, so it fits only the canvases of that width.
Color32 At(const Canvas& canvas, int x, int y) { return canvas.Picture().pixels[std::size_t(y) * 8 + x]; }
}  // namespace

TEST(CanvasTest, TheNearerOneIsSeenWhicheverComesFirst) {
  for (bool isRedFirst : {true, false}) {
    Canvas canvas(8, 8);
    // Depth is compared with what the pixel already holds, so that has to be reset before the
    // first triangle.
    canvas.ClearDepth();
    Canvas::Brush brush{.clip = canvas.Area(), .depth = Canvas::Depth::TestAndWrite};
    if (isRedFirst) Half(canvas, Red, 0, brush);
    Half(canvas, Blue, 0.5f, brush);
    if (!isRedFirst) Half(canvas, Red, 0, brush);
    EXPECT_EQ(At(canvas, 1, 1), Color32::From(Red));
    EXPECT_EQ(At(canvas, 7, 7), Color32());
  }
}

TEST(CanvasTest, PaintsWithinItsClipAndItselfOnly) {
  Canvas canvas(8, 8);
  // The rectangle is far larger than the picture, and the clip of 4 by 1 pixels leaves four. The
  // triangle is held to row 0, so it does not touch them.
  canvas.Rectangle({-100, -100, 200, 200}, Red, {2, 3, 4, 1});
  Half(canvas, Blue, 0, {.clip = {0, 0, 100, 1}});
  int red = 0, blue = 0;
  for (Color32 pixel : canvas.Picture().pixels) {
    red += pixel == Color32::From(Red);
    blue += pixel == Color32::From(Blue);
  }
  EXPECT_EQ(red, 4);
  EXPECT_EQ(blue, 7);  // the diagonal passes the middle of the eighth
}

TEST(CanvasTest, NothingIsPaintedBesideThePicture) {
  Canvas canvas(8, 8);
  const Rect everywhere{-50, -50, 100, 100};
  canvas.Rectangle(everywhere, Red, everywhere);
  // A rectangle without a valid place paints nothing, so the corner checked below stays red.
  canvas.Rectangle({std::nanf(""), 0, 8, 8}, Blue, everywhere);
  canvas.Triangles(std::array{Canvas::Vertex{{-9, -9, 0, 1}, {}, Blue}, Canvas::Vertex{{9, -9, 0, 1}, {}, Blue},
                              Canvas::Vertex{{9, 9, 0, 1}, {}, Blue}},
                   FirstThree, {.clip = everywhere, .depth = Canvas::Depth::TestAndWrite});
  EXPECT_EQ(At(canvas, 0, 7), Color32::From(Red));
  EXPECT_EQ(At(canvas, 7, 0), Color32::From(Blue));
}

TEST(CanvasTest, ATextureKeepsItsShapeInTheDistance) {
  Canvas canvas(64, 1);
  Texture halves("", 2, 1);
  halves.pixels = {Color32::From(Red), Color32::From(Blue)};
  // A wall that leads away: its middle, where the colours meet, is seen after seven eighths of the way.
  std::array<Canvas::Vertex, 4> wall{{{{-1, -1, 0, 1}, {0, 0}, {}},
                                      {{-1, 1, 0, 1}, {0, 1}, {}},
                                      {{7, -7, 0, 7}, {1, 0}, {}},
                                      {{7, 7, 0, 7}, {1, 1}, {}}}};
  canvas.Triangles(wall, std::array{0, 1, 2, 1, 2, 3}, {.texture = &halves, .clip = canvas.Area()});
  auto& pixels = canvas.Picture().pixels;
  EXPECT_NEAR(std::ranges::count(pixels, Color32::From(Red)), 56, 1);
  EXPECT_NEAR(std::ranges::count(pixels, Color32::From(Blue)), 8, 1);
}

TEST(CanvasTest, CutsOffWhatLiesBehindTheViewer) {
  Canvas canvas(8, 8);
  // A floor that begins behind the viewer and ends before them.
  Canvas::Vertex left{{-2, -1, 1, 2}, {}, Red}, right{{2, -1, 1, 2}, {}, Red}, behind{{0, -1, -2, -1}, {}, Red};
  canvas.Triangles(std::array{left, behind, right}, FirstThree, {.clip = canvas.Area()});
  for (int y = 0; y < 8; ++y) EXPECT_EQ(At(canvas, 4, y), y < 2 ? Color32::From(Red) : Color32()) << y;
}

TEST(CanvasTest, LightsMakeBrighterInEitherOrder) {
  constexpr Color grey{0.5f, 0.5f, 0.5f}, lamps[]{{0.9f, 0.3f, 0, 0.8f}, {0.3f, 0.1f, 0.6f, 0.5f}};
  Color32 seen[2];
  for (int first : {0, 1}) {
    Canvas canvas(8, 8);
    canvas.Rectangle(canvas.Area(), grey, canvas.Area());
    // Light is added by its strength and so does not depend on the order. Green is 0.5 + 0.3 * 0.8
    // + 0.1 * 0.5 = 0.79, while red would reach 1.37 and stops at 1.
    for (int lamp : {first, 1 - first}) Half(canvas, lamps[lamp], 0, {.clip = canvas.Area(), .isLight = true});
    seen[first] = At(canvas, 1, 1);
  }
  EXPECT_EQ(seen[0], seen[1]);
  const Color light = seen[0].ToColor();
  EXPECT_EQ(light.r, 1);
  EXPECT_NEAR(light.g, 0.79f, 0.01f);
  EXPECT_NEAR(light.b, 0.8f, 0.01f);
}
