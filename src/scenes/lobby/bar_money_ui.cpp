#include "scenes/lobby/bar_money_ui.hpp"

#include "definitions/global.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"

void BarMoneyUI::OnFrame() {
  const auto& account = *Global::account->Account;
  barMoneyUI_Corran->text = Global::player->Amass.CorranDisp();
  barMoneyUI_AC->text = account.ACDisp();
  barMoneyUI_ZivoreVev->text = account.PlumkinCoinDisp();
}
