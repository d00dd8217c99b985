/*
 * Runs the title's steps for the terms of use, the login menu, the change of character, the
 * options and the push settings. Each one shows a window, handles presses until one leads on, and
 * returns the next StateID. CoUserPolicy sends a device that has been played on to the menu and a
 * new one to its first login. The steps share the device parameters, whose last login kind decides
 * where play leads, and they leave returnState_, the account type and isAutoLogin_ for the steps
 * that follow.
 */
#include "base/change.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "framework/platform/pnote_client.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "resources/main_audio.hpp"
#include "resources/url.hpp"
#include "scenes/title/account_data.hpp"
#include "scenes/title/title_scene.hpp"
#include "state/global_system.hpp"
#include "ui/banner.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/scrolling_text.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/ui_lobby_menu_button.hpp"
#include "ui/ui_toggle_button.hpp"

using Contents::Text::Database::GetString_UI;
using IDType = LoginSteps::IDType;

namespace {
struct PolicyWindow : CMotion::Possession {
  Child<TextMesh> title{this, "Title"}, message{this, "Message"};
  Child<UICommonButton> terms{this, "UIPolicyShowButton"}, privacy{this, "UIPrivacyPolicyShowButton"};
  Child<UIToggleButton> agree{this, "UIPolicyAgreeButton"};
  Child<TextMesh> agreeText{agree, "Caption"};
  Child<UICommonButton> start{this, "UIStartPlayButton"}, refuse{this, "UIDissentButton"};
  Child<TextMesh> startText{start, "Caption"}, refuseText{refuse, "Caption"}, termsText{terms, "Caption"};
};

struct TitleBanner : Banner {
  Child<UICommonButton> button{this, ""};
};
struct LoginMenu : CMotion::Possession {
  Child<UILobbyMenuButton> play{this, "01_GamePlay"}, change{this, "02_CharacterChange"}, option{this, "03_Option"};
};
// The order of the members matters: the template is made from the list's table, and the cell list
// from both.
struct BannerWindow : CMotion::Possession {
  ScrollArea list{this, "List"};
  Template<TitleBanner> banner{list.table, "Banner_"};
  CellList<TitleBanner> banners{list, banner};
};

struct ChangeWindow : CMotion::Possession {
  Child<UICommonButton> gameID{this, "01_VeltraneOnly"}, accountService{this, "02_VeltraneSync"},
      otherDevice{this, "03_DeviceAuth"};
};

struct OptionWindow : CMotion::Possession {
  Child<UICommonButton> manage{this, "01_KestromIDManageInfo"}, credit{this, "02_Credit"}, push{this, "03_PushSetting"};
};

struct PushRow : Component {
  Child<TextMesh> explanation{this, "ExplanationText"};
  Child<UICommonButton> button{this, ""};
  Child<TextMesh> buttonText{this, "ButtonText"};
};
struct PushWindow : CMotion::Possession {
  ScrollArea list{this, "List"};
  Template<PushRow> row{list.table, "UIPushSettingButton_"};
  CellList<PushRow> rows{list, row};
  // A working copy. The saved setting changes only when the player leaves the window.
  int flags = 0;

  void Show();
};
// Bits of the saved setting. The others stay as they are.
constexpr struct {
  const char* key;
  // The bit goes with its key and the row with the place in the array, so reordering the entries
  // moves rows without changing what a saved value means. A value of 10, which is 2 + 8, shows
  // push_05 and push_02 as on.
  int bit;
} pushOptions[]{{"push_05", 2},  {"push_02", 8},   {"push_03", 16},  {"push_04", 32},
                {"push_06", 64}, {"push_07", 128}, {"push_08", 256}, {"push_09", 512}};

void PushWindow::Show() {
  rows.Build({.rows = static_cast<int>(std::size(pushOptions)), .space = {0, 70}});
  // The cells read flags whenever they are filled, so after a change a Refresh is enough to bring
  // the captions up to date.
  rows.Show(std::size(pushOptions), [this](PushRow& cell, int i) {
    cell.explanation->text = GetString_UI(pushOptions[i].key);
    cell.buttonText->text = GetString_UI(flags & pushOptions[i].bit ? "push_botton_on" : "push_botton_off");
  });
}
}  // namespace

