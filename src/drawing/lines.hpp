#pragma once
#include <vector>

#include "engine/math.hpp"

class SceneObject;

// Puts things into lines, like the words of a page, around the middle of what holds them.
namespace Lines {
struct Item {
  Item(SceneObject& object, Vec2 size, bool hasOwnLine);

  SceneObject* object;
  Vec2 size;
  bool hasOwnLine;
  bool isButton;
  float label = 0, value = 0;  // widths of "Price: " and "100", which stand in columns
  float shift = 0;             // from the middle of its room
  bool beginsLine = false;
  SceneObject* gauge = nullptr;  // on which it lies

  void LieOn(SceneObject& gauge);
};

// Lines are centred, or begin at the left, and break when they are full. Buttons of which not all fit into one line
// make columns of one width. Returns the size of it all.
Vec2 Place(const std::vector<Item>& items, float width, bool isLeft = false);

// How large something can be shown in that room.
float ScaleFor(Vec2 size, Vec2 room);
// In the way that leaves the items largest: one below the other, or side by side.
Vec2 PlaceLargest(const std::vector<Item>& items, Vec2 room);

// Wherever code has put the object.
void Put(SceneObject& object, Vec2 place);
// Towards the middle of those that it has been laid out with, which then goes elsewhere.
void Shrink(SceneObject& object, float scale, Vec3 middle);
// Gives a control another size than its contents need.
void Resize(SceneObject& control, Vec2 size);
bool IsSized(const SceneObject& object);   // by code
bool IsMoving(const SceneObject& object);  // its place by code is a way from where it rests
}  // namespace Lines
