#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "records/fields.hpp"

// The index of the asset bundles that lie in the cache.
namespace Cache {

struct Manifest {
  std::string Filename;  // address below the asset root
  uint32_t CRC = 0;
  std::string HashCode;
  FIELDS(Manifest, NoBase, Filename, CRC, HashCode)
};

struct Block {
  int32_t HashID = 0;  // low 8 bits of the file names' hash
  std::vector<Manifest> Manifests;
  FIELDS(Block, NoBase, HashID, Manifests)
};

struct Database {
  std::vector<Block> Blocks;
  FIELDS(Database, NoBase, Blocks)
};

}  // namespace Cache

// What "FileCo.dat" of older versions holds, for tools that look into one: the game only knows whether it is there.
namespace SaveData {

struct Content {
  int32_t assign = 0;
  int32_t formatID = 0;
  std::optional<Bytes> buffers;
  FIELDS(Content, NoBase, assign, formatID, buffers)
};

struct ContentsCacheStorage {
  std::string version;
  std::vector<Content> contents;
  FIELDS(ContentsCacheStorage, NoBase, version, contents)
};

}  // namespace SaveData
