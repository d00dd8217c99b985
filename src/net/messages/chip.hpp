#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "base/date_time.hpp"
#include "net/messages/item.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Item {

struct ChipLimitEffectParam {
  int32_t effectID = 0;
  int32_t effectValue = 0;
  int32_t friendStatus = 0;
  std::string attention;
  std::string effectComment;
  std::string effectCategory;
  std::string effectExplain;  // holds the placeholder <%quest>
  FIELDS(ChipLimitEffectParam, NoBase, effectID, effectValue, friendStatus, attention, effectComment, effectCategory,
         effectExplain)
};

// Effects that a chip has for a while, in some quests.
struct ChipLimitEffect {
  DateTime startTime;
  DateTime endTime;
  int32_t startQuestNO = 0;  // 0 to 0: every quest
  int32_t endQuestNO = 0;
  std::vector<ChipLimitEffectParam> effects;
  FIELDS(ChipLimitEffect, NoBase, startTime, endTime, startQuestNO, endQuestNO, effects)
};

// The ability that a Gearmaid adds to her chip.
struct GearmaidAbility {
  int32_t effectID = 0;      // a WPCAbilityReleaseFunctionID value
  int32_t effectParamA = 0;  // a FunctionParamTypeID value
  int32_t effectParamB = 0;  // a FunctionParamTypeID value
  int32_t effectValueA = 0;
  int32_t effectValueB = 0;
  int32_t effectValueC = 0;
  int32_t trigger = 0;
  bool isRelease = false;
  DateTime releaaseDate;
  bool isForceRelease = false;  // released without a side story
  FIELDS(GearmaidAbility, NoBase, effectID, effectParamA, effectParamB, effectValueA, effectValueB, effectValueC,
         trigger, isRelease, releaaseDate, isForceRelease)
};

// What a child chip lends the chip above it.
struct ChipBoostSkill {
  int32_t skillCost = 0;
  int32_t skillType = 0;
  int32_t triggerId = 0;                     // a LinkSkillPutTimingID value
  int32_t skillParam1 = 0, skillParam2 = 0;  // a FunctionParamTypeID value
  int32_t skillValue1 = 0, skillValue2 = 0, skillValue3 = 0;
  int32_t abilityid = 0;  // 0: no link skill
  FIELDS(ChipBoostSkill, NoBase, skillCost, skillType, triggerId, skillParam1, skillParam2, skillValue1, skillValue2,
         skillValue3, abilityid)
};

struct ChipExAwakeningSkill {
  int32_t skillId = 0;
  uint8_t maxLevel = 0;
  int32_t functionTypeId = 0;
  int32_t putTimingId = 0;
  std::vector<int32_t> values;
  FIELDS(ChipExAwakeningSkill, NoBase, skillId, maxLevel, functionTypeId, putTimingId, values)
};

struct ChipExAwakening {
  bool isAwakening = false;
  int32_t baseMaxLevel = 0;                  // highest level before awakening
  std::vector<ChipExAwakeningSkill> skills;  // one per slot
  FIELDS(ChipExAwakening, NoBase, isAwakening, baseMaxLevel, skills)
};

// Where a chip can be had.
struct ChipDropSource {
  int64_t masterNo = 0;
  int32_t AreaNo = 0;
  std::string dropText;  // title of the jump button, empty hides it
  std::string notOpenQuestText;
  std::string otherDropText;  // one line per row
  bool isQuestOpen = false;
  std::string AreaNos;
  FIELDS(ChipDropSource, NoBase, masterNo, AreaNo, dropText, notOpenQuestText, otherDropText, isQuestOpen, AreaNos)
};

// Extras of a chip.
struct ChipExParams : CharaItemExParams {
  int32_t cost = 0;   // before reductions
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
  float tpgrowth = 0;          // growth of CP
  int32_t paramuptable = 0;    // column of the growth table, from 1
  int32_t synthesisparam = 0;  // experience given when used as material
  int32_t releasematerialid1 = 0, releasematerialid2 = 0, releasematerialid3 = 0, releasematerialid4 = 0,
          releasematerialid5 = 0;  // 0 for none; repeated when several are needed
  int32_t releasetable = 0;
  int32_t evolutionid = 0;      // 0: cannot evolve
  uint8_t chipalreadyhave = 0;  // 0: new to the player
  Ref<ChipLimitEffect> limitEffect;
  int32_t gearmaidID = 0;  // 1 to 89999, else a character chip
  Ref<GearmaidAbility> gearmaidAbility;
  int32_t chipSlotNum = 0;  // slots for child chips
  int32_t maxAwakeningNum = 0;
  int32_t awakeningParamUpTable = 0;  // growth column once awakened, from 1
  Ref<ChipBoostSkill> boostSkill;     // link skill
  Ref<ChipExAwakening> chipAwakening;
  Ref<ChipDropSource> chipDropSource;
  FIELDS(ChipExParams, CharaItemExParams, cost, level, maxlevel, element, elementbase, hpbase, cpbase, abilityid,
         leveluptable, elementgrowth, hpgrowth, tpgrowth, paramuptable, synthesisparam, releasematerialid1,
         releasematerialid2, releasematerialid3, releasematerialid4, releasematerialid5, releasetable, evolutionid,
         chipalreadyhave, limitEffect, gearmaidID, gearmaidAbility, chipSlotNum, maxAwakeningNum, awakeningParamUpTable,
         boostSkill, chipAwakening, chipDropSource)
};

}  // namespace Tarvex::Common::O::Item

namespace Tarvex::Common::O::Response {

struct ChipDropSourceData {
  int64_t masterNo = 0;
  Ref<Item::ChipDropSource> chipDropSource;
  FIELDS(ChipDropSourceData, NoBase, masterNo, chipDropSource)
};

}  // namespace Tarvex::Common::O::Response
