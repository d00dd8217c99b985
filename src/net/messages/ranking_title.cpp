/*
 * Hands the ranking title records to RECORDS, the response last.
 */
#include "net/messages/ranking_title.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::Response;

RECORDS(NewRankingTitleData, RankingTitle, GetRankingTitleResponse)
