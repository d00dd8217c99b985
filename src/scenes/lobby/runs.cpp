/*
 * Gathers the steps around a run: the countdown of the day, the question about the price, the
 * effects on the player, the darkening before the results and the warning about lost experience.
 * The steps share no state of their own and work on the global account, the quick menu and the
 * screen they are given.
 */
#include "scenes/lobby/runs.hpp"

#include <algorithm>
#include <cmath>

#include "base/format.hpp"
#include "base/text.hpp"
#include "definitions/global.hpp"
#include "framework/scene/menu_base_scene.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/purchase/ac_shop_dialog.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_account.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/dark_screen.hpp"
#include "ui/quick_menu.hpp"

std::string CounterDay::TimeLeft() const {
  // Rounded up, so that 0.2 seconds still read as 1 and zero appears only once IsOver holds. 18429
  // seconds give 05:07:09.
  const int left = std::max(To<int>(std::ceil((end_ - DateTime::UtcNow()).TotalSeconds())), 0);
  return Format("{0:00}:{1:00}:{2:00}", left / 3600 % 24, left / 60 % 60, left % 60);
}

TaskOf<bool> CoAgreeToRun(std::string texts, int price, std::string about, std::string name) {
  auto question = TextDialog("dialog_title_" + texts, ACShopDialog::PriceTextKey("dialog_body_" + texts),
                             DialogManager::ButtonID::YesNo);
  question->Message = Format(question->Message, Format("{0:N0}", price), about);
  // The marks are replaced after Format, so braces in the name are not read as places.
  question->Message = Replace(question->Message, "<%current_AC>", Global::account->Account->ACDisp());
  question->Message = Replace(question->Message, "<%SHEET>", name);
  if (price == 0) co_return co_await Ask(question) == "UIDialogYesButton";  // the shop takes it for not on sale
  co_return co_await ConsumeItemUtil::CoAgreeToPay(question, {.item = {.ACPrice = price}});
}

void TakeRun(const std::vector<Tarvex::Common::O::Character::CharaParameter>& classes, bool isDriveHealed,
             bool isLinkageExpFull) {
  ReplyNews::TakeFigures(classes);
  if (isDriveHealed) Global::account->Account->UpdateRequiredToMaxDrive(0);
  ReplyNews::TakeLinkageExp(isLinkageExpFull);
}

Task CoDarkenAndClose(MenuBaseScene& screen) {
  Global::quickMenu->SetVisible(false);
  // Lives until the coroutine ends, and so spans the closing of the window too.
  const DarkScreen dark(0.5, 0.3);
  co_await dark.CoSettle();
  co_await screen.CoCloseWindow();
}

Task CoWarnOfLostExp(MenuBaseScene& screen, bool isContinue) {
  if (!co_await LobbyUtility::CoWarnOfLinkageExp(isContinue)) co_return;
  if (isContinue) Global::quickMenu->SetVisible(true);  // it was hidden beside the results
  co_await screen.CoLeave();
  // Never returns, so a caller that awaits this does not go on to its next step while the screen
  // is being left.
  for (;;) co_await NextFrame();
}
