/*
 * Brings the account's balances from server replies into the global state and then sends
 * "ReloadBarMoney" to the scene. UpdateAccountInfo takes the single values that a purchase reply
 * flags as new, while CoRefreshBalances asks for the lobby's information and copies the balances
 * out of it.
 */
#include "scenes/lobby/purchase/balances.hpp"

#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "framework/scene/scene.hpp"
#include "net/calls/lobby.hpp"
#include "net/comm_handler.hpp"
#include "scenes/lobby/top/lobby_news.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"
#include "state/global_system.hpp"

using Parameter::Account::AccountInfo;

void UpdateAccountInfo(uint8_t bAC, uint8_t bCommonAC, uint8_t bFUN, uint8_t bPlumkin, int AC, int CommonAC, int fun,
                       int Plumkin) {
  const auto check = [](bool isTaken, const char* text) {
    SystemError::IsCheck(isTaken, SystemErrorCode::CODE_0025, text, true);
  };
  if (bAC == 1) check(Wallet::Set(PURCHASE_CHARGE_ITEM_TYPE::AC, AC), "ac < 0");
  if (bCommonAC == 1) {
    check(CommonAC >= 0, "commonAc < 0");
    // The sign is tested before the cast, because -1 would otherwise become 4294967295 pieces of
    // currency.
    if (CommonAC >= 0) Global::account->Account->commonAc = static_cast<uint32_t>(CommonAC);
  }
  if (bFUN == 1) check(Wallet::Set(PURCHASE_CHARGE_ITEM_TYPE::FUN, fun), "fun < 0");
  if (bPlumkin == 1) check(Wallet::Set(PURCHASE_CHARGE_ITEM_TYPE::PLUMKINCOIN, Plumkin), "plumkinCoin < 0");
  Scene::Message("ReloadBarMoney");
}

Task CoRefreshBalances() {
  auto call = Api::GetLobbyInfo(Global::player->Personal.CharacterNO);
  call.road.isOptional = true;
  const auto [result, lobby] = co_await Global::comm->CoCall(std::move(call));
  if (result.ID != 0) {
    Global::system->IsGetCharaInfo = true;  // the lobby's next visit tries again
    co_return;
  }
  const auto fresh = AccountSerializer::AccountInformation::SetupParameterAccount(*lobby, 0);
  // Only the listed members are copied into the live account, so others, such as premiumTime, keep
  // their values. A new kind of balance has to be added here to be refreshed as well.
  for (auto balance : {&AccountInfo::ac, &AccountInfo::commonAc, &AccountInfo::corvanthAc, &AccountInfo::xsAc,
                       &AccountInfo::fun, &AccountInfo::plumkinCoin, &AccountInfo::OPRecoveryPoint,
                       &AccountInfo::OP1ptRecoveryPoint, &AccountInfo::ActionRecoveryPoint,
                       &AccountInfo::RizazOzev_veltrane, &AccountInfo::MyShopTicket, &AccountInfo::GachaPoint})
    (*Global::account->Account).*balance = (*fresh).*balance;
  KeepUntoldNews(*lobby);
  Scene::Message("ReloadBarMoney");
}
