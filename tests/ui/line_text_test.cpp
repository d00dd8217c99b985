/*
 * Lets LineTextManager show its notices below the scene's 2D world and reads them back as LineText
 * components. A notice unfolds, rests, becomes ready to close and folds up again, so the tests
 * step the engine by 0.05 seconds and look at it in between. While one notice is open, further
 * requests for a single notice are dropped; lists given to Tell are shown text by text.
 */
#include <gmock/gmock.h>

#include "framework/scene/scene.hpp"
#include "net/messages/daily_order.hpp"
#include "support/game_engine.hpp"
#include "ui/line_text_manager.hpp"

using Tarvex::Common::O::DailyOrder::DailyOrderState;
using testing::ElementsAre;

namespace {
struct LineTextTest : testing::Test {
  void Wait(float seconds) {
    for (float time = 0; time < seconds; time += 0.05f) engine.Frame(0.05f);
  }
  std::vector<LineText*> Notices() { return scene->world2D->GetAllBelow<LineText>(); }

  GameEngine engine;
  Scene* scene = SceneObject::New("Scene")->Add<Scene>();
  // Needs the scene above, as members are built in the order of their declaration.
  LineTextManager* manager = scene->world2D->Add<LineTextManager>();
};
}  // namespace

TEST_F(LineTextTest, ShowsOneNoticeAtATime) {
  manager->PickupScratchBonusSendLineText("a bonus");
  manager->PickupScratchBonusSendLineText("another");
  ASSERT_EQ(Notices().size(), 1u);
  // A Handle turns empty when its object is destroyed, which the end of this test relies on.
  Handle<LineText> notice = Notices()[0];
  EXPECT_EQ(notice->textMesh->text, "a bonus");
  EXPECT_EQ(notice->object->localScale.y, 0);
  manager->LineTextClose();  // too early
  Wait(0.3f);
  EXPECT_EQ(notice->object->localScale.y, 1);
  EXPECT_TRUE(manager->GetOpenLineText());
  Wait(1);
  // At 1.3 seconds the notice has not rested long enough; at 2.8 it has. The flag just reports
  // this, and the notice stays open until LineTextClose is called.
  EXPECT_FALSE(manager->GetLineTextAutoClose());
  Wait(1.5f);
  EXPECT_TRUE(manager->GetLineTextAutoClose());
  manager->LineTextClose();
  Wait(0.3f);
  EXPECT_FALSE(notice);
  EXPECT_FALSE(manager->GetOpenLineText());
  manager->PickupScratchBonusSendLineText("another");
  EXPECT_EQ(Notices().size(), 1u);
}

TEST_F(LineTextTest, TellsOneAfterTheOtherUntilThereIsSomethingNewer) {
  const auto told = [this] {
    const auto notices = Notices();
    return notices.empty() ? std::string() : notices[0]->textMesh->text;
  };
  const auto comes = [&](const char* text) {
    // Gives up after 100 frames, about 5 seconds. An empty text stands for no notice at all.
    for (int i = 0; i < 100 && told() != text; ++i) engine.Frame(0.05f);
    return told() == text;
  };
  manager->Tell({"one", "two", "three"});
  EXPECT_TRUE(comes("one"));
  EXPECT_TRUE(comes("two"));
  manager->Tell({"four"});
  EXPECT_TRUE(comes("four"));
  EXPECT_TRUE(comes(""));
  // An empty list shows nothing and must not block the list after it.
  manager->Tell({});
  manager->Tell({"five"});
  EXPECT_TRUE(comes("five"));
}

TEST_F(LineTextTest, TellsHowFarTheDailyOrdersHaveCome) {
  std::string letters = "abcdefghijklmnopqrstuvwxyzabcdefghi";  // 35
  DailyOrderState state;
  // The line before the break is dropped from the first message, and its 33 letters stay whole.
  // The 35 letters of the third are cut to 28 and an ellipsis. The second is cut to 26, so that
  // its counter (3/5) survives behind the ellipsis; being clear, it is also yellow and has the one
  // sprite.
  state.dailyOrderProgressList = {
      {.message = "Today\n" + letters.substr(0, 33)},
      {.isClear = true, .message = letters + "(3/5)"},
      {.message = letters},
  };
  bool isOver = false;
  manager->OrderProgressLineText(state, "", [&] { isOver = true; });
  // Dropped, since a notice is open: neither the text nor the callback of the first call is
  // replaced.
  manager->OrderProgressLineText({});
  ASSERT_EQ(Notices().size(), 1u);
  EXPECT_EQ(Notices()[0]->textMesh->text, letters.substr(0, 33) + "\n<color=yellow>" + letters.substr(0, 26) +
                                              "…(3/5)</color>\n" + letters.substr(0, 28) + "…");
  EXPECT_EQ(Notices()[0]->object->GetAllBelow<AtlasSprite>().size(), 1u);
  Wait(2.5f);
  EXPECT_FALSE(isOver);
  Wait(1);
  EXPECT_TRUE(isOver);
  EXPECT_EQ(Notices().size(), 0u);
}
