/*
 * Expands lists of (name, text) pairs into compile-time string constants, so that one list feeds
 * two forms which cannot drift apart. CLIPS hands its list to FOR_EACH twice, first with
 * CLIP_BY_NAME, then with CLIP_IN_ORDER, and these unpack each pair for CLIP_CONSTANT or
 * CLIP_TEXT. Code that needs one particular clip takes the named constant; code that goes through
 * a whole set takes the array, as the weapon table in player_animation_naming.cpp does. The texts
 * are only the tail of a full animation name: GetAnimationName or GetDefaultAnimationName puts the
 * rest before them.
 */
#pragma once
#include <string_view>

#include "base/for_each.hpp"

// The clips that all weapons share and those of each, without their figure: by name, as SwordWeaponAnimationID::PA4,
// and all together in their order, as SwordWeaponAnimationName.
namespace PlayerAnimationNaming {
// The first half of a pair becomes a C++ identifier, so it must be a valid one and may occur only
// once within a set; the same name in another set is fine, because each set has a namespace of its
// own. The semicolon belongs to the macro, since the expansions simply follow one another. inline
// lets every source file that includes this header share one variable. The view owns nothing but
// points at a string literal, which lives as long as the program, so it can be kept or copied
// freely. (Idle, "00010_idle") becomes inline constexpr std::string_view Idle = "00010_idle";
#define CLIP_CONSTANT(name, text) inline constexpr std::string_view name = text;
// Drops the name and keeps the text with a comma after it, which makes the pair one element of the
// array's initialiser. The last pair leaves a comma before the closing brace, and C++ allows that
// there, so the end of a list needs no special case. The name parameter has to stay although it is
// unused, because both forms are made from the same pairs. Nothing here checks for duplicates: two
// names with the same text would compile and give two equal elements. (Attack1, "w001_atk_n1"),
// (Attack2, "w001_atk_n2") becomes "w001_atk_n1", "w001_atk_n2", in that order.
#define CLIP_TEXT(name, text) text,
// Takes a whole pair, parentheses included, as its one argument. Written directly after
// CLIP_CONSTANT, those parentheses turn into the argument list of a macro call, which the
// preprocessor finds when it scans the result again: CLIP_BY_NAME((PA4, "w000_pa_n4")) first gives
// CLIP_CONSTANT (PA4, "w000_pa_n4") and then the declaration of PA4. The inner parentheses also
// protect the comma between name and text; without them FOR_EACH would see two separate items
// instead of one clip. This step in between is needed because FOR_EACH passes on one item, whereas
// CLIP_CONSTANT wants two arguments.
#define CLIP_BY_NAME(clip) CLIP_CONSTANT clip
// The counterpart of CLIP_BY_NAME for the array, working by the same rescan: CLIP_IN_ORDER((PA5,
// "w000_pa_n5")) gives CLIP_TEXT (PA5, "w000_pa_n5") and then "w000_pa_n5" with its comma. Both
// must go on accepting pairs of the same shape, as they are run over the same list; a third field
// in the pairs would have to be added to CLIP_CONSTANT and CLIP_TEXT together. An item without
// parentheses doesn't form a macro call, so the bare word CLIP_TEXT stays behind and the compiler
// stops at it, which means that a malformed entry cannot slip through unnoticed.
#define CLIP_IN_ORDER(clip) CLIP_TEXT clip
// Set is pasted into two identifiers: CLIPS(WandWeaponAnimation, ...) defines the namespace
// WandWeaponAnimationID and the array WandWeaponAnimationName. The pairs arrive as variable
// arguments and are expanded twice, so a clip added to a list appears in both forms, and the
// compiler works out the array's length from its initialiser. A list must hold at least one pair,
// since an array without elements isn't valid C++. FOR_EACH is given the bare names of the helper
// macros; a function-like macro expands only when parentheses follow it, so they reach FOR_EACH
// intact. The definition ends with its own semicolon, so the uses below have none.
#define CLIPS(Set, ...)                 \
  namespace Set##ID {                   \
    FOR_EACH(CLIP_BY_NAME, __VA_ARGS__) \
  }                                     \
  inline constexpr std::string_view Set##Name[]{FOR_EACH(CLIP_IN_ORDER, __VA_ARGS__)};

