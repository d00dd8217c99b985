/*
 * Runs small scenes through the real engine and checks where Layout::Arrange puts their parts:
 * whether controls can be pressed, letters stay large enough and lists fit at many window sizes.
 * The scenes mostly declare parts without coordinates; the fixture registers them, loads Shop and
 * runs a frame. A test may load another scene, which needs a frame before Scene::scene is cast to
 * its type. After a change of the screen or of a text, frames of the driver or a direct call of
 * Layout::Arrange must follow before places are read.
 */
#include "drawing/layout.hpp"

#include <gtest/gtest.h>
#include <set>

#include "app/application_tables.hpp"
#include "base/log.hpp"
#include "base/text.hpp"
#include "definitions/global.hpp"
#include "drawing/theme.hpp"
#include "engine/application.hpp"
#include "engine/engine.hpp"
#include "engine/input.hpp"
#include "engine/scenes.hpp"
#include "engine/text_mesh.hpp"
#include "engine/texture.hpp"
#include "framework/scene/scene.hpp"
#include "support/screen_driver.hpp"
#include "support/temporary_folder.hpp"
#include "ui/dialog/scroll_area.hpp"
#include "ui/floating.hpp"
#include "ui/lists/item_picture.hpp"
#include "ui/lists/marks.hpp"
#include "ui/lobby_guide.hpp"
#include "ui/motion/possession.hpp"
#include "ui/screen_anchor.hpp"
#include "ui/ui_common_button.hpp"

namespace {
struct Row : Component {
  Child<UICommonButton> buy{this, "Buy"};
};

// Declares its parts and says nothing about their places.
struct Shop : Scene {
  Child<SceneObject> header{world2D, "Header"}, footer{world2D, "Footer"};
  Child<LobbyGuide> guide{header, "Guide"};
  Children<UICommonButton> purses{header, "Purse", 14};  // more than a narrow screen has room for in a line
  Child<UICommonButton> help{header, "Help"}, back{footer, "Back"};
  Children<UICommonButton> offers{world2D, "Offer", 30};
  ScrollArea list{world2D, "List"};
  // Hears of a press anywhere, so its name is expected beside that of the control.
  Child<UIButton> everywhere{world2D, "UIScreenTouch"};
  Child<ScreenAnchor> corner{world2D, "Corner",
                             [](ScreenAnchor& anchor) { anchor.anchorPoint = ScreenAnchor::ANCHOR_POINT::TOP_RIGHT; }};
  Child<UICommonButton> map{corner, "Map"};
  // What stands below it keeps the place that code gives it, as CallStart does with damage.
  Child<Floating> free{world2D, "Free"};
  Child<UICommonButton> damage{free, "Damage"};
  std::set<std::string> pressed;

  void CallStart() override {
    guide->SetGuideMessageDirect("Welcome!");
    // Twenty rows of 60 are 1200 units high, six times the 200 set for the viewport below, so the
    // last rows begin out of sight.
    for (int i = 0; i < 20; ++i) {
      Row* row = SceneObject::New("Row" + std::to_string(i), list.table->object)->Add<Row>();
      list.table->Add({row->object, {800, 60}});
    }
    list.viewport->ScrollRange = {800, 200};
    damage->object->localPosition = {300, 200, 0};
  }
  // Gathers what was pressed until Press empties the set again.
  void CallMessage(const std::string& message, const Any&) override { pressed.insert(message); }
};

// Two lists and the card of an item.
struct Bag : Scene {
  Child<CMotion::Possession> window{world2D, "Window", CMotion::Ghosts({{CMotion::GhostID::WindowOpen}})};
  ScrollArea weapons{window, "Weapons"}, figures{window, "Figures"};
  Child<SceneObject> card{world2D, "Card"};
  Child<TextMesh> name{card, "Name"};
  Child<ItemPicture> picture{card, "Picture"};
  Child<Belt> isNew{card, "New", Says("New")};

  void CallStart() override {
    isNew->object->SetActive(true);
    for (auto* list : {&weapons, &figures}) {
      for (int i = 0; i < 6; ++i) {
        SceneObject* row = SceneObject::New("Row", list->table->object);
        // The first name is shorter than the others. If each row were laid out by itself, the
        // class of the first would stand further left than the rest.
        SceneObject::New("Name", row)->Add<TextMesh>()->text = i == 0 ? "Axe" : "Long Rifle";
        SceneObject::New("Class", row)->Add<TextMesh>()->text = "Ranger";
        list->table->Add({row, {400, 60}});
      }
      list->viewport->ScrollRange = {400, 400};
    }
    name->text = "Long Rifle";
  }
};

// A list of long rows below more than there is height for.
struct Crowd : Scene {
  Child<CMotion::Possession> window{world2D, "Window", CMotion::Ghosts({{CMotion::GhostID::WindowOpen}})};
  Children<TextMesh> titles{window, "Title", 12};
  ScrollArea list{window, "List"};

