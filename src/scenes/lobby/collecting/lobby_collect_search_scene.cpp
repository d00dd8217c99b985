/*
 * Runs the collection search from the loading of the sheets to the rewards. CoShow repeats a
 * round: CoLearn fetches the sheets, CoChoose waits for a choice and its confirmation, CoSearch
 * sends the request, and CoShowRewards presents the result and may search again. The steps share
 * search_ and selected_, and CoSearch updates search_ in place so that a further search needs no
 * reload. Changed orders wait in orders_ until TellOrders announces them.
 */
#include "scenes/lobby/collecting/lobby_collect_search_scene.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "net/calls/account.hpp"
#include "net/comm_handler.hpp"
#include "net/result_id.hpp"
#include "resources/main_audio.hpp"
#include "scenes/lobby/lobby_utility.hpp"
#include "scenes/lobby/purchase/balances.hpp"
#include "scenes/lobby/reply_news.hpp"
#include "state/global_login_sequence.hpp"
#include "state/global_system.hpp"
#include "ui/details/show_item.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/search_dialogs.hpp"
#include "ui/quick_menu.hpp"

using Contents::Text::Database::GetString_UI;
using Button = DialogManager::ButtonID;

Task LobbyCollectSearchScene::CoShow() {
  shipNo->text =
      Format(GetString_UI("collect_serach_footer_ship_no"), Format("{0:D2}", Global::loginSequence->selectShipNO));
  // A finished search leads to another round with fresh data and reopened windows, since CoChoose
  // has closed them. An empty list and a leaving player both end the loop and reach CoLeave.
  while (co_await CoLearn()) {
    co_await CoOpenWindow(sheets, info);
    co_await CoWarnOfLostExp(*this);
    if (!co_await CoChoose()) break;
  }
  co_await CoLeave();
}

TaskOf<bool> LobbyCollectSearchScene::CoLearn() {
  const auto reply = co_await Global::comm->CoMust(Api::CollectFileList(Global::system->CharaNO));
  search_ = reply;
  day_ = CounterDay(search_->enableTime);
  // This has to precede Select(0), which needs a sheet at index 0.
  if (search_->collectSheets.empty()) {
    co_await Tell("collect_search_dialog_t_03", "collect_search_dialog_b_03");
    co_return false;
  }
  sheets->Show(*search_);
  Select(0);
  co_return true;
}

void LobbyCollectSearchScene::Select(int sheet) {
  // Set before the info window is filled, because Selected() reads it.
  selected_ = sheet;
  sheets->Select(sheet);
  info->Show(*search_, Selected(), day_);
}

// Returns true after a search whose rewards have been shown, which makes CoShow load the sheets
// again. Presses that match nothing here are passed over.
TaskOf<bool> LobbyCollectSearchScene::CoChoose() {
  using Definition::Item::KindID;
  for (;;) {
    const Press press = co_await presses.CoNext();
    if (press.IsLeave() || returnButton->Sent(press)) co_return false;
    // A negative index means that the press did not come from that control of a row.
    const int viewed = sheets->rows.Touched(press, "Icon"), touched = sheets->rows.Touched(press, "ButtonItem");
    if (viewed >= 0) {
      const auto reward = sheets->RewardOf(viewed);
      // Rewards of other kinds open no details; the loop waits for the next press.
      if (reward->Kind != KindID::Weapon && reward->Kind != KindID::Addon && reward->Kind != KindID::PetEgg) continue;
      co_await CoShowItem(reward, {});
    } else if (touched >= 0) {
      Global::mainAudio->System_InterfaceClick();
      // The first touch of another sheet selects it, and a touch of the selected one asks for the
      // search. As sheet 0 is selected after loading, touching it asks at once.
      if (touched != selected_) {
        Select(touched);
      } else if (co_await CoAgree()) {
        const Reward reward = co_await CoSearch();
        co_await CoDarkenAndClose(*this);
        co_await CoShowRewards(reward);
        Global::quickMenu->SetVisible(true);
        co_return true;
      }
    }
  }
}

// An expired or complete sheet is explained in a dialog. A full sheet, or a day without searches
// left, ends in false without one, as the row's state text already tells it.
TaskOf<bool> LobbyCollectSearchScene::CoAgree() {
  const CollectSheet& sheet = Selected();
  if (IsExpired(sheet)) {
    co_await Tell("collect_search_dialog_t_01", "collect_search_dialog_b_01");
  } else if (sheet.isComplete) {
    co_await Tell("collect_search_dialog_t_02", "collect_search_dialog_b_02");
  } else if (!IsFull(sheet) && search_->remainTimes > 0) {
    if (!IsFirstFree(*search_)) co_return co_await CoAgreeToPay();
    co_return co_await ConfirmText(
        "dialog_title_collect_search_use_free",
        GetString_UI("dialog_body_collect_search_use_free", {{"<%SHEET>", sheets->RewardOf(selected_)->Name}}));
  }
  co_return false;
}

