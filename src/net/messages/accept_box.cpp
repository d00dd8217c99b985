/*
 * Names the accept box records for RECORDS and joins an entry's parallel lists of categories and
 * ids into pairs.
 */
#include "net/messages/accept_box.hpp"

#include <algorithm>

#include "records/tables.hpp"

using namespace Tarvex::Common::O::AcceptBox;
using namespace Tarvex::Common::O::Response;

RECORDS(AcceptBoxParams, AcceptBoxItemsResponse, AcceptBoxRecycleItemsResponse, ChangeAcceptboxItemTradeSettingResponse,
        SaleAcceptBoxItemsResponse, ToAcceptBoxItemsResponse)

namespace Tarvex::Common::O::AcceptBox {

std::vector<Quest::SellElement> AcceptBoxParams::Elements() const {
  std::vector<Quest::SellElement> elements;
  // The shortest length wins: an elementNum of 3 with lists of 3 and 2 gives two elements.
  for (std::size_t i = 0; i < std::min({std::size_t{elementNum}, elementCategoryList.size(), elementIdList.size()});
       ++i)
    elements.push_back({elementCategoryList[i], elementIdList[i]});
  return elements;
}

}  // namespace Tarvex::Common::O::AcceptBox
