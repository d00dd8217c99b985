#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Mag {

// A mag, the unit that floats beside its owner. Levels and experiences stand in the order strike, firearm, technic,
// defence, reflexes, mental, skill.
struct MagParam {
  int64_t itemNo = 0;
  int32_t masterNo = 0;  // type in bits 16-31, number in bits 0-15
  uint8_t paramLevel0 = 0, paramLevel1 = 0, paramLevel2 = 0, paramLevel3 = 0, paramLevel4 = 0, paramLevel5 = 0,
          paramLevel6 = 0;
  int16_t paramExp0 = 0, paramExp1 = 0, paramExp2 = 0, paramExp3 = 0, paramExp4 = 0, paramExp5 = 0, paramExp6 = 0;
  uint8_t photonblast = 0;  // type in bits 4-7, index in 0-3; 255 none
  int32_t energy = 0;       // seconds, running down
  uint8_t autoAction = 0;   // category in bits 5-7, index in 0-4
  int32_t actionSlot0 = 0, actionSlot1 = 0, actionSlot2 = 0, actionSlot3 = 0, actionSlot4 = 0, actionSlot5 = 0,
          actionSlot6 = 0, actionSlot7 = 0;  // action, rule, level in 8, 8 and 16 bits
  uint8_t numActionSlot = 0;
  int32_t colorPickerX = 0;  // -1: the next member holds a packed colour
  int32_t colorPickerY = 0;  // position, or alpha, red, green, blue from the top
  int32_t colorSaturation = 0;
  uint8_t numPaidActionSlot = 0;
  uint8_t colorFlag = 0;  // non-zero: a colour of its own
  int32_t craftTimer = 0;
  uint8_t equipFlag = 0;
  uint8_t superAutoActionID = 0;  // 1 to 4, else none
  FIELDS(MagParam, NoBase, itemNo, masterNo, paramLevel0, paramLevel1, paramLevel2, paramLevel3, paramLevel4,
         paramLevel5, paramLevel6, paramExp0, paramExp1, paramExp2, paramExp3, paramExp4, paramExp5, paramExp6,
         photonblast, energy, autoAction, actionSlot0, actionSlot1, actionSlot2, actionSlot3, actionSlot4, actionSlot5,
         actionSlot6, actionSlot7, numActionSlot, colorPickerX, colorPickerY, colorSaturation, numPaidActionSlot,
         colorFlag, craftTimer, equipFlag, superAutoActionID)
};

}  // namespace Tarvex::Common::O::Mag

namespace Tarvex::Common::O::Pet {

struct PetParam {
  int32_t iD = 0;
  int32_t charaNo = 0;
  std::string name;
  int32_t kind = 0;
  uint8_t level = 0;
  uint8_t levelMax = 0;
  uint8_t hp = 0;
  uint8_t strike = 0;
  uint8_t firearm = 0;
  uint8_t technic = 0;
  uint8_t dex = 0;  // skill
  uint8_t attr = 0;
  uint8_t attrVal = 0;
  uint8_t rarity = 0;
  int32_t exp = 0;  // within the current level
  uint8_t hungry = 0;
  uint8_t flag = 0;  // bit 3: limit break
  int32_t potential = 0;
  int32_t cooltime = 0;
  uint8_t dfpStrike = 0;   // defence
  uint8_t dfpFirearm = 0;  // reflexes
  uint8_t dfpTechnic = 0;  // mental
  uint8_t synthNum = 0;
  int64_t lastSynthPayTime = 0;     // plain number, not used
  int64_t lastSynthNotPayTime = 0;  // plain number, not used
  int32_t iconId = 0;
  int32_t veltraneSynthNum = 0;  // feeds left
  int32_t veltranePayRecoverNum = 0;
  DateTime veltraneNextResetTime;      // when the feeds are refilled
  int32_t veltraneGiveFoodMaxNum = 0;  // feeds after a refill
  FIELDS(PetParam, NoBase, iD, charaNo, name, kind, level, levelMax, hp, strike, firearm, technic, dex, attr, attrVal,
         rarity, exp, hungry, flag, potential, cooltime, dfpStrike, dfpFirearm, dfpTechnic, synthNum, lastSynthPayTime,
         lastSynthNotPayTime, iconId, veltraneSynthNum, veltranePayRecoverNum, veltraneNextResetTime,
         veltraneGiveFoodMaxNum)
};

}  // namespace Tarvex::Common::O::Pet

namespace Tarvex::Common::O::Response {

enum class SupportType : uint8_t { Strike, FireArm, Technic, Skill, Defence, Reflexes, Mental };

struct GetPetListResponse : Response {
  std::vector<Pet::PetParam> petParamList;
  int32_t linkageExp = 0;
  int32_t linkageExpCap = 0;  // -1: no limit
  FIELDS(GetPetListResponse, Response, petParamList, linkageExp, linkageExpCap)
};

struct GiveFoodCharaPetResponse : Response {
  Ref<Pet::PetParam> petParam;
  int64_t PetFoodItemNo = 0;
  int32_t PetFoodItemNum = 0;
  int32_t linkageExp = 0;
  bool isGearmaidNewStory = false;
  int32_t linkageExpForHero = 0;  // linkage experience for the hero class
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  bool isLinkageExpCap = false;  // the linkage experience is full
  FIELDS(GiveFoodCharaPetResponse, Response, petParam, PetFoodItemNo, PetFoodItemNum, linkageExp, isGearmaidNewStory,
         linkageExpForHero, dailyOrderState, isLinkageExpCap)
};

// A balance is new when the flag before it is 1.
struct RecoverPetFoodGaugeResponse : Response {
  uint8_t UpdateEnableACPoint = 0;
  int32_t UpdateACPoint = 0;
  uint8_t UpdateEnableFUNPoint = 0;
  int32_t UpdateFUNPoint = 0;
  uint8_t UpdateEnableCommonACPoint = 0;
  int32_t UpdateCommonACPoint = 0;
  FIELDS(RecoverPetFoodGaugeResponse, Response, UpdateEnableACPoint, UpdateACPoint, UpdateEnableFUNPoint,
         UpdateFUNPoint, UpdateEnableCommonACPoint, UpdateCommonACPoint)
};

struct MagLevelExp {
  SupportType supportType{};
  uint8_t level = 0;
  int16_t exp = 0;
  FIELDS(MagLevelExp, NoBase, supportType, level, exp)
};

struct GiveFoodCharaMagResponse : Response {
  int32_t energy = 0;
  std::vector<MagLevelExp> magLevelExps;
  Ref<Mag::MagParam> magparam;
  int64_t MagFoodItemNo = 0;
  int32_t MagFoodItemNum = 0;  // what is left of it
  FIELDS(GiveFoodCharaMagResponse, Response, energy, magLevelExps, magparam, MagFoodItemNo, MagFoodItemNum)
};

struct GiveMagDeviceResponse : Response {
  Ref<Mag::MagParam> magparam;
  int64_t MagDeviceItemNo = 0;
  int32_t MagDeviceNum = 0;  // what is left of it
  FIELDS(GiveMagDeviceResponse, Response, magparam, MagDeviceItemNo, MagDeviceNum)
};

struct AddCharaMagResponse : Response {
  FIELDS(AddCharaMagResponse, Response)
};

struct ChangeMagResponse : Response {
  FIELDS(ChangeMagResponse, Response)
};

}  // namespace Tarvex::Common::O::Response
