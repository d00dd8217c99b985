/*
 * Runs a dice game against a row of challengers, with its state kept in the account between
 * requests. Play starts or resumes a round and rolls until somebody wins; Finish then either pays
 * out the reward and clears the round, or takes a price to let a lost round be played again. A
 * round number of 0 means that no game is on, and a result of None within a game means that the
 * round is still to be played.
 */
#include "net/messages/leisure.hpp"

#include <algorithm>
#include <numeric>

#include "engine/random.hpp"
#include "net/result_id.hpp"
#include "stand_in/content/content.hpp"
#include "stand_in/stand_in.hpp"

using namespace Tarvex::Common::O::Leisure;
using namespace Tarvex::Common::O::Response;
using VidedoDuda::HandTypes, VidedoDuda::ResultTypes;

namespace {
constexpr int Bet = 100, Consolation = 10, Dice = 3;
const std::vector<int32_t> BonusRates{0, 25, 50, 100};  // percent, by hand

// Takes a copy because it sorts. Afterwards equal ends mean three of a kind, and a pair stands
// side by side: 5, 2, 5 becomes 2, 5, 5, a Double. The indices need three dice.
HandTypes HandOf(std::vector<int32_t> dice) {
  std::ranges::sort(dice);
  if (dice.front() == dice.back()) return HandTypes::Fever;
  if (dice[1] == dice[0] + 1 && dice[2] == dice[1] + 1) return HandTypes::Straight;
  return std::ranges::adjacent_find(dice) == dice.end() ? HandTypes::None : HandTypes::Double;
}
int FeverOf(const std::vector<int32_t>& dice) { return HandOf(dice) == HandTypes::Fever ? dice[0] : 0; }
int StrengthOf(const std::vector<int32_t>& dice) {  // a fever beats everything else
  // The best throw without a fever is 6, 6, 5 with 17, while the lowest fever has 3 + 18 = 21.
  // Straights and doubles count only by their sum.
  constexpr int sums = 6 * Dice;
  return std::accumulate(dice.begin(), dice.end(), 0) + (FeverOf(dice) > 0 ? sums : 0);
}

VidedoDudaRoll Roll(std::vector<int32_t>& loaded) {
  VidedoDudaRoll roll;
  for (auto* dice : {&roll.challengerDices, &roll.playerDices})
    for (int i = 0; i < Dice; ++i) {
      // Loaded dice are used up first, three for the challenger and then three for the player;
      // chance takes over when they run out.
      dice->push_back(loaded.empty() ? Random::Range(1, 7) : loaded.front());
      if (!loaded.empty()) loaded.erase(loaded.begin());
    }
  const int more = StrengthOf(roll.playerDices) - StrengthOf(roll.challengerDices);
  roll.result = more > 0 ? ResultTypes::Win : more < 0 ? ResultTypes::Lose : ResultTypes::Draw;
  roll.challengerFeverValue = FeverOf(roll.challengerDices);
  roll.playerFeverValue = FeverOf(roll.playerDices);
  return roll;
}

template <class Reply>
void Tell(StandInAccount& account, Reply& reply) {
  const VidedoDudaResult& round = account.diceRound;
  reply.leisureInfo = New<LeisureInfo>(account.leisure);
  reply.result = round.round > 0 ? New<VidedoDudaResult>(round) : nullptr;
  // Before a game this is challenger 1, after a win the following one, and after a loss the same
  // one again. Past the last one the reply names nobody.
  const int next = std::max(round.round, 1) + (round.result == ResultTypes::Win);
  reply.nextChallenger = nullptr;
  if (next <= DiceChallengers)
    reply.nextChallenger = New<VidedoDudaChallenger>(VidedoDudaChallenger{next, next, next == DiceChallengers, Dice});
}

void StartRound(StandInCall& call) {
  LeisureInfo& held = call.account.leisure;
  VidedoDudaResult& round = call.account.diceRound;
  const bool usesTicket = TicketTypes{static_cast<int32_t>(call.Number("TICKETTYPE"))} == TicketTypes::SPTicket;
  if (round.round == 0) {
    // A reference, so that the decrement below takes from the very purse that was checked.
    int32_t& price = usesTicket ? held.spTicket : held.point;
    if (usesTicket && held.point > 0)
      call.result = ResultID::FAILED_VIDEDODUDA_UNNECESSARY_SPTICKET;
    else if (price < 1)
      call.result = ResultID::FAILED_ILLEGAL_PARAMETER;
    else {
      --price;
      round = {.round = 1, .betCoin = Bet};
    }
  } else if (round.result == ResultTypes::Win && round.round < DiceChallengers) {
    // A won round stakes its whole reward on the next and costs no further ticket. Fields not
    // named here start afresh.
    round = {.round = round.round + 1, .betCoin = round.rewardCoin};
  } else if (round.result != ResultTypes::None) {
    call.result = ResultID::FAILED_ILLEGAL_PARAMETER;
  }
}

void Play(StandInCall& call, PlayVidedoDudaResponse& reply) {
  StartRound(call);
  if (call.result != 0) return;
  // Draws are rolled again, but each stays in the reply; only the last roll decides.
  do reply.diceRolls.push_back(Roll(call.account.loadedDice));
  while (reply.diceRolls.back().result == ResultTypes::Draw);
  VidedoDudaResult& round = call.account.diceRound;
  round.challengerId = round.round;
  round.result = reply.diceRolls.back().result;
  round.rewardCoin = Consolation;
  if (round.result == ResultTypes::Win) {
    round.winningHand = HandOf(reply.diceRolls.back().playerDices);
    round.handBonus = round.betCoin * BonusRates[static_cast<std::size_t>(round.winningHand)] / 100;
    round.roundBonus = Consolation * (round.round - 1);
    // A bet of 100 at a hand rate of 25 in round 1 gives 200 + 25 + 0 = 225. Staked in round 2 and
    // won without a bonus for the hand, it gives 450 + 0 + 10 = 460.
    round.rewardCoin = 2 * round.betCoin + round.handBonus + round.roundBonus;
  }
  Tell(call.account, reply);
}

void Finish(StandInCall& call, FinishVidedoDudaResponse& reply) {
  StandInAccount& account = call.account;
  LeisureInfo& held = account.leisure;
  VidedoDudaResult& round = account.diceRound;
  if (round.round == 0 || round.result == ResultTypes::None) {
    call.result = ResultID::FAILED_ILLEGAL_PARAMETER;
  } else if (call.Number("CONTINUE") == 0) {
    held.coin += round.rewardCoin;
    ++account.diceGames;
    round = {};
  } else if (round.result != ResultTypes::Lose || (held.point < 1 && held.spTicket < 1 && account.plumkinCoin < 1)) {
    // Only a lost round can be bought back, and only if a point, a ticket or a coin is there to
    // pay for it, taken in that order. A won one goes on through Play instead.
    call.result = ResultID::FAILED_ILLEGAL_PARAMETER;
  } else {
    if (held.point > 0)
      --held.point;
    else if (held.spTicket > 0)
      --held.spTicket;
    else
      --account.plumkinCoin;
    round.result = ResultTypes::None;
  }
  if (call.result != 0) return;
  reply.updPlumkinCoin = static_cast<int32_t>(account.plumkinCoin);
  Tell(account, reply);
}
}  // namespace

void AnswerLeisure(StandIn& server) {
  server.On([&server](StandInCall& call, GetLeisureInfoResponse& reply) {
    reply.leisureInfo = New<LeisureInfo>(call.account.leisure);
    reply.webUrl = {server.Url() + "pages/leisure"};
  });
  server.On([&server](StandInCall& call, EnterVidedoDudaResponse& reply) {
    Tell(call.account, reply);
    reply.webUrl = {server.Url() + "pages/dice", server.Url() + "pages/dice_rules"};
    reply.handBonusRate = BonusRates;
  });
  server.On([](StandInCall& call, PlayVidedoDudaResponse& reply) { Play(call, reply); });
  server.On([](StandInCall& call, FinishVidedoDudaResponse& reply) { Finish(call, reply); });
}
