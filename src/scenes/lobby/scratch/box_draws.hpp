#pragma once
#include "scenes/lobby/scratch/scratch_draw.hpp"

class UIProgressBar;

// Boxes of prizes for points from raids. The list is kept until it is old: then it is empty.
Task CoFetchBoxes();  // without any, the game goes to the lobby

enum class BoxDraws { One, Ten, All };  // All: as long as there are points and prizes
int CountOf(BoxDraws draws, const ScratchDraw::Box& box);

// Room for the prizes, the question and the draws. None when nothing was drawn, which the player knows.
TaskOf<Ref<ScratchDraw>> CoDrawFromBox(Ref<ScratchDraw::Box> box, BoxDraws draws, Handle<UIProgressBar> progress);

// In the order in which the prizes of many draws are shown.
void SortBoxPrizes(std::vector<ScratchDraw::Prize>& prizes);
