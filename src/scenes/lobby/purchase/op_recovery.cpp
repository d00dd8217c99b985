// Buying extra drive points.
#include <algorithm>

#include "content/text_database.hpp"
#include "definitions/game_setting.hpp"
#include "definitions/global.hpp"
#include "net/calls/shops.hpp"
#include "net/result_id.hpp"
#include "scenes/lobby/purchase/ac_shop_dialog.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "state/global_account.hpp"
#include "state/global_friend.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/number_dialogs.hpp"

using namespace ConsumeItemUtil;
using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::Response::PurchaseChargedItemResponse;

// Extra drive points. The drive may exceed its own maximum, but not this one.
namespace {
// The cap for current extra drive here. It bounds how many passes the picker allows and ends the
// choice of a way; the purchase straight from the shop is held to the player's own maximum
// instead.
constexpr int Most = 999;
constexpr uint8_t Passes = 1, PremiumCurrency = 3;  // the payment

// Builds the request only; CoSpend gets it to send. Payment and type have to fit together: a pass
// pays for OPRECOVERYPOINT or OP1PTRECOVERYPASS, premium currency for OPRECOVERY.
ApiCall<PurchaseChargedItemResponse> Call(uint8_t payment, int64_t type, PurchaseScene scene, int count = 1) {
  return Api::PurchaseChargedItem(Global::player->Personal.CharacterNO, payment, type, static_cast<uint8_t>(scene),
                                  static_cast<uint32_t>(count));
}

// Other purchases don't tell of these.
void TakePointPasses(const PurchaseChargedItemResponse& reply) {
  // The amount counts only when its flag is 1. Otherwise the wallet keeps what it has.
  if (reply.updateEnableChargePoint == 1)
    Wallet::Set(PURCHASE_CHARGE_ITEM_TYPE::OP1PTRECOVERYPASS, reply.updateOP1ptRecoveryPoint);
}

// All points, with a bonus.
TaskOf<bool> CoRecoverAll(PurchaseScene scene, bool isAC) {
  const auto reply = co_await CoSpend(
      Call(isAC ? PremiumCurrency : Passes,
           isAC ? PURCHASE_CHARGE_ITEM_TYPE::OPRECOVERY : PURCHASE_CHARGE_ITEM_TYPE::OPRECOVERYPOINT, scene),
      {{ResultID::FAILED_SCRATCH_AC_IS_SHORTAGE, "35"}});
  // Without a reply nothing local may change, and the caller learns that nothing was recovered.
  if (!reply) co_return false;
  if (!isAC) TakePointPasses(*reply);
  auto& account = *Global::account->Account;
  auto& player = *Global::player;
  account.requiredToMaxExtraDrive = 0;
  // The reply's total is stored only when it goes beyond the maximum. With a maximum of 10, a
  // reply of 15 sets 15, while a reply of 10 leaves the field alone and the cleared wait above is
  // enough.
  if (reply->successValue > player.PointMaximum.EXDP) player.PointCurrent.EXDP = reply->successValue;
  account.SetUpTimeBuff();
  player.BuffList = PlayerSerializer::PlayerInformation::SetupParameterActiveBuffList(reply->updateBuff);
  // One flag decides both whether the friends' waiting times are reset and which text tells of it.
  const bool isStandbyReset = reply->updateStandByTimerReset == 1;
  if (isStandbyReset) Global::friend_->ResetFriendsWaitTime();
  co_await Ask(ACShopDialog::OPRecoveryPassUseSuccess(isStandbyReset, isAC));
  co_return true;
}

// Some points, for a pass each.
TaskOf<bool> CoRecoverSome(PurchaseScene scene, int count) {
  const auto reply = co_await CoSpend(Call(Passes, PURCHASE_CHARGE_ITEM_TYPE::OP1PTRECOVERYPASS, scene, count));
  if (!reply) co_return false;
  auto& account = *Global::account->Account;
  // Each pass is worth the seconds that one point takes to come back by itself, so passes and
  // waiting time can be compared.
  const int gained = count * Definition::GameSetting::ExDriveRecoverySec;
  // Suppose a point takes 100 seconds and 250 are left. Three passes gain 300, more than is
  // missing, so the points are stored outright, above the maximum, and the wait ends. Two gain
  // 200, and only the time to the maximum moves, by 200. An exact fit takes the second branch too.
  if (account.RestTimeToMaxExtraDrive() < gained) {
    Global::player->PointCurrent.EXDP = Global::player->CurrentEXDP() + count;
    account.requiredToMaxExtraDrive = 0;
  } else {
    account.requiredToMaxExtraDrive -= static_cast<uint32_t>(gained);
  }
  TakePointPasses(*reply);
  co_await Ask(ACShopDialog::Notice("38", {{"<%op_recovery_amount>", count}}));
  co_return true;
}

TaskOf<bool> CoRecoverForAC(PurchaseScene scene, Product product) {
  // Has to come before the question is built, which shows the price. A product that can't be found
  // comes back with price 0, and CoAgreeToPay then refuses it.
  product = co_await CoUpdate(product);
  const bool isShop = scene == PurchaseScene::ACSHOP;
  if (!isShop) product.item.ItemName = GetString_UI("acshop_item_oprecovery_pass");
  auto question = isShop ? ACShopDialog::ConfirmPrice("acshop_dialog_t_36", "acshop_dialog_b_36", product)
                         : ACShopDialog::ConfirmPrice("acshop_dialog_t_33", "acshop_dialog_b_33", product);
  if (!co_await CoAgreeToPay(question, product)) co_return false;
  co_return co_await CoRecoverAll(scene, true);
}

// Only builds the window. The caller reads the name of the pressed button and decides from that
// and the account what is paid.
Ref<DialogManager::ConfirmUseOPRecoveryPass> ChooseWay(OPRecoveryPassUseCase useCase) {
  const auto& account = *Global::account->Account;
  const bool hasPass = account.OPRecoveryPoint > 0, isForQuest = useCase == OPRecoveryPassUseCase::QuestCounter;
  const int drive = Global::player->CurrentEXDP(),
            needed = static_cast<int>(Global::quest->GetCurrentConsumeDriveValue());
  const std::string passes =
      GetString_UI("acshop_oprecovery_pass_unit", {{"<%current_oprecovery_pass>", account.OPRecoveryPointDisp()}});
  auto dialog = New<DialogManager::ConfirmUseOPRecoveryPass>();
  dialog->isSCCButtonActive = true;
  dialog->Title = GetString_UI(isForQuest ? "acshop_dialog_t_32" : "acshop_dialog_t_34");
  // The gauge has one text. At the quest counter the text depends on whether a full recovery pass
  // is there.
  dialog->Message = GetString_UI(!isForQuest ? "acshop_dialog_b_34"
                                 : hasPass   ? "acshop_dialog_b_32"
                                             : "acshop_dialog_b_32_2",
                                 {{"<%item_name>", GetString_UI("acshop_item_oprecovery_pass")},
                                  {"<%consume_exdrive>", needed},
                                  {"<%current_exdrive>", ACShopDialog::Held(ToText(drive), drive >= needed)},
                                  {"<%consume_oprecovery_pass>", 1},
                                  {"<%current_oprecovery_pass>", ACShopDialog::Held(passes, hasPass)}});
  dialog->UseFullRecoveryPassButtonCaption = GetString_UI("acshop_oprecovery_use_btn");
  dialog->Use1ptRecoveryPassButtonCaption = GetString_UI("acshop_oprecovery_mini_use_btn");
  dialog->BackButtonCaption = GetString_UI("acshop_oprecovery_back_btn");
  dialog->CurrentOPFullRecoveryPassNum = static_cast<int>(account.OPRecoveryPoint);
  dialog->CurrentOP1ptRecoveryPassNum = static_cast<int>(account.OP1ptRecoveryPoint);
  dialog->ConsumeOPRecoveryPassNum = 1;
  return dialog;
}

// How many passes. For a quest as many as are missing, if the player has them.
Ref<DialogManager::ChooseOP1ptRecoveryPass> ChooseCount(OPRecoveryPassUseCase useCase, int defaultUseNum) {
  const int held = static_cast<int>(Global::account->Account->OP1ptRecoveryPoint);
  const int drive = Global::player->CurrentEXDP(),
            needed = static_cast<int>(Global::quest->GetCurrentConsumeDriveValue());
  // Only a quest can leave the player short; opened from the gauge, the quest's need plays no part
  // in the number suggested.
  const bool isGauge = useCase == OPRecoveryPassUseCase::OPGauge, isShort = !isGauge && drive < needed;
  auto dialog = New<DialogManager::ChooseOP1ptRecoveryPass>();
  dialog->Title = GetString_UI("acshop_dialog_t_37");
  dialog->Message = GetString_UI(isGauge ? "acshop_dialog_b_43" : "acshop_dialog_b_37",
                                 {{"<%consume_exdrive>", needed},
                                  {"<%current_exdrive>", ACShopDialog::Held(ToText(drive), !isShort)},
                                  {"<%current_oprecovery_pass_mini>", held}});
  dialog->LabelCaption = GetString_UI("acshop_use_count");
  dialog->YesButtonCaption = GetString_UI("acshop_oprecovery_decide_btn");
  dialog->NoButtonCaption = GetString_UI("acshop_oprecovery_back_btn");
  // The caller has made sure that the drive is below Most, so the difference is positive. With 990
  // points and 40 passes, min(9, 40) allows 9.
  dialog->MaxUseNum = std::min(Most - drive, held);
  // With 3 points, 5 needed and 10 passes held, 2 are suggested; with a single pass, 1. When
  // nothing is missing the caller's default is used, within the same limit.
  dialog->UseNum = std::min(isShort ? needed - drive : defaultUseNum, dialog->MaxUseNum);
  return dialog;
}
}  // namespace