TaskOf<TitleScene::StateID> TitleScene::CoUserPolicy() {
  auto& login = *Global::loginSequence;
  if (!Global::mainAudio->BGM_IsPlayingTitle()) Global::mainAudio->BGM_PlayTitle();
  // Players who come from the lobby are not asked, even if the terms still wait for an answer.
  if (login.deviceParams.needToAcceptTerm && !isFromLobby_) {
    const Child<PolicyWindow> window{world2D, "PolicyWindow", Hidden};
    window->title->text = GetString_UI("window_policy_title");
    window->message->text = GetString_UI("title_window_policy_message");
    window->agreeText->text = GetString_UI("window_policy_agree_button");
    window->agree->ToggleOn(false);
    window->startText->text = GetString_UI("window_policy_play_start_button");
    window->refuseText->text = GetString_UI("window_policy_dissent_button");
    window->termsText->text = GetString_UI("window_policy_show_policy_button");
    // Without a page for the terms there is nothing for this button to show.
    window->terms->object->SetActive(!termsPage_.empty());
    // Start stays disabled until the player has agreed, and the loop below ends on start alone.
    window->start->Enable(false);
    co_await CoOpenMenu(window, "", false);
    for (bool isAccepted = false; !isAccepted;) {
      const Press press = co_await CoPress();
      const bool isTerms = window->terms->Sent(press);
      if (isTerms || window->privacy->Sent(press)) {
        co_await CoShowPage(isTerms ? termsPage_ : URL::Address(URL::PrivacyPolicy));
        Global::mainAudio->System_InterfaceCancel();
      }
      if (window->refuse->Sent(press)) co_await CoGoToTitle();
      if (window->agree->Sent(press)) {
        // Agreeing goes one way: a second press sets the same state again and does not withdraw
        // it.
        window->agree->ToggleOn(true);
        window->start->Enable(true);
      }
      isAccepted = window->start->Sent(press);
    }
    co_await CoCloseWindow();
    // What others have left on a device that is new here. A player who accepts renewed terms keeps everything.
    if (!login.deviceParams.hasPlayed) Global::system->DeleteSaveData();
  }
  if (login.deviceParams.hasPlayed) co_return StateID::WebView;
  // A device without a played character begins with empty login parameters and no account type.
  login.localFileParam = {};
  login.currentAccountType = IDType::TypeNone;
  co_await CoDarken();
  co_return StateID::FirstLogin;
}

TaskOf<TitleScene::StateID> TitleScene::CoLoginMenu() {
  auto& login = *Global::loginSequence;
  returnState_ = StateID::WebView;
  // If the player came to change ship or character, the menu is passed over, and automatic login
  // is turned off for the choice to come.
  switch (login.characterChangeType) {
    case Definition::ChangeCharacter::Type::Ship: isAutoLogin_ = false; co_return StateID::SelectShip;
    case Definition::ChangeCharacter::Type::Character: isAutoLogin_ = false; co_return StateID::SelectCharacter;
    default: break;
  }
  LoadAccountData();
  // The exchange empties newsPage_ before the page opens, so it is shown once and not on each
  // return to the menu.
  if (!newsPage_.empty()) co_await CoShowPage(std::exchange(newsPage_, ""));

  const Child<LoginMenu> menu{world2D, "LoginMenu", Hidden};
  const Child<BannerWindow> news{world2D, "BannerWindow", Hidden};
  news->banners.Build({.space = {0, 135}});
  news->banners.Show(login.TitleBanner.size(), [&](TitleBanner& banner, int i) {
    banner.SetUpBanner("img/banner/", {login.TitleBanner[static_cast<std::size_t>(i)].imageUrl});
  });
  co_await CoOpenMenu(menu, "title_guide_08", false);
  if (!login.TitleBanner.empty()) co_await CoOpenWindow(menu, news);
  for (;;) {
    const Press press = co_await CoPress();
    if (auto touch = TouchOf(press, "Banner_")) {
      // The touched cell is translated into an entry of the banner list. A negative number means
      // no entry, and a banner without an address does nothing.
      const int i = news->banners.EntryOf(touch->number);
      if (i >= 0 && !login.TitleBanner[static_cast<std::size_t>(i)].toUrl.empty())
        co_await CoShowPage(login.TitleBanner[static_cast<std::size_t>(i)].toUrl);
    }
    if (menu->change->Sent(press)) co_return StateID::ChangeCharacter;
    if (menu->option->Sent(press)) co_return StateID::OptionMenu;
    if (!menu->play->Sent(press)) continue;
    co_await CoCloseWindow();
    // Any kind other than the game ID, TypeNone included, is treated as the account service and
    // goes by way of the ship list.
    const bool isGameID = login.deviceParams.latestPlayIDType == IDType::TypeVeltraneID;
    SetAccountType(isGameID ? IDType::TypeVeltraneID : IDType::TypeKestromID);
    // A game ID login is not marked as automatic, and CanLoginByItself is then not even asked.
    isAutoLogin_ = !isGameID && CanLoginByItself();
    co_return isGameID ? StateID::VeltraneLogin : StateID::SelectShip;
  }
}

