#include "scenes/lobby/reply_news.hpp"

#include <algorithm>

#include "framework/app/global.hpp"
#include "net/messages/daily_order.hpp"
#include "scenes/lobby/quick_menu.hpp"
#include "state/global_account.hpp"
#include "state/global_player.hpp"

void ReplyNews::TakeSideStory(bool isNew) {
  Global::account->Account->newSideStory = Global::quickMenu->uiParameter.isSide = isNew;
}

void ReplyNews::TakeOrders(const Ref<Tarvex::Common::O::DailyOrder::DailyOrderState>& orders) {
  if (orders) Global::account->Account->newAcceptBoxNum += static_cast<uint32_t>(std::max(orders->getCount, 0));
}

void ReplyNews::TakeNewChip() {
  Global::player->newChipCount = std::max(Global::player->newChipCount, 0) + 1;
  Global::quickMenu->UpdateLaboratory(true);
}
