/*
 * Gathers the chip dictionary's message structs in one RECORDS list; the using directives let it
 * name types from three namespaces without qualifying them.
 */
#include "net/messages/chip_dictionary.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Chip;
using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;

RECORDS(ChipDiscoverParam, ChipDictionaryParam, ChipDictionaryCategoryStruct, ChipDictionaryPresentStruct, NewChipInfo,
        EnterChipDictionaryResponse, CheckNewChipInfoResponse, GetChipDictionaryResponse,
        GetChipDictionaryPresentResponse, ChangeChipViewStateResponse, GetNewChipMasterNOsResponse)
