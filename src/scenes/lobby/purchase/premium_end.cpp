/*
 * Compares the end of the account's premium time with the one last told, which is kept in the
 * saved user data.
 */
#include "scenes/lobby/purchase/premium_end.hpp"

#include "definitions/global.hpp"
#include "state/global_account.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"

Task CoTellPremiumEnd() {
  const auto& account = *Global::account->Account;
  auto& saved = Global::system->UserData;
  int32_t& told = saved.storage.MaterialChipPremiumBonusDeadlineDialogWithPremiumExpiredEpochTime;
  if (account.IsPremiumInTime() || told == account.premiumTime) co_return;
  told = account.premiumTime;
  // Saved before the window opens, so that quitting while it is shown doesn't bring it back.
  saved.Save();
  co_await Tell("dialog_premium_bonus_expired_title", "dialog_premium_bonus_expired_message");
}
