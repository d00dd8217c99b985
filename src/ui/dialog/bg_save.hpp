#pragma once
#include <memory>

#include "engine/declared.hpp"
#include "engine/texture.hpp"
#include "ui/sprite.hpp"

// Keeps the picture behind a screen until the next screen has its own.
class BGSave : public Component {
 public:
  Child<Sprite> SaveBG{this, "SaveBG", Hidden};

  bool IsSave() const { return texture_ != nullptr; }
  void Save(const SceneObject& bg, float shiftZ);  // not shown yet
  void Visible() { SaveBG->object->SetActive(true); }
  void SetUV(float right, float bottom) { SaveBG->SetUV(0, 0, right, bottom); }
  void Reset();

  void OnWake() override;

 private:
  std::unique_ptr<Texture> texture_;  // outlives that of the old screen
};
