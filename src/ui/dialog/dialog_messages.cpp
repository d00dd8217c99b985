// What the dialogs do with the player's presses.
#include <string_view>
#include <unordered_map>

#include "base/number.hpp"
#include "definitions/global.hpp"
#include "model/item/master_no.hpp"
#include "resources/main_audio.hpp"
#include "ui/dialog/dialog_manager.hpp"
#include "ui/dialog/dialog_pattern.hpp"
#include "ui/dialog/dialog_window.hpp"

namespace {
using Pattern = DialogManager::BasePattern;

// Ties a message to one of the pattern's callbacks. The pointer to member names the field and not
// the function in it, so one table serves whichever pattern is current.
struct Route {
  Pattern::Action Pattern::*action;
  // An entry that names only a callback closes the dialog. UIDLCancelButton and
  // UIDialogCloseButton both run OnCloseCallback, but after the first CallMessage leaves the
  // dialog open, and closing it is up to the callback.
  bool closes = true;
};

const Route* FindRoute(std::string_view message) {
  constexpr bool StaysOpen = false;
  // Built at the first call and not changed afterwards, so the pointers handed out stay valid. The
  // keys are views of string literals, which live as long as the program.
  static const std::unordered_map<std::string_view, Route> routes{
      {"UIDialogOpen", {&Pattern::OnDialogOpenCallback, StaysOpen}},
      {"UIDialogClose", {&Pattern::OnDialogCloseCallback, StaysOpen}},
      {"UIDialogYesButton", {&Pattern::OnYesCallback}},
      {"UIDialogNoButton", {&Pattern::OnNoCallback}},
      {"UIDialogCloseButton", {&Pattern::OnCloseCallback}},
      {"UIDialogBackButton", {&Pattern::OnCloseCallback}},
      {"UIDialogOkButton", {&Pattern::OnOkCallback}},
      {"UIDialogOK2Button", {&Pattern::OnOK2Callback}},
      {"UIDialogReturnButton", {&Pattern::OnReturnCallback}},
      {"UIDialogRegisterButton", {&Pattern::OnRegisterCallback}},
      {"UIDialogExpandButton", {&Pattern::OnExpandCallback}},
      {"UIDialogLabButton", {&Pattern::OnLabCallback}},
      {"UIDialogShopButton", {&Pattern::OnShopCallback}},
      {"UIDialogDepotExpandButton", {&Pattern::OnDepotExpandCallback}},
      {"UIDialogFirstButton", {&Pattern::OnFirstCallback}},
      {"UIDialogSecondButton", {&Pattern::OnSecondCallback}},
      {"UIDialogThirdButton", {&Pattern::OnThirdCallback}},
      {"UIDialogGaugeFull", {&Pattern::OnProgressGaugeFullCallback, StaysOpen}},
      {"UIDialogGaugeEmpty", {&Pattern::OnProgressGaugeEmptyCallback, StaysOpen}},
      {"UIGuideBGCollision", {&Pattern::OnProgressClickCallback, StaysOpen}},
      {"UITutorialGuideCollision", {&Pattern::OnTutorialCallback, StaysOpen}},
      {"UIMiravelBalloonCollision", {&Pattern::OnMiravelCallback, StaysOpen}},
      {"UIMiravelImageCollision", {&Pattern::OnMiravelCallback, StaysOpen}},
      {"UIDortanImageCollision", {&Pattern::OnDortanCallback, StaysOpen}},
      {"UIGetCollision", {&Pattern::OnCloseCallback}},
      {"UILoginBonusCollision", {&Pattern::OnLoginBonusCallback, StaysOpen}},
      {"UIDialogFukkatsuButton", {&Pattern::OnFukkatsuCallback}},
      {"UIDialogRetireButton", {&Pattern::OnRetireCallback}},
      {"UIQuestRetireButton", {&Pattern::OnQuestRetireButtonCallback}},
      {"UIOptionSettingButton", {&Pattern::OnOptionButtonCallback}},
      {"UIAutoRematchButton", {&Pattern::OnAutoRematchButtonCallback}},
      {"UIDialogPlumkinCoinButton", {&Pattern::OnUsePlumkinCoinCallback}},
      {"UIDialogRizazOzevButton", {&Pattern::OnUseRizazOzevCallback}},
      {"UIDialogACButton", {&Pattern::OnUseACCallback}},
      {"UIDialogMyShopTicketButton", {&Pattern::OnUseMyShopTicketCallback}},
      {"UIDialogPremiumYesButton", {&Pattern::OnUsePremiumYesCallback}},
      {"UIDialogPremiumNoButton", {&Pattern::OnUsePremiumNoCallback}},
      {"UIDialogACChargeButton", {&Pattern::OnACChargeButtonCallback}},
      {"UIDialogUseFullRecoveryPass", {&Pattern::OnUseOPFullRecoverPassCallback}},
      {"UIDialogUseFullRecoveryiAC", {&Pattern::OnUseOPFullRecoverPassCallback}},
      {"UIDialogUse1ptRecoveryPass", {&Pattern::OnUseOP1ptRecoverPassCallback}},
      {"UIDialogDLItemIconButton", {&Pattern::OnDLItemIconCallback}},
      {"UIDialogDLCharaDataButton", {&Pattern::OnDLCharaDataCallback}},
      {"UIDialogDLAllButton", {&Pattern::OnDLAllCallback}},
      {"UIDLCancelButton", {&Pattern::OnCloseCallback, StaysOpen}},
      {"UIDialogPetRecoveryButton", {&Pattern::OnPetRecoveryCallback}},
      {"UIDialogCollectSearchtRetryButton", {&Pattern::OnCollectSearchtRetryCallback}},
      {"UIDialogPickupYesButton", {&Pattern::OnPickupScratchYesCallback}},
      {"UIDialogPickupNoButton", {&Pattern::OnPickupScratchNoCallback}},
      {"UIDialogPickupGoToResetButton", {&Pattern::OnPickupScratchGoToResetCallback}},
      {"UIDialogPickupFixButton", {&Pattern::OnPickupScratchYesCallback}},
      {"UIDialogPickupBackButton", {&Pattern::OnPickupScratchNoCallback}},
  };
  auto found = routes.find(message);
  return found == routes.end() ? nullptr : &found->second;
}

// From "ItemIcon_01" or, after a long press, "ItemIcon_01_@Long": 0. -1 for other messages.
int IconOf(std::string_view message) {
  // The 0 belongs to the prefix: "ItemIcon_07" leaves "7" and gives 6, while "ItemIcon_10" does
  // not match and gives -1.
  constexpr std::string_view prefix = "ItemIcon_0", longPress = "_@Long";
  if (!message.starts_with(prefix)) return -1;
  message.remove_prefix(prefix.size());
  if (message.ends_with(longPress)) message.remove_suffix(longPress.size());
  // The names count from 1, the places in the list from 0. A rest that cannot be parsed becomes 0
  // and so gives -1, like a message that is no icon.
  return TryParse<int>(message).value_or(0) - 1;
}

// A touch on an icon of another kind is not answered: CallMessage goes on to the routes, finds
// none for it and returns false.
bool HasDetails(int64_t masterNo) {
  using enum Definition::Item::KindID;
  auto kind = ItemSerializer::MasterNO::LongToMasterNO(masterNo).Kind;
  return kind == Weapon || kind == Addon || kind == Chip;
}
}  // namespace

