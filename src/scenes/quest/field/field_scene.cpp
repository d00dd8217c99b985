/*
 * Leads the player through the rows of a quest until none is left, starting at the first or going
 * on after a battle. Each round of CoWalk meets incidents, has a lane chosen by hand or
 * automatically, takes the step and lets the event of the cell happen. The position is
 * CurrentGridPosition in Global::quest, which PassRow advances and from which NextRow and
 * ReachedRow find their rows. The grid control holds only the rows on show, and its front one has
 * to be the next row whenever a lane is chosen.
 */
#include "scenes/quest/field/field_scene.hpp"

#include <algorithm>

#include "base/change.hpp"
#include "base/text.hpp"
#include "battle/actor/player_manager.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "model/quest/information.hpp"
#include "resources/main_audio.hpp"
#include "scenes/quest/auto_rematch.hpp"
#include "scenes/quest/field/field_menu.hpp"
#include "scenes/quest/field/raid_log.hpp"
#include "scenes/quest/result/result_popup.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_friend.hpp"
#include "state/global_quest_player.hpp"
#include "ui/touch_pause.hpp"

using Definition::GridEvent;
using Definition::GridPSE;

namespace {
constexpr float GainsTime = 3;

// Either of them can be null, so the callers test each one.
std::array<EntityPlayer*, 2> Walkers() {
  return {Global::playerManager->playerCharacter.Get(), Global::playerManager->supportUser.Get()};
}
}  // namespace

// The buttons of the automatic walk work at any time.
void FieldScene::CallMessage(const std::string& message, const Any& parameter) {
  autoRun->MessageControl(message);
  FieldBaseScene::CallMessage(message, parameter);
}

Task FieldScene::CoWalk() {
  GlobalQuest& quest = *Global::quest;
  paths_.Initialize(quest.GetFixedFieldCameraAssignList());
  PrepareFieldPath(paths_.RandomSelect(), *FieldCamera);
  // Has to be read before StartQuest, which sets IsQuest; afterwards each start would look like a
  // return from a battle.
  const bool isReturn = quest.IsQuest;
  isReturn ? ContinueQuest() : StartQuest();
  ShowRoute();
  status->Start();
  Global::fade->Fadein(0, {0, 0, 0, 1}, 0.2);
  if (!isReturn) {
    Global::mainAudio->System_InterfaceQuestStart();
    co_await CoAnnounce(quest.GetCurrentQuestName(), 1.8f);
  }
  UI->SetActive(true);
  if (quest.IsRaidBossBattle) raidLog_ = RaidLog::Open(UI);
  if (isReturn) {
    Run(CoLetSee());  // touches have led past the result of the fight
    // The row with the fight was passed before it began, so ReachedRow finds it and its gains are
    // counted now.
    ShowGains(GainsTime);
  } else if (raidLog_) {
    co_await RaidLog::CoAnnounce();
  }

  float autoDelay = isReturn ? 1 : 0.5f;  // the player sees where he is
  for (;;) {
    if (autoRun->TakeQuestion()) co_await CoAskToEndAutoRematch();
    // Comes before the test for a next row, because it can pass rows, even the last one.
    co_await CoMeetIncidents();
    if (!NextRow()) break;
    WarnOfBoss();
    co_await CoExplain();
    // The delay holds for the first choice only: the exchange leaves 0 for all later ones.
    const RouteCell cell = co_await CoStep(co_await CoChoose(std::exchange(autoDelay, 0)));
    if (autoRun->TakeQuestion()) co_await CoAskToEndAutoRematch();  // before a fight takes the player away
    co_await CoArrive(cell.event);
    // The old walk must stop before PrepareFieldPath gives the walkers a new path and sets them
    // back to its beginning.
    for (EntityPlayer* walker : Walkers())
      if (walker) walker->ActField.SuspendPathMove();
    PrepareFieldPath(paths_.RandomSelect(), *FieldCamera);
    // ShowGains also adds to the totals, so a second call for the same row would count it twice.
    const bool isContainer = cell.event == GridEvent::Container || cell.event == GridEvent::IncidentItemDrop;
    if (!isContainer) ShowGains(GainsTime);  // it shows them itself
  }
  // A route that ends without a battle has been walked to its end all the same.
  quest.IsQuestClear = true;
  co_await CoFadeOut(0.5f);
  co_await CoFinalize(FinalizeType::GridEnd);
}

void FieldScene::StartQuest() {
  GlobalQuest& quest = *Global::quest;
  quest.IsIncidentItemDropRelease = false;
  quest.IsQuest = true;
  quest.IsFirstQuest = false;
  // Can only switch the automatic walk off: it stays on if it was on and its state is to be kept.
  quest.IsEnableFieldAutoMove &= quest.IsEnableFieldAutoMoveKeepState;
  Global::player->NewItemNO.clear();
  Global::questPlayer->StartSetting(!Global::friend_->bIsGuestPlayerSelected, false);
  Global::questFriend->Setting();
  FieldBonus::ResetRatios();
  quest.Update_DeckDataMeasurement();
}

