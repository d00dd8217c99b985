#include "net/messages/quick_menu.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::QuickMenu;
using namespace Tarvex::Common::O::Response;

RECORDS(QuickMenuInfo, GetQuickMenuInfoResponse)

namespace Tarvex::Common::O::QuickMenu {

void QuickMenuInfo::Setup(std::initializer_list<eAttentionKind> attentions, int32_t reliefNum, int32_t mailNum,
                          int32_t friendNum, std::vector<Response::Bunner> banners) {
  attentionFlag = 0;
  for (auto kind : attentions) attentionFlag |= 1u << static_cast<int>(kind);
  urgentQuestReliefNum = reliefNum;
  newMailNum = mailNum;
  newFriendNum = friendNum;
  acShopQuickMenuBanner = std::move(banners);
}

}  // namespace Tarvex::Common::O::QuickMenu
