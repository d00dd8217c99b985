#pragma once

// Gives the parts of the 2D UI that nobody has placed a sensible place and size, for a player who sees the screen.
// Parts follow each other as they are declared, in lines that break when they are full. Headers go to the top, footers
// and rows of dialog buttons to the bottom, windows to the middle, rows into their lists.
//
// What code has placed stays where it is, unless its siblings would cover each other there.
namespace Layout {
void Arrange();  // after a frame; what it finds out goes into SceneObject::Arranged and holds for the next frame's
                 // touch
}
