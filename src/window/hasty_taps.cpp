/*
 * Notes when each button first lay under the finger's last place, and calls a touch hasty if it
 * would meet a button noted less than half a second ago. Watch notes buttons that appear, and
 * Touch moves the place. Both go through Meet, where the first time noted for a name stays.
 */
#include "window/hasty_taps.hpp"

#include <algorithm>
#include <vector>

#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "framework/scene/scene.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_button.hpp"
#include "ui/ui_scroll.hpp"

namespace {
constexpr double Moment = 0.5;  // seconds until somebody has seen it

// Rows of a list come under the finger because the player moves them.
bool IsInList(const SceneObject& object) {
  for (const SceneObject* above = object.Parent(); above; above = above->Parent())
    if (above->Get<UIScroll>()) return true;
  return false;
}

std::vector<const UIButton*> ButtonsAt(Vec2 place) {
  std::vector<const UIButton*> found;
  const auto look = [&](const SceneObject& root) {
    for (const UIButton* button : root.GetAllBelow<UIButton>())
      if (button->Area().Contains(place) && button->AcceptsTouch() && !IsInList(*button->object))
        found.push_back(button);
  };
  if (Scene::scene) look(*Scene::scene->object);
  if (Global::quickMenu) look(*Global::quickMenu->object);
  return found;
}
}  // namespace

void HastyTaps::Meet(double time) {
  // try_emplace keeps an earlier time, so watching a button every frame doesn't restart its wait.
  for (const UIButton* button : ButtonsAt(last_)) met_.try_emplace(button->object->name, time);
}

void HastyTaps::Watch() {
  // Names may occur again on another screen, where their buttons are new.
  if (screen_ != Scene::scene) met_.clear();
  screen_ = Scene::scene;
  Meet(Clock::Now());
}

bool HastyTaps::IsHasty(Vec2 place) const {
  return std::ranges::any_of(ButtonsAt(place), [this](const UIButton* button) {
    const auto met = met_.find(button->object->name);
    return met != met_.end() && Clock::Now() < met->second + Moment;
  });
}

void HastyTaps::Touch(Vec2 place) {
  last_ = place;
  // The wait is then over at time 0, so these buttons take touches at once.
  Meet(-Moment);  // what is there already has been seen
}
