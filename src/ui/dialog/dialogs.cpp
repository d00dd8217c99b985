/*
 * Gathers the registrations of all groups of dialogs in one call. A new group needs its header
 * here and its call in RegisterDialogs.
 */
#include "ui/dialog/dialogs.hpp"

#include "ui/dialog/battle_dialogs.hpp"
#include "ui/dialog/builtin_text.hpp"
#include "ui/dialog/friend_dialogs.hpp"
#include "ui/dialog/item_dialogs.hpp"
#include "ui/dialog/lab_dialogs.hpp"
#include "ui/dialog/login_bonus_dialog.hpp"
#include "ui/dialog/message_dialogs.hpp"
#include "ui/dialog/number_dialogs.hpp"
#include "ui/dialog/payment_dialogs.hpp"
#include "ui/dialog/progress_dialogs.hpp"
#include "ui/dialog/quest_reward_dialog.hpp"
#include "ui/dialog/sale_dialogs.hpp"
#include "ui/dialog/scratch_dialogs.hpp"
#include "ui/dialog/search_dialogs.hpp"
#include "ui/dialog/story_event_dialog.hpp"
#include "ui/dialog/survival_result_dialog.hpp"
#include "ui/dialog/tower_dialogs.hpp"
#include "ui/dialog/tutorial_dialogs.hpp"
#include "ui/dialog/web_dialogs.hpp"

// Has to run before the first dialog is opened: DialogWindowBase::Make finds a window only through
// the table that registration fills. For a kind that is left out it logs an error and returns
// null, so the gap shows only when that dialog is opened.
void RegisterDialogs() {
  RegisterBuiltinTexts();
  RegisterMessageDialogs();
  RegisterItemDialogs();
  RegisterFriendDialogs();
  RegisterLoginBonusDialog();
  RegisterNumberDialogs();
  RegisterPaymentDialogs();
  RegisterBattleDialogs();
  RegisterWebDialogs();
  RegisterProgressDialogs();
  RegisterSaleDialogs();
  RegisterScratchDialogs();
  RegisterStoryEventDialog();
  RegisterSurvivalResultDialog();
  RegisterTowerDialogs();
  RegisterLabDialogs();
  RegisterQuestRewardDialog();
  RegisterTutorialDialogs();
  RegisterSearchDialogs();
}
