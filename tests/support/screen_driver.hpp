#pragma once
#include "drawing/layout.hpp"
#include "drawing/painter.hpp"
#include "terminal/driver.hpp"

// Plays the game's screens as a person with a finger would. Takes a picture of them too:
//   driver.Run("picture /tmp/screen.png");
struct ScreenDriver : Driver {
  ScreenDriver() {
    arrange = Layout::Arrange;
    picture = SavePicture;
  }
};
