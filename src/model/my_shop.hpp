#pragma once
#include <cstdint>
#include <string>

#include "base/date_time.hpp"
#include "records/fields.hpp"

// The market on which players sell to one another.
namespace Parameter::MyShop {

// What to search for. The enable flags only tell the screen what was set: what is not keeps the value by which the
// server knows it.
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

  void SetItemMasterNO(int64_t value) {
    itemMasterNO = value;
    itemMasterNOEnable = true;
  }
  void SetElementMasterNO1(int value) {
    elementMasterNO1 = value;
    elementMasterNOEnable1 = true;
  }
  void SetElementMasterNO2(int value) {
    elementMasterNO2 = value;
    elementMasterNOEnable2 = true;
  }
  void SetElementMasterNO3(int value) {
    elementMasterNO3 = value;
    elementMasterNOEnable3 = true;
  }
  void SetElementMasterNO4(int value) {
    elementMasterNO4 = value;
    elementMasterNOEnable4 = true;
  }
  void SetItemKind(int value, int serverValue, int serverValue2nd) {
    itemKind = value;
    itemKindServer = serverValue;
    itemKindServer2nd = serverValue2nd;
    itemKindEnable = true;
  }
  void SetItemType(int value, int serverValue) {
    itemType = value;
    itemTypeServer = serverValue;
    itemTypeEnable = true;
  }
  void SetItemTypeDetail(int value) {
    itemTypeDetail = value;
    itemTypeDetailEnable = true;
  }
  void SetAttribute(int value) {
    attribute = value;
    attributeEnable = value > 0;
  }
  void SetAttributeValue(uint32_t value) {
    attributeValue = value;
    attributeValueEnable = value != 0;
  }
  void SetGrindValue(uint32_t value) {
    grindValue = value;
    grindValueEnable = value != 0;
  }
  void SetElementNum(uint32_t value) {
    elementNum = value;
    elementNumEnable = value != 0;
  }
  void SetPotential(uint32_t value) {
    potential = value;
    potentialEnable = value != 0;
  }
  void SetRarity(uint32_t value, uint8_t condition) {
    rarity = value;
    rarityCondition = condition;
    rarityEnable = value > 1 || condition == 1;
  }
  void SetMinValue(uint64_t value) {
    minValue = value;
    minValueEnable = value != 0;
  }
  void SetMaxValue(uint64_t value) {
    maxValue = value;
    maxValueEnable = value != 0;
  }
  bool CheckParameter() const {  // anything is set
    return itemMasterNOEnable || elementMasterNOEnable1 || elementMasterNOEnable2 || elementMasterNOEnable3 ||
           elementMasterNOEnable4 || itemKindEnable || itemTypeEnable || itemTypeDetailEnable || attributeEnable ||
           attributeValueEnable || grindValueEnable || elementNumEnable || potentialEnable || rarityEnable ||
           minValueEnable || maxValueEnable;
  }
};

// An item to put on sale.
struct DisplayMyShopItemParam {
  int64_t masterNo = 0;
  int64_t itemNo = 0;
  int64_t price = 0;  // of one
  int32_t num = 1;
  int64_t consumeItem = 0;  // what this costs: 0 nothing, 1 a medal, 2 a ticket
};

// An item to buy.
struct PurchaseMyShopItemParam : DisplayMyShopItemParam {
  int32_t ownerUserNo = 0;
  int64_t exhibitId = 0;  // number of the listing
};

// A line of the sales log.
struct SalesInfo {
  DateTime salesDate;  // local
  std::string itemName;
  int32_t num = 0;
  int64_t income = 0;
  std::string buyerName;
  bool isCollect = false;   // the proceeds are collected
  bool isViewDate = false;  // the first of its day
};
}  // namespace Parameter::MyShop
