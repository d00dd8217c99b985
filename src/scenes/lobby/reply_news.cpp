#include "scenes/lobby/reply_news.hpp"

#include <algorithm>

#include "framework/app/global.hpp"
#include "model/item/chip.hpp"
#include "model/item/stack.hpp"
#include "net/messages/daily_order.hpp"
#include "net/messages/item.hpp"
#include "scenes/lobby/quick_menu.hpp"
#include "state/global_account.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"

void ReplyNews::TakeSideStory(bool isNew) {
  Global::account->Account->newSideStory = Global::quickMenu->uiParameter.isSide = isNew;
}

void ReplyNews::TakeOrders(const Ref<Tarvex::Common::O::DailyOrder::DailyOrderState>& orders) {
  if (orders) Global::account->Account->newAcceptBoxNum += static_cast<uint32_t>(std::max(orders->getCount, 0));
}

void ReplyNews::TakeUsed(const std::vector<Tarvex::Common::O::Item::RemovedNotice>& notices) {
  for (auto& notice : notices) {
    const auto item = Global::item->Item(notice.itemNo);
    if (auto* stack = dynamic_cast<Parameter::Item::Stack::BaseData*>(item.get())) stack->Dynamic.Count = notice.updNum;
    if (auto* chip = dynamic_cast<Parameter::Item::Chip::BaseData*>(item.get())) chip->Dynamic.Num = notice.updNum;
    if (notice.updNum == 0) Global::player->RemoveItem(notice.itemNo);
  }
}

void ReplyNews::TakeNewChip() {
  Global::player->newChipCount = std::max(Global::player->newChipCount, 0) + 1;
  Global::quickMenu->UpdateLaboratory(true);
}
