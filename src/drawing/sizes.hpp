#pragma once
#include <string>

#include "engine/math.hpp"

class SceneObject;

// How large what an object itself shows is, in units of the 2D UI. What its parts show is the layout's to know.
Vec2 OwnSize(SceneObject& object, float width);

float TextWidth(const std::string& text);  // of an ordinary text

// Of a button or the like around its contents.
Vec2 ControlSize(Vec2 contents);
