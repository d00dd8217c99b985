/*
 * Adds up the character, its equipment and its chips at the start of a quest and keeps HP, CP,
 * shield, elements and the ghost gauge within their limits from then on. StartSetting builds
 * everything, and ContinueSetting and the recalculations renew only parts of it. All three go
 * through SettingPoint and SettingAttribute, which drop what a battle has changed. The damage
 * calculation gets its input from the two Make methods, and the boost methods later alter those
 * same parameter objects.
 */
#include "state/global_quest_player.hpp"

#include "base/change.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "definitions/macro.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/palette_effects.hpp"

using Definition::BuffID;
using Typedefine::Macro::MINMAX;
using Elements = Parameter::Player::Attribute;
namespace GhostSetting = Contents::Ghost::BaseSettingAccessor;

namespace {

float PseRatio(const char* assign) {
  auto row = Contents::Regulation::Database::GetInformation_PSERatioParameter(assign);
  // A missing row gives the neutral factor 1.
  return row ? row->Param4 : 1;
}

}  // namespace

// What the equipment adds to the figures of the character.
struct GlobalQuestPlayer::Bonus {
  int maximumHP = 0, maximumCP = 0;
  Parameter::Player::Status status;
  Parameter::Player::Resist resist;
};

// Stores at once what may be renewed in the middle of a quest, and returns the rest, which only
// StartSetting applies.
GlobalQuestPlayer::Bonus GlobalQuestPlayer::SettingEquipment(bool addsFriendChip) {
  const GameCalc::PaletteEffects effects(addsFriendChip);
  weapon_ = effects.equipment.Weapon;
  statusEquipment_ = effects.equipment.Status;
  startCP_ = effects.CP();
  AttributeMaxGearmaidReleaseEffect = effects.companions.AddMaxElement;
  // The companions' share is part of the limit here and is also kept by itself in the line above.
  AttributeMaxValue = GameCalc::AttributeMaxValue(effects.MaxAttribute() + effects.companions.AddMaxElement +
                                                  effects.childChips.chipEffectAttribute);
  AttributeSum = effects.Attribute();
  return {.maximumHP = effects.HP(),
          .maximumCP = effects.companions.AddMaxPoint.CP + effects.equipment.AddCP + effects.awakening.InitialMaxCPUp,
          .status = effects.Status(),
          .resist = effects.equipment.Resist};
}

void GlobalQuestPlayer::StartSetting(bool addsFriendChip, bool isTowerQuest) {
  BattleUtility::m_bIsEnableTowerQuest = isTowerQuest;
  // Has to be emptied before SettingPoint, because the maximum HP includes what the panels add.
  BonusPanelEffect = {};
  const Bonus bonus = SettingEquipment(addsFriendChip);
  PointMaximum = Global::player->PointMaximum;
  // Taken before the bonus is added, so that it stays the character's own value.
  CPMaxValueOriginal = PointMaximum.CP;
  PointMaximum.HP += bonus.maximumHP;
  PointMaximum.CP += bonus.maximumCP;
  // Fills up HP. SettingPoint then lowers CP to the starting amount.
  PointCurrent = PointMaximum;
  SettingPoint();
  Status = Global::player->Status + bonus.status;
  Resist = bonus.resist;
  SettingAttribute();

  Pse = {1, 1, 1};
  isActivePSEBoost_ = false;
  boostedPse_ = {PseRatio("PSE_ATTACK_UP"), PseRatio("PSE_DEFENSE_UP"), PseRatio("PSE_CP_REGENERATION_UP")};
  SetGhostMaterializeGaugePoint(GhostSetting::GetGhostGaugePointStartPoint());
  GhostMaterializeTriggerID = GhostSetting::GetGhostMaterializeTriggerID();
  IsEnableChargeGhostMaterializeGauge = false;
}

void GlobalQuestPlayer::ContinueSetting() {
  // HP carries over from the last battle but is limited anew. With a maximum of 1000 and 200 more
  // from chips, 1150 HP become 1000 once the chips' part is gone.
  SettingPoint();
  SettingAttribute();
  isActivePSEBoost_ = false;
}

