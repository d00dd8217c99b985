/*
 * Lists Bunner with RECORDS, the counterpart to its FIELDS line.
 */
#include "net/messages/banner.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(Bunner)
