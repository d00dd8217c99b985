#pragma once
#include <string>
#include <vector>

#include "engine/task.hpp"
#include "net/messages/leisure.hpp"

// The game of dice as the server has told it last. It decides everything: who plays, what the dice show and what that
// brings. When a call fails the game leaves the screen, and nothing comes after it.
struct VidedoDuda {
  using LeisureInfo = Tarvex::Common::O::Leisure::LeisureInfo;
  using Challenger = Tarvex::Common::O::Leisure::VidedoDudaChallenger;
  using Result = Tarvex::Common::O::Leisure::VidedoDudaResult;
  using Roll = Tarvex::Common::O::Leisure::VidedoDudaRoll;
  using ControlSignal = Tarvex::Common::O::Leisure::VidedoDuda::ControlSignal;
  using HandTypes = Tarvex::Common::O::Leisure::VidedoDuda::HandTypes;
  using ResultTypes = Tarvex::Common::O::Leisure::VidedoDuda::ResultTypes;
  using TicketTypes = Tarvex::Common::O::Leisure::TicketTypes;

  Ref<LeisureInfo> leisureInfo;
  Ref<Challenger> nextChallenger;  // none when the player has beaten everybody
  Ref<Result> result;              // of the last round; none before the first
  ControlSignal controlSignal{};
  std::vector<std::string> webUrl;
  std::vector<int> handBonusRate;                                       // percent, by hand
  std::vector<Roll> diceRolls;                                          // that the player hasn't seen yet
  bool isResultNews = false;                                            // the player hasn't heard of it yet
  Ref<Tarvex::Common::O::DailyOrder::DailyOrderState> dailyOrderState;  // none once the player has heard of it

  Task CoEnter();
  Task CoPlay(TicketTypes ticket);
  Task CoFinish(bool isContinue);  // the player pays to go on after a defeat, or takes what he has won

  bool Has(ResultTypes type) const { return result && result->result == type; }
  bool IsThrowDue() const { return Has(ResultTypes::None); }        // the round is paid for
  int Winnings() const { return result ? result->rewardCoin : 0; }  // that the player would take home now
  std::string Page() const { return webUrl.empty() ? "" : webUrl.front(); }
  int HandBonusRate(HandTypes hand) const;

 private:
  template <class Reply>
  void Take(const Reply& reply);
};

// Keeps what a reply tells of the player's games and coins.
void TakeLeisureInfo(const Ref<Tarvex::Common::O::Leisure::LeisureInfo>& info);
