/*
 * Gives typed lookups over the regulation tables, most of them stamped out by macros that pair a
 * table with the columns to match. Each use of such a macro becomes a function template that reads
 * the table when it is called, so nothing is cached here and the answer is a row, a list or a
 * single figure. Functions declared without a macro answer what a plain match on columns cannot,
 * such as the nearest level or figures drawn from several keys. Some answers feed the next call,
 * as a table or script type found first is handed to a second lookup. The macros are undefined at
 * the end, so their short names do not leak into files that include this one.
 */
#pragma once
#include <map>
#include <optional>

#include "base/for_each.hpp"
#include "content/lookup.hpp"
#include "content/records/regulation_appearance.hpp"
#include "content/records/regulation_battle.hpp"
#include "content/records/regulation_chip.hpp"
#include "content/records/regulation_companion.hpp"
#include "content/records/regulation_enemy.hpp"
#include "content/records/regulation_equipment.hpp"
#include "content/records/regulation_photon_art.hpp"
#include "content/records/regulation_quest.hpp"
#include "content/records/regulation_technique.hpp"
#include "content/tutorial_setting_info.hpp"
#include "definitions/actor_ai_script.hpp"
#include "definitions/function_id.hpp"
#include "definitions/weapon_type.hpp"

// Looks up rules and figures. What is not there is none, empty or zero, unless the line says something else.
namespace Contents::Regulation::Database {
using namespace Lookup;

// ROW(Name, Table, columns): Name(keys) answers the first row of the table whose columns equal the keys. ROWS answers
// all of them; FIND answers a column of the first one, if there is one, and VALUE that column or the value given for a
// miss. Where a kind has several tables, ROW_OF names the table and the kind, and what ROW_IN makes takes the table
// first.
#define ROW(Name, Table, ...) ROW_OF(Name, Table, Table, __VA_ARGS__)
// Row is a local alias so that a use can write &Row::ID without naming its table's type. The
// columns are pasted into the body, where Row is known. Keys pair with columns by position, so a
// call must give them in the order in which the columns are listed.
#define ROW_OF(Name, Table, Kind, ...)                                       \
  template <class... Keys>                                                   \
  auto Name(const Keys&... keys) {                                           \
    using Row = Kind::Information;                                           \
    return FirstBy<Kind::Format, __VA_ARGS__>(RegulationID::Table, keys...); \
  }
// The table is chosen at run time but the row format at compile time, so the caller must pass a
// table that really holds rows of this Kind. Nothing in the signature ties the two together.
#define ROW_IN(Name, Kind, ...)                                \
  template <class... Keys>                                     \
  auto Name(RegulationID table, const Keys&... keys) {         \
    using Row = Kind::Information;                             \
    return FirstBy<Kind::Format, __VA_ARGS__>(table, keys...); \
  }
// For tables where one key stands on several rows. It matches as ROW does but goes on after the
// first hit, so a miss is an empty list to loop over, not a none to check.
#define ROWS(Name, Table, ...)                                              \
  template <class... Keys>                                                  \
  auto Name(const Keys&... keys) {                                          \
    using Row = Table::Information;                                         \
    return AllBy<Table::Format, __VA_ARGS__>(RegulationID::Table, keys...); \
  }
// The cast gives both branches the type of the column, so "" becomes the column's own text type. A
// stored value equal to the miss looks the same as no row: a cost of 1 from
// GetCost_EnemySurvivalCost may be either. Use FIND where the caller must tell them apart.
#define VALUE(Name, Table, column, miss, ...)                                     \
  template <class... Keys>                                                        \
  auto Name(const Keys&... keys) {                                                \
    using Row = Table::Information;                                               \
    auto row = FirstBy<Table::Format, __VA_ARGS__>(RegulationID::Table, keys...); \
    return row ? row->column : decltype(Row::column)(miss);                       \
  }
// The optional keeps a stored 0 apart from a missing row, which VALUE cannot do. Callers have to
// test it before they read the figure.
#define FIND(Name, Table, column, ...)                                            \
  template <class... Keys>                                                        \
  auto Name(const Keys&... keys) {                                                \
    using Row = Table::Information;                                               \
    auto row = FirstBy<Table::Format, __VA_ARGS__>(RegulationID::Table, keys...); \
    return row ? std::optional(row->column) : std::nullopt;                       \
  }
// By the place of the row.
#define ROW_AT(Name, Table)                                    \
  template <class Place>                                       \
  auto Name(Place place) {                                     \
    return Rows<Table::Format>(RegulationID::Table).At(place); \
  }
// Four columns that together pick out one item. This has to be a macro, not a constant, because
// Row only has a meaning inside the function that a lookup macro opens. Keys go in the same order:
// kind, type, sub, index.
#define ITEM_COLUMNS &Row::Kind, &Row::Type, &Row::Sub, &Row::Index

// Enemies. The search is for the nearest level at or above the given one, or at or below it.
Ref<const Enemy_BaseParameter::Information> GetInformation_EnemyBaseParameter(int level, bool searchesBelow);
// With rows at levels 10 and 20, level 15 gives the row of 20, or that of 10 when searchesBelow is
// true. Past the end of the table in the direction of the search there is no row, so the answer
// needs a check.
Ref<const Enemy_IndividualParameter::Information> GetInformation_EnemyIndividualParameter(uint32_t id, int level,
                                                                                          bool searchesBelow);
// One row is answered for an action ID, but the attack and motion lookups that follow answer
// lists, as an ID may come up there more than once.
ROW(GetInformation_EnemyActionParameter, Enemy_ActionParameter, &Row::ID)
ROWS(GetInformation_EnemyAttackParameter, Enemy_AttackParameter, &Row::ID)
ROWS(GetInformation_EnemyMotionParameter, Enemy_MotionParameter, &Row::ID)
VALUE(GetInformation_EnemyBattlePositionSetup, Enemy_BattlePositionSetup, Offset, 0, &Row::ID)
VALUE(GetAtlasID_EnemyAnotherTypeCategory, Enemy_AnotherTypeCategory, AtlasID, "", &Row::ID)
VALUE(GetAtlasID_EnemyRaidNameTextureAssign, Enemy_RaidNameTextureAssign, AtlasID, "", &Row::EnemyID)
VALUE(GetAtlasID_EnemyExtraRaidNameTextureAssign, Enemy_ExtraRaidNameTextureAssign, AtlasID, "", &Row::EnemyIDServer)
VALUE(GetCost_EnemySurvivalCost, Enemy_SurvivalCost, Cost, 1, &Row::EnemyID)
ROW(GetInformation_EnemyAttachmentSetting, EnemyAttachmentSetting, &Row::EnemyServerID)

// Chips of companions that enemies carry. A level above the table has the last row.
Ref<const EGearmaid_EnemyLvEnduranceValue::Information> GetInformation_EGearmaid_EnemyLvEnduranceValue(int enemyLevel);
// An enemy's chip data goes by its server ID, and the abilities by their own ID. The barrier
// lookup that follows wants a table as its first argument, then the attack.
ROW(GetInformation_EGearmaid_ChipBaseData, EGearmaid_ChipBaseData, &Row::EnemyServerID)
ROW(GetInformation_EGearmaid_ChipAbilityData, EGearmaid_ChipAbilityData, &Row::AbilityID)
ROW_IN(GetInformation_EGearmaid_BarrierAtkCoeff, EGearmaid_BarrierAtkCoeff, &Row::AttackSpecificID)

// The ghost.
ROW(GetInformation_GhostBaseSetting, Ghost_BaseSetting, &Row::ParameterID)
ROW_IN(GetInformation_Ghost_GaugeAccumulateCoeff, Ghost_GaugeAccumulateCoeff, &Row::AttackSpecificID)
float GetInformation_Ghost_AttackCoeff_PhotonArts(NumberKey spAttackID);  // -1 for a miss
float GetInformation_Ghost_AttackCoeff_Technic(NumberKey spAttackID);

// Photon arts.
ROW_AT(GetInformation_PABaseParameter, PA_BaseParameter)
ROW_AT(GetInformation_PAIndividualParameter, PA_IndividualParameter)
#define ART(Art) ROW(GetInformation_PAIndividualSetting_##Art, PA_IndividualSetting_##Art, &Row::ID)
FOR_EACH(ART, Sword05, Sword09, Sword11, WiredLance06, WiredLance09, WiredLance10, Partizan03, Partizan11, TwinDagger08,
         TwinDagger09, TwinDagger10, DoubleSaber04, DoubleSaber06, DoubleSaber09C, Knuckle05, Knuckle08, Knuckle10,
         GunSlash07, GunSlash09, GunSlash11, AssaultRifle04, AssaultRifle05, AssaultRifle09C, Launcher04, Launcher10,
         Launcher11, TwinMachineGun07, TwinMachineGun10, TwinMachineGun11, Katana04, Katana06, Katana11, BulletBow01,
         BulletBow07, BulletBow10, JetBoots01, JetBoots03, JetBoots04, DualBlade05, DualBlade06, DualBlade07)
#undef ART
ROWS(GetInformation_PAIndividualSetting_Launcher04Explosion, PA_IndividualSetting_Launcher04Explosion, &Row::PatternNo)
ROW(GetPACustomizeDiscRecipeParameter, CustomizeDisc_PA, &Row::ItemSub, &Row::ItemIndex, &Row::RecipeType,
    &Row::RecipeLank)

// Techniques.
ROW_AT(GetInformation_TEBaseParameter, TE_BaseParameter)
ROW_AT(GetInformation_TEIndividualParameter, TE_IndividualParameter)
FIND(GetChargeTime_TEChargeParameter, TE_ChargeParameter, ChargeTime, &Row::SpAttackID, &Row::Attribute)
#define SETTING(Technique) \
  ROW(GetInformation_TEIndividualSetting_##Technique, TE_IndividualSetting_##Technique, &Row::ID)
FOR_EACH(SETTING, Fire06, Ice06, Thunder06, Wind04, Light02, Light07, Dark02, Dark07)
#undef SETTING
ROW(GetTechnicCustomizeDiscRecipeParameter, CustomizeDisc_Technic, &Row::ItemSub, &Row::ItemIndex, &Row::RecipeType,
    &Row::RecipeLank)

// Elements.
ROW(GetInformation_PSERatioParameter, PSE_RatioParameter, &Row::Assign)
ROW(GetInformation_ElementBooster, Element_Booster, &Row::ID)
ROW(GetInformation_ElementAbnormal, Element_Abnormal, &Row::ID)
ROW(GetInformation_ElementAbnormalVeltraneCustom, Element_AbnormalVeltraneCustom, &Row::ID)
ROW(GetInformation_ElementResist, Element_Resist, &Row::ID)
ROW(GetInformation_ElementSpecial, Element_Special, &Row::ID)
ROW(GetInformation_ElementUserSkill, Element_UserSkill, &Row::ID)
ROW_OF(GetInformation_ElementUserSkill2, Element_UserSkill2, Element_UserSkill, &Row::ID)

// Weapons.
Ref<const WeaponSpecific::Information> GetRegulationID_WeaponSpecific(Definition::WeaponType weaponType, int index);
// Matches the index alone, so the table passed in decides which weapons are meant. The function
// above takes a weapon type instead and, whatever its name says, hands back the row and not a
// table ID.
ROW_IN(GetInformation_WeaponSpecific, WeaponSpecific, &Row::Index)
RegulationID GetRegulationID_WeaponAvatarModel(NumberKey itemType);  // -1 for a type without table
// By master number.
std::map<int64_t, Ref<const WeaponAvatarModel::Information>> GetInformationDict_WeaponAvatarModel();
// Callers may use the row without a check, whereas a number that is not in the dictionary above
// has no entry there and must be handled.
Ref<const WeaponAvatarModel::Information> GetWeaponAvatarModelByMasterNo(int64_t masterNo);  // never none
// Wants all four item keys; leaving one out does not widen the search to a group of items.
ROW(GetInformation_UniqueIcon, UniqueIcon, ITEM_COLUMNS)
// The first row of the type whose name is part of the given one.
Ref<const WeaponAttachmentSetting::Information> GetInformation_WeaponAttachmentSetting(
    Definition::WeaponType weaponType, const std::string& weaponName);

// Chips.
ROW_OF(GetInformation_ChipAbilityActiveParameter, Chip_AbilityActiveParameter, Chip_AbilityParameter, &Row::ID)
ROW_OF(GetInformation_ChipAbilitySupportParameter, Chip_AbilitySupportParameter, Chip_AbilityParameter, &Row::ID)
ROW_OF(GetInformation_ChipAbilityStrengthParameter_A, Chip_AbilityStrengthParameter_A, Chip_AbilityStrengthParameter,
       &Row::Lv)
ROW_OF(GetInformation_ChipAbilityStrengthParameter_B, Chip_AbilityStrengthParameter_B, Chip_AbilityStrengthParameter,
       &Row::Lv)
ROW(GetInformation_ChipEvolutionBonusParameter, Chip_EvolutionBonusParameter, &Row::BeforeLv)
ROW(GetInformation_ChipExpBonusParameter, Chip_ExpBonusParameter, &Row::LV)
ROW(GetInformation_ChipExperienceMagnificationParameter, Chip_ExperienceMagnificationParameter, &Row::LV)
ROW(GetInformation_ChipGrindPaymentParameter, Chip_GrindPaymentParameter, &Row::LV)
ROW(GetInformation_ChipGrowthParameter, Chip_GrowthParameter, &Row::LV)
// The rows before the first one above the level.
Rows<Chip_GrowthParameter::Format> GetInformation_ChipGrowthParameterByMaxLevel(int maxLevel);
// Takes no key, so the one row it answers holds for all chips alike. It can be none, and the two
// functions below spare the caller that check by answering plain numbers.
Ref<const Chip_AbilityLevelBonusParameter::Information> GetInformation_ChipAbilityLevelBonusParameter();
int GetCPBonus_ChipAbilityLevelBonusParameter();
float GetCostProbabilityBonus_ChipAbilityLevelBonusParameter();
ROW(GetInformation_ChipCostDownItem, Chip_CostDownItem, ITEM_COLUMNS)
int GetDownCost_ChipCostDownParam(int grindCount, int costDownLevel);
// The name speaks of a parameter, but the answer is only yes or no for the three values taken
// together.
bool GetAbilityLevelUpParameter(int element, int rarity, int abilityGroup);
// False means either that the chip's row says so or that no row has this index, so it does not
// prove that the chip exists.
VALUE(IsElementEvolution, Chip_BaseData, IsElementEvolution, false, &Row::Index)

// Grinding, mastery and special equipment.
enum class GrindMagnificationType { Weapon, AddOn };
// Expects the finished Assign value as its key. GetValue_GrindMagnification takes the type, rarity
// and grind apart and answers a number instead of a row.
ROW(GetInformation_GrindMagnification, Grind_Magnification, &Row::Assign)
int GetValue_GrindMagnification(GrindMagnificationType type, uint32_t rarity, uint32_t grind);
// An item without a row gives an empty optional, which is not the same as a rate of 0. The caller
// decides what such an item gets.
FIND(GetAttenuationRate_MasteryLevel, Mastery_Level, AttenuationRate, ITEM_COLUMNS)
Mastery_ClassLevel::Information GetInformation_MasteryClassLevel();  // 0.975 and 0.01 for a miss
// Answers the rate itself, if there is one. The lookup for all attributes that follows also has
// Rate in its name but answers the whole row, so the two results are not handled alike.
FIND(GetRate_SpecialEquipmentAttributeResonance, SpecialEquipment_AttributeResonance, AttributeResonanceRate,
     ITEM_COLUMNS)
ROW(GetRate_SpecialEquipmentAllAttributeResonance, SpecialEquipment_AllAttributeResonance, ITEM_COLUMNS)
ROW(GetInformation_SpecialEquipmentLimitBreakUnit, SpecialEquipment_LimitBreakUnit, ITEM_COLUMNS)
// The first rows of the item that raise the CP, or resist an ailment.
Ref<const SpecialEquipment_LimitBreakUnit::Information> GetInformation_SpecialEquipmentLimitBreakUnit_CP(
    NumberKey kind, NumberKey type, NumberKey sub, NumberKey index);
// One item can have several rows in this table, each with another effect. The lookup by item
// columns alone stops at the first of them whatever it does, so use these two when a certain
// effect is wanted.
Ref<const SpecialEquipment_LimitBreakUnit::Information> GetInformation_SpecialEquipmentLimitBreakUnit_ResistAbnormal(
    NumberKey kind, NumberKey type, NumberKey sub, NumberKey index);

// Gamma weapons. Their tables belong together by the tag of the weapon's rarity.
std::string GetTagFromRarity(int rarity);
// What one total of experience amounts to, gathered in one answer so that the level, the progress
// and the rate belong together. Every field starts at zero, so check next before dividing by it.
struct GammaPoint {
  // An 8-bit number, which C++ streams print as a character; convert it to int before writing it
  // to one.
  uint8_t level = 0;
  // Neither figure is the weapon's total. If a level is reached at 100, a total of 250 gives a
  // current of 150, and current starts again from 0 when the next level is reached.
  int current = 0, next = 0;  // experience since the level was reached, and up to the next one
  float grindRate = 0;
};
// Takes the total experience, not the part within a level. The rarity picks the set of tables, so
// the same total can mean another level on a weapon of another rarity.
GammaPoint GetPoint_GammaWeapon(int rarity, int64_t experience);
// For a level that is already known, as when showing the rate of a level not yet reached; no
// experience is needed.
float GetGrindRate_GammaWeapon(int rarity, int level);  // of a weapon at that level
// These numbers are unsigned, while the avatar lookups above take int64_t. Convert one side before
// comparing them, so that signed and unsigned values do not mix.
std::vector<uint64_t> GetMasterNO_GWeaponList();
Ref<const GWeapon_GrindInfo::Information> GetGammaWeaponGrindInfo(int rarity);
Ref<const GWeapon_GrindItem::Information> GetGammaWeaponGrindGrinder(int rarity);  // for a counter that shows it first
// The map is sorted, so a loop meets the rarities in rising order. Look up others than those
// promised with find, since operator[] would quietly add an entry of 0.
std::map<uint32_t, uint32_t> GetGammaWeaponGrindMaterialPayment();  // by rarity, those from 1 to 15 at least

// Rings.
ROW_AT(GetInformationByRingLv_RingLevelExpSetting, Ring_LevelExpSetting)
Ref<const Ring_LevelExpSetting::Information> GetInformationByRingExp_RingLevelExpSetting(uint32_t experience);
int GetCount_RingMaxGrindSetting();

// Mags.
ROW(GetInformation_MagParameter, Mag_Parameter, &Row::Type, &Row::Index)
Ref<const Mag_FoodSetting::Information> GetInformation_MagFoodSetting(NumberKey kind, NumberKey type, NumberKey rarity);
// Keyed by the type and index of an item, where the food lookup above goes by kind, type and
// rarity, so the keys of one do not fit the other.
Ref<const Mag_FoodAdjustSetting::Information> GetInformation_MagFoodAdjustSetting(int type, int index);
ROW(GetInformation_MagFoodDeviceSetting, Mag_FoodDeviceSetting, &Row::ID)
Ref<const Mag_EnergyLevelSetting::Information> GetInformation_MagEnergyLevelSetting();
// This and the next two answer single figures of the energy setting. Without a setting they are 0,
// so do not divide by the maximum unchecked.
int GetMaxEnergy_MagEnergyLevelSetting();
int GetIncEnergy_MagEnergyLevelSetting();
int GetLevelCap_MagEnergyLevelSetting();
// Each call hands over a vector of its own. Store it before taking iterators, as begin and end
// from two calls would belong to different vectors.
std::vector<int> GetLevelExpTable_MagEnergyLevelSetting();
Ref<const Mag_FoodExcludeRaritySetting::Information> GetInformation_MagFoodExcludeRaritySetting();
std::vector<int> GetRarityListCommon_MagFoodExcludeRaritySetting();
std::vector<int> GetRarityListEquip_MagFoodExcludeRaritySetting();

// Pets.
ROW(GetInformation_PetAbilityList, Pet_AbilityList, &Row::AbilityID)
ROW(GetInformation_PetFoodParameter, Pet_FoodParameter, &Row::ID)
ROW(GetInformation_PetSynthesisChipSetting, Pet_SynthesisChipSetting, &Row::Rarety, &Row::Element, &Row::IsLimitBreak)
ROW(GetInformation_PetSynthesisExpParameter, Pet_SynthesisExpParameter, &Row::Kind, &Row::Rarety, &Row::IsLimitBreak)
ROW_AT(GetInformation_PetBaseSetting, Pet_BaseSetting)

// Companions.
ROW(GetInformationByChipIndex_GearmaidBoost, Gearmaid_Boost, &Row::Chip_Kind, &Row::Chip_Type, &Row::Chip_Sub,
    &Row::Chip_Index)
ROWS(GetInformationListByWeaponIndex_GearmaidBoost, Gearmaid_Boost, &Row::Weapon_Kind, &Row::Weapon_Type,
     &Row::Weapon_Sub, &Row::Weapon_Index)
ROW(GetInformation_GearmaidVoiceAssign, Gearmaid_VoiceAssign, &Row::VoiceID)
ROWS(GetInformationList_GearmaidVoiceAssign, Gearmaid_VoiceAssign, &Row::PlaySceneID)
ROW(GetInformation_GearmaidIllustSize, Gearmaid_IllustSize, &Row::GearmaidID)
ROW(GetInformation_UniqueLobbyGearmaidIllust, UniqueLobbyGearmaidIllust, &Row::gearmaidID, &Row::index)
ROW(GetInformationNotVoiceGearmaid, NotVoiceGearmaid, &Row::gearmaidID)

// Quests.
ROW(GetInformation_QuestTips, QuestTips, &Row::ID)
std::vector<int> GetIDList_QuestTips();  // without 0
// Without a key this answers the whole table, and with an ID the template below answers the first
// match. The template could take zero keys too, but C++ prefers a plain function over a template
// when both fit equally, so the empty call lands here.
Rows<QuestTipsGroupTips::Format> GetInformation_QuestTipsGroupTips();
ROW(GetInformation_QuestTipsGroupTips, QuestTipsGroupTips, &Row::ID)
ROW(GetInformation_QuestTipsGroupNo, QuestTipsGroupNo, &Row::ID)

// The tutorial and the help of friends.
Ref<const Tutorial_BaseParameter::Information> GetInfomation_TutorialBaseParameter(
    TutorialSettingInfo::BaseParameterID id);
// The two position lookups take any ID that compares with the column, while the base parameter
// above accepts only its enum.
ROW(GetInfomation_TutorialEnemyPosition, Tutorial_EnemyPosition, &Row::ID)
ROW(GetInfomation_TutorialPlayerPosition, Tutorial_PlayerPosition, &Row::ID)
Ref<const FriendAssist_ClassSkill::Information> GetInformation_FriendAssistClassSkill(NumberKey vessaClass);

// Music and places.
ROW_OF(GetInformation_BGMNormalParameter_Field, BGM_FieldParameter, BGM_NormalParameter, &Row::Number)
ROW_OF(GetInformation_BGMNormalParameter_Battle, BGM_BattleParameter, BGM_NormalParameter, &Row::Number)
ROW(GetInformation_BGMBossParameter, BGM_BossParameter, &Row::EnemyID)
VALUE(GetID_MapID, Map_ID, Number, 310, &Row::Assign)
VALUE(GetStage_MapID, Map_ID, Assign, "Forest", &Row::Number)
ROW(GetInformation_MapIndividualSetting, Map_IndividualSetting, &Row::MapID)
ROW(GetInformation_Fog, Fog_Setting, &Row::ID, &Row::Type)

// Scripts that fight on their own.
std::optional<Data::ActorAIScript::ScriptType> FindBotType_ActorAI_AutoBattleBot(NumberKey function, float parameter);
// Second step after FindBotType_ActorAI_AutoBattleBot, which finds the type from a function and a
// parameter. Its optional may be empty, so test it before passing the type on.
Ref<const ActorAI_ScriptRecord::Format> GetFormat_ActorAI_AutoBattleBot(Data::ActorAIScript::ScriptType type);

// Items, skills and looks.
ROW(GetInformation_IndividualItemDetailSetting, IndividualItemDetail_Setting, ITEM_COLUMNS)
ROW(GetInfomation_EvolutionMaterial, EvolutionMaterial, &Row::Idx)
ROW(GetInformation_InvalidCombination_LinkSkillSetting, InvalidCombination_LinkSkillSetting, &Row::ChipAbilityID)
bool Is_HairConversionTargetAccessory(NumberKey resourceAssign);
// A miss is 0 here but -1 in the exception lookup that follows, so the two results need different
// checks.
VALUE(GetTarget_HairConversionTargetHair, HairConversion_TargetHair, Target, 0, &Row::Number)
VALUE(GetChangeHairNumber_HairConversionExceptionHair, HairConversion_ExceptionHair, ChangeHairNumber, -1,
      &Row::AccessoryNumber, &Row::HairNumber)
Ref<const BuildParameter_Accessory::BillboardInformation> GetBuildParameterAccessoryBillboard(int assignID);

// The dice game.
VALUE(GetGearmaidID_LeisureVidedoDuda, Leisure_VidedoDuda_ChallengerID, GearmaidID, -1, &Row::CharacterID)
VALUE(GetVoiceFileName_LeisureVidedoDuda, Leisure_VidedoDuda_ChallengerVoice, VoiceFileName, "", &Row::CharacterID,
      &Row::PurposeID)

// The assessment of palettes.
int GetRank_DeckEvaluation(int64_t score);
// Answers the figure of one ID, with 0 for a miss; a product with it then drops to 0. The map
// below answers all the figures at once, for code that needs many of them.
VALUE(GetMagnification_DeckEvaluationTimeEvaluation, DeckEvaluation_TimeEvaluation, Magnification, 0, &Row::ID)
std::map<Definition::FunctionID, float> GetTable_DeckEvaluationTimeEvaluation();
ROW(GetInformation_DeckEvaluationAuxiliaryEffect, DeckEvaluation_AuxiliaryEffect, &Row::ID)
Ref<const DeckEvaluation_PATEEvaluation::Information> GetInformation_DeckEvaluationPATEEvaluation(
    int id1, int id2);  // -1 as id2 stands for every one

#undef ROW
#undef ROW_OF
#undef ROW_IN
#undef ROWS
#undef VALUE
#undef FIND
#undef ROW_AT
#undef ITEM_COLUMNS

}  // namespace Contents::Regulation::Database
