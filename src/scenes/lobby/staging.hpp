#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/task.hpp"
#include "model/item/common_data.hpp"

// A show of how something is made on a menu screen: from what, and then one sign after the other of what has come of
// it. A white light ends it, at once when the player wants so.
struct Staging {
  struct Sign {
    std::string name;
    std::function<void()> sound;
  };
  using Items = std::vector<Ref<Parameter::Item::CommonData>>;

  Ref<Parameter::Item::CommonData> made;
  Items material;  // the first six are shown
  std::vector<Sign> signs;
};
Task CoStage(Staging show);

Task CoLight(bool isOn, float seconds = 0.75f);  // white, over everything; off after on
