/*
 * Runs a wizard that links the lobby's character to a player account. CoShow loops over the
 * states: CoPlay picks the coroutine for one, which shows its window and returns the state to
 * come, forwards or back. The ship, ID, password, user number and names are kept in members, since
 * each window is gone when its step ends. CoLogIn sets the player's own login aside in ownLogin_
 * before it enters the other account, and RestoreLogin must put it back before the lobby is used
 * again.
 */
#include "scenes/title/lobby_corvanth_link_scene.hpp"

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/application.hpp"
#include "framework/scene/fade_manager.hpp"
#include "framework/util/smut_filter_utils.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/character_messages.hpp"
#include "net/result_id.hpp"
#include "resources/url.hpp"
#include "resources/version.hpp"
#include "scenes/title/ship_window.hpp"
#include "scenes/title/typed_codes.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using StateID = LobbyCorvanthLinkScene::StateID;

namespace {
// CoGoesOn recognises these buttons by the two names given here, so the names must agree with the
// ones it compares.
struct StepButtons : Group {
  using Group::Group;
  Child<UICommonButton> next{this, "NextWindowButton", LeadsOn}, cancel{this, "UIDialogCancellation"};
};
struct StepWindow : CMotion::Possession {
  Child<TextMesh> title{this, "Title"}, explanation{this, "Explanation"};
  StepButtons buttons{this, ""};
};
// With a third button that leaves the window open, this window reads its presses in a loop of its
// own instead of through CoGoesOn.
struct RegistrationWindow : CMotion::Possession {
  Child<TextMesh> explanation{this, "Explanation"};
  Child<UICommonButton> registration{this, "GetKestromIDButton"};
  StepButtons buttons{this, ""};
};
struct AccountWindow : CMotion::Possession {
  Child<UITextField> id{this, "KestromID"}, password{this, "Password"};
  StepButtons buttons{this, ""};
};
struct OneTimePassWindow : CMotion::Possession {
  Child<UITextField> pass{this, "OneTimePassword"};
  Child<UICommonButton> paste{this, "UIPasteButton"};
  StepButtons buttons{this, ""};
};
struct PlayerNameWindow : CMotion::Possession {
  Child<UITextField> playerName{this, "PlayerName"};
  StepButtons buttons{this, ""};
};
struct FinishWindow : CMotion::Possession {
  Child<TextMesh> explanation{this, "Explanation"};
  Child<UICommonButton> title{this, "GoTitleButton"};
};

constexpr int DimmingOrder = 3;  // the fade behind the windows
constexpr Color Dimmed{0, 0, 0, 0.5f};

// Both limits are inclusive: with 6 and 30, a text of 6 or 30 characters passes, and one of 5 or
// 31 does not.
bool IsPartOfAccount(const std::string& text, std::size_t shortest, std::size_t longest) {
  return SmutFilterUtils::CheckKESTROMIDPassword(text) && text.size() >= shortest && text.size() <= longest;
}

// Takes back the dimming that CoOpen puts behind a window. It has to use the same order and
// colour.
void Undim() { Global::fade->Fadein(DimmingOrder, Dimmed, 0.2); }

// Reports a fault found on this device as if the server had answered with that code, so that both
// kinds look alike to the player. The code is its own entry in the stay list, which keeps the
// player in the wizard.
Task CoRefuse(int code) {
  const CommResult refused{.ID = code};
  const FailureRoads roads{.stay = {code}};
  co_await CoFail(refused, roads);
}

// What the player knows already need not be explained in the sibling game.
std::vector<std::string> KnownHelp() {
  using Category = GlobalTutorial::FlagCategory;
  std::vector<std::string> flags = Global::system->tutorial.PassedFlags(Category::Help);
  // This thins out a list of our own, not the tutorial's record. The lobby flags are added
  // afterwards and so are not filtered.
  std::erase_if(flags, [](auto& flag) { return flag == "SH14" || flag == "SH15"; });
  for (auto& flag : Global::system->tutorial.PassedFlags(Category::Lobby)) flags.push_back(flag);
  return flags;
}
}  // namespace

