#pragma once
#include <span>
#include <string>
#include <string_view>

class SceneObject;

// What a picture shows, where the name of its object doesn't say it. "Mail" also stands for longer names,
// "Header/Point" for one object. "Sorted by:" stands before words too.
struct PictureCaption {
  std::string_view name, says;
};
void SetPictureCaptions(std::span<const PictureCaption> captions);  // the first that fits counts; not copied

// What a player reads where the game has pictures only: "Level Up" for an object named "UILevelUpButton".
std::string Caption(const SceneObject& object);

// "Level: " for a text that is a bare number, nothing for others and for the title of a button.
std::string CaptionOfNumber(const SceneObject& object, std::string_view text);
