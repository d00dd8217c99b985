/*
 * Registers the quick menu records and fills the menu state from single marks.
 */
#include "net/messages/quick_menu.hpp"

#include "records/tables.hpp"

using namespace Tarvex::Common::O::QuickMenu;
using namespace Tarvex::Common::O::Response;

RECORDS(QuickMenuInfo, GetQuickMenuInfoResponse)

void QuickMenuInfo::Setup(std::initializer_list<std::pair<eAttentionKind, bool>> attentions, int32_t reliefNum,
                          int32_t mailNum, int32_t friendNum, std::vector<Bunner> banners) {
  // Starts from zero, so marks of an earlier Setup do not survive.
  attentionFlag = 0;
  // The bool becomes 0 or 1 before the shift: AcceptBox (3) and UrgentQuest (6) give 8 | 64 = 72.
  // A kind listed as both true and false stays marked, since OR never clears a bit.
  for (auto [kind, isMarked] : attentions) attentionFlag |= uint32_t{isMarked} << static_cast<int>(kind);
  urgentQuestReliefNum = reliefNum;
  newMailNum = mailNum;
  newFriendNum = friendNum;
  acShopQuickMenuBanner = std::move(banners);
}
