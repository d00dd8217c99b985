/*
 * Feeds SDL events to a window and checks what the game makes of them: quitting, editing keys,
 * touch positions and taps on buttons. A test pushes an event into SDL's queue, window->Show()
 * takes it out, and engine frames let the game react. Without the SDL header the tests drop out of
 * the build.
 */
#include "window/window.hpp"

#if __has_include(<SDL.h>)
#include <SDL.h>
#include <cstdlib>
#include <gmock/gmock.h>

#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "engine/input.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"
#include "state/global_quest.hpp"
#include "support/game_engine.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/ui_common_button.hpp"

namespace {
struct Listener : Scene {
  std::vector<std::string> heard;
  void CallMessage(const std::string& message, const Any&) override { heard.push_back(message); }
};

// A window that nobody sees, and what its system tells it.
struct WindowTest : testing::Test {
  GameEngine engine;
  // Declared after the engine, so it is destroyed before it.
  std::unique_ptr<Window> window;

  WindowTest() {
    Scenes::Register(Shape<Listener>("Screen"));
    Scenes::Load("Screen");
    engine.Frame(0.02f);
    Global::AnyInitializeSingleton();
    ::setenv("SDL_VIDEODRIVER", "dummy", 1);
    // SDL reads SDL_VIDEODRIVER when its video part starts, so the variable has to be set before
    // the window opens.
    window = Window::Open("Test");
  }
  void Tell(SDL_Event event) {
    SDL_PushEvent(&event);
    window->Show(true);
    // 50 * 0.02 is one second of game time for the reaction, such as a dialog that opens.
    for (int frame = 0; frame < 50; ++frame) engine.Frame(0.02f);
  }
  void Pass(float seconds) {
    for (float time = 0; time < seconds; time += 0.02f) {
      window->Show(true);
      engine.Frame(0.02f);
    }
  }
};
}  // namespace

TEST_F(WindowTest, ClosesDuringAQuestOnlyWhenThePlayerMeansIt) {
  Global::quest->IsQuest = true;
  Tell({.type = SDL_QUIT});
  EXPECT_TRUE(Scene::dialogManager->isSystemDialog);
  EXPECT_FALSE(Application::IsQuitting());
  // The first request has opened the dialog, and a second one while it is there really quits.
  Tell({.type = SDL_QUIT});
  EXPECT_TRUE(Application::IsQuitting());
}

TEST_F(WindowTest, KeysTakeWholeEmoji) {
  const auto press = [&](std::initializer_list<SDL_Keycode> keys) {
    for (const SDL_Keycode key : keys) {
      SDL_Event event{.type = SDL_KEYDOWN};
      event.key.keysym.sym = key;
      Tell(event);
    }
    return ScreenKeyboard::Text();
  };
  ScreenKeyboard::Open({});
  ScreenKeyboard::Text("ab😀c😀");
  EXPECT_EQ(press({SDLK_BACKSPACE}), "ab😀c");
  // Three steps left from the end pass c, the emoji and b, so this takes b. The next delete takes
  // the emoji whole, though it is four bytes in UTF-8.
  EXPECT_EQ(press({SDLK_LEFT, SDLK_LEFT, SDLK_LEFT, SDLK_DELETE}), "a😀c");
  EXPECT_EQ(press({SDLK_DELETE}), "ac");
  ScreenKeyboard::Close();
}

TEST_F(WindowTest, ATallOneShowsAWideGameInItsMiddle) {
  // The old window goes first, so that the new one opens with the new size.
  window.reset();
  Screen::Size(800, 1400);
  window = Window::Open("Test");
  EXPECT_EQ(Screen::Width(), 800);
  EXPECT_EQ(Screen::Height(), 600);
  SDL_Event event{.type = SDL_MOUSEBUTTONDOWN};
  event.button.button = SDL_BUTTON_LEFT;
  event.button.x = 100;
  event.button.y = 450;  // the game begins at 400
  SDL_PushEvent(&event);
  Pass(0.02f);
  // Ends the test if there is no touch, as the next line reads the first one.
  ASSERT_EQ(Input::Touches().size(), 1u);
  // The mouse counts from the top, touches from the bottom: 450 - 400 = 50 below the upper edge of
  // the game is 600 - 50 = 550.
  EXPECT_LT(Magnitude(Input::Touches()[0].position - Vec2{100, 550}), 1);
}

TEST_F(WindowTest, AButtonThatHasOnlyJustAppearedTakesNoHastyTap) {
  // The fixture has loaded a Listener as the scene, so the cast holds.
  Listener& screen = static_cast<Listener&>(*Scene::scene);
  const auto addButton = [&](const char* name) {
    return SceneObject::New(name, screen.world2D)->Add<UICommonButton>();
  };
  UICommonButton* words = addButton("Words");
  const auto tap = [&] {
    // Press and release get two frames each, so a tap takes 0.08 s.
    for (const auto type : {SDL_MOUSEBUTTONDOWN, SDL_MOUSEBUTTONUP}) {
      SDL_Event event{.type = type};
      event.button.button = SDL_BUTTON_LEFT;
      event.button.x = Screen::Width() / 2;
      event.button.y = Screen::Height() / 2;
      SDL_PushEvent(&event);
      Pass(0.04f);
    }
  };
  Pass(1);
  tap();
  tap();  // whoever reads fast goes on fast
  words->object->SetActive(false);
  addButton("LogIn");
  // A tap on a button 0.1 s old is dropped. After another 0.5 s two quick taps both count, so the
  // age of the button decides and not the pace of the taps.
  Pass(0.1f);
  tap();
  EXPECT_THAT(screen.heard, testing::ElementsAre("Words", "Words"));
  Pass(0.5f);
  tap();
  tap();
  EXPECT_THAT(screen.heard, testing::ElementsAre("Words", "Words", "LogIn", "LogIn"));
}
#endif
