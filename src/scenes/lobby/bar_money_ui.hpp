#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"

// What the player can pay with, as it stands.
struct BarMoneyUI : Component {
  Child<TextMesh> barMoneyUI_Corran{this, "Corran"};
  Child<AtlasSprite> acIcon{this, "ACIcon"};
  Child<TextMesh> barMoneyUI_AC{this, "AC"}, barMoneyUI_ZivoreVev{this, "Coins"};

  void OnBuilt() override;
  void OnFrame() override;
};

// The same where FUN is taken, and Corran isn't.
struct ScratchMoneyUI : Component {
  Child<TextMesh> fun{this, "FUN"}, ac{this, "AC"}, medals{this, "Coins"};

  void OnBuilt() override;
  void OnFrame() override;
};
