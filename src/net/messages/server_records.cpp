/*
 * Lists the server-side records for RECORDS. The names stand unqualified, so a record from a
 * further namespace needs its own using line above the list.
 */
#include "net/messages/server_records.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Chip;
using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;
using namespace Tarvex::Common::O::Shop;

RECORDS(UrgentQuestAreaInfo, GearmaidPresentSummary, ChipAwakeningSkill, PointGachaSetting, PurchaseItem,
        LoginBonusItemParams, SearchMyShopCandidates, ChipDynamicParams, FriendGuestChipParam, ChipInfo,
        ChipEquipErrorParam)
