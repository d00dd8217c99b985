#pragma once

// Gives the parts of the 2D UI a sensible place and size, for a player who sees the screen: the game declares its parts
// and says little about where they are. They follow each other as they are declared, in lines that break when they are
// full. Headers go to the top, footers and rows of dialog buttons to the bottom, windows to the middle, rows into their
// lists and what has a ScreenAnchor to its edge. Lists take the height that is there. Only what lies below a Floating
// stands where code has placed it.
//
// What it finds out goes into SceneObject::Arranged and holds until the next time: call it before the screen is drawn
// or touched.
namespace Layout {
void Arrange();
}