void FieldScene::ContinueQuest() {
  Global::questPlayer->ContinueSetting();
  Global::questFriend->ContinueSetting();
}

// Without what comes as a surprise.
void FieldScene::ShowRoute() {
  const GlobalQuest& quest = *Global::quest;
  const auto& grids = quest.Information->GridList;
  std::vector<RouteRow> rows;
  // Begins at the current position, so after a battle the rows already passed are left out. Items
  // that have been revealed before are shown at once.
  for (auto i = static_cast<std::size_t>(quest.CurrentGridPosition); i < grids.size(); ++i) {
    const RouteRow row(grids[i]);
    const GridEvent center = row.At(Lane::Center).event;
    const bool isHidden = center == GridEvent::IncidentBoss ||
                          (center == GridEvent::IncidentItemDrop && !quest.IsIncidentItemDropRelease);
    if (!isHidden && !row.IsClosed()) rows.push_back(row);
  }
  gridControl->Show(std::move(rows));
}

// As soon as the next row leads to it.
void FieldScene::WarnOfBoss() {
  // Counts the rows on show, not those of the quest, so a hidden row doesn't delay the warning. A
  // false value takes the warning back, which matters when CoRevealItems adds rows.
  const bool isNext = gridControl->Rows().size() == 1;
  gridControl->WarnOfBoss(isNext);
  if (raidLog_) raidLog_->ChangeFrame(isNext);
}

const FieldScene::Grid* FieldScene::NextRow() const {
  const auto& grids = Global::quest->Information->GridList;
  const auto next = static_cast<std::size_t>(Global::quest->CurrentGridPosition);
  return next < grids.size() ? &grids[next] : nullptr;
}

const FieldScene::Grid& FieldScene::ReachedRow() const {
  const auto& grids = Global::quest->Information->GridList;
  // Position 4 gives row 3, and position 0, before the first step, gives row 0. The list needs at
  // least one row, or the clamp has no valid range.
  const int reached = std::clamp(Global::quest->CurrentGridPosition - 1, 0, static_cast<int>(grids.size()) - 1);
  return grids.at(static_cast<std::size_t>(reached));
}

// What the row has brought.
void FieldScene::ShowGains(float seconds) {
  GlobalQuest& quest = *Global::quest;
  quest.CorranGetPlusNum += static_cast<int>(ReachedRow().CorranByLow);
  quest.ExpGetPlusNum += ReachedRow().ExpByLow;
  fieldPlayerUI->ShowGains(seconds);
}

void FieldScene::PassRow() {
  GlobalQuest& quest = *Global::quest;
  ++quest.CurrentGridPosition;
  // Asked after the increment: with five rows, going from 4 to 5 leaves no next row and makes the
  // one just passed the last.
  quest.IsQuestLast = !NextRow();
}

Task FieldScene::CoMeetIncidents() {
  // Closed rows are passed one after another until an open one is next or the route ends.
  while (const Grid* next = NextRow()) {
    const RouteRow row(*next);
    const GridEvent center = row.At(Lane::Center).event;
    if (center == GridEvent::IncidentBoss) co_await CoMeetIncidentBoss();
    if (center == GridEvent::IncidentItemDrop && !Global::quest->IsIncidentItemDropRelease) co_await CoRevealItems();
    if (!row.IsClosed()) co_return;
    PassRow();  // there is no way into it
  }
}

Task FieldScene::CoMeetIncidentBoss() {
  fieldPlayerUI->EndGains();  // which are counted already; those of the battle follow
  UI->SetActive(false);
  audioSpeaker->StartWarning();
  {
    // The inner block ends the life of the warning text before its sound stops and the fight
    // begins.
    const Passing<IncidentBossLineText> warning{world2D, "IncidentBossLineText"};
    co_await warning->CoShow();
  }
  audioSpeaker->StopWarning();
  // Passed before the fight, so that the return goes on behind this row instead of meeting the
  // boss again.
  PassRow();
  co_await CoFight();
}

// Rows with items appear one by one before the others.
Task FieldScene::CoRevealItems() {
  GlobalQuest& quest = *Global::quest;
  // Set before the first wait; CoMeetIncidents tests it and so reveals the items only once in a
  // quest.
  quest.IsIncidentItemDropRelease = true;
  const auto& grids = quest.Information->GridList;
  gridControl->Blink(false);
  // Runs backwards, so that rows put in before the others end up in the order of the route. With
  // six rows and position 2 it visits 5, 4, 3 and 2.
  for (std::size_t i = grids.size(); i-- > static_cast<std::size_t>(quest.CurrentGridPosition);) {
    const RouteRow row(grids[i]);
    if (row.At(Lane::Center).event != GridEvent::IncidentItemDrop) continue;
    co_await gridControl->CoInsert(row);
    WarnOfBoss();
    co_await Seconds(1);
  }
  gridControl->Blink(true);
}

