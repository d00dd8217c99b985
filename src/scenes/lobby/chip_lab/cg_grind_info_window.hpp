#pragma once
#include "engine/declared.hpp"
#include "engine/text_mesh.hpp"
#include "scenes/lobby/chip_lab/chip_material.hpp"
#include "ui/atlas_sprite.hpp"

// A chip in short, and what its material will make of it: what rises is yellow. For screens to come, with less room
// than today's GrindChipInfoWindow.
class CGGrindInfoWindow : public Component {
 public:
  struct Status : Group {
    using Group::Group;
    Child<TextMesh> Level{this, "Level"}, NextPoint{this, "NextPoint"};
    Child<TextMesh> HP{this, "HP"}, CP{this, "CP"}, EP{this, "EP"};
    Child<AtlasSprite> ElementIcon{this, "ElementIcon"};
    Child<TextMesh> Ability{this, "Ability"};
  };
  Status before{this, "Before"}, after{this, "After"};

  void SetUpChipStatus(const Ref<ChipMaterial::Chip>& mainChip, const ChipMaterial::Chips& materialChipList);
};
