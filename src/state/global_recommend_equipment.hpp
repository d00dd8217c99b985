#pragma once
#include <string>

struct GlobalRecommendEquipment {
  std::string recommendEquipmentUrl;  // the page that recommends equipment
};
