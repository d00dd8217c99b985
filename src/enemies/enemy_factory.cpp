/*
 * Builds the enemies of a battle from the quest, the database and the ordered models.
 * MakeCommonSetting collects what holds for the whole battle and MakeIndividualSetting what holds
 * for one enemy; Create then joins both into an EnemyAct on its scene object. The settings and
 * Create read Global::quest, so it must be set beforehand, and for a raid its boss information
 * must still be there when Create runs.
 */
#include "enemies/enemy_factory.hpp"

#include <array>
#include <cmath>

#include "base/number.hpp"
#include "battle/battle_manager.hpp"
#include "battle/effects/render_info.hpp"
#include "content/regulation_database.hpp"
#include "definitions/calc.hpp"
#include "definitions/global.hpp"
#include "definitions/system_error.hpp"
#include "enemies/enemy_maker.hpp"
#include "enemies/enemy_script.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_object_factory.hpp"
#include "state/global_quest.hpp"

namespace {
// Around the middle, on the far side from the player.
constexpr std::array<Vec3, 18> Places{{{-3, 0, 10},
                                       {3, 0, 10},
                                       {0, 0, 13},
                                       {0, 0, 7},
                                       {7, 0, 10},
                                       {-7, 0, 10},
                                       {-11, 0, 10},
                                       {11, 0, 10},
                                       {-5, 0, 13},
                                       {5, 0, 13},
                                       {-9, 0, 13},
                                       {9, 0, 13},
                                       {-13, 0, 13},
                                       {13, 0, 13},
                                       {-8, 0, 7},
                                       {8, 0, 7},
                                       {-12, 0, 7},
                                       {12, 0, 7}}};

// Amounts become plain flags: anything above 0 counts as resistance, however small. The values are
// matched by position, so their order has to follow the fields of ResistParameter. Ailments go
// through the same six fields as the elements.
EnemyData::ResistParameter ResistOf(const Parameter::TowerQuest::BlockSummary& block) {
  const auto elements = [](const Parameter::TowerQuest::ResistAttribute& resist) {
    return std::array{resist.Fire > 0, resist.Ice > 0,   resist.Thunder > 0,
                      resist.Wind > 0, resist.Light > 0, resist.Dark > 0};
  };
  const auto& type = block.ResistAttackType;
  const auto& ailment = block.ResistAbnormalStatus;
  return {elements(block.ResistAttribute),
          {type.Strike > 0, type.FireArm > 0, type.Technic > 0, type.ChipPhotonArts > 0, type.ChipTechnic > 0},
          elements(ailment)};
}

// The machine that some of them wear.
void Attach(SceneObject& enemy, uint32_t serverID) {
  auto setting = Contents::Regulation::Database::GetInformation_EnemyAttachmentSetting(serverID);
  // No row or model 0 means that this enemy wears nothing.
  if (!setting || setting->ModelID == 0) return;
  SceneObject* machine = Global::objectFactory->enemyAttachmentContainer.Create(setting->ModelID);
  SceneObject* node = enemy.FindBelow(setting->NodeName);
  // Without the named node the machine hangs on the enemy itself, or rather on its first direct
  // child with "MeshRoot" in its name, if there is one. The test for node == &enemy both limits
  // the search to this case and ends it at the first match.
  if (!node) node = &enemy;
  for (auto& child : enemy.Children())
    if (node == &enemy && child->name.find("MeshRoot") != std::string::npos) node = child.get();
  machine->Parent(node);
  // Local figures count from the parent, so they are set once the node is the parent.
  machine->localPosition = {setting->Tx, setting->Ty, setting->Tz};
  machine->localRotation = Quat::Euler({setting->Rx, setting->Ry, setting->Rz});
  machine->localScale = Vec3{1, 1, 1} * setting->ModelScaleRatio;
  if (auto* look = enemy.Get<RenderInfo>()) look->Add(*machine);
  // A machine without an antenna node takes that name itself, so a search for the name still has
  // something to find.
  if (!machine->FindBelow(EnemyScript::AntennaNode)) machine->name = EnemyScript::AntennaNode;
}
}  // namespace

EnemyFactory::CommonSetting EnemyFactory::MakeCommonSetting(bool isTutorial) {
  const GlobalQuest& quest = *Global::quest;
  CommonSetting common;
  common.mapStageType = quest.GetMapStageType();
  // The boss's level is asked for only if there is an encounter and it is a boss battle; no
  // encounter counts as an ordinary one.
  common.level = quest.GetEnemyLevel(quest.Encount && quest.Encount->IsBossBattle);
  common.IsTutorial = isTutorial;
  // Map stage and level come from the quest even here, so the tutorial needs one too. All that
  // follows keeps its defaults.
  if (isTutorial) return common;

  common.IsTower = quest.IsEternalTower();
  common.IsUraTower = quest.IsEternalTower(GlobalQuest::EternalTowerType::Ura);
  // True only if the boss information exists, so code behind this flag may use it without a check.
  // A raid battle without it is neither a raid nor a normal boss here.
  common.IsRaid = quest.IsRaidBossBattle && quest.RaidBossInformation;
  common.IsNormalBoss = !quest.IsRaidBossBattle && quest.IsBossBattle;
  common.IsStoryBoss = quest.IsEncountMovie_StoryBoss();
  common.IsSurvival = quest.IsSurvivalBattle();
  auto& parameter = common.enemyQuestParameter;
  // Outside the tower, or without a block, the resistances and the HP coefficient keep their
  // defaults.
  if (auto block = common.IsTower ? quest.GetCurrentBlockSummary() : nullptr) {
    parameter.Resist = ResistOf(*block);
    parameter.EnemyHpCoefficient = block->EnemyHpCoefficient;
    // Only in this tower does the HP coefficient raise the super armor as well.
    if (common.IsUraTower)
      parameter.EnemySuperArmorMultiple = Calc::ToHalfAdjust(static_cast<double>(block->EnemyHpCoefficient), 2);
    if (quest.Encount)
      common.TowerQuestBossBattleHP = quest.GetTowerQuestBossBattleHP(quest.Encount->EncountEnemyPartyID);
  }
  if (common.IsRaid) {
    parameter.EnemySuperArmorMultiple = quest.RaidBossInformation->HPMultiple;
    common.IsEncountMovie_RaidBoss = quest.IsEncountMovie_RaidBoss();
    common.IsImmortal = quest.UrgentType == Definition::UrgentType::DPS;
  }
  return common;
}

