/*
 * Writes the player's games, tickets and coins into the texts of the balance, and formats the time
 * at which games are refilled.
 */
#include "scenes/lobby/leisure/leisure_info_viewer.hpp"

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "net/messages/leisure.hpp"

using Contents::Text::Database::GetString_UI;

std::string RefillTime(const Tarvex::Common::O::Leisure::LeisureInfo& info) {
  return Format("{0}:{1:00}", info.lpResetHour, info.lpResetMinute);
}

void LeisureInfoViewer::Show(ViewType mode, const Tarvex::Common::O::Leisure::LeisureInfo& info) {
  constexpr int mostTickets = 99;
  // The small view only hides this group; its texts are filled all the same.
  top_.Root()->SetActive(mode == ViewType::full);
  top_.LP_text->text = "<color=#00ff00>" + ToText(info.point) + GetString_UI("leisure_times") + "</color>";
  top_.PlaycountRecovery->text = GetString_UI("leisure_remaining_playcount_recovery", {{"<%value>", RefillTime(info)}});
  // Up to 99 the number itself is shown, and 100 or more becomes 99＋.
  top_.SpecialLP_text->text = info.spTicket > mostTickets ? ToText(mostTickets) + "＋" : ToText(info.spTicket);
  mini_coin_text_->text = Format("{0:#,0}", info.coin);
}
