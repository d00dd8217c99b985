#pragma once
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"

// What the game covers of the device's own screen: the time of day, and how much is left of the battery if there is
// one.
class ClockAndBattery : public Component {
 public:
  Child<TextMesh> clock{this, "Clock"};
  Child<AtlasSprite> battery{this, "Charge", Hidden};

  void OnActivated() override { Run(CoTell()); }

 private:
  Task CoTell();
};