TaskOf<bool> ConsumeItemUtil::CoPurchaseChargedOPRecoveryPoint(OPRecoveryPassUseCase useCase, PurchaseScene scene,
                                                               Product product, int defaultUseNum) {
  // Going back from the number window starts another round, which checks the cap again and
  // rebuilds the first window from the current state.
  for (;;) {
    if (Global::player->CurrentEXDP() >= Most) {
      co_await Ask(ACShopDialog::Notice("35"));
      co_return false;
    }
    const std::string way = co_await Ask(ChooseWay(useCase));
    // Both buttons mean a full recovery. The passes held, not the button, decide the payment: a
    // pass if there is one, else premium currency after a further question.
    if (way == "UIDialogUseFullRecoveryPass" || way == "UIDialogUseFullRecoveryiAC") {
      if (Global::account->Account->OPRecoveryPoint > 0) co_return co_await CoRecoverAll(scene, false);
      co_return co_await CoRecoverForAC(scene, product);
    }
    if (way != "UIDialogUse1ptRecoveryPass") co_return false;
    const auto count = ChooseCount(useCase, defaultUseNum);
    // The window object is kept because the chosen number is read from it after it has closed.
    if (co_await Ask(count) == "UIDialogYesButton") co_return co_await CoRecoverSome(scene, count->UseNum);
    // Whoever comes back finds 1 suggested instead of the caller's number, unless points are
    // missing for a quest.
    defaultUseNum = 1;
  }
}

// Skips the choice of a way, so passes are never used here. The limit is also stricter: with 10 of
// 10 points this refuses, while the choice above would go on up to 999.
TaskOf<bool> ConsumeItemUtil::CoPurchaseChargedOPRecoveryDirect(PurchaseScene scene, Product product) {
  if (Global::player->CurrentEXDP() < Global::player->PointMaximum.EXDP)
    co_return co_await CoRecoverForAC(scene, product);
  co_await Ask(ACShopDialog::Notice("35"));
  co_return false;
}
