#pragma once

// A doll of boxes for the models of characters that nobody serves: with the bones that a battle needs, in the colours
// that the player has chosen.
void RegisterFigurePlaceholders();
