#pragma once
#include <vector>

#include "base/object.hpp"

namespace Tarvex::Common::O::Character {
struct CharaParameter;
}
namespace Tarvex::Common::O::DailyOrder {
struct DailyOrderState;
}
namespace Tarvex::Common::O::Item {
struct RemovedNotice;
}

// What replies tell besides what was asked of the server.
namespace ReplyNews {
// A reply may leave out what it has brought or taken. Then the lobby fetches everything anew.
void Expect(bool isTold);
void TakeSideStory(bool isNew);  // a companion has a story to tell
// Rewards of orders that have gone to the accept box.
void TakeOrders(const Ref<Tarvex::Common::O::DailyOrder::DailyOrderState>& orders);
void TakeUsed(const std::vector<Tarvex::Common::O::Item::RemovedNotice>& notices);  // of stacks, at least one
// The player's class as it has become, with all its HP and CP.
void TakeFigures(const std::vector<Tarvex::Common::O::Character::CharaParameter>& classes);
void TakeAllFigures(const std::vector<Tarvex::Common::O::Character::CharaParameter>& classes);  // of the others too
void TakeLinkageShares(
    const std::vector<Tarvex::Common::O::Character::CharaParameter>& classes);  // for the sibling game
// What more there is for the sibling game is lost. The player is warned once, and again when there has been room.
void TakeLinkageExp(bool isFull);
void TakeNewChip();  // the player has got a chip of a sort that he never had
}  // namespace ReplyNews
