/*
 * Turns the pages of the tutorial dialogs by touching them and checks what is shown, when they
 * close and what they leave behind. A dialog that blocks the screen changes the enabled touch
 * layers and may darken the screen, so the tests compare both with the state before. The guide
 * differs from the others: once it has been read it stays open until somebody closes it, unless it
 * is told to close by itself.
 */
#include "ui/dialog/tutorial_dialogs.hpp"

#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "state/global_system.hpp"
#include "ui/dialog_screen.hpp"
#include "ui/ui_manager_2d.hpp"

using testing::ElementsAre;

namespace {
struct TutorialDialogsTest : DialogScreen {
  // Opens the dialog and counts the touches until it has closed.
  int TouchesUntilClosed(const Ref<Pattern>& dialog, const std::string& control,
                         const std::vector<std::string>& texts) {
    bool isClosed = false;
    dialog->OnDialogCloseCallback = [&] { isClosed = true; };
    Open(dialog);
    int touches = 0;
    // Nine touches are more than any of the dialogs here needs, so one that never closes fails on
    // the count instead of hanging.
    while (!isClosed && touches < 9) {
      if (touches < static_cast<int>(texts.size())) driver.Expect(texts[touches]);
      driver.Press(control);
      ++touches;
      // Touches are ignored while a page turns, so the page has to settle before the next one.
      driver.Wait(2.5f);
    }
    // The callback refers to a local variable, and the dialog lives on and may be opened again.
    dialog->OnDialogCloseCallback = nullptr;
    return touches;
  }
  SceneObject* Part(const std::string& path) { return Scene::scene->world2D->Find(path); }

  // Taken before a dialog is opened, as the layers to be restored.
  LayerMask before = Scene::uiManager->enableLayer;
};
}  // namespace

TEST_F(TutorialDialogsTest, EveryKindShowsItsPagesAndCloses) {
  using Image = DialogManager::TutorialMiravelImage;
  auto photos = Dialog<DialogManager::Tutorial>(DialogManager::ButtonID::Tutorial);
  // The empty third page counts like the others and takes a touch of its own.
  photos->pages = {{.explain = "One"}, {.explain = "Two"}, {}};
  EXPECT_EQ(TouchesUntilClosed(photos, "UIDialogTutorialButton", {"One", "Two"}), 3);
  photos->pages.clear();
  // Without any pages there is still one touch to close the dialog.
  EXPECT_EQ(TouchesUntilClosed(photos, "UIDialogTutorialButton", {}), 1);

  auto balloon = New<DialogManager::TutorialMiravelBalloon>();
  // An empty text in the middle is a page too and isn't skipped.
  balloon->Explains = {"Hello", "", "Bye"};
  EXPECT_EQ(TouchesUntilClosed(balloon, "UIMiravelBalloonCollision", {"miravel\n  Hello", "", "Bye"}), 3);

  auto image = New<Image>();
  image->pages = {{.Explains = "Look"}, {.Explains = "Here"}};
  EXPECT_EQ(TouchesUntilClosed(image, "UIMiravelImageCollision", {"miravel\n  Look", "Here"}), 2);

  auto scene = New<DialogManager::TutorialDortanImage>();
  using enum UITutorialMiravel::Speaker;
  scene->pages = {{.Explains = "Look", .Speaker = Dortan},
                  {.Speaker = Pella, .Face = UITutorialMiravel::TutorialFaceWindow::Pella, .Explains2 = "Where?"},
                  {.Explains = "There", .isFaded = true},
                  {}};
  EXPECT_EQ(TouchesUntilClosed(scene, "UIDortanImageCollision", {"dortan\n  Look", "pella\n  Where?", "There"}), 4);

  auto guide = New<DialogManager::TutorialGuide>();
  guide->Explains = {"Press it", "Now"};
  // Without this the guide would stay open after its last page and the count would run up to nine.
  guide->IsAutoClose = true;
  EXPECT_EQ(TouchesUntilClosed(guide, "UITutorialGuideCollision", {"Press it", "Now"}), 2);
  EXPECT_EQ(Scene::uiManager->enableLayer, before);
}

TEST_F(TutorialDialogsTest, TouchesDontCountWhileAPageTurns) {
  auto balloon = New<DialogManager::TutorialMiravelBalloon>();
  balloon->Explains = {"1st", "2nd", "3rd"};
  Open(balloon);
  // All three arrive within the same moment. The first one turns the page and the others are lost,
  // so the second text stands there and not the end.
  for (int i = 0; i < 3; ++i) Scene::Message("UIMiravelBalloonCollision", std::to_string(i));
  driver.Wait(1);
  driver.Expect("2nd");
}