  void CallStart() override {
    for (auto& title : titles) title->text = "Who fights at your side today is with you until the boss has fallen";
    for (int i = 0; i < 6; ++i) {
      SceneObject* row = SceneObject::New("Row", list.table->object);
      // Ten texts side by side press on the width, while the twelve titles press on the height.
      for (int k = 0; k < 10; ++k) SceneObject::New("Word", row)->Add<TextMesh>()->text = "Long Rifle";
      list.table->Add({row, {800, 60}});
    }
    list.viewport->ScrollRange = {800, 400};
  }
};

// A long line above a card.
struct Album : Scene {
  ScrollArea list{world2D, "List"};

  void CallStart() override {
    // The line has to break its 20 words. The card is four times as high and has only 3, and must
    // not be treated like the line.
    for (auto& [name, words, height] : {std::tuple{"Line", 20, 50.0f}, {"Card", 3, 200.0f}}) {
      SceneObject* row = SceneObject::New(name, list.table->object);
      for (int i = 0; i < words; ++i) SceneObject::New("Word", row)->Add<TextMesh>()->text = "Long Rifle";
      list.table->Add({row, {800, height}});
    }
  }
};

struct Gate : Scene {
  Child<SceneObject> header{world2D, "Header"};
  Child<LobbyGuide> guide{header, "Guide"};
  Children<UICommonButton> purses{header, "Purse", 6};
};

struct LayoutTest : testing::Test {
  // Stands before the engine, which takes the path when it is built; being destroyed in reverse
  // order, the folder also outlives it.
  TemporaryFolder folder;
  Engine engine{{.dataFolder = folder.path}};
  ScreenDriver driver;

  LayoutTest() {
    Scenes::Register(Shape<Shop>("Shop"));
    Scenes::Register(Shape<Bag>("Bag"));
    Scenes::Register(Shape<Gate>("Gate"));
    Scenes::Register(Shape<Crowd>("Crowd"));
    Scenes::Register(Shape<Album>("Album"));
    RegisterScenesAndTemplates();
    Scenes::Load("Shop");
    // The tests cast Scene::scene to Shop at once, so the loaded scene has to be in place by then.
    driver.Frame();
    driver.patience = 1;
  }
  // Returns the messages of this press alone. The cast throws while another scene is loaded, so
  // tests that load one cannot use it.
  std::set<std::string> Press(std::string_view control) {
    dynamic_cast<Shop&>(*Scene::scene).pressed.clear();
    driver.Press(control);
    return dynamic_cast<Shop&>(*Scene::scene).pressed;
  }
};
}  // namespace

TEST_F(LayoutTest, EveryPartIsTouchedAlone) {
  for (auto [width, height] : {std::pair{1280, 720}, {2400, 1080}, {1024, 768}}) {
    Screen::Size(width, height);
    // Gives the layout time to follow the new size before controls are looked for.
    driver.Wait(0.5f);
    // Row0/Buy is a path, but its button reports only Buy. Without a slash, find gives npos, and
    // npos + 1 wraps round to 0, so the whole name is kept.
    for (std::string control : {"Help", "Purse0", "Purse13", "Back", "Offer0", "Offer29", "Map", "Row0/Buy"})
      EXPECT_EQ(Press(control), (std::set<std::string>{control.substr(control.find('/') + 1), "UIScreenTouch"}))
          << width;
    EXPECT_THROW(Press("Row19/Buy"), StepFailed);  // scrolled away
  }
}

TEST_F(LayoutTest, ListsWithoutRowsFitIntoAnyWindow) {
  auto& shop = dynamic_cast<Shop&>(*Scene::scene);
  // Calls the layout directly, without frames between, for sizes from a single pixel to very high
  // and very wide.
  const auto arrange = [] {
    for (auto [width, height] : {std::pair{1, 1}, {320, 200}, {300, 900}, {3000, 500}}) {
      Screen::Size(width, height);
      Layout::Arrange();
    }
  };
  // A list can be empty in two ways: its rows are in the table but inactive, or the table has
  // none. Neither leaves a size that others could be measured by.
  for (auto& entry : shop.list.table->GetObject()) entry.TableObject->SetActive(false);
  arrange();
  shop.list.table->RemoveAll();
  arrange();
  Screen::Size(1280, 720);
  // After all those sizes an ordinary one must still give controls that can be pressed.
  EXPECT_EQ(Press("Back").count("Back"), 1u);
}

