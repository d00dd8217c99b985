/*
 * Sets up a battle that tests can drive frame by frame. The constructor registers the scenes,
 * creates the global objects, deploys content tables and starts the managers; the destructor shuts
 * the enemy manager down and releases the tables. Tests put enemies in with Add, Bring or Create,
 * call Arm when the player has to fight, and let time pass with Frames or Wait. The managers and
 * tables are reached through globals, so one battle has to be gone before the next is made.
 */
#pragma once
#include <gtest/gtest.h>
#include <stdexcept>

#include "app/application_tables.hpp"
#include "base/number.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/battle_manager.hpp"
#include "battle/effects/particle_effect_manager.hpp"
#include "battle/game_system.hpp"
#include "battle/navigation.hpp"
#include "character/player_figure.hpp"
#include "content/content_file.hpp"
#include "content/records/regulation_enemy.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act.hpp"
#include "enemies/enemy_batch.hpp"
#include "enemies/enemy_maker.hpp"
#include "enemies/enemy_manager.hpp"
#include "engine/engine.hpp"
#include "resources/resource_downloader.hpp"
#include "state/global_quest_player.hpp"
#include "support/temporary_folder.hpp"

// A battle with placeholders of models and clips: a player who just stands in the middle, and the enemies that a test
// asks for. Enemies have 1000 HP and attacks that reach 3 units.
//
//   Battlefield battle;
//   EnemyAct& enemy = battle.Add(1534, {0, 0, 10});
//   battle.Wait(2);
struct Battlefield {
  // Declared before the engine, whose initializer reads folder.path. Members are destroyed in
  // reverse order, so the folder also outlives the engine.
  TemporaryFolder folder;
  Engine engine;
  SceneObject* player;
  BattleManager* manager;

  using Content = ContentFile<Contents::RegulationID>;

  // `addContent` adds tables to those of the enemies' figures.
  explicit Battlefield(void (*addContent)(Content&) = nullptr) : engine{{.dataFolder = folder.path, .randomSeed = 7}} {
    RegisterScenesAndTemplates();
    // The global objects have to exist before the lines below reach through questPlayer,
    // playerManager and enemyManager.
    Global::Create();
    Global::AnyInitializeSingleton();
    Content content;
    AddFigures(content);
    // Runs between AddFigures and Deploy, so a test's tables are deployed together with those of
    // the figures.
    if (addContent) addContent(content);
    content.Deploy();
    Global::questPlayer->PointCurrent.HP = 1000;
    Battle::Navigation::StageInformation.CollisionRadius = 20;
    GameSystem::GameInit();
    player = SceneObject::New("Player");
    Global::playerManager->playerCharacter = Global::playerManager->activePlayer = player->Add<EntityPlayer>();
    manager = SceneObject::New("Battle")->Add<BattleManager>();
    Global::enemyManager->StartUp();
  }
  // The body runs before the members are destroyed, so the enemy manager shuts down while the
  // engine still exists. Releasing the tables keeps them from reaching the next test.
  ~Battlefield() {
    Global::enemyManager->Shutdown();
    Contents::General::Database::Of(Contents::ContentsID::Regulation).Release();
  }

  // Particle effects that are seen.
  static std::size_t CountEffects() {
    return Global::particleEffectManager->object->GetAllBelow<EntityEffect>().size();
  }

