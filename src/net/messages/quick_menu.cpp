#include "net/messages/quick_menu.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::QuickMenu;
using namespace Tarvex::Common::O::Response;

RECORDS(QuickMenuInfo, GetQuickMenuInfoResponse)
