#include "net/messages/gacha.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Item;
using namespace Tarvex::Common::O::Response;

RECORDS(MainGachaBonusParam, SPGachaParam, GachaCategory, GetGachaCategoryResponse, GachaItemRateInfo,
        GetGachaItemRateResponse, GachaItemInfo, DoGachaResponse, BoxGachaCategory, GetBoxGachaCategoryResponse,
        DoBoxGachaResponse, PointGachaItem, GetPointGachaCandidateListResponse, GetSPGachaCandidateListResponse,
        ResetSPGachaCandidateListResponse)
