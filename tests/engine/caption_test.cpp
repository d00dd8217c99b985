/*
 * Checks how a scene object gets a readable caption, either from its name or from a table of
 * pictures that overrides the name. Both tests create the Engine first and set the table before
 * they make any object.
 */
#include "engine/caption.hpp"

#include <gtest/gtest.h>

#include "engine/engine.hpp"
#include "engine/scene_object.hpp"

namespace {
constexpr PictureCaption Pictures[]{
    {"UITitleLogoTouch", "Touch to start"}, {"Action_Info/Point", "Drive"}, {"MailButton", "Read"}};
}  // namespace

TEST(CaptionTest, SaysWhatAPictureShows) {
  Engine engine;
  SetPictureCaptions(Pictures);
  constexpr struct {
    const char *name, *caption;
  } cases[]{{"UILevelUpButton", "Level Up"},
            {"01_GamePlay", "Game Play"},
            {"UIWeaponTab", "Weapon"},
            {"UITitleLogoTouchButton", "Touch to start"},  // the name says something else
            {"MailButton12", "Read"}};
  for (auto& [name, caption] : cases) EXPECT_EQ(Caption(*SceneObject::New(name)), caption);
}

TEST(CaptionTest, SaysWhatABareNumberCounts) {
  Engine engine;
  SetPictureCaptions(Pictures);
  SceneObject* action = SceneObject::New("Action_Info");
  // The path Action_Info/Point is in the table, so the number gets "Drive: ". A text that already
  // has words gets nothing, and a Point without that parent falls back to its own name.
  EXPECT_EQ(CaptionOfNumber(*SceneObject::New("Point", action), "5/50"), "Drive: ");
  EXPECT_EQ(CaptionOfNumber(*SceneObject::New("Point", action), "5 drive"), "");
  EXPECT_EQ(CaptionOfNumber(*SceneObject::New("Point"), "5"), "Point: ");
}