// DefaultAnimation holds the clips that belong to no weapon. They start with a number, and
// GetDefaultAnimationName adds cf00_ or cm00_ as well as the skeleton's prefix. The weapon sets
// start with a word such as w001, and IsDrawWeapon collects these first words, so a new weapon
// clip with a new first word is recognised without further changes. One set can have several:
// Sword uses w000 and w001. The constant's name needn't mirror its text, as AssaultRifle's PA4Pose
// is "w300_pa_n2_pose_01", so look clips up by constant. An entry put in the middle moves the
// array index of those after it.
CLIPS(DefaultAnimation, (Idle, "00010_idle"), (Move, "10010_mov_f"), (MoveEnd, "10011_mov_f_ed"),
      (BlowLoop, "31420_dmg_blow_b_lp"), (BlowEnd, "31430_dmg_blow_b_ed"), (BlowJust, "31440_dmg_blow_b_just"),
      (BlowStart, "31410_dmg_blow_b_st"), (DownStart, "30310_dmg_down_f_st"), (DownLoop, "30320_dmg_down_f_lp"),
      (DownEnd, "30330_dmg_down_f_ed"), (Damage, "30210_dmg_front"), (EmplacementIdle, "40710_emplacement_idle"),
      (HoldLoop, "30920_hold_lp"), (JumpFall, "10340_jump_fall"), (JumpLanding, "10350_jump_landing"),
      (PhotonBlastStart, "40610_pb_st"), (PhotonBlastLoop, "40620_pb_lp"), (PhotonBlastEnd, "40630_pb_ed"),
      (ShockLoop, "30910_shock_lp"), (Skill, "40510_skl_atk"), (StnglnStart, "60210_stngln_st"),
      (StnglnIdle, "60220_stngln_idle"), (StnglnEnd, "60230_stngln_ed"), (TechniqueChargeIdle, "70510_tec_chg_idle"),
      (TechniqueField, "70310_tec_fld_n"), (TechniqueTarget, "70110_tec_tgt_n"), (TrapStart, "60110_trap_st"),
      (TrapLoop, "60120_trap_lp"), (TrapEnd, "60130_trap_ed"), (TechniqueFieldStart, "70310_tec_fld_n_st"),
      (TechniqueFieldLoop, "70310_tec_fld_n_lp"), (TechniqueFieldEnd, "70310_tec_fld_n_ed"),
      (TechniqueTargetStart, "70810_tec_n_hold_atk_fw_st"), (TechniqueTargetLoop, "70820_tec_n_hold_atk_fw_lp"),
      (TechniqueTargetEnd, "70830_tec_n_hold_atk_fw_ed"), (ChipField, "70310_chip_fld_n"),
      (ChipTarget, "70110_chip_tgt_n"))
