#pragma once
#include <vector>

#include "base/object.hpp"
#include "resources/resource_ware_house.hpp"

namespace Contents::AssetBundle::Database {
struct PlTexSetCorvanth;
struct PlTexSetVeltrane;
}  // namespace Contents::AssetBundle::Database

// Fetches files before they are needed.
//
//   auto progress = New<ResourceDownloader::Progress>();
//   if (!co_await Global::resourceDB->CoDownload(std::move(assets), progress)) …
class ResourceDownloader : public ResourceWareHouse {
 public:
  // Shared by the download and whoever shows it.
  struct Progress : Object {
    int done = 0, total = 0;   // files
    bool isCancelled = false;  // set it to stop
    bool isToStay = false;     // set it if a file that can't be stored is of no use
  };

  // Those that are not in the cache yet, each once.
  static std::vector<Asset> Missing(std::vector<Asset> assets);

  // One after the other, without those in the cache. False when one failed or the player has cancelled.
  TaskOf<bool> CoDownload(std::vector<Asset> assets, Ref<Progress> progress = nullptr);
};

namespace Assets {
// The files of what a character wears.
std::vector<Asset> TexturesOf(const ::Contents::AssetBundle::Database::PlTexSetVeltrane& set);
std::vector<Asset> TexturesOf(const ::Contents::AssetBundle::Database::PlTexSetCorvanth& set);
}  // namespace Assets
