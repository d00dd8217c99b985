/*
 * Applies RECORDS to the chip rows, while their Formats go through the templates in
 * regulation.cpp.
 */
#include "content/records/regulation_chip.hpp"

#include "records/tables.hpp"

using namespace Contents::Regulation;

// A row struct added to the header needs its own entry here, as those templates cover only Table
// and SingleRow, not the row type inside them.
RECORDS(Chip_AbilityParameter::Information, Chip_AbilityStrengthParameter::Information,
        Chip_EvolutionBonusParameter::Information, Chip_ExpBonusParameter::Information,
        Chip_ExperienceMagnificationParameter::Information, Chip_GrindPaymentParameter::Information,
        Chip_GrowthParameter::Information, Chip_AbilityLevelBonusParameter::Information, Chip_CostDownItem::Information,
        Chip_CostDownParam::Information, Chip_AbilityLevelParameter::Information, Chip_BaseData::Information,
        EvolutionMaterial::Information, InvalidCombination_LinkSkillSetting::Information)
