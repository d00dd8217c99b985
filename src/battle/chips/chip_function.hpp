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
void StartChipControl(BattleManager&);
void SetBattleAudio(BattleAudioSpeaker&);
bool IsInit();
void EnableStartEffect();
void DisableStartEffect();
inline void SetSkillMagnification(bool) UNBUILT
void UpdateAbilityFunction();

// Moments at which chips start. The active ones wait for the player.
void SearchAbilityFunctionHit(Definition::AttackType, BattleUtility::AttackerParam&);
void SearchAbilityFunctionDamageBefore();
void SearchAbilityFunctionDamageAfter();
void SearchAbilityFunctionPhotonArts();
void SearchAbilityFunctionTechnic();
void SearchAbilityFunctionMag();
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
inline Definition::AttackInfo GetActiveChipAttackInfo(ChipSlot) UNBUILT_RETURN({});
void GetPalletAbilityCostCP(float& cp, ChipSlot);
void GetStoreSkillReduceCP(float& cp);
void ActiveChipRemainTime(ChipSlot, float seconds);
bool ActiveChipSealed(ChipSlot, float seconds, Definition::FunctionParamTypeID);
void ResetChipSealed(ChipSlot);
void ResetChipSealedAll();
float GetConsumeCP(ChipSlot);
inline float GetNcreaseCP(ChipSlot) UNBUILT_RETURN(1);

// Attacks of the player's side
inline void TapAttackParamUp(const Definition::AttackInfo&, bool /*firstHitAttack*/, bool /*justAttack*/,
                             bool /*isFriend*/, BattleUtility::AttackerParam&) UNBUILT
inline void SetPATEDamageUp(const Definition::AttackInfo&, ChipSlot) UNBUILT
inline void SetChipUseDamageUp(const Definition::AttackInfo&, ChipSlot) UNBUILT
inline void SetPATEChipIndex(const Definition::AttackInfo&, ChipSlot) UNBUILT
inline void SetWeakPointAttack(const BattleUtility::RecieverParam&, BattleUtility::AttackerParam&,
                               bool /*isFriend*/) UNBUILT
void SetAttackEnemyRace(const std::string& race);
inline void SetDistanceParameterVariation(bool /*isFriend*/) UNBUILT
inline void ActionCounterParamUp() UNBUILT
float GetCriticalAdditiveRatio(bool isFriend);
float GetJustAttackUpRatio(bool isFriend);
bool IsAlwaysJA();
inline float GetStrengtheningRatio(ChipSlot, Actor::ID) UNBUILT_RETURN(1);
inline float GetStrengtheningRatioA(Actor::ID) UNBUILT_RETURN(1);
inline float GetStrengtheningRatioB(Actor::ID) UNBUILT_RETURN(1);
inline float GetAdditionPATEPowerRatio(const std::string& /*race*/) UNBUILT_RETURN(0);
float GetBasePowerRatio();
float GetMotionSpeedRatio(bool isFriend, bool isCombo);
void CalcDamageRatio(BattleUtility::AttackerParam&, int64_t& damage, const std::string& race, EnemyActBase*,
                     const BattleUtility::RecieverParam&, bool isGhost);
int64_t CalcAddDamageRate(int64_t damage, BattleUtility::AttackerParam&, const std::string& race, bool isGhost);
void SaveDamageInfo(int64_t damage, int enemyIndex, EnemyActBase*);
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
void SetDamageEnemyRace(const std::string& race);
void CalcDamageCutRate(int64_t& damage, const BattleUtility::AtkEnemyInfo&);
void CalcDamageIncreasesRatio(int64_t& damage);
inline void CalcLimitedSBattleDamageCutRatio(int64_t& /*damage*/) UNBUILT
inline void SetSBattleDamageCutTime(float /*seconds*/) UNBUILT
bool IsStoreSkillPreventDamage();
int GetShieldHP();
bool SubShield(int64_t& damage, int64_t& battleDamage);
void NotDie();
inline void RecoveryAfterDamage() UNBUILT
bool IsDownInvalidity();
bool IsSlopeInvalidity();
inline bool IsStepDefenseAbnormal() UNBUILT_RETURN(false);
inline bool IsStepDefenseInvincibleTimeExtension() UNBUILT_RETURN(false);
inline void GetAbnormalInvalidProbability(BattleUtility::eAttributeState, float& /*percentage*/) UNBUILT
inline void GetAbnormalInvalidProbability(float& /*percentage*/) UNBUILT
float GetAvoidanceRatio();
inline void SaveAvoidInfo(int /*enemyIndex*/) UNBUILT
void CreateAvoidanceEffect();

// HP and CP
void GetRecoveryIntervalCP(float& recoveryIntervalCP);
void GetCPRecoveryUpRatio(int& cp);
inline void GetCPRecoveryUpValue(int& /*cp*/) UNBUILT
inline bool IsCPRecoveryUpValue() UNBUILT_RETURN(false);
inline void BoostCP(int& /*cp*/) UNBUILT
bool IsFunctionRecoverHP();
inline void NotifyRecoverHP() UNBUILT
void LinkSkillRecover_Avoid();
bool IsStoreSkillScoreBoost();
void BuyStoreSkill(int commodityID);  // in the shop of a survival battle
inline void NotifyFriendsUseChip() UNBUILT

// What child chips do for a photon art or technique: from its start on, and after it
void StartPATELinkSkills(ChipSlot);
void EndPATELinkSkills(ChipSlot);

// Effects
void SetAbilityParticleEffect(Definition::TergetID, ChipEffectRegister::Event);
inline void KillAbilityParticleEffect() UNBUILT

}  // namespace ChipFunction
