#pragma once
#include <cstdint>
#include <string>

#include "base/date_time.hpp"
#include "records/fields.hpp"

namespace Parameter::MyShop {
struct SearchMyShopItemParam {
  DateTime searchDate;
  bool itemMasterNOEnable = false;
  int64_t itemMasterNO = 0;
  std::string itemName;
  bool elementMasterNOEnable1 = false;
  int32_t elementMasterNO1 = 0;  // ability that the item must have
  std::string elementName1;
  bool elementMasterNOEnable2 = false;
  int32_t elementMasterNO2 = 0;
  std::string elementName2;
  bool elementMasterNOEnable3 = false;
  int32_t elementMasterNO3 = 0;
  std::string elementName3;
  bool elementMasterNOEnable4 = false;
  int32_t elementMasterNO4 = 0;
  std::string elementName4;
  bool itemKindEnable = false;
  int32_t itemKind = 0;
  int32_t itemKindServer = -1;     // the server's numbering
  int32_t itemKindServer2nd = -1;  // searched as well, -1 for none
  bool itemTypeEnable = false;
  int32_t itemType = 0;
  int32_t itemTypeServer = -1;  // the server's numbering
  bool itemTypeDetailEnable = false;
  int32_t itemTypeDetail = -1;
  bool attributeEnable = false;
  int32_t attribute = 0;
  bool attributeValueEnable = false;
  uint32_t attributeValue = 0;
  bool grindValueEnable = false;
  uint32_t grindValue = 0;
  bool elementNumEnable = false;
  uint32_t elementNum = 0;  // number of abilities
  bool potentialEnable = false;
  uint32_t potential = 0;
  bool rarityEnable = false;
  uint32_t rarity = 1;
  uint8_t rarityCondition = 0;
  bool minValueEnable = false;
  uint64_t minValue = 0;
  bool maxValueEnable = false;
  uint64_t maxValue = 0;
  FIELDS(SearchMyShopItemParam, NoBase, searchDate, itemMasterNOEnable, itemMasterNO, itemName, elementMasterNOEnable1,
         elementMasterNO1, elementName1, elementMasterNOEnable2, elementMasterNO2, elementName2, elementMasterNOEnable3,
         elementMasterNO3, elementName3, elementMasterNOEnable4, elementMasterNO4, elementName4, itemKindEnable,
         itemKind, itemKindServer, itemKindServer2nd, itemTypeEnable, itemType, itemTypeServer, itemTypeDetailEnable,
         itemTypeDetail, attributeEnable, attribute, attributeValueEnable, attributeValue, grindValueEnable, grindValue,
         elementNumEnable, elementNum, potentialEnable, potential, rarityEnable, rarity, rarityCondition,
         minValueEnable, minValue, maxValueEnable, maxValue)
};
}  // namespace Parameter::MyShop
