#include "net/messages/expedition.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Quest;
using namespace Tarvex::Common::O::Response;

RECORDS(ExpeditionCounterInfo, ExpeditionResultInfo, ExpeditionListResponse, ExpeditionResultResponse)
