/*
 * Passes the structs for grinding, evolving and awakening chips to RECORDS, which names them
 * unqualified thanks to the two using directives.
 */
#include "net/messages/chip_lab.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;

RECORDS(GrindEvolChipResParam, GrindChipResponse, EvolutionChipInfoResponse, EvolutionChipResponse,
        ChipAwakeningMaterial, ChipAwakeningCost, ChipAwakeningSkillSlotPreview, ChipAwakeningInfo, ChipAwakeningSet,
        ChipAwakeningSetResponse, ChipAwakeningReleaseResponse, ChipAwakeningSkillUpResponse)
