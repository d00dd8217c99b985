/*
 * Covers the small building blocks that keep state between calls, such as timers, flags, random
 * numbers and lots, together with easing, rounding and the one-instance component. Expected values
 * are written out, because a changed sequence or rounding would alter the game without failing
 * anywhere else. Timers, screen sizes and components need an Engine first.
 */
#include <gmock/gmock.h>

#include "definitions/accelerator_lerp.hpp"
#include "definitions/flag.hpp"
#include "definitions/macro.hpp"
#include "definitions/randomize.hpp"
#include "definitions/singleton_component.hpp"
#include "definitions/timer.hpp"
#include "engine/application.hpp"
#include "engine/engine.hpp"

using testing::ElementsAre;

TEST(Timer, CountsWhatItsKindCounts) {
  Engine engine;
  engine.Frame(0.008f);
  Typedefine::timer timer;
  Typedefine::timerFix fixed(1);
  // The step is static and shared by all fixed timers, so it is set before it is used. With a step
  // of 0 the timer stays at its start of 1.
  Typedefine::timerFix::deltaTime = 0;
  EXPECT_EQ((++timer).time, 0.008f);
  EXPECT_EQ((++fixed).time, 1);
  Typedefine::timerFix::deltaTime = 0.5f;
  EXPECT_EQ((--fixed).time, 0.5);
}

TEST(Flag, ShowsAnEdgeUntilItIsChecked) {
  // A flag that starts on has had no change yet, so it shows no edge.
  Typedefine::flag flag(true);
  EXPECT_TRUE(flag.IsOn() && !flag.IsTrg());
  flag.On();
  EXPECT_FALSE(flag.IsTrg());
  flag.Off();
  // The second Off changes nothing and must not wipe out the edge of the first.
  flag.Off();
  EXPECT_TRUE(!flag.IsOn() && flag.IsRel());
  flag.Check();
  EXPECT_FALSE(flag.IsRel());
  flag.On();
  EXPECT_TRUE(flag.IsTrg());
}

TEST(Randomize, GivesTheSameSequenceEverywhere) {
  Typedefine::randomize random(1);
  // Worked out by hand from the recurrences.
  EXPECT_EQ(random.Get(), 128212549u);
  EXPECT_EQ(random.Get(), 1125693140u);
  EXPECT_EQ(random.Range(0) + random.Range(5, 5), 0u);
  EXPECT_EQ(random.Get(), 2849326239u) << "an empty range draws nothing";
}

TEST(Lots, EmptiesAndRefillsTheBox) {
  Typedefine::randomize random(7);
  // Without any weight there is nothing to draw, which -1 tells.
  EXPECT_EQ(Typedefine::lots({0, 0, 0}).GetLots(random, true), -1);
  EXPECT_EQ(Typedefine::lots({0, 5, 0}).GetLots(random), 1);
  Typedefine::lots box({1, 2});
  // With true a drawn lot leaves the box. Braces evaluate from left to right, so the draws keep
  // their order.
  std::vector<int> drawn{box.GetLots(random, true), box.GetLots(random, true)};
  EXPECT_EQ(box.numerator.main[0] + box.numerator.main[1], 1u);
  drawn.push_back(box.GetLots(random, true));
  EXPECT_THAT(drawn, testing::UnorderedElementsAre(0, 1, 1));
  // The third draw took the last lot, and the box was filled again at once.
  EXPECT_THAT(box.numerator.main, ElementsAre(1, 2));
}

TEST(AcceleratorLerp, EasesAndFindsTheTimeBack) {
  using namespace Typedefine::AcceleratorLerp;
  EXPECT_EQ(AccelerateLerp(0, 10, 0.5, 1), 2.5);
  EXPECT_EQ(DeaccelerateLerp(0, 10, 0.5, 1), 7.5);
  EXPECT_EQ(AccelerateLerp(0, 10, 3, 2), 10);
  EXPECT_EQ(DeaccelerateLerp(0, 10, 0.5, 0), 7.5) << "no duration counts as one second";
  // The way back takes the root: 7.5 lies a quarter of the way from 10 to 0, and the root of 0.25
  // is 0.5.
  EXPECT_EQ(GetAccelerateCurrentTime(10, 0, 7.5, 1), 0.5);
  EXPECT_EQ(GetDeaccelerateCurrentTime(0, 10, 7.5, 1), 0.5);
}

TEST(Macro, ClampsAndRounds) {
  using namespace Typedefine::Macro;
  EXPECT_EQ(MINMAX(5, 1, 3), 3);
  // Where the limits are crossed, the lower one is tried first: 5 is not below 4 and falls to 3,
  // while 2 is raised to 4.
  EXPECT_EQ(MINMAX(5, 4, 3), 3);
  EXPECT_EQ(MINMAX(2, 4, 3), 4);
  EXPECT_EQ(MINMAX(std::nanf(""), 1.0f, 3.0f), 1.0f);
  EXPECT_EQ(Round(-1.5), -2);
  EXPECT_EQ(Round(2.5), 3);
  EXPECT_EQ(Round(1.125, 2), 1.13);
  EXPECT_EQ(Round(2.345, 1), 2.3);
}

TEST(Macro, FitsALayoutIntoTheScreen) {
  Engine engine;
  auto* root = SceneObject::New("World2D");
  // The tighter side decides. At 1024 x 768 that is the width: 960 / 1024 * 768 gives 720 units of
  // height. At 1000 x 2001 it would be 1920.96, and the fraction is dropped.
  struct {
    int width, height;
    float ratio, units;
  } cases[] = {{1920, 1080, 640 / 1080.0f, 640}, {1024, 768, 960 / 1024.0f, 720}, {1000, 2001, 0.96f, 1920}};
  for (auto& screen : cases) {
    Screen::Size(screen.width, screen.height);
    EXPECT_EQ(Typedefine::Macro::Ratio2D(960, 640), screen.ratio);
    Typedefine::Macro::WORLD_2D_MAT(root, 960, 640);
    EXPECT_EQ(root->localScale.y, 2 / screen.units) << screen.width;
  }
}

namespace {
struct Speaker : SingletonComponent<Speaker> {};
}  // namespace

TEST(SingletonComponent, TheFirstOneStays) {
  Engine engine;
  EXPECT_EQ(Speaker::Instance(), nullptr);
  auto* first = SceneObject::New("First")->Add<Speaker>();
  // A handle, because the second component is destroyed during the frame and a plain pointer would
  // dangle.
  Handle<Speaker> second = SceneObject::New("Second")->Add<Speaker>();
  engine.Frame(0);
  EXPECT_EQ(Speaker::Instance(), first);
  EXPECT_FALSE(second);
  first->object->DestroyNow();
  EXPECT_EQ(Speaker::Instance(), nullptr);
}
