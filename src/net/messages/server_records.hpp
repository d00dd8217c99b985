/*
 * Declares plain data records for quests, items, shops and chips, with no logic beyond their
 * starting values. A record names its members a second time in FIELDS, so a new member has to go
 * in both places. Plain number members start at zero, except in the point gacha settings. Widths
 * and signs differ between records that hold like-named values, so copying from one to another can
 * narrow a number.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/chip.hpp"
#include "net/messages/quest_counter.hpp"
#include "records/fields.hpp"

// For servers and their tools, which share the form of the replies: no call of the client sends or gets these records.

namespace Tarvex::Common::O::Quest {

// Holds five from/to pairs, numbered 0 to 4, as separate members rather than a list, so a sixth
// period needs two new members and a reader can't loop over them by index. Pairs that aren't
// filled keep DateTime's default value.
struct UrgentQuestAreaInfo {
  int32_t areaNo = 0;
  AreaCategory category{};
  uint64_t eventNo = 0;
  DateTime startDateTime;
  DateTime endDateTime;
  DateTime periodFrom0;
  DateTime periodTo0;
  DateTime periodFrom1;
  DateTime periodTo1;
  DateTime periodFrom2;
  DateTime periodTo2;
  DateTime periodFrom3;
  DateTime periodTo3;
  DateTime periodFrom4;
  DateTime periodTo4;
  // Sits beside the periods, so a reader can compare them with this time instead of its own clock.
  DateTime currentTime;
  FIELDS(UrgentQuestAreaInfo, NoBase, areaNo, category, eventNo, startDateTime, endDateTime, periodFrom0, periodTo0,
         periodFrom1, periodTo1, periodFrom2, periodTo2, periodFrom3, periodTo3, periodFrom4, periodTo4, currentTime)
};

struct GearmaidPresentSummary {
  int32_t GearmaidID = 0;
  int32_t PresentNo = 0;
  int64_t MasterNo = 0;
  uint8_t Rarity = 0;
  std::string Icon;
  int32_t GiveNumber = 0;
  // A whole number: a fraction such as 0.5 would be cut to 0 on assignment.
  uint32_t Probability = 0;
  int64_t Param0 = 0, Param1 = 0;
  FIELDS(GearmaidPresentSummary, NoBase, GearmaidID, PresentNo, MasterNo, Rarity, Icon, GiveNumber, Probability, Param0,
         Param1)
};

}  // namespace Tarvex::Common::O::Quest

namespace Tarvex::Common::O::Item {

struct ChipAwakeningSkill {
  int32_t skillId = 0;
  uint8_t skillRank = 0;
  uint8_t maxLevel = 0;
  std::vector<int32_t> valueList;
  FIELDS(ChipAwakeningSkill, NoBase, skillId, skillRank, maxLevel, valueList)
};

// A fresh object already holds points and prices: 10 in basePoint1 and ten times that, 100, in
// basePoint10, while both pointAdd members start at 0. Code that fills only some members leaves
// these figures in force, not zeros.
struct PointGachaSetting {
  int32_t basePoint1 = 10;
  int32_t basePoint10 = 100;
  int32_t pointPercent = 100;
  int32_t pointAdd1 = 0, pointAdd10 = 0;
  int32_t priceSP = 1300;
  int32_t price11 = 300;
  int32_t price12 = 500;
  int32_t price13 = 1000;
  int32_t price14 = 1300;
  FIELDS(PointGachaSetting, NoBase, basePoint1, basePoint10, pointPercent, pointAdd1, pointAdd10, priceSP, price11,
         price12, price13, price14)
};

struct PurchaseItem {
  int64_t itemno = 0;
  int64_t masterno = 0;
  int64_t param0 = 0, param1 = 0;
  // Text rather than a bool, so a reader has to test its content.
  std::string chipalreadyhave;
  FIELDS(PurchaseItem, NoBase, itemno, masterno, param0, param1, chipalreadyhave)
};

struct LoginBonusItemParams {
  int64_t masterNo = 0;
  int32_t giveNum = 0;
  int32_t completeGiveNum = 0;
  std::vector<int32_t> kestromIdLoginBonusTicket;
  FIELDS(LoginBonusItemParams, NoBase, masterNo, giveNum, completeGiveNum, kestromIdLoginBonusTicket)
};

}  // namespace Tarvex::Common::O::Item

namespace Tarvex::Common::O::Shop {

struct SearchMyShopCandidates {
  std::string name;
  FIELDS(SearchMyShopCandidates, NoBase, name)
};

}  // namespace Tarvex::Common::O::Shop

namespace Tarvex::Common::O::Chip {

// Here chiplevel and abilitylevel have 64 bits, abilitygroupno 16 and abilitytype 8, while
// FriendGuestChipParam keeps all four in 32. An abilitytype of 300 copied from there would become
// 44 here.
struct ChipDynamicParams {
  int64_t itemno = 0;
  int32_t type = 0;
  int64_t lockflg = 0;
  int64_t chiplevel = 0;
  int64_t chipexp = 0;
  int64_t abilitylevel = 0;
  uint8_t ismobile = 0;
  int32_t abilityid = 0;
  int32_t next = 0;
  int32_t boostelement = 0;
  int32_t boosthp = 0;
  int32_t boosttp = 0;
  double release = 0;
  int16_t abilitygroupno = 0;
  std::string abilityname;
  uint8_t abilitymaxlevel = 0;
  uint8_t abilitytype = 0;
  int64_t abilitylimitweapon = 0;
  int32_t abilitybonusclass = 0;
  FIELDS(ChipDynamicParams, NoBase, itemno, type, lockflg, chiplevel, chipexp, abilitylevel, ismobile, abilityid, next,
         boostelement, boosthp, boosttp, release, abilitygroupno, abilityname, abilitymaxlevel, abilitytype,
         abilitylimitweapon, abilitybonusclass)
};

struct FriendGuestChipParam {
  int32_t masterno = 0;
  std::string chipname;
  int32_t cost = 0;
  int32_t chiplevel = 0;
  int32_t abilitylevel = 0;
  int32_t exp = 0;
  int32_t next = 0;
  int32_t abilityid = 0;
  int32_t abilitygroupno = 0;
  std::string abilityname;
  int32_t abilitytype = 0;
  int32_t tpbase = 0;
  int32_t boostelement = 0;
  int32_t boosthp = 0;
  int32_t boosttp = 0;
  FIELDS(FriendGuestChipParam, NoBase, masterno, chipname, cost, chiplevel, abilitylevel, exp, next, abilityid,
         abilitygroupno, abilityname, abilitytype, tpbase, boostelement, boosthp, boosttp)
};

}  // namespace Tarvex::Common::O::Chip

namespace Tarvex::Common::O::Response {

struct ChipInfo {
  int64_t chipmasterno = 0;
  uint8_t rarity = 0;
  int16_t sortindex = 0;
  std::string icon;
  Ref<Item::ChipExParams> exparams;
  FIELDS(ChipInfo, NoBase, chipmasterno, rarity, sortindex, icon, exparams)
};

struct ChipEquipErrorParam {
  int32_t paletteno = 0;
  // Unsigned, while itemno in ChipDynamicParams is signed: in a direct comparison an itemno of -1
  // turns into 18446744073709551615.
  uint64_t erritemno = 0;  // item at fault
  FIELDS(ChipEquipErrorParam, NoBase, paletteno, erritemno)
};

}  // namespace Tarvex::Common::O::Response
