/*
 * Passes the four equipment types that have FIELDS to RECORDS.
 */
#include "model/item/equipment.hpp"

#include "records/tables.hpp"

using namespace Parameter::Item;

RECORDS(Equipment, ChildrenChip, CostDownAbility, EquipmentPalette)
