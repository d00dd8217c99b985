// The lobby's own menus: the character, item codes, options and so on.
#include "base/format.hpp"
#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/premium_currency.hpp"
#include "definitions/scene_name.hpp"
#include "framework/util/reward_item_util.hpp"
#include "net/calls/account.hpp"
#include "net/calls/events.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/item_code.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/purchase/ac_charge_manager.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "scenes/lobby/top/lobby_companion.hpp"
#include "scenes/lobby/top/lobby_scene.hpp"
#include "state/global_account.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/item_names.hpp"
#include "state/wallet.hpp"
#include "ui/atlas_sprite.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/common_utils.hpp"
#include "ui/dialog/friend_dialogs.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/quick_menu.hpp"
#include "ui/ui_option_window.hpp"
#include "ui/ui_ranking_title_banner.hpp"
#include "ui/ui_text_field.hpp"
#include "ui/ui_toggle_button.hpp"

using Contents::Text::Database::GetString_UI;
using Button = DialogManager::ButtonID;

// ---- The player's character

namespace {
// With a picture of what it is about.
struct PicturedFigure : Component {
  Child<AtlasSprite> icon{this, "Icon"};
  Child<TextMesh> value{this, "Value"};

  // An empty text hides the whole figure, picture included, so callers pass "" for a value that
  // doesn't apply instead of switching the object off themselves.
  void Show(std::string_view picture, const std::string& text) {
    object->SetActive(!text.empty());
    icon->SetIdentifier(picture);
    value->text = text;
  }
};

// Show fills the window once. Only the two drive lines are set again in OnFrame, because their
// points and waiting time go on changing while the window is open. Show ends in ShowDrives too, so
// they have their texts before the first frame.
struct CharacterWindow : CMotion::Possession {
  Child<UIRankingTitleBanner> title{this, "RankingTitle"};
  Child<TextMesh> noTitle{this, "NoTitle"};
  Child<TextMesh> name{this, "Name"}, nickname{this, "PlayerIDName"};
  Child<PicturedFigure> vessaClass{this, "VessaClass"};
  Child<TextMesh> drive{this, "Drive"}, extraDrive{this, "DriveEx"}, premium{this, "Premium"};
  // Bare numbers: the names say what they are.
  Child<TextMesh> exp{this, "Exp"}, nextExp{this, "NextExp"};
  Child<PicturedFigure> ac{this, "AC"}, psAC{this, "PsAC"}, commonAC{this, "CommonAC"};
  Child<TextMesh> fun{this, "FUN"}, corran{this, "Corran"}, coins{this, "PlumkinCoins"};
  // Their order must match the counts array in Show, whose three entries belong to rarity 11, 12
  // and 13.
  Children<TextMesh> tickets{this, "TicketsForRarity", 3, [](TextMesh&) {}, 11};
  Child<TextMesh> opRecovery{this, "OpRecovery"}, opRecoveryMini{this, "OpRecoveryMini"}, dolls{this, "ScapeDolls"};
  Child<UICommonButton> titles{this, "UIGoToLobbyRankingSceneButton"};
  Child<TextMesh> titlesText{titles, "Text"};