// Also used for a repeat from the reward dialog, where the price and magnification are those that
// CoSearch took from the last reply.
TaskOf<bool> LobbyCollectSearchScene::CoAgreeToPay() {
  co_return co_await CoAgreeToRun("collect_search_use_ac", search_->ac, search_->magnification,
                                  sheets->RewardOf(selected_)->Name);
}

TaskOf<LobbyCollectSearchScene::Reward> LobbyCollectSearchScene::CoSearch() {
  // The day can end while a dialog is open, so it is checked again just before the request.
  if (day_.IsOver()) co_await CoFail({.ID = ResultID::FAILED_COLLECT_SEARCH_END});
  CollectSheet& sheet = Selected();
  // Must be worked out before remainTimes goes down below, after which the search would no longer
  // count as the first.
  const uint8_t isPaid = !IsFirstFree(*search_);
  const auto reply = co_await Global::comm->CoCall(
      Api::CollectFileResult(Global::system->CharaNO, sheet.categoryId, sheet.sheetId, isPaid));
  // The account may have paid elsewhere.
  if (reply.result.ID != 0) co_await CoFail(reply.result, {.lobby = {ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE}});

  const auto& response = *reply.response;
  UpdateAccountInfo(response.updateEnableACPoint, 0, response.updateEnableFUNPoint, 0, response.updateACPoint, 0,
                    response.updateFUNPoint, 0);
  if (response.updateEnableCorranPoint == 1)
    Wallet::Set(static_cast<int64_t>(Definition::Item::KindID::Corran), response.updateCorranPoint);
  TakeRun(response.charaParameter, response.healedDriveValue != 0, response.isLinkageExpCap);
  ReplyNews::TakeOrders(response.dailyOrderState);
  orders_ = response.dailyOrderState;
  Global::quickMenu->uiParameter.isCollectSearch = false;  // the free search of the day

  // Keeps the local state in step with the search just made, without letting the count fall below
  // zero.
  search_->remainTimes = std::max(search_->remainTimes - 1, 0);
  search_->ac = response.retryAC;
  search_->magnification = response.magnification;
  auto reward = New<Parameter::CollectSearch::Reward>();
  // Copied before the loop below writes the new rates into the sheet, so that the reward holds the
  // values from before and after.
  reward->preRequiredItems = sheet.requiredItems;
  reward->newRequiredItems = response.requiredItems;
  reward->exp = response.dispExp;
  reward->corran = response.dispCorran;
  reward->ac = response.retryAC;
  // Relies on the count lowered above: with maxTimes 3 and 2 left, this was round 1.
  reward->round = search_->maxTimes - search_->remainTimes;
  reward->isGreatSuccess = response.isGreatSuccess;
  reward->isRetryable = response.isRetryable && !day_.IsOver();
  reward->isLevelUp = response.isLevelUp;
  // Items are matched by indexNo, not by position. One that the reply does not mention keeps its
  // rate.
  for (auto& item : sheet.requiredItems) {
    const auto found = std::ranges::find(response.requiredItems, item.indexNo, &RequiredItemRow::Item::indexNo);
    if (found != response.requiredItems.end()) item.subjugationRate = found->subjugationRate;
  }
  co_return reward;
}

// What it has brought. The player may search once more from there.
Task LobbyCollectSearchScene::CoShowRewards(Reward reward) {
  Global::mainAudio->System_InterfaceFinishBattle();
  for (;;) {
    auto page = New<DialogManager::CollectSearchReward>();
    page->reward = reward;
    page->Title = GetString_UI("collect_search_reward_dialog_title", {{"<%number>", reward->round}});
    page->ButtonID = reward->isRetryable ? Button::CollectSearchtRetry : Button::Close;
    page->ButtonText = {Format(GetString_UI("collect_search_reward_button_next"), Format("{0:N0}", reward->ac))};
    // Any answer but the retry button ends the rewards.
    const bool isOver = co_await Ask(page) != "UIDialogCollectSearchtRetryButton";
    if (isOver) co_return TellOrders();
    co_await CoWarnOfLostExp(*this, true);
    // A player who declines the price returns to the dialog with the same reward.
    if (!co_await CoAgreeToPay()) continue;
    reward = co_await CoSearch();
    // Announced at once after a repeated search; orders_ is then empty, so closing the dialog does
    // not announce them twice.
    TellOrders();
    Global::mainAudio->System_InterfaceFinishBattle();
  }
}

void LobbyCollectSearchScene::TellOrders() {
  // The exchange empties orders_ while reading it, so a change is told once, and a call with
  // nothing pending does nothing.
  if (const auto news = std::exchange(orders_, nullptr)) lineText->OrderProgressLineText(*news, "Forward2D");
}
