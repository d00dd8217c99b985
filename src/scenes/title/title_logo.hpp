#pragma once
#include "engine/state_animator.hpp"

// Set-up step of an animated part of the title's logo: it flames in, waits for the touch of the screen and fades out.
inline constexpr auto TitleLogoPart = [](StateAnimator& part) {
  part.firstState = "Circle_L_Flamein";
  part.changes = {{"Circle_L_Flamein", "Circle_L_Burn"}, {"", "Circle_L_Fadeout", "touchscreen"}};
};
