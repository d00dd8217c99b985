/*
 * Starts and ends a quest run and writes its result back into the selected quest. QuestStart first
 * clears the run's part of the object, then sets the type and flags, copies the stored play
 * settings and creates new measurement objects, which the battle classes share with dataAggregate.
 * After a successful result, UpdateQuestFromCommunicationResult changes the selected tower block,
 * or the quest and its area, in place, and sets isFirstClear, on which automatic rematches depend.
 */
#include "state/global_quest.hpp"

#include <algorithm>

#include "battle/actor/player_act_battle.hpp"
#include "battle/chips/chip_operation.hpp"
#include "definitions/global.hpp"
#include "definitions/scene_request.hpp"
#include "enemies/enemy_act_base.hpp"
#include "model/quest/up_to.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"

// Until the server has told of any, there is one area with one quest of one row.
GlobalQuest::GlobalQuest()
    : AreaList(QuestSerializer::AreaList::InitializeParameter()),
      Information(QuestSerializer::Information::InitializeParameter()) {
  // Encounters follow the order of the rows. At least one row is needed, as the first encounter
  // becomes the current one.
  for (auto& grid : Information->GridList)
    EncountList.push_back(EnemySerializer::Encount::Deserialize(*Information, grid));
  Encount = EncountList[0];
}

Definition::Scene::Request GlobalQuest::GetQuestRequest() const {
  using enum Definition::Scene::Request;
  // 0, the value until a season is known, opens the same request as 3.
  switch (StoryReleaseChapterNo) {
    case 0:
    case 3: return OrderSeason3;
    case 2: return OrderSeason2;
    default: return OrderNewStory;
  }
}

bool GlobalQuest::IsDispOpView() const {
  using Tower = Tarvex::Common::O::Response::TowerEventStatus;
  // The tower counts only once the tutorial is over; the other three count at once.
  const bool isTowerOpen =
      Global::account->Account->towerEventStatus != Tower::None && Global::system->IsTutorialOver();
  return isTowerOpen || IsEventEnable || IsDPSEnable || IsSurvivalEnable;
}

void GlobalQuest::InitializeAreaList() {
  AreaList = QuestSerializer::AreaList::InitializeParameter();
  SelectAreaIdx = SelectQuestIdx = 0;
  SelectAreaCategory = Definition::AreaSelectCategory::None;
}

void GlobalQuest::QuestStart(Definition::UrgentType urgentType, bool isEventBattleQuest, QuestStartType type) {
  // Assigning through the base replaces only the QuestRun part, so the area list and the selection
  // survive. It comes first, or it could wipe what is set below.
  static_cast<QuestRun&>(*this) = {};
  QuestType = type;
  UrgentType = urgentType;
  IsRaidBossBattle = urgentType != Definition::UrgentType::None;
  IsEventBattleQuest = isEventBattleQuest;
  GetStoredPlaySettingValue();
  Start_DataMeasurement();

  static_cast<TowerQuestRun&>(*this) = {};
  if (IsEternalTower())
    TowerQuestInformation = TowerQuestSerializer::Information::InitializeParameter();
  else
    TowerQuestArea = nullptr;
}

// The measurements in dataAggregate are left alone here; the next start replaces them.
void GlobalQuest::QuestEnd() {
  ResetFieldPlayerStatus();
  CurrentGridPosition = 0;
  IsQuest = IsEnableTutorialQuest = false;
  IsFirstQuest = true;
}

void GlobalQuest::Start_DataMeasurement() {
  auto& data = dataAggregate;
  data = {New<DataMeasurement::ActorActionDataMeasurement>(), New<DataMeasurement::BuffDataMeasurement>(),
          New<DataMeasurement::DeckDataMeasurement>(), New<DataMeasurement::SurvivalDataMeasurement>()};
  // The same objects are handed on, so this must follow their creation; otherwise the battle
  // classes would go on counting into those of the previous quest.
  PlayerActBattle::Provide_DataMeasurement(data.actorActionDataMeasurement, data.buffDataMeasurement);
  EnemyActBase::Provide_ActorActionDataMeasurement(data.actorActionDataMeasurement);
  ChipOperation::Share::Provide_ActorActionDataMeasurement(data.actorActionDataMeasurement);
}

void GlobalQuest::Update_DeckDataMeasurement() {
  auto& deck = dataAggregate.deckDataMeasurement;
  // There is no deck measurement before the first start.
  if (!deck) return;
  deck->UpdateChipTotalCost();
  deck->UpdateChildChipTotalLinkCost();
  deck->CalcDeckEvaluation();
}

