/*
 * Lists three ticket records for RECORDS, using names from two namespaces.
 */
#include "net/messages/scratch_ticket.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;

RECORDS(ScratchTicketParam, LinkGachaNoParam, ConfirmScratchTicketParam)
