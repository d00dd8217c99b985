#include "state/global_quest_player.hpp"

#include "content/regulation_database.hpp"
#include "definitions/macro.hpp"
#include "framework/app/global.hpp"
#include "state/global_item.hpp"
#include "state/global_player.hpp"
#include "status/chip_ability.hpp"
#include "status/chip_awakening_effect.hpp"
#include "status/gearmaid_boost.hpp"
#include "status/gearmaid_release_effect.hpp"
#include "status/link_skill_effect.hpp"
#include "status/link_slot_bonus_parameter.hpp"

using Definition::BuffID;
using Parameter::Player::Point;
using Typedefine::Macro::MINMAX;
using Elements = Parameter::Player::Attribute;
namespace GhostSetting = Contents::Ghost::BaseSettingAccessor;

namespace {

constexpr int slots = 6;

// What the companion of the weapon adds while its chip is in the palette.
struct Boost {
  bool isActive = false;
  Point point;
  Parameter::Player::Status status;
  Elements attribute;
};
Boost GetBoost() {
  const int palette = Global::player->Equipment->PaletteIndex;
  auto weapon = Global::item->Weapon(palette);
  GameCalc::GearmaidBoost calculation;
  calculation.CalcGearmaidBoost(weapon);
  auto row = calculation.GetGearmaidBoostParameter(palette);
  if (!row) return {};
  auto gain = [](int value) { return std::max(value, 0); };
  Boost boost{.isActive = true,
              .point = {.HP = gain(row->HP), .CP = gain(row->CP)},
              .status = {gain(row->Strike), gain(row->FireArm), gain(row->Technic), gain(row->Skill),
                         gain(row->Defense), gain(row->Reflexes), gain(row->Mental)},
              .attribute = {}};
  if (weapon && weapon->Dynamic.AttributeValue != 0)
    boost.attribute[weapon->Dynamic.Attribute] = static_cast<float>(gain(row->AttributeValue));
  return boost;
}

float PseRatio(const char* assign) {
  auto row = Contents::Regulation::Database::GetInformation_PSERatioParameter(assign);
  return row ? row->Param4 : 1;
}

}  // namespace

// What the equipment adds to the figures of the character.
struct GlobalQuestPlayer::Bonus {
  int maximumHP = 0, maximumCP = 0;
  Parameter::Player::Status status;
  Parameter::Player::Resist resist;
};

GlobalQuestPlayer::Bonus GlobalQuestPlayer::SettingEquipment(bool addsFriendChip) {
  const auto& player = *Global::player;
  const int palette = player.Equipment->PaletteIndex;
  const Boost boost = GetBoost();
  GameCalc::GearmaidReleaseEffect companions;
  companions.CalcAllSlot();
  GameCalc::LinkSlotBonusParameter childChips;
  childChips.CalcAllSlot(palette, addsFriendChip);
  GameCalc::LinkSkillEffect linkSkills;
  linkSkills.CalcAllSlotPlayer(addsFriendChip);
  GameCalc::ChipAwakeningEffect awakening;
  awakening.CalcAllChip(addsFriendChip);
  GameCalc::ChipAbility abilities;
  abilities.CalcAllChip(addsFriendChip);
  GameCalc::Equipment equipment;
  equipment.CalcEquipment(*player.Equipment, palette, player.Amass.Level, player.Avatar.VessaClass, addsFriendChip,
                          boost.isActive);

  Point linkPoint = linkSkills.PlayerPoint;
  Elements linkAttribute;
  for (auto& parent : linkSkills.ParentChipBoostParams) {
    linkPoint.HP += parent.AddMaxHP;
    linkPoint.CP += parent.AddBaseCP;
    linkAttribute += parent.AddAttribute;
  }
  linkAttribute += linkSkills.Attribute;

  weapon_ = equipment.Weapon;
  statusEquipment_ = equipment.Status;
  startCP_ = equipment.Point.CP + childChips.additionCP + linkPoint.CP;

  GameCalc::AttributeMaxValue limits;
  limits.CalcAttributeMaxValue(*player.Equipment);
  AttributeMaxGearmaidReleaseEffect = companions.AddMaxElement;
  AttributeMaxValue =
      GameCalc::AttributeMaxValue(limits.Values() + companions.AddMaxElement + childChips.chipEffectAttribute +
                                  linkSkills.MaxAttribute + awakening.MaxAttributeUp);
  AttributeSum = equipment.Attribute + boost.attribute + companions.AddElement + childChips.additionAttribute +
                 childChips.chipEffectAttribute + linkAttribute + awakening.AttributeUp;
  for (std::size_t slot = 0; slot < slots; ++slot)
    AttributeSum += Elements::Max(awakening.Outputs[slot].BonusAttribute, companions.Outputs[slot].BonusElement);
  AttributeSum += abilities.BonusAttribute;

  return {.maximumHP = equipment.Point.HP + boost.point.HP + companions.AddPoint.HP + childChips.additionHP +
                       linkPoint.HP + awakening.HPAdditionUp,
          .maximumCP = companions.AddMaxPoint.CP + equipment.AddCP + awakening.InitialMaxCPUp,
          .status = equipment.Status + boost.status + linkSkills.PlayerStatus,
          .resist = equipment.Resist};
}

