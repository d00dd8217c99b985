/*
 * Applies RECORDS to the hair conversion rows and the accessory parameters; their Formats are
 * aliases of Table, which regulation.cpp covers.
 */
#include "content/records/regulation_appearance.hpp"

#include "records/tables.hpp"

using namespace Contents::Regulation;

RECORDS(BuildParameter_Accessory::BillboardInformation, HairConversion_TargetAccessory::Information,
        HairConversion_TargetHair::Information, HairConversion_ExceptionHair::Information,
        BuildParameter_Accessory::Information)
