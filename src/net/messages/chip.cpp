/*
 * Lists the chip records with RECORDS, from limited effects and awakening to drop sources.
 */
#include "net/messages/chip.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;

RECORDS(ChipLimitEffectParam, ChipLimitEffect, GearmaidAbility, ChipBoostSkill, ChipExAwakeningSkill, ChipExAwakening,
        ChipDropSource, ChipExParams, ChipDropSourceData)
