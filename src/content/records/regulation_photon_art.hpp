/*
 * Describes the rows that hold the power of photon arts and the settings of single arts: hit
 * volumes, movement, timing, knock back and damage cut. The types are plain data with defaults of
 * zero; each names its members again in FIELDS in the order of their declaration, and its Format
 * is a Table of such rows. Power is found by position and the settings by ID, so rows of the power
 * tables must keep their places while rows of the settings are told apart by their numbers.
 * Launcher04 alone spreads its settings over two tables.
 */
#pragma once
#include "content/records/regulation.hpp"

// Photon arts. A table PA_IndividualSetting_* tunes the art of that weapon and number; its rows are found by ID. Hit
// volumes are a fan-shaped prism, a cylinder or a box.
namespace Contents::Regulation {

namespace PA_BaseParameter {
// The row has no ID, so its place is its only identity: a row inserted at position 3 moves the
// power of the old row 3 to position 4, and so on to the end.
struct Information : Row {
  float Power = 0;  // found by the row's position
  FIELDS(Information, Row, Power)
};
using Format = Table<Information>;
}  // namespace PA_BaseParameter

namespace PA_IndividualParameter {
// Same shape as PA_BaseParameter but a type of its own, so a row of one table cannot be passed
// where the other is expected. Here too the order of the rows carries meaning.
struct Information : Row {
  float Power = 0;  // found by the row's position
  FIELDS(Information, Row, Power)
};
using Format = Table<Information>;
}  // namespace PA_IndividualParameter

namespace PA_IndividualSetting_Sword05 {
// Two prisms of radius, height and angle, one for the art and one for its finish, share a single
// knock back rate.
struct Information : Row {
  // One byte, as in the other settings found by ID: it tells 256 rows apart, 0 to 255, and 256
  // would wrap round to 0 and collide with the first.
  uint8_t ID = 0;
  // A prism takes all three numbers to have any extent. They default to 0, so a row that sets only
  // the radius describes a flat sliver without height or angle.
  float FanShapedPillarRadius_PA5 = 0, FanShapedPillarHeight_PA5 = 0, FanShapedPillarAngle_PA5 = 0;
  float FanShapedPillarRadius_PA5Finish = 0, FanShapedPillarHeight_PA5Finish = 0, FanShapedPillarAngle_PA5Finish = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius_PA5, FanShapedPillarHeight_PA5, FanShapedPillarAngle_PA5,
         FanShapedPillarRadius_PA5Finish, FanShapedPillarHeight_PA5Finish, FanShapedPillarAngle_PA5Finish,
         KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Sword05

namespace PA_IndividualSetting_Sword09 {
// Three prisms, marked Dash, H and HBO, each with its own radius, height and angle, under one
// knock back rate.
struct Information : Row {
  uint8_t ID = 0;
  // The two together bound how long the dash can last: at speed 20 a limit of 10 is reached after
  // half a unit of time. Raising the speed alone shortens the dash and does not carry it farther.
  float DashSpeed = 0, MaximumDashDistance = 0;
  float FanShapedPillarRadius_PA9Dash = 0, FanShapedPillarHeight_PA9Dash = 0, FanShapedPillarAngle_PA9Dash = 0;
  float FanShapedPillarRadius_PA9H = 0, FanShapedPillarHeight_PA9H = 0, FanShapedPillarAngle_PA9H = 0;
  float FanShapedPillarRadius_PA9HBO = 0, FanShapedPillarHeight_PA9HBO = 0, FanShapedPillarAngle_PA9HBO = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, DashSpeed, MaximumDashDistance, FanShapedPillarRadius_PA9Dash,
         FanShapedPillarHeight_PA9Dash, FanShapedPillarAngle_PA9Dash, FanShapedPillarRadius_PA9H,
         FanShapedPillarHeight_PA9H, FanShapedPillarAngle_PA9H, FanShapedPillarRadius_PA9HBO,
         FanShapedPillarHeight_PA9HBO, FanShapedPillarAngle_PA9HBO, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Sword09

namespace PA_IndividualSetting_Sword11 {
// One prism serves the attack, and the range members enlarge the reach. Damage cut and reach both
// depend on whether the player was hit, so these values are best tuned together.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius_Attack = 0, FanShapedPillarHeight_Attack = 0, FanShapedPillarAngle_Attack = 0;
  float AttackRangeUp = 0;  // once hit during the art
  // Kept apart from AttackRangeUp, so the finish can gain a different reach from the attacks
  // before it.
  float FinishAttackRangeUp = 0;
  int32_t DamageCutRatio = 0;     // percent
  // A difference in points of percent and not a new ratio: with DamageCutRatio 50 and 20 here, a
  // hit leaves a cut of 30. A value above DamageCutRatio would take the result below zero.
  int32_t DamageCutRatioHit = 0;  // taken off the damage cut once hit
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius_Attack, FanShapedPillarHeight_Attack, FanShapedPillarAngle_Attack,
         AttackRangeUp, FinishAttackRangeUp, DamageCutRatio, DamageCutRatioHit, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Sword11

namespace PA_IndividualSetting_Partizan03 {
// The art has two parts, a dash and a wave, and each has its own prism and knock back rate.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius_Dash = 0, FanShapedPillarHeight_Dash = 0, FanShapedPillarAngle_Dash = 0;
  // Stands between the prisms of the dash and the wave, in FIELDS as well; keep that place when
  // members are moved.
  float MaxDistance = 0;
  float FanShapedPillarRadius_Wave = 0, FanShapedPillarHeight_Wave = 0, FanShapedPillarAngle_Wave = 0;
  float KnockBackRate_Dash = 0, KnockBackRate_Wave = 0;
  // Two cuts, one of them for the dash alone. At 40 percent a blow of 200 comes down to 120.
  int32_t DamageCutRatio = 0, DamageCutRatio_Dash = 0;  // percent
  FIELDS(Information, Row, ID, FanShapedPillarRadius_Dash, FanShapedPillarHeight_Dash, FanShapedPillarAngle_Dash,
         MaxDistance, FanShapedPillarRadius_Wave, FanShapedPillarHeight_Wave, FanShapedPillarAngle_Wave,
         KnockBackRate_Dash, KnockBackRate_Wave, DamageCutRatio, DamageCutRatio_Dash)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Partizan03

namespace PA_IndividualSetting_Partizan11 {
// The prisms marked L and LF each have three numbers, and the repeat count sits between them. The
// finish has a knock back rate of its own but no damage cut of its own.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius_PA11_L = 0, FanShapedPillarHeight_PA11_L = 0, FanShapedPillarAngle_PA11_L = 0;
  // A whole number among floats, the count of repeats; the values around it are lengths and
  // angles.
  int32_t DoubleThrustRepeatCount = 0;
  float FanShapedPillarRadius_PA11_LF = 0, FanShapedPillarHeight_PA11_LF = 0, FanShapedPillarAngle_PA11_LF = 0;
  // The shake is a strength and a length in frames, so its length in seconds depends on the frame
  // rate: 30 frames are half a second at 60 frames per second.
  float KnockBackRate = 0, FinishKnockBackRate = 0, CameraShakePower = 0, CameraShakeFrame = 0;
  int32_t DamageCutRatio = 0;  // percent
  FIELDS(Information, Row, ID, FanShapedPillarRadius_PA11_L, FanShapedPillarHeight_PA11_L, FanShapedPillarAngle_PA11_L,
         DoubleThrustRepeatCount, FanShapedPillarRadius_PA11_LF, FanShapedPillarHeight_PA11_LF,
         FanShapedPillarAngle_PA11_LF, KnockBackRate, FinishKnockBackRate, CameraShakePower, CameraShakeFrame,
         DamageCutRatio)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Partizan11

namespace PA_IndividualSetting_WiredLance06 {
// Two boxes with separate jobs, one to catch enemies and one to hit them, so widening the catch
// does not widen the attack. The row has no knock back rate.
struct Information : Row {
  uint8_t ID = 0;
  float EnemyCatchBoxCollisionWidth = 0, EnemyCatchBoxCollisionHeight = 0, EnemyCatchBoxCollisionLength = 0;
  float AttackBoxCollisionWidth = 0, AttackBoxCollisionHeight = 0, AttackBoxCollisionLength = 0, MaxDistance = 0;
  // Separate limits on traps and on trap hits, both whole numbers and both 0 by default, so a row
  // has to set them to allow any.
  int32_t MaxTrapBom = 0, MaxTrapHit = 0;
  float TrapAvailableTime = 0;
  int32_t DamageCutRatio = 0;  // percent
  FIELDS(Information, Row, ID, EnemyCatchBoxCollisionWidth, EnemyCatchBoxCollisionHeight, EnemyCatchBoxCollisionLength,
         AttackBoxCollisionWidth, AttackBoxCollisionHeight, AttackBoxCollisionLength, MaxDistance, MaxTrapBom,
         MaxTrapHit, TrapAvailableTime, DamageCutRatio)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_WiredLance06

namespace PA_IndividualSetting_WiredLance09 {
// A cylinder moved along Z, and nothing else: neither knock back nor movement is tuned here.
struct Information : Row {
  uint8_t ID = 0;
  // The offset shifts the cylinder without changing its size. With radius 2 and offset 3 it covers
  // 1 to 5 along Z, and so misses what stands at the origin.
  float CylinderRadius = 0, CylinderHeight = 0, CylinderOffsetZ = 0;
  FIELDS(Information, Row, ID, CylinderRadius, CylinderHeight, CylinderOffsetZ)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_WiredLance09

namespace PA_IndividualSetting_WiredLance10 {
// Begins with the same cylinder as WiredLance09 and adds timing and a distance limit.
struct Information : Row {
  uint8_t ID = 0;
  float CylinderRadius = 0, CylinderHeight = 0, CylinderOffsetZ = 0;
  // Two of these count frames and the one between them is a distance. Being floats, the frame
  // members can hold fractions, so a comparison for an exact frame is unreliable.
  float AvailableFrame = 0, MaxDistance = 0, AttackDelayFrame = 0;
  FIELDS(Information, Row, ID, CylinderRadius, CylinderHeight, CylinderOffsetZ, AvailableFrame, MaxDistance,
         AttackDelayFrame)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_WiredLance10

namespace PA_IndividualSetting_TwinDagger08 {
// Three prisms numbered 1 to 3, each complete in itself, so one can be resized without touching
// the others. The knock back rate is shared by all three.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius_PA8_1 = 0, FanShapedPillarHeight_PA8_1 = 0, FanShapedPillarAngle_PA8_1 = 0;
  float FanShapedPillarRadius_PA8_2 = 0, FanShapedPillarHeight_PA8_2 = 0, FanShapedPillarAngle_PA8_2 = 0;
  float FanShapedPillarRadius_PA8_3 = 0, FanShapedPillarHeight_PA8_3 = 0, FanShapedPillarAngle_PA8_3 = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius_PA8_1, FanShapedPillarHeight_PA8_1, FanShapedPillarAngle_PA8_1,
         FanShapedPillarRadius_PA8_2, FanShapedPillarHeight_PA8_2, FanShapedPillarAngle_PA8_2,
         FanShapedPillarRadius_PA8_3, FanShapedPillarHeight_PA8_3, FanShapedPillarAngle_PA8_3, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_TwinDagger08

namespace PA_IndividualSetting_TwinDagger09 {
// The last attack has its own prism, while distance and knock back rate are given once for the
// whole art.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius_Attack = 0, FanShapedPillarHeight_Attack = 0, FanShapedPillarAngle_Attack = 0;
  // Declared over two lines but still one prism: radius here, height and angle on the next.
  float FanShapedPillarRadius_LastAttack = 0;
  float FanShapedPillarHeight_LastAttack = 0, FanShapedPillarAngle_LastAttack = 0;
  float MoveDistance = 0, KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius_Attack, FanShapedPillarHeight_Attack, FanShapedPillarAngle_Attack,
         FanShapedPillarRadius_LastAttack, FanShapedPillarHeight_LastAttack, FanShapedPillarAngle_LastAttack,
         MoveDistance, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_TwinDagger09

namespace PA_IndividualSetting_TwinDagger10 {
// Follows the art through its phases: the opening jump, the jump attack, the attack while moving,
// the homing move and the finish. The shape changes with the phase, from radius and angle to a
// cylinder and at last a box.
struct Information : Row {
  uint8_t ID = 0;
  float StartJumpTime = 0;  // seconds
  // A range with two ends, so the minimum must not exceed the maximum, or no distance fits between
  // them.
  float StartJumpMinDistance = 0, StartJumpMaxDistance = 0;
  // Radius and angle only; unlike the jump attack below, this check has no height, and neither has
  // that of the homing move.
  float StartJumpCollisionRadius = 0, StartJumpCollisionAngle = 0;
  // Height comes last here, after the angle, while the FanShapedPillar members put it second.
  // Values copied across by position would swap the two.
  float JumpAttackCollisionRadius = 0, JumpAttackCollisionAngle = 0, JumpAttackCollisionHeight = 0;
  float MovoAttackCollisionRadius = 0, MovoAttackCollisionHeight = 0, MovoAttackCollisionOffsetZ = 0;
  float HomingMoveSpeed = 0, HomingMoveMaxDistance = 0, HomingMoveCollisionRadius = 0, HomingMoveCollisionAngle = 0;
  float FinishAttackCollisionWidth = 0, FinishAttackCollisionHeight = 0, FinishAttackCollisionLength = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, StartJumpTime, StartJumpMinDistance, StartJumpMaxDistance, StartJumpCollisionRadius,
         StartJumpCollisionAngle, JumpAttackCollisionRadius, JumpAttackCollisionAngle, JumpAttackCollisionHeight,
         MovoAttackCollisionRadius, MovoAttackCollisionHeight, MovoAttackCollisionOffsetZ, HomingMoveSpeed,
         HomingMoveMaxDistance, HomingMoveCollisionRadius, HomingMoveCollisionAngle, FinishAttackCollisionWidth,
         FinishAttackCollisionHeight, FinishAttackCollisionLength, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_TwinDagger10

namespace PA_IndividualSetting_DoubleSaber04 {
// The smallest full set of an attack: one prism and one knock back rate. AssaultRifle04, Katana04,
// JetBoots04 and DualBlade07 have the same members, but each is a type of its own, so a member
// added here does not reach them.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius = 0, FanShapedPillarHeight = 0, FanShapedPillarAngle = 0, KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius, FanShapedPillarHeight, FanShapedPillarAngle, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_DoubleSaber04

namespace PA_IndividualSetting_DoubleSaber06 {
// Covers a move with two cylinders and then a tornado with a third; the dunk and the tornado push
// enemies back at separate rates.
struct Information : Row {
  uint8_t ID = 0;
  // The first cylinder begins on this line, and its offset follows at the start of the next.
  float RimitDistance = 0, MoveSpeed = 0, CylinderRadius1 = 0, CylinderHeight1 = 0;
  float CylinderOffsetZ1 = 0, CylinderRadius2 = 0, CylinderHeight2 = 0, CylinderOffsetZ2 = 0, KnockBackRateDunk = 0;
  float CylinderRadius_Tornado = 0, CylinderHeight_Tornado = 0, CylinderOffsetZ_Tornado = 0;
  // Both in seconds: a tornado that stays for 3 with an interval of 0.5 has room for six
  // intervals. A division by the interval needs it above 0, which the default is not.
  float OccurrenceTime_Sec = 0, HitInterval_Sec = 0;
  float KnockBackRate_Tornado = 0;
  FIELDS(Information, Row, ID, RimitDistance, MoveSpeed, CylinderRadius1, CylinderHeight1, CylinderOffsetZ1,
         CylinderRadius2, CylinderHeight2, CylinderOffsetZ2, KnockBackRateDunk, CylinderRadius_Tornado,
         CylinderHeight_Tornado, CylinderOffsetZ_Tornado, OccurrenceTime_Sec, HitInterval_Sec, KnockBackRate_Tornado)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_DoubleSaber06

namespace PA_IndividualSetting_DoubleSaber09C {
// A cylinder without an offset, so unlike those of DoubleSaber06 it cannot be moved along Z from
// here.
struct Information : Row {
  uint8_t ID = 0;
  float Attack_CylinderRadius = 0, Attack_CylinderHeight = 0;
  int32_t DamageCutRatio = 0;  // percent
  float Attack_KnockBackRate = 0;
  FIELDS(Information, Row, ID, Attack_CylinderRadius, Attack_CylinderHeight, DamageCutRatio, Attack_KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_DoubleSaber09C

namespace PA_IndividualSetting_Knuckle05 {
// One box with an offset along Z, and a knock back rate.
struct Information : Row {
  uint8_t ID = 0;
  // Box sizes default to 0, so all three have to be set for a box with a volume; the offset may
  // stay 0 to leave it unmoved.
  float BoxCollisionWidth = 0, BoxCollisionHeight = 0, BoxCollisionLength = 0, BoxCollisionOffsetZ = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, BoxCollisionWidth, BoxCollisionHeight, BoxCollisionLength, BoxCollisionOffsetZ,
         KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Knuckle05

namespace PA_IndividualSetting_Knuckle08 {
// Splits the art into an upper attack and a rush. Each has its prism, its movement and its knock
// back rate; the camera shake is given once.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius_UpperAttack = 0;
  float FanShapedPillarHeight_UpperAttack = 0, FanShapedPillarAngle_UpperAttack = 0;
  float FanShapedPillarRadius_RushAttack = 0;
  float FanShapedPillarHeight_RushAttack = 0, FanShapedPillarAngle_RushAttack = 0;
  // The upper attack has two distance limits and the rush one. Changing the first of the two
  // leaves the second as it is.
  float MaximumUpperMoveDistance1 = 0, MaximumUpperMoveDistance2 = 0, MaximumRushMoveDistance = 0;
  float CameraShakePower = 0, CameraShakeFrame = 0, KnockBackRateUpper = 0, KnockBackRateRush = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius_UpperAttack, FanShapedPillarHeight_UpperAttack,
         FanShapedPillarAngle_UpperAttack, FanShapedPillarRadius_RushAttack, FanShapedPillarHeight_RushAttack,
         FanShapedPillarAngle_RushAttack, MaximumUpperMoveDistance1, MaximumUpperMoveDistance2, MaximumRushMoveDistance,
         CameraShakePower, CameraShakeFrame, KnockBackRateUpper, KnockBackRateRush)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Knuckle08

namespace PA_IndividualSetting_Knuckle10 {
// Mostly timing: a charge, three delays and the time of availability, followed by three cylinders.
struct Information : Row {
  uint8_t ID = 0;
  float ChargeTime = 0;
  // A distance heads a line of times. The three delays are separate values, so a longer wait at
  // one step does not stretch the others.
  float MaximumDistance = 0, ActivateDelayTime = 0, StartDelayTime = 0, AttackDelayTime = 0, AvailableTime = 0;
  // The cylinders marked A2, B2 and C2 have a radius and a height each. The third runs on into the
  // next line, ahead of the camera shake.
  float CylinderRadius_A2 = 0, CylinderHeight_A2 = 0, CylinderRadius_B2 = 0, CylinderHeight_B2 = 0;
  float CylinderRadius_C2 = 0, CylinderHeight_C2 = 0, CameraShakePower = 0, CameraShakeFrame = 0, KnockBackRate = 0;
  FIELDS(Information, Row, ID, ChargeTime, MaximumDistance, ActivateDelayTime, StartDelayTime, AttackDelayTime,
         AvailableTime, CylinderRadius_A2, CylinderHeight_A2, CylinderRadius_B2, CylinderHeight_B2, CylinderRadius_C2,
         CylinderHeight_C2, CameraShakePower, CameraShakeFrame, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Knuckle10

namespace PA_IndividualSetting_GunSlash07 {
// Two prisms and then a box. There are two knock back rates for the three volumes, one marked
// Attack and one marked Finish.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius_FirstAttack = 0;
  float FanShapedPillarHeight_FirstAttack = 0, FanShapedPillarAngle_FirstAttack = 0;
  float FanShapedPillarRadius_BladeAttack = 0;
  float FanShapedPillarHeight_BladeAttack = 0, FanShapedPillarAngle_BladeAttack = 0;
  float KnockBackRate_Attack = 0;
  // A box in the order width, height, length; BulletBow10 orders its box differently, so match by
  // name when copying values.
  float BoxCollisionWidth = 0, BoxCollisionHeight = 0, BoxCollisionLength = 0;
  float KnockBackRate_Finish = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius_FirstAttack, FanShapedPillarHeight_FirstAttack,
         FanShapedPillarAngle_FirstAttack, FanShapedPillarRadius_BladeAttack, FanShapedPillarHeight_BladeAttack,
         FanShapedPillarAngle_BladeAttack, KnockBackRate_Attack, BoxCollisionWidth, BoxCollisionHeight,
         BoxCollisionLength, KnockBackRate_Finish)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_GunSlash07

namespace PA_IndividualSetting_GunSlash09 {
// Four prisms, marked C, L, R and S, twelve numbers in all, differ only in the last letter of
// their names. That letter is what to check in an edit, since a mistaken one still compiles.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius_PA9C = 0, FanShapedPillarHeight_PA9C = 0, FanShapedPillarAngle_PA9C = 0;
  float FanShapedPillarRadius_PA9L = 0, FanShapedPillarHeight_PA9L = 0, FanShapedPillarAngle_PA9L = 0;
  float FanShapedPillarRadius_PA9R = 0, FanShapedPillarHeight_PA9R = 0, FanShapedPillarAngle_PA9R = 0;
  float FanShapedPillarRadius_PA9S = 0, FanShapedPillarHeight_PA9S = 0, FanShapedPillarAngle_PA9S = 0;
  // Split by blade and gun and not by prism, so one rate can cover several of the four volumes.
  float BladeAttack_KnockBackRate = 0, GunAttack_KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius_PA9C, FanShapedPillarHeight_PA9C, FanShapedPillarAngle_PA9C,
         FanShapedPillarRadius_PA9L, FanShapedPillarHeight_PA9L, FanShapedPillarAngle_PA9L, FanShapedPillarRadius_PA9R,
         FanShapedPillarHeight_PA9R, FanShapedPillarAngle_PA9R, FanShapedPillarRadius_PA9S, FanShapedPillarHeight_PA9S,
         FanShapedPillarAngle_PA9S, BladeAttack_KnockBackRate, GunAttack_KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_GunSlash09

namespace PA_IndividualSetting_GunSlash11 {
// The three prisms are followed by a cylinder for the gun, so blade and gun reach enemies through
// different shapes.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius_First = 0, FanShapedPillarHeight_First = 0, FanShapedPillarAngle_First = 0;
  float FanShapedPillarRadius_Dash = 0, FanShapedPillarHeight_Dash = 0, FanShapedPillarAngle_Dash = 0;
  float FanShapedPillarRadius_Blade = 0, FanShapedPillarHeight_Blade = 0, FanShapedPillarAngle_Blade = 0;
  float GunAttack_CylinderRadius = 0, GunAttack_CylinderHeight = 0;
  float BladeAttack_KnockBackRate = 0, GunAttack_KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius_First, FanShapedPillarHeight_First, FanShapedPillarAngle_First,
         FanShapedPillarRadius_Dash, FanShapedPillarHeight_Dash, FanShapedPillarAngle_Dash, FanShapedPillarRadius_Blade,
         FanShapedPillarHeight_Blade, FanShapedPillarAngle_Blade, GunAttack_CylinderRadius, GunAttack_CylinderHeight,
         BladeAttack_KnockBackRate, GunAttack_KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_GunSlash11

namespace PA_IndividualSetting_AssaultRifle04 {
// Despite the weapon, the hit volume is a prism around an angle and not a bullet with speed and
// lifetime as in AssaultRifle05.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius = 0, FanShapedPillarHeight = 0, FanShapedPillarAngle = 0, KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius, FanShapedPillarHeight, FanShapedPillarAngle, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_AssaultRifle04

namespace PA_IndividualSetting_AssaultRifle05 {
// Tunes homing bullets: their size and flight, the time in which they steer, the search for
// targets and how many there may be.
struct Information : Row {
  uint8_t ID = 0;
  // The turn is given in degrees, as is the acceleration below; convert before passing either to
  // functions that expect radians, such as std::sin.
  float CollisionRadius = 0, BulletSpeed = 0, RangeDistance = 0, AngularVelocityDegree = 0;
  // Homing has a start and an end, so a bullet that begins at 0.2 and ends at 1.0 steers for 0.8.
  // An end before the start leaves no time to steer, and a SurvivalTime below HomingEndTime cuts
  // the steering short.
  float AngularAccelerationDegree = 0, HomingBeginTime = 0, HomingEndTime = 0, SurvivalTime = 0;
  // A search of 2 seconds is therefore stored as 6. Entering the seconds directly would cut the
  // search to a third.
  float SearchTime = 0;  // three times the search's seconds
  int32_t MaxBullet = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, CollisionRadius, BulletSpeed, RangeDistance, AngularVelocityDegree,
         AngularAccelerationDegree, HomingBeginTime, HomingEndTime, SurvivalTime, SearchTime, MaxBullet, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_AssaultRifle05

namespace PA_IndividualSetting_AssaultRifle09C {
// Shots fired in a series while moving; there is no hit volume here, only count, rhythm, movement
// and knock back.
struct Information : Row {
  uint8_t ID = 0;
  int32_t ShotsNum = 0;
  // From the first shot to the last there is one interval less than there are shots: 5 shots at
  // 0.2 span 0.8. The acceleration has its own effective time, apart from that span.
  float ShotsInterval = 0, MoveSpeed = 0, MoveAccel_Rate = 0, MoveAccel_EffectiveTime = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, ShotsNum, ShotsInterval, MoveSpeed, MoveAccel_Rate, MoveAccel_EffectiveTime,
         KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_AssaultRifle09C

namespace PA_IndividualSetting_Launcher04 {
// A bullet followed by a series of explosions. The sizes and the rhythm are here; the offsets are
// rows of PA_IndividualSetting_Launcher04Explosion, so a change to the counts has to be matched
// there.
struct Information : Row {
  uint8_t ID = 0;
  // Explosion1_Radius is for the first explosion. The numbers do not follow the order of the
  // blasts: with ExplosionCount 5 the first takes radius 1, the second to fourth radius 3 and the
  // fifth radius 2.
  float BulletRadius = 0, BulletMoveSpeed = 0, MaximumDistance = 0, Explosion1_Radius = 0;
  float Explosion2_Radius = 0;  // the last explosion
  float Explosion3_Radius = 0;  // those in between
  // Patterns multiply the places needed: 3 patterns of 5 explosions call for 15 rows if each
  // explosion is placed in each pattern.
  uint8_t ExplosionPatternCount = 0, ExplosionCount = 0;
  float ExplosionSpanTime = 0, BulletKnockBackRate = 0, ExplosionKnockBackRate = 0;
  FIELDS(Information, Row, ID, BulletRadius, BulletMoveSpeed, MaximumDistance, Explosion1_Radius, Explosion2_Radius,
         Explosion3_Radius, ExplosionPatternCount, ExplosionCount, ExplosionSpanTime, BulletKnockBackRate,
         ExplosionKnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Launcher04

// The places of the explosions of Launcher04, by pattern.
namespace PA_IndividualSetting_Launcher04Explosion {
// One row places one explosion of one pattern, so PatternNo and ExplosionNo have to be read
// together: the same ExplosionNo comes back in each pattern that has it.
struct Information : Row {
  // Not an ID like that of the other settings: this table has LineNo in its place, and it is 32
  // bits wide, not one byte.
  int32_t LineNo = 0;
  uint8_t PatternNo = 0, ExplosionNo = 0;
  float OffsetX = 0, OffsetY = 0, OffsetZ = 0;
  FIELDS(Information, Row, LineNo, PatternNo, ExplosionNo, OffsetX, OffsetY, OffsetZ)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Launcher04Explosion

namespace PA_IndividualSetting_Launcher10 {
// The bullet and its explosion each have a cylinder and a knock back rate, so a hit by the one can
// push differently from a hit by the other.
struct Information : Row {
  uint8_t ID = 0;
  float MaximumMoveDistance = 0, StiffenTime = 0;
  // Zero by default, so a row has to give the number of bullets itself.
  int32_t BulletMax = 0;
  float Bullet_CylinderRadius = 0, Bullet_CylinderHeight = 0;
  float Explosion_CylinderRadius = 0, Explosion_CylinderHeight = 0;
  float BulletKnockBackRate = 0, ExplosionKnockBackRate = 0;
  FIELDS(Information, Row, ID, MaximumMoveDistance, StiffenTime, BulletMax, Bullet_CylinderRadius,
         Bullet_CylinderHeight, Explosion_CylinderRadius, Explosion_CylinderHeight, BulletKnockBackRate,
         ExplosionKnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Launcher10

namespace PA_IndividualSetting_Launcher11 {
// Holds only CP values, with neither hit volume nor knock back.
struct Information : Row {
  uint8_t ID = 0;
  // At a rate of 10, three seconds cost 30 CP.
  int32_t CPConsumptionRate = 0;  // per second
  int32_t FriendCPMax = 0;        // maximum CP of friends
  FIELDS(Information, Row, ID, CPConsumptionRate, FriendCPMax)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Launcher11

namespace PA_IndividualSetting_TwinMachineGun07 {
// One cylinder with three knock back rates: the plain one and those for knocking up and blowing
// out, so the push can vary while the volume stays the same.
struct Information : Row {
  uint8_t ID = 0;
  float CylinderRadius = 0, CylinderHeight = 0, CylinderOffsetZ = 0;
  float KnockBackRate = 0, KnockBackRate_KnockUp = 0, KnockBackRate_BlowOut = 0;
  FIELDS(Information, Row, ID, CylinderRadius, CylinderHeight, CylinderOffsetZ, KnockBackRate, KnockBackRate_KnockUp,
         KnockBackRate_BlowOut)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_TwinMachineGun07

namespace PA_IndividualSetting_TwinMachineGun10 {
// Joins an attack all round, a finish and homing bullets in one row. The first two are cylinders,
// while a bullet has only a radius.
struct Information : Row {
  uint8_t ID = 0;
  float RoundAttack_CollisionRadius = 0, RoundAttack_CollisionHeight = 0;
  float Finish_CollisionRadius = 0, Finish_CollisionHeight = 0;
  float HomingCollisionRadius = 0, BulletSpeed = 0;
  // Works like the members of the same names in AssaultRifle05, but there is neither an angular
  // acceleration nor a search time here.
  float RangeDistance = 0, AngularVelocityDegree = 0, HomingBeginTime = 0, HomingEndTime = 0, SurvivalTime = 0;
  int32_t MaxBullet = 0;
  // No rate is named for the finish: only the attack all round and the homing bullets have one.
  float RoundAttack_KnockBackRate = 0, Homing_KnockBackRate = 0;
  FIELDS(Information, Row, ID, RoundAttack_CollisionRadius, RoundAttack_CollisionHeight, Finish_CollisionRadius,
         Finish_CollisionHeight, HomingCollisionRadius, BulletSpeed, RangeDistance, AngularVelocityDegree,
         HomingBeginTime, HomingEndTime, SurvivalTime, MaxBullet, RoundAttack_KnockBackRate, Homing_KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_TwinMachineGun10

namespace PA_IndividualSetting_TwinMachineGun11 {
// Three prisms for the step loop, the double and the quad rapid fire, named by Collision here and
// not by FanShapedPillar. Movement and knock back are given once for all of them.
struct Information : Row {
  uint8_t ID = 0;
  float MoveSpeed = 0, MaximumMoveDistance = 0;
  float StepLoop_CollisionRadius = 0, StepLoop_CollisionHeight = 0, StepLoop_CollisionAngle = 0;
  float DoubleRapidFire_CollisionRadius = 0, DoubleRapidFire_CollisionHeight = 0, DoubleRapidFire_CollisionAngle = 0;
  float QuadRapidFire_CollisionRadius = 0, QuadRapidFire_CollisionHeight = 0, QuadRapidFire_CollisionAngle = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, MoveSpeed, MaximumMoveDistance, StepLoop_CollisionRadius, StepLoop_CollisionHeight,
         StepLoop_CollisionAngle, DoubleRapidFire_CollisionRadius, DoubleRapidFire_CollisionHeight,
         DoubleRapidFire_CollisionAngle, QuadRapidFire_CollisionRadius, QuadRapidFire_CollisionHeight,
         QuadRapidFire_CollisionAngle, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_TwinMachineGun11

namespace PA_IndividualSetting_Katana04 {
// The same members as DoubleSaber04, kept in a type of their own so that the katana's table can
// change without the other.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius = 0, FanShapedPillarHeight = 0, FanShapedPillarAngle = 0, KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius, FanShapedPillarHeight, FanShapedPillarAngle, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Katana04

namespace PA_IndividualSetting_Katana06 {
// Three stages, dash, slash and last slash, with a prism each. The distance limit comes first, and
// one knock back rate covers all stages.
struct Information : Row {
  uint8_t ID = 0;
  float MaximumMoveDistance = 0;
  float FanShapedPillarRadius_Dash = 0, FanShapedPillarHeight_Dash = 0, FanShapedPillarAngle_Dash = 0;
  float FanShapedPillarRadius_Slash = 0, FanShapedPillarHeight_Slash = 0, FanShapedPillarAngle_Slash = 0;
  float FanShapedPillarRadius_LastSlash = 0, FanShapedPillarHeight_LastSlash = 0, FanShapedPillarAngle_LastSlash = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, MaximumMoveDistance, FanShapedPillarRadius_Dash, FanShapedPillarHeight_Dash,
         FanShapedPillarAngle_Dash, FanShapedPillarRadius_Slash, FanShapedPillarHeight_Slash,
         FanShapedPillarAngle_Slash, FanShapedPillarRadius_LastSlash, FanShapedPillarHeight_LastSlash,
         FanShapedPillarAngle_LastSlash, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Katana06

namespace PA_IndividualSetting_Katana11 {
// Close to Katana06, but with a speed beside the distance limit and a third prism marked Finish in
// place of LastSlash. Rows of the two tables are not interchangeable, as the extra speed shifts
// everything after it.
struct Information : Row {
  uint8_t ID = 0;
  float MaximumMoveDistance = 0, MoveSpeed = 0;
  float FanShapedPillarRadius_Dash = 0, FanShapedPillarHeight_Dash = 0, FanShapedPillarAngle_Dash = 0;
  float FanShapedPillarRadius_Slash = 0, FanShapedPillarHeight_Slash = 0, FanShapedPillarAngle_Slash = 0;
  float FanShapedPillarRadius_Finish = 0, FanShapedPillarHeight_Finish = 0, FanShapedPillarAngle_Finish = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, MaximumMoveDistance, MoveSpeed, FanShapedPillarRadius_Dash, FanShapedPillarHeight_Dash,
         FanShapedPillarAngle_Dash, FanShapedPillarRadius_Slash, FanShapedPillarHeight_Slash,
         FanShapedPillarAngle_Slash, FanShapedPillarRadius_Finish, FanShapedPillarHeight_Finish,
         FanShapedPillarAngle_Finish, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_Katana11

namespace PA_IndividualSetting_BulletBow01 {
// Homing bullets with fewer settings than AssaultRifle05: SearchTime and the angular acceleration
// are absent, and the rest has the same names.
struct Information : Row {
  uint8_t ID = 0;
  float CollisionRadius = 0, BulletSpeed = 0;
  float RangeDistance = 0, AngularVelocityDegree = 0, HomingBeginTime = 0, HomingEndTime = 0, SurvivalTime = 0;
  // Stands between floats as a whole number, here and in FIELDS.
  int32_t MaxBullet = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, CollisionRadius, BulletSpeed, RangeDistance, AngularVelocityDegree, HomingBeginTime,
         HomingEndTime, SurvivalTime, MaxBullet, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_BulletBow01

namespace PA_IndividualSetting_BulletBow07 {
// A flying shot whose damage depends on distance; the row has no knock back rate.
struct Information : Row {
  uint8_t ID = 0;
  float CollisionRadius = 0, MaxFlyingDistance = 0, MoveSpeed = 0;
  // If this starts at 20, a hit at 15 keeps its full damage and one at 25 loses some. Left at 0,
  // the loss begins at once.
  float DamageDampedStartRange = 0;  // damage falls beyond it
  float DamageDampedDecrementRate = 0;
  FIELDS(Information, Row, ID, CollisionRadius, MaxFlyingDistance, MoveSpeed, DamageDampedStartRange,
         DamageDampedDecrementRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_BulletBow07

namespace PA_IndividualSetting_BulletBow10 {
// Combines the falling damage of BulletBow07 with the CP values of Launcher11, and adds a box and
// a knock back rate.
struct Information : Row {
  uint8_t ID = 0;
  // The order is radius, length, height, with height last and no width, unlike the box of
  // GunSlash07. Match the members by name when values are carried over.
  float BoxCollisionRadius = 0, BoxCollisionLength = 0, BoxCollisionHeight = 0;
  float DamageDampedStartRange = 0;  // damage falls beyond it
  float DamageDampedDecrementRate = 0;
  int32_t CPConsumptionRate = 0;  // per second
  int32_t FriendCPMax = 0;        // maximum CP of friends
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, BoxCollisionRadius, BoxCollisionLength, BoxCollisionHeight, DamageDampedStartRange,
         DamageDampedDecrementRate, CPConsumptionRate, FriendCPMax, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_BulletBow10

namespace PA_IndividualSetting_JetBoots01 {
// A prism for the kicks and two cylinders for the shifted forms, followed by an effect that
// outlasts the hit for a set time.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius = 0, FanShapedPillarHeight = 0, FanShapedPillarAngle = 0;
  // ShiftDown and Shift differ by one word, and each has its own radius and height; keep the pairs
  // apart when editing.
  float ShiftDown_CollisionRadius = 0, ShiftDown_CollisionHeight = 0;
  float Shift_CollisionRadius = 0, Shift_CollisionHeight = 0;
  float Shifta_AvilableTime = 0;
  float Shifta_PowerMagnification = 0;  // attack power while it lasts
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius, FanShapedPillarHeight, FanShapedPillarAngle,
         ShiftDown_CollisionRadius, ShiftDown_CollisionHeight, Shift_CollisionRadius, Shift_CollisionHeight,
         Shifta_AvilableTime, Shifta_PowerMagnification, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_JetBoots01

namespace PA_IndividualSetting_JetBoots03 {
// Attack and shift each have a volume and a distance limit of their own, a prism for the attack
// and a cylinder for the shift.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius = 0, FanShapedPillarHeight = 0, FanShapedPillarAngle = 0;
  float Attack_MaximumMoveDistance = 0;
  float Shift_CollisionRadius = 0, Shift_CollisionHeight = 0, Shift_MaximumMoveDistance = 0;
  float KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius, FanShapedPillarHeight, FanShapedPillarAngle,
         Attack_MaximumMoveDistance, Shift_CollisionRadius, Shift_CollisionHeight, Shift_MaximumMoveDistance,
         KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_JetBoots03

namespace PA_IndividualSetting_JetBoots04 {
// The members of DoubleSaber04 again. Of the jet boots this is the art without values for a shift.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius = 0, FanShapedPillarHeight = 0, FanShapedPillarAngle = 0, KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius, FanShapedPillarHeight, FanShapedPillarAngle, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_JetBoots04

namespace PA_IndividualSetting_DualBlade05 {
// An explosion and flying photon blades, with a jump set in between. JumpSpeed and
// JumpMaximumHeight stand among the PB members but are not about the blades.
struct Information : Row {
  uint8_t ID = 0;
  float ExplosionRadius = 0, ExplosionHeight = 0;
  // Speed, distance and PBSurvivalTime all limit the flight, and the tightest one decides: at
  // speed 10 for 2 units of time a blade covers 20, so a maximum distance of 30 is never reached.
  float PBMoveSpeed = 0;  // photon blades, as all PB members
  float PBMaximumDistance = 0;
  float PBCollisionRadius = 0, JumpSpeed = 0, JumpMaximumHeight = 0, PBSurvivalTime = 0, KnockBackRate = 0;
  FIELDS(Information, Row, ID, ExplosionRadius, ExplosionHeight, PBMoveSpeed, PBMaximumDistance, PBCollisionRadius,
         JumpSpeed, JumpMaximumHeight, PBSurvivalTime, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_DualBlade05

namespace PA_IndividualSetting_DualBlade06 {
// A rush with a prism and then a finish, each with its own knock back rate.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius = 0, FanShapedPillarHeight = 0, FanShapedPillarAngle = 0;
  // The finish has a radius and a height but no angle, so it reaches all round like a cylinder and
  // cannot be narrowed to one side.
  float FinishRadius = 0, FinishHeight = 0, MaximumMoveDistance = 0;
  float KnockBackRate_Rush = 0, KnockBackRate_Finish = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius, FanShapedPillarHeight, FanShapedPillarAngle, FinishRadius,
         FinishHeight, MaximumMoveDistance, KnockBackRate_Rush, KnockBackRate_Finish)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_DualBlade06

namespace PA_IndividualSetting_DualBlade07 {
// Again one prism and one knock back rate, as in DoubleSaber04; the finish and the movement of
// DualBlade06 have no counterpart here.
struct Information : Row {
  uint8_t ID = 0;
  float FanShapedPillarRadius = 0, FanShapedPillarHeight = 0, FanShapedPillarAngle = 0, KnockBackRate = 0;
  FIELDS(Information, Row, ID, FanShapedPillarRadius, FanShapedPillarHeight, FanShapedPillarAngle, KnockBackRate)
};
using Format = Table<Information>;
}  // namespace PA_IndividualSetting_DualBlade07

}  // namespace Contents::Regulation
