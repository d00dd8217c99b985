#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "records/fields.hpp"

namespace Tarvex::Common::O::Quest {

// What happened in a quest's battles and what was equipped. It travels as text, with the result.
struct PlayReport {
  uint32_t ctrlMask = 0;          // flag n is bit n
  int32_t attackUpBuffTotal = 0;  // percent
  int32_t maxCpUpBuffTotal = 0;
  int32_t attributeUpBuffTotal = 0;
  uint64_t attackDamage = 0;  // by player, friend and ghost, of every kind
  uint32_t takenDamage = 0;
  uint32_t numOfTimesTakenDamaged = 0;
  uint32_t consumCP = 0;  // CP spent
  uint32_t normalAttackActionCount = 0;
  uint32_t avoidActionCount = 0;
  uint32_t chipInvokeCount0 = 0, chipInvokeCount1 = 0, chipInvokeCount2 = 0, chipInvokeCount3 = 0, chipInvokeCount4 = 0,
           chipInvokeCount5 = 0;
  int32_t battleLapsedTime = 0;     // milliseconds
  int64_t deckEvaluationScore = 0;  // assessment of the palette
  int32_t paletteTotalCost = 0;
  int32_t linkChipTotalCost = 0;
  uint64_t maxDamage = 0;  // player's best hit plus the ghost's
  uint32_t jaCount = 0;    // just attacks that hit
  uint32_t downCount = 0;  // times the player was knocked down
  uint32_t burnCount = 0;
  uint32_t freezeCount = 0;
  uint32_t shockCount = 0;
  uint32_t mirageCount = 0;
  uint32_t poisonCount = 0;
  uint32_t panicCount = 0;
  uint64_t burnDamage = 0;    // over time, also part of attackDamage
  uint64_t poisonDamage = 0;  // over time, also part of attackDamage
  int32_t useActiveChipCount = 0;
  int32_t useSupportChipCount = 0;
  int32_t useDamageBombChipCount = 0;
  int64_t chipSlot1MasterNo = 0, chipSlot2MasterNo = 0, chipSlot3MasterNo = 0, chipSlot4MasterNo = 0,
          chipSlot5MasterNo = 0, chipSlot6MasterNo = 0;
  int64_t equipWeaponMasterNo = 0;
  int32_t equipWeaponAttribute = 0;  // element, 0 without a weapon
  int32_t settingClass = 0;          // class number
  int32_t totalElementNum = 0;
  int32_t totalRarity = 0;       // slots 1 to 5
  int32_t totalCost = 0;         // cost of the current palette
  int32_t usePATEChipCount = 0;  // photon-art and technique chips
  int32_t gearmaidId1 = 0, gearmaidId2 = 0, gearmaidId3 = 0, gearmaidId4 = 0, gearmaidId5 = 0, gearmaidId6 = 0;
  int32_t chipElement1 = 0, chipElement2 = 0, chipElement3 = 0, chipElement4 = 0, chipElement5 = 0,
          chipElement6 = 0;        // -1: empty slot
  int16_t isEquipSupportChip = 0;  // a count
  int16_t isEquipActiveChip = 0;   // a count
  int16_t isEquipPATEChip = 0;     // a count
  int16_t isEquipBombChip = 0;     // a count
  int32_t avoidCount = 0;          // dodges, plus misses through chip abilities
  uint32_t checksum = 0;           // over the first 20 values and the character number

  void setFlag(int32_t flag, bool onActive);
  bool checkFlag(int32_t flag) const { return ctrlMask >> (flag & 31) & 1; }
  uint32_t getCheckSum(int32_t charaNo) const;
  // Sets the checksum and writes all values. Every character is shifted by an amount that depends on the character
  // number, and by CLIENT_REPORT_SHIFT.
  std::string toString(int32_t charaNo);

  FIELDS(PlayReport, NoBase, ctrlMask, attackUpBuffTotal, maxCpUpBuffTotal, attributeUpBuffTotal, attackDamage,
         takenDamage, numOfTimesTakenDamaged, consumCP, normalAttackActionCount, avoidActionCount, chipInvokeCount0,
         chipInvokeCount1, chipInvokeCount2, chipInvokeCount3, chipInvokeCount4, chipInvokeCount5, battleLapsedTime,
         deckEvaluationScore, paletteTotalCost, linkChipTotalCost, maxDamage, jaCount, downCount, burnCount,
         freezeCount, shockCount, mirageCount, poisonCount, panicCount, burnDamage, poisonDamage, useActiveChipCount,
         useSupportChipCount, useDamageBombChipCount, chipSlot1MasterNo, chipSlot2MasterNo, chipSlot3MasterNo,
         chipSlot4MasterNo, chipSlot5MasterNo, chipSlot6MasterNo, equipWeaponMasterNo, equipWeaponAttribute,
         settingClass, totalElementNum, totalRarity, totalCost, usePATEChipCount, gearmaidId1, gearmaidId2, gearmaidId3,
         gearmaidId4, gearmaidId5, gearmaidId6, chipElement1, chipElement2, chipElement3, chipElement4, chipElement5,
         chipElement6, isEquipSupportChip, isEquipActiveChip, isEquipPATEChip, isEquipBombChip, avoidCount, checksum)
};

// For servers: the client leaves the kind open.
enum class FormQuestType : int32_t { None, Urgent, Eternal, Nightmare, DPS, Survival, SurvivalMaxScore, Max };

// Names of what was equipped in a quest. It travels as text, with the result.
struct FormData {
  FormQuestType questType{};
  int64_t EventId = 0;
  std::string weaponName;
  std::vector<std::string> unitNames{"", "", ""};
  std::vector<std::string> chipNames{"", "", "", "", "", ""};
  std::vector<std::string> childChipNames{"", "", "", "", "", ""};  // first child chip of each slot
  std::string className;                                            // with the level

  std::string toString() const;
  static FormData fromString(std::string_view formDataStr);  // for servers, which get the text

  FIELDS(FormData, NoBase, questType, EventId, weaponName, unitNames, chipNames, childChipNames, className)
};

}  // namespace Tarvex::Common::O::Quest
