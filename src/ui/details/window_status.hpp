#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "ui/atlas_sprite.hpp"

// The figures of the player's character with the palette in use, and what its chips cost. What link skills, companions
// or awakening raise has another colour, and so has what has reached its limit.
class WindowStatus : public Component {
 public:
  void Show(bool addsFriendChip = false);  // with the chip of the friend who comes along

 private:
  Child<AtlasSprite> classIcon_{this, "ClassIcon"};
  Child<TextMesh> className_{this, "ClassName"}, level_{this, "Level"};
  Child<TextMesh> chipCost_{this, "ChipCost"}, childChipCost_{this, "LinkCost"};
  Child<TextMesh> hp_{this, "HP"}, cp_{this, "CP"};
  Child<TextMesh> strike_{this, "StrikeAttack"}, fireArm_{this, "ShootAttack"}, technic_{this, "SorceryAttack"};
  Child<TextMesh> elements_[6]{{this, "Fire"}, {this, "Ice"},   {this, "Thunder"},
                               {this, "Wind"}, {this, "Light"}, {this, "Dark"}};
  Child<AtlasSprite> limitBreaks_[6]{{this, "LimitBreak_Fire", Hidden},    {this, "LimitBreak_Ice", Hidden},
                                     {this, "LimitBreak_Thunder", Hidden}, {this, "LimitBreak_Wind", Hidden},
                                     {this, "LimitBreak_Light", Hidden},   {this, "LimitBreak_Dark", Hidden}};
};
