#pragma once
#include "definitions/color_indexer.hpp"

class SceneObject;
struct FigureConfiguration;
struct FigureRoot;

// Gives the bones of a body or face the shape that the player has chosen with sliders. The file holds the stance of
// each bone and, for both ends of each slider, what it becomes there. Rotations are added to those that the bones have:
// the caller puts them back before the next time.
namespace FigureParam {
void ShapeBody(SceneObject& skeleton, const FigureRoot& file, const FigureConfiguration& look);
void ShapeFace(SceneObject& face, const FigureRoot& file, const FigureConfiguration& look);

// The slider of the ears, which hair and accessories may replace.
Parameter::Player::ColorIndexer EarsOf(const FigureConfiguration& look);
}  // namespace FigureParam
