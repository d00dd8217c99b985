/*
 * Checks how a gauge turns a value and its maximum into the cut of a sprite, and how a progress
 * bar drives such a gauge and reports to the scene. A test sets values, lets the engine run where
 * time matters, and reads back corners, texture edges and texts. The table cases run in order on
 * one object, so what a row leaves behind matters to the next.
 */
#include "ui/ui_meter.hpp"

#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "engine/text_mesh.hpp"
#include "framework/scene/scene.hpp"
#include "ui/ui_progress_bar.hpp"

using testing::ElementsAre;

namespace {
struct MeterTest : testing::Test {
  Engine engine;
  IrregularAtlasSprite* sprite = SceneObject::New("Meter")->Add<IrregularAtlasSprite>();
};
}  // namespace

TEST_F(MeterTest, ShowsTheShareOfItsMaximum) {
  auto* meter = sprite->object->Add<UIMeter>();
  // Both right corners keep a quarter of their own distance from the left edge at -0.5: the top
  // one goes from 0.5 to -0.5 + 0.25 * 1 = -0.25, the bottom one from 0.3 to -0.5 + 0.25 * 0.8 =
  // -0.3.
  sprite->VertsRightBottom.x = 0.3f;  // a slanted end
  meter->StartMeter(200, 50);
  EXPECT_EQ(meter->LatestValueRecord, 50);
  EXPECT_FLOAT_EQ(sprite->texRightU, 0.25f);
  EXPECT_FLOAT_EQ(sprite->VertsRightTop.x, -0.25f);
  EXPECT_FLOAT_EQ(sprite->VertsRightBottom.x, -0.3f);
  // A maximum of 0 counts as full. The picture stays between 0 and 1, while GetOldMeter() still
  // gives the raw 130 or -5.
  struct {
    float max, current, seen;
  } cases[] = {{200, 100, 0.5f}, {100, 100, 1}, {100, 130, 1}, {0, 0, 1}, {100, -5, 0}, {100, 0, 0}};
  for (auto& [max, current, seen] : cases) {
    meter->SetMeterMax(max);
    meter->SetMeterCurrent(current);
    engine.Frame(0.1f);
    EXPECT_FLOAT_EQ(sprite->texRightU, seen) << current << " of " << max;
    EXPECT_EQ(meter->GetOldMeter(), current);
  }
  meter->StartMeter(100, 100);
  engine.Frame(0.1f);
  meter->SetMeterCurrent(20);
  engine.Frame(0.1f);
  EXPECT_GT(meter->Trail(), 0.9f) << "what is lost can be seen for a while";
  for (int i = 0; i < 20; ++i) engine.Frame(0.1f);
  EXPECT_FLOAT_EQ(meter->Trail(), 0.2f);
  meter->StartMeter(10, 5);  // is not shortened twice
  EXPECT_FLOAT_EQ(sprite->texRightU, 0.5f);
  // 5 + 7 is held at the maximum of 10, then 10 - 12 at 0.
  meter->AddCurrentMeter(7);
  EXPECT_EQ(meter->GetCurrentMeter(), 10);
  meter->RemoveCurrentMeter(12);
  EXPECT_EQ(meter->GetCurrentMeter(), 0);
}

TEST_F(MeterTest, AVerticalOneGrowsUpwards) {
  auto* meter = sprite->object->Add<UIMeterVertical>();
  meter->StartMeter(100, 0);
  meter->Run(meter->CoExtend(1, 60));
  engine.Frame(0.5f);
  EXPECT_FLOAT_EQ(meter->GetCurrentMeter(), 30);
  for (int i = 0; i < 2; ++i) engine.Frame(0.5f);
  // The rise has ended at 60 of 100. V counts from the top, hence 1 - 0.6 = 0.4, while the corner
  // sits at -0.5 + 0.6 = 0.1.
  EXPECT_FLOAT_EQ(sprite->texTopV, 0.4f);
  EXPECT_FLOAT_EQ(sprite->VertsRightTop.y, 0.1f);
  EXPECT_FLOAT_EQ(sprite->VertsRightTop.x, 0.5f);
}

TEST_F(MeterTest, DoesNotRepeatTheTextBesideIt) {
  SceneObject* group = SceneObject::New("Points");
  auto* meter = SceneObject::New("Meter", group)->Add<UIMeter>();
  auto* text = SceneObject::New("Text", group)->Add<TextMesh>();
  meter->StartMeter(50, 5);
  EXPECT_EQ(meter->ShownText(), "5/50");
  text->text = "5/50";
  EXPECT_EQ(meter->ShownText(), "");
}

TEST(ProgressBarTest, TellsTheSceneAboutItsEnds) {
  Engine engine;
  auto* scene = SceneObject::New("Scene")->Add<Scene>();
  auto* bar = SceneObject::New("Progress")->Add<UIProgressBar>();
  // The last row repeats the 0 that -4 was held to, and a position that stays the same sends no
  // second message.
  struct {
    int position, max, shown;
    float part;
    const char* message;
  } cases[] = {
      {0, 0, 0, 0, "UIDialogGaugeFull"},    {3, 10, 3, 0.3f, ""},
      {0, 10, 0, 0, "UIDialogGaugeEmpty"},  {12, 10, 10, 1, "UIDialogGaugeFull"},
      {-4, 10, 0, 0, "UIDialogGaugeEmpty"}, {0, 10, 0, 0, ""},
  };
  for (auto& [position, max, shown, part, message] : cases) {
    scene->messages.clear();
    bar->SetPos(position, max);
    EXPECT_EQ(bar->GetPos(), shown);
    EXPECT_FLOAT_EQ(bar->gauge->GetCurrentMeter(), part);
    EXPECT_EQ(scene->messages.empty() ? "" : scene->messages[0].text, message);
  }
  bar->SetPos2(42, 1000);
  EXPECT_EQ(bar->progressText2->text, "00042 / 01000");
  bar->SetText("読み込み中");  // five characters
  EXPECT_FLOAT_EQ(bar->progressAnimation->localPosition.x, -60.5f);
}
