/*
 * Times the check at the client's start in the case where nothing has to be downloaded. Before the
 * loop, a catalogue of weapon icons is serialised and deployed from memory, while one small file
 * per icon and a database that lists them go to a temporary folder. Each pass loads the cache
 * system anew and asks the downloader about every icon, so the time covers both steps.
 */
#include <benchmark/benchmark.h>
#include <filesystem>
#include <fstream>

#include "content/asset_bundle_database.hpp"
#include "content/records/cache.hpp"
#include "content/serializer.hpp"
#include "definitions/global.hpp"
#include "engine/engine.hpp"
#include "resources/cache_system.hpp"
#include "resources/resource_downloader.hpp"

// A start of the client: which of 20,000 files that the catalogue lists have to be downloaded?
static void CheckTheCatalogueAgainstTheCache(benchmark::State& state) {
  constexpr uint32_t Files = 20000;
  const auto folder = std::filesystem::temp_directory_path() / "cache_bench";
  Engine engine({.dataFolder = folder});
  // The global owns the cache system. This reference to it ends when the global is set to null
  // after the loop.
  CacheSystem& cache = *(Global::cacheSystem = std::make_unique<CacheSystem>());

  Contents::AssetBundle::Icon_Weapon::Format icons;
  icons.RootPath = "Icon/Weapon/";
  Cache::Database database;
  auto& copies = database.Blocks.emplace_back().Manifests;
  std::filesystem::create_directories(cache.GetCachePath("icon/weapon"));
  for (uint32_t number = 0; number < Files; ++number) {
    auto& row = icons.Information.emplace_back();
    row.Number = number, row.CRC = number;
    row.Filename = "UI_Weapon_" + std::to_string(number);
    row.HashCode = std::string(32, 'a');
    // The copy repeats the row's number and hash, so that both sides agree. Row 7 is "UI_Weapon_7"
    // under "Icon/Weapon/", and its copy is "icon/weapon/ui_weapon_7.andab", in lower case and
    // with the ending.
    copies.push_back({"icon/weapon/ui_weapon_" + std::to_string(number) + ".andab", number, row.HashCode});
    std::ofstream(cache.GetCachePath(copies.back().Filename)) << "a bundle";
  }
  Contents::General::Format file;
  file.Version = "1_0";
  auto& entry = file.Information.emplace_back();
  entry.AssignID = static_cast<int>(Contents::AssetBundleID::Icon_Weapon);
  entry.TypeID = static_cast<int>(Contents::AssetBundle::TypeID::Icon_Weapon);
  entry.Buffers = Contents::Serializer::SerializeMemory(icons);
  auto& group = Contents::General::Database::Of(Contents::ContentsID::AssetBundle);
  if (!group.CreateGeneralFromMemory(Contents::Serializer::SerializeMemory(file)) || !group.Deploy()) std::abort();
  std::ofstream(cache.GetCachePath("CacheDatabase.bin")) << Contents::Serializer::SerializeMemory(database);

  for (auto _ : state) {
    cache.Load();
    std::vector<Asset> assets;
    // The list is moved into the downloader, so each pass has to build another one, and that is
    // timed too.
    for (uint32_t number = 0; number < Files; ++number) assets.push_back(Assets::IconWeapon(number));
    if (!ResourceDownloader::Missing(std::move(assets)).empty()) state.SkipWithError("something is missing");
  }
  group.Release();
  Global::cacheSystem = nullptr;
  std::filesystem::remove_all(folder);
}
BENCHMARK(CheckTheCatalogueAgainstTheCache)->Unit(benchmark::kMillisecond);
