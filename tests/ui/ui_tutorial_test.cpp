/*
 * Checks the tutorial guide with its pages and cursors, the tutorial photo and the picture of the
 * speaker. The guide tests fill param, hand it to Setup() and compare the places of the cursors.
 * Taps turn the pages, and engine frames let the time pass that has to lie between two taps.
 */
#include <gmock/gmock.h>

#include "definitions/macro.hpp"
#include "engine/application.hpp"
#include "engine/engine.hpp"
#include "ui/dialog/tutorial_dialogs.hpp"
#include "ui/ui_tutorial_miravel.hpp"
#include "ui/ui_tutorial_photo.hpp"

using testing::ElementsAre;

namespace {
struct GuideTest : testing::Test {
  GuideTest() { Screen::Size(1280, 640); }

  // Places of the cursors that are seen, in the layout.
  std::vector<Vec3> Cursors() {
    // World positions are brought back into the space of World2D, so the expected values do not
    // depend on how that object is scaled or placed.
    std::vector<Vec3> places;
    for (auto* cursor : guide->object->GetAllBelow<UITutorialGuideCursor>())
      places.push_back(world->LocalToWorld().Inverse().Point(cursor->object->Position()));
    return places;
  }

  Engine engine;
  SceneObject* world = SceneObject::New("World2D");
  UITutorialGuide* guide = SceneObject::New("Guide", world)->Add<UITutorialGuide>();
  DialogManager::TutorialGuide param;
};
}  // namespace

TEST_F(GuideTest, CursorsAppearWithTheirPage) {
  param.Explains = {"1", "1\n2\n3\n4\n5", "1"};
  param.Positions = {{100, 50, 7}, {0, 0, 0}};
  param.ShapeScales = {{30, 20, 1}};  // one is missing
  // Pages count from 1 here: the cursors are absent on the first and come with the tap that leads
  // to the second.
  param.ViewStartPage = 2;
  param.PosType = UITutorialGuideWindow::PositionType::low;
  guide->Setup(param, false);
  auto& window = *guide->guideWindow;
  const SceneObject& frame = *window.windowSprite->object;
  float height = frame.localScale.y;
  EXPECT_EQ(window.object->localPosition.y, -160);
  EXPECT_TRUE(guide->fadeMask->IsActive());
  EXPECT_THAT(Cursors(), ElementsAre());
  guide->TapGuideEvent();
  // The z of 7 is dropped, and the cursor without a shape scale appears all the same.
  EXPECT_THAT(Cursors(), ElementsAre(Vec3{100, 50, 0}, Vec3()));
  // Five lines make the frame 60 higher than one line does. Its centre goes down by half of that,
  // 30, which keeps the upper edge in place.
  EXPECT_EQ(frame.localScale.y, height + 60);
  EXPECT_EQ(frame.localPosition.y, -30);
  engine.Frame(0.1f);
  guide->TapGuideEvent();  // too early
  EXPECT_TRUE(guide->IsExist());
  // 0.1 s after the last turn a tap is ignored, at 0.25 s it counts. It leads to the third page,
  // and as none follows, IsExist() is false.
  engine.Frame(0.15f);
  guide->TapGuideEvent();
  EXPECT_FALSE(guide->IsExist());
  EXPECT_EQ(frame.localScale.y, height);
  guide->Clear();
  EXPECT_THAT(Cursors(), ElementsAre());
}

TEST_F(GuideTest, CursorsAloneLeaveTheScreenFree) {
  SceneObject* button = SceneObject::New("Button", world);
  button->localPosition = {-600, 300, 5};
  // A null target gets no cursor. The other one takes x and y from the button, but its z is -1100
  // instead of 5. The start page of 3 does not hold it back here.
  param.Targets = {button, nullptr};
  param.ViewStartPage = 3;
  guide->Setup(param, true);
  EXPECT_FALSE(guide->fadeMask->IsActive());
  EXPECT_FALSE(guide->guideWindow->object->IsActive());
  EXPECT_THAT(Cursors(), ElementsAre(Vec3{-600, 300, -1100}));
}

TEST_F(GuideTest, CursorsFollowTheEdgesOfTheScreen) {
  param.Positions = {{-400, 300, 0}, {-300, 300, 0}};
  param.AnchorPoint = ScreenAnchor::ANCHOR_POINT::TOP_LEFT;
  guide->Setup(param, false);  // the screen is wider than the layout by 160 units on each side
  // The layout is 960 wide, so (1280 - 960) / 2 = 160 and -400 becomes -560. The height is the
  // same in both, so y stays.
  EXPECT_THAT(Cursors(), ElementsAre(Vec3{-560, 300, 0}, Vec3{-460, 300, 0}));
}

TEST(TutorialPhotoTest, ShowsWhatThereIs) {
  Engine engine;
  Texture texture("wh_11", 1024, 1024);
  auto* photo = SceneObject::New("Photo")->Add<UITutorialPhoto>();
  photo->SetPhoto(&texture);
  // Neither this index nor a null texture replaces the photo. In the later call with 0 the integer
  // overload wins, because an exact match beats the conversion to a null pointer.
  photo->SetPhoto(5);
  photo->SetPhoto(nullptr);
  EXPECT_EQ(photo->renderer->material.mainTexture, &texture);
  EXPECT_EQ(photo->texBottom, 640);
  photo->SetPhoto(0);
  EXPECT_EQ(photo->renderer->material.name, "tu_05_02_CharaCreate");
}

TEST(TutorialMiravelTest, ShowsWhoSpeaks) {
  Engine engine;
  auto* miravel = SceneObject::New("Miravel")->Add<UITutorialMiravel>();
  using enum UITutorialMiravel::TutorialFaceWindow;
  struct {
    UITutorialMiravel::TutorialFaceWindow face;
    bool isShown;
    const char* picture;
  } cases[] = {{Pella, true, "t_01_Pella"}, {Combatant, false, ""}, {Miravel, true, "t_01_mira"}, {None, false, ""}};
  for (auto& [face, isShown, picture] : cases) {
    miravel->SetIcon(face);
    EXPECT_EQ(miravel->miravelImage->object->IsActive(), isShown);
    // The name of the picture matters only while the image is shown, so hidden faces are not
    // compared.
    if (isShown) {
      EXPECT_EQ(miravel->miravelImage->atlasIdentifier, picture);
    }
  }
  miravel->Say(UITutorialMiravel::Speaker::Dortan, "Hello");
  EXPECT_EQ(miravel->balloon->guideName->text, "dortan");
  miravel->Say(UITutorialMiravel::Speaker::None, "");
  EXPECT_FALSE(miravel->balloon->object->IsActive());
}
