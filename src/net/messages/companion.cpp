/*
 * Lists the mag and pet structs for RECORDS, drawing on three namespaces opened by the using
 * directives.
 */
#include "net/messages/companion.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Mag;
using namespace Tarvex::Common::O::Pet;
using namespace Tarvex::Common::O::Response;

RECORDS(MagParam, PetParam, GetPetListResponse, GiveFoodCharaPetResponse, RecoverPetFoodGaugeResponse, MagLevelExp,
        GiveFoodCharaMagResponse, GiveMagDeviceResponse, AddCharaMagResponse, ChangeMagResponse)
