#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/wait.hpp"
#include "framework/platform/binding.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "model/player/player_information.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/character_messages.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "resources/version.hpp"
#include "scenes/title/account_data.hpp"
#include "scenes/title/ship_window.hpp"
#include "scenes/title/title_scene.hpp"
#include "scenes/title/typed_codes.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/ui_text_field.hpp"
#include "ui/ui_toggle_button.hpp"

using Contents::Text::Database::GetString_UI;
using ChangeType = Definition::ChangeCharacter::Type;
using IDType = LoginSteps::IDType;
using namespace Tarvex::Common::O::Character;

namespace {
struct LoginWindow : CMotion::Possession {
  Child<UITextField> id{this, "KestromID"}, password{this, "Password"};
  Child<UIToggleButton> keepsID{this, "UIKestromIDToggleButton"}, keepsPassword{this, "UIPasswordToggleButton"};
  Child<UICommonButton> login{this, "UILoginButton"};
};
struct OneTimePassWindow : CMotion::Possession {
  Child<TextMesh> explanation{this, "Explanation"};
  Child<UITextField> pass{this, "OneTimePassword"};
  Child<UICommonButton> paste{this, "UIPasteButton"}, send{this, "UISendButton"};
};

struct CharacterRow : Component {
  Child<UICommonButton> button{this, ""};
  Child<AtlasSprite> classIcon{this, "ClassIcon"};
  Child<TextMesh> characterName{this, "CharacterName"}, race{this, "Race"}, vessaClass{this, "VessaClass"},
      level{this, "Level"};

  void Show(const CharaBasicInfo& character);
};
struct CharacterWindow : CMotion::Possession {
  ScrollArea list{this, "List"};
  Template<CharacterRow> row{list.table, "UICharaSelectButton_"};
  CellList<CharacterRow> rows{list, row};
};

void CharacterRow::Show(const CharaBasicInfo& character) {
  constexpr std::array races{"human", "riviru", "cast", "duman"};
  const auto raceNumber = static_cast<std::size_t>(character.racetype);
  const bool isDeleted = character.deleteRequest == DeleteRequest::UnderDeletion;
  const bool isShown = !isDeleted && character.shipTransfer <= 0 && character.mobileplayflag == MobilePlayed::Played;
  characterName->text = character.charaname;
  characterName->color = isDeleted ? Color{0.5f, 0.5f, 0.5f, 1} : Color{1, 1, 1, 1};
  race->text = !isDeleted && raceNumber < races.size() ? GetString_UI(races[raceNumber]) : "";
  if (character.shipTransfer > 0)
    vessaClass->text = GetString_UI("title_chara_linked_corvanth_ship_transfer");
  else if (isDeleted)
    vessaClass->text = GetString_UI("キャラクター削除申請中");
  else if (!isShown)
    vessaClass->text = GetString_UI("title_chara_linked_corvanth");
  vessaClass->color =
      isDeleted && character.shipTransfer <= 0 ? Color{1, 235 / 255.0f, 4 / 255.0f, 1} : Color{1, 1, 1, 1};
  classIcon->object->SetActive(isShown);
  if (isShown) {
    const auto played = PlayerBaseInformation::VessaDefinitionServerToClient(character.classType);
    vessaClass->text = Contents::Text::Database::GetName_UI_VessaClass(played);
    classIcon->SetIdentifier(Contents::Text::Database::GetIdentifer_UI_VessaIcon(played));
  }
  level->text = isShown && character.level > 0 ? "Lv." + ToText(character.level) : "";
}

CharaBasicInfo FromList(const CharaSimpleInfo& simple) {
  CharaBasicInfo character;
  character.charano = simple.charano;
  character.charaname = simple.charaname;
  character.classType = simple.classType;
  character.deleteRequest = simple.deleteRequest;
  character.ismobile = simple.ismobile;
  character.level = simple.level;
  character.mobileplayflag = simple.mobileplayflag;
  character.racetype = simple.racetype;
  character.sended = simple.sended;
  character.shipTransfer = simple.shipTransfer;
  return character;
}
}  // namespace

TaskOf<TitleScene::StateID> TitleScene::CoSelectShip() {
  auto& login = *Global::loginSequence;
  if (isAutoLogin_) co_return StateID::InputKestromID;
  if (login.characterChangeType == ChangeType::Character) co_return StateID::SelectCharacter;
  const Child<ShipWindow> window{world2D, "ShipWindow", Hidden};
  window->ShowShips();
  const bool isFirstVisit =  // and the player hasn't come back from the login
      !login.deviceParams.hasPlayed && !isInheriting_ && Global::fade->IsMaskActived();
  co_await CoOpenMenu(window, "title_guide_00");
  const std::vector<std::string> introduction{"tu_0005_n04_b", "tu_0005_n05_b"};
  if (isFirstVisit) co_await CoSay(introduction);
  for (;;) {
    const Press press = co_await CoPress();
    if (returnButton->Sent(press)) {
      if (login.characterChangeType == ChangeType::Ship) login.characterChangeType = ChangeType::Default;
      if (!login.deviceParams.hasPlayed || isInheriting_) co_await CoDarken();
      co_return returnState_;
    }
    const int ship = window->ShipOf(press);
    if (ship == 0) continue;
    login.selectShipNO = ship;
    login.useLoginParam.kestromIDShipNo = ToText(ship);
    co_return StateID::InputKestromID;
  }
}

