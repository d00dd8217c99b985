#include "battle/actor/animation_clips.hpp"

#include <algorithm>
#include <array>
#include <bitset>
#include <iterator>

#include "resources/player_animation_naming.hpp"

namespace ActorAnimation {
namespace {
using A = AnimationID;
using W = Definition::WeaponType;

struct Row {
  W weapon;  // None: without one, and with those that have no clips of their own
  A animation;
  std::initializer_list<std::string_view> clips;
  bool isGun = false;  // of a weapon that is also a blade
};
// clang-format off
const Row Rows[]{
    {W::None, A::Technique_Fld, {"70310_tec_fld_n"}},
    {W::None, A::Technique_Lp, {"70510_tec_chg_idle"}},
    {W::None, A::Technique_Tgt, {"70110_tec_tgt_n"}},
    {W::None, A::Technique_Fld_Start, {"70310_tec_fld_n_st"}},
    {W::None, A::Technique_Fld_Loop, {"70310_tec_fld_n_lp"}},
    {W::None, A::Technique_Fld_End, {"70310_tec_fld_n_ed"}},
    {W::None, A::Technique_Tgt_Start, {"70810_tec_n_hold_atk_fw_st"}},
    {W::None, A::Technique_Tgt_Loop, {"70820_tec_n_hold_atk_fw_lp"}},
    {W::None, A::Technique_Tgt_End, {"70830_tec_n_hold_atk_fw_ed"}},
    {W::None, A::Chip_Field, {"70310_chip_fld_n"}},
    {W::None, A::Chip_Target, {"70110_chip_tgt_n"}},
    {W::None, A::Idle, {"00010_idle"}},
    {W::None, A::Move, {"10010_mov_f"}},
    {W::None, A::MoveEnd, {"10011_mov_f_ed"}},
    {W::None, A::Damage_Front, {"30210_dmg_front"}},
    {W::None, A::QTEEscape, {"31440_dmg_blow_b_just"}},
    {W::None, A::Blow_Lp, {"31420_dmg_blow_b_lp"}},
    {W::None, A::Blow_Ed, {"31430_dmg_blow_b_ed"}},
    {W::None, A::Down_St, {"30310_dmg_down_f_st"}},
    {W::None, A::Down_Lp, {"30320_dmg_down_f_lp"}},
    {W::None, A::Down_Ed, {"30330_dmg_down_f_ed"}},
    {W::None, A::Shock, {"30910_shock_lp"}},
    {W::None, A::Hold, {"30920_hold_lp"}},
    {W::Sword, A::Attack_1, {"w001_atk_n1"}},
    {W::Sword, A::Attack_2, {"w001_atk_n2"}},
    {W::Sword, A::Attack_3, {"w001_atk_n3"}},
    {W::Sword, A::PhotonArts1, {"w000_pa_n1_atk_2crg"}},
    {W::Sword, A::PhotonArts2, {"w000_pa_n2_st", "w000_pa_n2_ed"}},
    {W::Sword, A::PhotonArts5, {"w000_pa_n5"}},
    {W::Sword, A::PhotonArts9, {"w000_pa_n9_crg_2tns", "w000_pa_n9_dash_lp", "w000_pa_n9_atk"}},
    {W::Sword, A::PhotonArts11, {"w000_pa_n11_atk1", "w000_pa_n11_atk2", "w000_pa_n11_atk3", "w000_pa_n11_atk4", "w000_pa_n11_atk5"}},
    {W::Sword, A::Guard, {"w001_guard_lp"}},
    {W::Sword, A::Guard_Ed, {"w001_guard_ed"}},
    {W::Sword, A::Guard_Imp, {"w001_guard_impact"}},
    {W::Sword, A::Guard_Just, {"w001_guard_impact"}},
    {W::WiredLance, A::Attack_1, {"w021_atk_n1"}},
    {W::WiredLance, A::Attack_2, {"w021_atk_n2"}},
    {W::WiredLance, A::Attack_3, {"w021_atk_n3"}},
    {W::WiredLance, A::PhotonArts5, {"w020_pa_n5_miss", "w020_pa_n5_success", "w020_pa_n5_ed"}},
    {W::WiredLance, A::PhotonArts6, {"w020_pa_n1_miss", "w020_pa_n6_success"}},
    {W::WiredLance, A::PhotonArts9, {"w020_pa_n9"}},
    {W::WiredLance, A::PhotonArts10, {"w020_pa_n10_st", "w020_pa_n10_ed"}},
    {W::WiredLance, A::Guard, {"w021_guard_lp"}},
    {W::WiredLance, A::Guard_Ed, {"w021_guard_ed"}},
    {W::WiredLance, A::Guard_Imp, {"w021_guard_impact"}},
    {W::WiredLance, A::Guard_Just, {"w021_guard_impact"}},
    {W::Partizan, A::Attack_1, {"w011_atk_n1"}},
    {W::Partizan, A::Attack_2, {"w011_atk_n2"}},
    {W::Partizan, A::Attack_3, {"w011_atk_n3"}},
    {W::Partizan, A::PhotonArts2, {"w010_pa_n2"}},
    {W::Partizan, A::PhotonArts3, {"w010_pa_n3"}},
    {W::Partizan, A::PhotonArts5, {"w010_pa_n5"}},
    {W::Partizan, A::PhotonArts11, {"w010_pa_n11_atk_st", "w010_pa_n11_atk_lp", "w010_pa_n11_shift_atk"}},
    {W::Partizan, A::Guard, {"w011_guard_lp"}},
    {W::Partizan, A::Guard_Ed, {"w011_guard_ed"}},
    {W::Partizan, A::Guard_Imp, {"w011_guard_impact"}},
    {W::Partizan, A::Guard_Just, {"w011_guard_impact"}},
    {W::TwinDagger, A::Attack_1, {"w121_atk_n1"}},
    {W::TwinDagger, A::Attack_2, {"w121_atk_n2"}},
    {W::TwinDagger, A::Attack_3, {"w121_atk_n3"}},
    {W::TwinDagger, A::PhotonArts1, {"w120_pa_n1_st", "w120_pa_n1_lp", "w120_pa_n1_ed"}},
    {W::TwinDagger, A::PhotonArts8, {"w120_pa_n8"}},
    {W::TwinDagger, A::PhotonArts9, {"w120_pa_n9"}},
    {W::TwinDagger, A::PhotonArts10, {"w120_pa_n10_st", "w120_pa_a10_atk", "w120_pa_n1_lp", "w120_pa_a10_ed"}},
    {W::DoubleSaber, A::Attack_1, {"w131_atk_n1"}},
    {W::DoubleSaber, A::Attack_2, {"w131_atk_n2"}},
    {W::DoubleSaber, A::Attack_3, {"w131_atk_n3"}},
    {W::DoubleSaber, A::PhotonArts1, {"w130_pa_n1"}},
    {W::DoubleSaber, A::PhotonArts4, {"w130_pa_n4"}},
    {W::DoubleSaber, A::PhotonArts6, {"w130_pa_n6_st", "w130_pa_n6_veltrane_lp", "w130_pa_n6_ed"}},
    {W::DoubleSaber, A::PhotonArts9C, {"w130_pa_n9_atk_1crg_veltrane"}},
    {W::Knuckle, A::Attack_1, {"w111_atk_n1"}},
    {W::Knuckle, A::Attack_2, {"w111_atk_n2"}},
    {W::Knuckle, A::Attack_3, {"w111_atk_n3"}},
    {W::Knuckle, A::PhotonArts3, {"w110_pa_n3"}},
    {W::Knuckle, A::PhotonArts5, {"w110_pa_n5_chg_lp", "w110_pa_n5_atk"}},
    {W::Knuckle, A::PhotonArts8, {"w110_pa_n8"}},
    {W::Knuckle, A::PhotonArts10, {"w110_pa_n10_st_veltrane", "w110_pa_n10_chg_lp", "w110_pa_n10_atk"}},
    {W::GunSlash, A::Attack_1, {"w101_atk_gun_st", "w101_atk_gun_shot", "w101_atk_gun_pose"}, true},
    {W::GunSlash, A::Attack_2, {"w101_atk_gun_shot", "w101_atk_gun_pose"}, true},
    {W::GunSlash, A::Attack_3, {"w101_atk_gun_shot", "w101_atk_gun_pose", "w101_atk_gun_ed"}, true},
    {W::GunSlash, A::Attack_1, {"w101_atk_n1"}},
    {W::GunSlash, A::Attack_2, {"w101_atk_n2"}},
    {W::GunSlash, A::Attack_3, {"w101_atk_n3"}},
    {W::GunSlash, A::PhotonArts6, {"w100_pa_n6"}},
    {W::GunSlash, A::PhotonArts7, {"w100_pa_n7_st", "w100_pa_n7_success"}},
    {W::GunSlash, A::PhotonArts9, {"w100_pa_n9"}},
    {W::GunSlash, A::PhotonArts11, {"w100_pa_n11_bld_atk_st", "w100_pa_n11_bld_atk_lp", "w100_pa_n11_bld_atk_ed", "w100_pa_n11_gun_atk"}},
    {W::GunSlash, A::PhotonArts11, {"w100_pa_n11_gun_atk", "w100_pa_n11_bld_atk_st", "w100_pa_n11_bld_atk_lp", "w100_pa_n11_bld_atk_ed"}, true},
    {W::GunSlash, A::GearChange, {"w101_n_gear_change"}},
    {W::GunSlash, A::SpecialActionChip_ModeShift, {"w101_n_gear_change", "w101_atk_n1", "w101_atk_gun_st", "w101_atk_gun_shot", "w101_atk_gun_pose"}},
    {W::AssaultRifle, A::Attack_1, {"w301_atk_n_st_still", "w301_atk_n_shot", "w301_atk_n_shot", "w301_atk_n_shot", "w301_atk_n_pose"}},
    {W::AssaultRifle, A::Attack_2, {"w301_atk_n_st_still", "w301_atk_n_shot", "w301_atk_n_shot", "w301_atk_n_shot", "w301_atk_n_pose"}},
    {W::AssaultRifle, A::Attack_3, {"w301_atk_n_st_still", "w301_atk_n_shot", "w301_atk_n_shot", "w301_atk_n_shot", "w301_atk_n_ed"}},
    {W::AssaultRifle, A::PhotonArts2, {"w300_pa_n1_st", "w300_pa_n2_shot3", "w300_pa_n2_pose", "w301_atk_n_st_still"}},
    {W::AssaultRifle, A::PhotonArts3, {"w300_pa_n3_st", "w300_pa_n3_shot", "w300_pa_n3_shot", "w300_pa_n3_shot", "w300_pa_n3_shot", "w300_pa_n3_shot", "w300_pa_n3_shot", "w300_pa_n3_shot", "w300_pa_n3_shot", "w300_pa_n3_shot", "w300_pa_n3_shot", "w300_pa_n3_shot", "w300_pa_n3_shot", "w300_pa_n3_pose"}},
    {W::AssaultRifle, A::PhotonArts4, {"w300_pa_n1_st_01", "w300_pa_n4_shot", "w300_pa_n2_pose_01", "w301_atk_n_st_still"}},
    {W::AssaultRifle, A::PhotonArts5, {"w300_pa_n1_st_01", "w301_atk_n_shot", "w301_atk_n_pose", "w301_atk_n_st_still"}},
    {W::AssaultRifle, A::PhotonArts9C, {"w300_pa_a9_cus_st", "w300_pa_n9_cus_sht_n_lp", "w300_pa_n9_cus_sht_b_lp", "w300_pa_n9_cus_sht_f_lp", "w300_pa_n9_cus_sht_l_lp", "w300_pa_n9_cus_sht_r_lp", "w300_pa_n9_cus_sht_n_ed"}},
    {W::Launcher, A::Attack_1, {"w201_atk_n_st", "w201_atk_n1"}},
    {W::Launcher, A::Attack_2, {"w201_atk_n1"}},
    {W::Launcher, A::Attack_3, {"w201_atk_n3", "w201_atk_n_reload"}},
    {W::Launcher, A::PhotonArts4, {"w200_pa_n1_st", "w200_pa_n1"}},
    {W::Launcher, A::PhotonArts5, {"w200_pa_n5"}},
    {W::Launcher, A::PhotonArts10, {"w200_pa_n1_st", "w200_pa_n10_msl_shot", "w200_pa_n10_msl_wait_lp", "w200_pa_n10_msl_ed"}},
    {W::Launcher, A::PhotonArts11, {"w200_pa_n11_shot_st", "w200_pa_a11_shot_lp", "w200_pa_a11_shot_ed"}},
    {W::Launcher, A::Launcher_StepAttack, {"w201_atk_diveroll_f"}},
    {W::TwinMachineGun, A::Attack_1, {"w311_atk_n1"}},
    {W::TwinMachineGun, A::Attack_2, {"w311_atk_n2"}},
    {W::TwinMachineGun, A::Attack_3, {"w311_atk_n3"}},
    {W::TwinMachineGun, A::PhotonArts6, {"w310_pa_n6"}},
    {W::TwinMachineGun, A::PhotonArts7, {"w310_pa_n7"}},
    {W::TwinMachineGun, A::PhotonArts10, {"w310_pa_n10"}},
    {W::TwinMachineGun, A::PhotonArts11, {"w310_pa_n11_st", "w310_pa_n11_stp_lp", "w310_pa_n11_zero_atk", "w310_pa_n11_rensha_atk_a"}},
    {W::TwinMachineGun, A::SpecialAction_JumpBack, {"w311_sft_jmp_b"}},
    {W::TwinMachineGun, A::SpecialAction_JumpLeft, {"w311_sft_jmp_l"}},
    {W::TwinMachineGun, A::SpecialAction_JumpRight, {"w311_sft_jmp_r"}},
    {W::TwinMachineGun, A::SpecialAction_JumpBackFinish, {"w311_sft_jmp_b_ed"}},
    {W::TwinMachineGun, A::SpecialAction_JumpLeftFinish, {"w311_sft_jmp_l_ed"}},
    {W::TwinMachineGun, A::SpecialAction_JumpRightFinish, {"w311_sft_jmp_r_ed"}},
    {W::Rod, A::Attack_1, {"w421_atk_n1"}},
    {W::Rod, A::Attack_2, {"w421_atk_n2"}},
    {W::Rod, A::Attack_3, {"w421_atk_n3"}},
    {W::Rod, A::Technique_Fld, {"w420_pa_n_fld"}},
    {W::Rod, A::Technique_Lp, {"w420_pa_n_lp"}},
    {W::Rod, A::Technique_Tgt, {"w420_pa_n_tgt"}},
    {W::Rod, A::Technique_Fld_Start, {"w420_pa_n_fld_st"}},
    {W::Rod, A::Technique_Fld_Loop, {"w420_pa_n_fld_lp"}},
    {W::Rod, A::Technique_Fld_End, {"w420_pa_n_fld_ed"}},
    {W::Rod, A::Technique_Tgt_Start, {"w420_pa_n_hold_atk_fw_st"}},
    {W::Rod, A::Technique_Tgt_Loop, {"w420_pa_n_hold_atk_fw_lp"}},
    {W::Rod, A::Technique_Tgt_End, {"w420_pa_n_hold_atk_fw_ed"}},
    {W::Rod, A::Chip_Field, {"w420_pa_chip_fld_n"}},
    {W::Rod, A::Chip_Target, {"w420_pa_chip_tgt_n"}},
    {W::Talis, A::Attack_1, {"w401_atk_n1"}},
    {W::Talis, A::Attack_2, {"w401_atk_n2"}},
    {W::Talis, A::Attack_3, {"w401_atk_n3"}},
    {W::Talis, A::Technique_Fld, {"w400_pa_n_fld"}},
    {W::Talis, A::Technique_Lp, {"w400_pa_n_lp"}},
    {W::Talis, A::Technique_Tgt, {"w400_pa_n_tgt"}},
    {W::Talis, A::Technique_Fld_Start, {"w400_pa_n_fld_st"}},
    {W::Talis, A::Technique_Fld_Loop, {"w400_pa_n_fld_lp"}},
    {W::Talis, A::Technique_Fld_End, {"w400_pa_n_fld_ed"}},
    {W::Talis, A::Technique_Tgt_Start, {"w400_pa_n_hold_atk_fw_st"}},
    {W::Talis, A::Technique_Tgt_Loop, {"w400_pa_n_hold_atk_fw_lp"}},
    {W::Talis, A::Technique_Tgt_End, {"w400_pa_n_hold_atk_fw_ed"}},
    {W::Talis, A::Chip_Field, {"w400_pa_chip_fld_n"}},
    {W::Talis, A::Chip_Target, {"w400_pa_chip_tgt_n"}},
    {W::Wand, A::Attack_1, {"w411_atk_n1"}},
    {W::Wand, A::Attack_2, {"w411_atk_n2"}},
    {W::Wand, A::Attack_3, {"w411_atk_n3"}},
    {W::Wand, A::Technique_Fld, {"w410_pa_n_fld"}},
    {W::Wand, A::Technique_Lp, {"w410_pa_n_lp"}},
    {W::Wand, A::Technique_Tgt, {"w410_pa_n_tgt"}},
    {W::Wand, A::Technique_Fld_Start, {"w410_pa_n_fld_st"}},
    {W::Wand, A::Technique_Fld_Loop, {"w410_pa_n_fld_lp"}},
    {W::Wand, A::Technique_Fld_End, {"w410_pa_n_fld_ed"}},
    {W::Wand, A::Technique_Tgt_Start, {"w410_pa_n_hold_atk_fw_st"}},
    {W::Wand, A::Technique_Tgt_Loop, {"w410_pa_n_hold_atk_fw_lp"}},
    {W::Wand, A::Technique_Tgt_End, {"w410_pa_n_hold_atk_fw_ed"}},
    {W::Wand, A::Chip_Field, {"w410_pa_chip_fld_n"}},
    {W::Wand, A::Chip_Target, {"w410_pa_chip_tgt_n"}},
    {W::Katana, A::Attack_1, {"w601_atk_n1"}},
    {W::Katana, A::Attack_2, {"w601_atk_n2"}},
    {W::Katana, A::Attack_3, {"w601_atk_n3"}},
    {W::Katana, A::PhotonArts4, {"w600_pa_n4_chg_lp", "w600_pa_n4_atk_ed"}},
    {W::Katana, A::PhotonArts5, {"w600_pa_n5"}},
    {W::Katana, A::PhotonArts6, {"w600_pa_n6_st", "w600_pa_n6_run_lp", "w600_pa_n6_atk_ed"}},
    {W::Katana, A::PhotonArts11, {"w600_pa_n11_f_st", "w600_pa_n11_f_stp_lp", "w600_pa_n11_f_ed", "w600_pa_n11_f_fin"}},
    {W::BulletBow, A::Attack_1, {"w611_atk_n_st", "w611_atk_n_aim_lp", "w611_atk_n_shot"}},
    {W::BulletBow, A::Attack_2, {"w611_atk_n_st", "w611_atk_n_aim_lp", "w611_atk_n_shot"}},
    {W::BulletBow, A::Attack_3, {"w611_atk_n_st", "w611_atk_n_aim_lp", "w611_atk_n_shot"}},
    {W::BulletBow, A::PhotonArts1, {"w611_pa_n1_st", "w611_pa_n1_atk"}},
    {W::BulletBow, A::PhotonArts3, {"w611_pa_n3_st", "w611_pa_n3_chg_lp", "w611_pa_n3_atk"}},
    {W::BulletBow, A::PhotonArts7, {"w611_pa_n7"}},
    {W::BulletBow, A::PhotonArts10, {"w611_pa_n10_st", "w611_pa_n10_atk_lp", "w611_pa_n10_ed"}},
    {W::BulletBow, A::BulletBow_SpecialAction_Avoid, {"w611_pa_n10_ed"}},
    {W::JetBoots, A::Attack_1, {"w621_atk_n1"}},
    {W::JetBoots, A::Attack_2, {"w621_atk_n2"}},
    {W::JetBoots, A::Attack_3, {"w621_atk_n3"}},
    {W::JetBoots, A::PhotonArts1, {"w620_pa_n1_up_atk_2crg", "w620_pa_n1_shift_pres_atk_st", "w620_pa_n1_shift_pres_atk_ed"}},
    {W::JetBoots, A::PhotonArts2, {"w620_pa_n2_st", "w620_pa_n2_lp", "w620_pa_n2_ed_success"}},
    {W::JetBoots, A::PhotonArts3, {"w620_pa_a3", "w620_pa_a3_shift_atk"}},
    {W::JetBoots, A::PhotonArts4, {"w620_pa_a4_burst", "w620_pa_n4_shift_atk"}},
    {W::JetBoots, A::Technique_Fld, {"w620_pa_n_fld"}},
    {W::JetBoots, A::Technique_Lp, {"w620_pa_n_lp"}},
    {W::JetBoots, A::Technique_Tgt, {"w620_pa_n_tgt"}},
    {W::JetBoots, A::Technique_Fld_Start, {"w620_pa_n_hold_atk_up_st"}},
    {W::JetBoots, A::Technique_Fld_Loop, {"w620_pa_n_hold_atk_up_lp"}},
    {W::JetBoots, A::Technique_Fld_End, {"w620_pa_n_hold_atk_up_ed"}},
    {W::JetBoots, A::Technique_Tgt_Start, {"w620_pa_n_hold_atk_fw_st"}},
    {W::JetBoots, A::Technique_Tgt_Loop, {"w620_pa_n_hold_atk_fw_lp"}},
    {W::JetBoots, A::Technique_Tgt_End, {"w620_pa_n_hold_atk_fw_ed"}},
    {W::JetBoots, A::Chip_Field, {"w620_pa_chip_fld_n"}},
    {W::JetBoots, A::Chip_Target, {"w620_pa_chip_tgt_n"}},
    {W::DualBlade, A::Attack_1, {"w631_atk_n1"}},
    {W::DualBlade, A::Attack_2, {"w631_atk_n2"}},
    {W::DualBlade, A::Attack_3, {"w631_atk_n3"}},
    {W::DualBlade, A::PhotonArts4, {"w630_pa_n4_symbol_atk"}},
    {W::DualBlade, A::PhotonArts5, {"w630_pa_n5_magic_st", "w630_pa_n5_magic_atk"}},
    {W::DualBlade, A::PhotonArts6, {"w630_pa_n6_rush_atk"}},
    {W::DualBlade, A::PhotonArts7, {"w630_pa_n7_atk"}},
    {W::DualBlade, A::DualBlade_SpecialAction_MoveForward, {"w631_n_sft_mov_f"}},
    {W::DualBlade, A::DualBlade_SpecialAction_MoveBack, {"w631_n_sft_mov_b"}},
    {W::DualBlade, A::DualBlade_SpecialAction_MoveLeft, {"w631_n_sft_mov_l"}},
    {W::DualBlade, A::DualBlade_SpecialAction_MoveRight, {"w631_n_sft_mov_r"}},
};
// clang-format on

// The steps of a class have the same names, apart from its own: they run, stand, suffer and avoid alike.
std::span<const std::string_view> FindClassClip(W weapon, A animation) {
  const auto is = [&](std::string_view clip) {
    const bool isAvoid = clip.find("_step_b_") != clip.npos || clip.find("_diveroll_") != clip.npos;
    switch (animation) {
      case A::Idle: return clip.ends_with("_idle");
      case A::Move: return clip.ends_with("_mov_f");
      case A::Damage_Front: return clip.ends_with("_dmg_front");
      case A::Avoid_F: return isAvoid && clip.ends_with("_f");
      case A::Avoid_B: return isAvoid && clip.ends_with("_b");
      case A::Avoid_L: return isAvoid && clip.ends_with("_l");
      case A::Avoid_R: return isAvoid && clip.ends_with("_r");
      default: return false;
    }
  };
  const auto clips = PlayerAnimationNaming::ClassClips(weapon);
  const auto found = std::find_if(clips.begin(), clips.end(), is);
  return found == clips.end() ? std::span<const std::string_view>() : std::span(&*found, 1);
}

using Set = std::bitset<static_cast<std::size_t>(A::End)>;
Set Of(std::initializer_list<A> animations) {
  Set set;
  for (A animation : animations) set.set(static_cast<std::size_t>(animation));
  return set;
}
bool IsBetween(A animation, A first, A last) { return animation >= first && animation <= last; }

// What only follows from a certain animation.
const Set Late = Of({A::MoveEnd, A::Blow_Ed, A::Down_Lp, A::Down_Ed, A::Shot, A::Shot_Ed, A::Reversal});
const Set Combo = Of({A::Attack_2, A::Attack_3});
const Set Guards = Of({A::Guard_Just, A::Guard_Imp, A::Guard_Ed});
const Set Kept = Of({A::Technique_Fld_Loop, A::Technique_Fld_End, A::Technique_Tgt_Loop, A::Technique_Tgt_End});
const Set Shifts = Of(
    {A::SpecialAction_JumpBack, A::SpecialAction_JumpLeft, A::SpecialAction_JumpRight, A::SpecialAction_JumpBackFinish,
     A::SpecialAction_JumpLeftFinish, A::SpecialAction_JumpRightFinish, A::DualBlade_SpecialAction_MoveForward,
     A::DualBlade_SpecialAction_MoveBack, A::DualBlade_SpecialAction_MoveLeft, A::DualBlade_SpecialAction_MoveRight});
const Set Rest = Late | Combo | Guards | Kept | Shifts | Of({A::ClassSkill});
// What happens to a character whatever it does.
const Set Blows = Of({A::Idle, A::Blow_Lp, A::Down_St});

Set Followers(A current) {
  if (current == A::Invalid) return Of({A::Idle, A::Blow_Lp, A::QTEEscape});
  if (IsBetween(current, A::Avoid_L, A::Avoid_F)) return ~Rest;
  if (IsBetween(current, A::Attack_1, A::Attack_3)) return ~Rest | Combo;
  if (IsPhotonArts(current)) return ~Rest | Shifts;
  if (Shifts.test(static_cast<std::size_t>(current)))
    return ~(Rest | Of({A::Guard, A::GearChange, A::SpecialActionChip_ModeShift}));
  switch (current) {
    case A::Idle: return ~(Late | Combo | Guards | Of({A::Idle}));
    case A::Move:
    case A::MoveEnd:
      return Blows | Of({A::MoveEnd, A::Avoid_L, A::Avoid_R, A::Avoid_B, A::Avoid_F, A::Attack_1, A::Damage_Front,
                         A::Shock, A::QTEEscape, A::Item_Tgt, A::Item_Fld, A::Item_Lp, A::GearChange, A::Hold,
                         A::SpecialActionChip_ModeShift});
    case A::Damage_Front: return Blows | Of({A::Shock, A::QTEEscape});
    case A::Blow_Lp: return Of({A::Blow_Ed, A::Down_St, A::Reversal});
    case A::Blow_Ed: return Of({A::Down_Ed, A::Reversal});
    case A::Down_St: return {};
    case A::Down_Lp: return Of({A::Down_Ed});
    case A::Down_Ed: return Of({A::Idle, A::Down_St});
    case A::Shot:
    case A::Shot_Ed:
    case A::Launcher_StepAttack: return ~Rest | Combo;
    case A::Guard:
    case A::Guard_Just:
    case A::Guard_Imp:
    case A::Guard_Ed: return ~Rest | Guards;
    case A::Shock:
    case A::Hold: return Blows | Of({A::Damage_Front, A::QTEEscape});
    case A::QTEEscape:
    case A::Reversal: return Blows | Of({A::Damage_Front, A::Shock, A::Hold});
    case A::GearChange:
    case A::BulletBow_SpecialAction_Avoid: return ~Rest;
    case A::SpecialActionChip_ModeShift: return (~Rest | Combo) & ~Of({A::Guard});
    case A::ClassSkill: return Of({A::Idle});
    default: return ~Rest | Kept;  // techniques, items and chips
  }
}
}  // namespace

std::span<const std::string_view> FindClips(W weapon, A animation, bool isGun) {
  if (animation == A::ClassSkill) animation = A::Chip_Field;
  if (animation == A::Reversal) animation = A::QTEEscape;
  if (weapon != W::None)
    if (auto clip = FindClassClip(weapon, animation); !clip.empty()) return clip;
  const auto row = std::find_if(std::begin(Rows), std::end(Rows), [&](const Row& row) {
    return row.weapon == weapon && row.animation == animation && row.isGun == isGun;
  });
  return row == std::end(Rows) ? std::span<const std::string_view>() : std::span(row->clips.begin(), row->clips.size());
}

bool MayFollow(A current, A next) {
  static const auto followers = [] {
    std::array<Set, static_cast<std::size_t>(A::End) + 1> all;
    for (std::size_t i = 0; i < all.size(); ++i) all[i] = Followers(static_cast<A>(static_cast<int>(i) - 1));
    return all;
  }();
  return next != A::Invalid &&
         followers.at(static_cast<std::size_t>(static_cast<int>(current) + 1)).test(static_cast<std::size_t>(next));
}

A GetPhotonArtsAnimation(Definition::SpAttackID id) {
  constexpr A animations[][5]{{A::PhotonArts1, A::PhotonArts2, A::PhotonArts5, A::PhotonArts9, A::PhotonArts11},
                              {A::PhotonArts5, A::PhotonArts9, A::PhotonArts10, A::PhotonArts6, A::Invalid},
                              {A::PhotonArts5, A::PhotonArts2, A::PhotonArts11, A::PhotonArts3, A::Invalid},
                              {A::PhotonArts1, A::PhotonArts8, A::PhotonArts10, A::PhotonArts9, A::Invalid},
                              {A::PhotonArts1, A::PhotonArts4, A::PhotonArts6, A::PhotonArts9C, A::Invalid},
                              {A::PhotonArts3, A::PhotonArts5, A::PhotonArts10, A::PhotonArts10, A::PhotonArts8},
                              {A::PhotonArts6, A::PhotonArts9, A::PhotonArts7, A::PhotonArts11, A::Invalid},
                              {A::PhotonArts2, A::PhotonArts3, A::PhotonArts4, A::PhotonArts9C, A::PhotonArts5},
                              {A::PhotonArts5, A::PhotonArts11, A::PhotonArts4, A::PhotonArts10, A::Invalid},
                              {A::PhotonArts6, A::PhotonArts7, A::PhotonArts11, A::PhotonArts10, A::Invalid},
                              {A::PhotonArts5, A::PhotonArts4, A::PhotonArts11, A::PhotonArts6, A::Invalid},
                              {A::PhotonArts3, A::PhotonArts7, A::PhotonArts10, A::PhotonArts1, A::Invalid},
                              {A::PhotonArts2, A::PhotonArts4, A::PhotonArts1, A::PhotonArts3, A::Invalid},
                              {A::PhotonArts4, A::PhotonArts7, A::PhotonArts5, A::PhotonArts6, A::Invalid}};
  const auto number = static_cast<std::size_t>(Definition::WithoutCopy(id));
  const std::size_t weapon = number / 1000 - 1, place = number % 1000 - 1;
  return weapon < std::size(animations) && place < 5 ? animations[weapon][place] : A::Invalid;
}

}  // namespace ActorAnimation
