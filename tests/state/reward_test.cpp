#include "engine/engine.hpp"
#include "framework/util/reward_item_util.hpp"
#include "net/messages/item_code.hpp"
#include "state/global_account.hpp"
#include "support/state_test.hpp"
#include "ui/quick_menu.hpp"

TEST_F(StateTest, ARewardBringsItemsAndNewBalances) {
  Engine engine;
  Global::quickMenu = SceneObject::New("QuickMenu")->Add<QuickMenu>();
  Tarvex::Common::O::Response::InputItemCodeResParamsModel points;
  points.updateFUN = 1;
  points.FUN = 7;
  points.updateAC = 1;  // who doesn't hear of it is asked to buy what he has
  points.AC = 900;
  points.corran = 5;
  Global::player->Amass.Corran = 3;
  auto sword = Make(KindID::Weapon, TypeID::WeaponSword);
  Deploy();
  RewardItemUtil::UpdateInventory({sword}, points);
  EXPECT_EQ(Global::account->Account->fun, 7);
  EXPECT_EQ(Global::account->Account->ac, 900);
  EXPECT_EQ(Global::player->Amass.Corran, 3) << "has not changed";
  EXPECT_TRUE(Items().contains(sword.itemno));
  EXPECT_TRUE(Global::player->NewItemNO.contains(sword.itemno));
}
