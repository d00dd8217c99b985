#include "resources/player_animation_naming.hpp"

#include <algorithm>
#include <set>

namespace PlayerAnimationNaming {
namespace {
constexpr std::string_view Default[] = {"00010_idle",
                                        "10010_mov_f",
                                        "10011_mov_f_ed",
                                        "31420_dmg_blow_b_lp",
                                        "31430_dmg_blow_b_ed",
                                        "31440_dmg_blow_b_just",
                                        "31410_dmg_blow_b_st",
                                        "30310_dmg_down_f_st",
                                        "30320_dmg_down_f_lp",
                                        "30330_dmg_down_f_ed",
                                        "30210_dmg_front",
                                        "40710_emplacement_idle",
                                        "30920_hold_lp",
                                        "10340_jump_fall",
                                        "10350_jump_landing",
                                        "40610_pb_st",
                                        "40620_pb_lp",
                                        "40630_pb_ed",
                                        "30910_shock_lp",
                                        "40510_skl_atk",
                                        "60210_stngln_st",
                                        "60220_stngln_idle",
                                        "60230_stngln_ed",
                                        "70510_tec_chg_idle",
                                        "70310_tec_fld_n",
                                        "70110_tec_tgt_n",
                                        "60110_trap_st",
                                        "60120_trap_lp",
                                        "60130_trap_ed",
                                        "70310_tec_fld_n_st",
                                        "70310_tec_fld_n_lp",
                                        "70310_tec_fld_n_ed",
                                        "70810_tec_n_hold_atk_fw_st",
                                        "70820_tec_n_hold_atk_fw_lp",
                                        "70830_tec_n_hold_atk_fw_ed",
                                        "70310_chip_fld_n",
                                        "70110_chip_tgt_n"};

constexpr std::string_view SwordClass[] = {"hun1_00010_idle",     "hun1_10340_jump_fall",    "hun1_10350_jump_landing",
                                           "hun1_10010_mov_f",    "hun1_30210_dmg_front",    "hun1_40510_skl_atk",
                                           "hun1_10210_step_b_f", "hun1_10220_step_b_b",     "hun1_10230_step_b_l",
                                           "hun1_10240_step_b_r", "hun1_00010_idle_veltrane"};
constexpr std::string_view WiredLanceClass[] = {
    "hun2_00010_idle",      "hun2_10340_jump_fall", "hun2_10350_jump_landing", "hun2_10010_mov_f",
    "hun2_30210_dmg_front", "hun2_40510_skl_atk",   "hun2_10210_step_b_f",     "hun2_10220_step_b_b",
    "hun2_10230_step_b_l",  "hun2_10240_step_b_r",  "hun2_00010_idle"};
constexpr std::string_view PartizanClass[] = {"hun3_00010_idle",     "hun3_10340_jump_fall", "hun3_10350_jump_landing",
                                              "hun3_10010_mov_f",    "hun3_30210_dmg_front", "hun3_40510_skl_atk",
                                              "hun3_10210_step_b_f", "hun3_10220_step_b_b",  "hun3_10230_step_b_l",
                                              "hun3_10240_step_b_r", "hun3_00010_idle"};
constexpr std::string_view TwinDaggerClass[] = {
    "hun2_00010_idle",      "hun2_10340_jump_fall", "hun2_10350_jump_landing", "hun2_10010_mov_f",
    "hun2_30210_dmg_front", "hun2_40510_skl_atk",   "hun2_10210_step_b_f",     "hun2_10220_step_b_b",
    "hun2_10230_step_b_l",  "hun2_10240_step_b_r",  "hun2_00010_idle"};
constexpr std::string_view DoubleSaberClass[] = {
    "hun3_00010_idle",      "hun3_10340_jump_fall", "hun3_10350_jump_landing", "hun3_10010_mov_f",
    "hun3_30210_dmg_front", "hun3_40510_skl_atk",   "hun3_10210_step_b_f",     "hun3_10220_step_b_b",
    "hun3_10230_step_b_l",  "hun3_10240_step_b_r",  "hun3_00010_idle"};
constexpr std::string_view KnuckleClass[] = {"fig2_00010_idle",     "fig2_10340_jump_fall", "fig2_10350_jump_landing",
                                             "fig2_10010_mov_f",    "fig2_30210_dmg_front", "fig2_40510_skl_atk",
                                             "fig2_10210_step_b_f", "fig2_10220_step_b_b",  "fig2_10230_step_b_l",
                                             "fig2_10240_step_b_r", "fig2_00010_idle"};
constexpr std::string_view GunSlashClass[] = {"fig1_00010_idle",     "fig1_10340_jump_fall", "fig1_10350_jump_landing",
                                              "fig1_10010_mov_f",    "fig1_30210_dmg_front", "fig1_40510_skl_atk",
                                              "fig1_10210_step_b_f", "fig1_10220_step_b_b",  "fig1_10230_step_b_l",
                                              "fig1_10240_step_b_r", "fig1_00010_idle"};
constexpr std::string_view AssaultRifleClass[] = {
    "ran2_00010_idle",       "ran2_10340_jump_fall",    "ran2_10350_jump_landing", "ran2_10010_mov_f",
    "ran2_10110_diveroll_f", "ran2_10120_diveroll_b",   "ran2_10130_diveroll_l",   "ran2_10140_diveroll_r",
    "ran2_30210_dmg_front",  "ran2_40010_n_bullet_chg", "ran2_00010_idle"};
constexpr std::string_view LauncherClass[] = {
    "ran1_00010_idle",       "ran1_10340_jump_fall",    "ran1_10350_jump_landing", "ran1_10010_mov_f",
    "ran1_10110_diveroll_f", "ran1_10120_diveroll_b",   "ran1_10130_diveroll_l",   "ran1_10140_diveroll_r",
    "ran1_30210_dmg_front",  "ran1_40010_n_bullet_chg", "ran1_00010_idle"};
constexpr std::string_view TwinMachineGunClass[] = {
    "gun1_00010_idle",       "hun2_10340_jump_fall",  "hun2_10350_jump_landing", "hun2_10010_mov_f",
    "gun1_10110_diveroll_f", "gun1_10120_diveroll_b", "gun1_10130_diveroll_l",   "gun1_10140_diveroll_r",
    "hun2_30210_dmg_front",  "hun2_40510_skl_atk",    "gun1_00010_idle"};
constexpr std::string_view RodClass[] = {"hun3_00010_idle",     "hun3_10340_jump_fall", "hun3_10350_jump_landing",
                                         "hun3_10010_mov_f",    "hun3_30210_dmg_front", "hun3_40510_skl_atk",
                                         "for3_10210_step_b_f", "for3_10220_step_b_b",  "for3_10230_step_b_l",
                                         "for3_10240_step_b_r", "hun3_00010_idle"};
constexpr std::string_view TalisClass[] = {"for1_00010_idle",     "hun2_10340_jump_fall", "for1_10350_jump_landing",
                                           "hun2_10010_mov_f",    "hun2_30210_dmg_front", "for1_40510_skl_atk",
                                           "for1_10210_step_b_f", "for1_10220_step_b_b",  "for1_10230_step_b_l",
                                           "for1_10240_step_b_r", "for1_00010_idle"};
constexpr std::string_view WandClass[] = {"fig1_00010_idle",     "fig1_10340_jump_fall", "fig1_10350_jump_landing",
                                          "fig1_10010_mov_f",    "fig1_30210_dmg_front", "fig1_40510_skl_atk",
                                          "for2_10210_step_b_f", "for2_10220_step_b_b",  "for2_10230_step_b_l",
                                          "for2_10240_step_b_r", "fig1_00010_idle"};
constexpr std::string_view KatanaClass[] = {"waf1_00010_idle",     "waf1_10340_jump_fall",    "waf1_10350_jump_landing",
                                            "waf1_10010_mov_f",    "waf1_30210_dmg_front",    "waf1_40510_skl_atk",
                                            "waf1_10210_step_b_f", "waf1_10220_step_b_b",     "waf1_10230_step_b_l",
                                            "waf1_10240_step_b_r", "waf1_00010_idle_veltrane"};
constexpr std::string_view BulletBowClass[] = {"waf2_00010_idle",     "waf2_10340_jump_fall", "waf2_10350_jump_landing",
                                               "waf2_10010_mov_f",    "waf2_30210_dmg_front", "waf2_40510_skl_atk",
                                               "waf2_10210_step_b_f", "waf2_10220_step_b_b",  "waf2_10230_step_b_l",
                                               "waf2_10240_step_b_r", "waf2_00010_idle"};
constexpr std::string_view JetBootsClass[] = {"wiz1_00010_idle",     "wiz1_10340_jump_fall", "wiz1_10350_jump_landing",
                                              "wiz1_10010_mov_f",    "wiz1_30210_dmg_front", "wiz1_40510_skl_atk",
                                              "wiz1_10210_step_b_f", "wiz1_10220_step_b_b",  "wiz1_10230_step_b_l",
                                              "wiz1_10240_step_b_r"};
constexpr std::string_view DualBladeClass[] = {"wiz2_00010_idle",     "wiz2_10340_jump_fall", "wiz2_10350_jump_landing",
                                               "wiz2_10010_mov_f",    "wiz2_30210_dmg_front", "wiz2_40510_skl_atk",
                                               "wiz2_10210_step_b_f", "wiz2_10220_step_b_b",  "wiz2_10230_step_b_l",
                                               "wiz2_10240_step_b_r"};

constexpr std::string_view Sword[] = {
    "w001_atk_n1",         "w001_atk_n2",         "w001_atk_n3",         "w000_pa_n1_atk_0crg", "w000_pa_n1_atk_1crg",
    "w000_pa_n1_atk_2crg", "w000_pa_n2_ed",       "w000_pa_n2_st",       "w000_pa_n3_atk_0crg", "w000_pa_n3_atk_1crg",
    "w000_pa_n3_atk_2crg", "w000_pa_n4",          "w000_pa_n5",          "w000_pa_n6",          "w000_pa_n7",
    "w000_pa_n8_ed",       "w000_pa_n8_miss",     "w000_pa_n8_st_0tns",  "w000_pa_n8_success",  "w000_pa_n9_atk",
    "w000_pa_n9_crg_2tns", "w000_pa_n9_dash_lp",  "w000_pa_n11_atk1",    "w000_pa_n11_atk2",    "w000_pa_n11_atk3",
    "w000_pa_n11_atk4",    "w000_pa_n11_atk5",    "w001_guard_ed",       "w001_guard_impact",   "w001_guard_just",
    "w001_guard_lp",       "w001_n_atk_brk",      "w000_pa_n1_crg_0tns", "w000_pa_n1_crg_1tns", "w000_pa_n1_crg_2tns",
    "w000_pa_n3_crg_0tns", "w000_pa_n3_crg_1tns", "w000_pa_n3_crg_2tns", "w000_pa_n4_crg_0tns", "w000_pa_n4_crg_1tns",
    "w000_pa_n4_crg_2tns", "w000_pa_n8_lp"};
constexpr std::string_view WiredLance[] = {
    "w021_atk_n1",        "w021_atk_n2",        "w021_atk_n3",        "w020_pa_n1_miss",    "w020_pa_n1_success",
    "w020_pa_n2_success", "w020_pa_n3_miss",    "w020_pa_n3_success", "w020_pa_n4_success", "w020_pa_n5_ed",
    "w020_pa_n5_miss",    "w020_pa_n5_success", "w020_pa_n6_success", "w020_pa_n7",         "w020_pa_n8",
    "w020_pa_n9",         "w020_pa_n10_st",     "w020_pa_n10_ed",     "w021_guard_ed",      "w021_guard_impact",
    "w021_guard_just",    "w021_guard_lp",      "w021_n_atk_brk"};
constexpr std::string_view Partizan[] = {
    "w011_atk_n1",       "w011_atk_n2",        "w011_atk_n3",        "w010_pa_n1",
    "w010_pa_n2",        "w010_pa_n3",         "w010_pa_n4_miss",    "w010_pa_n4_success",
    "w010_pa_n5",        "w010_pa_n6_atk",     "w010_pa_n7_atk",     "w010_pa_n7_atk_c1",
    "w010_pa_n8",        "w010_pa_n11_atk_st", "w010_pa_n11_atk_lp", "w010_pa_n11_shift_atk",
    "w011_guard_ed",     "w011_guard_impact",  "w011_guard_lp",      "w011_n_atk_brk",
    "w010_pa_n6_chg_lp", "w010_pa_n7_chg_lp"};
constexpr std::string_view TwinDagger[] = {
    "w121_atk_n1", "w121_atk_n2",    "w121_atk_n3",     "w120_pa_n1_st",  "w120_pa_n1_lp",      "w120_pa_n1_ed",
    "w120_pa_n2",  "w120_pa_n3_ed",  "w120_pa_n3_miss", "w120_pa_n3_st",  "w120_pa_n3_success", "w120_pa_n4",
    "w120_pa_n5",  "w120_pa_n6",     "w120_pa_n7_ed",   "w120_pa_n7_lp",  "w120_pa_n7_st",      "w120_pa_n8",
    "w120_pa_n9",  "w120_pa_n10_st", "w120_pa_a10_atk", "w120_pa_a10_ed", "w121_n_atk_brk",     "w121_n_spin"};
constexpr std::string_view DoubleSaber[] = {"w131_atk_n1",
                                            "w131_atk_n2",
                                            "w131_atk_n3",
                                            "w130_pa_n1",
                                            "w130_pa_n2",
                                            "w130_pa_n3",
                                            "w130_pa_n4",
                                            "w130_pa_n5",
                                            "w130_pa_n5_success_ed",
                                            "w130_pa_n5_success_st",
                                            "w130_pa_n6_ed",
                                            "w130_pa_n6_veltrane_lp",
                                            "w130_pa_n6_st",
                                            "w130_pa_n7_atk_0crg",
                                            "w130_pa_n7_atk_1crg",
                                            "w130_pa_n7_crg_st",
                                            "w130_pa_n8",
                                            "w130_pa_n9_atk_1crg_veltrane",
                                            "w131_n_atk_brk",
                                            "w131_n_tornado",
                                            "w130_pa_n7_crg_lp"};
constexpr std::string_view Knuckle[] = {"w111_atk_n1",
                                        "w111_atk_n2",
                                        "w111_atk_n3",
                                        "w110_pa_n1",
                                        "w110_pa_n2",
                                        "w110_pa_n3",
                                        "w110_pa_n4",
                                        "w110_pa_n5_st",
                                        "w110_pa_n5_atk",
                                        "w110_pa_n6",
                                        "w110_pa_n7",
                                        "w110_pa_n8",
                                        "w110_pa_n10_st_veltrane",
                                        "w110_pa_n10_chg_lp",
                                        "w110_pa_n10_atk",
                                        "w111_n_atk_brk",
                                        "w111_n_swear",
                                        "w110_pa_n5_chg_lp"};
constexpr std::string_view GunSlash[] = {"w101_atk_n1",
                                         "w101_atk_n2",
                                         "w101_atk_n3",
                                         "w101_atk_gun_st",
                                         "w101_atk_gun_lp",
                                         "w101_atk_gun_pose",
                                         "w101_atk_gun_shot",
                                         "w101_atk_gun_ed",
                                         "w100_pa_n1",
                                         "w100_pa_n2",
                                         "w100_pa_n3",
                                         "w100_pa_n4",
                                         "w100_pa_n5_lp",
                                         "w100_pa_n5_ed",
                                         "w100_pa_n6",
                                         "w100_pa_n7_st",
                                         "w100_pa_n7_success",
                                         "w100_pa_n8",
                                         "w100_pa_n9",
                                         "w100_pa_n11_bld_atk_st",
                                         "w100_pa_n11_bld_atk_lp",
                                         "w100_pa_n11_bld_atk_ed",
                                         "w100_pa_n11_gun_atk",
                                         "w101_n_atk_brk",
                                         "w101_n_gear_change"};
constexpr std::string_view AssaultRifle[] = {"w301_atk_n_st",
                                             "w301_atk_n_pose",
                                             "w301_atk_n_shot",
                                             "w301_atk_n_st_still",
                                             "w301_atk_n_ed",
                                             "w300_pa_n1_st",
                                             "w300_pa_n1_pose",
                                             "w300_pa_n2_st",
                                             "w300_pa_n2_shot",
                                             "w300_pa_n2_shot3",
                                             "w300_pa_n2_pose",
                                             "w300_pa_n2_ed",
                                             "w300_pa_n3_pose",
                                             "w300_pa_n3_shot",
                                             "w300_pa_n3_st",
                                             "w300_pa_n4_shot",
                                             "w300_pa_n6",
                                             "w300_pa_n7_lp",
                                             "w300_pa_n7_shot",
                                             "w300_pa_n7_st",
                                             "w300_pa_n8_pose",
                                             "w300_pa_n1_st_01",
                                             "w300_pa_n2_pose_01",
                                             "w300_pa_a9_cus_st",
                                             "w300_pa_n9_cus_sht_n_lp",
                                             "w300_pa_n9_cus_sht_b_lp",
                                             "w300_pa_n9_cus_sht_f_lp",
                                             "w300_pa_n9_cus_sht_l_lp",
                                             "w300_pa_n9_cus_sht_r_lp",
                                             "w300_pa_n9_cus_sht_n_ed"};
constexpr std::string_view Launcher[] = {"w201_atk_n_st",
                                         "w201_atk_n1",
                                         "w201_atk_n3",
                                         "w200_pa_n1_st",
                                         "w200_pa_n1",
                                         "w200_pa_n2",
                                         "w200_pa_n5",
                                         "w200_pa_a6",
                                         "w200_pa_n7",
                                         "w200_pa_n10_msl_shot",
                                         "w200_pa_n10_msl_wait_lp",
                                         "w200_pa_n10_msl_ed",
                                         "w200_pa_n11_shot_st",
                                         "w200_pa_a11_shot_lp",
                                         "w200_pa_a11_shot_ed",
                                         "w201_atk_n_reload",
                                         "w201_n_atk_brk",
                                         "w201_atk_diveroll_f"};
constexpr std::string_view TwinMachineGun[] = {"w311_atk_n1",          "w311_atk_n2",
                                               "w311_atk_n3",          "w310_pa_n1_chg1_atk",
                                               "w310_pa_n1_chg1_lp",   "w310_pa_n1_chg2_atk",
                                               "w310_pa_n1_chg2_lp",   "w310_pa_n2_ki_shot",
                                               "w310_pa_n2_shot_ed",   "w310_pa_n2_shot_lp",
                                               "w310_pa_n3",           "w310_pa_n4",
                                               "w310_pa_n5_shot_lp",   "w310_pa_n5_shot_st",
                                               "w310_pa_n6",           "w310_pa_n7",
                                               "w310_pa_n8",           "w310_pa_n10",
                                               "w310_pa_n11_st",       "w310_pa_n11_stp_lp",
                                               "w310_pa_n11_zero_atk", "w310_pa_n11_rensha_atk_a",
                                               "w311_sft_jmp_b",       "w311_sft_jmp_l",
                                               "w311_sft_jmp_r",       "w311_sft_jmp_b_ed",
                                               "w311_sft_jmp_l_ed",    "w311_sft_jmp_r_ed"};
constexpr std::string_view Rod[] = {"w421_atk_n1",
                                    "w421_atk_n2",
                                    "w421_atk_n3",
                                    "w420_pa_n_fld",
                                    "w420_pa_n_lp",
                                    "w420_pa_n_tgt",
                                    "w421_n_atk_brk",
                                    "w420_pa_n_fld_st",
                                    "w420_pa_n_fld_lp",
                                    "w420_pa_n_fld_ed",
                                    "w420_pa_n_hold_atk_fw_st",
                                    "w420_pa_n_hold_atk_fw_lp",
                                    "w420_pa_n_hold_atk_fw_ed",
                                    "w420_pa_chip_fld_n",
                                    "w420_pa_chip_tgt_n"};
constexpr std::string_view Talis[] = {"w401_atk_n1",
                                      "w401_atk_n2",
                                      "w401_atk_n3",
                                      "w400_pa_n_fld",
                                      "w400_pa_n_lp",
                                      "w400_pa_n_tgt",
                                      "w400_pa_n_fld_st",
                                      "w400_pa_n_fld_lp",
                                      "w400_pa_n_fld_ed",
                                      "w400_pa_n_hold_atk_fw_st",
                                      "w400_pa_n_hold_atk_fw_lp",
                                      "w400_pa_n_hold_atk_fw_ed",
                                      "w400_pa_chip_fld_n",
                                      "w400_pa_chip_tgt_n"};
constexpr std::string_view Wand[] = {"w411_atk_n1",
                                     "w411_atk_n2",
                                     "w411_atk_n3",
                                     "w410_pa_n_fld",
                                     "w410_pa_n_lp",
                                     "w410_pa_n_tgt",
                                     "w411_n_atk_brk",
                                     "w410_pa_n_fld_st",
                                     "w410_pa_n_fld_lp",
                                     "w410_pa_n_fld_ed",
                                     "w410_pa_n_hold_atk_fw_st",
                                     "w410_pa_n_hold_atk_fw_lp",
                                     "w410_pa_n_hold_atk_fw_ed",
                                     "w410_pa_chip_fld_n",
                                     "w410_pa_chip_tgt_n"};
constexpr std::string_view Katana[] = {
    "w601_guard_lp",     "w601_guard_ed",     "w601_guard_impact",    "w601_guard_just",     "w601_atk_n1",
    "w601_atk_n2",       "w601_atk_n3",       "w601_atk_step_f",      "w601_n_atk_brk",      "w600_pa_n3_chg_lp",
    "w600_pa_n4_chg_lp", "w600_pa_n7_st",     "w600_pa_n7_chg_lp",    "w600_pa_n1",          "w600_pa_n2_st",
    "w600_pa_n2_lp",     "w600_pa_n2_ed",     "w600_pa_n3",           "w600_pa_n4_atk_ed",   "w600_pa_n5",
    "w600_pa_n6_st",     "w600_pa_n6_run_lp", "w600_pa_n6_atk_ed",    "w600_pa_n7_atk",      "w600_pa_n8_chg_lp",
    "w600_pa_n8_step",   "w600_pa_n8_atk",    "w600_pa_n8_atk_tate",  "w600_pa_n8_atk_yoko", "w600_pa_n8_atk_kime",
    "w600_pa_n9",        "w600_pa_n11_f_st",  "w600_pa_n11_f_stp_lp", "w600_pa_n11_f_ed",    "w600_pa_n11_f_fin",
    "w601_act_skl_st",   "w601_act_skl_ed"};
constexpr std::string_view BulletBow[] = {
    "w611_atk_n_st",          "w611_atk_n_aim_lp",    "w611_atk_n_shot",     "w611_atk_step_f",   "w611_pa_n1_st",
    "w611_pa_n1_atk",         "w611_pa_n3_st",        "w611_pa_n3_chg_lp",   "w611_pa_n3_atk",    "w611_pa_n1_chg_lp",
    "w611_pa_n5_st",          "w611_pa_n5_aim_lp",    "w611_pa_n5_shot",     "w611_pa_n5_atk_lp", "w611_pa_n5_atk_ed",
    "w611_pa_n5_hit_pose_lp", "w611_pa_n5_hit_ki_ed", "w611_pa_n6",          "w611_pa_n7",        "w611_pa_n8_st",
    "w611_pa_n8_chg_lp",      "w611_pa_n8_ki_shot",   "w611_pa_n8_ki_shot2", "w611_pa_n10_st",    "w611_pa_n10_atk_lp",
    "w611_pa_n10_ed"};
constexpr std::string_view JetBoots[] = {"w621_atk_n1",
                                         "w621_atk_n2",
                                         "w621_atk_n3",
                                         "w621_n_atk_brk",
                                         "w621_n_shift_act",
                                         "w620_pa_n_fld",
                                         "w620_pa_n_lp",
                                         "w620_pa_n_tgt",
                                         "w620_pa_n1_up_atk_2crg",
                                         "w620_pa_n1_shift_pres_atk_st",
                                         "w620_pa_n1_shift_pres_atk_ed",
                                         "w620_pa_n2_ed_success",
                                         "w620_pa_n2_lp",
                                         "w620_pa_n2_shift_atk",
                                         "w620_pa_n2_st",
                                         "w620_pa_a3",
                                         "w620_pa_a3_shift_atk",
                                         "w620_pa_n4_shift_atk",
                                         "w620_pa_a4_burst",
                                         "w620_pa_n_hold_atk_up_st",
                                         "w620_pa_n_hold_atk_up_lp",
                                         "w620_pa_n_hold_atk_up_ed",
                                         "w620_pa_n_hold_atk_fw_st",
                                         "w620_pa_n_hold_atk_fw_lp",
                                         "w620_pa_n_hold_atk_fw_ed",
                                         "w620_pa_chip_fld_n",
                                         "w620_pa_chip_tgt_n"};
constexpr std::string_view DualBlade[] = {
    "w631_atk_n1",           "w631_atk_n2",      "w631_atk_n3",         "w631_n_atk_brk",       "w631_n_sft_shot",
    "w630_pa_n4_symbol_atk", "w630_pa_n7_atk",   "w630_pa_n5_magic_st", "w630_pa_n5_magic_atk", "w630_pa_n6_rush_atk",
    "w631_n_sft_mov_f",      "w631_n_sft_mov_b", "w631_n_sft_mov_l",    "w631_n_sft_mov_r"};

// By weapon type.
constexpr Clips Classes[] = {SwordClass,    WiredLanceClass, PartizanClass,     TwinDaggerClass, DoubleSaberClass,
                             KnuckleClass,  GunSlashClass,   AssaultRifleClass, LauncherClass,   TwinMachineGunClass,
                             RodClass,      TalisClass,      WandClass,         KatanaClass,     BulletBowClass,
                             JetBootsClass, DualBladeClass};
constexpr Clips Weapons[] = {Sword,    WiredLance,   Partizan,  TwinDagger,     DoubleSaber, Knuckle,
                             GunSlash, AssaultRifle, Launcher,  TwinMachineGun, Rod,         Talis,
                             Wand,     Katana,       BulletBow, JetBoots,       DualBlade};

Clips Of(std::span<const Clips> sets, WeaponType weapon) {
  const int place = static_cast<int>(weapon);
  return place >= 0 && place < std::ssize(sets) ? sets[static_cast<std::size_t>(place)] : Clips();
}
}  // namespace

Clips DefaultClips() { return Default; }
Clips ClassClips(WeaponType weapon) { return Of(Classes, weapon); }
Clips WeaponClips(WeaponType weapon) { return Of(Weapons, weapon); }

std::string GetAnimationName(Skeleton skeleton, Gender gender, std::string_view clip) {
  const bool isFemale = gender == Gender::Female;
  return (skeleton == Skeleton::CastType ? isFemale ? "pl_caf_" : "pl_cam_" : "pl_std_") + std::string(clip);
}
std::string GetDefaultAnimationName(Skeleton skeleton, Gender gender, std::string_view clip) {
  return GetAnimationName(skeleton, gender, (gender == Gender::Female ? "cf00_" : "cm00_") + std::string(clip));
}

std::string ConvertDifferentialAnimationName(std::string_view name) {
  std::string converted(name);
  const std::size_t first = name.find('_');
  if (first == std::string_view::npos) return converted;
  const std::size_t second = std::min(name.find('_', first + 1), name.size());
  return converted.replace(first + 1, second - first - 1, "mov");
}

bool IsDrawWeapon(std::string_view name) {
  // What the clips of classes and weapons begin with.
  static const std::set<std::string_view> armed = [] {
    std::set<std::string_view> words;
    for (auto sets : {std::span(Classes), std::span(Weapons)})
      for (Clips clips : sets)
        for (std::string_view clip : clips) words.insert(clip.substr(0, clip.find('_')));
    return words;
  }();
  for (int part = 0; part < 2; ++part) {
    const std::size_t end = name.find('_');
    if (end == std::string_view::npos) return false;
    name.remove_prefix(end + 1);
  }
  return armed.contains(name.substr(0, name.find('_')));
}
}  // namespace PlayerAnimationNaming
