#pragma once
#include <vector>

#include "base/object.hpp"

namespace Tarvex::Common::O::DailyOrder {
struct DailyOrderState;
}
namespace Tarvex::Common::O::Item {
struct RemovedNotice;
}

// What replies tell besides what was asked of the server.
namespace ReplyNews {
void TakeSideStory(bool isNew);  // a companion has a story to tell
// Rewards of orders that have gone to the accept box.
void TakeOrders(const Ref<Tarvex::Common::O::DailyOrder::DailyOrderState>& orders);
void TakeUsed(const std::vector<Tarvex::Common::O::Item::RemovedNotice>& notices);  // of stacks
void TakeNewChip();  // the player has got a chip of a sort that he never had
}  // namespace ReplyNews
