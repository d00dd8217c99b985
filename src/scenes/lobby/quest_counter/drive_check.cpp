/*
 * Compares the player's points with the cost of a quest and offers to sell him more. CoCheckDrive
 * asks again after each purchase until the points suffice or he declines, while CoCheckExtraDrive
 * offers only once.
 */
#include "scenes/lobby/quest_counter/drive_check.hpp"

#include "definitions/global.hpp"
#include "scenes/lobby/purchase/spending.hpp"
#include "state/global_player.hpp"
#include "ui/dialog/ask.hpp"

using namespace ConsumeItemUtil;

TaskOf<bool> CoCheckDrive(uint32_t cost) {
  for (;;) {
    const int64_t drive = Global::player->CurrentDP(), most = Global::player->PointMaximum.DP;
    if (drive >= cost) co_return true;
    // Tested after the balance, so points held beyond the maximum still pay.
    if (most < cost) {
      co_await Tell("quest_counter_maxdrive_t", "quest_counter_maxdrive_b");
      co_return false;
    }
    const Product recovery = ACShopItemOrUnpriced(PURCHASE_CHARGE_ITEM_TYPE::HEALDRIVE);
    if (!co_await CoPurchaseDriveRecovery(PurchaseScene::RECVQUEST, recovery)) co_return false;
  }
}

TaskOf<bool> CoCheckExtraDrive(uint32_t cost, std::optional<int> offered) {
  // A cost of 3 with 1 point left makes 2 missing.
  const int missing = static_cast<int>(cost) - Global::player->CurrentEXDP();
  if (missing <= 0) co_return true;
  const Product recovery = ACShopItemOrUnpriced(PURCHASE_CHARGE_ITEM_TYPE::OPRECOVERY);
  co_await CoPurchaseChargedOPRecoveryPoint(OPRecoveryPassUseCase::QuestCounter, PurchaseScene::RECVQUEST, recovery,
                                            offered.value_or(missing));
  co_return false;
}
