/*
 * Defines what is remembered of one character: progress, pending events, options, palettes, and
 * the sorting and filtering of lists. CharaData holds the smaller structures by value, and the
 * initial values are the settings of a character without saved data. Each structure names its
 * members again in FIELDS, in the order of their declaration, so a change to the members has to be
 * made in both places.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "definitions/battle.hpp"
#include "definitions/item_list.hpp"
#include "model/item/chip_sort_filter.hpp"
#include "model/item/equipment.hpp"
#include "model/item/trade_item_sort_filter.hpp"
#include "records/fields.hpp"
#include "save/survival_data.hpp"

namespace SaveData {
// A default one stands for no event, so test eventGearmaidID before using the rest.
struct PlayEventParameter {
  int32_t eventGearmaidID = 0;  // 0: no event
  int32_t friendshipLevel = 0;
  int32_t eventStoryNo = 0;
  bool isSideStory = false;
  bool isBondsUP = false;
  bool isEnforceMax = false;
  FIELDS(PlayEventParameter, NoBase, eventGearmaidID, friendshipLevel, eventStoryNo, isSideStory, isBondsUP,
         isEnforceMax)
};

struct OptionViewModeParamaeter {
  // Despite its "is" this holds one of several camera views, not a flag.
  Definition::BattleCameraView isBattleCameraViewMode = Definition::BattleCameraView::LittleNear;
  bool isGearmaidCutinViewMode = true;
  bool isDamageLogViewMode = false;
  FIELDS(OptionViewModeParamaeter, NoBase, isBattleCameraViewMode, isGearmaidCutinViewMode, isDamageLogViewMode)
};

// Both switches share one type and one count, so there is no separate setting for the tower.
struct OptionReOrderParamaeter {
  bool isReOrder = false;
  bool isTowerReOrder = false;
  uint32_t reOrderType = 3;  // a ReOrderType value
  uint32_t reOrderCount = 10;
  FIELDS(OptionReOrderParamaeter, NoBase, isReOrder, isTowerReOrder, reOrderType, reOrderCount)
};

// The entry carries its palette's index, so its place in a list doesn't have to tell which palette
// it names.
struct FavoritePaletteNameParameter {
  int32_t paletteIndex = 0;
  std::string paletteName;
  FIELDS(FavoritePaletteNameParameter, NoBase, paletteIndex, paletteName)
};

struct ItemGrindListSortParameter {
  // The vector has three entries at first, but its type doesn't fix the length; check the size
  // before using listType as an index.
  std::vector<Definition::Item::SortType> sortType = {Definition::Item::SortType::Standard,
                                                      Definition::Item::SortType::Standard,
                                                      Definition::Item::SortType::Standard};  // by listType
  FIELDS(ItemGrindListSortParameter, NoBase, sortType)
};

// What it remembers of one character.
struct CharaData {
  bool reserved0 = false;             // tutorial dialog seen, debugging only
  // Keys 5 and 9 with the flags true and false mean that 5 is set and 9 is not. Add, remove and
  // reorder in both vectors together, or flags move to other keys.
  std::vector<uint16_t> TutorialKey;  // parallel to the flags
  // A vector of bool packs its elements, so no bool& or bool* to one of them can be had.
  std::vector<bool> Tutorial;
  int32_t viewGearmaidID = 0;           // companion in the lobby, 0 for none
  // The default false leaves it on, so a switch that shows "on" has to negate this value.
  bool isEnableBattleAutoMove = false;  // true: off
  bool IsEnableBattleAutoAttack = false;
  PlayEventParameter playEventParameter;                                // older files only, moved into the list
  // The order is the order of play: a new event goes to the end, unless it is to jump the queue.
  std::vector<PlayEventParameter> playEventParameterList;               // the first is played next
  int32_t viewWPCGearmaidID = 0;                                        // companion of the side-story screen
  // Empty at first, so the entry of a scene has to be created before it is indexed.
  std::vector<Parameter::Chip::ChipSortFilterInfo> chipSortFilterInfo;  // by SortFilterScene
  Parameter::Item::TradeItemFilterInfo tradeItemFilterInfo;
  Parameter::Item::TradeItemSortInfo tradeItemSortInfo;
  Parameter::Item::ChipSortInfo chipAwakeSortInfo;
  Parameter::Item::ChipAwakeFilterInfo chipAwakeFilterInfo;
  bool isAbsoluteTriggerUsed = false;
  bool isUWTriggerUsed = false;
  // The two flags above mean nothing for an event with another number; number and flags have to
  // change together.
  int64_t raidEventNo = 0;  // event to which the trigger flags belong
  int32_t GearmaidListViewSelectCategory = 0;
  OptionViewModeParamaeter optionViewModeParameter;
  OptionReOrderParamaeter optionReOrderParameter;
  int32_t favoritePaletteIndex = 0;
  std::vector<Parameter::Item::EquipmentPalette> favoriteEquipmentPalettes;
  std::vector<FavoritePaletteNameParameter> favoritePaletteNameParameters;
  ItemGrindListSortParameter itemGrindListSortParameter;  // of the three grind lists
  int32_t lastSeenTowerId = 0;
  int32_t allSaleSttingLastSettingType = 0;
  bool isEmergencyNewMark = false;  // urgent quests
  bool isOpenEmergencyQuest = false;
  bool isDPSNewMark = false;
  bool isOpenDPSQuest = false;
  bool isEternalNewMark = false;  // tower
  bool isOpenEternalTower = false;
  SurvivalData survivalData;
  SurvivalReturnData survivalReturnData;
  DateTime survivalQuestEndDate;
  bool isAutoSurvivalEffect = false;
  FIELDS(CharaData, NoBase, reserved0, TutorialKey, Tutorial, viewGearmaidID, isEnableBattleAutoMove,
         IsEnableBattleAutoAttack, playEventParameter, playEventParameterList, viewWPCGearmaidID, chipSortFilterInfo,
         tradeItemFilterInfo, tradeItemSortInfo, chipAwakeSortInfo, chipAwakeFilterInfo, isAbsoluteTriggerUsed,
         isUWTriggerUsed, raidEventNo, GearmaidListViewSelectCategory, optionViewModeParameter, optionReOrderParameter,
         favoritePaletteIndex, favoriteEquipmentPalettes, favoritePaletteNameParameters, itemGrindListSortParameter,
         lastSeenTowerId, allSaleSttingLastSettingType, isEmergencyNewMark, isOpenEmergencyQuest, isDPSNewMark,
         isOpenDPSQuest, isEternalNewMark, isOpenEternalTower, survivalData, survivalReturnData, survivalQuestEndDate,
         isAutoSurvivalEffect)
};
}  // namespace SaveData
