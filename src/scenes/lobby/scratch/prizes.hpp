#pragma once
#include "engine/task.hpp"
#include "scenes/lobby/scratch/scratch_draw.hpp"

class ScratchScene;

// What follows on the top of a scratch. Each ends when the player goes back there. An order to leave ends it too, and
// is passed on to the top.

// The show, the prizes and their details. The player may draw again there.
Task CoShowPrizes(ScratchScene& screen, Ref<ScratchDraw> draw);

// What is given at certain numbers of draws: to everybody, and in pickup scratches.
Task CoShowBonuses(ScratchScene& screen, Ref<ScratchDraw::Scratch> scratch);
Task CoShowPickupBonuses(ScratchScene& screen, Ref<ScratchDraw::Scratch> scratch);

// Draws for which the player chooses chips first, if there is room for them. None when he goes back.
TaskOf<Ref<ScratchDraw>> CoDrawPickups(ScratchScene& screen, Ref<ScratchDraw::Scratch> scratch);
TaskOf<Ref<ScratchDraw>> CoDrawForPoints(ScratchScene& screen, Ref<ScratchDraw::Scratch> scratch);
