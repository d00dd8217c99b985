#pragma once
#include <cstdint>
#include <vector>

#include "base/date_time.hpp"
#include "model/quest/information.hpp"
#include "net/messages/exchange_shop.hpp"

// The raids that the player has found or was asked to help with.
class RaidQuests {
 public:
  DateTime GetRaidQuestListTicks;  // when the list was fetched last, by the local clock
  std::vector<Tarvex::Common::O::Item::CharaItemCommon> RaidCharaItemCommon;  // rewards of the raids
  static bool IsRelief(const Parameter::Quest::Summary& raid);                // another player has found it
  struct RaidRank {
    int ClearTimeThreshold = 0;      // 0 S, 1 A, 2 B
    int ClearTimeThresholdDiff = 0;  // seconds left, negative when it is over
  };
  static RaidRank GetRaidRank(const Parameter::Quest::RaidBossSummary& raid);  // that can still be reached

  // Triggers open raids of the higher classes, which then take more drive points.
  static bool IsSPClassRaidQuest(uint32_t questNo) { return questNo % 10 == 4; }
  static bool IsAbsoluteClassRaidQuest(uint32_t questNo) { return questNo % 10 == 5; }
  static bool IsUnderWorldClassRaidQuest(uint32_t questNo) { return questNo % 10 == 6; }
  int SPTriggerNum = 0, AbsoluteTriggerNum = 0, UWTriggerNum = 0;  // held
  int AbsoluteTriggerUsedNum = 0, UWTriggerUsedNum = 0;
  bool AbsoluteTriggerUsedFlg = false, UWTriggerUsedFlg = false;
  Ref<Tarvex::Common::O::Response::RecycleShopItem> TradeTrigger;  // for which triggers can be had
  uint32_t ConsumeDriveOf(const Parameter::Quest::Summary& quest) const;
  static uint32_t GetConsumeDrive(const Parameter::Quest::Summary& quest, int useTriggerNum);

  // The raid that was ordered
  int RaidQuestReceivedCount = 0;
  Ref<Parameter::Quest::RaidBoss> RaidBossInformation;
  bool IsKilledRaidBoss = false;  // in the last battle
  int64_t RaidGivenDamage = 0;
};
