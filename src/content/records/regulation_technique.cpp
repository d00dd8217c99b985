/*
 * Hands the technique row types declared in the header to RECORDS in one list.
 */
#include "content/records/regulation_technique.hpp"

#include "records/tables.hpp"

using namespace Contents::Regulation;

// Every table has a struct called Information, so its namespace is what tells the rows apart here.
RECORDS(TE_BaseParameter::Information, TE_IndividualParameter::Information, TE_ChargeParameter::Information,
        TE_IndividualSetting_Fire06::Information, TE_IndividualSetting_Ice06::Information,
        TE_IndividualSetting_Thunder06::Information, TE_IndividualSetting_Wind04::Information,
        TE_IndividualSetting_Light02::Information, TE_IndividualSetting_Light07::Information,
        TE_IndividualSetting_Dark02::Information, TE_IndividualSetting_Dark07::Information)
