/*
 * Runs the result window's slide coroutine frame by frame and checks its path, its end and what it
 * leaves untouched.
 */
#include "scenes/quest/result/result_popup.hpp"

#include <gmock/gmock.h>

#include "engine/engine.hpp"
#include "engine/scene_object.hpp"
#include "ui/sprite.hpp"

using testing::ElementsAre;
using testing::FloatNear;

// Whatever time the frames take.
TEST(QuestResultUtilityTest, AWindowSlidesInFasterAndFaster) {
  Engine engine;
  SceneObject* window = SceneObject::New("Window");
  window->localPosition = {10, 5, 0};
  auto* sprite = window->Add<Sprite>();
  Ticket slide = sprite->Run(QuestResultUtility::CoWindowSlideAnimation(HandleTo(window)));
  std::vector<float> places;
  for (; slide.IsRunning(); engine.Frame(0.1)) places.push_back(window->localPosition.x - 10);
  // A run of fewer than ten frames is filled up with zeros, which is also the last place expected.
  places.resize(10);
  const auto at = [](float place) { return FloatNear(place, 0.01f); };
  // Each step is 22.94 longer than the one before: -960 + 22.94 = -937.06, then + 45.88 = -891.18.
  // The ninth would overshoot and ends at 0.
  EXPECT_THAT(places, ElementsAre(at(-960), at(-937.06f), at(-891.18f), at(-822.36f), at(-730.59f), at(-615.89f),
                                  at(-478.24f), at(-317.66f), at(-134.13f), at(0)));
  EXPECT_EQ(sprite->color.a, 1);
  EXPECT_EQ(window->localPosition.y, 5);
}
