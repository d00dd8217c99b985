#include "battle/placeholders/clips.hpp"

// clang-format off
namespace BattlePlaceholders {

// By the clip's name without its figure.
const std::initializer_list<ClipRow> PhotonArts{
    {"w000_pa_n1_atk_2crg", 1.2f,
     "Jump@.2 Eff_SwordPA01Jump@.2 BootTriggerEvent@.25 Eff_SwordPA01Slash@.25 SE_Sword_PA01_Atk@.25 "
     "BootTriggerEvent@.45 Eff_SwordPA01Slash@.45 SE_Sword_PA01_Atk@.45 BootTriggerEvent@.65 "
     "Eff_SwordPA01Slash@.65 SE_Sword_PA01_Atk@.65 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w000_pa_n2_st", 1,
     "Jump@.3 Eff_SwordPA02RotateActive@.35 BootTriggerEvent@.4 SE_Sword_PA02_Rot@.4 BootTriggerEvent@.8 "
     "SE_Sword_PA02_Rot@.8"},
    {"w000_pa_n2_ed", 0.9f,
     "Eff_SwordPA02RotateDeactivate@.2 BootTriggerEvent@.3 Eff_SwordPA02Impact@.3 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85"},
    {"w000_pa_n5", 1.8f,
     "Sword_PA05_Start@.02 SE_Sword_PA05_Begin@.04 AttackStart:1@.15 Eff_Sword_PA05:1@.15 "
     "SE_Sword_PA05_Slash@.15 AttackEndAndStart:2@.27 SE_Sword_PA05_Slash@.27 AttackEndAndStart:3@.39 "
     "Eff_Sword_PA05:2@.39 SE_Sword_PA05_Slash@.39 AttackEndAndStart:4@.51 SE_Sword_PA05_Slash@.51 "
     "AttackEndAndStart:5@.65 Eff_Sword_PA05:3@.65 SE_Sword_PA05_Slash@.65 AttackEnd@.75 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85 Sword_PA05_End@.9"},
    {"w000_pa_n9_crg_2tns", 1,
     "Sword_PA09_Start@.02 Sword_PA09_ChargeStart@.05 Sword_PA09_ChargeFinish@.7 Sword_PA09_DashStart@.9"},
    {"w000_pa_n9_dash_lp", 0.5f, ""},
    {"w000_pa_n9_atk", 1.2f,
     "Sword_PA09_AttackStart@.02 AttackStart:1@.15 Eff_Sword_PA09_BodyBlow@.15 SE_Sword_PA09_Attack@.15 "
     "AttackEndAndStart:2@.45 Eff_Sword_PA09_Slash@.45 SE_Sword_PA09_Attack@.45 AttackEnd@.6 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 Sword_PA09_End@.9"},
    {"w000_pa_n11_atk1", 0.5f,
     "Sword_PA11_Start@.02 Sword_PA11_ChargeEnd@.04 AttackStart@.4 Sword_PA11_SwordLine:0@.4 AttackEnd@.8"},
    {"w000_pa_n11_atk2", 0.4f, "AttackStart:1@.3 Sword_PA11_SwordLine:1@.3 AttackEnd@.8"},
    {"w000_pa_n11_atk3", 0.4f, "AttackStart:2@.3 Sword_PA11_SwordLine:2@.3 AttackEnd@.8"},
    {"w000_pa_n11_atk4", 0.4f, "AttackStart:3@.3 Sword_PA11_SwordLine:3@.3 AttackEnd@.8"},
    {"w000_pa_n11_atk5", 0.9f,
     "AttackStart:4@.3 Sword_PA11_SwordLine:4@.3 Sword_PA11_SwordLine:5@.4 AttackEnd@.6 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85 Sword_PA11_End@.9"},
    {"w020_pa_n5_miss", 0.9f, "WiredLance_PA05_Start@.02 WiredLance_PA05_TargetHold_Start@.55"},
    {"w020_pa_n5_success", 1.5f,
     "SE_WiredLance_PA05_RotationSt@.05 WiredLance_PA05_StartAreaAttack@.1 BootTriggerEvent@.2 "
     "BootTriggerEvent@.4 BootTriggerEvent@.6 BootTriggerEvent@.8"},
    {"w020_pa_n5_ed", 1,
     "WiredLance_PA05_TargetHold_End@.4 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "WiredLance_PA05_End@.9"},
    {"w020_pa_n1_miss", 0.9f,
     "WiredLance_PA06_Start@.02 Eff_WiredLance_PA06_ChargeEnd@.04 WiredLance_PA06_TargetHold_Start@.55"},
    {"w020_pa_n6_success", 2.4f,
     "SE_WiredLance_PA06_Grab@.02 WiredLance_PA06_StartAreaAttack@.1 AttackStart:1@.12 AttackEndAndStart:2@.2 "
     "SE_WiredLance_PA06_Wire1@.2 AttackEndAndStart:3@.28 AttackEndAndStart:4@.36 SE_WiredLance_PA06_Wire2@.36 "
     "AttackEndAndStart:5@.44 AttackEndAndStart:6@.52 SE_WiredLance_PA06_Wire3@.52 AttackEndAndStart:7@.6 "
     "AttackEndAndStart:8@.68 SE_WiredLance_PA06_ThunderHit@.68 AttackEndAndStart:9@.76 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 AttackEnd@.82 WiredLance_PA06_TargetHold_End@.85 CancelToAttack@.85 "
     "WiredLance_PA06_End@.92"},
    {"w020_pa_n9", 4.6f,
     "WiredLance_PA09_Start@.02 BootTriggerEvent@.12 SE_WiredLance_PA09_Slash:1@.12 BootTriggerEvent@.17 "
     "SE_WiredLance_PA09_Slash:2@.17 BootTriggerEvent@.25 SE_WiredLance_PA09_Slash:1@.25 BootTriggerEvent@.37 "
     "SE_WiredLance_PA09_Slash:2@.37 Eff_WiredLance_PA09_Glow@.37 BootTriggerEvent@.45 "
     "SE_WiredLance_PA09_Slash:1@.45 BootTriggerEvent@.54 SE_WiredLance_PA09_Slash:2@.54 "
     "Eff_WiredLance_PA09_GlowSmall@.54 BootTriggerEvent@.65 SE_WiredLance_PA09_Slash:1@.65 "
     "BootTriggerEvent@.7 SE_WiredLance_PA09_Slash:2@.7 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "BootTriggerEvent@.84 SE_WiredLance_PA09_Slash:1@.84 Eff_WiredLance_PA09_Finish_Right@.84 "
     "CancelToAttack@.85 BootTriggerEvent@.89 SE_WiredLance_PA09_Slash:2@.89 "
     "Eff_WiredLance_PA09_Finish_Left@.89 WiredLance_PA09_End@.94"},
    {"w020_pa_n10_st", 0.9f,
     "WiredLance_PA10_Start@.02 Eff_WiredLance_PA10_Charge@.04 WiredLance_PA10_StartFallAction@.6"},
    {"w020_pa_n10_ed", 1.1f,
     "BootTriggerEvent@.3 WiredLance_PA10_ImpactShake@.3 Eff_WiredLance_PA10_Shock@.3 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85 WiredLance_PA10_End@.9"},
    {"w010_pa_n2", 1.4f,
     "AttackStart:1@.25 Eff_PartizanPA02_Slash@.25 SE_Partisan_PA02_Slash@.25 Eff_PartizanPA02_Slash@.35 "
     "SE_Partisan_PA02_Slash@.35 AttackEnd@.42 Eff_PartizanPA02_Slash@.45 SE_Partisan_PA02_Slash@.45 "
     "Eff_PartizanPA02_Slash@.55 SE_Partisan_PA02_Slash@.55 AttackStart:2@.55 Eff_PartizanPA02_Slash@.65 "
     "SE_Partisan_PA02_Slash@.65 AttackEnd@.75 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w010_pa_n3", 2.2f,
     "Partizan_PA03_Start@.02 Eff_PA03_ChargeEnd@.04 Partizan_PA03_DashStart@.15 SE_Partisan_PA03_Dash@.15 "
     "AttackStart:1@.16 Eff_PA03_GripAttack@.16 Eff_PA03_Loucus@.16 AttackEndAndStart:2@.5 "
     "SE_Partisan_PA03_Slash@.5 Eff_PA03_Upper@.5 Eff_PA03_Upper@.54 Eff_PA03_Upper@.58 "
     "AttackEndAndStart:3@.65 AttackEnd@.78 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "Partizan_PA03_End@.9"},
    {"w010_pa_n5", 2,
     "SE_Partisan_PA05_Start@.04 Jump@.1 SE_Partisan_PA05_JumpGrab@.1 BootTriggerEvent@.2 "
     "Eff_PartizanPA05_Kickup@.2 BootTriggerEvent@.3 BootTriggerEvent@.4 BootTriggerEvent@.5 "
     "SE_Partisan_PA05_FallStart@.5 BootTriggerEvent@.6 SE_Partisan_PA05_FallSpin@.6 EnableGravity@.62 "
     "BootTriggerEvent@.72 Eff_PartizanPA05_Impact@.72 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w010_pa_n11_atk_st", 0.6f,
     "Partizan_PA11_Start@.02 Eff_Partizan_PA11_Charge@.04 Partizan_PA11_AttackStart@.9"},
    {"w010_pa_n11_atk_lp", 0.4f,
     "Partizan_PA11_ThrustAttackStart@.05 AttackStart:1@.1 SE_Partizan_PA11_Rash@.1 AttackEndAndStart:1@.4 "
     "AttackEnd@.7 Partizan_PA11_ThrustAttackEnd@.75 Partizan_PA11_Start_ShiftAttack@.9"},
    {"w010_pa_n11_shift_atk", 1,
     "AttackStart:1@.3 Eff_Partizan_PA11_FinishAttack@.3 Partizan_PA11_StartCameraShake@.3 "
     "SE_Partizan_PA11_Finish@.3 AttackEnd@.5 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "Partizan_PA11_End@.9"},
    {"w120_pa_n1_st", 0.6f,
     "TwinDagger_PA01_Start@.02 Eff_TwinDaggarPA01_Shockwave_Begin@.04 Jump@.3 SE_TwinDagger_PA01_Jump@.3 "
     "TwinDagger_PA01_FlyingMove_Start@.9"},
    {"w120_pa_n1_ed", 1.1f,
     "TwinDagger_PA01_SlashAttack_Start@.02 BootTriggerEvent@.15 SE_TwinDagger_PA01_AtkLoopSt@.15 "
     "BootTriggerEvent@.3 SE_TwinDagger_PA01_AtkLoopEd@.43 BootTriggerEvent@.45 Eff_TwinDaggarPA01_Slash@.45 "
     "SE_TwinDagger_PA01_Upper@.45 Eff_TwinDaggarPA01_Shockwave_End@.47 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 TwinDagger_PA01_End@.9"},
    {"w120_pa_n1_lp", 0.5f, ""},
    {"w120_pa_n8", 2,
     "AttackStart:1@.1 Eff_TwinDagger_PA08:1@.1 SE_TwinDagger_PA08_Slash@.1 AttackEndAndStart:2@.2 "
     "Eff_TwinDagger_PA08:2@.2 SE_TwinDagger_PA08_Slash@.2 AttackEndAndStart:3@.3 Eff_TwinDagger_PA08:3@.3 "
     "SE_TwinDagger_PA08_Slash@.3 AttackEndAndStart:4@.4 Eff_TwinDagger_PA08:4@.4 SE_TwinDagger_PA08_Slash@.4 "
     "AttackEndAndStart:5@.5 Eff_TwinDagger_PA08:5@.5 SE_TwinDagger_PA08_Slash@.5 AttackEndAndStart:6@.62 "
     "Eff_TwinDagger_PA08:6@.62 Eff_TwinDagger_PA08:7@.66 AttackEndAndStart:7@.74 SE_TwinDagger_PA08_Slash@.74 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 AttackEnd@.85 CancelToAttack@.85"},
    {"w120_pa_n9", 2.2f,
     "TwinDagger_PA09_Start@.02 Eff_TwinDagger_PA09_ChargeEnd@.04 Eff_TwinDagger_PA09_Charge@.04 "
     "TwinDagger_PA09_StartForward@.05 AttackStart:1@.1 Eff_TwinDagger_PA09_Locus:0@.1 "
     "AttackEndAndStart:2@.2 Eff_TwinDagger_PA09_Locus:1@.2 AttackEndAndStart:3@.3 "
     "Eff_TwinDagger_PA09_Locus:2@.3 AttackEndAndStart:4@.4 Eff_TwinDagger_PA09_Locus:3@.4 "
     "AttackEndAndStart:5@.5 Eff_TwinDagger_PA09_Locus:4@.5 AttackEndAndStart:6@.6 "
     "Eff_TwinDagger_PA09_Locus:5@.6 TwinDagger_PA09_EndForward@.62 AttackEndAndStart:7@.74 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 AttackEnd@.85 CancelToAttack@.85 TwinDagger_PA09_End@.92"},
    {"w120_pa_n10_st", 0.6f,
     "TwinDagger_PA10_Start@.02 SE_TwinDagger_PA10_Jump@.02 AttackStart:1@.4 Eff_TwinDagger_PA10_Line@.4 "
     "AttackEnd@.8 TwinDagger_PA10_StartAttack@.9"},
    {"w120_pa_a10_atk", 0.8f,
     "TwinDagger_PA10_StartInvisible@.05 AttackStart:2@.1 Eff_TwinDagger_PA10_Ring@.1 "
     "SE_TwinDagger_PA10_Attack@.1 AttackEndAndStart:3@.4 AttackEnd@.7 TwinDagger_PA10_StartHormingAttack@.9"},
    {"w120_pa_a10_ed", 1,
     "TwinDagger_PA10_StartFinishAttack@.02 TwinDagger_PA10_EndInvisible@.1 AttackStart:4@.25 "
     "Eff_TwinDagger_PA10_Finish:1@.25 Eff_TwinDagger_PA10_Finish:2@.25 SE_TwinDagger_PA10_Finish@.25 "
     "AttackEnd@.5 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 TwinDagger_PA10_End@.9"},
    {"w130_pa_n1", 1.4f,
     "Eff_DoubleSaberPA01_Rorlling_Begin@.04 SE_DoubleSaver_PA01_Start@.04 BootTriggerEvent@.2 "
     "BootTriggerEvent@.35 BootTriggerEvent@.5 BootTriggerEvent@.65 Eff_DoubleSaberPA01_Rorlling_End@.67 "
     "SE_DoubleSaver_PA01_End@.67 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w130_pa_n4", 2.6f,
     "DoubleSaber_PA04_Start@.02 AttackStart:1@.08 SE_DoubleSaber_PA04_Slash@.08 Eff_DoubleSaber_PA04:1@.08 "
     "AttackEndAndStart:2@.16 SE_DoubleSaber_PA04_Slash@.16 Eff_DoubleSaber_PA04:2@.16 AttackEndAndStart:3@.24 "
     "SE_DoubleSaber_PA04_Slash@.24 Eff_DoubleSaber_PA04:3@.24 AttackEndAndStart:4@.32 "
     "SE_DoubleSaber_PA04_Slash@.32 Eff_DoubleSaber_PA04:4@.32 AttackEndAndStart:5@.4 "
     "SE_DoubleSaber_PA04_Slash@.4 Eff_DoubleSaber_PA04:5@.4 AttackEndAndStart:6@.48 "
     "SE_DoubleSaber_PA04_Slash@.48 Eff_DoubleSaber_PA04:6@.48 AttackEndAndStart:7@.56 "
     "SE_DoubleSaber_PA04_Slash@.56 AttackEndAndStart:8@.64 SE_DoubleSaber_PA04_Slash@.64 "
     "AttackEndAndStart:9@.72 SE_DoubleSaber_PA04_Slash@.72 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "AttackEndAndStart:10@.82 Eff_DoubleSaber_PA04:7@.82 SE_DoubleSaber_PA04_Finish@.82 CancelToAttack@.85 "
     "AttackEnd@.9 DoubleSaber_PA04_End@.93"},
    {"w130_pa_n6_st", 0.9f,
     "DoubleSaber_PA06_Start@.02 DoubleSaber_PA06_StartJump@.2 AttackStart:1@.3 "
     "Eff_DoubleSaberPA06_SpinGround@.3 AttackEndAndStart:2@.6 Eff_DoubleSaberPA06_SpinAir@.6 "
     "AttackEnd@.85 DoubleSaber_PA06_StartFall@.9"},
    {"w130_pa_n6_veltrane_lp", 0.5f, ""},
    {"w130_pa_n6_ed", 1,
     "AttackStart:3@.05 Eff_DoubleSaberPA06_Hit@.05 DoubleSaber_PA06_StartTornado@.2 AttackEnd@.3 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 DoubleSaber_PA06_End@.9"},
    {"w130_pa_n9_atk_1crg_veltrane", 2.2f,
     "DoubleSaber_PA09C_Start@.02 Eff_DoubleSaberPA09C_ChargeEnd@.04 AttackStart:1@.15 "
     "Eff_DoubleSaberPA09C_WeaponSpin@.15 Eff_DoubleSaberPA09C_Barrier@.15 SE_DoubleSaber_PA09C_Slow@.15 "
     "AttackEndAndStart:2@.3 AttackEndAndStart:3@.45 AttackEnd@.6 Eff_DoubleSaberPA09C_CollectWeapon@.6 "
     "DoubleSaber_PA09C_Tornado@.7 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "DoubleSaber_PA09C_End@.9"},
    {"w110_pa_n3", 1.6f,
     "Eff_TwinMachingunPA03_Knuckle_Begin@.04 BootTriggerEvent@.15 Eff_TwinMachingunPA03_BandTrace_L@.15 "
     "SE_Knuckle_PA03_Atk@.15 BootTriggerEvent@.3 Eff_TwinMachingunPA03_BandTrace_R@.3 SE_Knuckle_PA03_Atk@.3 "
     "BootTriggerEvent@.45 Eff_TwinMachingunPA03_BandTrace_L@.45 SE_Knuckle_PA03_Atk@.45 BootTriggerEvent@.6 "
     "Eff_TwinMachingunPA03_BandTrace_R@.6 SE_Knuckle_PA03_Atk@.6 BootTriggerEvent@.72 "
     "Eff_TwinMachingunPA03_BandTrace_L@.72 SE_Knuckle_PA03_Atk@.72 Eff_TwinMachingunPA03_Knuckle_End@.74 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w110_pa_n5_chg_lp", 0.8f, "Knuckle_PA05_Start@.02 Knuckle_PA05_ChargeFinish@.9"},
    {"w110_pa_n5_atk", 1,
     "AttackStart:1@.15 Eff_Knuckle_PA05_Dash@.15 Eff_Knuckle_PA05_Locus@.15 Eff_Knuckle_PA05_Spiral01@.15 "
     "SE_Knuckle_PA05_Hit@.15 AttackEndAndStart:2@.4 Eff_Knuckle_PA05_Spiral02@.4 AttackEnd@.6 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 Knuckle_PA05_End@.9"},
    {"w110_pa_n8", 2.4f,
     "Knuckle_PA08_Start@.02 Eff_Knuckle_PA08_ChargeEnd@.04 Eff_Knuckle_PA08_KnuckleCharge@.04 "
     "Knuckle_PA08_UpperStart@.08 AttackStart:1@.1 Eff_Knuckle_PA08_Locus@.1 Eff_Knuckle_PA08_UpLocus@.1 "
     "SE_Knuckle_PA08_Upper@.1 AttackEnd@.25 Knuckle_PA08_UpperMoveStart@.27 Knuckle_PA08_Wait@.4 "
     "Knuckle_PA08_RushStart@.45 AttackStart:2@.46 Eff_Knuckle_PA08_Rush@.46 SE_Knuckle_PA08_Combo@.46 "
     "AttackEndAndStart:3@.54 Eff_Knuckle_PA08_RushImpact@.54 AttackEndAndStart:4@.62 AttackEndAndStart:5@.7 "
     "Eff_Knuckle_PA08_Finish@.7 AttackEnd@.8 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "Knuckle_PA08_End@.9"},
    {"w110_pa_n10_st_veltrane", 0.5f, "Knuckle_PA10_Start@.02 Knuckle_PA10_ChargeBegin@.9"},
    {"w110_pa_n10_chg_lp", 0.5f, ""},
    {"w110_pa_n10_atk", 1,
     "BootTriggerEvent@.25 SE_Knuckle_PA10_StartAttack@.25 Eff_Knuckle_PA10_KillFist@.7 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85 Knuckle_PA10_End@.9"},
    {"w100_pa_n6", 1.4f,
     "GunSlash_PA06_GunMode_Start@.05 Eff_GunSlashPA06_BombThrow@.21 SE_GunSlash_PA06_Throw@.21 "
     "BootTriggerEvent@.5 SE_GunSlash_PA06_Bomb@.5 GunSlash_PA06_GunMode_End@.8 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85"},
    {"w100_pa_n7_st", 0.8f,
     "GunSlash_PA07_Start@.02 AttackStart:1@.3 Eff_GunSlash_PA07_Slash:1@.3 Eff_GunSlash_PA07_Slash:2@.45 "
     "AttackEnd@.6 GunSlash_PA07_AttackStart@.9"},
    {"w100_pa_n7_success", 1.8f,
     "AttackStart:1@.08 Eff_GunSlash_PA07_Slash:3@.08 AttackEndAndStart:2@.18 "
     "Eff_GunSlash_PA07_Slash:4@.18 AttackEndAndStart:3@.28 Eff_GunSlash_PA07_Slash:5@.28 AttackEnd@.4 "
     "GunSlash_PA07_FinishAttackStart@.5 AttackStart:4@.6 Eff_GunSlash_PA07_Muzzle@.65 AttackEnd@.75 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 GunSlash_PA07_End@.9"},
    {"w100_pa_n9", 2,
     "GunSlash_PA09_Start@.02 AttackStart:1@.1 SE_GunSlash_PA09_Slash@.1 Eff_GunSlash_PA09:1@.1 "
     "AttackEndAndStart:2@.25 SE_GunSlash_PA09_Slash@.25 Eff_GunSlash_PA09:2@.25 AttackEndAndStart:3@.4 "
     "SE_GunSlash_PA09_Slash@.4 Eff_GunSlash_PA09:3@.4 AttackEndAndStart:4@.52 SE_GunSlash_PA09_Slash@.52 "
     "Eff_GunSlash_PA09:4@.52 AttackEndAndStart:5@.6 SE_GunSlash_PA09_Slash@.6 AttackEnd@.68 "
     "BootTriggerEvent@.75 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 GunSlash_PA09_End@.9"},
    {"w100_pa_n11_bld_atk_st", 0.8f,
     "GunSlash_PA11_Start@.02 Eff_GunSlash_PA11_ChargeEnd@.04 AttackStart@.2 Eff_GunSlash_PA11_Blade@.2 "
     "Eff_GunSlash_PA11_Locus@.2 SE_GunSlash_PA11_Slash@.2 AttackEnd@.6 GunSlash_PA11_DashStart@.9 "
     "SE_GunSlash_PA11_Dash@.9"},
    {"w100_pa_n11_bld_atk_lp", 0.5f, ""},
    {"w100_pa_n11_bld_atk_ed", 0.9f,
     "AttackStart:1@.15 SE_GunSlash_PA11_Slash@.15 Eff_GunSlash_PA11_Locus@.15 Eff_GunSlash_PA11_Locus@.2 "
     "Eff_GunSlash_PA11_Locus@.25 Eff_GunSlash_PA11_Locus@.3 Eff_GunSlash_PA11_Locus@.35 AttackEnd@.5 "
     "GunSlash_PA11_ModeChange@.8 GunSlash_PA11_End@.92"},
    {"w100_pa_n11_gun_atk", 1,
     "Eff_GunSlash_PA11_Ricochet@.1 AttackStart:1@.1 Eff_GunSlash_PA11_Muzzle@.15 SE_GunSlash_PA11_Shot@.15 "
     "AttackEndAndStart:2@.3 Eff_GunSlash_PA11_Muzzle@.35 SE_GunSlash_PA11_Shot@.35 AttackEndAndStart:3@.5 "
     "Eff_GunSlash_PA11_Muzzle@.55 SE_GunSlash_PA11_Shot@.55 AttackEnd@.7 GunSlash_PA11_ModeChange@.8 "
     "GunSlash_PA11_End@.92"},
    {"w300_pa_n1_st", 0.4f, "SE_AssaultRifle_PA01_Start@.04"},
    {"w300_pa_n2_shot3", 0.5f, "BootTriggerEvent@.3 SE_AssaultRifle_PA02_Shot@.3 Eff_MuzzleFlash@.3"},
    {"w300_pa_n2_pose", 0.4f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w300_pa_n3_st", 0.4f, ""},
    {"w300_pa_n3_shot", 0.12f, "BootTriggerEvent@.3 Eff_MuzzleFlash@.3"},
    {"w300_pa_n3_pose", 0.5f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w300_pa_n1_st_01", 0.6f,
     "AssaultRifle_PA05_Start@.02 SE_AssaultRifle_PA04_Start@.04 Eff_AssaultRifle_PA05_ChargeEnd@.04 "
     "AssaultRifle_PA05_SearchStart@.8"},
    {"w300_pa_n4_shot", 0.5f, "BootTriggerEvent@.3"},
    {"w300_pa_n2_pose_01", 0.4f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w300_pa_a9_cus_st", 0.9f,
     "AssaultRifle_PA09C_Start@.02 Eff_AssaultRifle_PA09C_Start@.04 Eff_AssaultRifle_PA09C_Aura_Begin@.04 "
     "AssaultRifle_PA09C_MoveStart@.9"},
    {"w300_pa_n9_cus_sht_n_lp", 0.6f, ""},
    {"w300_pa_n9_cus_sht_b_lp", 0.6f, ""},
    {"w300_pa_n9_cus_sht_f_lp", 0.6f, ""},
    {"w300_pa_n9_cus_sht_l_lp", 0.6f, ""},
    {"w300_pa_n9_cus_sht_r_lp", 0.6f, ""},
    {"w300_pa_n9_cus_sht_n_ed", 0.8f,
     "Eff_AssaultRifle_PA09C_Aura_End@.22 AssaultRifle_PA09C_MoveEnd@.3 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 AssaultRifle_PA09C_End@.9"},
    {"w200_pa_n1_st", 0.5f, "Eff_Launcher_PA10_ChargeEnd@.04"},
    {"w200_pa_n1", 1,
     "BootTriggerEvent@.3 Eff_Launcher_PA04_Spark@.3 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w200_pa_n5", 1.4f,
     "BootTriggerEvent@.6 SE_Luncher_PA05_Atk@.6 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w200_pa_n10_msl_shot", 0.9f,
     "Launcher_PA10_Shot@.15 Eff_Launcher_PA10_Reload@.15 Launcher_PA10_Shot@.35 Launcher_PA10_Shot@.55 "
     "CancelToAvoid@.6 Launcher_PA10_StiffenStart@.9"},
    {"w200_pa_n10_msl_wait_lp", 0.5f, ""},
    {"w200_pa_n10_msl_ed", 0.6f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w200_pa_n11_shot_st", 1.2f,
     "Launcher_PA11_Start@.02 Eff_Launcher_PA11_Charge_Start@.04 SE_Luncher_PA11_Start@.04 "
     "Eff_Launcher_PA11_Charge_End@.6 Launcher_PA11_ShootStart@.6 Eff_Launcher_PA11_Muzzle@.7 "
     "SE_Luncher_PA11_Shoot@.7 BootTriggerEvent@.7 Launcher_PA11_ShootStartEnd@.92"},
    {"w200_pa_a11_shot_lp", 0.5f,
     "BootTriggerEvent@.2 SE_Luncher_PA11_Shoot@.2 BootTriggerEvent@.6 Launcher_PA11_ShootEnd@.92"},
    {"w200_pa_a11_shot_ed", 0.8f, "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w310_pa_n6", 1.8f,
     "BootTriggerEvent@.15 Eff_TwinMachingunPA06_MuzzleFlash_L@.15 SE_TwinMachinegun_PA06_Shot@.15 "
     "BootTriggerEvent@.25 Eff_TwinMachingunPA06_MuzzleFlash_R@.25 SE_TwinMachinegun_PA06_Shot@.25 "
     "BootTriggerEvent@.35 Eff_TwinMachingunPA06_MuzzleFlash_L@.35 SE_TwinMachinegun_PA06_Shot@.35 "
     "BootTriggerEvent@.45 Eff_TwinMachingunPA06_MuzzleFlash_R@.45 SE_TwinMachinegun_PA06_Shot@.45 "
     "BootTriggerEvent@.55 Eff_TwinMachingunPA06_MuzzleFlash_L@.55 SE_TwinMachinegun_PA06_Shot@.55 "
     "BootTriggerEvent@.65 Eff_TwinMachingunPA06_MuzzleFlash_R@.65 SE_TwinMachinegun_PA06_Shot@.65 "
     "BootTriggerEvent@.75 Eff_TwinMachingunPA06_MuzzleFlash_L@.75 SE_TwinMachinegun_PA06_Shot@.75 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85"},
    {"w310_pa_n7", 2.4f,
     "TwinMachineGun_PA07_Start@.02 BootTriggerEvent:1@.1 Eff_TwinMachineGun_PA07_First:1@.1 "
     "BootTriggerEvent:2@.18 Eff_TwinMachineGun_PA07_First:2@.18 BootTriggerEvent:3@.26 "
     "Eff_TwinMachineGun_PA07_First:1@.26 BootTriggerEvent:4@.34 Eff_TwinMachineGun_PA07_First:2@.34 "
     "CancelToAvoid@.35 BootTriggerEvent:5@.42 Eff_TwinMachineGun_PA07_First:1@.42 BootTriggerEvent:6@.5 "
     "Eff_TwinMachineGun_PA07_First:2@.5 BootTriggerEvent:7@.6 Eff_TwinMachineGun_PA07_Latter:1@.6 "
     "BootTriggerEvent:8@.7 Eff_TwinMachineGun_PA07_Latter:2@.7 BootTriggerEvent:9@.8 "
     "Eff_TwinMachineGun_PA07_Latter:1@.8 Eff_JustAttack@.8 CancelToAttack@.85 TwinMachineGun_PA07_End@.9"},
    {"w310_pa_n10", 2.6f,
     "TwinMachineGun_PA10_Start@.02 Eff_TwinMachineGun_PA10_ChargeEnd@.04 AttackStart@.1 "
     "Eff_TwinMachineGun_PA10_Barrier@.1 SE_TwinMachinegun_PA10_Set@.1 AttackEndAndStart:1@.18 "
     "Eff_TwinMachineGun_PA10_MuzzleFlash@.18 AttackEndAndStart:2@.26 Eff_TwinMachineGun_PA10_AroundBullet@.26 "
     "AttackEndAndStart:3@.34 CancelToAvoid@.35 AttackEndAndStart:4@.42 AttackEndAndStart:5@.5 "
     "AttackEndAndStart:6@.6 SE_TwinMachinegun_PA10_Shot@.6 AttackEnd@.7 TwinMachineGun_PA10_Shoot@.8 "
     "Eff_JustAttack@.8 CancelToAttack@.85 TwinMachineGun_PA10_End@.92"},
    {"w310_pa_n11_st", 0.5f, "TwinMachineGun_PA11_Start@.02 TwinMachineGun_PA11_StartStep@.9"},
    {"w310_pa_n11_stp_lp", 0.5f, ""},
    {"w310_pa_n11_zero_atk", 0.8f,
     "TwinMachineGun_PA11_DoubleRapidFireStart@.05 BootTriggerEvent:1@.2 SE_TwinMachinegun_PA11_Kick@.2 "
     "BootTriggerEvent:2@.5 TwinMachineGun_PA11_DoubleRapidFireEnd@.9"},
    {"w310_pa_n11_rensha_atk_a", 1.2f,
     "TwinMachineGun_PA11_QuadRapidFireStart@.05 BootTriggerEvent:3@.15 BootTriggerEvent:4@.3 CancelToAvoid@.35 "
     "BootTriggerEvent:5@.45 BootTriggerEvent:6@.6 TwinMachineGun_PA11_QuadRapidFireEnd@.8 "
     "Eff_JustAttack@.8 CancelToAttack@.85 TwinMachineGun_PA11_End@.9"},
    {"w600_pa_n4_chg_lp", 0.8f,
     "KatanaBattou@.01 Katana_PA04_Start@.02 SE_Katana_PA04_ChargeFinish@.9 Katana_PA04_ChargeFinish@.9"},
    {"w600_pa_n4_atk_ed", 1.2f,
     "AttackStart:1@.15 Eff_Katana_PA04:1@.15 SE_Katana_PA04_Slash@.15 AttackEndAndStart:2@.4 "
     "Eff_Katana_PA04:2@.4 Eff_Katana_PA04:3@.4 SE_Katana_PA04_Slash@.4 AttackEnd@.6 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85 Katana_PA04_End@.9"},
    {"w600_pa_n5", 1.5f,
     "KatanaBattou@.1 AttackStart:1@.3 AttackEnd@.5 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 "
     "KatanaNoutou@.95"},
    {"w600_pa_n6_st", 0.6f,
     "KatanaBattou@.01 Katana_PA06_Start@.02 Eff_Katana_PA06:1@.04 SE_Katana_PA06_JustAttack@.04 "
     "Eff_Katana_PA06:2@.8 Katana_PA06_StartAttackCollision@.8 Katana_PA06_StartStep@.9 SE_Katana_PA06_Dash@.9"},
    {"w600_pa_n6_run_lp", 0.5f, ""},
    {"w600_pa_n6_atk_ed", 2.2f,
     "AttackStart:1@.1 Eff_Katana_PA06:4@.1 SE_Katana_PA06_Slash@.1 AttackEndAndStart:2@.2 "
     "Eff_Katana_PA06:5@.2 SE_Katana_PA06_Slash@.2 AttackEndAndStart:3@.3 Eff_Katana_PA06:6@.3 "
     "SE_Katana_PA06_Slash@.3 AttackEndAndStart:4@.4 Eff_Katana_PA06:7@.4 SE_Katana_PA06_Slash@.4 "
     "AttackEndAndStart:5@.5 Eff_Katana_PA06:8@.5 SE_Katana_PA06_Slash@.5 AttackEndAndStart:6@.6 "
     "Eff_Katana_PA06:3@.6 SE_Katana_PA06_Slash@.6 AttackEndAndStart:7@.74 Eff_Katana_PA06:9@.74 "
     "SE_Katana_PA06_Slash@.74 Eff_JustAttack@.8 CancelToAvoid@.8 AttackEnd@.85 CancelToAttack@.85 "
     "Eff_Katana_PA06:10@.9 Katana_PA06_End@.92"},
    {"w600_pa_n11_f_st", 0.5f,
     "KatanaBattou@.01 Katana_PA11_Start@.02 Eff_Katana_PA11:1@.8 Katana_PA11_StartAttackCollision@.8 "
     "Katana_PA11_StartStep@.9 SE_Katana_PA11_Dash@.9"},
    {"w600_pa_n11_f_stp_lp", 1, ""},
    {"w600_pa_n11_f_ed", 1,
     "AttackStart:1@.1 Eff_Katana_PA11:2@.1 Eff_Katana_PA11:3@.1 SE_Katana_PA11_Slash@.1 "
     "AttackEndAndStart:2@.4 Eff_Katana_PA11:4@.4 Eff_Katana_PA11:5@.4 Eff_Katana_PA11:6@.4 AttackEnd@.7 "
     "Katana_PA11_StartFinishAttack@.92"},
    {"w600_pa_n11_f_fin", 1.2f,
     "AttackStart:3@.25 Katana_PA11_FinishShake@.25 Eff_Katana_PA11:7@.25 SE_Katana_PA11_Finish@.25 "
     "AttackEnd@.5 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 Katana_PA11_End@.9"},
    {"w611_pa_n1_st", 0.8f, "BulletBow_PA01_Start@.02 Eff_BulletBow_PA01_ChargeEnd@.04"},
    {"w611_pa_n1_atk", 0.9f,
     "BulletBow_PA01_Shoot@.2 CancelToAvoid@.35 Eff_JustAttack@.8 CancelToAttack@.85 BulletBow_PA01_End@.9"},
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
     "JetBoots_PA01_Start@.02 AttackStart:1@.12 Eff_JetBoots_PA01_Slash@.12 SE_JetBoots_PA01_Slash@.12 "
     "AttackEndAndStart:2@.25 Eff_JetBoots_PA01_Slash@.25 SE_JetBoots_PA01_Slash@.25 AttackEndAndStart:3@.38 "
     "Eff_JetBoots_PA01_Slash@.38 SE_JetBoots_PA01_Slash@.38 AttackEndAndStart:4@.5 Eff_JetBoots_PA01_Slash@.5 "
     "SE_JetBoots_PA01_Slash@.5 AttackEndAndStart:5@.62 Eff_JetBoots_PA01_Slash@.62 SE_JetBoots_PA01_Slash@.62 "
     "AttackEndAndStart:6@.75 Eff_JetBoots_PA01_Slash@.75 SE_JetBoots_PA01_Slash@.75 AttackEnd@.85 "
     "JetBoots_PA01_Start_ShiftAttack@.92"},
    {"w620_pa_n1_shift_pres_atk_st", 0.7f,
     "AttackStart:1@.2 BootTriggerEvent@.3 SE_JetBoots_PA01_Shift@.3 Eff_JetBoots_PA01_ShiftaBody@.3 "
     "Eff_JetBoots_PA01_ShiftaGround@.3 AttackEnd@.6 JetBoots_PA01_Start_HeelAttack@.92"},
    {"w620_pa_n1_shift_pres_atk_ed", 0.7f,
     "AttackStart:7@.1 Eff_JetBoots_PA01_Shock@.1 SE_JetBoots_PA01_ShiftLanding@.1 AttackEnd@.4 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 JetBoots_PA01_End@.9"},
    {"w620_pa_n2_st", 0.6f,
     "JetBootsPA02_Start@.02 Eff_JetBoots_PA02_Start@.04 SE_JetBoots_PA02_Start@.04 Jump@.3 "
     "JetBootsPA02_MoveStart@.92"},
    {"w620_pa_n2_lp", 1, "JetBootsPA02_MoveEnd@.92"},
    {"w620_pa_n2_ed_success", 1.1f,
     "JetBootsPA02_AttackStart@.02 AttackStart:1@.1 Eff_JetBoots_PA02_Attack:1@.1 "
     "Eff_JetBoots_PA02_Attack:2@.1 SE_JetBoots_PA02_Hit@.1 AttackEndAndStart:2@.3 "
     "Eff_JetBoots_PA02_Attack:3@.3 SE_JetBoots_PA02_Hit@.3 AttackEndAndStart:3@.5 "
     "Eff_JetBoots_PA02_Attack:4@.5 SE_JetBoots_PA02_Hit@.5 AttackEnd@.7 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 JetBootsPA02_AttackEnd@.9"},
    {"w620_pa_a3", 2,
     "JetBootsPA03_Start@.02 Eff_JetBoots_PA03_ChargeEnd@.04 Eff_JetBoots_PA03_Loucus@.1 AttackStart:1@.1 "
     "Eff_JetBoots_PA03_Slash:1@.1 SE_JetBoots_PA03_Attack@.1 AttackEndAndStart:2@.3 "
     "Eff_JetBoots_PA03_Slash:2@.3 SE_JetBoots_PA03_Attack@.3 AttackEndAndStart:3@.5 "
     "Eff_JetBoots_PA03_Slash:3@.5 SE_JetBoots_PA03_Attack@.5 AttackEndAndStart:4@.7 "
     "Eff_JetBoots_PA03_Slash:4@.7 SE_JetBoots_PA03_Attack@.7 Eff_JetBoots_PA03_Kick@.7 "
     "Eff_JetBoots_PA03_ChargeSecond@.85 Eff_JetBoots_PA03_MoveSpin@.85 AttackEnd@.85 "
     "JetBoots_PA03_Start_ShiftAttack@.92"},
    {"w620_pa_a3_shift_atk", 1.2f,
     "AttackStart:1@.1 Eff_JetBoots_PA03_Zan@.1 Eff_JetBoots_PA03_Spin@.1 SE_JetBoots_PA03_Shift@.1 "
     "AttackEndAndStart:2@.35 AttackEndAndStart:3@.6 Eff_JetBoots_PA03_Impact@.6 SE_JetBoots_PA03_Finish@.6 "
     "AttackEnd@.8 Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 JetBoots_PA03_End@.92"},
    {"w620_pa_a4_burst", 1,
     "JetBoots_PA04_Start@.02 Eff_JetBoots_PA04_Charge@.04 SE_JetBoots_PA04_Burst@.04 "
     "JetBoots_PA04_Start_ShiftAttack@.92"},
    {"w620_pa_n4_shift_atk", 1,
     "SE_JetBoots_PA04_ShiftAttack@.02 AttackStart:1@.2 Eff_JetBoots_PA04_Ring@.2 "
     "Eff_JetBoots_PA04_KickAura@.2 Eff_JetBoots_PA04_KickShock@.2 SE_JetBoots_PA04_Kick@.2 AttackEnd@.5 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 JetBoots_PA04_End@.9"},
    {"w630_pa_n4_symbol_atk", 1.9f,
     "Eff_DualBlade_PA04_SymbolAttack_Start@.02 BootTriggerEvent@.3 BootTriggerEvent@.5 Eff_JustAttack@.8 "
     "CancelToAvoid@.8 CancelToAttack@.85"},
    {"w630_pa_n5_magic_st", 1,
     "DualBlade_PA05_Start@.02 SE_DualBlade_PA05_Start@.04 BootTriggerEvent:1@.2 BootTriggerEvent:2@.4 "
     "BootTriggerEvent:3@.6 DualBlade_PA05_StartPBEscape@.7"},
    {"w630_pa_n5_magic_atk", 1.4f,
     "BootTriggerEvent@.1 SE_DualBlade_PA05_Blast@.1 DualBlade_PA05_JumpStart@.2 EnableGravity@.6 "
     "Eff_JustAttack@.8 CancelToAvoid@.8 CancelToAttack@.85 DualBlade_PA05_End@.9"},
    {"w630_pa_n6_rush_atk", 2.4f,
     "DualBlade_PA06_Start@.02 Eff_DualBlade_PA06_ChargeEnd@.04 DualBlade_PA06_MoveStart@.08 "
     "SE_DualBlade_PA06_Rush1@.1 AttackStart:1@.1 Eff_DualBlade_PA06_Locus:0@.1 Eff_DualBlade_PA06_Locus:0@.15 "
     "AttackEndAndStart:2@.2 Eff_DualBlade_PA06_Locus:0@.2 Eff_DualBlade_PA06_Locus:0@.25 "
     "AttackEndAndStart:3@.3 Eff_DualBlade_PA06_Locus:0@.3 CancelToAvoid@.35 Eff_DualBlade_PA06_Locus:0@.35 "
     "Eff_DualBlade_PA06_Locus:0@.4 AttackEndAndStart:4@.4 SE_DualBlade_PA06_Rush2@.5 AttackEndAndStart:5@.5 "
     "Eff_DualBlade_PA06_Locus:1@.5 AttackEndAndStart:6@.6 Eff_DualBlade_PA06_Locus:2@.6 AttackEnd@.68 "
     "Eff_DualBlade_PA06_PhotonBlade:0@.7 Eff_DualBlade_PA06_PhotonBlade:1@.72 "
     "Eff_DualBlade_PA06_PhotonBlade:2@.75 SE_DualBlade_PA06_FinishBlade@.75 "
     "DualBlade_PA06_FinishAttackStart@.75 Eff_JustAttack@.8 CancelToAttack@.85 DualBlade_PA06_End@.9"},
    {"w630_pa_n7_atk", 1.3f,
     "DualBlade_PA07_Start@.02 SE_DualBlade_PA07_Start@.04 BootTriggerEvent:1@.25 Eff_DualBlade_PA07_Blade@.25 "
     "Eff_DualBlade_PA07_PhotonBlade@.25 SE_DualBlade_PA07_Attack@.25 BootTriggerEvent:2@.55 "
     "Eff_DualBlade_PA07_Hit@.55 SE_DualBlade_PA07_Clash@.55 Eff_JustAttack@.8 CancelToAvoid@.8 "
     "CancelToAttack@.85 DualBlade_PA07_End@.9"},
};

}  // namespace BattlePlaceholders
