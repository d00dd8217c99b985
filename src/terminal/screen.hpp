#pragma once
#include <string>
#include <string_view>
#include <vector>

class SceneObject;

// The client's screen for somebody who does not see it.
namespace TextScreen {
// The scene and its state; texts and, in brackets, the controls that react to touch, in the order of the object tree;
// what the device shows above them.
std::string Text();

// The active controls. Of several that bear one name and react to touch, all but the first get a number: "Buy#2".
struct ShownControl {
  SceneObject* object;
  std::string name;
  bool acceptsTouch;
};
std::vector<ShownControl> Controls();

// What stands on a control: its first text, or what a picture says that has none.
std::string TitleOf(const SceneObject& control);

// The objects with their components: those of that name with all below, or everything.
std::string Tree(std::string_view name = "");
}  // namespace TextScreen
