/*
 * Declares a component that is set up from a string and a list of strings.
 */
#pragma once
#include <string>
#include <vector>

#include "base/unbuilt.hpp"
#include "engine/scene_object.hpp"

class Banner : public Component {
 public:
  void SetUpBanner(const std::string&, const std::vector<std::string>&) UNBUILT
};
