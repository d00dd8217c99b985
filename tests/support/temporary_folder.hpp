#pragma once
#include <filesystem>

// A folder that is empty at first and gone with this object. For the data of an engine: Engine({.dataFolder =
// folder.path}).
struct TemporaryFolder {
  TemporaryFolder();
  ~TemporaryFolder();
  const std::filesystem::path path;
};
