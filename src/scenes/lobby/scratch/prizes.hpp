#pragma once
#include "base/unbuilt.hpp"
#include "engine/task.hpp"
#include "scenes/lobby/scratch/scratch_draw.hpp"

class ScratchScene;

// What follows on the top of a scratch. Each ends when the player goes back there. An order to leave ends it too, and
// is passed on to the top.

// The show, the prizes and their details. The player may draw again there.
inline Task CoShowPrizes(ScratchScene&, Ref<ScratchDraw>) { UNBUILT_REPORT co_return; }

// What is given at certain numbers of draws: to everybody, and in pickup scratches.
inline Task CoShowBonuses(ScratchScene&, Ref<ScratchDraw::Scratch>) { UNBUILT_REPORT co_return; }
inline Task CoShowPickupBonuses(ScratchScene&, Ref<ScratchDraw::Scratch>) { UNBUILT_REPORT co_return; }

// Draws for which the player chooses chips first. None when he goes back.
inline TaskOf<Ref<ScratchDraw>> CoDrawPickups(ScratchScene&, Ref<ScratchDraw::Scratch>) {
  UNBUILT_REPORT co_return nullptr;
}
inline TaskOf<Ref<ScratchDraw>> CoDrawForPoints(ScratchScene&, Ref<ScratchDraw::Scratch>) {
  UNBUILT_REPORT co_return nullptr;
}
