#include "window/window.hpp"

#if __has_include(<SDL.h>)
#include <SDL.h>
#include <cstdlib>
#include <gtest/gtest.h>

#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "engine/input.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"
#include "state/global_quest.hpp"
#include "support/game_engine.hpp"
#include "ui/dialog/dialog_manager.hpp"

namespace {
// A window that nobody sees, and what its system tells it.
struct WindowTest : testing::Test {
  GameEngine engine;
  std::unique_ptr<Window> window;

  WindowTest() {
    Scenes::Register(Shape<Scene>("Screen"));
    Scenes::Load("Screen");
    engine.Frame(0.02f);
    Global::AnyInitializeSingleton();
    ::setenv("SDL_VIDEODRIVER", "dummy", 1);
    window = Window::Open("Test");
  }
  void Tell(SDL_Event event) {
    SDL_PushEvent(&event);
    window->Show();
    for (int frame = 0; frame < 50; ++frame) engine.Frame(0.02f);
  }
};
}  // namespace

TEST_F(WindowTest, ClosesDuringAQuestOnlyWhenThePlayerMeansIt) {
  Global::quest->IsQuest = true;
  Tell({.type = SDL_QUIT});
  EXPECT_TRUE(Scene::dialogManager->isSystemDialog);
  EXPECT_FALSE(Application::IsQuitting());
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
  EXPECT_EQ(press({SDLK_LEFT, SDLK_LEFT, SDLK_LEFT, SDLK_DELETE}), "a😀c");
  EXPECT_EQ(press({SDLK_DELETE}), "ac");
  ScreenKeyboard::Close();
}
#endif
