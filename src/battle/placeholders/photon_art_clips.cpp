#include "battle/placeholders/clips.hpp"

// clang-format off
namespace BattlePlaceholders {

// By the clip's name without its figure.
const std::initializer_list<ClipRow> PhotonArts{
    {"w000_pa_n1_atk_2crg", 1.2f,
     "Jump@.2 Eff_SwordPA01Jump@.2 BootTriggerEvent@.25 Eff_SwordPA01Slash@.25 BootTriggerEvent@.45 "
     "Eff_SwordPA01Slash@.45 BootTriggerEvent@.65 Eff_SwordPA01Slash@.65 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85"},
    {"w000_pa_n2_st", 1, "Jump@.3 Eff_SwordPA02RotateActive@.35 BootTriggerEvent@.4 BootTriggerEvent@.8"},
    {"w000_pa_n2_ed", 0.9f,
     "Eff_SwordPA02RotateDeactivate@.2 BootTriggerEvent@.3 Eff_SwordPA02Impact@.3 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85"},
    {"w000_pa_n5", 1.8f,
     "Sword_PA05_Start@.02 AttackStart:1@.15 AttackEndAndStart:2@.27 AttackEndAndStart:3@.39 "
     "AttackEndAndStart:4@.51 AttackEndAndStart:5@.65 AttackEnd@.75 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 Sword_PA05_End@.9"},
    {"w000_pa_n9_crg_2tns", 1,
     "Sword_PA09_Start@.02 Sword_PA09_ChargeStart@.05 Sword_PA09_ChargeFinish@.7 Sword_PA09_DashStart@.9"},
    {"w000_pa_n9_dash_lp", 0.5f, ""},
    {"w000_pa_n9_atk", 1.2f,
     "Sword_PA09_AttackStart@.02 AttackStart:1@.15 AttackEndAndStart:2@.45 AttackEnd@.6 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85 Sword_PA09_End@.9"},
    {"w000_pa_n11_atk1", 0.5f, "Sword_PA11_Start@.02 AttackStart@.4 AttackEnd@.8"},
    {"w000_pa_n11_atk2", 0.4f, "AttackStart:1@.3 AttackEnd@.8"},
    {"w000_pa_n11_atk3", 0.4f, "AttackStart:2@.3 AttackEnd@.8"},
    {"w000_pa_n11_atk4", 0.4f, "AttackStart:3@.3 AttackEnd@.8"},
    {"w000_pa_n11_atk5", 0.9f,
     "AttackStart:4@.3 AttackEnd@.6 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "Sword_PA11_End@.9"},
    {"w020_pa_n5_miss", 0.9f, "WiredLance_PA05_Start@.02 WiredLance_PA05_TargetHold_Start@.55"},
    {"w020_pa_n5_success", 1.5f,
     "WiredLance_PA05_StartAreaAttack@.1 BootTriggerEvent@.2 BootTriggerEvent@.4 BootTriggerEvent@.6 "
     "BootTriggerEvent@.8"},
    {"w020_pa_n5_ed", 1,
     "WiredLance_PA05_TargetHold_End@.4 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "WiredLance_PA05_End@.9"},
    {"w020_pa_n1_miss", 0.9f, "WiredLance_PA06_Start@.02 WiredLance_PA06_TargetHold_Start@.55"},
    {"w020_pa_n6_success", 2.4f,
     "WiredLance_PA06_StartAreaAttack@.1 AttackStart:1@.12 AttackEndAndStart:2@.2 AttackEndAndStart:3@.28 "
     "AttackEndAndStart:4@.36 AttackEndAndStart:5@.44 AttackEndAndStart:6@.52 AttackEndAndStart:7@.6 "
     "AttackEndAndStart:8@.68 AttackEndAndStart:9@.76 Eff_JustAttack@.8 CancelToAvoid@.8 AttackEnd@.82 "
     "WiredLance_PA06_TargetHold_End@.85 CancelToAttack@.85 WiredLance_PA06_End@.92"},
    {"w020_pa_n9", 4.6f,
     "WiredLance_PA09_Start@.02 BootTriggerEvent@.12 BootTriggerEvent@.17 BootTriggerEvent@.25 "
     "BootTriggerEvent@.37 BootTriggerEvent@.45 BootTriggerEvent@.54 BootTriggerEvent@.65 "
     "BootTriggerEvent@.7 Eff_JustAttack@.8 CancelToAvoid@.8 BootTriggerEvent@.84 CancelToAttack@.85 "
     "BootTriggerEvent@.89 WiredLance_PA09_End@.94"},
    {"w020_pa_n10_st", 0.9f, "WiredLance_PA10_Start@.02 WiredLance_PA10_StartFallAction@.6"},
    {"w020_pa_n10_ed", 1.1f,
     "BootTriggerEvent@.3 WiredLance_PA10_ImpactShake@.3 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 WiredLance_PA10_End@.9"},
    {"w010_pa_n2", 1.4f,
     "Eff_PartizanPA02_Slash@.3 AttackStart:1@.3 AttackEnd@.45 Eff_PartizanPA02_Slash@.6 AttackStart:2@.6 "
     "AttackEnd@.75 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w010_pa_n3", 2.2f,
     "Partizan_PA03_Start@.02 Partizan_PA03_DashStart@.15 AttackStart:1@.16 AttackEndAndStart:2@.5 "
     "AttackEndAndStart:3@.65 AttackEnd@.78 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "Partizan_PA03_End@.9"},
    {"w010_pa_n5", 2,
     "Jump@.1 BootTriggerEvent@.2 BootTriggerEvent@.3 BootTriggerEvent@.4 BootTriggerEvent@.5 "
     "BootTriggerEvent@.6 EnableGravity@.62 BootTriggerEvent@.72 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85"},
    {"w010_pa_n11_atk_st", 0.6f, "Partizan_PA11_Start@.02 Partizan_PA11_AttackStart@.9"},
    {"w010_pa_n11_atk_lp", 0.4f,
     "Partizan_PA11_ThrustAttackStart@.05 AttackStart:1@.1 AttackEndAndStart:1@.4 AttackEnd@.7 "
     "Partizan_PA11_ThrustAttackEnd@.75 Partizan_PA11_Start_ShiftAttack@.9"},
    {"w010_pa_n11_shift_atk", 1,
     "AttackStart:1@.3 Partizan_PA11_StartCameraShake@.3 AttackEnd@.5 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 Partizan_PA11_End@.9"},
    {"w120_pa_n1_st", 0.6f, "TwinDagger_PA01_Start@.02 Jump@.3 TwinDagger_PA01_FlyingMove_Start@.9"},
    {"w120_pa_n1_ed", 1.1f,
     "TwinDagger_PA01_SlashAttack_Start@.02 BootTriggerEvent@.15 BootTriggerEvent@.3 BootTriggerEvent@.45 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 TwinDagger_PA01_End@.9"},
    {"w120_pa_n1_lp", 0.5f, ""},
    {"w120_pa_n8", 2,
     "AttackStart:1@.1 AttackEndAndStart:2@.2 AttackEndAndStart:3@.3 AttackEndAndStart:4@.4 "
     "AttackEndAndStart:5@.5 AttackEndAndStart:6@.62 AttackEndAndStart:7@.74 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 AttackEnd@.85 CancelToAttack@.85"},
    {"w120_pa_n9", 2.2f,
     "TwinDagger_PA09_Start@.02 TwinDagger_PA09_StartForward@.05 AttackStart:1@.1 AttackEndAndStart:2@.2 "
     "AttackEndAndStart:3@.3 AttackEndAndStart:4@.4 AttackEndAndStart:5@.5 AttackEndAndStart:6@.6 "
     "TwinDagger_PA09_EndForward@.62 AttackEndAndStart:7@.74 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "AttackEnd@.85 CancelToAttack@.85 TwinDagger_PA09_End@.92"},
    {"w120_pa_n10_st", 0.6f,
     "TwinDagger_PA10_Start@.02 AttackStart:1@.4 AttackEnd@.8 TwinDagger_PA10_StartAttack@.9"},
    {"w120_pa_a10_atk", 0.8f,
     "AttackStart:2@.1 AttackEndAndStart:3@.4 AttackEnd@.7 TwinDagger_PA10_StartHormingAttack@.9"},
    {"w120_pa_a10_ed", 1,
     "TwinDagger_PA10_StartFinishAttack@.02 AttackStart:4@.25 AttackEnd@.5 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85 TwinDagger_PA10_End@.9"},
    {"w130_pa_n1", 1.4f,
     "BootTriggerEvent@.2 BootTriggerEvent@.35 BootTriggerEvent@.5 BootTriggerEvent@.65 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85"},
    {"w130_pa_n4", 2.6f,
     "DoubleSaber_PA04_Start@.02 AttackStart:1@.08 AttackEndAndStart:2@.16 AttackEndAndStart:3@.24 "
     "AttackEndAndStart:4@.32 AttackEndAndStart:5@.4 AttackEndAndStart:6@.48 AttackEndAndStart:7@.56 "
     "AttackEndAndStart:8@.64 AttackEndAndStart:9@.72 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "AttackEndAndStart:10@.82 CancelToAttack@.85 AttackEnd@.9 DoubleSaber_PA04_End@.93"},
    {"w130_pa_n6_st", 0.9f,
     "DoubleSaber_PA06_Start@.02 DoubleSaber_PA06_StartJump@.2 AttackStart:1@.3 AttackEndAndStart:2@.6 "
     "AttackEnd@.85 DoubleSaber_PA06_StartFall@.9"},
    {"w130_pa_n6_veltrane_lp", 0.5f, ""},
    {"w130_pa_n6_ed", 1,
     "AttackStart:3@.05 DoubleSaber_PA06_StartTornado@.2 AttackEnd@.3 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 DoubleSaber_PA06_End@.9"},
    {"w130_pa_n9_atk_1crg_veltrane", 2.2f,
     "DoubleSaber_PA09C_Start@.02 AttackStart:1@.15 AttackEndAndStart:2@.3 AttackEndAndStart:3@.45 "
     "AttackEnd@.6 DoubleSaber_PA09C_Tornado@.7 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "DoubleSaber_PA09C_End@.9"},
    {"w110_pa_n3", 1.6f,
     "BootTriggerEvent@.15 BootTriggerEvent@.3 BootTriggerEvent@.45 BootTriggerEvent@.6 "
     "BootTriggerEvent@.72 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w110_pa_n5_chg_lp", 0.8f, "Knuckle_PA05_Start@.02 Knuckle_PA05_ChargeFinish@.9"},
    {"w110_pa_n5_atk", 1,
     "AttackStart:1@.15 AttackEndAndStart:2@.4 AttackEnd@.6 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 Knuckle_PA05_End@.9"},
    {"w110_pa_n8", 2.4f,
     "Knuckle_PA08_Start@.02 Knuckle_PA08_UpperStart@.08 AttackStart:1@.1 AttackEnd@.25 "
     "Knuckle_PA08_UpperMoveStart@.27 Knuckle_PA08_Wait@.4 Knuckle_PA08_RushStart@.45 AttackStart:2@.46 "
     "AttackEndAndStart:3@.54 AttackEndAndStart:4@.62 AttackEndAndStart:5@.7 AttackEnd@.8 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 Knuckle_PA08_End@.9"},
    {"w110_pa_n10_st_veltrane", 0.5f, "Knuckle_PA10_Start@.02 Knuckle_PA10_ChargeBegin@.9"},
    {"w110_pa_n10_chg_lp", 0.5f, ""},
    {"w110_pa_n10_atk", 1,
     "BootTriggerEvent@.25 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 Knuckle_PA10_End@.9"},
    {"w100_pa_n6", 1.4f,
     "GunSlash_PA06_GunMode_Start@.05 BootTriggerEvent@.5 GunSlash_PA06_GunMode_End@.8 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85"},
    {"w100_pa_n7_st", 0.8f,
     "GunSlash_PA07_Start@.02 AttackStart:1@.3 AttackEnd@.6 GunSlash_PA07_AttackStart@.9"},
    {"w100_pa_n7_success", 1.8f,
     "AttackStart:1@.08 AttackEndAndStart:2@.18 AttackEndAndStart:3@.28 AttackEnd@.4 "
     "GunSlash_PA07_FinishAttackStart@.5 AttackStart:4@.6 AttackEnd@.75 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 GunSlash_PA07_End@.9"},
    {"w100_pa_n9", 2,
     "GunSlash_PA09_Start@.02 AttackStart:1@.1 AttackEndAndStart:2@.25 AttackEndAndStart:3@.4 "
     "AttackEndAndStart:4@.52 AttackEndAndStart:5@.6 AttackEnd@.68 BootTriggerEvent@.75 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85 GunSlash_PA09_End@.9"},
    {"w100_pa_n11_bld_atk_st", 0.8f,
     "GunSlash_PA11_Start@.02 AttackStart@.2 AttackEnd@.6 GunSlash_PA11_DashStart@.9"},
    {"w100_pa_n11_bld_atk_lp", 0.5f, ""},
    {"w100_pa_n11_bld_atk_ed", 0.9f,
     "AttackStart:1@.15 AttackEnd@.5 GunSlash_PA11_ModeChange@.8 GunSlash_PA11_End@.92"},
    {"w100_pa_n11_gun_atk", 1,
     "AttackStart:1@.1 AttackEndAndStart:2@.3 AttackEndAndStart:3@.5 AttackEnd@.7 "
     "GunSlash_PA11_ModeChange@.8 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "GunSlash_PA11_End@.92"},
    {"w300_pa_n1_st", 0.4f, ""},
    {"w300_pa_n2_shot3", 0.5f, "BootTriggerEvent@.3"},
    {"w300_pa_n2_pose", 0.4f, ""},
    {"w300_pa_n3_st", 0.4f, ""},
    {"w300_pa_n3_shot", 0.12f, "BootTriggerEvent@.3"},
    {"w300_pa_n3_pose", 0.5f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w300_pa_n1_st_01", 0.6f, "AssaultRifle_PA05_Start@.02 AssaultRifle_PA05_SearchStart@.8"},
    {"w300_pa_n4_shot", 0.5f, "BootTriggerEvent@.3"},
    {"w300_pa_n2_pose_01", 0.4f, ""},
    {"w301_atk_n_shot", 0.2f, "BootTriggerEvent@.3 AssaultRifle_PA05_Shoot@.4"},
    {"w301_atk_n_pose", 0.4f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 AssaultRifle_PA05_End@.9"},
    {"w301_atk_n_st_still", 0.2f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w300_pa_a9_cus_st", 0.9f, "AssaultRifle_PA09C_Start@.02 AssaultRifle_PA09C_MoveStart@.9"},
    {"w300_pa_n9_cus_sht_n_lp", 0.6f, ""},
    {"w300_pa_n9_cus_sht_b_lp", 0.6f, ""},
    {"w300_pa_n9_cus_sht_f_lp", 0.6f, ""},
    {"w300_pa_n9_cus_sht_l_lp", 0.6f, ""},
    {"w300_pa_n9_cus_sht_r_lp", 0.6f, ""},
    {"w300_pa_n9_cus_sht_n_ed", 0.8f,
     "AssaultRifle_PA09C_MoveEnd@.3 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "AssaultRifle_PA09C_End@.9"},
    {"w200_pa_n1_st", 0.5f, ""},
    {"w200_pa_n1", 1, "BootTriggerEvent@.3 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w200_pa_n5", 1.4f, "BootTriggerEvent@.6 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w200_pa_n10_msl_shot", 0.9f,
     "Launcher_PA10_Shot@.15 Launcher_PA10_Shot@.35 Launcher_PA10_Shot@.55 Launcher_PA10_StiffenStart@.9"},
    {"w200_pa_n10_msl_wait_lp", 0.5f, ""},
    {"w200_pa_n10_msl_ed", 0.6f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w200_pa_n11_shot_st", 1.2f,
     "Launcher_PA11_Start@.02 Launcher_PA11_ShootStart@.6 BootTriggerEvent@.7 "
     "Launcher_PA11_ShootStartEnd@.92"},
    {"w200_pa_a11_shot_lp", 0.5f, "BootTriggerEvent@.2 BootTriggerEvent@.6 Launcher_PA11_ShootEnd@.92"},
    {"w200_pa_a11_shot_ed", 0.8f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w310_pa_n6", 1.8f,
     "BootTriggerEvent@.15 BootTriggerEvent@.25 BootTriggerEvent@.35 BootTriggerEvent@.45 "
     "BootTriggerEvent@.55 BootTriggerEvent@.65 BootTriggerEvent@.75 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85"},
    {"w310_pa_n7", 2.4f,
     "TwinMachineGun_PA07_Start@.02 BootTriggerEvent:1@.1 BootTriggerEvent:2@.18 BootTriggerEvent:3@.26 "
     "BootTriggerEvent:4@.34 BootTriggerEvent:5@.42 BootTriggerEvent:6@.5 BootTriggerEvent:7@.6 "
     "BootTriggerEvent:8@.7 BootTriggerEvent:9@.8 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "TwinMachineGun_PA07_End@.9"},
    {"w310_pa_n10", 2.6f,
     "TwinMachineGun_PA10_Start@.02 AttackStart@.1 AttackEndAndStart:1@.18 AttackEndAndStart:2@.26 "
     "AttackEndAndStart:3@.34 AttackEndAndStart:4@.42 AttackEndAndStart:5@.5 AttackEndAndStart:6@.6 "
     "AttackEnd@.7 TwinMachineGun_PA10_Shoot@.8 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "TwinMachineGun_PA10_End@.92"},
    {"w310_pa_n11_st", 0.5f, "TwinMachineGun_PA11_Start@.02 TwinMachineGun_PA11_StartStep@.9"},
    {"w310_pa_n11_stp_lp", 0.5f, ""},
    {"w310_pa_n11_zero_atk", 0.8f,
     "TwinMachineGun_PA11_DoubleRapidFireStart@.05 BootTriggerEvent:1@.2 BootTriggerEvent:2@.5 "
     "TwinMachineGun_PA11_DoubleRapidFireEnd@.9"},
    {"w310_pa_n11_rensha_atk_a", 1.2f,
     "TwinMachineGun_PA11_QuadRapidFireStart@.05 BootTriggerEvent:3@.15 BootTriggerEvent:4@.3 "
     "BootTriggerEvent:5@.45 BootTriggerEvent:6@.6 TwinMachineGun_PA11_QuadRapidFireEnd@.8 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 TwinMachineGun_PA11_End@.9"},
    {"w600_pa_n4_chg_lp", 0.8f, "Katana_PA04_Start@.02 Katana_PA04_ChargeFinish@.9"},
    {"w600_pa_n4_atk_ed", 1.2f,
     "AttackStart:1@.15 AttackEndAndStart:2@.4 AttackEnd@.6 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 Katana_PA04_End@.9"},
    {"w600_pa_n5", 1.4f,
     "KatanaBattou@.1 AttackStart:1@.3 AttackEnd@.5 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "KatanaNoutou@.9"},
    {"w600_pa_n6_st", 0.6f,
     "Katana_PA06_Start@.02 Katana_PA06_StartAttackCollision@.8 Katana_PA06_StartStep@.9"},
    {"w600_pa_n6_run_lp", 0.5f, ""},
    {"w600_pa_n6_atk_ed", 2.2f,
     "AttackStart:1@.1 AttackEndAndStart:2@.2 AttackEndAndStart:3@.3 AttackEndAndStart:4@.4 "
     "AttackEndAndStart:5@.5 AttackEndAndStart:6@.6 AttackEndAndStart:7@.74 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 AttackEnd@.85 CancelToAttack@.85 Katana_PA06_End@.92"},
    {"w600_pa_n11_f_st", 0.5f,
     "Katana_PA11_Start@.02 Katana_PA11_StartAttackCollision@.8 Katana_PA11_StartStep@.9"},
    {"w600_pa_n11_f_stp_lp", 1, ""},
    {"w600_pa_n11_f_ed", 1,
     "AttackStart:1@.1 AttackEndAndStart:2@.4 AttackEnd@.7 Katana_PA11_StartFinishAttack@.92"},
    {"w600_pa_n11_f_fin", 1.2f,
     "AttackStart:3@.25 Katana_PA11_FinishShake@.25 AttackEnd@.5 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 Katana_PA11_End@.9"},
    {"w611_pa_n1_st", 0.8f, "BulletBow_PA01_Start@.02"},
    {"w611_pa_n1_atk", 0.9f,
     "BulletBow_PA01_Shoot@.2 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 BulletBow_PA01_End@.9"},
    {"w611_pa_n3_st", 0.5f, "BulletBow_PA03_Start@.02"},
    {"w611_pa_n3_chg_lp", 0.5f, "BootTriggerEvent@.9"},
    {"w611_pa_n3_atk", 0.8f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 BulletBow_PA03_End@.9"},
    {"w611_pa_n7", 1.6f,
     "BulletBow_PA07_Start@.02 BulletBow_PA07_SetupArrow@.4 BootTriggerEvent@.6 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85"},
    {"w611_pa_n10_st", 0.9f, "BulletBow_PA10_Start@.02 BulletBow_PA10_ShootStart@.6 BootTriggerEvent@.7"},
    {"w611_pa_n10_atk_lp", 0.5f,
     "BootTriggerEvent@.15 BootTriggerEvent@.45 BootTriggerEvent@.75 BulletBow_PA10_ShootEnd@.92"},
    {"w611_pa_n10_ed", 0.8f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 BulletBow_PA10_End@.9"},
    {"w620_pa_n1_up_atk_2crg", 1.9f,
     "JetBoots_PA01_Start@.02 AttackStart:1@.12 AttackEndAndStart:2@.25 AttackEndAndStart:3@.38 "
     "AttackEndAndStart:4@.5 AttackEndAndStart:5@.62 AttackEndAndStart:6@.75 AttackEnd@.85 "
     "JetBoots_PA01_Start_ShiftAttack@.92"},
    {"w620_pa_n1_shift_pres_atk_st", 0.7f,
     "AttackStart:1@.2 BootTriggerEvent@.3 AttackEnd@.6 JetBoots_PA01_Start_HeelAttack@.92"},
    {"w620_pa_n1_shift_pres_atk_ed", 0.7f,
     "AttackStart:7@.1 AttackEnd@.4 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "JetBoots_PA01_End@.9"},
    {"w620_pa_n2_st", 0.6f, "Eff_JetBoots_PA02_Start@.02 Jump@.3 JetBootsPA02_MoveStart@.92"},
    {"w620_pa_n2_lp", 1, "JetBootsPA02_MoveEnd@.92"},
    {"w620_pa_n2_ed_success", 1.1f,
     "JetBootsPA02_AttackStart@.02 AttackStart:1@.1 AttackEndAndStart:2@.3 AttackEndAndStart:3@.5 "
     "AttackEnd@.7 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 JetBootsPA02_AttackEnd@.9"},
    {"w620_pa_a3", 2,
     "JetBootsPA03_Start@.02 AttackStart:1@.1 AttackEndAndStart:2@.3 AttackEndAndStart:3@.5 "
     "AttackEndAndStart:4@.7 AttackEnd@.85 JetBoots_PA03_Start_ShiftAttack@.92"},
    {"w620_pa_a3_shift_atk", 1.2f,
     "AttackStart:1@.1 AttackEndAndStart:2@.35 AttackEndAndStart:3@.6 AttackEnd@.8 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85 JetBoots_PA03_End@.92"},
    {"w620_pa_a4_burst", 1, "JetBoots_PA04_Start@.02 JetBoots_PA04_Start_ShiftAttack@.92"},
    {"w620_pa_n4_shift_atk", 1,
     "AttackStart:1@.2 AttackEnd@.5 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "JetBoots_PA04_End@.9"},
    {"w630_pa_n4_symbol_atk", 1.9f,
     "Eff_DualBlade_PA04_SymbolAttack_Start@.02 BootTriggerEvent@.3 BootTriggerEvent@.5 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85"},
    {"w630_pa_n5_magic_st", 1,
     "DualBlade_PA05_Start@.02 BootTriggerEvent:1@.2 BootTriggerEvent:2@.4 BootTriggerEvent:3@.6 "
     "DualBlade_PA05_StartPBEscape@.7"},
    {"w630_pa_n5_magic_atk", 1.4f,
     "BootTriggerEvent@.1 DualBlade_PA05_JumpStart@.2 EnableGravity@.6 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 DualBlade_PA05_End@.9"},
    {"w630_pa_n6_rush_atk", 2.4f,
     "DualBlade_PA06_Start@.02 DualBlade_PA06_MoveStart@.08 AttackStart:1@.1 AttackEndAndStart:2@.2 "
     "AttackEndAndStart:3@.3 AttackEndAndStart:4@.4 AttackEndAndStart:5@.5 AttackEndAndStart:6@.6 "
     "AttackEnd@.68 DualBlade_PA06_FinishAttackStart@.75 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 DualBlade_PA06_End@.9"},
    {"w630_pa_n7_atk", 1.3f,
     "DualBlade_PA07_Start@.02 BootTriggerEvent:1@.25 BootTriggerEvent:2@.55 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85 DualBlade_PA07_End@.9"},
};

}  // namespace BattlePlaceholders
