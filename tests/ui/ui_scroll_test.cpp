/*
 * Drives a scroll list with a simulated finger and with direct calls, and reads back its offset,
 * row positions and callbacks. The fixture builds a world, a camera and a list with a view of 400
 * by 200, and rows hang below the table. Drag() and Frames() advance the engine, because the list
 * follows the finger when a frame runs. Offsets grow as the finger goes up or, in a horizontal
 * list, to the left.
 */
#include "ui/ui_scroll.hpp"

#include <gmock/gmock.h>

#include "engine/application.hpp"
#include "engine/camera.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"
#include "framework/scene/scene.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_manager_2d.hpp"
#include "ui/ui_scroll_bar.hpp"

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

namespace {
// One pixel is one unit.
struct ScrollTest : testing::Test {
  ScrollTest() {
    Screen::Size(960, 640);
    Scene::uiManager = world->Add<UIManager2D>();
    auto* camera = world->Add<Camera>();
    camera->isOrthographic = true;
    // Half the height in units: 2 * 320 = 640 matches the 640 pixels, so finger steps and offsets
    // compare without conversion.
    camera->orthographicSize = 320;
    scroll->ScrollRange = {400, 200};
  }
  SceneObject* AddRow(Vec2 size = {100, 100}) {
    SceneObject* row = SceneObject::New("row", table->object);
    table->Add({row, size});
    return row;
  }
  void Frames(int count) {
    while (count-- > 0) engine.Frame(1 / 60.0f);
  }
  // The finger goes that way, one step a frame.
  void Drag(std::initializer_list<Vec2> steps) {
    Vec2 place{480, 320};
    InputFeed::FingerDown(0, place, scroll->object);
    for (Vec2 step : steps) {
      Frames(1);
      InputFeed::FingerMove(0, place = place + step);
    }
    // No frame runs between the last step and the lift, so the list meets both in the same frame.
    InputFeed::FingerUp(0);
    Frames(1);
  }

  // Members are built in this order: the engine exists before the first object, and the
  // constructor body can use the world and the scroll.
  Engine engine;
  SceneObject* world = SceneObject::New("World2D");
  UIScroll* scroll = SceneObject::New("Scroll", world)->Add<UIScroll>();
  ScrollTable* table = scroll->scrollTable;
};
}  // namespace

TEST_F(ScrollTest, LaysOutItsEntries) {
  using enum ScrollTable::Alignment;
  using enum ScrollTable::Arrangement;
  // Three rows of 100 with gaps of 10 take 320, and the table counts one unit more. In a view 200
  // high it can travel 321 - 200 = 121, or 60.5 either way when centred. In a view 400 wide it
  // fits, so both limits are 0.
  struct {
    ScrollTable::Arrangement arrangement;
    ScrollTable::Alignment alignment;
    Vec3 first, last;
    float from, to;  // where the table can go
  } cases[] = {
      {Vertical, LeftTop, {50, -50, 0}, {50, -270, 0}, 0, 121},
      {Vertical, CenterCenter, {0, 110.5f, 0}, {0, -109.5f, 0}, -60.5f, 60.5f},
      {Vertical, RightBottom, {-50, 271, 0}, {-50, 51, 0}, -121, 0},
      {Horizontal, LeftTop, {50, -50, 0}, {270, -50, 0}, 0, 0},
      {Horizontal, RightCenter, {-271, 0, 0}, {-51, 0, 0}, 0, 0},
  };
  SceneObject* first = AddRow();
  AddRow();
  SceneObject* last = AddRow();
  for (auto& [arrangement, alignment, firstPlace, lastPlace, from, to] : cases) {
    table->arrangement = arrangement;
    table->alignment = alignment;
    table->SetSpace({10, 10});
    auto limits = table->GetLockPosition(scroll->ScrollRange);
    EXPECT_EQ(first->localPosition, firstPlace);
    EXPECT_EQ(last->localPosition, lastPlace);
    EXPECT_EQ(limits.from, from);
    EXPECT_EQ(limits.to, to);
  }
  // A row that is already in the table is not entered a second time.
  table->Add({last, {}});
  EXPECT_EQ(table->GetCount(), 3);
}

