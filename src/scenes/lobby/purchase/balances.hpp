#pragma once
#include <cstdint>

#include "definitions/charged_item.hpp"
#include "engine/task.hpp"
#include "state/wallet.hpp"

// Keeps what a reply tells of the account's balances. Each is new when its flag is 1.
void UpdateAccountInfo(uint8_t bAC, uint8_t bCommonAC, uint8_t bFUN, uint8_t bPlumkin, int AC, int CommonAC, int fun,
                       int Plumkin);

// Of a reply to a purchase in the premium shop.
template <class Reply>
void TakeBalances(const Reply& reply) {
  if constexpr (requires { reply.UpdateEnableACPoint; }) {  // of a meal for a pet or darker blast
    UpdateAccountInfo(reply.UpdateEnableACPoint, reply.UpdateEnableCommonACPoint, reply.UpdateEnableFUNPoint, 0,
                      reply.UpdateACPoint, reply.UpdateCommonACPoint, reply.UpdateFUNPoint, 0);
  } else {
    UpdateAccountInfo(reply.updateEnableACPoint, reply.updateEnableCommonACPoint, reply.updateEnableFUNPoint,
                      reply.updateEnablePhotonGem, reply.updateACPoint, reply.updateCommonACPoint, reply.updateFUNPoint,
                      reply.updatePhotonGem);
    if (reply.updateEnableChargePoint != 1) return;
    Wallet::Set(PURCHASE_CHARGE_ITEM_TYPE::OPRECOVERYPOINT, reply.updateOprationRecoveryPoint);
    Wallet::Set(PURCHASE_CHARGE_ITEM_TYPE::APRECOVERYPOINT, reply.updateActionRecoveryPoint);
    Wallet::Set(PURCHASE_CHARGE_ITEM_TYPE::RIZAZOZEVPOINT, reply.updateRizazOzevPoint);
    if constexpr (requires { reply.updateMyshopTicket; })
      Wallet::Set(PURCHASE_CHARGE_ITEM_TYPE::MYSHOPTICKET, reply.updateMyshopTicket);
  }
}

// Fetches them anew when nobody knows what has become of a purchase.
Task CoRefreshBalances();
