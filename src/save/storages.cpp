/*
 * Hands RECORDS the three types that are kept as save files, along with records such as CharaData
 * and SurvivalData that lie inside UserStorage, down to their nested parts.
 */
#include "records/tables.hpp"
#include "save/account_storage.hpp"
#include "save/system_storage.hpp"
#include "save/user_storage.hpp"

using namespace SaveData;

RECORDS(SystemStorage, AccountStorage, UserStorage, CharaData, PlayEventParameter, OptionViewModeParamaeter,
        OptionReOrderParamaeter, FavoritePaletteNameParameter, ItemGrindListSortParameter, SurvivalData,
        SurvivalData::Field, SurvivalData::Battle, SurvivalData::Battle::Achieve, SurvivalData::C1, SurvivalData::C2,
        SurvivalData::C3, SurvivalData::C3::Data, SurvivalReturnData, SurvivalReturnData::FriendSummaryData)
