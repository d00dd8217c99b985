#pragma once
#include <cstdint>
#include <string>

#include "base/unbuilt.hpp"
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
inline void StartChipControl(BattleManager&) UNBUILT
inline void SetBattleAudio(BattleAudioSpeaker&) UNBUILT
inline bool IsInit() UNBUILT_RETURN(false);
inline void CreateAbilityEquipmentList() UNBUILT
inline void EnableStartEffect() UNBUILT
inline void DisableStartEffect() UNBUILT
inline void SetSkillMagnification(bool) UNBUILT
inline void UpdateAbilityFunction() UNBUILT

// Moments at which chips start. The active ones wait for the player.
inline void SearchAbilityFunctionBattleStart() UNBUILT
inline void SearchAbilityFunctionHit(Definition::AttackType, BattleUtility::AttackerParam&) UNBUILT
inline void SearchAbilityFunctionDamageBefore() UNBUILT
inline void SearchAbilityFunctionDamageAfter() UNBUILT
inline void SearchAbilityFunctionPhotonArts() UNBUILT
inline void SearchAbilityFunctionTechnic() UNBUILT
inline void SearchAbilityFunctionMag() UNBUILT
inline void SearchAbilityFunctionQTESuccess() UNBUILT
inline void SearchAbilityFunctionQTEFailure() UNBUILT
inline void SearchAbilityFunctionDown() UNBUILT
inline void SearchAbilityFunctionDie() UNBUILT
inline void SearchAbilityFunctionDieHP() UNBUILT
inline void SearchAbilityFunctionDefeat() UNBUILT
inline void SearchAbilityFunctionBattleEnd() UNBUILT
inline void SearchAbilityFunctionActive(ChipSlot) UNBUILT
inline void SearchAbilityFunctionAvoid() UNBUILT

// One chip
inline void StartAbilityFunction(ChipSlot) UNBUILT
inline bool IsAbilityFunctionState(ChipSlot) UNBUILT_RETURN(true);
inline bool IsAbilityCoolTime(ChipSlot) UNBUILT_RETURN(false);
inline bool IsChipActivated(ChipSlot) UNBUILT_RETURN(false);
inline bool IsActiveChipActivated(ChipSlot) UNBUILT_RETURN(false);
inline bool IsSupportChipActivated(ChipSlot) UNBUILT_RETURN(false);
inline bool IsSupportChip(ChipSlot) UNBUILT_RETURN(false);
inline bool IsExclusion(ChipSlot) UNBUILT_RETURN(false);
inline Definition::AttackInfo GetActiveChipAttackInfo(ChipSlot) UNBUILT_RETURN({});
inline void GetPalletAbilityCostCP(float& /*cp*/, ChipSlot) UNBUILT
inline void GetStoreSkillReduceCP(float& /*cp*/) UNBUILT
inline void ActiveChipRemainTime(ChipSlot, float /*seconds*/) UNBUILT
inline bool ActiveChipSealed(ChipSlot, float /*seconds*/, Definition::FunctionParamTypeID) UNBUILT_RETURN(false);
inline void ResetChipSealed(ChipSlot) UNBUILT
inline void ResetChipSealedAll() UNBUILT
inline float GetConsumeCP(ChipSlot) UNBUILT_RETURN(1);
inline float GetNcreaseCP(ChipSlot) UNBUILT_RETURN(1);
inline bool IsReductHp(ChipSlot, Definition::FunctionID, float /*ratio*/, bool /*isLess*/) UNBUILT_RETURN(false);
inline bool IsDamageCutMotionPossession(ChipSlot) UNBUILT_RETURN(false);

// Attacks of the player's side
inline void TapAttackParamUp(const Definition::AttackInfo&, bool /*firstHitAttack*/, bool /*justAttack*/,
                             bool /*isFriend*/, BattleUtility::AttackerParam&) UNBUILT
inline void SetPATEDamageUp(const Definition::AttackInfo&, ChipSlot) UNBUILT
inline void SetChipUseDamageUp(const Definition::AttackInfo&, ChipSlot) UNBUILT
inline void SetPATEChipIndex(const Definition::AttackInfo&, ChipSlot) UNBUILT
inline void SetWeakPointAttack(const BattleUtility::RecieverParam&, BattleUtility::AttackerParam&,
                               bool /*isFriend*/) UNBUILT
inline void SetAttackEnemyRace(const std::string& /*race*/) UNBUILT
inline void SetDistanceParameterVariation(bool /*isFriend*/) UNBUILT
inline void ActionCounterParamUp() UNBUILT
inline float GetCriticalAdditiveRatio(bool /*isFriend*/) UNBUILT_RETURN(0);
inline float GetJustAttackUpRatio(bool /*isFriend*/) UNBUILT_RETURN(1);
inline bool IsAlwaysJA() UNBUILT_RETURN(false);
inline float GetStrengtheningRatio(ChipSlot, Actor::ID) UNBUILT_RETURN(1);
inline float GetStrengtheningRatioA(Actor::ID) UNBUILT_RETURN(1);
inline float GetStrengtheningRatioB(Actor::ID) UNBUILT_RETURN(1);
inline float GetAdditionPATEPowerRatio(const std::string& /*race*/) UNBUILT_RETURN(0);
inline float GetBasePowerRatio() UNBUILT_RETURN(1);
inline float GetMotionSpeedRatio(bool /*isFriend*/, bool /*isCombo*/) UNBUILT_RETURN(1);
inline void CalcDamageRatio(BattleUtility::AttackerParam&, int64_t& /*damage*/, const std::string& /*race*/,
                            EnemyActBase*, const BattleUtility::RecieverParam&, bool /*isGhost*/) UNBUILT
