#include "net/messages/daily_order.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::DailyOrder;
using namespace Tarvex::Common::O::Response;

RECORDS(DailyOrderTab, DailyOrderInfo, DailyOrderReward, DailyOrderAnnounce, DailyOrderProgress, DailyOrderState,
        GetDailyOrderListResponse)
