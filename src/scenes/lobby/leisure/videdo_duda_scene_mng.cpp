/*
 * Leads the player through the dice game, with the server's last answer in game_ deciding each
 * step. The main loop first obeys the server's signal, then shows new rolls, then tells a result,
 * throws again or lets the player meet the next challenger. Each step changes game_, and the loop
 * looks at it afresh. Windows live only for their step, while challenger, table and footer belong
 * to the scene and are switched on and off by the steps.
 */
#include "scenes/lobby/leisure/videdo_duda_scene_mng.hpp"

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/leisure/dice_battle.hpp"
#include "scenes/lobby/leisure/dice_texts.hpp"
#include "scenes/lobby/leisure/leisure_info_viewer.hpp"
#include "scenes/lobby/leisure/leisure_scene_manager.hpp"
#include "scenes/lobby/lobby_music.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;

namespace {
// Who waits for the player, and what he may do.
struct DiceTopWindow : CMotion::Possession {
  Child<LargePicture> picture{this, "Companion"};
  Child<TextMesh> round{this, "Round"}, name{this, "ChallengerName"};
  Child<LeisureInfoViewer> balance{this, "Balance"};
  Child<UICommonButton> start{this, "UIGotoStartBattleButton"};
  Child<TextMesh> startText{start, "Text"};
  Child<UICommonButton> payBack{this, "UILCPay_Button"};
  Child<TextMesh> payBackText{payBack, "Text"};
  Child<UICommonButton> page{this, "UIGotoWebView"};
  Child<TextMesh> pageText{page, "Text", [](TextMesh& part) { part.text = "Rules"; }};

  // Needs a next challenger and a balance, as both are dereferenced without a check.
  void Show(const VidedoDuda& game, const DiceChallenger& challenger) {
    const int number = game.nextChallenger->round;
    // The first round is started with a game or ticket, so the full balance is shown. From the
    // second on there are winnings to take instead, and the pay button appears.
    const bool isFirst = number == 1;
    round->text = GetString_UI("videdoduda_buttle_" + ToText(number));
    name->text = challenger.Name();
    balance->Show(isFirst ? LeisureInfoViewer::ViewType::full : LeisureInfoViewer::ViewType::mini, *game.leisureInfo);
    startText->text = GetString_UI(isFirst ? "videdoduda_dialog_t_01" : "videdoduda_doubleup_dialog_t_01");
    payBack->object->SetActive(!isFirst);
    payBackText->text = PayBackLabel(game.Winnings());
  }

 private:
  static std::string PayBackLabel(int coins) {
    constexpr int room = 11;  // letters of the first line
    const std::string sum = GetString_UI("videdoduda_lc") + ToText(coins) + GetString_UI("videdoduda_sheet");
    // The sum breaks after 11 letters wherever that falls: 14 letters give 11 and 3, and the
    // closing word follows on the second line.
    return Substring(sum, 0, room) + "\n" + Substring(sum, room) + GetString_UI("videdoduda_acquisition");
  }
};

struct Intruder : CMotion::Possession {
  Child<WordPicture> sign{this, "Sign"};
};

// True only for the yes button; every other answer counts as a refusal.
TaskOf<bool> CoAgree(std::string titleKey, std::string text) {
  const auto question = TextDialog(titleKey, text, DialogManager::ButtonID::YesNo);
  question->OnNoCallback = [] { Global::mainAudio->System_InterfaceCancel(); };
  co_return co_await Ask(question) == "UIDialogYesButton";
}
}  // namespace

void VidedoDudaSceneMng::CallMessage(const std::string& message, const Any& parameter) {
  // The battle hears of a message first, but only while a fight runs. The base class gets it in
  // either case.
  if (battle_) battle_->Take(message);
  MenuBaseScene::CallMessage(message, parameter);
}

Task VidedoDudaSceneMng::CoShow() {
  Run(CoPlayScreenMusic(LeisureSceneManager::Music));
  co_await game_.CoEnter();
  while (co_await CoObey()) {
    // Rolls come before the result, or the outcome would be known before the dice are seen.
    if (!game_.diceRolls.empty()) co_await CoFight();
    // The flag is cleared before the telling, so the next pass doesn't tell the same result again.
    if (std::exchange(game_.isResultNews, false)) {
      co_await CoTellResult();
    } else if (game_.IsThrowDue()) {
      // The round is already paid for, so this throw takes no ticket.
      co_await game_.CoPlay(VidedoDuda::TicketTypes::None);
    } else {
      // After a start or a payment the press is neither of the two below, and the loop goes on
      // with what the server has answered.
      const Press press = co_await CoMeet();
      if (press.IsLeave()) co_return co_await CoLeave();
      if (returnButton->Sent(press)) break;
    }
  }
  co_await CoCloseWindow();
  Global::quickMenu->SetVisible(true);  // the last throw may have hidden it
  GotoNextScene("LeisureScene");
}

TaskOf<bool> VidedoDudaSceneMng::CoObey() {
  using Signal = VidedoDuda::ControlSignal;
  if (game_.controlSignal == Signal::DiceTop) co_await game_.CoEnter();  // once, or it would never end
  const bool isOver = game_.controlSignal == Signal::LeisureTop;
  // Without a challenger, news or a due throw there is nothing left to show. When only the
  // challenger is missing, the news of the last round is still told first.
  const bool canGoOn = game_.nextChallenger || game_.isResultNews || game_.IsThrowDue();
  if (!isOver && game_.controlSignal != Signal::DiceTop && canGoOn) co_return true;
  // Text 01 is for the server's own wish to end the game, 02 for a signal that entering again
  // didn't clear or a game with nothing left.
  const std::string number = isOver ? "01" : "02";
  co_await Tell("videdoduda_goto_leisure_top_dialog_t_" + number, "videdoduda_goto_leisure_top_dialog_b_" + number);
  co_return false;
}

