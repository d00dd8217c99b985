/*
 * Passes the reply and helper types of the item messages to RECORDS.
 */
#include "net/messages/item_messages.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(SaleItemResponse, ChangeItemStateResponse, AssistChipResponse, AddChipResponse, ItemWrapper, AddItemResponse,
        AbilityIDData, GetAbilityIDListResponse)