TEST_F(ScrollTest, ALightTableMovesItsRows) {
  std::vector<std::pair<std::string, int>> calls;
  table->IsLightScroll = true;
  for (int i = 0; i < 8; ++i) AddRow({0, 0})->name = std::to_string(i);
  // Eight rows serve 10,000 items, and row r shows items that leave r when divided by 8. The
  // callback tells which row has been given which item, but is not called for the first filling.
  table->SetupLightScroll(100, 10'000, [&](SceneObject* row, int item) { calls.emplace_back(row->name, item); });
  EXPECT_THAT(calls, IsEmpty());
  auto moveTo = [&](float offset) {
    calls.clear();
    table->Offset(offset);
    return calls;
  };
  EXPECT_THAT(moveTo(200), IsEmpty());
  // Beyond 200 the first two items are out of view. One is kept as a reserve, and the row of the
  // other moves down to item 8, at -8 * 100.
  EXPECT_THAT(moveTo(201), ElementsAre(Pair("0", 8)));
  EXPECT_EQ(table->GetObject()[0].TableObject->localPosition.y, -800);
  EXPECT_THAT(moveTo(250), IsEmpty());
  EXPECT_THAT(moveTo(199), ElementsAre(Pair("0", 0)));
  // Items 10 to 17 are needed now and none of them was in use, so all eight rows change.
  EXPECT_THAT(moveTo(1150), ElementsAre(Pair("0", 16), Pair("1", 17), Pair("2", 10), Pair("3", 11), Pair("4", 12),
                                        Pair("5", 13), Pair("6", 14), Pair("7", 15)));
  EXPECT_EQ(table->tIdx(), 10);
  // The first item is held at 10,000 - 8 = 9,992, so that eight rows end with the last item.
  moveTo(999'999);
  EXPECT_EQ(table->tIdx(), 9'992);
  calls.clear();
  scroll->Reset();  // the screen fills the rows itself
  EXPECT_THAT(calls, IsEmpty());
  EXPECT_EQ(table->tIdx(), 0);
  moveTo(999'999);
  table->UpdateListSize(3);
  EXPECT_EQ(table->tIdx(), 0);
  EXPECT_FALSE(table->GetObject()[3].TableObject->IsActive());
}

TEST_F(ScrollTest, FollowsTheFingerAndCoasts) {
  for (int i = 0; i < 20; ++i) AddRow();
  auto* click = SceneObject::New("click", table->object)->Add<UIClick2D>();
  auto* disabled = SceneObject::New("disabled", table->object)->Add<UIButton>();
  disabled->Enable(false);
  Frames(1);
  // 3 units are too few for a drag. bClick is set afterwards, so that only the real drag below can
  // clear it.
  Drag({{0, 3}});
  click->bClick = true;
  EXPECT_EQ(table->Offset(), 0);  // a tap
  Drag({{0, 20}, {5, 30}, {0, 10}});
  EXPECT_FALSE(click->bClick);
  EXPECT_EQ(disabled->GetColor(), disabled->disableColor);
  EXPECT_FLOAT_EQ(table->Offset(), 60);
  // The last step was 10 and the speed keeps 0.915 of itself per frame, hence 9.15. The whole way
  // is a geometric series, 9.15 / (1 - 0.915), or about 107.6.
  Frames(1);
  EXPECT_FLOAT_EQ(table->Offset(), 60 + 9.15f);
  Frames(300);
  EXPECT_NEAR(table->Offset(), 60 + 9.15f / 0.085f, 0.2f);
  Drag({{0, 20}, {0, 30}});
  Drag({{0, 0}});  // a tap stops it
  float stopped = table->Offset();
  Frames(5);
  EXPECT_EQ(table->Offset(), stopped);
  Drag({{0, -20}, {0, -300}});
  Frames(5);
  EXPECT_EQ(table->Offset(), 0);
  EXPECT_FALSE(scroll->canMoveToStart());
  EXPECT_TRUE(scroll->canMoveToEnd());
}

// As a long press does, which opens the details of an entry in place of the list.
TEST_F(ScrollTest, IsLetGoWhileItIsHidden) {
  for (int i = 0; i < 20; ++i) AddRow();
  Frames(1);
  InputFeed::FingerDown(0, {480, 320}, scroll->object);
  Frames(1);
  // The lift comes while the list is hidden. A hold that outlived this would let the next finger,
  // also number 0 but put down elsewhere, pull the list by 100.
  scroll->object->SetActive(false);
  Frames(1);
  InputFeed::FingerUp(0);
  Frames(2);
  scroll->object->SetActive(true);
  InputFeed::FingerDown(0, {480, 500}, world);
  Frames(1);
  InputFeed::FingerMove(0, {480, 600});
  Frames(1);
  EXPECT_EQ(table->Offset(), 0);
}

TEST_F(ScrollTest, AThumbShowsAndMovesTheList) {
  for (int i = 0; i < 20; ++i) AddRow();
  SceneObject* thumb = SceneObject::New("thumb", world);
  // The height at the start is the length of the track. 200 of 2001 units would make a thumb of
  // about 40, so the least height of 50 applies, and its centre can go (400 - 50) / 2 = 175 either
  // way.
  thumb->localScale = {10, 400, 1};
  auto* bar = thumb->Add<UIScrollBar>();
  scroll->scrollBarV = bar;
  Frames(1);
  EXPECT_EQ(thumb->localScale.y, 50);  // a tenth would be less
  EXPECT_EQ(thumb->localPosition.y, 175);
  // The thumb centres on the finger in the middle of the track, which gives half of 1801. Later
  // the finger is at -320, but the thumb stops at -175.
  InputFeed::FingerDown(0, {480, 320}, thumb);
  Frames(1);
  EXPECT_NEAR(table->Offset(), 900.5f, 0.01f);
  InputFeed::FingerMove(0, {480, 0});
  Frames(1);
  EXPECT_EQ(table->Offset(), 1801);
  EXPECT_EQ(thumb->localPosition.y, -175);
  table->RemoveAll();
  Frames(1);
  EXPECT_FALSE(thumb->IsActive());
}

TEST_F(ScrollTest, AListOfSingleEntriesGoesFromOneToTheNext) {
  std::vector<int> seen;
  table->arrangement = ScrollTable::Arrangement::Horizontal;
  scroll->isFocusScroll = true;
  for (int i = 0; i < 3; ++i) AddRow({200, 100});
  table->forcusIndexScrollChangeCallBack = [&](int index) { seen.push_back(index); };
  Frames(1);
  Drag({{-50, 0}, {0, 0}});
  EXPECT_FALSE(table->isHold);
  // The empty steps at the end take away the speed, so distance alone decides: 90 of 200 goes
  // back, 110 goes on.
  Drag({{-90, 0}, {0, 0}, {0, 0}});  // less than half the way
  EXPECT_TRUE(table->isHold);
  Frames(16);
  EXPECT_FALSE(table->isHold);
  Drag({{-110, 0}, {0, 0}, {0, 0}});
  Frames(16);
  EXPECT_EQ(table->Offset(), 200);
  // This is 90 in all too, but the finger still moves by 10 when it lifts, and that carries the
  // list to the next entry.
  Drag({{-70, 0}, {-10, 0}, {-10, 0}});  // a flick
  Frames(16);
  EXPECT_THAT(seen, ElementsAre(0, 1, 2));
  EXPECT_FALSE(scroll->canMoveToEnd());
  scroll->ChangeScrollPositionToIndex(1);
  EXPECT_EQ(table->Offset(), 200);
}

TEST_F(ScrollTest, GoesNoFurtherThanItHasToForAnEntry) {
  for (int i = 0; i < 20; ++i) AddRow();
  Frames(1);
  for (auto [index, offset] :
       {std::pair{1, 0.0f}, {5, 400.0f}, {4, 400.0f}, {19, 1800.0f}, {18, 1800.0f}, {2, 200.0f}}) {
    // The view holds two rows. Row 5 ends at 600, so the offset becomes 600 - 200 = 400, where row
    // 4 is visible already and nothing moves. On the way back row 2 is put at the top, at 200.
    scroll->Reveal(index);
    EXPECT_EQ(table->Offset(), offset) << index;
  }
}
