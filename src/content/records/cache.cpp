/*
 * Applies RECORDS to the cache index and the SaveData storage, contained types before their
 * holders.
 */
#include "content/records/cache.hpp"

#include "records/tables.hpp"

using namespace Cache;

RECORDS(Manifest, Block, Database, SaveData::Content, SaveData::ContentsCacheStorage)
