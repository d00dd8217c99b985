/*
 * Leads through the result of a quest in one flow, CoResult: report to the server behind a black
 * screen, load, show the gains, then the news, offer a rematch and leave. CallMessage mostly just
 * notes touches, in flags and in the two members the steps wait on, and the flow reacts on a later
 * frame. The gains run beside the flow, so they can be paused for the repetition or cut short; the
 * news that follows can't be skipped. OnSceneDestroying tidies up for every way out, including
 * errors that never reach CoFinish.
 */
#include "scenes/quest/result/quest_result_scene.hpp"

#include <algorithm>

#include "battle/actor/player_manager.hpp"
#include "content/lookup.hpp"
#include "content/records/asset_bundle.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/camera.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/scene/interlude.hpp"
#include "net/comm_handler.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/lobby_bg_loader.hpp"
#include "resources/main_audio.hpp"
#include "resources/resource_downloader.hpp"
#include "scenes/quest/auto_rematch.hpp"
#include "scenes/quest/result/player_beside.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/details/show_item.hpp"
#include "ui/lists/item_picture.hpp"

using Contents::Text::Database::GetString_UI;
using Kind = QuestResultUiParameter::ResultSceneType;

void QuestResultScene::CallStart() {
  // Black from the start, as the report to the server may take a while and there is nothing to see
  // until CoLoad fades in.
  Global::fade->MaskOn(0, {0, 0, 0, 1});
  // Cleared here, so that CoFinish finds it set only by a choice made in this scene.
  Global::quest->isRematch = false;
  if (Global::quest->IsSurvivalBattle()) Global::quest->OffSleep_AutoRematch(false);
  camera->cullingMask = Layers::Solid();
  camera->depth = -1;
  skipButton->object->localPosition.z = -100;  // before wide windows and the shade of dialogs
  skipButton->object->Demand<TextMesh>("ButtonTitle")->text = GetString_UI("questresult_skip_button_title");
  object->Add<WayBack>()->text = GetString_UI("quest_result_button_return");
  RunFlow(CoResult());
}

void QuestResultScene::CallMessage(const std::string& message, const Any& parameter) {
  if (screenTouch->Sent(message)) {  // it lies below all buttons and hears of their touches
    touch_.Take();
    // While CoGoOn waits without items to look at, a touch anywhere counts as a press of its
    // button.
    if (touchedToGoOn_) presses.Take(touchedToGoOn_->object->name, {});
    return;
  }
  // While a dialog asks, the skip button answers it and leaves isSkip_ alone, so the gains aren't
  // cut short by the same touch.
  if (skipButton->Sent(message) && dialogManager->IsAsking()) {  // only that list: another one may follow
    dialogManager->GetCurrentBasePattern()->answer = message;
    return dialogManager->Close();
  }
  // Collected with |=, since a message from another button must not wipe out a touch that the flow
  // hasn't seen yet.
  isSkip_ |= skipButton->Sent(message);
  isRepetitionTouched_ |= repetitionButton->Sent(message);
  MenuBaseScene::CallMessage(message, parameter);
}

Task QuestResultScene::CoResult() {
  report_ = co_await CoReportQuest();
  // Before the player sets the repetition, which forgets that this was the first time.
  isTowerCompleted_ = report_.isQuestClear && Global::quest->IsTowerQuestFirstAllClear();
  co_await CoLoad();
  // Started on its own rather than awaited, so that this loop can pause or stop it in the middle
  // of any step.
  Ticket gains = Run(CoShowGains());
  while (gains.IsRunning() && !isSkip_) {
    co_await NextFrame();
    // Takes the touch and resets it in one go, so one touch opens the choice once.
    if (!std::exchange(isRepetitionTouched_, false)) continue;
    gains.Pause(true);
    isSkip_ = co_await CoChangeRepetition();
    ShowRepetition();
    // Touches made while choosing were not meant for the gains, which would otherwise hurry on
    // when they resume.
    touch_.Forget();
    gains.Pause(false);
  }
  gains.Stop();
  GearmaidVoicePlayUtility::Stop();
  // CoGoOn switches this off while items can be touched and on again at its end, which it doesn't
  // reach if it was stopped.
  screenTouch->object->SetActive(true);
  co_await CoCloseWindow();  // that the player has skipped
  skipButton->object->SetActive(false);
  repetitionButton->object->SetActive(false);
  co_await CoShowNews();
  co_await CoOfferRematch();
  co_await CoFinish();
}

Task QuestResultScene::CoLoad() {
  Global::playerManager->InitLobby();
  // Hidden until PlayerBeside shows him in the summary.
  Global::playerManager->VisiblePlayerModel(false);
  co_await CoLoadBackground();
  Global::comm->CloseWindowLoading();  // a download that was tried again has opened it
  if (report_.isQuestClear) co_await CoLoadMusic();
  Global::fade->Fadein(0, {0, 0, 0, 1}, 0.5);
  while (!Global::fade->IsFadeEnded(0)) co_await NextFrame();
}

