/*
 * Leads a player from the first greeting to the lobby or a waiting story. CoFirstLogin has the
 * kind of account chosen and sends those with a game ID to make a character in another scene.
 * CoVeltraneLogin creates the ID if there is none, logs in, and adds the character left in
 * sendParamAddMobileChara when the account has none. CoTakeCharacter then fills the player's state
 * from what the server returned, and CoEnterGame picks the next scene. The parts pass their data
 * on through Global::loginSequence.
 */
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/platform/binding.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/character_messages.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "resources/version.hpp"
#include "scenes/title/account_data.hpp"
#include "scenes/title/title_scene.hpp"
#include "state/global_account.hpp"
#include "state/global_mag.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_story_event.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/ui_balloon.hpp"

using Contents::Text::Database::GetString_UI;
using IDType = LoginSteps::IDType;

namespace {
struct GuideWindow : CMotion::Possession {
  Child<UIBalloon> balloon{this, "Balloon"};
  Child<UIButton> touch{this, "MiravelFirstCollision"};
};
// CoFirstLogin waits for one of these three: the first two set the account type, the third leaves
// for Inheriting without setting it.
struct PlayStateWindow : CMotion::Possession {
  Child<UICommonButton> gameID{this, "PlayStateSelectVeltrane"}, accountService{this, "PlayStateSelectKestrom"},
      inherit{this, "CharaInheritCollision"};
};
}  // namespace

TaskOf<TitleScene::StateID> TitleScene::CoFirstLogin() {
  const Child<GuideWindow> guide{world2D, "GuideWindow", Hidden};
  const Child<PlayStateWindow> choice{world2D, "PlayStateWindow", Hidden};
  const bool isReview = Global::system->isAppleReview;
  returnState_ = StateID::FirstLogin;
  isInheriting_ = false;
  Footer->object->SetActive(false);
  ClearGuideMessage();
  // Uncover comes first each time, and the window's task is handed back for the caller to await.
  const auto openGuide = [&] {
    Uncover();
    return CoOpenWindow(guide);
  };

  std::vector<std::string> greeting{"tu_0005_n00_b", "tu_0005_n01_b"};
  // In a review the third page is left out, and so is the button for the account service below.
  if (!isReview) greeting.push_back("tu_0005_n02_b");
  for (auto& page : greeting) {
    guide->balloon->SetBalloon(GetString_UI("miravel"), GetString_UI(page));
    co_await openGuide();
    while (!guide->touch->Sent(co_await presses.CoNext())) {
    }
    co_await CoCloseWindow();
  }

  choice->accountService->object->SetActive(!isReview);
  co_await CoOpenMenu(choice, "", false);
  IDType type = IDType::TypeNone;
  while (type == IDType::TypeNone) {
    const Press press = co_await CoPress();
    if (choice->inherit->Sent(press)) co_return StateID::Inheriting;
    if (choice->gameID->Sent(press)) type = IDType::TypeVeltraneID;
    if (choice->accountService->Sent(press)) type = IDType::TypeKestromID;
  }
  SetAccountType(type);
  const bool isGameID = type == IDType::TypeVeltraneID;
  guide->balloon->SetBalloon(GetString_UI("miravel"), GetString_UI(isGameID ? "tu_0005_n10_b" : "tu_0005_n03_b"));
  guide->touch->object->name = "MiravelSelectIDCollision";
  co_await openGuide();
  while (!guide->touch->Sent(co_await presses.CoNext())) {
  }
  guide->touch->object->name = "MiravelFirstCollision";
  co_await CoCloseWindow();
  co_await CoDarken();
  // Only a game ID goes on to make a character here; the other kind of account has a ship to
  // select first.
  if (!isGameID) co_return StateID::SelectShip;
  // A name left in here would make the creation scene take it for a refused character and begin at
  // the name instead of the gender.
  Global::loginSequence->sendParamAddMobileChara = {};
  co_return co_await CoCreateCharacter();
}

// The way back from there leads to the login.
TaskOf<TitleScene::StateID> TitleScene::CoCreateCharacter() {
  Global::loginSequence->characterCreateReason = LoginSteps::CharacterCreateReason::TypeA_VeltraneID;
  ChangeScene("CharacterCreateScene", {.request = Request::VeltraneID});
  // The scene is already changing, so no further state of the title follows.
  co_return StateID::None;
}

