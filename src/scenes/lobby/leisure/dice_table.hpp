#pragma once
#include <vector>

#include "engine/camera.hpp"
#include "engine/declared.hpp"
#include "engine/render.hpp"

// Rolls in and comes to rest with its value on top.
class DiceObject : public Component {
 public:
  void Throw(int value, Vec3 place);
  void Rest();  // at once

  void OnFrame() override;

 private:
  Child<MeshRenderer> body_{this, "Body"};  // turned so that the value is on top when the object stands straight
  Vec3 place_;
  float age_ = 0;  // seconds
};

// A table in the 3D world, and who looks at it.
class DiceTable : public Component {
 public:
  void Throw(int value, int index, int count);  // one of a row of so many
  void Rest();
  void Clear();
  void Show(Rect area);  // where on the screen, in pixels; an empty one hides it

  void OnBuilt() override;

 private:
  Child<Camera> camera_{this, "Camera"};
  Template<DiceObject> die_{this, "Dice"};
  std::vector<Handle<DiceObject>> dice_;
};
