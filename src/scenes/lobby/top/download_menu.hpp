#pragma once
#include <string_view>
#include <vector>

#include "engine/task.hpp"
#include "resources/resource_downloader.hpp"

// The menu in which the player fetches the game's data ahead of time: the icons of items or everything. It ends when
// the player leaves it.
Task CoDownloadMenu();

// Downloads the files before the player's eyes and shows him the tips whose keys hold the word. Whether all have come.
TaskOf<bool> CoDownloadShown(std::vector<Asset> files, Ref<ResourceDownloader::Progress> progress,
                             std::string_view tips);
