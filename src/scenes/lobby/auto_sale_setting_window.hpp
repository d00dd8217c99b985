#pragma once
#include "engine/scene_object.hpp"

class AutoSaleSettingWindow : public Component {
 public:
  enum class SettingType : int { None = -1, Weapon, Unit, Chip, Max };
};
