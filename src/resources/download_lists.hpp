#pragma once
#include <vector>

#include "resources/asset.hpp"

// What the catalogue lists, for players who fetch it ahead of time.
namespace DownloadLists {
std::vector<Asset> World();  // enemies, maps and their music
std::vector<Asset> ItemIcons();
std::vector<Asset> CharacterData();  // looks, weapons and motions
}  // namespace DownloadLists
