#pragma once
#include <string>
#include <vector>

#include "engine/math.hpp"

class SceneObject;

// What a player couldn't read or touch on a screen that has just been drawn. The painter tells it every text.
class Review {
 public:
  void Add(const SceneObject& object, const std::string& text, Rect area, float letters, Rect clip);

  // One line for each fault: letters that are too small, texts that are cut or lie over each other, covered controls.
  std::vector<std::string> Faults() const;

 private:
  struct Text {
    const SceneObject* object;
    std::string text;
    Rect area, clip;  // pixels
    float letters;    // their height
  };
  std::vector<Text> texts_;
};
