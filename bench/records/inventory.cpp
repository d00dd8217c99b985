/*
 * Registers the reply's records, with ChipExtras as the kind of Extras.
 */
#include "inventory.hpp"

#include "records/tables.hpp"

using namespace Inventory;

RECORDS(ChipExtras, Item, Reply)
KINDS(Extras, ChipExtras)
