#pragma once
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>

#include "base/format.hpp"
#include "ui/dialog/message_dialogs.hpp"
#include "ui/dialog/payment_dialogs.hpp"

struct ACShopItemUIParameter;

// The dialogs of the premium shop. Its texts go by number: "12" has the title "acshop_dialog_t_12" and the text
// "acshop_dialog_b_12".
namespace ACShopDialog {
using Dialog = Ref<DialogManager::FlexHeight>;
using Places = std::initializer_list<std::pair<std::string_view, FormatArgument>>;

Dialog Notice(const std::string& number, Places places = {});
Dialog Question(const std::string& number);
// Whether to pay premium currency for the product.
Dialog ConfirmPrice(const std::string& titleKey, const std::string& textKey, const ACShopItemUIParameter& product,
                    Places places = {});
Dialog ConfirmACCharge(const ACShopItemUIParameter& product);  // that is missing for it

// Fills a text's places for prices and names of the product, for what the player has of the currency, and others.
std::string WithPrice(std::string text, const ACShopItemUIParameter& product, Places places = {});
std::string PriceTextKey(const std::string& textKey);        // accounts of the maker's service have texts of their own
std::string Held(const std::string& amount, bool isEnough);  // red when it isn't

Dialog OPRecoveryPassUseSuccess(bool showStandbyReset, bool isAC);  // extra drive has come back, and what that does
Dialog OPRecoveryPassBuffList();  // what it still does, for screens that want to tell: none does yet

// Until when the player has premium status, or that he hasn't.
std::string PremiumStatus();
// The use of a ticket for it.
Ref<DialogManager::UsePremium> ConfirmUsePremium(int days, int ticketNum);
Ref<DialogManager::UsePremium> UsePremiumFail();
Ref<DialogManager::UsePremium> UsePremiumSuccess(int days, DateTime end);
}  // namespace ACShopDialog