TEST_F(LayoutTest, AListGivesUpHeightBeforeLettersGetTooSmall) {
  auto& shop = dynamic_cast<Shop&>(*Scene::scene);
  UIScroll& list = *shop.list.viewport;
  // Asks for far more height than before. A list can give some up because it scrolls, while
  // smaller letters would be lost to the reader.
  list.ScrollRange.y = 900;
  Layout::Arrange();
  EXPECT_LT(list.Window().y, 900);
  EXPECT_GT(list.Window().y, 100);
  // Pixels for one unit of the layout: the screen spans 2 in world space, so the length of a unit
  // is multiplied by half the height. At 720 pixels a unit of 1/320 would be 1.125 pixels.
  const float unit = shop.offers[0]->object->LocalToWorld().Direction(Up).y * static_cast<float>(Screen::Height()) / 2;
  EXPECT_GE(unit * Theme::LetterHeight, Theme::SmallestLetters(Screen::Height()));
  // Without scrolling to the end, the last row would lie outside the window and the press would
  // fail.
  list.ResetScrollEnd();
  EXPECT_EQ(Press("Row19/Buy").count("Buy"), 1u) << "the last row can still be reached";
}

// The window gets smaller for its height, which leaves room beside it.
TEST_F(LayoutTest, LongRowsKeepTheirLettersWhereAWindowIsTooHigh) {
  Screen::Size(960, 540);
  Scenes::Load("Crowd");
  driver.Frame();
  Layout::Arrange();
  // The rows are all alike, so one word stands for the rest.
  const SceneObject* word = dynamic_cast<Crowd&>(*Scene::scene).list.table->object->Find("Row")->Find("Word");
  const float letters = word->LocalToWorld().Direction(Up).y * Theme::LetterHeight * 540 / 2;
  EXPECT_GE(letters, Theme::SmallestLetters(540));
}

TEST_F(LayoutTest, CardsStayCardsWhereLinesOfTheirListBreak) {
  Scenes::Load("Album");
  driver.Frame();
  Layout::Arrange();
  const auto& words = dynamic_cast<Album&>(*Scene::scene).list.table->object->Find("Card")->Children();
  // A higher y is further up: the second word stands below the first, as on a card, and not beside
  // it.
  EXPECT_GT(words[0]->Position().y, words[1]->Position().y);
}

TEST_F(LayoutTest, ATallWindowShowsAsMuchOfAListAsItsPictureHasRoomFor) {
  UIScroll& list = *dynamic_cast<Shop&>(*Scene::scene).list.viewport;
  list.ScrollRange.y = 900;
  float shown[2]{};
  // The width stays at 720, so only the height differs. Although the screen gains 800 pixels, the
  // height shown of the list may change by no more than 5 units.
  for (const int tall : {0, 1}) {
    Screen::Size(720, tall ? 1280 : 480);
    driver.Wait(0.5f);
    Layout::Arrange();
    shown[tall] = list.Window().y;
  }
  EXPECT_NEAR(shown[1], shown[0], 5);
}

TEST_F(LayoutTest, LongHelpBreaksBesideTheFiguresOfTheHeader) {
  Scenes::Load("Gate");
  driver.Frame();
  auto& gate = dynamic_cast<Gate&>(*Scene::scene);
  // The short message gives the measure. The long one has to take a second line without raising
  // the header by more than 5 units or moving the purses aside.
  gate.guide->SetGuideMessageDirect("Open");
  Layout::Arrange();
  const float height = gate.header->Arranged().size.y;
  const Vec3 first = gate.purses[0]->object->Position();
  gate.guide->SetGuideMessageDirect("Touch a quest to see what is known of it, and again to take it.");
  Layout::Arrange();
  EXPECT_EQ(LineCount(gate.guide->GuideText->object->Arranged().text), 2);
  EXPECT_NEAR(gate.header->Arranged().size.y, height, 5);
  EXPECT_NEAR(gate.purses[0]->object->Position().x, first.x, 1e-3f);
}

TEST_F(LayoutTest, ListsOfAWindowStandSideBySide) {
  Scenes::Load("Bag");
  driver.Frame();
  Layout::Arrange();
  auto& bag = dynamic_cast<Bag&>(*Scene::scene);
  const Vec3 left = bag.weapons.viewport->object->Position(), right = bag.figures.viewport->object->Position();
  EXPECT_GT(right.x, left.x);
  EXPECT_FLOAT_EQ(right.y, left.y);
  const auto& rows = bag.weapons.table->GetObject();
  // Row 0 is an Axe and row 1 a Long Rifle, so an equal x can only come from a shared column.
  const auto classOf = [&rows](int row) { return rows[row].TableObject->Find("Class")->Position(); };
  EXPECT_FLOAT_EQ(classOf(0).x, classOf(1).x) << "what belongs together stands in a column";
  EXPECT_EQ(bag.picture->icon->object->Arranged().picture, "Long Rifle") << "the card tells what the picture shows";
  EXPECT_TRUE(bag.window->object->Arranged().isPanel);
  EXPECT_FALSE(bag.isNew->object->Arranged().isPanel) << "it would hide the card";
}

