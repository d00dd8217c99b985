/*
 * Describes grinding at the item lab: the odds and costs beforehand, and what has changed
 * afterwards. GetGrindPossibleItemListResponse gives the candidates and helping items, and
 * GrindItemResponse reports one grind, with the odds of the next one where present. The gamma
 * responses cover sacrificing weapons and awakening potentials, and they return the whole item
 * together with notices for the stacks that were used up.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/daily_order.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Grind {

// Odds and cost of an item's next grind.
struct GrindProbability {
  uint8_t nextGrindValue = 0;  // after the grind
  // Unsigned and 8 bits wide, so a bonus should be added in a wider type: 200 + 100 stored back
  // here would become 44.
  uint8_t successProbability = 0;
  int32_t maxRisk = 0;
  int32_t grinderNum = 0;  // grinders needed
  int64_t corran = 0;      // cost
  // Unsigned, whereas CharaItemCommon::masterno is signed; convert one of them before comparing,
  // which keeps the bits as they are.
  uint64_t grinderMasterNo = 0;
  FIELDS(GrindProbability, NoBase, nextGrindValue, successProbability, maxRisk, grinderNum, corran, grinderMasterNo)
};

}  // namespace Tarvex::Common::O::Grind

namespace Tarvex::Common::O::Item {

// Bonus that an element of a sacrificed weapon gives a gamma grind.
struct GammaExpElement {
  uint8_t kind = 0;  // level of the table
  int16_t index = 0;
  int16_t value = 0;
  FIELDS(GammaExpElement, NoBase, kind, index, value)
};

namespace GammaGrindSetting {
// These constants are 8 bits wide, but sums of them are computed as int, so 50 + 50 + 5 gives 105
// without wrapping.
inline constexpr uint8_t GammaSameCategoryBonus = 5;
inline constexpr uint8_t GammaNumGrindSetting = 35;
inline constexpr uint8_t GammaTakeoverPoint = 50;
inline constexpr uint8_t GammaGreatSuccessBonus = 50;
inline constexpr uint8_t GammaNumOwnershipSetting = 13;
// Equal to GammaNumGrindSetting but kept apart, so a change to one does not alter the other.
inline constexpr uint8_t GammaNumBonusElementGrindSetting = 35;
}  // namespace GammaGrindSetting

struct WeaponPotentialInfo {
  int32_t id = 0;
  int64_t skillID = 0;
  // Starts with an empty item and not with null, so its fields can be read before the record is
  // filled.
  Poly<CharaItemCommon> materialItem = New<CharaItemCommon>();
  int32_t materialNum = 0;  // needed of the material
  FIELDS(WeaponPotentialInfo, NoBase, id, skillID, materialItem, materialNum)
};

}  // namespace Tarvex::Common::O::Item

namespace Tarvex::Common::O::Response {

// The order fixes the numbers, from Succeeded 0 to Lost 3; insert nothing in between, or the later
// results shift.
enum class GrindResult : int32_t { Succeeded, Fail_Zero, Fail_Minus, Lost };

struct GrindProbabilityItem {
  int64_t itemNo = 0;
  uint8_t packOverFlow = 0;  // non-zero: beyond the bag's capacity
  // Created along with the record, unlike the field of the same name in GrindItemResponse, which
  // starts without an object.
  Ref<Grind::GrindProbability> grindProbability = New<Grind::GrindProbability>();
  FIELDS(GrindProbabilityItem, NoBase, itemNo, packOverFlow, grindProbability)
};

// An item that helps a grind.
struct GrindOptionItem {
  int64_t masterNo = 0;
  int32_t effectValue = 0;  // meaning depends on the list
  FIELDS(GrindOptionItem, NoBase, masterNo, effectValue)
};

// Five of the lists share the type GrindOptionItem. Keep an entry with the list it came from,
// because effectValue cannot be understood without it.
struct GetGrindPossibleItemListResponse : Response {
  int32_t maxNum = 0;
  std::vector<GrindProbabilityItem> grindProbabilityItems;
  std::vector<GrindOptionItem> grindSuccessProbability;
  std::vector<GrindOptionItem> grindMaxRiskProbability;
  std::vector<GrindOptionItem> grindGammaSuccessUp;
  std::vector<GrindOptionItem> grindGammaChangeAttribute;
  std::vector<GrindOptionItem> grindGammaAttributeValue;
  std::vector<Item::GammaExpElement> gammaExpElementList;
  FIELDS(GetGrindPossibleItemListResponse, Response, maxNum, grindProbabilityItems, grindSuccessProbability,
         grindMaxRiskProbability, grindGammaSuccessUp, grindGammaChangeAttribute, grindGammaAttributeValue,
         gammaExpElementList)
};

// Reports a normal grind. Three stacks may be used: the grinders, the item for the odds and the
// item for the risk. Each has an item number and the count that is left.
struct GrindItemResponse : Response {
  int64_t corran = 0;
  // Starts as 0, which is Succeeded, so read it after the response has been filled.
  GrindResult grindResult{};
  int64_t grinderItemNo = 0;
  int32_t grinderNum = 0;  // left in that stack, 0: gone
  int64_t grindResultItemNo = 0;
  // Just this one word of the item is sent, so the other fields of the inventory's item stay as
  // they were.
  int64_t grindResultItemParam0 = 0;  // the item's packed word after the grind
  int64_t successProbabilityItemNo = 0;
  int32_t successProbabilityItemNum = 0;  // left in that stack, 0: gone
  int64_t maxRiskItemNo = 0;
  int32_t maxRiskItemNum = 0;  // left in that stack, 0: gone
  // Has no initial object, so check it before use; the same goes for dailyOrderState.
  Ref<Grind::GrindProbability> grindProbability;
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  FIELDS(GrindItemResponse, Response, corran, grindResult, grinderItemNo, grinderNum, grindResultItemNo,
         grindResultItemParam0, successProbabilityItemNo, successProbabilityItemNum, maxRiskItemNo, maxRiskItemNum,
         grindProbability, dailyOrderState)
};

// Adds no fields to Response, so the outcome is in the base alone.
struct GrindItemAttrbuteResponse : Response {
  FIELDS(GrindItemAttrbuteResponse, Response)
};

struct GammaGrindItemResponse : Response {
  // The two limits are static and so are not part of FIELDS. The vectors below do not apply them
  // by themselves.
  static constexpr int SACRIFICE_WEAPON_NUM_MAX = 5;
  static constexpr int SUPPORT_MATERIAL_NUM_MAX = 3;

  int64_t updCorran = 0;
  // The whole item after the grind, where GrindItemResponse sends just its packed word.
  Poly<Item::CharaItemCommon> item = New<Item::CharaItemCommon>();
  std::vector<Item::RemovedNotice> removedNoticeList;
  uint8_t isGreatSuccess = 0;  // 1: great success
  std::vector<int64_t> sacrificeItemNoList;
  std::string awardAnnounce;
  Ref<DailyOrder::DailyOrderState> dailyOrderState = New<DailyOrder::DailyOrderState>();
  FIELDS(GammaGrindItemResponse, Response, updCorran, item, removedNoticeList, isGreatSuccess, sacrificeItemNoList,
         awardAnnounce, dailyOrderState)
};

struct GammaPotentialInfoResponse : Response {
  std::vector<Item::WeaponPotentialInfo> weaponPotentialInfoList;
  FIELDS(GammaPotentialInfoResponse, Response, weaponPotentialInfoList)
};

// Like the gamma grind it returns the item and the used stacks, but it has no great success and no
// sacrificed weapons.
struct GammaPotentialAwakeResponse : Response {
  int64_t updCorran = 0;
  Poly<Item::CharaItemCommon> item = New<Item::CharaItemCommon>();
  std::vector<Item::RemovedNotice> removedNoticeList;
  Ref<DailyOrder::DailyOrderState> dailyOrderState = New<DailyOrder::DailyOrderState>();
  FIELDS(GammaPotentialAwakeResponse, Response, updCorran, item, removedNoticeList, dailyOrderState)
};

}  // namespace Tarvex::Common::O::Response