TaskOf<Press> VidedoDudaSceneMng::CoMeet() {
  constexpr float intrusion = 2.1f;
  // There is a challenger here: CoObey has let the game go on, and the loop comes to this step
  // only with neither news nor a throw due.
  challenger->Meet(game_.nextChallenger->challengerId);
  if (game_.nextChallenger->IsIntruder) {
    const Child<Intruder> intruder{world2D, "Intruder", Hidden};
    intruder->sign->Show({}, "A CHALLENGER BREAKS IN!");
    co_await CoOpenWindow(intruder);
    co_await Seconds(intrusion);
  }
  const Child<DiceTopWindow> window{world2D, "DiceTopWindow", Hidden};
  window->Show(game_, *challenger);
  // Makes up for CoFight and CoPlay, which hide these.
  Global::quickMenu->SetVisible(true);
  layout.Footer->object->SetActive(true);
  co_await CoOpenWindow(window);
  window->picture->ShowCompanion(challenger->GearmaidID());
  // Taken out of the game state, so the progress is shown at one meeting only.
  if (const auto orders = std::exchange(game_.dailyOrderState, nullptr)) lineText->OrderProgressLineText(*orders);
  challenger->Greet();
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) co_return press;
    if (window->page->Sent(press)) co_await CoShowPage(game_.Page());
    // Only an agreed start ends the meeting. After a refusal the window stays and waits for the
    // next press.
    if (window->start->Sent(press) && co_await CoStart()) co_return press;
    if (window->payBack->Sent(press) && co_await CoPayBack()) co_return press;
  }
}

TaskOf<bool> VidedoDudaSceneMng::CoStart() {
  // Read this only before CoPlay, which puts another balance in its place.
  const auto& info = *game_.leisureInfo;
  challenger->Hush();
  bool isAgreed = false;
  auto ticket = VidedoDuda::TicketTypes::None;
  // From the second round on the winnings are at stake and no ticket is used. In the first an
  // ordinary game goes before a special ticket: with 0 games and 2 tickets the player is asked for
  // a ticket, with 1 game and 2 tickets for the game.
  if (game_.nextChallenger->round != 1) {
    isAgreed = co_await CoAgree(
        "videdoduda_doubleup_dialog_t_01",
        Lines({"videdoduda_doubleup_dialog_b_01", "videdoduda_doubleup_dialog_b_02", "videdoduda_doubleup_dialog_b_03"},
              game_.Winnings()));
  } else if (info.point > 0) {
    isAgreed = co_await CoAgree("videdoduda_dialog_t_01",
                                Lines({"videdoduda_dialog_b_01", "videdoduda_dialog_b_02"}) + ToText(info.point));
  } else if (info.spTicket > 0) {
    ticket = VidedoDuda::TicketTypes::SPTicket;
    isAgreed = co_await CoAgree(
        "videdoduda_special_dialog_t_01",
        Lines({"videdoduda_special_dialog_b_01", "videdoduda_special_dialog_b_02"}) + ToText(info.spTicket));
  } else {
    // With neither, the player only learns when games are refilled, and isAgreed stays false.
    co_await Tell("videdoduda_has_not_dialog_t_01",
                  GetString_UI("videdoduda_has_not_dialog_b_01", {{"<%value>", RefillTime(info)}}));
  }
  if (isAgreed) co_await game_.CoPlay(ticket);
  co_return isAgreed;
}

TaskOf<bool> VidedoDudaSceneMng::CoPayBack() {
  if (!co_await CoAgree("videdoduda_payback_dialog_t_01",
                        Lines({"videdoduda_payback_dialog_b_01", "videdoduda_payback_dialog_b_02"}, game_.Winnings())))
    co_return false;
  // False takes the winnings and ends the run instead of paying to go on.
  co_await game_.CoFinish(false);
  Global::mainAudio->System_AmuSlotPlmGetLarge();
  challenger->balloon->Close();
  co_return true;
}

Task VidedoDudaSceneMng::CoFight() {
  // Moved out of the game state, or the main loop would play the same rolls again.
  const auto rolls = std::exchange(game_.diceRolls, {});
  // The rolls belong to the round in the result, and the next challenger may already be somebody
  // else.
  if (game_.result) challenger->Meet(game_.result->challengerId);
  const Child<DiceBattle> battle{world2D, "DiceBattle", Hidden};
  // From here on CallMessage passes messages to this battle.
  battle_ = battle;
  Global::quickMenu->SetVisible(false);
  layout.Footer->object->SetActive(false);
  co_await battle->CoPrepare({challenger, table}, game_);
  co_await CoOpenWindow(battle);
  ShowHeader(false);
  // The rolls are played one after the other in the server's order. The flag is true when no
  // challenger is left after this round.
  for (auto& roll : rolls) co_await battle->CoPlay(roll, !game_.nextChallenger);
  battle_ = nullptr;
  // An empty area switches the table's camera off.
  table->Show({});
}
