#pragma once
#include <string>
#include <utility>

namespace SaveData {
// A record that is kept in a save file. Its users change the record in place and save it.
template <class Storage>
class SaveFile {
 public:
  virtual ~SaveFile() = default;

  std::string FILENAME;
  Storage storage;

  bool Exists() const;
  bool Save() const;
  // When the file is missing or unreadable, the cleared record takes its place. An unreadable file is kept under
  // another name.
  virtual void Load();
  void Delete();
  virtual void Clear() { storage = {}; }

 protected:
  explicit SaveFile(std::string fileName) : FILENAME(std::move(fileName)) {}
};
}  // namespace SaveData
