#pragma once
#include <string>

#include "engine/scene_object.hpp"

// Behind the texts of a button, the place where it leads.
struct PlacePicture : Component {
  std::string name, entry;

  void Show(const std::string& stage, std::string ofEntry);  // none without a stage; each entry has its own view
};
