/*
 * Gives the kinds of tables their numbers, with one TypeID enum for each of the five content
 * groups. No value is written out, so a kind's number is its position in its list, counted from 0.
 * The two longest lists are macros that their enums expand, while the other three stand directly
 * in the enum. Each group counts on its own, so a number means something only together with its
 * group: 0 is Enemy among the asset bundles, but Item among the texts.
 */
#pragma once
#include <cstdint>

// The kinds of content tables in the order of their numbers. A kind is a namespace with the record of a row,
// Information, and that of a whole table, Format. Several tables may be of one kind; identifiers.hpp names the tables.
#define ASSET_BUNDLE_KINDS                                                                                             \
  Enemy, Map, BGM_Field, BGM_Battle, BGM_Boss, BGM_UI, BGM_StoryEvent, BGM_EternalTower, BGM_Survival, SE_Weapon,      \
      SE_StoryEvent, SE_UI, Voice_Gearmaid, Voice_StoryEvent, Voice_EnemyGearmaid, Voice_System, Effect_Battle,        \
      Effect_StoryEvent, BGS_StoryEvent, PlayerModel_Costume, PlayerModel_Basewear, PlayerModel_Outerwear,             \
      PlayerModel_Body, PlayerModel_Arm, PlayerModel_Leg, PlayerModel_Skeleton, PlayerModel_Face, PlayerModel_Hair,    \
      PlayerModel_Accessory, PlayerModel_Weapon, PlayerModel_WeaponBase, PlayerAction_Default,                         \
      PlayerAction_VessaClass, PlayerAction_Weapon, PlayerTexture_Costume, PlayerTexture_Basewear,                     \
      PlayerTexture_Outerwear, PlayerTexture_Innerwear, PlayerTexture_Body, PlayerTexture_Arm, PlayerTexture_Leg,      \
      PlayerTexture_Face, PlayerTexture_LayeringFace, PlayerTexture_Eye, PlayerTexture_Hair, PlayerTexture_Accessory,  \
      PlayerTexture_Common, PlayerAnimation_Custom, Icon_ChipLarge, Icon_ChipSmall, Icon_Enemy, Icon_Mag, Icon_Weapon, \
      Icon_WeaponCamouflage, Icon_Addon, Icon_Costume, Icon_Parts, Icon_Disk, Icon_Stack, Icon_Other, Icon_Pet,        \
      Icon_DropLarge, Icon_DropMiddle, Icon_DropSmall, Icon_Common, Icon_DarkerBlast, Icon_Survival, Illust_Tutorial,  \
      Illust_CharaMakeCharaImage, Illust_StoryEventBG, Illust_StoryEventCharacter, Illust_StoryEventUI,                \
      Illust_LobbyGearmaid, Illust_CutinGearmaid, Illust_CutinEnemyGearmaid, EnemyAttachment, Obstacle,                \
      BattleUI_EnemyNameplate

