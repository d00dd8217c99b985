#pragma once
#include "state/quest_fighter.hpp"
#include "status/ghost_settings.hpp"
#include "status/tower_quest_bonus_panel_effect.hpp"

// What the player can do in the quest under way. The figures of the character, its equipment and its chips are added up
// when the quest starts.
class GlobalQuestPlayer : public QuestFighter, public AttributeLimits {
 public:
  void StartSetting(bool addsFriendChip, bool isTowerQuest);
  void ContinueSetting();           // back in the field, after each battle
  void RecalcPlayerStatus();        // the equipment has changed, but for status and resistances
  void RecalcPlayerWeaponStatus();  // only the weapon's part

  Parameter::Player::Resist Resist;
  Parameter::Player::Attribute SavedAttribute;  // before the chips of the battle change it
  int CPMaxValueOriginal = 100;                 // the character's own; the gauge shows the rest apart

  // The sum of the elements before the limit, and the companions' part of the limit.
  Parameter::Player::Attribute AttributeSum, AttributeMaxGearmaidReleaseEffect;

  // HP. Chips and purchases raise the maximum.
  int GetCurrentHP() const { return PointCurrent.HP; }
  int GetMaximumHP() const;
  void SetHPLimit(int hp);  // within what is possible, like all the next ones
  void AddHPLimit(int hp) { SetHPLimit(PointCurrent.HP + hp); }
  void SetChipBonusMaximumHPLimit(int hp) { chipBonusMaximum_.HP = hp; }
  void AddChipBonusMaximumHPLimit(int hp) { chipBonusMaximum_.HP += hp; }
  void AddStoreSkillBonusHPMax(int hp) { storeSkillBonusHP_ += hp; }
  int GetCurrentShieldHP() const { return shield_; }
  void SetShieldHPLimit(int hp);
  void AddShieldHPLimit(int hp) { SetShieldHPLimit(shield_ + hp); }

  // CP. Chips add a reserve beyond the normal maximum.
  int GetCurrentCP() const { return PointCurrent.CP + chipBonusCP_; }
  int GetMaximumCP() const { return GetPointMaximumCP() + chipBonusMaximum_.CP; }
  void SetCPLimit(int cp);
  void AddCPLimit(int cp) { SetCPLimit(GetCurrentCP() + cp); }
  void SetChipBonusMaximumCPLimit(int cp);

  GameCalc::TowerQuestBonusPanelEffect BonusPanelEffect;

  // Factors that the way through the field earns. After a revival for money others count, as long as the player lives.
  Parameter::Player::Pse Pse;
  const Parameter::Player::Pse& GetPSE() const { return isActivePSEBoost_ ? boostedPse_ : Pse; }
  void ActivatePSEBoost(BattleUtility::AttackerParam& attacker, BattleUtility::RecieverParam& reciever);
  void DeactivatePSEBoost(BattleUtility::AttackerParam& attacker, BattleUtility::RecieverParam& reciever);

  // The gauge of the ghost partner
  static constexpr float GhostMaterializeGaugeMaximumPoint = 100;
  bool IsEnableChargeGhostMaterializeGauge = false;
  Contents::Ghost::GhostMaterializeTriggerID GhostMaterializeTriggerID =
      Contents::Ghost::GhostMaterializeTriggerID::None;
  float GetGhostMaterializeGaugePoint() const { return ghostGauge_; }
  bool IsGhostMaterializeGaugeFull() const { return ghostGauge_ >= GhostMaterializeGaugeMaximumPoint; }
  void SetGhostMaterializeGaugePoint(float point);
  void AddGhostMaterializeGaugePoint(float point);  // only while it may be charged, like the next ones
  void AddGhostGaugePoint_StartUpSupportChip();
  void AddGhostGaugePoint_StartUpActiveChip();
  void AddGetGhostGaugePoint_UseResurrectionItem();
  void AddGhostGaugePoint_PlayerSpAttack(const Definition::AttackInfo& attack);

  // For the calculation of damage. In a tower the first also raises the elements.
  BattleUtility::AttackerParam MakeAttackerParam();
  BattleUtility::RecieverParam MakeRecieverParam() const;

 private:
  struct Bonus;
  Bonus SettingEquipment(bool addsFriendChip);
  void SettingPoint();
  void SettingAttribute();
  int GetPointMaximumCP() const;

  Parameter::Player::Point chipBonusMaximum_;
  int chipBonusCP_ = 0, storeSkillBonusHP_ = 0, shield_ = 0;
  int startCP_ = 0;  // at the start of each battle
  Parameter::Player::Pse boostedPse_;
  bool isActivePSEBoost_ = false;
  float ghostGauge_ = 0;
};
