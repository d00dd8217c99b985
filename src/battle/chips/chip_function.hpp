#pragma once
#include <cstdint>
#include <string>

#include "battle/actor/actor.hpp"
#include "battle/battle_utility.hpp"
#include "battle/chips/chip_common_effect.hpp"
#include "definitions/attack_info.hpp"
#include "definitions/battle.hpp"
#include "definitions/chip_ability.hpp"
#include "definitions/function_param_type_id.hpp"
#include "definitions/item.hpp"

class BattleAudioSpeaker;
class BattleManager;
class EnemyActBase;

// What the chips do in the battle under way. Without chips, every answer leaves things as they are. Operations that
// take a reference change what they are given.
namespace ChipFunction {
using ChipSlot = Definition::Item::ChipSlot;

// The battle
void StartChipControl(BattleManager&);
void SetBattleAudio(BattleAudioSpeaker&);
bool IsInit();
void EnableStartEffect();
void DisableStartEffect();
void UpdateAbilityFunction();

// Moments at which chips start. The active ones wait for the player.
void SearchAbilityFunctionHit(Definition::AttackType, BattleUtility::AttackerParam&);
void SearchAbilityFunctionDamageBefore();
void SearchAbilityFunctionDamageAfter();
void SearchAbilityFunctionPhotonArts();
void SearchAbilityFunctionTechnic();
void SearchAbilityFunctionQTESuccess();
void SearchAbilityFunctionQTEFailure();
void SearchAbilityFunctionDown();
void SearchAbilityFunctionDie();
void SearchAbilityFunctionDieHP();
void SearchAbilityFunctionDefeat();
void SearchAbilityFunctionBattleEnd();
void SearchAbilityFunctionActive(ChipSlot);
void SearchAbilityFunctionAvoid();

// One chip
void StartAbilityFunction(ChipSlot);
bool IsAbilityFunctionState(ChipSlot);
bool IsAbilityCoolTime(ChipSlot);
bool IsChipActivated(ChipSlot);
bool IsActiveChipActivated(ChipSlot);
bool IsSupportChip(ChipSlot);
bool IsExclusion(ChipSlot);
BattleUtility::eAttackType ToAttackType(Definition::FunctionParamTypeID);  // that of the weapon for Attack
void GetPalletAbilityCostCP(float& cp, ChipSlot);
void GetStoreSkillReduceCP(float& cp);
void ActiveChipRemainTime(ChipSlot, float seconds);
bool ActiveChipSealed(ChipSlot, float seconds, Definition::FunctionParamTypeID);
void ResetChipSealed(ChipSlot);
void ResetChipSealedAll();
float GetConsumeCP(ChipSlot);
float GetNcreaseCP(ChipSlot);

// Attacks of the player's side
void SetPATEChipIndex(const Definition::AttackInfo&, ChipSlot);  // before each hit: whose attack it is
void TapAttackParamUp(const Definition::AttackInfo&, bool hasHit, bool isJustAttack);
void SetWeakPointAttack(const BattleUtility::RecieverParam&, BattleUtility::AttackerParam&, bool isFriend);
void SetAttackEnemyRace(const std::string& race);
void ActionCounterParamUp();
float GetCriticalAdditiveRatio(bool isFriend);
float GetJustAttackUpRatio(bool isFriend);
bool IsAlwaysJA();
void SetSkillMagnification(bool isStrengthened);  // before each hit: whether chips strengthen its art or technique
float GetStrengtheningRatio(ChipSlot, bool isGhost = false);
float GetStrengtheningRatioA();
float GetStrengtheningRatioB();
float GetAdditionPATEPowerRatio();
float GetBasePowerRatio();
bool IsSupported();  // as if Shifta and Deband worked
float GetMotionSpeedRatio(bool isFriend);
void CalcDamageRatio(BattleUtility::AttackerParam&, int64_t& damage, EnemyActBase&, const BattleUtility::RecieverParam&,
                     bool isGhost);
int64_t CalcAddDamageRate(int64_t damage, const BattleUtility::AttackerParam&, bool isGhost);
void SaveDamageInfo(int64_t damage, int enemyIndex);
void SaveAttackDamage(int64_t damage, bool isJustAttack, Definition::AttackType);
void DefeatRecover();
void GetWeaponAbnormalId(int& id, float& percentage, Definition::AttackType);
void GetAbnormalProbability(BattleUtility::eAttributeState, float base, float& percentage);
// Where a bomb of the chip bursts; none: on everybody. It may strike several at once, and is paid with the first.
void StartDamageBom(EnemyActBase*, ChipSlot, bool isFirst = true);

// Attacks against the player
void SetDamageEnemyRace(const std::string& race);
void CalcDamageCutRate(int64_t& damage, const BattleUtility::AtkEnemyInfo&);
void CalcDamageIncreasesRatio(int64_t& damage);
void CalcLimitedSBattleDamageCutRatio(int64_t& damage, bool hasAvoided);
bool IsStoreSkillPreventDamage();
int GetShieldHP();
bool SubShield(int64_t& damage, int64_t& battleDamage);
void NotDie();
void RecoveryAfterDamage();
bool IsDownInvalidity();
bool IsSlopeInvalidity();
bool IsStepDefenseAbnormal();
bool IsStepDefenseInvincibleTimeExtension();
void GetAbnormalInvalidProbability(BattleUtility::eAttributeState, float& percentage);
void GetAbnormalInvalidProbability(float& percentage);
float GetAvoidanceRatio();
void SaveAvoidInfo(int enemyIndex);
void CreateAvoidanceEffect();

// HP and CP
void GetRecoveryIntervalCP(float& recoveryIntervalCP);
void GetCPRecoveryUpRatio(int& cp);
void GetCPRecoveryUpValue(int& cp);
void BoostCP(int& cp, ChipSlot);  // what chips add to the price of the art or technique there
bool IsFunctionRecoverHP();
void NotifyRecoverHP();
void LinkSkillRecover_Avoid();
bool IsStoreSkillScoreBoost();
void BuyStoreSkill(int commodityID);  // in the shop of a survival battle

// What child chips do for a photon art or technique: from its start on, and after it
void StartPATELinkSkills(ChipSlot);
void EndPATELinkSkills(ChipSlot);

// Effects
void SetAbilityParticleEffect(Definition::TergetID, ChipEffectRegister::Event);
void ShowDamageOfAll();                                                   // a single effect, before the player
void Ail(EnemyActBase& target, Definition::FunctionParamTypeID ailment);  // in any case, with effect and sound

}  // namespace ChipFunction