// Position alone makes the number, so a name put in the middle moves all that follow: one more
// entry after Enemy_SurvivalCost, which is 9, would turn PA_BaseParameter from 10 into 11. A name
// added at the end leaves the others as they are. Each line but the last needs its closing
// backslash, or the macro ends there and the rest is read as stray code. The last name has no
// comma after it, so that the list can also be passed on as macro arguments without an empty one
// at the end.
#define REGULATION_KINDS                                                                                               \
  Enemy_BaseParameter, Enemy_IndividualParameter, Enemy_ActionParameter, Enemy_AttackParameter, Enemy_MotionParameter, \
      Enemy_BattlePositionSetup, Enemy_AnotherTypeCategory, Enemy_RaidNameTextureAssign,                               \
      Enemy_ExtraRaidNameTextureAssign, Enemy_SurvivalCost, PA_BaseParameter, PA_IndividualParameter,                  \
      PA_IndividualSetting_Sword05, PA_IndividualSetting_Sword09, PA_IndividualSetting_Sword11,                        \
      PA_IndividualSetting_Partizan03, PA_IndividualSetting_Partizan11, PA_IndividualSetting_WiredLance06,             \
      PA_IndividualSetting_WiredLance09, PA_IndividualSetting_WiredLance10, PA_IndividualSetting_TwinDagger08,         \
      PA_IndividualSetting_TwinDagger09, PA_IndividualSetting_TwinDagger10, PA_IndividualSetting_DoubleSaber04,        \
      PA_IndividualSetting_DoubleSaber06, PA_IndividualSetting_DoubleSaber09C, PA_IndividualSetting_Knuckle05,         \
      PA_IndividualSetting_Knuckle08, PA_IndividualSetting_Knuckle10, PA_IndividualSetting_GunSlash07,                 \
      PA_IndividualSetting_GunSlash09, PA_IndividualSetting_GunSlash11, PA_IndividualSetting_AssaultRifle04,           \
      PA_IndividualSetting_AssaultRifle05, PA_IndividualSetting_AssaultRifle09C, PA_IndividualSetting_Launcher04,      \
      PA_IndividualSetting_Launcher04Explosion, PA_IndividualSetting_Launcher10, PA_IndividualSetting_Launcher11,      \
      PA_IndividualSetting_TwinMachineGun07, PA_IndividualSetting_TwinMachineGun10,                                    \
      PA_IndividualSetting_TwinMachineGun11, PA_IndividualSetting_Katana04, PA_IndividualSetting_Katana06,             \
      PA_IndividualSetting_Katana11, PA_IndividualSetting_BulletBow01, PA_IndividualSetting_BulletBow07,               \
      PA_IndividualSetting_BulletBow10, PA_IndividualSetting_JetBoots01, PA_IndividualSetting_JetBoots03,              \
      PA_IndividualSetting_JetBoots04, PA_IndividualSetting_DualBlade05, PA_IndividualSetting_DualBlade06,             \
      PA_IndividualSetting_DualBlade07, TE_BaseParameter, TE_IndividualParameter, TE_ChargeParameter,                  \
      TE_IndividualSetting_Fire06, TE_IndividualSetting_Ice06, TE_IndividualSetting_Thunder06,                         \
      TE_IndividualSetting_Wind04, TE_IndividualSetting_Light02, TE_IndividualSetting_Light07,                         \
      TE_IndividualSetting_Dark02, TE_IndividualSetting_Dark07, Chip_AbilityParameter, Chip_AbilityStrengthParameter,  \
      Chip_EvolutionBonusParameter, Chip_ExpBonusParameter, Chip_ExperienceMagnificationParameter,                     \
      Chip_GrindPaymentParameter, Chip_GrowthParameter, Chip_AbilityLevelBonusParameter, Chip_CostDownItem,            \
      Chip_CostDownParam, Chip_AbilityLevelParameter, Chip_BaseData, HairConversion_TargetAccessory,                   \
      HairConversion_TargetHair, HairConversion_ExceptionHair, PSE_RatioParameter, Element_Booster, Element_Abnormal,  \
      Element_AbnormalVeltraneCustom, Element_Resist, Element_Special, Element_UserSkill, Grind_Magnification,         \
      Mag_Parameter, Mag_FoodSetting, Mag_FoodAdjustSetting, Mag_FoodDeviceSetting, Mag_EnergyLevelSetting,            \
      Mag_FoodExcludeRaritySetting, QuestTips, QuestTipsGroupNo, QuestTipsGroupTips, Mastery_Level,                    \
      Mastery_ClassLevel, SpecialEquipment_AttributeResonance, SpecialEquipment_AllAttributeResonance,                 \
      SpecialEquipment_LimitBreakUnit, Tutorial_BaseParameter, Tutorial_EnemyPosition, Tutorial_PlayerPosition,        \
      FriendAssist_ClassSkill, Gearmaid_Boost, Gearmaid_VoiceAssign, Gearmaid_IllustSize, Pet_AbilityList,             \
      Pet_FoodParameter, Pet_SynthesisChipSetting, Pet_SynthesisExpParameter, Pet_BaseSetting,                         \
      GWeapon_GrindRarityTable, GWeapon_GrindTable, GWeapon_MagnificationTable, GWeapon_List, GWeapon_GrindInfo,       \
      GWeapon_GrindItem, GWeapon_GrindPayment, Ring_LevelExpSetting, Ring_MaxGrindSetting, BGM_NormalParameter,        \
      BGM_BossParameter, WeaponSpecific, WeaponAvatarModel, UniqueIcon, Map_ID, Map_IndividualSetting, Fog_Setting,    \
      ActorAI_AutoAttackBot_DivideTable, ActorAI_ScriptRecord, IndividualItemDetail_Setting, EvolutionMaterial,        \
      EGearmaid_EnemyLvEnduranceValue, EGearmaid_ChipBaseData, EGearmaid_ChipAbilityData, EGearmaid_BarrierAtkCoeff,   \
      Leisure_VidedoDuda_ChallengerID, Leisure_VidedoDuda_ChallengerVoice, Ghost_BaseSetting,                          \
      Ghost_GaugeAccumulateCoeff, Ghost_AttackCoeff, InvalidCombination_LinkSkillSetting, EnemyAttachmentSetting,      \
      CustomizeDisc_Technic, CustomizeDisc_PA, BuildParameter_Accessory, DeckEvaluation_Rank,                          \
      DeckEvaluation_TimeEvaluation, DeckEvaluation_AuxiliaryEffect, DeckEvaluation_PATEEvaluation,                    \
      WeaponAttachmentSetting, UniqueLobbyGearmaidIllust, NotVoiceGearmaid

