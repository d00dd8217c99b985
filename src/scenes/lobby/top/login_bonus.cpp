/*
 * Fetches the login bonus, spreads it over the global account, quest and player state, and shows
 * the player what has come. IsLoginBonusDue says whether it is time; CoTellLoginBonus then calls
 * the server, has Take store the reply, shows the limited bonuses and at last the card with the
 * day's gifts. The session remembers a call that has failed, so that it isn't due again before the
 * next login. The amounts of the day pass from Take to the dialog through the account and are set
 * to zero once they have been shown.
 */
#include "scenes/lobby/top/login_bonus.hpp"

#include <algorithm>

#include "base/format.hpp"
#include "content/text_database.hpp"
#include "definitions/global.hpp"
#include "framework/scene/interlude.hpp"
#include "model/item/inventory.hpp"
#include "model/item/master_no.hpp"
#include "net/calls/lobby.hpp"
#include "net/messages/login_bonus.hpp"
#include "scenes/lobby/top/character_info.hpp"
#include "scenes/lobby/top/limited_login_bonus.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_quest.hpp"
#include "state/global_system.hpp"
#include "state/session.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/dialog/login_bonus_dialog.hpp"

using Contents::Text::Database::GetString_UI;
using Tarvex::Common::O::LoginBonus::LoginBonusInfo;

namespace {
constexpr std::size_t Steps = 6;  // of the card

void Take(const LoginBonusInfo& bonus) {
  auto& account = *Global::account->Account;
  auto& player = *Global::player;
  const auto& gifts = bonus.kestromIdLoginBonusInfo;
  const bool hasSecond = gifts.size() > 1;
  // Six zeros in place of the second gift's lists, which so keep their length when there is just
  // one gift or none.
  const std::vector<int32_t> nothing(Steps);
  account.newAcceptBoxNum = bonus.acceptBoxNum;
  // The orders' count is added only when the reply names no box content: 0 with a count of 2 gives
  // 2, but 3 with a count of 2 stays 3. The order state may be missing.
  if (bonus.dailyOrderState && bonus.dailyOrderState->getCount > 0 && bonus.acceptBoxNum == 0)
    account.newAcceptBoxNum += static_cast<uint32_t>(bonus.dailyOrderState->getCount);
  account.loginBonusListPlumkinMedal = bonus.loginBonusListPlumkinMedal;
  account.loginBonusListCorran = bonus.loginBonusListCorran;
  account.loginBonusListFun = bonus.loginBonusListFun;
  account.loginBonusComplete = bonus.loginBonusComplete;
  account.loginBonusCompletePlumkinMedal = bonus.loginBonusCompletePlumkinMedal;
  account.loginBonusListExpTicket = bonus.kestromIdLoginBonusTicket;
  account.kestromIdLoginBonusComplete = bonus.kestromIdLoginBonusComplete;
  account.kestromIdLoginBonusCompleteExpTicket = bonus.kestromIdLoginBonusCompleteExpTicket;
  account.kestromIdLoginBonusCompleteSGTicket = bonus.kestromIdLoginBonusCompleteSGTicket;
  account.kestromIdLoginBonusCompleteGenePudding = bonus.kestromIdLoginBonusCompleteGenePudding;
  // The first gift names the tickets; without gifts a general text does. The second one, if there
  // is one, names the other kind.
  account.loginBonusListTicketName = gifts.empty() ? GetString_UI("経験値獲得") : gifts[0].name;
  account.loginBonusListSGTicketName = hasSecond ? gifts[1].name : "";
  account.loginBonusListSGTicket = hasSecond ? bonus.kestromIdLoginBonusSGTicket : nothing;
  account.kestromIdLoginBonusGenePudding = hasSecond ? bonus.kestromIdLoginBonusGenePudding : nothing;
  account.fun = bonus.fun;
  account.plumkinCoin = bonus.plumkinMedal;
  account.userLoginDays = bonus.userLoginDays;
  account.charaLoginDays = bonus.charaLoginDays;
  account.loginFunPoint = bonus.loginFunPoint;
  account.loginPlumkinCoin = bonus.loginPhotonGem;
  account.loginCorran = bonus.loginCorran;
  Global::quest->loginBonusCorranAcceptBox = bonus.isLoginBonusAcceptBox != 0;
  Global::quest->kestromIdLoginBonusAcceptBox = bonus.kestromIdLoginBonusAcceptBox != 0;
  // Unlike fun and medals, which are assigned as totals above, this is just the amount that was
  // given, so it is added. It is in the player's hands only if it didn't go to the box. Each class
  // has its own copy of the balance, and all have to follow.
  if (bonus.isLoginBonusAcceptBox == 0) {
    player.Amass.Corran += static_cast<int64_t>(bonus.loginCorran);
    for (auto& amass : player.AmassForClass) amass.Corran += static_cast<int64_t>(bonus.loginCorran);
  }
  // AddParameter stands last in the condition because it changes the inventory: it is reached by
  // numbered items that stack. Those it accepts are marked as new.
  for (auto& gift : gifts)  // those in the delivery box have no number
    if (gift.itemno != 0 &&
        ItemSerializer::MasterNO::LongToMasterNO(gift.masterno).Kind == Definition::Item::KindID::Stack &&
        ItemSerializer::Inventory::AddParameter(*player.Equipment->Inventory, gift))
      player.NewItemNO.insert(gift.itemno);
}

// A line for each amount that isn't zero. Fun comes last, two empty lines below the others, or at
// the top if it is alone.
std::string Gifts() {
  const auto& account = *Global::account->Account;
  std::string text;
  if (account.loginCorran != 0)
    text += GetString_UI("loginbonus_corran", {{"<%corran>", ToText(account.loginCorran)}}) + "\n";
  if (account.loginPlumkinCoin != 0)
    text += GetString_UI("loginbonus_plumkincoin", {{"<%plumkin>", Format("{0:N0}", account.loginPlumkinCoin)}}) + "\n";
  if (account.loginFunPoint == 0) return text;
  if (!text.empty()) text += "\n\n";
  return text + GetString_UI("loginbonus_fun", {{"<%fun>", account.loginFunPoint}});
}

struct PutOff {  // until the next login
  bool isBonus = false;
};

// Older versions have left the day's gifts in the save file. Only what its lists hold is still of use.
void ForgetStoredGifts() {
  auto& save = Global::system->UserData;
  const auto stored = save.LoadLoginBonus();
  // Without a stored bonus the save file isn't written at all.
  if (!stored) return;
  // The fields that aren't named here get their defaults, and that is how the day's gifts
  // disappear.
  save.StoreLoginBonus({.funList = stored->funList,
                        .corranList = stored->corranList,
                        .plumkinMedalList = stored->plumkinMedalList,
                        .expTicketList = stored->expTicketList,
                        .sgTicketList = stored->sgTicketList,
                        .kestromIdCompleteSGTicket = stored->kestromIdCompleteSGTicket});
  save.Save();
}
}  // namespace