  void Show();
  void ShowDrives();
  void OnFrame() override {
    Possession::OnFrame();
    ShowDrives();
  }
};

// Points beyond the maximum blink.
std::string DriveText(int points, int maximum, int rest, const std::string& time) {
  // Exactly at the maximum is not over yet: 10 of 10 takes the plain text, 11 of 10 the one with
  // OverBlink filled in.
  const bool isOver = points > maximum;
  const std::string text = isOver ? Format(GetString_UI("menu_charainfo_drive_over"), Global::player->OverBlink())
                                  : GetString_UI("menu_charainfo_drive");
  const std::string place = "<%max_drive>";
  // The text is cut right behind <%max_drive>, which drops the part about the waiting time. With 3
  // points, a maximum of 10 and no rest, "<%drive>/<%max_drive> (<%time>)" becomes "3/10". If the
  // placeholder is missing, find gives npos, which min turns into the full length, so the text
  // stays whole.
  const std::size_t end = std::min(text.find(place), text.size());
  std::string shown = text.substr(0, std::min(end + place.size(), text.size()));
  if (rest != 0) shown = text;  // until the next point comes
  return Replace(Replace(Replace(shown, "<%drive>", ToText(points)), place, ToText(maximum)), "<%time>", time);
}

void CharacterWindow::ShowDrives() {
  const auto& player = *Global::player;
  const auto& account = *Global::account->Account;
  drive->text = DriveText(player.CurrentDP(), player.PointMaximum.DP, account.RestTimeToMaxDrive(),
                          account.RestTimePtRecoverView());
  extraDrive->text = DriveText(player.CurrentEXDP(), player.PointMaximum.EXDP, account.RestTimeToMaxExtraDrive(),
                               account.RestTimePtRecoverViewEx());
}

void CharacterWindow::Show() {
  const auto& player = *Global::player;
  const auto& account = *Global::account->Account;
  const auto grouped = [](int64_t value) { return Format("{0:N0}", value); };
  const auto& worn = player.rankingTitleData;
  titlesText->text = GetString_UI("menu_main_button_ranking_title");
  const bool hasTitles = worn.settingRankingType != RankingTitleDefinition::RankingQuestType::None;
  titles->object->SetActive(hasTitles);
  title->Setup(worn.settingRankingType, worn.rank, player.rankingTitleJoinRankingNumber);
  // The hint appears in two cases: there is no kind of title at all, or there is one but
  // isNotSetting is true. The titles button depends on the first condition alone.
  noTitle->text = hasTitles && !worn.isNotSetting ? "" : GetString_UI("ranking_title_no_setting");
  name->text = player.Personal.CharacterName;
  nickname->text = player.Personal.Nickname;
  vessaClass->Show(Contents::Text::Database::GetIdentifer_UI_VessaIcon(player.Avatar.VessaClass),
                   Contents::Text::Database::GetName_UI_VessaClass(player.Avatar.VessaClass) + "　" +
                       GetString_UI("menu_charainfo_lv", {{"<%level>", player.Amass.Level}}));
  extraDrive->object->SetActive(Global::quest->IsDispOpView());

  const bool isKestromID = Global::system->IsAccountKestromID();
  exp->text = grouped(player.Amass.EXP);
  // -1 is not an amount but a marker, so it is shown as a dash.
  nextExp->text = player.Amass.RequiredExp == -1 ? "-" : grouped(player.Amass.RequiredExp);
  const char* gem = ACiACCombineUtil::ACIconAssign;
  // All three figures share this picture. Without IsAccountKestromID the second and third get ""
  // and so disappear, while the first shows ACDisp. With it, the first shows the NonCorvanthACShow
  // amount and the other two have texts of their own.
  ac->Show(gem, isKestromID ? grouped(account.NonCorvanthACShow()) : account.ACDisp());
  psAC->Show(gem, isKestromID ? account.CorvanthACDisp() : "");
  commonAC->Show(gem, isKestromID ? account.CommonACDisp() : "");
  fun->text = account.FunDisp();
  corran->text = grouped(player.Amass.Corran);
  coins->text = account.PlumkinCoinDisp();
  const uint32_t counts[]{account.confirmScratchTicketRarity11, account.confirmScratchTicketRarity12,
                          account.confirmScratchTicketRarity13};
  // The bound comes from tickets, so the window must not have more of them than counts has
  // entries. A count of 0 leaves its line blank.
  for (std::size_t i = 0; i < tickets.size(); ++i)
    tickets[i]->text = counts[i] == 0 ? "" : account.ConfirmScratchTicketRarityDisp(counts[i]);
  opRecovery->text = ToText(account.OPRecoveryPointShow());
  opRecoveryMini->text = ToText(account.OP1ptRecoveryPointShow());
  dolls->text = ToText(account.RizazOzev_veltraneShow());

  // The premium time, which is about to end three days before.
  constexpr double soon = 72;
  // Three states are told apart: isPremium set gives the term with its end, isPremium unset with a
  // premiumTime other than 0 gives the expired text in red, and both at 0 give the unused text.
  // The text is built for every account, but the object is active only with IsAccountKestromID.
  const bool hasPremium = account.isPremium != 0;
  premium->object->SetActive(isKestromID);
  premium->text = GetString_UI(hasPremium                 ? "menu_charainfo_premium_term"
                               : account.premiumTime != 0 ? "menu_charainfo_premium_expired"
                                                          : "menu_charainfo_premium_unused");
  if (hasPremium) {
    const DateTime end = account.PremiumDateTime();
    // Each pass works on what the pass before has left, so a translated text may order the
    // placeholders freely or leave some out.
    for (auto [place, part] :
         {std::pair{"<%year>", "yyyy"}, {"<%month>", "MM"}, {"<%day>", "dd"}, {"<%hour>", "HH"}, {"<%minute>", "mm"}})
      premium->text = Replace(premium->text, place, end.ToText(part));
    // TotalHours covers whole days and fractions: 71.5 hours left changes the colour, 73 leaves it
    // as the window had it. An end that has already passed gives a negative number and changes it
    // too.
    if ((end - DateTime::Now()).TotalHours() <= soon) premium->color = {1, 0.92f, 0.016f, 1};
  } else if (account.premiumTime != 0) {
    premium->color = {1, 0, 0, 1};
  }
  ShowDrives();
}
}  // namespace

