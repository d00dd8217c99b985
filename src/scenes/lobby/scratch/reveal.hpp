#pragma once
#include "engine/task.hpp"
#include "scenes/lobby/scratch/scratch_draw.hpp"

class ScratchScene;

// The show of a draw: the player picks an animal, which brings a box for each prize, and sees one prize after the
// other. Each touch leads on, and the whole can be skipped. False when the player has been ordered to leave.
TaskOf<bool> CoReveal(ScratchScene& screen, Ref<ScratchDraw> draw);

// Many draws for premium currency: a dialog lists the prizes, and tells of the next bonus.
bool IsListed(const ScratchDraw& draw);
