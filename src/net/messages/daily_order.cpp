#include "net/messages/daily_order.hpp"

#include "base/sort.hpp"
#include "records/tables.hpp"

using namespace Tarvex::Common::O::DailyOrder;
using namespace Tarvex::Common::O::Response;

RECORDS(DailyOrderTab, DailyOrderInfo, DailyOrderReward, DailyOrderAnnounce, DailyOrderProgress, DailyOrderState,
        GetDailyOrderListResponse)

namespace Tarvex::Common::O::DailyOrder {

int32_t DailyOrderProgress::Compare(const DailyOrderProgress& a, const DailyOrderProgress& b) {
  return ::Compare(std::tuple(!a.isClear, a.orderID, a.orderIndex), std::tuple(!b.isClear, b.orderID, b.orderIndex));
}

}  // namespace Tarvex::Common::O::DailyOrder
