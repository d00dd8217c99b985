// What clips show when they ask for it. Effects that wait for another event are the photon arts' own.
#include "battle/actor/entity_adapter.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/ground.hpp"
#include "battle/weapons/weapon_param.hpp"
#include "definitions/global.hpp"

namespace {
using enum ActorPartial::SkeletonNode::ID;
// Negative, so that they cannot be taken for a bone, whose ID is used as an index. Their order
// counts as well: Show takes whatever is below Body for a barrel and whatever is above it for a
// bone. A further special place below LeftMuzzle would therefore be handled as the right barrel
// until Show learns of it.
constexpr int Body = -1, Muzzle = -2, LeftMuzzle = -3;  // besides the bones
// A wildcard on the side of the table, and only in Effects: ShowWeaponEffects lets it match
// whatever number the event brings. FindSlash compares numbers exactly, so in CountedSlashes it
// would not stand for the others. It has the same value as Body but belongs to another field.
constexpr int Any = -1;                                 // number

// It goes with its place, or stays there and is turned like the character, or the barrel. Upright ones go with it but
// never turn, and those Ahead keep the character's first turn. Drawn ones are the game's own: they stay, or show on the
// ground below.
enum Way { On, Upright, Ahead, At, Drawn, DrawnBelow };

// One row of the tables below, which fill the fields by position, so a new field belongs at the
// end with a default or the rows shift. An event may have several rows, one for each effect it
// shows: Eff_WiredLance_PA10_Charge has one for either weapon bone. The views point at string
// literals, which last as long as the program.
struct ClipEffect {
  std::string_view event;
  int number;
  std::string_view effect;
  // A row that names only event, number and effect stands at the character's own position and is
  // turned like the character, as TwinDagger_PA10_Line does. It stays there when the character
  // moves on.
  Way way = At;
  // A bone's ID or one of the negative constants above. Rows at a barrel use At or Drawn, because
  // the ways that follow need a body or bone to hold on to, and Show does not look up the barrel
  // for them.
  int place = Body;
  // The offset is measured along the axes of whatever gives the turn, not those of the world, and
  // the degrees are added on top of that turn. So Sword_PA09_Attack with {0, 1, 1} appears one up
  // and one along the character's z, whichever way the character faces.
  Vec3 offset{}, degrees{};
  // Matters for bones. DoubleSaber_PA04_Stab sets it, so its {0, 0, 1} runs along the z of the
  // weapon bone and swings with the hand. Knuckle_PA08_RushImpact has the same offset without it:
  // it starts at the weapon bone too, but goes along the character's z however the hand is held.
  bool isTurned = false;  // like its bone, not like the character
};

// clang-format off
constexpr ClipEffect Effects[]{
    {"Eff_MuzzleFlash", Any, "MuzzleFlash", Drawn, Muzzle},
    {"Eff_MuzzleFlashLeft", Any, "MuzzleFlash", Drawn, LeftMuzzle},
    {"Eff_MuzzleFlashRight", Any, "MuzzleFlash", Drawn, Muzzle},
    {"Eff_KatanaNoutou", Any, "Katana_Noutou", Drawn, LWeapon, {}, {}, true},

    {"Eff_Sword_PA09_BodyBlow", Any, "Sword_PA09_Attack", At, Body, {0, 1, 1}},
    {"Eff_Sword_PA09_Slash", Any, "Sword_PA09_Slash", At, Body, {0.6f, 0.5f, 0.8f}},

    {"Eff_WiredLance_PA06_ChargeEnd", Any, "WiredLance_PA06_Charge_End", On, Spine, {0, 0, 0.2f}},
    {"Eff_WiredLance_PA09_Finish_Left", Any, "WiredLance_PA09_Finish", On, LWeapon},
    {"Eff_WiredLance_PA09_Finish_Right", Any, "WiredLance_PA09_Finish", On, RWeapon},
    {"Eff_WiredLance_PA09_Glow", Any, "WiredLance_PA09_Glow", On, Body, {0, 1, 0}},
    {"Eff_WiredLance_PA09_GlowSmall", Any, "WiredLance_PA09_GlowSmall", On, Body, {0, 1, 0}},
    {"WiredLance_PA09_Start", Any, "WiredLance_PA09_Bullet", On, Body, {0, 1.6f, 1}},
    {"Eff_WiredLance_PA10_Charge", Any, "WiredLance_PA10_Charge", On, LWeapon},
    {"Eff_WiredLance_PA10_Charge", Any, "WiredLance_PA10_Charge", On, RWeapon},

    {"Eff_PA03_ChargeEnd", Any, "Partizan_PA03_ChargeEnd", On, Spine},
    {"Eff_PA03_GripAttack", Any, "Partizan_PA03_GripAttack02", At, Body, {0, 1, 1}},
    {"Eff_PA03_Loucus", Any, "Partizan_PA03_Locus01", At, Body, {0, 0, -3}},
    {"Eff_PartizanPA05_Impact", Any, "Partisan_PA05_Impact", DrawnBelow, RWeapon},
    {"Eff_PartizanPA05_Kickup", Any, "Partisan_PA05_Kickup", Drawn, Hip, {0, 0, 0.5f}},
    {"Eff_Partizan_PA11_Charge", Any, "Partizan_PA11_Charge", On, RWeapon},
    {"Eff_Partizan_PA11_FinishAttack", Any, "Partizan_PA11_Finish", On, Body, {0, 1, 1}},

    {"Eff_TwinDagger_PA08", 6, "TwinDagger_PA08_Shock", At, Body, {0, 0, 1.5f}},
    {"Eff_TwinDagger_PA08", 7, "TwinDagger_PA08_Charge", On, LWeapon},
    {"Eff_TwinDagger_PA08", 7, "TwinDagger_PA08_Charge", On, RWeapon},
    {"Eff_TwinDagger_PA09_ChargeEnd", Any, "TwinDagger_PA09_ChargeEnd", On, Spine},
    {"Eff_TwinDagger_PA09_Locus", Any, "TwinDagger_PA09_LocusLight"},
    {"Eff_TwinDagger_PA09_Locus", 0, "TwinDagger_PA09_LocusLarge", At, Body, {0, 1.25f, 0}, {0, 0, 75}},
    {"Eff_TwinDagger_PA09_Locus", 1, "TwinDagger_PA09_LocusLarge", At, Body, {0, 1.25f, 0}, {0, 0, 75}},
    {"Eff_TwinDagger_PA09_Locus", 2, "TwinDagger_PA09_LocusLarge", At, Body, {0, 2, 0}, {0, 0, -75}},
    {"Eff_TwinDagger_PA09_Locus", 3, "TwinDagger_PA09_LocusLarge", At, Body, {0, 2.5f, 0}, {0, 0, 75}},
    {"Eff_TwinDagger_PA09_Locus", 4, "TwinDagger_PA09_Locus02Large", At, Body, {0, 1, 0}, {0, 0, -75}},
    {"Eff_TwinDagger_PA09_Locus", 5, "TwinDagger_PA09_Locus02Large", At, Body, {0, 1, 0}, {0, 0, 85}},
    {"Eff_TwinDagger_PA09_Charge", Any, "TwinDagger_PA09_Charge", On, LWeapon},
    {"Eff_TwinDagger_PA09_Charge", Any, "TwinDagger_PA09_Charge", On, RWeapon},
    {"Eff_TwinDagger_PA09_Charge", Any, "TwinDagger_PA09_ChargeLight"},
    {"Eff_TwinDagger_PA10_Line", Any, "TwinDagger_PA10_Line"},
    {"Eff_TwinDagger_PA10_Ring", Any, "TwinDagger_PA10_Ring", At, Spine, {}, {}, true},
    {"Eff_TwinDagger_PA10_Finish", 1, "TwinDagger_PA10_Finish", At, Spine, {}, {65.27f, 8.21f, 301.52f}, true},
    {"Eff_TwinDagger_PA10_Finish", 2, "TwinDagger_PA10_Finish", At, Spine, {}, {306.04f, 324.81f, 165.39f}, true},

    {"Eff_DoubleSaber_PA04", 7, "DoubleSaber_PA04_Stab", At, RWeapon, {0, 0, 1}, {90, 180, 0}, true},
    {"Eff_DoubleSaberPA06_SpinGround", Any, "DoubleSaber_PA06_SpinGround", At, Spine},
    {"Eff_DoubleSaberPA06_SpinAir", Any, "DoubleSaber_PA06_SpinAir", On, RWeapon},
    {"Eff_DoubleSaberPA06_Hit", Any, "DoubleSaber_PA06_Hit"},
    {"Eff_DoubleSaberPA09C_ChargeEnd", Any, "DoubleSaber_PA09C_ChargeEnd", On, Hip},
    {"Eff_DoubleSaberPA09C_WeaponSpin", Any, "DoubleSaber_PA09C_Par01", On, RWeapon},
    {"Eff_DoubleSaberPA09C_Barrier", Any, "DoubleSaber_PA09C_Barrier01", On},
    {"Eff_DoubleSaberPA09C_CollectWeapon", Any, "DoubleSaber_PA09C_Spin0Crg01", On, RWeapon},

    {"Eff_Knuckle_PA05_Dash", Any, "Knuckle_PA05_Dash"},
    {"Eff_Knuckle_PA05_Dash", Any, "Knuckle_PA05_Shock", On, Body, {0, 1, 1.5f}, {90, 0, 0}},
    {"Eff_Knuckle_PA05_Locus", Any, "Knuckle_PA05_Locus", At, RWeapon, {}, {90, 0, 0}},
    {"Eff_Knuckle_PA05_Spiral01", Any, "Knuckle_PA05_Spiral01", At, RWeapon, {}, {270, 0, 0}},
    {"Eff_Knuckle_PA05_Spiral02", Any, "Knuckle_PA05_Spiral02", At, RWeapon, {}, {270, 0, 0}},
    {"Eff_Knuckle_PA08_ChargeEnd", Any, "Knuckle_PA08_ChargeEnd", On, Spine},
    {"Eff_Knuckle_PA08_KnuckleCharge", Any, "Knuckle_PA08_Charge03", On, RWeapon},
    {"Eff_Knuckle_PA08_Locus", Any, "Knuckle_PA08_Locus03", On, Body, {0, 1, 0}, {0, 90, 0}},
    {"Eff_Knuckle_PA08_UpLocus", Any, "Knuckle_PA08_UpLocus03", On, Body, {0, 0, -0.5f}},
    {"Eff_Knuckle_PA08_Rush", Any, "Knuckle_PA08_Rush03", On, LWeapon},
    {"Eff_Knuckle_PA08_Rush", Any, "Knuckle_PA08_Rush03", On, RWeapon},
    {"Eff_Knuckle_PA08_RushImpact", Any, "Knuckle_PA08_RushImpact", At, LWeapon, {0, 0, 1}},
    {"Eff_Knuckle_PA08_RushImpact", Any, "Knuckle_PA08_RushImpact", At, RWeapon, {0, 0, 1}},
    {"Eff_Knuckle_PA08_Finish", Any, "Knuckle_PA08_Finish03", On, Body, {}, {180, 0, 0}},

    {"Eff_GunSlash_PA07_Muzzle", Any, "GunSlash_PA07_Muzzle", At, Muzzle, {}, {90, 0, 0}},
    {"Eff_GunSlash_PA11_ChargeEnd", Any, "GunSlash_PA11_ChargeEnd", On, Hip},
    {"Eff_GunSlash_PA11_Blade", Any, "GunSlash_PA11_Blade01", At, Body, {1, 0.2f, 0}, {0, 0, 20}},
    {"Eff_GunSlash_PA11_Muzzle", Any, "GunSlash_PA11_Muzzle01", At, Muzzle},
    {"Eff_GunSlash_PA11_Ricochet", Any, "GunSlash_PA11_GunRicochet"},

    {"Eff_AssaultRifle_PA05_ChargeEnd", Any, "AssaultRifle_PA05_ChargeEnd", On, Spine},
    {"Eff_AssaultRifle_PA09C_Start", Any, "AssaultRifle_PA09C_Start"},

    {"Eff_Launcher_PA04_Spark", Any, "Launcher_PA04_Spark", On, RWeapon, {}, {180, 45, 0}},
    {"Eff_Launcher_PA10_ChargeEnd", Any, "Launcher_PA10_ChargeEnd", On, Spine},
    {"Eff_Launcher_PA10_Reload", Any, "Launcher_PA10_Reload", On, RWeapon, {-0.1f, -0.1f, 0}},

    {"Eff_TwinMachineGun_PA07_First", Any, "TwinMachineGun_PA07_LightFirst", At, Body, {0, 0.01f, 0}},
    {"Eff_TwinMachineGun_PA07_First", 1, "TwinMachineGun_PA07_MuzzleFirst", At, Muzzle, {}, {90, 0, 0}},
    {"Eff_TwinMachineGun_PA07_First", 2, "TwinMachineGun_PA07_MuzzleFirst", At, LeftMuzzle, {}, {90, 0, 0}},
    {"Eff_TwinMachineGun_PA07_Latter", Any, "TwinMachineGun_PA07_LightLatter", At, Body, {0, 0.01f, 0}},
    {"Eff_TwinMachineGun_PA07_Latter", 1, "TwinMachineGun_PA07_MuzzleLatter", At, Muzzle},
    {"Eff_TwinMachineGun_PA07_Latter", 2, "TwinMachineGun_PA07_MuzzleLatter", At, LeftMuzzle},
    {"Eff_TwinMachineGun_PA10_ChargeEnd", Any, "TwinMachineGun_PA10_ChargeEnd", On, Spine},
    {"Eff_TwinMachineGun_PA10_Barrier", Any, "TwinMachineGun_PA10_BulletBarrier01", On, Body, {0, 1, 0}},
    {"Eff_TwinMachineGun_PA10_MuzzleFlash", Any, "TwinMachineGun_PA10_Muzl01", At, Muzzle},
    {"Eff_TwinMachineGun_PA10_MuzzleFlash", Any, "TwinMachineGun_PA10_Muzl01", At, LeftMuzzle},
    {"Eff_TwinMachineGun_PA10_AroundBullet", Any, "TwinMachineGun_PA10_Bullet01", At, Body, {0, 1, 0}},

    {"Eff_Katana_PA04", 3, "Katana_PA04_Spark", On, RWeapon},
    {"Eff_Katana_PA06", 1, "Katana_PA06_ChargeEnd", On, Hip},
    {"Eff_Katana_PA06", 3, "Katana_PA06_Locus02", At, Body, {0, 1.3f, 1.5f}, {0, 90, 0}},
    {"Eff_Katana_PA06", 4, "Katana_PA06_Locus01", At, Body, {0, 1.3f, -1}, {70, -100, 80}},
    {"Eff_Katana_PA06", 5, "Katana_PA06_Locus01", At, Body, {0, 1.1f, -1}, {-75, -100, 100}},
    {"Eff_Katana_PA06", 6, "Katana_PA06_Locus01", At, Body, {0, 1.1f, -1}, {20, 90, -90}},
    {"Eff_Katana_PA06", 7, "Katana_PA06_Locus01", At, Body, {0, 1.1f, -1}, {-20, 90, -90}},
    {"Eff_Katana_PA06", 8, "Katana_PA06_Locus01", At, Body, {0, 1.1f, -1}, {10, -90, 90}},
    {"Eff_Katana_PA06", 9, "Katana_PA06_PreBlood01", At, Body, {0, 1.1f, -1}, {-90, 0, 0}},
    {"Eff_Katana_PA06", 10, "Katana_PA06_Nouto02", On, LWeapon, {}, {-180, 0, 0}},
    {"Eff_Katana_PA11", 2, "Katana_PA11_ShockWave", At, Spine},
    {"Eff_Katana_PA11", 3, "Katana_PA11_Slash", At, Body, {0, 1, 2}, {0, 0, 5}},
    {"Eff_Katana_PA11", 4, "Katana_PA11_EndSpark", On, LWeapon},
    {"Eff_Katana_PA11", 5, "Katana_PA11_ChageStart", On, RWeapon},
    {"Eff_Katana_PA11", 6, "Katana_PA11_Chage", On, LWeapon},
    {"Eff_Katana_PA11", 7, "Katana_PA11_FinishSlash", At, Body, {0, 1.88f, 3}, {78, 156, 330}},

    {"Eff_BulletBow_PA01_ChargeEnd", Any, "BulletBow_PA01_ChargeEnd", On, Spine},

    {"Eff_JetBoots_PA01_Shock", Any, "JetBoots_PA01_Shock"},
    {"Eff_JetBoots_PA02_Start", Any, "JetBoots_PA02_Start1", On, Body, {0, 1.5f, 0.1f}},
    {"Eff_JetBoots_PA02_Start", Any, "JetBoots_PA02_Start2", At, Body, {0, 1.5f, 0.1f}},
    {"Eff_JetBoots_PA02_Attack", 1, "JetBoots_PA02_Shockwave", On, Body, {0, 1.5f, 2}},
    {"Eff_JetBoots_PA02_Attack", 2, "JetBoots_PA02_SuccessKick", On, Body, {0, 1.5f, 0}},
    {"Eff_JetBoots_PA02_Attack", 3, "JetBoots_PA02_SuccessKick", On, Body, {0, 1.5f, 0}},
    {"Eff_JetBoots_PA02_Attack", 4, "JetBoots_PA02_SuccessRollingSobat", On, Body, {0, 1, 0}},
    {"Eff_JetBoots_PA03_ChargeEnd", Any, "JetBoots_PA03_Charge_End", On, Spine},
    {"Eff_JetBoots_PA03_ChargeSecond", Any, "JetBoots_PA03_Charge_Second", On, Spine},
    {"Eff_JetBoots_PA03_Loucus", Any, "JetBoots_PA03_Locus01", On, Spine},
    {"Eff_JetBoots_PA03_Slash", 1, "JetBoots_PA03_Slash01", Ahead, Spine, {}, {15, 95, 0}},
    {"Eff_JetBoots_PA03_Slash", 2, "JetBoots_PA03_Slash01", Ahead, Spine, {}, {15, -105, 0}},
    {"Eff_JetBoots_PA03_Slash", 3, "JetBoots_PA03_Slash01", Ahead, Spine, {}, {20, 100, 0}},
    {"Eff_JetBoots_PA03_Slash", 4, "JetBoots_PA03_Slash01", Ahead, Spine, {}, {0, -90, 0}},
    {"Eff_JetBoots_PA03_MoveSpin", Any, "JetBoots_PA03_Spin01", Upright, Spine},
    {"Eff_JetBoots_PA03_Spin", Any, "JetBoots_PA03_Spin01_Short", Upright},
    {"Eff_JetBoots_PA03_Zan", Any, "JetBoots_PA03_Zan", At, Body, {}, {-90, 0, 0}},
    {"Eff_JetBoots_PA03_Impact", Any, "JetBoots_PA03_Impact01", At, Body, {0, 2.5f, 1}},
    {"Eff_JetBoots_PA03_Kick", Any, "JetBoots_PA03_Kick01", At, Body, {0, 2, 0}},
    {"Eff_JetBoots_PA04_Charge", Any, "JetBoots_PA04_Charge", Upright, Spine},
    {"Eff_JetBoots_PA04_Charge", Any, "JetBoots_PA04_ChargeBurst", On},
    {"Eff_JetBoots_PA04_Ring", Any, "JetBoots_PA04_Ring", Upright, Spine},
    {"Eff_JetBoots_PA04_KickAura", Any, "JetBoots_PA04_KickAura", On, RFoot},
    {"Eff_JetBoots_PA04_KickShock", Any, "JetBoots_PA04_KickShock", At, Spine},

    {"Eff_DualBlade_PA06_ChargeEnd", Any, "DualBlade_PA06_Charge_End", On, Spine},
    {"Eff_DualBlade_PA06_Locus", 1, "DualBlade_PA06_Locus04", On, Body, {0, 1.5f, 0.5f}, {160, -90, 0}},
    {"Eff_DualBlade_PA06_Locus", 1, "DualBlade_PA06_Locus04", On, Body, {0, 1.5f, 0.5f}, {20, -90, 0}},
    {"Eff_DualBlade_PA06_Locus", 2, "DualBlade_PA06_Locus04", On, Body, {0, 1, 0.5f}, {130, -90, 0}},
    {"Eff_DualBlade_PA06_Locus", 2, "DualBlade_PA06_Locus04", On, Body, {0, 1, 0.5f}, {50, -90, 0}},
    {"Eff_DualBlade_PA06_PhotonBlade", 0, "DualBlade_PA06_PhotonBlade_First", On},
    {"Eff_DualBlade_PA06_PhotonBlade", 1, "DualBlade_PA06_PhotonBlade_Second", On},
    {"Eff_DualBlade_PA06_PhotonBlade", 2, "DualBlade_PA06_PhotonBlade_Third", At, Body, {0, 0, 3.5f}},
    {"Eff_DualBlade_PA07_Blade", Any, "DualBlade_PA07_Blade", At, Body, {0, 1.2f, 0.75f}, {350, 0, 340}},
    {"Eff_DualBlade_PA07_Hit", Any, "DualBlade_PA07_Hit"},
};

// Slashes of an art, which counts them itself: the number of their clip only says that there is one.
constexpr ClipEffect CountedSlashes[]{
    {"Eff_Sword_PA05", 1, "Sword_PA05_Locus01", At, Body, {0, 0, -1.5f}},
    {"Eff_Sword_PA05", 2, "Sword_PA05_Locus02", At, Body, {0, 0, -3}},
    {"Eff_Sword_PA05", 3, "Sword_PA05_Locus03", At, Body, {0, 0, -3}},
    {"Eff_DoubleSaber_PA04", 1, "DoubleSaber_PA04_Combo1", At, Spine, {}, {305, 94.8f, 172}},
    {"Eff_DoubleSaber_PA04", 2, "DoubleSaber_PA04_Combo2", At, Spine, {}, {3.2f, 191.1f, 27.8f}},
    {"Eff_DoubleSaber_PA04", 3, "DoubleSaber_PA04_Combo3", At, Spine, {-0.2f, 0, 0}, {0, 180, 180}},
    {"Eff_DoubleSaber_PA04", 4, "DoubleSaber_PA04_Combo4", At, Spine, {}, {352.2f, 358.8f, 340.2f}},
    {"Eff_DoubleSaber_PA04", 5, "DoubleSaber_PA04_Combo5", At, Spine, {}, {31, 101.4f, 181}},
    {"Eff_DoubleSaber_PA04", 6, "DoubleSaber_PA04_Combo6", At, Spine, {}, {8.4f, 284.1f, 6.6f}},
    {"Eff_GunSlash_PA07_Slash", 1, "GunSlash_PA07_Slash", At, Body, {0, 0.5f, -2}, {0, 0, 10}},
    {"Eff_GunSlash_PA07_Slash", 2, "GunSlash_PA07_Slash", At, Body, {0, 1.5f, -2}, {0, 0, 170}},
    {"Eff_GunSlash_PA07_Slash", 3, "GunSlash_PA07_Slash", At, Body, {0, 1.5f, -2}, {0, 0, 10}},
    {"Eff_GunSlash_PA07_Slash", 4, "GunSlash_PA07_Slash", At, Body, {0, 1.5f, -2}, {0, 0, 170}},
    {"Eff_GunSlash_PA07_Slash", 5, "GunSlash_PA07_Slash", At, Body, {0, 1.5f, -2}, {0, 0, 10}},
    {"Eff_GunSlash_PA09", 1, "GunSlash_PA09_Blur1", At, Spine, {0, 1.54f, 0}, {0, 180, 180}},
    {"Eff_GunSlash_PA09", 2, "GunSlash_PA09_Blur2", At, Spine, {0, -0.45f, 0}, {0, 90, 135}},
    {"Eff_GunSlash_PA09", 3, "GunSlash_PA09_Blur2", At, Spine, {0, 0.3f, 0}, {356, 270, 145}},
    {"Eff_GunSlash_PA09", 4, "GunSlash_PA09_Blur2", At, Spine, {0, 0.79f, 0}, {0, 90, 130}},
    {"Eff_TwinDagger_PA08", 1, "TwinDagger_PA08_Slash1", At, Spine, {}, {352.5f, 250.4f, 355.3f}},
    {"Eff_TwinDagger_PA08", 2, "TwinDagger_PA08_Slash2", At, Spine, {}, {65, 57.8f, 312}},
    {"Eff_TwinDagger_PA08", 3, "TwinDagger_PA08_Slash3", At, Spine, {}, {354.2f, 12, 202.2f}},
    {"Eff_TwinDagger_PA08", 4, "TwinDagger_PA08_Slash4", At, Spine, {}, {347.3f, 354.3f, 192.2f}},
    {"Eff_TwinDagger_PA08", 5, "TwinDagger_PA08_Slash5", At, Spine, {}, {26.5f, 0, 90}},
    {"Eff_Katana_PA04", 1, "Katana_PA04_Slash01", At, Body, {0, 1, 1.5f}, {0, 0, 355}},
    {"Eff_Katana_PA04", 2, "Katana_PA04_Slash02", At, Body, {0, 1, 1.5f}, {0, 0, 185}},
};
// clang-format on

void Show(const ClipEffect& shown, const ActorPartial::EntityAdapter& body, int label) {
  const auto bone = static_cast<ActorPartial::SkeletonNode::ID>(std::max(shown.place, 0));
  // What the effect is fastened to if it follows. A character may lack the bone, which leaves this
  // null, and the code below then falls back twice: to the character's turn for a row with
  // isTurned, and to a still effect instead of a following one.
  SceneObject* followed = shown.place == Body ? &body.Transform() : body.nodes.Nodes[bone].Get();
  // What gives the turn, and also the position unless a bone does. A barrel gives both. A bone
  // gives its turn only when the row asks for it; in the other cases the character's turn is used,
  // so slashes placed at the spine do not tilt with the bend of the back.
  const SceneObject& held = shown.place < Body           ? body.MuzzleNode(shown.place == LeftMuzzle)
                            : shown.isTurned && followed ? *followed
                                                         : body.Transform();
  const Quat turn = held.Rotation();
  // The offset is turned before it is added. With the character turned 90 degrees about Up, an
  // offset of {0, 0, 2} points along the world's x instead of its z, so the effect stays in front.
  // For a bone the start is the bone, even though the turn may be the character's.
  const Vec3 place = (shown.place > Body ? body.Node(bone) : held.Position()) + turn * shown.offset;
  // In this order the row's degrees act within the turn of the character, bone or barrel. Swapped,
  // they would be about the world's axes, and a slash tilted by 75 would lean differently with
  // each direction the character faces.
  const Quat turned = turn * Quat::Euler(shown.degrees);
  // Relies on the order of Way, where the two drawn ones come last; a new way that goes to the
  // particle manager must be put before Drawn. This branch also comes before the check for the
  // manager, so muzzle flashes show without one. The label is not used here. DrawnBelow keeps the
  // place but drops it to the ground, then lifts it by 0.1 to keep it off the surface.
  if (shown.way >= Drawn)
    return void(EffectInstance::Request(shown.effect, shown.way == DrawnBelow ? Ground::Flat(place) + Up * 0.1f : place,
                                        0, turned));

  ParticleEffectManager* effects = Global::particleEffectManager;
  if (!effects) return;
  const ParticleEffectManager::ResourceKey key{ParticleEffectManager::Category::PhotonArts, shown.effect};
  // Takes the finished world position and turn, so nothing moves it afterwards. A row that should
  // follow a missing bone ends here as well and is at least seen once.
  if (shown.way == At || !followed) return void(effects->CreateOneShot_Direct(key, label, place, turned));
  // Upright and Ahead share this and differ in the next line: the slashes of JetBoots_PA03 are
  // Ahead and start from the character's turn, while its spins are Upright and get no first turn
  // from here.
  EffectOption option{.DisableAttachRotation = shown.way != On};
  if (shown.way == Ahead) option.InitialRotation = turn.ToEuler();
  // The offset and degrees go in as the row has them, since they are now relative to what is
  // followed. Handing over place or turned would count the character's position or turn twice.
  effects->CreateOneShot_Target(key, label, followed, shown.offset, shown.degrees, option);
}
// Gives the first row where both event and number fit, so a slash has one effect, unlike the
// events in Effects. Without a match the result is the end of the table and not null, which is why
// the callers compare it with std::end.
const ClipEffect* FindSlash(std::string_view event, int number) {
  return std::ranges::find_if(CountedSlashes,
                              [&](const ClipEffect& one) { return one.event == event && one.number == number; });
}
}  // namespace

void ShowWeaponEffects(const ActorPartial::EntityAdapter& body, std::string_view event, int number, int label) {
  // Goes on after a match, because rows add up. Eff_TwinDagger_PA09_Locus with 2 shows LocusLight
  // from the row for Any and then LocusLarge at a height of 2; with 9 only LocusLight is left.
  // Eff_TwinDagger_PA08 with 3 shows nothing here, for its rows are 6 and 7, and 1 to 5 are in
  // CountedSlashes.
  for (auto& shown : Effects)
    if (shown.event == event && (shown.number == Any || shown.number == number)) Show(shown, body, label);
}
// Tells whether ShowSlash has something to show for this count: Eff_Sword_PA05 has it for 1 to 3
// and not for 4.
bool IsSlash(std::string_view event, int number) { return FindSlash(event, number) != std::end(CountedSlashes); }
void ShowSlash(const ActorPartial::EntityAdapter& body, std::string_view event, int number, int label) {
  // The number is the art's own count and starts at 1 in the table. A count past the last row
  // shows nothing.
  if (const auto* slash = FindSlash(event, number); slash != std::end(CountedSlashes)) Show(*slash, body, label);
}
