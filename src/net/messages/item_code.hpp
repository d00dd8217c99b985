/*
 * Describes the answer to an item code: a result text, the changed balances and the items gained.
 * InputItemCodeResponse splits the gains in two, AddParams for balances and scratch tickets and
 * AddItems for items and mags. The balance record is used by the invitation responses as well, so
 * a change to it reaches them too.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "net/messages/companion.hpp"
#include "net/messages/item.hpp"
#include "net/messages/response.hpp"
#include "net/messages/scratch_ticket.hpp"
#include "records/fields.hpp"

namespace Tarvex::Common::O::Response {

struct InputItemCodeConfirmScratchTicketModel {
  bool isUpdate = false;
  int32_t rarity = 0;
  int64_t masterNo = 0;
  uint32_t num = 0;
  FIELDS(InputItemCodeConfirmScratchTicketModel, NoBase, isUpdate, rarity, masterNo, num)
};

// Changes of balances. Each value counts only when the flag before it is 1.
struct InputItemCodeResParamsModel {
  // The flag tells a real zero from a value that was not sent: with updateAC 1 and AC 0 the zero
  // counts, with updateAC 0 it is ignored.
  uint8_t updateAC = 0;
  uint32_t AC = 0;
  uint8_t updateCorran = 0;
  int64_t corran = 0;
  uint8_t updateFUN = 0;
  uint32_t FUN = 0;
  uint8_t updateCoin = 0;
  uint32_t coin = 0;  // Plumkin coins
  uint8_t updateOPRecoveryPoint = 0;
  uint32_t OPRecoveryPoint = 0;
  uint8_t updateAPRecoveryPoint = 0;
  uint32_t APRecoveryPoint = 0;
  uint8_t updateRizazOzevPoint = 0;
  uint32_t RizazOzevPoint = 0;  // scape dolls
  // The value's name has "pt" where its flag's name has not, so pair the two by their position.
  uint8_t updateOP1RecoveryPoint = 0;
  uint32_t OP1ptRecoveryPoint = 0;
  uint8_t updateMyShopTicket = 0;
  uint32_t MyShopTicket = 0;
  uint8_t updateSpecialPlayTicket = 0;
  uint32_t SpecialPlayTicket = 0;
  uint8_t updateEternalJewel = 0;
  uint32_t EternalJewel = 0;
  // The two ticket lists have no flag before them; the entries of this one carry their own
  // isUpdate.
  std::vector<InputItemCodeConfirmScratchTicketModel> confirmScratchTickets;
  std::vector<Item::ScratchTicketParam> scratchTicketList;
  FIELDS(InputItemCodeResParamsModel, NoBase, updateAC, AC, updateCorran, corran, updateFUN, FUN, updateCoin, coin,
         updateOPRecoveryPoint, OPRecoveryPoint, updateAPRecoveryPoint, APRecoveryPoint, updateRizazOzevPoint,
         RizazOzevPoint, updateOP1RecoveryPoint, OP1ptRecoveryPoint, updateMyShopTicket, MyShopTicket,
         updateSpecialPlayTicket, SpecialPlayTicket, updateEternalJewel, EternalJewel, confirmScratchTickets,
         scratchTicketList)
};

struct InputItemCodeResItemsModel {
  std::vector<Item::CharaItemCommon> CharaItemCommons;
  // Mags have their own record type and so cannot go in the item list.
  std::vector<Mag::MagParam> Mags;
  FIELDS(InputItemCodeResItemsModel, NoBase, CharaItemCommons, Mags)
};

struct InputItemCodeResponse : Response {
  // Compare it as text: "0" is a different result from "000".
  std::string ResultDetails;  // "000" when accepted
  Ref<InputItemCodeResParamsModel> AddParams;
  Ref<InputItemCodeResItemsModel> AddItems;
  FIELDS(InputItemCodeResponse, Response, ResultDetails, AddParams, AddItems)
};

}  // namespace Tarvex::Common::O::Response
