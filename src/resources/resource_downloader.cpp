/*
 * Drops cached and repeated files from a list, then fetches the rest one by one, counting in a
 * Progress that the caller can watch and cancel. Each ticket ends with its step of the loop, so
 * the files stay in the cache rather than in memory.
 */
#include "resources/resource_downloader.hpp"

#include <set>

#include "content/player_textures.hpp"
#include "definitions/global.hpp"
#include "resources/cache_system.hpp"

std::vector<Asset> ResourceDownloader::Missing(std::vector<Asset> assets) {
  std::set<std::string> known;
  // Of A, B, A the second A goes, because insert reports that its path is already known.
  std::erase_if(assets, [&](const Asset& asset) { return IsCached(asset) || !known.insert(asset.Path()).second; });
  return assets;
}

TaskOf<bool> ResourceDownloader::CoDownload(std::vector<Asset> assets, Ref<Progress> progress) {
  constexpr int FilesPerSave = 50;
  if (!progress) progress = New<Progress>();
  assets = Missing(std::move(assets));
  progress->total = static_cast<int>(assets.size());
  progress->done = 0;
  for (auto& asset : assets) {
    OrderTicket ticket = Order(asset);
    while (!IsArrive(ticket) && !IsFailed(ticket) && !progress->isCancelled) co_await NextFrame();
    // A file that arrived despite a cancel still counts; the next wait then ends at once. Leaving
    // early keeps done below total, which makes the result false.
    if (!IsArrive(ticket) || (progress->isToStay && !IsCached(asset))) break;
    if (++progress->done % FilesPerSave == 0) Global::cacheSystem->Save();
  }
  Global::cacheSystem->Save();
  co_return progress->done == progress->total;
}

std::vector<Asset> Assets::TexturesOf(const ::Contents::AssetBundle::Database::PlTexSetVeltrane& set) {
  std::vector<Asset> textures;
  if (!set.main) return textures;
  textures.push_back(PlayerTextureCommon(set.main->RootPath, set.main->texture));
  for (auto& [rootPath, texture] : set.subs)
    if (!texture.Filename.empty()) textures.push_back(PlayerTextureCommon(rootPath, texture));
  return textures;
}
std::vector<Asset> Assets::TexturesOf(const ::Contents::AssetBundle::Database::PlTexSetCorvanth& set) {
  std::vector<Asset> textures;
  for (auto* texture : {&set.diffuse, &set.multi, &set.control1, &set.control2, &set.muscle, &set.fat})
    if (*texture) textures.push_back(PlayerTextureCommon((*texture)->RootPath, (*texture)->texture));
  return textures;
}
