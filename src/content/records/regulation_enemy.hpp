#pragma once
#include "content/records/regulation.hpp"

// Enemies and the chips of companions that they carry.
namespace Contents::Regulation {

// What every enemy of a level has.
namespace Enemy_BaseParameter {
struct Information : Row {
  int32_t Level = 0;
  float HP = 0, Strike = 0, StrikeMin = 0, StrikeMax = 0;
  float FireArm = 0, FireArmMin = 0, FireArmMax = 0, Technic = 0, TechnicMin = 0, TechnicMax = 0;
  float Defense = 0;   // against strikes
  float Reflexes = 0;  // against firearms
  float Mental = 0;    // against techniques
  float Skill = 0, SuperArmor = 0;
  float BattleChallengeSec = 0;  // seconds for a good clear time
  FIELDS(Information, Row, Level, HP, Strike, StrikeMin, StrikeMax, FireArm, FireArmMin, FireArmMax, Technic,
         TechnicMin, TechnicMax, Defense, Reflexes, Mental, Skill, SuperArmor, BattleChallengeSec)
};
using Format = Table<Information>;
}  // namespace Enemy_BaseParameter

// What tells one enemy from the others of its level.
namespace Enemy_IndividualParameter {
struct Information : Row {
  uint32_t ID = 0;
  std::string Name;  // key of the display name
  std::string Species;
  int32_t Level = 0;
  float HP = 0;  // from here on factors on the base values
  float Strike = 0, StrikeMin = 0, StrikeMax = 0;
  float FireArm = 0, FireArmMin = 0, FireArmMax = 0, Technic = 0, TechnicMin = 0, TechnicMax = 0;
  float Defense = 0;   // against strikes
  float Reflexes = 0;  // against firearms
  float Mental = 0;    // against techniques
  float Skill = 0, SuperArmor = 0, BattleChallengeSec = 0;
  FIELDS(Information, Row, ID, Name, Species, Level, HP, Strike, StrikeMin, StrikeMax, FireArm, FireArmMin, FireArmMax,
         Technic, TechnicMin, TechnicMax, Defense, Reflexes, Mental, Skill, SuperArmor, BattleChallengeSec)
};
using Format = Table<Information>;
}  // namespace Enemy_IndividualParameter

namespace Enemy_ActionParameter {
struct Information : Row {
  uint32_t ID = 0;
  float AIRandoM = 0;  // chance of a random action, 0 to 1
  float MoveSpeed = 0, RollSpeed = 0;
  float Distance = 0;  // beyond it the player is far
  float Watch = 0;     // within it the player is near
  float DownFrame = 0, StrikeResist = 0;
  float FireArmResist = 0, TechnicResist = 0, FireResist = 0, IceResist = 0, ThunderResist = 0, WindResist = 0;
  float LightResist = 0;   // applied to dark attacks
  float DarkResist = 0;    // applied to light attacks
  float BurnOutbreak = 0;  // factor on the chance, as the ailments that follow
  float FreezeOutbreak = 0, ShockOutbreak = 0, MirageOutbreak = 0, PoisonOutbreak = 0, PanicOutbreak = 0;
  float StanOutbreak = 0, InjuryOutbreak = 0, BindOutbreak = 0, WeakPointRatio = 0, WeakPointCount = 0;  // not used
  float Scale = 0;
  float AttributeRegistChange = 0;  // dampens repeated ailments, -1 is off
  float AIStartDelayTime = 0;
  FIELDS(Information, Row, ID, AIRandoM, MoveSpeed, RollSpeed, Distance, Watch, DownFrame, StrikeResist, FireArmResist,
         TechnicResist, FireResist, IceResist, ThunderResist, WindResist, LightResist, DarkResist, BurnOutbreak,
         FreezeOutbreak, ShockOutbreak, MirageOutbreak, PoisonOutbreak, PanicOutbreak, StanOutbreak, InjuryOutbreak,
         BindOutbreak, WeakPointRatio, WeakPointCount, Scale, AttributeRegistChange, AIStartDelayTime)
};
using Format = Table<Information>;
}  // namespace Enemy_ActionParameter

// The attacks of an enemy: an attack's number is its place among the rows of its ID.
namespace Enemy_AttackParameter {
struct Information : Row {
  uint32_t ID = 0;
  float Range = 0;      // farthest start of the attack
  float OutRange = 0;   // nearest start, when above 0
  float Ratio = 0;      // chance to choose it, 0 to 1
  float Type = 0;       // 0 strike, 1 firearm, 2 technique
  float Attribute = 0;  // a MagicAttribute value
  float HitMark = 0, Power = 0, HitStopFrame = 0;
  float Abnormal = 0;    // ailment that the hits inflict
  float AttackWait = 0;  // frames
  float AttackWaitRatio = 0;
  float CollisionRange = 0;  // 0: the range above
  float CollisionAngle = 0, JudgementAdjustPositionX = 0, JudgementAdjustPositionY = 0;
  int32_t JudgementAdjustAngle = 0;
  int32_t ExecutingAdjustAngle = 0;  // largest turn towards the player, degrees
  FIELDS(Information, Row, ID, Range, OutRange, Ratio, Type, Attribute, HitMark, Power, HitStopFrame, Abnormal,
         AttackWait, AttackWaitRatio, CollisionRange, CollisionAngle, JudgementAdjustPositionX,
         JudgementAdjustPositionY, JudgementAdjustAngle, ExecutingAdjustAngle)
};
using Format = Table<Information>;
}  // namespace Enemy_AttackParameter

// Of two rows with the same motion the first counts.
namespace Enemy_MotionParameter {
struct Information : Row {
  uint32_t ID = 0;
  std::string MotionName;
  float Speed = 0;
  FIELDS(Information, Row, ID, MotionName, Speed)
};
using Format = Table<Information>;
}  // namespace Enemy_MotionParameter

namespace Enemy_BattlePositionSetup {
struct Information : Row {
  uint32_t ID = 0;
  float Offset = 0;  // the start distance is 10 less this
  FIELDS(Information, Row, ID, Offset)
};
using Format = Table<Information>;
}  // namespace Enemy_BattlePositionSetup

namespace Enemy_AnotherTypeCategory {
struct Information : Row {
  uint32_t ID = 0;
  std::string AtlasID;
  FIELDS(Information, Row, ID, AtlasID)
};
using Format = Table<Information>;
}  // namespace Enemy_AnotherTypeCategory

namespace Enemy_RaidNameTextureAssign {
struct Information : Row {
  uint32_t EnemyID = 0;
  std::string AtlasID;
  FIELDS(Information, Row, EnemyID, AtlasID)
};
using Format = Table<Information>;
}  // namespace Enemy_RaidNameTextureAssign

namespace Enemy_ExtraRaidNameTextureAssign {
struct Information : Row {
  uint32_t EnemyIDServer = 0;  // the server's numbering, looked up first
  std::string AtlasID;
  FIELDS(Information, Row, EnemyIDServer, AtlasID)
};
using Format = Table<Information>;
}  // namespace Enemy_ExtraRaidNameTextureAssign

namespace Enemy_SurvivalCost {
struct Information : Row {
  uint32_t EnemyID = 0, Cost = 0;
  FIELDS(Information, Row, EnemyID, Cost)
};
using Format = Table<Information>;
}  // namespace Enemy_SurvivalCost

// What the barrier endures of an enemy that carries the chip of a companion.
namespace EGearmaid_EnemyLvEnduranceValue {
struct Information : Row {
  int32_t EnemyLevel = 0;
  float BarrierEnduranceValue = 0;
  FIELDS(Information, Row, EnemyLevel, BarrierEnduranceValue)
};
using Format = Table<Information>;
}  // namespace EGearmaid_EnemyLvEnduranceValue

namespace EGearmaid_ChipBaseData {
struct Information : Row {
  uint32_t EnemyServerID = 0;
  int32_t EnemyGearmaidID = 0, EffectTime = 0, CoolTime = 0;
  int32_t SpecialEnduranceValue = 0, AbilityID1 = 0, AbilityID2 = 0, AbilityID3 = 0, AbilityID4 = 0;
  FIELDS(Information, Row, EnemyServerID, EnemyGearmaidID, EffectTime, CoolTime, SpecialEnduranceValue, AbilityID1,
         AbilityID2, AbilityID3, AbilityID4)
};
using Format = Table<Information>;
}  // namespace EGearmaid_ChipBaseData

namespace EGearmaid_ChipAbilityData {
struct Information : Row {
  int32_t AbilityID = 0, Function = 0, FunctionParamType1 = 0;
  float FunctionParam1 = 0;
  FIELDS(Information, Row, AbilityID, Function, FunctionParamType1, FunctionParam1)
};
using Format = Table<Information>;
}  // namespace EGearmaid_ChipAbilityData

namespace EGearmaid_BarrierAtkCoeff {
struct Information : Row {
  std::string AttackSpecificID;
  float AttackCoefficient = 0;
  FIELDS(Information, Row, AttackSpecificID, AttackCoefficient)
};
using Format = Table<Information>;
}  // namespace EGearmaid_BarrierAtkCoeff

// A model that hangs on a node of the enemy.
namespace EnemyAttachmentSetting {
struct Information : Row {
  uint32_t EnemyServerID = 0, ModelID = 0;
  float ModelScaleRatio = 0;
  std::string NodeName;
  float Tx = 0, Ty = 0, Tz = 0, Rx = 0, Ry = 0, Rz = 0;
  FIELDS(Information, Row, EnemyServerID, ModelID, ModelScaleRatio, NodeName, Tx, Ty, Tz, Rx, Ry, Rz)
};
using Format = Table<Information>;
}  // namespace EnemyAttachmentSetting

}  // namespace Contents::Regulation