namespace Contents::AssetBundle {
// Expands to Enemy = 0, Map = 1, BGM_Field = 2 and so on. The enum is scoped, so an enumerator can
// share its name with the namespace of its kind: TypeID::Enemy is the number, Enemy:: the
// namespace.
enum class TypeID : int32_t { ASSET_BUNDLE_KINDS };
}
namespace Contents::Regulation {
// A type of its own despite the equal name: the compiler refuses to mix it with the TypeID of
// another group, though the numbers overlap. Going through int32_t loses that protection.
enum class TypeID : int32_t { REGULATION_KINDS };
}
namespace Contents::ModelAssign {
// Costume is 0, Face 1 and PartsCmx 2.
enum class TypeID : int32_t { Costume, Face, PartsCmx };
}
namespace Contents::Text {
// Runs from Item = 0 to ChipAwakeningExplainTokens = 15. The kind says how a row is built, the
// TextID which table is meant, so the lookups in text_database.hpp that serve several tables of a
// kind take a TextID besides the key.
enum class TypeID : int32_t {
  // For this kind and Explain, the lookup by key answers the last row that matches, so of two rows
  // with the same key the later one counts.
  Item,
  Explain,
  // Here, as with ChipExplain and RashArtsExplain, the first row with the key counts, so a later
  // duplicate has no effect.
  Name,
  ChipExplain,
  RashArtsExplain,
  // Found by a string key instead of numbers. GetString_UI falls back to the key, so a missing
  // text shows up on screen as its key.
  UI,
  NGWord,
  MiravelRoom,
  Illustrator,
  // Two lookups share this record: one by the four numbers of an item, one for the recycle
  // condition groups. A change to its fields touches both.
  Charged,
  Leisure_VidedoDuda_SpeakText,
  // The block settings, block names and tower names are all rows of this one kind, each found by
  // an ID.
  TowerQuest,
  // A row is found by its effect ID and then handed to GetCustomizeDiscLanguage together with the
  // value to be put into words.
  CustomizeDisc_Language,
  CustomizeDisc_Explanation,
  ChipAwakeningInfos,
  ChipAwakeningExplainTokens
};
}
namespace Contents::Story {
// Text is here a kind of the story group with the number 0, not the group of texts above.
enum class TypeID : int32_t { Text, Title };
}
