#include "scenes/lobby/purchase/ac_charge_manager.hpp"

#include <map>
#include <set>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "engine/clock.hpp"
#include "engine/wait.hpp"
#include "framework/platform/binding.hpp"
#include "framework/scene/scene.hpp"
#include "net/calls/shops.hpp"
#include "net/comm_handler.hpp"
#include "net/messages/account.hpp"
#include "net/messages/purchase.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/purchase/ac_shop_dialog.hpp"
#include "scenes/lobby/purchase/balances.hpp"
#include "scenes/lobby/purchase/charge_dialogs.hpp"
#include "scenes/lobby/purchase/receipts.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/web_dialogs.hpp"
#include "ui/lists/cell_list.hpp"
#include "ui/touch_pause.hpp"

using namespace Tarvex::Common::O::Response;
using Contents::Text::Database::GetString_UI;

namespace {
constexpr float InventorySeconds = 10, FinishSeconds = 1, StoreSeconds = 600, PauseSeconds = 300;

struct OpenReceipts {
  // What the server has answered, by their tokens. They are sent again after the next login, and most of them before
  // the player pays once more.
  std::map<std::string, int> refused;
  // When the lobby sends the others again, in real time. A player who has given up waiting for an answer isn't kept
  // waiting by each visit.
  double next = 0;
};

const Parameter::Player::Personal& Player() { return Global::player->Personal; }

// 0 at the title, and while the player speaks for another account.
int64_t CurrentUserNO() {
  const bool isPlaying = Global::comm && Global::comm->CurrentUserNO() == static_cast<uint32_t>(Player().UserNO);
  return isPlaying ? Player().UserNO : 0;
}

TaskOf<std::string> CoAsk(Ref<DialogManager::BasePattern> dialog, bool isMinimum) {
  dialog->IsMinimum = isMinimum;
  co_return co_await Ask(dialog);
}
Task CoTell(std::string number, bool isMinimum) { co_await CoAsk(ACShopDialog::Notice(number), isMinimum); }

// None: refused, or lost in a fight. Then the player goes on without a purchase.
template <class Reply>
TaskOf<Ref<Reply>> CoLearn(ApiCall<Reply> call) {
  const auto reply = co_await Global::comm->CoCall(std::move(call));
  if (reply.result.ID == 0) co_return reply.response;
  if (reply.result.ID != ResultID::FAILED_RETRYOVER) co_await CoTellFailure(reply.result);
  co_return nullptr;
}

// The server sells to nobody whose age it doesn't know. False: the player doesn't tell.
TaskOf<bool> CoRegisterAge(bool isMinimum) {
  co_await CoTell("22", isMinimum);
  auto& birth = Global::session->Get<BirthMonth>();
  for (;;) {
    auto form = New<AgeRegisterDialog>();
    form->Title = ACShopDialog::Notice("22")->Title;
    form->year = ToText(birth.year);
    form->month = ToText(birth.month);
    if (co_await CoAsk(form, isMinimum) != "Age_DecideButton") co_return false;
    const auto typed = BirthMonth::Read(form->year, form->month);
    if (!typed) {
      co_await CoTell("27", isMinimum);
      continue;
    }
    birth = *typed;
    auto question = ACShopDialog::Question("24");
    question->Message = Format(question->Message, birth.year, birth.month);
    if (co_await CoAsk(question, isMinimum) != "UIDialogYesButton") continue;
    const auto reply = co_await CoLearn(Api::SetAgeForPurchase(Player().CharacterNO, static_cast<uint32_t>(birth.year),
                                                               static_cast<uint32_t>(birth.month)));
    if (!reply) co_return false;
    co_await CoTell("25", isMinimum);
    co_return true;
  }
}

// None: the player goes without.
TaskOf<Ref<ChargeContent>> CoChoose(Ref<ACChargeListDialog> list, bool isMinimum) {
  for (;;) {
    const std::string answer = co_await CoAsk(list, isMinimum);
    if (const auto info = TouchOf(answer, ACChargeListDialog::InfoButton)) {
      co_await CoShowPage(list->products.at(static_cast<std::size_t>(info->number)).contentsDetailWebURL, isMinimum);
      continue;
    }
    if (answer != "AC_DecideButton" || list->selected < 0) co_return nullptr;
    co_return New<ChargeContent>(list->products[static_cast<std::size_t>(list->selected)]);
  }
}
}  // namespace

