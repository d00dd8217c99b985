#pragma once
#include "scenes/lobby/chip_lab/chip_material.hpp"
#include "scenes/lobby/chip_lab/lab_pages.hpp"

// What goes into a chip. It stays as it is when the player goes back without a decision.
struct GrindMaterial {
  ChipMaterial::Chips chips;
  bool isForHighestLevel = false;  // chosen by the game, as many as that takes
};

// The player chooses from the lists: for one of the places, or GrindMaterialWindow::AllPlaces. False: he leaves.
TaskOf<bool> CoChooseMaterial(LobbyChipLabScene& lab, ChipMaterial::Chips& chips, int place);

// The server grinds the chip. The show and what has come of it follow. Answers where the player goes on.
TaskOf<LabPage> CoGrindChip(LobbyChipLabScene& lab, GrindMaterial material);
