#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Chip {

// How many chips of a category the player has found.
struct ChipDiscoverParam {
  int32_t categoryId = 0;
  int32_t discoverNum = 0;
  FIELDS(ChipDiscoverParam, NoBase, categoryId, discoverNum)
};

}  // namespace Tarvex::Common::O::Chip

namespace Tarvex::Common::O::Item {

struct ChipDictionaryParam {
  Poly<CharaItemCommon> baseData;
  uint8_t chipState = 0;    // non-zero: discovered
  int32_t categoryBit = 0;  // bit n: belongs to category n
  int32_t limitDetailBit = 0;
  int32_t dictionaryNo = 0;
  FIELDS(ChipDictionaryParam, NoBase, baseData, chipState, categoryBit, limitDetailBit, dictionaryNo)
};

}  // namespace Tarvex::Common::O::Item

namespace Tarvex::Common::O::Response {

struct ChipDictionaryCategoryStruct {
  int32_t id = 0;  // bit in a chip's category mask
  std::string name;
  std::string explain;
  int32_t sortId = 0;
  int32_t newNum = 0;
  FIELDS(ChipDictionaryCategoryStruct, NoBase, id, name, explain, sortId, newNum)
};

// What collecting a number of chips earns.
struct ChipDictionaryPresentStruct {
  uint8_t presentType = 0;  // 1 Corran, 2 Plumkin medals, else a chip
  int64_t masterno = 0;
  Ref<Item::ChipDictionaryParam> chip;
  int32_t requestNum = 0;  // collected chips needed
  int32_t presentNum = 0;
  bool isGet = false;  // earned
  FIELDS(ChipDictionaryPresentStruct, NoBase, presentType, masterno, chip, requestNum, presentNum, isGet)
};

struct NewChipInfo {
  int32_t kind = 0;
  int32_t type = 0;
  int32_t sub = 0;
  int32_t index = 0;
  uint8_t rarity = 0;
  uint64_t iconID = 0;
  FIELDS(NewChipInfo, NoBase, kind, type, sub, index, rarity, iconID)
};

struct EnterChipDictionaryResponse : Response {
  Ref<Item::ChipDictionaryParam> pickupChip;
  std::vector<ChipDictionaryCategoryStruct> categories;
  int32_t newCount = 0;
  int32_t clearArea = 0;
  int32_t discover = 0;
  int32_t presentRest = 0;
  FIELDS(EnterChipDictionaryResponse, Response, pickupChip, categories, newCount, clearArea, discover, presentRest)
};

struct CheckNewChipInfoResponse : Response {
  int32_t getPresentNum = 0;
  std::vector<NewChipInfo> newChipList;
  int32_t clearArea = 0;
  int32_t discover = 0;
  int32_t presentRest = 0;
  std::vector<Chip::ChipDiscoverParam> chipDiscovers;
  FIELDS(CheckNewChipInfoResponse, Response, getPresentNum, newChipList, clearArea, discover, presentRest,
         chipDiscovers)
};

struct GetChipDictionaryResponse : Response {
  std::vector<Item::ChipDictionaryParam> chipList;
  FIELDS(GetChipDictionaryResponse, Response, chipList)
};

struct GetChipDictionaryPresentResponse : Response {
  std::vector<ChipDictionaryPresentStruct> presentsStill;  // first list of the present window
  std::vector<ChipDictionaryPresentStruct> presentsYet;    // second list of the present window
  FIELDS(GetChipDictionaryPresentResponse, Response, presentsStill, presentsYet)
};

struct ChangeChipViewStateResponse : Response {
  FIELDS(ChangeChipViewStateResponse, Response)
};

struct GetNewChipMasterNOsResponse : Response {
  std::vector<int64_t> newChipList;
  std::vector<ChipDictionaryCategoryStruct> categories;
  std::vector<ChipDictionaryPresentStruct> presentsStill;  // first list of the present window
  std::vector<ChipDictionaryPresentStruct> presentsYet;    // second list of the present window
  int32_t newCount = 0;
  int32_t clearArea = 0;
  int32_t discover = 0;
  int32_t presentRest = 0;
  FIELDS(GetNewChipMasterNOsResponse, Response, newChipList, categories, presentsStill, presentsYet, newCount,
         clearArea, discover, presentRest)
};

}  // namespace Tarvex::Common::O::Response
