/*
 * Lists for RECORDS the odds, options and responses of grinding, gamma grinding and potentials.
 */
#include "net/messages/item_lab.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Grind;
using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;

RECORDS(GrindProbability, GammaExpElement, WeaponPotentialInfo, GrindProbabilityItem, GrindOptionItem,
        GetGrindPossibleItemListResponse, GrindItemResponse, GrindItemAttrbuteResponse, GammaGrindItemResponse,
        GammaPotentialInfoResponse, GammaPotentialAwakeResponse)
