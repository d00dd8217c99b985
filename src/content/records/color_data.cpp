/*
 * Passes a colour, then the root that keeps lists of it, to RECORDS.
 */
#include "content/records/color_data.hpp"

#include "records/tables.hpp"

RECORDS(ColorData, ColorDataRoot)