TaskOf<TitleScene::StateID> TitleScene::CoChangeCharacter() {
  const auto& device = Global::loginSequence->deviceParams;
  // No kind is chosen while this window is open. The buttons below set it again.
  Global::system->AccountType = IDType::TypeNone;
  returnState_ = StateID::ChangeCharacter;
  const Child<ChangeWindow> window{world2D, "CharacterChangeWindow", Hidden};
  // The game ID is offered only to a player who last used the account service and still has an ID
  // on this device.
  window->gameID->Enable(device.latestPlayIDType == IDType::TypeKestromID && !device.veltraneID.empty());
  co_await CoOpenMenu(window, "title_guide_00");
  for (;;) {
    const Press press = co_await CoPress();
    if (returnButton->Sent(press)) co_return StateID::WebView;
    if (window->otherDevice->Sent(press)) {
      co_await CoDarken();
      co_return StateID::Inheriting;
    }
    if (window->gameID->Sent(press)) {
      co_await CoCloseWindow();
      SetAccountType(IDType::TypeVeltraneID);
      co_return StateID::VeltraneLogin;
    }
    if (window->accountService->Sent(press)) {
      SetAccountType(IDType::TypeKestromID);
      co_return StateID::SelectShip;
    }
  }
}

TaskOf<TitleScene::StateID> TitleScene::CoOptionMenu() {
  const Child<OptionWindow> window{world2D, "OptionWindow", Hidden};
  co_await CoOpenMenu(window, "title_guide_09");
  for (;;) {
    const Press press = co_await CoPress();
    if (returnButton->Sent(press)) co_return StateID::WebView;
    if (window->push->Sent(press)) co_return StateID::Push;
    // The question comes only after a press on this button, and the browser opens only if the
    // answer is yes.
    if (window->manage->Sent(press) && co_await Confirm("menu_dialog_t_13", "menu_dialog_b_13"))
      Application::OpenBrowser(URL::Address(URL::KESTROMID_MANAGE));
    if (window->credit->Sent(press)) {
      auto credit = New<DialogManager::Credit>();
      credit->Title = BuiltinText::GetTextString("login_credit_title");
      credit->Message = BuiltinText::GetTextString("login_credit_body");
      credit->ButtonID = DialogManager::ButtonID::Close;
      co_await Ask(credit);
    }
  }
}

TaskOf<TitleScene::StateID> TitleScene::CoPush() {
  // A reference into the stored settings, so ChangeTo below writes to the storage itself, and the
  // call to the server sends the new value.
  auto& saved = Global::system->SystemData.storage.PushSettingFlag;
  const Child<PushWindow> window{world2D, "PushWindow", Hidden};
  window->flags = saved;
  window->Show();
  co_await CoOpenMenu(window, "push_guide");
  for (;;) {
    const Press press = co_await CoPress();
    if (returnButton->Sent(press)) break;
    const auto touch = TouchOf(press, "UIPushSettingButton_");
    // Presses outside the rows give -1 and are passed over, which keeps the index into pushOptions
    // valid.
    const int row = touch ? window->rows.EntryOf(touch->number) : -1;
    if (row < 0) continue;
    // Flips this one bit and keeps the rest: 10 with the bit 8 becomes 2, and a second press makes
    // it 10 again.
    window->flags ^= pushOptions[row].bit;
    window->rows.Refresh();
  }
  co_await CoCloseWindow();
  // Without a difference nothing is saved or sent, as when a row was switched and then switched
  // back.
  if (!ChangeTo(saved, window->flags)) co_return StateID::OptionMenu;
  Global::system->SystemData.Save();
  Pnote::UpdateTagAdminAllEnable();
  // There may be no client, in which case the server gets the flags with an empty token.
  auto* push = Pnote::PnoteClient::Instance();
  co_await Global::comm->CoMust(Api::SetPushNotificationEnables(Global::loginSequence->deviceParams.deviceNo,
                                                                push ? push->DeviceToken() : "", saved));
  co_return StateID::OptionMenu;
}
