#pragma once
#include <map>
#include <string>

#include "engine/handle.hpp"
#include "engine/math.hpp"

class Scene;
class SceneObject;

// Who taps through what somebody says would press the button that appears under his finger next. The first time that a
// button does so on a screen, it takes no touch for a moment. Only people are that hasty: scripts and tests, which say
// what they press, don't come here.
class HastyTaps {
 public:
  void Watch();                    // after every frame
  bool IsHasty(Vec2 place) const;  // a touch there, in pixels, would be for something that the player hasn't seen
  void Touch(Vec2 place);          // a finger has come

 private:
  void Meet(double time);

  Handle<Scene> screen_;
  Vec2 last_{-1, -1};
  std::map<std::string, double, std::less<>> met_;  // buttons under the finger's last place, and since when
};
