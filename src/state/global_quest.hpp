#pragma once
#include <map>

#include "base/date_time.hpp"
#include "definitions/battle.hpp"
#include "definitions/game_setting.hpp"
#include "definitions/survival.hpp"
#include "model/quest/information.hpp"
#include "model/quest/survival_area.hpp"
#include "net/messages/quest_result.hpp"
#include "net/messages/quest_reward.hpp"
#include "state/raid_quests.hpp"
#include "state/tower_quests.hpp"
#include "status/data_measurement.hpp"

namespace Definition::Scene {
enum class Request;
}
namespace Parameter::WPCSideStory {
struct Gearmaid;
}

// The quests that the player may choose from, which one is chosen, and the one under way.
class GlobalQuest : public TowerQuests, public RaidQuests, public QuestPlaySettings {
 public:
  using Summary = Parameter::Quest::Summary;

  GlobalQuest();
  void InitializeAreaList();  // another character: no areas are known and none is selected

  // What is open now, as the lobby's replies tell: the event, the damage ranking, the survival quest, the mascot's
  // quest.
  bool IsEventEnable = false, IsDPSEnable = false, IsSurvivalEnable = false, IsOpenedPlumkinQuest = false;
  int StoryReleaseChapterNo = 0;                       // the newest season
  Definition::Scene::Request GetQuestRequest() const;  // with which the quick menu opens the story quests
  bool IsDispOpView() const;                           // something takes the extra drive points
  DateTime GetQuestListTicks;                          // when the list was fetched last, by the local clock

  // The choice. SelectQuestIdx alone tells a tower block or a survival quest; any other quest has an area as well.
  Parameter::Quest::AreaList AreaList;
  int SelectAreaIdx = 0;
  Definition::AreaSelectCategory SelectAreaCategory = Definition::AreaSelectCategory::None;
  bool IsNeedsLobbyTowerQuest = false, IsNeedsLobbySurvivalQuest = false;
  uint32_t MapID = Definition::GameSetting::DefaultMapID;
  Ref<Tarvex::Common::O::Friend::FriendSummary> friendSummary;  // who comes along
  bool isGuest = false;                                         // who comes along is no friend

  // From the departure to the return to the lobby.
  void QuestStart(Definition::UrgentType urgentType, bool isEventBattleQuest, QuestStartType type);
  void QuestEnd();
  void ResetFieldPlayerStatus() { static_cast<QuestGains&>(*this) = {}; }
  Ref<Parameter::Quest::Information> Information;  // from the order
  Ref<Parameter::Enemy::Encount> Encount;          // of the battle under way or next
  // Applies a successful result to the selected quest and its area, or to the tower block.
  void UpdateQuestFromCommunicationResult(bool isAreaClearBonus,
                                          const Tarvex::Common::O::Response::QuestResultResponse& response);

  // The battle under way.
  const Parameter::Quest::Grid* GetCurrentGrid() const;  // the row of the route behind it; none outside a route
  bool IsBattle = false;
  float BattleLapsedTime = 0;  // seconds
  float BattleDamegeEvaluation = 0;
  int BattleDamage = 0;
  Data::Survival survival;
  bool IsEnableSurvivalBattleAutoAttack = false;
  bool IsIncidentItemDropRelease = false;  // of the route; it has happened

  // What the result counts.
  struct DataAggregate {
    Ref<DataMeasurement::ActorActionDataMeasurement> actorActionDataMeasurement;
    Ref<DataMeasurement::BuffDataMeasurement> buffDataMeasurement;
    Ref<DataMeasurement::DeckDataMeasurement> deckDataMeasurement;
    Ref<DataMeasurement::SurvivalDataMeasurement> survivalDataMeasurement;
  } dataAggregate;
  void Update_DeckDataMeasurement();

  // Settings. The play settings are read anew at every start, the options at every battle.
  void FieldMenu_PlaySettingSetToDefault();  // but for the field's auto move
  void GetStoredOptionSettingValue();
  Definition::BattleCameraView CurrentBattleCameraViewSetting = Definition::BattleCameraView::LittleNear;
  bool IsEnableShowBattleCutIn = true;
  bool IsEnableDisplayDamageLogMode = false;