// Fills the window before opening it, tells new titles one after the other, then waits for a
// single press. Any press ends this menu; CoEndMenu decides where to.
TaskOf<LobbyScene::StateID> LobbyScene::CoCharacterInformation() {
  ClearGuideMessage();
  const Child<CharacterWindow> window{world2D, "CharacterWindow", Hidden};
  const FigureBeside character(*window->object, 2);
  const Child<LobbyCompanion> companion{world2D, "Companion"};  // who stands there instead, if the player wants that
  // The window's x with its sign turned puts the companion on the opposite side: a window at 200
  // gives -200. Its height stays as it was.
  companion->object->localPosition.x = -window->object->localPosition.x;
  companion->touch->Enable(false);
  companion->touch->isQuiet = true;
  companion->Show(true);
  window->Show();
  co_await CoOpenWindow(window);

  // New titles are told once.
  auto& gained = Global::player->newRankingTitleDataList;
  // A title of rank 0 gets no dialog, but it still counts as an entry below and is cleared with
  // the others.
  for (auto& title : gained) {
    if (title.rank == 0) continue;
    auto dialog = New<DialogManager::GotNewRankingTitle>();
    dialog->RankingNumber = title.rank;
    dialog->JoinRankingNumber = Global::player->rankingTitleJoinRankingNumber;
    dialog->RankingQuestType = title.settingRankingType;
    dialog->ButtonID = Button::Close;
    co_await Ask(dialog);
  }
  // The list is emptied only once the server has accepted the reset. If the call fails, the titles
  // stay and are told again on the next visit. An empty list makes no call.
  if (!gained.empty() && co_await CoCallIfPossible(Api::ResetRankingTitleNewFlg(Global::system->CharaNO)))
    gained.clear();

  // The return button is shared by the menus, so its text must be put back as soon as the press
  // has come, or the next menu would show this one's wording.
  returnText->text = GetString_UI("menu_charainfo_goto_lobby");
  const Press press = co_await CoMenuPress();
  returnText->text = GetString_UI("menu_charainfo_return");
  companion->object->Destroy();
  // The scene is handed to the quick menu rather than entered here. This must come before
  // CoEndMenu, which looks for such an order and then leaves the lobby instead of going back to
  // the top.
  if (window->titles->Sent(press))
    Global::quickMenu->SetGotoScene(Definition::Scene::Name::LobbyRankingScene, Request::None);
  co_return co_await CoEndMenu(window->object, press);
}

// ---- What all menus share

// The return button and the quick menu are there. Anything that the menu's own buttons send comes back.
TaskOf<Press> LobbyScene::CoMenuPress() {
  // CoEndMenu hides both, so each wait brings them back. Menus that wait in a loop can call this
  // again and again.
  returnButton->object->SetActive(true);
  if (!Global::quickMenu->IsVisible()) Global::quickMenu->SetVisible(true);
  co_return co_await presses.CoNext();
}

// To the top of the lobby, or where the quick menu leads.
TaskOf<LobbyScene::StateID> LobbyScene::CoEndMenu(Handle<SceneObject> window, Press press) {
  // When leaving, the window is not closed here and None is returned, since no lobby state
  // follows. Otherwise the closing is awaited first and only then is the window destroyed. The
  // handle may be empty.
  if (press.IsLeave() || Global::quickMenu->sceneParameter.IsOrderSceneName()) {
    co_await CoLeave();
    co_return StateID::None;
  }
  Global::quickMenu->SetVisible(false);
  returnButton->object->SetActive(false);
  co_await CoCloseWindow();
  if (window) window->Destroy();
  co_return StateID::Top;
}

