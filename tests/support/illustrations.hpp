#pragma once
#include "content/content_file.hpp"
#include "content/records/asset_bundle.hpp"

// Lists illustrations in the catalogue, until it goes. Without a server they cannot be had.
struct Illustrations {
  explicit Illustrations(std::initializer_list<const char*> names) {
    Contents::AssetBundle::Illust_Tutorial::Format table;
    table.RootPath = "illust/";
    for (const char* name : names) table.Information.emplace_back().Filename = name;
    ContentFile<Contents::AssetBundleID>().Add(Contents::AssetBundleID::Illust_Tutorial, table).Deploy();
  }
  ~Illustrations() { Contents::General::Database::Of(Contents::ContentsID::AssetBundle).Release(); }
};