Task QuestResultScene::CoLoadBackground() {
  const GlobalQuest& quest = *Global::quest;
  // A tower has no map here, only a picture, so the camera's place for a map isn't needed either.
  if (report_.resultType == Kind::Block) {
    co_await CoLoadLobbyBgOrUsual(quest.IsCurrentTowerQuestIsUraTower ? "bg_ura_towerquest" : "bg_towerquest");
    towerPicture->object->SetActive(true);
    SetBGTexture();
    SetBGExpand();
    co_return;
  }
  co_await mapManager->CoCreateFieldMap(MapManager::GetResourceMapID_Field(quest.MapID), mapManager->object);
  camera->object->localPosition = {0, 1.2f, -6};  // unless the map has a better place
  mapManager->ApplyCameraTR(*camera->object, "QuestResult");
}

// Without it the result is quiet.
Task QuestResultScene::CoLoadMusic() {
  using namespace Contents;
  constexpr float longest = 30;
  constexpr int clear = 4;
  const auto row = Lookup::Rows<AssetBundle::BGM_UI::Format>(AssetBundleID::BGM_UI).At(clear);
  // If the table has no such row, a fixed name is used instead.
  const auto music = co_await Global::resourceDB->CoReceive(Assets::BGMUI(row ? row->Filename : "ui/clear"), longest);
  Global::mainAudio->BGM_ReleaseField();
  Global::mainAudio->BGM_PlayField(music);
}

Task QuestResultScene::CoShowGains() {
  const GlobalQuest& quest = *Global::quest;
  const bool isClear = report_.isQuestClear;
  // Raids and the tower go straight to the summary.
  if (isClear && !quest.IsRaidBossBattle && report_.resultType != Kind::Block) co_await CoShowClear();
  co_await CoShowSummary();
  // After a defeat the summary is all there is to see.
  if (!isClear) co_return;
  // Only one of the two is told: a new level hides the hint about the drive.
  if (report_.isPlayerLevelUp)
    co_await CoShowLevelUp();
  else if (report_.gearmaidDriveValue > 0)  // the companions on the chips have given some back
    co_await CoTell({GetString_UI("questresult_gearmaid_ability", {{"<%val>", report_.gearmaidDriveValue}}), 1.4f});
  co_await CoShowItems();
  if (!quest.IsEventBattleQuest) co_await CoShowGearmaids();
}

Task QuestResultScene::CoShowNews() {
  const GlobalQuest& quest = *Global::quest;
  const bool isClear = report_.isQuestClear;
  // Filled from a victory's reply only, like the operation points below. After a defeat,
  // therefore, the damage ranking of a raid is the only one of these steps that can come.
  if (report_.dailyOrderState) notices->OrderProgressLineText(*report_.dailyOrderState);
  if (isClear && report_.companion > 0) co_await CoMeetCompanion();
  if (report_.addOperationPoint > 0)
    co_await CoTell({.text = GetString_UI("quest_result_opget", {{"<%point>", report_.addOperationPoint}}),
                     .type = LineText::LineTextType::OpGet});
  // Raids skip the news about areas, whether or not there is a ranking to show.
  if (quest.IsRaidBossBattle) {
    if (quest.UrgentType == Definition::UrgentType::DPS) co_await CoShowDamageRanking();
  } else if (isClear) {
    if (report_.Has(Tarvex::Common::O::Quest::ResultType::AreaClearBonus)) co_await CoShowAreaClearBonus();
    if (report_.isNewAreaOpen) co_await CoShowNewArea();
  }
  if (isClear) co_await CoTellStories();
  if (isClear && report_.resultType == Kind::Block) co_await CoShowTowerClears();
}

Task QuestResultScene::CoShowClear() {
  const Passing<QuestClearControl> clear{world2D, "Clear"};
  co_await clear->CoShow(report_.resultType, touch_);
}

namespace {
// A quest that repeats itself doesn't wait for the player, unless he ends that.
Task CoSkip(bool* isSkip) {
  // The repetition is asked about after the pause, not before: whoever ends it within 0.6 seconds
  // still sees his gains.
  co_await Seconds(0.6f);
  *isSkip |= Global::quest->IsAutoRematch();
}
}  // namespace

Task QuestResultScene::CoShowSummary() {
  const Passing<QuestResultUI> summary{world2D, "Summary"};
  // He stands there until this function is left, and its end hides him again.
  const PlayerBeside player(*camera);
  // What cannot be played again is seen whole.
  const GlobalQuest& quest = *Global::quest;
  const bool isUsual = report_.resultType == Kind::Quest && !quest.IsRaidBossBattle;
  // An ordinary quest can be skipped only if it can be repeated. For a raid, the tower or a
  // survival battle a victory is enough.
  skipButton->object->SetActive(report_.isQuestClear && (!isUsual || quest.CanRematchQuestType()));
  if (report_.isQuestClear) ShowRepetition();
  if (report_.isQuestClear && quest.IsAutoRematch()) Run(CoSkip(&isSkip_));
  co_await summary->CoShow(report_, touch_);
  repetitionButton->object->SetActive(false);
}

