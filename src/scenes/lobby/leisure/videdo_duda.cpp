/*
 * Asks the server for each step of the dice game and keeps its answer for the scene to act on.
 * Entering, playing and finishing all pass their reply through Take, which replaces the common
 * state, and then add what only that reply has. The balance also goes on to the wallet, the
 * account and the quick menu.
 */
#include "scenes/lobby/leisure/videdo_duda.hpp"

#include "definitions/global.hpp"
#include "definitions/item_point.hpp"
#include "net/calls/events.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/wallet.hpp"
#include "ui/quick_menu.hpp"

void TakeLeisureInfo(const Ref<Tarvex::Common::O::Leisure::LeisureInfo>& info) {
  constexpr int64_t coins = Wallet::Charge(24), tickets = Wallet::Charge(25);
  // Without a balance in the reply, the amounts known so far stay.
  if (!info) return;
  Wallet::Set(coins, info->coin);
  Wallet::Set(tickets, info->spTicket);
  Global::account->Account->LeisurePoint = info->point;
  Global::quickMenu->uiParameter.isLeisure = info->point > 0;
}

template <class Reply>
void VidedoDuda::Take(const Reply& reply) {
  // Puts an empty balance in place of a missing one, so leisureInfo can be dereferenced after any
  // reply.
  leisureInfo = reply.leisureInfo ? reply.leisureInfo : New<LeisureInfo>();
  nextChallenger = reply.nextChallenger;
  result = reply.result;
  // Not every reply type needs this field; without it the former signal stays in force.
  if constexpr (requires { reply.controlSignal; }) controlSignal = reply.controlSignal;
  TakeLeisureInfo(reply.leisureInfo);
  ReplyNews::Expect(reply.leisureInfo != nullptr);
}

Task VidedoDuda::CoEnter() {
  const auto reply = co_await Global::comm->CoMust(Api::EnterVidedoDuda(Global::player->Personal.CharacterNO));
  Take(*reply);
  webUrl = reply->webUrl;
  handBonusRate = reply->handBonusRate;
  // Entering starts from the server's state, and rolls not yet shown are dropped.
  diceRolls.clear();
  // A result is news only when there is one and its round is settled, not while a throw is still
  // due.
  isResultNews = result && !IsThrowDue();
}

Task VidedoDuda::CoPlay(TicketTypes ticket) {
  Global::quickMenu->SetVisible(false);
  const auto reply = co_await Global::comm->CoCall(Api::PlayVidedoDuda(Global::player->Personal.CharacterNO, ticket));
  if (reply.result.ID != 0)
    co_await CoFail(reply.result, {.lobby = {ResultID::FAILED_VIDEDODUDA_UNNECESSARY_SPTICKET}});
  Take(*reply.response);
  diceRolls = reply.response->diceRolls;
  isResultNews = !IsThrowDue();
  if (diceRolls.empty() && IsThrowDue() && controlSignal == ControlSignal::None)
    controlSignal = ControlSignal::LeisureTop;  // it would be asked for ever
}

Task VidedoDuda::CoFinish(bool isContinue) {
  const auto reply =
      co_await Global::comm->CoMust(Api::FinishVidedoDuda(Global::player->Personal.CharacterNO, isContinue));
  Take(*reply);
  // The outcome of finishing isn't announced as the result of a round.
  isResultNews = false;
  Wallet::Set(Wallet::Charge(99), reply->updPlumkinCoin);  // below 0 it is as before
  dailyOrderState = reply->dailyOrderState;
  ReplyNews::TakeOrders(dailyOrderState);
}

int VidedoDuda::HandBonusRate(HandTypes hand) const {
  const auto place = static_cast<std::size_t>(hand);
  // A hand beyond the list brings 0, and so does a negative one, which becomes a huge index.
  return place < handBonusRate.size() ? handBonusRate[place] : 0;
}