TaskOf<Lane> FieldScene::CoChoose(float autoDelay) {
  constexpr std::pair<const char*, Lane> cells[]{
      {"Left0", Lane::Left}, {"Center0", Lane::Center}, {"Right0", Lane::Right}};
  gridControl->EnableChoice(true);
  autoRun->Show(true);
  autoRun->pauseButton->Enable(true);
  for (;;) {
    if (autoRun->IsAuto()) {
      // True means that the automatic walk was switched off during the delay; the loop then starts
      // again and waits for a press. Otherwise the lane is drawn without one.
      if (co_await Within(autoDelay, [this] { return !autoRun->IsAuto(); })) continue;
      co_return LotteryDirection();
    }
    const Press press = co_await presses.CoNext();
    if (autoRun->pauseButton->Sent(press)) {
      UI->SetActive(false);
      if (co_await CoFieldMenu(*this)) {
        co_await CoFadeOut(0.5f);
        co_await CoFinalize(FinalizeType::Retire);
      }
      UI->SetActive(true);
    }
    // A press on a cell doesn't count once the automatic walk is on; the next round decides then.
    for (auto& [name, lane] : cells)
      if (press.message == name && !autoRun->IsAuto()) co_return lane;
  }
}

// The most useful bonus that the player doesn't have often enough yet. Among equal ones the way ahead, then right.
Lane FieldScene::LotteryDirection() const {
  constexpr Lane order[]{Lane::Center, Lane::Right, Lane::Left};
  const RouteRow& row = gridControl->Rows().front();
  // Closed cells get -1 and can't beat an open one, cells without a wanted bonus get 0, and wanted
  // ones get more the lower their number: bonus 2 beats bonus 5 by 3.
  const auto score = [&](Lane lane) {
    const RouteCell& cell = row.At(lane);
    if (cell.IsClosed()) return -1;
    const bool isWanted = cell.pse != GridPSE::NoPSE && FieldBonus::Count(cell.pse) < FieldBonus::MostLevels;
    return isWanted ? static_cast<int>(GridPSE::Max) - static_cast<int>(cell.pse) : 0;
  };
  // max_element gives the first of equal scores, so the array decides ties: with the center closed
  // and 0 on both sides, it is the right.
  return *std::ranges::max_element(order, {}, score);
}

TaskOf<RouteCell> FieldScene::CoStep(Lane lane) {
  // A copy, because the caller still needs the cell after the rows have advanced.
  const RouteCell cell = gridControl->Rows().front().At(lane);
  fieldPlayerUI->EndGains();
  autoRun->pauseButton->Enable(false);  // the others work on the way, too
  PassRow();
  for (EntityPlayer* walker : Walkers())
    if (walker) walker->ActField.StartPathMove();

  // Counted before Take, so this is the level about to be gained, starting at 0. Once the bonus is
  // full it stays at the highest, MostLevels - 1.
  const int level = std::min(FieldBonus::Count(cell.pse), FieldBonus::MostLevels - 1);
  if (const float ratio = FieldBonus::ApplyRatio(cell.pse, level); ratio > 0) {
    audioSpeaker->Play(FieldAudioSpeaker::Cue::PsePerception);
    // Both displays run beside the opening of the door; the step doesn't wait for them.
    Run(pseInformation->CoShow(cell.pse, level, ratio));
    Run(gridControl->CoShowGain(lane));
  }
  co_await gridControl->CoOpenDoor(lane);
  FieldBonus::Take(cell.pse);
  // Has to follow Take, or a burst completed by this cell would go unnoticed until the next step.
  CheckPSEBurst();
  co_await gridControl->CoAdvance();
  co_return cell;
}

void FieldScene::CheckPSEBurst() {
  GlobalQuest& quest = *Global::quest;
  const int bursts = FieldBonus::CountBursts();
  if (bursts == 0) return;
  const bool isCross = bursts > 1;
  gridControl->status->ShowBurstCaption(isCross);
  // The caption appears at each step with a burst, the sounds only the first time for each kind.
  // The flags belong to the quest, so a battle in between doesn't bring the sounds back.
  if (!Once(isCross ? quest.IsCrossBurst : quest.IsPSEBurst)) return;
  using enum FieldAudioSpeaker::Cue;
  audioSpeaker->Play(PseBurst);
  audioSpeaker->Play(isCross ? AnnounceCrosssBurst : AnnouncePseBurst);
}