Task QuestResultScene::CoTell(Notice notice) {
  const Passing<SceneObject> place{world2D, "Notice"};
  const Handle<LineText> line = LineText::CreateLineText(place, notice.type);
  if (notice.picture.icon != 0) {
    line->picture->object->SetActive(true);
    line->Run(CoShowItemPicture(line->picture, notice.picture));
  }
  Global::mainAudio->System_InterfacePopupWindowAppearance();
  co_await line->CoOpen({notice.text}, 0);
  co_await Seconds(notice.least);
  // A touch shortens only the rest of the time. With `least` 1 and `seconds` 3, the line stays for
  // 1 second in any case and for up to 2 more if nobody touches the screen.
  co_await touch_.CoWait(notice.seconds - notice.least);
  co_await line->CoClose();
}

Task QuestResultScene::CoGoOn(Handle<UIButton> goOn, TouchedItem touchedItem) {
  // Where there is something to look at, a touch that misses it must not lead away.
  if (touchedItem)
    screenTouch->object->SetActive(false);
  else
    touchedToGoOn_ = goOn;
  for (;;) {
    const Press press = co_await CoNextOrAuto(presses, Global::quest->IsAutoRematch(), goOn->object->name, 1);
    if (goOn->Sent(press)) break;
    // A press that hits no item gives null and the wait goes on. Only the button leads out of this
    // loop.
    const auto item = touchedItem ? touchedItem(press) : nullptr;
    if (!item) continue;
    Global::mainAudio->System_InterfaceClick();
    co_await CoShowItem(item);
  }
  // Otherwise CallMessage would turn later touches into presses of a button that is no longer
  // waited for.
  touchedToGoOn_ = nullptr;
  screenTouch->object->SetActive(true);
  Global::mainAudio->System_InterfaceClick();
}

GlobalPlayer::QuestResultPartern QuestResultScene::PlaceInLobby() const {
  using enum GlobalPlayer::QuestResultPartern;
  const GlobalQuest& quest = *Global::quest;
  const auto area = quest.GetCurrentArea();
  // The order decides. In an ordinary quest or a raid, a companions' area and then the unfinished
  // tutorial come before everything else. The accept box comes before a failed rematch, and only
  // then does the kind of quest count.
  if (report_.resultType == Kind::Quest) {
    if (area && area->Category == Definition::AreaCategory::Gearmaid) return Side;
    if (!Global::system->IsTutorialOver()) return None;
  }
  if (isGotoAcceptBox_) return Acceptbox;
  if (isRematchError_) return None;
  return report_.resultType == Kind::Survival ? Survival : report_.resultType == Kind::Block ? Tower : Quest;
}

Task QuestResultScene::CoFinish() {
  using enum GlobalPlayer::QuestResultPartern;
  GlobalPlayer& player = *Global::player;
  GlobalQuest& quest = *Global::quest;
  repetitionButton->object->SetActive(false);
  Global::fade->Fadeout(0, {0, 0, 0, 1}, 0.5);
  while (!Global::fade->IsFadeEnded(0)) co_await NextFrame();

  const auto place = PlaceInLobby();
  const auto area = quest.GetCurrentArea();
  const auto isOpen = [](auto& raid) { return raid->RaidQeustSummary != nullptr; };
  // The beaten boss is still in the list, so a count of 1 means that no other raid is open.
  const bool isLastRaid =
      quest.IsRaidBossBattle && quest.IsKilledRaidBoss && area && std::ranges::count_if(area->QuestList, isOpen) == 1;
  player.isQuestResultToQuestTop = isLastRaid ? None : place;  // the counter could only say that there is none
  player.isTowerQuestResultToTowerQuestTop = player.isQuestResultToQuestTop != None;
  const bool isRepeated = quest.isRematch && quest.IsAutoRematch();
  const bool hasStory =
      Global::system->UserData.GetPlayEventParameter(SaveData::PlayEventRequestType::isBondsUP).isBondsUP;
  std::string next = "LobbyScene";
  if (quest.isRematch) {
    // Marked as started only once this has returned. If an error leads away from it,
    // OnSceneDestroying still ends the old quest.
    next = co_await CoStartAgain();
    isStartedAgain_ = true;
  }
  const bool tellsStories = report_.resultType != Kind::Survival && (place != None || isRematchError_);
  // A story takes precedence over the scene chosen above, even over a rematch picked by hand. Only
  // a quest that repeats itself isn't interrupted; the event stays saved for later.
  if (hasStory && !isRepeated && tellsStories) next = "PlayEventScene";
  GotoNextScene(next);
}

// Here, because errors lead away without asking the scene.
void QuestResultScene::OnSceneDestroying() {
  GlobalQuest& quest = *Global::quest;
  Global::mainAudio->BGM_ReleaseField();
  Global::gearmaidVoiceManager->ReleaseAll();
  Global::playerManager->Destroy_NonPlayerCharacters();
  Global::system->IsGetCharaInfo = true;
  Global::player->IsRenewPlayer |= Global::system->GetTutorialProgress() == 0;
  // The lines above apply to every way out. Those below would wipe the state of the quest that was
  // just started again.
  if (isStartedAgain_) return;
  quest.QuestEnd();
  quest.IsEnableSurvivalBattleAutoAttack = false;
  quest.OffSleep_AutoRematch(false);
}