TaskOf<ChargeEnd> ACChargeManager::CoBuy(bool isMinimum, int64_t enough) {
  if (Global::account->Account->puchaseLockFlg != 0) {
    auto notice = TextDialog("window_puchase_lock_dialog_title", "window_puchase_lock_dialog_message。",
                             DialogManager::ButtonID::Close);
    co_await CoAsk(notice, isMinimum);
    co_return ChargeEnd::Back;
  }
  if (!purchase_.expired()) co_return ChargeEnd::Back;
  const auto purchase = New<char>();
  purchase_ = purchase;
  const TouchPause pause;

  auto& [refused, next] = Global::session->Get<OpenReceipts>();
  next = 0;  // he may have paid already, and the server be in order again
  std::erase_if(refused, [](auto& receipt) { return receipt.second != ResultID::FAILED_ACCHARGE_SIGN_ERROR; });
  co_await CoCheckQueryInventory();
  if (Global::account->Account->ac >= enough) co_return ChargeEnd::Success;
  if (!Binding::CanMakePayments()) {  // nobody tells his age for nothing
    co_await CoTell("21", isMinimum);
    co_return ChargeEnd::Cancel;
  }
  const auto offer = co_await CoLearn(Api::GetChargeContentList(Player().CharacterNO));
  if (!offer) co_return ChargeEnd::Failed;
  if (!offer->isRegisterAge && !co_await CoRegisterAge(isMinimum)) co_return ChargeEnd::Cancel;
  co_await CoShowPage(offer->acShopInfomationUrl, isMinimum);
  for (;;) {
    auto list = New<ACChargeListDialog>();
    list->products = offer->chargeContent;
    const Ref<ChargeContent> product = co_await CoChoose(list, isMinimum);
    if (!product) co_return ChargeEnd::Back;
    const auto month = co_await CoLearn(Api::CheckPurchasedACByMonth(product->ProductID, Player().CharacterNO));
    if (!month) co_return ChargeEnd::Failed;
    if (!Global::system->IsPossibleBilling) {  // the store would take money that the server doesn't credit now
      co_await CoTell("19", isMinimum);
      co_return ChargeEnd::Cancel;
    }
    if (!month->isOver) co_return co_await CoBuyFromStore(product, isMinimum);
    auto notice = ACShopDialog::Notice("26");
    notice->Message = Format(notice->Message, month->price, month->payThisMonth, month->maxThisMonth);
    co_await CoAsk(notice, isMinimum);
  }
}

TaskOf<ChargeEnd> ACChargeManager::CoBuyFromStore(Ref<Product> product, bool isMinimum) {
  const auto visit = New<StoreVisit>();
  storeVisit_ = visit;
  if (!Receipts::SetBuyer(product->ProductID, Player().UserNO)) {
    const CommResult full{.ID = ResultID::FAILED_VERSIONCHECK_CAPACITY_SHORTAGE};
    const FailureRoads roads{.stay = {full.ID}};
    co_await CoFail(full, roads);
    co_return ChargeEnd::Failed;
  }
  Binding::BuyProduct(product->ProductID);
  co_await Within(StoreSeconds, [visit] { return visit->has_value(); });
  storeVisit_.reset();

  using enum PlatformMessage;
  const PlatformMessage end = *visit ? (*visit)->message : OnPurchaseFinishedPending;
  if (end != OnPurchaseFinishedSuccess && end != OnPurchaseFinishedPending) {
    // The store may have taken the money all the same. But if it still held a sale, that may have hidden an earlier one
    // of this product, and the store refuses a second.
    const bool mayBeEarlier = end == OnPurchaseFinishedFailed && unfinished_ && !unfinished_->empty();
    if (!mayBeEarlier) co_await CoCheckQueryInventory();
    Receipts::RemoveBuyer(product->ProductID, Player().UserNO);
    if (mayBeEarlier) co_await CoCheckQueryInventory();
  }
  switch (end) {
    case OnPurchaseFinishedSuccess: break;
    case OnPurchaseFinishedCancel: co_await CoTell("20", isMinimum); co_return ChargeEnd::Cancel;
    case OnPurchaseFinishedBillingUnavailable: co_await CoTell("21", isMinimum); co_return ChargeEnd::Cancel;
    case OnPurchaseFinishedPending: co_await CoTell("44", isMinimum); co_return ChargeEnd::Pending;
    default: co_await CoTell("19", isMinimum); co_return ChargeEnd::Failed;
  }
  co_await CoCommit();
  if (!Receipts::IsCredited((*visit)->receipt)) co_return ChargeEnd::Failed;
  auto notice = ACShopDialog::Notice("18");
  notice->Message = Format(notice->Message, product->ProductName);
  if (!product->bonusList.empty())
    notice->Message += "\n" + Format(GetString_UI("acshop_dialog_b_18_bonus"), product->ProductName);
  co_await CoAsk(notice, isMinimum);
  co_return ChargeEnd::Success;
}

