/*
 * Loads, starts and clears away a battle. CoLoad brings in voices, map, music, effects, enemies
 * and the player, and SetUp then builds the encounter from them. The two are tied by enemies_,
 * which CoLoadEnemies fills in the order of InformationList and SetUp reads by index, so SetUp has
 * to follow a finished CoLoad. Much of the state lives in the Global managers and not in the
 * scene, so OnRemoved clears it there by hand.
 */
#include "scenes/quest/battle/battle_base_scene.hpp"

#include <set>

#include "battle/actor/player_manager.hpp"
#include "battle/chips/chip_common_effect.hpp"
#include "battle/effects/effect_instance.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/effects/player_effects.hpp"
#include "battle/game_system.hpp"
#include "battle/navigation.hpp"
#include "content/regulation_database.hpp"
#include "definitions/global.hpp"
#include "enemies/cargo.hpp"
#include "enemies/enemy_batch.hpp"
#include "enemies/enemy_maker.hpp"
#include "enemies/enemy_manager.hpp"
#include "engine/text_mesh.hpp"
#include "engine/wait.hpp"
#include "framework/scene/fade_manager.hpp"
#include "model/item/weapon.hpp"
#include "net/comm_handler.hpp"
#include "resources/cache_system.hpp"
#include "resources/gearmaid_voice_manager.hpp"
#include "resources/resource_downloader.hpp"
#include "scenes/quest/announcement.hpp"
#include "scenes/quest/battle/battle_music.hpp"
#include "state/download_retry.hpp"
#include "state/global_chip.hpp"
#include "state/global_object_factory.hpp"
#include "state/global_quest.hpp"
#include "ui/floating.hpp"

using Category = ParticleEffectManager::Category;
namespace Regulation = Contents::Regulation::Database;

// The pause lasts as long as the object, which names itself as the holder in both calls. Leaving
// the scope in whatever way lifts it.
BattlePause::BattlePause() { GameSystem::PauseOn(GameSystem::Pause::World, *this); }
BattlePause::~BattlePause() { GameSystem::PauseOff(GameSystem::Pause::World, *this); }

void BattleBaseScene::CallAwake() {
  GameSystem::GameInit();
  Global::quest->IsBattle = true;
  Global::enemyManager->StartUp();
}

void BattleBaseScene::OnRemoved() {
  Global::quest->IsBattle = false;
  EffectInstance::Kill();
  // The managers may be null by the time the scene is removed, hence the checks.
  if (ParticleEffectManager* effects = Global::particleEffectManager) {
    constexpr Category all[]{Category::Chip,      Category::ChipCommon, Category::Enemy,
                             Category::Technique, Category::PhotonArts, Category::Action,
                             Category::Buff,      Category::Ghost,      Category::Event};
    for (Category category : all) {
      // Effects are ended before the resources they use are unloaded.
      effects->Kill(category);
      effects->UnloadResource(category);
    }
  }
  if (EnemyManager* enemies = Global::enemyManager) {
    // The spawner stops first, so that no enemy joins a collection that is being cleared.
    enemies->StopSpawner();
    enemies->entityCollection.ClearAll();
    enemies->entityCollection.Shutdown();
    enemies->Shutdown();
  }
  if (PlayerManager* players = Global::playerManager) players->ExitBattle();
  // The attachments that CoLoadEnemies registered are let go after the enemies that wear them.
  Global::objectFactory->enemyAttachmentContainer.ReleaseAllTicket();
  GameSystem::GameInit();
}

// A dialog of the system can come at any time.
void BattleBaseScene::CallDialogLock() { GameSystem::PauseOn(GameSystem::Pause::World, *this); }
void BattleBaseScene::CallDialogUnlock() { GameSystem::PauseOff(GameSystem::Pause::World, *this); }