// The window hears the message first; then come the legal notice, the icons and the routes. The
// pattern is held by a Ref of its own, so it and the callback taken from it outlast an action that
// puts another pattern in dialog_.
bool DialogManager::CallMessage(const std::string& message, const Any& parameter) {
  // When a dialog has closed, the next one may have been opened already.
  const Ref<BasePattern> pattern = message == "UIDialogClose" ? closed_ : dialog_.pattern;
  if (!pattern) return false;
  if (dialog_.window) dialog_.window->OnMessage(message, parameter);
  if (message == "UIDialogCloseButton") Global::mainAudio->System_InterfaceCancel();
  if (message == "SCCButton_UseAC") {
    if (isOpen_ && !dialog_.isMoving) {
      // Only a pattern that already holds an answer gets the new one. Elsewhere it must stay
      // unset, because a set answer makes the code below accept buttons without an action.
      if (pattern->answer) pattern->answer = message;
      Run(CoShowLegalNotice());
    }
    // The press counts as answered even when the dialog is moving or gone and nothing has been
    // started.
    return true;
  }
  // The tests depend on their order: ItemAt is asked only for a real icon, not for -1.
  // "ItemIcon_02" passes 1 to ItemAt and to the callback.
  if (const int icon = IconOf(message); icon >= 0 && HasDetails(pattern->ItemAt(icon))) {
    if (pattern->OnRewardDetailInfoCallback) pattern->OnRewardDetailInfoCallback(icon);
    return pattern->OnRewardDetailInfoCallback != nullptr;
  }

  const Route* route = FindRoute(message);
  if (!route) return false;
  const auto& action = (*pattern).*route->action;
  // After FreeScreen this is false, so a closing button with neither an action nor a waiting
  // answer is reported as not answered.
  const bool isWayOut = route->closes && HoldsTouch();  // also when nobody has given the button an action
  if (!action && !pattern->answer && !isWayOut) return false;
  // A late press on a button of a closed dialog is refused here. Messages that leave the dialog
  // open skip the test, so UIDialogClose can still reach the callback of closed_.
  if (route->closes && !isOpen_) return false;
  if (route->closes && dialog_.isMoving) return true;  // one answer is enough
  // Set before the action and Close run, so that both find the answer in place. The action in turn
  // runs while the dialog is still open.
  if (route->closes && pattern->answer) pattern->answer = message;
  if (action) action();
  if (route->closes) Close();
  return true;
}