// Covers the ways out of the scene that do not pass through CoGoToLobby.
LobbyCorvanthLinkScene::~LobbyCorvanthLinkScene() { RestoreLogin(); }

// Only the wizard speaks for the other account, and not even that after the game has gone back to the title.
void LobbyCorvanthLinkScene::RestoreLogin() {
  // The exchange empties ownLogin_, so a second call, such as the destructor's after CoGoToLobby,
  // finds user number 0 and changes nothing.
  const ApiLogin own = std::exchange(ownLogin_, {});
  if (Global::comm && Global::comm->CurrentUserNO() != 0 && own.userNo != 0) Global::comm->login = own;
}

// None has no entry in the ENUM_TEXT list, so it is answered here.
std::string LobbyCorvanthLinkScene::StateText() const { return state_ == StateID::None ? "" : ToText(state_); }

void LobbyCorvanthLinkScene::CallStart() {
  SetBGTexture();
  BGFade();
  SetQuickMenuFooter();
  SetBGExpand();
  Global::quickMenu->SetVisible(false);
  RunFlow(CoShow());
}

Task LobbyCorvanthLinkScene::CoShow() {
  // A request for the help shows that alone and then returns to the lobby. Everyone else begins at
  // the start window.
  state_ = request == Request::GoToLinkHelp ? StateID::WindowHelp : StateID::StartWindow;
  // The loop has no end of its own. The flow stops when the scene is left.
  for (;;) {
    Footer->object->SetActive(state_ != StateID::SelectShip && state_ != StateID::Finish);
    state_ = co_await CoPlay(state_);
  }
}

TaskOf<StateID> LobbyCorvanthLinkScene::CoPlay(StateID state) {
  switch (state) {
    case StateID::WindowHelp: return CoHelp();
    case StateID::GetKestromID: return CoOfferRegistration();
    case StateID::SelectShip: return CoSelectShip();
    case StateID::InputKestromID: return CoInputKestromID();
    case StateID::OneTimePass: return CoInputOneTimePass();
    case StateID::PlayerName: return CoInputPlayerName();
    case StateID::CorvanthLink: return CoLink();
    case StateID::Finish: return CoFinish();
    default: return CoExplain();
  }
}

TaskOf<StateID> LobbyCorvanthLinkScene::CoHelp() {
  const std::vector<std::string> help{"WH11"};
  co_await CoWindowHelp(help);
  Global::quickMenu->SetMessageLock(true);
  co_await CoGoToLobby(true);
  // CoGoToLobby does not come back, so this value serves only to complete the coroutine's form.
  co_return StateID::None;
}

TaskOf<StateID> LobbyCorvanthLinkScene::CoExplain() {
  const Child<StepWindow> window{world2D, "StartWindow", Hidden};
  window->title->text = GetString_UI("menu_title_linkage");
  window->explanation->text = "Bring your character into a player account, for both games.";
  // Whoever declines is held inside CoGoToLobby, so the line below is reached only by those who go
  // on.
  if (!co_await CoGoesOn(window)) co_await CoGoToLobby(true);
  co_return StateID::GetKestromID;
}

TaskOf<StateID> LobbyCorvanthLinkScene::CoOfferRegistration() {
  const Child<RegistrationWindow> window{world2D, "GetKestromIDWindow", Hidden};
  window->explanation->text = "Go on if you have a player account already.";
  co_await CoOpen(window);
  for (;;) {
    const Press press = co_await CoPress();
    // The browser opens beside the game and the window stays, so the player can register and then
    // press on.
    if (window->registration->Sent(press)) {
      constexpr const char* site = "?siteno=HZ";  // by which the maker knows where players come from
      Application::OpenBrowser(URL::Address(URL::KESTROMID_REGISTER) + site);
    }
    if (window->buttons.cancel->Sent(press)) co_return StateID::StartWindow;
    if (window->buttons.next->Sent(press)) co_return StateID::SelectShip;
  }
}