// These are copies: changing the members during a quest leaves the save data as it was. Auto
// attack and the survival effect are read from the character's own record.
void GlobalQuest::GetStoredPlaySettingValue() {
  auto& save = Global::system->UserData;
  IsEnableFieldAutoMove = save.storage.IsEnableFieldAutoMove;
  IsEnableFieldAutoMoveKeepState = save.GetEnableFieldAutoKeepState();
  IsEnableBattleAutoMove = save.GetEnableBattleAutoMove();
  IsEnableBattleAutoAttack = save.Chara().IsEnableBattleAutoAttack;
  isAutoPanel = save.storage.isAutoPanel;
  isAutoPanelKeepState = save.GetIsAutoPanelKeepState();
  isAutoSurvivalEffectState = save.Chara().isAutoSurvivalEffect;
}

void GlobalQuest::FieldMenu_PlaySettingSetToDefault() {
  // The assignment below resets every play setting, so this one is carried across it.
  const bool isAutoMove = IsEnableFieldAutoMove;
  static_cast<QuestPlaySettings&>(*this) = {};
  IsEnableFieldAutoMove = isAutoMove;
}

void GlobalQuest::GetStoredOptionSettingValue() {
  auto& options = Global::system->UserData.Chara().optionViewModeParameter;
  CurrentBattleCameraViewSetting = options.isBattleCameraViewMode;
  IsEnableShowBattleCutIn = options.isGearmaidCutinViewMode;
  IsEnableDisplayDamageLogMode = options.isDamageLogViewMode;
}

void GlobalQuest::UpdateQuestFromCommunicationResult(bool isAreaClearBonus,
                                                     const Tarvex::Common::O::Response::QuestResultResponse& response) {
  using Parameter::TowerQuest::BlockStatus;
  if (IsSurvivalBattle()) return;
  if (IsEternalTower()) {
    auto block = GetCurrentTowerQuestBlockSummary();
    if (!block) return;
    // Any other status counts as cleared before and stays as it is.
    isFirstClear = block->BlockStatus == BlockStatus::New || block->BlockStatus == BlockStatus::NotClear;
    if (isFirstClear) block->BlockStatus = BlockStatus::Cleared;
    return;
  }

  auto area = GetCurrentArea();
  auto quest = GetCurrentQuestSummary();
  // A quest is found only through its area, so this test covers the area too.
  if (!quest) return;
  const auto result =
      response.questResultInfo ? *response.questResultInfo : Tarvex::Common::O::Quest::QuestResultInfo();
  // A cleared area never falls back. Any other becomes cleared with the bonus and not clear
  // without it, even if it was new.
  if (area->Status != Definition::AreaStatus::Cleared)
    area->Status = isAreaClearBonus ? Definition::AreaStatus::Cleared : Definition::AreaStatus::NotClear;
  area->MedalTotal = std::max(area->MedalTotal, result.areaMedalTotal);
  // Only the first two bonus items are marked. With thresholds of 10 and 20 medals, a total of 12
  // acquires the first alone.
  if (area->BonusItems.size() >= 2)
    for (int i = 0; i < 2; ++i)
      area->BonusItems[i].IsAcquired = area->MedalTotal >= area->BonusItems[i].BonusItemMedalNum;

  // This has to be read before the next line overwrites the status.
  isFirstClear = quest->Status != Definition::SummaryStatus::Cleared;
  quest->Status = Definition::SummaryStatus::Cleared;
  // A negative KeepMedal is raised to 0 before the cast; -1 would otherwise become 4294967295 and
  // win the comparison.
  quest->MedalTotal = std::max(quest->MedalTotal, static_cast<uint32_t>(std::max(KeepMedal, 0)));
  quest->HighestResultRank =
      std::max(quest->HighestResultRank, UpTo(Definition::HighestResultRank::RankS, result.resultRank));
}

GlobalQuest::QuestStartType GlobalQuest::CalcQuestStartType() const {
  using enum QuestStartType;
  if (IsNeedsLobbyTowerQuest) return IsCurrentTowerQuestIsUraTower ? UraTower : EternalTower;
  if (IsNeedsLobbySurvivalQuest) return Survival;
  // Indexed by the number of the area's category, so the order must match that enumeration: 2
  // gives Urgency, 4 gives Series. Without an area, or beyond the table, the type is Default.
  constexpr QuestStartType byCategory[]{Story, Default, Urgency, Special, Series, Story, Gearmaid, Tutorial};
  auto area = GetCurrentArea();
  const auto category = area ? static_cast<std::size_t>(area->Category) : std::size(byCategory);
  return category < std::size(byCategory) ? byCategory[category] : Default;
}
