/*
 * Hands the lobby notice and its pages to RECORDS.
 */
#include "net/messages/pop.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Pop;

RECORDS(PopPage, PopInfo)
