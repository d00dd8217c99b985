#pragma once
#include <string>

#include "engine/math.hpp"

class SceneObject;

// How large what an object itself shows is, in units of the 2D UI. What its parts show is the layout's to know.
Vec2 OwnSize(SceneObject& object, float width);

// How much larger it is where it has a line of its own.
float EmphasisOf(const SceneObject& object, Vec2 ownSize);

float TextWidth(const std::string& text);  // of an ordinary text

// Of a button or the like around its contents.
Vec2 ControlSize(Vec2 contents);
