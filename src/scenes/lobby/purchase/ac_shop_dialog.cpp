/*
 * Builds the dialogs and texts of the shop for premium currency, recovery passes and premium days.
 * The functions only compose and return a dialog; showing it and acting on the answer is left to
 * the caller. Texts come from the database by key, and their placeholders are replaced with values
 * from the global account and player at the moment of the call. A dialog therefore has to be made
 * after the state has been updated, and made anew when a balance or a bonus changes.
 */
#include "scenes/lobby/purchase/ac_shop_dialog.hpp"

#include <algorithm>

#include "base/text.hpp"
#include "content/text_database.hpp"
#include "definitions/charged_item.hpp"
#include "definitions/global.hpp"
#include "scenes/lobby/purchase/ac_shop_item_ui_parameter.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"
#include "ui/dialog/ask.hpp"
#include "ui/quick_menu.hpp"

using ACShopDialog::Dialog;
using ACShopDialog::Places;
using Contents::Text::Database::GetString_UI;
using Parameter::Player::BuffParameter;

namespace {
// A dialog's number completes both keys: "18" leads to acshop_dialog_t_18 for the title and
// acshop_dialog_b_18 for the message.
constexpr const char *TitleKey = "acshop_dialog_t_", *TextKey = "acshop_dialog_b_";
constexpr int MostPremiumDays = 180;

std::string Fill(std::string text, Places places) {
  // Places are replaced one after the other in the given order, so a value that itself contains a
  // later placeholder has that replaced too.
  for (auto& [place, value] : places) text = Replace(std::move(text), place, FormatValue(value, ""));
  return text;
}

Dialog MakeDialog(const std::string& titleKey, std::string text, DialogManager::ButtonID buttons) {
  auto dialog = New<DialogManager::FlexHeight>();
  dialog->Title = GetString_UI(titleKey);
  dialog->Message = std::move(text);
  dialog->ButtonID = buttons;
  return dialog;
}

std::string Number(int64_t number) { return Format("{0:N0}", number); }

std::string PremiumEnd(DateTime end) {
  return GetString_UI("menu_charainfo_premium_term", {{"<%year>", end.ToText("yyyy")},
                                                      {"<%month>", end.ToText("MM")},
                                                      {"<%day>", end.ToText("dd")},
                                                      {"<%hour>", end.ToText("HH")},
                                                      {"<%minute>", end.ToText("mm")}});
}

Ref<DialogManager::UsePremium> PremiumDialog(DialogManager::UsePremium::DialogType type, const std::string& number,
                                             Places places) {
  auto dialog = New<DialogManager::UsePremium>();
  dialog->type = type;
  dialog->Title = GetString_UI(TitleKey + number);
  // The limit of 180 days is filled in here for all three premium dialogs, so callers don't pass
  // it.
  dialog->Message = Replace(Fill(GetString_UI(TextKey + number), places), "<%max_days>", ToText(MostPremiumDays));
  return dialog;
}

// Two master numbers count as a recovery pass; other buffs of the player are kept out of these
// dialogs by this test.
bool IsOPRecovery(const BuffParameter& buff) {
  return buff.masterno == PURCHASE_CHARGE_ITEM_TYPE::OPRECOVERYPOINT ||
         buff.masterno == PURCHASE_CHARGE_ITEM_TYPE::OPRECOVERY;
}

constexpr const char* DatePattern = "MM/dd HH:mm";

// The texts of a family go by the bonus they tell about.
std::string BonusText(const std::string& family, const BuffParameter& buff,
                      std::string_view datePattern = DatePattern) {
  const int id = static_cast<int>(buff.buffId);
  // Only ids 1 to 4 have a text: id 3 in the family acshop_oprecovery_pass_buff_ leads to
  // acshop_oprecovery_pass_buff_03. Others give an empty text without a line break, which
  // NewBonuses relies on to see whether anything was told.
  if (id < 1 || id > 4) return "";
  return GetString_UI(family + "0" + ToText(id), {{"<%rate>", ToText(buff.buffParam)},
                                                  {"<%finish_datetime>", buff.buffFinishDate.ToText(datePattern)}}) +
         "\n";
}

// What the latest recovery has given or extended.
std::string NewBonuses() {
  enum { Untouched, Extended, Granted };
  const int count = Global::player->GetOPRecoveryBonusNum();
  // 200 points for each bonus counted: 3 give 600.
  const std::string points = ToText(200 * count);
  // Needs both the running quest in the quick menu and the flag of the account.
  const bool isSurvival =
      Global::quickMenu->uiParameter.isSurvivalQuest && Global::account->Account->survivalEventFlag == 1;
  // Becomes true once an extended bonus has been told with the text that also covers the survival
  // event, so that the event isn't told twice.
  bool isSurvivalTold = false;
  DateTime latest = DateTime::Now();
  std::string text;
  for (auto& buff : Global::player->BuffList) {
    // Buffs that the latest recovery didn't touch are left out here, whereas
    // OPRecoveryPassBuffList shows them.
    if (!IsOPRecovery(buff) || buff.buffLatestFlag == Untouched) continue;
    // Starting from the present, this ends as the latest finish among the touched buffs, and it
    // counts those without a text too.
    latest = std::max(latest, buff.buffFinishDate);
    // A granted bonus uses the plain family, an extended one the update family below, which can
    // also name the points.
    if (buff.buffLatestFlag == Granted) text += BonusText("acshop_oprecovery_pass_buff_", buff);
    if (buff.buffLatestFlag != Extended) continue;
    std::string bonus = BonusText(
        isSurvival ? "acshop_oprecovery_pass_buff_update_and_survival_" : "acshop_oprecovery_pass_buff_update_", buff);
    isSurvivalTold |= isSurvival && !bonus.empty();
    text += Replace(std::move(bonus), "<%point>", points);
  }
  // The event gets a line of its own if no extended bonus has carried it, for example when all
  // were newly granted. Without any counted bonus there is none.
  if (isSurvival && !isSurvivalTold && count > 0)
    text += GetString_UI(count == 1 ? "acshop_oprecovery_pass_buff_06" : "acshop_oprecovery_pass_buff_update_06",
                         {{"<% point>", points}, {"<% finish_datetime>", latest.ToText(DatePattern)}}) +
            "\n";
  return text;
}

Dialog BonusDialog(const std::string& title, const std::string& bonuses) {
  return MakeDialog(title, GetString_UI("acshop_dialog_b_31", {{"<%oprecovery_pass_use_bonus>", bonuses}}),
                    DialogManager::ButtonID::Close);
}
}  // namespace