void GlobalQuestPlayer::StartSetting(bool addsFriendChip, bool isTowerQuest) {
  BattleUtility::m_bIsEnableTowerQuest = isTowerQuest;
  BonusPanelEffect = {};
  const Bonus bonus = SettingEquipment(addsFriendChip);
  PointMaximum = Global::player->PointMaximum;
  CPMaxValueOriginal = PointMaximum.CP;
  PointMaximum.HP += bonus.maximumHP;
  PointMaximum.CP += bonus.maximumCP;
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
  SettingPoint();
  SettingAttribute();
  isActivePSEBoost_ = false;
}

void GlobalQuestPlayer::RecalcPlayerStatus() {
  SettingEquipment(false);
  SettingPoint();
  SettingAttribute();
}

void GlobalQuestPlayer::RecalcPlayerWeaponStatus() {
  const auto& player = *Global::player;
  GameCalc::Equipment equipment;
  equipment.CalcEquipmentWeapon(*player.Equipment, player.Equipment->PaletteIndex, player.Amass.Level,
                                player.Avatar.VessaClass, GetBoost().isActive);
  weapon_ = equipment.Weapon;
}

// What chips have changed in a battle ends with it.
void GlobalQuestPlayer::SettingPoint() {
  PointCurrent.CP = std::min(startCP_, PointMaximum.CP);
  chipBonusMaximum_ = {};
  chipBonusCP_ = storeSkillBonusHP_ = shield_ = 0;
  SetHPLimit(PointCurrent.HP);
}

void GlobalQuestPlayer::SettingAttribute() {
  Attribute = SavedAttribute = Elements::Min(AttributeSum, AttributeMaxValue.Values());
  AttributeMaxValueAdd = {};
}

int GlobalQuestPlayer::GetMaximumHP() const {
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
  chipBonusCP_ = chipBonusMaximum_.CP > 0 ? MINMAX(cp - maximum, 0, chipBonusMaximum_.CP) : 0;
}
void GlobalQuestPlayer::SetChipBonusMaximumCPLimit(int cp) {
  chipBonusMaximum_.CP = MINMAX(cp, 0, Definition::GameSetting::MaxCPSystem - GetPointMaximumCP());
}

void GlobalQuestPlayer::ActivatePSEBoost(BattleUtility::AttackerParam& attacker,
                                         BattleUtility::RecieverParam& reciever) {
  if (std::exchange(isActivePSEBoost_, true)) return;
  attacker.m_PSEAttackRatio = boostedPse_.Strike;
  reciever.m_PSEDamageRatio = boostedPse_.Defense;
}
void GlobalQuestPlayer::DeactivatePSEBoost(BattleUtility::AttackerParam& attacker,
                                           BattleUtility::RecieverParam& reciever) {
  if (!std::exchange(isActivePSEBoost_, false)) return;
  attacker.m_PSEAttackRatio = Pse.Strike;
  reciever.m_PSEDamageRatio = Pse.Defense;
}

void GlobalQuestPlayer::SetGhostMaterializeGaugePoint(float point) {
  ghostGauge_ = MINMAX(point, 0.0f, GhostMaterializeGaugeMaximumPoint);
}
void GlobalQuestPlayer::AddGhostMaterializeGaugePoint(float point) {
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
  if (BattleUtility::m_bIsEnableTowerQuest)
    Attribute = SavedAttribute =
        Elements::Min(Attribute + BonusPanelEffect.AttributeBonus(Attribute), AttributeMaxValue.Values());
  auto attacker = QuestFighter::MakeAttackerParam(*Global::player->Equipment, false);
  attacker.m_AttributeMaxValue = AttributeMaxValue;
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
