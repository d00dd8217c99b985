/*
 * Runs the counter's window with its two buttons, one for the pass and one for the login bonus,
 * until the player leaves. A press on either goes to the same receiving routine, which shows one
 * dialog and then lets the loop wait for the next press. The server's last answer to each call is
 * kept in the global player, and a new call is made just when that answer is gone or its waiting
 * time has run out. The result code in the answer picks the texts of the dialog.
 */
#include "scenes/lobby/receive_counter/lobby_receive_counter_scene.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/login_bonus.hpp"
#include "net/messages/purchase.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Response::GetExtremePassResponse;
using Tarvex::Common::O::Response::GetMainLoginBonusResponse;

namespace {
using Given = GetExtremePassResponse::eGiveResult;  // the login bonus has the same

int64_t Now() { return DateTime::Now().ToUnixTime(); }

// How long the player has to wait for the next pass. No longer than there is between two, whatever his clock says.
int64_t RestTime(const GetExtremePassResponse& answer) {
  // With an interval of 3600, a gift at 1000 and a clock at 900, rest would be 3700, so 3599 is
  // given. Below zero the time has passed.
  const int64_t interval = answer.giveInterval, rest = answer.gaveTime + interval - Now();
  return rest > interval ? interval - 1 : rest;
}

// Whether the server would say the same again.
bool IsStillTrue(const GetExtremePassResponse& answer) {
  // A result other than GiveResult_Time has no end here. CoReceive drops those that may change by
  // the next press.
  return static_cast<Given>(answer.giveResult) != Given::GiveResult_Time || RestTime(answer) >= 0;
}
bool IsStillTrue(const GetMainLoginBonusResponse& answer) {
  return static_cast<Given>(answer.giveResult) != Given::GiveResult_Time || Now() < answer.nextTime;
}

std::string LaterText(const GetExtremePassResponse& answer, const std::string&) {
  // At least a minute, or the text could speak of 0 hours and 0 minutes. 3725 seconds become 1 and
  // 2, 45 become 0 and 1.
  const int64_t rest = std::max<int64_t>(RestTime(answer), 60);
  return Format(GetString_UI("receive_dialog_b_01"), rest / 3600, rest % 3600 / 60);
}
// This text has a place for the name alone. The answer is taken just so that CoReceive can call
// both overloads alike.
std::string LaterText(const GetMainLoginBonusResponse&, const std::string& name) {
  return Format(GetString_UI("receive_dialog_b_04"), name);
}

template <class Answer>
Task CoReceive(Ref<Answer> GlobalPlayer::*last, ApiCall<Answer> (*call)(uint32_t), std::string name) {
  constexpr bool isPass = std::is_same_v<Answer, GetExtremePassResponse>;
  if (!Global::comm->IsCorvanthCharacter(Global::system->CharaNO)) {  // it is the sibling game that gives it
    auto notice = TextDialog("receive_dialog_t_00", "receive_dialog_b_00", DialogManager::ButtonID::Close);
    notice->Message = Format(notice->Message, name);
    co_await Ask(notice);
    co_return;
  }
  // The check for null has to come first, since IsStillTrue reads the answer.
  if (!((*Global::player).*last) || !IsStillTrue(*((*Global::player).*last)))
    (*Global::player).*last = co_await Global::comm->CoMust(call(Global::system->CharaNO));
  const Ref<Answer> answer = (*Global::player).*last;
  const auto given = static_cast<Given>(answer->giveResult);
  const bool isLater = given == Given::GiveResult_Time, isFull = given == Given::GiveResult_ItemFull;
  const bool isReceived = given == Given::GiveResult_OK;
  // Being too early and lacking the qualification are kept and told again without a call. After a
  // gift, a full inventory or a failure the next press asks the server.
  if (!isLater && given != Given::GiveResult_Qualify) (*Global::player).*last = nullptr;
  if (given == Given::GiveResult_Database || given == Given::GiveResult_Unknown)
    co_return co_await CoTellFailure({.ID = ResultID::FAILED_DB_ERROR});

  // For the two waiting results the number has to fit the body key that LaterText reads itself:
  // "01" for the pass, "04" for the bonus. What is left for "00" includes GiveResult_Qualify.
  const std::string number = isReceived ? "03" : isFull ? "02" : !isLater ? "00" : isPass ? "01" : "04";
  auto notice = TextDialog("receive_dialog_t_" + number, "receive_dialog_b_" + number, DialogManager::ButtonID::Close);
  notice->Message = isLater ? LaterText(*answer, name) : Format(notice->Message, name);
  co_await Ask(notice);
}
}  // namespace

Task LobbyReceiveCounterScene::CoShow() {
  struct ReceiveWindow : CMotion::Possession {
    Child<UICommonButton> pass{this, "UIExtreamPassButton"}, bonus{this, "UIMainLoginBonusButton"};
    Child<TextMesh> passText{pass, "Text"}, bonusText{bonus, "Text"};
  };
  co_await CoWindowHelp({"LM9"});
  const Child<ReceiveWindow> window{world2D, "ReceiveWindow", Hidden};
  // The label of the button is also the name that the dialogs use.
  const std::string pass = window->passText->text = GetString_UI("receive_item_extreme_pass");
  const std::string bonus = window->bonusText->text = GetString_UI("receive_item_coin_pass");
  co_await CoOpenWindow(window);
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) break;
    // Without this, a press from elsewhere would end in the else branch below and ask for the
    // bonus.
    if (!window->pass->Sent(press) && !window->bonus->Sent(press)) continue;
    if (window->pass->Sent(press))
      co_await CoReceive(&GlobalPlayer::GetExtremePassResponse, Api::GetExtremePass, pass);
    else
      co_await CoReceive(&GlobalPlayer::GetMainLoginBonusResponse, Api::GetMainLoginBonus, bonus);
  }
  co_await CoLeave();
}