TaskOf<StateID> LobbyCorvanthLinkScene::CoSelectShip() {
  const Child<ShipWindow> window{world2D, "ShipWindow", Hidden};
  const Child<UICommonButton> cancel{window, "UIDialogCancellation"};
  window->ShowShips();
  co_await CoOpen(window);
  for (;;) {
    const Press press = co_await CoPress();
    if (cancel->Sent(press)) co_return StateID::GetKestromID;
    // A press that belongs to no ship gives 0, and the loop waits for another. The number is kept
    // for the login in CoLogIn.
    ship_ = window->ShipOf(press);
    if (ship_ != 0) co_return StateID::InputKestromID;
  }
}

TaskOf<StateID> LobbyCorvanthLinkScene::CoInputKestromID() {
  const Child<AccountWindow> window{world2D, "KestromIDWindow", Hidden};
  window->password->keyboard.isSecret = true;
  window->id->SetText(kestromID_);  // the player may have come back
  window->password->SetText(password_);
  // CoGoesOn closes the window each time, so every refusal below is shown without it, and the next
  // round opens it again.
  while (co_await CoGoesOn(window)) {
    // Both are stored before they are checked, so a later visit starts from the last attempt. The
    // one-time pass step sends them again.
    kestromID_ = window->id->textField;
    password_ = window->password->textField;
    // An ID has 6 to 30 characters and a password 8 to 16. Anything else is refused with the code
    // for a failed authorization, without a call.
    if (!IsPartOfAccount(kestromID_, 6, 30) || !IsPartOfAccount(password_, 8, 16))
      co_await CoRefuse(ResultID::FAILED_AUTHORIZATION_ERROR);
    else if (co_await CoLogIn())
      co_return needsOneTimePass_ ? StateID::OneTimePass : AfterLogin();
  }
  co_return StateID::SelectShip;
}

// Logs in to the account for the sibling game. True means that the account can take the character
// and that its user number, name and need for a one-time pass are stored. After false the account
// window opens again.
TaskOf<bool> LobbyCorvanthLinkScene::CoLogIn() {
  CommHandler& comm = *Global::comm;
  const auto& device = Global::loginSequence->deviceParams;
  // Done on the first try only. Later on comm.login may already belong to the other account, and
  // saving it again would lose the player's own. The tutorial flags are sent here because they
  // must go out under the own login.
  if (ownLogin_.userNo == 0) {
    const auto told = co_await comm.CoCall(Api::ChangeTutorialStatus(Global::system->CharaNO, KnownHelp()));
    if (told.result.ID != 0) {
      Undim();
      co_await CoFail(told.result);
    }
    ownLogin_ = comm.login;
  }
  const auto entered = co_await comm.CoCall(
      Api::LoginForVeltraneData(kestromID_, password_, device.deviceToken, device.deviceNo,
                                Global::system->deviceUniqueIdentifier, Version::CLIENT_VERISON, ship_));
  const int result = entered.result.ID;
  if (result == ResultID::SUCCESS_PLAYER_EXCHANGE_TERMINAL_CORVANTHLINK) {
    co_await Tell("menu_dialog_t_11", "menu_dialog_b_11");
    co_return false;
  }
  // An account that has no name yet counts as a success here. AfterLogin sees the empty name and
  // sends the player to the name window.
  if (result != 0 && result != ResultID::SUCCESS_PLAYER_ID_NAME_NON_ENTRY) {
    const FailureRoads roads{.stay = {ResultID::SUCCESS_PLAYER_ID_CAN_NOT_REGISTRATION,
                                      ResultID::FAILED_AUTHORIZATION_ERROR, ResultID::FAILED_CORVANTH_LOGIN_NOW}};
    co_await CoFail(entered.result, roads);
    co_return false;
  }
  const auto& account = *entered.response;
  // The account must have no character entries, as the link would bring one into it.
  if (account.charaEntryNum != 0) {
    co_await CoRefuse(ResultID::FAILED_IMPORT_ALREADY_CHARA_CREATED);
    co_return false;
  }
  userNo_ = account.UserNo;
  playerName_ = account.NickName;
  needsOneTimePass_ = account.OtpFlag != 0;
  co_return true;
}

