/*
 * Checks that a ScratchFrame and the SafeArea object of the common frame are active in turn:
 * FrameControl(true) shows the first and hides the second, and FrameControl(false) swaps them
 * back. Global::frameSetting must be set first, because SafeArea is looked up through it.
 */
#include "framework/scene/scratch_frame.hpp"

#include <gtest/gtest.h>

#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "engine/engine.hpp"

TEST(ScratchFrameTest, TakesThePlaceOfTheCommonFrame) {
  Engine engine;
  Screen::Size(2400, 1080);
  Global::frameSetting = SceneObject::New("Frame")->Add<FrameSetting>();
  SceneObject* common = Global::frameSetting->object->Find("SafeArea");
  auto* frame = SceneObject::New("Scratch")->Add<ScratchFrame>();
  engine.Frame(0);
  EXPECT_NEAR(frame->NormalFrame.R->object->localScale.x, -231.11f, 0.01f);
  frame->FrameControl(true);
  EXPECT_TRUE(frame->NormalFrame.R->object->IsActive());
  EXPECT_FALSE(common->IsActive());
  frame->FrameControl(false);
  EXPECT_FALSE(frame->NormalFrame.R->object->IsActive());
  EXPECT_TRUE(common->IsActive());
}