void GlobalQuestPlayer::RecalcPlayerStatus() {
  // Comes first, since the next two calls read the starting CP, the sum of the elements and their
  // limit from it. The returned bonus is dropped, so the maximum HP and CP stay as they were too.
  SettingEquipment(false);
  SettingPoint();
  SettingAttribute();
}

void GlobalQuestPlayer::RecalcPlayerWeaponStatus() {
  const auto& player = *Global::player;
  auto weapon = Global::item->Weapon(player.Equipment->PaletteIndex);
  // Emptied first, so that a palette without a weapon leaves no figures of the former one.
  weapon_ = {};
  if (weapon)
    weapon_ = GameCalc::MasteryLevelWeapon(*weapon, player.Amass.Level, GameCalc::WeaponBoost(weapon).isActive);
}

// What chips have changed in a battle ends with it.
void GlobalQuestPlayer::SettingPoint() {
  PointCurrent.CP = std::min(startCP_, PointMaximum.CP);
  chipBonusMaximum_ = {};
  chipBonusCP_ = storeSkillBonusHP_ = shield_ = 0;
  // Has to come last: GetMaximumHP counts the bonuses that were cleared just above.
  SetHPLimit(PointCurrent.HP);
}

void GlobalQuestPlayer::SettingAttribute() {
  // Starts again from the uncapped sum, so changes from the last battle don't pile up. A sum of 60
  // under a limit of 50 gives 50.
  Attribute = SavedAttribute = Elements::Min(AttributeSum, AttributeMaxValue.Values());
  AttributeMaxValueAdd = {};
}

int GlobalQuestPlayer::GetMaximumHP() const {
  // The panels' part is reckoned from PointMaximum.HP alone, so the chips' and purchased HP don't
  // increase it.
  return PointMaximum.HP + chipBonusMaximum_.HP + BonusPanelEffect.AddMaxHP(PointMaximum.HP) + storeSkillBonusHP_;
}
void GlobalQuestPlayer::SetHPLimit(int hp) { PointCurrent.HP = MINMAX(hp, 0, GetMaximumHP()); }
void GlobalQuestPlayer::SetShieldHPLimit(int hp) { shield_ = MINMAX(hp, 0, GetMaximumHP()); }

int GlobalQuestPlayer::GetPointMaximumCP() const {
  return PointMaximum.CP + BonusPanelEffect.AddMaxCP(PointMaximum.CP);
}
void GlobalQuestPlayer::SetCPLimit(int cp) {
  const int maximum = GetPointMaximumCP();
  PointCurrent.CP = MINMAX(cp, 0, maximum);
  // What exceeds the normal maximum goes into the reserve. With a maximum of 100 and room for 30
  // more, 120 is kept as 100 and 20. Taking 25 away then leaves 95 and 0, so the reserve is spent
  // first.
  chipBonusCP_ = chipBonusMaximum_.CP > 0 ? MINMAX(cp - maximum, 0, chipBonusMaximum_.CP) : 0;
}
void GlobalQuestPlayer::SetChipBonusMaximumCPLimit(int cp) {
  // Normal maximum and reserve together can't exceed MaxCPSystem. This sets only the room;
  // SetCPLimit fills it.
  chipBonusMaximum_.CP = MINMAX(cp, 0, Definition::GameSetting::MaxCPSystem - GetPointMaximumCP());
}

void GlobalQuestPlayer::ActivatePSEBoost(BattleUtility::AttackerParam& attacker,
                                         BattleUtility::RecieverParam& reciever) {
  if (!Once(isActivePSEBoost_)) return;
  // Only these two factors belong to the damage parameters. The third one is read through GetPSE.
  attacker.m_PSEAttackRatio = boostedPse_.Strike;
  reciever.m_PSEDamageRatio = boostedPse_.Defense;
}
void GlobalQuestPlayer::DeactivatePSEBoost(BattleUtility::AttackerParam& attacker,
                                           BattleUtility::RecieverParam& reciever) {
  if (!std::exchange(isActivePSEBoost_, false)) return;
  // Pse is read now, so a factor earned during the boost counts from here on.
  attacker.m_PSEAttackRatio = Pse.Strike;
  reciever.m_PSEDamageRatio = Pse.Defense;
}

