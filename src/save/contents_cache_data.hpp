#pragma once

// "FileCo.dat" of older versions: only whether it is there still matters. It tells which folders hold the content
// files.
namespace SaveData::ContentsCacheData {
bool Exists(bool utf8Save);  // in the folder "sd" below the cache root, otherwise in the root itself
void Delete(bool utf8Save);
}  // namespace SaveData::ContentsCacheData
