#pragma once

// Says what the game's pictures show, for those whose names don't.
void RegisterPictureCaptions();