Dialog ACShopDialog::Notice(const std::string& number, Places places) {
  return MakeDialog(TitleKey + number, Fill(GetString_UI(TextKey + number), places), DialogManager::ButtonID::Close);
}

Dialog ACShopDialog::Question(const std::string& number) {
  return MakeDialog(TitleKey + number, GetString_UI(TextKey + number), DialogManager::ButtonID::YesNo);
}

std::string ACShopDialog::Held(const std::string& amount, bool isEnough) {
  return isEnough ? amount : "<color=red>" + amount + "</color>";
}

std::string ACShopDialog::PriceTextKey(const std::string& textKey) {
  return Global::system->IsAccountKestromID() ? textKey + "_kestrom_id" : textKey;
}

std::string ACShopDialog::WithPrice(std::string text, const ACShopItemUIParameter& product, Places places) {
  const auto& account = *Global::account->Account;
  // The caller's places go first. One that uses the same placeholder as the price texts below
  // therefore wins, because nothing is left for them to replace.
  return Fill(Fill(std::move(text), places),
              {{"<%item_name>", product.item.ItemName},
               {"<%consume_AC>", Number(product.item.ACPrice)},
               {"<%current_AC>", Held(account.ACDisp(), account.ac >= product.item.ACPrice)}});
}

Dialog ACShopDialog::ConfirmPrice(const std::string& titleKey, const std::string& textKey,
                                  const ACShopItemUIParameter& product, Places places) {
  auto dialog = MakeDialog(titleKey, WithPrice(GetString_UI(PriceTextKey(textKey)), product, places),
                           DialogManager::ButtonID::YesNo);
  dialog->isSCCButtonActive = true;
  dialog->IsMinimum = product.isMinimum;
  return dialog;
}