CLIPS(SwordWeaponAnimation, (Attack1, "w001_atk_n1"), (Attack2, "w001_atk_n2"), (Attack3, "w001_atk_n3"),
      (PA1Attack0Charge, "w000_pa_n1_atk_0crg"), (PA1Attack1Charge, "w000_pa_n1_atk_1crg"),
      (PA1Attack2Charge, "w000_pa_n1_atk_2crg"), (PA2End, "w000_pa_n2_ed"), (PA2Start, "w000_pa_n2_st"),
      (PA3Attack0Charge, "w000_pa_n3_atk_0crg"), (PA3Attack1Charge, "w000_pa_n3_atk_1crg"),
      (PA3Attack2Charge, "w000_pa_n3_atk_2crg"), (PA4, "w000_pa_n4"), (PA5, "w000_pa_n5"), (PA6, "w000_pa_n6"),
      (PA7, "w000_pa_n7"), (PA8End, "w000_pa_n8_ed"), (PA8Miss, "w000_pa_n8_miss"),
      (PA8Start0Tension, "w000_pa_n8_st_0tns"), (PA8Success, "w000_pa_n8_success"), (PA9Attack, "w000_pa_n9_atk"),
      (PA9Charge2, "w000_pa_n9_crg_2tns"), (PA9DashLoop, "w000_pa_n9_dash_lp"), (PA11_1, "w000_pa_n11_atk1"),
      (PA11_2, "w000_pa_n11_atk2"), (PA11_3, "w000_pa_n11_atk3"), (PA11_4, "w000_pa_n11_atk4"),
      (PA11_5, "w000_pa_n11_atk5"), (GuardEnd, "w001_guard_ed"), (GuardImpact, "w001_guard_impact"),
      (GuardJust, "w001_guard_just"), (GuardLoop, "w001_guard_lp"), (AttackBreak, "w001_n_atk_brk"),
      (PA1Charge0Tension, "w000_pa_n1_crg_0tns"), (PA1Charge1Tension, "w000_pa_n1_crg_1tns"),
      (PA1Charge2Tension, "w000_pa_n1_crg_2tns"), (PA3Charge0Tension, "w000_pa_n3_crg_0tns"),
      (PA3Charge1Tension, "w000_pa_n3_crg_1tns"), (PA3Charge2Tension, "w000_pa_n3_crg_2tns"),
      (PA4Charge0Tension, "w000_pa_n4_crg_0tns"), (PA4Charge1Tension, "w000_pa_n4_crg_1tns"),
      (PA4Charge2Tension, "w000_pa_n4_crg_2tns"), (PA8Loop, "w000_pa_n8_lp"))
CLIPS(WiredLanceWeaponAnimation, (Attack1, "w021_atk_n1"), (Attack2, "w021_atk_n2"), (Attack3, "w021_atk_n3"),
      (PA1Miss, "w020_pa_n1_miss"), (PA1Success, "w020_pa_n1_success"), (PA2Success, "w020_pa_n2_success"),
      (PA3Miss, "w020_pa_n3_miss"), (PA3Success, "w020_pa_n3_success"), (PA4Success, "w020_pa_n4_success"),
      (PA5End, "w020_pa_n5_ed"), (PA5Miss, "w020_pa_n5_miss"), (PA5Success, "w020_pa_n5_success"),
      (PA6Success, "w020_pa_n6_success"), (PA7, "w020_pa_n7"), (PA8, "w020_pa_n8"), (PA9, "w020_pa_n9"),
      (PA10Start, "w020_pa_n10_st"), (PA10End, "w020_pa_n10_ed"), (GuardEnd, "w021_guard_ed"),
      (GuardImpact, "w021_guard_impact"), (GuardJust, "w021_guard_just"), (GuardLoop, "w021_guard_lp"),
      (AttackBreak, "w021_n_atk_brk"))
CLIPS(PartizanWeaponAnimation, (Attack1, "w011_atk_n1"), (Attack2, "w011_atk_n2"), (Attack3, "w011_atk_n3"),
      (PA1, "w010_pa_n1"), (PA2, "w010_pa_n2"), (PA3, "w010_pa_n3"), (PA4Miss, "w010_pa_n4_miss"),
      (PA4Success, "w010_pa_n4_success"), (PA5, "w010_pa_n5"), (PA6Attack, "w010_pa_n6_atk"),
      (PA7Attack, "w010_pa_n7_atk"), (PA7AttackCharge1, "w010_pa_n7_atk_c1"), (PA8, "w010_pa_n8"),
      (PA11Start, "w010_pa_n11_atk_st"), (PA11Loop, "w010_pa_n11_atk_lp"), (PA11ShiftAttack, "w010_pa_n11_shift_atk"),
      (GuardEnd, "w011_guard_ed"), (GuardImpact, "w011_guard_impact"), (GuardLoop, "w011_guard_lp"),
      (AttackBreak, "w011_n_atk_brk"), (PA6ChargeLoop, "w010_pa_n6_chg_lp"), (PA7ChargeLoop, "w010_pa_n7_chg_lp"))
