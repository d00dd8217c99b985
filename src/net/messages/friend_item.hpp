#pragma once
#include <cstdint>
#include <string>

#include "net/messages/chip.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Item {

struct FriendItemExParams {
  virtual ~FriendItemExParams() = default;
  FIELDS(FriendItemExParams, NoBase)
};

// A weapon or chip of another player.
struct FriendItemCommon {
  int64_t masterno = 0;  // 0 or less: none
  uint8_t ismobile = 0;
  std::string name;  // the content's name is shown instead
  uint8_t rarity = 0;
  std::string icon;  // number as decimal text
  int64_t itemno = 0;
  int64_t param0 = 0;  // packed as for owned items
  int64_t param1 = 0, param2 = 0, param3 = 0, param4 = 0;
  Poly<FriendItemExParams> exparams;
  int32_t flagjob = 0;      // bit 15 - n allows class n
  int32_t extendlevel = 0;  // shown in the item details
  FIELDS(FriendItemCommon, NoBase, masterno, ismobile, name, rarity, icon, itemno, param0, param1, param2, param3,
         param4, exparams, flagjob, extendlevel)
};

struct FriendChipExParams : FriendItemExParams {
  int32_t cost = 0;
  int32_t level = 0;  // starting level
  int32_t maxlevel = 0;
  int32_t element = 0;  // 1 fire to 6 dark, 0 none
  int32_t elementbase = 0;
  int32_t hpbase = 0;
  int32_t cpbase = 0;
  int32_t abilityid = 0;
  int32_t leveluptable = 0;  // column of the experience tables, from 1
  float elementgrowth = 0;
  float hpgrowth = 0;
  float tpgrowth = 0;        // growth of CP
  int32_t paramuptable = 0;  // column of the growth table, from 1
  Ref<ChipLimitEffect> limitEffect;
  int32_t gearmaidID = 0;
  int32_t chipSlotNum = 0;            // slots for child chips
  int32_t awakeningParamUpTable = 0;  // growth column once awakened, from 1
  Ref<ChipBoostSkill> boostSkill;     // link skill
  Ref<ChipExAwakening> chipAwakening;
  FIELDS(FriendChipExParams, FriendItemExParams, cost, level, maxlevel, element, elementbase, hpbase, cpbase, abilityid,
         leveluptable, elementgrowth, hpgrowth, tpgrowth, paramuptable, limitEffect, gearmaidID, chipSlotNum,
         awakeningParamUpTable, boostSkill, chipAwakening)
};

struct FriendWeaponExParams : FriendItemExParams {
  int32_t minstrike = 0;
  int32_t maxstrike = 0;
  int32_t minfirearm = 0;
  int32_t maxfirearm = 0;
  int32_t mintechnic = 0;
  int32_t maxtechnic = 0;
  int32_t powmagnification = 0;
  int32_t fixpowmgnf = 0;  // fixed power magnification
  int32_t attribute = 0;   // 0 fire to 5 dark, else none
  int32_t fixattr = 0;
  int32_t attrratio = 0;
  int32_t fixattrratio = 0;
  int32_t targetdifference = 0;
  int32_t rangemagnification = 0;
  int32_t fixedelement = 0;
  int32_t effectid = 0;
  int32_t modelid = 0;
  int32_t seid = 0;           // sound effect
  int32_t gammaflag = 0;      // above 0: a gamma weapon
  int32_t awakeningflag = 0;  // above 0: awakened
  FIELDS(FriendWeaponExParams, FriendItemExParams, minstrike, maxstrike, minfirearm, maxfirearm, mintechnic, maxtechnic,
         powmagnification, fixpowmgnf, attribute, fixattr, attrratio, fixattrratio, targetdifference,
         rangemagnification, fixedelement, effectid, modelid, seid, gammaflag, awakeningflag)
};

}  // namespace Tarvex::Common::O::Item
