#pragma once
#include <cstdint>
#include <string>

#include "records/fields.hpp"

namespace Tarvex::Common::O::Item {

// What only one kind of item has.
struct CharaItemExParams {
  virtual ~CharaItemExParams() = default;
  FIELDS(CharaItemExParams, NoBase)
};

// An item or chip: owned, offered or given as a reward.
struct CharaItemCommon {
  virtual ~CharaItemCommon() = default;
  int64_t itemno = 0;    // this very item; key of the inventory
  int64_t masterno = 0;  // kind, type, sub, index, 16 bits each from the lowest
  uint8_t ismobile = 0;
  std::string name;  // the content's name is shown instead
  uint8_t rarity = 0;
  int32_t sortindex = 0;
  std::string icon;  // number as decimal text
  int64_t basevalue = 0;
  uint8_t commonflag0 = 0;                                             // cannot be stored
  uint8_t commonflag1 = 0;                                             // cannot be traded in shops
  uint8_t commonflag2 = 0;                                             // cannot be sold
  uint8_t commonflag3 = 0;                                             // cannot be thrown away
  uint8_t commonflag4 = 0;                                             // rarity cannot be passed on
  uint8_t commonflag5 = 0;                                             // quest item
  uint8_t commonflag6 = 0;                                             // cannot be given away
  uint8_t commonflag7 = 0;                                             // cannot be exchanged
  uint8_t commonflag8 = 0;                                             // cannot be displayed
  int64_t param0 = 0, param1 = 0, param2 = 0, param3 = 0, param4 = 0;  // packed by kind of item
  uint8_t statustype = 0;                                              // status needed to equip: 1 strike to 7 mental
  int32_t statusvalue = 0;
  uint8_t enablemale = 0;
  uint8_t enablefemale = 0;
  int32_t flagrace = 0;           // bit 15 - n allows race n
  int32_t flagjob = 0;            // bit 15 - n allows class n
  uint8_t packOverFlow = 0;       // non-zero: beyond the bag's capacity
  uint8_t corvanthEquipment = 0;  // 1: equipped in the sibling game
  int64_t saleValue = 0;
  int32_t paidScratchFlag = 0;  // 1: from a paid scratch
  Poly<CharaItemExParams> exparams;
  FIELDS(CharaItemCommon, NoBase, itemno, masterno, ismobile, name, rarity, sortindex, icon, basevalue, commonflag0,
         commonflag1, commonflag2, commonflag3, commonflag4, commonflag5, commonflag6, commonflag7, commonflag8, param0,
         param1, param2, param3, param4, statustype, statusvalue, enablemale, enablefemale, flagrace, flagjob,
         packOverFlow, corvanthEquipment, saleValue, paidScratchFlag, exparams)
};

}  // namespace Tarvex::Common::O::Item

namespace Tarvex::Common::O::Quest {

enum class ResultType : int32_t {
  None,
  OnField,
  QuestClearResult,
  AreaMedalBonus,
  AreaClearBonus,
  ClearTimeBonusNormal,
  ClearTimeBonusSilver,
  ClearTimeBonusGold,
  GradeBonusEasy,
  GradeBonusNormal,
  GradeBonusHard,
  GradeBonusVeryHard,
  TotalClearBonusSilver,
  TotalClearBonusGold,
  TowerResultDrop,
  CompleteGoldClear,
  TowerResultDropSilver,
  TowerResultDropGold,
  TowerResultDropElement,
  SBattleResultDrop,
  SBattleResultDropPhase,
  SBattleResultDropElement,
  RaidBonus,
  SBattleAppendItem
};

// An item that a quest gave.
struct QuestResultItem : Item::CharaItemCommon {
  ResultType resultType{};  // why the item was given
  uint8_t newItem = 0;      // non-zero: marked as new
  uint8_t isSold = 0;
  FIELDS(QuestResultItem, Item::CharaItemCommon, resultType, newItem, isSold)
};

// An item offered as a reward.
struct RewardItem : Item::CharaItemCommon {
  FIELDS(RewardItem, Item::CharaItemCommon)
};

}  // namespace Tarvex::Common::O::Quest

namespace Tarvex::Common::O::Item {

// A stack that was used up in part or whole.
struct RemovedNotice {
  int64_t itemNo = 0;
  int16_t updNum = 0;  // new count of the stack, 0: gone
  int16_t rmvNum = 0;  // how many were taken
  FIELDS(RemovedNotice, NoBase, itemNo, updNum, rmvNum)
};

}  // namespace Tarvex::Common::O::Item
