/*
 * Lists the records that make up the answer to an item code.
 */
#include "net/messages/item_code.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(InputItemCodeConfirmScratchTicketModel, InputItemCodeResParamsModel, InputItemCodeResItemsModel,
        InputItemCodeResponse)