// Places repeat after 18, so 18 begins at {-3, 0, 10} like 0. The cast comes first, so that even a
// negative number lands inside the table.
Vec3 EnemyFactory::GetStartPosition(int place) { return Places[static_cast<std::size_t>(place) % Places.size()]; }

EnemyFactory::IndividualSetting EnemyFactory::MakeIndividualSetting(const CommonSetting& common, int place,
                                                                    ResourceWareHouse::OrderTicket ticket,
                                                                    const Parameter::Enemy::Information& enemy) {
  IndividualSetting setting;
  setting.orderTicket = std::move(ticket);
  setting.setting = enemy;
  // EnemyIDOrigin serves for the name, the attachment, the quest's targets and the way of
  // disappearing; EnemyID for the start distance, the script and the camera. The two must not be
  // swapped.
  setting.name = EnemySerializer::Encount::GetEnemyName(enemy.EnemyIDOrigin);
  setting.StartPosition = GetStartPosition(place);
  const float offset = Contents::Regulation::Database::GetInformation_EnemyBattlePositionSetup(enemy.EnemyID);
  // An offset of practically 0 means that there is none, and StartDistance stays empty. Otherwise
  // 2.5 gives 7.5 and -3 gives 13.
  if (std::abs(offset) >= 0.0001f) setting.StartDistance = 10 - offset;
  // In other battles both flags stay false, so Create won't turn on respawning there.
  if (common.IsNormalBoss) {
    setting.isSubjugation = Global::quest->IsSubjugationTargetEnemy(enemy.EnemyIDOrigin);
    setting.isRespawn = Global::quest->IsRespawnTargetEnemy(enemy.EnemyIDOrigin);
  }
  return setting;
}

EnemyAct* EnemyFactory::Create(const CommonSetting& common, const IndividualSetting& individual, BattleManager& battle,
                               const EnemyUtility::CorrectionParameter* correction) {
  const auto& info = individual.setting;
  SceneObject* object = Global::resourceDB->Receipt(individual.orderTicket);
  // Nothing has been made yet, so there is nothing to clean up.
  if (!object) return nullptr;
  object->name = ToText(info.EnemyID);
  Attach(*object, info.EnemyIDOrigin);
  EnemyAct* enemy = EnemyMaker::AddEnemyActionComponent(*object, info.EnemyID, info.Form, common.IsTutorial);
  SystemError::IsCheck(enemy, SystemErrorCode::CODE_0209, "No script for enemy " + ToText(info.EnemyID), true);
  // The correction counts only in survival; elsewhere it is dropped even if the caller passes one.
  // On failure the object is destroyed, so no model without a working script stays in the scene.
  if (!enemy || !enemy->SetInitParameter(common, individual, common.IsSurvival ? correction : nullptr)) {
    object->Destroy();
    return nullptr;
  }
  // Init runs only after SetInitParameter has succeeded. The HP from a raid or the tower is set
  // further down, after both.
  enemy->Init();
  // Only the address is kept, so the battle must outlive the enemy.
  enemy->m_BattleManager = &battle;
  enemy->BattleCameraType = EnemyMaker::GetBattleCameraType(info.EnemyID, info.Form);
  enemy->BattleCameraFixationTime = EnemyMaker::GetBattleCameraFixationTime(info.EnemyID, info.Form);
  if (EnemyMaker::IsDisappearLocked(info.EnemyIDOrigin))
    enemy->disappearState.type = EnemyUtility::DisappearState::Type::Direction;
  enemy->IsSubjugationTargetEnemy = individual.isSubjugation;
  if (individual.isRespawn) enemy->EnableRespawn();
  enemy->IsBossOnTheStory = common.IsStoryBoss;
  if (common.IsRaid) {
    const auto& boss = *Global::quest->RaidBossInformation;
    // Maximum and current HP are passed separately, so a boss that has already lost some starts
    // with what it has left.
    enemy->InitHP(boss.MaxHp, boss.CurrentHp);
    enemy->HP().SlipDamageValue = boss.RepulseThreshold;
    enemy->IsRaidBoss = true;
    enemy->IsRaidFirstEncount = common.IsEncountMovie_RaidBoss;
  }
  // This comes last, so a value here replaces any HP set before, and the enemy starts at full.
  // With 0 the earlier HP stays.
  if (common.TowerQuestBossBattleHP != 0) enemy->InitHP(common.TowerQuestBossBattleHP, common.TowerQuestBossBattleHP);
  return enemy;
}
