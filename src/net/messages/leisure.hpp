/*
 * Describes the leisure area and its dice game as the replies report them. One reply gives the
 * general state and its web pages, and three more cover entering, playing and finishing the dice
 * game. All four carry a LeisureInfo, and the three game replies add the next challenger and a
 * result. The play reply also holds the single turns that led to its outcome.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/daily_order.hpp"
#include "net/messages/response.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Leisure {

// GetWebUrl uses the value as a position in webUrl, so Top, which is 0, reads the first entry.
enum class UrlTypes : int32_t { Top };
enum class TicketTypes : int32_t { None, SPTicket };

}  // namespace Tarvex::Common::O::Leisure

namespace Tarvex::Common::O::Leisure::VidedoDuda {

// A separate type from Leisure::UrlTypes, so these values cannot be passed to GetWebUrl without a
// cast.
enum class UrlTypes : int32_t { Top, Rule };
// None is 0, so a result that was never filled in reads as None, not as a win.
enum class ResultTypes : int32_t { None, Win, Lose, Draw };
enum class HandTypes : int32_t { None, Double, Straight, Fever };
// Comes with the enter and play replies; the finish reply has no such field.
enum class ControlSignal : int32_t { None, Lobby, LeisureTop, DiceTop };

}  // namespace Tarvex::Common::O::Leisure::VidedoDuda

namespace Tarvex::Common::O::Leisure {

struct LeisureInfo {
  int64_t coin = 0;
  int32_t point = 0;  // one starts a game
  int32_t spTicket = 0;
  int32_t lpResetHour = 0;  // when the points are restored
  int32_t lpResetMinute = 0;
  FIELDS(LeisureInfo, NoBase, coin, point, spTicket, lpResetHour, lpResetMinute)
};

struct VidedoDudaChallenger {
  int32_t round = 0;  // 1 a new game, else double or nothing
  int32_t challengerId = 0;
  bool IsIntruder = false;  // bursts in
  int32_t diceCount = 0;
  FIELDS(VidedoDudaChallenger, NoBase, round, challengerId, IsIntruder, diceCount)
};

struct VidedoDudaResult {
  int32_t round = 0;
  int32_t challengerId = 0;
  int32_t betCoin = 0;
  VidedoDuda::ResultTypes result{};
  VidedoDuda::HandTypes winningHand{};
  int32_t challengerBonus = 0;
  int32_t roundBonus = 0;
  int32_t handBonus = 0;
  int32_t rewardCoin = 0;
  FIELDS(VidedoDudaResult, NoBase, round, challengerId, betCoin, result, winningHand, challengerBonus, roundBonus,
         handBonus, rewardCoin)
};

// One turn of the dice game.
struct VidedoDudaRoll {
  // Outcome of this turn alone. The outcome of the round is in VidedoDudaResult.
  VidedoDuda::ResultTypes result{};
  std::vector<int32_t> challengerDices;
  std::vector<int32_t> playerDices;
  int32_t challengerFeverValue = 0;  // above 0: fever
  int32_t playerFeverValue = 0;      // above 0: fever
  bool isPlayerDThrow = false;
  FIELDS(VidedoDudaRoll, NoBase, result, challengerDices, playerDices, challengerFeverValue, playerFeverValue,
         isPlayerDThrow)
};

}  // namespace Tarvex::Common::O::Leisure

namespace Tarvex::Common::O::Response {

struct GetLeisureInfoResponse : Response {
  Ref<Leisure::LeisureInfo> leisureInfo;
  std::vector<std::string> webUrl;  // by kind of page

  std::string GetWebUrl(Leisure::UrlTypes urlType) const;  // empty when the reply has no such page

  FIELDS(GetLeisureInfoResponse, Response, leisureInfo, webUrl)
};

struct EnterVidedoDudaResponse : Response {
  Ref<Leisure::LeisureInfo> leisureInfo;
  Ref<Leisure::VidedoDudaChallenger> nextChallenger;
  Ref<Leisure::VidedoDudaResult> result;
  Leisure::VidedoDuda::ControlSignal controlSignal{};  // where the game goes next
  std::vector<std::string> webUrl;                     // by kind of page
  std::vector<int32_t> handBonusRate;                  // percent, by hand
  FIELDS(EnterVidedoDudaResponse, Response, leisureInfo, nextChallenger, result, controlSignal, webUrl, handBonusRate)
};

struct PlayVidedoDudaResponse : Response {
  Ref<Leisure::LeisureInfo> leisureInfo;
  Ref<Leisure::VidedoDudaChallenger> nextChallenger;
  Ref<Leisure::VidedoDudaResult> result;
  Leisure::VidedoDuda::ControlSignal controlSignal{};  // where the game goes next
  // A list, since one reply can report several turns.
  std::vector<Leisure::VidedoDudaRoll> diceRolls;
  FIELDS(PlayVidedoDudaResponse, Response, leisureInfo, nextChallenger, result, controlSignal, diceRolls)
};

struct FinishVidedoDudaResponse : Response {
  Ref<Leisure::LeisureInfo> leisureInfo;
  Ref<Leisure::VidedoDudaChallenger> nextChallenger;
  Ref<Leisure::VidedoDudaResult> result;
  // 0 is a real value and not a sign of no change, so test for below 0 before taking it over.
  int32_t updPlumkinCoin = 0;  // negative: unchanged
  Ref<DailyOrder::DailyOrderState> dailyOrderState;
  FIELDS(FinishVidedoDudaResponse, Response, leisureInfo, nextChallenger, result, updPlumkinCoin, dailyOrderState)
};

}  // namespace Tarvex::Common::O::Response
