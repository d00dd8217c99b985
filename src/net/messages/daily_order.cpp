/*
 * Lists the daily order structs for RECORDS and defines the ordering of progress entries.
 */
#include "net/messages/daily_order.hpp"

#include <tuple>

#include "records/tables.hpp"

using namespace Tarvex::Common::O::DailyOrder;
using namespace Tarvex::Common::O::Response;

RECORDS(DailyOrderTab, DailyOrderInfo, DailyOrderReward, DailyOrderAnnounce, DailyOrderProgress, DailyOrderState,
        GetDailyOrderListResponse)

int DailyOrderProgress::Compare(const DailyOrderProgress& param1, const DailyOrderProgress& param2) {
  // False sorts before true, hence the negation: a cleared order 7 gives (false, 7, 0), ahead of
  // an open order 3 with (true, 3, 0).
  const auto place = [](const DailyOrderProgress& order) {
    return std::tuple(!order.isClear, order.orderID, order.orderIndex);
  };
  // Entries differing only in message compare as 0.
  return place(param1) < place(param2) ? -1 : place(param2) < place(param1) ? 1 : 0;
}
