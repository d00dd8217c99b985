// What interrupts a fight. The world stands still meanwhile, except for an enemy's grip.
#include "base/change.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/game_system.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "resources/main_audio.hpp"
#include "scenes/quest/auto_rematch.hpp"
#include "scenes/quest/battle/battle_scene.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/battle_dialogs.hpp"
#include "ui/dialog/tower_dialogs.hpp"

using Contents::Text::Database::GetString_UI;
using Direct = UIFlick::FlickDirectID;
using Keys = BattleManager::QTEParameter;

// The button that leads back to the fight lies above the dialogs.
void BattleScene::ShowPlayButton(bool isShown) {
  // Cleared both on showing and on hiding, so a press from an earlier interruption can't end the
  // next one.
  isResumed_ = false;
  buttons.play->object->SetActive(isShown);
  if (!isShown) return SwitchAutoAttack();
  buttons.stop->object->SetActive(false);
  buttons.blockInfo->object->SetActive(false);
}

// The pause lasts as long as this coroutine, and so covers the dialogs opened from the menu as
// well. Each turn of the loop asks with a new menu, which brings the player back to it after a
// side dialog. A choice that isn't listed leaves the loop.
Task BattleScene::CoMenu() {
  const BattlePause pause;
  state_ = StateID::MenuWindow;
  ShowPlayButton(true);
  while (!isResumed_ && battleManager->IsRunning(Mode::Menu)) {
    auto menu = New<DialogManager::BattleMainMenuDialog>();
    menu->ActiveButton_AutoRematchSetting = Global::quest->IsCanAutoRematch();
    menu->EnableButton_AutoRematchSetting = Global::quest->IsPossibleAutoRematch();
    const std::string choice = co_await Ask(menu);
    if (choice == "UIQuestRetireButton") {
      // Giving up a survival battle is a regular end of the run, so CoEnd and Leave don't treat it
      // as a loss.
      const End end = Global::quest->IsSurvivalBattle() ? End::EndSurvival : End::Retire;
      if (co_await CoConfirmRetire()) battleManager->RunFinish(end);
    } else if (choice == "UIOptionSettingButton") {
      co_await CoOptions();
    } else if (choice == "UIAutoRematchButton") {
      co_await CoSetAutoRematch(*this, presses_, UIReOrderSettingWindow::CurrentScene::Battle);
      presses_ = {};  // nobody listens any more
      // Once auto rematch is on, the fight resumes without another menu. The |= keeps a press on
      // the play button that came during the dialog.
      isResumed_ |= Global::quest->IsReOrderQuest;
    } else if (choice == "UIBlockInfoButton") {
      co_await Ask(New<TowerQuestBlockInfoPattern>());
    } else {
      break;
    }
  }
  battleManager->End(Mode::Menu);
  ShowPlayButton(false);
}

// Expects Mode::Menu to be running, as it ends that mode itself once the dialog is answered.
Task BattleScene::CoTellBlock() {
  const BattlePause pause;
  state_ = StateID::MenuWindow;
  co_await Ask(New<TowerQuestBlockInfoPattern>());
  battleManager->End(Mode::Menu);
}

// The tower and survival have their own words and are asked first. Otherwise the suffix picks the
// text: with auto rematch on, the title key becomes quest_dialog_t_02_auto_rematch.
TaskOf<bool> BattleScene::CoConfirmRetire() {
  const GlobalQuest& quest = *Global::quest;
  if (quest.IsEternalTower()) return Confirm("Eternalquest_dialog_t_01", "Eternalquest_dialog_b_01");
  if (quest.IsSurvivalBattle()) return Confirm("survival_dialog_t_01", "survival_dialog_b_01");
  const std::string kind = quest.IsReOrderQuest ? "_auto_rematch" : "";
  return Confirm("quest_dialog_t_02" + kind, "quest_dialog_b_02" + kind);
}

Task BattleScene::CoOptions() {
  auto dialog = New<DialogManager::BattleOptionDialog>();
  dialog->refAudioSpeaker2D = battleAudioSpeaker;
  dialog->initialSettingType = lastSettings_;
  // While the view is fixed for some seconds, a change in the options doesn't move the camera.
  dialog->OnChangedBattleCamSettingCallback = While(this, [this](Definition::BattleCameraView view) {
    if (fixedViewSeconds_ <= 0) battleCam->SetBattleCameraViewSetting(view);
  });
  dialog->OnChangedVoiceVolume = While(this, [this](float volume) { battleUI->SetVoiceVolume(volume); });
  dialog->OnOptionWindowCloseCallback = [] { dialogManager->Close(); };
  // The settings are saved as the dialog closes, while its window can still be found. Without the
  // window nothing is saved. The kind of setting last shown is remembered, so the next opening
  // begins there.
  dialog->OnDialogCloseCallback = While(this, [this] {
    auto* options = dialogManager->GetPart<UIOptionWindow>();
    if (!options) return;
    options->SaveSettings();
    lastSettings_ = options->currentSettingType;
  });
  battleCam->SetSetting(true);
  co_await Ask(dialog);
  battleCam->SetSetting(false);
  // The quest keeps its own copy of the options, which has to be read again after the dialog has
  // saved them. The damage display below relies on the fresh value.
  Global::quest->GetStoredOptionSettingValue();
  battleUI->SetDamageDisplayLogMode(Global::quest->IsEnableDisplayDamageLogMode);
}

