#pragma once
#include <array>

#include "content/group.hpp"
#include "content/version.hpp"

// The content database: the rules, texts and catalogues that the content server delivers, one file for each group.
namespace Contents::General::Database {

Group& Of(ContentsID group);

void DeleteFileAll();

Version GetFileVersion();  // of the stored files
// Which groups need no download. None of them when everything is to be downloaded anew.
std::array<bool, 5> VersionCheck(const Version& mine, const Version& target, bool forceDL);

// The folder below which the files lie: the application's own one on devices that still keep them there, external
// storage otherwise and from the start.
std::string DataPath();
void ChangeUsedDataPath();
void ChangeNotUsedDataPath();

}  // namespace Contents::General::Database
