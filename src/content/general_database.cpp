/*
 * Owns the five groups and does what concerns all of them: deleting, reading versions, comparing
 * them and choosing the folder. Groups ask DataPath whenever they build a path, so changing the
 * folder takes effect at the next access and moves no files.
 */
#include "content/general_database.hpp"

#include "engine/platform.hpp"
#include "save/data_path_utility.hpp"

namespace Contents::General::Database {
namespace {
// Of uses the value of a ContentsID as the index, so this order has to be that of the enumeration.
constexpr std::array groups = {ContentsID::AssetBundle, ContentsID::Regulation, ContentsID::ModelAssign,
                               ContentsID::Text, ContentsID::Story};
bool usesOwnFolder = false;
}  // namespace

Group& Of(ContentsID group) {
  // Made at the first call, so it is ready even for code that runs during static initialization.
  static std::array<Group, 5> all = {Group(groups[0]), Group(groups[1]), Group(groups[2]), Group(groups[3]),
                                     Group(groups[4])};
  return all[static_cast<std::size_t>(group)];
}

void DeleteFileAll() {
  // This also releases the deployed tables of each group.
  for (ContentsID group : groups) Of(group).DeleteFile();
}

Version GetFileVersion() {
  Version versions;
  for (ContentsID group : groups) versions.Of(group) = Of(group).GetVersion();
  return versions;
}

std::array<bool, 5> VersionCheck(const Version& mine, const Version& target, bool forceDL) {
  std::array<bool, 5> isCurrent;
  for (ContentsID group : groups)
    isCurrent[static_cast<std::size_t>(group)] = !forceDL && mine.Of(group) == target.Of(group);
  return isCurrent;
}

std::string DataPath() {
  return usesOwnFolder ? PlatformPlugin::GetFilesDir() : DataPathUtility::ApplicationPersistentDataPath();
}
void ChangeUsedDataPath() { usesOwnFolder = false; }
void ChangeNotUsedDataPath() { usesOwnFolder = true; }

}  // namespace Contents::General::Database