TaskOf<TitleScene::StateID> TitleScene::CoInputKestromID() {
  auto& login = *Global::loginSequence;
  auto& use = login.useLoginParam;
  if (!isAutoLogin_ && login.characterChangeType != ChangeType::Default) co_return StateID::SelectCharacter;
  const Child<LoginWindow> window{world2D, "LoginWindow", Hidden};
  window->password->keyboard.isSecret = true;
  while (!isAutoLogin_) {
    window->id->SetText(use.kestromID);
    window->password->SetText(use.kestromIDPassword);
    window->keepsID->ToggleOn(use.kestromIDSave);
    window->keepsPassword->ToggleOn(use.kestromIDPasswordSave);
    co_await CoOpenMenu(window, "title_guide_01");
    Press press = co_await CoPress();
    while (!window->login->Sent(press) && !returnButton->Sent(press)) press = co_await CoPress();
    use.kestromID = window->id->textField;
    use.kestromIDPassword = window->password->textField;
    use.kestromIDSave = window->keepsID->IsToggleON();
    use.kestromIDPasswordSave = window->keepsPassword->IsToggleON();
    if (returnButton->Sent(press)) co_return StateID::SelectShip;
    co_await CoCloseWindow();
    if (SmutFilterUtils::CheckKESTROMIDPassword(use.kestromID) &&
        SmutFilterUtils::CheckKESTROMIDPassword(use.kestromIDPassword))
      break;
    co_await Tell("title_dialog_t_07", "title_dialog_b_07");
  }

  auto& device = login.deviceParams;
  const auto entered = co_await Global::comm->CoCall(Api::Login(
      use.kestromID, use.kestromIDPassword, device.deviceToken, device.deviceNo, Global::system->deviceUniqueIdentifier,
      Version::CLIENT_VERISON, login.selectShipNO, Binding::GetAndroidId()));
  const int result = entered.result.ID;
  isAutoLogin_ &= result == 0 && entered.response->OtpFlag == 0;
  const bool isElsewhere = result == ResultID::SUCCESS_PLAYER_EXCHANGE_TERMINAL;  // the account is bound to a device
  if (result != 0 && !(isElsewhere && isInheriting_)) {
    const FailureRoads roads{.stay = {ResultID::SUCCESS_PLAYER_ID_NAME_NON_ENTRY,
                                      ResultID::SUCCESS_PLAYER_EXCHANGE_TERMINAL, ResultID::FAILED_AUTHORIZATION_ERROR,
                                      ResultID::FAILED_CORVANTH_LOGIN_NOW}};
    co_await CoFail(entered.result, roads);
    if (result == ResultID::SUCCESS_PLAYER_ID_NAME_NON_ENTRY) co_return StateID::SelectShip;
    if (!isElsewhere) co_return StateID::InputKestromID;
  }
  const auto& account = *entered.response;
  login.recvLoginUserNo = account.UserNo;
  login.recvLoginNickName = account.NickName;
  login.recvLoginChraEntryNum = account.charaEntryNum;
  login.recvLogin2ndPassFlag = account.Pass2ndFlag;
  login.recvLoginOtpSettingFlag = account.OtpSettingFlag;
  afterLogin_ = isElsewhere ? StateID::InheritingKestromID : StateID::SelectCharacter;
  if (!isElsewhere) {
    Global::mainAudio->System_InterfaceTitleIDCollect();
    SetAccountType(IDType::TypeKestromID);
    device.latestPlayIDType = IDType::TypeKestromID;
    Global::account->SupportDialogIsEnabled = true;
    if (isInheriting_ && account.OtpFlag == 0) {  // there is nothing to move
      co_await Tell("title_not_inheriting_t", "title_not_inheriting_b");
      co_return StateID::InputKestromID;
    }
  }
  co_return account.OtpFlag != 0 ? StateID::InputOneTimePass : afterLogin_;
}

TaskOf<TitleScene::StateID> TitleScene::CoInputOneTimePass() {
  const auto& use = Global::loginSequence->useLoginParam;
  const Child<OneTimePassWindow> window{world2D, "OneTimePassWindow", Hidden};
  window->explanation->text = GetString_UI("title_dialog_b_00");
  const std::vector<Handle<UITextField>> fields{window->pass};
  const FailureRoads roads{.stay = {ResultID::FAILED_ONETIMEAUTH_INPUT_MISS}};
  for (;;) {
    co_await CoOpenMenu(window, "title_guide_02");
    Press press = co_await CoPress();
    for (; !window->send->Sent(press) && !returnButton->Sent(press); press = co_await CoPress())
      if (window->paste->Sent(press)) co_await CoPaste(fields);
    if (returnButton->Sent(press)) co_return StateID::InputKestromID;
    co_await CoCloseWindow();
    const std::string pass = window->pass->textField;
    if (!SmutFilterUtils::CheckMigrationVeltraneID(pass)) {
      co_await Tell("title_dialog_t_07", "title_dialog_b_07");
      continue;
    }
    const auto reply =
        co_await Global::comm->CoCall(Api::AuthenticateOneTimePass(use.kestromID, use.kestromIDPassword, pass));
    if (reply.result.ID == 0) co_return afterLogin_;
    co_await CoFail(reply.result, roads);
  }
}