CLIPS(TwinDaggerWeaponAnimation, (Attack1, "w121_atk_n1"), (Attack2, "w121_atk_n2"), (Attack3, "w121_atk_n3"),
      (PA1Start, "w120_pa_n1_st"), (PA1Loop, "w120_pa_n1_lp"), (PA1End, "w120_pa_n1_ed"), (PA2, "w120_pa_n2"),
      (PA3End, "w120_pa_n3_ed"), (PA3Miss, "w120_pa_n3_miss"), (PA3Start, "w120_pa_n3_st"),
      (PA3Success, "w120_pa_n3_success"), (PA4, "w120_pa_n4"), (PA5, "w120_pa_n5"), (PA6, "w120_pa_n6"),
      (PA7End, "w120_pa_n7_ed"), (PA7Loop, "w120_pa_n7_lp"), (PA7Start, "w120_pa_n7_st"), (PA8, "w120_pa_n8"),
      (PA9, "w120_pa_n9"), (PA10Start, "w120_pa_n10_st"), (PA10Attack, "w120_pa_a10_atk"), (PA10End, "w120_pa_a10_ed"),
      (AttackBreak, "w121_n_atk_brk"), (Spin, "w121_n_spin"))
CLIPS(DoubleSaberWeaponAnimation, (Attack1, "w131_atk_n1"), (Attack2, "w131_atk_n2"), (Attack3, "w131_atk_n3"),
      (PA1, "w130_pa_n1"), (PA2, "w130_pa_n2"), (PA3, "w130_pa_n3"), (PA4, "w130_pa_n4"), (PA5, "w130_pa_n5"),
      (PA5SuccessEnd, "w130_pa_n5_success_ed"), (PA5SuccessStart, "w130_pa_n5_success_st"), (PA6End, "w130_pa_n6_ed"),
      (PA6Loop, "w130_pa_n6_veltrane_lp"), (PA6Start, "w130_pa_n6_st"), (PA7Attack0Charge, "w130_pa_n7_atk_0crg"),
      (PA7Attack1Charge, "w130_pa_n7_atk_1crg"), (PA7ChargeStart, "w130_pa_n7_crg_st"), (PA8, "w130_pa_n8"),
      (PA9C, "w130_pa_n9_atk_1crg_veltrane"), (AttackBreak, "w131_n_atk_brk"), (Tornado, "w131_n_tornado"),
      (PA7ChargeLoop, "w130_pa_n7_crg_lp"))
CLIPS(KnuckleWeaponAnimation, (Attack1, "w111_atk_n1"), (Attack2, "w111_atk_n2"), (Attack3, "w111_atk_n3"),
      (PA1, "w110_pa_n1"), (PA2, "w110_pa_n2"), (PA3, "w110_pa_n3"), (PA4, "w110_pa_n4"), (PA5Start, "w110_pa_n5_st"),
      (PA5Attack, "w110_pa_n5_atk"), (PA6, "w110_pa_n6"), (PA7, "w110_pa_n7"), (PA8, "w110_pa_n8"),
      (PA10Start, "w110_pa_n10_st_veltrane"), (PA10ChargeLoop, "w110_pa_n10_chg_lp"), (PA10Attack, "w110_pa_n10_atk"),
      (AttackBreak, "w111_n_atk_brk"), (Swear, "w111_n_swear"), (PA5ChargeLoop, "w110_pa_n5_chg_lp"))
