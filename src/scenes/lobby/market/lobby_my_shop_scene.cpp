/*
 * Runs the market scene from the second password to the way out. CoShow lets nobody past CoUnlock
 * without its consent, then opens the menu again and again and waits for the part that the player
 * chose to end. Searching, selling, sales and offers have their own coroutines, so only the menu
 * and the password are handled here.
 */
#include "scenes/lobby/market/lobby_my_shop_scene.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "base/number.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/player_shop.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/market/fee.hpp"
#include "scenes/lobby/market/searching.hpp"
#include "scenes/lobby/market/selling.hpp"
#include "state/global_account.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/window_help.hpp"
#include "ui/dialog/ask.hpp"

using Contents::Text::Database::GetString_UI;

// Written anew in each frame, so purchases and fees show without any notice to the purse.
void MarketPurse::OnFrame() {
  const auto& account = *Global::account->Account;
  text->text = Format("Corran: {0}   AC: {1}   Plumkin coins: {2}   Tickets: {3}", Global::player->Amass.CorranDisp(),
                      account.ACDisp(), account.PlumkinCoinDisp(), account.MyShopTicketDisp());
}

void MarketMenu::OnBuilt() {
  Possession::OnBuilt();
  buy->Write("Buy");
  sell->Write("Sell");
  sales->Write("Your sales");
  takeBack->Write("Your offers");
  premium->text = GetString_UI("myshop_dialog_t_20");
}

Task LobbyMyShopScene::CoShow() {
  if (!co_await CoUnlock()) co_return co_await CoLeave();
  // Both live outside the loop, so they last from one visit of a part to the next until the player
  // leaves the scene.
  MarketSearch search;
  Market::GoodsOrders orders{};
  menu->premium->object->SetActive(MarketFee::IsForMembers(MarketFee::For::Selling));
  for (bool isFirst = true;; isFirst = false) {
    SetGuideMessage("myshop_guide_00");
    co_await CoOpenWindow(menu);
    if (isFirst) co_await CoWindowHelp({"LM15"});
    const Press press = co_await presses.CoNext();
    if (press.IsLeave()) break;
    if (menu->buy->Sent(press)) co_await search.CoShow();
    if (menu->sell->Sent(press)) co_await Market::CoSell(orders);
    if (menu->sales->Sent(press)) co_await Market::CoShowSales();
    if (menu->takeBack->Sent(press)) co_await Market::CoTakeBack();
  }
  co_await CoLeave();
}

namespace {
// None: the player goes back without one.
TaskOf<std::optional<std::string>> CoAskPassword() {
  // Shared with the dialog's callback, which fills it. It stays empty if the callback never runs,
  // which tells going back from sending an empty text.
  const auto typed = New<std::optional<std::string>>();
  auto question = New<DialogManager::InputPassword>();
  question->Title = GetString_UI("myshop_dialog_t_23");
  question->Message = GetString_UI("myshop_dialog_b_23");
  question->labelText = GetString_UI("myshop_dialog_l_23");
  question->btnText = GetString_UI("button_decide");
  question->OnSendPasswordCallback = [typed](const std::string& text) { *typed = text; };
  co_await Ask(question);
  co_return std::move(*typed);
}

// Digits that the server can read as a number.
bool IsPassword(const std::string& text) {
  // The digits rule out signs and spaces, the parsing rules out size: 3000000000 has only digits
  // but is too large for 32 bits.
  return std::ranges::all_of(text, [](char c) { return c >= '0' && c <= '9'; }) && TryParse<int32_t>(text);
}
}  // namespace

// Once in each login.
TaskOf<bool> LobbyMyShopScene::CoUnlock() {
  using namespace ResultID;
  const bool hasPassword = Global::loginSequence->recvLogin2ndPassFlag == 1;
  // An account without a second password gets in if its one-time password flag is 1. With neither,
  // the player is told so and turned away.
  if (!hasPassword && Global::loginSequence->recvLoginOtpSettingFlag != 1) {
    co_await Tell("myshop_dialog_t_24", "myshop_dialog_b_24");
    co_return false;
  }
  // The flag belongs to the player, not to the scene, so a later visit skips the question.
  while (hasPassword && !Global::player->isUnlock2ndPass) {
    const auto password = co_await CoAskPassword();
    if (!password) co_return false;
    // Tested before IsPassword, because an empty text has a message of its own.
    if (password->empty()) {
      co_await Tell("title_dialog_t_12", "title_dialog_b_12");
    } else if (!IsPassword(*password)) {
      co_await Tell("myshop_dialog_t_29", "myshop_dialog_b_29");
    } else {
      const auto reply = co_await Global::comm->CoCall(Api::PassMyShopItem(Global::system->CharaNO, *password));
      if (reply.result.ID != 0)
        co_await CoFail(reply.result, {.stay = {FAILED_2NDPASS_INPUT_MISS}, .lobby = {FAILED_2NDPASS_INPUT_LOCK}});
      // After a wrong password this stays false, and the loop asks again.
      Global::player->isUnlock2ndPass = reply.result.ID == 0;
    }
  }
  co_return true;
}