TEST_F(TutorialDialogsTest, TheSceneFollowsItsPages) {
  using enum DialogManager::TutorialMiravelImage::TutorialOptionImage;
  Texture forest("forest", 1024, 640), city("city", 1024, 640);
  auto image = New<DialogManager::TutorialDortanImage>();
  image->pages = {{.Explains = "1", .BgTexture = &forest},
                  {.Explains = "2", .OptionImage = Chip, .BgTexture = &forest},
                  {.Explains = "3", .OptionImage = Chip, .BgTexture = &city, .isFaded = true},
                  {.Explains = "4", .BgTexture = &forest}};
  Open(image);
  const std::string window = "TutorialDortanImage(Clone)/WindowDialog/";
  struct {
    bool hasItem;
    // The number of the background that lies in front, at z = 0. Two of them take turns, but just
    // when the picture changes: both forest pages keep number 0, the city comes on number 1, and
    // the last page returns to 0.
    int front;
    Texture* picture;
  } pages[] = {{false, 0, &forest}, {true, 0, &forest}, {true, 1, &city}, {false, 0, &forest}};
  for (auto& [hasItem, front, picture] : pages) {
    SCOPED_TRACE(&hasItem);
    const SceneObject& background = *Part(window + "Background" + std::to_string(front));
    EXPECT_EQ(Part(window + "Item")->IsActive(), hasItem);
    EXPECT_EQ(background.localPosition.z, 0);
    EXPECT_EQ(background.Get<Sprite>()->renderer->material.mainTexture, picture);
    driver.Press("UIDortanImageCollision");
    driver.Wait(2.5f);
  }
  EXPECT_FALSE(Dialogs().IsOpen());
  EXPECT_FALSE(Global::fade->IsMaskActived());
}

TEST_F(TutorialDialogsTest, AGuideLeavesTheScreenToThePlayer) {
  bool isClosed = false, isRead = false;
  auto guide = New<DialogManager::TutorialGuide>();
  // A guide that points somewhere but has no text leaves the touch layers as they are, so the
  // player can go on playing.
  guide->Positions = {{0, 0, 0}};
  guide->OnDialogCloseCallback = [&] { isClosed = true; };
  guide->OnPageEndCallback = [&] { isRead = true; };
  Open(guide);
  driver.Wait(0.1f);
  EXPECT_EQ(Scene::uiManager->enableLayer, before);
  Dialogs().CloseTutorialGuide();
  driver.Wait(0.1f);
  EXPECT_TRUE(isClosed);

  guide->Explains = {"Press it"};
  Open(guide);
  EXPECT_NE(Scene::uiManager->enableLayer, before);
  driver.Press("UITutorialGuideCollision");
  // With a text the layers are blocked until it has been read. Then the guide hands them back and
  // reports the end of its pages, but remains open.
  EXPECT_EQ(Scene::uiManager->enableLayer, before);
  EXPECT_TRUE(isRead);
  EXPECT_TRUE(Dialogs().IsOpen());
  Dialogs().CloseTutorialGuide();
  driver.ExpectGone("Press it");
  Dialogs().CloseTutorialGuide();  // there is none any more
  EXPECT_FALSE(Dialogs().IsOpen());
}

TEST_F(TutorialDialogsTest, TheScreenTurnsBrightWhateverHappensToAScene) {
  auto image = New<DialogManager::TutorialMiravelImage>();
  // The moments differ so that the dialog vanishes at different stages of its opening.
  for (float seconds : {0.1f, 0.2f, 0.3f}) {
    Dialogs().Open(image);
    driver.Wait(seconds);
    // The object goes without the dialog being closed, so nothing of the usual ending can bring
    // the light back.
    Part("TutorialMiravelImage(Clone)")->DestroyNow();
    driver.Wait(0.7f);
    EXPECT_FALSE(Global::fade->IsMaskActived());
    EXPECT_TRUE(Dialogs().IsPossibleOpen());
    // The dialog may still count as open without its object, which would get in the way of the
    // next round.
    if (Dialogs().IsOpen()) Dialogs().CloseForce();
    driver.Wait(0.1f);
  }
}