// ---- Settings

TaskOf<LobbyScene::StateID> LobbyScene::CoOption() {
  SetGuideMessage("option_guide_00");
  const Child<CMotion::Possession> window{world2D, "OptionWindow", Hidden};
  const Child<UIOptionWindow> options{window, "Options"};
  options->SetupParameter(UIOptionWindow::CurrentScene::Lobby, nullptr);
  co_await CoOpenWindow(window);
  options->Show();
  Press press = co_await CoMenuPress();
  // Three things end the loop: leaving, the return button and the window's own close button. Any
  // other press belongs to a single option and goes to MessageControl. Saving comes after the
  // loop, so all three ways keep the settings.
  while (!press.IsLeave() && !returnButton->Sent(press) && press.message != "UIOptionCloseButton") {
    options->MessageControl(press.message, press.parameter);
    press = co_await CoMenuPress();
  }
  options->SaveSettings();
  options->Hide();
  co_return co_await CoEndMenu(window->object, press);
}

// ---- Item codes

namespace {
struct ItemCodeWindow : CMotion::Possession {
  Children<UITextField> fields{this, "UIItemCodeEntryTextField_", 3, [](UITextField&) {}, 1};
  Child<UICommonButton> send{this, "UIInputItemCodeSendButton"};

  // The fields are joined in order without a separator, and an empty one adds nothing. Only the
  // total length matters to IsItemCode, not how the letters are spread: 5, 5 and 5 reach its 15.
  std::string Code() const {
    std::string code;
    for (UITextField* field : fields) code += field->textField;
    return code;
  }
};

// The server checks codes. What cannot be one doesn't reach it.
bool IsItemCode(const std::string& code) {
  // The comparison with Upper rejects any lower-case letter: "ABCDE12345FGHIj" is long enough but
  // fails. Spaces are not removed beforehand and count towards the length.
  constexpr std::size_t shortest = 15;
  return code.size() >= shortest && code == Upper(code);
}

std::string LabelOf(int64_t currency) {
  const std::pair<int64_t, const char*> labels[]{{Wallet::AC, "ac"},
                                                 {static_cast<int64_t>(Definition::Item::KindID::Corran), "corran"},
                                                 {Wallet::Charge(98), "fun"},
                                                 {Wallet::Charge(99), "plumkincoin"}};
  // Currencies with a label of their own are tried first; the rest go by their item name.
  for (auto& [known, label] : labels)
    if (currency == known) return GetString_UI(std::string("menu_charainfo_label_") + label);
  return LobbyUtility::GetItemName(currency);
}

Task CoShowReceived(const Tarvex::Common::O::Response::InputItemCodeResponse& reply) {
  auto dialog = New<DialogManager::GetItem>();
  dialog->Title = GetString_UI("menu_dialog_t_16");
  dialog->Message = GetString_UI("menu_dialog_b_16");
  dialog->ButtonID = Button::Close;
  if (const auto& points = reply.AddParams) {
    auto gains = RewardItemUtil::GainsOf(*points);
    // AC goes in front by hand so that it heads the list. GainsOf must therefore not contain it,
    // or it would be added to the wallet twice.
    gains.insert(gains.begin(), {Wallet::AC, points->AC});
    for (auto& gain : gains) {
      // Zero and negative amounts reach neither the wallet nor the list. With AC at 0 and one gain
      // of 1500, the dialog has a single points line, ending in "1,500".
      if (gain.amount <= 0) continue;
      Wallet::Add(gain.currency, gain.amount);
      dialog->ItemNameArray.push_back(LabelOf(gain.currency) + "：" + Format("{0:N0}", gain.amount));
    }
  }
  // Items are only listed by name here. New chips among them raise the player's count, which also
  // decides what the quick menu is told.
  if (reply.AddItems) {
    const auto& items = reply.AddItems->CharaItemCommons;
    for (auto& item : items) dialog->ItemNameArray.push_back(item.name);
    Global::player->newChipCount += RewardItemUtil::CountNewChipFromCharaItemCommon(items);
    Global::quickMenu->UpdateLaboratory(Global::player->newChipCount > 0);
  }
  co_await Ask(dialog);
}
}  // namespace

