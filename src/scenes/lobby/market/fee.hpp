#pragma once
#include <optional>

#include "engine/task.hpp"
#include "state/wallet.hpp"

// Players with premium status trade on the market for nothing. Others pay a coin or a ticket each time, unless the
// server lets only members in.
namespace MarketFee {
enum class For { Buying, Selling };
enum Payment : int { Nothing, Coin, Ticket };

bool IsForMembers(For use);
TaskOf<bool> CoMayTrade(For use);  // if not, the player hears how to become a member
Task CoOfferPremium(For use);      // tells the player how to become a member; he may go to the premium shop at once
TaskOf<std::optional<Payment>> CoChoose(For use);  // he may buy tickets meanwhile; none: he pays nothing

void TakeBalances(bool isCoinNew, int64_t coins, bool isTicketNew, int64_t tickets);
}  // namespace MarketFee