inline int64_t CalcAddDamageRate(int64_t /*damage*/, BattleUtility::AttackerParam&, const std::string& /*race*/,
                                 bool /*isGhost*/) UNBUILT_RETURN(0);
inline void SaveDamageInfo(int64_t /*damage*/, int /*enemyIndex*/, EnemyActBase*) UNBUILT
inline void SaveAttackDamage(int64_t /*damage*/, bool /*justAttack*/, Definition::AttackType) UNBUILT
inline void DefeatRecover() UNBUILT
inline void GetWeaponAbnormalId(int& /*id*/, float& /*percentage*/, Definition::AttackType) UNBUILT
inline void GetAbnormalProbability(BattleUtility::eAttributeState, float /*base*/, float& /*percentage*/) UNBUILT

// Chips that attack by themselves
inline void StartDamageBom(EnemyActBase*, ChipSlot) UNBUILT
inline void StartAbnormalBom(EnemyActBase*, ChipSlot) UNBUILT
inline void StartPlumkinCannon(EnemyActBase*, ChipSlot) UNBUILT
inline int GetDamageBomAbnormalId() UNBUILT_RETURN(-1);
inline void ResetDamageBomAbnormalId() UNBUILT
inline ChipSlot GetCausingChipSlot(bool& /*isCausing*/) UNBUILT_RETURN(ChipSlot::None);
inline void ResetCausingChipSlot() UNBUILT

// Attacks against the player
inline void SetDamageEnemyRace(const std::string& /*race*/) UNBUILT
inline void CalcDamageCutRate(int64_t& /*damage*/, const BattleUtility::AtkEnemyInfo&) UNBUILT
inline void CalcDamageIncreasesRatio(int64_t& /*damage*/) UNBUILT
inline void CalcLimitedSBattleDamageCutRatio(int64_t& /*damage*/) UNBUILT
inline void SetSBattleDamageCutTime(float /*seconds*/) UNBUILT
inline bool IsStoreSkillPreventDamage() UNBUILT_RETURN(false);
inline int GetShieldHP() UNBUILT_RETURN(0);
inline bool SubShield(int64_t& /*damage*/, int64_t& /*battleDamage*/) UNBUILT_RETURN(false);
inline void NotDie() UNBUILT
inline void RecoveryAfterDamage() UNBUILT
inline bool IsDownInvalidity() UNBUILT_RETURN(false);
inline bool IsSlopeInvalidity() UNBUILT_RETURN(false);
inline bool IsStepDefenseAbnormal() UNBUILT_RETURN(false);
inline bool IsStepDefenseInvincibleTimeExtension() UNBUILT_RETURN(false);
inline void GetAbnormalInvalidProbability(BattleUtility::eAttributeState, float& /*percentage*/) UNBUILT
inline void GetAbnormalInvalidProbability(float& /*percentage*/) UNBUILT
inline float GetAvoidanceRatio() UNBUILT_RETURN(0);
inline void SaveAvoidInfo(int /*enemyIndex*/) UNBUILT
inline void CreateAvoidanceEffect() UNBUILT

// HP and CP
inline void GetRecoveryIntervalCP(float& /*recoveryIntervalCP*/) UNBUILT
inline void GetCPRecoveryUpRatio(int& /*cp*/) UNBUILT
inline void GetCPRecoveryUpValue(int& /*cp*/) UNBUILT
inline bool IsCPRecoveryUpValue() UNBUILT_RETURN(false);
inline void BoostCP(int& /*cp*/) UNBUILT
inline float GetStoreSkillCPRecoverySpeedUpRatio() UNBUILT_RETURN(1);
inline bool IsFunctionRecoverHP() UNBUILT_RETURN(false);
inline void NotifyRecoverHP() UNBUILT
inline void LinkSkillRecover_Avoid() UNBUILT
inline bool IsStoreSkillScoreBoost() UNBUILT_RETURN(false);
inline void NotifyFriendsUseChip() UNBUILT

// Link skills of photon arts and techniques
inline void StartPATELinkSkillInvincible(ChipSlot) UNBUILT
inline void StartPATELinkSkillDamageCut(ChipSlot) UNBUILT
inline void ResetPATELinkSkillDamageCut() UNBUILT
inline void StartPATELinkSkillHyperArmor(ChipSlot) UNBUILT
inline void StartPATELinkSkill_SpAtkGrantAfter_ParameterUp(ChipSlot, Definition::FunctionParamTypeID) UNBUILT

// Effects
inline void SetAbilityParticleEffect(Definition::TergetID, ChipEffectRegister::Event) UNBUILT
inline void KillAbilityParticleEffect() UNBUILT

}  // namespace ChipFunction