// The window stays open after failed and successful tries alike. It ends through leaving, the
// return button or the server's report of too many tries.
TaskOf<LobbyScene::StateID> LobbyScene::CoInputItemCode() {
  const Child<ItemCodeWindow> window{world2D, "ItemCodeWindow", Hidden};
  co_await CoOpenWindow(window);
  for (;;) {
    const Press press = co_await CoMenuPress();
    if (press.IsLeave() || returnButton->Sent(press)) co_return co_await CoEndMenu(window->object, press);
    if (!window->send->Sent(press)) continue;
    if (!IsItemCode(window->Code())) {
      co_await Tell("menu_dialog_t_17", "menu_dialog_b_17");
      continue;
    }
    const auto reply = co_await Global::comm->CoCall(Api::InputItemCode(Global::system->CharaNO, window->Code()));
    // There are two levels of result: result.ID is about the call, ResultDetails about the code
    // that was entered. Details that are not a number become FAILED_HTTP_ERROR, so they can't pass
    // for the 0 of a success and end up in the last branch.
    const int details = TryParse<int>(reply.response->ResultDetails).value_or(ResultID::FAILED_HTTP_ERROR);
    if (reply.result.ID == ResultID::FAILED_ILLEGAL_PARAMETER) {
      co_await Tell("menu_dialog_t_17", "menu_dialog_b_17");
    } else if (reply.result.ID != 0) {
      const FailureRoads roads{.stay = {234, ResultID::FAILED_INVALID_INPUT}};
      co_await CoFail(reply.result, roads);
    } else if (details == 0) {
      co_await CoShowReceived(*reply.response);
      co_await CoCatchUp();
    } else if (details == 231 || details == 232) {  // no room for it
      co_await Tell("menu_dialog_t_21", "menu_dialog_b_21");
    } else {
      constexpr int tooManyTries = 517;
      // The number itself is the only entry in stay, so this branch asks to stay whatever the
      // server has reported, unlike the fixed list used for a failed call above.
      const FailureRoads roads{.stay = {details}};
      co_await CoFail({details}, roads);
      if (details == ResultID::FAILED_HTTP_ERROR) co_await CoCatchUp();  // something may have come all the same
      if (details == tooManyTries) co_return co_await CoEndMenu(window->object, press);
    }
  }
}

// ---- Moving to another device

namespace {
struct PhoneChangeWindow : CMotion::Possession {
  static constexpr int Groups = 4, GroupLetters = 4;
  Child<TextMesh> idCaption{this, "Caption"}, id{this, "GameID"};
  Child<TextMesh> pass{this, "Pass_"};
  Child<TextMesh> message{this, "Message"};
  Child<UICommonButton> copy{this, "UIClipBoardCopyButton"};

  void Show(const std::string& passPhrase) {
    const auto& system = *Global::system;
    const auto& login = Global::loginSequence->useLoginParam;
    idCaption->text = GetString_UI(system.IsAccountKestromID() ? "menu_dialog_kestrom_id" : "menu_dialog_veltrane_id");
    id->text = system.IsAccountKestromID() ? login.kestromID : login.veltraneID;
    pass->text.clear();
    // Groups are for reading only: "ABCDEFGHIJKLMNOP" becomes "ABCD EFGH IJKL MNOP " with a space
    // after each group. The loop runs four times even for an empty phrase, so Substring has to
    // cope with a start beyond the end.
    for (int i = 0; i < Groups; ++i) pass->text += Substring(passPhrase, i * GroupLetters, GroupLetters) + " ";
    // The order matters: isAppleReview wins even if IsiACCombine is set as well.
    message->text = GetString_UI(system.isAppleReview  ? "menu_dialog_b_08_ios"
                                 : system.IsiACCombine ? "menu_dialog_b_08_uni"
                                                       : "menu_dialog_b_08");
  }
};
}  // namespace

