#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"

// What the player can pay with, as it stands.
struct BarMoneyUI : Component {
  Child<TextMesh> barMoneyUI_Corran{this, "Corran"}, barMoneyUI_AC{this, "AC"}, barMoneyUI_ZivoreVev{this, "Coins"};

  void OnFrame() override;
};