CLIPS(GunSlashWeaponAnimation, (Attack1, "w101_atk_n1"), (Attack2, "w101_atk_n2"), (Attack3, "w101_atk_n3"),
      (AttackGunStart, "w101_atk_gun_st"), (AttackGunLoop, "w101_atk_gun_lp"), (AttackGunPose, "w101_atk_gun_pose"),
      (AttackGunShot, "w101_atk_gun_shot"), (AttackGunEnd, "w101_atk_gun_ed"), (PA1, "w100_pa_n1"), (PA2, "w100_pa_n2"),
      (PA3, "w100_pa_n3"), (PA4, "w100_pa_n4"), (PA5Loop, "w100_pa_n5_lp"), (PA5End, "w100_pa_n5_ed"),
      (PA6, "w100_pa_n6"), (PA7Start, "w100_pa_n7_st"), (PA7Success, "w100_pa_n7_success"), (PA8, "w100_pa_n8"),
      (PA9, "w100_pa_n9"), (PA11Start, "w100_pa_n11_bld_atk_st"), (PA11Loop, "w100_pa_n11_bld_atk_lp"),
      (PA11End, "w100_pa_n11_bld_atk_ed"), (PA11GunAttack, "w100_pa_n11_gun_atk"), (AttackBreak, "w101_n_atk_brk"),
      (GearChange, "w101_n_gear_change"))
CLIPS(AssaultRifleWeaponAnimation, (AttackStart, "w301_atk_n_st"), (AttackPose, "w301_atk_n_pose"),
      (AttackShot, "w301_atk_n_shot"), (AttackStartLoop, "w301_atk_n_st_still"), (AttackEnd, "w301_atk_n_ed"),
      (PA1Start, "w300_pa_n1_st"), (PA1Pose, "w300_pa_n1_pose"), (PA2Start, "w300_pa_n2_st"),
      (PA2Shot, "w300_pa_n2_shot"), (PA2Shot3, "w300_pa_n2_shot3"), (PA2Pose, "w300_pa_n2_pose"),
      (PA2End, "w300_pa_n2_ed"), (PA3Pose, "w300_pa_n3_pose"), (PA3Shot, "w300_pa_n3_shot"),
      (PA3Start, "w300_pa_n3_st"), (PA4Shot, "w300_pa_n4_shot"), (PA6, "w300_pa_n6"), (PA7Loop, "w300_pa_n7_lp"),
      (PA7Shot, "w300_pa_n7_shot"), (PA7Start, "w300_pa_n7_st"), (PA8Pose, "w300_pa_n8_pose"),
      (PA4Start, "w300_pa_n1_st_01"), (PA4Pose, "w300_pa_n2_pose_01"), (PA9CStart, "w300_pa_a9_cus_st"),
      (PA9CNeutralLoop, "w300_pa_n9_cus_sht_n_lp"), (PA9CBackLoop, "w300_pa_n9_cus_sht_b_lp"),
      (PA9CForwardLoop, "w300_pa_n9_cus_sht_f_lp"), (PA9CLeftLoop, "w300_pa_n9_cus_sht_l_lp"),
      (PA9CRightLoop, "w300_pa_n9_cus_sht_r_lp"), (PA9CEnd, "w300_pa_n9_cus_sht_n_ed"))
CLIPS(LauncherWeaponAnimation, (AttackStart, "w201_atk_n_st"), (Attack1, "w201_atk_n1"), (Attack3, "w201_atk_n3"),
      (PA1Start, "w200_pa_n1_st"), (PA1, "w200_pa_n1"), (PA2, "w200_pa_n2"), (PA5, "w200_pa_n5"), (PA6, "w200_pa_a6"),
      (PA7, "w200_pa_n7"), (PA10Shot, "w200_pa_n10_msl_shot"), (PA10Loop, "w200_pa_n10_msl_wait_lp"),
      (PA10End, "w200_pa_n10_msl_ed"), (PA11Start, "w200_pa_n11_shot_st"), (PA11Loop, "w200_pa_a11_shot_lp"),
      (PA11End, "w200_pa_a11_shot_ed"), (AttackReload, "w201_atk_n_reload"), (AttackBreak, "w201_n_atk_brk"),
      (StepAttack, "w201_atk_diveroll_f"))