void ACChargeManager::OnPlatformMessage(PlatformMessage message, const std::string& text) {
  using enum PlatformMessage;
  if (message < QueryInventoryCallback || message > OnPurchaseFinishedPending) return;
  const bool isReceipt = message <= OnPurchaseFinishedSuccess && !text.empty();
  const bool isKept = !isReceipt || Receipts::Keep(text, CurrentUserNO());
  if (message == QueryInventoryCallback) unfinished_ = text;
  if (message <= OnPurchaseFinishedSuccessBefore) return;
  if (const auto visit = storeVisit_.lock()) {
    // Stores have been seen to report a success and then that the player has come back without one.
    // What can't be kept is credited later: the store tells of it again.
    if (!*visit || (*visit)->message != OnPurchaseFinishedSuccess)
      *visit = StoreAnswer{isKept ? message : OnPurchaseFinishedPending, text};
  } else if (isReceipt && CurrentUserNO() != 0 && Scene::scene->TakesLatePayments()) {
    Run(CoCommit());  // otherwise the lobby does
  }
}

Task ACChargeManager::CoCheckQueryInventory() {
  std::set<std::string> told;
  for (;;) {
    unfinished_.reset();
    Binding::CheckQueryInventory();
    co_await Within(InventorySeconds, [this] { return unfinished_.has_value(); });
    if (Clock::RealNow() >= Global::session->Get<OpenReceipts>().next) co_await CoCommit();
    // The store names one sale at a time, and the next when it has finished that.
    if (!unfinished_ || unfinished_->empty() || !told.insert(*unfinished_).second) co_return;
    co_await Seconds(FinishSeconds);
  }
}

Task ACChargeManager::CoCommit() {
  while (!commit_.expired()) co_await NextFrame();
  const auto commit = New<char>();
  commit_ = commit;
  auto& [refused, next] = Global::session->Get<OpenReceipts>();
  for (const auto& receipt : Receipts::DueTo(Player().UserNO)) {
    if (refused.contains(receipt.purchaseToken)) continue;
    const auto [result, reply] =
        co_await Global::comm->CoCall(Api::AddAC(Player().CharacterNO, receipt.signedData, receipt.signature));
    if (result.ID == ResultID::FAILED_RETRYOVER) {  // a later visit to the lobby sends them again
      next = Clock::RealNow() + PauseSeconds;
      Global::system->IsGetCharaInfo = true;  // which shows what has been credited all the same
      co_return;
    }
    const bool isKnown = result.ID == ResultID::FAILED_ACCHARGE_DUPLICATE_STATUS;  // only the answer was lost
    const bool isInvalid = result.ID == ResultID::FAILED_ACCHARGE_INVALID_PRODUCT;
    if (result.ID != 0 && !isKnown && !isInvalid) {
      refused[receipt.purchaseToken] = result.ID;
      co_await CoTellFailure(result);  // who has paid plays on
      continue;
    }
    Binding::FinishTransaction(receipt.purchaseToken);
    isInvalid ? Receipts::SetAside(receipt) : Receipts::Remove(receipt);
    if (isInvalid) {
      auto notice = TextDialog("duplicate_recipt_dialog_title", "duplicate_recipt_dialog_message",
                               DialogManager::ButtonID::Close);
      notice->Message += "\n" + receipt.purchaseToken;
      co_await Ask(notice);
    } else if (isKnown || reply->AC < 0) {  // nobody has told the balance
      co_await CoRefreshBalances();
    } else {
      auto& account = *Global::account->Account;
      account.ac = static_cast<uint32_t>(reply->AC);
      account.newAcceptBoxNum += static_cast<uint32_t>(reply->getBonusCount);
      account.isLoginBonusable = reply->isGetLimitedLogin;
    }
  }
}
