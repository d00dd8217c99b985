/*
 * Shows the player's balances in two bars, one with Corran and one with FUN. The amounts are read
 * from the global player and account on every frame, so code that changes them needn't tell the
 * bars. The name for AC is chosen once, when a bar is built.
 */
#include "scenes/lobby/bar_money_ui.hpp"

#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "definitions/premium_currency.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

namespace {
// Accounts of the maker's service can't spend all of it here.
std::string NameOfAC() {
  return Contents::Text::Database::GetString_UI(Global::system->IsAccountKestromID() ? "barmoney_available_ac"
                                                                                     : "barmoney_ac");
}
}  // namespace

void BarMoneyUI::OnBuilt() {
  // The wording goes into the object's name because OnFrame fills the text with the amount.
  barMoneyUI_AC->object->name = NameOfAC();
  acIcon->SetIdentifier(ACiACCombineUtil::ACIconAssign);
}

void BarMoneyUI::OnFrame() {
  const auto& account = *Global::account->Account;
  barMoneyUI_Corran->text = Global::player->Amass.CorranDisp();
  barMoneyUI_AC->text = account.ACDisp();
  barMoneyUI_ZivoreVev->text = account.PlumkinCoinDisp();
}

void ScratchMoneyUI::OnBuilt() { ac->object->name = NameOfAC(); }

void ScratchMoneyUI::OnFrame() {
  const auto& account = *Global::account->Account;
  fun->text = account.FunDisp();
  ac->text = account.ACDisp();
  medals->text = account.PlumkinCoinDisp();
}
