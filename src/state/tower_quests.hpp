#pragma once
#include <array>
#include <optional>

#include "state/quest_run.hpp"
#include "state/tower_quest_total_time_status.hpp"

// The towers, their blocks, and the block that is chosen or under way.
class TowerQuests : public QuestRun, public ChosenQuest, public TowerQuestRun {
 public:
  using BlockSummary = Parameter::TowerQuest::BlockSummary;
  using AreaGrade = Tarvex::Common::O::Response::AreaGrade;

  // The tower has two sides. TowerQuestArea is the one on show.
  Ref<Parameter::TowerQuest::Area> TowerQuestArea;
  bool IsCurrentTowerQuestIsUraTower = false;
  void UpdateTowerQuestInfo(bool isUraTower, const Tarvex::Common::O::Response::GetTowerQuestInfoResponse& response);
  void UpdateCurrentTowerQuestInfo(bool isUraTower);
  bool IsUraTowerEnabled() const;
  int CurrentTowerQuestID() const;
  std::string GetCurrentTowerName() const;       // how the interface calls towers
  std::string GetCurrentTowerQuestName() const;  // of the side
  int64_t GetTotalTowerTime() const { return TowerQuestArea ? TowerQuestArea->timeInfoRresponse : 0; }
  int GetCurrentRank() const { return TowerQuestArea ? TowerQuestArea->currentRank : 0; }
  bool GetTowerQuestRankinEnable() const { return TowerQuestArea && TowerQuestArea->IsRankingEvent; }
  AreaGrade GetTowerQuestNowRankingGrade() const;

  // Its blocks
  static bool IsTowerQuestBlockClearedByBlockStatus(Parameter::TowerQuest::BlockStatus status);
  Ref<BlockSummary> GetCurrentTowerQuestBlockSummary() const;  // the selected one
  float GetCurrentTowerQuestBlockRecordTime() const;
  int CalcSelectTowerQuestIdx(const Ref<BlockSummary>& block) const;  // -1 when it is not there
  int GetTowerQuestMyMaxFloor() const;                                // that the player has reached
  int GetTowerQuestMyMaxBlock() const;
  int GetTowerQuestMaxBlockNum() const;
  int GetTowerBlockRank(int block) const;
  AreaGrade GetTowerQuestAreaGradeByBlockSummary(const BlockSummary& block) const;
  static Tarvex::Common::O::Response::BlockResultRank GetTowerQuestBlockResultRankByBlockSummary(
      const BlockSummary& block);
  Tarvex::Common::O::Response::BlockResultRank GetTowerQuestClearRank(uint32_t questNo) const;
  std::string GetTowerQuestBlockTitle(AreaGrade rank, bool isUraTower) const;
  static std::string GetTowerQuestFloorRankTitle(const BlockSummary& block);
  static std::string GetTowerQuestLowerFloorToText(const BlockSummary& block);
  bool GetTowerBlockFriendExistence(int blockId) const;
  Ref<Parameter::TowerQuest::FriendReport> GetTowerFriendReport() const;
  void CancelTowerQuestFromCommunicationResult();
  bool IsTowerQuestFirstAllClear() const;  // the last result has completed the tower

  // For the texts of the tower's screen, when the player leaves for a block.
  void CaptureTowerQuestLastTotalTime() { towerQuestTotalTimeStatus.UpdateLastTime(); }
  void CaptureTowerQuestLastMaxFloor();
  TowerQuestTotalTimeStatus towerQuestTotalTimeStatus;
  std::optional<int> DefaultTowerQuestLastFloor;
  std::optional<float> DefaultTowerQuestBlockListScrollPos;
  bool IsTowerQuestBlockDetailShowed = false;

  // The block under way
  Ref<BlockSummary> GetCurrentBlockSummary() const;
  Parameter::TowerQuest::Floor* GetFloorInformation(int floorIndex) const;
  Parameter::TowerQuest::Floor* GetCurrentFloorInformation() const { return GetFloorInformation(currentFloorIndex); }
  int GetCurrentFloorNumber() const;
  void UpdateCurrentFloorIndex() { ++currentFloorIndex; }
  bool IsPossibleFloorClear() const;
  bool IsPossibleBlockClear() const;
  int GetCurrentNecessaryKeyCount() const;
  void UpdatePossessionKeyCount();  // one more
  void ResetPossessionKeyCount();
  void UpdateTowerQuestLapsedTime();  // in every frame that counts
  // By the number of an enemy party.
  Ref<Parameter::Enemy::Encount> GetTowerQuestEncountInformation(int enemyPartyID) const;
  int64_t GetTowerQuestBossBattleHP(int enemyPartyID) const;
  bool IsPossibleGetFloorKeyBattle(int enemyPartyID) const;

  // Friends may give a panel of the first floor.
  void CreateFriendBonusPanelInformation(bool isFriendBonusPositionFix);
  std::vector<std::string> GetFriendBonusFriendNameList() const;
  Definition::PanelID GetFriendBonusPanelID() const;
  bool IsPossibleAppearFriendBonusPanel() const;

 private:
  const std::vector<Ref<BlockSummary>>& Blocks() const;
  Ref<BlockSummary> FindBlock(uint32_t questNo) const;
  std::array<Ref<Parameter::TowerQuest::Area>, 2> towers_;  // the front and the reverse side
};
