#pragma once
#include "content/records/regulation.hpp"

// Quests, their tips, music and places, the tutorial and the dice game.
namespace Contents::Regulation {

// At the start of a field and at its three bonus levels.
namespace PSE_RatioParameter {
struct Information : Row {
  std::string Assign;
  float Param1 = 0, Param2 = 0, Param3 = 0, Param4 = 0;
  FIELDS(Information, Row, Assign, Param1, Param2, Param3, Param4)
};
using Format = Table<Information>;
}  // namespace PSE_RatioParameter

// Each tip's priority for a quest.
namespace QuestTips {
struct Information : Row {
  int32_t ID = 0;
  std::vector<int32_t> Priority;
  FIELDS(Information, Row, ID, Priority)
};
using Format = Table<Information>;
}  // namespace QuestTips

namespace QuestTipsGroupNo {
struct Information : Row {
  int32_t ID = 0;
  std::vector<int32_t> Tips;
  FIELDS(Information, Row, ID, Tips)
};
using Format = Table<Information>;
}  // namespace QuestTipsGroupNo

// Gives a quest the tips of a group, and one of them more weight.
namespace QuestTipsGroupTips {
struct Information : Row {
  int32_t ID = 0, GroupID = 0, PriorityTips = 0;
  FIELDS(Information, Row, ID, GroupID, PriorityTips)
};
using Format = Table<Information>;
}  // namespace QuestTipsGroupTips

namespace Tutorial_BaseParameter {
struct Information : Row {
  std::string ParameterName, Comment;
  uint8_t ParameterType = 0;
  uint32_t ParameterID = 0;
  FIELDS(Information, Row, ParameterName, Comment, ParameterType, ParameterID)
};
using Format = Table<Information>;
}  // namespace Tutorial_BaseParameter

// By the weapon that was chosen.
namespace Tutorial_EnemyPosition {
struct Information : Row {
  uint32_t ID = 0;
  std::vector<float> GunSlash, Sowrd, Partizan, WiredLance, AssaultRifle, Launcher, Rod, Talis, Knuckle;
  std::vector<float> TwinDagger, DoubleSaber, Wand, TwinSubMachinegun, Katana, BulletBow, JetBoots, DualBlade;
  FIELDS(Information, Row, ID, GunSlash, Sowrd, Partizan, WiredLance, AssaultRifle, Launcher, Rod, Talis, Knuckle,
         TwinDagger, DoubleSaber, Wand, TwinSubMachinegun, Katana, BulletBow, JetBoots, DualBlade)
};
using Format = Table<Information>;
}  // namespace Tutorial_EnemyPosition

namespace Tutorial_PlayerPosition {
struct Information : Row {
  uint32_t ID = 0;
  std::vector<float> Position;
  FIELDS(Information, Row, ID, Position)
};
using Format = Table<Information>;
}  // namespace Tutorial_PlayerPosition

namespace BGM_NormalParameter {
struct Information : Row {
  int32_t Number = 0;
  std::string Base;
  std::vector<std::string> Path;
  FIELDS(Information, Row, Number, Base, Path)
};
using Format = Table<Information>;
}  // namespace BGM_NormalParameter

namespace BGM_BossParameter {
struct Information : Row {
  int32_t EnemyID = 0;
  std::string Base, Path, BaseNormal, PathNormal;
  FIELDS(Information, Row, EnemyID, Base, Path, BaseNormal, PathNormal)
};
using Format = Table<Information>;
}  // namespace BGM_BossParameter

namespace Map_ID {
struct Information : Row {
  std::string Assign;
  int32_t Number = 0;
  FIELDS(Information, Row, Assign, Number)
};
using Format = Table<Information>;
}  // namespace Map_ID

namespace Map_IndividualSetting {
struct Information : Row {
  int32_t MapID = 0;
  std::string StageTypeAssign, FieldCameraAssign;
  FIELDS(Information, Row, MapID, StageTypeAssign, FieldCameraAssign)
};
using Format = Table<Information>;
}  // namespace Map_IndividualSetting

namespace Fog_Setting {
struct Information : Row {
  uint32_t ID = 0, Type = 0;
  float ColorR = 0, ColorG = 0, ColorB = 0, ColorA = 0;
  int32_t Mode = 0;
  float Density = 0, StartDist = 0, EndDist = 0;
  FIELDS(Information, Row, ID, Type, ColorR, ColorG, ColorB, ColorA, Mode, Density, StartDist, EndDist)
};
using Format = Table<Information>;
}  // namespace Fog_Setting

namespace Leisure_VidedoDuda_ChallengerID {
struct Information : Row {
  int32_t CharacterID = 0, GearmaidID = 0;
  FIELDS(Information, Row, CharacterID, GearmaidID)
};
using Format = Table<Information>;
}  // namespace Leisure_VidedoDuda_ChallengerID

namespace Leisure_VidedoDuda_ChallengerVoice {
struct Information : Row {
  int32_t CharacterID = 0, PurposeID = 0;
  std::string VoiceFileName;
  FIELDS(Information, Row, CharacterID, PurposeID, VoiceFileName)
};
using Format = Table<Information>;
}  // namespace Leisure_VidedoDuda_ChallengerVoice

}  // namespace Contents::Regulation
