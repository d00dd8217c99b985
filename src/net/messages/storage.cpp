/*
 * Passes the warehouse and chip depot replies, with their stack-count parameters, to RECORDS.
 */
#include "net/messages/storage.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(GetWarehouseResponse, LeaveItemParam, LeaveWarehouseResponse, TakeItemParam, TakeWarehouseResponse,
        GetChipDepotListResponse, LeaveChipDepotResponse, TakeChipDepotResponse)