  // By the first digits of a quest's number.
  static bool IsSeeson1Quest(uint32_t questNo) { return StartsWith(questNo, "60"); }
  static bool IsSeeson2Quest(uint32_t questNo) { return StartsWith(questNo, "61"); }
  static bool IsSeeson3Quest(uint32_t questNo) { return StartsWith(questNo, "62"); }
  static bool IsSeesonQuest(uint32_t questNo) { return StartsWith(questNo, "6"); }
  static bool IsEmergencyQuest(uint32_t questNo) { return StartsWith(questNo, "30"); }
  static bool IsDPSQuest(uint32_t questNo) { return StartsWith(questNo, "31"); }
  static bool IsSBattleQuest(uint32_t questNo) { return StartsWith(questNo, "35"); }

  // The selected quest. What cannot be told of it is none, empty or 0.
  QuestStartType CalcQuestStartType() const;
  Ref<Parameter::Quest::Area> GetCurrentArea() const;
  Ref<Summary> GetCurrentQuestSummary() const;  // neither of a tower nor of a survival quest
  const Tarvex::Common::O::SBattle::SBattleQuest* GetCurrentSurvivalQuest() const;
  uint32_t GetCurrentQuestNo() const;
  std::string GetCurrentQuestName() const;
  uint32_t GetCurrentConsumeDriveValue() const;
  uint32_t GetCurrentAfterAreaMedalTotal() const;
  std::vector<Definition::MagicAttribute> GetCurrentEffectiveAttributes() const;

  // Some quests are won by defeating one enemy, and in some the others come back until then.
  Definition::Battle::BattleClearOptionType GetCurrentQuestBattleClearOptionType() const;
  bool IsSubjugationTargetEnemy(uint32_t enemyID) const;
  bool IsRespawnTargetEnemy(uint32_t enemyID) const;

  std::vector<uint32_t> GetEnemyIDList() const;  // of the whole quest, in the server's numbering
  int GetEnemyLevel(bool isBossBattle) const;

  // The movies of the encounters, after an order.
  void SetupEventMovieInformation();
  bool IsEnableStoryBossEncountEffect = false, IsEnableStoryBossSubjugationEffect = false;
  bool IsEncountMovie_StoryBoss() const;
  bool IsEncountMovie_RaidBoss() const { return IsRaidBossBattle && RaidQuestReceivedCount == 0; }

  Definition::MapStageType GetMapStageType() const;
  std::vector<std::string> GetFixedFieldCameraAssignList() const;

  // Who comes along.
  std::string GetFriendTypeText() const;
  Ref<Parameter::Item::Chip::BaseData> GetFriendChip() const;
  std::vector<Ref<Parameter::Item::Chip::BaseData>> GetFriendChildChip() const;
  bool IsLimitedEffects(const Parameter::Item::Chip::BaseData& chip) const;  // they work in the selected quest

  // The characters that the selected quest lends.
  Ref<Parameter::Quest::EventBattleCharaInfo> GetEventChara() const;
  void ChangeEventChara(int addIdx);  // around the list

  // Rematches: the player may go on the same quest again, or have it repeated.
  bool isRematch = false;  // the next departure is one
  bool CanRematchQuestType() const;
  // From the last result, and the end of the quest's period from the last order.
  struct RematchInfo : Tarvex::Common::O::Quest::RematchInfo {
    DateTime QuestEndDateTime;
  } rematchInfo;
  void UpdateRematchInfoByResultResponse(const Tarvex::Common::O::Response::QuestResultResponse& response);
  void UpdateRematchInfoByResultResponse(const Tarvex::Common::O::Response::UrgentQuestResultResponse& response);
  void UpdateRematchInfoByResultResponse(const Tarvex::Common::O::Response::TowerQuestResultResponse& response);
  void UpdateRematchInfoByResultResponse(const Tarvex::Common::O::Response::SBattleQuestResultResponse& response);