bool IsLoginBonusPutOff() { return Global::session->Get<PutOff>().isBonus; }

bool IsLoginBonusDue() {
  return Global::system->IsTutorialOver() && Global::account->Account->isLoginBonusable && !IsLoginBonusPutOff();
}

Task CoTellLoginBonus() {
  Global::session->Get<PutOff>().isBonus = true;  // also if the player is gone before he has read why
  const auto reply = co_await CoCallIfPossible(Api::GetLoginBonus(Global::system->CharaNO));
  // Done before the reply is checked, so the bonus isn't due any more even after a failed call.
  // PutOff also stays set then, and holds if the account is later told again that a bonus is
  // waiting.
  Global::account->Account->isLoginBonusable = false;
  if (!reply) co_return;
  Global::session->Get<PutOff>().isBonus = false;
  // Has to come before the amounts are read below. A reply without this part leaves the account as
  // it was.
  if (reply->loginBonus) Take(*reply->loginBonus);
  for (auto& limited : reply->limitedLoginBonus) co_await CoShowLimitedLoginBonus(limited);
  InterludeBase::Screen()->DisableUI();  // there may be more to tell

  auto& account = *Global::account->Account;
  if (account.loginCorran != 0 || account.loginPlumkinCoin != 0 || account.loginFunPoint != 0) {
    ForgetStoredGifts();
    constexpr int days = 5;  // on a card
    // Counts from the end of an empty card, so that days from 1 on start at page 1. Day 1 gives
    // place 5, stump 1 on page 1; day 5 gives 9, stump 5 on page 1; day 7 gives 11, stump 2 on
    // page 2. Day 0 or less gives 4, stump 5 on page 0, and nothing becomes negative.
    const int64_t place = std::max<int64_t>(account.charaLoginDays, 0) + days - 1;
    auto dialog = New<DialogManager::LoginBonus>();
    dialog->Title = GetString_UI("loginbonus_title");
    dialog->Message = Gifts();
    dialog->ButtonID = DialogManager::ButtonID::Close;
    dialog->premium = account.isPremium != 0;
    dialog->stumpDay = static_cast<int>(place % days) + 1;
    dialog->page = static_cast<int>(place / days);
    co_await Ask(dialog);
    // Shown once: if a later reply brings no bonus, the old amounts would otherwise open the
    // dialog again.
    account.loginFunPoint = account.loginPlumkinCoin = 0;
    account.loginCorran = 0;
  }
  // Reached with or without a dialog, but not after a failed call, which has returned above.
  Global::player->isQuestResultToQuestTop = GlobalPlayer::QuestResultPartern::None;
}
