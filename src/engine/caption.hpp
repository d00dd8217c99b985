#pragma once
#include <string>
#include <string_view>

class SceneObject;

// What a player reads where the game has pictures only: "Level Up" for an object named "UILevelUpButton".
std::string Caption(const SceneObject& object);

// "Level: " for a text that is a bare number, nothing for others and for the title of a button.
std::string CaptionOfNumber(const SceneObject& object, std::string_view text);
