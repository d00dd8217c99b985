// When a quest may be repeated, and when it repeats itself.
#include <algorithm>

#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "net/messages/survival.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"

using namespace Tarvex::Common::O::Response;

// Wider than IsCanAutoRematch: a story quest outside the tutorial may be repeated by hand, though
// it never repeats itself.
bool GlobalQuest::CanRematchQuestType() const {
  const auto type = CalcQuestStartType();
  auto area = GetCurrentArea();
  return (type == QuestStartType::Story && !IsEnableTutorialQuest) ||
         (type == QuestStartType::Special && area->specialQuestAreaDistType != 2) || IsEternalTower() ||
         (area && IsDPSQuest(area->AreaNO)) || IsSurvivalBattle();
}

bool GlobalQuest::IsCanAutoRematch() const {
  using enum QuestStartType;
  const auto type = CalcQuestStartType();
  return type == EternalTower || type == UraTower ||
         (type == Special && GetCurrentArea()->specialQuestAreaDistType != 2);
}

// Besides the right type, the quest must have been cleared: the block in a tower, otherwise the
// quest itself. Without a summary the answer is no.
bool GlobalQuest::IsPossibleAutoRematch() const {
  if (!IsCanAutoRematch()) return false;
  if (IsNeedsLobbyTowerQuest) {
    auto block = GetCurrentTowerQuestBlockSummary();
    return block && block->BlockStatus == Parameter::TowerQuest::BlockStatus::Cleared;
  }
  auto quest = GetCurrentQuestSummary();
  return quest && quest->Status == Definition::SummaryStatus::Cleared;
}

void GlobalQuest::SaveAutoRematch(bool isReOrder, uint32_t reOrderType, uint32_t reOrderCount) {
  auto& save = Global::system->UserData;
  // Towers have an on/off flag of their own, while type and count are shared, so saving them for
  // one replaces them for the other. The running quest gets the same values in the same
  // assignments.
  auto& option = save.Chara().optionReOrderParameter;
  (IsNeedsLobbyTowerQuest ? option.isTowerReOrder : option.isReOrder) = IsReOrderQuest = isReOrder;
  option.reOrderType = ReOrderType = reOrderType;
  option.reOrderCount = ReOrderCount = reOrderCount;
  Global::system->SystemData.Save();
  save.Save();
  KeepAutoRematchCount = 0;
}

void GlobalQuest::OnSleep_AutoRematch() {
  int& timeout = Application::CurrentSettings().sleepTimeout;
  // -1 is the value set below, so it isn't kept. If 60 was set, a second call finds -1 and the
  // backup remains 60.
  if (timeout != -1) sleepTimeoutBak_ = timeout;
  timeout = -1;
}

void GlobalQuest::OffSleep_AutoRematch(bool callVibrate) {
  // A backup of -1 means there is nothing to restore. The vibration doesn't depend on it.
  if (sleepTimeoutBak_ != -1) Application::CurrentSettings().sleepTimeout = sleepTimeoutBak_;
  if (callVibrate) Application::Vibrate();
}

bool GlobalQuest::IsChipStageMax(int stageLv, int releaseExp, int maxReleaseExp, bool isNotSideStory) {
  // Above stage 4 the experience no longer matters. At stage 4 only a side story can be at its
  // maximum: 300 of 300 counts for it, but not for others.
  return stageLv > 4 || (stageLv == 4 && !isNotSideStory && releaseExp >= maxReleaseExp);
}

void GlobalQuest::UpdateRematchInfoByResultResponse(const QuestResultResponse& response) {
  // An answer without this part leaves the former values in place.
  if (!response.rematchInfo) return;
  // The cast limits the assignment to the received part, so whatever the member's own type adds is
  // kept.
  static_cast<Tarvex::Common::O::Quest::RematchInfo&>(rematchInfo) = *response.rematchInfo;
  Global::account->Account->UpdateRequiredToMaxDrive(rematchInfo.requiredToMaxDrive);
}

// These quests cost extra drive points.
void GlobalQuest::UpdateExtraDrive(const Ref<Tarvex::Common::O::Quest::RematchInfo>& info) {
  if (!info) return;
  static_cast<Tarvex::Common::O::Quest::RematchInfo&>(rematchInfo) = *info;
  // The points are taken over from the answer instead of being reckoned here.
  Global::player->PointCurrent.EXDP = info->extraDrive;
  Global::account->Account->UpdateRequredToMaxExtraDrive(info->requiredToMaxExtraDrive);
}

void GlobalQuest::UpdateRematchInfoByResultResponse(const UrgentQuestResultResponse& response) {
  UpdateExtraDrive(response.rematchInfo);
}

void GlobalQuest::UpdateRematchInfoByResultResponse(const SBattleQuestResultResponse& response) {
  UpdateExtraDrive(response.rematchInfo);
}

void GlobalQuest::UpdateRematchInfoByResultResponse(const TowerQuestResultResponse& response) {
  UpdateExtraDrive(response.rematchInfo);
  // The answer is tested again because rematchInfo would otherwise still hold the cost from an
  // earlier one. The call above has to come first, as it fills in that cost.
  if (auto block = GetCurrentTowerQuestBlockSummary(); block && response.rematchInfo)
    block->ConsumeDriveValue = static_cast<uint32_t>(rematchInfo.towerConsumeExtraDrive);
}
