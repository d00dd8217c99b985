/*
 * Passes the leisure records to RECORDS and looks up page addresses in a leisure reply.
 */
#include "net/messages/leisure.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Leisure;
using namespace Tarvex::Common::O::Response;

RECORDS(LeisureInfo, VidedoDudaChallenger, VidedoDudaResult, VidedoDudaRoll, GetLeisureInfoResponse,
        EnterVidedoDudaResponse, PlayVidedoDudaResponse, FinishVidedoDudaResponse)

namespace Tarvex::Common::O::Response {

std::string GetLeisureInfoResponse::GetWebUrl(Leisure::UrlTypes urlType) const {
  // A negative value becomes a huge index here, so the single bound check below rejects it too.
  auto index = static_cast<std::size_t>(urlType);
  return index < webUrl.size() ? webUrl[index] : "";
}

}  // namespace Tarvex::Common::O::Response