TaskOf<LobbyScene::StateID> LobbyScene::CoPhoneChange() {
  auto& save = Global::system->UserData;
  // A reference into the saved data, so assigning the reply to it below changes what Save writes.
  // A phrase already stored is shown again without asking the server; without communication it may
  // stay empty.
  std::string& passPhrase = save.storage.phoneChangePassPhrase;
  if (Global::system->IsCommunication && passPhrase.empty()) {
    const auto reply = co_await Global::comm->CoMust(Api::GetPassPhrase());
    passPhrase = reply->passPhrase;
    save.Save();
  }
  const Child<PhoneChangeWindow> window{world2D, "PhoneChangeWindow", Hidden};
  window->Show(passPhrase);
  co_await CoOpenWindow(window);
  Press press = co_await CoMenuPress();
  while (window->copy->Sent(press)) {
    // The clipboard gets the phrase as it was issued, without the spaces that the window puts
    // between the groups.
    CommonUtils::SetClipBoard(window->id->text + "\r\n" + passPhrase);
    co_await Tell("menu_dialog_t_09", "menu_dialog_b_09");
    press = co_await CoMenuPress();
  }
  co_return co_await CoEndMenu(window->object, press);
}

// ---- Money and the end

namespace {
struct DeleteAccountWindow : CMotion::Possession {
  Child<TextMesh> title{this, "Title"}, message{this, "Message"};
  Child<UIToggleButton> agree{this, "UICheckToggleButton"};
  Child<TextMesh> agreeText{agree, "Caption"};
  Child<UICommonButton> execute{this, "UIExecutionButton", Irrevocable};

  // Both go together: the execute button must not be enabled while the box is unchecked.
  void Reset() {
    agree->Reset(false);
    execute->Enable(false);
  }
};
}  // namespace

TaskOf<LobbyScene::StateID> LobbyScene::CoACCharge() {
  co_await acChargeManager->CoBuy();
  co_return StateID::Top;
}

// Deleting takes three steps: checking the box, pressing execute and answering the question with
// yes. Only then is the server asked.
TaskOf<LobbyScene::StateID> LobbyScene::CoDeleteAccount() {
  const Child<DeleteAccountWindow> window{world2D, "DeleteAccountWindow", Hidden};
  window->title->text = GetString_UI("menu_sub_button_system_delete_account");
  window->message->text = GetString_UI("delete_account_check_dialog_message");
  window->agreeText->text = GetString_UI("delete_account_check_dialog_title");
  for (;;) {
    // Each round starts without consent, so a player who declines the question has to check the
    // box again.
    window->Reset();
    co_await CoOpenWindow(window);
    Press press = co_await CoMenuPress();
    while (window->agree->Sent(press)) {
      // The button follows the box in both directions, so taking the check back disables it again.
      window->execute->Enable(window->agree->IsToggleON());
      press = co_await CoMenuPress();
    }
    if (!window->execute->Sent(press)) co_return co_await CoEndMenu(window->object, press);
    co_await CoCloseWindow();
    auto question =
        TextDialog("delete_account_check_dialog_title", "delete_account_check_dialog_message", Button::YesNoCustom);
    question->ButtonText = {GetString_UI("delete_account_check_dialog_execution_button"),
                            GetString_UI("delete_account_check_dialog_dissent_button")};
    question->isIrrevocable = true;
    // Anything but an explicit yes counts as no and opens the window again, which was closed
    // before the question.
    if (co_await Ask(question) != "UIDialogYesButton") continue;
    const auto reply = co_await Global::comm->CoCall(Api::DeleteCharaDeviceAttach(Global::system->CharaNO));
    const bool isDeleted = reply.result.ID == 0;
    // Local account data goes only after the server has confirmed. After a failure it stays, so
    // the player can still get in with it.
    if (isDeleted) {  // the title shows who has played last
      Global::system->AccountData.Clear();
      Global::system->AccountData.Delete();
    }
    auto result = TextDialog("delete_account_finish_dialog_title",
                             isDeleted ? "アカウント削除が完了しました。" : "アカウント削除を実行できませんでした。",
                             Button::Close);
    result->Message += "\n" + GetString_UI(isDeleted ? "タイトルへ戻ります。" : "しばらく経ってからお試しください。");
    co_await Ask(result);
    // Success and failure both lead to the title. No co_return follows, so the loop relies on this
    // call not coming back.
    co_await CoGoToTitle();
  }
}
