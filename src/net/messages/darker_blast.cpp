/*
 * Passes the structs for listing, feeding and recovering darker blasts to RECORDS.
 */
#include "net/messages/darker_blast.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::DarkerBlast;
using namespace Tarvex::Common::O::Response;

RECORDS(DarkerBlastList, ChipExperiencePointList, GiveFood, GetDarkerBlastListResponse, GiveFoodDarkerBlastResponse,
        RecoverDarkerBlastResponse)