TEST_F(LayoutTest, LeavesAloneWhatCodePlaces) {
  auto& shop = dynamic_cast<Shop&>(*Scene::scene);
  // The layout has already placed this button. Once code moves it, the next Arrange has to notice
  // and keep its hands off.
  shop.offers[0]->object->localPosition = {7, 8, 9};
  Layout::Arrange();
  EXPECT_EQ(shop.offers[0]->object->localPosition, (Vec3{7, 8, 9}));
  Vec3 place = shop.damage->object->Position();
  // CallStart put damage at 300, 200. The layout is 640 units high here and the screen spans 2, so
  // a unit is 1/320.
  EXPECT_NEAR(place.x, 300 / 320.0f, 0.001f);
  EXPECT_NEAR(place.y, 200 / 320.0f, 0.001f);
  // Both buttons now share one place. The later one lies on top, so it can still be pressed.
  shop.offers[1]->object->localPosition = shop.offers[0]->object->localPosition;
  EXPECT_NO_THROW(Press("Offer1"));
}

// A window at an edge had closed behind a question. Its sizes were infinite, and drawing them ended the client.
TEST_F(LayoutTest, NothingIsLeftOfAWindowThatHasClosed) {
  SceneObject* window = SceneObject::New("Window", dynamic_cast<Shop&>(*Scene::scene).world2D);
  auto* edge = SceneObject::New("Edge", window)->Add<ScreenAnchor>();
  edge->anchorPoint = ScreenAnchor::ANCHOR_POINT::BOTTOM_CENTER;
  auto* choice = SceneObject::New("Choice", edge->object)->Add<UICommonButton>();
  driver.Frame();
  // The window is laid out once while open and then shrinks to nothing, so the anchor has to find
  // its place below a parent without size. The result must be exactly 0: infinity or NaN would
  // fail the comparison.
  window->localScale = {};
  driver.Frame();
  EXPECT_EQ(choice->object->LocalToWorld().Direction(Up).y, 0);
}

// Some desktops make windows narrower than they allow, and the screen follows a frame later.
TEST_F(LayoutTest, AWindowMayBeTooNarrowForAnything) {
  driver.Frame();
  // No frame follows the new size, so Arrange meets it directly.
  Screen::Size(10, 900);
  EXPECT_NO_THROW(Layout::Arrange());
}

TEST_F(LayoutTest, TheDriverTellsWhatLiesOverAControl) {
  auto& shop = dynamic_cast<Shop&>(*Scene::scene);
  // Puts Offer1 over Offer0 after each layout. Moved only once before the press, it might not be
  // there when the driver looks.
  driver.arrange = [&] {
    Layout::Arrange();
    shop.offers[1]->object->Position(shop.offers[0]->object->Position());
  };
  try {
    driver.Press("Offer0");
    // Reached only where the press went through in spite of the cover.
    FAIL();
  } catch (const StepFailed& failure) {
    EXPECT_STREQ(failure.what(), "Offer0 lies under Offer1");
  }
}

TEST_F(LayoutTest, APictureTellsWhatNobodyCanRead) {
  auto& shop = dynamic_cast<Shop&>(*Scene::scene);
  auto* note = SceneObject::New("Note", shop.footer)->Add<TextMesh>();
  // Half the scale makes the letters small enough for the picture command to report them.
  note->object->localScale = {0.5f, 0.5f, 1};
  note->text = "Only today";
  std::string faults;
  LogErrorsTo([&](std::string_view text) { faults += text; });
  driver.Run("picture " + (folder.path / "shop.png").string());
  // The callback writes into a local string, so it has to go before the test ends.
  LogErrorsTo(nullptr);
  EXPECT_NE(faults.find("\"Only today\" has letters of 11 pixels"), faults.npos) << faults;
}

// Somebody has pasted too much.
TEST_F(LayoutTest, AWordWithoutEndLeavesOthersTheirRoom) {
  auto& shop = dynamic_cast<Shop&>(*Scene::scene);
  // Without a blank there is no place to break the line, so its width cannot be brought down by
  // wrapping between words.
  const std::string endless(5000, 'W');
  SceneObject::New("Note", shop.world2D)->Add<TextMesh>()->text = endless;
  EXPECT_EQ(Press("Offer0").count("Offer0"), 1u);
  ScreenKeyboard::Open({});
  ScreenKeyboard::Text(endless);
  driver.Run("picture " + (folder.path / "shop.png").string());  // which took a minute
  // The keyboard is reached through static calls, so its text could otherwise outlast this test.
  ScreenKeyboard::Close();
}