  // It has appeared and is free to act.
  EnemyAct& Add(uint32_t number, Vec3 place, int form = 0) {
    EnemyAct* enemy = Create(number, form);
    // Create gives null when the factory can't make the enemy. Throwing here ends the test with
    // the number in the message, and lets Add return a reference.
    if (!enemy) throw std::runtime_error(ToText(number) + " can't be made: has it a row in scripts/rows.inc?");
    enemy->Prepare();
    enemy->SetStop(false);
    enemy->InitializePosition(place, {0, 180, 0});
    return *enemy;
  }
  // With a test's own script, and the model and figures of an enemy.
  template <class Script>
  static Script& Bring(uint32_t number, Vec3 place, BattleManager& manager) {
    // Goes through the steps by hand instead of calling EnemyFactory::Create, so that the
    // component can be a Script of the test: order the figure, receive its object by the ticket,
    // add the script, then initialize it. The battle manager is set before Prepare. A failed
    // SetInitParameter is recorded as a test failure, but the setup goes on.
    const Parameter::Enemy::Information info{.EnemyIDOrigin = number, .EnemyID = number};
    auto setting = EnemyFactory::MakeIndividualSetting({}, 0, Global::resourceDB->Order_Enemy(number, 0), info);
    auto& enemy = *Global::resourceDB->Receipt(setting.orderTicket)->template Add<Script>();
    EXPECT_TRUE(enemy.SetInitParameter({}, setting, nullptr));
    enemy.Init();
    enemy.m_BattleManager = &manager;
    enemy.Prepare();
    enemy.SetStop(false);
    enemy.InitializePosition(place, {0, 180, 0});
    return enemy;
  }
  // Leaves out Prepare, SetStop and the position, which Add does afterwards. The result can be
  // null.
  EnemyAct* Create(uint32_t number, int form = 0) {
    Parameter::Enemy::Information enemy{.EnemyIDOrigin = number, .EnemyID = number, .Form = form};
    auto setting = EnemyFactory::MakeIndividualSetting({}, 0, Global::resourceDB->Order_Enemy(number, 0), enemy);
    return EnemyFactory::Create({}, setting, *manager);
  }
  // The player's character with a sword, ready to fight. It has 1000 HP and 100 CP.
  PlayerActBattle& Arm() {
    // Wear runs frames until the figure is done, so the character is dressed before its battle
    // actor is initialized and the mode changes.
    Wear(Definition::WeaponType::Sword);
    Global::questPlayer->PointMaximum = Global::questPlayer->PointCurrent = {.HP = 1000, .CP = 100};
    Global::questPlayer->Pse = {1, 1, 1};
    EntityPlayer& character = *Global::playerManager->playerCharacter;
    character.ActBattle.InitActor(Actor::ID::Player);
    character.ChangeMode(EntityPlayer::ActionMode::Battle);
    character.ActBattle.ReInitBattle();
    return character.ActBattle;
  }
  void Wear(Definition::WeaponType weapon) {
    EntityPlayer& character = *Global::playerManager->playerCharacter;
    FigureConfiguration look;
    look.WeaponType = weapon;
    look.WeaponAssign.IsExist = true;
    character.Figure->Show(look);
    // Stops at the first frame in which the character is done. The limit of 1000 frames, almost 17
    // seconds of game time, keeps a figure that never gets done from hanging the test.
    for (int i = 0; i < 1000 && !character.IsDone(); ++i) Frames(1);
    EXPECT_TRUE(character.IsDone());
    Frames(1);
  }
  // Steps of a sixtieth of a second, each followed by GameSystem::LateUpdate, which Wait doesn't
  // call.
  void Frames(int count) {
    for (int i = 0; i < count; ++i) {
      engine.Frame(1 / 60.0f);
      GameSystem::LateUpdate();
    }
  }
  // Steps of 0.02 seconds, 50 to the second, rounded to the nearest whole frame: Wait(2) runs 100
  // frames, Wait(0.03) runs 2.
  void Wait(float seconds) {
    for (int i = 0; i < static_cast<int>(seconds * 50 + 0.5f); ++i) engine.Frame(0.02f);
  }

  // One base row for level 1 serves all enemies. Each row of EnemyMaker::Rows adds its own
  // factors, an action row and four attacks; the factors are 1, so the base values stand as they
  // are.
  static void AddFigures(Content& content) {
    using namespace Contents::Regulation;
    using ID = Contents::RegulationID;
    Enemy_BaseParameter::Format base;
    Enemy_IndividualParameter::Format own;
    Enemy_ActionParameter::Format actions;
    Enemy_AttackParameter::Format attack;
    auto& level = base.Information.emplace_back();
    level.Level = 1;
    level.HP = 1000;
    level.SuperArmor = 100;
    level.Strike = level.StrikeMin = level.StrikeMax = level.BattleChallengeSec = 10;
    for (auto& row : EnemyMaker::Rows) {
      const uint32_t id = row.enemyID;
      auto& factors = own.Information.emplace_back();
      factors.ID = id;
      factors.Level = 1;
      factors.Species = "Darker";
      factors.HP = factors.SuperArmor = factors.Strike = factors.StrikeMin = factors.StrikeMax = 1;
      factors.BattleChallengeSec = 1;
      auto& action = actions.Information.emplace_back();
      action.ID = id;
      action.MoveSpeed = 0.1f;
      action.RollSpeed = 0.1f;
      action.Distance = 12;
      action.Watch = 2.5f;
      action.DownFrame = 50;
      action.Scale = 1;
      action.AttributeRegistChange = -1;
      action.DarkResist = 0.01f;
      action.BurnOutbreak = action.FreezeOutbreak = action.ShockOutbreak = 1;
      for (int i = 0; i < 4; ++i) {
        // This row hides the outer one of EnemyMaker::Rows, which is why the number was copied to
        // id before. Attacks 0 and 1 get a ratio of 0.5, attacks 2 and 3 get 1.
        auto& row = attack.Information.emplace_back();
        row.ID = id;
        row.Range = 3;
        row.Ratio = i < 2 ? 0.5f : 1;
        row.Power = 1;
        row.AttackWait = 100;
        row.AttackWaitRatio = 0.5f;
        row.CollisionAngle = 60;
      }
    }
    content.Add(ID::Enemy_BaseParameter, base)
        .Add(ID::Enemy_IndividualParameter, own)
        .Add(ID::Enemy_ActionParameter, actions)
        .Add(ID::Enemy_AttackParameter, attack);
  }
};
