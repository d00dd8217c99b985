#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "records/fields.hpp"

// Tables built like those of the game's content: rows of numbers, of files and of texts under keys of varying kind,
// each wrapped twice to name its group and its table.
namespace Catalogue {

struct Table {
  virtual ~Table() = default;
  FIELDS(Table, NoBase)
};
template <class Row>
struct TableOf : Table {
  std::vector<Row> rows;
  FIELDS(TableOf, Table, rows)
};

struct Row {
  FIELDS(Row, NoBase)
};

struct Rule : Row {
  FIELDS(Rule, Row)
};
struct Growth : Rule {
  int32_t id = 0;
  uint8_t rarity = 0;
  int32_t level = 0;
  float attack = 0;
  float defence = 0;
  float speed = 0;
  float luck = 0;
  float range = 0;
  bool isRare = false;
  std::vector<int32_t> prices;
  FIELDS(Growth, Rule, id, rarity, level, attack, defence, speed, luck, range, isRare, prices)
};

struct File : Row {
  int32_t category = 0;
  uint32_t number = 0;
  std::string name;
  uint32_t checksum = 0;
  std::string hash;
  std::vector<std::string> assets;
  FIELDS(File, Row, category, number, name, checksum, hash, assets)
};
struct Costume : File {
  FIELDS(Costume, File)
};

struct Key {
  virtual ~Key() = default;
  FIELDS(Key, NoBase)
};
struct NumbersKey : Key {
  std::vector<int32_t> numbers;
  FIELDS(NumbersKey, Key, numbers)
};
struct NameKey : Key {
  std::string name;
  FIELDS(NameKey, Key, name)
};
struct Text : Row {
  FIELDS(Text, Row)
};
struct Explanation : Text {
  Poly<Key> key;
  std::string text;
  FIELDS(Explanation, Text, key, text)
};

}  // namespace Catalogue
