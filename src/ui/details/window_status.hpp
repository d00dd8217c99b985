#pragma once
#include "ui/details/detail_column.hpp"

// The figures of the player's character with the palette in use, and what its chips cost. What link skills, companions
// or awakening raise has another colour, and so has what has reached its limit.
class WindowStatus : public Component {
 public:
  void Show(bool addsFriendChip = false);  // with the chip of the friend who comes along

 private:
  ScrollArea area_{this, "Figures"};
  DetailColumn rows_{area_};
};
