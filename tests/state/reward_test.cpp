/*
 * Checks how rewards reach the player: the items go into the inventory and the balances to the
 * account and the player. UpdateInventory takes the amounts as new balances, while AddAmounts adds
 * them to what is there. An amount counts only if its update flag is set.
 */
#include "definitions/item_point.hpp"
#include "engine/engine.hpp"
#include "framework/util/reward_item_util.hpp"
#include "net/messages/item_code.hpp"
#include "state/global_account.hpp"
#include "state/wallet.hpp"
#include "support/state_test.hpp"
#include "ui/quick_menu.hpp"

namespace {
struct RewardTest : StateTest {
  Engine engine;
  Tarvex::Common::O::Response::InputItemCodeResParamsModel points;

  RewardTest() { Global::quickMenu = SceneObject::New("QuickMenu")->Add<QuickMenu>(); }
};
}  // namespace

TEST_F(RewardTest, BringsItemsAndNewBalances) {
  points.updateFUN = 1;
  points.FUN = 7;
  points.updateAC = 1;  // who doesn't hear of it is asked to buy what he has
  points.AC = 900;
  // Its update flag isn't set, so the 3 below must outlast both calls.
  points.corran = 5;
  Global::player->Amass.Corran = 3;
  // No room at all: the sword still comes in, and the inventory is marked as overflowing.
  Equipment().Inventory->ItemMax = 0;
  auto sword = Make(KindID::Weapon, TypeID::WeaponSword), delivered = sword;
  // Number 0 tells that this one didn't reach the inventory.
  delivered.itemno = 0;
  Deploy();
  RewardItemUtil::UpdateInventory({sword, delivered}, points);
  EXPECT_EQ(Global::account->Account->fun, 7);
  EXPECT_EQ(Global::account->Account->ac, 900);
  EXPECT_EQ(Global::player->Amass.Corran, 3) << "has not changed";
  EXPECT_TRUE(Items().contains(sword.itemno));
  EXPECT_TRUE(Global::player->NewItemNO.contains(sword.itemno));
  EXPECT_EQ(Items().size(), 1u) << "the other one lies in the accept box";
  EXPECT_TRUE(Equipment().Inventory->IsItemOverFlow);
  // The same answer read as a gain: 7 + 7 = 14.
  RewardItemUtil::AddAmounts(points);
  EXPECT_EQ(Global::account->Account->fun, 14);
  EXPECT_EQ(Global::player->Amass.Corran, 3);
}

// Whether an answer tells what has come or what the player has now.
TEST_F(RewardTest, ChangesTheSameBalances) {
  constexpr auto ticket =
      static_cast<int64_t>(Definition::Item::ConfirmScratchTicketDef::CONFIRM_SCRATCH_TICKET_LIST[1]);
  // Flags and amounts alternate, and no amount occurs twice, so two currencies that are mixed up
  // can't pass.
  points = {1, 11, 1, 12, 1, 13, 1, 14, 1, 15, 1, 16, 1, 17, 1, 18, 1, 19, 1, 20, 1, 21, {{true, 12, ticket, 22}}, {}};
  RewardItemUtil::UpdateInventory({}, points);
  for (auto& gain : RewardItemUtil::GainsOf(points))
    EXPECT_EQ(Wallet::Get(gain.currency)->amount, gain.amount) << gain.currency;
}
