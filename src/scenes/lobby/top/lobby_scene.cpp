/*
 * Runs the lobby as a chain of states: each state is a coroutine that answers with the state to
 * play next, and CoShow plays them until one answers None. CallStart sets up the screen and picks
 * the first state from the scene's request, so the same scene can open on a menu, on the
 * communication or on the preparation. CoPrepare needs the picture before it makes the player, and
 * then leads to the top. A player who is passing through gets neither the music nor the fade-in
 * here.
 */
#include "scenes/lobby/top/lobby_scene.hpp"

#include <algorithm>

#include "battle/actor/player_manager.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/fade_manager.hpp"
#include "net/comm_handler.hpp"
#include "resources/lobby_bg_loader.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "scenes/lobby/top/download_menu.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/quick_menu.hpp"
#include "ui/touch_pause.hpp"

std::string LobbyScene::StateText() const { return state_ == StateID::None ? "" : ToText(state_); }

void LobbyScene::CallStart() {
  // Read and cleared in one step, so that a later entry isn't taken for passing through as well.
  isPassingThrough_ = std::exchange(Global::player->isTowerQuestResultToTowerQuestTop, false);
  GlobalQuest& quest = *Global::quest;
  quest.isRematch = quest.IsNeedsLobbyTowerQuest = quest.IsNeedsLobbySurvivalQuest = false;
  SetBGTexture();
  SetQuickMenuFooter();
  SetBGExpand();
  BGFade();
  returnText->text = Contents::Text::Database::GetString_UI("menu_charainfo_return");
  constexpr Request fromMenu[]{Request::DirectGotoItemcode, Request::DirectGotoPhoneChange, Request::DirectGotoOption,
                               Request::DirectGotoDeleteAccount};
  if (std::ranges::count(fromMenu, request) > 0)
    Global::quickMenu->CloseQuickMenu();  // the button stays
  else
    Global::quickMenu->SetVisible(false);
  const StateID first = FirstState();
  // Black from the start, before the flow runs, or the unprepared scene would be seen. CoPrepare
  // fades it in if it still finds the mask.
  if (first == StateID::Communication) Global::fade->MaskOn(0, {0, 0, 0, 1});
  RunFlow(CoShow(first));
}

// Whoever touches something else at the same moment doesn't mean the companion.
void LobbyScene::CallLateUpdate() {
  // Has to happen before ProcessMessage, which would pass hers on too. Alone it stays, as the size
  // is then 1.
  if (messages.size() > 1) std::erase_if(messages, [](auto& message) { return message.text == "Chara_Gearmaid"; });
  ProcessMessage();
}

LobbyScene::StateID LobbyScene::FirstState() {
  switch (request) {
    // What the server has done is known, unless a reply has got lost.
    case Request::ReturnToTop: return Global::system->IsGetCharaInfo ? StateID::Communication : StateID::ResourceWait;
    case Request::DirectGotoACCharge: return StateID::MenuACCharge;
    case Request::DirectGotoItemcode: return StateID::MenuInputItemCode;
    case Request::DirectGotoDownLoad: return StateID::MenuDataDownload;
    case Request::DirectGotoPhoneChange: return StateID::MenuPhoneChange;
    case Request::DirectGotoPlayerInfo: return StateID::MenuCharacterInformation;
    case Request::DirectGotoOption: return StateID::MenuOption;
    case Request::DirectGotoDeleteAccount: return StateID::MenuDeleteAccount;
    // Request::None ends here too, like each request without a case of its own.
    default: return StateID::Communication;
  }
}

Task LobbyScene::CoShow(StateID next) {
  // Relies on the order of StateID: from MenuOption on they are menus, which start without
  // CoPrepare and so without its music. A new state that isn't a menu belongs before MenuOption.
  if (next >= StateID::MenuOption) co_await CoPlayLobbyMusic();
  while (next != StateID::None) {
    // Set before the state runs, so that StateText names the one that is under way.
    state_ = next;
    next = co_await CoPlay(state_);
  }
}

TaskOf<LobbyScene::StateID> LobbyScene::CoPlay(StateID state) {
  switch (state) {
    case StateID::Communication: return CoCommunicate();
    case StateID::ResourceWait: return CoPrepare();
    case StateID::MenuOption: return CoOption();
    case StateID::MenuCharacterInformation: return CoCharacterInformation();
    case StateID::MenuInputItemCode: return CoInputItemCode();
    case StateID::MenuDataDownload: return CoDataDownload();
    case StateID::MenuPhoneChange: return CoPhoneChange();
    case StateID::MenuACCharge: return CoACCharge();
    case StateID::MenuInvite: return CoInvite();
    case StateID::MenuDeleteAccount: return CoDeleteAccount();
    // This is Top. None doesn't get here, because CoShow stops at it.
    default: return CoTop();
  }
}

// The picture, the music and the player's character, who comes when the figure is complete.
TaskOf<LobbyScene::StateID> LobbyScene::CoPrepare() {
  // Held until the coroutine ends, so it spans the loading and the making of the player.
  const TouchPause pause;
  co_await CoDecorate();
  if (std::exchange(Global::player->IsRenewPlayer, false))
    Global::playerManager->RenewPlayer();
  else
    Global::playerManager->CreatePlayer();
  Global::playerManager->InitLobby();
  if (isPassingThrough_) co_return StateID::Top;  // behind the tip, see CoReveal
  dialogManager->CloseWithQuestTipsBalloon(false);
  if (Global::fade->IsMaskActived()) Global::fade->Fadein(0, {0, 0, 0, 1}, 0.5);
  co_return StateID::Top;
}

Task LobbyScene::CoDecorate() {
  if (!co_await CoLoadLobbyBg(Global::mainAudio->LobbyBGFileName())) {
    co_await CoTellLostData();
    co_await CoGoToTitle();
  }
  // CallStart has done this once already, before the loading; now the picture is there.
  SetBGTexture();
  co_await CoPlayMusic();
}

Task LobbyScene::CoPlayMusic() {
  if (isPassingThrough_)
    Global::mainAudio->BGM_StopLobby();  // unless the player stays, see CoReveal
  else
    co_await CoPlayLobbyMusic();
}

TaskOf<LobbyScene::StateID> LobbyScene::CoDataDownload() {
  co_await CoDownloadMenu();
  co_return StateID::Top;
}
