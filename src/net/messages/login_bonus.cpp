/*
 * Passes the login bonus records and replies from two namespaces to RECORDS.
 */
#include "net/messages/login_bonus.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::LoginBonus;
using namespace Tarvex::Common::O::Response;

RECORDS(BonusItemList, LoginGetItem, LimitedLoginBonus, LoginBonusInfo, GetLoginBonusResponse,
        GetMainLoginBonusResponse)