Dialog ACShopDialog::ConfirmACCharge(const ACShopItemUIParameter& product) {
  // Takes the usual price dialog, with its balance and its isMinimum, and only switches
  // isSCCButtonActive off again.
  auto dialog = ConfirmPrice("acshop_dialog_t_08", "acshop_dialog_b_08", product);
  dialog->isSCCButtonActive = false;
  return dialog;
}

Dialog ACShopDialog::OPRecoveryPassUseSuccess(bool showStandbyReset, bool isAC) {
  std::string bonuses;
  // The note of attention appears with any buff in the list, even if NewBonuses finds nothing to
  // tell. With an empty list both are left out, and only the standby line may remain.
  if (!Global::player->BuffList.empty())
    bonuses = NewBonuses() + GetString_UI("acshop_oprecovery_pass_attention") + "\n";
  if (showStandbyReset) bonuses += GetString_UI("acshop_oprecovery_pass_buff_05");
  return BonusDialog(isAC ? "acshop_dialog_t_31_ac" : "acshop_dialog_t_31", bonuses);
}

Dialog ACShopDialog::OPRecoveryPassBuffList() {
  std::string bonuses;
  // Lists the recovery bonuses whatever their latest flag says, with year and seconds in their
  // dates. Without one, the dialog still opens, with an empty part in its text.
  for (auto& buff : Global::player->BuffList)
    if (IsOPRecovery(buff)) bonuses += BonusText("acshop_oprecovery_pass_buff_", buff, "yyyy/MM/dd HH:mm:ss");
  return BonusDialog("acshop_dialog_t_31", bonuses);
}

std::string ACShopDialog::PremiumStatus() {
  const auto& account = *Global::account->Account;
  // Four cases: active without a known end, active with its end, expired in red, and never used. A
  // premiumTime of 0 means the first or the last of them, depending on isPremium, so this test has
  // to precede the one for the date.
  if (account.isPremium && account.premiumTime == 0) return GetString_UI("期限を取得できませんでした。");
  if (account.isPremium) return PremiumEnd(account.PremiumDateTime());
  return account.premiumTime != 0 ? Held(GetString_UI("menu_charainfo_premium_expired"), false)
                                  : GetString_UI("menu_charainfo_premium_unused");
}

Ref<DialogManager::UsePremium> ACShopDialog::ConfirmUsePremium(int days, int ticketNum) {
  // The place of the expiration date takes the whole status, so it may also say that premium has
  // expired or was never used.
  return PremiumDialog(DialogManager::UsePremium::DialogType::Confirm, "09",
                       {{"<%days>", days},
                        {"<%item_name>", Format(GetString_UI("プレミアムセット{0}日"), days)},
                        {"<%current_num>", ticketNum},
                        {"<%expiration_date>", PremiumStatus()}});
}

Ref<DialogManager::UsePremium> ACShopDialog::UsePremiumFail() {
  const auto& account = *Global::account->Account;
  // Unlike PremiumStatus, this doesn't look at isPremium: an end that has passed is still shown as
  // a date, and not in red.
  const std::string end =
      account.premiumTime != 0 ? PremiumEnd(account.PremiumDateTime()) : GetString_UI("menu_charainfo_premium_unused");
  return PremiumDialog(DialogManager::UsePremium::DialogType::Fail, "10", {{"<%expiration_date>", end}});
}

// The end comes from the caller and not from the account, so the dialog doesn't depend on the
// account having been updated.
Ref<DialogManager::UsePremium> ACShopDialog::UsePremiumSuccess(int days, DateTime end) {
  return PremiumDialog(DialogManager::UsePremium::DialogType::Success, "11",
                       {{"<%days>", days}, {"<%expiration_date>", PremiumEnd(end)}});
}
