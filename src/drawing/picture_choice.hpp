#pragma once
#include <string>

class SceneObject;
struct Tile;
class WordPicture;

// What is shown in the place of a picture that nobody has drawn yet.
namespace PictureChoice {
// The name of a picture for an icon: the item beside it, or what the icon is called.
std::string OfIcon(const SceneObject& icon);
// What a control is for; none when it has a picture anyway or leads back.
std::string OfControl(const SceneObject& control);
// What stands above the words of a picture; none when they say it all.
std::string OfWords(const WordPicture& picture);

// What lies behind all of a row or card, if that sets it apart from the others.
const Tile* GroundOf(const SceneObject& object);

// A small mark beside the large picture of the same thing.
bool RepeatsItem(const SceneObject& icon);
}  // namespace PictureChoice
