// How a round of dice ends.
#include <algorithm>

#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/leisure/dice_texts.hpp"
#include "scenes/lobby/leisure/videdo_duda_scene_mng.hpp"
#include "state/global_account.hpp"
#include "ui/dialog/ask.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// No hand gives an empty name; Bill leaves out the line for the hand in that case.
std::string NameOf(VidedoDuda::HandTypes hand) {
  using Hand = VidedoDuda::HandTypes;
  switch (hand) {
    case Hand::Double: return GetString_UI("videdoduda_result_win_dialog_b_Double");
    case Hand::Straight: return GetString_UI("videdoduda_result_win_dialog_b_Straight");
    case Hand::Fever: return GetString_UI("videdoduda_result_win_dialog_b_Fever");
    default: return "";
  }
}

// How the winnings come about.
std::string Bill(const VidedoDuda::Result& result) {
  // The bill runs from the stake through the bonuses to the reward. The reward is shown as the
  // result holds it and isn't added up here.
  std::string bill = Lines({"videdoduda_result_win_dialog_b_01", "videdoduda_result_win_dialog_b_02"}, result.betCoin);
  const auto add = [&bill](const char* key, int coins) {
    // Bonuses of 0 get no line. With a round bonus of 10, a challenger bonus of 0 and a hand bonus
    // of 20, the bill shows a total of 30 and then the 10, but nothing for the challenger.
    if (coins > 0) bill += "\n" + Lines({key}, coins);
  };
  add("videdoduda_result_win_dialog_b_06", result.challengerBonus + result.roundBonus + result.handBonus);
  add("videdoduda_result_win_dialog_b_03", result.roundBonus);
  add("videdoduda_result_win_dialog_b_04", result.challengerBonus);
  // Depends on the hand and not on its coins, so a winning hand is named even if its bonus is 0.
  if (result.winningHand != VidedoDuda::HandTypes::None)
    bill += "\n" + GetString_UI("videdoduda_result_win_dialog_b_05",
                                {{"<%value>", NameOf(result.winningHand)}, {"<%value2>", result.handBonus}});
  return bill + "\n" +
         Lines({"videdoduda_result_win_dialog_b_07", "videdoduda_result_win_dialog_b_08"}, result.rewardCoin);
}
}  // namespace

// Needs a result in game_, as both branches read it. A draw matches neither branch, so it brings
// up no dialog and finishes nothing.
Task VidedoDudaSceneMng::CoTellResult() {
  if (game_.Has(VidedoDuda::ResultTypes::Lose)) {
    // The question is asked first, and its answer goes to CoFinish: true if the player goes on
    // after the defeat.
    co_await game_.CoFinish(co_await CoOfferToContinue());
  } else if (game_.Has(VidedoDuda::ResultTypes::Win)) {
    const std::string title = GetString_UI("videdoduda_result_win_dialog_t_01", {{"<%value>", game_.result->round}});
    co_await Tell(title, Bill(*game_.result));
    // With another challenger to come the game stays open. Only after the last one are the total
    // winnings told and the game finished, with false as there is nothing to continue.
    if (game_.nextChallenger) co_return;
    co_await Tell("videdoduda_comp_dialog_t_01",
                  Lines({"videdoduda_comp_dialog_b_01", "videdoduda_comp_dialog_b_02"}, game_.Winnings()));
    co_await game_.CoFinish(false);
    Global::mainAudio->System_AmuSlotPlmGetLarge();
  }
}

// Answers whether the player wants to go on. It only tells the price and takes nothing; what the
// answer leads to is left to CoFinish.
TaskOf<bool> VidedoDudaSceneMng::CoOfferToContinue() {
  const auto& account = *Global::account->Account;
  const std::string title = GetString_UI("videdoduda_result_lose_dialog_t_01", {{"<%value>", game_.result->round}});
  const bool hasGames = game_.leisureInfo->point > 0, hasTickets = game_.leisureInfo->spTicket > 0;
  // With no means to pay there is no question, just the news of the defeat with the winnings, and
  // the answer is false.
  if (!hasGames && !hasTickets && account.plumkinCoin == 0) {
    co_await Tell(
        title, Lines({"videdoduda_result_lose_dialog_b_01", "videdoduda_result_lose_dialog_b_02"}, game_.Winnings()));
    co_return false;
  }
  // It costs the first of these that the player has.
  const std::string cost =
      hasGames ? Lines({"videdoduda_result_lose_dialog_b_con_02_lp"}, game_.leisureInfo->point)
      : hasTickets
          ? Lines({"videdoduda_result_lose_dialog_b_con_02_sc"}, game_.leisureInfo->spTicket)
          : GetString_UI("videdoduda_result_lose_dialog_b_con_02_rc", {{"<%value>", account.PlumkinCoinDisp()}});
  using enum DialogManager::ButtonID;
  // The buttons follow the same order as the cost: the medal icon appears only if neither games
  // nor tickets are left and coins would be spent. With 2 games and 5 tickets, the text names the
  // games and the icon stays away.
  auto question = TextDialog(title,
                             Lines({"videdoduda_result_lose_dialog_b_con_01"}) + "\n" + cost + "\n" +
                                 Lines({"videdoduda_result_lose_dialog_b_con_03"}, game_.result->betCoin),
                             hasGames || hasTickets ? YesNoCustom : YesNoCustomWithMedalIcon);
  question->ButtonText = {GetString_UI("videdoduda_result_lose_dialog_button_yes"),
                          GetString_UI("videdoduda_result_lose_dialog_button_no")};
  question->isSudden = true;
  // Anything but the yes button counts as giving up.
  co_return co_await Ask(question) == "UIDialogYesButton";
}
