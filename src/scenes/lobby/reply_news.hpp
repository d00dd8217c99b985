#pragma once
#include "base/object.hpp"

namespace Tarvex::Common::O::DailyOrder {
struct DailyOrderState;
}

// What replies tell besides what was asked of the server.
namespace ReplyNews {
void TakeSideStory(bool isNew);  // a companion has a story to tell
// Rewards of orders that have gone to the accept box.
void TakeOrders(const Ref<Tarvex::Common::O::DailyOrder::DailyOrderState>& orders);
void TakeNewChip();  // the player has got a chip of a sort that he never had
}  // namespace ReplyNews