Task BattleBaseScene::CoLoad() {
  const GlobalQuest& quest = *Global::quest;
  Global::comm->OpenWindowLoading();
  LoadVoices();
  // The outcome of this wait isn't read, so the steps after it must not count on the voices being
  // there.
  co_await Within(30, [] { return Global::gearmaidVoiceManager->IsLoadingEnd(); });
  co_await mapManager->CoCreateBattleMap(MapManager::GetResourceMapID_Battle(quest.MapID, quest.UseBossBattleMap),
                                         quest.UseBossBattleMap, mapManager->object);
  // Comes after the map has been created, because the information is taken from it.
  Battle::Navigation::StageInformation = mapManager->StageInformation;
  if (quest.IsSurvivalBattle())
    co_await survivalMusic->CoLoad();
  else
    co_await CoPlayBattleMusic();
  co_await CoLoadEffects();
  co_await CoLoadEnemies();

  PlayerManager& players = *Global::playerManager;
  // A character that is already there is kept, and the wait below serves both cases.
  if (!players.playerCharacter) players.CreatePlayer();
  co_await players.CoCharacterReady();
  co_await Within(10, [this] { return battleUI->IsCompleateChip(); });
  Global::comm->CloseWindowLoading();
  Global::cacheSystem->Save();  // whoever closes the game now needn't load all this again
}

void BattleBaseScene::LoadVoices() {
  using Definition::Item::ChipSlot;
  // A set, so that a companion on several chips is loaded once: the IDs 3, 0 and 3 lead to a
  // single Load of 3. An ID of 0 is left out.
  std::set<int> companions;
  for (int slot = static_cast<int>(ChipSlot::Slot1); slot <= static_cast<int>(ChipSlot::SlotFriend); ++slot)
    if (auto chip = Global::chip->GetChipBaseData(static_cast<ChipSlot>(slot)); chip && chip->Spec.GearmaidID != 0)
      companions.insert(static_cast<int>(chip->Spec.GearmaidID));
  for (int id : companions) Global::gearmaidVoiceManager->Load(id, GearmaidVoiceManager::PlaySceneID::PlayScene07);
}

Task BattleBaseScene::CoLoadEffects() {
  ParticleEffectManager& effects = *Global::particleEffectManager;
  for (auto& enemy : Global::quest->Encount->InformationList) {
    // EnemyIDOrigin leads to the attachment and the chip data, while EnemyID and Form go into the
    // choice of effects.
    const auto attachment = Regulation::GetInformation_EnemyAttachmentSetting(enemy.EnemyIDOrigin);
    const bool hasChip = Regulation::GetInformation_EGearmaid_ChipBaseData(enemy.EnemyIDOrigin) != nullptr;
    const bool hasAttachment = attachment && attachment->ModelID != 0;
    for (auto& name : EnemyMaker::GetEffects(enemy.EnemyID, enemy.Form, hasChip, hasAttachment))
      effects.AddLoadResource({Category::Enemy, name});
  }
  if (Global::quest->IsSurvivalBattle()) {
    Cargo::LoadEffects();
  } else if (Global::quest->IsEventBattle()) {
    // Each appears once in a battle: one that came late would never be seen.
    for (const std::string name : {"Phase2_Enter", "Phase2_Battle_9123", "Phase2_Battle_9125", "Phase2_Beam_9123",
                                   "Phase2_Beam_9125", "Phase4_Idle_9123", "Phase4_Idle_9125", "Phase4_Buff"})
      effects.AddLoadResource({Category::Event, "Ev000301_" + name});
  }
  PlayerEffects::LoadCommon();
  LoadChipEffects();
  for (const auto id : {Actor::ID::Player, Actor::ID::Friend})
    if (const auto weapon = Actor::Weapon(id)) PlayerEffects::LoadWeapon(weapon->Static.WeaponType);
  Global::chipCommonEffect->Load();
  // A failure ends the wait too, so that the player is asked at once and not after the full time.
  const auto isOver = [&] { return effects.IsLoadResourceFinish() || effects.IsLoadFailed(); };
  co_await Within(60, isOver);
  // Asks again after each failed try, until no failure is reported or the player declines. A wait
  // that runs out without a failure asks nothing, so this can return with effects still not
  // loaded.
  while (effects.IsLoadFailed() && co_await CoAskToTryAgain("effects")) {
    effects.RetryLoadResource();
    co_await Within(60, isOver);
  }
}

void BattleBaseScene::LoadChipEffects() { PlayerEffects::LoadChips(); }

Task BattleBaseScene::CoLoadEnemies() {
  auto& attachments = Global::objectFactory->enemyAttachmentContainer;
  for (auto& enemy : Global::quest->Encount->InformationList) {
    // Added for each enemy, before the continue below can skip the rest, because SetUp takes
    // enemies_[place] for the entry at the same place.
    enemies_.push_back(co_await CoReceiveOrAsk(Assets::Enemy(enemy.EnemyID, enemy.Form)));
    const auto attachment = Regulation::GetInformation_EnemyAttachmentSetting(enemy.EnemyIDOrigin);
    // Enemies with the same attachment model share one registration, so it is fetched once.
    if (!attachment || attachment->ModelID == 0 || attachments.IsExist(attachment->ModelID)) continue;
    attachments.Register(attachment->ModelID, co_await CoReceiveOrAsk(Assets::EnemyAttachment(attachment->ModelID)));
  }
}