TaskOf<TitleScene::StateID> TitleScene::CoVeltraneLogin() {
  auto& login = *Global::loginSequence;
  auto& device = login.deviceParams;
  const std::string& deviceID = Global::system->deviceUniqueIdentifier;
  ClearGuideMessage();
  Uncover();  // a character has just been made
  // An ID that is already there is used as it is; otherwise the server creates one before the
  // login.
  if (login.useLoginParam.veltraneID.empty()) {
    const auto created = co_await Global::comm->CoMust(
        Api::CreateVeltraneID(device.deviceToken, device.deviceNo, deviceID, Version::CLIENT_VERISON));
    SetGameID(created->veltraneID);
    device.latestPlayIDType = IDType::TypeVeltraneID;
  }
  if (isFromLobby_) co_await CoRegisterDevice();

  const auto entered = co_await Global::comm->CoMust(
      Api::VeltraneLogin(login.useLoginParam.veltraneID, device.deviceToken, device.deviceNo, deviceID,
                         Version::CLIENT_VERISON, Binding::GetAndroidId()));
  Global::mainAudio->System_InterfaceTitleIDCollect();
  SetAccountType(IDType::TypeVeltraneID);
  Global::system->CharaNO = static_cast<uint32_t>(entered->charaNo);
  login.recvLoginUserNo = entered->userNo;
  login.recvLoginNickName.clear();
  login.recvLogin2ndPassFlag = login.recvLoginOtpSettingFlag = 0;
  login.recvLoginChraEntryNum = 1;
  Global::account->SupportDialogIsEnabled = true;

  // An account without a character gets the one that was made for it. A refused one is there to be changed.
  const bool isNewcomer = Global::system->CharaNO == 0;
  // Number 0 means that the account has no character. The answer is kept in a variable because
  // CharaNO is overwritten below, and the welcome at the end still depends on it.
  if (isNewcomer) {
    // Without a name nothing has been made yet, so there is nothing to send.
    if (login.sendParamAddMobileChara.charaname.empty()) co_return co_await CoCreateCharacter();
    // CoCall is used here so that a refusal can be handled on the spot. The parameter is left
    // filled on that road, and the creation scene then opens at the name with the player's choices
    // kept.
    const auto added = co_await Global::comm->CoCall(Api::AddVeltraneChara(login.sendParamAddMobileChara));
    if (added.result.ID != 0) {
      const FailureRoads roads{.stay = {added.result.ID}};
      co_await CoFail(added.result, roads);
      co_return co_await CoCreateCharacter();
    }
    Global::system->CharaNO = static_cast<uint32_t>(added.response->charano);
  }
  // Emptied only after the character was added or turned out not to be needed. Doing so before the
  // call's result is known would lose the choices of a refused one.
  login.sendParamAddMobileChara = {};
  login.useLoginParam.veltraneIDCharaNo = ToText(Global::system->CharaNO);

  const auto character = co_await Global::comm->CoMust(Api::GetVeltraneCharaInfo(Global::system->CharaNO));
  if (!character->charaDetailInfo)  // or he plays with the last character's goods
    co_await CoFail({ResultID::FAILED_NOT_FOUND_CHARANO});
  login.selectCharaIndex = 0;
  login.recvCharaList.clear();
  // The list holds one entry at most, which is why index 0 is selected. Without basic info it
  // stays empty, and CoTakeCharacter notices that.
  if (character->charaBasicInfo) login.recvCharaList.push_back(*character->charaBasicInfo);
  login.recvCharaDetailInfo = *character->charaDetailInfo;
  Global::comm->SetCharacterListData(login.recvCharaList);
  co_await CoTakeCharacter();
  if (isNewcomer) co_await CoWelcome();
  co_return co_await CoEnterGame();
}

// The character that is logged in becomes the player.
Task TitleScene::CoTakeCharacter() {
  auto& login = *Global::loginSequence;
  auto& system = *Global::system;
  // An index past the end, such as 0 in an empty list, leads back to the title.
  if (login.selectCharaIndex >= login.recvCharaList.size()) co_await CoGoToTitle();
  login.recvCharaBasicInfo = login.recvCharaList[login.selectCharaIndex];
  // The number in the list entry is replaced by the one this login uses.
  login.recvCharaBasicInfo.charano = system.CharaNO;
  Global::comm->SetCurrentWindowPos({0, 0, -2000});
  Global::player->Login(login.recvLoginUserNo, login.recvLoginNickName, login.recvCharaBasicInfo,
                        login.recvCharaDetailInfo);
  Global::mag->SetMags(login.recvCharaDetailInfo.mags);
  login.characterChangeType = Definition::ChangeCharacter::Type::Default;
  login.deviceParams.hasPlayed = true;
  SaveAccountData();
  login.UpdateLoginCharaSaveData();

  // Reads the numbers from Global::player, so it must follow Login above; the user data is loaded
  // only after it has them.
  system.UserData.Setup(Global::player->Personal.UserNO, Global::player->Personal.CharacterNO);
  system.LoadUserData();
  system.LoadTutorialEx();
  system.UserData.InitManageInfoLog();
  system.IsGetQuestList = true;
  Global::quest->NextAreaGet = Global::quest->NextQuestGet = 0;
}

// A story that waits for the player may be passed over: one whose files can't be had would keep him out for good.
TaskOf<TitleScene::StateID> TitleScene::CoEnterGame() {
  co_await CoCloseWindow();
  // An eventGearmaidID other than 0 means that a story is waiting.
  const bool hasStory =
      Global::system->UserData.GetPlayEventParameter(SaveData::PlayEventRequestType::isTrue).eventGearmaidID != 0;
  if (hasStory)
    Global::storyEvent->isPlaySideStory =
        co_await Confirm("check_story_play_dialog_title", "check_story_play_dialog_message");
  // The screen is darkened before the title's music is released and the scene changes.
  co_await CoDarken();
  Global::mainAudio->BGM_ReleaseTitle();
  if (hasStory)
    ChangeScene("PlayEventScene");
  else
    ChangeScene("LobbyScene");
  co_return StateID::None;
}