TaskOf<StateID> LobbyCorvanthLinkScene::CoInputOneTimePass() {
  constexpr int longestPass = 20;
  const Child<OneTimePassWindow> window{world2D, "OneTimePassWindow", Hidden};
  const std::vector<Handle<UITextField>> field{window->pass};
  const FailureRoads roads{
      .stay = {ResultID::FAILED_ONETIMEAUTH_INPUT_MISS, ResultID::FAILED_ONETIMEAUTH_INPUT_MISS_COUNT_OVER}};
  // Leaves by a pass that the server accepts, or by the cancel button, which leads back to the
  // account window and so to a new login.
  for (;;) {
    co_await CoOpen(window);
    Press press = co_await CoPress();
    for (; !window->buttons.next->Sent(press); press = co_await CoPress()) {
      if (window->paste->Sent(press)) co_await CoPaste(field, longestPass);
      if (window->buttons.cancel->Sent(press)) co_return StateID::InputKestromID;
    }
    co_await CoCloseWindow();
    const std::string pass = window->pass->textField;
    // The characters are tested here with the same check as the password, so a pass that fails it
    // is not sent.
    if (!SmutFilterUtils::CheckKESTROMIDPassword(pass)) {
      co_await CoRefuse(ResultID::FAILED_ONETIMEAUTH_INPUT_MISS);
      continue;
    }
    const auto reply =
        co_await Global::comm->CoCall(Api::AuthenticateOneTimePassCorvanthLink(userNo_, kestromID_, password_, pass));
    if (reply.result.ID == 0) co_return AfterLogin();
    co_await CoFail(reply.result, roads);
  }
}

TaskOf<StateID> LobbyCorvanthLinkScene::CoInputPlayerName() {
  // Counted in UTF-16 units, not bytes. A character outside the basic plane takes two, so seven of
  // those fit (14) and eight do not (16).
  constexpr std::size_t longestName = 15;
  const Child<PlayerNameWindow> window{world2D, "PlayerNameWindow", Hidden};
  const FailureRoads roads{.stay = {ResultID::SUCCESS_PLAYER_ID_NAME_DUPLICATE,
                                    ResultID::SUCCESS_PLAYER_ID_NAME_DISABLED, ResultID::SUCCESS_PLAYER_ID_NAME_OVER,
                                    ResultID::SUCCESS_PLAYER_ID_NAME_CANNOT_USE_WORD,
                                    ResultID::FAILED_PLAYER_ID_NAME_CANNOT_USE_WORD}};
  window->playerName->SetText(typedName_);
  for (;;) {
    const bool goesOn = co_await CoGoesOn(window);
    // Taken before the answer is looked at, so that a player who goes back finds the name again.
    // Line breaks are dropped, since a name is a single line.
    const std::string name = typedName_ = Replace(Replace(window->playerName->textField, "\r", ""), "\n", "");
    if (!goesOn) co_return StateID::InputKestromID;
    if (name.empty()) {
      co_await Tell("title_dialog_t_12", "title_dialog_b_12");
    } else if (SmutFilterUtils::IsNGWord(name) || ToUtf16(name).size() > longestName) {
      co_await Tell("title_dialog_t_09", "title_dialog_b_09");
    } else {
      const auto reply = co_await Global::comm->CoCall(Api::RegistPlayerIDNameCorvanthLink(userNo_, name));
      // playerName_ is not set here. Whoever turns back from the link window logs in again, and
      // that reads the name from the account.
      if (reply.result.ID == 0) co_return StateID::CorvanthLink;
      co_await CoFail(reply.result, roads);
    }
  }
}

