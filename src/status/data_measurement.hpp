#pragma once
#include <algorithm>
#include <array>

#include "base/dictionary.hpp"
#include "definitions/chip_ability.hpp"
#include "model/attribute.hpp"

// Counts what happens in the battles of a quest, for the report with its result.
namespace DataMeasurement {

// What somebody has done who fights on the player's side.
struct ActorAction {
  uint32_t NormalAttackCount = 0, JACount = 0;  // those that hit; just attacks
  uint32_t AvoidActionCount = 0;
  uint32_t skillAvoidCount = 0;  // chips have avoided the hit
  uint32_t DownCount = 0;
  uint32_t TakenDamage = 0, NumOfTimesTakenDamaged = 0;
  uint64_t AttackDamageSummary = 0, AddtionalDamageSummary = 0, CounterDamageSummary = 0, DamageOverTimeSummary = 0;
  uint64_t MaxAttackDamage = 0;  // of a single hit
  uint32_t ConsumCP = 0;
  uint32_t UseActiveChipCount = 0, UseSupportChipCount = 0, UsePATEChipCount = 0, UseBombChipCount = 0;
  std::array<uint32_t, 6> chipInvokeCount{};  // by chip slot
  std::array<uint32_t, 6> abnormalCount{};    // ailments of enemies: burn, freeze, shock, mirage, poison, panic
  std::array<uint64_t, 2> abnormalDamage{};   // by burn and poison

  uint64_t AttackDamage() const {
    return AttackDamageSummary + AddtionalDamageSummary + CounterDamageSummary + DamageOverTimeSummary;
  }
  void AddTakenDamage(uint32_t damage) {
    TakenDamage += damage;
    ++NumOfTimesTakenDamaged;
  }
  void AddConsumCP(int change) { ConsumCP += static_cast<uint32_t>(std::max(-change, 0)); }
  void AddMaxAttackDamage(uint64_t damage) { MaxAttackDamage = std::max(MaxAttackDamage, damage); }
};

struct ActorActionDataMeasurement {
  ActorAction PlayerActionData, FriendActionData, GhostActionData;

  // The report tells of the player alone but for these.
  uint64_t GetAttackTotalDamage() const {
    return PlayerActionData.AttackDamage() + FriendActionData.AttackDamage() + GhostActionData.AttackDamage();
  }
  uint32_t GetNormalAttackActionTotalCount() const {
    return PlayerActionData.NormalAttackCount + FriendActionData.NormalAttackCount + GhostActionData.NormalAttackCount;
  }
  uint64_t GetTotalMaxDamage() const { return PlayerActionData.MaxAttackDamage + GhostActionData.MaxAttackDamage; }
};

// What strengthens the player at the start of a battle. Ratios are factors.
struct BuffDataMeasurement {
  float PseAttackUpRatio = 0, PseDefenseUpRatio = 0, PseCPRecoveryUpRatio = 0, PseFriendAttackUpRatio = 0;
  float OPRecoveryBonusAttackUpRatio = 0, OPRecoveryBonusDefenseUpRatio = 0, OPRecoveryBonusCPRecoveryUpRatio = 0;
  float BonusPanelEffectAttackUpRatio = 0, BonusPanelEffectDefenseUpRatio = 0;
  float BonusPanelEffectCPRecoverySpeedUpRatio = 0;
  int32_t BonusPanelEffectMaxHpUp = 0, BonusPanelEffectMaxCpUp = 0;
  Parameter::Player::Attribute BonusPanelEffectAttributeUpValue;

  void UpdatePseRatio();
  void UpdateOPRecoveryBonusRatio();
  void UpdateBonusPanelEffectRatio();  // in towers

  int GetAttackUpBuffTotalValue(float storeSkillAttackUpRatio) const;  // percent
  int GetAttributeUpBuffTotalValue() const;
};

// What the player has bought in the survival shop.
struct SurvivalDataMeasurement {
  Dictionary<Definition::StoreSkillID, uint32_t> storeSkillPurchaseCountData;

  uint32_t GetStoreSkillPurchaseCount(Definition::StoreSkillID skill) const;
  float CalcStoreAttackUpSkillRatio() const;
  // For an interrupted battle, without what worked only once.
  Dictionary<Definition::StoreSkillID, uint32_t> Copy() const;
};

// The palette with which the player departs.
struct DeckDataMeasurement {
  int PaletteTotalCost = 0, LinkChipTotalCost = 0;
  int64_t EvaluationScore = 0;

  void UpdateChipTotalCost();
  void UpdateChildChipTotalLinkCost();
  void CalcDeckEvaluation();
};

}  // namespace DataMeasurement