  enum class FinishAutoRematchType { None, ShortDrive, AcceptBoxOver, RemachCountOver, FriendShipMax, Max };
  bool IsReOrderQuest = false;        // automatic rematches are on
  uint32_t ReOrderType = 0;           // which companions' friendship ends them: 1 of all, 2 of one, 3 none
  uint32_t ReOrderCount = 1;          // how many the player wants
  uint32_t KeepAutoRematchCount = 0;  // results so far
  std::vector<FinishAutoRematchType> finishAutoRematchTypeList;
  std::map<int, Parameter::Item::Chip::Dynamic> BeforeGearmaidFriendShipLevelList;  // by companion, before the quest
  int friendShipMaxCount = 0;                                                       // reached with the last result
  bool IsCanAutoRematch() const;                                                    // for this kind of quest
  bool IsPossibleAutoRematch() const;  // for this quest, which has to be cleared
  bool IsReOrder() const { return IsReOrderQuest && !isFirstClear; }
  bool IsAutoRematch() const { return IsReOrder() && IsCanAutoRematch(); }
  void SaveAutoRematch(bool isReOrder, uint32_t reOrderType, uint32_t reOrderCount);
  void SaveAutoRematch_Quest(bool isReOrder) { SaveAutoRematch(isReOrder, ReOrderType, ReOrderCount); }
  void OnSleep_AutoRematch();  // keeps the screen awake
  void OffSleep_AutoRematch(bool callVibrate);
  static bool IsChipStageMax(int stageLv, int releaseExp, int maxReleaseExp, bool isNotSideStory);

  // What the last result has opened.
  uint32_t NextAreaGet = 0, NextQuestGet = 0;
  uint32_t nextAreaOpenedNaked = 0;  // as it was received
  bool releaseSeasonNumStateFlg = false;

  // What the screens of quests keep.
  Ref<Parameter::SurvivalQuest::Area> SurvivalQuestArea;
  int64_t storyCompleteFlag = 0;  // bits of the tabs that tell a story
  bool GetStoryCompleteFlag(Definition::AreaSelectCategory category) const;
  Tarvex::Common::O::Quest::QuestCompleteInfo QuestCompleteIcon;
  bool nonAllQuestClear = true;
  bool isFirstAccess = true;  // the quest counter was not open yet
  int BackFromEquipmentStateID = -1;
  bool needsReturnQuestCounterFlag() const;
  int SelectQuestGearmaidID = 0, SelectGearmaidEventNo = 0;
  std::vector<Ref<Parameter::WPCSideStory::Gearmaid>> GearmaidCache;

  // What the lobby has to tell.
  struct LobbyUrgentQuestRewardInfo {
    Tarvex::Common::O::Response::UrgentQuestLobbyInfo rewardInfo;
    std::vector<Ref<Parameter::Item::CommonData>> itemCommon;  // the rewards, in their order
    bool bSE = false;                                          // its sound has been played
  };
  std::vector<LobbyUrgentQuestRewardInfo> lobbyRewardInfo;
  std::vector<Tarvex::Common::O::Quest::QuestClearRewardInfo> questClearRewardInfos;
  bool IsPlaySH15QuestCompleteDialog = false, IsVessaQuestCompDialog = false;
  bool urgentQuestAcceptBox = false, kestromIdLoginBonusAcceptBox = false, loginBonusCorranAcceptBox = false;
  int raidAreaBonusPlumkinMedal = 0;
  std::vector<int64_t> commonEventFlag;

 private:
  static bool StartsWith(uint32_t questNo, std::string_view digits) { return ToText(questNo).starts_with(digits); }
  void Start_DataMeasurement();
  void GetStoredPlaySettingValue();

  void UpdateExtraDrive(const Ref<Tarvex::Common::O::Quest::RematchInfo>& info);

  int sleepTimeoutBak_ = -1;  // the screen's own; -1 for none
};
