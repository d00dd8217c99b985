/*
 * Checks that only the dual blade flagged as overflowing is unequipped and removed, although
 * another of the same type and index is owned. The call with false must change nothing, because
 * the call with true continues from there.
 */
#include "state/global_system.hpp"
#include "support/state_test.hpp"

TEST_F(StateTest, TheTutorialsDualbladeLeavesAPackThatIsTooFull) {
  auto kept = Own<WeaponData>(KindID::Weapon, TypeID::WeaponDualBlade, 0);
  auto gone = Own<WeaponData>(KindID::Weapon, TypeID::WeaponDualBlade, 0);
  gone->IsPackOverFlow = true;
  Palette().Weapon = Slot(gone);
  auto& unmounter = Global::system->tutorialEquipOverflowDualbladeUnmounter;
  EXPECT_FALSE(unmounter.TryRemoveAndUmountTutorialDualblade(false));
  EXPECT_TRUE(Palette().Weapon.Enable);
  EXPECT_TRUE(unmounter.TryRemoveAndUmountTutorialDualblade(true));
  EXPECT_FALSE(Palette().Weapon.Enable);
  EXPECT_TRUE(Items().contains(kept->ItemNO));
  EXPECT_FALSE(Items().contains(gone->ItemNO));
}
