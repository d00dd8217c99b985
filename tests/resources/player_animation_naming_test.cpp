/*
 * Checks how names of animation clips are put together from skeleton, gender, class or weapon, and
 * how such a name tells whether the weapon is drawn.
 */
#include "resources/player_animation_naming.hpp"

#include <gtest/gtest.h>

#include "resources/player_animation_clips.hpp"

using namespace PlayerAnimationNaming;
constexpr auto HumanType = Skeleton::HumanType, CastType = Skeleton::CastType;
constexpr auto Male = Gender::Male, Female = Gender::Female;

TEST(PlayerAnimationNaming, NamesTheClipsOfAFigure) {
  EXPECT_EQ(GetDefaultAnimationName(HumanType, Male, "00010_idle"), "pl_std_cm00_00010_idle");
  EXPECT_EQ(GetDefaultAnimationName(CastType, Female, "00010_idle"), "pl_caf_cf00_00010_idle");
  EXPECT_EQ(GetAnimationName(HumanType, Female, ClassClips(WeaponType::Talis)[2]), "pl_std_for1_10350_jump_landing");
  EXPECT_EQ(GetAnimationName(CastType, Male, BulletBowWeaponAnimationID::AttackNStart), "pl_cam_w611_atk_n_st");
  EXPECT_EQ(ClassClips(WeaponType::JetBoots).size(), 10u);
  EXPECT_EQ(WeaponClips(WeaponType::Sword).size(), 42u);
  EXPECT_TRUE(ClassClips(WeaponType::None).empty() && WeaponClips(WeaponType::Max).empty());
  EXPECT_EQ(GetCustomAnimationName(HumanType, Male, CustomAnimationID::FinishMove), "") << "there is no catalogue";
  // The second part of the name is exchanged for "mov"; a name without such parts comes back
  // unchanged.
  EXPECT_EQ(ConvertDifferentialAnimationName("pl_std_hun1_00010_idle"), "pl_mov_hun1_00010_idle");
  EXPECT_EQ(ConvertDifferentialAnimationName("idle"), "idle");
}

TEST(PlayerAnimationNaming, TellsWhetherTheWeaponIsDrawn) {
  for (auto name : {"pl_std_w611_atk_n_st", "pl_caf_for3_10210_step_b_f", "pl_std_w000_pa_n4"})
    EXPECT_TRUE(IsDrawWeapon(name)) << name;
  // A class or a weapon in third place means drawn, but the body part cm00 does not. A weapon
  // needs three digits, so w00 fails, and pl_w001 has it in the wrong place.
  for (auto name : {"pl_std_cm00_00010_idle", "pl_w001", "", "pl_std_w00_x"}) EXPECT_FALSE(IsDrawWeapon(name)) << name;
}
