#pragma once
#include <string>

class GlobalRecommendEquipment {
 public:
  std::string recommendEquipmentUrl;  // the page that recommends equipment
};