// The player has been away.
Task BattleScene::CoResume() {
  const BattlePause pause;
  state_ = StateID::ResumeBattle;
  Global::mainAudio->BGM_PauseBattleAll();
  survivalMusic->object->SetActive(false);  // fades no more
  ShowPlayButton(true);
  auto question = New<DialogManager::Normal>();
  question->Title = GetString_UI("確認");
  question->Message = GetString_UI("バトルを再開しますか？");
  question->ButtonID = DialogManager::ButtonID::OK;
  question->ButtonText = {GetString_UI("再開する")};
  question->IsMinimum = true;
  co_await Ask(question);
  // The steps from above are undone in reverse order, so the survival music is active again before
  // the battle channels go on.
  ShowPlayButton(false);
  survivalMusic->object->SetActive(true);
  Global::mainAudio->BGM_UnPauseBattleAll();
}

Task BattleScene::CoEndAutoRematch() {
  const BattlePause pause;
  state_ = StateID::AutoRematchOFF;
  if (co_await CoAskToEndAutoRematch()) SwitchAutoAttack();
}

// An enemy has the player in its grip, and asks for keys: flicks into its directions, or ways of the finger.
Task BattleScene::CoQuickTimeEvent() {
  // There is no BattlePause here, because the time limit runs on game time and the grip has to go
  // on.
  state_ = StateID::QTE;
  ClearFriendAndGhost();
  // Answer counts into these two, so remains of an earlier grip would be taken for answers to this
  // one.
  answers_ = 0;
  drag_ = 0;
  // The enemy gets a second to state its keys. If none come, nothing is asked, no result is set
  // and the mode just ends.
  if (co_await Within(1, [this] { return battleManager->GetQTEInput() != nullptr; })) {
    // A copy, since the manager's input can vanish during the loop. That is one of the ways the
    // loop ends.
    const Keys keys = *battleManager->GetQTEInput();
    const int wanted = keys.isFree ? keys.flickCount : static_cast<int>(keys.direct.size());
    // The limit is in sixtieths of a second: 180 gives 3 seconds of game time. At a speed of 0.5
    // these last 6 seconds for the player, which is what left / speed tells the prompt.
    float left = keys.limit / 60;
    const float speed = keys.isSlowMotion ? keys.slowMotionSpeed / 150 : 1;  // the prompt counts the player's time
    if (keys.isSlowMotion) GameSystem::SetGameSpeed(speed, 150);
    battleCam->SetBattleCameraViewSetting(Definition::BattleCameraView::LittleNear);
    battleUI->AskForKey(ExpectedKey(), left / speed);
    for (int given = 0; left > 0 && answers_ < wanted && battleManager->GetQTEInput(); co_await NextFrame()) {
      left -= GameSystem::GetGameDeltaSecond();
      // Goes on only when the count of answers has changed. Fixed directions are acknowledged one
      // by one, each followed by the next prompt. Free input is acknowledged once, when all of it
      // is given.
      if (!ChangeTo(given, answers_) || (keys.isFree && given < wanted)) continue;
      battleUI->AcceptKey();
      if (given < wanted) battleUI->AskForKey(ExpectedKey(), left / speed);
    }
    // The answers decide, not the clock, so a last one that arrives just as time runs out still
    // wins.
    const bool isWon = answers_ >= wanted;
    battleUI->EndKeys(isWon);
    battleManager->SetQTEResult(isWon ? Keys::QTEResult::Success : Keys::QTEResult::Failure);
    if (keys.isSlowMotion) GameSystem::SetGameSpeed(1);
    battleCam->SetBattleCameraViewSetting(Global::quest->CurrentBattleCameraViewSetting);
  }
  battleManager->End(Mode::QTE);
}

// Empty without input, for free input, and when all directions have been given. Answer then
// listens to the way of the finger instead of flicks.
std::optional<Keys::Direct> BattleScene::ExpectedKey() const {
  const Keys* keys = battleManager->GetQTEInput();
  if (!keys || keys->isFree || answers_ >= std::ssize(keys->direct)) return {};
  return keys->direct[static_cast<std::size_t>(answers_)];
}

void BattleScene::Answer(const std::string& message, const Any& parameter) {
  constexpr float DragForOne = 200;  // pixels
  if (const auto key = ExpectedKey()) {
    const Direct flick = *key == Keys::Direct::Left ? Direct::Left : Direct::Right;
    // The comparison adds 1 or 0, so a wrong flick costs nothing but time. A missing parameter
    // reads as Max, which matches neither side.
    answers_ += message == "FlickTargetRect" && parameter.ValueOr(Direct::Max) == flick;
  } else if (message == "FlickTargetRect_Hold" && (drag_ += parameter.ValueOr(0.0f)) >= DragForOne) {
    // The rest is kept for the next answer: 250 pixels give one answer and leave 50. A single
    // message gives one answer at most, however long its way.
    drag_ -= DragForOne;
    ++answers_;
  }
}
