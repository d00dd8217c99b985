/*
 * Checks how balloons lay themselves out for their text, how the page mark is animated, and how
 * tips change their pages. The layout tests compare positions and scales with those from before
 * the first text, while the others let the engine run for a given time and read the picture or
 * text that is shown then.
 */
#include "ui/ui_balloon.hpp"

#include <gmock/gmock.h>

#include "definitions/timer.hpp"
#include "engine/engine.hpp"
#include "ui/ui_progress_and_tips.hpp"

namespace {
// Where the parts have gone since the layout.
template <class Balloon>
struct Moved {
  Balloon* balloon = SceneObject::New("Balloon")->Add<Balloon>();
  // Read when the helper is made, after the balloon above it. The helper must therefore exist
  // before the first SetBalloon, or Growth would measure from a height that has already changed.
  float height = balloon->baseSprite[0]->object->localScale.y;

  Vec3 NameTextMark() const {
    return {balloon->guideName->object->localPosition.y, balloon->explain->object->localPosition.y,
            balloon->pageNextIconSprite->object->localPosition.y};
  }
  float Growth() const { return balloon->baseSprite[0]->object->localScale.y - height; }
};
}  // namespace

TEST(BalloonTest, GrowsWithItsLines) {
  Engine engine;
  Moved<UIBalloon> speech;
  Moved<UIRightSideBalloon> tips;
  speech.balloon->SetBalloon("Miravel", "one\ntwo\nthree");
  // The balloon grows from its middle: of the 42 units, 21 go up with the name and 21 down with
  // the mark.
  EXPECT_EQ(speech.Growth(), 42);
  EXPECT_EQ(speech.NameTextMark(), (Vec3{21, -10.5f, -21}));
  speech.balloon->SetBalloon("Miravel", "one");
  EXPECT_EQ(speech.Growth(), 0);
  EXPECT_EQ(speech.NameTextMark(), (Vec3{0, -10.5f, 0}));
  tips.balloon->SetBalloon("one\ntwo");
  EXPECT_EQ(tips.NameTextMark(), Vec3());
  tips.balloon->SetBalloon("one\ntwo\nthree");
  EXPECT_EQ(tips.Growth(), 0);
  // A third line still fits, but moves the text down by 16.5. The two lines after it make the
  // balloon 66 higher.
  EXPECT_EQ(tips.NameTextMark(), (Vec3{0, -16.5f, 0}));
  tips.balloon->SetBalloon("1\n2\n3\n4\n5");
  EXPECT_EQ(tips.Growth(), 66);
}

TEST(BalloonTest, HasThreeShapes) {
  Engine engine;
  auto* balloon = SceneObject::New("Balloon")->Add<UIBalloon>();
  auto shown = [&] {
    std::string shapes;
    for (auto& frame : balloon->baseSprite) shapes += frame->object->IsActive() ? "x" : "-";
    return shapes;
  };
  balloon->SetBalloon("Dortan", "1\n2");
  // A type past the last shape, such as 5, shows the last one. The row ends with 0 to see that the
  // way back works too.
  for (auto [type, shapes] : {std::pair{0, "x--"}, {1, "-x-"}, {2, "--x"}, {5, "--x"}, {0, "x--"}}) {
    balloon->SetBalloonType(type);
    EXPECT_EQ(shown(), shapes) << type;
  }
  float height = balloon->baseSprite[2]->object->localScale.y;
  balloon->SetBalloonType(2);
  // The name keeps its distance from the upper edge and the mark from the lower one: a height of
  // 200 would put them at 33 and -75.
  EXPECT_EQ(balloon->guideName->object->localPosition.y, height / 2 - 67);
  EXPECT_EQ(balloon->pageNextIconSprite->object->localPosition.y, 25 - height / 2);
}

TEST(BalloonTest, TheMarkGoesOnAfterItWasHidden) {
  Engine engine;
  auto* balloon = SceneObject::New("Balloon")->Add<UIBalloon>();
  auto& picture = balloon->pageNextIconSprite->atlasIdentifier;
  auto wait = [&](int quarters) {
    while (quarters-- > 0) engine.Frame(0.25f);
  };
  EXPECT_EQ(picture, "l_0002_1");
  wait(3);
  EXPECT_EQ(picture, "l_0002_4");
  wait(1);
  EXPECT_EQ(picture, "l_0002_1");
  balloon->object->SetActive(false);
  balloon->object->SetActive(true);
  wait(2);
  EXPECT_EQ(picture, "l_0002_3");
}

TEST(ProgressAndTipsTest, TurnsItsPages) {
  Engine engine;
  Typedefine::timerFix::deltaTime = 0.1f;
  auto* tips = SceneObject::New("Tips")->Add<UIProgressAndTips>();
  tips->richGuideMessage = {"first", "second"};
  tips->tipsChangeTimerSpan = 15;
  auto wait = [&](float seconds) {
    for (float time = 0; time < seconds; time += 0.1f) engine.Frame(0.1f);
  };
  auto text = [&] { return tips->uiBalloon->explain->text; };
  wait(1);
  EXPECT_EQ(text(), "first");
  tips->TurnPage();
  tips->TurnPage();  // too early
  // Had the second call counted, the first page would be back by now. The turn by hand also starts
  // the span anew: 14 seconds after it the page still stands, and 16 seconds after it the 15 are
  // over.
  wait(14);
  EXPECT_EQ(text(), "second");
  wait(2);
  EXPECT_EQ(text(), "first");
  Typedefine::timerFix::deltaTime = 0;
}
