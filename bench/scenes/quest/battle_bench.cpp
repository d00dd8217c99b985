/*
 * Times how long a battle takes to become playable and what one frame of a crowded fight costs, in
 * time and in allocations. Both benchmarks build an arena, which deploys the content, creates a
 * player with a sword and drives the engine frame by frame until a condition holds. Opening a
 * battle sets the points and the encounter first and loads the scene afterwards. The replaced
 * operator new counts into a global that the fight reads before and after its timed frames.
 */
#include <benchmark/benchmark.h>
#include <cstdlib>
#include <filesystem>
#include <new>

#include "app/application_tables.hpp"
#include "battle/actor/actor_sequence.hpp"
#include "battle/actor/player_manager.hpp"
#include "battle/techniques/volley.hpp"
#include "character/player_figure.hpp"
#include "definitions/global.hpp"
#include "enemies/enemy_act_base.hpp"
#include "enemies/target_collection.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "scenes/quest/battle/battle_scene.hpp"
#include "stand_in/content/content.hpp"
#include "state/global_quest.hpp"
#include "state/global_quest_player.hpp"

namespace {
long allocations = 0;
}
// This replaces the allocator of the whole program, so allocations inside the engine count too,
// and a program can hold only one such replacement. The array form ends up here by default. As the
// memory comes from malloc, both forms of delete below must give it to free.
void* operator new(std::size_t size) {
  ++allocations;
  return std::malloc(size);
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }

namespace {
// A player with a sword against enemies that nobody can beat.
struct Arena {
  // Declared before the engine, whose initialiser reads it.
  std::filesystem::path folder = std::filesystem::temp_directory_path() / "battle_bench";
  Engine engine{{.dataFolder = folder.string(), .randomSeed = 7}};

  Arena() {
    StandInContent content;
    AddInterfaceTexts(content);
    AddQuests(content);
    content.text.Deploy();
    content.regulation.Deploy();
    RegisterScenesAndTemplates();
    Global::Create();
    Global::AnyInitializeSingleton();
    Global::questPlayer->StartSetting(false, false);
    PlayerManager& players = *Global::playerManager;
    players.CreatePlayer();
    Until([&] { return players.IsDonePreparation(); });
    // A copy of what the figure shows now, so that only the weapon differs when it is shown again.
    // That starts another preparation, hence the second wait.
    FigureConfiguration look = *players.playerCharacter->Figure->GetConfiguration();
    look.WeaponType = Definition::WeaponType::Sword;
    look.WeaponAssign.IsExist = true;
    players.playerCharacter->Figure->Show(look);
    Until([&] { return players.IsDonePreparation(); });
  }
  // This runs before the members are destroyed, so the engine still exists while the content is
  // released.
  ~Arena() {
    for (auto group : {Contents::ContentsID::Text, Contents::ContentsID::Regulation})
      Contents::General::Database::Of(group).Release();
    std::filesystem::remove_all(folder);
  }

  void Frame() { engine.Frame(1 / 60.0f); }
  // Gives up without a word after 6000 frames, which are 100 seconds of game time. Who depends on
  // the condition must check it afterwards.
  template <class Test>
  void Until(Test test) {
    for (int i = 0; i < 6000 && !test(); ++i) Frame();
  }
  void Open() {
    auto& points = *Global::questPlayer;
    points.PointMaximum = points.PointCurrent = {.HP = 1000000, .CP = 100};
    auto encounter = New<Parameter::Enemy::Encount>();
    for (int i = 0; i < 10; ++i) {
      // The four numbers take turns over ten places, so 101 and 1318 come three times, 1534 and
      // 1701 twice.
      const uint32_t number = std::array<uint32_t, 4>{101, 1318, 1534, 1701}[static_cast<std::size_t>(i) % 4];
      encounter->InformationList.push_back({.EnemyIDOrigin = number, .EnemyID = number});
    }
    Global::quest->Encount = encounter;
    Scenes::Load("BattleScene");
    Frame();
  }
  bool Is(std::string_view state) { return Scene::scene->StateText() == state; }
};

// Until the world can be seen.
void SettingUpABattle(benchmark::State& state) {
  Arena arena;
  for (auto _ : state) {
    arena.Open();
    arena.Until([&] { return arena.Is("Playable"); });
  }
}
BENCHMARK(SettingUpABattle)->Unit(benchmark::kMillisecond);

// Bullets that fly through enemies again and again.
struct Swarm : Attack {
  Swarm() : Attack({.count = 0, .life = 1e9f}) {}
  void Begin() override {
    const Shot shot{.life = 1e9f, .turn = 180, .homesTo = 1e9f, .hits = 1'000'000'000, .hitsEvery = 1};
    // The angles go from 0 to 342 degrees in steps of 18, a full circle.
    for (int i = 0; i < 20; ++i)
      volley.Fire(shot, {0, 1, 0}, Quat::Euler({0, 18.0f * static_cast<float>(i), 0}), Target());
  }
  void Step(float frames) override { volley.Step(frames / 50); }
  Volley volley{*this};
};

// Everybody strikes at everybody.
void FrameOfAFight(benchmark::State& state) {
  Arena arena;
  PlayerManager& players = *Global::playerManager;
  players.CreateFriend();
  arena.Until([&] { return players.IsDonePreparation(); });
  Global::quest->IsEnableBattleAutoAttack = true;
  arena.Open();
  arena.Until([&] { return arena.Is("Playable"); });
  // Only now, when the battle is playable, are the enemies there to be given these points.
  for (auto& enemy : TargetCollection::Current().GetEnemies()) enemy->HP().Current = enemy->HP().Max = 1'000'000'000;
  const auto swarm = New<Swarm>();
  swarm->Start(players.playerCharacter->ActBattle);
  const auto fight = [&] {
    // Step divides by 50, and 5 / 6 divided by 50 is 1 / 60, the same length that the arena's
    // frame gives the engine.
    swarm->Update(5 / 6.0f);
    if (!ActorSequence::IsRunningFriendAssist()) ActorSequence::RunFriendAssist();
    if (ActorSequence::IsEndFriendAssist()) ActorSequence::KillFriendAssist();
    arena.Frame();
  };
  // These 3000 frames, 50 seconds of game time, are neither timed nor counted, so what is
  // allocated only at the beginning stays out of the figures.
  for (int i = 0; i < 3000; ++i) fight();
  const long before = allocations;
  for (auto _ : state) fight();
  state.counters["allocations"] =
      benchmark::Counter(static_cast<double>(allocations - before), benchmark::Counter::kAvgIterations);
  // Had the battle ended or an enemy fallen, the frames would have been cheaper ones than those
  // meant here.
  if (!arena.Is("Playable") || TargetCollection::Current().countOfLivingBody() < 10)
    state.SkipWithError("the fight is over");
}
BENCHMARK(FrameOfAFight)->Unit(benchmark::kMicrosecond);
}  // namespace
