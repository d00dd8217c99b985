/*
 * Defines the rows of the technique tables, each a plain record on top of Row. Every namespace
 * pairs an Information struct with a Format, the table of such rows, so that lookup templates can
 * be given the Format alone and derive the row type from it. FIELDS repeats the members of a
 * struct in the order of their declaration, and both have to be changed together. The numbers
 * start at zero, so a member that is never filled in reads as 0.
 */
#pragma once
#include "content/records/regulation.hpp"

// Techniques. A table TE_IndividualSetting_* tunes the technique of that element and number; its rows are found by ID.
namespace Contents::Regulation {

namespace TE_BaseParameter {
// Carries no key of its own beyond what Row provides.
struct Information : Row {
  float Power = 0;
  int32_t AttributeID = 0;  // ailment that the hits inflict
  FIELDS(Information, Row, Power, AttributeID)
};
using Format = Table<Information>;
}  // namespace TE_BaseParameter

namespace TE_IndividualParameter {
// Since the position is the key, inserting, removing or sorting rows would give techniques the
// power of another one.
struct Information : Row {
  float Power = 0;  // found by the row's position
  FIELDS(Information, Row, Power)
};
using Format = Table<Information>;
}  // namespace TE_IndividualParameter

namespace TE_ChargeParameter {
// Joins a special attack and an attribute with a charge time.
struct Information : Row {
  uint32_t SpAttackID = 0;
  // Held as a plain number, so nothing in this struct ensures that it is a valid MagicAttribute.
  int32_t Attribute = 0;  // a MagicAttribute value
  float ChargeTime = 0;
  FIELDS(Information, Row, SpAttackID, Attribute, ChargeTime)
};
using Format = Table<Information>;
}  // namespace TE_ChargeParameter

namespace TE_IndividualSetting_Fire06 {
// Delays here are named as frames but durations as times, so a value should not be moved between
// the two kinds without checking its unit.
struct Information : Row {
  uint8_t ID = 0;
  float Nafoie2AvailableTime = 0, Nafoie2Gravity = 0, Nafoie2Radius = 0, MinimumDistance = 0, MaximumDistance = 0;
  float StartDelayFrame = 0, AttackDelayFrame = 0, AvailableTime = 0, FanShapedPillarRadius = 0;
  float FanShapedPillarHeight = 0, FanShapedPillarAngle = 0, FanShapedPillarMinusOffset = 0;
  // Eight bits limit each count to 255; the charged count is a separate total, not an addition
  // that the struct applies.
  uint8_t TotalHitCount = 0, ChargedTotalHitCount = 0;
  FIELDS(Information, Row, ID, Nafoie2AvailableTime, Nafoie2Gravity, Nafoie2Radius, MinimumDistance, MaximumDistance,
         StartDelayFrame, AttackDelayFrame, AvailableTime, FanShapedPillarRadius, FanShapedPillarHeight,
         FanShapedPillarAngle, FanShapedPillarMinusOffset, TotalHitCount, ChargedTotalHitCount)
};
using Format = Table<Information>;
}  // namespace TE_IndividualSetting_Fire06

namespace TE_IndividualSetting_Ice06 {
// Has no hit count, unlike the Fire06 rows; its costs and limits are in CP.
struct Information : Row {
  uint8_t ID = 0;
  float CollisionRadius = 0, CollisionMoveSpeed = 0;
  // A whole number, so a rate such as 2.5 CP cannot be expressed.
  int32_t CPConsumptionRate = 0;  // per second
  float MaximumDistance = 0, AttackDelayTime = 0, HitBackRate = 0;
  int32_t FriendCPMax = 0;  // maximum CP of friends
  FIELDS(Information, Row, ID, CollisionRadius, CollisionMoveSpeed, CPConsumptionRate, MaximumDistance, AttackDelayTime,
         HitBackRate, FriendCPMax)
};
using Format = Table<Information>;
}  // namespace TE_IndividualSetting_Ice06

namespace TE_IndividualSetting_Thunder06 {
// Shares the CP members with Ice06 but describes a cylinder instead of a moving collision.
struct Information : Row {
  uint8_t ID = 0;
  // These three are double, while the delays of the other settings tables are float; a member
  // copied from one of those would change its type.
  double StartDelayTime = 0, SecondHitDelayTime = 0, AttackDelayTime = 0;
  float CylinderRadius = 0, CylinderHeight = 0, CylinderOffsetZ = 0;
  int32_t CPConsumptionRate = 0;  // per second
  int32_t FriendCPMax = 0;        // maximum CP of friends
  FIELDS(Information, Row, ID, StartDelayTime, SecondHitDelayTime, AttackDelayTime, CylinderRadius, CylinderHeight,
         CylinderOffsetZ, CPConsumptionRate, FriendCPMax)
};
using Format = Table<Information>;
}  // namespace TE_IndividualSetting_Thunder06

namespace TE_IndividualSetting_Wind04 {
// Uses a box rather than a cylinder, and has a single hit count with no charged variant.
struct Information : Row {
  uint8_t ID = 0;
  float StartDelayFrame = 0, SecondHitDelayFrame = 0, AttackDelayFrame = 0, AvailableFrame = 0;
  float BoxCollisionRadius = 0, BoxCollisionLength = 0, BoxCollisionHeight = 0, MaximumDistance = 0;
  uint8_t TotalHitCount = 0;
  FIELDS(Information, Row, ID, StartDelayFrame, SecondHitDelayFrame, AttackDelayFrame, AvailableFrame,
         BoxCollisionRadius, BoxCollisionLength, BoxCollisionHeight, MaximumDistance, TotalHitCount)
};
using Format = Table<Information>;
}  // namespace TE_IndividualSetting_Wind04

namespace TE_IndividualSetting_Light02 {
// Differs from Dark02 by SecondHitDelayFrame, so the two field lists cannot be exchanged.
struct Information : Row {
  uint8_t ID = 0;
  float StartDelayFrame = 0, SecondHitDelayFrame = 0, AttackDelayFrame = 0, AvailableFrame = 0;
  float CylinderRadius = 0, CylinderHeight = 0, CylinderOffsetZ = 0;
  uint8_t TotalHitCount = 0, ChargedTotalHitCount = 0;
  FIELDS(Information, Row, ID, StartDelayFrame, SecondHitDelayFrame, AttackDelayFrame, AvailableFrame, CylinderRadius,
         CylinderHeight, CylinderOffsetZ, TotalHitCount, ChargedTotalHitCount)
};
using Format = Table<Information>;
}  // namespace TE_IndividualSetting_Light02

namespace TE_IndividualSetting_Light07 {
// A moving, homing shot: it has limits on distance, survival time and number of shots, but no hit
// count.
struct Information : Row {
  uint8_t ID = 0;
  float CollisionRadius = 0, MoveSpeed = 0;
  float AngularVelocityDegree = 0, AngularAccelerationDegree = 0, HomingBeginTime = 0, HomingEndTime = 0;
  float ReticleRate = 0, MaxMoveDistance = 0, SurvivalTime = 0, ShotIntervalSecond = 0;
  int32_t MaxShotCount = 0;
  FIELDS(Information, Row, ID, CollisionRadius, MoveSpeed, AngularVelocityDegree, AngularAccelerationDegree,
         HomingBeginTime, HomingEndTime, ReticleRate, MaxMoveDistance, SurvivalTime, ShotIntervalSecond, MaxShotCount)
};
using Format = Table<Information>;
}  // namespace TE_IndividualSetting_Light07

namespace TE_IndividualSetting_Dark02 {
// Has one start delay and one attack delay, with no separate delay for a second hit.
struct Information : Row {
  uint8_t ID = 0;
  float StartDelayFrame = 0, AttackDelayFrame = 0, AvailableFrame = 0;
  float CylinderRadius = 0, CylinderHeight = 0, CylinderOffsetZ = 0;
  uint8_t TotalHitCount = 0, ChargedTotalHitCount = 0;
  FIELDS(Information, Row, ID, StartDelayFrame, AttackDelayFrame, AvailableFrame, CylinderRadius, CylinderHeight,
         CylinderOffsetZ, TotalHitCount, ChargedTotalHitCount)
};
using Format = Table<Information>;
}  // namespace TE_IndividualSetting_Dark02

namespace TE_IndividualSetting_Dark07 {
// Resembles Light07, but MaxHitCount stands between MoveSpeed and the angular members, so a field
// list taken from there would be in the wrong order.
struct Information : Row {
  uint8_t ID = 0;
  float CollisionRadius = 0, MoveSpeed = 0;
  int32_t MaxHitCount = 0;
  float AngularVelocityDegree = 0, AngularAccelerationDegree = 0, HomingBeginTime = 0, HomingEndTime = 0;
  float MaxMoveDistance = 0;  // reach for the next enemy
  float DamageIntervalSecond = 0, SurvivalTime = 0;
  // Kept apart from MaxHitCount, so changing one limit leaves the other as it is.
  int32_t FriendAttackMaxHitCount = 0;  // hits for friends
  FIELDS(Information, Row, ID, CollisionRadius, MoveSpeed, MaxHitCount, AngularVelocityDegree,
         AngularAccelerationDegree, HomingBeginTime, HomingEndTime, MaxMoveDistance, DamageIntervalSecond, SurvivalTime,
         FriendAttackMaxHitCount)
};
using Format = Table<Information>;
}  // namespace TE_IndividualSetting_Dark07

}  // namespace Contents::Regulation