CLIPS(TwinMachineGunWeaponAnimation, (Attack1, "w311_atk_n1"), (Attack2, "w311_atk_n2"), (Attack3, "w311_atk_n3"),
      (PA1Charge1Attack, "w310_pa_n1_chg1_atk"), (PA1Charge1Loop, "w310_pa_n1_chg1_lp"),
      (PA1Charge2Attack, "w310_pa_n1_chg2_atk"), (PA1Charge2Loop, "w310_pa_n1_chg2_lp"),
      (PA2Shot, "w310_pa_n2_ki_shot"), (PA2ShotEnd, "w310_pa_n2_shot_ed"), (PA2ShotLoop, "w310_pa_n2_shot_lp"),
      (PA3, "w310_pa_n3"), (PA4, "w310_pa_n4"), (PA5ShotLoop, "w310_pa_n5_shot_lp"),
      (PA5ShotStart, "w310_pa_n5_shot_st"), (PA6, "w310_pa_n6"), (PA7, "w310_pa_n7"), (PA8, "w310_pa_n8"),
      (PA10, "w310_pa_n10"), (PA11Start, "w310_pa_n11_st"), (PA11StepLoop, "w310_pa_n11_stp_lp"),
      (PA11DoubleRapidFire, "w310_pa_n11_zero_atk"), (PA11QuadRapidFire, "w310_pa_n11_rensha_atk_a"),
      (JumpBack, "w311_sft_jmp_b"), (JumpLeft, "w311_sft_jmp_l"), (JumpRight, "w311_sft_jmp_r"),
      (JumpBackEnd, "w311_sft_jmp_b_ed"), (JumpLeftEnd, "w311_sft_jmp_l_ed"), (JumpRightEnd, "w311_sft_jmp_r_ed"))
CLIPS(RodWeaponAnimation, (Attack1, "w421_atk_n1"), (Attack2, "w421_atk_n2"), (Attack3, "w421_atk_n3"),
      (PAField, "w420_pa_n_fld"), (PALoop, "w420_pa_n_lp"), (PATarget, "w420_pa_n_tgt"),
      (AttackBreak, "w421_n_atk_brk"), (PAFieldStart, "w420_pa_n_fld_st"), (PAFieldLoop, "w420_pa_n_fld_lp"),
      (PAFieldEnd, "w420_pa_n_fld_ed"), (PATargetStart, "w420_pa_n_hold_atk_fw_st"),
      (PATargetLoop, "w420_pa_n_hold_atk_fw_lp"), (PATargetEnd, "w420_pa_n_hold_atk_fw_ed"),
      (ChipField, "w420_pa_chip_fld_n"), (ChipTarget, "w420_pa_chip_tgt_n"))
CLIPS(TalisWeaponAnimation, (Attack1, "w401_atk_n1"), (Attack2, "w401_atk_n2"), (Attack3, "w401_atk_n3"),
      (PAField, "w400_pa_n_fld"), (PALoop, "w400_pa_n_lp"), (PATarget, "w400_pa_n_tgt"),
      (PAFieldStart, "w400_pa_n_fld_st"), (PAFieldLoop, "w400_pa_n_fld_lp"), (PAFieldEnd, "w400_pa_n_fld_ed"),
      (PATargetStart, "w400_pa_n_hold_atk_fw_st"), (PATargetLoop, "w400_pa_n_hold_atk_fw_lp"),
      (PATargetEnd, "w400_pa_n_hold_atk_fw_ed"), (ChipField, "w400_pa_chip_fld_n"), (ChipTarget, "w400_pa_chip_tgt_n"))
