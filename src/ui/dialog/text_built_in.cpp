/*
 * Sets up the records for the built-in text types by name.
 */
#include "ui/dialog/text_built_in.hpp"

#include "records/tables.hpp"

using namespace TextBuiltIn;
using namespace TextBuiltIn::BuiltIn;
RECORDS(AssignString, Information, Format)
