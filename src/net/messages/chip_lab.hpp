/*
 * Holds the replies for grinding, evolving and awakening chips, with the records they carry. The
 * awakening data is nested: ChipAwakeningSetResponse holds sets, a set holds slots for one master
 * number, a slot holds its costs, and a cost holds materials. These structs contain one another by
 * value, so they are declared innermost first. That is also why the Response namespace is closed
 * and opened again around the Item types.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/character_detail.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

// Bonus on the experience.
enum class PrizeType : uint8_t { Normal, DoubleUp, TripleUp };

struct GrindEvolChipResParam {
  Poly<Item::CharaItemCommon> charaItemCommon;
  // Value-initialised, so it reads as Normal, the enumerator numbered 0, until something sets it.
  PrizeType prizeType{};
  bool abilityLevelUp = false;
  // The second argument matches the base class, or is NoBase without one; the rest are the members
  // in declaration order. Keep the two lists in step when adding a member.
  FIELDS(GrindEvolChipResParam, NoBase, charaItemCommon, prizeType, abilityLevelUp)
};

struct GrindChipResponse : Response {
  Ref<GrindEvolChipResParam> chipresponse;
  int64_t corran = 0;
  bool equipRelease = false;  // the tutorial's weapon was taken off
  bool isGearmaidNewStory = false;
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  FIELDS(GrindChipResponse, Response, chipresponse, corran, equipRelease, isGearmaidNewStory, dailyOrderState)
};

struct EvolutionChipInfoResponse : Response {
  // Elements are stored by value, so an object of a derived item type copied in here would keep
  // only its CharaItemCommon part.
  std::vector<Item::CharaItemCommon> MaterialChips;
  std::vector<Item::CharaItemCommon> EvolvedChips;  // the first is the result
  FIELDS(EvolutionChipInfoResponse, Response, MaterialChips, EvolvedChips)
};

struct EvolutionChipResponse : Response {
  Poly<Item::CharaItemCommon> updateItem;
  int64_t corran = 0;
  uint8_t chipalreadyhave = 0;  // 0: new to the player
  bool isGearmaidNewStory = false;
  std::vector<Character::Palette> palettes;  // valid when isChangePalettes is set
  bool isChangePalettes = false;
  FIELDS(EvolutionChipResponse, Response, updateItem, corran, chipalreadyhave, isGearmaidNewStory, palettes,
         isChangePalettes)
};

}  // namespace Tarvex::Common::O::Response

namespace Tarvex::Common::O::Item {

struct ChipAwakeningMaterial {
  int64_t masterno = 0;
  int32_t num = 0;
  FIELDS(ChipAwakeningMaterial, NoBase, masterno, num)
};

// Serves both for opening a slot and for each level of its skill, so a change here affects both
// prices.
struct ChipAwakeningCost {
  std::vector<ChipAwakeningMaterial> chipAwakeningMaterialList;
  int32_t price = 0;
  FIELDS(ChipAwakeningCost, NoBase, chipAwakeningMaterialList, price)
};

struct ChipAwakeningSkillSlotPreview {
  int32_t SkillId = 0;
  uint8_t FromMaxLevel = 0;
  uint8_t ToMaxLevel = 0;
  FIELDS(ChipAwakeningSkillSlotPreview, NoBase, SkillId, FromMaxLevel, ToMaxLevel)
};

// One slot that awakening opens.
struct ChipAwakeningInfo {
  uint8_t slot = 0;
  ChipAwakeningCost releaseCost;
  std::vector<ChipAwakeningCost> skillCostList;  // one per level
  ChipAwakeningSkillSlotPreview skillPreview;
  FIELDS(ChipAwakeningInfo, NoBase, slot, releaseCost, skillCostList, skillPreview)
};

struct ChipAwakeningSet {
  int64_t masterno = 0;
  std::vector<ChipAwakeningInfo> chipAwakeningInfoList;
  FIELDS(ChipAwakeningSet, NoBase, masterno, chipAwakeningInfoList)
};

}  // namespace Tarvex::Common::O::Item

namespace Tarvex::Common::O::Response {

// The costs inside the sets name a material only by master number and count;
// materialItemCommonList carries item records next to them.
struct ChipAwakeningSetResponse : Response {
  std::vector<Item::ChipAwakeningSet> chipAwakeningSetList;
  std::vector<Item::CharaItemCommon> materialItemCommonList;
  std::string helpURL;
  FIELDS(ChipAwakeningSetResponse, Response, chipAwakeningSetList, materialItemCommonList, helpURL)
};

struct ChipAwakeningReleaseResponse : Response {
  int64_t updCorran = 0;
  // Starts with a fresh object, while EvolutionChipResponse leaves its updateItem
  // default-constructed.
  Poly<Item::CharaItemCommon> updateItem = New<Item::CharaItemCommon>();
  std::vector<Item::RemovedNotice> removedNoticeList;
  Ref<DailyOrder::DailyOrderState> dailyOrderState = New<DailyOrder::DailyOrderState>();
  FIELDS(ChipAwakeningReleaseResponse, Response, updCorran, updateItem, removedNoticeList, dailyOrderState)
};

// Has the same members as ChipAwakeningReleaseResponse but is a separate type, so a change to one
// does not carry over to the other.
struct ChipAwakeningSkillUpResponse : Response {
  int64_t updCorran = 0;
  Poly<Item::CharaItemCommon> updateItem = New<Item::CharaItemCommon>();
  std::vector<Item::RemovedNotice> removedNoticeList;
  Ref<DailyOrder::DailyOrderState> dailyOrderState = New<DailyOrder::DailyOrderState>();
  FIELDS(ChipAwakeningSkillUpResponse, Response, updCorran, updateItem, removedNoticeList, dailyOrderState)
};

}  // namespace Tarvex::Common::O::Response
