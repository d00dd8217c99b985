/*
 * Plays the animation of the title logo frame by frame and reads the sprite's opacity. It has to
 * leave its first state by itself, stay fully visible until the trigger, and be gone one second
 * later.
 */
#include <gtest/gtest.h>

#include "app/application_tables.hpp"
#include "engine/declared.hpp"
#include "engine/engine.hpp"
#include "scenes/title/title_logo.hpp"
#include "ui/stretch_sprite.hpp"

namespace {
// Both children name "Circle", so the animator works on the sprite whose colour the test reads.
struct Logo : Component {
  Child<StretchAtlasSprite> sprite{this, "Circle"};
  Child<StateAnimator> animator{this, "Circle", TitleLogoPart};
};
}  // namespace

TEST(ClipsTest, TheTitleLogoWaitsForATouchAndFadesOut) {
  Engine engine;
  RegisterScenesAndTemplates();
  auto* logo = SceneObject::New("Logo")->Add<Logo>();
  auto wait = [&](float seconds) {
    for (float time = 0; time < seconds; time += 0.1f) engine.Frame(0.1f);
  };
  EXPECT_EQ(logo->animator->State(), "Circle_L_Flamein");
  wait(5);
  EXPECT_NE(logo->animator->State(), "Circle_L_Flamein");
  EXPECT_EQ(logo->sprite->color.a, 1);
  logo->animator->Trigger("touchscreen");
  wait(0.3f);
  EXPECT_GT(logo->sprite->color.a, 0);
  wait(0.7f);
  EXPECT_LE(logo->sprite->color.a, 0);
}
