#pragma once
#include "definitions/magic_attribute.hpp"
#include "definitions/tower.hpp"
#include "definitions/weapon_type.hpp"
#include "net/messages/tower.hpp"

// A tower is climbed block by block. A block is a run of floors, and a floor a field of up to ten panels.
namespace Parameter::TowerQuest {
using Tarvex::Common::O::Quest::BlockStatus;
using Tarvex::Common::O::Quest::BlockSummaryGeneral;
using Tarvex::Common::O::Quest::Enemy;
using Tarvex::Common::O::Quest::FriendReport;

// A rule of its own for a block.
struct BlockSpecialEffect {
  Definition::BlockSpecialEfefectID EffectID{};
  int32_t FunctionParam1 = 0, FunctionParam2 = 0;
};

// What enemies resist is above 0; then that much of the damage gets through, in percent.
struct ResistAttribute {
  int32_t Fire = 0, Ice = 0, Thunder = 0, Wind = 0, Light = 0, Dark = 0;
  int32_t ResistRatio = 0;
};
struct ResistAttackType {
  int32_t Strike = 0, FireArm = 0, Technic = 0, ChipPhotonArts = 0, ChipTechnic = 0;
  int32_t ResistRatio = 0;
};

struct BlockSummary {
  uint32_t QuestNO = 0;
  std::string Stage;
  int32_t StartFloorNo = 0;  // from 1
  int32_t BlockFloorCount = 0;
  uint32_t ConsumeDriveValue = 0;
  float EnemyHpCoefficient = 0;
  int32_t GoldRankClearThresholdTime = 0, SilverRankClearThresholdTime = 0;  // seconds
  std::vector<Definition::MagicAttribute> WeakAttributeList;
  ::Parameter::TowerQuest::ResistAttribute ResistAttribute;
  ::Parameter::TowerQuest::ResistAttackType ResistAttackType;
  // Ailments: fire is burn, ice freeze, thunder shock, wind mirage, light panic, dark poison. There is no ratio.
  ::Parameter::TowerQuest::ResistAttribute ResistAbnormalStatus;
  int32_t WeakWeaponDamageUpRatio = 0;  // percent
  std::vector<Definition::WeaponType> WeakWeaponTypeList;
  std::vector<BlockSpecialEffect> BlockSpecialEffectList;
  float ClearMilliSeconds = 0;  // the player's time, in seconds
  ::Parameter::TowerQuest::BlockStatus BlockStatus{};
  std::vector<Tarvex::Common::O::Quest::QuestResultItem> rewardItemList;
  std::vector<Tarvex::Common::O::Item::CharaItemCommon> pickupItemList;

  int LastFloorNo() const { return StartFloorNo + BlockFloorCount - 1; }
};

struct Area {
  int64_t EventNo = 0;
  bool IsRankingEvent = false;
  int32_t MaximumFloorCount = 0;
  std::string RewardInformationUrl, RewardInformationBannerUrl;
  std::vector<int32_t> MinFloorByRank, minBlockByRank;  // the first floor and the first block above each grade
  bool HasReceivedTowerQuest = false;                   // an order is still open
  std::vector<Ref<BlockSummary>> BlockList;             // from the lowest floors up
  std::vector<BlockSummaryGeneral> BlockGeneralList;    // how many characters are where
  int32_t currentRank = 0;
  Tarvex::Common::O::Response::AreaGrade NowRankingGrade{};
  std::vector<int32_t> friendIconBlockId;  // blocks on which a friend is
  Ref<FriendReport> friendReport;
  int64_t timeInfoRresponse = 0;  // total time, in milliseconds
};

struct EnemyPartySummary {
  int32_t EnemyPartyID = 0;
  bool IsBossBattle = false;
  bool IsPossibleGetFloorKey = false;  // defeating it earns a key
  int64_t EnemyMaxHp = 0;              // 0: none given
};

struct EnemyParty {
  int32_t EnemyPartyID = 0;
  std::vector<Enemy> EnemyList;
};

struct Panel {
  Definition::PanelID PanelID{};
  Definition::PanelEventTypeID PanelEventTypeID = Definition::PanelEventTypeID::NoEvent;
  Definition::BonusPanelTypeID BonusPanelTypeID{};  // of a bonus panel
  int32_t EncountEnemyPartyID = -1;                 // of an encounter
  bool IsFriendBonusPanel = false, IsAlreadyOpenedPanel = false, IsAlreadySelected = false;
};

struct Floor {
  int32_t FloorNo = 0;
  int32_t ClearNecessaryKeyCount = 0, PossessionKeyCount = 0;  // the keys that open the way up
  uint32_t EnemyPartyLevel = 0;
  std::vector<EnemyPartySummary> EnemyPartySummaryList;
  std::vector<EnemyParty> EncountEnemyPartyList;
  std::vector<Panel> PanelList;
  Definition::PanelID FriendBonusPanelID{};
};

// The block that the player climbs.
struct Information {
  Ref<BlockSummary> Summary;                                                                 // that of the area
  Definition::BonusPanelTypeID FriendBonusPanelTypeID = Definition::BonusPanelTypeID::None;  // what friends give
  std::vector<std::string> BonusFriendsName;
  std::vector<Floor> FloorList;
};
}  // namespace Parameter::TowerQuest

namespace TowerQuestSerializer {
namespace Area {
Ref<Parameter::TowerQuest::Area> SetupParameter(const Tarvex::Common::O::Response::GetTowerQuestInfoResponse& response);
}
namespace Information {
Ref<Parameter::TowerQuest::Information> InitializeParameter();  // a block without floors
// Whoever has ordered the block fills in its summary.
Ref<Parameter::TowerQuest::Information> SetupParameter(
    const Tarvex::Common::O::Response::ReceivePanelOrderResponse& response);
}  // namespace Information
}  // namespace TowerQuestSerializer
