#pragma once
#include <algorithm>

#include "base/change.hpp"

namespace ActorPartial {

// Some avoid by vanishing for a moment.
class Fade {
 public:
  void Hide() { isHidden_ = true; }
  void Show() { isHidden_ = false; }
  void Reset() {  // at once
    isHidden_ = false;
    alpha_ = 1;
  }
  void Speed(float speed) {
    if (speed > 0) frames_ = 30 / speed;
  }

  bool IsHidden() const { return isHidden_; }
  float Alpha() const { return alpha_; }
  bool Update(float frames) {  // whether it changes
    const float step = frames / frames_;
    alpha_ = std::clamp(isHidden_ ? 0.0f : 1.0f, alpha_ - step, alpha_ + step);
    return ChangeTo(shown_, alpha_);
  }

 private:
  bool isHidden_ = false;
  float alpha_ = 1, shown_ = 1, frames_ = 30;
};

}  // namespace ActorPartial
