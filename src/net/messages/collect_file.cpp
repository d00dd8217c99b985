/*
 * Passes the collect file's sheet, item and reply structs to RECORDS.
 */
#include "net/messages/collect_file.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::CollectFile;
using namespace Tarvex::Common::O::Response;

RECORDS(RequiredItem, CollectSheet, CollectFileListResponse, CollectFileResultResponse)
