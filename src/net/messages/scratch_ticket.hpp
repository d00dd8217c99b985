#pragma once
#include <cstdint>

#include "records/fields.hpp"

namespace Tarvex::Common::O::Item {

// Tickets for the scratches of one link number.
struct ScratchTicketParam {
  int32_t linkGachaNo = 0;
  uint32_t num = 0;     // held
  uint32_t addNum = 0;  // just added
  FIELDS(ScratchTicketParam, NoBase, linkGachaNo, num, addNum)
};

struct LinkGachaNoParam {
  int32_t linkGachaNo = 0;
  int64_t id = 0;
  uint32_t num = 0;
  FIELDS(LinkGachaNoParam, NoBase, linkGachaNo, id, num)
};

}  // namespace Tarvex::Common::O::Item

namespace Tarvex::Common::O::Response {

// Tickets that guarantee a rarity.
struct ConfirmScratchTicketParam {
  int64_t masterNo = 0;
  int32_t rarity = 0;
  int32_t num = 0;
  FIELDS(ConfirmScratchTicketParam, NoBase, masterNo, rarity, num)
};

}  // namespace Tarvex::Common::O::Response