CLIPS(WandWeaponAnimation, (Attack1, "w411_atk_n1"), (Attack2, "w411_atk_n2"), (Attack3, "w411_atk_n3"),
      (PAField, "w410_pa_n_fld"), (PALoop, "w410_pa_n_lp"), (PATarget, "w410_pa_n_tgt"),
      (AttackBreak, "w411_n_atk_brk"), (PAFieldStart, "w410_pa_n_fld_st"), (PAFieldLoop, "w410_pa_n_fld_lp"),
      (PAFieldEnd, "w410_pa_n_fld_ed"), (PATargetStart, "w410_pa_n_hold_atk_fw_st"),
      (PATargetLoop, "w410_pa_n_hold_atk_fw_lp"), (PATargetEnd, "w410_pa_n_hold_atk_fw_ed"),
      (ChipField, "w410_pa_chip_fld_n"), (ChipTarget, "w410_pa_chip_tgt_n"))
CLIPS(KatanaWeaponAnimation, (GuardLoop, "w601_guard_lp"), (GuardEnd, "w601_guard_ed"),
      (GuardImpact, "w601_guard_impact"), (GuardJuStart, "w601_guard_just"), (Attack1N, "w601_atk_n1"),
      (Attack2N, "w601_atk_n2"), (Attack3N, "w601_atk_n3"), (AttackStep, "w601_atk_step_f"),
      (AttackBreakN, "w601_n_atk_brk"), (PA3NChargeLoop, "w600_pa_n3_chg_lp"), (PA4NChargeLoop, "w600_pa_n4_chg_lp"),
      (PA7NStart, "w600_pa_n7_st"), (PA7NChargeLoop, "w600_pa_n7_chg_lp"), (PA1N, "w600_pa_n1"),
      (PA2NStart, "w600_pa_n2_st"), (PA2NLoop, "w600_pa_n2_lp"), (PA2NEnd, "w600_pa_n2_ed"), (PA3N, "w600_pa_n3"),
      (PA4NAttackEnd, "w600_pa_n4_atk_ed"), (PA5N, "w600_pa_n5"), (PA6NStart, "w600_pa_n6_st"),
      (PA6NRunLoop, "w600_pa_n6_run_lp"), (PA6NAttackEnd, "w600_pa_n6_atk_ed"), (PA7NAttack, "w600_pa_n7_atk"),
      (PA8NChargeLoop, "w600_pa_n8_chg_lp"), (PA8NStep, "w600_pa_n8_step"), (PA8NAttack, "w600_pa_n8_atk"),
      (PA8NAttackTate, "w600_pa_n8_atk_tate"), (PA8NAttackYoko, "w600_pa_n8_atk_yoko"),
      (PA8NAttackKime, "w600_pa_n8_atk_kime"), (PA9N, "w600_pa_n9"), (PA11NStart, "w600_pa_n11_f_st"),
      (PA11NStepLoop, "w600_pa_n11_f_stp_lp"), (PA11NEnd, "w600_pa_n11_f_ed"), (PA11NFinish, "w600_pa_n11_f_fin"),
      (ActionSkillStart, "w601_act_skl_st"), (ActionSkillEnd, "w601_act_skl_ed"))