void BattleBaseScene::CreateEnemies() { Global::enemyManager->entityCollection.CreateAll(); }
void BattleBaseScene::PlaceEnemies() { EnemyBatch::SetupStartPosition(); }

// Builds the encounter from what CoLoad has brought. False when no enemy has come into being,
// before anything is placed or the player is made ready.
bool BattleBaseScene::SetUp() {
  const auto common = EnemyFactory::MakeCommonSetting(Global::quest->IsEnableTutorialQuest);
  std::vector<EnemyFactory::IndividualSetting> settings;
  for (auto& enemy : Global::quest->Encount->InformationList) {
    // The size before the new setting is added is its index: the third enemy gets 2, and with it
    // enemies_[2].
    const int place = static_cast<int>(settings.size());
    settings.push_back(EnemyFactory::MakeIndividualSetting(common, place, enemies_[place], enemy));
  }
  auto& enemies = Global::enemyManager->entityCollection;
  enemies.StartUp(common, std::move(settings), *battleManager);
  CreateEnemies();
  if (enemies.GetAll().empty()) return false;
  battleManager->Condition.CountSlayTargetQuantity();
  if (Global::quest->GetCurrentQuestBattleClearOptionType() !=
      Definition::Battle::BattleClearOptionType::AllEnemyRespawn)
    EnemyBatch::CoordinateRespawn();
  // Positions are set before the enemies are prepared and pushed apart. The player's own place is
  // asked from the batch after that.
  PlaceEnemies();
  enemies.PrepareAll();
  EnemyBatch::SimulateRepulsion();
  EnemyBatch::SetAIPose(EnemyAct::AIPoseCondition::Sequence, true);

  PlayerManager& players = *Global::playerManager;
  players.ResetActivePlayerEntity();
  players.InitBattle(*battleManager);
  PlayerActBattle& player = players.playerCharacter->ActBattle;
  // When the encounter gives the player no place, he stands at x and y 0, at the depth that
  // GetAllEnemyTargetStartZ returns.
  players.playerCharacter->object->Position(
      EnemyBatch::PlayerPositionByEnemy().value_or(Vec3{0, 0, EnemyBatch::GetAllEnemyTargetStartZ()}));
  player.SearchEnemy(true);
  // Set after SearchEnemy, so that a target given by the encounter has the last word over one
  // found by the search.
  if (const auto target = EnemyBatch::PlayerTargetByEnemy()) player.selector.focus.TargetEnemyIndex = *target;
  battleCam->InitCamera();
  // The enemies are let go when positions, player and camera are ready, and Run then starts the
  // battle.
  EnemyBatch::SetStopAll(false);
  battleManager->Run(BattleManager::Mode::Battle);
  return true;
}

Task BattleBaseScene::CoShowBanner(std::string text, float seconds, bool isWarning) {
  SceneObject* banner = SceneObject::New("Banner", world2D);
  banner->Layer(world2D->layer);
  banner->Add<Floating>();
  banner->localPosition = {0, 150, -500};  // above the fighters
  auto* caption = banner->Add<Announcement>();
  caption->text = std::move(text);
  caption->characterSize = 3;
  caption->isCheer = !isWarning;
  if (isWarning) caption->color = Announcement::Warning;
  // The object times its own removal, so the banner goes even if this task is stopped during the
  // wait below, which lasts just as long.
  banner->Destroy(seconds);
  co_await Seconds(seconds);
}

// Returns once the fade has ended, so that a caller can await it and then change what lies behind
// the black. Position and scale are set anew each time, since the fade manager is shared.
Task BattleBaseScene::CoFade(bool isIn, float seconds) {
  FadeManager& fade = *Global::fade;
  fade.SetPosition(0, {});
  fade.SetScale(0, true);
  isIn ? fade.Fadein(0, {0, 0, 0, 1}, seconds) : fade.Fadeout(0, {0, 0, 0, 1}, seconds);
  while (!fade.IsFadeEnded(0)) co_await NextFrame();
}