void GlobalQuestPlayer::SetGhostMaterializeGaugePoint(float point) {
  ghostGauge_ = MINMAX(point, 0.0f, GhostMaterializeGaugeMaximumPoint);
}
void GlobalQuestPlayer::AddGhostMaterializeGaugePoint(float point) {
  // The setter itself ignores this flag, which lets StartSetting put in the opening value while
  // charging is still off.
  if (IsEnableChargeGhostMaterializeGauge) SetGhostMaterializeGaugePoint(ghostGauge_ + point);
}
void GlobalQuestPlayer::AddGhostGaugePoint_StartUpSupportChip() {
  AddGhostMaterializeGaugePoint(GhostSetting::GetGhostGaugeAddPoint_StartUpSupportChip());
}
void GlobalQuestPlayer::AddGhostGaugePoint_StartUpActiveChip() {
  AddGhostMaterializeGaugePoint(GhostSetting::GetGhostGaugeAddPoint_StartUpActiveChip());
}
void GlobalQuestPlayer::AddGetGhostGaugePoint_UseResurrectionItem() {
  AddGhostMaterializeGaugePoint(GhostSetting::GetGhostGaugeAddPoint_UseResurrectionItem());
}
void GlobalQuestPlayer::AddGhostGaugePoint_PlayerSpAttack(const Definition::AttackInfo& attack) {
  AddGhostMaterializeGaugePoint(
      Contents::Ghost::GaugeAccumulateCoeffAccessor::GetGhostGaugeAccumulateCoefficient(attack));
}

BattleUtility::AttackerParam GlobalQuestPlayer::MakeAttackerParam() {
  // The raised elements are stored in the members, not just in the result, and stay until
  // SettingAttribute goes back to the sum. The limit holds here too: 40 with a bonus of 10 under a
  // limit of 45 gives 45.
  if (BattleUtility::m_bIsEnableTowerQuest)
    Attribute = SavedAttribute =
        Elements::Min(Attribute + BonusPanelEffect.AttributeBonus(Attribute), AttributeMaxValue.Values());
  auto attacker = QuestFighter::MakeAttackerParam(Global::item->Weapon(Global::player->Equipment->PaletteIndex));
  attacker.m_AttributeMaxValue = AttributeMaxValue;
  // The plain factor; a boost is written over it by ActivatePSEBoost.
  attacker.m_PSEAttackRatio = Pse.Strike;
  attacker.m_OPRecoveryBonusAttackRatio = Global::player->GetOPRecoveryBonus(BuffID::PowerUP);
  attacker.m_BonusPanelEffectAttackUpRatio = BonusPanelEffect.AttackBonusRatio();
  return attacker;
}

BattleUtility::RecieverParam GlobalQuestPlayer::MakeRecieverParam() const {
  return {.m_Base = {static_cast<float>(Status.Defense), static_cast<float>(Status.Reflexes),
                     static_cast<float>(Status.Mental)},
          .m_AddonResist = {Resist.Strike / 100, Resist.FireArm / 100, Resist.Technic / 100},
          .m_AddonResistAttr = {Resist.Fire / 100, Resist.Ice / 100, Resist.Thunder / 100, Resist.Wind / 100,
                                Resist.Light / 100, Resist.Dark / 100},
          .m_Skill = static_cast<float>(Status.Skill),
          .m_PSEDamageRatio = Pse.Defense,
          .m_OPRecoveryBonusDamageRatio = Global::player->GetOPRecoveryBonus(BuffID::DefenseUP),
          .m_BonusPanelEffectDefenseUpRatio = BonusPanelEffect.DefenseBonusRatio()};
}
