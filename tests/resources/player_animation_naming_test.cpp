#include "resources/player_animation_naming.hpp"

#include <gtest/gtest.h>

using namespace PlayerAnimationNaming;
constexpr auto HumanType = Skeleton::HumanType, CastType = Skeleton::CastType;
constexpr auto Male = Gender::Male, Female = Gender::Female;

TEST(PlayerAnimationNaming, NamesTheClipsOfAFigure) {
  EXPECT_EQ(GetDefaultAnimationName(HumanType, Male, "00010_idle"), "pl_std_cm00_00010_idle");
  EXPECT_EQ(GetDefaultAnimationName(CastType, Female, "00010_idle"), "pl_caf_cf00_00010_idle");
  EXPECT_EQ(GetAnimationName(HumanType, Female, ClassClips(WeaponType::Talis)[2]), "pl_std_for1_10350_jump_landing");
  EXPECT_EQ(GetAnimationName(CastType, Male, "w611_atk_n_st"), "pl_cam_w611_atk_n_st");
  EXPECT_EQ(ClassClips(WeaponType::JetBoots).size(), 10u);
  EXPECT_TRUE(ClassClips(WeaponType::None).empty() && ClassClips(WeaponType::Max).empty());
  EXPECT_EQ(ConvertDifferentialAnimationName("pl_std_hun1_00010_idle"), "pl_mov_hun1_00010_idle");
  EXPECT_EQ(ConvertDifferentialAnimationName("idle"), "idle");
}