TaskOf<StateID> LobbyCorvanthLinkScene::CoLink() {
  const Child<StepWindow> window{world2D, "CorvanthLinkWindow", Hidden};
  window->title->text = GetString_UI("menu_title_linkage");
  window->explanation->text = "Link your character to this account now?";
  if (!co_await CoGoesOn(window)) co_return StateID::InputKestromID;
  const auto linked =
      co_await Global::comm->CoCall(Api::ForwardVeltraneData(userNo_, static_cast<int32_t>(Global::system->CharaNO)));
  // Unlike in the earlier steps, a failure ends the wizard: after the message the player goes to
  // the lobby.
  if (linked.result.ID != 0) {
    const FailureRoads roads{.stay = {ResultID::SUCCESS_CAST_FASHION_SUITS_EQUIPMENT, ResultID::FAILED_INPORT_ERROR1,
                                      ResultID::FAILED_IMPORT_ALREADY_CHARA_CREATED}};
    co_await CoFail(linked.result, roads);
    co_await CoGoToLobby(true);
  }
  // CoGoToLobby holds every failure, so the mark is set only when the character has really been
  // linked.
  Global::player->Personal.Sended = true;
  co_return StateID::Finish;
}

TaskOf<StateID> LobbyCorvanthLinkScene::CoFinish() {
  const Child<FinishWindow> window{world2D, "FinishWindow", Hidden};
  window->explanation->text =
      "Your character is linked. To find what the sibling game adds,\n"
      "choose \"Another character\" at the title and log in with your account.";
  co_await CoOpen(window);
  // Reads the presses directly and not through CoPress, so a press to leave does not lead to the
  // lobby. The title button is the one way on.
  while (!window->title->Sent(co_await presses.CoNext())) {
  }
  Undim();
  co_await CoGoToTitle();
  co_return StateID::None;
}

// Dims what lies behind and opens the window in front of it. The steps call it again for each new
// try.
Task LobbyCorvanthLinkScene::CoOpen(Handle<CMotion::Possession> window) {
  Global::fade->SetPosition(DimmingOrder, {});
  Global::fade->SetScale(DimmingOrder, true);
  Global::fade->Fadeout(DimmingOrder, Dimmed, 0.2);
  window->object->localPosition.z = -100;  // before the fade
  Task opening = CoOpenWindow(window);
  // This stands between the start of the opening and the wait for it, so the header does not stay
  // up until the opening has ended. It applies from the first login attempt on, when ownLogin_ is
  // filled.
  if (ownLogin_.userNo != 0) ShowHeader(false);  // what the player buys there would go to the other account
  co_await std::move(opening);
}

// A press to leave is dealt with here and does not return, so the callers need not test for it.
TaskOf<Press> LobbyCorvanthLinkScene::CoPress() {
  Press press = co_await presses.CoNext();
  if (press.IsLeave()) co_await CoGoToLobby(false);
  co_return press;
}

// Waits for one of the two step buttons and passes over other presses. The window is closed on
// return, which leaves room for a message or for the next window.
TaskOf<bool> LobbyCorvanthLinkScene::CoGoesOn(Handle<CMotion::Possession> window) {
  co_await CoOpen(window);
  for (;;) {
    const Press press = co_await CoPress();
    const bool goesOn = press.message == "NextWindowButton";
    if (!goesOn && press.message != "UIDialogCancellation") continue;
    co_await CoCloseWindow();
    co_return goesOn;
  }
}

Task LobbyCorvanthLinkScene::CoGoToLobby(bool isTop) {
  // First of all, before anything that waits, so that nothing in the lobby runs under the other
  // account.
  RestoreLogin();
  Undim();
  co_await CoCloseWindow();
  if (isTop)
    GotoNextScene("LobbyScene", {.request = Request::ReturnToTop, .isAsync = true});
  else
    co_await CoLeave();
  // Waits here until the scene is gone. The callers rely on it: what follows their co_await must
  // not run.
  for (;;) co_await NextFrame();
}
