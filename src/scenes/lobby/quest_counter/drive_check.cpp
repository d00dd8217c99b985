#include "scenes/lobby/quest_counter/drive_check.hpp"

#include "framework/app/global.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/ask.hpp"

TaskOf<bool> CoCheckDrive(uint32_t cost) {
  using namespace ConsumeItemUtil;
  for (;;) {
    const int64_t drive = Global::player->CurrentDP(), most = Global::player->PointMaximum.DP;
    if (drive >= cost) co_return true;
    if (most < cost) {
      co_await Tell("quest_counter_maxdrive_t", "quest_counter_maxdrive_b");
      co_return false;
    }
    const Product recovery = FindACShopItem(PURCHASE_CHARGE_ITEM_TYPE::HEALDRIVE).value_or(Product());
    if (!co_await CoPurchaseDriveRecovery(PurchaseScene::RECVQUEST, recovery)) co_return false;
  }
}