CLIPS(BulletBowWeaponAnimation, (AttackNStart, "w611_atk_n_st"), (AttackNAimLoop, "w611_atk_n_aim_lp"),
      (AttackNShot, "w611_atk_n_shot"), (AttackStep, "w611_atk_step_f"), (PA1NStart, "w611_pa_n1_st"),
      (PA1NAttack, "w611_pa_n1_atk"), (PA3NStart, "w611_pa_n3_st"), (PA3NChargeLoop, "w611_pa_n3_chg_lp"),
      (PA3NAttack, "w611_pa_n3_atk"), (PA1NChargeLoop, "w611_pa_n1_chg_lp"), (PA5NStart, "w611_pa_n5_st"),
      (PA5NAimLoop, "w611_pa_n5_aim_lp"), (PA5NShot, "w611_pa_n5_shot"), (PA5NAttackLoop, "w611_pa_n5_atk_lp"),
      (PA5NAttackEnd, "w611_pa_n5_atk_ed"), (PA5NHitPoseLoop, "w611_pa_n5_hit_pose_lp"),
      (PA5NHitEnd, "w611_pa_n5_hit_ki_ed"), (PA6N, "w611_pa_n6"), (PA7N, "w611_pa_n7"), (PA8NStart, "w611_pa_n8_st"),
      (PA8NChargeLoop, "w611_pa_n8_chg_lp"), (PA8NShot, "w611_pa_n8_ki_shot"), (PA8NShot2, "w611_pa_n8_ki_shot2"),
      (PA10NStart, "w611_pa_n10_st"), (PA10NAttackLoop, "w611_pa_n10_atk_lp"), (PA10NEnd, "w611_pa_n10_ed"))
CLIPS(JetBootsWeaponAnimation, (Attack1, "w621_atk_n1"), (Attack2, "w621_atk_n2"), (Attack3, "w621_atk_n3"),
      (AttackBreak, "w621_n_atk_brk"), (ShiftAction, "w621_n_shift_act"), (PAField, "w620_pa_n_fld"),
      (PALoop, "w620_pa_n_lp"), (PATarget, "w620_pa_n_tgt"), (PA1NAttack2Charge, "w620_pa_n1_up_atk_2crg"),
      (PA1NShiftPresAtkSt, "w620_pa_n1_shift_pres_atk_st"), (PA1NShiftPresAtkEd, "w620_pa_n1_shift_pres_atk_ed"),
      (PA2NEndSuccess, "w620_pa_n2_ed_success"), (PA2NLoop, "w620_pa_n2_lp"), (PA2NShiftAttack, "w620_pa_n2_shift_atk"),
      (PA2NStart, "w620_pa_n2_st"), (PA3A, "w620_pa_a3"), (PA3AShiftAttack, "w620_pa_a3_shift_atk"),
      (PA4NShiftAttack, "w620_pa_n4_shift_atk"), (PA4ABurst, "w620_pa_a4_burst"),
      (PAFieldStart, "w620_pa_n_hold_atk_up_st"), (PAFieldLoop, "w620_pa_n_hold_atk_up_lp"),
      (PAFieldEnd, "w620_pa_n_hold_atk_up_ed"), (PATargetStart, "w620_pa_n_hold_atk_fw_st"),
      (PATargetLoop, "w620_pa_n_hold_atk_fw_lp"), (PATargetEnd, "w620_pa_n_hold_atk_fw_ed"),
      (ChipField, "w620_pa_chip_fld_n"), (ChipTarget, "w620_pa_chip_tgt_n"))
CLIPS(DualBladeWeaponAnimation, (Attack1, "w631_atk_n1"), (Attack2, "w631_atk_n2"), (Attack3, "w631_atk_n3"),
      (AttackBreak, "w631_n_atk_brk"), (ShiftShot, "w631_n_sft_shot"), (PA4NSymbolAttack, "w630_pa_n4_symbol_atk"),
      (PA7NAttack, "w630_pa_n7_atk"), (PA5NStart, "w630_pa_n5_magic_st"), (PA5NAttack, "w630_pa_n5_magic_atk"),
      (PA6N, "w630_pa_n6_rush_atk"), (ShiftMoveForward, "w631_n_sft_mov_f"), (ShiftMoveBack, "w631_n_sft_mov_b"),
      (ShiftMoveLeft, "w631_n_sft_mov_l"), (ShittMoveRight, "w631_n_sft_mov_r"))

#undef CLIPS
}  // namespace PlayerAnimationNaming
