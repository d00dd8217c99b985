/*
 * Times three things a player does with a depot window of 3,000 chips: opening it, sorting it and
 * scrolling it. Each benchmark builds its own window, with the sort order chosen before the chips
 * are handed over, and then repeats a single call on it without drawing frames in between.
 */
#include <benchmark/benchmark.h>
#include <filesystem>

#include "app/application_tables.hpp"
#include "definitions/global.hpp"
#include "engine/engine.hpp"
#include "engine/scenes.hpp"
#include "framework/scene/scene.hpp"
#include "ui/lists/chip_lists.hpp"

namespace {
using Chip = Parameter::Item::Chip::BaseData;

// A window with the chips of somebody who has 3,000 of them.
struct ListOfChips {
  Engine engine{{.dataFolder = std::filesystem::temp_directory_path() / "lists_bench"}};
  std::vector<Ref<Chip>> chips;
  Handle<ChipDepotWindow> window;

  ListOfChips() {
    Scenes::Register(Shape<Scene>("Screen"));
    RegisterScenesAndTemplates();
    Scenes::Load("Screen");
    engine.Frame(1 / 60.0f);
    Global::AnyInitializeSingleton();
    for (int i = 1; i <= 3000; ++i) {
      auto chip = New<Chip>();
      chip->Kind = Definition::Item::KindID::Chip;
      // The remainders spread the chips evenly. Types run from 1 to 7, and as 7 and 20 share no
      // factor, every cost from 0 to 19 occurs 150 times. Chips 1, 2 and 3 cost 7, 14 and 1, so a
      // sort by cost meets both disorder and many ties.
      chip->Type = static_cast<Definition::Item::TypeID>(1 + i % 7);
      chip->ItemNO = i;
      chip->Name = "Chip " + std::to_string(i % 40);
      chip->Rarity = i % 13;
      chip->Spec.Cost = i * 7 % 20;
      chips.push_back(chip);
    }
    window = SceneObject::New("Window", Scene::scene->world2D)->Add<ChipDepotWindow>();
    auto* panel = window->SetupChipSortFilterInfo(Definition::Item::SortFilterScene::ChipDepot);
    panel->SortButtonOnClick(
        Parameter::Item::ChipSortInfo().ConvertNewSortType(Definition::Item::ChipSortType::CostDesc));
    window->SetupParameters(chips);
    engine.Frame(1 / 60.0f);
  }
};

void OpenAGridOfChips(benchmark::State& state) {
  ListOfChips list;
  for (auto _ : state) list.window->SetupParameters(list.chips);
}
void SortAGridOfChipsByCost(benchmark::State& state) {
  ListOfChips list;
  for (auto _ : state) list.window->Sort();
}
void ScrollAGridOfChipsByARow(benchmark::State& state) {
  ListOfChips list;
  float place = 0;
  for (auto _ : state) {
    // One row is 170 high. After 700 steps the place is 119,000, and the next pass jumps back to
    // the top.
    place = place < 170 * 700 ? place + 170 : 0;
    list.window->list.viewport->ApplyScrollPos({place});
  }
}
}  // namespace

BENCHMARK(OpenAGridOfChips)->Unit(benchmark::kMillisecond);
BENCHMARK(SortAGridOfChipsByCost)->Unit(benchmark::kMillisecond);
BENCHMARK(ScrollAGridOfChipsByARow)->Unit(benchmark::kMillisecond);
