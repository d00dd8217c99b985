/*
 * Maps a weapon and an animation to clip names, and rules which animation may come after which.
 * FindClips() looks among the clips that weapon classes share and then in the table Rows.
 * MayFollow() reads a table of sets that Followers() fills at the first call.
 * GetPhotonArtsAnimation() turns the id of a photon art into the animation to look up. Nothing
 * about a character is kept here: the current animation is handed in. What FindClips() returns is
 * a view of a table, and an empty one means that there is no clip for the combination.
 */
#include "battle/actor/animation_clips.hpp"

#include <algorithm>
#include <array>
#include <bitset>
#include <iterator>

#include "resources/player_animation_clips.hpp"
#include "resources/player_animation_naming.hpp"

namespace ActorAnimation {
namespace {
using A = AnimationID;
using W = Definition::WeaponType;
namespace Common = PlayerAnimationNaming::DefaultAnimationID;
namespace Sword = PlayerAnimationNaming::SwordWeaponAnimationID;
namespace WiredLance = PlayerAnimationNaming::WiredLanceWeaponAnimationID;
namespace Partizan = PlayerAnimationNaming::PartizanWeaponAnimationID;
namespace TwinDagger = PlayerAnimationNaming::TwinDaggerWeaponAnimationID;
namespace DoubleSaber = PlayerAnimationNaming::DoubleSaberWeaponAnimationID;
namespace Knuckle = PlayerAnimationNaming::KnuckleWeaponAnimationID;
namespace GunSlash = PlayerAnimationNaming::GunSlashWeaponAnimationID;
namespace AssaultRifle = PlayerAnimationNaming::AssaultRifleWeaponAnimationID;
namespace Launcher = PlayerAnimationNaming::LauncherWeaponAnimationID;
namespace TwinMachineGun = PlayerAnimationNaming::TwinMachineGunWeaponAnimationID;
namespace Rod = PlayerAnimationNaming::RodWeaponAnimationID;
namespace Talis = PlayerAnimationNaming::TalisWeaponAnimationID;
namespace Wand = PlayerAnimationNaming::WandWeaponAnimationID;
namespace Katana = PlayerAnimationNaming::KatanaWeaponAnimationID;
namespace BulletBow = PlayerAnimationNaming::BulletBowWeaponAnimationID;
namespace JetBoots = PlayerAnimationNaming::JetBootsWeaponAnimationID;
namespace DualBlade = PlayerAnimationNaming::DualBladeWeaponAnimationID;

// FindClips() takes the first row in which weapon, animation and isGun all match. A weapon that
// fights both ways therefore needs a row for each: GunSlash has Attack_1 twice, but GearChange
// just for isGun false.
struct Row {
  W weapon;  // None: without one, and with those that have no clips of their own
  A animation;
  // Handed out in this order, and a clip may repeat: Attack_1 of AssaultRifle has AttackShot three
  // times. The arrays behind these lists live as long as Rows, which is what lets FindClips()
  // return spans of them.
  std::initializer_list<std::string_view> clips;
  bool isGun = false;  // of a weapon that is also a blade
};
// clang-format off
const Row Rows[]{
    {W::None, A::Technique_Fld, {Common::TechniqueField}},
    {W::None, A::Technique_Lp, {Common::TechniqueChargeIdle}},
    {W::None, A::Technique_Tgt, {Common::TechniqueTarget}},
    {W::None, A::Technique_Fld_Start, {Common::TechniqueFieldStart}},
    {W::None, A::Technique_Fld_Loop, {Common::TechniqueFieldLoop}},
    {W::None, A::Technique_Fld_End, {Common::TechniqueFieldEnd}},
    {W::None, A::Technique_Tgt_Start, {Common::TechniqueTargetStart}},
    {W::None, A::Technique_Tgt_Loop, {Common::TechniqueTargetLoop}},
    {W::None, A::Technique_Tgt_End, {Common::TechniqueTargetEnd}},
    {W::None, A::Chip_Field, {Common::ChipField}},
    {W::None, A::Chip_Target, {Common::ChipTarget}},
    {W::None, A::Idle, {Common::Idle}},
    {W::None, A::Move, {Common::Move}},
    {W::None, A::MoveEnd, {Common::MoveEnd}},
    {W::None, A::Damage_Front, {Common::Damage}},
    {W::None, A::QTEEscape, {Common::BlowJust}},
    {W::None, A::Blow_Lp, {Common::BlowLoop}},
    {W::None, A::Blow_Ed, {Common::BlowEnd}},
    {W::None, A::Down_St, {Common::DownStart}},
    {W::None, A::Down_Lp, {Common::DownLoop}},
    {W::None, A::Down_Ed, {Common::DownEnd}},
    {W::None, A::Shock, {Common::ShockLoop}},
    {W::None, A::Hold, {Common::HoldLoop}},
    {W::Sword, A::Attack_1, {Sword::Attack1}},
    {W::Sword, A::Attack_2, {Sword::Attack2}},
    {W::Sword, A::Attack_3, {Sword::Attack3}},
    {W::Sword, A::PhotonArts1, {Sword::PA1Attack2Charge}},
    {W::Sword, A::PhotonArts2, {Sword::PA2Start, Sword::PA2End}},
    {W::Sword, A::PhotonArts5, {Sword::PA5}},
    {W::Sword, A::PhotonArts9, {Sword::PA9Charge2, Sword::PA9DashLoop, Sword::PA9Attack}},
    {W::Sword, A::PhotonArts11, {Sword::PA11_1, Sword::PA11_2, Sword::PA11_3, Sword::PA11_4, Sword::PA11_5}},
    {W::Sword, A::Guard, {Sword::GuardLoop}},
    {W::Sword, A::Guard_Ed, {Sword::GuardEnd}},
    {W::Sword, A::Guard_Imp, {Sword::GuardImpact}},
    {W::Sword, A::Guard_Just, {Sword::GuardImpact}},
    {W::WiredLance, A::Attack_1, {WiredLance::Attack1}},
    {W::WiredLance, A::Attack_2, {WiredLance::Attack2}},
    {W::WiredLance, A::Attack_3, {WiredLance::Attack3}},
    {W::WiredLance, A::PhotonArts5, {WiredLance::PA5Miss, WiredLance::PA5Success, WiredLance::PA5End}},
    {W::WiredLance, A::PhotonArts6, {WiredLance::PA1Miss, WiredLance::PA6Success}},
    {W::WiredLance, A::PhotonArts9, {WiredLance::PA9}},
    {W::WiredLance, A::PhotonArts10, {WiredLance::PA10Start, WiredLance::PA10End}},
    {W::WiredLance, A::Guard, {WiredLance::GuardLoop}},
    {W::WiredLance, A::Guard_Ed, {WiredLance::GuardEnd}},
    {W::WiredLance, A::Guard_Imp, {WiredLance::GuardImpact}},
    {W::WiredLance, A::Guard_Just, {WiredLance::GuardImpact}},
    {W::Partizan, A::Attack_1, {Partizan::Attack1}},
    {W::Partizan, A::Attack_2, {Partizan::Attack2}},
    {W::Partizan, A::Attack_3, {Partizan::Attack3}},
    {W::Partizan, A::PhotonArts2, {Partizan::PA2}},
    {W::Partizan, A::PhotonArts3, {Partizan::PA3}},
    {W::Partizan, A::PhotonArts5, {Partizan::PA5}},
    {W::Partizan, A::PhotonArts11, {Partizan::PA11Start, Partizan::PA11Loop, Partizan::PA11ShiftAttack}},
    {W::Partizan, A::Guard, {Partizan::GuardLoop}},
    {W::Partizan, A::Guard_Ed, {Partizan::GuardEnd}},
    {W::Partizan, A::Guard_Imp, {Partizan::GuardImpact}},
    {W::Partizan, A::Guard_Just, {Partizan::GuardImpact}},
    {W::TwinDagger, A::Attack_1, {TwinDagger::Attack1}},
    {W::TwinDagger, A::Attack_2, {TwinDagger::Attack2}},
    {W::TwinDagger, A::Attack_3, {TwinDagger::Attack3}},
    {W::TwinDagger, A::PhotonArts1, {TwinDagger::PA1Start, TwinDagger::PA1Loop, TwinDagger::PA1End}},
    {W::TwinDagger, A::PhotonArts8, {TwinDagger::PA8}},
    {W::TwinDagger, A::PhotonArts9, {TwinDagger::PA9}},
    {W::TwinDagger, A::PhotonArts10, {TwinDagger::PA10Start, TwinDagger::PA10Attack, TwinDagger::PA1Loop, TwinDagger::PA10End}},
    {W::DoubleSaber, A::Attack_1, {DoubleSaber::Attack1}},
    {W::DoubleSaber, A::Attack_2, {DoubleSaber::Attack2}},
    {W::DoubleSaber, A::Attack_3, {DoubleSaber::Attack3}},
    {W::DoubleSaber, A::PhotonArts1, {DoubleSaber::PA1}},
    {W::DoubleSaber, A::PhotonArts4, {DoubleSaber::PA4}},
    {W::DoubleSaber, A::PhotonArts6, {DoubleSaber::PA6Start, DoubleSaber::PA6Loop, DoubleSaber::PA6End}},
    {W::DoubleSaber, A::PhotonArts9C, {DoubleSaber::PA9C}},
    {W::Knuckle, A::Attack_1, {Knuckle::Attack1}},
    {W::Knuckle, A::Attack_2, {Knuckle::Attack2}},
    {W::Knuckle, A::Attack_3, {Knuckle::Attack3}},
    {W::Knuckle, A::PhotonArts3, {Knuckle::PA3}},
    {W::Knuckle, A::PhotonArts5, {Knuckle::PA5ChargeLoop, Knuckle::PA5Attack}},
    {W::Knuckle, A::PhotonArts8, {Knuckle::PA8}},
    {W::Knuckle, A::PhotonArts10, {Knuckle::PA10Start, Knuckle::PA10ChargeLoop, Knuckle::PA10Attack}},
    {W::GunSlash, A::Attack_1, {GunSlash::AttackGunStart, GunSlash::AttackGunShot, GunSlash::AttackGunPose}, true},
    {W::GunSlash, A::Attack_2, {GunSlash::AttackGunShot, GunSlash::AttackGunPose}, true},
    {W::GunSlash, A::Attack_3, {GunSlash::AttackGunShot, GunSlash::AttackGunPose, GunSlash::AttackGunEnd}, true},
    {W::GunSlash, A::Attack_1, {GunSlash::Attack1}},
    {W::GunSlash, A::Attack_2, {GunSlash::Attack2}},
    {W::GunSlash, A::Attack_3, {GunSlash::Attack3}},
    {W::GunSlash, A::PhotonArts6, {GunSlash::PA6}},
    {W::GunSlash, A::PhotonArts7, {GunSlash::PA7Start, GunSlash::PA7Success}},
    {W::GunSlash, A::PhotonArts9, {GunSlash::PA9}},
    {W::GunSlash, A::PhotonArts11, {GunSlash::PA11Start, GunSlash::PA11Loop, GunSlash::PA11End, GunSlash::PA11GunAttack}},
    {W::GunSlash, A::PhotonArts11, {GunSlash::PA11GunAttack, GunSlash::PA11Start, GunSlash::PA11Loop, GunSlash::PA11End}, true},
    {W::GunSlash, A::GearChange, {GunSlash::GearChange}},
    {W::GunSlash, A::SpecialActionChip_ModeShift, {GunSlash::GearChange, GunSlash::Attack1, GunSlash::AttackGunStart, GunSlash::AttackGunShot, GunSlash::AttackGunPose}},
    {W::AssaultRifle, A::Attack_1, {AssaultRifle::AttackStartLoop, AssaultRifle::AttackShot, AssaultRifle::AttackShot, AssaultRifle::AttackShot, AssaultRifle::AttackPose}},
    {W::AssaultRifle, A::Attack_2, {AssaultRifle::AttackStartLoop, AssaultRifle::AttackShot, AssaultRifle::AttackShot, AssaultRifle::AttackShot, AssaultRifle::AttackPose}},
    {W::AssaultRifle, A::Attack_3, {AssaultRifle::AttackStartLoop, AssaultRifle::AttackShot, AssaultRifle::AttackShot, AssaultRifle::AttackShot, AssaultRifle::AttackEnd}},
    {W::AssaultRifle, A::PhotonArts2, {AssaultRifle::PA1Start, AssaultRifle::PA2Shot3, AssaultRifle::PA2Pose, AssaultRifle::AttackStartLoop}},
    {W::AssaultRifle, A::PhotonArts3, {AssaultRifle::PA3Start, AssaultRifle::PA3Shot, AssaultRifle::PA3Shot, AssaultRifle::PA3Shot, AssaultRifle::PA3Shot, AssaultRifle::PA3Shot, AssaultRifle::PA3Shot, AssaultRifle::PA3Shot, AssaultRifle::PA3Shot, AssaultRifle::PA3Shot, AssaultRifle::PA3Shot, AssaultRifle::PA3Shot, AssaultRifle::PA3Shot, AssaultRifle::PA3Pose}},
    {W::AssaultRifle, A::PhotonArts4, {AssaultRifle::PA4Start, AssaultRifle::PA4Shot, AssaultRifle::PA4Pose, AssaultRifle::AttackStartLoop}},
    {W::AssaultRifle, A::PhotonArts5, {AssaultRifle::PA4Start, AssaultRifle::AttackShot, AssaultRifle::AttackPose, AssaultRifle::AttackStartLoop}},
    {W::AssaultRifle, A::PhotonArts9C, {AssaultRifle::PA9CStart, AssaultRifle::PA9CNeutralLoop, AssaultRifle::PA9CBackLoop, AssaultRifle::PA9CForwardLoop, AssaultRifle::PA9CLeftLoop, AssaultRifle::PA9CRightLoop, AssaultRifle::PA9CEnd}},
    {W::Launcher, A::Attack_1, {Launcher::AttackStart, Launcher::Attack1}},
    {W::Launcher, A::Attack_2, {Launcher::Attack1}},
    {W::Launcher, A::Attack_3, {Launcher::Attack3, Launcher::AttackReload}},
    {W::Launcher, A::PhotonArts4, {Launcher::PA1Start, Launcher::PA1}},
    {W::Launcher, A::PhotonArts5, {Launcher::PA5}},
    {W::Launcher, A::PhotonArts10, {Launcher::PA1Start, Launcher::PA10Shot, Launcher::PA10Loop, Launcher::PA10End}},
    {W::Launcher, A::PhotonArts11, {Launcher::PA11Start, Launcher::PA11Loop, Launcher::PA11End}},
    {W::Launcher, A::Launcher_StepAttack, {Launcher::StepAttack}},
    {W::TwinMachineGun, A::Attack_1, {TwinMachineGun::Attack1}},
    {W::TwinMachineGun, A::Attack_2, {TwinMachineGun::Attack2}},
    {W::TwinMachineGun, A::Attack_3, {TwinMachineGun::Attack3}},
    {W::TwinMachineGun, A::PhotonArts6, {TwinMachineGun::PA6}},
    {W::TwinMachineGun, A::PhotonArts7, {TwinMachineGun::PA7}},
    {W::TwinMachineGun, A::PhotonArts10, {TwinMachineGun::PA10}},
    {W::TwinMachineGun, A::PhotonArts11, {TwinMachineGun::PA11Start, TwinMachineGun::PA11StepLoop, TwinMachineGun::PA11DoubleRapidFire, TwinMachineGun::PA11QuadRapidFire}},
    {W::TwinMachineGun, A::SpecialAction_JumpBack, {TwinMachineGun::JumpBack}},
    {W::TwinMachineGun, A::SpecialAction_JumpLeft, {TwinMachineGun::JumpLeft}},
    {W::TwinMachineGun, A::SpecialAction_JumpRight, {TwinMachineGun::JumpRight}},
    {W::TwinMachineGun, A::SpecialAction_JumpBackFinish, {TwinMachineGun::JumpBackEnd}},
    {W::TwinMachineGun, A::SpecialAction_JumpLeftFinish, {TwinMachineGun::JumpLeftEnd}},
    {W::TwinMachineGun, A::SpecialAction_JumpRightFinish, {TwinMachineGun::JumpRightEnd}},
    {W::Rod, A::Attack_1, {Rod::Attack1}},
    {W::Rod, A::Attack_2, {Rod::Attack2}},
    {W::Rod, A::Attack_3, {Rod::Attack3}},
    {W::Rod, A::Technique_Fld, {Rod::PAField}},
    {W::Rod, A::Technique_Lp, {Rod::PALoop}},
    {W::Rod, A::Technique_Tgt, {Rod::PATarget}},
    {W::Rod, A::Technique_Fld_Start, {Rod::PAFieldStart}},
    {W::Rod, A::Technique_Fld_Loop, {Rod::PAFieldLoop}},
    {W::Rod, A::Technique_Fld_End, {Rod::PAFieldEnd}},
    {W::Rod, A::Technique_Tgt_Start, {Rod::PATargetStart}},
    {W::Rod, A::Technique_Tgt_Loop, {Rod::PATargetLoop}},
    {W::Rod, A::Technique_Tgt_End, {Rod::PATargetEnd}},
    {W::Rod, A::Chip_Field, {Rod::ChipField}},
    {W::Rod, A::Chip_Target, {Rod::ChipTarget}},
    {W::Talis, A::Attack_1, {Talis::Attack1}},
    {W::Talis, A::Attack_2, {Talis::Attack2}},
    {W::Talis, A::Attack_3, {Talis::Attack3}},
    {W::Talis, A::Technique_Fld, {Talis::PAField}},
    {W::Talis, A::Technique_Lp, {Talis::PALoop}},
    {W::Talis, A::Technique_Tgt, {Talis::PATarget}},
    {W::Talis, A::Technique_Fld_Start, {Talis::PAFieldStart}},
    {W::Talis, A::Technique_Fld_Loop, {Talis::PAFieldLoop}},
    {W::Talis, A::Technique_Fld_End, {Talis::PAFieldEnd}},
    {W::Talis, A::Technique_Tgt_Start, {Talis::PATargetStart}},
    {W::Talis, A::Technique_Tgt_Loop, {Talis::PATargetLoop}},
    {W::Talis, A::Technique_Tgt_End, {Talis::PATargetEnd}},
    {W::Talis, A::Chip_Field, {Talis::ChipField}},
    {W::Talis, A::Chip_Target, {Talis::ChipTarget}},
    {W::Wand, A::Attack_1, {Wand::Attack1}},
    {W::Wand, A::Attack_2, {Wand::Attack2}},
    {W::Wand, A::Attack_3, {Wand::Attack3}},
    {W::Wand, A::Technique_Fld, {Wand::PAField}},
    {W::Wand, A::Technique_Lp, {Wand::PALoop}},
    {W::Wand, A::Technique_Tgt, {Wand::PATarget}},
    {W::Wand, A::Technique_Fld_Start, {Wand::PAFieldStart}},
    {W::Wand, A::Technique_Fld_Loop, {Wand::PAFieldLoop}},
    {W::Wand, A::Technique_Fld_End, {Wand::PAFieldEnd}},
    {W::Wand, A::Technique_Tgt_Start, {Wand::PATargetStart}},
    {W::Wand, A::Technique_Tgt_Loop, {Wand::PATargetLoop}},
    {W::Wand, A::Technique_Tgt_End, {Wand::PATargetEnd}},
    {W::Wand, A::Chip_Field, {Wand::ChipField}},
    {W::Wand, A::Chip_Target, {Wand::ChipTarget}},
    {W::Katana, A::Attack_1, {Katana::Attack1N}},
    {W::Katana, A::Attack_2, {Katana::Attack2N}},
    {W::Katana, A::Attack_3, {Katana::Attack3N}},
    {W::Katana, A::PhotonArts4, {Katana::PA4NChargeLoop, Katana::PA4NAttackEnd}},
    {W::Katana, A::PhotonArts5, {Katana::PA5N}},
    {W::Katana, A::PhotonArts6, {Katana::PA6NStart, Katana::PA6NRunLoop, Katana::PA6NAttackEnd}},
    {W::Katana, A::PhotonArts11, {Katana::PA11NStart, Katana::PA11NStepLoop, Katana::PA11NEnd, Katana::PA11NFinish}},
    {W::BulletBow, A::Attack_1, {BulletBow::AttackNStart, BulletBow::AttackNAimLoop, BulletBow::AttackNShot}},
    {W::BulletBow, A::Attack_2, {BulletBow::AttackNStart, BulletBow::AttackNAimLoop, BulletBow::AttackNShot}},
    {W::BulletBow, A::Attack_3, {BulletBow::AttackNStart, BulletBow::AttackNAimLoop, BulletBow::AttackNShot}},
    {W::BulletBow, A::PhotonArts1, {BulletBow::PA1NStart, BulletBow::PA1NAttack}},
    {W::BulletBow, A::PhotonArts3, {BulletBow::PA3NStart, BulletBow::PA3NChargeLoop, BulletBow::PA3NAttack}},
    {W::BulletBow, A::PhotonArts7, {BulletBow::PA7N}},
    {W::BulletBow, A::PhotonArts10, {BulletBow::PA10NStart, BulletBow::PA10NAttackLoop, BulletBow::PA10NEnd}},
    {W::BulletBow, A::BulletBow_SpecialAction_Avoid, {BulletBow::PA10NEnd}},
    {W::JetBoots, A::Attack_1, {JetBoots::Attack1}},
    {W::JetBoots, A::Attack_2, {JetBoots::Attack2}},
    {W::JetBoots, A::Attack_3, {JetBoots::Attack3}},
    {W::JetBoots, A::PhotonArts1, {JetBoots::PA1NAttack2Charge, JetBoots::PA1NShiftPresAtkSt, JetBoots::PA1NShiftPresAtkEd}},
    {W::JetBoots, A::PhotonArts2, {JetBoots::PA2NStart, JetBoots::PA2NLoop, JetBoots::PA2NEndSuccess}},
    {W::JetBoots, A::PhotonArts3, {JetBoots::PA3A, JetBoots::PA3AShiftAttack}},
    {W::JetBoots, A::PhotonArts4, {JetBoots::PA4ABurst, JetBoots::PA4NShiftAttack}},
    {W::JetBoots, A::Technique_Fld, {JetBoots::PAField}},
    {W::JetBoots, A::Technique_Lp, {JetBoots::PALoop}},
    {W::JetBoots, A::Technique_Tgt, {JetBoots::PATarget}},
    {W::JetBoots, A::Technique_Fld_Start, {JetBoots::PAFieldStart}},
    {W::JetBoots, A::Technique_Fld_Loop, {JetBoots::PAFieldLoop}},
    {W::JetBoots, A::Technique_Fld_End, {JetBoots::PAFieldEnd}},
    {W::JetBoots, A::Technique_Tgt_Start, {JetBoots::PATargetStart}},
    {W::JetBoots, A::Technique_Tgt_Loop, {JetBoots::PATargetLoop}},
    {W::JetBoots, A::Technique_Tgt_End, {JetBoots::PATargetEnd}},
    {W::JetBoots, A::Chip_Field, {JetBoots::ChipField}},
    {W::JetBoots, A::Chip_Target, {JetBoots::ChipTarget}},
    {W::DualBlade, A::Attack_1, {DualBlade::Attack1}},
    {W::DualBlade, A::Attack_2, {DualBlade::Attack2}},
    {W::DualBlade, A::Attack_3, {DualBlade::Attack3}},
    {W::DualBlade, A::PhotonArts4, {DualBlade::PA4NSymbolAttack}},
    {W::DualBlade, A::PhotonArts5, {DualBlade::PA5NStart, DualBlade::PA5NAttack}},
    {W::DualBlade, A::PhotonArts6, {DualBlade::PA6N}},
    {W::DualBlade, A::PhotonArts7, {DualBlade::PA7NAttack}},
    {W::DualBlade, A::DualBlade_SpecialAction_MoveForward, {DualBlade::ShiftMoveForward}},
    {W::DualBlade, A::DualBlade_SpecialAction_MoveBack, {DualBlade::ShiftMoveBack}},
    {W::DualBlade, A::DualBlade_SpecialAction_MoveLeft, {DualBlade::ShiftMoveLeft}},
    {W::DualBlade, A::DualBlade_SpecialAction_MoveRight, {DualBlade::ShittMoveRight}},
};
// clang-format on

// Classes run, stand, suffer and avoid alike.
std::span<const std::string_view> FindClassClip(W weapon, A animation) {
  using Step = PlayerAnimationNaming::StepClassAnimationID;
  using Roll = PlayerAnimationNaming::RollClassAnimationID;
  // step and roll are places in the list that ClassClips() returns, the one for weapons whose
  // users step, the other for those whose users roll. The order of that list and of the two
  // enumerations belong together.
  static constexpr struct {
    A animation;
    Step step;
    Roll roll;
  } rows[]{{A::Idle, Step::Idle, Roll::Idle},
           {A::Move, Step::Move, Roll::Move},
           {A::Damage_Front, Step::Damage, Roll::Damage},
           {A::Avoid_F, Step::StepFront, Roll::DiverollFront},
           {A::Avoid_B, Step::StepBack, Roll::DiverollBack},
           {A::Avoid_L, Step::StepLeft, Roll::DiverollLeft},
           {A::Avoid_R, Step::StepRight, Roll::DiverollRight}};
  const auto clips = PlayerAnimationNaming::ClassClips(weapon);
  const auto row = std::ranges::find(rows, animation, [](auto& row) { return row.animation; });
  // Empty is no error: it sends FindClips() on to Rows, as for Attack_1, which is not in the table
  // above. The test also keeps subspan() away from an empty list.
  if (clips.empty() || row == std::end(rows)) return {};
  // Goes by the order of WeaponType: a type put between AssaultRifle and TwinMachineGun would roll
  // as well.
  const bool isRolling = weapon >= W::AssaultRifle && weapon <= W::TwinMachineGun;
  // A span of one clip, so that callers treat class clips and rows alike. Avoid_F with
  // AssaultRifle gives the clip at Roll::DiverollFront. subspan() does not check the place, which
  // has to lie inside the list.
  return clips.subspan(static_cast<std::size_t>(isRolling ? static_cast<int>(row->roll) : static_cast<int>(row->step)),
                       1);
}

using Set = std::bitset<static_cast<std::size_t>(A::End)>;
// Sets one bit for each animation. A Set has A::End bits, so values from 0 to the one before End
// fit; set() throws for others, and for the constants below that would happen at program start.
Set Of(std::initializer_list<A> animations) {
  Set set;
  for (A animation : animations) set.set(static_cast<std::size_t>(animation));
  return set;
}
// Both ends belong to the range. It goes by the order of the enumeration, so the avoids have to
// stay together there from Avoid_L to Avoid_F, and the attacks from Attack_1 to Attack_3.
bool IsBetween(A animation, A first, A last) { return animation >= first && animation <= last; }

// What only follows from a certain animation.
const Set Late = Of({A::MoveEnd, A::Blow_Ed, A::Down_Lp, A::Down_Ed, A::Shot, A::Shot_Ed, A::Reversal});
// The later blows of a normal attack. They are open after an attack, a shot, Launcher_StepAttack
// and SpecialActionChip_ModeShift; from elsewhere a chain has to begin with Attack_1.
const Set Combo = Of({A::Attack_2, A::Attack_3});
// Guard is left out, since it is what starts a guard. These three are reached from the guard
// animations alone.
const Set Guards = Of({A::Guard_Just, A::Guard_Imp, A::Guard_Ed});
// The later parts of a technique in three parts. Followers() opens them from Idle and in its
// default case.
const Set Kept = Of({A::Technique_Fld_Loop, A::Technique_Fld_End, A::Technique_Tgt_Loop, A::Technique_Tgt_End});
// The jumps of TwinMachineGun and the moves of DualBlade. Followers() opens them from Idle and out
// of a photon art.
const Set Shifts = Of(
    {A::SpecialAction_JumpBack, A::SpecialAction_JumpLeft, A::SpecialAction_JumpRight, A::SpecialAction_JumpBackFinish,
     A::SpecialAction_JumpLeftFinish, A::SpecialAction_JumpRightFinish, A::DualBlade_SpecialAction_MoveForward,
     A::DualBlade_SpecialAction_MoveBack, A::DualBlade_SpecialAction_MoveLeft, A::DualBlade_SpecialAction_MoveRight});
// What ~Rest leaves is what may begin after an ordinary action. That makes it open by default: an
// animation added to the enumeration may follow such actions until it is put into one of these
// sets. The sets are made from top to bottom, so this one has to stay below those it joins.
const Set Rest = Late | Combo | Guards | Kept | Shifts | Of({A::ClassSkill});
// What happens to a character whatever it does.
const Set Blows = Of({A::Idle, A::Blow_Lp, A::Down_St});

// The animations that may come after current. Two forms are mixed: ~Rest with additions admits all
// but what is listed, a plain Of() admits nothing but what is listed. The groups are tested before
// the switch, so a case for an attack, an avoid, a photon art or a shift would never be reached
// there.
Set Followers(A current) {
  // Has to come first: Shifts.test() further down would throw for the huge place that a negative
  // value is cast to.
  if (current == A::Invalid) return Of({A::Idle, A::Blow_Lp, A::QTEEscape});
  // An avoid may run into another avoid or into Attack_1, but it breaks a combo: Attack_2 and
  // Attack_3 are in Rest.
  if (IsBetween(current, A::Avoid_L, A::Avoid_F)) return ~Rest;
  // The order within the combo is not checked: Attack_3 passes straight after Attack_1, so
  // counting the blows is up to the caller.
  if (IsBetween(current, A::Attack_1, A::Attack_3)) return ~Rest | Combo;
  // As after an avoid, with the shifts besides: a photon art can be left by a jump or a move
  // aside.
  if (IsPhotonArts(current)) return ~Rest | Shifts;
  // After a shift Attack_1 or an avoid may begin, while guarding and changing the mode have to
  // wait for another animation.
  if (Shifts.test(static_cast<std::size_t>(current)))
    return ~(Rest | Of({A::Guard, A::GearChange, A::SpecialActionChip_ModeShift}));
  switch (current) {
    // Shuts out less than Rest does: Kept, Shifts and ClassSkill stay open, and no other entry
    // leads to ClassSkill. Idle does not follow itself, so asking for it again is refused.
    case A::Idle: return ~(Late | Combo | Guards | Of({A::Idle}));
    case A::Move:
    case A::MoveEnd:
      // A closed list. An avoid, an item or Attack_1 can start out of a run, but a photon art, a
      // technique or Guard needs another animation such as Idle in between. Move is not listed
      // either, so MoveEnd does not turn back into Move directly.
      return Blows | Of({A::MoveEnd, A::Avoid_L, A::Avoid_R, A::Avoid_B, A::Avoid_F, A::Attack_1, A::Damage_Front,
                         A::Shock, A::QTEEscape, A::Item_Tgt, A::Item_Fld, A::Item_Lp, A::GearChange, A::Hold,
                         A::SpecialActionChip_ModeShift});
    // Damage_Front does not follow itself, so a second hit does not start it again. Blow_Lp and
    // Down_St still get through.
    case A::Damage_Front: return Blows | Of({A::Shock, A::QTEEscape});
    // A fall can run Blow_Lp, Blow_Ed, Down_Ed, Idle, each opening the next. Idle stays closed
    // until Down_Ed, so nobody stands up halfway. Reversal is the short way out, open from Blow_Lp
    // and Blow_Ed alone.
    case A::Blow_Lp: return Of({A::Blow_Ed, A::Down_St, A::Reversal});
    case A::Blow_Ed: return Of({A::Down_Ed, A::Reversal});
    // The empty set: after Down_St, MayFollow() refuses whatever is asked, Idle included.
    case A::Down_St: return {};
    case A::Down_Lp: return Of({A::Down_Ed});
    // Getting up ends in Idle, or in Down_St if the character is knocked down again; Blow_Lp has
    // to wait for Idle.
    case A::Down_Ed: return Of({A::Idle, A::Down_St});
    case A::Shot:
    case A::Shot_Ed:
    // These count as part of a combo: Attack_2 or Attack_3 may come next without a new Attack_1.
    case A::Launcher_StepAttack: return ~Rest | Combo;
    case A::Guard:
    case A::Guard_Just:
    case A::Guard_Imp:
    // The only cases that open Guards. Guard is in ~Rest, so it can also be raised again from each
    // of the four.
    case A::Guard_Ed: return ~Rest | Guards;
    case A::Shock:
    // Neither Shock nor Hold follows itself or the other, but a hit, a blow or QTEEscape breaks
    // both.
    case A::Hold: return Blows | Of({A::Damage_Front, A::QTEEscape});
    case A::QTEEscape:
    // No action of the character's own is open from here, so Idle has to come in between. New harm
    // can come at once.
    case A::Reversal: return Blows | Of({A::Damage_Front, A::Shock, A::Hold});
    case A::GearChange:
    // Combo is not added: GearChange breaks a chain of attacks, unlike SpecialActionChip_ModeShift
    // below.
    case A::BulletBow_SpecialAction_Avoid: return ~Rest;
    // Its clips in Rows contain an attack and a shot, and the combo may go on from there. The
    // brackets matter: & binds tighter than |, so without them Guard would stay open through
    // ~Rest.
    case A::SpecialActionChip_ModeShift: return (~Rest | Combo) & ~Of({A::Guard});
    case A::ClassSkill: return Of({A::Idle});
    // Kept lets Technique_Fld_Start go on to Technique_Fld_Loop and that to Technique_Fld_End. An
    // animation new to the enumeration lands here too, unless a test above takes it.
    default: return ~Rest | Kept;  // techniques, items and chips
  }
}
}  // namespace

// Tries the class clips, then an exact row. It does not go on to W::None by itself: Shock with
// Sword gives an empty span, and the shared clip comes when the caller asks with None. isGun
// matters for Rows alone, not for class clips.
std::span<const std::string_view> FindClips(W weapon, A animation, bool isGun) {
  // ClassSkill and Reversal have no rows of their own and borrow those of another animation:
  // ClassSkill with Rod ends at Rod::ChipField.
  if (animation == A::ClassSkill) animation = A::Chip_Field;
  if (animation == A::Reversal) animation = A::QTEEscape;
  // Class clips go first, so a row for Idle or Move under a weapon would count only where the
  // class has no clip. With None the shared rows for them are used.
  if (weapon != W::None)
    if (auto clip = FindClassClip(weapon, animation); !clip.empty()) return clip;
  const auto row = std::find_if(std::begin(Rows), std::end(Rows), [&](const Row& row) {
    return row.weapon == weapon && row.animation == animation && row.isGun == isGun;
  });
  // Many pairs have no row, Guard with Rod for one. The end must not be read, hence the two cases.
  return row == std::end(Rows) ? std::span<const std::string_view>() : std::span(row->clips.begin(), row->clips.size());
}

// Whether next may replace current. Attack_2 passes after Attack_1, whose followers include Combo,
// and is refused after Idle. Both values have to lie below A::End, as at() and test() throw for
// anything beyond.
bool MayFollow(A current, A next) {
  // Worked out once, at the first call. The sets above have to exist by then, so no static object
  // of another source file may ask while it is being constructed.
  static const auto followers = [] {
    std::array<Set, static_cast<std::size_t>(A::End) + 1> all;
    // Place i belongs to the animation of value i - 1: place 0 to the value -1, the last place to
    // the one before A::End.
    for (std::size_t i = 0; i < all.size(); ++i) all[i] = Followers(static_cast<A>(static_cast<int>(i) - 1));
    return all;
  }();
  // Invalid is turned away before its value is cast to a place, for which test() would throw. For
  // current the + 1 does that work: -1 becomes place 0.
  return next != A::Invalid &&
         followers.at(static_cast<std::size_t>(static_cast<int>(current) + 1)).test(static_cast<std::size_t>(next));
}

A GetPhotonArtsAnimation(Definition::SpAttackID id) {
  // Each line holds the photon arts that Rows has for one weapon. Rod, Talis and Wand have none
  // there and no line here, so Katana comes right after TwinMachineGun: a line number is not a
  // WeaponType. Invalid fills the lines that have four.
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
  // Unsigned on purpose of the test below: 0 - 1 wraps to a huge number, so an id under 1000, or
  // 1000 itself, fails the upper bound and gives Invalid without a test for negative values.
  const std::size_t weapon = number / 1000 - 1, place = number % 1000 - 1;
  return weapon < std::size(animations) && place < 5 ? animations[weapon][place] : A::Invalid;
}

}  // namespace ActorAnimation