TaskOf<TitleScene::StateID> TitleScene::CoSelectCharacter() {
  auto& login = *Global::loginSequence;
  auto& characters = login.recvCharaList;
  const bool isKnown = !characters.empty() && login.selectShipNO == login.selectOldShipNO &&
                       login.useLoginParam.kestromID == Global::system->AccountData.storage.KestromID;
  if (!isKnown) {
    const auto reply = co_await Global::comm->CoMust(Api::GetCharaListLogin(static_cast<uint8_t>(login.selectShipNO)));
    characters.clear();
    for (auto& character : reply->CharaList) characters.push_back(FromList(character));
    if (characters.empty()) {
      co_await Tell("title_dialog_t_08", "title_dialog_b_08");
      isAutoLogin_ = false;
      if (login.characterChangeType == ChangeType::Character) login.characterChangeType = ChangeType::Ship;
      co_return StateID::SelectShip;
    }
    SaveAccountData();
  }
  login.selectOldShipNO = login.selectShipNO;
  if (std::exchange(isAutoLogin_, false))
    for (auto& character : characters)
      if (ToText(character.charano) == login.localFileParam.kestromIDCharaNo) {
        Global::system->CharaNO = character.charano;
        co_return StateID::SelectClass;
      }

  const Child<CharacterWindow> window{world2D, "CharacterWindow", Hidden};
  window->rows.Build({.space = {0, 100}});
  window->rows.Show(characters.size(),
                    [&characters](CharacterRow& row, int i) { row.Show(characters[static_cast<std::size_t>(i)]); });
  co_await CoOpenMenu(window, "title_guide_03");
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (returnButton->Sent(press)) {
      if (login.characterChangeType == ChangeType::Default) co_return StateID::InputKestromID;
      login.characterChangeType = ChangeType::Ship;
      co_return StateID::SelectShip;
    }
    const auto touch = TouchOf(press, "UICharaSelectButton_");
    const int row = touch ? window->rows.EntryOf(touch->number) : -1;
    if (row < 0) continue;
    const auto& character = characters[static_cast<std::size_t>(row)];
    if (character.deleteRequest == DeleteRequest::UnderDeletion) {
      Global::mainAudio->System_InterfaceError();
      continue;
    }
    Global::system->CharaNO = character.charano;
    window->rows.Cells()[static_cast<std::size_t>(touch->number)]->button->ShowChosen(true);
    co_await Seconds(0.3f);
    co_await CoCloseWindow();
    co_return StateID::SelectClass;
  }
}

// Makes the chosen character ready for this game and begins to play it.
TaskOf<TitleScene::StateID> TitleScene::CoSelectClass() {
  auto& login = *Global::loginSequence;
  auto& characters = login.recvCharaList;
  const uint32_t charaNO = Global::system->CharaNO;
  const auto chosen =
      std::find_if(characters.begin(), characters.end(), [=](auto& character) { return character.charano == charaNO; });
  if (chosen == characters.end() || login.recvLoginUserNo == 0) co_await CoGoToTitle();
  login.selectCharaIndex = static_cast<uint32_t>(chosen - characters.begin());
  const bool isNew = chosen->mobileplayflag == MobilePlayed::UnPlayed;
  if (isNew) co_await Global::comm->CoMust(Api::MainCharaInitSet(charaNO, static_cast<uint8_t>(ClassType::Bouncer)));

  const auto reply = co_await Global::comm->CoCall(Api::GetCharaInfoLogin(charaNO));
  if (reply.result.ID != 0) {
    const FailureRoads roads{.stay = {ResultID::FAILED_CHARA_DELETING_IN_CORVANTH}};
    co_await CoFail(reply.result, roads);
    co_return StateID::SelectShip;
  }
  if (!reply.response->charaDetailInfo)  // or he plays with the last character's goods
    co_await CoFail({ResultID::FAILED_NOT_FOUND_CHARANO});
  if (reply.response->charaBaseInfo) *chosen = *reply.response->charaBaseInfo;
  login.recvCharaDetailInfo = *reply.response->charaDetailInfo;
  if (chosen->shipTransfer > 0) {
    co_await Tell("title_chara_linked_corvanth_ship_transfer_dialog_title",
                  "title_chara_linked_corvanth_ship_transfer_dialog_message");
    co_return StateID::SelectShip;
  }
  login.useLoginParam.kestromIDCharaNo = ToText(charaNO);
  chosen->classType = login.recvCharaDetailInfo.mainClass;  // the one that is played here
  co_await CoTakeCharacter();
  if (isNew) co_await CoWelcome();
  co_return co_await CoEnterGame();
}
